using ZelqModule.TimeUtility;

namespace Orbolo;

/// <summary>Keeps the timers of the platform among those of the game.</summary>
public class TimerDatasource : ITimerDataSource
{
    public string GetTimerKey(int timerType) => $"TIMER_KEY_{timerType}";

    public bool GetTimer(int key, out DateTime start, out DateTime end)
    {
        start = default;
        end = default;
        if (!LocalTimerManager.TryGetTimer(GetTimerKey(key), out var timer))
            return false;
        start = timer.StartTime;
        end = timer.DestTime;
        return true;
    }

    /// <summary>The start isn't kept.</summary>
    [ErrorCodeReturn]
    public int SaveTimer(int key, DateTime start, DateTime end)
    {
        LocalTimerManager.SetTimer(GetTimerKey(key), end);
        return ZelqConstants.Success;
    }

    [ErrorCodeReturn]
    public int ClearTimer(int key)
    {
        LocalTimerManager.RemoveTimer(GetTimerKey(key));
        return ZelqConstants.Success;
    }
}

/// <summary>A timer of the platform with the form in which it is shown.</summary>
public class TimerTypeImpl(int val, string name, TimerFormat displayFormat) : TimerType(val, name)
{
    public TimerFormat DisplayFormat { get; } = displayFormat;
}
