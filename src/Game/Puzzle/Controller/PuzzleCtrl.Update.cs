/*
 * Drives the launcher frame by frame. The aim gate and the checkpoint flush run first, whatever
 * the state; then CanAct must agree before shooterState chooses between parking, shooting and
 * aiming. While the level is still PENDING and the launcher None, a press goes to TryMoveFast
 * instead.
 */
namespace Orbolo;

// What happens in each frame: a landed shot is parked, a released one is fired, or the player aims.
partial class PuzzleCtrl
{
    protected override void OnUpdate()
    {
        UpdateAimTouchGate();
        TryFlushSessionCheckpoint();
        if (shooterState == ShooterState.None && state == GAMESTATE.PENDING)
        {
            if (isMoveFastPlay)
                return;
            if (GamepadInput.PointerDown)
                TryMoveFast(GamepadInput.PointerPosition);
        }
        if (!CanAct())
            return;

        switch (shooterState)
        {
            case ShooterState.Park:
                Park();
                break;
            case ShooterState.Move when shooter != null:
                Shoot();
                break;
            // Aiming also waits for the idle phase, so a turn still being worked out takes no new
            // shot.
            case ShooterState.Stay when shooter != null && pump is { State: PUMP_STATE.IDLE }:
                MouseTouch();
                SetShine();
                break;
        }
    }

    [NonTryCatchable]
    bool CanAct() =>
        state == GAMESTATE.PLAY && !ScreenMultiLock.IsLock && Scene.CurrentPopup == null && grid.GetRemainCount() >= 1
        && ballChangeState == BallChangeState.None && !IsButterflySuppressing && !recyclerState.IsBusy;
}
