/*
 * Sends the Gem Dig analytics over two channels, one through Send and one through EventInfoLog.
 * SendJoinLog names both by SeasonInfo, while later EventInfoLog events use the season that
 * GetEventInfoSeason works out from end times and stored marks. Those marks live in Preferences:
 * they keep join and end logs from repeating within a season, and they remember a season once its
 * timer is gone.
 */
using static Orbolo.TokenRecords;

namespace Orbolo;

/// <summary>The analytics of Gem Dig. A season is named by the day on which its window began.</summary>
public static class GemDigLogHelper
{
    /// <summary>
    /// Each channel has its own join and end marks, so one can still send when the other has
    /// already done so. EventInfoSeasonWeekKey guards no log; it keeps the season's name for
    /// GetEventInfoSeason.
    /// </summary>
    const string JoinLogWeekKey = "GemDigJoinLogWeek", EndLogWeekKey = "GemDigEndLogWeek";
    const string EventInfoJoinWeekKey = "GemDigEventInfoJoinWeek", EventInfoEndWeekKey = "GemDigEventInfoEndWeek";
    const string EventInfoSeasonWeekKey = "GemDigEventInfoSeasonWeek";

    static readonly DateTime EarliestSeason = new(2026, 5, 4);

    public static string SeasonInfo => Manager.SeasonInfo;

    public static string BoardSeasonInfo => Manager.BoardSeasonInfo;

    static GemDigManager Manager => GemDigManager.Instance;

    public static void SendJoinLog(bool isForcedJoin, int pickaxes, int stageCase, string? entryPoint)
    {
        // Must come before the marks below, because GetEventInfoSeason falls back on the same join
        // keys that they overwrite.
        if (GetEventInfoSeason() is { } known)
            MarkSeason(EventInfoSeasonWeekKey, known);
        var season = SeasonInfo;
        if (MarkSeason(JoinLogWeekKey, season))
            Send(season, "Join", isForcedJoin ? 1 : 0, pickaxes);
        // The timer is tested first, so that a call without a running timer does not use up the
        // season's mark and a later one can still send.
        if (!LocalTimerManager.IsRunning(TimerKeys.GemDig) || !MarkSeason(EventInfoJoinWeekKey, season))
            return;
        MarkSeason(EventInfoSeasonWeekKey, season);
        entryPoint ??= isForcedJoin ? EventInfoLog.ENTRY_POPUP : EventInfoLog.ENTRY_AUTO;
        EventInfoLog.Send(GemDigConfig.EventId, season, "join", entryPoint, stageCase, TillowStage.StageName);
    }

    public static void SendProgressLog(int stageCase, int pickaxes) => Send(SeasonInfo, "Progress", stageCase, pickaxes);

    public static void SendFindLog(int stageCase, int remainingCount) => Send(BoardSeasonInfo, "Find", stageCase, remainingCount);

    public static void SendLastChanceLog(int stageCase, int pickaxes) => Send(BoardSeasonInfo, "LastChance", stageCase, pickaxes);

    public static void SendQuitLog(int stageCase, int pickaxes) => Send(BoardSeasonInfo, "Quit", stageCase, pickaxes);

    public static void SendClaimLog(int stageCase, int usedPickaxes)
    {
        Send(BoardSeasonInfo, "Claim", stageCase, usedPickaxes);
        // No once key, because a round has several cases to claim and each claim is sent.
        SendEventInfo("claim", stageCase, onceKey: null);
    }

    public static void SendEndLog(int stageCase, int pickaxes)
    {
        // The end is logged under the season that was joined, even if SeasonInfo has moved on
        // since; SeasonInfo is used only when no join was marked.
        var season = MarkedSeason(JoinLogWeekKey) ?? SeasonInfo;
        if (MarkSeason(EndLogWeekKey, season))
            Send(season, "End", stageCase, pickaxes);
        SendEventInfo("end", stageCase, EventInfoEndWeekKey);
    }

