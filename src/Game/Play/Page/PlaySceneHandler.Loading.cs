/*
 * Turns a level's record into a board ready to play. Init is the way in to the page, also for a
 * restored session, while RePlay calls LoadLevel directly, so currentlevel must be set by then.
 * LoadLevel resets the state of the last round, settles the reward multiplier and the triple swap,
 * lets puzzleCtrl build the board and only then begins the play session. On a restored entry, kept
 * values take the place of counting and paying again.
 */
using System.Globalization;

namespace Orbolo;

// From a level's record to its board.
partial class PlaySceneHandler
{
    /// <summary>This level was closed; it happens once.</summary>
    bool isClearSceneInvoked;

    /// <summary>It had been cleared before, so it counts for little.</summary>
    bool isReplayingClearedNormalLevel;
    /// <summary>
    /// Fixed when the level loads, because the first shot sets CurLeagueRetryState in OnParkBubble.
    /// A restored level therefore takes the kept value; outside the league it is false.
    /// </summary>
    bool isLeagueFirstTryEntry;

    /// <summary>1, more on hard levels, and twice as much with a double ticket.</summary>
    int curRewardMultiplier;

    /// <summary>Colour bubbles on the board at the start.</summary>
    int originMissionBubble;

    public ZelqResult Init(bool isFreeBooster, Data.Level level)
    {
        try
        {
            // Comes before LoadLevel, which picks the beam notice and the booster pictures by
            // isSuperBooster.
            TrySetSuperBooster();
            currentlevel = level;
            ShowScenery(level.levelNumber);
            LoadLevel(isFreeBooster, isRetry: false, isRetryAfterFail: false);
            SetBoardPivot();
            // A restored level shows the moves that are left, red if they are few; a fresh one
            // shows the moves it was given.
            if (IsRestoringEntry)
                OnRemainCount(puzzleCtrl.remainCount);
            else
                ShowLevelMoves();
            // This compares the order of the GameMode values: modes after League get the normal
            // style whatever the level's difficulty.
            ChangeStyles(gameMode <= GameMode.League ? level.difficultyType : Common.DifficultyType.Normal);
            return ConnectionStepLogHelper.SendEnterLevel(level.levelNumber);
        }
        finally
        {
            // Stands in finally so that the restore is closed even when loading throws.
            EndRestoreEntry();
        }
    }

    /// <summary>The last level may have ended in the colour of a warning.</summary>
    [NonTryCatchable]
    void ShowLevelMoves()
    {
        remainCount.Text = GetLevelGivenMove().ToString(CultureInfo.InvariantCulture);
        ApplyRemainCountMaterial(false);
    }

    public bool TrySetSuperBooster()
    {
        // The editor's own switch wins without asking the manager; without it, edit mode gets no
        // super booster. On false the fields stay as they were.
        if (!isEditSuperBooster && (isEdit || !SuperBoosterManager.Instance.SuperBoosterActive))
            return false;
        isSuperBooster = true;
        superBoosterType = SuperBoosterManager.Instance.SuperBooster;
        return true;
    }

