namespace Orbolo;

// When the level can be kept: a turn has ended and all that it set off has come to rest.
partial class PuzzleCtrl
{
    /// <summary>From the end of all falls until the last bubble has scored.</summary>
    const float LongestScoring = 5;

    double scoresDue;

    /// <summary>Bubbles that are about to become something else.</summary>
    readonly List<Routine> boardChanges = [];

    public bool IsButterflyAnimationPending => _pendingIconAnimCount > 0;
    public bool IsButterflyFlightPending => _pendingNestAnimCount > 0 || IsButterflyAnimationPending;

    /// <summary>Starts a change that the level can't be kept without.</summary>
    [NonTryCatchable]
    void StartChange(IEnumerator change) => boardChanges.Add(StartRoutine(change));

    /// <summary>The play page is told as soon as the board has settled. A later one replaces one that still waits.</summary>
    public ZelqResult RaiseSessionCheckpoint(PlaySessionLifecycle lifecycle)
    {
        if (state != GAMESTATE.PLAY)
            return ZelqResult.Success;
        isWinUntold = lifecycle == PlaySessionLifecycle.Completed;
        pendingCheckpoint = lifecycle;
        scoresDue = Time.Now + LongestScoring;
        return TryFlushSessionCheckpoint();
    }

    [CalledPerFrame]
    public ZelqResult TryFlushSessionCheckpoint()
    {
        if (pendingCheckpoint == PlaySessionLifecycle.None)
            return ZelqResult.Success;
        boardChanges.RemoveAll(static change => !change.IsRunning);
        if (dropRoutines.Count > 0 || boardChanges.Count > 0)
        {
            scoresDue = Time.Now + LongestScoring;
            return ZelqResult.Success;
        }
        if (!HasSettledFor(pendingCheckpoint))
            return ZelqResult.Success;
        var reached = pendingCheckpoint;
        pendingCheckpoint = PlaySessionLifecycle.None;
        onSessionCheckpoint?.Invoke(reached);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    bool HasSettledFor(PlaySessionLifecycle lifecycle) => lifecycle switch
    {
        PlaySessionLifecycle.FailPending => !IsButterflyFlightPending && HasAllScored(),
        PlaySessionLifecycle.InProgress => !IsButterflyFlightPending && _activeSparkDotCount < 1
            && pump is null or { State: PUMP_STATE.IDLE } && shooterState == ShooterState.Stay
            && (hasFireBubble || scoreInfo.dropCount < boosterDropCount) && !recyclerState.IsBusy && HasAllScored(),
        _ => true,
    };

    /// <summary>
    /// A bubble that pops scores at the end, when its view goes back. One that never does must not cost the player the level.
    /// </summary>
    [NonTryCatchable]
    bool HasAllScored()
    {
        if (Time.Now > scoresDue)
            return true;
        if (!IsAllBubbleStable())
            return false;
        foreach (var view in BubblePoolManager.Instance.Out)
            if (!IsSeated(view))
                return false;
        return true;
    }

    [NonTryCatchable]
    bool IsSeated(BubbleHandler view) =>
        ReferenceEquals(view, shooter) || ReferenceEquals(view, nextShooter) || ReferenceEquals(view, thirdShooter)
        || ReferenceEquals(view, itemShooter)
        || view.bubbleInfo is { } info && (ReferenceEquals(grid.Get(info.x, info.y), view)
            || ReferenceEquals(grid.GetCover(info.x, info.y), view));

    /// <summary>A level that was restored without moves goes on with its fail.</summary>
    public ZelqResult EnterFailPending()
    {
        if (state != GAMESTATE.PLAY)
            return ZelqResult.Failure;
        RaiseSessionCheckpoint(PlaySessionLifecycle.FailPending);
        Pump = failPump;
        return ZelqResult.Success;
    }
}
