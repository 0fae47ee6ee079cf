/*
 * Pays the step rewards, the grand prize and the season's frame. The grand prize needs all slots
 * completed, and the frame needs the grand prize claimed. The Claim methods check, pay and mark
 * one reward; the Collect methods call them for whatever is owed and return a merged list of what
 * was paid. Since Success also means that nothing was due, the collectors look at the claimed mark
 * as well before they list a reward. HasPendingReward reads the same marks, and the season can't
 * be settled while it is true.
 */
using static Orbolo.AncientPulse.AncientPulseConfig;

namespace Orbolo.AncientPulse;

// Claims. Each pays and marks in one step on the disk; one that isn't due changes nothing and is no failure.
public sealed partial class AncientPulseManager
{
    /// <summary>Null when the season names an item that this version doesn't know.</summary>
    public RewardInfo? SeasonFrameReward
    {
        get
        {
            // A frame named in the saved season wins. When it is unknown the answer is null, not
            // the built-in frame.
            if (Season.FrameItemId is { Length: > 0 } named)
                return RewardManifest.All.Contains(named) ? AncientPulseConfig.SeasonFrameReward(named) : null;
            // Without a saved name the table is asked by the local start, and a start that it
            // doesn't hold gives the default frame.
            var builtIn = Season.HasValidStart && TryGetSeasonByStart(AncientPulseLiveOps.ToLocal(Season.StartTime), out var season)
                ? season.FrameItemId
                : DefaultFrameItemId;
            return AncientPulseConfig.SeasonFrameReward(builtIn);
        }
    }

    bool IsGrandPrizeOwed => UserData is { isGrandPrizeClaimed: false, IsAllSlotCompleted: true };

    bool IsFrameOwed => UserData is { isGrandPrizeClaimed: true, isFrameClaimed: false };

    /// <summary>Sums equal items, except those with a fallback.</summary>
    public static void MergeRewards(List<RewardInfo> into, IEnumerable<RewardInfo?>? rewards)
    {
        // A null list counts as empty, and null entries are skipped.
        foreach (var reward in rewards?.OfType<RewardInfo>() ?? [])
        {
            // 5 and 10 of one item become a single entry of 15. The first of them goes in as a new
            // RewardInfo, so the sum changes that one and not the caller's reward.
            if (IsPlain(reward) && into.Find(other => other.ItemId == reward.ItemId && IsPlain(other)) is { } same)
                same.Count += reward.Count;
            else
                into.Add(new(reward));
        }

        static bool IsPlain(RewardInfo reward) => string.IsNullOrEmpty(reward.FallbackItemId);
    }

    public void ReportStepReached(int slotIndex, int stepIndex)
    {
        if (GetSlot(slotIndex) is not { } slot || !IsStep(stepIndex) || slot.IsStepReported(stepIndex))
            return;
        // Marked and saved before the log is sent, so a second call for the same step returns
        // above and logs nothing. The logs count slots and steps from 1, the code from 0.
        slot.MarkStepReported(stepIndex);
        Save();
        AncientPulseLogHelper.SendReachSlotStepLog(
            SeasonStartUtc, Tier, slotIndex + 1, stepIndex + 1, slot.MyEP, slot.GetEffectivePartnerEP(Tier));
    }

    public ZelqResult ClaimStepReward(int slotIndex, int stepIndex)
    {
        // Only an unsupported snapshot or a missing slot is a failure. A step that is out of
        // range, not reached or already claimed falls to the next check.
        if (HasUnsupportedSnapshot || GetSlot(slotIndex) is not { } slot)
            return ZelqResult.Failure;
        if (!IsStep(stepIndex) || !slot.IsStepReached(Tier, stepIndex) || slot.IsStepClaimed(stepIndex))
            return ZelqResult.Success;

        // Both saves belong in this scope. Without it, a stop between them could leave the reward
        // paid and the step still open to a second claim.
        using (Preferences.Together())
        {
            RewardManager.GiveRewardsEarn(RewardLoggerWhere, RewardWalletWhereStep, GetStepRewards(stepIndex));
            Wallet.Save();
            slot.MarkStepClaimed(stepIndex);
            Save();
        }
        AncientPulseLogHelper.SendGetSlotRewardLog(SeasonStartUtc, Tier, slotIndex + 1, stepIndex + 1, Season.GetTotalCombinedEP(Tier));
        RefreshBadge();
        return ZelqResult.Success;
    }

