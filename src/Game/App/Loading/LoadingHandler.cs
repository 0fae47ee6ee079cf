/*
 * Drives the start of the game from OnStart to the Director. StartInternalAsync makes the first
 * settings and goes to EndConsent, either directly or after the questions of StartGameAsync.
 * EndConsent starts LoadingStart, which awaits five phases in turn: preparation, platform, level
 * data, services and handover. Fields such as catalogueInit and the early page requests carry work
 * begun in one phase to the phase that awaits it. An exception that reaches StartAndReportAsync or
 * LoadingStart is reported and ends in GiveUp, which shows an alert and quits.
 */
using Watchdog = Halvik.Watchdog;

namespace Orbolo;

/// <summary>
/// Brings every service up while the bar fills, and hands over to the <see cref="Director"/>.
/// The order is a contract: later steps rely on what earlier ones have set up.
/// </summary>
public partial class LoadingHandler : Component
{
    const float WatchdogSeconds = 9;
    const int MillisecondsBeforeFallback = 1000;

    [Bound] internal Image progress = null!;
    [Bound] internal GameObject progressBg = null!;
    [Bound(Optional = true)] internal LoadingThemeHandler? themeHandler;
    [Bound] internal Canvas title = null!;

    /// <summary>Serves until the scene of the pages brings its own.</summary>
    [Bound] internal Camera camera = null!;

    /// <summary>
    /// Started in StartInternalAsync, awaited and released in LoadLevelDataAsync. It stays null if
    /// the environment handler skips the consent.
    /// </summary>
    AssetRequest? catalogueInit;

    /// <summary>The loading body has begun.</summary>
    public static bool Shown { get; private set; }

    /// <summary>The version of the run before this one.</summary>
    public static string OldVersion { get; private set; } = "";

    protected override void OnStart()
    {
        Assets.ReadAhead<FontAsset>("");
        StartAndReportAsync().Forget();
    }

    /// <summary>
    /// Catches what StartInternalAsync throws itself. StartGameAsync and LoadingStart are started
    /// without being awaited, so their exceptions don't arrive here; LoadingStart has its own
    /// catch.
    /// </summary>
    [NonTryCatchable]
    async Task StartAndReportAsync()
    {
        try
        {
            await StartInternalAsync();
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError($"LoadingHandler.StartInternalAsync::{exception}");
            GiveUp();
        }
    }

    [NonTryCatchable]
    async Task<ZelqResult> StartInternalAsync()
    {
        await TaskSelector.NextFrame();
        OldVersion = Profile.OldVersion;
        _ = ServerTime.Instance;
        MarquelHelper.CacheOnStart = false;

        ZelqLogger.Log("LoadingHandler.StartInternal");
        Watchdog.Timeout = WatchdogSeconds;
        ZelqLogger.Log("LoadingHandler.Start::Call Watchdog.TryGetStacktrace");
        // A stack trace found here is only logged as a warning; the start goes on.
        if (Watchdog.TryGetStacktrace(out var hang))
            ZelqLogger.LogWarning($"[timeout : {Watchdog.Timeout}]{hang}");
        MainThread.Unobserved = ReportUnobserved;

        // This way skips the questions, and also the data set prefix, the catalogue and the
        // session start below.
        if (EnvironmentArgumentHelper.HasValidHandler)
            return EndConsent();

        ZelqLogger.Log("LoadingHandler.StartInternal::Call DataSetManager.GetPostfix");
        // The prefix is set before MasterSet is read for the catalogue's key. The catalogue then
        // loads while the player answers the questions.
        DataSetHelper.SetPrefix(DataSetManager.GetPostfix());
        catalogueInit = AssetCatalogue.Load(LevelDataManager.GetAddressableMetaDataKey(DataSetHelper.MasterSet));
        ConnectionStepLogHelper.SendSessionStart();
        StartGameAsync().Forget();
        return ZelqResult.Success;
    }

    static void ReportUnobserved(Exception exception) => Validator.Validate(false, $"[Unobserved Task Exception] {exception}");

    /// <summary>
    /// Success means that the loading body has been started, not that it has ended.
    /// </summary>
    ZelqResult EndConsent()
    {
        ZelqLogger.Log("LoadingHandler.EndConsent");
        LoadingStart().Forget();
        return ZelqResult.Success;
    }

