/*
 * Names the season of the moment and works out when the record's own season ends. BuildSeasonKey
 * makes a key from the calendar, and HasSeasonChanged compares it with the one in currentData. The
 * end comes from the timer if that fits the record's season, and otherwise from the schedule.
 * Schedule times pass through UTC into local time before they are compared with the player's
 * clock.
 */
using System.Globalization;
using static Orbolo.DailyQuestConstants;

namespace Orbolo;

// When seasons begin and end, and what they are called.
public static partial class DailyQuestManager
{
    const string BeforeEpoch = "pre", SeasonIdFormat = "yyyyMMdd";

    static DateTime Epoch => new(SEASON_EPOCH_YEAR, SEASON_EPOCH_MONTH, SEASON_EPOCH_DAY);

    static bool HasSeasonChanged => currentData is not null && currentData.seasonKey != BuildSeasonKey();

    public static DailyQuestSeasonType GetCurrentSeasonType() => DailyQuestLiveOpsConfig.SeasonTypeAt(DateTimeWrapper.NowUtc);

    public static DateTime GetSeasonStartDate(DailyQuestSeasonType seasonType) => ToLocal(seasonType, CycleStartOf(seasonType));

    public static DateTime GetCurrentSeasonEndDate()
    {
        var type = GetCurrentSeasonType();
        return ToLocal(type, DailyQuestLiveOpsConfig.CycleEnd(ScheduleOf(type), DateTimeWrapper.NowUtc));
    }

    /// <summary>A timer that is left from an earlier season than the record's doesn't count.</summary>
    public static bool TryGetActiveSeasonTimerEnd(out DateTime end)
    {
        end = default;
        if (currentData is null || !LocalTimerManager.TryGetTimer(TimerKeys.QuestSeason, out var timer))
            return false;
        end = timer.DestTime.Kind == DateTimeKind.Utc ? ToLocal(timer.DestTime) : timer.DestTime;
        // Once the key has changed, any timer is taken. Callers have to heed the result, since end
        // can be filled even when it is false.
        return HasSeasonChanged || end > GetSeasonStartDate(GetActiveSeasonType());
    }

    public static DateTime GetActiveSeasonEndDate()
    {
        if (TryGetActiveSeasonTimerEnd(out var end))
            return end;
        // With no usable timer, a season left behind counts as ended when the calendar's season
        // began.
        return HasSeasonChanged ? GetSeasonStartDate(GetCurrentSeasonType()) : GetCurrentSeasonEndDate();
    }

    public static TimeSpan GetRemainingTime() => TimeSpan.FromTicks(Math.Max((GetActiveSeasonEndDate() - DateTimeWrapper.Now).Ticks, 0));

    /// <summary>
    /// A season expires when the calendar moves on to another key, or when its timer runs out under
    /// the same key. EndSeason treats the two cases differently.
    /// </summary>
    public static bool IsCurrentSeasonExpired() =>
        HasSeasonChanged || TryGetActiveSeasonTimerEnd(out var end) && end <= DateTimeWrapper.Now;

    /// <summary>
    /// Open to a player at the unlock level during an event window, and also while an ended cycle
    /// they took part in can still be settled.
    /// </summary>
    public static bool IsAvailableLevel() =>
        DailyQuestLiveOpsConfig.IsAnyWindowOpen(DateTimeWrapper.NowUtc)
            && PlayerInfo.HighestClearedLevelNumber >= DailyQuestLiveOpsConfig.UnlockLevel
        || CanSettlePastSeason(DailyQuestLiveOpsConfig.JourneyEventId)
        || CanSettlePastSeason(DailyQuestLiveOpsConfig.RushEventId);

    public static bool CanSettlePastSeason(string eventId) =>
        LiveOpsCycleHelper.GetCurrentCycle(eventId) is { IsParticipating: true } cycle && cycle.EndUtc <= DateTimeWrapper.NowUtc
        && LiveOps.Gate(eventId, DailyQuestLiveOpsConfig.DefaultUnlockLevel).IsAvailable(PlayerInfo.HighestClearedLevelNumber);

