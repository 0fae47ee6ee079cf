namespace ZelqModule.TimeUtility;

/// <summary>The base of typed timer names.</summary>
public class TimerType(int val, string name) : EnumAlt<TimerType>(val, name);

public enum TimerEventType
{
    /// <summary>The timer was started or changed.</summary>
    TimerAdded = 0,

    /// <summary>Called again and again while it runs.</summary>
    TimerRunning = 1,

    /// <summary>Called once when it has ended.</summary>
    TimerEnd = 2,
}

/// <summary>Where the application keeps its timers, by the number of their type.</summary>
public interface ITimerDataSource
{
    bool GetTimer(int key, out DateTime start, out DateTime end);
    int SaveTimer(int key, DateTime start, DateTime end);
    int ClearTimer(int key);
}

/// <summary>Timers that go on while the game is closed, by the server's time.</summary>
public sealed partial class TimerManager : Singleton<TimerManager>
{
    ITimerDataSource dataSource = null!;

    static DateTime Now => ServerTime.Instance.GetServerTime();

    /// <summary>Starts the timer, or makes a running one longer.</summary>
    public int AddTimer(TimerType type, int min)
    {
        AddTimerSecond(type, min * 60);
        return ZelqConstants.Success;
    }

    /// <inheritdoc cref="AddTimer(TimerType, int)"/>
    public int AddTimerSecond(TimerType type, int seconds)
    {
        var now = Now;
        if (!dataSource.GetTimer((int)type, out var start, out var end) || end < now || now < start)
            start = end = now;
        return Save(type, start, end.AddSeconds(seconds));
    }

    /// <summary>Sets when the timer ends. Its start stays.</summary>
    public int AddTimer(TimerType type, DateTime endTime)
    {
        if (!dataSource.GetTimer((int)type, out var start, out var end))
            start = Now;
        else if (end == endTime)
            return ZelqConstants.Success;
        else if (endTime < end)
            EngineLog.Warning($"AddTimer {type} savedTime({end}) is longer than passedTime({endTime})");
        return Save(type, start, endTime);
    }

    int Save(TimerType type, DateTime start, DateTime end)
    {
        foreach (var listener in listenersDict.GetValueOrDefault((int)type, []))
            if (listener.eventType == TimerEventType.TimerAdded)
                listener.callback(start, end);
            else if (listener.eventType == TimerEventType.TimerEnd)
                listener.isEventInvoked = false;
        dataSource.SaveTimer((int)type, start, end);
        return ZelqConstants.Success;
    }

    public int RemoveTimer(TimerType type)
    {
        dataSource.ClearTimer((int)type);
        return ZelqConstants.Success;
    }

    /// <summary>A timer that isn't running is dropped.</summary>
    [FailureValue(false)]
    public bool IsRunning(TimerType type)
    {
        if (!dataSource.GetTimer((int)type, out var start, out var end))
            return false;
        if (Now is var now && start <= now && now <= end)
            return true;
        dataSource.ClearTimer((int)type);
        return false;
    }

    public DateTime GetEndTime(TimerType type)
    {
        dataSource.GetTimer((int)type, out _, out var end);
        return end;
    }
}
