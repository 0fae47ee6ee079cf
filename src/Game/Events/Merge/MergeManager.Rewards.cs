/*
 * Tells which rewards of the pass and the collection are due, pays them, and settles a round that
 * has ended. Each claim from the pass or the collection checks its condition, sets its mark in
 * UserData and then calls SaveAndGrant, so a second call pays nothing. SettleOnClose runs the
 * whole chain: ClaimAllUnclaimed pays what is open, LeaveRound clears the record, and CheckTimer
 * may start the next round.
 */
namespace Orbolo.Merge;

// The pass, the collection, and the settlement of a round that is over.
public sealed partial class MergeManager
{
    /// <summary>The tiers at which the pass opens by itself.</summary>
    public static readonly int[] PassForceShowTiers = [5, 12];

    public int UnclaimedPassRewardCount => PassTiers.Sum(tier => (CanClaimPass(tier, false) ? 1 : 0) + (CanClaimPass(tier, true) ? 1 : 0));

    public int ClaimedCoinCount => UserData.coinClaimed.Count(static isClaimed => isClaimed);

    public bool IsCollectionCompletePending => ClaimedCoinCount >= MergeConfig.CollectionSlotCount && !UserData.collectionCompleteClaimed;

    public int UnclaimedCollectionRewardCount => Enumerable.Range(0, MergeConfig.CollectionSlotCount).Count(CanClaimCoin)
        + (IsFinalRewardPending(MergeKind.A) ? 1 : 0) + (IsFinalRewardPending(MergeKind.B) ? 1 : 0) + (IsCollectionCompletePending ? 1 : 0);

    static IEnumerable<int> PassTiers => Enumerable.Range(MergeConfig.PassFirstTier, MergeUserData.PassTierCount);

    public bool TryGetPassForceShowTier(out int tier)
    {
        // Array.Find gives 0 when no tier is due, which the return turns into false. With 5 and 12
        // both achieved and unshown, 5 is found first.
        tier = Array.Find(
            PassForceShowTiers, due => UserData.IsPassTierAchieved(due) && !UserData.passForceShown[MergeUserData.PassIndex(due)]);
        return tier > 0;
    }

    public void MarkPassForceShown()
    {
        // Marks the achieved tiers together, so a player who passed both 5 and 12 since the last
        // showing gets one showing, not two. If just 5 is achieved, 12 can still open the pass
        // later.
        foreach (var tier in PassForceShowTiers.Where(UserData.IsPassTierAchieved))
            UserData.passForceShown[MergeUserData.PassIndex(tier)] = true;
        Save();
    }

    /// <summary>Who has found the pass by himself needn't be shown it.</summary>
    public void MarkPassOpenedByUser() => MarkOnce(ref UserData.passForceShown[MergeUserData.PassIndex(PassForceShowTiers[0])]);

    /// <summary>
    /// The mark is looked up last, once the tier is known to be achieved and not beyond the last
    /// one. The paid side also needs hasPaidPass.
    /// </summary>
    public bool CanClaimPass(int tier, bool paid) => tier <= MergeConfig.PassLastTier && UserData.IsPassTierAchieved(tier)
        && (!paid || UserData.hasPaidPass) && !UserData.PassClaims(paid)[MergeUserData.PassIndex(tier)];

    [FailureValue(Neutral.Empty)]
    public RewardInfo[] ClaimPass(int tier, bool paid, bool excludeSeed = false)
    {
        if (!CanClaimPass(tier, paid))
            return [];
        UserData.PassClaims(paid)[MergeUserData.PassIndex(tier)] = true;
        // The tier was marked as a whole before this filter, so seeds left out by excludeSeed
        // can't be claimed later.
        var rewards = Array.FindAll(Rules.GetPassRewards(tier, paid), reward => !excludeSeed || reward.ItemId != MergeConfig.SeedItemId);
        SaveAndGrant(paid ? "event_merge_pass_paid" : "event_merge_pass_free", rewards);
        return rewards;
    }

    public bool CanClaimCoin(int index) => index is >= 0 and < MergeConfig.CollectionSlotCount
        && UserData.discovered[index] && !UserData.coinClaimed[index];

    public bool ClaimCoin(int index)
    {
        if (!CanClaimCoin(index))
            return false;
        UserData.coinClaimed[index] = true;
        PayCollection("event_merge_collection", MergeUserData.CollectionId(index).ToString(), CoinsOfEntry(index));
        return true;
    }

    public bool IsFinalRewardPending(MergeKind kind) => kind switch
    {
        MergeKind.A => UserData.IsDiscovered(MergeConfig.A(MergeConfig.MaxTierA)) && !UserData.finalRewardAClaimed,
        MergeKind.B => UserData.IsDiscovered(MergeConfig.B(MergeConfig.MaxTierB)) && !UserData.finalRewardBClaimed,
        _ => false,
    };

