using System.Globalization;

namespace ZelqModule.Utility;

/// <summary>Counts down to a local date and time. It never fires; it answers how much is left.</summary>
public class Timer
{
    const string Form = "yyyy/MM/dd HH:mm:ss";

    DateTime destTime;

    public Timer(DateTime destTime) => Init(destTime);

    public DateTime DestTime => destTime;
    public string DestTimeString => destTime.ToString(Form, CultureInfo.InvariantCulture);
    public bool IsDone => destTime <= Time.LocalNow;
    public TimeSpan Span => destTime - Time.LocalNow;

    /// <summary>"02:03:04"; whole days aren't shown.</summary>
    public string Display => string.Format("{0:d2}:{1:d2}:{2:d2}", Span.Hours, Span.Minutes, Span.Seconds);

    public int Init(DateTime newDestTime)
    {
        destTime = newDestTime;
        return ZelqConstants.Success;
    }

    /// <param name="formatString">{0} are the hours, {1} the minutes, {2} the seconds.</param>
    public string DisplayByFormat(string formatString) => string.Format(formatString, Span.Hours, Span.Minutes, Span.Seconds);
}

/// <summary>Timers by key, whose ends are kept in the preferences.</summary>
public static class TimerManager
{
    static readonly Dictionary<string, Timer> cachedTimers = [];

    public static int SetTimer(string key, DateTime destTime)
    {
        if (cachedTimers.TryGetValue(key, out var timer))
            timer.Init(destTime);
        else
            cachedTimers[key] = timer = new Timer(destTime);
        SaveTimer(key, timer);
        return ZelqConstants.Success;
    }

    public static Timer? GetTimer(string key) => cachedTimers.GetValueOrDefault(key) ?? LoadTimer(key);

    public static int SaveTimer(string key, Timer timer)
    {
        Preferences.SetText(key, timer.DestTimeString);
        Preferences.Save();
        return ZelqConstants.Success;
    }

    public static Timer? LoadTimer(string key) =>
        DateTime.TryParse(Preferences.GetText(key), CultureInfo.InvariantCulture, DateTimeStyles.None, out var end) ? new Timer(end) : null;
}
