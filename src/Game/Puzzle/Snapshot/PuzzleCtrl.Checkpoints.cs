namespace Orbolo;

// When the level can be kept: a turn has ended and all that it set off has come to rest.
partial class PuzzleCtrl
{
    public bool IsButterflyAnimationPending => _pendingIconAnimCount > 0;
    public bool IsButterflyFlightPending => _pendingNestAnimCount > 0 || IsButterflyAnimationPending;

    /// <summary>The play page is told as soon as the board has settled. A later one replaces one that still waits.</summary>
    public ZelqResult RaiseSessionCheckpoint(PlaySessionLifecycle lifecycle)
    {
        if (state != GAMESTATE.PLAY)
            return ZelqResult.Success;
        pendingCheckpoint = lifecycle;
        return TryFlushSessionCheckpoint();
    }

    [CalledPerFrame]
    public ZelqResult TryFlushSessionCheckpoint()
    {
        if (pendingCheckpoint == PlaySessionLifecycle.None || dropRoutines.Count > 0 || !HasSettledFor(pendingCheckpoint))
            return ZelqResult.Success;
        var reached = pendingCheckpoint;
        pendingCheckpoint = PlaySessionLifecycle.None;
        onSessionCheckpoint?.Invoke(reached);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    bool HasSettledFor(PlaySessionLifecycle lifecycle) => lifecycle switch
    {
        PlaySessionLifecycle.FailPending => !IsButterflyFlightPending,
        PlaySessionLifecycle.InProgress => !IsButterflyFlightPending && _activeSparkDotCount < 1 && pump is null or { State: PUMP_STATE.IDLE }
            && (hasFireBubble || scoreInfo.dropCount < boosterDropCount) && !recyclerState.IsBusy,
        _ => true,
    };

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
