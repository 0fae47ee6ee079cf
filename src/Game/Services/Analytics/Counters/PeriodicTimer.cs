/*
 * Runs callbacks by the calendar, with one PeriodicCondition for each distinct period. Add joins a
 * callback to the condition of its period, and Start begins an endless loop that checks them at
 * once and then every ten seconds. Each condition stores the day of its last call in the
 * preferences.
 */
namespace ZelqPlatform.AnalyticsBase;

/// <summary>Calls when a period has passed since the midnight before its last call, also across runs.</summary>
public static class PeriodicTimer
{
    const float CheckSeconds = 10;

    static readonly OrderedDictionary<string, PeriodicCondition> conditions = [];

    public static int Add(TimeSpan period, Action callback)
    {
        var key = PeriodToKey(period);
        conditions.TryAdd(key, new(key, period));
        conditions[key].OnTimeCallback += callback;
        return ZelqConstants.Success;
    }

    public static int Start()
    {
        Run().Forget();
        return ZelqConstants.Success;
    }

    [SkipExecTimeCheck]
    static async Task Run()
    {
        while (true)
        {
            Check();
            await Wait.Seconds(CheckSeconds);
        }
    }

    static void Check()
    {
        foreach (var condition in conditions.Values)
            condition.Check();
    }

    /// <summary>
    /// Also names the stored date, so a changed format would lose it and count from the
    /// installation day again. One day gives PC_1_0_0.
    /// </summary>
    static string PeriodToKey(TimeSpan period) => $"PC_{period.Days}_{period.Hours}_{period.Minutes}";
}

public sealed class PeriodicCondition(string key, TimeSpan period)
{
    const string DateFormat = "yyyy-MM-dd HH:mm:ss";

    public event Action? OnTimeCallback;

    public TimeSpan Period => period;

    /// <summary>
    /// Several missed periods bring one call, not one for each.
    /// </summary>
    bool IsOnTime => Time.LocalNow - From > Period;

    DateTime From =>
        Preferences.Has(FromKey) ? SafeConvertUtil.StringToDateTime(Preferences.GetText(FromKey), DateFormat) : ActionEventBase.InstallDate;

    string FromKey => key + "_From";

    public int Check()
    {
        if (IsOnTime)
        {
            // The date moves only after the callbacks return, so if one throws, the call is still
            // due in the next run.
            OnTimeCallback?.Invoke();
            Reset();
        }
        return ZelqConstants.Success;
    }

    void Reset()
    {
        Preferences.SetText(FromKey, SafeConvertUtil.DateTimeToString(Time.LocalNow.Date, DateFormat));
        Preferences.Save();
    }
}
