/*
 * Pays stage and milestone rewards and closes seasons that have ended. A claim checks the state,
 * gives the reward, sets the flag in currentData, and then lets ResetToCurrentSeasonIfSettled
 * start the next season if nothing more is owed. An ended season that still owes something goes
 * through GrantAndFinalizePendingSettlement, which pays the whole list and then closes it through
 * FinishSettlement and EndSeason. EndSeason replaces or alters currentData, so whatever is needed
 * from the old record has to be read before it.
 */
using static Orbolo.DailyQuestConstants;

namespace Orbolo;

// Claims, and the settlement of a season that ended with rewards left.
public static partial class DailyQuestManager
{
    /// <summary>Tells of rewards that were paid without the player seeing it.</summary>
    public sealed class SettledNotice
    {
        public DailyQuestSeasonType seasonType;
        public List<RewardInfo>? rewards;
    }

    const string ClaimSource = "dailyquest", SettlementSource = "dailyquest_unclaimed", PassKey = "passKey";

    public static bool HasSettledNotice => Preferences.Has(SETTLED_NOTICE_KEY);

    /// <summary>
    /// A season that ran out under an unchanged key needs no settling once all its flags are set.
    /// After a key change there is work left even then, since the record itself has to be replaced.
    /// </summary>
    static bool HasNothingToSettle => !IsCurrentSeasonExpired() || !HasSeasonChanged && IsSeasonFullyClaimed();

    public static ZelqResult ClaimSlotReward(int slotIndex, int groupIndex)
    {
        // A repeated or early tap ends here as a success, without paying.
        if (GetSlotState(slotIndex, groupIndex) != DailyQuestRewardState.Ready)
            return ZelqResult.Success;
        using var _ = Preferences.Together();
        var slot = FindSlotDef(GetActiveSeasonSO(), slotIndex)!;
        if (GetStageReward(slotIndex, groupIndex) is { } reward)
            GiveQuestRewards(ClaimSource, [reward]);
        currentData!.token = Sum(currentData.token, GetStageToken(slot, groupIndex));
        FindSlotProgress(currentData.slots, slotIndex)!.claimed[groupIndex] = true;
        LogQuestClaimSlot(slot, groupIndex);
        // Runs after the log, which reads currentData, because the last claim of an ended season
        // replaces that record. The save below then stores the new one.
        ResetToCurrentSeasonIfSettled();
        return SaveDataImmediately(upload: true);
    }

    public static ZelqResult ClaimMilestoneReward(int milestoneIndex)
    {
        if (currentData is null || GetMilestoneState(milestoneIndex) != DailyQuestRewardState.Ready)
            return ZelqResult.Success;
        using var _ = Preferences.Together();
        if (GetActiveSeasonSO()!.milestones[milestoneIndex].rewards.Count > 0)
            GiveQuestRewards(ClaimSource, GetMilestoneRewards(milestoneIndex));
        currentData.milestoneClaimed[milestoneIndex] = true;
        LogQuestClaimMilestone(milestoneIndex);
        ResetToCurrentSeasonIfSettled();
        return SaveDataImmediately(upload: true);
    }

    public static void GiveQuestRewards(string where, IReadOnlyList<RewardInfo>? rewards)
    {
        var items = SplitPassKeys(rewards, out var keys);
        if (items.Count > 0)
            RewardManager.GiveRewards(TillowStatus.EARN, where, where, [.. items]);
        GivePassKeys(keys, animate: where != SettlementSource);
    }

    public static bool TryGiveQuestRewards(string where, IReadOnlyList<RewardInfo>? rewards)
    {
        var items = SplitPassKeys(rewards, out var keys);
        if (items.Count > 0 && !RewardManager.TryGiveRewards(TillowStatus.EARN, where, where, [.. items]))
            return false;
        // Keys follow only once the items are paid, so a false return means that no keys went out,
        // and a retry can't give them twice.
        GivePassKeys(keys, animate: false);
        return true;
    }

