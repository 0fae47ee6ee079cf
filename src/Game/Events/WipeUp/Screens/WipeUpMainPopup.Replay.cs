using static Orbolo.WipeUpMotion;

namespace Orbolo;

// The sweep over the building at the first visit, and the replay of what happened since the last.
public partial class WipeUpMainPopup
{
    const string OpeningSound = "Wipeup_opening";

    WipeUpReplayPlan replayPlan;
    CancellationTokenSource? replayCts;
    Tween introTween;
    bool liftSpeedUpAllowed;

    void CaptureReplay()
    {
        replayCts = CancellationTokenSource.CreateLinkedTokenSource(Alive);
        replayPlan = WipeUpViewCalculator.BuildReplayPlan(Data);
        Manager.UpdateLastSeen();
        var fromY = GetLiftYFromPosition(replayPlan.FromPosition);
        ShowLift(fromY, replayPlan.FromScore, replayPlan.FromRope);
        foreach (var floor in floorAreas)
            floor.SetClaimHidden(fromY < GetGoalLineY(floor.StepNumber));
        Engine.Canvas.UpdateAll();
        ScrollToY(Data.firstViewVfxPlayed ? fromY : BuildingHeight);
    }

    [NonTryCatchable]
    async Task EnterAsync(CancellationToken token)
    {
        try
        {
            if (!Data.firstViewVfxPlayed)
                await PlayIntroAsync(token);
            if (replayPlan.HasReplay)
                await PlayReplayAsync(token);
        }
        finally
        {
            if (this != null && isOpen)
            {
                liftSpeedUpAllowed = topUIHeld = bottomHeld = false;
                ShowTopUI();
                Refresh();
                ScrollToY(ScoreY);
            }
        }
    }

    [NonTryCatchable]
    async Task PlayIntroAsync(CancellationToken token)
    {
        Data.firstViewVfxPlayed = true;
        Data.Save(dataSync: true);
        SoundWrapper.Play(OpeningSound);
        introTween = Tween.Value(1, 0, IntroSweepDuration, ScrollTo).Ease(Ease.InOutSine).LinkTo(this);
        using (new ScreenMultiLock())
            await introTween.Await(token);
        if (!HaveEverSeen(nameof(WipeUpTutorialPopup)))
        {
            SetHaveEverSeen(nameof(WipeUpTutorialPopup), true);
            await Scene.ShowAsync(nameof(WipeUpTutorialPopup)).Until(token);
        }
        OnClickStepBox(1);
    }

    [NonTryCatchable]
    async Task PlayReplayAsync(CancellationToken token)
    {
        using var locked = new ScreenMultiLock();
        topUIHeld = true;
        HideTopUI();
        ScrollToY(liftView.LiftY);
        if (replayPlan.PlayReset || replayPlan.RopeBreakCount > 0)
            await Wait.Seconds(RopeBreakStartDelay, token);

        if (replayPlan.PlayReset)
        {
            liftView.SetFace(CharacterFace.Surprised);
            await liftView.BreakRopesAsync(replayPlan.ResetBreakCount, token);
            await Wait.Seconds(FallStartDelay, token);
            await liftView.DropLiftAsync(GetLiftYFromPosition(replayPlan.ResetPosition), FollowLift, token);
            liftView.SetFace(CharacterFace.Sad);
            await Wait.Seconds(FallSettleDelay, token);
            await liftView.RestoreRopesAsync(token);
        }
        else if (replayPlan.ShowRopeWithoutAnimation)
        {
            liftView.SetRopeCount(Data.lifeRope);
        }
        liftView.SetFace(CharacterFace.Surprised);
        await liftView.BreakRopesAsync(replayPlan.PlayReset ? replayPlan.AfterResetBreakCount : replayPlan.RopeBreakCount, token);

        var toY = GetLiftYFromPosition(replayPlan.ToPosition);
        liftSpeedUpAllowed = true;
        liftView.SetFace(toY > liftView.LiftY ? CharacterFace.Smile : CharacterFace.Idle);
        if (Math.Abs(toY - liftView.LiftY) > .01f)
            await liftView.MoveLiftAsync(toY, FollowLift, token);
    }

    void FollowLift(float liftY)
    {
        SetPin(liftY, GetScoreByLiftY(liftY));
        ScrollToY(liftY);
        foreach (var floor in floorAreas)
        {
            if (GetGoalLineY(floor.StepNumber) <= liftY)
                floor.PlayClaimReveal();
        }
    }
}
