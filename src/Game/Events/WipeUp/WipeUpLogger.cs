/*
 * Writes the analytics of a season in two streams: Send records every status with two numbers, and
 * SendInfo adds an event-info record for some of them, if the season's id passes the helper's
 * check. Season and tier are fixed when the logger is made, so a new record needs a new logger.
 */
namespace Orbolo;

/// <summary>The analytics records of one season.</summary>
public sealed class WipeUpLogger(string? seasonKey, int tier, string? eventInfoSeasonId, bool isLegacyRound)
{
    const string LogName = "Event", EventKey = "wipeup";
    const string StatusJoin = "Join", StatusProgress = "Progress", StatusFail = "Fail", StatusReset = "Reset";
    const string StatusRetry = "Retry", StatusClaim = "Claim", StatusEnd = "End";

    /// <summary>
    /// Takes the event-info id if it reads as a season, then the season key, then a dash: with
    /// neither, tier 2 gives "-_T2".
    /// </summary>
    public static string BuildInfo(string? seasonKey, int tier, string? eventInfoSeasonId) =>
        $"{AsSeason(eventInfoSeasonId) ?? AsSeason(seasonKey) ?? "-"}_T{tier}";

    public void SendJoin(bool fromForcedPopup)
    {
        Send(StatusJoin, fromForcedPopup ? 1 : 0, 0);
        SendInfo("join", 1, fromForcedPopup ? EventInfoLog.ENTRY_POPUP : EventInfoLog.ENTRY_BANNER);
    }

    public void SendProgress(int earnedPoint, int score) => Send(StatusProgress, earnedPoint, score);

    /// <summary>
    /// Expects the score before any drop. The stage is the floor being climbed: three cleared steps
    /// give stage 4, and ten stay at 10.
    /// </summary>
    public void SendFail(int remainLifeRope, int score)
    {
        Send(StatusFail, remainLifeRope, score);
        SendInfo("fail", Math.Min(WipeUpConfig.GetClearedStepByScore(tier, score) + 1, WipeUpConfig.MaxStepNumber));
    }

    public void SendReset(int step, int scoreBeforeReset) => Send(StatusReset, step, scoreBeforeReset);

    public void SendRetry(int step)
    {
        Send(StatusRetry, step, 0);
        SendInfo("enter", step);
    }

    public void SendClaim(int step, int score)
    {
        Send(StatusClaim, step, score);
        SendInfo("claim", step);
    }

    public void SendEnd(int finalStep, bool reachedFinalStep)
    {
        Send(StatusEnd, finalStep, reachedFinalStep ? 1 : 0);
        SendInfo("end", finalStep);
    }

    static string? AsSeason(string? text) =>
        EventInfoSeasonHelper.GetGregorianSeason(text, null, WipeUpManager.FirstSeasonDate, TimeHelper.Now);

    /// <summary>
    /// The meaning of the two numbers depends on the status: points earned and score for Progress,
    /// ropes left and score for Fail, step and old score for Reset.
    /// </summary>
    void Send(string status, int first, int second) =>
        LogHelper.AnalyticsLog(
            LogName, EventKey, BuildInfo(seasonKey, tier, eventInfoSeasonId), status, $"{first}", $"{second}", TillowStage.StageName);

    void SendInfo(string action, int stage, string entry = EventInfoLog.ENTRY_AUTO)
    {
        if (EventInfoSeasonHelper.ShouldSend(eventInfoSeasonId, isLegacyRound))
            EventInfoLog.Send(WipeUpManager.LiveOpsEventId, eventInfoSeasonId, action, entry, stage, TillowStage.StageName);
    }
}
