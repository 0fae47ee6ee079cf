namespace Orbolo;

// Starting play, adding moves, and going on after a fail.
partial class PuzzleCtrl
{
    public ZelqResult GameStart()
    {
        state = GAMESTATE.PLAY;
        return ZelqResult.Success;
    }

    public ZelqResult InitAddMove(int addMoveCount)
    {
        remainCount += addMoveCount;
        TellMovesLeft();
        return ZelqResult.Success;
    }

    void TellMovesLeft()
    {
        onRemainCount?.Invoke(remainCount);
        onMoveLeft?.Invoke(remainCount);
    }

    public ZelqResult AddMove(int addMoveCount, bool isContinue)
    {
        if (shooterState != ShooterState.Stay)
            return ZelqResult.Success;

        var before = remainCount;
        remainCount += addMoveCount;
        earnCount += addMoveCount;
        TellMovesLeft();
        RefillShooter(before, isContinue);

        shooter.Live()?.gameObject.SetActive(itemShooter == null && remainCount > 0);
        nextShooter.Live()?.gameObject.SetActive(itemShooter == null && remainCount > 1);
        thirdShooter.Live()?.gameObject.SetActive(itemShooter == null && remainCount > 2);
        // It was made out of sight and has never grown.
        RestoreShooterRestTransform(thirdShooter, thirdPosition, nextScale);
        shooterState = ShooterState.Stay;
        PlayMoveEffect();
        return ZelqResult.Success;
    }

    /// <summary>Without moves the launcher was empty, also when a minus bubble took more than there were.</summary>
    void RefillShooter(int before, bool isContinue)
    {
        if (before < 1 && remainCount >= 1)
        {
            CreateShooter(startGame: true, CheckShooterColors(), isChangeBallState: true);
            ChangeMirrorBubble(shooter.Live()?.bubbleInfo);
            FlushPendingNestDots();
        }
        if (before < 2 && remainCount >= 2)
            CreateNextShooter(startGame: true, CheckShooterColors(), isContinue);
    }

    void PlayMoveEffect()
    {
        var effect = PoolWrapper.GetItem<CommonEffectHandler>("MoveUpPartect", shooterContainer);
        if (effect.HasError())
            return;
        effect.Data.transform.LocalPosition = Vector3.Zero;
        effect.Data.transform.LocalScale = new(1.5f);
        effect.Data.PlayAndAbandon(2);
    }

    public ZelqResult ContinueGame()
    {
        enabledPump = false;
        Pump = idlePump;
        state = GAMESTATE.PLAY;
        // The last turn may still wait to be kept, and no longer as the end.
        if (pendingCheckpoint == PlaySessionLifecycle.FailPending)
            pendingCheckpoint = PlaySessionLifecycle.InProgress;
        pumpRoutine?.Stop();
        pumpRoutine = StartRoutine(CoPump());
        return ZelqResult.Success;
    }

    /// <summary>Reports a won level when nothing falls any more.</summary>
    public IEnumerator CoEndGame()
    {
        while (dropRoutines.Count > 0)
            yield return Wait.UnscaledSeconds(0.2f);
        TellClear();
    }

    /// <summary>The program ends during the clear show: the win counts as if it had been watched.</summary>
    public void FinishClearAtOnce()
    {
        if (!isWinUntold)
            return;
        if (state == GAMESTATE.PLAY)
        {
            state = GAMESTATE.FINAL;
            ExecuteBonusTime();
        }
        Skip(fromEditor: false);
        StopRoutine(nameof(CoEndGame));
        if (isWinUntold)
            TellClear();
    }

    [NonTryCatchable]
    void TellClear()
    {
        isEndGameAlreadyCalled = isWinUntold = false;
        if (onPuzzleClear is null)
            return;
        ZelqLogger.Log("CoEndGame onPuzzleClear");
        onPuzzleClear(scoreInfo);
    }
}
