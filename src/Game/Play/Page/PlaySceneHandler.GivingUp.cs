/*
 * Closes a lost try and leads to a retry, the lobby or the editor. NoContinue ends play and starts
 * HandleNormalModeNoContinue without waiting for it. That method books the loss, shows what the
 * events and the super booster lose, and opens the fail popup, whose result OnCloseFailPopup acts
 * on. The order matters, because SuperBoosterFail clears state that earlier steps still read.
 */
namespace Orbolo;

// The end of a lost try.
partial class PlaySceneHandler
{
    /// <param name="logWinInfo">How the record calls it; null leaves it out.</param>
    public ZelqResult NoContinue(WinInfo? logWinInfo = null, bool isRetryAfterFail = false)
    {
        ZelqLogger.Log("PlaySceneHandler.NoContinue");
        puzzleCtrl.State = GAMESTATE.OVER;
        SoundWrapper.Play("play_fail");
        DoubleTicketBuffManager.Instance.OnFailOrExit();
        HandleNormalModeNoContinue(logWinInfo, isRetryAfterFail).Forget();
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> HandleNormalModeNoContinue(WinInfo? logWinInfo, bool isRetryAfterFail = false)
    {
        ZelqLogger.Log("PlaySceneHandler.HandleNormalModeNoContinue");
        // A solver run gets its result and stops here, before the session, events or boosters are
        // touched.
        if (SolverManager.Instance.IsActive)
        {
            ReportToSolver(isCleared: false);
            return ZelqResult.Success;
        }
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.LevelSceneSpriteCacheScriptableName);
        // Read before SuperBoosterFail changes the booster, and used for both popups below.
        var losesSuperBooster = FailInfoHandler.NeedToShowSuperBooster;
        EndPlaySession();
        // Has to precede SuperBoosterFail, which clears the isSuperBooster that the deferral
        // depends on. Just a CANCEL with no continue taken counts as not having run out of moves;
        // a null does count.
        ApplyDeferredDifficultyFail(hadMoveOut: logWinInfo != WinInfo.CANCEL || puzzleCtrl.tryCount != 0);
        SuperBoosterFail(0);
        FirstTryClearHelper.CloseFirstTryChanceIfNeed();
        if (gameMode == GameMode.League)
            VantrelLeagueHelper.CurLeagueRetryState = true;

        await SettleEvents();
        if (losesSuperBooster)
            await ShowInactiveSuperBoosterPopup(null);
        if (logWinInfo is { } result)
            PlurrinEnd(result, -1);
        return Scene.ShowPopup("FailPopup", new FailPopupHandler.Param(currentlevel!, gameMode, losesSuperBooster), closed =>
            OnCloseFailPopup(closed, isRetryAfterFail));
    }

    void OnCloseFailPopup(object? result, bool isRetryAfterFail)
    {
        overlayHandler.HideAddMove();
        if (result is Dictionary<string, object> map)
        {
            // A missing or unfitting entry gives one default element, so a replay doesn't take
            // over the boosters of the last try.
            readyBoosters = map.GetValueOrDefault("readyBoosters") as ReadyBooster[] ?? [new()];
            if (map.GetValueOrDefault("failResult") is FAILPOPUP_RESULT.RETRY)
            {
                RePlay(isFreeBooster: false, isRetryAfterFail);
                return;
            }
        }
        // Reached by all results but RETRY, including a popup closed without one.
        LevelNotes.Forget();
        ClearScene();
        if (isEdit)
            ChangeSceneForEditor();
        else
            BackToLobby(isForced: true);
    }

    [NonTryCatchable]
    ZelqResult BackToLobby(bool isForced) =>
        Scene.ChangeTo(Scene.LevelSceneName,
            new LevelSceneHandler.Param(Scene.PlaySceneName, SceneParamLevelNumber, isForced, DidWin: false));

    /// <param name="result">0 for a lost level, -1 for one that was left.</param>
    public ZelqResult SuperBoosterFail(int result)
    {
        ZelqLogger.Log("PlaySceneHandler.SuperBoosterFail");
        if (!IsNewOrLeague || FailInfoHandler.ForceHideSuperBooster)
            return ZelqResult.Success;
        var booster = SuperBoosterManager.Instance;
        // A chance to restore that wasn't turned into an active booster lapses with this loss.
        if (booster.HasProcessRestoreChance && !booster.SuperBoosterActive)
            booster.ResetSuperBoosterRestoreChance();
        booster.OnFailStage(result, LevelPath);
        isSuperBooster = false;
        superBoosterType = SuperBoosterManager.SuperBoosterType.None;
        return ZelqResult.Success;
    }
}
