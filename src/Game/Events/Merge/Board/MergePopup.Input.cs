/*
 * Implements the board controller that object views call while they are pressed, dragged, dropped
 * or tapped. OnPickStart selects the cell, and then either the drag calls follow, with HandleDrop
 * asking Manager.Move for the result, or HandleTap uses an object that was already selected. The
 * Manager changes the state first and the popup then redraws and animates from the result it
 * returns. selectedPos drives the frame, while dragFromPos and dropGlowPos live only for the
 * length of a drag.
 */
using static Orbolo.Merge.MergeMotion.Main;

namespace Orbolo.Merge;

// Picking, dragging, dropping and tapping objects.
public partial class MergePopup : IMergeBoardController
{
    const float DropGlowDelay = .1f;

    [Bound] internal RectTransform selectFrame = null!;

    MergePos? selectedPos, dragFromPos, dropGlowPos;
    bool pressWasSelected;
    MergeDropGlow? dropGlow;
    Tween dropGlowDelay;
    [NotCopied] Action? showDropGlow;

    public RectTransform DragLayer => dragLayer;

    public bool CanPick(MergePos pos) => !isBusy && (!tutorialActive || IsTutorialPickAllowed(pos)) && Board.CanPick(pos);

    public void OnPickStart(MergePos pos)
    {
        OnUserInput();
        HapticHelper.TryPlayHaptic(HapticType.Light);
        // This must be read before SetSelection changes selectedPos; HandleTap relies on it to
        // tell a first tap from a second.
        pressWasSelected = selectedPos == pos;
        if (!pressWasSelected)
            SetSelection(pos);
    }

    public void OnDragStart(MergePos pos)
    {
        SetSelection(null);
        dragFromPos = pos;
    }

    [CalledPerFrame]
    public void OnDragMove(Vector2 screenPos)
    {
        if (dragFromPos is not { } from)
            return;
        var to = CellAt(screenPos);
        // Only a cell the object can merge into glows; a plain move or a swap is still possible
        // without it.
        MergePos? target = Board.CanMergeInto(from, to) && MayDrop(from, to) ? to : null;
        // Staying over the same cell returns here, so the delay isn't restarted on each frame of
        // the drag.
        if (target == dropGlowPos)
            return;
        HideDropGlow();
        dropGlowPos = target;
        // The delay keeps a quick sweep across cells from flashing glows, and the delegate is kept
        // so that later targets don't allocate another.
        if (target != null)
            dropGlowDelay = Tween.Call(DropGlowDelay, showDropGlow ??= ShowDropGlow).Unscaled().LinkTo(this);
    }

    public void OnDragEnd()
    {
        dragFromPos = null;
        HideDropGlow();
    }

    public void HandleDrop(MergeObjectView view, Vector2 screenPos)
    {
        var from = view.Slot!.Pos;
        var to = CellAt(screenPos);
        // MayDrop is asked first, so a drop outside the board or against the tutorial never
        // reaches Manager.Move and changes nothing. Any result but a non-null, non-Returned one
        // sends the view home.
        if (!MayDrop(from, to) || Manager.Move(from, to, out var discovery) is not { Outcome: not MergeMoveOutcome.Returned } result)
        {
            view.RestoreToOrigin(ReturnDuration, Ease.OutQuad);
            SetSelection(from);
            return;
        }

        // Its view stays on the board when an equal object takes its cell.
        var releasedAt = view.transform.Position;
        // The release point has to be read before this snap, since the glide below starts from it.
        view.SnapToOrigin();
        RebuildBoard();
        SetSelection(to);
        if (result.Outcome == MergeMoveOutcome.Merged)
        {
            OnMerged(result, discovery);
            return;
        }
        Glide(to, releasedAt);
        // In a swap the second object also travels, from the cell just dropped on to the cell the
        // drag began in.
        if (result.Outcome == MergeMoveOutcome.Swapped)
            Glide(from, PointOf(to));
    }

    /// <summary>The first tap selects an object and tells what it gives; the second uses it.</summary>
    public void HandleTap(MergeObjectView view)
    {
        if (pressWasSelected)
        {
            UseSelected(view.Slot!.Pos, view.Id);
            return;
        }
        view.PlayPunch(ArrivePunchScale, ArrivePunchDuration);
        PunchSelectFrame();
        if (MergeConfig.GetConsumeReward(view.Id) is { } reward)
            ShowRewardBubble(view.Slot!.Anchor, reward, hideDelay: 0);
    }

    /// <summary>It may lie outside the board.</summary>
    MergePos CellAt(Vector2 screenPos)
    {
        // The offset from the lower left corner becomes a share of the board's size, so row 0 is
        // the bottom one.
        var part = (CanvasPoint.ToLocal(boardRoot, screenPos) - boardRoot.Rect.Min) / boardRoot.Size;
        // A point 2.5 cells in gives 2. Half a cell left of the edge gives -1, where a bare cast
        // would give 0 and count as inside; callers must therefore check the range.
        return new((int)MathF.Floor(part.X * MergeBoard.Width), (int)MathF.Floor(part.Y * MergeBoard.Height));
    }

