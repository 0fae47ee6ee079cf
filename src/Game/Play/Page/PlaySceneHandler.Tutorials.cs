/*
 * Picks and shows the lesson for a step of the level. ShowTutorial starts CoShowTutorial, which
 * sorts out steps that aren't due, shows update notices, looks for a lesson and queues its popup.
 * The launcher's state is tied to this: with no lesson to show it is set to Stay, and a
 * TutorialPopup gives back the state read at the beginning when it closes. Charged boosters come
 * in through ShowChargingItemTutorialAsync, which waits for a free launcher first.
 */
namespace Orbolo;

// The steps that teach the first levels, and what else is explained when a level begins.
partial class PlaySceneHandler
{
    /// <summary>Steps that may still show since the start of this level.</summary>
    readonly bool[] isShowTutorialSteps = new bool[4];

    public ZelqResult ShowTutorial(int step)
    {
        ZelqLogger.Log("PlaySceneHandler.ShowTutorial");
        StartRoutine(CoShowTutorial(step));
        return ZelqResult.Success;
    }

    public IEnumerator CoShowTutorial(int step)
    {
        ZelqLogger.Log("PlaySceneHandler.CoShowTutorial");
        // As && binds tighter than ||, the solver never gets a lesson and an instant page gets one
        // only in a restored session, from step 1 on.
        if (PuzzleCtrl.isSolverRunning || _isInstant && !(isRestoredSession && step > 0))
        {
            puzzleCtrl.ExternalSetShooterState(ShooterState.Stay);
            yield break;
        }
        // Read before TryAdvanceTutorialStep, which may set the state to Stay. The popup's
        // callback has to restore the earlier one.
        var shooterState = puzzleCtrl.GetShooterState();
        if (!TryAdvanceTutorialStep(step))
            yield break;

        var level = currentlevel!;
        if (!isEdit && TutorialInfo.GetUpdateTutorial(level) is { } update)
            yield return Scene.ShowAsync(nameof(TutorialUpdatePopup), update);
        if (step == 0 && isRecyclerUpdateGuideGame)
            yield return ShowRecyclerUpdateGuideAsync();

        var bubbleType = BubbleType.None;
        // A lesson for the level and step goes before one for a bubble. In the first case
        // GetBubbleTutorial isn't called and bubbleType stays None.
        var tutorial = TutorialInfo.GetTutorial(level.levelNumber, step) ?? TutorialInfo.GetBubbleTutorial(level, out bubbleType);
        if (tutorial is null || isEdit)
            puzzleCtrl.ExternalSetShooterState(ShooterState.Stay);
        else
        {
            if (tutorial.arrowType is "rainbow" or "lightning")
                puzzleCtrl.ExternalSetShooterState(ShooterState.Stay);
            ConnectionStepLogHelper.SendPlaySceneTutorial(tutorial.num, step);
            SetForceUseItemIfNeed(step);
            QueueTutorialPopup(tutorial, step, shooterState, bubbleType);
        }
        if (step == 0)
            QueueRecyclerIntroTutorialWhenReady().Forget();
    }

    /// <summary>The lessons about charged boosters come once in a level.</summary>
    public bool TryAdvanceTutorialStep(int step)
    {
        // Steps 2 and 4 use flags 1 and 3 of the array, which GameStart raises. The first call for
        // step 2 finds its flag up and lowers it, the second returns false. The other steps pass
        // without a flag.
        if (step is not (2 or 4))
            return true;
        puzzleCtrl.ExternalSetShooterState(ShooterState.Stay);
        var isDue = isShowTutorialSteps[step - 1];
        isShowTutorialSteps[step - 1] = false;
        return isDue;
    }

    public ZelqResult SetForceUseItemIfNeed(int step)
    {
        // Both step and level have to match: step 2 forces the booster in BombLevel but not in
        // BeamShotLevel, where step 4 does. Any other pair lowers the flag.
        forceUseItem = (step, currentlevel!.levelNumber) is (2, TutorialInfo.BombLevel) or (4, TutorialInfo.BeamShotLevel)
            or (0, TutorialInfo.RainbowLevel or TutorialInfo.LightningLevel);
        return ZelqResult.Success;
    }

    public ZelqResult QueueTutorialPopup(TutorialInfo.Tutorial tutorial, int step, ShooterState tempShooterState,
        BubbleType legacyBubbleType)
    {
        var settings = TutorialLevelSettings.Instance;
        // A type that the settings name for this level goes before the one passed in.
        var type = settings?.TryGetBubbleType(currentlevel!.levelNumber, out var introduced) == true ? introduced : legacyBubbleType;
        // If the type has a play tutorial of its own, that one is shown and the general popup is
        // left out.
        if (!isEdit && type != BubbleType.None && settings?.TryGetInfo(type, out var info) == true && info!.isUsePlayTutorial)
        {
            ShowBubbleTutorial(info, step, tempShooterState);
            return ZelqResult.Success;
        }
        return Scene.QueuePopup("TutorialPopup", new object?[] { tutorial, GetTutorialTargetObjects(tutorial), overlayHandler }, _ =>
        {
            // Runs when the popup reports back. The state goes back first, as OnClickBallChange
            // below acts on the launcher.
            RestoreShooterState(tempShooterState);
            if (tempShooterState is ShooterState.Wait or ShooterState.Move or ShooterState.Park)
                DebugWrapper.LogError("error " + tempShooterState);
            if (tutorial.arrowType == "switch")
                OnClickBallChange();
            forceUseItem = false;
        });
    }

    /// <summary>
    /// Gives the objects that the popup points at. An arrow type not listed gives null, which the
    /// popup receives as it is.
    /// </summary>
    public GameObject[]? GetTutorialTargetObjects(TutorialInfo.Tutorial tutorial) => tutorial.arrowType switch
    {
        "point" => [.. puzzleCtrl.GetGridPointsObject(tutorial.points)],
        "guide" or "shooter" => [puzzleCtrl.currentPosition.gameObject],
        "guide2" => [leftWall.gameObject],
        "switch" or "rainbow_switch" or "lightning_switch" => [boxTutorialPosition],
        "fire" => [Fire.gameObject],
        "beam" => [Beam.gameObject],
        "rainbow" => [Rainbow.gameObject],
        "lightning" => [Lightning.gameObject],
        _ => null,
    };

    /// <summary>
    /// Waits until the notices are gone and the launcher is free; then
    /// lets go of the screen, which was held when the booster charged.
    /// </summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowChargingItemTutorialAsync(int step)
    {
        // A beam animator that is missing or destroyed counts as gone, so the wait can't hang on
        // it.
        await Wait.Until(() => !bombAnimator.gameObject.ActiveSelf && beamShotAnimator.Live()?.gameObject.ActiveSelf != true, Alive);
        // Waited for after the notices, since CoShowTutorial reads the launcher's state and later
        // restores it.
        await Wait.Until(() => puzzleCtrl.GetShooterState() == ShooterState.Stay, Alive);
        ScreenMultiLock.Unlock();
        // The shot that charged it may have ended the level.
        return puzzleCtrl.State == GAMESTATE.PLAY ? ShowTutorial(step) : ZelqResult.Success;
    }
}
