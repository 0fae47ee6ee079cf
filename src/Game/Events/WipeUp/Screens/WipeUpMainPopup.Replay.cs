/*
 * Plays back how the lift got from its last seen place to the present one. CaptureReplay fixes the
 * plan and puts the lift at its start. PlayIntroSweep scrolls over the building, shows the
 * tutorial if it is new, and leads through FinishIntro to PlayReplayAsync. That runs the plan:
 * ropes snap, a reset makes the lift fall and get new ropes, and then it moves to its goal.
 * FollowLift keeps the pin, the scrolling and the claim buttons with the lift at each step.
 * However the replay ends, a popup still open is brought to the current data.
 */
using static Orbolo.WipeUpMotion;

namespace Orbolo;

// The sweep over the building at the first visit, and the replay of what happened since the last.
public partial class WipeUpMainPopup
{
    const string OpeningSound = "Wipeup_opening";

    WipeUpReplayPlan replayPlan;
    CancellationTokenSource? replayCts;
    Tween introTween;
    ScreenMultiLock? introLock;
    bool liftSpeedUpAllowed;

    /// <summary>For each floor, whether its claim button is out yet; none outside a replay.</summary>
    bool[]? claimRevealed;

    /// <summary>The lift waits where the replay begins, so that it doesn't jump there.</summary>
    void CaptureReplay()
    {
        // Must come before UpdateLastSeen, because the plan starts from what was last seen.
        replayPlan = WipeUpViewCalculator.BuildReplayPlan(Data);
        Manager.UpdateLastSeen();
        var fromY = GetLiftYFromPosition(replayPlan.FromPosition);
        ShowLift(fromY, replayPlan.FromScore, replayPlan.FromRope);
        if (replayPlan.HasReplay)
            PrepareClaimReveal(fromY);
        Engine.Canvas.UpdateAll();
        if (Data.firstViewVfxPlayed)
            ScrollToLift();
        else
            ScrollTo(1);
    }

    void PrepareClaimReveal(float fromY)
    {
        // Floors whose goal line is at or below the start have their button out already; the rest
        // wait for the lift.
        claimRevealed = Array.ConvertAll(floorAreas, floor => fromY >= GetGoalLineY(floor.StepNumber));
        foreach (var (floor, isRevealed) in floorAreas.Zip(claimRevealed))
            floor.SetClaimHidden(!isRevealed);
    }

    void RevealPassedClaims(float liftY)
    {
        // Outside a replay the array is null, so the comparison is false and the loop doesn't run.
        for (var i = 0; i < claimRevealed?.Length; i++)
        {
            // The mark keeps a button from coming out twice when the lift swings past its goal and
            // back.
            if (claimRevealed[i] || GetGoalLineY(i + 1) > liftY)
                continue;
            claimRevealed[i] = true;
            floorAreas[i].SetClaimHidden(false);
            floorAreas[i].PlayClaimReveal();
            HapticHelper.TryPlayHaptic(HapticType.Light);
        }
    }

    void ScrollToLift() => ScrollToY(GetLiftYFromPosition(replayPlan.FromPosition));

    void FollowLift(float liftY)
    {
        SetPin(liftY, GetScoreByLiftY(liftY));
        ScrollToY(liftY);
        RevealPassedClaims(liftY);
    }

    void PlayIntroSweep()
    {
        SoundWrapper.Play(OpeningSound);
        // Held until ReleaseIntro, which both the sweep's end and StopIntroSweep call.
        introLock = new();
        introTween = Tween.Value(1, 0, IntroSweepDuration, ScrollTo).Ease(Ease.InOutSine).LinkTo(this).OnComplete(OnIntroSweepEnd);
    }

    void OnIntroSweepEnd()
    {
        ReleaseIntro();
        if (HaveEverSeen(nameof(WipeUpTutorialPopup)))
            FinishIntro();
        else
            ShowIntroTutorial();
    }

    void StopIntroSweep()
    {
        introTween.Kill();
        ReleaseIntro();
    }

    void ReleaseIntro()
    {
        introLock?.Dispose();
        introLock = null;
    }

    void ShowIntroTutorial()
    {
        SetHaveEverSeen(nameof(WipeUpTutorialPopup), true);
        Scene.ShowPopup(nameof(WipeUpTutorialPopup), null, _ => this.Live()?.FinishIntro());
    }

