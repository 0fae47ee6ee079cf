namespace Orbolo;

/// <summary>
/// The one way to a video with a reward. Where no real video can be shown, a short wait stands in for it a few times a
/// day; that "dummy video" answers <see cref="Video.Result.LOAD_TIMEOUT"/>, and is rewarded like a real one.
/// </summary>
public static class RewardVideoAd
{
    public const int PlaySceneUnlockLevel = 100;
    const int TodayDummyVideoLimit = 5, MostPreCached = 3, RetryCount = 3;
    const string REWARD_AD_PRECACHING_COUNT_KEY = "REWARD_AD_PRECACHING_COUNT_KEY";
    const string DummyCountKey = "TODAY_DUMMY_VIDEO_WATCH_COUNT", DummyContinueCountKey = "TODAY_DUMMY_CONTINUE_VIDEO_WATCH_COUNT";
    const float DummyVideoSeconds = 3, AfterVideoSeconds = .5f;

    static int sessionVideoShowTryCount = 1;

    /// <summary>A second click in the same frame must not start a second video.</summary>
    static int requestFrame = -1;

    /// <summary>Raised by the screens that have paid for a video.</summary>
    public static Action? onRewardStatusChanged;
    public static Action<bool>? onRewardStatusChangedBool;

    public static bool IsDummyVideoTarget =>
        AdManager.Instance?.IsPossibleToShowVideo() == false
        || LowMemoryHandler.IsLowMemoryTarget || LowSpecDeviceHelper.IsModelCrashDevice || PlayerInfo.UseDummyVideo;

    public static bool CanWatchMoreDummyVideos => TodayDummyVideoWatchCount < TodayDummyVideoLimit;
    public static bool CanWatchMoreDummyContinueVideos => TodayDummyContinueVideoWatchCount < TodayDummyVideoLimit;

    /// <summary>There are only dummy videos, and today's are used up.</summary>
    public static bool BlockedVideoTarget => IsDummyVideoTarget && !CanWatchMoreDummyVideos;

    public static bool HasReachedUnlockAdLevel => PlayerInfo.HighestClearedLevelNumber >= PlaySceneUnlockLevel;

    public static int TodayDummyVideoWatchCount
    {
        get => PlayerPrefsHelper.GetCountToday(DummyCountKey, 0);
        set => PlayerPrefsHelper.SetCountToday(DummyCountKey, value);
    }

    public static int TodayDummyContinueVideoWatchCount
    {
        get => PlayerPrefsHelper.GetCountToday(DummyContinueCountKey, 0);
        set => PlayerPrefsHelper.SetCountToday(DummyContinueCountKey, value);
    }

    /// <summary>Learned from how many videos the player asks for in one run.</summary>
    public static int RewardAdPreCachingCount
    {
        get => Preferences.GetInt(REWARD_AD_PRECACHING_COUNT_KEY, 1);
        set => Preferences.SetInt(REWARD_AD_PRECACHING_COUNT_KEY, value);
    }

    internal static bool HasRealVideo => AdManager.Instance?.IsPossibleToShowVideo() == true;

    /// <summary>A video was watched, or a dummy one waited for.</summary>
    public static bool IsRewarded(this Video.Result result) => result is Video.Result.COMPLETE_SHOW or Video.Result.LOAD_TIMEOUT;

    public static void AddRewardAdShowTryCount()
    {
        sessionVideoShowTryCount++;
        if (RewardAdPreCachingCount < Math.Min(sessionVideoShowTryCount, MostPreCached))
            RewardAdPreCachingCount = Math.Clamp(sessionVideoShowTryCount, 1, MostPreCached);
    }

    /// <summary>How many videos are loaded beforehand.</summary>
    [FailureText("AdHelper.GetMultiPreCachingCount.Exception {1}"), FailureValue(MostPreCached)]
    public static int GetMultiPreCachingCount()
    {
        var count = LowSpecDeviceHelper.IsLowSpec ? Math.Clamp(RewardAdPreCachingCount, 1, MostPreCached) : MostPreCached;
        if (LowSpecDeviceHelper.IsModelCrashDevice)
        {
            LogHelper.AnalyticsLog("admanager_info", "set_video_instance_count_zero", DeviceInfo.Model, DeviceInfo.TotalMemory);
            count = 0;
        }
        ZelqLogger.Log($"Called AdHelper.GetMultiPreCachingCount.preCachingCount : {count}");
        return count;
    }

