/*
 * Builds the event's analytics entries and picks the season that each is filed under. Entries
 * leave by two routes, Send and SendEventInfo, and each route has join and end marks of its own.
 * The joins set a mark through MarkSeason, and claims and ends read it back through MarkedSeason,
 * so that an end can be filed under the season that was joined even when SeasonInfo has moved on.
 */
using static Orbolo.TokenRecords;

namespace Orbolo.TidyMart;

/// <summary>The analytics of Tidy Mart. A season is named by the day on which its window began.</summary>
public static class TidyMartLogHelper
{
    const string LogName = "martrush";
    const string JoinLogWeekKey = "TidyMartJoinLogWeek", EndLogWeekKey = "TidyMartEndLogWeek";
    const string EventInfoJoinWeekKey = "TidyMartEventInfoJoinWeek", EventInfoEndWeekKey = "TidyMartEventInfoEndWeek";
    const string IntroReactionWeekKey = "TidyMartIntroReactionWeek";

    public static string SeasonInfo => TidyMartManager.Instance.SeasonInfo;

    public static string BoardSeasonInfo => TidyMartManager.Instance.BoardSeasonInfo;

    static string JoinedSeason => MarkedSeason(JoinLogWeekKey) ?? SeasonInfo;

    /// <summary>
    /// Looks for the event info's join mark, then for the plain join mark, and falls back to the
    /// present season when neither is there.
    /// </summary>
    static string EnteredSeason => MarkedSeason(EventInfoJoinWeekKey) ?? JoinedSeason;

    public static void SendJoinLog(bool enteredByPlayButton, int tokens)
    {
        if (MarkSeason(JoinLogWeekKey, SeasonInfo))
            Send(SeasonInfo, "Join", enteredByPlayButton ? 1 : 0, tokens);
    }

    public static void SendIntroCloseLog(bool enteredByPlayButton, int tokens)
    {
        // MarkSeason stands first, so the reaction is marked for a player who pressed play too;
        // "exit" goes out only for one who didn't.
        if (MarkSeason(IntroReactionWeekKey, SeasonInfo) && !enteredByPlayButton)
            SendEventInfo(SeasonInfo, "exit", 0, EventInfoLog.ENTRY_POPUP);
        SendJoinLog(enteredByPlayButton, tokens);
    }

    public static void SendEnterLog(int stage, bool isActiveSeason)
    {
        // The flag is tested first, so that an inactive season leaves no join mark behind.
        if (isActiveSeason && MarkSeason(EventInfoJoinWeekKey, SeasonInfo))
            SendEventInfo(SeasonInfo, "join", stage);
    }

    public static void SendProgressLog(int stage, int tokens) => Send(SeasonInfo, "Progress", stage, tokens);

    public static void SendFindLog(int stage, int remainingObjects) => Send(BoardSeasonInfo, "Match", stage, remainingObjects);

    public static void SendClaimLog(int stage, int usedTokens)
    {
        Send(BoardSeasonInfo, "Claim", stage, usedTokens);
        // While a leftover round is on the board, the claim belongs to the board's season and not
        // to the one entered last.
        SendEventInfo(TidyMartManager.Instance.HasLeftoverRound ? BoardSeasonInfo : EnteredSeason, "claim", stage);
    }

    public static void SendEndLog(int stage, int tokens)
    {
        // The two ends have separate keys, so either can go out without the other.
        if (MarkSeason(EndLogWeekKey, JoinedSeason))
            Send(JoinedSeason, "End", stage, tokens);
        if (MarkSeason(EventInfoEndWeekKey, EnteredSeason))
            SendEventInfo(EnteredSeason, "end", stage);
    }

    public static void SendLastChanceLog(int stage, int tokens) => Send(BoardSeasonInfo, "LastChance", stage, tokens);

    public static void SendQuitLog(int stage, int tokens) => Send(BoardSeasonInfo, "Quit", stage, tokens);

    static void Send(string season, string status, int rank, int score) =>
        EventInfoLogHelper.SendLog(LogName, season, status, $"{rank}", score, TillowStage.StageName);

    static void SendEventInfo(string season, string action, int stage, string entryPoint = EventInfoLog.ENTRY_AUTO) =>
        EventInfoLog.Send(TidyMartConfig.EventId, season, action, entryPoint, stage, TillowStage.StageName);
}
