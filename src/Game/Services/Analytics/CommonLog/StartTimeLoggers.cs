/*
 * Records how long the start of the game and its loading took, and holds the daily counter that
 * the performance loggers share. BootTimeLogger subscribes to the scene event during startup and
 * sends at the first scene entered. LoadingTimeLogger is made and disposed by its user, listens
 * for pauses in between and sends once when SendLog is called. Both report Time.Real as it stands
 * at sending.
 */
using static ZelqModule.CommonLog.Sending.Constants;
using static ZelqModule.CommonLog.Sending.LogHelper;

namespace ZelqModule.CommonLog;

/// <summary>How long it took from the start to the first page, for players who have agreed to the terms.</summary>
public static class BootTimeLogger
{
    /// <summary>
    /// Seven significant digits, about as many as a float holds.
    /// </summary>
    internal const string SecondsFormat = "G7";

    static bool hasEnteredFirstScene;

    [Startup(StartupPhase.BeforeSplash)]
    internal static void RegisterEvent()
    {
        // Checked once at startup, so a player who agrees during this run gets no boot record
        // until a later one.
        if (!Platform.IsTOSAgreed)
            return;
        Debugger.Verbose("BootTimeLogger.RegisterEvent");
        GameSceneEvent.OnDidEnter += OnDidEnter;
    }

    static void OnDidEnter()
    {
        // The handler stays subscribed, and this flag keeps later scenes from sending again.
        if (hasEnteredFirstScene)
            return;
        var sinceStart = (float)Time.Real;
        var session = (float)Time.Unscaled;
        Debugger.Verbose($"BootTimeLogger.OnDidEnter: {sinceStart}, {session}");
        AnalyticsHelper.LogEvent(BootTimeEventName, sinceStart.Text(SecondsFormat), session.Text(SecondsFormat));
        Preferences.SetFloat("boottime", sinceStart);
        hasEnteredFirstScene = true;
    }
}

/// <summary>A count that starts over with each day of the device's calendar.</summary>
sealed class DailyCount(string key, string dateKey)
{
    readonly Core.IntPlayerPrefs count = new(key);
    readonly Core.DateTimePlayerPrefs date = new(dateKey, DateTime.MinValue);

    /// <summary>
    /// Doesn't look at the date, so past midnight it still gives the old day's count until the next
    /// Add.
    /// </summary>
    internal int Value => count.Get();

    internal void Add()
    {
        var today = Time.LocalNow.Date;
        // Compared before the new date is stored. With nothing stored the date is
        // DateTime.MinValue, so the first count is 1. If the device's clock is set back, the
        // stored date is later than today and the count simply goes on.
        var isNewDay = date.Get().Date < today;
        if (isNewDay)
            date.Set(today);
        // With 7 stored yesterday, the first Add of today gives 1 and the next one 2.
        count.Set(isNewDay ? 1 : Value + 1);
        Preferences.Save();
    }
}

/// <summary>How long loading took, unless the game was paused meanwhile. Making one counts a run.</summary>
public sealed class LoadingTimeLogger : ICommonLogger, IDisposable
{
    readonly Core.IntPlayerPrefs totalRunCounter = new("LOADING_TIME_LOGGER_TOTAL_RUN_COUNT");
    readonly DailyCount dailyRunCounter = new("LOADING_TIME_LOGGER_DAILY_RUN_COUNT", "LOADING_TIME_LOGGER_SEND_DATE");
    bool hasBeenPaused, hasBeenSent;

    public LoadingTimeLogger()
    {
        totalRunCounter.Set(totalRunCounter.Get() + 1);
        // Also saves the preferences, which is why the total is set before it.
        dailyRunCounter.Add();
        // The sender's static list holds this logger from now on, so it has to be disposed to be
        // let go.
        CommonLogEventSender.Register(this);
    }

    /// <summary>
    /// Once true it stays true: coming back passes false, which changes nothing.
    /// </summary>
    public void OnApplicationPause(bool isPaused) => hasBeenPaused |= isPaused;

    public int SendLog()
    {
        Debugger.Log(
            $"<color=orange> ZelqModule.CommonLog.LoadingTimeLogger.SendLog:: hasBeenPaused : {hasBeenPaused}, hasBeenSent "
                + $": {hasBeenSent} </color>");
        // A pause would count as loading time, so such a run sends nothing and still returns
        // Success.
        if (hasBeenPaused || hasBeenSent)
            return ZelqConstants.Success;

        // Not the time since this logger was made, but the whole reading of Time.Real.
        var seconds = ((float)Time.Real).Text(BootTimeLogger.SecondsFormat);
        AnalyticsHelper.LogEvent(LoadingTimeEventName, totalRunCounter.Get().Text(), dailyRunCounter.Value.Text(), seconds);
        hasBeenSent = true;
        return ZelqConstants.Success;
    }

    public void Dispose() => CommonLogEventSender.Unregister(this);
}
