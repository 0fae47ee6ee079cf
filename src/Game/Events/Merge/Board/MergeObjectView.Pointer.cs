/*
 * Turns pointer events into picks, taps and drags for the controller. OnPointerDown claims the
 * single press in s_owner, OnDrag turns it into a drag once the pointer has moved far enough, and
 * OnPointerUp ends it as a drop or a tap. A new press, lost focus or a missing release cancels it
 * instead. BeginDrag records the parent and local position to which a cancelled drag returns.
 */
namespace Orbolo.Merge;

// Presses become taps and drags, of which the board has one at a time.
public partial class MergeObjectView : IPointerDown, IPotentialDrag, IDrag, IPointerUp
{
    const float DragThreshold = 12;

    static MergeObjectView? s_owner;
    static int s_releasedFrames;

    IMergeBoardController? controller;
    Transform? originParent;
    Vector3 originLocalPos;
    Vector2 pressScreenPos;
    bool pressed, dragging;
    int pointerId;

    /// <summary>Once a frame: a press whose release never came ends after two frames without a held pointer.</summary>
    [CalledPerFrame]
    public static void CheckLostRelease(bool held)
    {
        // Only consecutive frames count: the first without a held pointer gives 1, the second
        // gives 2 and cancels, and a held pointer in between starts again from 0.
        s_releasedFrames = !held && s_owner != null && s_owner.pressed ? s_releasedFrames + 1 : 0;
        if (s_releasedFrames < 2)
            return;
        s_releasedFrames = 0;
        CancelAnyPress();
    }

    public static void CancelAnyPress() => s_owner.Live()?.CancelPress();

    public void OnPointerDown(PointerEvent e)
    {
        if (controller == null || Slot == null)
            return;
        if (!IsPickable)
        {
            SoundWrapper.Play("click_sand");
            return;
        }
        // Another button can't take over a running press. The same button going down again means
        // that its release was missed, so the old press is cancelled below.
        if (s_owner != null && s_owner.pointerId != e.Button)
            return;
        CancelAnyPress();
        if (!controller.CanPick(Slot.Pos))
            return;
        pressed = true;
        dragging = false;
        pointerId = e.Button;
        pressScreenPos = e.Position;
        s_owner = this;
        controller.OnPickStart(Slot.Pos);
    }

    /// <summary>It measures the way itself.</summary>
    public void OnPotentialDrag(PointerEvent e) => e.UsesDragThreshold = false;

    [CalledPerFrame]
    public void OnDrag(PointerEvent e)
    {
        // Compares squares, 144 for 12 pixels: a move of (8, 8) gives 128 and is still a tap, (9,
        // 9) gives 162 and starts a drag. Once dragging, the object follows even back to where it
        // was pressed.
        if (!pressed || e.Button != pointerId
            || !dragging && Vector2.DistanceSquared(e.Position, pressScreenPos) < DragThreshold * DragThreshold)
            return;
        if (!dragging)
            BeginDrag();
        transform.Position = new(CanvasPoint.ToWorld(controller!.DragLayer, e.Position), controller.DragLayer.Position.Z);
        controller.OnDragMove(e.Position);
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (!pressed || e.Button != pointerId)
            return;
        canvasGroup.BlocksInput = true;
        if (GamepadInputModule.IsCancellingPointer)
        {
            CancelPress();
            return;
        }
        // The press ends before the controller is told, so a CancelAnyPress made while it handles
        // the drop or tap finds no owner.
        EndPress();
        if (EndDrag())
            controller!.HandleDrop(this, e.Position);
        else
            controller!.HandleTap(this);
    }

    public void CancelPress()
    {
        EndPress();
        // Only a drag has moved the object, so a cancelled tap needs no restoring. The duration of
        // 0 puts it back at once.
        if (EndDrag())
            RestoreToOrigin(0, Ease.OutQuad);
    }

    public void RestoreToOrigin(float duration, Ease ease)
    {
        Tweens.Kill(transform);
        if (originParent == null || duration <= 0)
        {
            SnapToOrigin();
            return;
        }
        // It takes no input on its way home; SnapToOrigin turns input on again when it arrives.
        canvasGroup.BlocksInput = false;
        Tween.Move(this, originParent.ToWorld(originLocalPos), duration).Ease(ease).OnComplete(SnapToOrigin);
    }

    public void SnapToOrigin()
    {
        // Without a recorded parent the object stays where it is, but its scale and input are
        // still restored.
        if (originParent != null)
        {
            transform.SetParent(originParent, keepWorld: false);
            transform.LocalPosition = originLocalPos;
        }
        transform.LocalScale = Vector3.One;
        canvasGroup.BlocksInput = true;
    }

    protected override void OnApplicationFocus(bool hasFocus)
    {
        if (!hasFocus && pressed)
            CancelPress();
    }

    protected override void OnApplicationPause(bool isPaused) => OnApplicationFocus(!isPaused);

    protected override void OnDestroy() => EndPress();

    void BeginDrag()
    {
        dragging = true;
        controller!.OnDragStart(Slot!.Pos);
        // Parent and local position must be read before the move to the drag layer, which replaces
        // both.
        originParent = transform.Parent;
        originLocalPos = transform.LocalPosition;
        canvasGroup.BlocksInput = false;
        transform.SetParent(controller.DragLayer);
        transform.SetAsLastSibling();
    }

    /// <summary>Answers whether there was one.</summary>
    bool EndDrag()
    {
        if (!dragging)
            return false;
        dragging = false;
        controller!.OnDragEnd();
        return true;
    }

    void EndPress()
    {
        pressed = false;
        // Only the owner clears the field, so a view that is reset or destroyed can't end the
        // press of another.
        if (ReferenceEquals(s_owner, this))
            s_owner = null;
    }
}
