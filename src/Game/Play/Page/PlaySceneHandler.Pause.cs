/*
 * Shows the pause popup and carries out the player's choice to retry or quit.
 * NormalModePauseAction either acts at once or, if CanShowFailInfo says so, opens a second popup
 * whose callback does the rest. Both ways of quitting set the state to OVER, end the session and
 * book the losses before ClearScene, and change the scene last. RePlay stays on the page and loads
 * currentlevel again.
 */
namespace Orbolo;

// The pause menu, and the ways out of it.
partial class PlaySceneHandler
{
    public ZelqResult ShowPausePopup()
    {
        ZelqLogger.Log("PlaySceneHandler.ShowPausePopup");
        return Scene.QueuePopup("PausePopup", "Pause", result =>
        {
            // Any other result is ignored, and the level simply stays open.
            if (result is PausePopupHandler.PAUSE_RESULT choice)
                NormalModePauseAction(choice);
        });
    }

    public ZelqResult NormalModePauseAction(PausePopupHandler.PAUSE_RESULT exitResult)
    {
        ZelqLogger.Log("PlaySceneHandler.NormalModePauseAction");
        // Before the first shot giving up costs nothing of these.
        var isUntouched = puzzleCtrl.moveCount < 1;
        // With moveCount 0 the streaks are spared, from 1 on they are not. PlayOn sets this back
        // to false when the player turns down the second popup.
        FailInfoHandler.SpareStreaks(isUntouched);

        if (exitResult == PausePopupHandler.PAUSE_RESULT.RETRY)
        {
            // If the popup is shown, PlayRetryPopupCallback does the retry; otherwise it happens
            // right here.
            if (FailInfoHandler.CanShowFailInfo(1))
                return Scene.ShowPopup(
                    nameof(PlayRetryPopup), currentlevel!.levelNumber, result => PlayRetryPopupCallback(result).Forget());
            ReduceWelcomeBonus();
            return NoContinue(WinInfo.CANCEL);
        }
        if (exitResult == PausePopupHandler.PAUSE_RESULT.QUIT)
            return FailInfoHandler.CanShowFailInfo(1)
                ? Scene.ShowPopup(nameof(PlayExitPopup), currentlevel!.levelNumber, result => PlayExitPopupCallback(result).Forget())
                : Quit(isUntouched);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Leaves without a second question. PlayExitPopupCallback books much the same losses, so a
    /// change to one usually belongs in the other as well.
    /// </summary>
    [NonTryCatchable]
    ZelqResult Quit(bool isUntouched)
    {
        puzzleCtrl.State = GAMESTATE.OVER;
        // ClearScene ends the session again on its first run for the level, so EndPlaySession has
        // to bear a second call.
        EndPlaySession();
        ApplyDeferredDifficultyFail(puzzleCtrl.tryCount > 0);
        SuperBoosterFail(-1);
        FirstTryClearHelper.CloseFirstTryChanceIfNeed();
        // The carnival hears of it only after a shot, and only on a new or league level or for a
        // player at the highest level.
        if (!isUntouched && (IsNewOrLeague || PlayerInfo.IsMaxLevel))
            CarnivalMidwayManager.Instance.OnFailOrRetry();
        NoteLoss();
        ReduceWelcomeBonus();
        DoubleTicketBuffManager.Instance.OnFailOrExit();
        ClearScene();
        PlurrinEnd(WinInfo.CANCEL, -1);
        return isEdit ? ChangeSceneForEditor() : BackToLobby(isForced: false);
    }

    /// <summary>
    /// The popup starts this with Forget, so nobody waits for the returned result. Anything but
    /// true means that the player stays in the level.
    /// </summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> PlayExitPopupCallback(object? ret)
    {
        ZelqLogger.Log("PlaySceneHandler.PlayExitPopupCallback");
        if (ret is not true)
            return PlayOn();
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.LevelSceneSpriteCacheScriptableName);
        puzzleCtrl.State = GAMESTATE.OVER;
        EndPlaySession();
        // Read before SuperBoosterFail books the loss, because the answer is needed only after the
        // events have settled.
        var losesSuperBooster = FailInfoHandler.NeedToShowSuperBooster;
        ApplyDeferredDifficultyFail(puzzleCtrl.tryCount > 0);
        SuperBoosterFail(-1);
        FirstTryClearHelper.CloseFirstTryChanceIfNeed();
        ReduceWelcomeBonus();
        DoubleTicketBuffManager.Instance.OnFailOrExit();
        ClearScene();
        PlurrinEnd(WinInfo.CANCEL, -1);
        if (isEdit)
            return ChangeSceneForEditor();

        // The lobby comes last: the events and the popup about the lost super booster are awaited
        // while this page is still open.
        await SettleEvents();
        if (losesSuperBooster)
            await ShowInactiveSuperBoosterPopup(null);
        return BackToLobby(isForced: false);
    }

    public Task<ZelqResult> PlayRetryPopupCallback(object? ret)
    {
        ZelqLogger.Log("PlaySceneHandler.PlayRetryPopupCallback");
        if (ret is not true)
            return Task.FromResult(PlayOn());
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.LevelSceneSpriteCacheScriptableName);
        ReduceWelcomeBonus();
        ClearScene();
        // Boosters that are not unlimited are dropped, so the next try does not start with them
        // still chosen.
        ResetReadyBooster();
        return Task.FromResult(isEdit ? ChangeSceneForEditor() : NoContinue(WinInfo.CANCEL));
    }

    /// <summary>The moves to come can cost the streaks again.</summary>
    [NonTryCatchable]
    static ZelqResult PlayOn()
    {
        FailInfoHandler.SpareStreaks(false);
        return ZelqResult.Success;
    }

    /// <summary>The same level again, on the same page.</summary>
    public ZelqResult RePlay(bool isFreeBooster, bool isRetryAfterFail = false)
    {
        ZelqLogger.Log("PlaySceneHandler.RePlay");
        AnalyticsHelper.LogEvent("retry_clicked", ANALYTICS_TYPE.APPSFLYER, new Dictionary<string, string> { ["retry_clicked"] = "1" });
        // Takes back what PlayRetryPopupCallback may have added to the sprite cache.
        SpriteCacheWrapper.RemoveSpriteCacheScriptable(SpriteCacheWrapper.LevelSceneSpriteCacheScriptableName, withUnload: true);
        if (!Define.IsTestAutomator)
            _isInstant = false;
        // From here on the level is a fresh try, even if the session had been restored.
        isRestoredSession = isRestoredFailFlow = restoredContinueWasFree = false;
        // Must come before LoadLevel, which resets isClearSceneInvoked. If the level was closed
        // already, this call does nothing.
        ClearScene();
        LoadLevel(isFreeBooster, isRetry: true, isRetryAfterFail);
        ShowLevelMoves();
        return ZelqResult.Success;
    }

    public ZelqResult ChangeSceneForEditor()
    {
        ZelqLogger.Log("PlaySceneHandler.ChangeSceneForEditor");
        return Scene.ChangeTo(Scene.EditSceneName);
    }
}
