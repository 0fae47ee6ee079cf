/*
 * Reports what happens in the album to analytics and, on development builds, echoes most of it to
 * the log. Most events go through Send, which gives them a season, a status, a rank and a score;
 * what the last two mean depends on the status. Joins and completed sets are also sent as event
 * info, and single badges go out as a raw list of values. SendGain reports a whole batch of gains
 * in a fixed order.
 */
namespace Orbolo;

/// <summary>The album's analytics.</summary>
public static class CollectionLog
{
    public const string EventName = "collection", RawEventName = "Event";

    public const string
        StatusJoin = "Join", StatusPack = "Pack", StatusProgress = "Progress", StatusBadge = "Badge", StatusSet = "Set",
        StatusStar = "Star",
        StatusReceiveCorrupted = "ReceiveCorrupted";

    /// <summary>
    /// Stands in for a missing season or transfer id, so that the column isn't blank.
    /// </summary>
    const string Nothing = "none";

    /// <summary>Season and round, as "S2_03".</summary>
    public static string Season(CollectionUserData? data) =>
        string.IsNullOrEmpty(data?.seasonId) ? Nothing : $"{data.seasonId}_{data.round:D2}";

    /// <summary>
    /// The season's start day serves as its id here, in year, month, day order; null when the saved
    /// season can't be found.
    /// </summary>
    public static string? EventInfoSeason(CollectionUserData? data) =>
        CollectionLiveOps.TryGetSavedSeason(data, out var season) ? $"{season.StartUtc:yyyyMMdd}" : null;

    public static void Send(CollectionUserData? data, string status, string rank, int score)
    {
        EventInfoLogHelper.SendLog(EventName, Season(data), status, rank, score, TillowStage.StageName);
        Echo(EventName, Season(data), status, rank, $"{score}", TillowStage.StageName);
    }

    /// <param name="forced">He came through the start popup.</param>
    public static void SendJoin(CollectionUserData? data, bool forced)
    {
        if (data is null)
            return;
        // The rank tells popup from tab as "1" or "0"; the score isn't used.
        Send(data, StatusJoin, forced ? "1" : "0", 0);
        SendEventInfo(data, EventInfoLog.ACTION_JOIN, forced ? EventInfoLog.ENTRY_POPUP : EventInfoLog.ENTRY_TAB, 0);
    }

    public static void SendPack(CollectionUserData? data, string place, CollectionPackGrade grade) =>
        Send(data, StatusPack, place, (int)grade);

    public static void SendProgress(CollectionUserData? data)
    {
        // The rank carries the total and the score the number of kinds collected, so both halves
        // of the ratio are in one event.
        if (data is not null)
            Send(data, StatusProgress, $"{CollectionUserData.TotalBadges}", data.CollectedKinds);
    }

    public static void SendBadge(CollectionUserData? data, int badgeIndex, bool isDuplicate)
    {
        // Splits the flat number into set and slot, both sent counting from one. With nine badges
        // to a set, 29 gives set 3 and slot 2, sent as "4" and "3".
        var (set, slot) = Math.DivRem(badgeIndex, CollectionUserData.BadgesPerSet);
        // Values are told apart by position alone, so new ones can't be put in between without
        // shifting the rest.
        string[] values =
            [EventName, Season(data), StatusBadge, $"{set + 1}", $"{slot + 1}", TillowStage.StageName, isDuplicate ? "1" : "0"];
        new ZelqModule.CommonLog.Sending.AnalyticsHelper().LogEvent(RawEventName, values);
        Echo(values);
    }

    public static void SendSet(CollectionUserData? data, int setIndex)
    {
        Send(data, StatusSet, $"{setIndex + 1}", 0);
        // The stage is the set's number counted from one, matching the rank above.
        SendEventInfo(data, EventInfoLog.ACTION_COMPLETE, EventInfoLog.ENTRY_AUTO, setIndex + 1);
    }

    public static void SendStar(CollectionUserData? data, int spent, int remaining) => Send(data, StatusStar, $"{spent}", remaining);

    /// <summary>
    /// The score is the flat badge number counting from zero, unlike the set and slot in SendBadge.
    /// </summary>
    public static void SendReceiveCorrupted(CollectionUserData? data, string? transferId, int badgeIndex) =>
        Send(data, StatusReceiveCorrupted, string.IsNullOrEmpty(transferId) ? Nothing : transferId, badgeIndex);

    /// <summary>Each badge, the progress if there is any, and each completed set.</summary>
    internal static void SendGain(CollectionUserData? data, CollectionGainResult gain, bool progressChanged)
    {
        // A default result has null arrays, which count as empty.
        foreach (var badge in gain.Gains ?? [])
            SendBadge(data, badge.BadgeIndex, !badge.IsNew);
        if (progressChanged)
            SendProgress(data);
        foreach (var set in gain.CompletedSets ?? [])
            SendSet(data, set);
    }

    public static void Echo(params string[] values)
    {
        // Players on ordinary builds get no echo; it needs the editor, the local log setting or
        // cheats.
        if (Define.IsEngineEditor || Profile.IsLogLocal || Profile.IsEnableCheat)
            ZelqLogger.Log($"<color=lime>AnalyticsHelper.LogEvent: event_name=Event, {string.Join(", ", values)}</color>");
    }

    static void SendEventInfo(CollectionUserData? data, string action, string entryPoint, int stage) =>
        EventInfoLog.Send(EventName, EventInfoSeason(data), action, entryPoint, stage, TillowStage.StageName);
}
