namespace ZelqModule.Utility;

/// <summary>Keeps trackers by key, for code that starts and ends a measurement in different places. An unknown key gives nothing.</summary>
public class TimeTrackerHolder
{
    readonly Dictionary<string, TimeTracker> TimeTrackers = [];

    public TimeTracker StartTimeCheck(string key, string? name = null) => TimeTrackers[key] = new TimeTracker(name ?? key, 15);

    public TimeTracker? GetTimeTracker(string key) => TimeTrackers.GetValueOrDefault(key);

    public TimeTracker? CheckTime(string key, string endTaskName)
    {
        var tracker = GetTimeTracker(key);
        tracker?.CheckPoint(endTaskName);
        return tracker;
    }

    public TimeTracker? Stop(string key)
    {
        var tracker = GetTimeTracker(key);
        tracker?.Stop();
        return tracker;
    }

    public TimeTracker? Restart(string key)
    {
        var tracker = GetTimeTracker(key);
        tracker?.Restart();
        return tracker;
    }

    /// <summary>Stops the tracker, logs its report and forgets it.</summary>
    public TimeTracker? EndTimeTracking(string key)
    {
        var tracker = Stop(key);
        if (tracker is null)
            return null;

        TimeTrackers.Remove(key);
        Debugger.Verbose(tracker.ExportDebugLog());
        return tracker;
    }

    public int Clear()
    {
        foreach (var tracker in TimeTrackers.Values)
            tracker?.Dispose();
        TimeTrackers.Clear();
        return ZelqConstants.Success;
    }
}
