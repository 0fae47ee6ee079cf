/*
 * Shows how far the player is from the next milestone and what its chest holds. SetEpisodeReward
 * runs while the popup opens and sets the bar, the text and the reward list; FillProgressAsync
 * later plays the last step of a first clear from the same stored progress. The chest button
 * toggles a pooled bubble, which must go back to the pool when the popup leaves.
 */
namespace Orbolo;

// The bar towards the next milestone, with its chest.
partial class ClearPopupHandler
{
    [Bound] internal Image progress = null!, rewardBoxImg = null!;
    [Bound] internal Label progressText = null!;
    [Bound] internal Transform rewardBubbleRoot = null!;
    [Bound] internal GameObject rewardTweenGroup = null!;

    /// <summary>Stands in the bar's place where no milestone is left.</summary>
    [Bound] internal GameObject praise = null!;

    (int Progress, int Goal) curRewardProgress;
    IReadOnlyList<RewardInfo>? nextEpisodeRewards;
    RewardBubble? activeRewardBubble;
    bool isShowProgress = true;

    /// <summary>Pays the chest of a level that was cleared for the first time, if it has one; the lobby opens it.</summary>
    internal static void PayMilestone(int cleared)
    {
        // Most calls may end here: a level without rewards gives null and nothing is paid.
        if (EpisodeRewardManager.Instance.TryGetRewards(cleared) is not { } rewards)
            return;
        RewardManager.GiveRewards(TillowStatus.EARN, "clear", "clear", [.. rewards]);
        if (Common.IsMileStoneLevel(cleared) && cleared % 10000 == 0)
            ProfileManager.SetRedDotForGetFrame();
    }

    ZelqResult SetEpisodeReward()
    {
        var milestones = EpisodeRewardManager.Instance;
        var cleared = PlayerInfo.HighestClearedLevelNumber;
        if (popupParam.gameMode == GameMode.League)
            return HideProgress();

        curRewardProgress = milestones.GetProgress(cleared);
        rewardBoxImg.TrySprite(milestones.GetEpisodeRewardBoxName(cleared));
        // A first clear still shows its bar at the highest level, since its last step is yet to be
        // played. A replay there has nothing to lead to and shows the praise instead.
        isShowProgress = popupParam.isFirstClear || !PlayerInfo.IsMaxLevel;
        if (!isShowProgress)
            return HideProgress();

        // The last step of a first clear is filled in later.
        var shown = Math.Max(curRewardProgress.Progress - (popupParam.isFirstClear ? 1 : 0), 0);
        // With 5 of 10 after a first clear, shown is 4 and the bar starts at .4; a replay starts
        // at .5. The lower bound of 0 keeps a progress of 0 from showing as -1.
        progress.FillAmount = PartOfGoal(shown);
        progressText.Text = $"{shown} / {curRewardProgress.Goal}";
        nextEpisodeRewards = milestones.GetNextRewards(cleared);
        return ZelqResult.Success;
    }

    ZelqResult HideProgress()
    {
        rewardTweenGroup.SetActive(false);
        praise.SetActive(true);
        return ZelqResult.Success;
    }

    /// <summary>
    /// A goal of 0 gives an empty bar instead of a division by zero. The cast comes first, because
    /// 4 / 10 in whole numbers would be 0.
    /// </summary>
    float PartOfGoal(int steps) => curRewardProgress.Goal > 0 ? (float)steps / curRewardProgress.Goal : 0;

    [NonTryCatchable]
    async Task FillProgressAsync(CancellationToken token)
    {
        await Wait.NextFrame(token);
        var (steps, goal) = curRewardProgress;
        // The text jumps to the final count at once, while the bar takes .6 seconds to follow.
        progressText.Text = $"{steps} / {goal}";
        await Tween.Fill(progress, PartOfGoal(steps), .6f).ApplyGroupSpeed(TweenGroup).Await(token, WhenCancelled.Complete);
        // The chest jumps only when this clear reached the goal; the tween is not awaited and so
        // doesn't hold up the popup.
        if (steps == goal)
            _ = Tween.PunchScale(rewardBoxImg, .25f, .5f, vibrato: 6);
    }

    public void ToggleRewardToolTip()
    {
        if (activeRewardBubble != null && activeRewardBubble.gameObject.ActiveSelf)
        {
            // The bubble is hidden but stays in the field, so the next click can use it again.
            activeRewardBubble.KillAll();
            activeRewardBubble.Shown(false);
            return;
        }
        // Covers both null, where no list was set, and an empty list.
        if (nextEpisodeRewards is not { Count: > 0 })
            return;
        activeRewardBubble = activeRewardBubble.Live()
            ?? PoolWrapper.GetItem<RewardBubble>(RewardBubble.TemplateName, rewardBubbleRoot).Data;
        if (activeRewardBubble == null)
            return;
        activeRewardBubble.Scaled(1).transform.LocalPosition = Vector3.Zero;
        activeRewardBubble.SetTransform(VerticalPosition.Above);
        activeRewardBubble.Show(nextEpisodeRewards);
    }

    void ReleaseRewardBubble()
    {
        if (activeRewardBubble == null)
            return;
        // Tweens are stopped before the bubble returns to the pool, so they can't go on moving it
        // for its next user. Clearing the field keeps it from being given back twice.
        activeRewardBubble.KillAll();
        PoolWrapper.Abandon(activeRewardBubble.gameObject);
        activeRewardBubble = null;
    }
}
