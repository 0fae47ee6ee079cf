namespace Orbolo;

// Wins, losses and pots.
public sealed partial class ToTheMoonManager
{
    static readonly int[] StageCumulativeStart = [0, 3, 10], StageStepGoal = [3, 7, 10];

    /// <summary>The level that was played last, for the log.</summary>
    public string currentLevelPath = "";

    /// <summary>A win waits to be shown on the event's page.</summary>
    public bool isNeedToUpdate;

    /// <summary>What one level counts for; more than 1 only for developers.</summary>
    int winningCount = 1;

    /// <summary>The players before the last win; 0 after a restart.</summary>
    public int LeftPlayerForAnimation { get; private set; }

    public bool NeedToShowStreakReward { get; set; }

    /// <summary>The banner hasn't told of it yet.</summary>
    public bool StreakWonThisRound { get; set; }

    /// <inheritdoc cref="StreakWonThisRound"/>
    public bool StreakFailedThisRound { get; set; }

    public int AddedWinningCount { get; set; }

    public IReadOnlyDictionary<int, int> MilestoneRewards => ToTheMoonConfig.Current.MilestoneCoins;

    public bool IsMilestoneRewardable => UserData.winingCount is 3 or 10 or WinningStreak;

    /// <summary>How many pots are reached.</summary>
    public int CurrentMilestone => MilestonesAt(UserData.winingCount);

    public int CurrentStage => Math.Min(CurrentMilestone + 1, MaxMilestone);

    public int CurrentStageGoal => StageStepGoal[CurrentStage - 1];

    public int CurrentStageStreak => Math.Clamp(UserData.winingCount - StageCumulativeStart[CurrentStage - 1], 0, CurrentStageGoal);

    bool CountsLevels => isRunning && !UserData.isFinishEvent && !isRunningFail && IsActivePeriod;

    public static int MilestonesAt(int winCount) => winCount switch { < 3 => 0, < 10 => 1, < WinningStreak => 2, _ => MaxMilestone };

    public ZelqResult UpdateToTheMoonDataClear()
    {
        if (!CountsLevels)
            return ZelqResult.Success;
        isNeedToUpdate = StreakWonThisRound = true;
        AddedWinningCount++;
        UserData.winingCount = Math.Min(UserData.winingCount + winningCount, WinningStreak);
        LeftPlayerForAnimation = UserData.leftPlayers;
        UserData.leftPlayers = GetAliveExceptMeByTier() + 1;
        return UserData.Save(dataSync: true);
    }

    public ZelqResult UpdateToTheMoonDataContinue(int usedCoin)
    {
        if (!CountsLevels)
            return ZelqResult.Success;
        UserData.usedContinueCoin += usedCoin;
        return UserData.Save(dataSync: true);
    }

    /// <summary>A loss before the first win leaves the run going.</summary>
    /// <param name="isForceFail">Shows nothing, and keeps an earlier time of the loss.</param>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> UpdateToTheMoonDataFail(bool isForceFail, Action? onComplete)
    {
        if (!CountsLevels || UserData.winingCount == 0)
            return ZelqResult.Success;

        var season = RecoverEventInfoSeasonId();
        UserData.isFailEvent = StreakFailedThisRound = true;
        UserData.sessionEndTime = 0;
        if (!isForceFail || UserData.failStartTime == 0)
            UserData.failStartTime = DateTimeWrapper.Now.Ticks;
        using (Preferences.Together())
        {
            UserData.Save(dataSync: true);
            LocalTimerManager.RemoveTimer(TimerKeys.ToTheMoon);
            RestUntil(TimerKeys.ToTheMoonFail, RetryTime);
        }
        AddedWinningCount = 0;
        ResetSeasonOpenBadge();
        LogEvent(iSuccess: false, UserData.IsJackpotActive, season, eventInfoStage: 0, UserData.eventInfoRoundVersion == 0);
        if (isForceFail)
            return ZelqResult.Success;

        await Scene.QueueAsync(nameof(ToTheMoonPopup), false);
        await Scene.QueueAsync(nameof(ToTheMoonStartPopup));
        OnToTheMoonPopupClosed?.Invoke();
        onComplete?.Invoke();
        return ZelqResult.Success;
    }

    /// <summary>Pays the player's share of a pot, once, and answers it. The last pot closes the run.</summary>
    /// <param name="isUnClaimed">The run's time is over already.</param>
    [FailureValue(0)]
    public int PayMilestone(int milestone, bool isUnClaimed)
    {
        if (UserData.winingCount < milestone || UserData.IsMilestoneReceived(milestone))
            return 0;
        if (!MilestoneRewards.TryGetValue(milestone, out var pot))
        {
            DebugWrapper.LogError($"[ToTheMoonPopup] GiveReward: No milestone reward defined for winCount {milestone}");
            return 0;
        }

        var share = (pot + UserData.leftPlayers - 1) / UserData.leftPlayers;
        var where = $"event_tothemoon_milestone{milestone}";
        using var step = Preferences.Together();
        RewardManager.GiveRewardsEarn(where, where, RewardInfo.Coin(share));
        UserData.isMilestone3Received |= milestone == 3;
        UserData.isMilestone10Received |= milestone == 10;
        UserData.Save(dataSync: true);
        if (milestone == WinningStreak)
            ResetAfterClaim(isUnClaimed);
        return share;
    }

    /// <summary>The pots below a number of wins whose showing was cut short, as one sum.</summary>
    public int PayMissedMilestones(int below) =>
        StageCumulativeStart.Where(milestone => milestone > 0 && milestone < below)
            .Sum(milestone => PayMilestone(milestone, isUnClaimed: false));

    /// <summary>No page opens any more that would pay them.</summary>
    void PayPotsOfEndedRun()
    {
        if (!isRunning && !UserData.isFinishEvent && !HasUnclaimedReward)
            PayMissedMilestones(below: WinningStreak);
    }

    /// <summary>What a kill kept from being shown, before the record makes room for the next run.</summary>
    void PayOwedMilestones()
    {
        if (UserData.isFinishEvent)
            return;
        PayMissedMilestones(below: WinningStreak);
        PayMilestone(WinningStreak, isUnClaimed: true);
    }

    public ZelqResult ResetAfterClaim(bool isUnClaimed)
    {
        var season = RecoverEventInfoSeasonId();
        var isJackpot = UserData.IsJackpotActive;
        AddedWinningCount = 0;
        UserData.isFinishEvent = true;
        UserData.sessionEndTime = 0;
        ToTheMoonJackpotHelper.NoteClaim(UserData, GetTier());
        UserData.Save(dataSync: true);

        // Without a running timer that would begin the next run.
        if (!isUnClaimed && isRunning)
            CheckTimer();
        return LogEvent(iSuccess: true, isJackpot, season, CurrentStage, UserData.eventInfoRoundVersion == 0);
    }

    public ZelqResult GiveStreakReward()
    {
        NeedToShowStreakReward = false;
        return ZelqResult.Success;
    }

    /// <param name="showMilestoneCompletion">A pot's own win reads as the full stage instead of the empty next one.</param>
    [FailureValue("0/3")]
    public string GetMilestoneLevelText(int winCount, bool showMilestoneCompletion)
    {
        var stage = Math.Min(MilestonesAt(showMilestoneCompletion ? winCount - 1 : winCount), MaxMilestone - 1);
        return $"{Math.Min(winCount - StageCumulativeStart[stage], StageStepGoal[stage])}/{StageStepGoal[stage]}";
    }

    public void OnClickCheat(int num) => winningCount = num;
}