    /// <summary>The loading body.</summary>
    [SkipExecTimeCheck]
    async Task<ZelqResult> LoadingStart()
    {
        // The order matters. PrepareAsync makes the guess that LoadLevelDataAsync reads, the
        // metadata is in place before level 1 is cached, and HandOverAsync awaits that cache. An
        // exception in one phase skips all that follow.
        try
        {
            await PrepareAsync();
            await StartPlatformAsync();
            await LoadLevelDataAsync();
            await StartServicesAsync();
            await HandOverAsync();
            return ZelqResult.Success;
        }
        catch (Exception exception)
        {
            ReportCritical(exception.ToString());
            GiveUp();
            return ZelqResult.Failure;
        }
    }

    /// <summary>Everything that needs no platform.</summary>
    [NonTryCatchable]
    async Task PrepareAsync()
    {
        ZelqLogger.Log("LoadingHandler.LoadingStart");
        // A player's terminal stays quiet until his user level says otherwise.
        if (!Define.IsDeployBuild)
            EngineLog.Least = LogKind.Info;
        // Subscribed before the platform starts, so that a user level which arrives during its
        // start is not missed.
        Profile.OnCompleteSetUserLv += OnCompleteSetUserLv;
        ANRLoggingTimeTracker.listeners.Add(new ANRLoggingTimeEvent());
        Shown = true;

        ZelqLogger.Log("LoadingHandler.LoadingStart::Call LocalizationHelper.SetManager");
        // The texts must be there before the progress text starts to switch, which then runs
        // beside the loading.
        LoadTexts();
        themeHandler.Live()?.PlaySwitchProgressText().Forget();

        ZelqLogger.Log("LoadingHandler.LoadingStart::Load Play scene start");
        // The scene fills the first half of the bar: 0.6 of its load shows as 0.3, and
        // StartPlatformAsync goes on from 0.5.
        await SceneTree.Load(Common.PlaySceneName, additive: true, new ProgressReporter(done => SetProgress(done / 2)));
        // Must wait for the scene above, since until then this camera draws the loading screen.
        DestroyNow(camera.gameObject);
        ZelqLogger.Log("LoadingHandler.LoadingStart::Load Play scene end");

        LowMemoryHandler.Initialize();
        // Every awaited frame in this phase lets the screen be drawn between two pieces of
        // blocking work.
        await Wait.NextFrame();
        // Must come before AddPushesManually, which reads IsLowSpec to choose the pushes.
        LowSpecDeviceHelper.Initialize();
        await Wait.NextFrame();

        InitAdMangerValue();
        CacheCommonThings();
        HandleUpdateUserActions();
        FillRegistries();
        await Wait.NextFrame();

        // Comes last but one, so that the page loads while the platform starts. At this point the
        // guess can rest only on progress known before the platform is up.
        StartEarlyPreload();
        GooglePlayConsumableReward.Initialize();
    }

    /// <summary>The texts of the device's language.</summary>
    [NonTryCatchable]
    internal static void LoadTexts()
    {
        var manager = new CustomLocalizationManager();
        LocalizationHelper.SetManager(manager);
        LocalizationHelper.Initialize(LocalizationGlobalSetting.CreateForWordsOnly());
        SheetTexts.Table = manager.Find;
    }

    [NonTryCatchable]
    internal static void FillRegistries()
    {
        ZelqLogger.Log("LoadingHandler.LoadingStart::Call SpriteCacheHelper.InitializeManually");
        // Loads at once and blocks until it is done. The lobby's own sprite cache is not in here;
        // LoadLobbyPictures brings it later.
        SpriteCacheHelper.InitializeManually([Assets.Load<SpriteCacheScriptable>(SpriteCacheWrapper.BaseSpriteCacheScriptableName)]);
        ZelqLogger.Log("LoadingHandler.LoadingStart::Call MaterialCacheHelper.InitializeManually");
        MaterialCacheHelper.InitializeManually([Assets.Load<MaterialCacheScriptable>(nameof(MaterialCacheScriptable))]);
    }

