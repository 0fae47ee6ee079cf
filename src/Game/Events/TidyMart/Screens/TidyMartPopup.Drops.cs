/*
 * Turns a dragged good into a move on the board and plays what follows. CanDragStart gates the
 * pick-up, FindDropSlot chooses the slot under the good, and HandleDrop passes the move to the
 * manager, which changes the board before the shelves are redrawn. A plain move redraws the target
 * shelf at once, while a match goes through PlayMatchSequenceAsync, which waits for its effect and
 * then redraws the shelf or celebrates the stage. Unless the stage is cleared or the board
 * replaced, both ways end in RescueStuckIfNeededAsync. The busy count holds off drags and drops
 * during a rescue or a stage clear.
 */
namespace Orbolo.TidyMart;

// From picking a good up to its match, and the rescue of a board without a move.
public partial class TidyMartPopup : ITidyMartBoardController
{
    const string RescueMessage = "No More Space!\nClearing space for you!", MatchSound = "tidymart/match_object";
    const float RescueToastDelay = .5f;
    const int RescueMaxCount = 5;

    bool noTokenTipShown;

    public RectTransform DragLayer => dragLayer;

    public bool CanDragStart(int cellIndex, int slotIndex)
    {
        if (isBusy)
            return false;
        // Asked before the manager, so a player without gloves gets an answer whichever good is
        // touched.
        if (Record.tokens < 1)
        {
            HandleNoToken();
            return false;
        }
        if (!Manager.CanDragStart(cellIndex, slotIndex))
            return false;
        // Hints stay off from the first drag until ChangeStageAsync allows them again for the next
        // stage.
        hintDisabled = true;
        StopAllHints();
        return true;
    }

    /// <summary>The middle of the good decides, not the pointer.</summary>
    public TidyMartSlotView? FindDropSlot(TidyMartObjectView obj)
    {
        var centre = obj.Rect.Rect.Centre;
        List<CanvasGraphic> hits = [];
        EventSystem.FindHits(CanvasPoint.ToScreen(obj.Rect, centre), hits);
        // A hit graphic may be a child of the slot, so each hit is walked up to its slot. Hits
        // that belong to no slot are passed over, and null comes back when none is left.
        var hitSlot = hits.Select(hit => hit.GetInParents<TidyMartSlotView>()).FirstOrDefault(slot => slot != null);
        return hitSlot == null ? null : ResolveDropSlot(hitSlot, obj.Rect.ToWorld(new(centre, 0)), obj.SourceSlot);
    }

    [FailureValue(TidyMartDropOutcome.Invalid)]
    public TidyMartDropOutcome HandleDrop(TidyMartSlotView? src, TidyMartSlotView? dst)
    {
        // The && binds tighter than the ||, so the shelf is checked only in the drag step of the
        // lesson, where a drop on any shelf but tutorialDstCellIdx is refused.
        if (isBusy || src == null || dst == null || IsTeachingTheDrag && dst.CellIndex != tutorialDstCellIdx)
            return TidyMartDropOutcome.Invalid;
        var board = Record.board;
        // Both front rows are read before OnDrop, since IsPromotion compares the row before the
        // move with the row after it.
        var srcFront = board?.FrontOf(src.CellIndex);
        var dstFront = board?.FrontOf(dst.CellIndex);
        var result = Manager.OnDrop(src.CellIndex, src.SlotIndex, dst.CellIndex, dst.SlotIndex);
        if (result.Outcome != TidyMartDropOutcome.Moved)
            return result.Outcome;

        // OnDrop has already moved currentStage on, so the cleared stage is one below it: at stage
        // 4 the gloves of stage 3 are held back. This must come before RefreshTokenUI, or the
        // counter would show them before they fly.
        if (result.StageCleared && !Manager.IsFinalRewardPending)
            CapturePendingGloveReward(Record.currentStage - 1);
        RefreshTokenUI();
        tutorialStep1Matched |= IsTeachingTheDrag && result.Matched;
        // When both slots are on one shelf, the code for the target redraws it, so the source is
        // skipped here.
        if (src.CellIndex != dst.CellIndex && IsPromotion(srcFront, board!.FrontOf(src.CellIndex)))
            PromoteCellFront(src.CellIndex);
        if (result.Matched)
        {
            // Not awaited, so the drop is answered at once. The target's promotion is worked out
            // now but drawn only after the match effect.
            PlayMatchSequenceAsync(dst, result.StageCleared, IsPromotion(dstFront, board!.FrontOf(dst.CellIndex))).Forget();
            return TidyMartDropOutcome.Moved;
        }
        DestroyDragLayerObject();
        // PlayDropAt looks the good up in its slot, so the shelf has to be redrawn from the board
        // first.
        RefreshCell(dst.CellIndex);
        PlayDropAt(dst.CellIndex, dst.SlotIndex);
        RescueStuckIfNeededAsync().Forget();
        return TidyMartDropOutcome.Moved;
    }

    public void SnapBack(TidyMartObjectView obj, bool animate)
    {
        obj.RestoreToOrigin();
        if (animate)
            obj.PlayDrop();
    }

