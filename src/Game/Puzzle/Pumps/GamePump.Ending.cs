/*
 * Chooses what follows the end phase and holds the two phases that close a level.
 * GetNextPhaseOfEnd readies the launcher and locks while the level is in play, logs the shot, then
 * asks for a clear before a fail. Close raises the checkpoint for that outcome and hands over the
 * next phase. ClearPump waits if told to, then starts the bonus; FailPump ends the level.
 */
namespace Orbolo;

// What comes after a turn.
partial class GamePump
{
    public GamePump GetNextPhaseOfEnd()
    {
        if (PC.State == GAMESTATE.PLAY)
        {
            PC.keyLockController.UpdateKeyLockState(PC);
            PC.ForgetHits();
            PC.ChangeBubbleWithTurn();
            PC.ChangeRubberDuck();
            PC.GenerateShooterAfterItemFire();
            PC.CheckRemainShooter();
            PC.ResyncShooterActiveState();
            PC.UpdateShooterAfterPump();
            PC.FlushPendingNestDots(); // the last move may have brought more
            // EndPump starts lava only while this is false, and a strike sets it, so lava runs
            // once a turn until it is cleared here for the next.
            PC.lavaPump.activatedLava = false;
            PC.TryPlacePendingReadyBooster().Forget();
        }
        PC.RecordShotLog();

        // The last move may clear the level, so that is asked first.
        if (PC.TrySetClear())
            return Close(PlaySessionLifecycle.Completed, PC.clearPump);
        return PC.IsFailLevel()
            ? Close(PlaySessionLifecycle.FailPending, PC.failPump)
            : Close(PlaySessionLifecycle.InProgress, PC.idlePump);
    }

    /// <summary>
    /// Doesn't call ResetPump as Begin does, so a wait already given to clearPump through
    /// SetWaitTime survives.
    /// </summary>
    [NonTryCatchable]
    static GamePump Close(PlaySessionLifecycle lifecycle, GamePump next)
    {
        PC.RaiseSessionCheckpoint(lifecycle);
        return next;
    }
}

/// <summary>Waits before the clear bonus.</summary>
public class ClearPump : GamePump
{
    bool isWait;
    float waitTime;

    public override PUMP_STATE State => PUMP_STATE.CLEAR;

    public override GamePump Next()
    {
        // A wait of 0 still takes one frame; without isWait the bonus starts at once.
        if (isWait && CountDownBelowZero(ref waitTime))
            return this;

        PC.State = GAMESTATE.FINAL;
        PC.ExecuteBonusTime();
        return PC.idlePump;
    }

    public ZelqResult SetWaitTime(bool isWait, float waitTime)
    {
        this.isWait = isWait;
        this.waitTime = waitTime;
        return ZelqResult.Success;
    }

    public override ZelqResult ResetPump() => SetWaitTime(false, 0);
}

/// <summary>Ends a level without moves.</summary>
public class FailPump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.FAIL;

    public override GamePump Next()
    {
        PC.ClearShooter();
        PC.State = GAMESTATE.FINAL;
        PC.ExecuteFail();
        return this;
    }
}
