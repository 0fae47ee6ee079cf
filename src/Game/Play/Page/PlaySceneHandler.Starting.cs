/*
 * Leads from a finished board to play. OnPuzzleReady starts ShowStartPopupsAndStartGame, where
 * solver and instant pages just wait for the board to settle, while others await the popups in a
 * fixed order. All these ways end in GameStart, which starts the puzzle, the first tutorial step
 * and the events and then finishes a restore. OnGenerateShooter shares out the booster arrows.
 */
namespace Orbolo;

// From the board in place to the first shot.
partial class PlaySceneHandler
{
    public void OnPuzzleReady() => ShowStartPopupsAndStartGame().Forget();

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowStartPopupsAndStartGame()
    {
        if (PuzzleCtrl.isSolverRunning || _isInstant)
        {
            await Wait.Until(() => puzzleCtrl.IsBoardMoveEnd, Alive);
            if (isEditReadyBooster)
                await PlayReadyBooster();
            GameStart();
            return ZelqResult.Success;
        }

        await Scene.QueueAsync("ReadyRibbonPopup", null);
        await OfferHardLevelBundle();
        // An active solver manager stops here, so the welcome, the entrance and the lessons are
        // left out.
        if (SolverManager.Instance.IsActive)
        {
            GameStart();
            return ZelqResult.Success;
        }
        await PlayWelcomeBack(buyBundle: false);
        await PlayRecyclerEntrance();
        await PlayReadyBooster();
        await ShowFirstSuperBeamActivePopup();
        await ShowSeasonalTutorialPopupAsync();
        GameStart();
        return ZelqResult.Success;
    }

    public ZelqResult GameStart()
    {
        // The page may have been left while the level began.
        if (!gameObject.ActiveInHierarchy)
            return ZelqResult.Success;
        aniRemainCount.Live()?.StopAnimation();
        puzzleCtrl.GameStart();
        // Has to come before any tutorial step, as TryAdvanceTutorialStep lowers these flags.
        isShowTutorialSteps.AsSpan().Fill(true);
        ShowTutorial(0);
        ShowFreeBooster();
        foreach (var manager in Director.ManagedEvents)
            manager.OnGameStart();
        WipeUpManager.Instance.OnLevelStarted();
        SeasonPassManager.Instance.CurRewardMultiplier = curRewardMultiplier;
        // Comes after each event's OnGameStart, so that the restored counters are written last.
        ApplyRestoreAfterGameStart();
        return ZelqResult.Success;
    }

    /// <summary>Of two full gauges one at a time points to its booster, and they take turns.</summary>
    public void OnGenerateShooter()
    {
        ComboProgress first = puzzleCtrl.fireComboProgress, second = puzzleCtrl.beamComboProgress;
        first.IncreaseWaitTurn();
        second.IncreaseWaitTurn();
        // Fire goes first unless it alone pointed last turn. Then the two swap, and with both
        // gauges full the beam gets the arrow this time.
        if (!second.WasArrowActivatedLastTurn && first.WasArrowActivatedLastTurn)
            (first, second) = (second, first);
        var isShown = first.TryActivateArrow(false);
        // Both are asked in each turn; the second is told whether the first already has the arrow.
        isShown |= second.TryActivateArrow(isShown);
        if (isShown)
            puzzleCtrl.BlockComboText();
    }
}