    /// <summary>Starts the level, also for a retry. Answers whether its board could be built; the page goes on in any case.</summary>
    public bool LoadLevel(bool isFreeBooster, bool isRetry, bool isRetryAfterFail)
    {
        using var step = Preferences.Together(); // the triple swap is paid before the level begins to be kept
        var level = currentlevel!;
        if (gameMode != GameMode.League)
            isLeagueFirstTryEntry = false;
        else
            isLeagueFirstTryEntry = restoreContext?.isLeagueFirstTryEntry ?? !VantrelLeagueHelper.CurLeagueRetryState;
        // A restored level is no new start and must not be counted twice.
        if (!IsRestoringEntry)
            CountLevelStart();
        // Must run before EnterDoubleTicket, which multiplies the base value that is set here.
        ResetForLevel(isFreeBooster);

        // The page stays for a retry, so the old subscriptions go first; otherwise the tutorials
        // would be subscribed twice.
        UnsubscribeEventTriggerTutorials();
        SubscribeEventTriggerTutorials();
        Director.BGMSetting();
        EnterDoubleTicket();
        ShowBoosterPictures();
        AllocateDynamicObjects(isSuperBooster);
        var isTripleSwapUsed = TakeTripleSwap(out var isPaid);

        var isLoaded = puzzleCtrl.LoadLevel(level, isFreeBooster, isTripleSwapUsed, gameMode, _isInstant, isRetry, curRewardMultiplier);
        Validator.Validate(isLoaded, "puzzleCtrl.LoadLevel is fail");
        if (isTripleSwapUsed && isLoaded && !IsRestoringEntry)
            ReportGameStatsBoosterUsed("tripleswap", isPaid);
        puzzleCtrl.SetLevelInfo(LevelPath);
        if (!PuzzleCtrl.isSolverRunning && !_isInstant)
            puzzleCtrl.RecyclerView.Live()?.PrepareEntrance();
        SetupRecyclerTutorialForLevel();
        if (IsRestoringEntry)
            ApplyRestoreAfterInit();

        HideNotices();
        puzzleCtrl.nestParticles.Live()?.transform.Parent!.gameObject.SetActive(level.butterflyCount > 0);
        overlayHandler.OnLoadLevel();
        CheckUnlockItem();
        SetItemActive();
        // A restored board may have lost bubbles already, so the kept count goes before a fresh
        // count of the grid.
        originMissionBubble = restoreContext?.originMissionBubble ?? puzzleCtrl.grid.GetRemainColorBubbleCount();
        PlurrinStart(isRetryAfterFail);
        BeginPlaySession();
        // The swap was paid before the board was built, but it can be noted only now that
        // BeginPlaySession has run.
        if (isPaid)
            PlaySessionRestoreManager.Note("tripleswap");
        NotePresents();
        return isLoaded;
    }

    [NonTryCatchable]
    void CountLevelStart()
    {
        ContinueVideoGuide.OnLevelStartWithoutContinue(currentlevel!.levelNumber);
        WelcomeBackHelper.IsForNextLevel = false;
        WinStreakLogger.StartTracking();
        if (isSuperBooster)
            WinStreakLogger.RecordEventTypeActivate(WinStreakLogger.WinStreakEventType.Accumulative);
    }

    [NonTryCatchable]
    void ResetForLevel(bool isFreeBooster)
    {
        isClearSceneInvoked = isPlurrinEndInvoked = false;
        // With level 20 as the highest cleared, 20 counts as a replay and 21 does not.
        isReplayingClearedNormalLevel = gameMode == GameMode.Normal && PlayerInfo.HighestClearedLevelNumber >= currentlevel!.levelNumber;
        isFreeBoosterLevel = isFreeBooster;
        ballChangeCount = 0;
        FailInfoHandler.SpareStreaks(false);
        forceUseItem = hasEarnedAddMove = firstContinuePopupLevel = premiumPassBuyBonusContinueLevel = false;
        curRewardMultiplier = currentlevel!.difficultyType switch
        {
            Common.DifficultyType.Hard => 3,
            Common.DifficultyType.SuperHard => 5,
            _ => 1,
        };
    }

    [NonTryCatchable]
    void EnterDoubleTicket()
    {
        var ticket = DoubleTicketBuffManager.Instance;
        ticket.OnLevelEnter(LevelPath, currentlevel!.levelNumber, gameMode);
        // The restore comes before IsBuffActive is read, so a restored ticket doubles too. A
        // SuperHard level then gives 5 * 2 = 10.
        if (IsRestoringEntry)
            RestoreDoubleTicketBuff();
        if (ticket.IsBuffActive)
            curRewardMultiplier *= 2;
    }

    [NonTryCatchable]
    void ShowBoosterPictures()
    {
        Fire.SetSprite("fire");
        Beam.SetSprite("beam");
        Lightning.SetSprite("lightning");
        Rainbow.SetSprite("rainbow");
        Beam.SetFillSprite(isSuperBooster ? "btn_booster_superbeam" : "btn_booster_bomb");
        puzzleCtrl.beamComboProgress.SetSuperBooster(isSuperBooster);
    }

    /// <summary>
    /// A retry keeps the page, so what the last round left showing is hidden here.
    /// </summary>
    [NonTryCatchable]
    void HideNotices()
    {
        moveLeftText.gameObject.SetActive(false);
        bombAnimator.gameObject.SetActive(false);
        beamShotAnimator.Live()?.gameObject.SetActive(false);
        clearAnimator.gameObject.SetActive(false);
        firework.SetActive(false);
    }
}
