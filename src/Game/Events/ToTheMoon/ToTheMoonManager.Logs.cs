/*
 * Reports joins, claims and losses, and works out the season each belongs to. LogJoin stamps the
 * season into the record when a run starts, and LogEvent reports the result under it. Where the
 * stamp is missing, RecoverEventInfoSeasonId derives it from the run's end and saves it. That
 * needs sessionEndTime or the running timer, so callers fetch the season before they clear these
 * and pass it on.
 */
namespace Orbolo;

// Analytics. A run's season is the first day of the period in which it began.
public sealed partial class ToTheMoonManager
{
    /// <summary>Empty before the first period.</summary>
    public static string GetEventInfoSeasonId(DateTimeOffset startedAt)
    {
        var schedule = ToTheMoonConfig.Current.Schedule;
        var builtIn = ToTheMoonLegacyDefaults.CreateSchedule();
        // The current period of the configured schedule comes first. Outside one, the previous
        // period of the built-in schedule is used.
        return LiveOpsCalendar.TryCurrent(schedule, LiveOpsContentSchedule.InScheduleTime(schedule, startedAt.UtcDateTime), out var window)
            || LiveOpsCalendar.TryPrevious(builtIn, LiveOpsContentSchedule.InScheduleTime(builtIn, startedAt.UtcDateTime), out window)
            ? RivalRaceSchedule.DateText(window.Start)
            : "";
    }

    /// <summary>Null for an end that is no date, or that daylight saving skips or repeats.</summary>
    public static string? GetEventInfoSeasonFromSessionEnd(long localEndTicks, TimeZoneInfo? timeZone = null)
    {
        // Catches 0, which stands for no saved end, and values too large for the DateTime
        // constructor, which would throw.
        if (localEndTicks <= 8 * TimeSpan.TicksPerDay || localEndTicks > DateTime.MaxValue.Ticks)
            return null;
        var zone = timeZone ?? Time.Zone;
        // Carries no kind, because ConvertTimeToUtc throws when a kind contradicts the zone it is
        // given.
        var end = new DateTime(localEndTicks);
        return zone.IsInvalidTime(end) || zone.IsAmbiguousTime(end)
            ? null
            : GetEventInfoSeasonId(TimeZoneInfo.ConvertTimeToUtc(end, zone) - RunLength);
    }

    /// <summary>For a record from before seasons were saved it is worked out from the run's end.</summary>
    public string? RecoverEventInfoSeasonId()
    {
        if (!string.IsNullOrEmpty(UserData.eventInfoSeasonId))
            return UserData.eventInfoSeasonId;

        var endTicks = UserData.sessionEndTime;
        // A run still going has no saved end, so its timer supplies one. The ticks must be local
        // time, hence the conversion of a UTC end.
        if (endTicks == 0 && UserData is { isFinishEvent: false, isFailEvent: false }
            && LocalTimerManager.TryGetTimer(TimerKeys.ToTheMoon, out var run))
            endTicks = (run.DestTime.Kind == DateTimeKind.Utc ? DateTimeWrapper.ToLocal(run.DestTime) : run.DestTime).Ticks;
        if (GetEventInfoSeasonFromSessionEnd(endTicks) is not { } id)
            return null;
        UserData.eventInfoSeasonId = id;
        UserData.Save(dataSync: false);
        return id;
    }

    /// <param name="eventInfoStage">0 for the present stage.</param>
    public ZelqResult LogEvent(
        bool iSuccess, bool isJackpot, string? eventInfoSeason = null, int eventInfoStage = 0, bool? eventInfoLegacyRound = null)
    {
        LogHelper.AnalyticsLog("event_tothemoon_result",
            iSuccess ? "success" : "fail", UserData.winingCount, currentLevelPath, GetTier() + 1, UserData.usedContinueCoin, isJackpot);

        // A caller that passes eventInfoLegacyRound has looked the season up already, so its null
        // is kept and not worked out again.
        var season = eventInfoSeason is null && eventInfoLegacyRound is null ? RecoverEventInfoSeasonId() : eventInfoSeason;
        // The ?? binds more loosely than ==, so without an argument the round is legacy when the
        // saved version is 0. LogJoin sets it to 1.
        if (EventInfoSeasonHelper.ShouldSend(season, eventInfoLegacyRound ?? UserData.eventInfoRoundVersion == 0))
            SendEventInfo(
                season, iSuccess ? "claim" : "fail", EventInfoLog.ENTRY_AUTO, eventInfoStage >= 1 ? eventInfoStage : CurrentStage);
        return ZelqResult.Success;
    }

    public void LogJoin(bool fromForcedPopup)
    {
        UserData.eventInfoRoundVersion = 1;
        // A known season is kept; otherwise the present moment decides. The UTC kind matters,
        // since the conversion to DateTimeOffset would read an unspecified one as local time.
        UserData.eventInfoSeasonId = RecoverEventInfoSeasonId()
            ?? GetEventInfoSeasonId(DateTime.SpecifyKind(DateTimeWrapper.NowUtc, DateTimeKind.Utc));
        UserData.Save(dataSync: false);
        SendEventInfo(UserData.eventInfoSeasonId, "join", fromForcedPopup ? EventInfoLog.ENTRY_POPUP : EventInfoLog.ENTRY_BANNER, 1);
    }

    static void SendEventInfo(string? season, string action, string entry, int stage) =>
        EventInfoLog.Send(ToTheMoonConfig.EventId, season, action, entry, stage, TillowStage.StageName);
}
