namespace Orbolo;

/// <summary>
/// How every screen buys an offer. What a screen grants or marks right after <see cref="Purchase"/> returns, without waiting for
/// anything, reaches the disk in one step with the purchase itself.
/// </summary>
public static class PurchaseHelper
{
    public const string PurchaseIndicatorName = "PurchaseIndicatorWithMessage";

    /// <summary>For so long a player who sees no ads yet is spared them after he has been to the store.</summary>
    const float SecondsWithoutInterstitials = 100_000;

    /// <summary>Recovered purchases that the game hasn't heard of.</summary>
    const string UnheardKey = "ForPayer";

    static readonly string[] unlimitedBoosters =
        [ModuleContextHelper.infTripleswapItemId, ModuleContextHelper.infMagicbombItemId, ModuleContextHelper.infWaterballoonItemId];

    static bool isHeard;

    /// <summary>These two stand around the handling of an offer with several items.</summary>
    public static event Action? OnBeforeManyItemGain, OnAfterManyItemGain;

    /// <summary>Raised after every purchase, not only the first.</summary>
    public static event Action? OnFirstPurchaseSuccess;

    /// <param name="logWhere">The place in the logs.</param>
    /// <param name="uiWhere">The screen, for who follows purchases.</param>
    /// <returns>Null after an error.</returns>
    [SkipExecTimeCheck]
    public static async Task<PurchaseOutput?> Purchase(FinalOffer offer, string logWhere, string? uiWhere = null)
    {
        ZelqLogger.Log("PurchaseHelper.Purchase");
        if (DebugWrapper.CheckAssert(offer.ShopId is not null, static () => "PurchaseHelper.Purchase::item is null"))
            return new() { reason = Reason.NullProduct };
        if (!Tillow.IsInitialized)
        {
            ZelqLogger.Log("PurchaseHelper.Purchase::Tillow is not initialized");
            return new() { reason = Reason.Uninitialized };
        }

        using var screenLock = new ScreenMultiLock(PurchaseIndicatorName, enableCurtain: true, message: "", enableIndicator: true);
        if (await OfferService.Instance.PurchaseOffer(offer) is not { } output)
            return null;

        ZelqLogger.Log($"PurchaseHelper.Purchase::isOutputOk:{output.ok}/reason:{output.reason}");
        if (!PlayerInfo.BlockInterstitial && !PlayerInfo.HasReachedUnlockAdLevel)
            AdManager.Instance?.SkipInterstitial(SecondsWithoutInterstitials);
        if (output.ok)
            OnSuccessBuy(offer, logWhere, uiWhere);
        return output;
    }

    public static ZelqResult ShowPurchaseFailPopup(PurchaseOutput? output)
    {
        var (popup, param) = output?.reason switch
        {
            Reason.AgeRestricted => (
                nameof(AgeRestrictedPopup), (object)new AgeRestrictedPopup.Param(AgeRestrictedPopup.RestrictTypes.BUY)),
            Reason.IAPBanUser => (nameof(ServiceRestrictionPopup), output.detailReason),
            Reason.UserCancelled => ("AlertPopup", AlertPopupHandler.ALERT_TYPE.USER_CANCELLED),
            _ => ("AlertPopup", AlertPopupHandler.ALERT_TYPE.STORE),
        };
        Scene.ShowPopup(popup, param);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public static Task<RestoreOutput> Restore() => Tillow.Restore();

    /// <summary>The offer service grants endless boosters as counts in the wallet; they are minutes on a timer.</summary>
    internal static void TurnUnlimitedBoostersIntoTime(List<RewardItem> rewards)
    {
        foreach (var (id, minutes) in rewards.Where(IsTime))
        {
            Wallet.Use(id, minutes);
            LocalTimerManager.SetInfiniteItemTimerMin(id, minutes);
        }
    }

    /// <summary>Minutes with an unlimited booster.</summary>
    internal static bool IsTime(RewardItem reward) => unlimitedBoosters.Contains(reward.ItemId);

    /// <summary>The store hands over what was paid for in an earlier run, mostly before the game listens to purchases.</summary>
    internal static void OnRecovered(string productId)
    {
        Preferences.SetText(UnheardKey, $"{Preferences.GetText(UnheardKey)},{productId}");
        if (isHeard)
            TellOfRecovered();
    }

    /// <summary>From now on the game listens.</summary>
    internal static void TellOfRecovered()
    {
        isHeard = true;
        using var step = Preferences.Together();
        foreach (var productId in Preferences.GetText(UnheardKey).Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            MakePayer(productId, where: null);
            OnFirstPurchaseSuccess?.Invoke();
        }
        Preferences.Delete(UnheardKey);
    }

    static void MakePayer(string productId, string? where)
    {
        PlayerInfo.IsRich = true;
        if (PlayerInfo.VersionAtFirstBuy is "")
            PlayerInfo.VersionAtFirstBuy = AppInfo.Version;
        ShopItemHelper.OnBuyItem(productId, where);
    }

    static void OnSuccessBuy(FinalOffer offer, string logWhere, string? uiWhere)
    {
        ZelqLogger.Log("PurchaseHelper.OnSuccessBuy::Start");
        MakePayer(offer.Template.ProductId, uiWhere);

        var isMany = offer.Rewards.Count >= 2;
        if (isMany)
            OnBeforeManyItemGain?.Invoke();
        TurnUnlimitedBoostersIntoTime(offer.Rewards);
        Wallet.Save();
        LogHelper.SendCustomBuyIapLog(logWhere, offer);
        if (Scene.CurrentScene() is PlaySceneHandler)
            foreach (var (id, count) in offer.Rewards)
                WinStreakLogger.RecordItemGain(id, count);

        OnFirstPurchaseSuccess?.Invoke();
        if (isMany)
            OnAfterManyItemGain?.Invoke();
        ZelqLogger.Log("PurchaseHelper.OnSuccessBuy::End");
    }
}
