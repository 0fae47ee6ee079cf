/*
 * Holds the steps that the loading body calls one by one: ad settings, rewards, the store update
 * popup, the wait for services, pushes and the automatic sync. The two steps that wait for
 * services return at once when offline, and ask for readiness through ComesWithin, which gives up
 * after a limit. AutoSyncRestoreComplete is shared between AutoSync and the handler that
 * EndRestoreWithSync attaches at startup.
 */
using ZelqPlatform.AutoSync;
using ZelqPlatform.AutoSync.Impl;

namespace Orbolo;

// The single steps of the loading body.
partial class LoadingHandler
{
    const float LongestServiceWait = 5, LongestStoreWait = 3;

    /// <summary>Only who has cleared more levels than this is saved without being asked.</summary>
    const int AutoUploadLevel = 999;

    /// <summary>
    /// The flag is stored in the preferences and outlives the run: once it is true, later starts
    /// skip the restore in AutoSync.
    /// </summary>
    const string AutoSyncRestoreCompleteKey = "autosync_restore_complete";

    /// <summary>The first automatic restore has had its answer, or a sign-in has brought newer progress.</summary>
    internal static bool AutoSyncRestoreComplete
    {
        get => PlayerPrefsHelper.GetBool(AutoSyncRestoreCompleteKey);
        private set => PlayerPrefsHelper.SetBool(AutoSyncRestoreCompleteKey, value);
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void EndRestoreWithSync() => SorvanicHelper.OnSuccessDataSync += static () => AutoSyncRestoreComplete = true;

    static ZelqResult InitAdMangerValue()
    {
        ZelqLogger.Log("LoadingHandler.InitAdMangerValue");
        AdManager.VideoInstanceCount = RewardVideoAd.GetMultiPreCachingCount();
        AdManager.LowEndDeviceMemoryThreshold = 3072;
        AdManager.WaitForVideoLoadTimeOut = 1000;
        AdManager.VideoLoadRetryInterval = 60;
        return ZelqResult.Success;
    }

    static ZelqResult CacheCommonThings()
    {
        ZelqLogger.Log("LoadingHandler.CacheCommonThings");
        // If the normal initializer throws, the fallback takes its place and the step still
        // succeeds. An exception from the fallback itself goes to the caller.
        try
        {
            EpisodeRewardManager.Instance.Initialize(new EpisodeRewardInitializer());
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError(exception.ToString());
            EpisodeRewardManager.Instance.Initialize(new EpisodeRewardFallbackInitializer());
        }
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> CheckAndShowStoreUpdatePopupAsync()
    {
        var (isOffered, update) = await StoreUpdateHelper.CheckForStoreUpdateAsync(AppInfo.Version);
        // Failure means here that no update is offered. StartPlatformAsync doesn't look at the
        // result.
        if (!isOffered)
            return ZelqResult.Failure;
        progressBg.SetActive(false);
        try
        {
            // Only an answer of true marks this version as skipped; any other way of closing the
            // popup leaves the last one as it was.
            if (await Scene.ShowAsync(nameof(StoreUpdatePopup), update) is true && update is not null)
                StoreUpdateHelper.LastSkippedVersion = update.Version ?? "";
            return ZelqResult.Success;
        }
        finally
        {
            // Brings the bar back even if the popup throws.
            progressBg.SetActive(true);
        }
    }

    static async Task WaitForStartupServicesAsync()
    {
        if (!Reachability.IsOnline)
            return;
        ZelqLogger.Log("LoadingHandler.LoadingStart::Wait Init Trovane, ServerTime, Team");
        // Both must be ready within 5 seconds. A timeout is only logged, and the loading goes on
        // without them.
        if (await ComesWithin(LongestServiceWait, static () => TrovaneHelper.IsInitFinished && ServerTime.Instance.IsValidServerTime))
            ZelqLogger.Log("Called LoadingHandler wait trovane init complete");
        else
            ZelqLogger.LogWarning("Called LoadingHandler wait trovane init timeout");
    }

    static ZelqResult AddPushesManually()
    {
        ZelqLogger.Log("LoadingHandler.AddPushesManually");
        // Old registrations go before new pushes are added. A low-spec device gets the aggregate
        // push without event pushes, and no SeasonalDashPush. StartServicesAsync initializes
        // PushHelper after this.
        RetiredPushKeys.UnregisterAll();
        TodayAlarmCleaner.UnregisterAllOnVersionChange();
        TodayAlarmCleaner.UnregisterToday();
        PushHelper.AddPush(TieredAggregatePush.Create(includeEventPushes: !LowSpecDeviceHelper.IsLowSpec));
        if (!LowSpecDeviceHelper.IsLowSpec)
            PushHelper.AddPush(new SeasonalDashPush());
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    static async Task AutoSync()
    {
        if (!Reachability.IsOnline)
            return;
        AutoSyncHelper.Login();
        // The store is waited for only while a restore is due. If it isn't ready within 3 seconds,
        // the flag stays false and the next start tries again.
        if (!AutoSyncRestoreComplete && await ComesWithin(LongestStoreWait, static () => Tillow.IsInitialized))
        {
            await AutoSyncHelper.RestoreGameDataAsync();
            DataConflictResolver.SelectServer = false; // the lobby, which is still to come, begins with it
            // False only for an AutoSyncLogin that has not restored. No instance, or one of
            // another type, counts as complete.
            AutoSyncRestoreComplete = AutoSyncHelper.Instance is not AutoSyncLogin { HasRestored: false };
        }
        // Read after the restore, so that restored progress counts: 999 cleared levels give false,
        // 1000 give true. The callback below keeps this value even if the number grows later.
        var mayUpload = PlayerInfo.HighestClearedLevelNumber > AutoUploadLevel;
        await AutoSyncHelper.StartSyncGameDataAsync(() => mayUpload);
    }

    /// <summary>Asks once a frame, for so many seconds of game time.</summary>
    static async Task<bool> ComesWithin(float seconds, Func<bool> condition)
    {
        // The condition is asked before the clock, so one that already holds costs no frame, and
        // one that comes true in the last frame still counts. Started at 12 with 5 seconds, it
        // gives up in the first frame at 17 or later.
        for (var end = Time.Now + seconds; !condition(); await Wait.NextFrame())
        {
            if (Time.Now >= end)
                return false;
        }
        return true;
    }
}