    /// <summary>Keys go to the season pass, never to the wallet.</summary>
    public static List<RewardInfo> SplitPassKeys(IReadOnlyList<RewardInfo>? rewards, out int passKeyCount)
    {
        // OfType drops null entries. A lookup returns an empty group for a key it lacks, so a list
        // without pass keys yields a count of 0.
        var granted = (CollectionRewardGate.ResolveForGrant(rewards) ?? []).OfType<RewardInfo>()
            .ToLookup(reward => reward.ItemId == PassKey);
        passKeyCount = granted[true].Sum(reward => reward.Count);
        return [.. granted[false].Select(reward => reward.IsConditionalEnergyBall ? RewardInfo.EnergyBall(reward.Count) : reward)];
    }

    /// <summary>
    /// Merges entries by item id, in order of first appearance: 50 and 100 of one item become a
    /// single 150. Null entries, empty ids and zero counts are dropped.
    /// </summary>
    public static List<RewardInfo> AggregateRewards(IEnumerable<RewardInfo?> rewards) =>
    [
        .. rewards.Where(reward => reward is { ItemId.Length: > 0, Count: not 0 })
            .GroupBy(reward => reward!.ItemId, (itemId, same) => new RewardInfo(itemId, same.Sum(reward => reward!.Count))),
    ];

    /// <summary>The tokens of the stages that are ready count towards the milestones.</summary>
    public static List<RewardInfo> CollectUnclaimedRewards(DailyQuestSaveData? record)
    {
        List<RewardInfo> rewards = [];
        if (record is null || GetSeasonSOByData(record) is not { } asset)
            return rewards;
        var tokens = record.token;
        foreach (var (slot, group) in ReadyStages(record, asset))
        {
            if (ResolveStageReward(asset, slot.slotIndex, group, slot.stages[group].reward, record) is { } reward)
                rewards.Add(reward);
            // Adds to a local total and leaves the record alone. With 40 tokens saved and two
            // ready stages worth 10 each, a milestone at 60 is collected as well.
            tokens = Sum(tokens, ResolveStageToken(record, slot, group));
        }
        foreach (var index in ReadyMilestones(record, asset, tokens))
            rewards.AddRange(ResolveMilestoneRewards(record, asset, index) ?? []);
        return AggregateRewards(CollectionRewardGate.Resolve(rewards) ?? []);
    }

    public static List<RewardInfo> GetPendingSettlementRewards() => CollectUnclaimedRewards(currentData);

    /// <summary>
    /// The saved tokens are enough here: a ready stage already makes the answer true, so its tokens
    /// needn't be added before looking at the milestones.
    /// </summary>
    public static bool HasUnclaimedRewards(DailyQuestSaveData? record) =>
        record is not null && GetSeasonSOByData(record) is { } asset
        && (ReadyStages(record, asset).Any() || ReadyMilestones(record, asset, record.token).Any());

    public static bool HasPendingSettlement() => Preferences.Has(PENDING_SETTLE_KEY);

    /// <summary>
    /// A stage that was never reached keeps its flag false, so a season with missed stages counts
    /// as fully claimed only after MarkSeasonClaimed.
    /// </summary>
    public static bool IsSeasonFullyClaimed() =>
        currentData is not null && GetActiveSeasonSO() is not null
        && currentData.slots.TrueForAll(entry => !entry.claimed.Contains(false)) && !currentData.milestoneClaimed.Contains(false);

    public static void MarkSeasonClaimed(DailyQuestSaveData record)
    {
        NormalizeData(record, GetSeasonSOByData(record));
        foreach (var entry in record.slots)
            entry.claimed = entry.claimed.ConvertAll(_ => true);
        record.milestoneClaimed = record.milestoneClaimed.ConvertAll(_ => true);
    }

    public static ZelqResult SettleIfSeasonChanged()
    {
        var ended = currentData;
        ResetToCurrentSeasonIfSettled();
        return currentData == ended ? ZelqResult.Success : SaveDataImmediately(upload: true);
    }

