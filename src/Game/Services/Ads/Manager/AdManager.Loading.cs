/*
 * Builds the ad instances from the configuration, loads them and applies the remote promotion
 * settings. Initialize calls CreateAdsInstance first and then starts RunVideoAds and
 * WillChangeMediationAsync without waiting for them, while RunInterstitialAds comes later, from
 * Run. Limited devices get the lighter key where an order has one, and at most one video per
 * order. Interstitials stay blocked by isInterstitialRcPending until the remote part has ended,
 * but videos do not wait for it.
 */
using ZelqPlatform.Promotion.Settings;

namespace ZelqPlatform.Promotion;

public sealed partial class AdManager
{
    const int LoadCheckMilliseconds = 5000;

    public int RunInterstitialAds()
    {
        if (IsProhibited)
            return Refusal.Fail("AdManager.RunInterstitialAds - Ad is Prohibited in this device.");
        if (InterstitialInst is null)
            return Refusal.Fail("AdManager.RunInterstitialAds - InterstitialInst is null");

        ZelqLogger.Log("AdManager.RunInterstitialAds");
        // An instance that cannot load now is left alone, and the call still counts as a success.
        if (InterstitialInst.IsLoadable)
            InterstitialInst.Load(null);
        return ZelqConstants.Success;
    }

