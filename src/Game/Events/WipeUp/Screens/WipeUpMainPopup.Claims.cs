/*
 * Pays out rewards first and shows them afterwards. A single floor's claim goes through Manager at
 * once, and its scene follows. Claiming all works in two steps: GrantClaimAll pays and leaves the
 * rewards in pendingClaimAllRewards, and ShowClaimAllRewardPopup empties that field and shows
 * them. That popup opens at the end of PlayClaimAllAsync or, when the player leaves early, from
 * the close and escape handlers. RefreshBottomArea slides the claim-all bar in and out to match
 * CanClaimAll.
 */
using static Orbolo.WipeUpMotion;

namespace Orbolo;

// A floor's reward, and all that are left at the top or after the end.
public partial class WipeUpMainPopup
{
    const string ClaimAllButtonText = "Clean", ReachedTopMessage = "You reached the top!", FinishedMessage = "Wipe Up is finished!";
    const float BubbleHideDelay = 2.5f;

    /// <summary>Paid already, and not yet shown.</summary>
    RewardInfo[]? pendingClaimAllRewards;
    WipeUpRewardPopup.Kind pendingClaimAllKind;
    int[] claimAllSteps = [];
    CancellationTokenSource? claimAllCts;
    Tween bottomTween;
    /// <summary>
    /// bottomHeld keeps the bar away until PlayReplayAsync clears it at its end; bottomShown is
    /// where the bar is heading, not where it is.
    /// </summary>
    bool bottomShown, bottomHeld = true;

    static bool CanClaimAll => Data.HasUnclaimedReward && (Data.clearedStep >= WipeUpConfig.MaxStepNumber || !Manager.IsTimerRunning);

    public override void OnClickClose()
    {
        // Paid before the base handler runs, and shown only after it.
        var hasTaken = isOpen && TakeClaimAllForClose();
        base.OnClickClose();
        if (hasTaken)
            ShowClaimAllRewardPopup();
    }

    public override void OnClickEscape()
    {
        // An escape that these checks rule out must pay nothing.
        var hasTaken = isOpen && HandleEscapeKey && CanEscape() && TakeClaimAllForClose();
        base.OnClickEscape();
        if (hasTaken)
            ShowClaimAllRewardPopup();
    }

    /// <summary>The floor before whose window the lift hangs; 0 in the street.</summary>
    int GetLiftFloorStep() => (int)MathF.Floor((liftView.LiftY - StreetHeight) / WipeUpFloorArea.Height) + 1;

    /// <summary>Only the window at the lift is wiped; the others just shine.</summary>
    void SkipWipesAwayFromLift(int[] steps)
    {
        // Steps count from 1 and the array from 0. With floors 200 high and the lift 450 above the
        // street, its floor is 3: 2.25 rounded down, plus 1.
        foreach (var step in steps)
            floorAreas[step - 1].SetSkipNextWipe(step != GetLiftFloorStep());
    }

    void OnClickStepClaim(int stepNumber)
    {
        if (!Data.IsStepClaimable(stepNumber))
            return;
        HapticHelper.TryPlayHaptic(HapticType.Light);
        // It is the next wipe that gets skipped, so this comes before the claim and the refresh.
        SkipWipesAwayFromLift([stepNumber]);
        var rewards = Manager.ClaimStepReward(stepNumber);
        Refresh();
        if (Data.IsStepClaimed(stepNumber))
            PlayClaimRewardAsync(stepNumber, rewards, wiping: stepNumber == GetLiftFloorStep()).Forget();
    }

    [NonTryCatchable]
    async Task PlayClaimRewardAsync(int stepNumber, RewardInfo[] rewards, bool wiping)
    {
        SetScrollEnabled(false);
        try
        {
            await WatchWindowAsync(stepNumber, wiping, Alive);
            floorAreas[stepNumber - 1].ShowClaimedCheck();
            await Wait.Seconds(BoxSwapDuration, Alive);
            floorAreas[stepNumber - 1].PlayRewardFloat(rewards);
            await Wait.Seconds(RewardPopDuration, Alive);
        }
        finally
        {
            this.Live()?.SetScrollEnabled(true);
        }
    }

    [NonTryCatchable]
    async Task WatchWindowAsync(int stepNumber, bool wiping, CancellationToken token)
    {
        // Started but not awaited yet, so that focusing and wiping run side by side and the longer
        // one sets the time.
        var focus = FocusFloorAsync(stepNumber, token);
        if (wiping)
        {
            SetFace(CharacterFace.Clean);
            await Wait.Seconds(WindowWipeDuration, token);
            SetFace(CharacterFace.Idle);
        }
        await focus;
    }

