/*
 * Sends the steps of the event to analytics in two streams: a general record for each step up to
 * "End", and a season record for joins, claims, results and the end of a day. Both read the round
 * key, the first for the attempt and the second for the season's day. Steps outside a round pass
 * no key.
 */
namespace Orbolo;

/// <summary>The analytics records of Blast Mine.</summary>
public static class BlastMineLogger
{
    public static void SendStart(int stage, int tier, bool startClicked) => Send(null, stage, tier, "Start", Flag(startClicked), $"{tier}");

    public static void SendJoin(string? roundKey, int stage, int tier, bool isFromForcePopup)
    {
        Send(roundKey, stage, tier, "Join", Flag(isFromForcePopup), $"{stage}");
        SendEventInfo(EventInfoSeason(roundKey), "join", stage, isFromForcePopup ? EventInfoLog.ENTRY_POPUP : EventInfoLog.ENTRY_BANNER);
    }

    public static void SendProgress(string? roundKey, int stage, int tier, int rank, int score) =>
        Send(roundKey, stage, tier, "Progress", $"{rank}", $"{score}");

    /// <summary>
    /// Can send up to three records. A granted reward adds "claim", rank 1 adds "complete" and a
    /// lower place "fail", while a rank below 1 adds no result. Score 1200 in stage 2 is written as
    /// "1200_2".
    /// </summary>
    public static void SendClaim(string? roundKey, int stage, int tier, int finalRank, int score, bool rewardGranted)
    {
        Send(roundKey, stage, tier, "Claim", $"{finalRank}", $"{score}_{stage}");
        if (rewardGranted)
            SendEventInfo(EventInfoSeason(roundKey), "claim", stage);
        if (finalRank >= 1)
            SendEventInfo(EventInfoSeason(roundKey), finalRank == 1 ? "complete" : "fail", stage);
    }

    public static void SendNext(int nextStage, int tier, bool startClicked) =>
        Send(null, nextStage, tier, "Next", Flag(startClicked), $"{nextStage}");

    public static void SendRetry(int stage, int tier, bool startClicked, int prevRank) =>
        Send(null, stage, tier, "Retry", Flag(startClicked), $"{prevRank}_{stage}");

    public static void SendEnd(int stage, int tier, bool clearedStage3) => Send(null, stage, tier, "End", Flag(clearedStage3), "0");

    /// <summary>
    /// Takes the day itself instead of a round key, as a day can end with no round joined.
    /// </summary>
    public static void SendEventInfoEnd(DateTime seasonStartUtc, int stage) =>
        SendEventInfo(BlastMineSchedule.DateText(seasonStartUtc), "end", stage);

    /// <summary>
    /// An unreadable key gives a null season, and the record is still sent.
    /// </summary>
    static string? EventInfoSeason(string? roundKey) =>
        BlastMineSchedule.TryParseKey(roundKey, out var start, out _, out _, out _) ? BlastMineSchedule.DayKey(start) : null;

    static string Flag(bool isSet) => isSet ? "1" : "0";

    static void Send(string? roundKey, int stage, int tier, string status, string v4, string v5)
    {
        // The answer is not checked, so a missing key does not stop the record. Stage 2, attempt 3
        // and tier 1 give "S2/A3/T1".
        BlastMineSchedule.TryParseKey(roundKey, out _, out _, out _, out var attempt);
        LogHelper.AnalyticsLog("Event", "dailyranking", $"S{stage}/A{attempt}/T{tier}", status, v4, v5, TillowStage.StageName);
    }

    static void SendEventInfo(string? season, string action, int stage, string entry = EventInfoLog.ENTRY_AUTO) =>
        EventInfoLog.Send(BlastMineManager.LiveOpsEventId, season, action, entry, stage, TillowStage.StageName);
}