    /// <summary>With little memory the videos load one after another.</summary>
    [SkipExecTimeCheck]
    public async Task<int> RunVideoAds()
    {
        ZelqLogger.Log($"{TAG} :: RunVideoAds Start");
        if (IsProhibited)
            return Refusal.Fail($"{TAG} :: RunVideoAds :: Ad is Prohibited in this device.");
        // The getter falls back to the first video even if it is not loaded, so null means that
        // videoList is empty. That is worth a warning only where several videos were wanted.
        if (VideoInst is null)
            return VideoInstanceCount < 2
                ? ZelqConstants.Fail
                : Refusal.Warn($"{TAG} :: RunVideoAds :: VideoInstanceCount is {VideoInstanceCount} but VideoInst is null");

        // Goes by index because the list may grow during the awaits, which would make a foreach
        // throw.
        for (var i = 0; i < videoList.Count; i++)
        {
            ZelqLogger.Log($"{TAG} :: RunVideoAds :: Loading video {i}");
            videoList[i].Load(null);
            // Above the threshold the wait is skipped and the loads start together. At or below it
            // each video gets its time first, and a timeout is only logged: with 3 videos and 100
            // seconds, the third starts after some 200 seconds at worst.
            if (SystemMemorySize <= LowEndDeviceMemoryThreshold
                && !await WaitForVideoLoad(videoList[i], WaitForVideoLoadTimeOut, LoadCheckMilliseconds))
                ZelqLogger.Log($"{TAG} :: RunVideoAds :: Video failed to load within timeout");
        }
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The time is checked only between sleeps, so the wait can overrun by about one interval: 100
    /// seconds in steps of 5 may end near 105. Loading is asked about before the time, so a video
    /// that arrives during the last sleep still counts.
    /// </summary>
    [SkipExecTimeCheck]
    static async Task<bool> WaitForVideoLoad(Video video, int timeoutSeconds, int checkIntervalMilliseconds)
    {
        var started = Time.UtcNow;
        while (!video.IsLoaded())
        {
            if ((Time.UtcNow - started).TotalSeconds > timeoutSeconds)
                return false;
            // The float divisor keeps fractions: 500 gives 0.5, where whole numbers would give 0
            // and a loop without a pause.
            await Wait.Seconds(checkIntervalMilliseconds / 1000f);
        }
        return true;
    }

    int CreateAdsInstance()
    {
        var replacedTargets = new List<AdType>();
        var isLimited = IsLimitedDevice();
        foreach (var order in Config!.order)
        {
            // A missing entry, an empty primary key or "none" in any case leaves the order out,
            // even if it has a lowMemoryKey.
            if (string.IsNullOrEmpty(order?.primaryKey) || order.primaryKey.Equals("none", StringComparison.OrdinalIgnoreCase))
                continue;
            // A limited device without a lighter key falls back to the primary one, and the type
            // is not listed as replaced.
            var takesLighter = isLimited && !string.IsNullOrEmpty(order.lowMemoryKey);
            if (takesLighter)
                replacedTargets.Add(order.adType);
            Create(order, takesLighter ? order.lowMemoryKey : order.primaryKey, isLimited);
        }
        return SetAdStatusBasedOnMemoryKeys(replacedTargets);
    }

    /// <summary>
    /// The use flags say what the configuration asks for, whether or not an instance comes of it.
    /// Run writes them anew from its mode.
    /// </summary>
    void Create(Order order, string key, bool isLimited)
    {
        switch (order.adType)
        {
            case AdType.INTERSTITIAL:
                useInterstitial = true;
                InterstitialInst = Interstitial.Create(order.adNetwork, key, order.placementID);
                break;
            case AdType.BANNER:
                useBanner = true;
                BannerInst = Banner.Create(order.adNetwork, key, Config!.bannerSize, bannerOnBottom: true);
                break;
            case AdType.VIDEO:
                useVideo = true;
                for (var number = 1; number <= GetVideoInstanceCount(isLimited); number++)
                {
                    var video = Video.Create(order.adNetwork, key, order.placementID);
                    video?.videoNumber = number;
                    // The setter appends, so the loop fills videoList. A null is only logged there
                    // and leaves a gap in the numbers, such as 1 and 3.
                    VideoInst = video;
                }
                break;
            default:
                Assertion.Check(false, $"{order.adType} is not supported");
                break;
        }
    }

    /// <summary>
    /// With a VideoInstanceCount of 3, AdMob on an ordinary device gets 3 and every other case 1. A
    /// count of 0 stays 0.
    /// </summary>
    static int GetVideoInstanceCount(bool isLimited) =>
        isLimited || !string.Equals(Config!.mediation, "admob", StringComparison.OrdinalIgnoreCase)
            ? Math.Min(VideoInstanceCount, 1)
            : VideoInstanceCount;

    /// <summary>
    /// Goes by the keys replaced and not by the device, so a limited device whose orders have no
    /// lighter key reports ALL.
    /// </summary>
    static int SetAdStatusBasedOnMemoryKeys(List<AdType> replacedTargets)
    {
        if (replacedTargets.Count == 0)
            return ReportStatus(AdAllowedType.ALL);
        ZelqLogger.LogWarning("[Promotion] This device has low memory or older OS version. The fallback ad key will be used instead. "
            + "Replaced targets: "
            + string.Join(',', replacedTargets));
        return ReportStatus(AdAllowedType.RESTRICTED);
    }

    /// <summary>Interstitials wait for this, however it ends.</summary>
    [SkipExecTimeCheck]
    async Task<int> WillChangeMediationAsync()
    {
        try
        {
            var remote = KestromRemoteConfig.GetInstance;
            // Fetches only if the value at hand is not a remote one. It is read again afterwards,
            // since the fetch may have changed it.
            if (remote.GetValue(RemotePromotionKey).Source != ValueSource.RemoteValue)
                await remote.FetchOrJoinAsync();
            GetRemotePromotion(remote.GetValue(RemotePromotionKey).StringValue);
            return ZelqConstants.Success;
        }
        finally
        {
            // The order matters: the remote list of countries is in by now, and a blocked instance
            // has to be gone before the flag lets interstitials through. Being in the finally,
            // both steps also run when the fetch throws.
            SyncInterstitialInstanceWithBlockedCountries();
            isInterstitialRcPending = false;
        }
    }

    /// <summary>
    /// Empty or invalid JSON is refused before any handler runs, so the settings stay as they were.
    /// An exception becomes a failed result, but does not take back what earlier handlers have
    /// done.
    /// </summary>
    int GetRemotePromotion(string? promotionJson)
    {
        if (string.IsNullOrEmpty(promotionJson))
            return Refusal.Fail($"{TAG} :: GetRemotePromotion :: Remote Promotion JSON is empty");
        if (!JsonValidator.Validate(promotionJson))
            return ZelqConstants.Fail;
        try
        {
            var promotion = Json.Default.Read<RemotePromotion>(promotionJson)!;
            ZelqLogger.Log($"{TAG} :: GetRemotePromotion :: Deserialized Remote Promotion from Remote Config: {promotion}");
            ApplyRemotePromotion(promotion);
            return ZelqConstants.Success;
        }
        catch (Exception exception)
        {
            return Assertion.Check(false, $"{TAG} :: GetRemotePromotion :: Promotion Setting ::  Exception : {exception.Message}");
        }
    }

    /// <summary>
    /// Select is lazy, so a handler runs only when UntilFailure reaches it. Turning the sequence
    /// into a list first would run them all.
    /// </summary>
    int ApplyRemotePromotion(RemotePromotion remotePromotion) =>
        PromotionSettings.UntilFailure(promotionSettings.RemotePromotionApplyHandlers.Select(handler => handler(remotePromotion)));

    void SyncInterstitialInstanceWithBlockedCountries()
    {
        const string prefix = TAG + " :: SyncInterstitialInstanceWithBlockedCountries :: ";
        if (InterstitialInst is null || !IsDeviceCountryBlockedInterstitial())
            return;
        if (InterstitialAdShown)
        {
            ZelqLogger.Log(prefix + "skip destroy, interstitial ad is showing");
            return;
        }
        ZelqLogger.Log($"{prefix}country {NativeInterface.GetCurrentLocaleID()} blocked, destroying interstitial instance");
        InterstitialInst.Destroy();
        // Run may set useInterstitial again, but it also checks for null and so does not load an
        // ad in a blocked country.
        InterstitialInst = null;
        useInterstitial = false;
    }
}
