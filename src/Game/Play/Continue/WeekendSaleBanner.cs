/*
 * Shows the "weekendSale" offer with its price and clock, and opens BundlePopup for the purchase
 * itself. Init must have found both the offer and its shop item before a click does anything. A
 * purchase is reported in two steps: OnBought notes it with the listening popup while BundlePopup
 * is still open, and the closing callback then runs AfterPurchased.
 */
namespace Orbolo;

/// <summary>Leads to the weekend's bundle, which comes with the moves.</summary>
public class WeekendSaleBanner : BaseContinueBanner
{
    const string BuyLocation = "continuepopup/buyweekendsalebanner";

    [Bound] internal CustomButton btn = null!;
    [Bound(Optional = true)] internal TimerHolder? timerHolder;

    ShopItem? shopItem;

    public static FinalOffer? GetOffer() => OfferService.Instance.GetOfferByProductId("weekendSale");

    public override ZelqResult Init(string LevelInfo, int addMoveCount)
    {
        base.Init(LevelInfo, addMoveCount);
        offer = GetOffer();
        // Without an offer shopItem isn't filled either, and OnClickBtn then does nothing.
        if (offer is null)
            return ZelqResult.Success;
        shopItem = TillowContext.Instance?.GetShopItemByID(offer.ShopId);
        return btn.UpdateText(offer.Price, needLocalize: false);
    }

    /// <summary>While the banner is hidden, its clock forgets what it shows.</summary>
    public override ZelqResult Show()
    {
        // The timer is set after the base class has shown the banner, and on each Show rather than
        // once in Init.
        var result = base.Show();
        if (offer is not null)
            timerHolder.Live()?.SetTimer(offer.Template.ProductId, offer.ExpirationDate);
        return result;
    }

    public void OnClickBtn()
    {
        // shopItem is filled only after the null check on offer in Init, which is what lets offer!
        // stand below.
        if (!AlertPopupHandler.CheckOnline() || shopItem is null)
            return;
        PrevPurchaseItem(bundleType);
        Scene.ShowPopup(nameof(BundlePopup),
            new BundlePopup.Param(offer!, How.EVENT_EXPOSURE, BuyLocation, Common.DifficultyType.Normal) { onBought = OnBought }, bought =>
        {
            // The banner may be gone by the time the popup closes; a popup closed without buying
            // leaves it as it was.
            if (bought is true && this != null)
                AfterPurchased(shopItem, BuyLocation, new PurchaseOutput { ok = true });
        });
    }

    /// <summary>The moves come when the bundle's popup has closed.</summary>
    void OnBought() => transform.GetComponentInParentRecursive<ContinueBannerBuyListener>()?.NotePurchase();

    [Template(nameof(WeekendSaleBanner))]
    static GameObject Build()
    {
        var (banner, plate, buy) = Begin<WeekendSaleBanner>(ContinueBundleType.WEEKENDSALE, Tone.Red, "bundle_weekend", "Weekend Sale");
        banner.btn = buy.OnClick(banner.OnClickBtn);
        banner.BuildMoves(plate);
        banner.timerHolder = banner.TimerPill().At(232, 22);
        banner.timerHolder.format = TimerFormat.Bundle;
        banner.RoundButton("info", size: 46).At(286, 78).OnClick(banner.ClickInfo);
        return banner.gameObject;
    }
}
