/*
 * Holds the player's record and applies the results of levels to it. Initialize loads the record
 * and CheckTimer settles the season; the player must join before CanProgress lets a level count.
 * OnLevelStarted resets the state of the level, then OnLevelCleared adds score or OnLevelFailed
 * cuts a rope, and both leave flags for the views that follow. AddedScoreCount and RopeBreakScore
 * wait outside the record for the banner, while the lastSeen values are stored in it.
 */
using static Orbolo.WipeUpConfig;

namespace Orbolo;

/// <summary>
/// Wipe Up: wins lift a window cleaner up ten floors. A loss cuts one of his three ropes, and with the last he drops to the floor below.
/// </summary>
public sealed partial class WipeUpManager : BaseEventManager
{
    public const int NoRopeBreak = -1, DefaultUnlockLevel = UnlockLevelNumber;
    public const string SorvanicKey = "wipe_up", LiveOpsEventId = "wipe_up";
    public const string RootBadgePath = "EventTab/WipeUp", OpenBadgePath = "EventTab/WipeUp/Open",
        RewardBadgePath = "EventTab/WipeUp/Reward";

    /// <summary>
    /// The floor just reached, whose view is still to open; 0 for none.
    /// </summary>
    int clearedForcedViewStep;
    bool levelEndViewPending, levelFirstShotFired;

    public static WipeUpManager Instance { get; } = new();

    /// <summary>Loaded anew at every refresh of the lobby: keep no reference to it.</summary>
    public WipeUpUserData UserData { get; set; } = new();

    /// <summary>What the banner hasn't shown yet.</summary>
    public int AddedScoreCount { get; set; }

    /// <summary>The score before a drop that the banner hasn't shown yet.</summary>
    public int RopeBreakScore { get; set; } = NoRopeBreak;

    public bool HasFiredThisLevel => levelFirstShotFired;

    public bool IsEnabled => Gate.IsEnabled;

    public override int UnlockLevel => Gate.UnlockLevel;

    public override bool IsAvailableLevel => Gate.IsAvailable(PlayerInfo.HighestClearedLevelNumber);

    public bool IsTimerRunning => LocalTimerManager.IsRunning(TimerKeys.WipeUp);

    public bool HasUnclaimedAfterEnd => IsEnabled && !IsTimerRunning && UserData.HasUnclaimedReward;

    /// <summary>
    /// Reaching the top isn't enough: until its rewards are claimed the event stays available.
    /// </summary>
    public bool IsCompleted => UserData is { clearedStep: >= MaxStepNumber, HasUnclaimedReward: false };

    public bool IsEventAvailable => IsAvailableLevel && (IsTimerRunning || HasUnclaimedAfterEnd) && !IsCompleted;

    public bool IsScoringActive => CanProgress();

    /// <summary>
    /// At the height of the last cleared floor there is nothing to lose, so a loss there costs no
    /// rope.
    /// </summary>
    public bool IsAtCheckpoint => UserData.score <= GetResetScore(UserData.tier, UserData.clearedStep);

    public bool WillLoseRopeOnFail => CanProgress() && !IsAtCheckpoint;

    /// <summary>
    /// The first case must come before the others, which don't look at IsCompleted. A finished
    /// season whose timer has stopped is "closed".
    /// </summary>
    public string StateName => (IsTimerRunning, UserData.HasUnclaimedReward) switch
    {
        (true, _) when IsCompleted => "completed",
        (true, true) => "claimable",
        (true, false) => "active",
        (false, true) => "closed_claimable",
        _ => "closed",
    };

    static LiveOpsGateValue Gate => LiveOpsCycleHelper.GateWithPendingSettlement(LiveOpsEventId, DefaultUnlockLevel);

    /// <summary>
    /// Built at each use, because UserData can be replaced and the logger holds its season and
    /// tier.
    /// </summary>
    WipeUpLogger Log => new(UserData.seasonKey, UserData.tier, RecoverEventInfoSeasonId(), UserData.eventInfoRoundVersion == 0);

    public bool CanProgress() => UserData.joined && IsAvailableLevel && IsTimerRunning && !IsCompleted;

    public override ZelqResult Initialize()
    {
        UserData = WipeUpUserData.Load();
        return CheckTimer();
    }

    public bool ConfirmJoin(bool fromForcedPopup)
    {
        if (UserData.joined)
            return false;
        UserData.joined = true;
        // Log treats version 0 as a legacy round, so this must be set before the join is logged.
        UserData.eventInfoRoundVersion = 1;
        Save();
        Log.SendJoin(fromForcedPopup);
        return true;
    }

