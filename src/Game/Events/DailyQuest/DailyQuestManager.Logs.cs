/*
 * Reports when a season is joined, when its stages are completed or claimed, and how it ended.
 * LogJoinIfNew and LogQuestRefresh keep the last reported season key in Preferences, so a repeated
 * call for the same season sends nothing. The event info counts groups and milestones from 1.
 */
using static Orbolo.DailyQuestConstants;

namespace Orbolo;

// What analytics hears of a season.
public static partial class DailyQuestManager
{
    public static bool LogJoinIfNew()
    {
        if (!isInitialized || currentData is null || IsCurrentSeasonExpired()
            || Preferences.GetText(JOIN_LOG_SEASON_KEY) == currentData.seasonKey)
            return false;
        Preferences.SetText(JOIN_LOG_SEASON_KEY, currentData.seasonKey);
        Preferences.Save();
        LogQuestJoin();
        return true;
    }

    public static void LogQuestJoin() => SendEventInfo(currentData, "join", 0);

    public static void LogQuestComplete(DailyQuestSlotDef slot, int groupIndex)
    {
        // The fields differ from those of the claim log. Here they are the day, the quest kind and
        // the cleared levels; there the levels, 0 for a slot or 1 for a milestone, and what was
        // claimed.
        SendQuestLog("DailyQuestComplete", GetSeasonDayIndex(), BuildQuestKind(slot, groupIndex), currentData?.seasonClearedLevelCount);
        SendEventInfo(currentData, "complete", groupIndex + 1);
    }

    public static void LogQuestClaimSlot(DailyQuestSlotDef slot, int groupIndex)
    {
        SendQuestLog("DailyQuestClaim", currentData?.seasonClearedLevelCount, 0, BuildQuestKind(slot, groupIndex));
        SendEventInfo(currentData, "claim", groupIndex + 1);
    }

    public static void LogQuestClaimMilestone(int index)
    {
        SendQuestLog("DailyQuestClaim", currentData?.seasonClearedLevelCount, 1, index + 1);
        SendEventInfo(currentData, "claim", index + 1);
    }

    /// <summary>Tells, once for each season, in which group and on which missions the player was stuck.</summary>
    public static void LogQuestRefresh(DailyQuestSaveData? record)
    {
        if (record is null || GetSeasonSOByData(record) is not { } asset || Preferences.GetText(END_LOG_SEASON_KEY) == record.seasonKey)
            return;
        Preferences.SetText(END_LOG_SEASON_KEY, record.seasonKey);
        var groups = GroupCountOf(asset);
        // With every group achieved this is the group count itself, so no slot has an open stage
        // and the detail is "-".
        var stuck = Enumerable.Range(0, groups).FirstOrDefault(group => !IsStageAchieved(record, asset, group), groups);
        var open = asset.slots.FindAll(slot => slot.stages.Count > stuck && !IsReached(record, slot, stuck));
        // Stuck in group index 1 with mission types 0 and 3 open gives "2_1_4".
        var detail = open.Count == 0 ? "-" : $"{stuck + 1}_{string.Join('_', open.Select(slot => (int)slot.missionType + 1))}";
        SendQuestLog("DailyQuestRefresh", stuck, open.Count, detail);
        // With 3 groups all achieved, stuck + 1 would be 4, so the cap sends 3.
        SendEventInfo(record, "end", Math.Min(stuck + 1, groups));
    }

    public static void SendQuestLog(string eventName, object? info, object? status, object? rank) =>
        EventInfoLogHelper.SendLog(eventName, $"{info}", $"{status}", $"{rank}", 0, TillowStage.StageName);

    public static string BuildQuestKind(DailyQuestSlotDef slot, int groupIndex) => $"{groupIndex + 1}_{(int)slot.missionType + 1}";

    static void SendEventInfo(DailyQuestSaveData? record, string action, int stage)
    {
        // Goes by the record's season, which may have ended, not by the calendar.
        var content = DailyQuestLiveOpsConfig.EventIdOf(SeasonTypeOf(record?.seasonKey));
        EventInfoLog.Send(content, EventInfoSeason(record?.seasonKey), action, EventInfoLog.ENTRY_AUTO, stage, TillowStage.StageName);
    }
}
