/*
 * Recolours and redecorates the holiday popup each time its StoreItemBundle has been redrawn.
 * BundleLayout calls UpdateLayout, which lets the base arrange the shelf, then takes the polished
 * or the classic path and tints the holders last. Both paths end at the ribbon, which guards
 * itself against being decorated twice, so the rest must be fit to run again on every redraw.
 */
namespace Orbolo;

/// <summary>Dresses the view of the holiday's bundle after each redraw.</summary>
public class HolidayBundlePopupChanger : BundleItemLayoutHandler
{
    [Bound] internal Image bg = null!, innerBg = null!;
    [Bound] internal HolidayRibbon ribbon = null!;
    [Bound(Optional = true)] internal HueSaturationController? timerHue;

    /// <summary>The classic view tints its ribbons.</summary>
    [Bound(Optional = true)] internal Image[] ribbons = [];

    /// <summary>For a holiday without a scene of its own.</summary>
    [Bound(Optional = true)] internal GameObject? LegacyBg;

    [Bound(Optional = true)] internal Image? LegacyTreasureImage;

    public override void UpdateLayout(List<RewardInfo> rewards)
    {
        // The base comes first so that the shelf is arranged even without a look. It reads
        // itemRoots[0], so that list needs at least one entry.
        base.UpdateLayout(rewards);
        if (SeasonHelper.CurrentSeasonalDashData?.bundleData is not { } look)
            return;

        var isPolishedPopup = SeasonHelper.IsSeasonBundlePolishedPopup;
        if (isPolishedPopup)
            DressPolished(look);
        else
            DressClassic(look);

        // The polished popup has its own pair of colours, so changing innerBgColor in a look has
        // no effect there.
        var (inner, holder) = isPolishedPopup ? (look.innerBgColor2, look.itemHolderColor2) : (look.innerBgColor, look.itemHolderColor);
        innerBg.Color = inner;
        foreach (var image in itemHolderBgs.Append(coinItemBg.Get<Image>()!))
            image.Color = coinItemBg.ActiveSelf ? holder : inner;
    }

    void DressPolished(SeasonalBundleData look)
    {
        if (look.BundleTitle is { } title)
            RtlTextHelper.SetText(ribbon.titleText, title);
        StoreItemBundle.Show(bg, look.treasureFullSpriteName);
        ribbon.Dress(look);
        timerHue.Live()?.SetValues(look.timerHueValue.X, look.timerHueValue.Y, look.timerHueValue.Z);
    }

    /// <summary>
    /// Unlike the polished path this tints by plain colour, and it calls Decorate rather than
    /// Dress, so the ribbon's hue and letter material stay untouched.
    /// </summary>
    void DressClassic(SeasonalBundleData look)
    {
        if (look.isPolished && StoreItemBundle.Show(bg, look.treasureSpriteName))
            LegacyBg.Live()?.SetActive(false);
        else if (StoreItemBundle.Show(LegacyTreasureImage, look.treasureSpriteName))
            LegacyTreasureImage!.SetNativeSize();

        foreach (var image in ribbons)
            image.Color = look.titleColor;
        ribbon.Decorate(look);
    }
}
