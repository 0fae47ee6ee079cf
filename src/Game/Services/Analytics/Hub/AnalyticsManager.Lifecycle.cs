/*
 * Ties the manager to the life of the app. A pause or a resume first sends what other threads
 * queued, and a pause then closes the session through OnEndSession. The remaining handlers answer
 * platform and profile events, mostly by setting user properties again. isApplicationPaused links
 * pause and quit, so that one session isn't closed twice.
 */
namespace ZelqPlatform.AnalyticsBase;

public sealed partial class AnalyticsManager
{
    bool isApplicationPaused;

    public AnalyticsManager() => ApplicationEventHelper.AddListener(this);

    public int callbackOrder => 0;

    /// <summary>What other threads logged goes out at a pause too: the last pause has no resume.</summary>
    public void HandleAppPause(bool paused)
    {
        isApplicationPaused = paused;
        RestoreSavedAnalyticsInfos();
        if (paused)
            OnEndSession();
    }

    public void HandleAppQuit()
    {
        // A pause has already closed the session, so quitting while paused adds nothing. Pause,
        // resume and quit count as two sessions.
        if (!isApplicationPaused)
            OnEndSession();
    }

    internal void InitUserProperty()
    {
        SetUserProperty(Constants.VID, Profile.VID);
        SetUserProperty(Constants.IV, Profile.InstallVersion + Profile.InstallPrefix);
        SetUserProperty(Constants.IT, Profile.InstallTimeStr);
        SetUserProperty(Constants.V, AppInfo.Version + Profile.Prefix);
    }

    /// <summary>
    /// Sends again just the two properties whose values contain a prefix. Keep them in step with
    /// InitUserProperty.
    /// </summary>
    internal void OnProfileSetPrefix()
    {
        SetUserProperty(Constants.IV, Profile.InstallVersion + Profile.InstallPrefix);
        SetUserProperty(Constants.V, AppInfo.Version + Profile.Prefix);
    }

    internal void OnChangeConsentAgreeEvent(CONSENT type, bool isAgreed)
    {
        // Any consent other than TOS_Agreed counts as ad targeting, so a new CONSENT value would
        // need its own case here.
        SetUserProperty(type == CONSENT.TOS_Agreed ? Constants.AGREED_TOS : Constants.AGREED_AD_TARGETING, isAgreed.ToString());
        AnalyticsHelper.LogEvent(type.ToString(), isAgreed ? 1 : 0);
    }

    [NonTryCatchable]
    internal Task OnCompleteInitializeEvent(IProgress<float>? progress)
    {
        // Runs to its end before the task is returned, so an exception leaves this call directly
        // and not through the task.
        StartNativeHelper(progress);
        return Task.CompletedTask;
    }

    static void StartNativeHelper(IProgress<float>? progress)
    {
        var started = Time.Real;
        // The platform test comes first, so the native object is created only on Android.
        if (ApplicationUtil.IsRuntimeAndroid && !NativeObject.New("com.quennick.quennickext.quennickext").Call<bool>("init"))
            AnalyticsHelper.LogEvent("TS_AsycTaskNotExist", "", "");
        ZelqLogger.Log($"AnalyticsManager.OnCompleteInitializeEvent: END {TimeSpan.FromSeconds(Time.Real - started)}");
        progress?.Report(1);
    }

    static void OnEndSession()
    {
        ZelqLogger.Log("AnalyticsManager.OnEndSession");
        // The totals are raised before the value is set below: a DailySessionCount of 2 becomes 3,
        // and 3 is what ActionEventManager gets.
        Profile.AccumSessionTime += Profile.ElapseTime;
        Profile.AccumSessionCount++;
        Profile.DailySessionCount++;
        AnalyticsHelper.LogEvent(
            Constants.SESSION_EVENT, Profile.ElapseTime, Profile.DailySessionTime, Profile.UsedMemory, Profile.FPS,
            DisplaySettings.TargetFrameRate);
        ActionEventManager.SetValue(Constants.AEO_Events.SESSION, Profile.DailySessionCount);
    }
}
