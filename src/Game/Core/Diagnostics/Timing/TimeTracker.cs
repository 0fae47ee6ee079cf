using System.Text;

namespace ZelqModule.Utility;

/// <summary>One step of a measurement, in milliseconds.</summary>
public record struct TimeTrace(long totalTime, long elapsedTime, string message);

/// <summary>Measures an operation in steps: the caller marks check points, the tracker reports the time of each.</summary>
public class TimeTracker : IDisposable
{
    const string Start = "Start";
    const int StepsInRow = 10;
    const int StepsInChunk = 15;

    protected readonly List<TimeTrace> TimeTraces;

    public TimeTracker(string name, int capacity)
    {
        Name = name;
        TimeTraces = new List<TimeTrace>(capacity);
        MarkStart();
    }

    public string Name { get; set; }
    public StopClock Stopwatch { get; } = new();

    public int Count => TimeTraces.Count;
    public long TotalElapsedTime => Stopwatch.ElapsedMilliseconds;
    public long LastElapsedTime => TimeTraces.LastOrDefault().elapsedTime;
    public IReadOnlyList<TimeTrace> GetTimeTraces => TimeTraces;

    public void SetName(string name) => Name = name;

    public virtual int CheckPoint(string msg)
    {
        var now = Stopwatch.ElapsedMilliseconds;
        TimeTraces.Add(new(now, now - TimeTraces.LastOrDefault().totalTime, msg));
        return ZelqConstants.Success;
    }

    /// <summary>The step times in rows of ten, then each with its label.</summary>
    public virtual string ExportDebugLog()
    {
        var text = new StringBuilder("TimeTracker_" + Name + "\n");
        for (var i = 1; i < Count; i++)
            text.Append($" {TimeTraces[i].elapsedTime} ").Append(i == Count - 1 || i % StepsInRow == 0 ? '\n' : '|');
        text.Append("\n[Detailed]\n");
        for (var i = 1; i < Count; i++)
            text.Append($"[{i}] {TimeTraces[i].message}: {TimeTraces[i].elapsedTime}ms\n");
        return text.ToString();
    }

    /// <summary>The step times in chunks of fifteen; one empty chunk when there are none.</summary>
    public IEnumerable<long[]> ExportImpalaLog()
    {
        var steps = TimeTraces.Skip(1).Select(trace => trace.elapsedTime);
        return steps.Chunk(StepsInChunk).DefaultIfEmpty([]);
    }

    public int Stop()
    {
        Stopwatch.Stop();
        return ZelqConstants.Success;
    }

    public int Restart()
    {
        Stopwatch.Restart();
        return ZelqConstants.Success;
    }

    public virtual void Dispose() => TimeTraces.Clear();

    protected void MarkStart()
    {
        if (!TimeTraces.Exists(trace => trace.message == Start))
            TimeTraces.Add(new(0, 0, Start));
    }
}
