/*
 * Lets a gamepad work the page's buttons and shows the matching hints on them. UpdateGamepad,
 * meant to run once per frame, refreshes the hints and then passes one button press on to the same
 * handlers or buttons that touch uses. The tables of booster buttons tie both halves together: an
 * index stands for the same booster in the table, in the hints and in the switch of ArmByPad.
 * Hints are created when a pad is first active, and afterwards just shown, hidden and relabelled.
 */
namespace Orbolo;

// Buttons of a gamepad beside aiming and shooting, which the controller does.
partial class PlaySceneHandler
{
    /// <summary>Fire, rainbow, lightning, beam, more moves.</summary>
    Label[]? gamepadHints;
    Label? gamepadUfoHint;

    public bool GamepadUsesCursor => puzzleCtrl == null || puzzleCtrl.State != GAMESTATE.PLAY;
    /// <summary>
    /// Without a live controller the comparison is null == true, which gives false.
    /// </summary>
    public bool GamepadReady => puzzleCtrl.Live()?.GamepadReady == true;
    public bool GamepadHasItem => puzzleCtrl.Live()?.GamepadHasItem == true;

    /// <summary>The buttons that arm the boosters, in the order of their hints, and what they are called on this pad.</summary>
    static (GamepadButtons Button, string Label)[] BoosterButtons => GamepadInput.IsPlayStation ? playStation
        : GamepadInput.IsNintendo ? nintendo
        : others;

    /// <summary>
    /// The order is fire, rainbow, lightning, beam, as in ArmByPad. On a Nintendo pad R is at index
    /// 2 and arms lightning. Swapping entries changes what a button does, and each table needs
    /// four, since the hints hold these four plus the one for more moves.
    /// </summary>
    static readonly (GamepadButtons, string)[]
        playStation =
        [
            (GamepadButtons.LeftShoulder, "L1"), (GamepadButtons.LeftTrigger, "L2"), (GamepadButtons.RightTrigger, "R2"),
            (GamepadButtons.RightShoulder, "R1"),
        ],
        nintendo =
        [
            (GamepadButtons.LeftTrigger, "ZL"), (GamepadButtons.LeftShoulder, "L"), (GamepadButtons.RightShoulder, "R"),
            (GamepadButtons.RightTrigger, "ZR"),
        ],
        others =
        [
            (GamepadButtons.LeftTrigger, "LT"), (GamepadButtons.LeftShoulder, "LB"), (GamepadButtons.RightShoulder, "RB"),
            (GamepadButtons.RightTrigger, "RT"),
        ];

    /// <summary>At most one button acts in a frame.</summary>
    [CalledPerFrame]
    public void UpdateGamepad()
    {
        // Comes before the early return, so that hints also change while the pad can't play.
        UpdateGamepadHints();
        if (!GamepadInput.IsPlayInput || !GamepadReady)
            return;
        if (GamepadInput.WasReleased(GamepadButtons.Menu))
        {
            puzzleCtrl.SetAimDisable();
            ShowPausePopup();
        }
        else if (GamepadInput.WasPressed(GamepadButtons.Back))
        {
            // With an item in hand the button puts it back, otherwise it swaps the balls.
            if (GamepadHasItem)
                PressByPad(overlayHandler.GamepadCancelButton);
            else
                OnClickBallChange();
        }
        else if (GamepadInput.WasReleased(GamepadButtons.MoreMoves))
            PressByPad(overlayHandler.GamepadAddMoveButton);
        else if (GamepadInput.WasPressed(GamepadButtons.Ufo) && puzzleCtrl.RecyclerView != null)
            puzzleCtrl.OnRecyclerTap();
        else
            ArmByPad();
    }

    /// <summary>
    /// A press from code doesn't pass through the screen, so whether the button is visible and
    /// usable has to be checked here.
    /// </summary>
    [NonTryCatchable]
    static void PressByPad(CustomButton button)
    {
        if (button.gameObject.ActiveInHierarchy && button.IsInteractable)
            button.Press();
    }

    [NonTryCatchable]
    void ArmByPad()
    {
        // Gives -1 when none was pressed, which matches no case. Of two pressed in the same frame,
        // the one earlier in the table wins.
        switch (Array.FindIndex(BoosterButtons, static booster => GamepadInput.WasPressed(booster.Button)))
        {
            case 0:
                OnClickFire();
                break;
            case 1:
                OnClickRainbow();
                break;
            case 2:
                OnClickLightning();
                break;
            case 3:
                OnClickBeam();
                break;
        }
    }

    [CalledPerFrame]
    public void UpdateGamepadHints()
    {
        if (gamepadHints is null && GamepadInput.IsActive && overlayHandler != null)
            gamepadHints =
            [
                .. new Component[] { Fire, Rainbow, Lightning, Beam, overlayHandler.GamepadAddMoveButton }.Select(static button =>
                    GamepadInput.CreateHint(button.transform, "")),
            ];
        if (gamepadHints is { } hints)
            ShowHints(hints);
        UpdateGamepadUfoHint();
    }

    [NonTryCatchable]
    void ShowHints(Label[] hints)
    {
        var moreMoves = overlayHandler.GamepadAddMoveButton;
        // The overlay may present a different button for more moves than when the hint was made,
        // so the hint moves along.
        if (hints[^1].transform.Parent != moreMoves.transform)
            hints[^1].transform.SetParent(moreMoves.transform, keepWorld: false);
        var isShown = GamepadInput.IsActive && !GamepadInput.IsCursorMode;
        var boosters = BoosterButtons;
        // Runs over the four boosters; the fifth hint follows below, as it also depends on its
        // button being usable.
        for (var i = 0; i < boosters.Length; i++)
        {
            hints[i].gameObject.SetActive(isShown);
            hints[i].Text = boosters[i].Label;
        }
        hints[^1].gameObject.SetActive(isShown && moreMoves.IsInteractable);
        hints[^1].Text = GamepadInput.MoreMovesLabel;
    }

    /// <summary>It stands on the bottom bar, and follows the machine.</summary>
    [CalledPerFrame]
    public void UpdateGamepadUfoHint()
    {
        var machine = puzzleCtrl.IsRecyclerActive ? puzzleCtrl.RecyclerView : null;
        var isShown = machine != null && machine!.gameObject.ActiveInHierarchy && GamepadInput.IsActive && !GamepadInput.IsCursorMode;
        if (isShown && gamepadUfoHint == null)
        {
            // Nothing is stored yet, so the next frame tries again.
            if (overlayHandler.GamepadUfoHintParent == null)
                return;
            gamepadUfoHint = GamepadInput.CreateHint(overlayHandler.GamepadUfoHintParent, GamepadInput.UfoLabel);
            gamepadUfoHint.gameObject.rect.Pivot = new(0.5f, 0); // above the machine, which would cover it
        }
        if (gamepadUfoHint == null)
            return;
        gamepadUfoHint!.gameObject.SetActive(isShown);
        if (!isShown)
            return;
        gamepadUfoHint.Text = GamepadInput.UfoLabel;
        var place = machine!.transform.ToWorld(new Vector3(BubbleRecyclerVfxTuning.Instance.gamepadHintPosition, 0));
        var hint = gamepadUfoHint.transform;
        var target = place with { Z = hint.Position.Z };
        // Compares squares, so 1e-10 means a distance of 0.00001; smaller differences don't touch
        // the transform.
        if (Vector3.DistanceSquared(target, hint.Position) >= 1e-10f)
            hint.Position = target;
    }
}
