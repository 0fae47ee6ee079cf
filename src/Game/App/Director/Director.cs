/*
 * Brings up the game's own systems once the platform is ready, and reports how many days have
 * passed since the first run. Init sets the basics of the component; InitAfterInitPlatformAsync
 * then goes through engine and timers, live operations, offers, saved-data repairs and features
 * before it connects the wallet, ad and purchase callbacks. Later steps lean on earlier ones, so
 * their order matters. It awaits the offers and, near the end, the next frame, and other code can
 * run in between; IsDirectorInit turns true only after both.
 */
using System.Globalization;
using System.SnsOpen.Scripts;
using Orbolo.Device.Cloud;
using ZelqPlatform.FacebookSDK;
using ZelqPlatform.GameCenter;
using TimerManager = ZelqModule.TimeUtility.TimerManager;

namespace Orbolo;

/// <summary>The one component that lives as long as the application. It starts the game's own side, after the platform.</summary>
public partial class Director : SingletonComponent<Director>
{
    const int FrameRate = 60;
    const int TweenCapacity = 500, SequenceCapacity = 125;
    const float PageFadeSeconds = 1;
    const string FirstRunKey = "first_run_time";

    /// <summary>The events that follow every level, in the order in which they are told.</summary>
    public static readonly List<BaseEventManager> ManagedEvents =
    [
        LuckyBoxManager.Instance,
        SeasonPassManager.Instance,
        ToTheMoonManager.Instance,
        CollectEventManager.Instance,
        SuperBoosterManager.Instance,
        CarnivalMidwayManager.Instance,
        DoubleTicketBuffManager.Instance,
        ShowdownLiveManager.Instance,
        BlastMineManager.Instance,
        MoonlitHarvestManager.Instance,
    ];

    /// <summary>Counts numbers in texts, also while pages change.</summary>
    public static TextMeshEx? textMeshEx;

    /// <summary>
    /// Kept only until the start has initialized it and lets go of it; null means there is nothing
    /// to initialize.
    /// </summary>
    static DataSyncWalletListener? dataSyncWalletListener;

    /// <summary>The start after the platform has come to its end. An exception on its way leaves this false for the whole run.</summary>
    public static bool IsDirectorInit { get; private set; }

    public override void Init()
    {
        ZelqLogger.Log("Director.OnCreate");
        DisplaySettings.TargetFrameRate = FrameRate;
        ActionEventManager.SetCoinInventoryId(Common.ITEM_COIN);
        textMeshEx = Get<TextMeshEx>();
    }

    /// <summary>
    /// Run it once per application: the wallet, ad and shop callbacks are added with +=, and a
    /// second pass would make their handlers run twice.
    /// </summary>
    [SkipExecTimeCheck]
    public static async Task InitAfterInitPlatformAsync()
    {
        ZelqLogger.Log("Director.InitAfterInitPlatform");
        InitializeEngineAndTimers();
        InitializeLiveOps();
        // Awaited, so the repairs and features below begin only after the offer session has
        // started.
        await InitializeDynamicMonetization();

        // The repairs may rewrite the highest cleared level and the star total, so they go before
        // the star check and the features.
        CheckSyncVersion();
        UserLevelData.RecalculateTotalStarCountIfLower();
        SeasonHelper.InitOrRefresh();
        InitializeFeatures();

        ZelqLogger.Log("Director.InitAfterInitPlatform::Wallet.itemChangedCallback");
        // Connected after the repairs and features, so wallet changes made by those steps don't
        // reach OnChangedItem.
        Wallet.itemChangedCallback += OnChangedItem;
        Wallet.itemChangedCallback += DailyQuestManager.OnWalletCoinChanged;
        ZelqLogger.Log("Director.InitAfterInitPlatform::AdManager.Instance.OnClosed");
        // The ad manager must exist by now; a null here would throw and leave the start
        // unfinished.
        AdManager.Instance!.OnClosed += OnCloseInterstitial;
        AdManager.Instance.OnShown += OnShowInterstitial;

        ZelqLogger.Log("Director.InitAfterInitPlatform::Check First Run");
        // Without a platform context the run counts as a later one, so a stored first-run time
        // isn't overwritten.
        var isFirstRun = PlatformContext.Instance?.isFirstRun ?? false;
        DecideOnAds();
        InitializeWinStreakLogger();
        HandleLogFileUpload();
        // Has to come before AddOnBuyItemCallback, whose handler asks this manager about first
        // purchases.
        FirstPurchaseManager.Instance.Initialize();
        if (isFirstRun)
            NoteFirstRun();
        else
            ReportDaysSinceFirstRun();

        ZelqLogger.Log("Director.InitAfterInitPlatform::Call dataSyncWalletListener.InitAfterPlatformInit()");
        dataSyncWalletListener?.InitAfterPlatformInit();
        dataSyncWalletListener = null;
        AddOnBuyItemCallback();

        await Wait.NextFrame();
        ZelqLogger.Log("Director.InitAfterInitPlatform::Create the bad-word filter");
        BadWordFilter.Prepare();
        // Set before Authenticate, so an exception from there no longer leaves the flag false.
        IsDirectorInit = true;
        Client.Authenticate();
        ZelqLogger.Log("Director.InitAfterInitPlatform::End");
    }

