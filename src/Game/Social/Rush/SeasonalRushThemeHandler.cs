namespace ZelqPlatform.VantrelRush.Template;

/// <summary>Turns the season's theme key into its theme, and keeps that theme's pictures loaded.</summary>
public static class SeasonalRushThemeHandler
{
    const string THEME_LIST_PATH = "SeasonalRushThemeDataList";

    static Dictionary<SeasonType, SeasonalRushThemeData> _themeDictionary = [];
    static bool _isInitialized;
    static SpriteAtlas? prevAtlas;

    public static SeasonalRushThemeData? CurrentTheme { get; private set; }
    public static SeasonType CurSeasonalRushType { get; private set; }

    /// <summary>The theme of the running season; null when there is none that the game knows.</summary>
    public static SeasonalRushThemeData? ValidTheme => ValidRushTheme() ? CurrentTheme : null;

    public static ZelqResult Initialize()
    {
        if (_isInitialized)
            return ZelqResult.Success;

        _themeDictionary = [];
        if (DataFile.Load(THEME_LIST_PATH) is not { } table)
        {
            DebugWrapper.LogError("[SeasonalRushThemeHandler] Failed to load SeasonalRushThemeDataList from Resources folder.");
            _isInitialized = true;
            return ZelqResult.Failure;
        }
        foreach (var theme in Json.Fields.Read<SeasonalRushThemeDataList>(table)!.allThemes.OfType<SeasonalRushThemeData>())
            _themeDictionary.TryAdd(theme.seasonType, theme);
        _isInitialized = true;
        return ZelqResult.Success;
    }

    /// <param name="key">The name or number of a <see cref="SeasonType"/>.</param>
    public static bool SetCurrentTheme(string? key)
    {
        if (key is null or "" or VantrelRushHelper.NoThemeKey)
            return false;
        Initialize();
        if (!Enum.TryParse<SeasonType>(key, out var type) || type is SeasonType.None or SeasonType.Normal)
            return false;
        CurrentTheme = _themeDictionary.GetValueOrDefault(type);
        CurSeasonalRushType = type;
        return true;
    }

    /// <summary>Makes the season's theme current, and answers whether there is one.</summary>
    public static bool ValidRushTheme()
    {
        if (!SetCurrentTheme(VantrelRushHelper.CurSeasonThemeKey))
            return false;
        TryLoadSeasonalRushAtlas(CurSeasonalRushType);
        return CurrentTheme is not null;
    }

    public static ZelqResult TryLoadSeasonalRushAtlas(SeasonType type)
    {
        if (!_themeDictionary.TryGetValue(type, out var theme) || prevAtlas?.Name == theme.seasonAtlasName)
            return ZelqResult.Success;

        UnloadPrevAtlas();
        prevAtlas = Assets.Load<SpriteAtlas>(theme.seasonAtlasName);
        if (DebugWrapper.CheckAssert(prevAtlas is not null, () => $"SeasonalRushThemeHandler :: atlas {theme.seasonAtlasName} not found"))
            return ZelqResult.Failure;
        SpriteCacheHelper.AddSpriteAtlasDynamically(prevAtlas);
        return ZelqResult.Success;
    }

    /// <summary>Only once the season has given up its theme.</summary>
    public static ZelqResult UnloadSeasonalRushAtlas()
    {
        if (prevAtlas is null || !string.IsNullOrEmpty(VantrelRushHelper.CurSeasonThemeKey))
            return ZelqResult.Success;
        CurSeasonalRushType = SeasonType.None;
        return UnloadPrevAtlas();
    }

    /// <summary>Its memory is given back once the last screen has let go of its pictures.</summary>
    public static ZelqResult UnloadPrevAtlas()
    {
        if (prevAtlas is not null)
            SpriteCacheHelper.RemoveSpriteAtlasDynamically(prevAtlas);
        prevAtlas = null;
        return ZelqResult.Success;
    }
}