    public static bool IsPossibleToShowVideo(bool isContinueVideo = false)
    {
        if (!Reachability.IsOnline || AdManager.Instance is null)
            return false;
        return !IsDummyVideoTarget || (isContinueVideo ? CanWatchMoreDummyContinueVideos : CanWatchMoreDummyVideos);
    }

    /// <summary>Returns at once. The callback comes once, on the main thread, when the screen is free again.</summary>
    /// <param name="where">Places that begin with "continue" have dummy videos of their own.</param>
    public static void ShowVideoAsync(string where, Func<Video.Result, Task> callback)
    {
        if (requestFrame == Time.Frame)
            return;
        requestFrame = Time.Frame;
        Platform.SetRecoverPoint("showvideo");
        if (Define.IsEngineEditor && !PlayerInfo.UseDummyVideo)
        {
            ForgetRecoverPoint();
            callback(Video.Result.COMPLETE_SHOW).Forget();
            return;
        }
        ZelqLogger.Log($"RewardVideoAd.ShowVideo.AdManager.Instance.ShowVideo(where={where})");
        (IsDummyVideoTarget ? ServeDummyVideoAsync(where, callback) : ServeRealVideoAsync(where, callback)).Forget();
    }

    [SkipExecTimeCheck]
    public static async Task<ZelqResult> ShowDummyVideoAsync()
    {
        using var locked = new ScreenMultiLock("Loading...");
        await Wait.Seconds(DummyVideoSeconds);
        return ZelqResult.Success;
    }

    /// <summary>Gives a real video three seconds to become ready.</summary>
    [SkipExecTimeCheck]
    public static async Task<bool> RetryIsPossibleToShowVideo()
    {
        using var locked = new ScreenMultiLock("Loading..");
        for (var i = 0; i < RetryCount; i++)
        {
            if (HasRealVideo)
                return true;
            await Wait.Seconds(1);
        }
        return false;
    }

    /// <summary>
    /// What follows a video that isn't rewarded: nothing when the player closed it himself, or has just read of the day's limit.
    /// </summary>
    public static void AlertFailure(Video.Result result)
    {
        if (result is not (Video.Result.USER_CANCELED or Video.Result.DAILY_LIMIT_REACHED))
            Scene.ShowPopup("AlertPopup", AlertPopupHandler.ALERT_TYPE.ADS);
    }

    /// <summary>After a video for which the game didn't pause, the next return is one of the player's own.</summary>
    static void ForgetRecoverPoint() => PlatformContext.Instance?.recoverPoint = null;

    [SkipExecTimeCheck]
    static async Task ServeDummyVideoAsync(string where, Func<Video.Result, Task> callback)
    {
        await ShowDummyVideoAsync();
        ForgetRecoverPoint();
        if (where.StartsWith("continue", StringComparison.Ordinal))
            TodayDummyContinueVideoWatchCount++;
        else
            TodayDummyVideoWatchCount++;
        callback(Video.Result.LOAD_TIMEOUT).Forget();
        LogHelper.AnalyticsLog("DummyVideo", where, TodayDummyVideoWatchCount, TodayDummyContinueVideoWatchCount);
    }

    [SkipExecTimeCheck]
    static async Task ServeRealVideoAsync(string where, Func<Video.Result, Task> callback)
    {
        var answer = new Completion<Video.Result>();
        Video.Result result;
        Scene.Lock();
        try
        {
            AddRewardAdShowTryCount();
            PoolWrapper.ClearAllPooledObjects();
            // The answer may come on any thread, and more than once; a request that wasn't taken gets it in the next frame, or none.
            if (AdManager.Instance?.ShowVideo(where, closed => answer.TrySetResult(closed), null) != ZelqConstants.Success)
            {
                await Wait.NextFrame();
                await Wait.NextFrame();
                answer.TrySetResult(Video.Result.SHOW_FAILED);
            }
            result = await answer.Task;
            await Wait.Seconds(AfterVideoSeconds);
        }
        finally
        {
            ForgetRecoverPoint();
            Scene.Unlock();
        }
        ZelqLogger.Log($"RewardVideoAd.ShowVideo.AdManager.Instance.ShowVideo callback, result={result}");
        await callback(result);
    }
}
