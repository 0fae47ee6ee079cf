/*
 * Creates the AppsFlyer host object once consent allows it, and stops or resumes the service when
 * consent changes. Initialize waits a frame, checks consent and builds the host from a template;
 * the host's own OnStart then starts the service and runs OnAfterInitialize. Instance and
 * IsInitialized are what the attribution sender looks at to decide between sending and queueing.
 */
using Orbolo.Device.Cloud;

namespace ZelqPlatform.AnalyticsAppsflyer;

/// <summary>Starts the attribution service, and stops it when the player takes his consent back.</summary>
public sealed class AppsFlyerManager : IModuleContext
{
    internal const string HostName = "AppsFlyerObject";

    /// <summary>Run right after the service has been set up.</summary>
    public static readonly List<Action> OnAfterInitialize = [];

    GameObject? appsFlyerObject;
    AppsFlyerObjectScript? appsflyerObjScript;
    bool isStopped;

    public AppsFlyerManager()
    {
        // Queued here and run by the host's OnStart, because the retention events need a service
        // that has been set up.
        OnAfterInitialize.Add(LogAFRetentionEvent);
        // The event tells whether the player agreed, while TrackingONOFF takes whether to turn
        // off, hence the negation.
        Platform.OnChangeConsentAgree += static (_, isAgreed) => Instance?.TrackingONOFF(!isAgreed);
        FirebaseInitializer.OnTokenReceived += static (_, token) => AppsFlyer.UpdateUninstallToken(token);
    }

    public static AppsFlyerManager? Instance { get; private set; }

    public static string CampaignName { get; set; } = "none";

    public static string PurchaseID { get; set; } = "";

    public static string PurchaseItem { get; set; } = "";

    public bool IsInitialized { get; private set; }

    /// <summary>
    /// The Apple and Windows stores know the app by its store key, the others by its bundle name.
    /// </summary>
    public static string GetAppId(ConfigurationTable defaultTable) =>
        defaultTable.storeType is PlatformContext.StoreType.AppleStore or PlatformContext.StoreType.WindowsStore
            ? defaultTable.storekey
            : defaultTable.bundle;

    public void Initialize() => InitializeAsync().Forget();

    public int TrackingONOFF(bool turnOff)
    {
        if (!turnOff && !IsInitialized)
            Initialize();
        ZelqLogger.Log(turnOff ? "AppsFlyer off" : "AppsFlyer on");
        // Resuming is needed just after a stop. Turning on at first makes no StopSdk call; off
        // then calls StopSdk(true), and on again calls StopSdk(false).
        if (turnOff || isStopped)
            AppsFlyer.StopSdk(turnOff);
        isStopped = turnOff;
        return ZelqConstants.Success;
    }

    /// <summary>Tells on some days that the player is still there.</summary>
    internal static void LogAFRetentionEvent()
    {
        // The cast drops the fraction, so 47 hours after the install still count as day 1.
        var days = (int)(Time.UtcNow - Profile.InstallTime).TotalDays;
        ZelqLogger.Log($"AnalyticsHelper dx sent{days}");
        if (days is not (1 or 2 or 3 or 7 or 14 or 28))
            return;
        var name = $"d{days}";
        // On day 7 this sends af_d7 to the attribution service alone, and the next call logs d7
        // without naming a destination.
        AnalyticsHelper.LogEvent("af_" + name, ANALYTICS_TYPE.APPSFLYER, new Dictionary<string, string> { ["af_" + name] = "1" });
        AnalyticsHelper.LogEvent(name, "1");
    }

    async Task InitializeAsync()
    {
        await Wait.NextFrame();
        ZelqLogger.Log("zelqplatform.appsflyer :: AppsFlyerManager Start Start");
        // Tested after the wait, so if Initialize is called twice within a frame, the second run
        // finds IsInitialized set and does nothing. If consent is needed and the terms are not
        // agreed to, nothing starts until Initialize is called again.
        if ((!Platform.IsNeedTargetingAdsAgree() || Platform.IsTOSAgreed) && !IsInitialized)
            InitializeInternal();
        ZelqLogger.Log("zelqplatform.appsflyer :: AppsFlyerManager Start End");
    }

    int InitializeInternal()
    {
        ZelqLogger.Log("AppsFlyer::Initialize()");
        Instance = this;
        CreateAppsFlyerObject();
        IsInitialized = true;
        return ZelqConstants.Success;
    }

    int CreateAppsFlyerObject()
    {
        // The host is kept across scenes, so one that exists is used again instead of starting a
        // second.
        if (appsFlyerObject != null)
            return ZelqConstants.Success;

        ZelqLogger.Log("AppsFlyer::CreateAppsFlyerObject()");
        if (Templates.Get(HostName) is not { } template)
        {
            ZelqLogger.LogWarning($"The template {HostName} was not found among the resources.");
            return ZelqConstants.Fail;
        }
        appsFlyerObject = template.Create();
        appsflyerObjScript = appsFlyerObject.Get<AppsFlyerObjectScript>()!;
        var table = PlatformContext.ConfigurationTable;
        // The host's OnStart reads these fields when it calls InitSdk, so they have to be filled
        // in before it runs.
        appsflyerObjScript.devKey = table.appsflyer_appid;
        appsflyerObjScript.appID = GetAppId(table);
        if (ApplicationUtil.IsRuntimeWindowsStore)
            appsflyerObjScript.UWPAppID = appsflyerObjScript.appID;
        appsflyerObjScript.getConversionData = true;
        appsFlyerObject.KeepAcrossScenes();
        return ZelqConstants.Success;
    }
}
