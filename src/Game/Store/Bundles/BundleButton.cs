/*
 * Shows one offer as a banner and opens it on a click. Redraw keeps the offer, decides whether the
 * banner is visible and starts its timer; OnClickBtn works with whatever offer the last Redraw
 * left. The templates at the end differ in type, colour and picture and share one Build, which
 * hands the parts of the view to the button.
 */
namespace Orbolo;

public enum BundleButtonType
{
    None = 0,
    LevelClearBundle = 1,
    WeekendBundle = 2,
    SeasonalBundle = 3,
    ThreeChoiceDeal = 4,
}

/// <summary>The banner of one offer in the lobby.</summary>
public class BundleButton : CustomUIBehaviour
{
    [Bound] internal BundleButtonType type;
    [Bound] internal CustomButton btn = null!;
    [Bound] internal Image icon = null!;
    [Bound] internal TimerHolder timerHolder = null!;

    FinalOffer? offer;

    public BundleButtonType Type => type;

    protected override void OnStart() => btn.Clicked.Add(OnClickBtn);

    /// <param name="offer">Null hides it.</param>
    public ZelqResult Redraw(FinalOffer? offer, string? iconSpriteName = null)
    {
        // Kept even when null, so that a click after the offer is gone finds no product id and
        // does nothing.
        this.offer = offer;
        // Only the seasonal banner asks for the season. Out of season it is hidden, but its offer
        // and timer are still brought up to date below.
        var isOutOfSeason = type == BundleButtonType.SeasonalBundle && !SeasonHelper.IsValidateCurSeason(SeasonHelper.CurrentSeason);
        gameObject.SetActive(offer is not null && !isOutOfSeason);
        if (offer is null)
            return ZelqResult.Success;

        if (DebugWrapper.CheckAssert(!string.IsNullOrEmpty(offer.Template.ProductId), static () => "Invalid bundleItemId in Redraw."))
            return ZelqResult.Failure;

        // The product id is also the timer's key. Without an expiry, or with one that has passed,
        // SetTimer removes the timer and hides the timer's own object.
        timerHolder.SetTimer(offer.Template.ProductId, offer.ExpirationDate);
        if (!string.IsNullOrEmpty(iconSpriteName))
            SetIconSprite(iconSpriteName);
        return ZelqResult.Success;
    }

    public ZelqResult SetIconSprite(string spriteName) => icon.TryShow(spriteName) ? ZelqResult.Success : ZelqResult.Failure;

    public void OnClickBtn()
    {
        if (!Validator.Validate(!string.IsNullOrEmpty(offer?.Template.ProductId), "itemId is null or empty in OnClickBtn."))
            return;

        // Reported before the popup opens, and as a bundle only for the Package type.
        OfferService.Instance.NotifyIconOfferClick(offer.Template.ProductId, isBundle: offer.Template.BundleType == BundleType.Package);
        OfferPopups.Show(offer, How.ICON_TOUCH, "levelscene_banner_click");
    }

    [Template("LevelClearBundleButton")]
    static GameObject LevelClear() => Build(BundleButtonType.LevelClearBundle, KeyColour.Grape, "banner_levelclear");

    [Template("WeekendBundleButton")]
    static GameObject Weekend() => Build(BundleButtonType.WeekendBundle, KeyColour.Coral, "banner_weekend");

    [Template("ThreeChoiceDealButton")]
    static GameObject ThreeChoices() => Build(BundleButtonType.ThreeChoiceDeal, KeyColour.Sky, "banner_trio");

    [Template("SeasonalBundleButton")]
    static GameObject Seasonal()
    {
        var button = Build(BundleButtonType.SeasonalBundle, KeyColour.Navy, "banner_holiday").Get<BundleButton>()!;
        var changer = button.Add<HolidayBundleSpriteChanger>();
        // The same Image that SetIconSprite changes, with the banner's own picture as the default.
        changer.targetImage = button.icon;
        changer.spriteNameDefault = "banner_holiday";
        changer.decoPos = button.Rect("Hand").Off();
        return button.gameObject;
    }

    static GameObject Build(BundleButtonType type, KeyColour key, string hero) =>
        BannerKit.Build<BundleButton>(new(BannerShape.Seal, key, hero), (button, view) =>
            (button.type, button.btn, button.icon, button.timerHolder) = (type, view.Button, view.Hero, view.Timer));
}
