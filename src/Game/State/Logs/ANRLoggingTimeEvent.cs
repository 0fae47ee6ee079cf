namespace Orbolo;

/// <summary>Reports operations that held up the game for long.</summary>
public class ANRLoggingTimeEvent : IWarnEvent
{
    public void OnWarn(string name, int milliSecond) =>
        AnalyticsHelper.LogEvent("custom_assert", "ANRLoggingTimeTracker_" + name, milliSecond);
}
