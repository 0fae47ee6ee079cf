/*
 * Decides whether an interstitial may appear, shows it and settles its close. ShowInterstitial
 * asks IsPossibleToShowInterstitial, which asks IsTimeToShow, and then ShowInterstitialAd takes
 * the screen lock and starts the ad after a delay. The close comes back to a local callback and
 * ends in EndShow, which videos use too. ImpressionCount and LastDisplayTime are therefore shared,
 * and a video also restarts the interval between interstitials. A return from the background is a
 * further way in, through the "resume" zone.
 */
using ZelqPlatform.Promotion.Settings;

namespace ZelqPlatform.Promotion;

public sealed partial class AdManager
{
    const float InterstitialDelaySeconds = 1;

    /// <summary>
    /// Good for one refusal: the first check that gets as far as reading it clears it, whichever
    /// zone asked.
    /// </summary>
    bool skipInterstitial;
    /// <summary>
    /// On the scale of Now. It begins at zero, so nothing is held back until SkipInterstitial
    /// writes it.
    /// </summary>
    float timeOfEndSkip;

    /// <summary>Before an ad is shown, when it is on the screen, and after its caller has heard of its close.</summary>
    public event Action<AdType>? OnPrevShow, OnShown, OnClosed;

    /// <summary>
    /// Set once the ad is on the screen. SyncInterstitialInstanceWithBlockedCountries reads it so
    /// as not to destroy that instance.
    /// </summary>
    public bool InterstitialAdShown { get; private set; }

    /// <summary>Ads closed in this run. A close that finds it changed has been handled already.</summary>
    public int ImpressionCount
    {
        get;
        private set
        {
            ZelqLogger.Log($"{TAG} :: ImpressionCount : {value}");
            field = value;
        }
    }

    /// <summary>When the last ad of any kind was closed, in real seconds since the start.</summary>
    public float LastDisplayTime
    {
        get;
        private set
        {
            ZelqLogger.Log($"LastDisplayTime : {value}");
            field = value;
        }
    } = -1000;

    /// <summary>
    /// The one clock for pauses, intervals and watching time. Times compared with each other here
    /// must both come from it.
    /// </summary>
    static float Now => (float)Time.Real;

    /// <summary>
    /// The match is exact, so the case of the letters in the list has to agree with that of the
    /// locale ID.
    /// </summary>
    public bool IsDeviceCountryBlockedInterstitial() => InterstitialBlockedCountries.Contains(NativeInterface.GetCurrentLocaleID()!);

    /// <summary>
    /// The trigger level itself counts as reached. ShowInterstitial does not ask this, so the
    /// caller has to.
    /// </summary>
    public bool IsReached(int currentLevel) => currentLevel >= InterstitialTriggerLevel;

    /// <summary>Takes the place of an earlier pause, also of a longer one.</summary>
    public int SkipInterstitial(float seconds)
    {
        ZelqLogger.Log($"SkipInterstitialForSeconds : {seconds}");
        timeOfEndSkip = Now + seconds;
        return ZelqConstants.Success;
    }

    public int SkipInterstitialOnce()
    {
        skipInterstitial = true;
        return ZelqConstants.Success;
    }

    public int ReserveKillAds(float waitSeconds) => ZelqConstants.Success;

    /// <summary>
    /// Not a mere question: if a one-time skip is set and the time is right, the call uses it up
    /// and says no, and the same call made again may say yes.
    /// </summary>
    public bool IsPossibleToShowInterstitial(string? zone, bool isEnter)
    {
        const string prefix = TAG + " :: IsPossibleToShowInterstitial :: ";
        if (IsProhibited)
            return false;
        if (!Running)
            return Refusal.No(prefix + " Running is false");
        if (!useInterstitial)
            return Refusal.No(prefix + "useInterstitial is false");
        // The list of blocked countries can still change until WillChangeMediationAsync has ended,
        // so an ad shown earlier might be one that the remote settings forbid.
        if (isInterstitialRcPending)
            return Refusal.No(prefix + "RC not yet applied, blocking interstitial");
        // Needed besides the destroying in SyncInterstitialInstanceWithBlockedCountries, since
        // that one spares an instance whose ad was shown.
        if (IsDeviceCountryBlockedInterstitial())
            return Refusal.No($"{prefix}blocked in country {NativeInterface.GetCurrentLocaleID()}");
        if (InterstitialInst is null)
            return Refusal.No("InterstitialInst is null");
        if (Assertion.Fails(Config is not null, "Configuration is null"))
            return false;
        // Also turns away a null zone, which is why the zone can be taken as present further down.
        if (IsTimeToShow(zone, isEnter) is null)
            return Refusal.No($"{prefix}({zone}, {isEnter}) not time to show");
        // Read after the time check, so that a refusal over the interval does not use up the skip.
        if (skipInterstitial)
        {
            skipInterstitial = false;
            return Refusal.No(prefix + "Flag skipInterstitial is true.");
        }
        return HasMemoryFor(nameof(IsPossibleToShowInterstitial))
            && (InterstitialInst.IsLoaded(zone!) || Refusal.No($"{prefix}({zone}, {isEnter}) not loaded"));
    }