    void FinishIntro()
    {
        if (!isOpen)
            return;
        ShowFirstStepBubble();
        PlayReplayAsync().Forget();
    }

    void ShowFirstStepBubble() => OnClickStepBox(1);

    CancellationToken RestartReplayToken()
    {
        // The old replay is cancelled first, so that two don't move the lift at once.
        StopReplay();
        replayCts = CancellationTokenSource.CreateLinkedTokenSource(Alive);
        return replayCts.Token;
    }

    void StopReplay()
    {
        replayCts?.Cancel();
        replayCts?.Dispose();
        replayCts = null;
    }

    [NonTryCatchable]
    async Task PlayReplayAsync()
    {
        try
        {
            // With nothing to replay it goes straight to the finally block, which still has to
            // free the bar and refresh.
            if (replayPlan.HasReplay)
                await MoveThroughPlanAsync(RestartReplayToken());
        }
        finally
        {
            if (this != null && isOpen)
            {
                // These go back before Refresh, so that it works from the state outside a replay.
                liftSpeedUpAllowed = false;
                bottomHeld = false;
                claimRevealed = null;
                Refresh();
                HoldTopUI(false);
                ScrollToY(GetLiftY(Data.tier, Data.score));
            }
        }
    }

    [NonTryCatchable]
    async Task MoveThroughPlanAsync(CancellationToken token)
    {
        using var locked = new ScreenMultiLock();
        HoldTopUI(true);
        ScrollToLift();
        if (replayPlan.PlayReset || replayPlan.RopeBreakCount > 0)
            await Wait.Seconds(RopeBreakStartDelay, token);

        if (replayPlan.PlayReset)
        {
            // After the fall the ropes are whole again, so further breaks count from the full set.
            await FallAsync(token);
            await BreakRopesAsync(WipeUpConfig.MaxLifeRope, replayPlan.AfterResetBreakCount, token);
        }
        else if (replayPlan.ShowRopeWithoutAnimation)
        {
            liftView.SetRopeCount(Data.lifeRope);
        }
        else
        {
            await BreakRopesAsync(replayPlan.FromRope, replayPlan.RopeBreakCount, token);
        }
        // Only the last move may be hurried, not the snaps or the fall.
        liftSpeedUpAllowed = true;
        await MoveLiftToAsync(liftView.LiftY, GetLiftYFromPosition(replayPlan.ToPosition), token);
    }

    [NonTryCatchable]
    async Task FallAsync(CancellationToken token)
    {
        await BreakRopesAsync(replayPlan.FromRope, replayPlan.ResetBreakCount, token);
        await WipeUpLiftView.WaitFallStartAsync(token);
        await liftView.DropLiftAsync(GetLiftYFromPosition(replayPlan.ResetPosition), FollowLift, token);
        SetFace(CharacterFace.Sad);
        await WipeUpLiftView.WaitFallSettleAsync(token);
        // Has to finish before more ropes can snap: BreakRope ignores an index below
        // brokenRopeCount, which goes back to 0 in here.
        await liftView.RestoreRopesAsync(token);
    }

    [NonTryCatchable]
    async Task BreakRopesAsync(int remainingRope, int breakCount, CancellationToken token)
    {
        for (var i = 0; i < breakCount; i++)
        {
            SetFace(CharacterFace.Surprised);
            // With 3 ropes left and 2 breaks the indices are 0 and 1; the interval follows the
            // first snap and the hold follows the last.
            liftView.BreakRope(WipeUpLiftView.GetBreakIndex(remainingRope - i));
            await (i < breakCount - 1 ? liftView.WaitBreakIntervalAsync(token) : liftView.WaitBreakHoldAsync(token));
        }
    }

    [NonTryCatchable]
    async Task MoveLiftToAsync(float fromY, float toY, CancellationToken token)
    {
        // Less than .01 counts as no move, and the face stays as it is.
        if (Math.Abs(toY - fromY) < .01f)
            return;
        SetFace(toY > fromY ? CharacterFace.Smile : CharacterFace.Idle);
        await liftView.MoveLiftAsync(toY, FollowLift, token);
    }
}