    public ZelqResult ClaimGrandPrize()
    {
        if (HasUnsupportedSnapshot)
            return ZelqResult.Failure;
        if (!IsGrandPrizeOwed)
            return ZelqResult.Success;

        using (Preferences.Together())
        {
            RewardManager.GiveRewardsEarn(RewardLoggerWhereFinal, RewardWalletWhereFinal, GetGrandPrizeRewards());
            Wallet.Save();
            // From here IsFrameOwed can become true, so the season stays pending until the frame
            // is claimed too.
            UserData.isGrandPrizeClaimed = true;
            Save();
        }
        AncientPulseLogHelper.SendGetCompleteRewardLog(SeasonStartUtc, Tier, Season.GetTotalCombinedEP(Tier));
        return ZelqResult.Success;
    }

    public ZelqResult ClaimSeasonFrame()
    {
        if (HasUnsupportedSnapshot)
            return ZelqResult.Failure;
        if (!IsFrameOwed)
            return ZelqResult.Success;

        using (Preferences.Together())
        {
            // An unknown frame pays nothing, yet it is marked as claimed below. Otherwise
            // IsFrameOwed would stay true and hold back the settlement for good.
            if (SeasonFrameReward is { } frame)
            {
                var passSeason = SeasonPassManager.GetCurrentSeasonNumber();
                RewardManager.GiveProfileRewards(TillowStatus.EARN, RewardLoggerWhereFinal, RewardWalletWhereFinal, passSeason, frame);
            }
            Wallet.Save();
            UserData.isFrameClaimed = true;
            Save();
        }
        RefreshBadge();
        return ZelqResult.Success;
    }

    /// <summary>Claims every step that is reached, and answers what the player got.</summary>
    [NonTryCatchable]
    public List<RewardInfo> CollectPendingStepRewards()
    {
        List<RewardInfo> collected = [];
        CollectSteps(collected);
        return collected;
    }

    /// <summary>The same with the grand prize and the frame.</summary>
    [NonTryCatchable]
    public List<RewardInfo> CollectAllPendingRewards(out RewardInfo? grantedFrame)
    {
        // Steps first, then the treasure, all into one list, so an item that both give shows up as
        // one sum.
        var collected = CollectPendingStepRewards();
        grantedFrame = CollectTreasure(collected);
        return collected;
    }

    void CollectSteps(List<RewardInfo> into)
    {
        foreach (var slot in Season.SlotData)
        {
            for (var step = 0; step < StepCount; step++)
            {
                if (!slot.IsStepReached(Tier, step) || slot.IsStepClaimed(step))
                    continue;
                // Reported before the claim, so that the log of reaching a step precedes the log
                // of its reward. It does nothing when the step was reported before.
                ReportStepReached(slot.Index, step);
                if (!ClaimStepReward(slot.Index, step).HasError() && slot.IsStepClaimed(step))
                    MergeRewards(into, CollectionRewardGate.Resolve(GetStepRewards(step)));
            }
        }
    }

    /// <returns>The frame, when it was granted now.</returns>
    RewardInfo? CollectTreasure(List<RewardInfo> into)
    {
        // This has to come before the frame: the claim sets the mark that IsFrameOwed asks for
        // below, so one call can grant both.
        if (IsGrandPrizeOwed && !ClaimGrandPrize().HasError() && UserData.isGrandPrizeClaimed)
            MergeRewards(into, CollectionRewardGate.Resolve(GetGrandPrizeRewards()));
        if (!IsFrameOwed)
            return null;
        // Null when the frame is unknown. The claim still succeeds then, MergeRewards skips the
        // null, and the caller gets no frame to show.
        var frame = SeasonFrameReward;
        if (ClaimSeasonFrame().HasError() || !UserData.isFrameClaimed)
            return null;
        MergeRewards(into, [frame]);
        return frame;
    }
}
