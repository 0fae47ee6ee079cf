/*
 * Runs the start of the cloud services as a chain: BeforeSceneLoad subscribes to InitBAAS, which
 * schedules DelayInit, which ends in OnSuccessInitialize or OnFailInitialize. Both set the shared
 * flags and then release the queued calls through PublishOnFinishInitEvents. FinishedCheckFirebase
 * says that the outcome is known, and CheckAndFixedFirebase that it was good. Calls made through
 * the InitSafety methods are queued on the first flag and run or dropped on the second. Consent
 * results wait for the first flag too.
 */
using Orbolo.Device.Cloud;

namespace ZelqPlatform.Core;

/// <summary>
/// Mock is 0 and so the value of Type until BeforeSceneLoad sets it; until then the methods that
/// test for it return early.
/// </summary>
public enum FirebaseType { Mock = 0, Implemented = 1 }

/// <summary>Starts the cloud services, decides once whether they can be used, and holds back every call to them until then.</summary>
public static partial class FirebaseInitializer
{
    const int DelayFrames = 5;

    /// <summary>
    /// Filled only before the start has ended; afterwards RunOrQueue calls the action directly and
    /// nothing is added.
    /// </summary>
    static Action? SetUserPropertyAfterInit, OnFinishInitialize;

    public static bool CheckAndFixedFirebase { get; private set; }
    public static bool FinishedCheckFirebase { get; private set; }
    public static FirebaseType Type { get; private set; }

    /// <summary>Now, or when the start has ended; never if it has failed.</summary>
    public static int InvokeWithInitSafety(Action? action) => RunOrQueue(action, ref OnFinishInitialize);

    /// <summary>Queued properties are written before any other queued call.</summary>
    public static int SetUserPropertyWithInitSafety(string key, string value) => RunOrQueue(
        () =>
        {
            ZelqLogger.Log($"FirebaseInitializer.SetUserPropertyWithInitSafety::key: {key}, value: {value}");
            FirebaseAnalytics.SetUserProperty(key, value);
        },
        ref SetUserPropertyAfterInit);

