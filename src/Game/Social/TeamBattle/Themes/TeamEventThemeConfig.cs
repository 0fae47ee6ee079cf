/*
 * Holds the texts, flags and picture paths of each battle theme and finds them by theme.
 * TeamEventThemeProvider reads a table from a data file, or makes one in code when that fails, and
 * keeps it. TeamEventThemeResource then turns the paths in such a table into sprites and puts them
 * on images.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>A theme's table. Its texts are keys; what it leaves out is as it stands here.</summary>
public sealed class TeamEventThemeConfig
{
    /// <summary>
    /// The field initialisers are the defaults for a data file as well as for CreateFallback, so
    /// changing one can alter both themes.
    /// </summary>
    public TeamBattleTheme theme;
    public string titleName = "Team Cookoff";
    public string currencyName = "Basketballs";
    public string joinText = "Join a team to collect Flippers\nand cook up awesome rewards!";
    public string notEnoughMemberText = "Team Cookoff requires at least\n10 members to join";
    public string startSubText = "Team Match has started!";
    public string startText = "Collect more Flippers than\nother teams and cook up\nawesome rewards!";
    public string logEventName = "teammatch";
    public bool hasMilestone = true, hasContributionTitle = true, hasRankTutorial = true;

    public List<string> tutorialSteps =
    [
        "Clear levels!",
        "Collect Basketballs!",
        "Contribute to your team to beat others!",
        "Win rewards!",
        "You can earn bonus rewards\nby collecting Basketballs, regardless of rank!",
    ];

    public string bannerVisualPath = "TeamBattleBannerVisual_TeamMatch";
    public string currencySpritePath = "TeamBattle/icon_currency_teammatch";
    public string titleMvpSpritePath = "TeamBattle/icon_teammatch_mvp";
    public string titleAceSpritePath = "TeamBattle/icon_teammatch_ace";
    public string bottomSpritePath = "TeamBattle/bg_inner_innerlist_progressbar";
}

public static class TeamEventThemeProvider
{
    const string ResourcePathPrefix = "TeamEventTheme_";

    static readonly Dictionary<TeamBattleTheme, TeamEventThemeConfig> cache = [];

    /// <summary>
    /// The returned table is the cached object itself, so a caller that changes a field changes it
    /// for all later readers.
    /// </summary>
    public static TeamEventThemeConfig Get(TeamBattleTheme theme)
    {
        if (cache.TryGetValue(theme, out var config))
            return config;
        // The enumeration's name is part of the data name, as in TeamEventTheme_TeamCookoff, so
        // renaming a member also changes which data is loaded.
        if (Json.Default.TryRead(DataFile.Load(ResourcePathPrefix + theme), out config) && config is not null)
            return cache[theme] = config;
        ZelqLogger.LogWarning($"TeamEventThemeProvider :: Get : {ResourcePathPrefix}{theme} is missing");
        // The fallback is cached too: the warning comes once per theme, and the data is not tried
        // again while the cache lives.
        return cache[theme] = CreateFallback(theme);
    }

    public static TeamEventThemeConfig CreateFallback(TeamBattleTheme theme) => theme == TeamBattleTheme.TeamCookoff
        ? new()
        {
            theme = theme,
            currencyName = "Flippers",
            logEventName = "teamfeast",
            hasMilestone = false,
            hasContributionTitle = false,
            bannerVisualPath = "TeamBattleBannerVisual_Cookoff",
        }
        : new() { theme = theme, titleName = "Team Match" };
}

/// <summary>The pictures that a theme names.</summary>
public static class TeamEventThemeResource
{
    static readonly Dictionary<string, Sprite> cache = [];

    public static Sprite? GetSprite(string? path)
    {
        if (string.IsNullOrEmpty(path))
            return null;
        // Only sprites that were found are kept, so a missing path is loaded again, and warned
        // about again, at each call.
        if ((cache.GetValueOrDefault(path) ?? Assets.Load<Sprite>(path)) is { } sprite)
            return cache[path] = sprite;
        ZelqLogger.LogWarning($"TeamEventThemeResource :: GetSprite : {path} is missing");
        return null;
    }

    /// <summary>Without such a picture the image keeps its own.</summary>
    public static void Apply(Image? image, string? path, bool setNativeSize = false)
    {
        // The image is tested first, so without one no sprite is loaded.
        if (image == null || GetSprite(path) is not { } sprite)
            return;
        image.Sprite = sprite;
        if (setNativeSize)
            image.SetNativeSize();
    }
}
