/*
 * Plays the page's timed scenes as async tasks that OnWillEnter and RefreshUI start without
 * awaiting. Every scene holds input in some way while it runs, by a ScreenMultiLock or by
 * HoldInput, and its waits are tied to Alive. On a stage win two of them overlap: the hop carries
 * the player to the last stool while the transition waits for the landing and then opens the tent.
 * A hop within a stage and a loss both end by showing the tap-to-continue layer, which closes the
 * page.
 */
namespace Orbolo.CarnivalMidway;

// The hop to the next stool, the way into the tent, the loss, and the first visit.
public partial class CarnivalMidwayMainPopup
{
    const string TutorialFirstText = "Win 5 levels in a row without fail!";
    const string TutorialSecondText = "Reach the final level to get your prize and move to the next stage!";
    const string ClimbSoundKey = "tothemoon_climb", TentZoomInSoundKey = "tentopen";

    static readonly Vector2 FailFlight = new(-500, 1500);

    public void PlaySoundOnEnterTent() => SoundWrapper.Play(TentZoomInSoundKey);

    /// <summary>
    /// RefreshUI has already placed the player and drawn the stools for streak - 1, so this moves
    /// from there to the stool of streak.
    /// </summary>
    [NonTryCatchable]
    async Task JumpPlayerTokenAsync(int streak)
    {
        using (new ScreenMultiLock())
        {
            player.PlayJump();
            await Wait.Seconds(CarnivalUser.JumpPreDelay, Alive);
            SoundWrapper.Play(ClimbSoundKey);
            // StandAt gives a world position, but the jump tween runs in local space, so the
            // target is converted into the parent's space first.
            var target = player.transform.Parent!.ToLocal(StandAt(streak));
            await Tween.Jump(player.transform, target, CarnivalUser.JumpPower, 1, CarnivalUser.JumpMoveDuration, local: true).Await(Alive);
            await Wait.Seconds(CarnivalUser.JumpPostDelay, Alive);
            player.ResetAnimatorSpeed();
        }
        // After a stage win, TransitionToMinigameAsync redraws the stools and leads into the tent,
        // so no tap to continue is offered here.
        if (_param.clearType == CarnivalMidwayClearType.StageAchieved)
            return;
        RefreshSteps(streak);
        tapToSkipRoot.SetActive(true);
    }

    [NonTryCatchable]
    async Task TransitionToMinigameAsync()
    {
        // Set before the first await, so OnClickClose and OnClickInfo do nothing from the start;
        // the finally block clears it even if a wait is cut short.
        _isTransitioning = true;
        try
        {
            using var _ = new ScreenMultiLock();
            // The pre-delay plus the flight time is the moment the hop lands, so the stool left
            // behind vanishes just then. With a streak of 1 there is no such stool and StepAt
            // returns null.
            await Wait.Seconds(CarnivalUser.JumpPreDelay + CarnivalUser.JumpMoveDuration, Alive);
            StepAt(_param.streakCount - 1).Live()?.PlayDisappearAnimation();
            await Wait.Seconds(.5f, Alive);
            RefreshSteps(_param.streakCount);
            PlaySoundOnEnterTent();
            EnterTent(ZoomInAnim);
            // As long as the zoom clip, so closing stays blocked until the grounds are switched
            // off.
            await Wait.Seconds(.5f, Alive);
        }
        finally
        {
            _isTransitioning = false;
        }
    }

    [NonTryCatchable]
    async Task PlayFailAnimationAsync()
    {
        // streakCount is the lost streak here, so this is the stool the player still stands on, or
        // null for a streak of 0.
        var step = StepAt(_param.streakCount);
        var token = (RectTransform)player.transform;
        using (new ScreenMultiLock())
        {
            await Wait.Seconds(1, Alive);
            SoundWrapper.Play("eventfail");
            step.Live()?.PlayUpAnimation();
            await Wait.Seconds(.02f, Alive);
            _ = Tween.Rotate(token, 360, 1.5f, RotateMode.FastBeyond360).Ease(Ease.Linear);
            await Tween.MoveAnchored(token, token.AnchoredPosition + FailFlight, 1.5f).Ease(Ease.OutCubic).Await(Alive);
        }
        step.Live()?.gameObject.SetActive(false);
        tapToSkipRoot.SetActive(true);
    }

    /// <summary>
    /// Stools and tent are disabled while they are shown as tutorial targets. The finally block
    /// enables them again, unless the page itself has gone by then.
    /// </summary>
    [NonTryCatchable]
    async Task ShowIntroTutorialAsync()
    {
        await StreakEvents.HoldInput(.5f, Alive);
        SetStepsEnabled(false);
        try
        {
            await ShowTutorialStepAsync(TutorialFirstText, [pathRoot.gameObject, player.gameObject], 120);
            await StreakEvents.HoldInput(.5f, Alive);
            await ShowTutorialStepAsync(TutorialSecondText, [tent.gameObject, _steps[^1].gameObject], -260);
        }
        finally
        {
            this.Live()?.SetStepsEnabled(true);
        }
    }

    [NonTryCatchable]
    Task ShowTutorialStepAsync(string message, GameObject[] targets, float y) =>
        Scene.ShowAsync(nameof(PlayTutorialPopup), new PlayTutorialPopup.Param
        {
            targetObjs = targets,
            message = message,
            showTapToContinue = false,
            messageBoxTransform = miniGameRoot,
            messageBoxOffset = new(0, y),
        }).Until(Alive);

    void SetStepsEnabled(bool isEnabled)
    {
        foreach (var step in _steps)
            step.Enabled = isEnabled;
        tentButton.Enabled = isEnabled;
    }
}
