/*
 * Finds the rounds of an event: which one runs, when it starts and ends, when the next begins and
 * when its day turns over. A lookup picks a schedule through Get, or from the document alone for
 * the next start, moves the current time into that schedule's clock, calculates there and converts
 * the results back to UTC. Calendar schedules are answered by LiveOpsCalendar, the others by the
 * cycle index of LiveOpsScheduleMath. Mixing the two clocks would shift rounds by the UTC offset.
 */
namespace Orbolo;

/// <summary>
/// The rounds of the game's events, in UTC; an end is the first moment after a round. <c>session</c> reads today's document instead of what
/// the running cycle is pinned to, and never pins anything.
/// </summary>
public static partial class LiveOpsContentSchedule
{
    /// <summary>
    /// Doubles as an argument: TryGetRoundWindow takes it to mean the round that has begun last.
    /// </summary>
    const int NoRound = -1;

    public static LiveOpsSchedule Get(string eventId, bool session = false)
    {
        if (!session)
            return WithDefault(eventId, LiveOps.TryGetEventForCycle(eventId, out var pinned) ? pinned.Schedule : null);
        // A retained schedule goes before the document, so a document that changes meanwhile
        // doesn't move the rounds while one is retained.
        return WithDefault(eventId, LiveOps.TryGetRetainedHostSchedule(eventId, out var retained) ? retained : DocumentSchedule(eventId));
    }

    internal static LiveOpsSchedule? DocumentSchedule(string eventId) =>
        LiveOps.TryGetEvent(eventId, out var model) ? model.Schedule : null;

    public static DateTime InScheduleTime(LiveOpsSchedule schedule, DateTime utc) => InScheduleTime(schedule.TimeMode, utc);

    public static DateTime InScheduleTime(LiveOpsTimeMode mode, DateTime utc) => LiveOps.FromUtc(utc, mode);

    public static DateTime ToUtc(LiveOpsSchedule schedule, DateTime value) => ToUtc(schedule.TimeMode, value);

    /// <summary>
    /// The two extremes stand for an open start or end and must stay recognisable, so they are
    /// passed on without conversion.
    /// </summary>
    public static DateTime ToUtc(LiveOpsTimeMode mode, DateTime value) =>
        value == DateTime.MinValue || value == DateTime.MaxValue ? value : LiveOps.ToUtc(value, mode);

    /// <summary>Which of its week's starts runs now, from 0; -1 when none does.</summary>
    public static int GetActiveRound(string eventId, DateTime nowUtc, bool session = false)
    {
        var schedule = Get(eventId, session);
        return ActiveRound(schedule, InScheduleTime(schedule, nowUtc));
    }

    static int ActiveRound(LiveOpsSchedule schedule, DateTime now)
    {
        // A calendar's window carries the schedule it came from, and RoundOf counts by that one
        // rather than by the outer schedule.
        if (LiveOpsCalendar.IsCalendar(schedule))
            return LiveOpsCalendar.TryCurrent(schedule, now, out var window) ? RoundOf(window) : NoRound;
        var index = LiveOpsScheduleMath.GetCycleIndex(schedule, now);
        // The index counts starts, not weeks. With 3 starts per cycle, index 7 is round 7 % 3 = 1,
        // the second start of the third cycle.
        return index >= 0 && now < RoundEnd(schedule, index) ? index % schedule.StartsPerCycle : NoRound;
    }

    static int RoundOf(LiveOpsWindow window) =>
        LiveOpsScheduleMath.GetCycleIndex(window.Schedule, window.Start) % window.Schedule.StartsPerCycle;

    [NonTryCatchable]
    static DateTime RoundEnd(LiveOpsSchedule schedule, int index)
    {
        var end = LiveOpsScheduleMath.GetActiveEnd(schedule, index);
        // A weekly end gets one more second to become the first moment after the round, and the
        // schedule's own end then cuts off what lies beyond it.
        if (schedule.Type == LiveOpsScheduleType.Weekly)
            end = end.AddSeconds(1);
        return end < schedule.End ? end : schedule.End;
    }

    /// <summary>The round that runs now.</summary>
    public static bool TryGetWindow(string eventId, DateTime nowUtc, out DateTime startUtc, out DateTime endUtc, bool session = false)
    {
        startUtc = endUtc = default;
        // Once a round is known to run, the one that has begun last is that round, so NoRound is
        // enough to ask for it.
        return GetActiveRound(eventId, nowUtc, session) != NoRound
            && TryGetRoundWindow(eventId, nowUtc, NoRound, out startUtc, out endUtc, session);
    }

