/*
 * Plays what has happened since the player last looked, and pays out the prize. UpdateData
 * compares the racers with their cached state, starts the moves, stores the new board as seen and
 * decides whether the race is over. Once the moves are done, or on a press, OnClickClaimAsync
 * confirms the race through the helper, grants the rewards and shows the chest. isReward joins
 * these steps: UpdateData sets it and a claim clears it at once. Lanes, boxes and racers are
 * matched by index throughout.
 */
namespace ZelqPlatform.VantrelRace.Template;

// The racers move on, and the winner takes his prize.
partial class BaseRaceProgressPopup
{
    /// <summary>
    /// In seconds; the waits in PlayRaceAnimationAsync turn it into milliseconds.
    /// </summary>
    const float LongestMove = 1.75f;
    const int BubbleDelayMilliseconds = 700;

    /// <summary>
    /// One key for each popup, with the group id as its value: a new group overwrites the last one,
    /// and the bubble can show again.
    /// </summary>
    string RewardBubbleShownPrefsKey => "KEY_RACE_REWARD_BUBBLE_SHOWN_ROUND_" + PopupName;

    string RaceKey => IsStarRace ? StarRaceHelper.RaceKeyString : VantrelRaceHelper.RaceKeyString;
    string RewardPlace => IsStarRace ? "starrace" : "RACE";

    bool HasShownRewardBubbleForCurrentRound =>
        !string.IsNullOrEmpty(currentGroupId) && Preferences.GetText(RewardBubbleShownPrefsKey) == currentGroupId;

    public void OnClickClaim()
    {
        RaceHelper.PlayButtonSound();
        if (isReward)
            OnClickClaimAsync().Forget();
    }

    ZelqResult UpdateData()
    {
        if (DebugWrapper.CheckAssert(itemDataList.Count > 0, () => $"{PopupName} :: UpdateData : sortRaceDatas length 0"))
            return ZelqResult.Failure;

        // A racer moves if his score differs from the one last seen and he wasn't at the goal
        // then. With a goal of 15, a change from 12 to 15 moves and an old 15 stays put. The
        // animation starts before isReward is set below, which works because it reads the flag
        // only after its waits.
        if (GetUpdatedDataFromCache() is { Count: > 0 } moved)
            PlayRaceAnimationAsync(moved, cts!.Token).Forget();
        if (RaceHelper.LeaderboardData is not { } leaderboard)
            return ZelqResult.Success;

        // From here on these scores count as seen, so the next opening moves only what changes
        // later.
        RaceHelper.PopupCachedData.UpdateCacheLeaderBoardData(leaderboard);
        if (VantrelRaceDataHelper.IsRaceOver(leaderboard) || RaceHelper.IsSeasonOver())
        {
            isReward = RaceHelper.HasReward();
            ShowEnd();
        }
        return ZelqResult.Success;
    }

    /// <summary>The race is over. Who leads then, but isn't at the goal, gets nothing.</summary>
    void ShowEnd()
    {
        goalText.SetShown(false);
        ShowOnly(isReward ? claimButton : continueButton);
        if (isReward)
            return;
        // Zip stops at the shortest of the three lists, so lanes without a racer are left alone.
        // Racers at the goal keep their mark and box.
        foreach (var (lane, prize, racer) in raceLineList.Zip(rewardBoxList, itemDataList))
        {
            if (racer.Score >= RaceHelper.MaxLevel)
                continue;
            lane.SetRankVisible(false);
            prize.SetShown(false);
        }
    }

    /// <summary>The lanes whose racers have moved since the player last looked.</summary>
    [FailureValue(Neutral.Empty)]
    List<int> GetUpdatedDataFromCache() =>
    [
        .. Enumerable.Range(0, Math.Min(itemDataList.Count, raceLineList.Count))
            .Where(i => cacheItemDataList[i].Score < RaceHelper.MaxLevel && cacheItemDataList[i].Score != itemDataList[i].Score),
    ];

    /// <summary>
    /// The moves all start together and aren't awaited; this method waits as long as the longest of
    /// them, not their sum, and then claims a waiting reward without a press.
    /// </summary>
    [SkipExecTimeCheck]
    async Task<ZelqResult> PlayRaceAnimationAsync(List<int> moved, CancellationToken token)
    {
        var maxMoveRaceDuration = 0f;
        foreach (var i in moved)
        {
            var lane = raceLineList[i];
            var racer = itemDataList[i];
            // Both conditions count. With a goal of 15 and prizes for three, a fourth racer with
            // 15 points stops at 14, and one with 9 points goes to 9; neither gets the arrival
            // callback.
            var wins = racer.Score >= RaceHelper.MaxLevel && racer.Rank <= RaceHelper.MaxRewardRank;

            // Whoever finishes without a prize stops one step short of the goal.
            var target = wins ? racer.Score : Math.Min(racer.Score, RaceHelper.MaxLevel - 1);
            maxMoveRaceDuration = Math.Max(maxMoveRaceDuration, lane.GetAnimationDuration(target, LongestMove));
            lane.MoveRaceAsync(target, LongestMove, wins ? () => OnArrived(i) : null, token).Forget();
        }

        return await Quietly.Run(async () =>
        {
            var sound = RaceHelper.ProgressSoundName;
            if (RaceHelper.IsMaxMoveDurationSound)
                SoundWrapper.PlayLooping(sound);
            else
                SoundWrapper.Play(sound);
            // If the token cuts this wait short, the StopLooping below may not be reached;
            // OnWillLeave ends the loop for that case.
            await TaskSelector.Delay((int)(maxMoveRaceDuration * 1000), token);
            if (RaceHelper.IsMaxMoveDurationSound)
                SoundWrapper.StopLooping(sound);
            // Half the move time again: after a move of 1.75 seconds, 1750 ms is followed by 875
            // ms.
            await TaskSelector.Delay((int)(maxMoveRaceDuration * 500), token);
            if (isReward)
                OnClickClaim();
        });
    }

