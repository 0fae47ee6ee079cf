/*
 * Counts what the player does towards the missions and derives what can be claimed. UpdateProgress
 * and SyncStageProgress both go through Advance, which writes the new progress of the slots with a
 * matching mission type, announces the stages that were crossed, and saves. Slot states aren't
 * stored: StateIn works them out from the progress, the claimed flags and the targets, and the
 * slot and group queries build on it. Notices wait in pendingFloats, in memory, until they are
 * removed or cleared.
 */
namespace Orbolo;

// How play moves the missions, and what is ready to be claimed.
public static partial class DailyQuestManager
{
    static readonly List<(int SlotIndex, int GroupIndex)> pendingFloats = [];
    /// <summary>
    /// The first is the season whose first achievement waits to be shown, the second the one for
    /// which it was last marked as shown. Both are held in memory.
    /// </summary>
    static string? firstAchievedSeasonKey, firstAchievementShownSeasonKey;
    static bool suppressCoinFloatAutoShow;

    public static bool HasUnshownFirstAchievement =>
        firstAchievedSeasonKey is not null && firstAchievedSeasonKey == currentData?.seasonKey && CanOpenMainPopup()
            && !IsCurrentSeasonExpired();

    static bool IsCounting => currentData is not null && IsAvailableLevel() && !IsCurrentSeasonExpired();

    /// <summary>
    /// A mission that names no item takes any; one that names an item counts only that one.
    /// </summary>
    public static ZelqResult UpdateProgress(DailyQuestType type, int amount, string itemParam, bool saveImmediately) =>
        Advance(type, saveImmediately, suppressFloat: false, (slot, progress) =>
            string.IsNullOrEmpty(slot.itemParameter) || slot.itemParameter == itemParam ? Sum(progress, amount) : null);

    /// <summary>At the start of the game: the turn in which it was counted will be played again.</summary>
    public static void TakeBack(DailyQuestType type, int amount)
    {
        // Without a record the update below would return without counting anything. Progress stops
        // at 0, so taking 5 from 3 leaves 0, and claimed flags aren't touched.
        LoadData();
        UpdateProgress(type, -amount, "", saveImmediately: false);
    }

    /// <summary>Raises missions to a count that another feature keeps; never lowers them.</summary>
    public static ZelqResult SyncStageProgress(DailyQuestType type, int clearedStageCount, bool saveImmediately, bool suppressFloat) =>
        Advance(type, saveImmediately, suppressFloat, (_, progress) => progress < clearedStageCount ? clearedStageCount : null);

    public static ZelqResult TrySeedEventBaseline(
        int gemDigClearedStage, int tidyMartClearedStage, int collectStep, DailyQuestType collectType)
    {
        if (!CanOpenMainPopup())
            return ZelqResult.Success;
        // suppressFloat skips the completion logs too, so stages passed by this catching up stay
        // silent.
        SyncStageProgress(DailyQuestType.GemDigStage, gemDigClearedStage, saveImmediately: false, suppressFloat: true);
        SyncStageProgress(DailyQuestType.TidyMartStage, tidyMartClearedStage, saveImmediately: false, suppressFloat: true);
        return SyncStageProgress(collectType, collectStep, saveImmediately: false, suppressFloat: true);
    }

    /// <summary>Spending lowers the baseline, and takes nothing from the mission.</summary>
    public static void OnWalletCoinChanged(InventoryItem? item, int amount)
    {
        if (item?.id != Common.ITEM_COIN || !CanOpenMainPopup())
            return;
        var coins = Wallet.GetItemCount(Common.ITEM_COIN);
        var gain = coins - currentData!.lastCoinCount;
        // The baseline follows the wallet both ways. From 100, a wallet of 130 counts 30; a fall
        // to 80 counts nothing; a rise to 95 then counts 15, although 95 is below the earlier
        // peak.
        currentData.lastCoinCount = coins;
        if (gain < 1)
        {
            // The lower baseline has to be saved even though no mission moved.
            RequestSaveData();
            return;
        }
        UpdateProgress(DailyQuestType.EarnCoin, gain, "", saveImmediately: false);
        if (!suppressCoinFloatAutoShow)
            DailyQuestFloatingHelper.ShowPending(coinOnly: true);
    }

    /// <summary>The lobby holds the notices of coins back until its gains have flown.</summary>
    public static void SetSuppressCoinFloatAutoShow(bool isSuppressed) => suppressCoinFloatAutoShow = isSuppressed;

