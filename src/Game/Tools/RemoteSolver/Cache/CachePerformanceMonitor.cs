/*
 * Measures named operations and gathers the results in one PerformanceMetrics per name.
 * TimeOperation and its async twin run the work and hand duration and outcome to RecordOperation.
 * A timer regularly calls GenerateReport, which joins copies of the metrics with the memory usage
 * of all registered caches and raises OnPerformanceReport. Dispose stops the timer, and the
 * metrics remain readable.
 */
using Stopwatch = System.Diagnostics.Stopwatch;

namespace ZelqPlatform.RemoteSolver;

public sealed record PerformanceReport(DateTime Timestamp, Dictionary<string, PerformanceMetrics> Metrics,
    MemoryUsageStatistics MemoryUsage)
{
    public override string ToString() => $"[{Timestamp:yyyy-MM-dd HH:mm:ss}] {string.Join(", ", Metrics.Values)} | {MemoryUsage}";
}

/// <summary>Times operations by name, and reports on them at intervals, from a worker.</summary>
[NonTryCatchable]
public sealed class CachePerformanceMonitor : IDisposable
{
    /// <summary>
    /// Guards the dictionary. Timed work and report handlers run outside it, so they may call back
    /// into the monitor.
    /// </summary>
    readonly Lock _lock = new();
    readonly Dictionary<string, PerformanceMetrics> _metrics = [];
    readonly System.Threading.Timer _reportingTimer;
    bool _disposed;

    public CachePerformanceMonitor(TimeSpan? reportingInterval = null)
    {
        var interval = reportingInterval ?? TimeSpan.FromMinutes(1);
        // The first report comes after one full interval, not at once.
        _reportingTimer = new(GenerateReport, null, interval, interval);
    }

    public event Action<PerformanceReport>? OnPerformanceReport;

    /// <summary>
    /// An exception from the work still reaches the caller, but is counted as a failure first. A
    /// null action counts as a success, and with an empty name the work runs unrecorded.
    /// </summary>
    public void TimeOperation(string? operation, Action? action)
    {
        var watch = Stopwatch.StartNew();
        var success = false;
        try
        {
            action?.Invoke();
            success = true;
        }
        finally
        {
            RecordOperation(operation, watch.Elapsed, success);
        }
    }

    public async Task TimeOperationAsync(string? operation, Func<Task>? action)
    {
        var watch = Stopwatch.StartNew();
        var success = false;
        try
        {
            await (action?.Invoke() ?? Task.CompletedTask);
            success = true;
        }
        finally
        {
            RecordOperation(operation, watch.Elapsed, success);
        }
    }

    internal void RecordOperation(string? operation, TimeSpan duration, bool success = true)
    {
        if (string.IsNullOrEmpty(operation))
            return;
        lock (_lock)
        {
            if (!_metrics.TryGetValue(operation, out var metrics))
                _metrics[operation] = metrics = new(operation);
            metrics.RecordOperation(duration, success);
        }
    }

    /// <summary>Copies.</summary>
    public Dictionary<string, PerformanceMetrics> GetMetrics()
    {
        // Cloned under the lock, so a report keeps its numbers while new operations are being
        // recorded.
        lock (_lock)
            return _metrics.ToDictionary(static metrics => metrics.Key, static metrics => metrics.Value.Clone());
    }

    public void ResetMetrics()
    {
        lock (_lock)
        {
            // The names stay in the dictionary with zeroed counters, so they go on showing up in
            // reports.
            foreach (var metrics in _metrics.Values)
                metrics.Reset();
        }
    }

    public PerformanceReport GenerateReport()
    {
        var report = new PerformanceReport(Time.UtcNow, GetMetrics(), CacheMemoryManager.GetMemoryUsage());
        // Handlers run on the calling thread, and what they throw goes to the caller.
        OnPerformanceReport?.Invoke(report);
        return report;
    }

    void GenerateReport(object? state)
    {
        // This overload is the timer's callback. An exception that escaped on that worker thread
        // would end the process, so it is written to the console instead.
        try
        {
            GenerateReport();
        }
        catch (Exception exception)
        {
            Console.WriteLine("Error generating performance report: " + exception.Message);
        }
    }

    public void Dispose()
    {
        if (_disposed)
            return;
        _reportingTimer.Dispose();
        _disposed = true;
    }
}