    /// <summary>A round of this cycle, running or not.</summary>
    /// <param name="round">-1 for the one that has begun last.</param>
    public static bool TryGetRoundWindow(
        string eventId, DateTime nowUtc, int round, out DateTime startUtc, out DateTime endUtc, bool session = false)
    {
        startUtc = endUtc = default;
        var schedule = Get(eventId, session);
        var now = InScheduleTime(schedule, nowUtc);
        if (round < NoRound)
            return false;
        if (LiveOpsCalendar.IsCalendar(schedule))
        {
            if (!LiveOpsCalendar.TryPrevious(schedule, now, out var window))
                return false;
            schedule = window.Schedule;
            // Just a weekly schedule without a pinned start goes on to the index calculation
            // below, which can also find a round that isn't running. In the other cases the window
            // found is the sole answer, and a different round number is refused.
            if (schedule is not { Type: LiveOpsScheduleType.Weekly, PinnedStart: null })
            {
                if (round >= 0 && round != RoundOf(window))
                    return false;
                startUtc = ToUtc(schedule, window.Start);
                endUtc = ToUtc(schedule, window.EndExclusive);
                return true;
            }
        }
        if (round >= schedule.StartsPerCycle || schedule.IsOpenEnded)
            return false;

        var index = LiveOpsScheduleMath.GetCycleIndex(schedule, now);
        if (schedule.Type == LiveOpsScheduleType.Weekly && round >= 0 && round != ActiveRound(schedule, now))
        {
            // The asked round is looked up in the cycle that today belongs to, even if it is over
            // or still to come. With 3 starts in 14 days, round 2 on day 20 after the anchor has
            // index 2 + 3 * (20 / 14) = 5. Before the anchor there is no cycle.
            var days = (now.Date - schedule.Anchor.Date).Days;
            index = days < 0 ? NoRound : round + schedule.StartsPerCycle * (days / schedule.CycleDays);
        }
        if (index < 0)
            return false;
        startUtc = ToUtc(schedule, LiveOpsScheduleMath.GetCycleStart(schedule, index));
        endUtc = ToUtc(schedule, RoundEnd(schedule, index));
        // A round that would start at or after the schedule's end has its end cut back to that
        // point, leaving an empty window, which counts as no round.
        return startUtc < endUtc;
    }

    public static bool TryGetNextStartUtc(string eventId, DateTime nowUtc, out DateTime startUtc)
    {
        // Reads the document and not the pinned cycle, so the answer follows a new document at
        // once.
        var schedule = WithDefault(eventId, DocumentSchedule(eventId));
        var hasNext = LiveOpsScheduleMath.TryGetNextStart(schedule, InScheduleTime(schedule, nowUtc), out var start);
        startUtc = hasNext ? ToUtc(schedule, start) : default;
        return hasNext;
    }

    /// <summary>When the event's next day begins: at the hour of its start, or with its end.</summary>
    /// <param name="fallback">Gives the hour while no round runs.</param>
    public static DateTime NextDailyResetUtc(LiveOpsSchedule? schedule, LiveOpsSchedule fallback, DateTime nowUtc)
    {
        if (schedule is not null && LiveOpsCalendar.TryCurrent(schedule, InScheduleTime(schedule, nowUtc), out var window))
        {
            var reset = NextDay(window.Start, InScheduleTime(schedule, nowUtc));
            // The last day of a round may be shorter than 24 hours, because the reset can't lie
            // after the round's end.
            return ToUtc(schedule, reset > window.EndExclusive ? window.EndExclusive : reset);
        }
        var now = InScheduleTime(fallback, nowUtc);
        // Between rounds the hour comes from the fallback's latest start, or from its anchor
        // before the first one.
        return ToUtc(fallback, NextDay(LiveOpsCalendar.TryPrevious(fallback, now, out window) ? window.Start : fallback.Anchor, now));
    }

    /// <summary>None of the event's rounds lasts longer.</summary>
    public static TimeSpan LongestRound(string eventId) => LongestWindow(Get(eventId, session: true));

    /// <summary>
    /// An upper bound rather than the playing time: a weekly event with 3 active days every 2 weeks
    /// gives 14 days.
    /// </summary>
    static TimeSpan LongestWindow(LiveOpsSchedule schedule) => schedule.Type switch
    {
        LiveOpsScheduleType.List => schedule.Entries!.Max(LongestWindow),
        LiveOpsScheduleType.Absolute => schedule.End - schedule.Anchor,
        LiveOpsScheduleType.Weekly => TimeSpan.FromDays(schedule.CycleDays),
        _ => TimeSpan.FromDays(31),
    };

    /// <summary>
    /// The result is later than now. With an anchor on Monday 08:00, Wednesday 07:59 gives
    /// Wednesday 08:00, and Wednesday 08:00 gives Thursday 08:00. Less than a day before the anchor
    /// it gives the anchor itself.
    /// </summary>
    static DateTime NextDay(DateTime anchor, DateTime now) => anchor.AddDays(Math.Floor((now - anchor).TotalDays) + 1);

    public static bool TryReadSavedWindow(long startTicks, long endTicks, out DateTime startUtc, out DateTime endUtc)
    {
        // The ticks are checked before a DateTime is made of them, since its constructor throws
        // outside its range. Zero, as in a record never filled, is no window.
        var isWindow = 0 < startTicks && startTicks < endTicks && endTicks <= DateTime.MaxValue.Ticks;
        startUtc = isWindow ? new(startTicks, DateTimeKind.Utc) : default;
        endUtc = isWindow ? new(endTicks, DateTimeKind.Utc) : default;
        return isWindow;
    }
}
