namespace Orbolo;

// Aiming with the finger or the mouse.
partial class PuzzleCtrl
{
    /// <summary>Every frame, whatever the game does: a touch is judged where it begins.</summary>
    [MustBeVoid]
    public void UpdateAimTouchGate()
    {
        UpdateRecyclerTouchRelease();
        if (!GamepadInput.IsActive && Pointer.Down)
            BeginAimPointer(Pointer.Position);
        if (Pointer.Held)
            lastTouchTime = Time.Now;
    }

    /// <summary>
    /// A touch aims only when it begins in the touch area, and neither on a button nor on the recycler. The second tap of two
    /// that close a popup doesn't aim either; the first touch after one that goes by itself does.
    /// </summary>
    [MustBeVoid]
    public void BeginAimPointer(Vector2 position)
    {
        touchAreaTopViewportY = GetTouchAreaTopViewportY();
        var mayAim = ScreenContentArea.ContainsScreenPoint(position.X, position.Y) && IsBelowTouchAreaTop(position)
            && !BeginRecyclerTouch();
        var isSecondTap = Time.Now - lastTouchTime < 0.5f && (PopupUtility.IsClosingPopup || UIBlocker.HasJustGone);
        isAimBlockedTouch = !mayAim || IsUIButtonInTouchArea(position) || isSecondTap
            || Define.IsTesting && Flat.Covers(position);
    }

    public ZelqResult MouseTouch()
    {
        if (Define.IsTesting && CheatPadManager.IsActive())
            return ZelqResult.Success;
        if (GamepadInput.IsActive)
            return ProcessGamepadAim();
        if (wasGamepadAiming)
        {
            wasGamepadAiming = false;
            HideAim();
        }
        return ProcessAimPointer(Pointer.Position, Pointer.Up, Pointer.Held);
    }

    public ZelqResult ProcessAimPointer(Vector2 position, bool pointerUp, bool pointerHeld)
    {
        if (shooterState != ShooterState.Stay || IsButterflySuppressing)
            return ZelqResult.Success;
        FitTouchAreaTop();
        // Also on the board, to which a finger may be dragged.
        if (!isAimBlockedTouch && ScreenContentArea.ContainsScreenPoint(position.X, position.Y)
            && (IsInTouchArea(position) || !IsBelowTouchAreaTop(position)))
            return HandleMouseTouch(position, pointerUp, pointerHeld);

        if (IsAiming)
            HideAim();
        prevShooterDirection = default;
        return ZelqResult.Success;
    }

    public ZelqResult HandleMouseTouch(Vector2 position, bool pointerUp, bool pointerHeld)
    {
        if (AimedBubble.Live() is not { } aimed)
            return ZelqResult.Success;
        if (pointerUp)
        {
            ZelqLogger.Log("Called User Touch Up bubble");
            touchInfoLogger.OnShoot();
            return HandleMouseTouchUp(aimed);
        }
        if (!pointerHeld)
            return ZelqResult.Success;
        var touch = new Vector3(viewCamera!.ScreenToWorld(position), 0);
        touchInfoLogger.OnMouseDown(touch, aimed.transform.Position);
        SetShooterDirection(touch, aimed.transform.Position);
        return DirectionMove2(aimed);
    }

    /// <summary>The item ball, if one is armed, else the launcher's bubble.</summary>
    BubbleHandler? AimedBubble => itemShooter.Live() ?? shooter.Live();

    /// <summary>The control shines while the player thinks.</summary>
    public ZelqResult SetShine()
    {
        if (Pointer.Up)
            return changeShine.StartAnimation();
        return Pointer.Down ? changeShine.StopAnimation() : ZelqResult.Success;
    }

    /// <summary>A tutorial's hand aims.</summary>
    public ZelqResult TutorialGuide(Vector3 position)
    {
        SetShooterDirection(position + viewCamera!.transform.Position, shooter!.transform.Position);
        return DirectionMove2(shooter);
    }

    /// <summary>While the board comes into view, the first touch may speed it up.</summary>
    [MustBeVoid]
    public void TryMoveFast(Vector2 position)
    {
        if (isMoveFastPlay || _boardMoveTween is null || !ScreenContentArea.ContainsScreenPoint(position.X, position.Y))
            return;
        isMoveFastPlay = true;
        MoveFast();
    }

    public ZelqResult MoveFast()
    {
        if (_boardMoveTween is not { IsPlaying: true } board || gridMoveTween is not { IsPlaying: true } cells
            || board.TimeScale.Approximately(2))
            return ZelqResult.Success;
        if (IsInTouchArea(GamepadInput.PointerPosition))
            board.TimeScale = cells.TimeScale = 2;
        return ZelqResult.Success;
    }
}
