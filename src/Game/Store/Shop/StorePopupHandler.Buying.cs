/*
 * The buying side of the store. OnClickBuy either shows the offer's own popup, which reports back
 * to OnIconPopupClosed, or starts BuyAsync, which waits for the purchase, flies the coins or says
 * thanks, and redraws the list. Both ways end in CloseIfRequiredCoinReached. The page can be gone
 * by the time a wait is over, which is why the later steps test this and use Live.
 */
namespace Orbolo;

public partial class StorePopupHandler
{
    const string LogWhere = nameof(Common.TILLOW_WHERE.shop);

    public void OnClickBuy(FinalOffer offer, Transform? coinStartTf)
    {
        if (StoreItemBase.OpensPopupInStore(offer))
            OfferPopups.Show(offer, How.ICON_TOUCH, GetPath(), OnIconPopupClosed);
        else if (AlertPopupHandler.CheckOnline())
            BuyAsync(offer, coinStartTf).Forget();
    }

    public void OnBuyPremiumPass(string txId)
    {
        // StoreList leaves the pass out once the player is premium, so the list changes its length
        // and starts again from the top.
        RefreshStore(resetScrollPosition: true);
        if (Scene.IsInLevelScene)
            Scene.ShowPopup(
                nameof(SeasonPassPopup),
                new SeasonPassPopup.Param { animUnlockPremiumPass = true, from = GetPath() + "/buy_premium_pass" });
        else
            Scene.ShowPopup(nameof(SeasonPassAnimationPopup), SeasonPassAnimationPopup.Premium);
    }

    public void OnClickRestore() => RestoreAsync().Forget();

    [SkipExecTimeCheck]
    static async Task RestoreAsync()
    {
        // The block ends before the message, so that the lock is lifted when the popup appears.
        // The early return lifts it as well.
        using (new ScreenMultiLock("Loading"))
        {
            if (await PurchaseHelper.Restore() is not { ok: true })
                return;
            if (Tillow.IsRich)
                PlayerInfo.IsRich = true;
        }
        Scene.ShowPopup(nameof(CommonOneButtonPopup), CommonOneButtonPopup.Success("Your purchases are restored."));
    }

    [SkipExecTimeCheck]
    async Task BuyAsync(FinalOffer offer, Transform? coinStartTf)
    {
        chanceInfoLogger?.ChanceClassfication(Classification.IAP, offer.Template.ProductId);
        // The lobby draws its rows anew as soon as it hears of the purchase.
        var coinStart = coinStartTf.Live()?.Position;
        var output = await PurchaseHelper.Purchase(offer, LogWhere, gameObject.Name);
        chanceInfoLogger?.EndPurchase(output);
        // Each attempt has a logger of its own: the old one is closed first, and the next is made
        // even after a failure, because the player may try again.
        CreateChanceInfoLogger(isRepeat: true);
        // Catches a missing result as well as a failed one.
        if (output is not { ok: true })
        {
            PurchaseHelper.ShowPurchaseFailPopup(output);
            return;
        }
        (Scene.CurrentScene() as LevelSceneHandler).Live()?.RightBundleBanners();
        await PlaySuccessEffect(offer, coinStart);
        CloseIfRequiredCoinReached();
    }

    /// <summary>
    /// Coins fly only if the offer holds some and the starting place is known; otherwise a message
    /// says thanks. Either way the list is refreshed, as the purchase may have changed which offers
    /// are of use.
    /// </summary>
    Task PlaySuccessEffect(FinalOffer offer, Vector3? coinStart)
    {
        var hasCoins = offer.Rewards.Any(static reward => reward.ItemId == Common.ITEM_COIN);
        return hasCoins && coinStart is { } start ? AnimateGainCoin(start) : ShowThanks();
    }

    async Task AnimateGainCoin(Vector3 start)
    {
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        // The lobby's tab has no counter, so the page around it is asked for one. If there is none
        // either, the flight is left out and the counters are just updated.
        var bar = coinBar.Live() ?? transform.GetComponentInParentRecursive<ICoinBarProvider>()?.CoinBar;
        if (bar != null)
        {
            // A passing object that only marks where the flight starts. It lies in the table and
            // may be destroyed with it during the wait, hence Live below.
            var origin = tableView.Rect("Coin start");
            origin.Position = start;
            await bar.AnimateCoins(origin);
            Destroy(origin.Live()?.gameObject);
        }
        CoinStatusBarHandler.UpdateAll();
        if (this != null)
            RefreshStore(resetScrollPosition: false);
    }

    Task ShowThanks()
    {
        RefreshStore(resetScrollPosition: false);
        return Scene.ShowAsync(nameof(CommonOneButtonPopup), CommonOneButtonPopup.Success("Thank you for your purchase!"));
    }

    void OnIconPopupClosed(object? wasBought)
    {
        // Anything but true, null included, means that nothing was bought.
        if (wasBought is not true || this == null)
            return;

        coinBar.Live()?.Refresh();
        RefreshStore(resetScrollPosition: false);
        CloseIfRequiredCoinReached();
    }

    void CloseIfRequiredCoinReached()
    {
        // Compares the whole balance, not what was just bought: with 600 required and 250 in hand,
        // a gain of 300 makes 550 and the store stays open.
        if (this != null && ShouldReturnOnRequiredCoin && Wallet.GetItemCount(Common.ITEM_COIN) >= requiredCoin)
            Scene.CloseByNamePopup(PopupName);
    }

    void CreateChanceInfoLogger(bool isRepeat)
    {
        chanceInfoLogger = new(LogWhere, How.ICON_TOUCH, isRepeat);
        // Reads the rows, so the list must have been built before. Without user data the tier for
        // progress 0 is logged.
        if (rows.Any(static row => row.Info is StorePremiumPassInfo))
            chanceInfoLogger.CustomContent =
                $"premiumpass_{SeasonPassManager.Instance.GetTier(SeasonPassManager.Instance.UserData?.progress ?? 0)}";
    }
}