    bool MayDrop(MergePos from, MergePos to) => MergeBoard.IsInside(to) && (!tutorialActive || IsTutorialDropAllowed(from, to));

    void Glide(MergePos cell, Vector3 start) =>
        AnimateInto(cell, start, ReturnDuration, 1, Ease.OutQuad, Ease.OutQuad, arc: false, check: false);

    void OnMerged(MergeMoveResult result, MergeDiscovery discovery)
    {
        SoundWrapper.Play(Theme.GetMergeSound(result.Merged));
        HapticHelper.TryPlayHaptic(HapticType.Light);
        PlayMergeEffects(result);
        ShowFirstConsumableTooltip(result);
        if (discovery.FirstMergeOfSeason)
        {
            MergeLogHelper.SendFirstMerge();
            MergeLogHelper.SendCommonJoin(route);
        }
        OnTutorialMerged();
        HandleDiscoveryAsync(discovery, result, arriveDelay: 0).Forget();
    }

    void UseSelected(MergePos pos, MergeObjectId id)
    {
        if (MergeConfig.IsConsumable(id))
            AskUse(pos, id);
        else
            TapAt(pos, id);
    }

    void AskUse(MergePos pos, MergeObjectId id)
    {
        HideRewardBubble();
        Open(nameof(MergeUsePopup), new MergeUsePopup.Param(id, MergeConfig.GetConsumeReward(id)), answer =>
        {
            // The board may have changed while the popup was open, so the cell must still hold the
            // same object before it is used.
            if (answer is true && Board.Get(pos).obj?.id == id)
                TapAt(pos, id);
        });
    }

    void TapAt(MergePos pos, MergeObjectId id)
    {
        var result = Manager.Tap(pos, out var discovery);
        switch (result.Outcome)
        {
            case MergeTapOutcome.BoardFull:
                ShowBoardFullToast(GetSlotView(pos)!.Anchor);
                break;
            case MergeTapOutcome.Generated:
                SoundWrapper.Play(Theme.GetGeneratorObjectSound(id, result.GeneratorExhausted));
                RebuildBoard();
                FlyInFrom(result.Created.Pos, PointOf(pos), check: true);
                FlyPlaced(result.Placed);
                if (result.GeneratorExhausted)
                    SetSelection(null);
                HandleDiscoveryAsync(discovery, null, GenerateFlyDuration).Forget();
                break;
            case MergeTapOutcome.Consumed:
                SoundWrapper.Play("mission_rubberduck");
                SetSelection(null);
                // This takes the view out of objectViews before RebuildBoard runs, so the rebuild
                // can't reuse or clear a view that is still shrinking.
                PlayConsume(pos, result.Reward!);
                RebuildBoard();
                FlyPlaced(result.Placed);
                // Discovery is handled here only when using the object also placed others, and it
                // waits for their flight.
                if (result.Placed is { Count: > 0 })
                    HandleDiscoveryAsync(discovery, null, SpawnFlyDuration).Forget();
                break;
        }
    }

    void SetSelection(MergePos? pos)
    {
        // Selecting the same cell again leaves its reward bubble open.
        if (selectedPos != pos)
            HideRewardBubble();
        selectedPos = pos;
        ApplySelection();
    }

    void ApplySelection()
    {
        // A punch cut short would leave the frame at an odd scale, so the tween is stopped and the
        // scale reset before placing it.
        Tweens.Kill(selectFrame);
        selectFrame.LocalScale = Vector3.One;
        selectFrame.Shown(selectedPos != null);
        if (selectedPos is { } pos)
            selectFrame.Position = PointOf(pos);
    }

    void PunchSelectFrame()
    {
        ApplySelection();
        if (selectedPos != null)
            Tween.PunchScale(selectFrame, ArrivePunchScale, ArrivePunchDuration, vibrato: 1, elasticity: .5f);
    }

    void ShowDropGlow()
    {
        // The target may be gone by the time the delayed call arrives.
        if (dropGlowPos is not { } pos)
            return;
        dropGlow = PoolWrapper.GetItem<MergeDropGlow>(MergeDropGlow.DropGlowPoolName, effectRoot).Data;
        dropGlow.Live()?.Show(PointOf(pos), boardScale);
    }

    void HideDropGlow()
    {
        // Killing the delay covers a glow that is still pending, and Hide covers one already
        // showing.
        dropGlowDelay.Kill();
        dropGlowPos = null;
        dropGlow.Live()?.Hide();
        dropGlow = null;
    }

    void DestroyDropGlow()
    {
        // The field is cleared before OnDragEnd, so HideDropGlow finds no glow to hide and only
        // resets the drag state.
        Destroy(dropGlow.Live()?.gameObject);
        dropGlow = null;
        OnDragEnd();
    }
}
