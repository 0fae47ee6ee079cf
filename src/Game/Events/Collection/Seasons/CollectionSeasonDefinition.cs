/*
 * Describes the look of a season as data, read from a text resource named after the season id.
 * Load fills the public fields and then sets the id, after which ThemeSprites, SpriteOf and
 * TryGetSetColor turn the stored names into sprites and colour names. Sprites are looked up on
 * each call and not kept here.
 */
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

    /// <summary>
    /// Json.Fields.Read fills the public fields, so their names have to stay in step with the
    /// table.
    /// </summary>
    public string? badgeAtlas, setIconAtlas;
    public List<SetColor> setColors = [];
    public string? mainBackground, innerBackground1, innerBackground2, backBackground;
    public string? titleImage, titleRopeImage, openPopupImage, chatBannerBackground;

    public string SeasonId { get; private set; } = "";

    /// <summary>
    /// A picture with no name or no sprite is still listed, with null beside its field name, so a
    /// caller can tell which one is missing.
    /// </summary>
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
        // Checked before any loading, because the fallback below would otherwise give an unknown
        // id the first season's look.
        if (!CollectionSeasonSchedule.IsSeasonId(seasonId))
            return null;
        var text = DataFile.Load(ResourcePathOf(seasonId)) ?? DataFile.Load(ResourcePathOf(CollectionBadgeCatalog.FirstCode));
        var definition = text is null ? null : Json.Fields.Read<CollectionSeasonDefinition>(text);
        // Set from the requested id after reading, so a season that borrows the first one's table
        // still carries its own id.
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
        // Null entries and those without a colour name are passed over, so a later entry with the
        // same token can still be found.
        var found = string.IsNullOrEmpty(setToken)
            ? null
            : setColors.Find(set => set?.setToken == setToken && !string.IsNullOrEmpty(set.colorName));
        // On failure the name is empty and not null, so callers must go by the returned value.
        colorName = found?.colorName ?? "";
        return found is not null;
    }

    static Sprite? Find(string? name) => string.IsNullOrEmpty(name) ? null : Sprites.Find(name);
}
