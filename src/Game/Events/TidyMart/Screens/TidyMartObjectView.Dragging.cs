/*
 * Lets a good be picked up, carried and dropped with the pointer. OnPointerDown claims the pointer
 * and moves the good to the controller's drag layer, OnDrag follows it, and OnPointerUp asks the
 * controller for a slot and hands over the drop. A static pointer id is shared by the goods, so a
 * second one cannot be picked up until the first is let go. Whatever ends a drag must free that
 * id.
 */
namespace Orbolo.TidyMart;

// One good at a time follows the pointer.
public partial class TidyMartObjectView : IPointerDown, IPotentialDrag, IDrag, IPointerUp
{
    const int NoPointer = int.MinValue;
    const float ScaleTweenDuration = .1f;

    static int s_activePointerId = NoPointer;

    RectTransform? originParent;
    bool dragging;
    int dragPointerId;

    public void OnPointerDown(PointerEvent e)
    {
        // A good behind the front row has no SourceSlot, and one still coming into colour is
        // promoting; neither can be picked up.
        if (!e.IsPrimary || !interactable || promoting || controller == null || SourceSlot == null || s_activePointerId != NoPointer)
            return;
        SoundWrapper.Play("common_button");
        // Sound and animation answer the touch even if the controller then refuses the drag.
        PlayAnimatorOneShot(PickTrigger, PickAnimDuration).Forget();
        if (!controller.CanDragStart(SourceSlot.CellIndex, SourceSlot.SlotIndex))
            return;

        dragging = true;
        s_activePointerId = dragPointerId = e.Button;
        // Remembered before the good leaves its slot, for RestoreToOrigin.
        originParent = SourceSlot.Anchor;
        // While carried, the good lets input through to what lies beneath it; EndDrag turns this
        // back.
        canvasGroup.BlocksInput = false;
        // A tween still running on the good would pull it away from the pointer.
        Tweens.Kill(transform);
        transform.SetParent(controller.DragLayer);
        transform.SetAsLastSibling();
        MoveToPointer(e);
        Tweens.Kill(shadow.Rect);
        Tween.MoveAnchored(shadow.Rect, shadowSelectedOffset, ScaleTweenDuration).Ease(Ease.OutBack);
    }

    /// <summary>
    /// Without the threshold the good follows from the first movement.
    /// </summary>
    public void OnPotentialDrag(PointerEvent e) => e.UsesDragThreshold = false;

    [CalledPerFrame]
    public void OnDrag(PointerEvent e)
    {
        if (IsHeldBy(e))
            MoveToPointer(e);
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (!IsHeldBy(e))
            return;
        // A release that stems from a cancel is no drop: the good goes straight home, and the
        // controller is not asked.
        if (GamepadInputModule.IsCancellingPointer)
        {
            CancelDrag();
            return;
        }
        // The slot is looked up before EndDrag, while the good is still in its dragged state. With
        // no slot HandleDrop is skipped, and any outcome but Moved sends the good back; after
        // Moved it belongs to the controller and is left alone here.
        var slot = controller!.FindDropSlot(this);
        EndDrag();
        if (slot == null || controller.HandleDrop(SourceSlot, slot) != TidyMartDropOutcome.Moved)
            controller.SnapBack(this, animate: true);
    }

    public void RestoreToOrigin()
    {
        if (originParent != null)
            StandOn(originParent);
    }

    /// <summary>It goes back without a sound, if it is being dragged.</summary>
    public void CancelDrag()
    {
        if (!dragging)
            return;
        EndDrag();
        RestoreToOrigin();
    }

    protected override void OnApplicationFocus(bool hasFocus)
    {
        // Once focus is lost the release may not arrive, so the drag is given up.
        if (!hasFocus)
            CancelDrag();
    }

    protected override void OnDestroy()
    {
        // The id is static and outlives this good; left set, it would keep other goods from being
        // picked up. A good that is not being dragged must not clear it, as it may be another's.
        if (dragging)
            s_activePointerId = NoPointer;
    }

    /// <summary>
    /// Events from a pointer other than the one that picked up the good are ignored.
    /// </summary>
    [NonTryCatchable]
    bool IsHeldBy(PointerEvent e) => dragging && e.Button == dragPointerId;

    [NonTryCatchable]
    void MoveToPointer(PointerEvent e) =>
        transform.Position = new(CanvasPoint.ToWorld(controller!.DragLayer, e.Position), transform.Position.Z);

    void EndDrag()
    {
        dragging = false;
        s_activePointerId = NoPointer;
        canvasGroup.BlocksInput = true;
        Tweens.Kill(shadow.Rect);
        shadow.Rect.AnchoredPosition = shadowIdleOffset;
    }
}
