/*
 * Answers which table a season record plays by, and what its stages and milestones ask and pay.
 * The season type comes from the record's key and the layout from its slotLayoutVersion. The
 * Resolve methods then look for an override saved in the record and fall back to the table's own
 * value, and the Get methods for targets, tokens and rewards do the same for currentData. A table
 * is null when its data file is missing, so callers have to handle a null season.
 */
using static Orbolo.DailyQuestConstants;

namespace Orbolo;

// What a season asks and pays: its table, under the overrides that the record froze at its start.
public static partial class DailyQuestManager
{
    static readonly DailyQuestSeasonSO? journeySeasonSO = LoadSeason(SEASON_SO_JOURNEY), rushSeasonSO = LoadSeason(SEASON_SO_RUSH);
    static DailyQuestSeasonSO? journeyRestWeekSO, rushRestWeekSO;

    public static DailyQuestSeasonSO? GetSeasonSO(DailyQuestSeasonType seasonType) =>
        seasonType == DailyQuestSeasonType.Rush ? rushSeasonSO : journeySeasonSO;

    public static DailyQuestSeasonSO? GetCurrentSeasonSO() => GetSeasonSO(GetCurrentSeasonType());

    public static DailyQuestSeasonSO? GetSeasonSOByData(DailyQuestSaveData? record)
    {
        var type = SeasonTypeOf(record?.seasonKey);
        if (record?.slotLayoutVersion != 1)
            return GetSeasonSO(type);
        // Each season type has its own cache, passed by ref so that the helper can fill it.
        return GetRestWeekVariant(GetSeasonSO(type), ref type == DailyQuestSeasonType.Rush ? ref rushRestWeekSO : ref journeyRestWeekSO);
    }

    /// <summary>
    /// Follows the record rather than the calendar, so an ended season keeps its own table until it
    /// is closed.
    /// </summary>
    public static DailyQuestSeasonSO? GetActiveSeasonSO() => currentData is null ? GetCurrentSeasonSO() : GetSeasonSOByData(currentData);

    public static DailyQuestSeasonType GetActiveSeasonType() =>
        string.IsNullOrEmpty(currentData?.seasonKey) ? GetCurrentSeasonType() : SeasonTypeOf(currentData.seasonKey);

    public static DailyQuestSeasonSO? GetRestWeekVariant(DailyQuestSeasonSO? asset, ref DailyQuestSeasonSO? cache)
    {
        // Without a spare slot that has stages, the plain table is returned and nothing is cached.
        if (cache is not null || asset?.restWeekSlot is not { stages.Count: > 0 } spare)
            return cache ?? asset;
        // The spare takes the place of the slot with the same slotIndex, so lookups by that index
        // find it. Milestones and fallbacks are the plain table's own lists, so a change to them
        // would show in both.
        return cache = new()
        {
            seasonType = asset.seasonType,
            milestones = asset.milestones,
            minigameFallbacks = asset.minigameFallbacks,
            slots = asset.slots.ConvertAll(slot => slot.slotIndex == spare.slotIndex ? spare : slot),
        };
    }

    public static DailyQuestSlotDef? FindSlotDef(DailyQuestSeasonSO? asset, int slotIndex) =>
        asset?.slots.Find(slot => slot.slotIndex == slotIndex);

    public static RewardInfo? FindMinigameFallback(DailyQuestSeasonSO? asset, int slotIndex, int stageIndex) =>
        asset?.minigameFallbacks.Find(entry => entry.slotIndex == slotIndex && entry.stageIndex == stageIndex)?.reward;

    /// <summary>
    /// The key counts stages from 1, as in mission_EarnCoin_stage_1 for index 0, and names the
    /// mission type, so slots of one type share an override. The index must be in range, as the
    /// table value is read in any case.
    /// </summary>
    public static int ResolveStageTarget(DailyQuestSaveData? record, DailyQuestSlotDef slot, int stageIndex) =>
        Goal(record, $"mission_{slot.missionType}_stage_{stageIndex + 1}", slot.stages[stageIndex].targetCount);

    /// <summary>
    /// A missing milestone gives 0, a goal that any token count meets, so the index has to be
    /// checked beforehand.
    /// </summary>
    public static int ResolveMilestoneGoal(DailyQuestSaveData? record, DailyQuestSeasonSO? asset, int index) =>
        asset?.milestones.ElementAtOrDefault(index) is { } milestone ? Goal(record, $"milestone_{index}", milestone.requiredToken) : 0;