    public RewardInfo? ClaimFinalReward(MergeKind kind)
    {
        if (!IsFinalRewardPending(kind))
            return null;
        // The kind is A or B here, as IsFinalRewardPending is false for others, so the else branch
        // means A.
        if (kind == MergeKind.B)
            UserData.finalRewardBClaimed = true;
        else
            UserData.finalRewardAClaimed = true;
        return PayCollection("event_merge_final", kind == MergeKind.B ? "B_Final" : "A_Final", MergeConfig.FinalRewardOf(kind));
    }

    public RewardInfo? ClaimCollectionComplete()
    {
        if (!IsCollectionCompletePending)
            return null;
        UserData.collectionCompleteClaimed = true;
        return PayCollection("event_merge_collection_complete", "Final", Rules.CollectionCompleteReward);
    }

    /// <summary>Pays what an ended round still owes and clears it. Null when there was nothing to settle.</summary>
    public List<RewardInfo>? SettleOnClose()
    {
        List<RewardInfo>? summary = null;
        if (HasEnded)
            MergeLogHelper.SendEnd();
        // With something left, the round waits until the last chance was shown; with nothing left,
        // it is settled at once.
        if (HasEnded && (!HasRemaining || UserData.lastChanceShown))
        {
            using var _ = Preferences.Together();
            // Kept before LeaveRound clears the record, because CurrentThemeKey falls back to it
            // while there is no data.
            lastSettledThemeKey = CurrentThemeKey;
            summary = ClaimAllUnclaimed();
            LeaveRound();
            BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
        }
        if (!UserData.HasData)
            CheckTimer();
        return summary;
    }

    /// <summary>Claims all but seeds, and answers with what the player got, equal items as one.</summary>
    [FailureValue(Neutral.Empty)]
    public List<RewardInfo> ClaimAllUnclaimed()
    {
        var claimed = new List<RewardInfo?>();
        foreach (var tier in PassTiers)
        {
            foreach (var paid in (bool[])[false, true])
            {
                // An empty answer means that nothing was due or that the tier held only seeds;
                // neither is logged.
                var rewards = ClaimPass(tier, paid, excludeSeed: true);
                if (rewards.Length > 0)
                    MergeLogHelper.SendClaim(tier, paid, rewards);
                claimed.AddRange(rewards);
            }
        }
        for (var index = 0; index < MergeConfig.CollectionSlotCount; index++)
        {
            // ClaimCoin answers only whether it paid, so the amount is worked out again from the
            // same index.
            if (ClaimCoin(index))
                claimed.Add(CoinsOfEntry(index));
        }
        // Must follow the loop above, because ClaimCollectionComplete needs the coins of all
        // CollectionSlotCount entries to be claimed. A reward that isn't due adds null to the
        // list.
        claimed.AddRange(ClaimFinalReward(MergeKind.A), ClaimFinalReward(MergeKind.B), ClaimCollectionComplete());
        claimed.AddRange(ClaimBoardConsumables());
        // Entries that resolve to null fall out, seeds are left out, and the rest is summed by
        // item: 50 and 30 coins become one entry of 80.
        return
        [
            .. claimed.Select(static reward => CollectionRewardGate.ResolveOne(reward)).OfType<RewardInfo>()
                .Where(static reward => reward.ItemId != MergeConfig.SeedItemId).GroupBy(static reward => reward.ItemId)
                .Select(static same => new RewardInfo(same.Key, same.Sum(static reward => reward.Count))),
        ];
    }

    [FailureValue(Neutral.Empty)]
    public List<RewardInfo> ClaimBoardConsumables()
    {
        var rewards = new List<RewardInfo>();
        foreach (var id in UserData.board?.TakeOpenConsumables() ?? [])
        {
            rewards.Add(Rules.GetConsumeReward(id)!);
            MergeLogHelper.SendConsume(id, rewards[^1]);
        }
        // One save and one grant cover all the objects taken in the loop; if there were none,
        // nothing is saved.
        if (rewards.Count > 0)
            SaveAndGrant("event_merge_consume_settle", [.. rewards]);
        return rewards;
    }

    RewardInfo CoinsOfEntry(int index) => RewardInfo.Coin(Rules.GetCollectionCoin(index));

    RewardInfo PayCollection(string where, string logTarget, RewardInfo reward)
    {
        SaveAndGrant(where, reward);
        MergeLogHelper.SendSubCollection(logTarget, reward);
        return reward;
    }

    /// <summary>The mark and its reward reach the disk in one step.</summary>
    [NonTryCatchable]
    void SaveAndGrant(string where, params RewardInfo[] rewards)
    {
        // Callers set their mark before this call, so Save writes it and the grant follows within
        // the same Together scope. With no rewards, the mark alone is saved.
        using var _ = Preferences.Together();
        Save();
        if (rewards.Length > 0)
            RewardManager.GiveRewards(TillowStatus.EARN, RewardSource, where, rewards);
    }
}
