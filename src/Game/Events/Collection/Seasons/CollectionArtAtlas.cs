/*
 * Loads the common, badge and theme atlases of one season and registers them with the sprite
 * cache. Refresh picks the season, applies it to CollectionSeasonContext and calls Load, which
 * drops atlases that the season doesn't use and fetches those that are missing. UnloadAll gives
 * back the atlases and the context together.
 */
namespace Orbolo;

/// <summary>
/// Holds the three atlases of the player's season. A season without atlases of
/// its own has the first one's, under its own names.
/// </summary>
public static class CollectionArtAtlas
{
    public const string CommonAtlas = "CachedCollectionCommonAtlas";

    static readonly Dictionary<string, SpriteAtlas> loaded = [];
    /// <summary>
    /// Set only when all the names of the season are held, so a load that failed in part is tried
    /// again at the next Load.
    /// </summary>
    static string? loadedSeasonId;

    /// <summary>For developers: the first season's art is there while no season is.</summary>
    public static bool ForceLoaded { get; set; }

    public static bool AnyLoaded => loaded.Count > 0;

    public static string BadgeAtlasOf(string seasonId) => "CachedCollectionBadgeAtlas_" + seasonId;

    public static string ThemeAtlasOf(string seasonId) => "CachedCollectionThemeAtlas_" + seasonId;

    public static string[] NamesFor(string seasonId) => [CommonAtlas, BadgeAtlasOf(seasonId), ThemeAtlasOf(seasonId)];

    public static bool IsLoaded(string name) => loaded.ContainsKey(name);

    /// <summary>
    /// One held atlas is enough to skip the work, so a change of season has to go through Refresh.
    /// </summary>
    public static void EnsureLoaded()
    {
        if (!AnyLoaded)
            Refresh();
    }

    public static void Refresh()
    {
        var seasonId = CollectionSeasonContext.ResolveSeasonId();
        if (ForceLoaded && string.IsNullOrEmpty(seasonId) && CollectionSeasonSchedule.Seasons is [var first, ..])
            seasonId = first.SeasonId;
        if (string.IsNullOrEmpty(seasonId))
        {
            UnloadAll();
            return;
        }
        // Apply raises Changed before Load runs, so its listeners can't yet count on the new
        // atlases.
        CollectionSeasonContext.Apply(seasonId);
        Load(seasonId);
    }

    public static void Load(string seasonId)
    {
        var names = NamesFor(seasonId);
        if (loadedSeasonId == seasonId && loaded.Count == names.Length)
            return;
        // Except is lazy, so ToList finishes the walk before Unload removes entries. The common
        // atlas is among the names of both seasons and stays.
        foreach (var name in loaded.Keys.Except(names).ToList())
            Unload(name);
        foreach (var (name, standIn) in names.Zip(NamesFor(CollectionBadgeCatalog.FirstCode)))
        {
            if (IsLoaded(name))
                continue;
            if ((Assets.Load<SpriteAtlas>(name) ?? Assets.Load<SpriteAtlas>(standIn)) is { } atlas)
                SpriteCacheHelper.AddSpriteAtlasDynamically(loaded[name] = atlas);
            else
                DebugWrapper.LogError("CollectionArtAtlas::아틀라스가 없다 — Resources/" + name);
        }
        loadedSeasonId = loaded.Count == names.Length ? seasonId : null;
    }

    public static void Unload(string name)
    {
        if (!loaded.Remove(name, out var atlas))
            return;
        // Leaves the sprite cache before it is released, so the cache doesn't keep a released
        // atlas.
        SpriteCacheHelper.RemoveSpriteAtlasDynamically(atlas);
        Sprites.Release(atlas);
    }

    public static void UnloadAll()
    {
        CollectionSeasonContext.Release();
        loadedSeasonId = null;
        foreach (var name in loaded.Keys.ToList())
            Unload(name);
    }
}
