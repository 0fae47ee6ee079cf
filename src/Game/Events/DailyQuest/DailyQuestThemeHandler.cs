/*
 * Swaps sprite atlases in SpriteCacheHelper, so that at most one is registered from here.
 * LoadTheme does the work, and the Ensure and Refresh methods choose the season for it.
 * loadedAtlas and loadedSeason are set and cleared as a pair.
 */
namespace Orbolo;

/// <summary>Keeps the atlas of one kind of season registered: the one that the quest screens are about to show.</summary>
public static class DailyQuestThemeHandler
{
    static SpriteAtlas? loadedAtlas;
    static DailyQuestSeasonType? loadedSeason;

    public static DailyQuestSeasonType? LoadedSeason => loadedSeason;

    public static ZelqResult LoadTheme(DailyQuestSeasonType season)
    {
        // Repeated calls for the same season cost nothing, so screens can ask before each use.
        if (loadedAtlas is not null && loadedSeason == season)
            return ZelqResult.Success;
        // The old atlas goes before the new one is loaded. If that load fails, none is registered
        // and both fields are null, so the next call tries again.
        Unload();
        var name = GetAtlasName(season);
        loadedAtlas = Assets.Load<SpriteAtlas>(name);
        // CheckAssert gives true when the condition doesn't hold.
        if (DebugWrapper.CheckAssert(
            loadedAtlas is not null, () => "DailyQuestThemeHandler.LoadTheme::The atlas load returned nothing / " + name))
            return ZelqResult.Failure;
        SpriteCacheHelper.AddSpriteAtlasDynamically(loadedAtlas);
        loadedSeason = season;
        return ZelqResult.Success;
    }

    public static ZelqResult EnsureThemeLoaded() => LoadTheme(DailyQuestManager.GetActiveSeasonType());

    public static ZelqResult EnsureThemeLoaded(DailyQuestSeasonType season) => LoadTheme(season);

    public static ZelqResult RefreshTheme() => EnsureThemeLoaded();

    public static ZelqResult Unload()
    {
        if (loadedAtlas is not null)
            SpriteCacheHelper.RemoveSpriteAtlasDynamically(loadedAtlas);
        loadedAtlas = null;
        loadedSeason = null;
        return ZelqResult.Success;
    }

    public static ZelqResult UnloadIfSeasonCompleted() => DailyQuestManager.IsSeasonFullyClaimed() ? Unload() : ZelqResult.Success;

    public static string GetAtlasName(DailyQuestSeasonType season) =>
        season == DailyQuestSeasonType.Rush ? DailyQuestConstants.ATLAS_RUSH : DailyQuestConstants.ATLAS_JOURNEY;
}
