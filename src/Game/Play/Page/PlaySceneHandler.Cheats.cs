namespace Orbolo;

// For developers, and what lets the screen go when a tutorial doesn't come.
partial class PlaySceneHandler
{
    const float LongestLock = 5;

    bool IsReadyForCheat => puzzleCtrl.GetShooterState() == ShooterState.Stay;

    bool IsReadyToEnd => IsReadyForCheat && puzzleCtrl.Pump == puzzleCtrl.idlePump;

    public ZelqResult CheatClear()
    {
        if (!IsReadyToEnd)
            return ZelqResult.Success;
        SpendAllMoves();
        puzzleCtrl.RaiseSessionCheckpoint(PlaySessionLifecycle.Completed);
        puzzleCtrl.State = GAMESTATE.FINAL;
        puzzleCtrl.ExecuteBonusTime();
        return puzzleCtrl.Skip(fromEditor: false);
    }

    public async Task<ZelqResult> CheatFail()
    {
        if (!IsReadyToEnd)
            return ZelqResult.Success;
        SpendAllMoves();
        puzzleCtrl.EnterFailPending();
        using var screenLock = new ScreenMultiLock();
        await Wait.Seconds(1, Alive);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void SpendAllMoves()
    {
        puzzleCtrl.remainCount = 0;
        OnRemainCount(0);
        RaiseCheatFirstShootIfNeed();
    }

    /// <summary>An end without a shot still counts as a try.</summary>
    public void RaiseCheatFirstShootIfNeed()
    {
        if (puzzleCtrl.moveCount < 1)
            OnParkBubble(1);
    }

    public ZelqResult CheatBeamCharge() => IsReadyForCheat ? puzzleCtrl.CheatBeamCharge() : ZelqResult.Success;

    public ZelqResult CheatBombCharge() => IsReadyForCheat ? puzzleCtrl.CheatBombCharge() : ZelqResult.Success;

    /// <summary>No lesson comes any more once the player has left, and the lock would stay for good.</summary>
    public async Task<ZelqResult> ForceScreenUnlock()
    {
        ZelqLogger.Log("PlaySceneHandler.ForceScreenUnlock");
        var end = Time.Now + LongestLock;
        await Wait.Until(() => this == null || Time.Now >= end);
        if (ScreenMultiLock.IsLock)
            ScreenMultiLock.Unlock();
        return ZelqResult.Success;
    }

    /// <summary>In the levels that give these boosters away, their shots don't count for tutorials.</summary>
    public bool IsNeedToSkipTutorial(BubbleType bubbleType)
    {
        ZelqLogger.Log("PlaySceneHandler.IsNeedToSkipTutorial");
        return (bubbleType, currentlevel!.levelNumber)
            is (BubbleType.Rainbow, TutorialInfo.RainbowLevel) or (BubbleType.Lightning, TutorialInfo.LightningLevel);
    }
}
