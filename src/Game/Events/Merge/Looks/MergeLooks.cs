/*
 * Builds the data of the merge game's looks in code and hands it out by asset name.
 * MergeSeasonInfo and MergeTheme ask for a name, and a switch answers with a newly built object,
 * or with null for a name it doesn't know. Nothing is cached here, so holding on to the result is
 * up to the caller. The base look is filled in broadly, while the seasonal ones set what differs
 * and leave the rest empty for the two callers to take from the base.
 */
namespace Orbolo.Merge;

/// <summary>
/// The three looks of the merge game, by the names of their assets. Seasonal pictures end with "_" and their theme's key.
/// </summary>
static class MergeLooks
{
    /// <summary>How far the lagoon of the timer is turned.</summary>
    const float HueOfPurple = 90, HueOfRust = -165;

    internal static readonly EventLook Look = new("Sprout Patch", KeyColour.Leaf, "merge_farm", "merge_seeds");

    /// <summary>
    /// Matches the full name, so "halloween" alone gives null. A new season needs an arm here and
    /// in LoadTheme under the same key: with one missing, that half of the look falls back to the
    /// base.
    /// </summary>
    internal static MergeSeasonInfo? LoadSeasonInfo(string name) => name switch
    {
        MergeSeasonInfo.BaseName => new()
        {
            seedSprite = Sprites.Get("merge_seeds"),
            seedName = "Seed",
            seedNamePlural = "Seeds",
            bannerTemplateName = MergeDecorations.Banner,
            howItWorksSprite = Sprites.Get("merge_how"),
            eventName = Look.Title,
            startHeadline = "{0} is open!",
            startDesc = "Clear levels, plant your seeds and merge them into a rich harvest!",
            startIllustImage = "merge_harvest",
            titleBgSprite = Sprites.Get("ribbon_leaf"),
            titleDecoFrontTemplate = MergeDecorations.TitleFront,
            bgm = "bg_merge",
            titleFontColor = "Green",
        },
        "MergeSeasonInfo_halloween" => Seasonal("_halloween", "Spooky Patch", "ribbon_grape", "Purple"),
        "MergeSeasonInfo_thanksgiving" => Seasonal("_thanksgiving", "Harvest Patch", "ribbon_orange", "Red"),
        _ => null,
    };

    internal static MergeTheme? LoadTheme(string name) => name switch
    {
        MergeTheme.BaseName => BaseTheme(),
        "MergeTheme_halloween" => Halloween(),
        "MergeTheme_thanksgiving" => Thanksgiving(),
        _ => null,
    };

    /// <summary>
    /// Leaves the seed's picture and names, the start texts and the music null, which makes
    /// MergeSeasonInfo read them from the base. The suffix carries its own underscore: "_halloween"
    /// turns "merge_how" into "merge_how_halloween".
    /// </summary>
    static MergeSeasonInfo Seasonal(string suffix, string eventName, string ribbon, string fontColor) => new()
    {
        eventName = eventName,
        bannerTemplateName = MergeDecorations.Banner + suffix,
        howItWorksSprite = Sprites.Get("merge_how" + suffix),
        startIllustImage = "merge_harvest" + suffix,
        titleBgSprite = Sprites.Get(ribbon),
        titleDecoFrontTemplate = MergeDecorations.TitleFront + suffix,
        titleFontColor = fontColor,
    };

