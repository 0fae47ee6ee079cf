/*
 * Runs the sale of a package: OnWillEnter keeps the parameters and draws the offers, OnClickBuy
 * starts a purchase, and BuyAsync ends by closing the popup or by leaving it open for another try.
 * The chance logger follows that cycle, with one logger for each attempt. Since opening, where and
 * the logger are set on entry, the other methods rely on OnWillEnter having accepted its
 * parameter.
 */
namespace Orbolo;

/// <summary>The Bounty Trio: three deals side by side, and one price for all. It closes with true after a purchase.</summary>
public partial class ThreeChoicesDealPopup : BasePopupHandler, IStoreItemListener
{
    /// <param name="from">Where it was opened, for the logs.</param>
    public sealed record Param(FinalPackageBundle packageBundle, How how, string from);

    [Bound] internal CoinStatusBarHandler coinBar = null!;
    [Bound] internal StoreItemBundle[] individualItemViews = null!;
    [Bound] internal StoreItemBundle bundleItemView = null!;
    [Bound] internal TimerHolder timer = null!;

    Param opening = null!;
    ChanceInfoLogger? chanceInfoLogger;
    string where = "", chanceWhere = "";

    string PackageId => opening.packageBundle.Template.ProductId;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // A missing package refuses the popup but counts as success.
        if (param is not Param { packageBundle: not null } given)
            return Refuse(ZelqResult.Success);

        opening = given;
        (where, chanceWhere) = OfferEffects.PlacesOf(opening.from, PackageId);
        chanceInfoLogger = new(chanceWhere, opening.how);
        if (opening.how == How.EVENT_EXPOSURE)
            OfferService.Instance.NotifyOfferShown(PackageId);
        // Redraw must come last, since it reads the package and the place stored above.
        return Redraw();
    }

    public override ZelqResult OnWillLeave()
    {
        // An attempt still open is closed with an empty reason; after a purchase the logger is
        // null and nothing more is logged.
        chanceInfoLogger?.EndProcessWith("");
        return base.OnWillLeave();
    }

    public void OnClickBuy(FinalOffer offer, Transform? coinStartTf)
    {
        if (AlertPopupHandler.CheckOnline())
            BuyAsync(offer, coinStartTf).Forget();
    }

    ZelqResult Redraw()
    {
        var package = opening.packageBundle;
        foreach (var (index, view) in individualItemViews.Index())
            Fill(view, package.IndividualItems.ElementAtOrDefault(index));
        Fill(bundleItemView, package.BundleOffer);
        timer.SetTimer(PackageId, package.ExpirationDate);
        return coinBar.Refresh();
    }

    void Fill(StoreItemBundle view, FinalOffer? offer)
    {
        // Activated before it gets its data, because a BundleLayout listens for redraws only while
        // enabled.
        view.gameObject.SetActive(offer is not null);
        if (offer is not null)
            view.SetData(offer.Template.ProductId, where, offer);
    }

    [SkipExecTimeCheck]
    async Task BuyAsync(FinalOffer offer, Transform? coinStartTf)
    {
        // A sale opened from the out-of-moves place is logged under the whole package, whichever
        // deal was bought.
        chanceInfoLogger?.ChanceClassfication(Classification.IAP, opening.from == BundlePopup.OutOfMovesFrom ? PackageId : offer.ShopId);
        var output = await PurchaseHelper.Purchase(offer, where, nameof(ThreeChoicesDealPopup));
        chanceInfoLogger?.EndPurchase(output);
        // Also true when output is null. The finished logger is replaced by one marked as a
        // repeat, so the next try is logged separately.
        if (output is not { ok: true })
        {
            chanceInfoLogger = new(chanceWhere, opening.how, isRepeat: true);
            PurchaseHelper.ShowPurchaseFailPopup(output);
            return;
        }
        // Cleared before closing, so that OnWillLeave does not end the completed attempt a second
        // time.
        chanceInfoLogger = null;
        using (new ScreenMultiLock(enableCurtain: false))
        {
            await Wait.Seconds(.1f, Alive);
            // The coins fly from the given transform, or from the popup itself if that is gone.
            // The lock lasts until they have landed and is released before the popup closes.
            await coinBar.AnimateCoins(coinStartTf.Live() ?? transform);
        }
        Scene.CloseByNamePopup(nameof(ThreeChoicesDealPopup), true);
    }
}
