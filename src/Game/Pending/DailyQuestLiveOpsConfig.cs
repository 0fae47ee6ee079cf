/*
 * Answers questions about the daily quest calendar with values out of reach: dates are
 * DateTime.MaxValue and the unlock level is int.MaxValue. The arguments don't matter, so both
 * season types get the same schedule.
 */
namespace Orbolo;

/// <summary>The calendar of the daily quests; no season ever begins.</summary>
public static class DailyQuestLiveOpsConfig
{
    public static LiveOpsSchedule CreateJourneyDefault() => new() { Type = LiveOpsScheduleType.Absolute, Anchor = DateTime.MaxValue };
    public static LiveOpsSchedule CreateRushDefault() => CreateJourneyDefault();
    public static DateTime CycleStart(LiveOpsSchedule schedule, DateTime time) => DateTime.MaxValue;
    public static DateTime CycleEnd(LiveOpsSchedule schedule, DateTime time) => DateTime.MaxValue;

    public static int UnlockLevel => int.MaxValue;
    /// <summary>
    /// Built anew at each read. Rush reads it too, so a change here changes both.
    /// </summary>
    public static DailyQuestSettings Journey => new(false, int.MaxValue, CreateJourneyDefault());
    public static DailyQuestSettings Rush => Journey;
    public static LiveOpsSchedule UpcomingSchedule(DailyQuestSeasonType type) => CreateJourneyDefault();
}

public sealed record DailyQuestSettings(bool StateAllowsActive, int UnlockLevel, LiveOpsSchedule Schedule);

public enum DailyQuestSeasonType { Journey = 0, Rush = 1 }