    /// <summary>
    /// Runs for winners only. It gives the lane the same finished look that UpdateToCurrentData
    /// gives to those who were seen at the goal before, and fills the box that was left empty for
    /// them.
    /// </summary>
    void OnArrived(int index)
    {
        var lane = raceLineList[index];
        var racer = itemDataList[index];
        lane.SetRankVisible(false);
        ShowAtGoal(lane, racer);
        lane.PlayAnimation("open");
        rewardBoxList[index].SetData(racer);
    }

    /// <summary>Once in a group, the leader's lane shows what he is about to win.</summary>
    [SkipExecTimeCheck]
    async Task<ZelqResult> ShowFirstRankRewardBubbleAsync(CancellationToken token)
    {
        if (HasShownRewardBubbleForCurrentRound)
            return ZelqResult.Success;
        return await Quietly.Run(async () =>
        {
            await TaskSelector.Delay(BubbleDelayMilliseconds, token);
            // Another popup may have come on top during the delay. Leaving before the mark is
            // written lets the bubble show next time.
            if (Scene.CurrentPopup != this)
                return;
            // With nobody in first place FindIndex gives -1, for which ElementAtOrDefault returns
            // null, so this ends quietly.
            if (raceLineList.ElementAtOrDefault(itemDataList.FindIndex(static racer => racer.Rank == 1)).Live() is not { } leader)
                return;
            leader.ShowRewardBubble();
            MarkRewardBubbleShownForCurrentRound();
        });
    }

    void MarkRewardBubbleShownForCurrentRound()
    {
        // Without a group id nothing is stored, and the check above is false as well, so the
        // bubble isn't held back.
        if (string.IsNullOrEmpty(currentGroupId))
            return;
        Preferences.SetText(RewardBubbleShownPrefsKey, currentGroupId);
        Preferences.Save();
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> OnClickClaimAsync()
    {
        // Cleared before the first await, so that a second press or a closing button can't start
        // another claim meanwhile.
        isReward = false;
        var data = RaceHelper.VantrelRaceData;
        // Nothing is granted on this path. The data! further down relies on CanClaim refusing a
        // null result.
        if (Contests.IsInMaintenance() || !VantrelRaceDataHelper.CanClaim(data?.ReceiveRewardResult))
        {
            ShowOnly(continueButton);
            return data is null ? ZelqResult.Failure : ZelqResult.Success;
        }
        // Without the player's own entry there is no rank to show a prize for, so the race is
        // confirmed without waiting and the popup closes.
        if (VantrelRaceDataHelper.GetMyItemData(data!.LeaderboardData) is not { Rank: var rank })
        {
            ZelqLogger.Log($"{PopupName} :: RaceFinish rewardResult myData is null");
            RaceHelper.ConfirmAsync().Forget();
            Scene.CloseByNamePopup(PopupName, new ReturnParam(false, rewardClaimed));
            return ZelqResult.Success;
        }

        RaceHelper.PreRank = rank;
        var rewards = VantrelCommon.ToRewards(data.ReceiveRewardResult!.rewardInfo);
        // Noted before the confirmation and paid in Grant under the same key, group and place;
        // these must stay equal in both calls.
        OwedPrizes.Note(RaceKey, currentGroupId, RewardPlace, rewards);
        bool isConfirmed;
        using (new ScreenMultiLock(enableCurtain: true, enableIndicator: true))
            isConfirmed = await RaceHelper.ConfirmAsync();
        // Grant hasn't run, so nothing is paid here, and the popup closes without a ReturnParam.
        if (!isConfirmed)
        {
            Scene.CloseByNamePopup(PopupName);
            await ServerUnavailableNotice.ShowRequestFailedAsync();
            return ZelqResult.Failure;
        }

        // Granted before the chest is shown, so the payment doesn't depend on how the chest popup
        // ends.
        Grant(rewards, rank);
        var title = RewardChestNewPopup.TitleSpec.Rank(IsStarRace ? "StarRaceTitle" : "VantrelRaceTitle", rank);
        var chest = new RewardChestNewPopup.Param(
            EventRewardChestPreview.ResolveRewards(rewards), title, RewardChestNewPopup.Body.Chest, EventType, rank, useConfetti: true);
        await Scene.ShowAsync(nameof(RewardChestNewPopup), chest);
        // This popup may have been destroyed while the chest was open.
        if (this != null)
            ShowOnly(continueButton);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Call only after a successful confirmation. The wallet is saved after Pay so that the save
    /// includes the prize, and rewardClaimed later tells the caller through ReturnParam.
    /// </summary>
    void Grant(List<RewardInfo> rewards, int rank)
    {
        RaceHelper.SendEventLog("Claim", rank);
        OwedPrizes.Pay(RaceKey, currentGroupId, RewardPlace, rewards);
        Wallet.Save(true);
        BadgeWrapper.TryRemoveAndUpdate(RaceHelper.RewardBadgePath);
        rewardClaimed = true;
    }
}
