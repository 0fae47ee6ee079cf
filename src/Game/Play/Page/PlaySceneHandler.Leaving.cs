namespace Orbolo;

// Closing a level, and leaving the page.
partial class PlaySceneHandler
{
    public void OnWillLeave()
    {
        OnLeaveScene();
        ClearScene();
    }

    /// <summary>The board stays until all is dark.</summary>
    public void OnDidLeave()
    {
        BubblePoolManager.Instance.ClearBubblePool();
        CommonOptimizer.Clear();
    }

    /// <summary>The page reads the back key itself.</summary>
    public void OnEscape()
    {
    }

    /// <summary>Once for each level, whoever asks first.</summary>
    public ZelqResult ClearScene()
    {
        if (isClearSceneInvoked)
            return ZelqResult.Success;
        isClearSceneInvoked = true;
        foreach (var manager in Director.ManagedEvents)
            manager.OnGameEnd();
        overlayHandler.HideAddMove();
        ReleaseDynamicObjects();
        VantrelRushHelper.ResetScore();
        EndPlaySession();
        return ZelqResult.Success;
    }

    public ZelqResult OnLeaveScene()
    {
        Unsubscribe();
        Director.BGMSetting();
        overlayHandler.OnLeaveScene();
        BubbleStrikeInfo.ClearWeightCache();
        puzzleCtrl.hideAnimator.Clear();
        CrashEffectManager.Instance.Clear();
        YieldInstructionContainer.Clear();
        puzzleCtrl.ClearSeasonalHandler();
        return ZelqResult.Success;
    }

    protected override void OnApplicationPause(bool isPaused)
    {
        if (!isPaused || currentlevel is null)
            return;
        FlushPlaySession();
        ToTheMoonManager.Instance.currentLevelPath = LevelPath;
        clearInfoLogger?.PauseProcessWith(puzzleCtrl.scoreInfo.star, puzzleCtrl.remainCount, CreateCurrentMissionInfos(),
            puzzleCtrl.scoreInfo.score);
    }

    /// <summary>The window was closed: what waits to be written must not be lost.</summary>
    protected override void OnApplicationQuit()
    {
        puzzleCtrl.Live()?.FinishClearAtOnce();
        if (paidContinue is { } paid)
            OnCloseContinuePopup(paid);
        FlushPlaySession();
    }

    /// <summary>Only while the next shot is awaited.</summary>
    public ZelqResult HandleEscapeKey()
    {
        if (puzzleCtrl.Live() is not { State: GAMESTATE.PLAY, Pump.State: PUMP_STATE.IDLE }
            || puzzleCtrl.GetShooterState() != ShooterState.Stay)
            return ZelqResult.Success;
        if (Scene.CurrentPopup.Live() is { } popup)
        {
            popup.TakeBackKey();
            return ZelqResult.Success;
        }
        // A popup that is closing may be about to leave the level.
        if (ScreenMultiLock.IsLock)
            return ZelqResult.Success;
        puzzleCtrl.SetAimDisable();
        return ShowPausePopup();
    }
}