    public static string BuildSeasonKey()
    {
        var type = GetCurrentSeasonType();
        return $"{SEASON_SCHEDULE_VERSION}_{type}_{GetSeasonIndexKey(type)}";
    }

    public static string GetSeasonIndexKey(DailyQuestSeasonType seasonType)
    {
        var day = TimeHelper.FirstDayOfWeek(CycleStartOf(seasonType)).AddDays(seasonType == DailyQuestSeasonType.Rush ? 4 : 0);
        // Floor keeps the weeks before the epoch apart: a day 2 days before it gives week -1 and
        // "pre1", where cutting off the fraction would give week 0 and "1".
        var week = (int)Math.Floor((day - Epoch).TotalDays / 7);
        return week >= 0 ? $"{week + 1}" : $"{BeforeEpoch}{-week}";
    }

    /// <summary>The Monday of a Journey or the Friday of a Rush; null for a key that names no season.</summary>
    public static string? EventInfoSeason(string? seasonKey)
    {
        var culture = CultureInfo.InvariantCulture;
        switch (seasonKey?.Split('_'))
        {
            case ["Journey" or "Rush", var date]:
                // This key already holds its date, which is returned unchanged once it parses.
                return DateTime.TryParseExact(date, SeasonIdFormat, culture, DateTimeStyles.None, out _) ? date : null;
            case [SEASON_SCHEDULE_VERSION, ("Journey" or "Rush") and var type, var index]:
                var isEarly = index.StartsWith(BeforeEpoch, StringComparison.Ordinal);
                if (!int.TryParse(index.AsSpan(isEarly ? BeforeEpoch.Length : 0), out var number) || number < 1)
                    return null;
                // Turns an index back into days from the epoch: Journey 1 gives 5, Journey 2 gives
                // 12 and Rush pre1 gives -5. The long factor keeps a huge index from overflowing.
                var days = (isEarly ? -number : number - 1) * 7L + (type == "Rush" ? 2 : 5);
                // Keeps AddDays from throwing on an index that lies outside the calendar.
                var isInCalendar = days >= (DateTime.MinValue - Epoch).Days && days <= (DateTime.MaxValue - Epoch).Days;
                return isInCalendar ? Epoch.AddDays(days).ToString(SeasonIdFormat, culture) : null;
            default:
                return null;
        }
    }

    public static int GetSeasonDayIndex()
    {
        if (currentData is null)
            return 1;
        var type = GetActiveSeasonType();
        // Counts from 1: 2 days and 5 hours after the start is day 3. A time before the start
        // still gives 1.
        return Math.Max((DailyQuestLiveOpsConfig.InBasis(ScheduleOf(type), DateTimeWrapper.NowUtc) - CycleStartOf(type)).Days + 1, 1);
    }

    /// <summary>In UTC: further west, a time on the wall would lie in the next season, and end that one as it begins.</summary>
    static void SetSeasonTimer() =>
        LocalTimerManager.SetTimer(TimerKeys.QuestSeason, DateTimeWrapper.ToUtc(GetActiveSeasonEndDate(), latest: false));

    static LiveOpsSchedule ScheduleOf(DailyQuestSeasonType type) => DailyQuestLiveOpsConfig.For(type).Schedule;

    static DateTime CycleStartOf(DailyQuestSeasonType type) => DailyQuestLiveOpsConfig.CycleStart(ScheduleOf(type), DateTimeWrapper.NowUtc);

    static DateTime ToLocal(DailyQuestSeasonType type, DateTime time) => ToLocal(LiveOpsContentSchedule.ToUtc(ScheduleOf(type), time));

    /// <summary>
    /// The time is already converted, so SpecifyKind only labels it as local and shifts nothing.
    /// </summary>
    static DateTime ToLocal(DateTime utc) =>
        DateTime.SpecifyKind(LiveOpsContentSchedule.InScheduleTime(LiveOpsTimeMode.Local, utc), DateTimeKind.Local);
}
