/*
 * Builds the ornaments that a season can hang on the page, the title and the banner. Each builder
 * is registered under a template name and gives its root object the same name. The title's
 * variants share Pair and the banner's share Corner, so they differ only in name and picture.
 */
namespace Orbolo.Merge;

/// <summary>What a season hangs on the board's page, its title and its banner.</summary>
static class MergeDecorations
{
    internal const string Top = "M_Top", TitleFront = "M_TitleFront", Banner = "M_BannerDeco";

    [Template(Top)]
    static GameObject BuildTop()
    {
        var top = GameObject.Rect(Top).rect.Fill();
        // MergePopup.ApplySeasonVisuals finds the scene by the name "BG" to put the theme's
        // picture on it; under another name it would not be found.
        top.EventScene(MergeLooks.Look.Scene).Named("BG");
        top.DriftingCloud(.32f).FromTop(-130, 150);
        top.DriftingCloud(.26f, 23).FromTop(130, 146);
        top.Picture("merge_sails").FromTop(280, 148).Add<ShineRotate>().zSpeed = -24;
        return top.gameObject;
    }

    [Template(TitleFront)]
    static GameObject BuildTitle() => Pair(TitleFront, "merge_deco");

    /// <summary>
    /// The name stands in the attribute and in the call, and both must change together.
    /// </summary>
    [Template("M_TitleFront_halloween")]
    static GameObject BuildHalloweenTitle() => Pair("M_TitleFront_halloween", "merge_deco_halloween");

    [Template("M_TitleFront_thanksgiving")]
    static GameObject BuildThanksgivingTitle() => Pair("M_TitleFront_thanksgiving", "merge_deco_thanksgiving");

    [Template(Banner)]
    static GameObject BuildBanner() => Corner(Banner, "merge_deco");

    [Template("M_BannerDeco_halloween")]
    static GameObject BuildHalloweenBanner() => Corner("M_BannerDeco_halloween", "merge_deco_halloween");

    [Template("M_BannerDeco_thanksgiving")]
    static GameObject BuildThanksgivingBanner() => Corner("M_BannerDeco_thanksgiving", "merge_deco_thanksgiving");

    /// <summary>One on each end of a ribbon.</summary>
    static GameObject Pair(string name, string picture)
    {
        var root = GameObject.Rect(name).rect;
        foreach (var side in (int[])[-1, 1])
            root.Icon(picture, 58).At(side * 216, -10).Rect.LocalAngle = side * -12;
        return root.gameObject;
    }

    static GameObject Corner(string name, string picture)
    {
        var root = GameObject.Rect(name).rect;
        root.Icon(picture, 34).At(-32, -14);
        return root.gameObject;
    }
}
