/*
 * Swaps the sprite atlas when the season changes. TryLoadSeasonAtlas loads the new one, adds it to
 * the sprite cache and has TryUnloadPrevSeasonAtlas drop the old one. Both share the two fields
 * below, which tell what is loaded.
 */
namespace Orbolo;

// The pictures of the running season. Only one season's are in memory.
public static partial class SeasonHelper
{
    /// <summary>
    /// Normal also stands for no atlas loaded.
    /// </summary>
    static SeasonType loadedAtlasType = SeasonType.Normal;
    static SpriteAtlas? loadedDashAtlas;

    public static ZelqResult TryLoadSeasonAtlas(SeasonType seasonType)
    {
        if (seasonType == loadedAtlasType)
            return ZelqResult.Success;
        // A season without an atlas only drops the old one, which sets the type back to Normal.
        if (GetDashAtlasName(seasonType) is not { } name)
            return TryUnloadPrevSeasonAtlas();
        var atlas = Assets.Load<SpriteAtlas>(name);
        // On failure the previous season's atlas and both fields stay as they were.
        if (DebugWrapper.CheckAssert(atlas is not null, () => $"SeasonHelper.TryLoadSeasonAtlas::there is no atlas {name}"))
            return ZelqResult.Failure;

        SpriteCacheHelper.AddSpriteAtlasDynamically(atlas);
        // Must come before the fields are set, since it releases the atlas they hold and resets
        // them.
        TryUnloadPrevSeasonAtlas();
        loadedAtlasType = seasonType;
        loadedDashAtlas = atlas;
        return ZelqResult.Success;
    }

    [FailureText("SeasonHelper.TryUnloadPrevSeasonAtlas::Exception occured/{0}")]
    public static ZelqResult TryUnloadPrevSeasonAtlas()
    {
        if (loadedDashAtlas is not { } atlas)
            return ZelqResult.Success;
        // Out of the cache first, so that it no longer offers sprites of an atlas being released.
        SpriteCacheHelper.RemoveSpriteAtlasDynamically(atlas);
        Assets.Release<SpriteAtlas>(atlas.Name);
        loadedAtlasType = SeasonType.Normal;
        loadedDashAtlas = null;
        return ZelqResult.Success;
    }

    /// <summary>Null for a season without pictures of its own.</summary>
    public static string? GetDashAtlasName(SeasonType seasonType) => GetSeasonalData(seasonType)?.themeData?.atlasName;

    /// <summary>Looks once more after a refresh, which may have loaded the season's pictures.</summary>
    public static Sprite? TryLoadSpriteWithRefresh(string spriteName)
    {
        // A hit spares the refresh.
        if (SpriteCacheHelper.Get(spriteName) is { } sprite)
            return sprite;
        InitOrRefresh();
        return SpriteCacheWrapper.Get(spriteName).Data;
    }
}
