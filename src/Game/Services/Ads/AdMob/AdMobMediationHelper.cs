/*
 * Connects the game's ad classes to the network SDK. Register installs this helper and the
 * factories for banner, interstitial and video before the first scene. Initialize waits for the
 * age result, sets the child-safe configuration if needed and starts the SDK; OnInitialized then
 * runs the loads that DoWithInitSafety has queued meanwhile. The ad classes also come here for
 * their requests and revenue events, and on quitting the ads still held are destroyed.
 */
using Orbolo.Device.Ads;
using ZelqPlatform.AnalyticsAppsflyer;

namespace ZelqPlatform.Promotion.AdMob;

/// <summary>Starts the ad network once the player's age is known, and holds back every load until it has started.</summary>
public sealed class AdMobMediationHelper : IMediationHelper
{
    /// <summary>The attribution service's number for this network.</summary>
    const int MediationNetwork = 1;
    const float MarginPoints = 3, PointsPerInch = 160;

    /// <summary>
    /// Actions that came before the SDK was ready, run in the order of their arrival.
    /// </summary>
    static readonly Queue<Action> afterInitAction = [];
    /// <summary>
    /// Turns true only after the queue has been emptied, and isn't set back.
    /// </summary>
    static bool isSDKInitialized;

    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void Register()
    {
        AdManager.SetMediationHelper(new AdMobMediationHelper(), MediationInitTiming.Awake);
        Banner.CreateInstance += static (stype, bannerOnBottom, key1, bannerSize) =>
            new AdMobBannerImpl(stype, bannerOnBottom, key1, bannerSize);
        Interstitial.CreateInstance += static (_, key1, pID) => new AdMobInterstitialImpl(key1, pID);
        Video.CreateInstance += static (stype, key1, pID) => new AdMobVideoImpl(stype, key1, pID);
    }

    /// <summary>
    /// Success means that the action was run or queued, not that it worked; a load reports its
    /// outcome through its own callback.
    /// </summary>
    public static int DoWithInitSafety(Action action)
    {
        if (isSDKInitialized)
            action();
        else
            afterInitAction.Enqueue(action);
        return ZelqConstants.Success;
    }

