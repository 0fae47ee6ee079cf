/*
 * Turns the mouse and keyboard state of each frame into scrolling, guides, undo, painting or
 * selecting. Update finds the cell under the mouse, refreshes the guides, opens a stroke on a
 * press, hands the cell to the handler for the page's phase, and closes the stroke last. Both
 * handlers depend on isInStroke, which is set only by a press over the board, and prevPoint limits
 * some actions to once per cell.
 */
namespace Orbolo;

// What mouse and keys mean, frame by frame.
partial class EditCtrl
{
    const float WheelStep = 3, ZoomStep = .1f, SmallestZoom = .5f;

    /// <summary>Where the board can be seen. Anywhere else the mouse belongs to the panels.</summary>
    [Bound] internal GameObject window = null!;

    /// <summary>Where this press last moved lines or pasted: it does so once a cell.</summary>
    Cell prevPoint = NoCell;

    /// <summary>A button that was pressed on the board is still held.</summary>
    bool isInStroke;

    static PointerButton Left => Pointer.Button(0);
    static PointerButton Right => Pointer.Button(1);

    /// <summary>The frame of the release counts, or a quick click would do nothing.</summary>
    static bool IsUsed(PointerButton button) => button.Held || button.Up;

    protected override void OnUpdate() => Update();

    protected virtual void Update()
    {
        var isOverBoard = EventSystem.Over == window;
        if (WheelController.GetAmount() is not 0 and var wheel && isOverBoard)
            Turn(wheel);
        if (Page.Live() is not { } page)
            return;

        // Off the board the cell stays at -1, -1, which fails the validity checks, so the ring is
        // hidden and no guides are made.
        var point = NoCell;
        if (isOverBoard)
            GetPoint(Pointer.Position, out point);
        ShowPointGuide(point);
        ShowSelectPreviewGuide(point);
        HandleGuideInput(point);

        // A press that begins on a panel opens no stroke, so dragging it onto the board paints
        // nothing.
        if (isOverBoard && (Left.Down || Right.Down))
            BeginStroke();
        // This handler also runs without a stroke, because its copy shortcut needs no mouse
        // button.
        if (page.EditPhase == EditSceneHandler.Phase.EDIT)
            HandleEditInput(point, isInStroke && isOverBoard);
        else if (isInStroke && isOverBoard)
            HandleIdleInput(point);
        if (isInStroke || Keyboard.AnyDown)
            page.RefreshBubbleCount();
        // Comes after the handlers, so the frame of the release still belongs to the stroke. The
        // mouse position isn't asked, so letting go beside the board ends it too.
        if (isInStroke && !Left.Held && !Right.Held)
            EndStroke();
    }

    /// <summary>
    /// Over a key or lock the wheel changes its number and the board stays put; elsewhere an amount
    /// of 1 moves the board by -3.
    /// </summary>
    void Turn(int wheel)
    {
        GetPoint(Pointer.Position, out var point);
        if (!OnMouseWheel(point, wheel))
            Scroll(-WheelStep * wheel);
    }

    /// <summary>
    /// The guide keys are asked first, so undo and redo work only while none of them is held.
    /// </summary>
    void HandleGuideInput(Cell point)
    {
        if (EditKeys.Held(KeyCode.BackQuote))
            ShowGuides(point, GetSameTypeAll);
        else if (EditKeys.Held(KeyCode.F))
            ShowGuides(point, GetLinkedSameTypeAll);
        else if (GetShape(point) is not null)
            ShowGuides(point, GetShape!);
        else if (!EditKeys.IsCommandHeld || !EditKeys.Down(KeyCode.Z))
            ClearGuides();
        else if (EditKeys.Held(KeyCode.Shift))
            OnRedo();
        else
            OnUndo();
    }

    void HandleIdleInput(Cell point)
    {
        var wantsSameType = EditKeys.Held(KeyCode.BackQuote);
        var wantsLinked = EditKeys.Held(KeyCode.F);
        var wantsLines = EditKeys.Held(KeyCode.X);
        // Changes of a whole group run once, in the frame of the press. Without a group key that
        // frame does nothing: a drag paints from the next frame on, and a quick click paints in
        // the frame of its release.
        if (Left.Down)
        {
            if (wantsSameType)
                OnLeftClickChangeSameTypeAll(point);
            else if (wantsLinked)
                OnLeftClickChangeLinkedSameType(point);
        }
        else if (Right.Down)
        {
            if (wantsSameType)
                OnRightClickRemoveSameTypeAll(point);
            else if (wantsLinked)
                OnRightClickRemoveLinkedSameType(point);
        }
        else if (IsUsed(Left) && wantsLines)
            OnLeftClick(point);
        else if (IsUsed(Left) && EditKeys.Held(KeyCode.B))
            OnLeftClickSpoid(point);
        else if (IsUsed(Left))
            OnLeftDrag(point);
        else if (IsUsed(Right) && wantsLines)
            OnRightClick(point);
        else if (IsUsed(Right))
            OnRightDrag(point);
    }

    void HandleEditInput(Cell point, bool hasMouse)
    {
        if (hasMouse && Left.Held)
        {
            if (GetGroup(point) is { } group)
                group.ForEach(OnSelect);
            else if (!showPreviewBubbles)
                OnSelect(point);
            else if (IsNewInStroke(point))
                OnSetSelectedPreviewBubbles(point);
        }
        else if (hasMouse && Right.Down && showPreviewBubbles)
        {
            // Cancels the preview and ends the stroke at once, or the button, still held, would
            // unselect cells in the next frames.
            ClearPreview();
            EndStroke();
        }
        else if (hasMouse && Right.Held)
            OnUnselect(point);
        else if (EditKeys.IsCommandHeld && EditKeys.Held(KeyCode.C))
            showPreviewBubbles = true;
    }

    /// <summary>What the held key selects at once; null without such a key.</summary>
    List<Cell>? GetGroup(Cell point) =>
        EditKeys.Held(KeyCode.BackQuote) ? GetSameTypeAll(point)
        : EditKeys.Held(KeyCode.F) ? GetLinkedSameTypeAll(point)
        : !EditKeys.Held(KeyCode.Q) && !EditKeys.Held(KeyCode.W) ? null
        : IsValidPointEditor(point) ? GetShape(point)
        : [];

    /// <summary>
    /// Asking also stores the cell, so call it once per frame. Resting on one cell for ten frames
    /// gives true just once; EndStroke resets prevPoint, so the next press on that cell counts
    /// again.
    /// </summary>
    bool IsNewInStroke(Cell point)
    {
        var isNew = point != prevPoint;
        prevPoint = point;
        return isNew;
    }

    [HotKey("스크롤 올리기", KeyCode.Up)]
    public void OnClickUp() => Scroll(-1);

    [HotKey("스크롤 내리기", KeyCode.Down)]
    public void OnClickDown() => Scroll(1);

    [HotKey("줌인", KeyCode.Right)]
    public void OnClickBig()
    {
        // The limit is tested before the step, so a scale of .95 still grows, to 1.05.
        if (board.LocalScale.X < 1)
            board.LocalScale += new Vector3(ZoomStep);
    }

    [HotKey("줌아웃", KeyCode.Left)]
    public void OnClickSmall()
    {
        if (board.LocalScale.X > SmallestZoom)
            board.LocalScale -= new Vector3(ZoomStep);
    }

    /// <summary>
    /// Moves the board and not the camera; GetPoint converts through the board's local space, so
    /// picking follows the scroll.
    /// </summary>
    void Scroll(float up) => board.LocalPosition += new Vector3(0, up, 0);
}
