/*
 * Sends the analytics of a session and works out the season they are filed under. LogJoin fixes
 * the season in the record, and later events read it back through GetEventInfoSeason, which
 * derives one if none was stored. LogEnd reads the stage and streak from the record, so it has to
 * run before a reset wipes them.
 */
namespace Orbolo.CarnivalMidway;

// Analytics. A session's season is the day on which it began.
public sealed partial class CarnivalMidwayManager
{
    /// <summary>The start that follows saves the season.</summary>
    public ZelqResult LogJoin(bool isForceEntry)
    {
        SendEventLog(0, "Join", isForceEntry ? 1 : 0);
        UserData.eventInfoRoundVersion = 1;
        UserData.eventInfoSeasonId = GetEventInfoSeason() ?? SeasonEndingAt(GetNextDailyReset(DateTimeWrapper.NowUtc));
        var entry = isForceEntry ? EventInfoLog.ENTRY_POPUP : EventInfoLog.ENTRY_BANNER;
        EventInfoLog.Send(CarnivalMidwayConfig.EventId, UserData.eventInfoSeasonId, "join", entry, 1, TillowStage.StageName);
        return ZelqResult.Success;
    }

    public string? GetEventInfoSeason()
    {
        if (!string.IsNullOrEmpty(UserData.eventInfoSeasonId))
            return UserData.eventInfoSeasonId;
        if (StreakEvents.DateOrNone(UserData.eventParticipationStartTime) is > 0 and var joined)
            return SeasonEndingAt(GetNextDailyReset(new(joined, DateTimeKind.Utc)));
        // SeasonEndingAt takes a day off, so an end of less than one day's ticks, including 0 for
        // none, gives null.
        return UserData.sessionEndTime >= TimeSpan.TicksPerDay ? SeasonEndingAt(new(UserData.sessionEndTime, DateTimeKind.Utc)) : null;
    }

    /// <summary>
    /// A session ends at the reset of the following day: one that ends on a Wednesday in the
    /// schedule's time gets Tuesday's date.
    /// </summary>
    static string SeasonEndingAt(DateTime endUtc) =>
        RivalRaceSchedule.DateText(LiveOpsContentSchedule.InScheduleTime(CarnivalMidwayConfig.Current.Schedule, endUtc).AddDays(-1));

    /// <summary>
    /// The rank means something else for each status: the streak for Progress, Fail and End, the
    /// tier for Claim, and 1 or 0 for a forced or free Join.
    /// </summary>
    static void SendEventLog(int stage, string status, int rank, int score = 0) =>
        EventInfoLogHelper.SendLog("carnivalmidway", $"{stage}", status, $"{rank}", score, TillowStage.StageName);

    void SendEventInfo(string action, int stage)
    {
        var season = GetEventInfoSeason();
        if (EventInfoSeasonHelper.ShouldSend(season, UserData.eventInfoRoundVersion == 0))
            EventInfoLog.Send(CarnivalMidwayConfig.EventId, season, action, EventInfoLog.ENTRY_AUTO, stage, TillowStage.StageName);
    }

    void LogEnd(bool isCompleted)
    {
        SendEventLog(UserData.currentStage, "End", UserData.streakCount, isCompleted ? 1 : 0);
        SendEventInfo("end", UserData.currentStage);
    }
}
