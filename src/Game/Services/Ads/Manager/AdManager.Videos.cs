/*
 * Picks a loaded video from a pool, shows it and settles the reward. ShowVideo checks
 * IsPossibleToShowVideo and the daily limit, then ShowVideoAd takes the screen lock and passes two
 * local callbacks to the video. Closed may turn a cancel into a full view, counts it and ends in
 * EndShow, which interstitials share. Reading VideoInst can move currentVideoNumber, so a show
 * keeps the chosen video in a local.
 */
namespace ZelqPlatform.Promotion;

public sealed partial class AdManager
{
    /// <summary>Who has watched so long gets the reward although he closed the video.</summary>
    const float LongEnoughSeconds = 30;

    /// <summary>
    /// A zero-based place in videoList, unlike videoNumber, which starts at 1. The VideoInst getter
    /// moves it.
    /// </summary>
    int currentVideoNumber;

    /// <summary>The next return to the game is one from a video.</summary>
    public bool VideoAdShown { get; set; }

    /// <summary>The one to show: the same as long as it is loaded, then the next loaded one, else the first. Writing adds one.</summary>
    public Video? VideoInst
    {
        get
        {
            for (var i = 0; i < videoList.Count; i++)
            {
                // Wraps round the end: with three videos and a current place of 1, the order is 1,
                // 2, 0. An empty list never gets here, so there is no division by zero.
                var index = (currentVideoNumber + i) % videoList.Count;
                if (videoList[index].IsLoaded())
                    return videoList[currentVideoNumber = index];
            }
            // Reached when none is loaded, and the current place stays. Callers must still ask
            // IsLoaded, and get null only from an empty list.
            return videoList.FirstOrDefault();
        }
        set
        {
            if (value is null)
                ZelqLogger.LogWarning("Video value is null");
            else
                videoList.Add(value);
        }
    }

    /// <summary>Whatever the day's limit says.</summary>
    public bool IsPossibleToShowVideo()
    {
        // Running is not asked, unlike for interstitials, so a video does not depend on Run having
        // been called.
        if (IsProhibited || Config is null)
            return false;
        if (VideoInst is not { } video)
            return Refusal.No($"{TAG} :: IsPossibleToShowVideo :: video instance is null");
        return HasMemoryFor(nameof(IsPossibleToShowVideo)) && video.IsLoaded() && video.IsAvailable;
    }

    /// <summary>
    /// True does not mean that a video may be shown: at the daily limit it is still true, and only
    /// the status tells. Free memory and IsAvailable are not looked at here, so ShowVideo can
    /// refuse after a SHOWABLE.
    /// </summary>
    public bool IsPossibleToShowVideo(out Video.AdShowStatusResult result)
    {
        var video = VideoInst;
        // This is also the answer that goes with false: the default of the video, or NOT_SHOWABLE
        // where there is none.
        result = video?.SetDefaultAdShowStatusResult() ?? new() { adShowStatus = Video.AdShowStatus.NOT_SHOWABLE };
        if (video is null || IsProhibited || Config is null || !video.IsLoaded())
            return false;
        result.adShowStatus = video.videoLimitManager.IsAdExposureLimitReached()
            ? Video.AdShowStatus.DAILY_LIMIT_REACHED
            : Video.AdShowStatus.SHOWABLE;
        return true;
    }

    /// <param name="onClose">Is called once, and never inside this call.</param>
    /// <param name="onDailyLimitReached">Takes the place of the usual alert.</param>
    public int ShowVideo(string? zone, Action<Video.Result>? onClose, Action<Video.AdShowStatusResult>? onDailyLimitReached = null)
    {
        if (Assertion.Fails(zone is not null, "zone is null") || Assertion.Fails(onClose is not null, "onClose is null"))
            return ZelqConstants.Fail;
        if (!IsPossibleToShowVideo())
        {
            CallbackNextFrame(onClose, Video.Result.NOT_POSSIBLE_TO_SHOW);
            return ZelqConstants.Fail;
        }

        // Not null, since the check above has just found one. From here on the local is used, as
        // another read could pick a different video.
        var video = VideoInst!;
        if (video.videoLimitManager.IsAdExposureLimitReached())
        {
            ZelqLogger.Log($"{TAG} ShowVideo :: Daily ad limit reached");
            if (onDailyLimitReached is null)
                video.videoLimitManager.ShowDefaultAdLimitReachedDialog(video.GetAdShowStatusResult());
            // Without a handler this queues nothing, while onClose hears of the limit in either
            // case.
            CallbackNextFrame(onDailyLimitReached, video.GetAdShowStatusResult());
            CallbackNextFrame(onClose, Video.Result.DAILY_LIMIT_REACHED);
            return ZelqConstants.Fail;
        }
        Platform.SafeCallback(OnPrevShow, AdType.VIDEO);
        ShowVideoAd(video, zone, onClose);
        return ZelqConstants.Success;
    }

    int ShowVideoAd(Video videoInst, string zone, Action<Video.Result> innerOnClose)
    {
        ZelqLogger.Log($"{TAG} :: ShowVideoAd");
        if (Assertion.Fails(PlatformContext.Instance is not null, "PlatformContext.Instance is null"))
            return ZelqConstants.Fail;

        // Taken before Show, so the time the ad needs to appear counts as watched.
        var showInvokeTime = Now;
        var impressionCountBef = ImpressionCount;
        try
        {
            ScreenLock.Lock(PlatformContext.Instance.appDisplayName);
            videoInst.Show(zone, Shown, Closed);
            return ZelqConstants.Success;
        }
        catch (Exception exception)
        {
            ZelqLogger.LogError($"[ShowVideoAd] ScreenLock unlocked on exception : {exception}");
            // After a throw no close can be relied on to release the lock, and the game would stay
            // locked.
            ScreenLock.Unlock();
            return ZelqConstants.Fail;
        }

        void Shown()
        {
            ZelqLogger.Log("ShownCallback");
            OnShown?.Invoke(videoInst.AdType);
        }

        void Closed(Video.Result result)
        {
            ZelqLogger.Log("CloseCallback");
            AdManagerVideoClosedCallbackSafeResolver.SetResolved();
            // A close already handled has raised the count, so a second one can neither reward nor
            // unlock again.
            if (ImpressionCount != impressionCountBef)
                return;
            // A cancel at 30 seconds becomes COMPLETE_SHOW, one at 29.9 stays a cancel. This has
            // to come before the count below, which goes by the changed result.
            if (result == Video.Result.USER_CANCELED && Now - showInvokeTime >= LongEnoughSeconds)
            {
                AnalyticsHelper.LogEvent(
                    "UserCanceledRewardAds", "USER_CANCELED", videoInst.AdType.ToString(), zone, videoInst.GetNetworkAdapterName());
                result = Video.Result.COMPLETE_SHOW;
            }
            if (result == Video.Result.COMPLETE_SHOW)
                CountView(videoInst.videoLimitManager);
            EndShow(videoInst.AdType, innerOnClose, result);
        }
    }

    /// <summary>
    /// The exposure count goes up before the success is raised, so whoever hears of it finds the
    /// new number.
    /// </summary>
    static void CountView(VideoLimitManager limit)
    {
        ActionEventManager.AddValue(AnalyticsBase.Constants.AEO_Events.VIDEO, 1);
        limit.IncrementVideoExposureCount();
        limit.RaiseOnVideoShowSuccess();
    }
}