    /// <summary>An ended season stays the current one for as long as it owes something.</summary>
    public static ZelqResult ResetToCurrentSeasonIfSettled()
    {
        if (!HasSeasonChanged)
            return ZelqResult.Success;
        if (HasUnclaimedRewards(currentData))
        {
            // currentData stays in place. The copy written under this key is what
            // HasPendingSettlement looks for.
            Preferences.SetText(PENDING_SETTLE_KEY, Json.Fields.Write(currentData));
            Preferences.Save();
        }
        else
        {
            EndSeason();
        }
        return ZelqResult.Success;
    }

    /// <summary>Whether an ended season with nothing to pay was closed.</summary>
    public static bool SettleSeasonOnEntry()
    {
        if (!isInitialized || HasNothingToSettle || GetPendingSettlementRewards().Count > 0)
            return false;
        FinishSettlement();
        return true;
    }

    public static ZelqResult GrantAndFinalizePendingSettlement()
    {
        if (HasNothingToSettle)
            return ZelqResult.Success;
        using var _ = Preferences.Together();
        // A failure returns before the season is closed, so currentData still yields the unclaimed
        // rewards at the next try.
        if (!TryGiveQuestRewards(SettlementSource, GetPendingSettlementRewards()))
        {
            DebugWrapper.LogError("DailyQuestManager::GrantAndFinalizePendingSettlement 지급 실패 — 정산 대기로 두고 다음에 다시 지급한다");
            return ZelqResult.Failure;
        }
        FinishSettlement();
        // Comes after the close, because an expired season isn't logged as joined.
        LogJoinIfNew();
        return ZelqResult.Success;
    }

    /// <summary>A notice that can't be read, or lists nothing, is dropped.</summary>
    public static bool TryGetSettledNotice(out List<RewardInfo> rewards, out DailyQuestSeasonType seasonType)
    {
        Json.Default.TryRead<SettledNotice>(Preferences.GetText(SETTLED_NOTICE_KEY), out var notice);
        rewards = notice?.rewards ?? [];
        // Any other stored value is read as Journey.
        seasonType = notice?.seasonType == DailyQuestSeasonType.Rush ? DailyQuestSeasonType.Rush : DailyQuestSeasonType.Journey;
        if (rewards.Count == 0)
            ClearSettledNotice();
        return rewards.Count > 0;
    }

    public static void ClearSettledNotice()
    {
        Preferences.Delete(SETTLED_NOTICE_KEY);
        Preferences.Save();
    }

    static void FinishSettlement()
    {
        EndSeason();
        ForceSave();
        // The waiting notices name slots and groups of the season just closed.
        ClearPendingFloats();
    }

    /// <summary>A season whose timer ran out before its week did stays, with nothing left to claim.</summary>
    static void EndSeason()
    {
        Preferences.Delete(PENDING_SETTLE_KEY);
        // Has to see the ended record before it is replaced below.
        LogQuestRefresh(currentData);
        if (HasSeasonChanged)
            currentData = CreateNewSeasonData();
        else
            MarkSeasonClaimed(currentData!);
        // Comes last, since the end date is worked out from the currentData that was just set.
        SetSeasonTimer();
    }

    static void GivePassKeys(int count, bool animate)
    {
        if (count <= 0)
            return;
        SeasonPassManager.Instance.GainTierProgress(count, animate);
        SeasonPassManager.Instance.OnStateChanged();
    }

    static IEnumerable<(DailyQuestSlotDef Slot, int Group)> ReadyStages(DailyQuestSaveData record, DailyQuestSeasonSO asset) =>
        from slot in asset.slots
        from stage in Enumerable.Range(0, slot.stages.Count)
        where StateIn(record, asset, slot, stage) == DailyQuestRewardState.Ready
        select (slot, stage);

    /// <summary>
    /// Takes the tokens as an argument so that a caller can include those of stages not yet
    /// claimed. The query is lazy, like ReadyStages, so it reads the record only while it is being
    /// looped over.
    /// </summary>
    static IEnumerable<int> ReadyMilestones(DailyQuestSaveData record, DailyQuestSeasonSO asset, int tokens) =>
        Enumerable.Range(0, asset.milestones.Count)
            .Where(index => !IsSet(record.milestoneClaimed, index) && tokens >= ResolveMilestoneGoal(record, asset, index));
}
