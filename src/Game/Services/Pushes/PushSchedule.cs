namespace Orbolo;

/// <summary>When a notification is due. All times are local unless their names say otherwise.</summary>
public static class PushSchedule
{
    /// <summary>The offset that stands for the last day of a window.</summary>
    public const int LastDay = -1;

    const int WindowsTried = 32;

    /// <summary>The first time at or after the start that the clock shows this hour.</summary>
    public static DateTime StartDayAt(DateTime startLocal, int hour) =>
        startLocal.Date.AddHours(hour) is var at && at < startLocal ? at.AddDays(1) : at;

    /// <summary>The last time before the end that the clock shows this hour.</summary>
    public static DateTime LastBeforeEnd(DateTime endLocal, int hour) =>
        endLocal.Date.AddHours(hour) is var at && at < endLocal ? at : at.AddDays(-1);

    /// <summary>The player has been here on that day.</summary>
    public static bool IsVisitedDay(DateTime pushDate) => pushDate.Date == DateTimeWrapper.Now.Date;

    public static DateTime ToLocal(DateTime utc) => LiveOpsContentSchedule.InScheduleTime(LiveOpsTimeMode.Local, utc);

    public static DateTime ToUtc(DateTime local) => LiveOpsContentSchedule.ToUtc(LiveOpsTimeMode.Local, local);

    public static LiveOpsSchedule? LiveSchedule(string eventId, LiveOpsSchedule? fallback) =>
        LiveOps.TryGetEvent(eventId, out var model) ? model.Schedule : fallback;

    /// <summary>Finds the next window of an event in which a day's hour still lies ahead.</summary>
    /// <param name="offset">Days from the window's start, or <see cref="LastDay"/>.</param>
    public static bool TryGetEventDate(
        LiveOpsSchedule? current, LiveOpsSchedule? upcoming, DateTime now, int hour, int offset, out DateTime date)
    {
        date = default;
        if (current is null)
            return false;
        upcoming ??= current;
        if (!LiveOpsCalendar.TryCurrent(current, In(current, now), out var window)
            && !LiveOpsCalendar.TryNext(upcoming, In(upcoming, now), out window))
            return false;

        for (var tried = 0; tried < WindowsTried; tried++)
        {
            var start = From(window.Schedule, window.Start);
            var endExclusive = From(window.Schedule, window.EndExclusive);
            var candidate = offset < 0 ? LastBeforeEnd(endExclusive, hour) : StartDayAt(start.AddDays(offset), hour);
            if (candidate > now && candidate >= start && candidate < endExclusive)
            {
                date = candidate;
                return true;
            }
            var began = window.Schedule.TimeMode == upcoming.TimeMode ? window.Start : In(upcoming, start);
            if (!LiveOpsCalendar.TryNext(upcoming, began > In(upcoming, now) ? began : In(upcoming, now), out window))
                return false;
        }
        return false;
    }

    /// <summary>
    /// Whether the event is open then, as far as is known. The result of a cycle that the player is in may come after it.
    /// </summary>
    [NonTryCatchable]
    public static bool AllowsEventDate(string? eventId, DateTime localDate, bool isResult)
    {
        if (string.IsNullOrEmpty(eventId) || !LiveOps.TryGetEvent(eventId, out var model))
            return true;
        var cycle = LiveOpsCycleHelper.GetCurrentCycle(eventId);
        if (cycle.IsParticipating && (isResult || ToUtc(localDate) < cycle.EndUtc) && LiveOps.Gate(eventId, 1).StateAllowsActive)
            return true;
        if (LiveOps.TryGetEventForCycle(eventId, out var pinned) && IsOpen(pinned)
            && LiveOpsScheduleMath.TryGetCurrentEnd(pinned.Schedule, In(pinned.Schedule, DateTimeWrapper.Now), out var end)
            && In(pinned.Schedule, localDate) <= end)
            return true;
        return IsOpen(model);

        bool IsOpen(LiveOpsEventModel of) =>
            LiveOps.StateAllowsActive(of.State) && LiveOpsScheduleMath.IsActivePeriod(of.Schedule, In(of.Schedule, localDate));
    }

    static DateTime In(LiveOpsSchedule schedule, DateTime local) => schedule.TimeMode == LiveOpsTimeMode.Utc ? ToUtc(local) : local;

    static DateTime From(LiveOpsSchedule schedule, DateTime time) => schedule.TimeMode == LiveOpsTimeMode.Utc ? ToLocal(time) : time;
}
