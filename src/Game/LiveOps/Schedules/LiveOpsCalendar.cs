/*
 * Finds the window of a schedule that is open at a date, the last one that started and the next
 * one to start. TryPrevious and TryNext choose the way by kind: cycles and months are first found
 * as an index, which TryWindow turns into a window; lists ask their entries and compare the
 * starts; a pinned schedule carries its single window itself. TryCurrent and Select are built on
 * these two. A window may be filled in even when the answer is false, so callers must go by the
 * result.
 */
namespace ZelqModule.LiveOps;

/// <summary>The previous, current and next window of any schedule. A window beyond the year 9999 is none.</summary>
[NonTryCatchable]
public static class LiveOpsCalendar
{
    /// <summary>It has no cycles of one length: monthly, a list, or a pinned copy.</summary>
    public static bool IsCalendar(LiveOpsSchedule? schedule) =>
        schedule is { Type: LiveOpsScheduleType.Monthly or LiveOpsScheduleType.List } or { PinnedStart: not null };

    /// <summary>The start in a month, counted from the anchor's; the last of all dates when that month has none.</summary>
    public static DateTime MonthlyStart(LiveOpsSchedule schedule, int monthIndex)
    {
        // Months are counted through from the year 0, so January 2024 is 24289 and (24289 - 1) /
        // 12 gives 2024 back. 13 is January of year 1 and 120000 December 9999, the limits of
        // DateTime.
        var months = (long)monthIndex + schedule.Anchor.Year * 12 + schedule.Anchor.Month;
        if (months is < 13 or > 120_000)
            return DateTime.MaxValue;
        var first = new DateTime((int)(months - 1) / 12, (int)(months - 1) % 12 + 1, 1);
        // Days from the 1st to the wanted weekday, plus whole weeks. If the 1st is a Wednesday,
        // the second Monday is (1 - 3 + 7) % 7 + 7 = 12 days on, the 13th.
        var days = (schedule.MonthlyDay - first.DayOfWeek + 7) % 7 + (schedule.StartOccurrence - 1) * 7;
        // A fifth occurrence often falls outside the month, which then has no start.
        return days < DateTime.DaysInMonth(first.Year, first.Month) ? first.AddDays(days) + schedule.StartTime : DateTime.MaxValue;
    }

    /// <summary>
    /// 0 is the anchor's month, and earlier months are negative.
    /// </summary>
    internal static int MonthIndex(LiveOpsSchedule schedule, DateTime t) =>
        (t.Year - schedule.Anchor.Year) * 12 + t.Month - schedule.Anchor.Month;

    /// <summary>
    /// The latest window to start may be over already, hence the second test.
    /// </summary>
    public static bool TryCurrent(LiveOpsSchedule? schedule, DateTime t, out LiveOpsWindow window) =>
        TryPrevious(schedule, t, out window) && window.Contains(t);

    /// <summary>The latest window that starts at or before a date.</summary>
    public static bool TryPrevious(LiveOpsSchedule? schedule, DateTime t, out LiveOpsWindow window)
    {
        window = default;
        if (schedule is null)
            return false;
        if (schedule.PinnedStart is { } pinned)
        {
            window = new(schedule, pinned, schedule.PinnedEnd ?? schedule.End, schedule.WindowEndInclusive);
            return t >= pinned;
        }
        if (schedule.Type == LiveOpsScheduleType.List)
            return TryPreviousOfList(schedule, t, out window);

        // Date sums beyond the range of DateTime throw ArgumentOutOfRangeException, which is taken
        // as no window.
        try
        {
            var index = schedule.Type == LiveOpsScheduleType.Monthly ? PreviousMonth(schedule, t) : PreviousCycle(schedule, t);
            return index >= 0 && LiveOpsScheduleMath.GetCycleStart(schedule, index) <= t && TryWindow(schedule, index, out window);
        }
        catch (ArgumentOutOfRangeException)
        {
            return false;
        }
    }

    static int PreviousMonth(LiveOpsSchedule schedule, DateTime t)
    {
        // After the schedule's end the search begins in the month of its last tick: with an end at
        // midnight on March 1 that is February.
        var index = MonthIndex(schedule, t >= schedule.End ? schedule.End.AddTicks(-1) : t);
        // Goes back over months that have no start or whose start is still ahead of the date. It
        // runs down to -1 when nothing fits, which TryPrevious reads as none.
        for (; index >= 0; index--)
        {
            var start = MonthlyStart(schedule, index);
            if (start <= t && start >= schedule.Anchor && start < schedule.End)
                break;
        }
        return index;
    }

    static int PreviousCycle(LiveOpsSchedule schedule, DateTime t)
    {
        // DateTime.MaxValue stands for no end. After a real end the index is taken one second
        // before it, so that the last cycle is found.
        var isOver = schedule.End != DateTime.MaxValue && t >= schedule.End;
        return LiveOpsScheduleMath.GetCycleIndex(schedule, isOver ? schedule.End.AddSeconds(-1) : t);
    }

