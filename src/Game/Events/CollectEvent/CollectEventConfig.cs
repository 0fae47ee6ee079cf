/*
 * Holds the weekday and the weekend event with their live-ops settings, and tells which of them
 * applies at a local time and when its window opens and closes. CurrentEventId decides by the
 * weekday schedule and a weekend round that is still held, while TryGetActiveWindow looks for a
 * window that is really open. Both turn the local time into the schedule's own time before they
 * compare, and the window's bounds are turned back into local time.
 */
namespace Orbolo.CollectEvent;

/// <summary>Orange bubbles count on weekdays, sparks at weekends. Names and numbers are stored.</summary>
public enum CollectEventTheme { FillWithOrange = 0, DozirAzazev = 1 }

public class CollectEventSettings(LiveOpsSchedule schedule) : LiveOpsRoundSettings(CollectEventLegacyDefaults.UnlockLevel, schedule);

public class CollectEventLiveOpsParams;

public static class CollectEventLegacyDefaults
{
    public const int UnlockLevel = 25, WeekdayActiveDays = 4, WeekendActiveDays = 3, CycleDays = 7;

    /// <summary>
    /// The first is a Monday and the second a Friday. With 4 and 3 active days in a cycle of 7, the
    /// weekday window runs from Monday 08:00 to Friday 08:00 and the weekend one from there to
    /// Monday 08:00, so they meet without a gap.
    /// </summary>
    public static readonly DateTime WeekdayAnchor = new(2000, 1, 3, 8, 0, 0), WeekendAnchor = new(2000, 1, 7, 8, 0, 0);

    public static LiveOpsSchedule CreateWeekdaySchedule() => LiveOpsSchedule.InCycles(WeekdayAnchor, CycleDays, WeekdayActiveDays);

    public static LiveOpsSchedule CreateWeekendSchedule() => LiveOpsSchedule.InCycles(WeekendAnchor, CycleDays, WeekendActiveDays);
}

/// <summary>Which of a week's two seasons runs, and from when to when. Times are local.</summary>
public static class CollectEventConfig
{
    public const string WeekdayEventId = "collect_event_weekday", WeekendEventId = "collect_event_weekend";

    public static readonly LiveOpsEvent<CollectEventLiveOpsParams, CollectEventSettings>
        WeekdayEvent = new(WeekdayEventId, LiveOpsAdoptionPolicy.NextCycle, CreateWeekdayDefault, Resolve),
        WeekendEvent = new(WeekendEventId, LiveOpsAdoptionPolicy.NextCycle, CreateWeekendDefault, Resolve);

    public static CollectEventSettings Weekday => WeekdayEvent.Value;

    public static CollectEventSettings Weekend => WeekendEvent.Value;

    public static CollectEventSettings CreateWeekdayDefault() => new(CollectEventLegacyDefaults.CreateWeekdaySchedule());

    public static CollectEventSettings CreateWeekendDefault() => new(CollectEventLegacyDefaults.CreateWeekendSchedule());

    /// <summary>
    /// Changes the settings it is given and returns that same object, not a copy.
    /// </summary>
    public static CollectEventSettings Resolve(LiveOpsSnapshot<CollectEventLiveOpsParams> snapshot, CollectEventSettings settings)
    {
        settings.TakeGateAndSchedule(snapshot);
        return settings;
    }

    /// <summary>A weekend season that the player has joined keeps its id when it outlasts the weekday window.</summary>
    public static string CurrentEventId(DateTime now)
    {
        var schedule = Weekday.Schedule;
        var time = InScheduleTime(schedule, now);
        // The weekend is the answer whenever the weekday schedule is inactive; whether its own
        // window is open isn't asked here. Callers that need an open window use
        // TryGetActiveWindow.
        if (!LiveOpsScheduleMath.IsActivePeriod(schedule, time))
            return WeekendEventId;
        if (!LiveOpsCalendar.TryCurrent(schedule, time, out var window))
            return WeekdayEventId;
        var endUtc = LiveOpsContentSchedule.ToUtc(schedule, window.EndExclusive);
        return LiveOpsCycleHelper.HoldsRunningRound(WeekendEventId, endUtc) ? WeekendEventId : WeekdayEventId;
    }

    /// <summary>
    /// The weekday window wins if both are open. The second call resets both dates, so they are
    /// default when neither is.
    /// </summary>
    public static bool TryGetActiveWindow(DateTime now, out DateTime start, out DateTime end) =>
        TryWindow(Weekday, now, out start, out end) || TryWindow(Weekend, now, out start, out end);

    public static bool TryWindow(CollectEventSettings settings, DateTime now, out DateTime start, out DateTime end)
    {
        start = end = default;
        var schedule = settings.Schedule;
        var time = InScheduleTime(schedule, now);
        if (!settings.StateAllowsActive || !LiveOpsScheduleMath.IsActivePeriod(schedule, time))
            return false;
        // A calendar schedule names its windows, so the current one is looked up; for the others
        // the bounds are worked out from the index of the cycle.
        if (LiveOpsCalendar.IsCalendar(schedule))
        {
            if (!LiveOpsCalendar.TryCurrent(schedule, time, out var window))
                return false;
            start = Local(window.Start);
            end = Local(window.End);
            return true;
        }
        var cycle = LiveOpsScheduleMath.GetCycleIndex(schedule, time);
        start = Local(LiveOpsScheduleMath.GetCycleStart(schedule, cycle));
        end = Local(LiveOpsScheduleMath.GetActiveEnd(schedule, cycle));
        return true;

        DateTime Local(DateTime date) => DateTimeWrapper.ToLocal(LiveOpsContentSchedule.ToUtc(schedule, date));
    }

    /// <summary>
    /// Goes by way of UTC, since the schedule may keep another time than the player's clock.
    /// </summary>
    internal static DateTime InScheduleTime(LiveOpsSchedule schedule, DateTime local) =>
        LiveOpsContentSchedule.InScheduleTime(schedule, LiveOpsContentSchedule.ToUtc(LiveOpsTimeMode.Local, local));
}
