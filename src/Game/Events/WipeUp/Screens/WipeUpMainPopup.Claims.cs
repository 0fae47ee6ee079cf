using static Orbolo.WipeUpMotion;

namespace Orbolo;

// A floor's reward, and all that are left at the top or after the end.
public partial class WipeUpMainPopup
{
    const string ClaimAllButtonText = "Clean", ReachedTopMessage = "You reached the top!", FinishedMessage = "Wipe Up is finished!";
    const float BubbleHideDelay = 2.5f;

    /// <summary>Paid already, and not yet shown.</summary>
    RewardChestNewPopup.Param? pendingClaimAll;
    Tween bottomTween;
    bool bottomShown, bottomHeld = true;

    static bool CanClaimAll => Data.HasUnclaimedReward && (Data.clearedStep >= WipeUpConfig.MaxStepNumber || !Manager.IsTimerRunning);

    /// <summary>The floor before whose window the lift hangs; 0 in the street.</summary>
    int LiftFloorStep => (int)MathF.Floor((liftView.LiftY - StreetHeight) / WipeUpFloorArea.Height) + 1;

    public override void OnClickClose()
    {
        if (isOpen)
            GrantClaimAll();
        base.OnClickClose();
        ShowClaimAllRewardPopup();
    }

    public override void OnClickEscape()
    {
        if (CanEscape())
            OnClickClose();
    }

    internal void OnClickStepClaim(int stepNumber)
    {
        if (!Data.IsStepClaimable(stepNumber))
            return;
        HapticHelper.TryPlayHaptic(HapticType.Light);
        var rewards = Manager.ClaimStepReward(stepNumber);
        Refresh();
        if (Data.IsStepClaimed(stepNumber))
            PlayClaimAsync([stepNumber], stepNumber, () => floorAreas[stepNumber - 1].PlayRewardFloat(rewards)).Forget();
    }

    void OnClickClaimAll()
    {
        int[] steps = [.. Data.ClaimableSteps()];
        if (GrantClaimAll())
            PlayClaimAsync(steps, LiftFloorStep, ShowClaimAllRewardPopup).Forget();
    }

    bool GrantClaimAll()
    {
        if (!CanClaimAll)
            return false;
        HapticHelper.TryPlayHaptic(HapticType.Light);
        var kind = Manager.IsTimerRunning ? WipeUpRewardPopup.Kind.Completed : WipeUpRewardPopup.Kind.Unclaimed;
        if (Manager.ClaimAllAvailableRewards(saveImmediately: false) is { Length: > 0 } rewards)
            pendingClaimAll = WipeUpRewardPopup.CommonPopupParam(rewards, kind);
        Refresh();
        return !Data.HasUnclaimedReward;
    }

    void ShowClaimAllRewardPopup()
    {
        if (pendingClaimAll is not { } param)
            return;
        pendingClaimAll = null;
        Scene.ShowPopup(nameof(RewardChestNewPopup), param);
    }

    /// <summary>Only the window at the lift is wiped; the others just shine.</summary>
    [NonTryCatchable]
    async Task PlayClaimAsync(int[] steps, int focusStep, Action showRewards)
    {
        var token = replayCts!.Token;
        var wiping = steps.Contains(LiftFloorStep);
        scrollRect.Enabled = false;
        foreach (var step in steps)
        {
            if (step == LiftFloorStep)
                floorAreas[step - 1].PlayWindowClean();
            else
                floorAreas[step - 1].PlayWindowShine();
        }
        liftView.SetFace(wiping ? CharacterFace.Clean : CharacterFace.Idle);
        var focus = PositionFor(StreetHeight + (focusStep - .5f) * WipeUpFloorArea.Height, ClaimFocusAnchor);
        _ = Tween.Value(scrollRect.VerticalPosition, focus, ClaimFocusDuration, ScrollTo).LinkTo(this);
        await Wait.Seconds(wiping ? WindowWipeDuration : ClaimFocusDuration, token);

        liftView.SetFace(CharacterFace.Idle);
        foreach (var step in steps)
            floorAreas[step - 1].ShowClaimedCheck();
        await Wait.Seconds(BoxSwapDuration, token);
        showRewards();
        await Wait.Seconds(RewardPopDuration, token);
        scrollRect.Enabled = true;
    }

    void RefreshBottomArea()
    {
        if (bottomShown == (!bottomHeld && CanClaimAll))
            return;
        bottomShown = !bottomShown;
        bottomTween.Kill();
        bottomArea.gameObject.SetActive(true);
        bottomTween = bottomShown
            ? Tween.MoveAnchoredY(bottomArea, BottomAreaShownY, BottomAreaMoveDuration).Delay(BottomAreaShowDelay).Ease(Ease.OutBack)
                .OnComplete(TryShowClaimAllBubble)
            : Tween.MoveAnchoredY(bottomArea, BottomAreaHiddenY, BottomAreaMoveDuration).Ease(Ease.InBack)
                .OnComplete(() => bottomArea.gameObject.SetActive(false));
    }

    void TryShowClaimAllBubble()
    {
        var isRunning = Manager.IsTimerRunning;
        ref var wasShown = ref isRunning ? ref Data.reachedTopBubbleShown : ref Data.finishedBubbleShown;
        if (wasShown)
            return;
        wasShown = true;
        Data.Save(dataSync: true);
        claimAllBubble.gameObject.SetActive(true);
        claimAllBubble.Show(LocalizationHelper.GetString(isRunning ? ReachedTopMessage : FinishedMessage)!, BubbleHideDelay);
    }
}
