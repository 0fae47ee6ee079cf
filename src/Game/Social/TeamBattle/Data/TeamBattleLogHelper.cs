/*
 * Sends the battle's analytics through two channels: SendRecord for the season's figures,
 * SendEventInfo for the steps of one event. Season and event id come from the shared event data
 * unless a caller passes the id, and Preferences hold what was last sent, so that repeats can be
 * told. Join and end pass such a check in both channels; progress and claims aren't checked for
 * repeats.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The battle's records for analytics. Joining and the end are told once a season.</summary>
public static class TeamBattleLogHelper
{
    const string JoinLogSeasonKey = "TEAM_BATTLE_JOIN_LOG_SEASON", EndLogSeasonKey = "TEAM_BATTLE_END_LOG_SEASON";
    const string EventInfoJoinIdKey = "TEAM_BATTLE_EVENTINFO_JOIN_ID", EventInfoEndIdKey = "TEAM_BATTLE_EVENTINFO_END_ID";

    static TeamBattleEventData Data => TeamBattleHelper.EventData;

    public static void SendJoinLog(bool isForcedJoin, string? entryPoint) =>
        SendJoinLog(isForcedJoin, entryPoint, Data.EventId, TeamBattleHelper.ThemeLogEventName);

    public static void SendJoinLog(bool isForcedJoin, string? entryPoint, string? eventInfoEventId, string eventInfoContent)
    {
        if (IsFirstOfSeason(JoinLogSeasonKey))
            SendRecord("Join", isForcedJoin ? 1 : 0, 0);
        entryPoint ??= isForcedJoin ? EventInfoLog.ENTRY_POPUP : EventInfoLog.ENTRY_AUTO;
        SendEventInfo(eventInfoEventId, eventInfoContent, "join", entryPoint, EventInfoJoinIdKey);
    }

    public static void SendProgressLog() => SendPoints("Progress");

    public static void SendClaimLog() => SendClaimLog(Data.EventId, TeamBattleHelper.ThemeLogEventName);

    public static void SendClaimLog(string? eventInfoEventId, string eventInfoContent)
    {
        SendPoints("Claim");
        SendEventInfo(eventInfoEventId, eventInfoContent, "claim", EventInfoLog.ENTRY_AUTO, null);
    }

    public static void SendEndLog()
    {
        if (IsFirstOfSeason(EndLogSeasonKey))
            SendRecord("End", Data.MyTeamInfo?.rank ?? 0, Data.MyInfo?.rank ?? 0);
        SendEventInfo(Data.EventId, TeamBattleHelper.ThemeLogEventName, "end", EventInfoLog.ENTRY_AUTO, EventInfoEndIdKey);
    }

    /// <param name="sentIdKey">With it, the record goes once for each event.</param>
    static void SendEventInfo(string? eventId, string content, string action, string entryPoint, string? sentIdKey)
    {
        // The && binds tighter than the ||: an empty id stops any record, while a repeated id
        // stops one only when a key is given.
        if (string.IsNullOrEmpty(eventId) || sentIdKey is not null && Preferences.GetText(sentIdKey) == eventId)
            return;
        EventInfoLog.Send(content, eventId, action, entryPoint, 0, TillowStage.StageName);
        if (sentIdKey is not null)
            Preferences.SetText(sentIdKey, eventId);
    }

    /// <summary>
    /// Stores the season as it asks, so a second call with the same key in that season gives false.
    /// Ask once for each record.
    /// </summary>
    static bool IsFirstOfSeason(string key)
    {
        var isFirst = Preferences.GetInt(key, -1) != Data.Season;
        Preferences.SetInt(key, Data.Season);
        return isFirst;
    }

    /// <summary>
    /// The team's points go in the rank place and the player's in the score; data not loaded count
    /// as 0.
    /// </summary>
    static void SendPoints(string status) => SendRecord(status, Data.MyTeamInfo?.point ?? 0, Data.MyInfo?.point ?? 0);

    static void SendRecord(string status, int rank, int score) =>
        EventInfoLogHelper.SendLog(TeamBattleHelper.ThemeLogEventName, $"{Data.Season}", status, $"{rank}", score, TillowStage.StageName);
}
