/*
 * Takes a won level from the closing ribbon through the clear popup to the level map.
 * OnCloseClearRibbonPopup builds the popup's parameters, leaves the gains in
 * LobbyBannerGainPlayer.Context.Pending and queues the popup, whose result goes to
 * OnCloseClearPopupAsync. That clears the scene, shows the event views in turn and changes to the
 * map. MoveLevelInstant is a way of its own: it loads a level into this scene without the map.
 */
namespace Orbolo;

// From the clear popup to the lobby.
partial class PlaySceneHandler
{
    public void OnCloseClearRibbonPopup(ScoreInfo scoreInfo, int addedStarCount, bool isFirstClear, bool clearedOnFirstTry)
    {
        // A running solver gets no popup; ClearSolverOnClearLevel, which OnClear calls later,
        // reports the win to it.
        if (SolverManager.Instance.IsActive)
            return;
        SendAppsFlyerLogs(isFirstClear);
        overlayHandler.OnClear();
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.LevelSceneSpriteCacheScriptableName);
        // Not awaited, so the popup doesn't wait for the next level.
        LevelCachingManager.Instance.CachingNextLevelAsync(gameMode == GameMode.League).Forget();

        var param = new ClearPopupHandler.Param(currentlevel!, scoreInfo, addedStarCount, gameMode, curRewardMultiplier,
            isFirstClear, clearedOnFirstTry)
        {
            badgeAnimMultiplier = DoubleTicketBuffManager.Instance.IsBuffActive ? 2 : 1,
        };
        // With the win: the program may end before the popup opens.
        if (isFirstClear && gameMode != GameMode.League)
            ClearPopupHandler.PayMilestone(PlayerInfo.HighestClearedLevelNumber);
        LobbyBannerGainPlayer.Context.Pending = new()
        {
            GameMode = gameMode,
            RewardMultiplier = curRewardMultiplier,
            AnimMultiplier = param.badgeAnimMultiplier,
            ScoreInfo = scoreInfo,
            StarCount = addedStarCount,
            Level = currentlevel,
            IsFirstClear = isFirstClear,
            CarnivalClearType = CarnivalMidwayManager.Instance.LastClearType,
            SeasonalRushTokenCount = VantrelRushHelper.SeasonalTokenCount,
        };
        // The coin is read back from the pending gains, so those have to be assigned first.
        PiggyBankManager.WonCoin = LobbyBannerGainPlayer.Context.Pending.PiggyBankCoin;
        // A result that isn't a ClearType, null included, counts as Close.
        Scene.QueuePopup("ClearPopup", param, result => OnCloseClearPopupAsync(result as ClearType? ?? ClearType.Close).Forget());
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> OnCloseClearPopupAsync(ClearType type)
    {
        ClearScene();
        // From the editor only Replay starts the level again; the event views and the map are left
        // out.
        if (isEdit)
            return type == ClearType.Replay ? RePlay(isFreeBooster: false) : ChangeSceneForEditor();

        // Each view is awaited before the next one begins, so they don't overlap, and the scene
        // changes only after the last.
        await LevelSceneHandler.ShowSuperBoosterApplyAfterClearAsync();
        await ToTheMoonManager.Instance.ShowToTheMoonPopup();
        await CarnivalMidwayManager.Instance.ShowClearProgressAsync();
        await WipeUpManager.Instance.ShowLevelEndViewAsync();
        await Wait.EndOfFrame(); // a map that goes on to the next level at once is never drawn
        return Scene.ChangeTo(Scene.LevelSceneName,
            new LevelSceneHandler.Param(Scene.PlaySceneName, SceneParamNextLevelNumber, type != ClearType.Close, DidWin: true));
    }

    public ZelqResult ClearSolverOnClearLevel()
    {
        if (SolverManager.Instance.IsActive)
            ReportToSolver(isCleared: true);
        return ZelqResult.Success;
    }

    /// <summary>Goes on with another level right away.</summary>
    public async Task<bool> MoveLevelInstant(int lvl)
    {
        _isInstant = true;
        // Without level data Init isn't called, and false tells the caller that no move took
        // place.
        if (await LevelDataManager.Instance.LoadLevelAsync(lvl, needMasterSet: false) is not { } level)
            return false;
        Init(isFreeBooster: false, level);
        return true;
    }
}
