namespace Orbolo;

public enum CollectionSeasonArtKind
{
    MainBackground = 0, InnerBackground1 = 1, InnerBackground2 = 2, BackBackground = 3, Title = 4, OpenPopupImage = 5,
    ChatBannerBackground = 6, TitleRope = 7,
}

/// <summary>How a season looks: the names of its atlases and pictures, and a colour for each set.</summary>
public sealed class CollectionSeasonDefinition
{
    public const string ResourceFolder = "CollectionSeasons";

    public sealed class SetColor
    {
        public string? setToken, colorName;
    }

    public string? badgeAtlas, setIconAtlas;
    public List<SetColor> setColors = [];
    public string? mainBackground, innerBackground1, innerBackground2, backBackground;
    public string? titleImage, titleRopeImage, openPopupImage, chatBannerBackground;

    public string SeasonId { get; private set; } = "";

    public IEnumerable<(string Name, Sprite? Sprite)> ThemeSprites =>
    [
        (nameof(mainBackground), Find(mainBackground)), (nameof(innerBackground1), Find(innerBackground1)),
        (nameof(innerBackground2), Find(innerBackground2)), (nameof(backBackground), Find(backBackground)),
        (nameof(titleImage), Find(titleImage)), (nameof(titleRopeImage), Find(titleRopeImage)),
        (nameof(openPopupImage), Find(openPopupImage)), (nameof(chatBannerBackground), Find(chatBannerBackground)),
    ];

    public static string ResourcePathOf(string? seasonId) => $"{ResourceFolder}/{seasonId}";

    /// <summary>A season without a table of its own looks like the first.</summary>
    public static CollectionSeasonDefinition? Load(string? seasonId)
    {
        if (!CollectionSeasonSchedule.IsSeasonId(seasonId))
            return null;
        var text = DataFile.Load(ResourcePathOf(seasonId)) ?? DataFile.Load(ResourcePathOf(CollectionBadgeCatalog.FirstCode));
        var definition = text is null ? null : Json.Fields.Read<CollectionSeasonDefinition>(text);
        definition?.SeasonId = seasonId!;
        return definition;
    }

    public Sprite? SpriteOf(CollectionSeasonArtKind kind) => Find(kind switch
    {
        CollectionSeasonArtKind.MainBackground => mainBackground,
        CollectionSeasonArtKind.InnerBackground1 => innerBackground1,
        CollectionSeasonArtKind.InnerBackground2 => innerBackground2,
        CollectionSeasonArtKind.BackBackground => backBackground,
        CollectionSeasonArtKind.Title => titleImage,
        CollectionSeasonArtKind.OpenPopupImage => openPopupImage,
        CollectionSeasonArtKind.ChatBannerBackground => chatBannerBackground,
        CollectionSeasonArtKind.TitleRope => titleRopeImage,
        _ => null,
    });

    public bool TryGetSetColor(string? setToken, out string colorName)
    {
        var found = string.IsNullOrEmpty(setToken)
            ? null
            : setColors.Find(set => set?.setToken == setToken && !string.IsNullOrEmpty(set.colorName));
        colorName = found?.colorName ?? "";
        return found is not null;
    }

    static Sprite? Find(string? name) => string.IsNullOrEmpty(name) ? null : Sprites.Find(name);
}

/// <summary>Keeps the look and the catalogue of one season for the screens.</summary>
public static class CollectionSeasonContext
{
    static CollectionBadgeCatalogSeason? catalog;
    static string? lastFailedCatalogCode, lastFailedSeasonId;

    public static event Action? Changed;

    public static CollectionSeasonDefinition? Current { get; private set; }
    public static string? CurrentSeasonId => Current?.SeasonId;

    public static CollectionBadgeCatalogSeason? Catalog
    {
        get
        {
            if (Ensure()?.SeasonId is not { } code)
                return catalog = null;
            if (catalog?.Code != code)
                catalog = CollectionBadgeCatalog.For(code);
            if (catalog is null && code != lastFailedCatalogCode)
            {
                lastFailedCatalogCode = code;
                DebugWrapper.LogError($"CollectionSeasonContext::카탈로그 {code} 가 생성되어 있지 않다 — generate.py --season {code}");
            }
            return catalog;
        }
    }

    public static CollectionSeasonDefinition? Ensure() => Current ?? Apply(ResolveSeasonId());

    /// <summary>The player's season or, before he has one, the one that is open.</summary>
    public static string? ResolveSeasonId() =>
        CollectionManager.Data.seasonId is { Length: > 0 } saved ? saved
        : CollectionSeason.TryGetOpenSeason(CollectionLiveOps.Seasons, DateTimeWrapper.NowUtc, null, out var open) ? open.SeasonId
        : null;

    public static CollectionSeasonDefinition? Apply(string? seasonId)
    {
        if (Current is not null && Current.SeasonId == seasonId)
            return Current;
        var wasLoaded = Unload();
        Current = CollectionSeasonDefinition.Load(seasonId);
        if (Current is not null)
            lastFailedSeasonId = null;
        else if (!string.IsNullOrEmpty(seasonId) && seasonId != lastFailedSeasonId)
        {
            lastFailedSeasonId = seasonId;
            var path = CollectionSeasonDefinition.ResourcePathOf(seasonId);
            DebugWrapper.LogError($"CollectionSeasonContext::시즌 정의가 없다 — Resources/{path}. 다음 진입에서 다시 시도한다");
        }
        if (Current is not null || wasLoaded)
            Changed?.Invoke();
        return Current;
    }

    /// <returns>Whether there was one.</returns>
    public static bool Unload()
    {
        var wasLoaded = Current is not null;
        Current = null;
        catalog = null;
        return wasLoaded;
    }

    public static void Release()
    {
        if (Unload())
            Changed?.Invoke();
    }
}
