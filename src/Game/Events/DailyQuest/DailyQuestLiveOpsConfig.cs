/*
 * Decides which daily quest season, Journey or Rush, applies at a given time and when it starts
 * and ends. Each has a live event with a built-in weekly default, and Resolve lets a server
 * schedule replace it only if Supports accepts its form. SeasonTypeAt picks the season, and For,
 * CurrentEventId, SlotLayoutVersion and IsAnyWindowOpen build on that choice. Schedules may run on
 * different clocks, so times pass through InBasis before a schedule is asked and through ToUtc
 * before two schedules are compared.
 */
using static Orbolo.LiveOpsContentSchedule;

namespace Orbolo.DailyQuest;

public class DailyQuestSettings(LiveOpsSchedule schedule) : LiveOpsRoundSettings(DailyQuestLiveOpsConfig.DefaultUnlockLevel, schedule);

public class DailyQuestLiveOpsParams;

/// <summary>The calendar of the daily quests: a Journey from Monday and a Rush from Friday, both from 08:00 UTC.</summary>
public static class DailyQuestLiveOpsConfig
{
    public const string JourneyEventId = "daily_quest_journey", RushEventId = "daily_quest_rush";
    /// <summary>
    /// The active days add up to the cycle, 4 + 3 = 7, so the default seasons follow each other
    /// without a gap or an overlap.
    /// </summary>
    public const int DefaultUnlockLevel = 105, JourneyActiveDays = 4, RushActiveDays = 3, CycleDays = 7;

    /// <summary>
    /// 3 January 2000 was a Monday and the 7th a Friday. Four days from Monday 08:00 end on Friday
    /// 08:00, and three more end on the next Monday 08:00.
    /// </summary>
    public static readonly DateTime JourneyAnchor = new(2000, 1, 3, 8, 0, 0), RushAnchor = new(2000, 1, 7, 8, 0, 0);

    public static readonly LiveOpsEvent<DailyQuestLiveOpsParams, DailyQuestSettings>
        JourneyEvent = new(JourneyEventId, LiveOpsAdoptionPolicy.NextCycle, CreateJourneyDefault, Resolve),
        RushEvent = new(RushEventId, LiveOpsAdoptionPolicy.NextCycle, CreateRushDefault, Resolve);

    public static DailyQuestSettings Journey => JourneyEvent.Value;

    public static DailyQuestSettings Rush => RushEvent.Value;

    /// <summary>
    /// Follows the season that applies now, so the value can change when the season does.
    /// </summary>
    public static int UnlockLevel => For(SeasonTypeAt(DateTimeWrapper.NowUtc)).UnlockLevel;

    public static DailyQuestSettings For(DailyQuestSeasonType seasonType) => seasonType == DailyQuestSeasonType.Rush ? Rush : Journey;

    public static string EventIdOf(DailyQuestSeasonType seasonType) =>
        seasonType == DailyQuestSeasonType.Rush ? RushEventId : JourneyEventId;

    public static DailyQuestSettings CreateJourneyDefault() => new(LiveOpsSchedule.InCycles(JourneyAnchor, CycleDays, JourneyActiveDays));

    public static DailyQuestSettings CreateRushDefault() => new(LiveOpsSchedule.InCycles(RushAnchor, CycleDays, RushActiveDays));

    public static DailyQuestSettings Resolve(LiveOpsSnapshot<DailyQuestLiveOpsParams> snapshot, DailyQuestSettings settings)
    {
        // The gate is taken over even when the schedule is refused; the settings then keep the
        // schedule they came with.
        settings.TakeGate(snapshot);
        if (Supports(snapshot.Schedule))
            settings.Schedule = snapshot.Schedule!;
        return settings;
    }

    /// <summary>Seasons are named by their week, so each week has exactly one of a kind.</summary>
    public static bool Supports(LiveOpsSchedule? schedule) => schedule is { Type: LiveOpsScheduleType.List }
        ? schedule.Entries?.All(Supports) == true
        : schedule is { Type: LiveOpsScheduleType.Weekly, CycleDays: CycleDays, StartDayOffsets: null or [] };

    /// <summary>By today's document, whatever the running season is pinned to.</summary>
    public static LiveOpsSchedule UpcomingSchedule(DailyQuestSeasonType seasonType)
    {
        // Without an event, or with a schedule of an unsupported form, the built-in calendar
        // answers.
        if (LiveOps.TryGetEvent(EventIdOf(seasonType), out var model) && Supports(model.Schedule))
            return model.Schedule;
        return (seasonType == DailyQuestSeasonType.Rush ? CreateRushDefault() : CreateJourneyDefault()).Schedule;
    }

