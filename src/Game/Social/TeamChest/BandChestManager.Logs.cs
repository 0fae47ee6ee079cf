/*
 * Sends the analytics records of the event: join, progress, claim and end. Most go out twice, once
 * in the chest's own form with season and tier, and once in the common live-ops form. The records
 * read Progress, so the chest has to be loaded; without members, or without an event id for the
 * join, nothing is sent.
 */
namespace ZelqPlatform.BandChest;

partial class BandChestManager
{
    const string LastJoinLogEventIDKey = "BAND_CHEST_LAST_JOIN_LOG_EVENT_ID";

    public string GetEventInfoLogSeasonTier() => $"{GetChestSeasonNumber()}_{Progress.Tier}";

    /// <summary>Once for each event.</summary>
    public ZelqResult SendJoinLog(bool isForcePopup, string? entryPoint = null)
    {
        // Without an event id nothing is marked as sent, so a later call can still send the join.
        if (Progress.EventId is not { } eventId || Preferences.GetText(LastJoinLogEventIDKey) == eventId)
            return ZelqResult.Success;
        // The rank field carries 1 for a forced popup and 0 otherwise.
        SendOwnRecord(EventInfoStatus.Join, isForcePopup ? 1 : 0, 0);
        SendCommonRecord(eventId, "join", entryPoint ?? (isForcePopup ? EventInfoLog.ENTRY_POPUP : EventInfoLog.ENTRY_BANNER), 0);
        Preferences.SetText(LastJoinLogEventIDKey, eventId);
        return ZelqResult.Success;
    }

    public ZelqResult SendProgressLog()
    {
        if (Progress.Members is null)
            return ZelqResult.Failure;
        // The rank field carries the number of the highest goal reached: with goals 0 to 2 reached
        // it is 3, and with none, -1 + 1 = 0.
        SendOwnRecord(
            EventInfoStatus.Progress, Progress.PublicRewards!.FindLastIndex(static goal => goal.DidAchieve) + 1,
            MyScore(nameof(SendProgressLog)));
        return ZelqResult.Success;
    }

    /// <param name="rewardNumber">A goal's number from 1; 0 for the reward of a rank.</param>
    public ZelqResult SendClaimLog(int rewardNumber, bool rewardConfirmed, string? eventId)
    {
        if (Progress.Members is null)
            return ZelqResult.Failure;
        var score = MyScore(nameof(SendClaimLog));
        EventInfoLogHelper.SendLog(
            EventLogName.TEAMCHEST, GetEventInfoLogSeasonTier(), "Claim", $"{rewardNumber}", score, TillowStage.StageName);
        // A refused claim appears in the chest's own record alone. The caller passes the event id
        // it claimed for, as Progress may have moved on since.
        if (rewardConfirmed)
            SendCommonRecord(eventId ?? Progress.EventId, "claim", EventInfoLog.ENTRY_AUTO, rewardNumber);
        return ZelqResult.Success;
    }

    public ZelqResult SendEndLog()
    {
        if (Progress.Members is null)
            return ZelqResult.Failure;
        // The place counts from 1; it is 0 when the player has no entry, because IndexOf then
        // gives -1.
        var rank = Progress.RankedMembers().IndexOf(Progress.Me!) + 1;
        // A full chest puts 1 in the score field in place of the points: 340 points are sent as
        // 340 only while a goal is still open.
        SendOwnRecord(EventInfoStatus.End, rank, Progress.DidAchieveAllTheGoals() ? 1 : MyScore(nameof(SendEndLog)));
        SendCommonRecord(Progress.EventId, "end", EventInfoLog.ENTRY_AUTO, 0);
        return ZelqResult.Success;
    }

    internal static void LogDebug(params object?[] values) => AnalyticsHelper.LogEvent("BandChest_Debug", values);

    static void SendCommonRecord(string? eventId, string action, string entryPoint, int stage) =>
        EventInfoLog.Send(LiveOpsEventId, eventId, action, entryPoint, stage, TillowStage.StageName);

    void SendOwnRecord(EventInfoStatus status, int rank, int score) =>
        EventInfoLogHelper.SendLog(EventLogName.TEAMCHEST, GetEventInfoLogSeasonTier(), status, $"{rank}", score, TillowStage.StageName);

    /// <summary>
    /// A missing own entry counts as 0 points and leaves a warning with the caller's name; the
    /// record is still sent.
    /// </summary>
    int MyScore(string record)
    {
        if (Progress.Me is null)
            DebugWrapper.LogWarning($"{record}: My data is not found in Progress.Members.");
        return Progress.Me?.ContributedPointCount ?? 0;
    }
}