    [NonTryCatchable]
    async Task StartPlatformAsync()
    {
        ZelqLogger.Log("LoadingHandler.LoadingStart::Call Platform.InitAsync");
        // Maps the platform's progress to 0.5 up to 0.9: half done shows as 0.7. A failed start is
        // only logged, and the loading goes on.
        if (await Platform.InitAsync(new ProgressReporter(done => SetProgress(0.5f + 0.4f * done))) == ZelqConstants.Fail)
            ZelqLogger.LogWarning("Platform.InitAsync returns fail");
        ZelqLogger.Log("LoadingHandler.LoadingStart::End Platform.InitAsync");

        // Awaited, so the popup is closed before the privacy policy is asked about.
        await CheckAndShowStoreUpdatePopupAsync();
        ZelqLogger.Log("LoadingHandler.LoadingStart::Call PrivacyPolicyConsentHelper.BeginAsync");
        await PrivacyPolicyConsentHelper.BeginAsync();
        ConnectionStepLogHelper.SendNotification();
    }

    [NonTryCatchable]
    async Task LoadLevelDataAsync()
    {
        // An error is reported, but doesn't stop the loading.
        if (LevelFormatterInitializer.Init().HasError())
            ReportCritical("LevelFormatterInitializer.Init returns fail");
        await Wait.NextFrame();

        if (catalogueInit is not null)
        {
            // The catalogue is complete and its request given back before the metadata is asked
            // for.
            await catalogueInit;
            catalogueInit.Release();
        }

        var metadata = await LevelDataManager.Instance.SetMetaDataAsync();
        // If the metadata can't be set, the loading waits a second and takes the metadata in the
        // game's resources instead.
        if (DebugWrapper.CheckAssert(!metadata.HasError(),
            () => $"LoadingHandler.LoadingStart::SetMetaDataAsync failed/{metadata.Message}"))
        {
            await TaskSelector.Delay(MillisecondsBeforeFallback);
            LevelDataManager.Instance.LoadMetaDataFromResources();
        }

        // Begun without waiting, so level 1 is cached while the services start.
        if (earlyPathIsFirstEnter)
            StartCachingFirstLevel();
    }

    [NonTryCatchable]
    async Task StartServicesAsync()
    {
        SetProgress(0.9f);
        await Director.InitAfterInitPlatformAsync();
        SetProgress(0.95f);
        if (Define.IsTesting)
            Debugger.SetCurrentLogLevel(LogLevel.Log);
        // The bar is full before the waits below, so it can stand at its end for some seconds
        // while services and sync are awaited.
        SetProgress(1);

        await WaitForStartupServicesAsync();

        // The pushes are added before PushHelper is initialized and told to register them.
        AddPushesManually();
        ZelqLogger.Log("LoadingHandler.LoadingStart::Call PushHelper.InitializeWithReload");
        PushHelper.InitializeWithReload(new PushManager(new PushInitializer(), [new PushLogger()]));
        ZelqLogger.Log("LoadingHandler.LoadingStart::Call PushHelper.RegisterOnLoadPush");
        PushHelper.RegisterOnLoadPush();

        if (BubbleStrikeInfo.State != BubbleStrikeState.Initialized)
            BubbleStrikeInfo.Initialize(isForceUpdate: false);

        // Awaited before achievements and progress are sent, so that both start from restored
        // progress.
        await AutoSync();

        AchievementHelper.Sync();
        // Reported here only for a player who isn't signed in while Trovane is ready.
        if (TrovaneHelper.IsInitFinished && !TrovaneHelper.IsSocialLoggedIn)
            GameStatsReporter.ReportProgress(PlayerInfo.HighestClearedLevelNumber);
    }

    ZelqResult SetProgress(float progressValue)
    {
        ZelqLogger.Log($"LoadingHandler.SetProgress::{progressValue}");
        progress.FillAmount = progressValue;
        return ZelqResult.Success;
    }

    static void ReportCritical(string detail) => DebugWrapper.TrySendCritical("play", nameof(LoadingHandler), nameof(LoadingStart), detail);

    /// <summary>In English, since the texts may be what has failed.</summary>
    static void GiveUp() => Platform.SystemAlert(
        AppInfo.ProductName, "The game can't start. Please try again, or install it anew.", "OK", null, static _ =>
            GameLoop.Quit(exitCode: 1));
}