    public static DailyQuestSeasonType SeasonTypeAt(DateTime time)
    {
        var journey = Journey.Schedule;
        var rush = Rush.Schedule;
        // If just one season is open, it wins. If neither is, the one whose cycle began later
        // wins: with Journey begun on Monday and Rush on the Friday before, it is Journey, and a
        // tie goes to Journey too. If both are open, which custom schedules allow, Rush wins only
        // if the player holds a running round of it.
        var isRush = (IsActive(journey, time), IsActive(rush, time)) switch
        {
            (true, true) => LiveOpsCycleHelper.HoldsRunningRound(RushEventId, DateTimeWrapper.NowUtc),
            (false, false) => ToUtc(journey, CycleStart(journey, time)) < ToUtc(rush, CycleStart(rush, time)),
            var (_, isRushActive) => isRushActive,
        };
        return isRush ? DailyQuestSeasonType.Rush : DailyQuestSeasonType.Journey;
    }

    /// <summary>By the schedule's own clock.</summary>
    public static DateTime CycleStart(LiveOpsSchedule schedule, DateTime time)
    {
        // A calendar has no regular cycle, so the nearest window stands in for it. MaxValue means
        // that there is none.
        if (LiveOpsCalendar.IsCalendar(schedule))
            return NearestWindow(schedule, time)?.Start ?? DateTime.MaxValue;
        var index = LiveOpsScheduleMath.GetCycleIndex(schedule, InBasis(schedule, time));
        // A time before the first cycle gives the anchor, so the start can lie after the time
        // asked for.
        return index < 0 ? schedule.Anchor : LiveOpsScheduleMath.GetCycleStart(schedule, index);
    }

    /// <summary>The first moment after the open part of the cycle.</summary>
    public static DateTime CycleEnd(LiveOpsSchedule schedule, DateTime time)
    {
        if (LiveOpsCalendar.IsCalendar(schedule))
            return NearestWindow(schedule, time)?.EndExclusive ?? DateTime.MaxValue;
        var start = CycleStart(schedule, time);
        // A length in minutes goes before one in days. The default Journey that starts on Monday
        // 08:00 ends on Friday 08:00, and no cycle runs past the end of its schedule.
        var end = schedule.ActiveMinutes >= 1 ? start.AddMinutes(schedule.ActiveMinutes) : start.AddDays(schedule.ActiveDays);
        return end < schedule.End ? end : schedule.End;
    }

    public static string CurrentEventId(DateTime time) => EventIdOf(SeasonTypeAt(time));

    /// <summary>0 when the season's mini-game runs until the season ends, else 1: a rest week.</summary>
    public static int SlotLayoutVersion(DateTime time)
    {
        var type = SeasonTypeAt(time);
        var schedule = For(type).Schedule;
        // Each season is paired with one mini-game, and the game's own rounds and unlock level are
        // judged from here on.
        var (game, rounds, unlockLevel) = type == DailyQuestSeasonType.Rush
            ? ("tidy_mart", TidyMartManager.Instance.RoundSchedule, TidyMartManager.Instance.UnlockLevel)
            : ("gem_dig", GemDigManager.Instance.RoundSchedule, GemDigManager.Instance.UnlockLevel);
        // A mission in a game that the player can't enter would lock all later stages.
        var isPlayable = LiveOps.Gate(game, unlockLevel).StateAllowsActive
            && unlockLevel <= Math.Max(UnlockLevel, PlayerInfo.HighestClearedLevelNumber);
        // With the game unlocked at level 120, the quests at 105 and level 110 cleared, the larger
        // is 110 and the game isn't playable: a rest week.
        if (!isPlayable || !LiveOpsCalendar.TryCurrent(rounds, InBasis(rounds, time), out var round))
            return 1;
        // If the season ends on Friday 08:00, a round that ends at that moment still gives 0, and
        // one that ends on Thursday gives 1.
        return ToUtc(rounds, round.EndExclusive) >= ToUtc(schedule, CycleEnd(schedule, time)) ? 0 : 1;
    }

    /// <summary>
    /// SeasonTypeAt names a season even when none is open, so its window has to be asked as well.
    /// </summary>
    public static bool IsAnyWindowOpen(DateTime time) =>
        For(SeasonTypeAt(time)) is { StateAllowsActive: true } settings && IsActive(settings.Schedule, time);

    /// <summary>
    /// Any time that isn't marked as UTC is read as local time, an unspecified one included.
    /// </summary>
    internal static DateTime InBasis(LiveOpsSchedule schedule, DateTime time) =>
        InScheduleTime(schedule, time.Kind == DateTimeKind.Utc ? time : ToUtc(LiveOpsTimeMode.Local, time));

    static bool IsActive(LiveOpsSchedule schedule, DateTime time) => LiveOpsScheduleMath.IsActivePeriod(schedule, InBasis(schedule, time));

    static LiveOpsWindow? NearestWindow(LiveOpsSchedule schedule, DateTime time)
    {
        var t = InBasis(schedule, time);
        // A later window is tried only when there is no earlier one, so a time in the gap between
        // two windows belongs to the one before.
        return LiveOpsCalendar.TryPrevious(schedule, t, out var window) || LiveOpsCalendar.TryNext(schedule, t, out window) ? window : null;
    }
}
