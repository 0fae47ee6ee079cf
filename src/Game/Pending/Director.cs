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

    public static ZelqResult BGMSetting(float fadeOutSec = 0, float fadeInSec = 0)
    {
        if (!QNSoundHelper.EnableBGM)
            return SoundWrapper.StopBGM();
        return fadeOutSec > 0 || fadeInSec > 0 ? SoundWrapper.CrossFadeBGM("bg_maintheme", fadeOutSec, fadeInSec) : SoundWrapper.PlayBGM("bg_maintheme");
    }
}