    public ZelqResult UpdateLastSeen()
    {
        UserData.resetSinceLastSeen = false;
        UserData.lastSeenScore = UserData.score;
        UserData.lastSeenLifeRope = UserData.lifeRope;
        return Save();
    }

    public ZelqResult OnLevelStarted()
    {
        levelFirstShotFired = levelEndViewPending = false;
        // A drop leaves retryLogPending set. The next level that counts logs the retry and clears
        // it, so one drop gives one retry.
        if (!UserData.retryLogPending || !CanProgress())
            return ZelqResult.Success;
        UserData.retryLogPending = false;
        Save();
        Log.SendRetry(UserData.CurrentStep);
        return ZelqResult.Success;
    }

    public override void OnFirstShoot(bool isHighestLevel) => levelFirstShotFired = true;

    public ZelqResult OnLevelCleared(bool isHard, bool isSuperHard, int rewardMultiplier)
    {
        var data = UserData;
        // CanProgress still allows play at the top while rewards are unclaimed, hence the second
        // check.
        if (!CanProgress() || data.clearedStep >= MaxStepNumber)
            return ZelqResult.Success;

        var earned = GetScoreGrant(isHard, isSuperHard) * rewardMultiplier;
        // Added as long so that the sum can't overflow, then capped at the top: with a final goal
        // of 150, 148 and 5 more give 150.
        data.score = (int)Math.Min((long)data.score + earned, GetFinalGoal(data.tier));
        // One win can pass several floors. With goals 5 and 15, a score of 4 plus 15 makes 19 and
        // goes from step 0 to 2; the view is then pending for step 2 alone.
        if (GetClearedStepByScore(data.tier, data.score) is var step && step > data.clearedStep)
        {
            clearedForcedViewStep = data.clearedStep = step;
            data.lifeRope = MaxLifeRope;
            levelEndViewPending = true;
        }
        // The first win opens the view even if no floor was reached.
        if (!data.firstClearViewShown)
            levelEndViewPending = data.firstClearViewShown = true;
        AddedScoreCount += earned;
        Save();
        Log.SendProgress(earned, data.score);
        if (data.clearedStep >= MaxStepNumber)
            SendEndLogOnce();
        return ZelqResult.Success;
    }

    public ZelqResult OnLevelFailed(bool isEligiblePlay)
    {
        levelFirstShotFired = false;
        if (!isEligiblePlay || !CanProgress())
            return ZelqResult.Success;
        // Forgets an earlier drop too, so the banner doesn't show it after this loss.
        if (IsAtCheckpoint)
        {
            RopeBreakScore = NoRopeBreak;
            return ZelqResult.Success;
        }

        var data = UserData;
        data.lastLossScore = data.score;
        data.lifeRope--;
        if (!data.firstFailViewShown)
            levelEndViewPending = data.firstFailViewShown = true;
        // Logged before the drop below, while the score is still the one that was lost.
        Log.SendFail(data.lifeRope, data.score);
        // With floors at 15 and 25 and a score of 17, the first two losses leave two ropes and
        // then one; the third returns the score to 15 and restores three ropes. The cleared step
        // doesn't change.
        if (data.lifeRope <= 0)
        {
            RopeBreakScore = data.resetFromScore = data.score;
            data.score = data.resetCheckpointScore = GetResetScore(data.tier, data.clearedStep);
            data.lifeRope = MaxLifeRope;
            levelEndViewPending = data.retryLogPending = data.resetSinceLastSeen = true;
            Log.SendReset(data.CurrentStep, data.resetFromScore);
        }
        return Save();
    }

    public ZelqResult ResetEvent(bool dataSync)
    {
        var key = GetSeasonKey(TimeHelper.Now);
        // Starting the same season over keeps its goals; another season captures the current ones.
        // The tier is kept either way.
        var goals = UserData.seasonKey == key ? UserData.liveOpsGoals : LiveOpsGoalConfig.Capture(LiveOpsEventId);
        UserData = NewSeason(key, GetEventInfoSeasonId(TimeHelper.Now), goals, UserData.tier);
        UserData.Save(dataSync);
        return BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
    }

    public ZelqResult UpdateFromServer(string data)
    {
        // An unreadable copy leaves the present record untouched; a readable one is validated
        // before it takes its place.
        if (EventRecords.ReadCopy(data, WipeUpUserData.FromJson, nameof(WipeUpManager)) is not { } copy)
            return EventRecords.Unreadable;
        copy.Validate();
        UserData = copy;
        return copy.Save(dataSync: false);
    }

    ZelqResult Save() => UserData.Save(dataSync: true);
}
