namespace Orbolo;

// Ties the account's login to the cloud save, the team and the inbox.
partial class Director
{
    [Startup(StartupPhase.AfterAssemblies)]
    internal static void SetTrovaneCallback()
    {
        TrovaneHelper.OnBeforeInit += SetComparedFields;
        ZelqLogger.Log("Director.SetTrovaneCallback");
        SorvanicHelper.SetDataConflictResolver(new DataConflictResolver());
        AddDataConverters();
        ZelqLogger.Log("Called SetTrovaneCallback Sorvanic end");
        TrovaneHelper.OnCompleteInit += static (result, type) => OnCompleteInitTrovane(result, type).Forget();
        TrovaneHelper.OnSessionExpired += static () => SessionExpiredHelper.Show().Forget();
    }

    /// <summary>What the first sync looks at to tell whether two copies differ.</summary>
    static void SetComparedFields() => SorvanicHelper.SetTargetKey(new()
    {
        ["leveldata"] = ["highest_cleared_level_number"],
        ["wallet"] = ["inventory/coin", "inventory/fire", "inventory/beam", "inventory/rainbow", "inventory/lightning"],
    });

    /// <summary>Every record of the cloud save.</summary>
    [NonTryCatchable]
    static void AddDataConverters()
    {
        DataConverterBase[] converters =
        [
            new LevelDataConverter(),
            dataSyncWalletListener = new(),
            new LuckyBoxDataConverter(),
            new PiggyBankDataConverter(),
            new SeasonPassDataConverter(),
            new ToTheMoonDataConverter(),
            new DailyRewardConverter(),
            new SuperBoosterDataConverter(),
            new FirstPurchaseDataConverter(),
            new CollectEventConverter(),
            new CoinDashDataConverter(),
            new GemDigDataConverter(),
            new TidyMartDataConverter(),
            new CarnivalMidwayDataConverter(),
            new UserDataConverter(),
            new OfferPlayerProfileDataConverter(),
            new LeagueCollectionDataConverter(),
            new DailyQuestDataConverter(),
            new ShowdownLiveDataConverter(),
            new MoonlitHarvestDataConverter(),
            new TeamBattleMilestoneDataConverter(),
            new BlastMineDataConverter(),
            new AncientPulseDataConverter(),
            new CollectionDataConverter(),
            new WipeUpDataConverter(),
            new LuckyDrawDataConverter(),
            new MergeDataConverter(),
            new UserSurveyDataConverter(),
        ];
        foreach (var converter in converters)
            SorvanicHelper.AddDataConverter(converter);
    }

    /// <summary>Comes after what single events restore of their own.</summary>
    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void FollowSave() => ReplacedSave.TakingUp += TakeUpEvents;

    /// <summary>The events go on from their new records as at a start. A copy that comes before that start needs nothing.</summary>
    static void TakeUpEvents()
    {
        if (!IsDirectorInit)
            return;
        foreach (var manager in ManagedEvents)
            manager.Initialize();
        BootEventInitializer.Run();
    }

    /// <summary>The sync and the inbox wait for the lobby, however long the player stays in his first levels.</summary>
    [SkipExecTimeCheck]
    static async Task OnCompleteInitTrovane(LoginResult result, LoginBridge.TYPE type)
    {
        ZelqLogger.Log($"Director.OnCompleteInitTrovane::{result}/{type}");
        await Wait.Until(static () => IsDirectorInit);
        TeamDBController.Instance.Initialize(new BandCustom());
        BandCustom.CheckAttendance();
        await Wait.Until(static () => Scene.IsInLevelScene && !Scene.IsChanging);

        ZelqLogger.Log("Director.OnCompleteInitTrovane::Call SorvanicHelper.SyncWithInitLoginResult");
        var sync = await SorvanicHelper.SyncWithInitLoginResult(result, type);
        ZelqLogger.Log($"Director.OnCompleteInitTrovane::SyncWithInitLoginResult result={sync}");
        if (sync == SyncResult.Success)
        {
            LoginManager.TellLoggedIn(DataConflictResolver.SelectServer);
            DataConflictResolver.SelectServer = false; // a later login doesn't bring it again
        }
        else if (sync == SyncResult.ServiceUnavailable)
        {
            ZelqLogger.Log("Director.OnCompleteInitTrovane::sync failed by service unavailable");
            if (DataConflictResolver.HasUserResolvedConflict)
                ServerUnavailableNotice.ShowMaintenanceToast();
        }

        ZelqLogger.Log("Director.OnCompleteInitTrovane::Call TeamDBController Initialize");
        // A gift is given once, and would go with a copy that the player may still give up.
        if (!SorvanicHelper.IsCopyOpen)
            CustomYulmarHelper.Mailbox.BeginQuery();
    }

    static ZelqResult HandleLogFileUpload()
    {
        ZelqLogger.Log($"Director.HandleLogFileUpload::Profile.IsLogRemote:{Profile.IsLogRemote}");
        if (!Profile.IsLogRemote && !LogFileUploadManager.IsLogRecorded || LogFileUploadManager.Instance.Initialize().HasError())
            return ZelqResult.Success;
        if (Profile.IsLogRemote)
            return LogFileUploadManager.Instance.StartLogging();
        LogFileUploadManager.Instance.ReleaseAllResources();
        LogFileUploadManager.IsLogRecorded = false;
        return ZelqResult.Success;
    }
}
