namespace ZelqModule.QNConsent;

/// <summary>Reports whether a player in the US has opted out, once for each change.</summary>
public static class UsOptOutLogger
{
    const string LAST_LOGGED_KEY = "QNCONSENT_US_OPTOUT_LOGGED", EVENT_NAME = "zelq_us_optout";
    const string OPTED_OUT = "opted_out", NOT_OPTED_OUT = "not_opted_out";

    [Startup(StartupPhase.AfterFirstScene)]
    internal static void AfterSceneLoad() => UmpPrivacySignal.OnUsOptOutChanged += OnUsOptOutChanged;

    static void OnUsOptOutChanged(UsOptOutState state)
    {
        if (MainThread.IsCurrent)
            LogIfChanged(state);
        else
            TaskManager.ExecuteOnMainThread(() => LogIfChanged(state));
    }

    static string? ToLogValue(UsOptOutState state) =>
        state switch { UsOptOutState.OptedOut => OPTED_OUT, UsOptOutState.NotOptedOut => NOT_OPTED_OUT, _ => null };

    static int LogIfChanged(UsOptOutState state)
    {
        var value = ToLogValue(state);
        // What couldn't be sent isn't remembered, so it is tried again.
        if (value is not null && Preferences.GetText(LAST_LOGGED_KEY, "") != value && AnalyticsHelper.LogEvent(EVENT_NAME, value))
        {
            Preferences.SetText(LAST_LOGGED_KEY, value);
            Preferences.Save();
        }
        return ZelqConstants.Success;
    }
}
