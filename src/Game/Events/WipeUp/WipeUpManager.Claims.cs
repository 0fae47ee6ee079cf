/*
 * Pays the rewards of cleared floors and decides which views open unasked. Both claim methods
 * resolve the rewards and hand them to TryPay, which grants them, marks the steps, saves and logs.
 * OnLevelCleared and OnLevelFailed leave a pending view behind, and ShowLevelEndViewAsync uses it
 * up after the level. Once the season is over, the two NeedForceView properties split what is owed
 * between the page and a plain payment.
 */
using static Orbolo.WipeUpConfig;

namespace Orbolo;

// The rewards of the floors, and the views that open by themselves.
public sealed partial class WipeUpManager
{
    const string ClosedForceShownSeasonKey = "WipeUpClosedForceShownSeason";

    /// <summary>
    /// The coins held just before the latest grant; -1 until there has been one.
    /// </summary>
    public int CoinBeforeLastGrant { get; set; } = -1;

    /// <summary>After the end the page opens once; on later visits what is left is paid.</summary>
    public bool NeedClosedForceView => IsOwedAfterEnd && Preferences.GetText(ClosedForceShownSeasonKey) != UserData.seasonKey;

    public bool NeedUnclaimedForceView => IsOwedAfterEnd && !NeedClosedForceView;

    bool IsOwedAfterEnd => IsAvailableLevel && HasUnclaimedAfterEnd && !string.IsNullOrEmpty(UserData.seasonKey);

    public static RewardInfo[] ResolveStepRewards(int tier, int stepNumber) =>
        [.. CollectionRewardGate.ResolveForGrant(GetGrantableStepRewards(tier, stepNumber)) ?? []];

    public RewardInfo[] ClaimStepReward(int stepNumber)
    {
        if (!IsEnabled || !UserData.IsStepClaimable(stepNumber))
            return [];
        var rewards = ResolveStepRewards(UserData.tier, stepNumber);
        // If the payment fails nothing is returned and the step stays claimable.
        if (!TryPay([stepNumber], rewards))
            return [];
        RefreshRewardBadges();
        return [.. CollectionRewardGate.Resolve(rewards) ?? []];
    }

    public RewardInfo[] ClaimAllAvailableRewards(bool saveImmediately)
    {
        int[] steps = IsEnabled ? [.. UserData.ClaimableSteps()] : [];
        // Sums the same item over all steps, so 5 of it from one floor and 10 from another become
        // a single reward of 15.
        RewardInfo[] rewards = [.. steps
            .SelectMany(step => ResolveStepRewards(UserData.tier, step))
            .GroupBy(reward => reward.ItemId, (id, same) => new RewardInfo(id, same.Sum(reward => reward.Count)))];
        if (steps.Length == 0 || !TryPay(steps, rewards))
            return [];
        if (saveImmediately)
            Preferences.Save();
        return rewards;
    }

    /// <summary>
    /// Null is a failure, but an empty array succeeds: a floor whose rewards resolve to nothing can
    /// still be marked as claimed.
    /// </summary>
    public bool GrantRewards(RewardInfo[]? rewards, bool isFinalStep)
    {
        if (rewards is not { Length: > 0 })
            return rewards is not null;
        CoinBeforeLastGrant = Wallet.GetItemCount("coin");
        var (logPlace, walletPlace) = isFinalStep ? ("event_wipeup_final", "event_wipeup_final") : ("event_wipeup", "event_wipeup_step");
        return !RewardManager.GiveRewards(TillowStatus.EARN, logPlace, walletPlace, rewards).HasError();
    }

    public void RefreshRewardBadges()
    {
        if (!IsEnabled)
        {
            BadgeWrapper.TryRemoveAndUpdate(RootBadgePath);
            return;
        }
        var badges = BadgeManager.Instance;
        // The old dot goes before the claimable steps are added, and the display is updated once
        // at the end.
        badges.RemoveBadge(BadgeTypeImpl.RedDot, RewardBadgePath);
        foreach (var step in UserData.ClaimableSteps())
            badges.AddBadge(BadgeTypeImpl.RedDot, $"{RewardBadgePath}/{step}");
        badges.UpdateAllBadges();
    }

    /// <summary>
    /// The index step - 1 is read after IsStepClaimable has accepted the step. Gives 0 if there is
    /// nothing to show.
    /// </summary>
    public int GetPendingForcedViewStep() =>
        UserData.IsStepClaimable(clearedForcedViewStep) && IsEventAvailable && IsTimerRunning
            && !UserData.forcedViewSteps[clearedForcedViewStep - 1]
            ? clearedForcedViewStep
            : 0;

    public void ClearPendingForcedViewStep() => clearedForcedViewStep = 0;

    public void MarkForcedViewShown(int stepNumber)
    {
        if (stepNumber is < 1 or > MaxStepNumber)
            return;
        UserData.forcedViewSteps[stepNumber - 1] = true;
        Save();
    }

    /// <summary>
    /// From here on NeedClosedForceView is false for this season, and NeedUnclaimedForceView takes
    /// over while rewards are owed.
    /// </summary>
    public void MarkClosedForceViewShown()
    {
        if (UserData.seasonKey is { Length: > 0 } key)
            Preferences.SetText(ClosedForceShownSeasonKey, key);
    }

    [SkipExecTimeCheck]
    public async Task ShowLevelEndViewAsync()
    {
        if (!levelEndViewPending)
            return;
        levelEndViewPending = false;
        if (!IsEventAvailable || !IsTimerRunning)
            return;

        var step = clearedForcedViewStep;
        var hasAppeared = false;
        // Cleared before the wait so that the same step isn't offered meanwhile; it is put back
        // below if the popup never appeared. A step of 0, as after a first loss, is ignored by
        // MarkForcedViewShown.
        ClearPendingForcedViewStep();
        await Scene.ShowWithOutcomeAsync(nameof(WipeUpMainPopup), WipeUpMainPopup.Forced, () =>
        {
            hasAppeared = true;
            MarkForcedViewShown(step);
        });
        if (!hasAppeared)
            clearedForcedViewStep = step;
    }

    /// <summary>
    /// Grant, marks and save share one Preferences scope. A failed grant returns before a step is
    /// marked, and the claim logs follow once the scope is closed.
    /// </summary>
    bool TryPay(int[] steps, RewardInfo[] rewards)
    {
        using (Preferences.Together())
        {
            if (!GrantRewards(rewards, steps.Contains(MaxStepNumber)))
                return false;
            foreach (var step in steps)
                UserData.stepRewardClaimed[step - 1] = true;
            Save();
        }
        foreach (var step in steps)
            Log.SendClaim(step, UserData.score);
        return true;
    }
}
