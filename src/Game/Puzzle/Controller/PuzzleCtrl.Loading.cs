/*
 * Puts a level into its starting state. LoadLevel stores the level and the mode first, because the
 * resets that InitInfo runs read currentLevel and GameMode. InitInfo then halts the last level,
 * clears counters, boosters, turn and launcher, builds the board, fills the launcher, and starts
 * the board's move and the pump. InitShooter has to run before GenerateShooter, or it would take
 * the new launcher bubbles away again.
 */
namespace Orbolo;

// Starting a level.
partial class PuzzleCtrl
{
    /// <summary>Starts a level, also a retry. True when its board could be built.</summary>
    /// <param name="instant">The board is in place at once.</param>
    public bool LoadLevel(Data.Level? level, bool isFreeBooster, bool isTripleSwap, GameMode gameMode, bool instant,
        bool isRetry, int curRewardMultiplier)
    {
        // CheckAssert answers true when the condition fails, so a null level leaves here before
        // any field has changed.
        if (DebugWrapper.CheckAssert(level is not null, () => "PuzzleCtrl.LoadLevel::level is null"))
            return false;

        currentLevel = level;
        GameMode = gameMode;
        IsRetry = isRetry;
        CurRewardMultiplier = curRewardMultiplier;
        return InitInfo(isFreeBooster, isTripleSwap, instant);
    }

    public ZelqResult SetLevelInfo(string info)
    {
        levelInfo = info;
        return ZelqResult.Success;
    }

    bool InitInfo(bool isFreeBooster, bool isTripleSwap, bool instant)
    {
        ZelqLogger.Log("PuzzleCtrl.InitInfo");
        ResetInput();
        Instance = Instance.Live() ?? this;
        // Stopped before the counters are cleared, so that no routine of the last level writes
        // into the new ones.
        StopLastLevel();
        ResetCounts();
        ResetBoosters(isTripleSwap);
        ResetTurn();
        InitShooter();

        // A false answer doesn't end the start: launcher, board position and pump are still set
        // up, and the caller learns of it from the result.
        var isBuilt = GenerateBoard();
        keyLockController.InitializeChainMap(this);
        btnCancel.SetActive(false);
        itemForm.SetActive(true);
        GenerateShooter(startGame: true, isChangeBallState: true);
        // Has to follow GenerateShooter, because it passes on the bubble that now stands in the
        // launcher, or null when there is none.
        ChangeMirrorBubble(shooter.Live()?.bubbleInfo);
        CreateSeasonalTokens();
        this.isFreeBooster = isFreeBooster;

        grid.transform.LocalPosition = Vector3.Zero;
        StartRoutine(CoBoardPosition(IsStart, returnTime: null, instant));
        shooterBoard.SetActive(false);
        DirectionActive(false, shooter);
        GuideAreaActive(false);
        // The mission takes its count from the grid, so the board must be built by now.
        missionHandler.Init(currentLevel, grid.GetRemainColorBubbleCount());
        StartPump();
        return isBuilt;
    }

    void ResetInput()
    {
        gamepadAimAngle = 90;
        wasGamepadAiming = false;
        pendingReadyBoosterInfo = default;
        // Counted up rather than reset, so a number read before this start no longer equals it.
        readyBoosterAttemptVersion++;
        needToPlaceReadyBooster = false;
    }

    /// <summary>Nothing of the last level goes on: not what falls, nor what pops and would still score.</summary>
    void StopLastLevel()
    {
        StopAllRoutines();
        dropRoutines.Clear();
        clearRoutines.Clear();
        clearRoutineScores.Clear();
        BubblePoolManager.Instance.ClearBubblePool();
    }

    void ResetCounts()
    {
        sessionMatchedBubbles = sessionDroppedBubbles = sessionBombDestroyCount = 0;
        scoreInfo = new();
        scoreText.Text = "0";
        // ExtraMovesInPlay is static and would otherwise carry its moves over into this level.
        reflectCount = moveCount = tryCount = commonShootCount = shooterBubbleCreateCount = ExtraMovesInPlay = 0;
        _shotLogEntries.Clear();
        remainCount = currentLevel.boardCondition.moveCount;
        // A league level of 13 moves starts with 11, which just reaches LeagueMinMoveCount; one of
        // 12 keeps its 12, because 10 would be too few.
        if (GameMode == GameMode.League)
            remainCount = GetLeagueTotalMoveCount(remainCount);
        UsedPaidItem = false;
        earnCount = clearRemainCount = 0;
        isEndGameAlreadyCalled = isWinUntold = false;
        nextClearIndex = 1;
    }

