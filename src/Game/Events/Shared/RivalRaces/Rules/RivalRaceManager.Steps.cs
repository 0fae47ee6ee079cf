/*
 * Works out which steps of the joined round are reached and pays each of them once. Score and tier
 * give the reached step through the progress table, and a bit mask in the user data remembers
 * which steps are paid. A step is due while it is reached and its bit is clear; the claims, the
 * counts and the red dots rest on that one test. A claim sets the bit and saves before it gives
 * the rewards.
 */
namespace Orbolo;

// The steps that pay while the round runs, and the red dots.
public abstract partial class RivalRaceManager
{
    public string ROOT_BADGE_PATH => "EventTab/" + Name;

    public string REWARD_BADGE_PATH => ROOT_BADGE_PATH + "/Reward";

    public string PROGRESS_BADGE_PATH => ROOT_BADGE_PATH + "/Progress";

    public string NOTICE_BADGE_PATH => ROOT_BADGE_PATH + "/Notice";

    public string RESULT_BADGE_PATH => NOTICE_BADGE_PATH + "/Result";

    public string NEW_ROUND_BADGE_PATH => NOTICE_BADGE_PATH + "/NewRound";

    /// <summary>The goals of the joined round. Rewards always come from the loaded table.</summary>
    public virtual LocalDummyProgressTable? ProgressTable => _progressTable;

    /// <summary>
    /// Is 0 until both the user data and a table are there. It asks the overridable table, while
    /// MaxStep and the rewards use the loaded one, so a claim checks against both.
    /// </summary>
    public int CurrentProgressStep => _userData is null ? 0 : ProgressTable?.GetReachedStep(CurrentScore, CurrentTier) ?? 0;

    public int ProgressRemainingToNext => _userData is null ? 0 : ProgressTable?.GetRemainingToNext(CurrentScore, CurrentTier) ?? 0;

    public int ClaimableProgressRewardCount => GetClaimableProgressSteps().Count;

    /// <summary>The last step is reached, and one is still to be paid.</summary>
    public bool HasCompletedAllProgressRewards => MaxStep >= 1 && CurrentProgressStep >= MaxStep && HasUnclaimedProgressReward();

    /// <summary>
    /// The gem dig is asked first, so the answer is "pickaxe" when both games take tokens.
    /// </summary>
    public string? MinigameCurrencyItemId =>
        TakesTokens(GemDigManager.Instance) ? "pickaxe" : TakesTokens(TidyMartManager.Instance) ? "glove" : null;

    int MaxStep => _progressTable?.MaxStep ?? 0;

    public static bool CanUseMinigameCurrency(bool inPeriod, bool isAvailableLevel, bool isFinished) =>
        inPeriod && isAvailableLevel && !isFinished;

    /// <summary>
    /// The lower bound must come before StepBit: for step 0 the shift by -1 would wrap and test bit
    /// 31.
    /// </summary>
    public bool IsProgressStepClaimed(int step) => step >= 1 && _userData is not null && (_userData.claimedStageMask & StepBit(step)) != 0;

    public bool HasUnclaimedProgressReward() => ClaimableProgressRewardCount > 0;

    /// <summary>
    /// With step 3 reached and only step 2 paid, this answers 1 and 3. The list is built at once,
    /// so later claims don't change it.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    public IReadOnlyList<int> GetClaimableProgressSteps() =>
        IsEnabled ? [.. Enumerable.Range(1, CurrentProgressStep).Where(step => !IsProgressStepClaimed(step))] : [];

    [FailureValue(Neutral.Empty)]
    public IReadOnlyList<RewardInfo> GetProgressRewards(int step)
    {
        if (_progressTable is null)
            return [];
        var currency = MinigameCurrencyItemId;
        // A step that has no minigame currency keeps the "normal" key even while a minigame takes
        // tokens; otherwise the key is, say, progress_2_pickaxe.
        var suffix = currency is null || _progressTable.GetStep(step) is { minigameCurrencyCount: < 1 } ? "normal" : currency;
        return LiveOpsRewardConfig.Resolve(LiveOpsEventId, $"progress_{step}_{suffix}", _progressTable.GetRewards(step, currency));
    }

    [FailureValue(Neutral.Empty)]
    public IReadOnlyList<RewardInfo> ClaimProgressStep(int step)
    {
        if (!IsEnabled || !EnsureReady() || step < 1 || step > Math.Min(MaxStep, CurrentProgressStep) || IsProgressStepClaimed(step))
            return [];

        var rewards = GetProgressRewards(step);
        using var together = Preferences.Together();
        _userData!.claimedStageMask |= StepBit(step);
        // Saved before Give, so a failure while giving can't leave the step open to be paid twice.
        Persist(dataSync: true);
        Logger.SendContribution(CurrentSeasonKey, CurrentTier, step, CurrentScore);
        Give(rewards);
        return rewards;
    }

    /// <summary>Answers the steps that it claimed.</summary>
    [FailureValue(Neutral.Empty)]
    public List<int> ClaimAllProgressRewards()
    {
        var due = GetClaimableProgressSteps();
        foreach (var step in due)
            ClaimProgressStep(step);
        // Asks the mask again, so a step whose claim was refused is left out.
        return [.. due.Where(IsProgressStepClaimed)];
    }

    /// <summary>One dot for each step that is reached and not claimed.</summary>
    public void RefreshProgressRewardBadges()
    {
        if (!IsEnabled)
        {
            BadgeWrapper.TryRemoveAndUpdate(ROOT_BADGE_PATH);
            return;
        }

        SetDot(REWARD_BADGE_PATH, false);
        var reached = CurrentProgressStep;
        // Runs to the last step and not just to the reached one, so dots go away when a new round
        // sets the score back to 0.
        for (var step = 1; step <= MaxStep; step++)
            SetDot($"{PROGRESS_BADGE_PATH}/{step}", step <= reached && !IsProgressStepClaimed(step));
        BadgeManager.Instance.UpdateAllBadges();

        static void SetDot(string path, bool isDue)
        {
            var badges = BadgeManager.Instance;
            if (badges.HasBadge(BadgeTypeImpl.RedDot, path) == isDue)
                return;
            if (isDue)
                badges.AddBadge(BadgeTypeImpl.RedDot, path);
            else
                badges.RemoveBadge(BadgeTypeImpl.RedDot, path);
        }
    }

    /// <summary>A round that is over takes none, be it that tokens are left of it.</summary>
    static bool TakesTokens(TokenRoundManager game) =>
        CanUseMinigameCurrency(game.IsOpenNow, game.IsAvailableLevel, game.Record.IsFinished);

    /// <summary>
    /// Step 1 is bit 0 and step 4 is bit 3, value 8. An int has room for steps 1 to 32.
    /// </summary>
    static int StepBit(int step) => 1 << (step - 1);
}
