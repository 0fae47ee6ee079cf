/*
 * Applies drops to the board and carries a round from stage to stage. OnDrop asks the board for
 * the outcome, then logs a match, handles a cleared stage, takes the glove and saves. Stages
 * before the last advance and pay at once through GoToNextStage, while the last leaves a cleared
 * board that waits for ClaimFinalReward. The current stage is worked out from stageRewardClaimed,
 * so setting a flag there is what moves the round on.
 */
namespace Orbolo.TidyMart;

// Drops, cleared stages and their rewards.
public sealed partial class TidyMartManager
{
    TidyMartBoardData? PlayableBoard => Settings.StateAllowsActive ? UserData.board : null;

    public override void PrepareNewStage() => UserData.board = TidyMartBoardData.Build(UserData.currentStage);

    public bool CanDragStart(int cellIdx, int slotIdx) => PlayableBoard?.CanDragStart(cellIdx, slotIdx) == true;

    /// <summary>A move to another shelf costs a glove.</summary>
    public TidyMartDropResult OnDrop(int srcCellIdx, int srcSlotIdx, int dstCellIdx, int dstSlotIdx)
    {
        if (PlayableBoard is not { } board)
            return new(TidyMartDropOutcome.NoOp);
        // Asked before the board is, so with 0 gloves a move within one shelf is Invalid as well,
        // though it would cost nothing.
        if (UserData.tokens < 1)
            return new(TidyMartDropOutcome.Invalid);
        var result = board.ApplyDrop(srcCellIdx, srcSlotIdx, dstCellIdx, dstSlotIdx);
        if (result.Outcome != TidyMartDropOutcome.Moved)
            return result;

        using var _ = Preferences.Together();
        // Logged before the stage is cleared, as currentStage has changed after that.
        if (result.Matched)
            TidyMartLogHelper.SendFindLog(UserData.currentStage, result.RemainingObjectCount);
        if (result.StageCleared)
            ProcessStageClear();
        // Comes last: a last chance ends with its last glove, and the stage's prize would be paid into the next round.
        if (srcCellIdx != dstCellIdx)
            UserData.tokens--;
        Save();
        return result;
    }

    public TidyMartRescueResult TryRescueStuck()
    {
        var result = PlayableBoard?.Rescue() ?? default;
        if (result.Rescued)
            Save();
        return result;
    }

    public ZelqResult ClaimFinalReward()
    {
        // Setting the flag below ends the pending state, so a second call comes back from here
        // with Success and pays nothing.
        if (!Settings.StateAllowsActive || !IsFinalRewardPending)
            return ZelqResult.Success;
        using var _ = Preferences.Together();
        UserData.stageRewardClaimed[StageCount - 1] = true;
        Save();
        GrantStageRewards(StageCount);
        LogClaim(StageCount);
        if (!HasLeftoverRound)
            TidyMartLogHelper.SendEndLog(StageCount, UserData.tokens);
        BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
        SyncQuestProgress();
        return ZelqResult.Success;
    }

    static void GrantStageRewards(int stageNumber)
    {
        var rewards = TidyMartStageConfig.GetStageRewards(stageNumber);
        if (stageNumber == StageCount)
            RewardManager.GiveRewardsEarn("event_tidymart_final", "event_tidymart_final", rewards);
        else
            RewardManager.GiveRewardsEarn("event_tidymart", "event_tidymart_stage", rewards);
    }

    static void LogClaim(int stage) => TidyMartLogHelper.SendClaimLog(stage, TidyMartStageConfig.GetStageMeta(stage).RequiredToken);

    /// <summary>The last stage's reward waits for <see cref="ClaimFinalReward"/>.</summary>
    void ProcessStageClear()
    {
        // Kept before GoToNextStage changes it, so that the claim is logged for the stage just
        // cleared.
        var stage = UserData.currentStage;
        if (stage < StageCount)
        {
            GoToNextStage(grantRewards: true);
            LogClaim(stage);
        }
        SyncQuestProgress();
    }

    void GoToNextStage(bool grantRewards)
    {
        var stage = UserData.currentStage;
        // The flag comes first, since PrepareNewStage builds for currentStage: clearing stage 3
        // sets index 2, and the new board is stage 4's. The claim is saved before its reward is
        // granted.
        UserData.stageRewardClaimed[stage - 1] = true;
        PrepareNewStage();
        Save();
        if (grantRewards)
            GrantStageRewards(stage);
    }
}