    void ResetBoosters(bool isTripleSwap)
    {
        increaseBombGaugeCount = beamChargeCount = bombChargeCount = 0;
        ResetRecyclerForLevel();
        if (grid.Shaker.Live() is { } shaker)
            shaker.BoardPositionY = 0;
        IsReadyBoosterPlaced = false;
        IsStart = true;
        hasFireBubble = hasBeamBubble = false;
        FireChargedRemainCount = BeamChargedRemainCount = -1;
        butterflySparkCount = _pendingNestAnimCount = _pendingIconAnimCount = _activeSparkDotCount = _csbDispatchToken = 0;
        _inFlightSlotCounts.Clear();
        _pendingDotsBySlot.Clear();
        calledSparks.Clear();
        if (nestParticles != null)
            nestParticles.SetActiveCount(0);
        hasContinueBeam = hasContinueFire = false;
        blockComboTextRoutine?.Stop();
        // CoDropComboAnimationAsync shows its word only while this field is null, so stopping the
        // routine isn't enough.
        blockComboTextRoutine = null;
        this.isTripleSwap = isTripleSwap;
        fireComboProgress.InitGauge(isComboBroken: false);
        beamComboProgress.InitGauge(isComboBroken: false);
    }

    void ResetTurn()
    {
        // CoPump clears this flag only when its own loop ends. StopAllRoutines may cut it off with
        // the flag still true, and the next CoPump would then leave at once.
        enabledPump = false;
        // While the state is PENDING the pump runs but takes no step; phases advance only in PLAY.
        state = GAMESTATE.PENDING;
        ballChangeState = BallChangeState.None;
        scoreProgress.Init(currentLevel.boardCondition.starScore);
        solverDirections.Clear();
        solverScores.Clear();
        // Straight up: the angle comes out as 90 degrees and the direction as (0, 1, 0).
        SetShooterDirection(Vector3.UnitY, Vector3.Zero);
        dropPump.ClearList();
        guidelineCalculator = new(this);
    }

    /// <summary>Gives the bubbles of the launcher back.</summary>
    public ZelqResult InitShooter()
    {
        foreach (var bubble in new[] { shooter, nextShooter, thirdShooter, moveShooter, itemShooter })
            BubblePoolManager.Instance.Abandon(bubble);
        // The fields let go of bubbles that now belong to the pool, so nothing here can move or
        // recolour them later.
        shooter = nextShooter = thirdShooter = moveShooter = itemShooter = null;
        return ZelqResult.Success;
    }

    void StartPump()
    {
        idlePump.ResetPump();
        matchPump.ResetPump();
        failPump.ResetPump();
        // Set before CoPump starts, which asks the current phase for the next one and treats a
        // missing answer as a broken turn.
        Pump = idlePump;
        pumpRoutine?.Stop();
        pumpRoutine = StartRoutine(CoPump());
        touchInfoLogger.Reset();
        isMoveFastPlay = false;
    }

    /// <summary>A league level has a few moves less, but not too few.</summary>
    public static int GetLeagueTotalMoveCount(int originalMoveCount) =>
        originalMoveCount - LeagueReduceMoveCount >= LeagueMinMoveCount ? originalMoveCount - LeagueReduceMoveCount : originalMoveCount;

    /// <summary>Aims from one point toward another; never lower than ten degrees, and not at all downward.</summary>
    public ZelqResult SetShooterDirection(Vector3 touchPos, Vector3 startPos)
    {
        // In degrees, 0 is right and 90 is up. Slightly downward aims are lifted too: -5 becomes
        // 10 and -175 becomes 170. Two equal points give 0 and so also 10.
        var angle = float.RadiansToDegrees(MathF.Atan2(touchPos.Y - startPos.Y, touchPos.X - startPos.X));
        if (Math.Abs(angle) < 10)
            angle = 10;
        else if (Math.Abs(angle) > 170)
            angle = 170;
        // What is still negative here lies between -170 and -10, a clear downward aim;
        // shooterDirection then keeps its last value, and the result is Success all the same.
        if (angle >= 0)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            shooterDirection = new(cos, sin, 0);
        }
        return ZelqResult.Success;
    }

    public string? GetTouchInfo() => touchInfoLogger.GetTouchInfo();
}
