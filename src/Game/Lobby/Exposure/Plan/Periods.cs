namespace Orbolo.PopupExposure;

/// <summary>The first seven days after the installation, in which the daily reward is offered.</summary>
public static class DailyRewardWindow
{
    public static readonly TimeSpan Length = TimeSpan.FromDays(7);

    public static bool IsOpen => IsOpenAt(TimeHelper.Now);

    /// <param name="at">In the device's time zone.</param>
    public static bool IsOpenAt(DateTime at) => IsWithin(at, DateTimeWrapper.ToLocal(Profile.InstallTime.ToUniversalTime()));

    public static bool IsWithin(DateTime now, DateTime installTime) => now - installTime <= Length;
}

/// <summary>When an event's present period ends.</summary>
public static class OperatingPeriod
{
    /// <summary>The next time after now that it is this hour of this weekday.</summary>
    public static DateTime NextWeeklyEndUtc(DateTime nowUtc, DayOfWeek day, int hour)
    {
        var end = nowUtc.Date.AddDays((day - nowUtc.DayOfWeek + 7) % 7).AddHours(hour);
        return end > nowUtc ? end : end.AddDays(7);
    }

    /// <summary>The moment after the last second of the schedule's open window.</summary>
    public static DateTime CurrentEndUtc(LiveOpsSchedule? schedule, DateTime nowUtc, DateTime fallbackUtc)
    {
        if (schedule is null)
            return fallbackUtc;
        var now = LiveOpsContentSchedule.InScheduleTime(schedule, nowUtc);
        return LiveOpsScheduleMath.TryGetCurrentEnd(schedule, now, out var end)
            ? LiveOpsContentSchedule.ToUtc(schedule, end).AddSeconds(1)
            : fallbackUtc;
    }
}

[NonTryCatchable]
public static class BoundedWait
{
    /// <summary>Waits for something no longer than some real seconds, and answers whether it came.</summary>
    public static async Task<bool> UntilAsync(Func<bool> condition, float timeoutSec, CancellationToken token)
    {
        var deadline = Time.Real + timeoutSec;
        await Wait.Until(() => condition() || Time.Real >= deadline, token);
        return condition();
    }
}
