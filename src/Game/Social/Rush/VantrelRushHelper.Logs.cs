/*
 * Reports joins, progress, claims and ends of a round to the analytics. The public methods choose
 * which rank and score to send and pass them to SendEventLog, which writes a general log for every
 * status and a second one, with a season, for joins, claims and ends. SendJoinLog compares against
 * what SavePrevDataForJoinLog stored in the common document.
 */
namespace ZelqPlatform.VantrelRush.Template;

// The analytics of a round.
partial class VantrelRushHelper
{
    /// <summary>Tells whether the player was in this season's round before, and at which rank.</summary>
    public static ZelqResult SendJoinLog(RankingDocument? eventInfoRanking, VantrelMyData? eventInfoMyData)
    {
        var seasonBefore = CommonDBPrefs.IsReady ? CommonDBPrefs.GetInt(PrevSeasonKey) : 0;
        // The test for more than 0 keeps two unset seasons from matching. Stored 12 and current 12
        // send value 1 with the stored rank as score; stored 11 and current 12 send 0 and 0.
        var isBack = seasonBefore > 0 && seasonBefore == CurrentSeasonalRushJoinSeasonNumber;
        return SendEventLog(
            "Join", isBack ? 1 : 0, isBack ? CommonDBPrefs.GetInt(PrevSeasonRankKey) : 0, eventInfoRanking, eventInfoMyData);
    }

    public static ZelqResult SendClaimRewardLog(
        VantrelMyData? testData = null, RankingDocument? eventInfoRanking = null, VantrelMyData? eventInfoMyData = null) =>
        SendStanding("Claim", testData ?? GetMyData(), eventInfoRanking, eventInfoMyData);

    public static ZelqResult SendEndLog(RankingDocument? eventInfoRanking, VantrelMyData? eventInfoMyData) =>
        SendStanding("End", GetMyData(), eventInfoRanking, eventInfoMyData);

    /// <summary>
    /// Here the rank travels as the value and the points just gained as the score.
    /// </summary>
    public static ZelqResult SendGetSeasonalPointLog(VantrelMyData? myData, int addCount) =>
        myData is null ? ZelqResult.Success : SendEventLog("Progress", myData.rank, addCount, null, null);

    public static ZelqResult SendEventLog(string status, int value, int score, RankingDocument? ranking, VantrelMyData? myData)
    {
        // Theme and round are joined without a separator: "SaintPatrick" and 2 give
        // "SaintPatrick2".
        var info = $"{CurSeasonThemeKey}{CurrentSeasonalRushRoundCount}";
        EventInfoLogHelper.SendLog(EventLogName.SEASONEVENT, info, status, value.ToString(), score, TillowStage.StageName);
        if (status is "Join" or "Claim" or "End")
        {
            // A join without a ranking is sent without a season, since the stored number isn't
            // taken for it.
            var season = GetEventInfoSeason(ranking, myData, useStoredSeason: status != "Join");
            EventInfoLog.Send(LiveOpsEventId, season, status.ToLowerInvariant(), EventInfoLog.ENTRY_AUTO, 0, TillowStage.StageName);
        }
        return ZelqResult.Success;
    }

    /// <summary>The season that a log belongs to; null where that isn't certain.</summary>
    public static string? GetEventInfoSeason(RankingDocument? ranking, VantrelMyData? myData, bool useStoredSeason)
    {
        // Stays 0, and so ends as null, when a ranking is given but isn't the one the player's
        // data belong to; the stored season doesn't step in then.
        var season = 0;
        if (ranking is null)
            season = useStoredSeason ? CurrentSeasonalRushJoinSeasonNumber : 0;
        else if (ranking.rankingUniqueId == myData?.rankingUniqueId && int.TryParse(MetaText(ranking, "seasonNum"), out var named))
            season = named;
        return season > 0 ? season.ToString() : null;
    }

    /// <summary>
    /// The event's data stand in for a missing standing, and the other way round when the season is
    /// worked out; with neither, nothing is sent.
    /// </summary>
    static ZelqResult SendStanding(string status, VantrelMyData? standing, RankingDocument? ranking, VantrelMyData? myData) =>
        (standing ?? myData) is { } shown ? SendEventLog(status, shown.rank, shown.score, ranking, myData ?? shown) : ZelqResult.Failure;
}
