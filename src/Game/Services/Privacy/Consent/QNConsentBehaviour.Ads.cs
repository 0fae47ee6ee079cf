/*
 * Runs the consent form, the opt-out of personalised ads and the tracking prompt of iOS. Where the
 * form is used, the screen lock is held for the method's own scope, and Record stores the answer.
 * The window for the opt-out and BeginATT take the lock and leave its release to FinishConsent or
 * FinishATT, which also run the shared _callback. A stored GDPR rejection keeps the tracking
 * prompt away, so the form has to come before it.
 */
using Orbolo.Device.Consent;

namespace ZelqModule.QNConsent;

// Consent to ads and tracking: the consent form (CMP), the opt-out in the settings, and the permission to track (ATT).
partial class QNConsentBehaviour
{
    static readonly Version firstWithTracking = new(14, 5);

    [SkipExecTimeCheck]
    public async Task<int> BeginCmp()
    {
        if (!UmpHelper.UmpImplemented)
            return ZelqConstants.Success;
        using var locked = new ScreenLock();
        var result = await UmpHelper.ShowConsent();
        if (result is null)
        {
            ZelqLogger.LogWarning("BeginCmp :: result is null");
            return ZelqConstants.Fail;
        }
        if (result.status is UmpStatusType.NotRequired or UmpStatusType.Obtained)
            ZelqLogger.Log($"BeginCmp :: {result.status}");
        // For Obtained, Record writes nothing and returns false, yet it counts as success here. A
        // status that is neither Obtained nor one that Record accepts ends as Fail.
        if (Record(result.status) || result.status == UmpStatusType.Obtained)
            return ZelqConstants.Success;
        ZelqLogger.LogWarning($"BeginCmp :: {result.status} : {result.message}");
        return ZelqConstants.Fail;
    }

    [SkipExecTimeCheck]
    public async Task<int> ShowOptOutAdsSetting(Action? callback)
    {
        if (!UmpHelper.UmpImplemented)
        {
            ScreenLock.Lock();
            _callback = callback;
            // On success the lock stays until the window's answer reaches FinishConsent.
            var shown = Show(WindowType.TargetingAds);
            if (shown != ZelqConstants.Success)
                ScreenLock.Unlock();
            return shown;
        }

        using var locked = new ScreenLock();
        var result = (await UmpHelper.ShowConsentAgain())!;
        if (result.status is UmpStatusType.NoInstance or UmpStatusType.UpdateError or UmpStatusType.ShowError)
            ZelqLogger.Log($"ShowOptOutAdsSetting :: {result.status} : {result.message}");
        else if (!Record(result.status))
            ZelqLogger.Log($"ShowOptOutAdsSetting :: result type {result.status} is not supported type");
        else if (result.status == UmpStatusType.NotRequired)
            ZelqLogger.Log("ShowOptOutAdsSetting :: NotRequired");
        // Runs after an error status too, and while the lock is still held, since locked is
        // disposed when the method ends.
        callback?.Invoke();
        return ZelqConstants.Success;
    }

    /// <returns>Whether the status is an answer.</returns>
    static bool Record(UmpStatusType status)
    {
        if (status is not (UmpStatusType.NotRequired or UmpStatusType.Agreed or UmpStatusType.Rejected))
            return false;
        // NotRequired leaves the player's earlier choice about ads as it was.
        if (status != UmpStatusType.NotRequired)
            Platform.IsTargetingAdsAgreed = status == UmpStatusType.Agreed;
        // The setter saves the preferences, so an Agreed with no earlier rejection skips it.
        // Rejected sets the flag, and Agreed or NotRequired after a rejection clears it.
        if (status == UmpStatusType.Rejected || IsGdprRejected)
            IsGdprRejected = status == UmpStatusType.Rejected;
        return true;
    }

    public static int BeginATT(Action? callback)
    {
        ScreenLock.Lock();
        _callback = callback;
        if (CanShowATT())
            return ShowATT();
        EngineLog.Info("ATT.BeginATT::Could not use ATT");
        return FinishATT();
    }

    public static bool CanShowATT()
    {
        if (!ApplicationUtil.IsIOS || IsGdprRejected)
            return false;
        var version = Environment.OSVersion.Version;
        EngineLog.Info($"ATT.Begin : CanShowATT:: currentiOSVersion: {version}, ATTVersion: {firstWithTracking}");
        // 14.4 is turned away and 14.5 passes. The authorization status below is only logged and
        // decides nothing.
        if (version < firstWithTracking)
            return false;
        EngineLog.Info($"ATT.Begin : Current authorization status: {AppTracking.Status}");
        return true;
    }

    static int ShowATT()
    {
        // Subscribed before the request, so an answer that comes at once isn't missed.
        AppTracking.OnAuthorizationRequestDone += OnAuthorizationRequestDone;
        EngineLog.Info("ATT.ShowATT : Requesting authorization...");
        AppTracking.RequestAuthorization();
        return ZelqConstants.Success;
    }

    static void OnAuthorizationRequestDone(TrackingStatus status) => TaskManager.ExecuteOnMainThread(() =>
    {
        // Removed after each answer, or the handler would run twice for the next request.
        AppTracking.OnAuthorizationRequestDone -= OnAuthorizationRequestDone;
        AnalyticsHelper.LogEvent("att_agree", status.ToString().ToLowerInvariant());
        Platform.SetATTAgree(status == TrackingStatus.AUTHORIZED);
        FinishATT();
    });

    public static int FinishATT()
    {
        // Unlocked before the callback, which may start a flow that takes the lock again.
        ScreenLock.Unlock();
        AnalyticsHelper.LogEvent("zelq_finish_att", AppTracking.Status.ToString().ToLowerInvariant());
        if (MainThread.IsCurrent)
            _callback?.Invoke();
        else
            TaskManager.ExecuteOnMainThread(static () => _callback?.Invoke());
        return ZelqConstants.Success;
    }
}