    public static ZelqResult UpdateClearLevelCount()
    {
        if (!isInitialized || !IsCounting)
            return ZelqResult.Success;
        currentData!.seasonClearedLevelCount++;
        return RequestSaveData();
    }

    /// <summary>A group opens when every mission has reached the stage before it, claimed or not.</summary>
    public static bool IsGroupUnlockedIn(DailyQuestSaveData? record, DailyQuestSeasonSO? asset, int groupIndex) =>
        groupIndex <= 0 || record is not null && asset is not null && asset.slots.TrueForAll(slot =>
            slot.stages.Count >= groupIndex && (IsClaimed(record, slot, groupIndex - 1) || IsReached(record, slot, groupIndex - 1)));

    /// <summary>
    /// Groups open for all slots together, so the answer is the same for every slotIndex.
    /// </summary>
    public static bool IsGroupUnlocked(int slotIndex, int groupIndex) => IsGroupUnlockedIn(currentData, GetActiveSeasonSO(), groupIndex);

    /// <summary>
    /// A slot that lacks this stage makes the answer false.
    /// </summary>
    public static bool IsStageAchieved(DailyQuestSaveData record, DailyQuestSeasonSO asset, int groupIndex) =>
        asset.slots.TrueForAll(slot => slot.stages.Count > groupIndex && IsReached(record, slot, groupIndex));

    public static DailyQuestRewardState GetSlotState(int slotIndex, int groupIndex)
    {
        var asset = GetActiveSeasonSO();
        return FindSlotDef(asset, slotIndex) is { } slot ? StateIn(currentData, asset, slot, groupIndex) : DailyQuestRewardState.NotYet;
    }

    public static DailyQuestGroupState GetGroupState(int groupIndex)
    {
        if (GetActiveSeasonSO() is not { } asset || !IsGroupUnlocked(0, groupIndex))
            return DailyQuestGroupState.Locked;
        if (asset.slots.TrueForAll(slot => GetSlotState(slot.slotIndex, groupIndex) == DailyQuestRewardState.Claimed))
            return DailyQuestGroupState.Completed;
        return HasClaimableRewardInGroup(groupIndex) ? DailyQuestGroupState.Claimable : DailyQuestGroupState.InProgress;
    }

    public static int GetGroupCount() => GroupCountOf(GetActiveSeasonSO());

    public static int GetCurrentGroupIndex()
    {
        var group = 0;
        // Stops at the last group, so with 3 groups all completed the answer is 2. Without a
        // season it is 0.
        while (group < GetGroupCount() - 1 && GetGroupState(group) == DailyQuestGroupState.Completed)
            group++;
        return group;
    }

    public static DailyQuestRewardState GetMilestoneState(int index)
    {
        // Needed because the goal of a missing milestone resolves to 0, which any token count
        // would meet.
        if (index < 0 || index >= GetMilestoneCount())
            return DailyQuestRewardState.NotYet;
        if (GetMilestoneClaimed(index))
            return DailyQuestRewardState.Claimed;
        return GetCurrentToken() >= GetMilestoneRequiredToken(index) ? DailyQuestRewardState.Ready : DailyQuestRewardState.NotYet;
    }

    public static int GetMilestoneCount() => GetActiveSeasonSO()?.milestones.Count ?? 0;

    public static bool GetMilestoneClaimed(int index) => IsSet(currentData?.milestoneClaimed, index);

    public static int GetCurrentToken() => currentData?.token ?? 0;

    public static bool HasAnyClaimableReward() => HasUnclaimedRewards(currentData);

    public static bool HasClaimableRewardInGroup(int groupIndex) =>
        GetActiveSeasonSO()?.slots.Exists(slot => GetSlotState(slot.slotIndex, groupIndex) == DailyQuestRewardState.Ready) == true;

    public static int GetShownUnlockGroup() => currentData?.shownUnlockGroup ?? 0;

    public static void SetShownUnlockGroup(int groupIndex)
    {
        // The value only moves forward; a call for an earlier group changes and saves nothing.
        if (currentData is null || groupIndex <= currentData.shownUnlockGroup)
            return;
        currentData.shownUnlockGroup = groupIndex;
        ForceSave();
    }

    /// <summary>
    /// Hands out the live list, so removing pairs while looping over it would break the loop.
    /// </summary>
    public static IReadOnlyList<(int SlotIndex, int GroupIndex)> GetPendingFloats() => pendingFloats;

