/*
 * Starts the ad system, decides whether this device gets ads at all, and turns the ad types on and
 * off. SetMediationHelper has to come before Initialize, which reads the configuration, starts the
 * helper, builds the instances and begins to load videos. Run then picks the types by mode and
 * starts banners and interstitials, and Stop ends that. AdAllowedStatus is static and is checked
 * along the loading and showing paths, so one call of ProhibitAds closes them all.
 */
using ZelqPlatform.Promotion.Settings;
using Configuration = ZelqPlatform.Promotion.Settings.Configuration;
using IScreenLock = ZelqPlatform.Promotion.Settings.IScreenLock;

namespace ZelqPlatform.Promotion;

/// <summary>
/// The one object through which the game shows ads. It knows no network: those stand behind its instances and its helper.
/// </summary>
public sealed partial class AdManager : IModuleContext
{
    public enum AdType { NONE = 0, INTERSTITIAL = 1, BANNER = 2, VIDEO = 3 }

    /// <summary><see cref="RESTRICTED"/> is only ever reported, for devices that get the lighter ads.</summary>
    public enum AdAllowedType { PROHIBITED = 0, RESTRICTED = 1, ALL = 2 }

    public const string Version = "4.0";
    public const string TAG = "AdManager";
    public const string RemotePromotionKey = "promotion";
    public const string LOW_MEMORY_CONFIG_KEY = "lowMemoryKey";
    public const int LOW_MEMORY_THRESHOLD = 2048;
    public const float RestrictedAdShowingSec = 3;

    /// <summary>
    /// Read while Initialize builds the videos, so a later change does not alter how many there
    /// are.
    /// </summary>
    public static int VideoInstanceCount = 3;

    /// <summary>Megabytes up to which videos are loaded one after another.</summary>
    public static int LowEndDeviceMemoryThreshold = 2048;

    /// <summary>Seconds.</summary>
    public static int WaitForVideoLoadTimeOut = 100, VideoLoadRetryInterval = 30;

    /// <summary>Free megabytes below which no ad is shown.</summary>
    public static float RUNTIME_LOW_MEMORY_THRESHOLD = 100;

    /// <summary>
    /// Static, so that it can be set before the manager exists.
    /// </summary>
    static IMediationHelper? mediationHelper;

    readonly List<Video> videoList = [];
    /// <summary>
    /// Takes Config through a lambda because the property is still null when this field is made.
    /// Passing the value itself would fix that null for good.
    /// </summary>
    readonly PromotionSettings promotionSettings = new(() => Config, NativeInterface.GetCurrentLocaleID);
    /// <summary>
    /// Written twice: by Create from the configuration, then by Run from the mode, which has the
    /// last word.
    /// </summary>
    bool useVideo, useInterstitial, useBanner;
    /// <summary>
    /// True from the start, so that no interstitial gets through before WillChangeMediationAsync
    /// has ended.
    /// </summary>
    bool isInterstitialRcPending = true;

    /// <summary>
    /// Each constructor call adds the same static handler again, so only one manager should be
    /// made. With two, every return to the game would be handled twice.
    /// </summary>
    public AdManager() => Platform.OnEnterFromApplicationPause += OnEnterFromApplicationPause;

    /// <summary>Null until the start-up has come to it.</summary>
    public static AdManager? Instance { get; private set; }

    /// <summary>
    /// Null before Initialize, and after it if no configuration was found. In the latter case ads
    /// are prohibited as well.
    /// </summary>
    public static Configuration? Config { get; private set; }

    public static AdAllowedType AdAllowedStatus { get; private set; } = AdAllowedType.ALL;

    /// <summary>Held while an ad shows.</summary>
    public static IScreenLock ScreenLock
    {
        get;
        set
        {
            // Lock and Unlock are called without a null check, so null must not get in. Change the
            // lock only between ads, or Unlock goes to an object that was never locked.
            ArgumentNullException.ThrowIfNull(value);
            ZelqLogger.Log($"{TAG} :: ScreenLock setter :: {value.GetType().Name}");
            field = value;
        }
    } = new DefaultScreenLock();

    public bool Running { get; private set; }

    public Banner? BannerInst { get; private set; }

    public Interstitial? InterstitialInst { get; private set; }

    public int InterstitialTriggerLevel => promotionSettings.InterstitialTriggerLevel;

    public int RewardDailyLimit => promotionSettings.RewardDailyLimit;

    public List<string> InterstitialBlockedCountries => promotionSettings.InterstitialBlockedCountries;

    static bool IsProhibited => AdAllowedStatus == AdAllowedType.PROHIBITED;

    public static int SetMediationHelper(IMediationHelper? helper, MediationInitTiming timing)
    {
        if (Assertion.Fails(helper is not null, "helper is null"))
            return ZelqConstants.Fail;
        // This only reports. The later helper still takes the place of the earlier one.
        Assertion.Check(mediationHelper is null, "Mediation Helper is already setted. Check Multi Mediation is included");
        mediationHelper = helper;
        return ZelqConstants.Success;
    }

    public static int SetFirebaseCustomKey(string key, string value)
    {
        // The work is handed over as a lambda, so Success says that it was passed on, not that the
        // key is already set.
        FirebaseInitializer.InvokeWithInitSafety(() => Crashlytics.SetCustomKey(key, value));
        return ZelqConstants.Success;
    }

    public static int SetCustomKeyToHelpshift(string key, string value)
    {
        Help.SetCustomMetaData(key, value);
        return ZelqConstants.Success;
    }