    /// <summary>The zone, if its interval has passed since the last ad.</summary>
    public InterstitialZone? IsTimeToShow(string? zoneName, bool isEnter)
    {
        // A pause ends on its last second: SkipInterstitial(30) at 100 refuses up to 130, and at
        // 130 the interval decides again.
        if (Assertion.Fails(zoneName is not null, "zoneName is null") || IsProhibited
            || Now < timeOfEndSkip || Assertion.Fails(Config is not null, "Config is null"))
            return null;

        var zone = Config.GetZoneByCondition(zoneName, isEnter);
        // The comparison is strict: with an interval of 60 and a last close at 100, 160 is refused
        // and 160.5 passes. LastDisplayTime begins at -1000, so an interval below 1000 does not
        // hold back the first ad.
        if (zone is null)
            ZelqLogger.Log($"no zone({zoneName},{isEnter}) matched.");
        else if (zone.Interval < Now - LastDisplayTime)
            return zone;
        else
            ZelqLogger.Log(
                $"{TAG} :: IsTimeToSHow :: IsIntervalPassed fail. {zoneName} Wait for more "
                    + $"{LastDisplayTime + zone.Interval - Now} seconds");
        return null;
    }

    /// <param name="onClose">Is called once, and never inside this call.</param>
    public int ShowInterstitial(string? zone, bool isEnter, Action<Interstitial.Result>? onClose)
    {
        if (Assertion.Fails(zone is not null, "zone is null"))
            return ZelqConstants.Fail;
        if (!IsPossibleToShowInterstitial(zone, isEnter))
        {
            CallbackNextFrame(onClose, Interstitial.Result.NOT_POSSIBLE_TO_SHOW);
            return ZelqConstants.Fail;
        }
        Platform.SafeCallback(OnPrevShow, AdType.INTERSTITIAL);
        // Drops a mark left by an earlier video, or the next return to the game would be taken for
        // a return from that video.
        VideoAdShown = false;
        ShowInterstitialAd(zone, onClose);
        return ZelqConstants.Success;
    }

    int ShowInterstitialAd(string zone, Action<Interstitial.Result>? innerOnClose)
    {
        if (Assertion.Fails(PlatformContext.Instance is not null, "PlatformContext.Instance is null"))
            return ZelqConstants.Fail;

        // Taken before the delay, so the lock also covers the wait for the ad. EndShow gives it
        // back.
        ScreenLock.Lock(PlatformContext.Instance.appDisplayName);
        // Kept in a local so that the delayed call and both callbacks use the same instance, even
        // if the property changes meanwhile.
        var instance = InterstitialInst!;
        var impressionCountBef = ImpressionCount;
        TaskManager.DoSecondsAfter(() => instance.Show(zone, Shown, Closed), InterstitialDelaySeconds);
        return ZelqConstants.Success;

        void Shown()
        {
            Platform.SafeCallback(OnShown, instance.AdType);
            ZelqLogger.Log("ShownCallback");
            InterstitialAdShown = true;
        }

        void Closed(Interstitial.Result result)
        {
            // Comes before the check for a second close, so that the resolver drops its waiting
            // callback in either case.
            AdManagerInterstitialClosedCallbackSafeResolver.SetResolved();
            // With a count of 4 at the start, the first close raises it to 5. A second close of
            // the same ad then finds 5 instead of 4 and stops, so nothing is unlocked or reported
            // twice.
            if (ImpressionCount != impressionCountBef)
                return;
            // Other results are left out of the analytics, yet still go through EndShow, because
            // the lock must be released for them too.
            if (result is Interstitial.Result.CLICKED or Interstitial.Result.CLOSED)
                ActionEventManager.AddValue(AnalyticsBase.Constants.AEO_Events.INTERSTITIAL, 1);
            ZelqLogger.Log("CloseCallback");
            EndShow(instance.AdType, innerOnClose, result);
        }
    }

    /// <summary>
    /// The lock is released before the caller hears of the close. The other way round, an ad begun
    /// inside the callback would lose the lock it had just taken.
    /// </summary>
    void EndShow<T>(AdType type, Action<T>? innerOnClose, T result)
    {
        ScreenLock.Unlock();
        // Counted first: the caller may begin the next ad at once.
        ImpressionCount++;
        Platform.SafeCallback(innerOnClose, result);
        LastDisplayTime = Now;
        Platform.SafeCallback(OnClosed, type);
    }

    /// <summary>
    /// A null callback is no error: nothing is queued and the result is Success.
    /// </summary>
    static int CallbackNextFrame<T>(Action<T>? callback, T param) =>
        callback is null ? ZelqConstants.Success : TaskManager.DoNextFrame(() => callback(param));

    /// <summary>
    /// Static, so it finds the manager through Instance and does nothing until Initialize has set
    /// it.
    /// </summary>
    static void OnEnterFromApplicationPause()
    {
        if (!ApplicationUtil.IsRuntimeGoogleStore && !ApplicationUtil.IsRuntimeAppleStore && !ApplicationUtil.IsRuntimeAmazonStore)
        {
            ZelqLogger.Log("OnEnterFromApplicationPauseEvent resume interstitial not available");
            return;
        }
        if (Instance is not { } ads)
            return;

        ZelqLogger.Log("AdManager :: OnEnterFromApplicationPauseEvent");
        // The mark covers one return: coming back from a video only clears it, and the return
        // after that may bring a resume ad.
        if (ads.VideoAdShown)
            ads.VideoAdShown = false;
        else
            TaskManager.DoNextFrame(() => ads.ShowInterstitial("resume", isEnter: true, null));
    }
}