    /// <summary>A good that is let go over another one takes the nearest free slot of that shelf.</summary>
    static TidyMartSlotView ResolveDropSlot(TidyMartSlotView hitSlot, Vector3 centre, TidyMartSlotView? sourceSlot)
    {
        if (Record.board?.FrontOf(hitSlot.CellIndex) is not { } front || IsFree(hitSlot))
            return hitSlot;
        var slots = hitSlot.GetInParents<TidyMartCellView>()!.Slots;
        // With goods in slots 0 and 2 and slot 1 free, letting go over slot 2 gives slot 1. On a
        // full shelf the hit slot is returned, and HandleDrop settles the outcome.
        return slots.Where(IsFree).MinBy(slot => Vector3.DistanceSquared(slot.Anchor.Position, centre)).Live() ?? hitSlot;

        // The slot the good came from counts as free whatever the board lists there, so the good
        // can go back to it.
        bool IsFree(TidyMartSlotView slot) => slot == sourceSlot || front.slots[slot.SlotIndex] == TidyMartBoardData.Empty;
    }

    static void OnNoTokenAnswered(object? plays)
    {
        // Any answer but true, null included, leaves the page open.
        if (plays is true)
            Close(true);
    }

    void HandleNoToken()
    {
        if (tutorialActive)
            return;
        if (Manager.IsBoardRoundOver)
        {
            // The title is translated before it is put in, so the toast must not translate the
            // finished sentence again.
            var message = LocalizedStringFormatter.Format("{0} is finished!", LocalizationHelper.GetString(Look.Title));
            ToastPopup2.Instance.Live()?.Show(message, needLocalize: false);
        }
        else if (noTokenTipShown)
        {
            Scene.ShowPopup(nameof(TidyMartNoTokenPopup), null, OnNoTokenAnswered);
        }
        else
        {
            noTokenTipShown = true;
            ShowTokenTextBubble(EarnGlovesText);
        }
    }

    /// <summary>Only a match that clears the stage keeps the player waiting.</summary>
    [SkipExecTimeCheck]
    async Task PlayMatchSequenceAsync(TidyMartSlotView dst, bool stageCleared, bool dstPromoted)
    {
        var board = Record.board;
        var cellView = GetCellView(dst.CellIndex);
        // A using accepts null, so a match within the stage does not raise busyCount and the
        // player can drag on during the effect.
        using var busy = stageCleared ? new Busy(this) : null;
        DraggedGood.Live()?.StandOn(dst.Anchor);
        TidyMartObjectView.PlayDropSound();
        PlayDropOnMatchedCell(dst.CellIndex);
        await Wait.Seconds(TidyMartObjectView.MatchEffectDelay, Alive);

        SoundWrapper.Play(MatchSound);
        // A drop made during the wait may have cleared the stage and replaced the board. This
        // shelf's goods then belong to the old board, so they are removed and not redrawn from the
        // new one.
        if (stageCleared || Record.board != board)
        {
            ClearCellObjects(cellView);
            if (stageCleared)
                await CelebrateStageClearAsync();
            return;
        }
        RedrawCell(dst.CellIndex, dstPromoted);
        await RescueStuckIfNeededAsync();
    }

    TidyMartObjectView? GoodAt(int cellIndex, int slotIndex) => GetCellView(cellIndex).Live()?.GetSlot(slotIndex).Live()?.Good;

    void PlayDropAt(int cellIndex, int slotIndex) => GoodAt(cellIndex, slotIndex).Live()?.PlayDrop();

    void PlayMatchEffectAt(int cellIndex, int slotIndex) => GoodAt(cellIndex, slotIndex).Live()?.PlayMatchEffectAsync(effectRoot).Forget();

    void PlayDropOnMatchedCell(int cellIndex)
    {
        for (var slotIndex = 0; slotIndex < TidyMartStageConfig.SlotsPerCell; slotIndex++)
            PlayMatchEffectAt(cellIndex, slotIndex);
    }

    void RedrawCell(int cellIndex, bool isPromoted)
    {
        // A good held from this shelf is cancelled first, because its slot is about to be redrawn.
        if (DraggedGood.Live() is { } held && held.SourceSlot!.CellIndex == cellIndex)
            held.CancelDrag();
        if (isPromoted)
            PromoteCellFront(cellIndex);
        else
            RefreshCell(cellIndex);
    }

    [SkipExecTimeCheck]
    async Task RescueStuckIfNeededAsync()
    {
        if (Record.board is not { } board || !board.IsStuck())
            return;
        using var busy = new Busy(this);
        using var held = new ScreenMultiLock();
        DraggedGood.Live()?.CancelDrag();
        StopAllHints();
        ToastPopup2.Instance.Live()?.Show(RescueMessage);
        await Wait.Seconds(RescueToastDelay, Alive);

        // One rescue may leave the board stuck, so up to five are tried, each only while the same
        // board is in play and still has no move. A refused rescue ends the loop.
        for (var step = 0; step < RescueMaxCount && Record.board == board && board.IsStuck(); step++)
        {
            if (Manager.TryRescueStuck() is not { Rescued: true } result)
                return;
            // The manager has answered already, but the shelves still show the removed goods, and
            // the effect plays on those views. RefreshRescuedCells catches up after the delay.
            PlayRescueEffect(result);
            await Wait.Seconds(TidyMartObjectView.MatchEffectDelay, Alive);
            SoundWrapper.Play(MatchSound);
            RefreshRescuedCells(result);
        }
    }

    void PlayRescueEffect(TidyMartRescueResult result) =>
        result.RemovedSlots.ForEach(slot => PlayMatchEffectAt(slot.CellIndex, slot.SlotIndex));

    void RefreshRescuedCells(TidyMartRescueResult result) =>
        result.AffectedCells.ForEach(cellIndex => RedrawCell(cellIndex, result.PromotedCells.Contains(cellIndex)));
}
