namespace Orbolo;

// The part of the window where a touch may aim.
partial class PuzzleCtrl
{
    /// <summary>The layer of the launcher board's hit box.</summary>
    internal const string TouchAreaLayer = "_PlayTouchArea";

    protected override void OnEnable()
    {
        viewCamera = CameraController.MainCamera;
        touchAreaCollider = shooterBoard.Live()?.Get<HitBox>();
        touchAreaTopBoundCanvas = touchAreaTopBound.Live() is { } bound ? Canvas.Of(bound).Live()?.Root : null;
    }

    /// <summary>It ends below the interface at the top, and leaves a margin in any case.</summary>
    public float GetTouchAreaTopViewportY()
    {
        var highest = 1 - touchAreaTopMarginRatio;
        if (touchAreaTopBound == null || Screen.Height < 1)
            return highest;
        return Math.Clamp(Math.Min(GetTopBarEdge() / Screen.Height, highest), 0, 1);
    }

    /// <summary>In pixels.</summary>
    [NonTryCatchable]
    float GetTopBarEdge()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        touchAreaTopBound!.GetWorldCorners(corners);
        var bottom = touchAreaTopBoundCanvas.Live()?.EventCamera.Live() is { } eye ? eye.WorldToScreen(corners[0]) : corners[0];
        return bottom.Y;
    }

    [NonTryCatchable]
    internal bool IsBehindTopBar(Vector3 position) =>
        touchAreaTopBound != null && viewCamera.Live() is { } camera && camera.WorldToScreen(position).Y > GetTopBarEdge();

    /// <summary>Moves the upper edge of the hit box; the lower one stays.</summary>
    public ZelqResult FitTouchAreaTop()
    {
        touchAreaTopViewportY = GetTouchAreaTopViewportY();
        if (touchAreaCollider.Live() is not { } area || viewCamera.Live() is not { } camera)
            return ZelqResult.Success;

        var top = area.transform.ToLocal(camera.ViewportToWorld(new(0, touchAreaTopViewportY, 0))).Y;
        var bottom = area.Offset.Y - area.Size.Y / 2;
        var height = top - bottom;
        if (height <= 0 || height.Approximately(area.Size.Y))
            return ZelqResult.Success;
        area.Size = area.Size with { Y = height };
        area.Offset = area.Offset with { Y = (top + bottom) / 2 };
        return ZelqResult.Success;
    }

    bool IsInTouchArea(Vector2 screenPoint) =>
        viewCamera.Live() is { } camera && HitBox.At(camera.ScreenToWorld(screenPoint), TouchAreaLayer) != null;

    public bool IsUIButtonInTouchArea(Vector2 screenPoint) => IsInTouchArea(screenPoint) && IsOverUIButton(screenPoint);

    bool IsBelowTouchAreaTop(Vector2 screenPoint) => screenPoint.Y < touchAreaTopViewportY * Screen.Height;

    /// <summary>The page may fit itself to a new window size: nothing moves and nobody aims.</summary>
    public bool CanRefreshScreenLayout =>
        IsBoardMoveEnd && !IsStart && !IsButterflySuppressing && state != GAMESTATE.PENDING && readyBoosterLayoutLocks == 0
        && shooterState is not (ShooterState.Move or ShooterState.Park) && ballChangeState != BallChangeState.Change
        && pump is null or { State: PUMP_STATE.IDLE or PUMP_STATE.FAIL };

    public void RefreshScreenLayout()
    {
        prevShooterDirection = new(float.PositiveInfinity);
        FitTouchAreaTop();
    }
}
