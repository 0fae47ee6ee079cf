/*
 * Collects the counts and durations of one named operation. RecordOperation adds a run, Reset
 * starts over, and Clone takes a copy; these three share a lock, so none of them sees another half
 * done. CachePerformanceMonitor keeps one instance per name and passes clones to its reports.
 */
namespace ZelqPlatform.RemoteSolver;

/// <summary>How often one operation ran, and how long it took.</summary>
[NonTryCatchable]
public sealed class PerformanceMetrics(string operation)
{
    readonly Lock _lock = new();

    public string Operation { get; } = operation ?? throw new ArgumentNullException(nameof(operation));
    public long TotalOperations { get; private set; }
    public long SuccessfulOperations { get; private set; }
    public long FailedOperations { get; private set; }
    public TimeSpan TotalDuration { get; private set; }
    /// <summary>
    /// The extremes start reversed, so the first duration replaces both. Until then they hold these
    /// limits, so check TotalOperations before showing them.
    /// </summary>
    public TimeSpan MinDuration { get; private set; } = TimeSpan.MaxValue;
    public TimeSpan MaxDuration { get; private set; } = TimeSpan.MinValue;

    public double SuccessRate => TotalOperations == 0 ? 0 : (double)SuccessfulOperations / TotalOperations;
    /// <summary>
    /// Whole ticks, with the remainder dropped: 10 ticks over 3 runs give 3. Without any run it is
    /// zero.
    /// </summary>
    public TimeSpan AverageDuration => TotalOperations == 0 ? TimeSpan.Zero : new(TotalDuration.Ticks / TotalOperations);

    public void RecordOperation(TimeSpan duration, bool success)
    {
        lock (_lock)
        {
            TotalOperations++;
            // Failed runs count towards the durations too: a success of 10 ms and a failure of 30
            // ms give an average of 20 ms and a success rate of 0.5.
            TotalDuration += duration;
            if (success)
                SuccessfulOperations++;
            else
                FailedOperations++;
            MinDuration = duration < MinDuration ? duration : MinDuration;
            MaxDuration = duration > MaxDuration ? duration : MaxDuration;
        }
    }

    public void Reset()
    {
        lock (_lock)
        {
            TotalOperations = SuccessfulOperations = FailedOperations = 0;
            TotalDuration = TimeSpan.Zero;
            MinDuration = TimeSpan.MaxValue;
            MaxDuration = TimeSpan.MinValue;
        }
    }

    public PerformanceMetrics Clone()
    {
        lock (_lock)
        {
            // The values on the right are this instance's. The clone has its own lock and no
            // longer follows the source.
            return new(Operation)
            {
                TotalOperations = TotalOperations,
                SuccessfulOperations = SuccessfulOperations,
                FailedOperations = FailedOperations,
                TotalDuration = TotalDuration,
                MinDuration = MinDuration,
                MaxDuration = MaxDuration,
            };
        }
    }

    public override string ToString() =>
        $"{Operation}: {TotalOperations} ops, {SuccessRate:P2} success, avg {AverageDuration.TotalMilliseconds:F2}ms";
}
