namespace Orbolo;

// Fits the board to the screen.
partial class PlaySceneHandler
{
    static readonly Vector3 pivotOnLongScreens = new(0, 6.55f, 0), pivotOnOthers = new(0, 6.8f, 0);

    /// <summary>The page has been active; before that a new layout is only remembered.</summary>
    bool screenLayoutStarted;
    bool screenLayoutPending;

    public ZelqResult SetBoardPivot()
    {
        // On tall screens the launcher goes down with the deck; in a window that is only just tall that is part of the way.
        var room = (Screen.LayoutWidth / CameraController.MainCamera!.Aspect - Screen.LayoutHeight) / 2 / Sprite.LayoutUnitsPerWorldUnit;
        puzzleCtrl.boardPivot.LocalPosition = Vector3.Lerp(pivotOnOthers, pivotOnLongScreens,
            Math.Clamp(room / (pivotOnOthers.Y - pivotOnLongScreens.Y), 0, 1));
        return ZelqResult.Success;
    }

    /// <summary>The walls stand at the edges of the board; a bubble's centre stays half a cell inside.</summary>
    public ZelqResult SetupWallBounds()
    {
        var scale = (form.Live() ?? puzzleCtrl.transform).WorldScale.X;
        var half = Coordinate.sizeX * Coordinate.width * 0.5f;
        leftWall.LocalPosition = new(-half, 0, 0);
        rightWall.LocalPosition = new(half, 0, 0);
        puzzleCtrl.minX = leftWall.Position.X + scale * Coordinate.sizeX * 0.5f;
        puzzleCtrl.maxX = rightWall.Position.X - scale * Coordinate.sizeX * 0.5f;
        return ZelqResult.Success;
    }

    public void OnScreenLayoutChanged(int width, int height, Box safeArea)
    {
        screenLayoutPending = true;
        if (!screenLayoutStarted || puzzleCtrl == null || overlayHandler == null)
            return;
        overlayHandler.SetTopUI();
        RefreshPendingScreenLayout();
    }

    /// <summary>Waits for a moment in which nothing moves; it is tried in every frame.</summary>
    [MustBeVoid]
    public void RefreshPendingScreenLayout()
    {
        if (puzzleCtrl == null || !puzzleCtrl.CanRefreshScreenLayout)
            return;
        FitBoardToForm();
        SetBoardPivot();
        SetupWallBounds();
        puzzleCtrl.RefreshScreenLayout();
        screenLayoutPending = false;
    }

    void FitBoardToForm()
    {
        if (form.Live() is { } frame)
            puzzleCtrl.transform.LocalScale = frame.WorldScale;
    }
}
