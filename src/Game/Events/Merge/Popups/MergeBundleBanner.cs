/*
 * Offers the daily seed bundle as a strip that can be tapped as a whole or on its round button,
 * both ending in the callback given to Setup. Setup and Release form a pair: the first applies the
 * season image and stores the callback, the second gives both up.
 */
namespace Orbolo.Merge;

/// <summary>The daily bundle's strip, under the popup that says that the seeds are out.</summary>
public class MergeBundleBanner : Component
{
    [Bound] internal Label txtTitle = null!, txtCount = null!;
    [Bound] internal Image seasonBg = null!;

    Action? onClick;

    public void Setup(string seedName, Action onClick)
    {
        this.onClick = onClick;
        MergeSeasonAssets.ApplyImage(seasonBg, MergeTheme.Current.bundleBannerImage);
        txtTitle.Write("Daily {0}", seedName);
        txtCount.SetNumber(MergeConfig.DailyBundleSeedCount);
    }

    /// <summary>
    /// Taps after this do nothing, because OnClick accepts a missing callback. Setup has to run
    /// again before the strip is reused.
    /// </summary>
    public void Release()
    {
        onClick = null;
        MergeSeasonAssets.ReleaseImage(seasonBg);
    }

    [Template(nameof(MergeBundleBanner))]
    static GameObject Build()
    {
        var banner = GameObject.Rect(nameof(MergeBundleBanner)).rect.Sized(620, 160).Add<MergeBundleBanner>();
        banner.AsTapArea().OnClick(banner.OnClick);
        banner.seasonBg = banner.Picture("merge_bundle_banner");
        banner.txtCount = banner.Words("", 42, KeyColour.Honey, 90).At(-164, -38);
        banner.txtTitle = banner.Words("", 38, KeyColour.Honey, 320).At(56, 28);
        banner.Label("Keep merging right away!", TextLook.Body with { Size = 24 }, 320).At(56, -24);
        banner.RoundButton("next", Tone.Green).At(258, 2).OnClick(banner.OnClick);
        return banner.gameObject;
    }

    void OnClick() => onClick?.Invoke();
}
