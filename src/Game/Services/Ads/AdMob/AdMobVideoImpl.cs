/*
 * Loads rewarded videos and holds the one that is ready, while the other half of the class shows
 * it. Load passes through MobileAds.ExecuteInUpdate and the SDK start check to LoadInternal, whose
 * request ends in OnLoadDone. A success stores the ad, attaches its events and leads to
 * OnAdLoaded; a failure leads to OnAdFailedToLoad, which plans a Retry. Both halves share the ad,
 * its details and the status.
 */
using Orbolo.Device.Ads;

namespace ZelqPlatform.Promotion.AdMob;

/// <summary>A video of the ad network. It keeps one loaded: after every show, and after a failed load, it asks for the next.</summary>
public sealed partial class AdMobVideoImpl : Video
{
    readonly string videoKey, networkInConfig;
    readonly LoadedAd details = new(AdManager.AdType.VIDEO);
    RewardedAd? admob;
    Status status;

    public AdMobVideoImpl(string network, string key, string[] placementID)
    {
        Assertion.Check(!string.IsNullOrWhiteSpace(key), "AdMobVideoImpl] Constructor : key is null,empty or whitespace");
        networkInConfig = network;
        videoKey = key;
    }

    /// <summary>
    /// Put together at each use, because it contains the current videoNumber. It has no closing
    /// bracket; the log texts add it.
    /// </summary>
    string TAG => $"AdMobVideoImpl({videoNumber})";

    /// <summary>
    /// Read at each use; it decides whether a video may be shown and whether the next one is
    /// requested.
    /// </summary>
    static bool Reloads => AdManager.AdAllowedStatus == AdManager.AdAllowedType.ALL;

    public override string? GetNetworkAdapterName() => details.networkAdapterName;

    public override int Initialize()
    {
        ZelqLogger.Log($"{TAG}] Initialize()");
        status = Status.Init;
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Success says only that the load was passed on. The result comes through the callback,
    /// perhaps much later if the SDK hasn't started.
    /// </summary>
    public override int Load(Action<bool>? adManagerLoadCallback)
    {
        MobileAds.ExecuteInUpdate(() => AdMobMediationHelper.DoWithInitSafety(() => LoadInternal(adManagerLoadCallback)));
        return ZelqConstants.Success;
    }

    public override int Destroy()
    {
        ZelqLogger.Log($"{TAG}] Destroy()");
        // Without an ad the status stays as it is, so a caller that needs Init has to set it, as
        // Retry does.
        if (admob is null)
            return ZelqLogger.Log($"{TAG}] Destroy() : admob instance is null");

        admob.Destroy();
        admob = null;
        status = Status.Init;
        return ZelqLogger.Log($"{TAG}] admob object Destroyed");
    }

    protected override bool IsLoadedImpl() => status == Status.Loaded;

    protected override bool IsAvailableImpl() => admob?.CanShowAd() == true;

    protected override bool IsLoadableImpl()
    {
        ZelqLogger.Log($"{TAG}] IsLoadable()");
        return status is Status.None or Status.Init;
    }

    void LoadInternal(Action<bool>? adManagerLoadCallback)
    {
        ZelqLogger.Log($"{TAG}] Load()");
        // Taken once the load really begins, so the logged time leaves out the wait for the SDK.
        var started = Time.UtcNow;
        // A video still held is thrown away, and Destroy sets Init, so the request below goes out.
        if (admob is not null)
            Destroy();
        // Makes a call to Initialize before the first Load unnecessary.
        if (status == Status.None)
            Initialize();
        if (status != Status.Init)
        {
            // Tells only the caller of this Load; the stored callback isn't called or replaced.
            adManagerLoadCallback?.Invoke(false);
            return;
        }
        admanagerCallback.OnAdLoad = adManagerLoadCallback ?? admanagerCallback.OnAdLoad;
        RewardedAd.Load(
            videoKey, AdMobMediationHelper.CreateAdRequest(), (ad, error) => OnLoadDone(ad, error, (Time.UtcNow - started).ToString()));
    }

    void OnLoadDone(RewardedAd? ad, AdError? error, string loadTime)
    {
        ZelqLogger.Log($"{TAG}] Video Load Time: {loadTime}");
        var name = $"{zoneId}-{videoNumber}";
        // An ad that comes together with an error counts as failed and isn't kept. If both are
        // missing, the event carries "Unexpected Error" and code -1.
        if (ad is null || error is not null)
        {
            ZelqLogger.Log($"{TAG}] Rewarded ad failed to load an ad with error");
            AnalyticsHelper.LogEvent("VideoLoadResult", ANALYTICS_TYPE.QUILLON, "AdMob", name,
                "Fail", loadTime, error?.Message ?? "Unexpected Error", error?.Code ?? -1);
            MobileAds.ExecuteInUpdate(OnAdFailedToLoad);
            return;
        }
        AnalyticsHelper.LogEvent("VideoLoadResult", ANALYTICS_TYPE.QUILLON, "AdMob", name, "Success", loadTime, "Success");
        admob = ad;
        // Attached before the video is reported as loaded, so a show can't start without its
        // handlers.
        Listen(ad);
        details.Capture(ad.GetResponseInfo());
        MobileAds.ExecuteInUpdate(OnAdLoaded);
    }

    void OnAdLoaded()
    {
        ZelqLogger.Log($"{TAG}] OnAdLoaded [AdMob] : {details}");
        admanagerCallback.OnAdLoad?.Invoke(true);
        status = Status.Loaded;
    }

    void OnAdFailedToLoad()
    {
        ZelqLogger.Log($"{TAG}] OnAdFailedToLoad");
        Destroy();
        // The stored callback stays, so it also hears how the retry ends.
        admanagerCallback.OnAdLoad?.Invoke(false);
        if (Reloads)
            TaskManager.DoSecondsAfter(Retry, AdManager.VideoLoadRetryInterval);
    }

    void Retry()
    {
        // Needed because Destroy returns early when a failed load has left no ad, and LoadInternal
        // accepts only Init or None.
        status = Status.Init;
        Load(null);
    }
}