    public static string? GetEventInfoSeason()
    {
        if (Manager.HasLeftoverRound)
        {
            // A leftover round is named by its own end time, or failing that by its stored key.
            // The marks in Preferences are not consulted, as they may belong to another season.
            return GetEventInfoSeasonFromEnd(Manager.LeftoverRoundEndUtc, GemDigConfig.Current.Schedule)
                ?? ValidateEventInfoSeason(Manager.UserData.leftoverRound, DayOfWeek.Monday);
        }
        // Runs first so that a timer still at hand can write its season before the keys are read.
        // They are then tried in order, and the last must also pass as a Monday.
        PreserveEventInfoSeasonFromTimer();
        return ValidateEventInfoSeason(Preferences.GetText(EventInfoSeasonWeekKey), null)
            ?? ValidateEventInfoSeason(Preferences.GetText(EventInfoJoinWeekKey), null)
            ?? ValidateEventInfoSeason(Preferences.GetText(JoinLogWeekKey), DayOfWeek.Monday);
    }

    public static void PreserveEventInfoSeasonFromTimer()
    {
        // Leftover rounds are skipped, since their season comes from their own end time and not
        // from the timer.
        if (Manager.RoundTimer is { } timer && !Manager.HasLeftoverRound
            && GetEventInfoSeasonFromEnd(timer.DestTime, Manager.RoundSchedule) is { } season)
            MarkSeason(EventInfoSeasonWeekKey, season);
    }

    public static void ClearEventInfoSeason() => Preferences.Delete(EventInfoSeasonWeekKey);

    static string? GetEventInfoSeasonFromEnd(DateTime end, LiveOpsSchedule schedule)
    {
        // Turns away an unset end time, whose year is 1, before any conversion is tried.
        if (end.Year < EarliestSeason.Year)
            return null;
        var utc = end.Kind == DateTimeKind.Utc ? end : DateTimeWrapper.ToUtc(end, latest: true);
        // The end is exclusive, so the lookup goes one tick back to land inside the window. The
        // end must then equal the window's or fall one second short of it: for a window ending at
        // 08:00:00, 07:59:59 passes too.
        if (TokenRoundManager.WindowAt(schedule, utc.AddTicks(-1)) is { } window
            && LiveOpsContentSchedule.ToUtc(schedule, window.EndExclusive) is var over && (utc == over || utc.AddSeconds(1) == over)
            && ValidateEventInfoSeason(RivalRaceSchedule.DateText(window.Start), null) is { } season)
            return season;
        // When no window matches, an end on Thursday or Friday at 23:59:59 local time still names
        // a season, provided its round key passes as a Monday.
        return DateTimeWrapper.ToLocal(utc) is { DayOfWeek: DayOfWeek.Thursday or DayOfWeek.Friday, Hour: 23, Minute: 59, Second: 59 } local
            ? ValidateEventInfoSeason(GemDigManager.RoundKeyOf(local), DayOfWeek.Monday)
            : null;
    }

    static string? ValidateEventInfoSeason(string? season, DayOfWeek? expectedDay) =>
        EventInfoSeasonHelper.GetGregorianSeason(season, expectedDay, EarliestSeason, TimeHelper.Now);

    static void Send(string season, string status, int rank, int score) =>
        EventInfoLogHelper.SendLog(EventLogName.HIDDENTREASURE, season, status, $"{rank}", score, TillowStage.StageName);

    static void SendEventInfo(string action, int stageCase, string? onceKey)
    {
        var season = GetEventInfoSeason();
        // The mark is written only after ShouldSend has agreed, so a refused event does not use up
        // its once key. A missing season is marked as "unknown".
        if (EventInfoSeasonHelper.ShouldSend(season, Manager.UserData.eventInfoRoundVersion == 0)
            && (onceKey == null || MarkSeason(onceKey, season ?? "unknown")))
            EventInfoLog.Send(GemDigConfig.EventId, season, action, EventInfoLog.ENTRY_AUTO, stageCase, TillowStage.StageName);
    }
}
