/*
 * Handles a won level: first the animation, then the bookkeeping. OnClearAnimation withdraws the
 * offer of moves and starts CoClearAnimation. OnClear compares the result with what was stored
 * before, lets RecordClear store the new one, and passes both on to the popup through
 * OnCloseClearRibbonPopup. What describes the time before the win has to be read before
 * RecordClear runs, and the play session ends only after the preferences are saved.
 */
namespace Orbolo;

// A cleared level: what is noted at once, and in this order.
partial class PlaySceneHandler
{
    static readonly int PlayState = Animator.Hash("play");

    /// <summary>Playing changes how hard the next levels are.</summary>
    public bool UpdatesDifficulty => IsNewOrLeague;

    public void OnClearAnimation()
    {
        OnClearStart();
        StartRoutine(CoClearAnimation());
    }

    public IEnumerator CoClearAnimation()
    {
        bombAnimator.gameObject.SetActive(false);
        beamShotAnimator.Live()?.gameObject.SetActive(false);
        moveLeftText.gameObject.SetActive(false);
        clearAnimator.gameObject.SetActive(true);
        clearAnimator.Play(PlayState);
        yield return YieldInstructionContainer.GetWaitForSeconds(0.4f);
        firework.SetActive(true);
        // Outside the league, level 1 offers no skip and level 2 does; a league level offers it
        // whatever its number. An open popup keeps it away.
        if ((gameMode == GameMode.League || currentlevel!.levelNumber > 1) && Scene.CurrentPopup == null)
            overlayHandler.ShowTapToSkip(boxTutorialPosition.transform.Position);
    }

    public ZelqResult OnClearStart() => overlayHandler.HideAddMove();

    public void OnClear(ScoreInfo scoreInfo)
    {
        var level = currentlevel!;
        overlayHandler.OnClear();
        clearAnimator.gameObject.SetActive(false); // it would show through the popup
        SoundWrapper.StopBGM();
        SoundWrapper.Play("play_clear");
        CollectEventManager.CollectLastClearLevel = level.levelNumber;
        // Read before the clear is recorded. With 41 as the highest, level 42 is a first clear,
        // and 41 played again is not.
        var highestBefore = PlayerInfo.HighestClearedLevelNumber;
        var isFirstClear = highestBefore < level.levelNumber;
        if (isFirstClear)
            ActionEventManager.SetValue("AEO_LEVEL", level.levelNumber);
        if (UpdatesDifficulty)
            DynamicDifficultyManager.UpdateOnLevelClear(level, puzzleCtrl.UsedPaidItem, puzzleCtrl.tryCount > 0);

        var addedStarCount = 0;
        var clearedOnFirstTry = false;
        // A try from the editor records nothing, and the popup gets 0 stars and no first try.
        if (!isEdit)
        {
            // Only stars beyond the earlier best count: 3 after 2 adds 1, and 1 after 2 adds 0
            // instead of -1. RecordClear passes on the new stars, so the old count is read before
            // it.
            addedStarCount = Math.Max(scoreInfo.star - (isFirstClear ? 0 : UserLevelData.GetStarCount(level.levelNumber)), 0);
            clearedOnFirstTry = RecordClear(scoreInfo, isFirstClear);
        }
        ReduceWelcomeBonus();
        // The popup is only queued in there; the steps below don't wait for the player to close
        // it.
        OnCloseClearRibbonPopup(scoreInfo, addedStarCount, isFirstClear, clearedOnFirstTry);
        // Follows the call above, which reads whether the buff is active for this clear.
        DoubleTicketBuffManager.Instance.OnClearStage(curRewardMultiplier);
        PlurrinEnd(WinInfo.WIN, scoreInfo.star);
        ClearSolverOnClearLevel();
        ConnectionStepLogHelper.SendClearLevel(level.levelNumber);
        Preferences.Save();
        EndPlaySession();
    }

    /// <summary>Answers whether the level was cleared on the first try.</summary>
    [NonTryCatchable]
    bool RecordClear(ScoreInfo scoreInfo, bool isFirstClear)
    {
        var level = currentlevel!;
        bool clearedOnFirstTry;
        // Only a normal level goes through LevelDataManager; otherwise the answer rests on
        // isLeagueFirstTryEntry.
        if (gameMode == GameMode.Normal)
            LevelDataManager.Instance.OnStageClear(level.levelNumber, scoreInfo.star, out clearedOnFirstTry, uploadData: true);
        else
            clearedOnFirstTry = UserLevelData.RecordLeagueClear(isLeagueFirstTryEntry);
        ReportGameStatsOnClear(scoreInfo, isFirstClear, clearedOnFirstTry);
        if (CanReportGameStats && level.butterflyCount >= 1)
            AchievementHelper.OnButterflyStageCleared();
        if (PiggyBankManager.IsFirstUnlockTime())
            PiggyBankManager.Initialize();

        UpdateCollectEventState();
        SuperBoosterManager.Instance.NeedShowRestorePopup = false;
        UpdateDailyQuestOnClearLevel();
        UploadServerContentsData(scoreInfo, isFirstClear);
        // A normal level played again doesn't move the events on, but each league clear does.
        if (isFirstClear || gameMode == GameMode.League)
            UpdateEventStates(clearedOnFirstTry);
        // The "and" binds first: a first clear counts in any mode, a repeated one only in normal
        // mode for a player at the maximum level.
        if (isFirstClear || PlayerInfo.IsMaxLevel && gameMode == GameMode.Normal)
            PlayerInfo.UpdateLastClearedLevelForMaxLevelUser(level.levelNumber);
        return clearedOnFirstTry;
    }

    /// <summary>Each finished level takes a move off the present for who was away.</summary>
    public ZelqResult ReduceWelcomeBonus()
    {
        // Stops at 0, so the number of days never turns negative here.
        if (WelcomeBackHelper.NotConnectedDay < 1 || WelcomeBackHelper.IsForNextLevel)
            return ZelqResult.Success;
        // From 3 days, this level leaves 2; the new number is saved locally before it is uploaded.
        WelcomeBackHelper.NotConnectedDay--;
        Preferences.Save();
        return SorvanicWrapper.UploadClientData("personal_user_data");
    }
}
