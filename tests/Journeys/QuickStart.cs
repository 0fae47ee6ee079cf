namespace Orbolo.Journeys;

/// <summary>For tests and pictures of one page: what pages need, without the platform, the account and the events.</summary>
static class QuickStart
{
    /// <summary>The template "GameScene" has to be made too before a page can open.</summary>
    internal static async Task Prepare()
    {
        ZelqLogger.SetCurrentLogLevel(LogLevel.Warning);
        Debugger.SetCurrentLogLevel(LogLevel.Warning);
        new GameObject("Watcher").Add<ScreenLayoutWatcher>();
        ZelqModule.Ferrun.Generated.RuntimeGeneratedInitializer.SetRankingUsers();
        LoadingHandler.LoadTexts();
        LoadingHandler.FillRegistries();
        _ = ZelqModule.ObjectPooling.ObjectPoolManager.Instance;
        new TillowInstance().OpenWallet();
        LevelFormatterInitializer.Init();
        await LevelDataManager.Instance.SetMetaDataAsync();
        PlayerInfo.Initialize(LevelDataManager.Instance.MaxLevel);
        UserLevelData.Initialize();
        BubbleStrikeInfo.Initialize();
    }

    internal static async Task Play(int levelNumber)
    {
        var level = await LevelCachingManager.Instance.GetOrLoadLevelAsync(levelNumber, needMasterSet: false);
        await Wait.Until(static () => !Scene.IsChanging);
        Scene.ChangeTo(Scene.PlaySceneName, new Dictionary<string, object> { ["level"] = level! });
    }
}