    /// <summary>
    /// Here stages count from 0, as in token_layout_0_slot_2_stage_0.
    /// </summary>
    public static int ResolveStageToken(DailyQuestSaveData? record, DailyQuestSlotDef slot, int stageIndex) =>
        Goal(record, "token_" + StageKey(record, slot.slotIndex, stageIndex), slot.stages[stageIndex].token);

    public static RewardInfo? ResolveStageReward(
        DailyQuestSeasonSO? asset, int slotIndex, int stageIndex, RewardInfo? reward, DailyQuestSaveData? record = null)
    {
        record ??= currentData;
        var key = StageKey(record, slotIndex, stageIndex);
        reward = Overridden(key, reward);
        if (reward is null || IsMinigameCurrencyUsable(reward.ItemId))
            return reward;
        // The fallback has an override key of its own, and counts only with an item id and a count
        // of at least 1. Failing that, the unusable reward is returned rather than nothing.
        if (Overridden(
            key + "_fallback", FindMinigameFallback(asset, slotIndex, stageIndex)) is { ItemId.Length: > 0, Count: >= 1 } fallback)
            return fallback;
        DebugWrapper.LogError($"[DailyQuest] 미니게임 대체 보상 미설정 slot={slotIndex} group={stageIndex} item={reward.ItemId}");
        return reward;

        RewardInfo? Overridden(string slot, RewardInfo? own) => record?.liveOpsRewards is { } saved ? saved.ResolveSingle(slot, own) : own;
    }

    public static List<RewardInfo>? ResolveMilestoneRewards(DailyQuestSaveData? record, DailyQuestSeasonSO? asset, int index)
    {
        var own = asset?.milestones.ElementAtOrDefault(index)?.rewards;
        // Without a list in the table the result is null, even if the record has overrides.
        return own is not null && record?.liveOpsRewards is { } saved ? [.. saved.Resolve($"milestone_{index}", own)] : own;
    }

    [FailureValue(true)]
    public static bool IsMinigameCurrencyUsable(string itemId) => itemId switch
    {
        "pickaxe" => GemDigManager.Instance.IsEventAvailable,
        "glove" => TidyMartManager.Instance.IsEventAvailable,
        _ => true,
    };

    public static int GetStageTargetCount(DailyQuestSlotDef slot, int stageIndex) => ResolveStageTarget(currentData, slot, stageIndex);

    public static int GetStageToken(DailyQuestSlotDef slot, int stageIndex) => ResolveStageToken(currentData, slot, stageIndex);

    public static int GetMilestoneRequiredToken(int index, DailyQuestSeasonSO? asset = null) =>
        ResolveMilestoneGoal(currentData, asset ?? GetActiveSeasonSO(), index);

    public static RewardInfo? GetStageReward(int slotIndex, int groupIndex)
    {
        var asset = GetActiveSeasonSO();
        var stage = FindSlotDef(asset, slotIndex)?.stages.ElementAtOrDefault(groupIndex);
        return stage is null ? null : ResolveStageReward(asset, slotIndex, groupIndex, stage.reward);
    }

    public static List<RewardInfo>? GetMilestoneRewards(int index) => ResolveMilestoneRewards(currentData, GetActiveSeasonSO(), index);

    /// <summary>
    /// Matches a key that starts with Rush and one that has _Rush_ inside. Everything else, null
    /// included, is Journey.
    /// </summary>
    static DailyQuestSeasonType SeasonTypeOf(string? key) =>
        key is not null && (key.StartsWith("Rush", StringComparison.Ordinal) || key.Contains("_Rush_", StringComparison.Ordinal))
            ? DailyQuestSeasonType.Rush
            : DailyQuestSeasonType.Journey;

    static int Goal(DailyQuestSaveData? record, string key, int fallback) => record?.liveOpsGoals?.Resolve(key, fallback) ?? fallback;

    /// <summary>
    /// The layout is part of the key, so a spare slot doesn't pick up the overrides of the slot it
    /// stands in for.
    /// </summary>
    static string StageKey(DailyQuestSaveData? record, int slotIndex, int stageIndex) =>
        $"layout_{record?.slotLayoutVersion ?? 0}_slot_{slotIndex}_stage_{stageIndex}";

    static DailyQuestSeasonSO? LoadSeason(string name)
    {
        if (DataFile.Load("DailyQuest/" + name) is { } text)
            return Json.Default.Read<DailyQuestSeasonSO>(text);
        ZelqLogger.Log($"DailyQuestManager {name}.SO 를 찾을 수 없습니다.");
        return null;
    }
}