    public void Initialize()
    {
        ZelqLogger.Log("AdManager Initialize Start");
        // Set before anything can fail, so that callers on a prohibited device still find a
        // manager, one that refuses them.
        Instance = this;
        SetFirebaseCustomKey("device_astc_supported", IsASTCSupported().ToString());
        SetFirebaseCustomKey("device_webview_version", GetWebViewVersion());

        Config = Configuration.GetConfig();
        if (Config is null)
        {
            ProhibitAds("Configuration is null.");
            return;
        }
        // Has to come before WillChangeMediationAsync, whose remote values are meant to go on top
        // of these.
        promotionSettings.ApplyConfiguration(Config);
        // Only Google Store builds are barred for this. Elsewhere the lack of ASTC just shows in
        // the custom key above.
        if (!IsASTCSupported() && ApplicationUtil.IsRuntimeGoogleStore)
        {
            ProhibitAds("ASTC is not supported.");
            return;
        }

        // Subscribed before the helper starts, so that a report made during its Initialize is
        // heard as well.
        if (mediationHelper is IMediationUnavailableReporter reporter)
            reporter.OnUnavailable += static reason => ProhibitAds(reason);
        ZelqLogger.Log("MediationHelper Initialize start");
        // Throws if SetMediationHelper has not been called before.
        mediationHelper!.Initialize();
        ZelqLogger.Log("MediationHelper Initialize end");
        // The helper may just have reported itself unavailable, and then no instance is to be
        // built.
        if (IsProhibited)
            return;

        CreateAdsInstance();
        // CreateAdsInstance has set the flag if there is a video order, so this cannot move above
        // it. Videos load from here and do not wait for Run.
        if (useVideo)
            RunVideoAds().Forget();
        ZelqLogger.Log($"AdManager Video Instance Count = {videoList.Count}");
        // Not awaited: Initialize returns while the remote settings may still be on their way, and
        // interstitials stay blocked until then.
        WillChangeMediationAsync().Forget();
    }

    /// <param name="m">Bits of <see cref="AdManagerMode"/>.</param>
    public int Run(int m)
    {
        ZelqLogger.Log("AdManager.Run");
        // Zero is refused, so Run cannot be used to turn everything off.
        if (Assertion.Fails(m is >= 1 and <= AdManagerMode.All, $"{m} is not AdType"))
            return ZelqConstants.Fail;
        if (IsProhibited)
            return Refusal.Fail("AdManager.Run Failed - Ad is Prohibited in this device.");
        if (Profile.IsBigMouth)
            return Refusal.Fail("AdManager.Run - Stop because user is BigMouth.");
        // A second Run needs a Stop in between, for instance to change the mode.
        if (Assertion.Fails(Config is not null, "AdManager.Run configuration is null")
            || Assertion.Fails(!Running, "AdManager.Run Already Running!"))
            return ZelqConstants.Fail;

        Running = true;
        ZelqLogger.Log($"AdManager.Run - Mode : {m} Ads Type");
        // Each type is tested by its own bit, so modes can be joined: Video | Banner gives true
        // for these two and false for interstitials.
        useVideo = (m & AdManagerMode.Video) != 0;
        useInterstitial = (m & AdManagerMode.Interstitial) != 0;
        useBanner = (m & AdManagerMode.Banner) != 0;
        ZelqLogger.Log($"AdManager.Run use Video : {useVideo}, Interstiial : {useInterstitial}, Banner : {useBanner}");
        // Videos have been loading since Initialize, so a mode without them has to take them down
        // here.
        if (!useVideo)
            videoList.ForEach(video => video.Destroy());
        // The mode may ask for a type for which the configuration gave no instance, hence the null
        // checks here and below.
        if (useBanner && BannerInst is not null)
            RunBannerAds();
        if (useInterstitial && InterstitialInst is not null)
            RunInterstitialAds();
        return ZelqConstants.Success;
    }

    /// <summary>Videos can still be watched.</summary>
    public int Stop()
    {
        ZelqLogger.Log($"{TAG} :: Stop");
        if (IsProhibited)
            return ZelqConstants.Fail;
        if (!Running)
            return Refusal.Warn($"{TAG} :: Stop :: AdManager is not running..");
        // Only the banner has to be taken down. Interstitials stay in memory and are held back by
        // Running, which their check reads.
        if (useBanner)
            DestroyBanner();
        Running = false;
        return ZelqConstants.Success;
    }

    public int SetAdsMuted(bool muted)
    {
        if (Assertion.Fails(mediationHelper is not null, "mediationHelper is null"))
            return ZelqConstants.Fail;
        mediationHelper.SetAdsMuted(muted);
        return ZelqConstants.Success;
    }

    static int ProhibitAds(string? reason)
    {
        if (Assertion.Fails(!string.IsNullOrEmpty(reason), "ProhibitAds reason is null or empty"))
            return ZelqConstants.Fail;
        // The first reason stands. Later ones are only logged, so the status is not reported
        // again.
        if (IsProhibited)
            return ZelqLogger.Log($"[Promotion] Ads already prohibited. ignored reason : {reason}");

        AdAllowedStatus = AdAllowedType.PROHIBITED;
        ZelqLogger.LogWarning("[Promotion] AdManager will not run because " + reason);
        return ReportStatus(AdAllowedType.PROHIBITED);
    }

    /// <summary>
    /// Writes the custom key and leaves AdAllowedStatus alone, which is why a RESTRICTED device
    /// still shows ads.
    /// </summary>
    static int ReportStatus(AdAllowedType status) => SetFirebaseCustomKey("ads_status", status.ToString());
}