    /// <summary>
    /// The empty string stands for a mock, the Amazon store or an error that Boundary.Stops
    /// accepts. Other errors go on to the caller.
    /// </summary>
    [FailureValue("")]
    public static async Task<string> GetAnalyticsInstanceIdAsync()
    {
        if (Type == FirebaseType.Mock || ApplicationUtil.IsAmazonStore)
            return "";
        ZelqLogger.Log("FirebaseInitializer.GetAnalyticsInstanceIdAsync: Try Instance ID asynchronously");
        try
        {
            var id = await FirebaseAnalytics.GetAnalyticsInstanceIdAsync();
            ZelqLogger.Log("FirebaseInitializer.GetAnalyticsInstanceIdAsync: ID : " + id);
            return id;
        }
        catch (Exception error) when (Boundary.Stops(error))
        {
            ZelqLogger.LogWarning($"FirebaseAnalytics.GetAnalyticsInstanceIdAsync failed {error}");
            return "";
        }
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded() => UmpHelper.OnChangeConsent += OnChangeConsent;

    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void BeforeSceneLoad()
    {
        Type = FirebaseType.Implemented;
        Platform.InitBAAS += static () => TaskManager.DoNextFrame(static () => DelayInit().Forget(), DelayFrames);
        Platform.OnShowPushPermission += Platform_OnShowPushPermission;
    }

    static async Task DelayInit()
    {
        var needsCheck = ApplicationUtil.IsGoogleStore || ApplicationUtil.IsAmazonStore;
        // On Google's and Amazon's stores the dependency check decides. Apple's store succeeds
        // without one, and any other store counts as failed.
        if (needsCheck ? await AreDependenciesAvailable() : ApplicationUtil.IsAppleStore)
            OnSuccessInitialize();
        else
            OnFailInitialize();
        ZelqLogger.Log("zelqplatform.firebase :: Init End");
    }

    static async Task<bool> AreDependenciesAvailable()
    {
        try
        {
            return await FirebaseApp.CheckAndFixDependenciesAsync() == DependencyStatus.Available;
        }
        catch (Exception error)
        {
            // An InvalidOperationException gives false without a log line, other errors are logged
            // first. Neither leaves this method, so DelayInit still reaches its failure branch and
            // the queue is released.
            if (error is not InvalidOperationException)
                ZelqLogger.Log($"Firebase Initialize Exception(not invalid): {error}");
            return false;
        }
    }

    static void OnSuccessInitialize()
    {
        ZelqLogger.Log("FirebaseInitializer.OnSuccessInitialize::");
        _ = FirebaseApp.DefaultInstance;
        InitAnalyticsCollectionEnabled();
        if (Platform.AutoPushPermission && RegisterFirebaseMessagingTokenReceive())
            SendDeviceTokenDaily().Forget();
        // Both flags must be set before the queue is released, because each queued call tests
        // CheckAndFixedFirebase as it runs and would otherwise do nothing. The user id is also set
        // before those calls.
        CheckAndFixedFirebase = FinishedCheckFirebase = true;
        FirebaseAnalytics.SetUserId(Profile.VID);
        PublishOnFinishInitEvents();
    }

    static void OnFailInitialize()
    {
        ZelqLogger.Log("FirebaseInitializer.OnFailInitialize::");
        // CheckAndFixedFirebase stays false, so releasing the queue here empties it without
        // running the actions in it.
        FinishedCheckFirebase = true;
        PublishOnFinishInitEvents();
        SendDeviceTokenDaily().Forget();
    }

    static void PublishOnFinishInitEvents()
    {
        // Delegates run in the order they are joined: an action queued first and a property queued
        // second still run as property, then action. The fields are cleared before the call so
        // that the queue doesn't hold on to what has run. With both empty the sum is null.
        var queued = SetUserPropertyAfterInit + OnFinishInitialize;
        SetUserPropertyAfterInit = OnFinishInitialize = null;
        queued?.Invoke();
    }

    /// <summary>
    /// The caller's field is passed by reference because += replaces the delegate in it. Success is
    /// returned for an action that was run, queued or dropped alike, so the result doesn't tell
    /// whether it ran.
    /// </summary>
    static int RunOrQueue(Action? action, ref Action? queue)
    {
        if (FinishedCheckFirebase)
            SafeInvoke(action);
        else
            queue += () => SafeInvoke(action);
        return ZelqConstants.Success;
    }

    static int SafeInvoke(Action? action)
    {
        if (CheckAndFixedFirebase)
            action?.Invoke();
        return ZelqConstants.Success;
    }

    static void InitAnalyticsCollectionEnabled()
    {
        // Where no agreement to targeted ads is needed, the collection setting is left untouched.
        // Otherwise it takes the present agreement and then follows each change.
        if (!Platform.IsNeedTargetingAdsAgree())
            return;
        FirebaseAnalytics.SetAnalyticsCollectionEnabled(Platform.IsTOSAgreed);
        Platform.OnChangeConsentAgree += static (_, isAgreed) => FirebaseAnalytics.SetAnalyticsCollectionEnabled(isAgreed);
    }

    static void OnChangeConsent(UmpResult result)
    {
        ZelqLogger.Log($"---------- Firebase :: OnChangeConsent : {result.status}");
        // NotRequired and Obtained leave the consent as it is. Agreed grants all four types, and
        // any remaining status denies them all.
        if (result.status is not (UmpStatusType.NotRequired or UmpStatusType.Obtained))
            SetConsent(result.status == UmpStatusType.Agreed ? AnalyticsConsentStatus.Granted : AnalyticsConsentStatus.Denied).Forget();
    }

    static async Task<int> SetConsent(AnalyticsConsentStatus status)
    {
        // A consent result can come before the start has ended, so it waits here for the outcome,
        // good or bad.
        await Patience.Whenever(static () => FinishedCheckFirebase);
        ZelqLogger.Log($"---------- Firebase :: SetConsent : {status}");
        FirebaseAnalytics.SetConsent(new Dictionary<AnalyticsConsentType, AnalyticsConsentStatus>
        {
            [AnalyticsConsentType.AdStorage] = status,
            [AnalyticsConsentType.AdUserData] = status,
            [AnalyticsConsentType.AdPersonalization] = status,
            [AnalyticsConsentType.AnalyticsStorage] = status,
        });
        return ZelqConstants.Success;
    }
}