    void OnClickClaimAll()
    {
        if (GrantClaimAll())
            PlayClaimAllAsync().Forget();
    }

    bool GrantClaimAll()
    {
        if (!CanClaimAll)
            return false;
        HapticHelper.TryPlayHaptic(HapticType.Light);
        pendingClaimAllKind = Manager.IsTimerRunning ? WipeUpRewardPopup.Kind.Completed : WipeUpRewardPopup.Kind.Unclaimed;
        // Listed before the claim changes what is claimable; the checks shown later need these
        // steps.
        claimAllSteps = [.. Data.ClaimableSteps()];
        SkipWipesAwayFromLift(claimAllSteps);
        // An empty result leaves the field as it was.
        if (Manager.ClaimAllAvailableRewards(saveImmediately: false) is { Length: > 0 } rewards)
            pendingClaimAllRewards = rewards;
        Refresh();
        // True only if nothing is left to claim, so a claim that fell short plays no scene.
        return !Data.HasUnclaimedReward;
    }

    bool TakeClaimAllForClose()
    {
        // Rewards already paid for a scene still running are taken over; only otherwise is a new
        // claim made.
        if (pendingClaimAllRewards is null && !GrantClaimAll())
            return false;
        KillClaimAllCts();
        return true;
    }

    [NonTryCatchable]
    async Task PlayClaimAllAsync()
    {
        KillClaimAllCts();
        // The scene ends with the popup through Alive, or early through KillClaimAllCts.
        claimAllCts = CancellationTokenSource.CreateLinkedTokenSource(Alive);
        var token = claimAllCts.Token;
        SetScrollEnabled(false);
        try
        {
            await WatchWindowAsync(GetLiftFloorStep(), claimAllSteps.Contains(GetLiftFloorStep()), token);
            ShowClaimAllChecks();
            await Wait.Seconds(BoxSwapDuration, token);
            ShowClaimAllRewardPopup();
        }
        finally
        {
            this.Live()?.SetScrollEnabled(true);
        }
    }

    void ShowClaimAllChecks() => Array.ForEach(claimAllSteps, step => floorAreas[step - 1].ShowClaimedCheck());

    void KillClaimAllCts()
    {
        claimAllCts?.Cancel();
        claimAllCts?.Dispose();
        claimAllCts = null;
    }

    void ShowClaimAllRewardPopup()
    {
        if (pendingClaimAllRewards is not { } rewards)
            return;
        // Emptied first, so that the same rewards can't be shown twice.
        pendingClaimAllRewards = null;
        Scene.ShowPopup(nameof(RewardChestNewPopup), WipeUpRewardPopup.CommonPopupParam(rewards, pendingClaimAllKind));
    }

    void RefreshBottomArea()
    {
        if (bottomShown == (!bottomHeld && CanClaimAll))
            return;
        bottomShown = !bottomShown;
        // A hiding tween left alive would switch the bar off at its end, even though it is meant
        // to show again.
        KillBottomTween();
        bottomArea.gameObject.SetActive(true);
        bottomTween = bottomShown
            ? Tween.Sequence().LinkTo(this).Wait(BottomAreaShowDelay).Call(TryShowClaimAllBubble)
                .Append(Tween.MoveAnchoredY(bottomArea, BottomAreaShownY, BottomAreaMoveDuration).Ease(Ease.OutBack))
            : Tween.MoveAnchoredY(bottomArea, BottomAreaHiddenY, BottomAreaMoveDuration).Ease(Ease.InBack)
                .OnComplete(() => bottomArea.gameObject.SetActive(false));
    }

    void KillBottomTween() => bottomTween.Kill();

    void TryShowClaimAllBubble()
    {
        var isRunning = Manager.IsTimerRunning;
        // The ref picks one saved flag, which is read and then set through it, so each of the two
        // messages comes once.
        ref var wasShown = ref isRunning ? ref Data.reachedTopBubbleShown : ref Data.finishedBubbleShown;
        if (wasShown)
            return;
        wasShown = true;
        Data.Save(dataSync: true);
        claimAllBubble.gameObject.SetActive(true);
        claimAllBubble.Show(LocalizationHelper.GetString(isRunning ? ReachedTopMessage : FinishedMessage)!, BubbleHideDelay);
    }

    void ReleaseClaimAllBubble() => claimAllBubble.KillAll();
}
