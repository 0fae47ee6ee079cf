namespace ZelqModule.QNConsent;

/// <summary>Reports whether a player in the US has opted out, once for each change.</summary>
public static class UsOptOutLogger
{
    const string LAST_LOGGED_KEY = "QNCONSENT_US_OPTOUT_LOGGED", EVENT_NAME = "zelq_us_optout";

    [Startup(StartupPhase.AfterFirstScene)]
    internal static void AfterSceneLoad() => UmpPrivacySignal.OnUsOptOutChanged += OnUsOptOutChanged;

    static void OnUsOptOutChanged(UsOptOutState state)
    {
        if (MainThread.IsCurrent)
            LogIfChanged(state);
        else
            TaskManager.ExecuteOnMainThread(() => LogIfChanged(state));
    }

    static int LogIfChanged(UsOptOutState state)
    {
        var value = state switch { UsOptOutState.OptedOut => "opted_out", UsOptOutState.NotOptedOut => "not_opted_out", _ => null };
        // What couldn't be sent isn't remembered, so it is tried again.
        if (value is not null && Preferences.GetText(LAST_LOGGED_KEY, "") != value && AnalyticsHelper.LogEvent(EVENT_NAME, value))
        {
            Preferences.SetText(LAST_LOGGED_KEY, value);
            Preferences.Save();
        }
        return ZelqConstants.Success;
    }
}