    public static void RemovePendingFloats(List<(int SlotIndex, int GroupIndex)> pairs) => pendingFloats.RemoveAll(pairs.Contains);

    public static void ClearPendingFloats() => pendingFloats.Clear();

    public static void RecordFirstAchievement()
    {
        // A season whose first achievement was already shown isn't recorded again.
        if (firstAchievementShownSeasonKey != currentData?.seasonKey)
            firstAchievedSeasonKey = currentData?.seasonKey;
    }

    public static void MarkFirstAchievementShown()
    {
        if (firstAchievedSeasonKey is not null)
        {
            firstAchievementShownSeasonKey = firstAchievedSeasonKey;
            firstAchievedSeasonKey = null;
        }
    }

    /// <param name="next">The new progress of a slot, or null to leave it alone.</param>
    static ZelqResult Advance(DailyQuestType type, bool saveImmediately, bool suppressFloat, Func<DailyQuestSlotDef, int, int?> next)
    {
        // With no record, no access or an expired season, play is ignored and still reported as a
        // success.
        if (!IsCounting || GetActiveSeasonSO() is not { } asset)
            return ZelqResult.Success;
        var hasChanged = false;
        foreach (var slot in asset.slots.Where(slot => slot.missionType == type))
        {
            if (FindSlotProgress(currentData!.slots, slot.slotIndex) is not { } entry || next(slot, entry.progress) is not { } progress)
                continue;
            var before = entry.progress;
            // Has to be stored before the announcing, which asks GetSlotState for the state under
            // the new progress.
            entry.progress = progress;
            hasChanged = true;
            if (!suppressFloat)
                AnnounceReachedStages(slot, before, progress);
        }
        if (!hasChanged)
            return ZelqResult.Success;
        return saveImmediately ? SaveDataImmediately(upload: true) : RequestSaveData();
    }

    static void AnnounceReachedStages(DailyQuestSlotDef slot, int before, int progress)
    {
        for (var group = 0; group < slot.stages.Count; group++)
        {
            var target = GetStageTargetCount(slot, group);
            // Picks the stages crossed by this step: going from 3 to 10 with targets 5, 10 and 20,
            // that is groups 0 and 1. A drop crosses none.
            if (before >= target || target > progress)
                continue;
            LogQuestComplete(slot, group);
            // A stage reached in a group that is still locked is logged as complete but gets no
            // notice.
            if (GetSlotState(slot.slotIndex, group) != DailyQuestRewardState.Ready)
                continue;
            RecordFirstAchievement();
            // Progress that was taken back can cross a target again while the first notice still
            // waits.
            if (!pendingFloats.Contains((slot.slotIndex, group)))
                pendingFloats.Add((slot.slotIndex, group));
        }
    }

    static DailyQuestRewardState StateIn(DailyQuestSaveData? record, DailyQuestSeasonSO? asset, DailyQuestSlotDef slot, int group)
    {
        if (record is null || group < 0 || group >= slot.stages.Count)
            return DailyQuestRewardState.NotYet;
        // Checked first, so a claimed stage stays claimed even if its progress falls below the
        // target.
        if (IsClaimed(record, slot, group))
            return DailyQuestRewardState.Claimed;
        return IsReached(record, slot, group) && IsGroupUnlockedIn(record, asset, group)
            ? DailyQuestRewardState.Ready
            : DailyQuestRewardState.NotYet;
    }

    static bool IsClaimed(DailyQuestSaveData record, DailyQuestSlotDef slot, int group) =>
        IsSet(FindSlotProgress(record.slots, slot.slotIndex)?.claimed, group);

    /// <summary>
    /// A slot with no saved entry counts as 0. Callers make sure that the stage exists, since its
    /// target is read by index.
    /// </summary>
    static bool IsReached(DailyQuestSaveData record, DailyQuestSlotDef slot, int group) =>
        (FindSlotProgress(record.slots, slot.slotIndex)?.progress ?? 0) >= ResolveStageTarget(record, slot, group);

    /// <summary>
    /// The cast makes Max return null for a season without slots, where it would otherwise throw.
    /// </summary>
    static int GroupCountOf(DailyQuestSeasonSO? asset) => asset?.slots.Max(slot => (int?)slot.stages.Count) ?? 0;

    /// <summary>
    /// Adds as long, so that a large sum stops at int.MaxValue instead of wrapping round, and a
    /// negative one stops at 0.
    /// </summary>
    static int Sum(int count, int amount) => (int)Math.Clamp((long)count + amount, 0, int.MaxValue);
}
