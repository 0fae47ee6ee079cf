namespace Orbolo.Journeys;

/// <summary>
/// Plays the game as a hand would: it looks for a good shot, drags the pointer there and lets go, and presses the buttons
/// of popups. What it does goes through the same input as a player's.
/// </summary>
sealed class LevelRobot
{
    /// <summary>Frames that it aims, and that it looks at a popup.</summary>
    internal int AimFrames = 12, PopupFrames = 60;

    internal int Cleared, Failed, Shots;

    /// <summary>Stops at the clear popup of this many levels.</summary>
    internal int Levels = int.MaxValue;

    internal bool IsDone => Cleared >= Levels;

    /// <summary>Its last shot has left.</summary>
    internal bool IsIdle => aim is null && wait <= 0;

    int wait;
    Vector2? aim;
    BasePopupHandler? seen;

    /// <summary>Once a frame.</summary>
    internal void Step()
    {
        if (wait-- > 0 || IsDone) return;
        if (aim is { } at)
        {
            InputQueue.Release(at);
            aim = null;
            wait = 2;
            Shots++;
        }
        else if (Scene.CurrentPopup.Live() is { } popup) Answer(popup);
        else if (Scene.CurrentScene() is PlaySceneHandler { puzzleCtrl: { IsReadyForNextShot: true } puzzle }) Aim(puzzle);
        else if (Scene.CurrentScene() is LevelSceneHandler lobby && !Scene.IsChanging) LeaveLobby(lobby);
    }

    void LeaveLobby(LevelSceneHandler lobby)
    {
        wait = PopupFrames;
        if (lobby.AllInChildren<CustomButton>().Find(static button => button.gameObject.Name is "Play").Live() is { } play)
            Click(play);
    }

    static void Click(CustomButton? button) =>
        InputQueue.Click(button is null ? Screen.Size / 2 : CanvasPoint.ToScreen(button.RectTf, button.RectTf.Rect.Centre));

    void Answer(BasePopupHandler popup)
    {
        if (popup != seen)
        {
            seen = popup;
            wait = PopupFrames;
            if (popup is ClearPopupHandler) Cleared++;
            if (popup is FailPopupHandler) Failed++;
            return;
        }
        wait = 20;
        // It pays for nothing: a level goes on only for free.
        var buttons = popup.AllInChildren<CustomButton>();
        var button = buttons.Find(static button => button.gameObject.Name is "Play" or "Retry" or "Next" or "Play on for free").Live()
            ?? buttons.Find(button => button.Get<PopupCloseButton>() != null == popup is ContinuePopupHandler);
        Click(button);
    }

    void Aim(PuzzleCtrl puzzle)
    {
        var board = new SolverBoard(puzzle);
        board.Connect();
        var direction = puzzle.FindBestDirectionWithCsb(out _, out _);
        board.Disconnect();
        if (direction.Y <= 0) direction = Vector3.UnitY;
        var to = puzzle.currentPosition.Position + Vector3.Normalize(direction) * 4;
        aim = CameraController.MainCamera!.WorldToScreen(new Vector2(to.X, to.Y));
        InputQueue.Press(aim.Value);
        wait = AimFrames;
    }
}
