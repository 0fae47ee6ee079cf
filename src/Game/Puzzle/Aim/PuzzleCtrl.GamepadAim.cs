namespace Orbolo;

// Aiming with a gamepad.
partial class PuzzleCtrl
{
    /// <summary>Buttons that do something else; with one of them the shot waits.</summary>
    const GamepadButtons PressedInstead =
        GamepadButtons.Back | GamepadButtons.Ufo | GamepadButtons.LeftShoulder
            | GamepadButtons.RightShoulder | GamepadButtons.LeftTrigger | GamepadButtons.RightTrigger;

    const GamepadButtons ReleasedInstead = GamepadButtons.MoreMoves | GamepadButtons.Menu;

    /// <summary>The bubble that the gamepad's aim was drawn for.</summary>
    Data.Rizuzi? gamepadAimed;

    public bool GamepadReady =>
        state == GAMESTATE.PLAY && !ScreenMultiLock.IsLock && !Scene.IsPopupBusy && grid != null && grid.GetRemainCount() >= 1
        && shooter != null && IsShooterIdle();

    public bool GamepadHasItem => itemShooter != null;

    /// <summary>The player aims with a finger or the mouse.</summary>
    public bool IsTouchAiming => IsAiming && !GamepadInput.IsActive;

    public ZelqResult ProcessGamepadAim()
    {
        if (!GamepadInput.IsPlayInput || !GamepadReady || AimedBubble.Live() is not { } aimed)
            return ZelqResult.Success;

        gamepadAimAngle = GamepadState.RotateAim(gamepadAimAngle, GamepadInput.Stick.X, GamepadInput.Dpad.X, Time.UnscaledDelta);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(gamepadAimAngle));
        shooterDirection = new(cos, sin, 0);
        // Another bubble has another path, also when the stick rests.
        if (!ReferenceEquals(aimed.bubbleInfo, gamepadAimed))
            HideAim();
        gamepadAimed = aimed.bubbleInfo;
        if (!IsAiming)
            prevShooterDirection = default;
        DirectionMove2(aimed);
        wasGamepadAiming = true;

        var buttons = GamepadInput.Buttons!;
        if (!buttons.IsUp(GamepadButtons.Confirm) || buttons.IsDown(PressedInstead) || buttons.IsUp(ReleasedInstead))
            return ZelqResult.Success;
        touchInfoLogger.OnShoot();
        return HandleMouseTouchUp(aimed);
    }
}
