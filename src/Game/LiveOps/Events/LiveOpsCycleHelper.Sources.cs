/*
 * Builds the current cycle of single events from their managers, saved data and timers.
 * GetCurrentCycle picks the method by event id. Where a method has both sources, the player's own
 * record comes first and the schedule, or a ranking document, answers when no record counts. A
 * cycle consists of an id, an end in UTC and whether the player takes part. Dates come in
 * different kinds, so they go through Utc, which converts local ones, or AsUtc, which just
 * relabels them.
 */
using ZelqModule.TimeUtility;

namespace Orbolo;

// The rounds that single events keep in their own records.
public static partial class LiveOpsCycleHelper
{
    /// <summary>
    /// A run with this many wins is still held after its end, while one with fewer gives way to the
    /// schedule.
    /// </summary>
    const int WinsToTheMoon = 20;

    static LiveOpsCycle WipeUpCycle(DateTime nowUtc)
    {
        var manager = WipeUpManager.Instance;
        // A stored round that is over counts only while its reward is unclaimed. After that the
        // schedule names the round, with the local day as its id.
        if (manager.TryGetStoredRoundWindow(out _, out var endUtc) && manager.UserData is { } data
            && (endUtc > nowUtc || data.HasUnclaimedReward))
            return new(data.seasonKey, endUtc, data.HasData || data.HasUnclaimedReward);
        return CalendarCycle("wipe_up", nowUtc, null, localKey: true);
    }

    /// <summary>
    /// A stored window is used whether or not it has ended, and the player then counts as taking
    /// part.
    /// </summary>
    static LiveOpsCycle RivalRaceCycle(RivalRaceManager race, DateTime nowUtc) =>
        race.CurrentSeasonKey is { } key && race.TryGetStoredRoundWindow(key, out _, out var endUtc)
            ? new(key, endUtc, true)
            : CalendarCycle(race.LiveOpsEventId, nowUtc, race.Name);

    static LiveOpsCycle CollectCycle(string eventId, DateTime nowUtc)
    {
        // One saved theme decides which of the two events the shared timer belongs to. Any other
        // text, or none, means the weekday event, and the event that isn't running gets its
        // scheduled round.
        var isWeekend = Preferences.GetText(CollectEventManager.ThemeKey) == nameof(CollectEventTheme.DozirAzazev);
        var running = isWeekend ? "collect_event_weekend" : "collect_event_weekday";
        return eventId == running && LocalTimerManager.TryGetTimer(TimerKeys.CollectEvent, out var timer) && Runs(timer, nowUtc)
            ? SavedCycle(eventId, EndOf(timer), nowUtc)
            : CandidateCycle(eventId, nowUtc);
    }

    static LiveOpsCycle CarnivalLegacyCycle(DateTime nowUtc)
    {
        // A clock that stands before the saved start of participation makes the run not count.
        if (CarnivalMidwayUserData.Load() is { } data && (data.IsEventRunning || data.HasPendingReward)
            && nowUtc.Ticks >= data.eventParticipationStartTime
            && TryLegacySessionEnd(TimerKeys.CarnivalMidway, data.sessionEndTime, DateTimeKind.Utc, nowUtc, out var endUtc)
            && (endUtc > nowUtc || data.HasPendingReward))
            return Ending(endUtc);
        return CalendarCandidateCycle("carnival_midway", CarnivalMidwayLegacyDefaults.CreateSchedule, nowUtc);
    }

    static LiveOpsCycle ToTheMoonLegacyCycle(DateTime nowUtc)
    {
        // A finished or failed run, or one with a fail time set, is passed over in favour of the
        // schedule.
        if (ToTheMoonUserData.Load() is { isFinishEvent: false, isFailEvent: false, failStartTime: 0 } data
            && TryLegacySessionEnd(TimerKeys.ToTheMoon, data.sessionEndTime, DateTimeKind.Unspecified, nowUtc, out var endUtc)
            && (endUtc > nowUtc || data.winingCount == WinsToTheMoon))
            return Ending(endUtc);
        return CalendarCandidateCycle("to_the_moon", ToTheMoonLegacyDefaults.CreateSchedule, nowUtc);
    }

    /// <summary>The end of a run as it was saved, or else as its timer has it.</summary>
    static bool TryLegacySessionEnd(string timerKey, long savedTicks, DateTimeKind kind, DateTime nowUtc, out DateTime endUtc)
    {
        endUtc = default;
        LocalTimerManager.TryGetTimer(timerKey, out var timer);
        // The range is checked before a DateTime is made from the ticks. A timer that starts in
        // the future rejects the run even if the saved end is usable.
        if (savedTicks < 0 || savedTicks >= DateTime.MaxValue.Ticks || timer is not null && Utc(timer.StartTime) > nowUtc)
            return false;
        // Zero means that no end was saved, and then the timer's is taken. With neither, the end
        // stays at DateTime.MinValue and IsRealDate turns it down.
        if (savedTicks != 0)
            endUtc = Utc(new(savedTicks, kind));
        else if (timer is not null)
            endUtc = Utc(timer.DestTime);
        return IsRealDate(endUtc);
    }

