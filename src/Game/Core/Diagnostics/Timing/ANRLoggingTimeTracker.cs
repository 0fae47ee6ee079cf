namespace ZelqModule.Utility;

/// <summary>Hears of operations that held up the main thread.</summary>
public interface IWarnEvent
{
    void OnWarn(string name, int milliSecond);
}

/// <summary>A pooled tracker that tells its listeners the highest of its limits that the whole run exceeded.</summary>
public class ANRLoggingTimeTracker() : TimeTracker("Temp", 15), IPoolable
{
    public const int FirstWarnMilliSeconds = 2500;
    public const int SecondWarnMilliSeconds = 1250;

    static readonly SimplePool<ANRLoggingTimeTracker> Pool = new();
    public static readonly List<IWarnEvent> listeners = [];

    readonly List<int> CheckMilliseconds = [];

    /// <summary>Without limits of its own the tracker warns from 1.25 and from 2.5 seconds on.</summary>
    public static ANRLoggingTimeTracker Get(string name, params int[]? checkMilliseconds)
    {
        var tracker = Pool.Get();
        tracker.Name = name;
        tracker.CheckMilliseconds.AddRange(checkMilliseconds is { Length: > 0 }
            ? checkMilliseconds
            : [FirstWarnMilliSeconds, SecondWarnMilliSeconds]);
        return tracker;
    }

    public void AddCheckMillisecond(int millisecond) => CheckMilliseconds.Add(millisecond);

    public int TrySendLog()
    {
        CheckPoint(Name + " :: End Process");
        var elapsed = Stopwatch.ElapsedMilliseconds;
        foreach (var limit in CheckMilliseconds.Where(limit => elapsed > limit).OrderDescending().Take(1))
            foreach (var listener in listeners)
                listener.OnWarn(Name, limit);
        Debugger.Verbose(ExportDebugLog());
        return ZelqConstants.Success;
    }

    public override string ExportDebugLog() =>
        Count >= 3 ? base.ExportDebugLog() : $"TimeTracker_{Name} : Total {Stopwatch.ElapsedMilliseconds}ms";

    public override void Dispose()
    {
        Pool.Abandon(this);
        base.Dispose();
    }

    public void OnPrepared()
    {
        MarkStart();
        Restart();
    }

    public void OnAbandoned()
    {
        TrySendLog();
        TimeTraces.Clear();
        // The limits belong to one use; the next one brings its own.
        CheckMilliseconds.Clear();
    }
}