    /// <summary>What the network only guesses is cut down to the server's cap.</summary>
    [SkipExecTimeCheck]
    public static async Task<int> SendAdRevenueEvent(
        PrecisionType precisionType, AdManager.AdType adType, double revenue,
        string networkName, string currencyCode, Dictionary<string, string> additionalParameters)
    {
        // Only revenue marked PublisherProvided is capped; other precisions go out as given. The
        // cap changes just the amount logged below: the additional parameters were filled before
        // and keep the uncapped figure.
        if (precisionType == PrecisionType.PublisherProvided)
            revenue = await AppsFlyerAdRevenueHelper.Capped(revenue, adType.ToString());
        Orbolo.Device.Cloud.AppsFlyer.LogAdRevenue(new(networkName, MediationNetwork, currencyCode, revenue), additionalParameters);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Returns before the SDK has started, since the wait for the age result runs on in the
    /// background.
    /// </summary>
    public int Initialize()
    {
        InitializeAsync().Forget();
        return ZelqConstants.Success;
    }

    public int SetAdsMuted(bool muted)
    {
        MobileAds.SetApplicationVolume(muted ? 0 : 1);
        MobileAds.SetApplicationMuted(muted);
        return ZelqConstants.Success;
    }

    [FailureValue(0)]
    public int GetBannerHeightInPixel(AdSize adSize)
    {
        var height = Native.GetBannerHeightInPixel(AdSizeUtil.ConvertPromotionAdSizeToGoogleAdSize(adSize))
            + GetBannerAdditionalRequiredHeight();
        ZelqLogger.Log($"NativeInterface.GetBannerHeightInPixel : {adSize} => {height}");
        return height;
    }

    /// <summary>Asks for ads that aren't personal where the player hasn't agreed to others.</summary>
    internal static AdRequest? CreateAdRequest() => new(new() { ["npa"] = Platform.IsEU() && !Platform.IsTargetingAdsAgreed ? "1" : "0" });

    /// <summary>
    /// Margin in pixels, cut to a whole number: at a density of 420, 420 / 160 * 3 = 7.875 gives 7.
    /// On the Apple store the Y offset of the safe area is added, so an offset of 102 makes it 109.
    /// </summary>
    static int GetBannerAdditionalRequiredHeight() =>
        (int)(DeviceInfo.Density / PointsPerInch * MarginPoints) + (ApplicationUtil.IsRuntimeAppleStore ? (int)Screen.SafeArea.Y : 0);

    [SkipExecTimeCheck]
    static async Task InitializeAsync()
    {
        // Without a result the SDK isn't started and loads stay in the queue.
        await Wait.Until(static () => Controllers.LastResult is not null);
        MobileAds.RaiseAdEventsOnMainThread(true);
        // Comes before MobileAds.Initialize, so the restrictions are in place before the first ad
        // request.
        ApplyChildSafeConfiguration();
        MobileAds.Initialize(OnInitialized);
        MobileAds.SetiOSAppPauseOnBackground(true);
    }

    /// <summary>
    /// Sets the child-directed tag and the G rating if the age result is missing or restricts
    /// targeted ads. For other players it returns early and leaves the SDK's configuration
    /// untouched.
    /// </summary>
    static void ApplyChildSafeConfiguration()
    {
        if (Controllers.LastResult is null)
            ZelqLogger.LogWarning("[AGE] No result from AgeSignals; applying TFCD as conservative fallback.");
        else if (Controllers.IsRestricted(Restrictions.TargetedAds))
            ZelqLogger.Log($"[AGE] Restricted-targeting mode (IsMinor={Controllers.IsMinor}); applying TFCD.");
        else
            return;
        MobileAds.SetRequestConfiguration(new(TagForChildDirectedTreatment: true, MaxAdContentRating: "G"));
        ZelqLogger.Log("[AGE] SetRequestConfiguration(TFCD=True, MaxAdContentRating=G) applied.");
    }

    static void OnInitialized(InitializationStatus status)
    {
        ZelqLogger.Log($"finished initialize admob : {status}");
        ZelqLogger.Log($"[AdMob] Adapter status map (count={status.Adapters.Count})");
        // Only logged: an adapter that isn't ready doesn't hold back the queued loads.
        foreach (var (name, adapter) in status.Adapters)
        {
            ZelqLogger.Log(
                $"[AdMob] Adapter: {name} | State: {adapter.State} | Latency: {adapter.Latency}ms | Desc: {adapter.Description}");
            ZelqLogger.Log("Adapter: " + name + (adapter.State == AdapterState.Ready ? " is initialized." : " not ready."));
        }
        GameLoop.Quitting += WantsToQuit;
        MobileAds.ExecuteInUpdate(static () =>
        {
            // A queued action may call DoWithInitSafety again, as the banner's Reload does through
            // Load. The flag is still false then, so the inner action joins the queue and this
            // same loop picks it up.
            while (afterInitAction.TryDequeue(out var action))
                Platform.SafeCallback(action);
            // Set last, so that no new action overtakes the queued ones.
            isSDKInitialized = true;
        });
    }

    /// <summary>
    /// Attached once the SDK has started. Each pattern also covers a missing AdManager, so quitting
    /// works whichever ads exist.
    /// </summary>
    static void WantsToQuit()
    {
        const string prefix = "AdMobMediationHelper] ";
        ZelqLogger.Log(prefix + "WantsToQuit");
        if (AdManager.Instance?.BannerInst is { } banner)
        {
            ZelqLogger.Log(prefix + "Destroy Banner");
            banner.Destroy();
        }
        if (AdManager.Instance?.InterstitialInst is { } interstitial)
        {
            ZelqLogger.Log(prefix + "Destroy interstitial");
            interstitial.Destroy();
        }
        if (AdManager.Instance?.VideoInst is { } video)
        {
            ZelqLogger.Log(prefix + "Destroy video");
            video.Destroy();
        }
    }
}