    [NonTryCatchable]
    static void InitializeEngineAndTimers()
    {
        // One reserve covers both kinds: 500 + 125 = 625.
        Tweens.Reserve(TweenCapacity + SequenceCapacity);
        GameLoop.Quitting += static () => Crashlytics.IsCollecting = false;
        ZelqLogger.Log("Director.InitAfterInitPlatform::Call FacebookInitializer.Initialize");
        FacebookInitializer.Initialize();
        if (Define.IsTesting)
            ConsoleLogger.Activate();
        DebugWrapper.Initialize();

        ZelqLogger.Log("Director.InitAfterInitPlatform::Init Page,Input,Screen");
        PageManager.Transition = new FadeTransition(PageFadeSeconds);
        // Several fingers are taken only with cheats enabled or outside a build.
        Pointer.TakesManyFingers = Profile.IsEnableCheat || !Define.IsBuild;
        DisplaySettings.NeverSleeps = true;

        ZelqLogger.Log("Director.InitAfterInitPlatform::Init Timers");
        ServerTime.Instance.IsCheater = Define.IsEngineEditor || Profile.IsEnableCheat;
        TimerManager.Instance.Initialize(new TimerDatasource());
        LocalTimerManager.Initialize();
    }

    [NonTryCatchable]
    static void InitializeFeatures()
    {
        ZelqLogger.Log("Director.InitAfterInitPlatform::Call Initialize ManagedEvents");
        // The instances were fetched when the list was built; this loop initializes them in the
        // list's order.
        foreach (var manager in ManagedEvents)
            manager.Initialize();
        LeagueCollectionManager.Instance.MigrateRequirement();
        // Before the player's facts, which overwrite the time at which he last played.
        WelcomeBackHelper.Initialize();
        SnsDataHelper.Init();
        if (Define.IsTesting)
            SolverManager.Instance.SetSolverHandler(new CustomSolverHandler(LevelDataManager.Instance.MaxLevel - 1));

        SetMaxChannelForClip();
        InitializeTillowLogger();
        // The invariant culture keeps the decimal separator a dot, whatever the device's language.
        // Starts in the editor aren't logged.
        if (!Define.IsEngineEditor)
            AnalyticsHelper.LogEvent("LoadCompleteTime", ((float)Time.Real).ToString(CultureInfo.InvariantCulture), "OUT");

        new QualitySettingHandler().Initialize();
        PlayerInfo.Initialize(LevelDataManager.Instance.MaxLevel);
        // The first page may be a level, whose clear the marker will walk.
        LevelNavigatorController.Instance.UpdateLastCheckedLevelNumber();
        DictionaryPopupHandler.InitRecyclerGuideBadge();
    }

    public static ZelqResult InitializeLiveOps()
    {
        // The clocks and the list of grantable items are passed as functions, so they can be asked
        // at the time of use and aren't fixed at this start.
        var options = new LiveOpsOptions
        {
            TimeProvider = static () => DateTimeWrapper.Now,
            UtcTimeProvider = static () => DateTimeWrapper.NowUtc,
            CycleProvider = LiveOpsCycleHelper.GetCurrentCycle,
            HostCycleEventIds = LiveOpsContentSchedule.HostCycleEventIds,
            SchemaSupport = LiveOpsSchemaContracts.SupportsSaved,
            GrantableItems = static () => RewardManifest.All,
        };
        // The source checks schemas with Supports, the options with SupportsSaved: two separate
        // checks, so a new schema may need a look at both.
        var source = new LiveOpsRemoteConfigSource("liveops_config", null, null, null, LiveOpsContentSchedule.IsSupported,
            LiveOpsSchemaContracts.Supports);
        LiveOpsHelper.Initialize(options, source);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static void NoteFirstRun()
    {
        ZelqLogger.Log("Director.InitAfterInitPlatform::Execute FirstRun Logic");
        // ReportDaysSinceFirstRun reads this back with the same format and culture; changing one
        // side alone could make the stored time unreadable.
        Preferences.SetText(FirstRunKey, DateTimeWrapper.NowUtc.ToString(Common.DateTimeSerializeFormat, CultureInfo.InvariantCulture));
        Preferences.Save();
        AnalyticsHelper.LogEvent("first_game_start", ANALYTICS_TYPE.APPSFLYER,
            new Dictionary<string, string> { ["first_game_start"] = "1" });
    }

    /// <summary>At every start on such a day.</summary>
    [NonTryCatchable]
    static void ReportDaysSinceFirstRun()
    {
        ZelqLogger.Log("Director.InitAfterInitPlatform::Execute Not FirstRun Logic");
        if (Preferences.GetText(FirstRunKey) is not { Length: > 0 } stored)
            return;
        if (!DateTime.TryParseExact(stored, Common.DateTimeSerializeFormat, CultureInfo.InvariantCulture,
            DateTimeStyles.None, out var firstRun))
        {
            ZelqLogger.Log($"Director.InitAfterInitPlatform::first_run_time parse failed: {stored}");
            return;
        }
        // Days drops the part of a day: 47 hours give 1 and 48 give 2. Both times are UTC, so a
        // change of time zone doesn't shift the result.
        var days = (DateTimeWrapper.NowUtc - firstRun).Days;
        // 0, 4, 6 and anything beyond 7 send nothing, nor does a negative count after the clock
        // was set back.
        if (days is not (1 or 2 or 3 or 5 or 7))
            return;
        ZelqLogger.Log($"Director.InitAfterInitPlatform::Send d{days}");
        FirebaseInitializer.InvokeWithInitSafety(() => FirebaseAnalytics.LogEvent($"d{days}", []));
    }
}