    /// <summary>What each look has of its own.</summary>
    static MergeTheme Theme(string suffix, uint evenTile, uint oddTile, uint ground, string fontColor) => new()
    {
        spritesA = Chain("merge_a{0}" + suffix, MergeConfig.MaxTierA),
        spritesALock = Chain("merge_a{0}_lock" + suffix, MergeConfig.MaxTierA),
        tileColorEven = Tint.Hex(evenTile),
        tileColorOdd = Tint.Hex(oddTile),
        backgroundColor = Tint.Hex(ground),
        crackEffectColor = KeyColour.Wood.Light,
        timerFontColor = fontColor,
        topBgImage = "merge_farm" + suffix,
        passIllustImage = "merge_harvest" + suffix,
        passDecoFrontTemplate = MergeDecorations.TitleFront + suffix,
        bundleDescColor = Pal.Ink,
        generatorSpawnSoundA = MergeTheme.DefaultGeneratorSound,
        generatorSpawnSoundB = MergeTheme.DefaultGeneratorSound,
        generatorLastSoundA = "toast_reward",
        generatorLastSoundB = "toast_reward",
    };

    /// <summary>
    /// Seasonal themes are filled from this one, so a picture dropped here is lost to them too
    /// unless they set their own. The empty suffix leaves the shared asset names bare, as in
    /// "merge_farm".
    /// </summary>
    static MergeTheme BaseTheme()
    {
        var theme = Theme("", 0xF7DFAE, 0xFFF0CF, 0x5DB56E, "Blue");
        theme.spritesB = Chain("merge_b{0}", MergeConfig.MaxTierB);
        theme.spritesC = Chain("merge_c{0}", MergeConfig.MaxTierC);
        theme.spritesD = Chain("merge_d{0}", MergeConfig.MaxTierD);
        theme.tileSprite = Sprites.Get("merge_crate");
        theme.tileHalfSprite = Sprites.Get("merge_crate_half");
        theme.crownSprite = Sprites.Get("merge_crown");
        theme.generatorIcon = Sprites.Get("merge_sack");
        theme.collectionIcon = Sprites.Get("merge_book");
        theme.passIcon = Sprites.Get("merge_medal");
        theme.bundleIcon = Sprites.Get("merge_sack");
        theme.boardBgSprite = Sprites.Get("merge_bed");
        theme.bottomBarSprite = Sprites.Get("merge_bar");
        theme.progressBgSprite = Sprites.Get("merge_strip");
        theme.bundleIllustImage = "merge_bundle";
        theme.bundleBannerImage = "merge_bundle_banner";
        theme.topTemplate = MergeDecorations.Top;
        return theme;
    }

    static MergeTheme Halloween()
    {
        var theme = Theme("_halloween", 0xDCC8F2, 0xEFE3FB, 0x3A2A6E, "Purple");
        // Hue alone is turned; saturation and lightness stay at 0. FillMissingFrom doesn't copy
        // this value, so a theme that needs a turned hue has to set it itself.
        theme.timerHueValue = new(HueOfPurple, 0, 0);
        theme.collectionTitleA = "Tricks and Treats";
        // Fill matches this list with the base names by position, so a shorter list would end in
        // base names.
        theme.namesA =
        [
            "Seed", "Toadstool", "Candy", "Lollipop", "Candle", "Spider", "Bat", "Owl", "Crystal Ball", "Black Cat", "Ghost", "Lantern",
        ];
        return theme;
    }

    static MergeTheme Thanksgiving()
    {
        var theme = Theme("_thanksgiving", 0xF8D5A8, 0xFFEBD0, 0xC9834A, "Red");
        theme.timerHueValue = new(HueOfRust, 0, 0);
        theme.collectionTitleA = "Autumn Feast";
        theme.namesA =
        [
            "Seed", "Leaf", "Chestnut", "Wheat", "Apple", "Grapes", "Corn Cob", "Sweet Potato", "Bread", "Honey", "Pie", "Turkey",
        ];
        return theme;
    }

    /// <summary>
    /// Tiers count from 1 but the array from 0, so tier 3 sits at index 2, as MergeTheme.GetSprite
    /// expects. With the format "merge_a{0}_lock_halloween", tier 3 asks for
    /// "merge_a3_lock_halloween".
    /// </summary>
    static Sprite?[] Chain(string format, int count) =>
        [.. Enumerable.Range(1, count).Select(tier => Sprites.Get(string.Format(format, tier)))];
}
