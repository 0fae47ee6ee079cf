using System.Globalization;
using ZelqModule.QNSound;

namespace Orbolo;

/// <summary>Starts the game, and leads from one page to the next.</summary>
public static class Director
{
    /// <summary>So long the title stays.</summary>
    const float TitleSeconds = 0.9f;

    public static async Task<ZelqResult> Start()
    {
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.BaseSpriteCacheScriptableName);
        LevelFormatterInitializer.Init();
        if (AssetCatalogue.Has(LevelDataManager.GetAddressableMetaDataKey(DataSetHelper.MasterSet)))
            await LevelDataManager.Instance.SetMetaDataAsync();
        else
            LevelCapManager.Instance.Initialize(static () => FirstLevels.Count, FirstLevels.Count);
        PlayerInfo.Initialize(LevelDataManager.Instance.MaxLevel);
        UserLevelData.Initialize();
        BubbleStrikeInfo.Initialize();
        await Wait.Until(static () => Time.Unscaled >= TitleSeconds);
        await SceneTree.Load("GameScene");
        return await Play(LevelDataManager.Instance.LastUnlockedLevelNumber);
    }

    public static async Task<ZelqResult> Play(int levelNumber)
    {
        var hasLevels = AssetCatalogue.Has(LevelDataManager.GetAddressableLevelKey(DataSetHelper.MasterSet, levelNumber));
        var level = hasLevels ? await LevelCachingManager.Instance.GetOrLoadLevelAsync(levelNumber, needMasterSet: false) : FirstLevels.Get(levelNumber);
        return level is null ? ZelqResult.Failure : Scene.ChangeTo(Scene.PlaySceneName, new Dictionary<string, object> { ["level"] = level });
    }

    /// <summary>The events that follow every level, in the order in which they are told.</summary>
    public static readonly List<BaseEventManager> ManagedEvents =
    [
        LuckyBoxManager.Instance, SeasonPassManager.Instance, ToTheMoonManager.Instance, CollectEventManager.Instance, SuperBoosterManager.Instance,
        CarnivalMidwayManager.Instance, DoubleTicketBuffManager.Instance, ShowdownLiveManager.Instance, BlastMineManager.Instance, MoonlitHarvestManager.Instance,
    ];

    /// <summary>How logs call a level.</summary>
    public static string GetLevelPath(GameMode gameMode, int level, string? author)
    {
        if (gameMode == GameMode.League)
            return string.Create(CultureInfo.InvariantCulture, $"003_LEAGUE/{VantrelLeagueHelper.CachedSeasonNumber:000}_CROWN/{VantrelLeagueHelper.CurStageNumber}@{author}_{level}");
        var episode = (level - 1) / 20 + 1;
        var path = string.Create(CultureInfo.InvariantCulture, $"000_NORMAL/{episode:000}_episode{episode}/{(level <= 20 ? level : (level - 1) % 20 + 1)}");
        return author is null ? path : $"{path}@{author}";
    }

    public static ZelqResult BGMSetting(float fadeOutSec = 0, float fadeInSec = 0)
    {
        if (!QNSoundHelper.EnableBGM)
            return SoundWrapper.StopBGM();
        return fadeOutSec > 0 || fadeInSec > 0 ? SoundWrapper.CrossFadeBGM("bg_maintheme", fadeOutSec, fadeInSec) : SoundWrapper.PlayBGM("bg_maintheme");
    }
}
