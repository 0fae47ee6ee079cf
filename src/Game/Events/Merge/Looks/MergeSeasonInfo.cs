/*
 * Answers what the merge event is called and how its title looks, for the season in play or for a
 * given theme key. A read usually goes through SeasonOf to the season's own object and, where that
 * is missing or its value empty, on to Base; both objects come from MergeLooks. The season in play
 * and the base are kept in static fields, whereas a non-empty key given by the caller loads a new
 * object on each read.
 */
namespace Orbolo.Merge;

/// <summary>
/// A season's names, seed and title. What a season leaves empty comes from the base one; a null key is the season in play.
/// </summary>
public sealed class MergeSeasonInfo
{
    internal const string BaseName = "MergeSeasonInfo";

    static MergeSeasonInfo? season, baseInfo;
    static string? seasonKey;

    public Sprite? seedSprite, howItWorksSprite, titleBgSprite;

    /// <summary>Keys of the texts.</summary>
    public string? seedName, seedNamePlural, eventName, startHeadline, startDesc;

    /// <summary>Names of templates, pictures and music.</summary>
    public string? bannerTemplateName, startIllustImage, titleDecoFrontTemplate, titleDecoBackTemplate, bgm;

    public Tint titleTextColor = Tint.White;
    public string? titleFontColor;

    /// <summary>Null in the base look.</summary>
    public static MergeSeasonInfo? Season
    {
        get
        {
            var key = MergeManager.Instance.CurrentThemeKey;
            // Reloads only when the key changes. A null result is kept as well, so the base look
            // doesn't bring a new lookup on each read.
            if (key != seasonKey)
            {
                seasonKey = key;
                season = SeasonOf(key);
            }
            return season;
        }
    }

    public static MergeSeasonInfo? Base
    {
        get
        {
            baseInfo ??= MergeLooks.LoadSeasonInfo(BaseName);
            if (baseInfo == null)
                DebugWrapper.LogError("MergeSeasonInfo - Resources/MergeSeasonInfo 없음");
            return baseInfo;
        }
    }

    public static string EventName => EventNameOf(null);

    public static string Bgm => TextOf(null, static info => info.bgm);

    public static string StartHeadline => TextOf(null, static info => info.startHeadline);

    public static string StartDesc => TextOf(null, static info => info.startDesc);

    public static string StartIllustImage => TextOf(null, static info => info.startIllustImage);

    public static string SeedName => TextOf(null, static info => info.seedName);

    public static string SeedNamePlural => SeedNamePluralOf(null);

    public static string BannerTemplateName => TextOf(null, static info => info.bannerTemplateName);

    public static Sprite? SeedSprite => Season?.seedSprite ?? Base?.seedSprite;

    public static Sprite? HowItWorksSprite => Season?.howItWorksSprite ?? Base?.howItWorksSprite;

    /// <summary>
    /// Null means the season in play, while "" names the base look outright and gives null, so that
    /// callers turn to Base. An unknown key gives null as well.
    /// </summary>
    public static MergeSeasonInfo? SeasonOf(string? themeKey) => themeKey switch
    {
        null => Season,
        "" => null,
        _ => MergeLooks.LoadSeasonInfo("MergeSeasonInfo_" + themeKey),
    };

    public static string EventNameOf(string? themeKey) => TextOf(themeKey, static info => info.eventName);

    public static string TitleDecoFrontTemplateOf(string? themeKey) => TextOf(themeKey, static info => info.titleDecoFrontTemplate);

    /// <summary>A season may go without, though the base has one.</summary>
    public static string? TitleDecoBackTemplateOf(string? themeKey) => (SeasonOf(themeKey) ?? Base)?.titleDecoBackTemplate;

    public static string TitleFontColorOf(string? themeKey) => TextOf(themeKey, static info => info.titleFontColor);

    public static Tint TitleTextColorOf(string? themeKey) => (SeasonOf(themeKey) ?? Base)?.titleTextColor ?? Tint.White;

    public static Sprite? TitleBgSpriteOf(string? themeKey) => SeasonOf(themeKey)?.titleBgSprite ?? Base?.titleBgSprite;

    /// <summary>
    /// A season that names only the singular uses that before the base's plural is considered.
    /// </summary>
    public static string SeedNamePluralOf(string? themeKey) =>
        TextOf(themeKey, static info => string.IsNullOrEmpty(info.seedNamePlural) ? info.seedName : info.seedNamePlural);

    /// <summary>
    /// Halloween has no startDesc, so the base text is returned; its eventName, "Spooky Patch",
    /// wins over the base title. With neither set the result is "", so callers never get null.
    /// </summary>
    static string TextOf(string? themeKey, Func<MergeSeasonInfo, string?> read) =>
        SeasonOf(themeKey) is { } own && read(own) is { Length: > 0 } text ? text : (Base is { } fallback ? read(fallback) : null) ?? "";
}