    /// <summary>The cycle that has begun last. A weekly one lasts until the next begins.</summary>
    static LiveOpsCycle CalendarCandidateCycle(string eventId, Func<LiveOpsSchedule> createDefault, DateTime nowUtc)
    {
        var configured = LiveOpsContentSchedule.DocumentSchedule(eventId);
        var schedule = configured is { IsOpenEnded: false } ? configured : createDefault();
        // A default takes over the time mode of an open-ended document, so its hours are read in
        // that clock.
        schedule.TimeMode = configured?.TimeMode ?? schedule.TimeMode;
        var now = LiveOpsContentSchedule.InScheduleTime(schedule, nowUtc);
        // Without a document the comparison with null is false, so a document's anchor can hold
        // the event back but a missing one can't.
        if (now < configured?.Anchor || !LiveOpsCalendar.TryPrevious(schedule, now, out var window))
            return None;

        var end = window.EndExclusive;
        // The pause after a weekly round still belongs to it here. If no further start exists, the
        // schedule's end closes the last one.
        if (schedule.Type == LiveOpsScheduleType.Weekly && !LiveOpsCalendar.IsCalendar(schedule))
            end = LiveOpsScheduleMath.TryGetNextStart(schedule, window.Start, out var next) ? next : schedule.End;
        // The time mode is part of the id, because equal ticks in local time and in UTC are
        // different moments.
        return end > now
            ? new($"candidate:{schedule.TimeMode}:{Ticks(window.Start)}", LiveOpsContentSchedule.ToUtc(schedule, end), false)
            : None;
    }

    static LiveOpsCycle SeasonPassCycle(DateTime localNow)
    {
        var (start, end) = SeasonPassManager.GetCurrentSeasonPeriod();
        if (localNow < start || localNow >= end)
            return None;
        // Data left from another season doesn't make the player a participant in this one.
        var takesPart = SeasonPassManager.Instance.UserData is { HasData: true } data
            && data.seasonNumber == SeasonPassManager.GetCurrentSeasonNumber();
        return new(Ticks(start), Utc(end), takesPart);
    }

    static LiveOpsCycle SeasonalDashCycle(DateTime localNow)
    {
        // The last moment still belongs to the season, unlike in SeasonPassCycle, so a second is
        // added below to get the first moment after it.
        if (SeasonHelper.CurrentSeasonalDashData?.StartEndDate is not var (start, end) || localNow < start || localNow > end)
            return None;
        var joined = SeasonalDash.GetJoinTime();
        return new(Ticks(start), Utc(end.AddSeconds(1)), start <= joined && joined <= end);
    }

    static LiveOpsCycle VantrelCycle(IVantrelUser user, RankingDocument? rankingDocument)
    {
        // An empty ranking id counts as no entry. The player's own end time is converted, while
        // the document's below is taken as UTC already.
        if (VantrelHelper.Instance.GetMyData(user) is { rankingUniqueId.Length: > 0 } mine)
            return new(mine.rankingUniqueId, Utc(mine.localEndTime), true);
        return rankingDocument is not null && DateTimeWrapper.NowUtc >= rankingDocument.startTime
            ? new(rankingDocument.rankingUniqueId, AsUtc(rankingDocument.endTime), false)
            : None;
    }

    static LiveOpsCycle WeeklyDerbyCycle() => WeeklyDerbyManager.Instance.LiveOpsCycleData is { rankingData: { } ranking } data
        ? new(ranking.rankingId, AsUtc(ranking.endTime), data.groupData is not null)
        : None;

    static LiveOpsCycle TeamChestCycle()
    {
        var manager = BandChestManager.Instance;
        if (manager.State is not { HasData: true } state)
            return None;
        // Progress from an earlier chest has another event id and doesn't count as taking part.
        return new(state.EventId, state.ChestEndTime.ToDateTime(DateTimeKind.Utc), manager.Progress.EventId == state.EventId);
    }

    /// <summary>
    /// An unrewarded battle goes before a running one. Its end is left at the default, which
    /// IsRealDate refuses, so GateWithPendingSettlement doesn't open the gate for it.
    /// </summary>
    static LiveOpsCycle TeamBattleCycle() => TeamBattleHelper.EventDataHandler.EventData switch
    {
        { EventState: TeamBattleEventState.HasUnrewardedEvent } data => new(data.EventId, default, true),
        { CurrentOngoingEventInfo: { } info } data =>
            new(data.EventId, AsUtc(info.endTime), data.EventState == TeamBattleEventState.OpenAndJoined),
        _ => None,
    };
}