    static bool TryPreviousOfList(LiveOpsSchedule list, DateTime t, out LiveOpsWindow window)
    {
        window = default;
        // Of equal starts the earlier entry wins. A window without a schedule marks that nothing
        // is found yet.
        foreach (var entry in list.Entries ?? [])
            if (TryPrevious(entry, t, out var found) && (window.Schedule is null || found.Start > window.Start))
                window = found;
        // Testing the latest start is enough, because if that is before the list's minimum, the
        // others are too.
        return window.Schedule is not null && !IsTooEarly(list, window.Start);
    }

    /// <summary>The first window that starts after a date.</summary>
    public static bool TryNext(LiveOpsSchedule? schedule, DateTime t, out LiveOpsWindow window)
    {
        window = default;
        // A pinned schedule has no next window, not even for a date before its start.
        if (schedule is null or { PinnedStart: not null })
            return false;
        if (schedule.Type == LiveOpsScheduleType.List)
            return TryNextOfList(schedule, t, out window);

        try
        {
            var index = schedule.Type == LiveOpsScheduleType.Monthly ? NextMonth(schedule, t) : NextCycle(schedule, t);
            return index >= 0 && TryWindow(schedule, index, out window);
        }
        catch (ArgumentOutOfRangeException)
        {
            return false;
        }
    }

    static int NextMonth(LiveOpsSchedule schedule, DateTime t)
    {
        // The search begins in the date's own month, whose start may still be ahead, but not
        // before the anchor's month.
        for (var index = Math.Max(MonthIndex(schedule, t), 0); index <= MonthIndex(schedule, DateTime.MaxValue); index++)
        {
            var start = MonthlyStart(schedule, index);
            // This must come before the test against the end: MaxValue would pass for a start
            // beyond it and stop the search at a month that merely has no start.
            if (start == DateTime.MaxValue)
                continue;
            if (start >= schedule.End)
                break;
            if (start > t && start >= schedule.Anchor && !IsTooEarly(schedule, start))
                return index;
        }
        return LiveOpsScheduleMath.NoCycle;
    }

    static int NextCycle(LiveOpsSchedule schedule, DateTime t)
    {
        var from = schedule.MinimumStart > t ? schedule.MinimumStart.Value : t;
        var start = from;
        // Looks for a cycle that starts exactly at the minimum, since the search for the next
        // start looks beyond the date it is given. When one is found, start keeps its value of
        // from.
        var startsThen = from > t && TryPrevious(schedule, from, out var window) && window.Start == from;
        return startsThen || LiveOpsScheduleMath.TryGetNextStart(schedule, from, out start)
            ? LiveOpsScheduleMath.GetCycleIndex(schedule, start)
            : LiveOpsScheduleMath.NoCycle;
    }

    static bool TryNextOfList(LiveOpsSchedule list, DateTime t, out LiveOpsWindow window)
    {
        window = default;
        foreach (var entry in list.Entries ?? [])
        {
            var isFound = TryNext(entry, t, out var found);
            // An entry doesn't know the list's minimum, so one that starts too early is asked
            // again from there, first for a start right at the minimum, then for a later one. The
            // minimum may itself lie in the past, so the new start is tested against the date too.
            if (list.MinimumStart is { } minimum && (!isFound || found.Start < minimum))
                isFound = (TryPrevious(entry, minimum, out found) && found.Start == minimum || TryNext(entry, minimum, out found))
                    && found.Start > t;
            if (isFound && (window.Schedule is null || found.Start < window.Start))
                window = found;
        }
        return window.Schedule is not null;
    }

    /// <summary>Of a list, the entry that has begun last, or else the one that begins first. Any other schedule is its own.</summary>
    public static LiveOpsSchedule Select(LiveOpsSchedule schedule, DateTime t)
    {
        if (schedule is not { Type: LiveOpsScheduleType.List, Entries: [var first, ..] })
            return schedule;
        // A window that has begun is preferred even when it is over and another is coming. The
        // first entry serves when there is neither.
        return TryPrevious(schedule, t, out var window) || TryNext(schedule, t, out window) ? window.Schedule : first;
    }

    /// <summary>
    /// Without a minimum the comparison with null is false, so no start is too early.
    /// </summary>
    static bool IsTooEarly(LiveOpsSchedule schedule, DateTime start) => start < schedule.MinimumStart;

    static bool TryWindow(LiveOpsSchedule schedule, int index, out LiveOpsWindow window)
    {
        window = default;
        var start = LiveOpsScheduleMath.GetCycleStart(schedule, index);
        if (start >= schedule.End || IsTooEarly(schedule, start))
            return false;
        var end = LiveOpsScheduleMath.GetActiveEnd(schedule, index);
        // A window that reaches the schedule's end is cut there and excludes that moment, unless
        // WindowEndInclusive is set. With an end on the 5th, a window from the 1st to the 8th
        // stops at the 5th; with the flag it keeps the 8th and includes it.
        var isCut = end >= schedule.End && !schedule.WindowEndInclusive;
        window = new(schedule, start, isCut ? schedule.End : end, EndInclusive: !isCut);
        return true;
    }
}
