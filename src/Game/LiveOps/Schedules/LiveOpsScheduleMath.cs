/*
 * Answers which window of a schedule a time falls in, whether it is open, and when it starts, ends
 * or next begins. Weekly and absolute schedules are worked out here from the anchor: GetCycleIndex
 * gives an index, GetCycleStart turns it back into a date, and GetActiveEnd adds the open length.
 * Monthly schedules, lists and schedules with a minimum start leave the question of the open
 * window to LiveOpsCalendar. No state is kept, so callers must pass a time already read from the
 * schedule's own clock.
 */
namespace ZelqModule.LiveOps;

/// <summary>
/// Cycles of a schedule. All dates are readings of the schedule's own clock, and a day is 24 hours. An index counts windows, so a week
/// with three starts has three. Dates beyond the year 9999 throw.
/// </summary>
[NonTryCatchable]
public static class LiveOpsScheduleMath
{
    /// <summary>
    /// It must stay -1: NextCycleStart adds one to it to reach window 0 when the anchor still lies
    /// ahead.
    /// </summary>
    public const int NoCycle = -1;

    public static int GetCycleIndex(LiveOpsSchedule? schedule, DateTime t)
    {
        if (schedule is null or { Type: LiveOpsScheduleType.List })
            return NoCycle;
        if (schedule.Type == LiveOpsScheduleType.Monthly)
            return LiveOpsCalendar.TryPrevious(schedule, t, out var window) ? LiveOpsCalendar.MonthIndex(schedule, window.Start) : NoCycle;
        if (t < schedule.Anchor)
            return NoCycle;
        if (schedule.Type == LiveOpsScheduleType.Absolute)
            return 0;
        if (schedule.CycleDays <= 0)
            return NoCycle;

        // With a cycle of 7 days and offsets 0, 2, 4, a time 10 days after the anchor gives cycle
        // 1, day 3. The search goes back from the last start to offset 2, so the index is 1 * 3 +
        // 1 = 4. Offsets must ascend for this to work.
        var (cycle, day) = Math.DivRem((t - schedule.Anchor).Days, schedule.CycleDays);
        var start = schedule.StartsPerCycle - 1;
        while (start > 0 && day < schedule.StartDayOffsets![start])
            start--;
        return cycle * schedule.StartsPerCycle + start;
    }

    public static DateTime GetCycleStart(LiveOpsSchedule schedule, int cycleIndex)
    {
        if (schedule.Type == LiveOpsScheduleType.Absolute)
            return schedule.Anchor;
        if (schedule.Type == LiveOpsScheduleType.Monthly)
            return LiveOpsCalendar.MonthlyStart(schedule, cycleIndex);
        var (cycle, start) = Math.DivRem(cycleIndex, schedule.StartsPerCycle);
        // Index 4 of three starts a week splits into cycle 1, start 1, hence 7 + 2 = 9 days after
        // the anchor. The cast to double keeps a large product from overflowing an int, so AddDays
        // throws instead.
        return schedule.Anchor.AddDays((double)schedule.CycleDays * cycle + (start > 0 ? schedule.StartDayOffsets![start] : 0));
    }

    /// <summary>The last second of a cycle's open part; the end of an absolute schedule.</summary>
    public static DateTime GetActiveEnd(LiveOpsSchedule schedule, int cycleIndex)
    {
        if (schedule.Type == LiveOpsScheduleType.Absolute)
            return schedule.End;
        var start = GetCycleStart(schedule, cycleIndex);
        // Minutes take precedence over days when both are set. A start at 10:00 with 90 minutes
        // ends at 11:29:59.
        var end = schedule.ActiveMinutes >= 1 ? start.AddMinutes(schedule.ActiveMinutes) : start.AddDays(schedule.ActiveDays);
        return end.AddSeconds(-1);
    }

    public static bool IsActivePeriod(LiveOpsSchedule? schedule, DateTime t)
    {
        if (schedule is null)
            return false;
        if (GoesByWindows(schedule))
            return LiveOpsCalendar.TryCurrent(schedule, t, out _);
        var index = GetCycleIndex(schedule, t);
        // The index is tested before GetActiveEnd so that NoCycle never reaches it. The schedule's
        // end is exclusive, while the active end is the last second that still counts.
        return t < schedule.End && index >= 0 && t <= GetActiveEnd(schedule, index);
    }

    /// <param name="start">Also set when it lies beyond the schedule's end.</param>
    public static bool TryGetNextStart(LiveOpsSchedule? schedule, DateTime t, out DateTime start)
    {
        start = default;
        switch (schedule)
        {
            case { Type: LiveOpsScheduleType.Monthly or LiveOpsScheduleType.List }:
                var hasNext = LiveOpsCalendar.TryNext(schedule, t, out var window);
                start = window.Start;
                return hasNext;
            // From the anchor on, an absolute schedule has no further start and falls through to
            // the default case.
            case { Type: LiveOpsScheduleType.Absolute } when t < schedule.Anchor:
                start = schedule.Anchor;
                return start < schedule.End;
            case { Type: LiveOpsScheduleType.Weekly, CycleDays: >= 1 }:
                start = NextCycleStart(schedule, t);
                return start < schedule.End;
            default:
                return false;
        }
    }

    /// <summary>Of a weekly schedule; the last of all dates when the calendar has no room for it.</summary>
    public static DateTime NextCycleStart(LiveOpsSchedule schedule, DateTime t)
    {
        try
        {
            return GetCycleStart(schedule, GetCycleIndex(schedule, t) + 1);
        }
        catch (ArgumentOutOfRangeException)
        {
            // This value fails the callers' test against the schedule's end, even an unlimited
            // one, so the result is no next start rather than an exception.
            return DateTime.MaxValue;
        }
    }

    public static bool TryGetCurrentStart(LiveOpsSchedule? schedule, DateTime t, out DateTime start)
    {
        start = default;
        if (!IsActivePeriod(schedule, t))
            return false;
        start = GoesByWindows(schedule!) ? CurrentWindow(schedule!, t).Start : GetCycleStart(schedule!, GetCycleIndex(schedule, t));
        return true;
    }

    public static bool TryGetCurrentEnd(LiveOpsSchedule? schedule, DateTime t, out DateTime end)
    {
        end = default;
        // An open-ended schedule is active but has no end to report, unless windows decide. The
        // first test also rules out null for what follows.
        if (!IsActivePeriod(schedule, t) || schedule!.IsOpenEnded && !GoesByWindows(schedule))
            return false;
        end = GoesByWindows(schedule) ? CurrentWindow(schedule, t).End : GetActiveEnd(schedule, GetCycleIndex(schedule, t));
        return true;
    }

    static bool GoesByWindows(LiveOpsSchedule schedule) => LiveOpsCalendar.IsCalendar(schedule) || schedule.MinimumStart is not null;

    /// <summary>
    /// Callers ask only after IsActivePeriod has found a window for the same time, so the default
    /// is just a formal fallback.
    /// </summary>
    static LiveOpsWindow CurrentWindow(LiveOpsSchedule schedule, DateTime t) =>
        LiveOpsCalendar.TryCurrent(schedule, t, out var window) ? window : default;
}
