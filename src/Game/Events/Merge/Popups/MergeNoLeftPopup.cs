/*
 * Tells the player that the seeds are used up and offers two ways on: playing a level, or buying a
 * bundle if one is on sale. OnWillEnter fills the texts and attaches the bundle banner, and
 * OnDidLeave takes it down again. The opener learns the choice from the close result: true, false
 * or ResultBundlePurchased.
 */
namespace Orbolo.Merge;

/// <summary>The seeds have run out. Closes with true to play a level, or with <see cref="ResultBundlePurchased"/>.</summary>
public class MergeNoLeftPopup : BasePopupHandler
{
    public const string ResultBundlePurchased = "bundle_purchased";

    const string BundleBannerName = nameof(MergeBundleBanner);

    /// <summary>The seeds' picture is 196 high.</summary>
    const float SeedIconScale = 1.4f;

    [Bound] internal TimerHolder timer = null!;
    [Bound] internal Label txtTitle = null!, txtBody = null!;
    [Bound] internal Image seedImage = null!, scenery = null!;
    [Bound] internal Transform bundleRoot = null!;

    MergeBundleBanner? bundleBanner;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        timer.SetTimer(TimerKeys.Merge);
        txtTitle.Write("No {0} Left!", MergeKit.Seeds);
        txtBody.Write("Clear levels to earn {0}!", MergeKit.Seeds);
        seedImage.Scaled(SeedIconScale).SetNative(MergeSeasonInfo.SeedSprite);
        MergeSeasonAssets.ApplyImage(scenery, MergeTheme.Current.topBgImage);
        bundleRoot.Shown(MergeBundleOffer.IsPurchasable);
        // With no bundle on sale the popup is complete here, and bundleBanner isn't touched.
        if (!bundleRoot.gameObject.ActiveSelf)
            return ZelqResult.Success;
        // The banner comes from a template that may be missing. In that case the popup still
        // opens, just without a banner.
        bundleBanner = MergeSeasonAssets.AttachTemplate(bundleRoot, BundleBannerName, null).Live()?.Get<MergeBundleBanner>();
        bundleBanner.Live()?.Setup(MergeKit.Seeds, OnClickBundleBanner);
        return ZelqResult.Success;
    }

    /// <summary>
    /// The banner is released before its object is destroyed. OnWillEnter attaches a new one at
    /// each opening with an offer, so one left behind would end up beneath the next.
    /// </summary>
    public override ZelqResult OnDidLeave()
    {
        bundleBanner.Live()?.Release();
        Destroy(bundleBanner.Live()?.gameObject);
        bundleRoot.Shown(false);
        return base.OnDidLeave();
    }

    public override void OnClickClose() => Close(false);

    /// <summary>
    /// The result is an object because callers receive either a bool or the purchase string, so
    /// they have to test its type as well as its value.
    /// </summary>
    static void Close(object result) => Scene.CloseByNamePopup(nameof(MergeNoLeftPopup), result);

    static void OnClickBundleBanner() => Scene.ShowPopup(nameof(MergeBundlePopup), null, static isBought =>
    {
        // Leaving the bundle popup without buying gives something other than true, and this popup
        // then stays open with its other choices.
        if (isBought is true)
            Close(ResultBundlePurchased);
    });

    [Template(nameof(MergeNoLeftPopup))]
    static GameObject Build() => EventFrame.Start<MergeNoLeftPopup>(MergeLooks.Look with { Title = "" }, "", (popup, start) =>
    {
        start.Panel.At(0, 70);
        popup.txtTitle = start.Title.titleText;
        popup.txtBody = start.Message;
        popup.seedImage = start.Hero;
        popup.scenery = start.Scenery();
        popup.timer = start.Timer();
        popup.bundleRoot = start.Panel.Rect("Offer").At(0, -104, ChildAlign.LowerCentre);
        start.Info().OnClick(popup.OnClickInfo);
        start.Button.OnClick(popup.OnClickPlay);
    });

    void OnClickPlay() => Close(true);

    void OnClickInfo() => Scene.ShowPopup(nameof(MergeTutorialPopup));
}
