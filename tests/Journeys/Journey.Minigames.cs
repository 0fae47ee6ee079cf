using Orbolo.TidyMart;

namespace Orbolo.Journeys;

// Plays the boards of the mini-games.
partial class Journey
{
    /// <summary>Takes a good by its middle and lets it go over a slot.</summary>
    protected void MoveGood(TidyMartPopup page, TidyMartSlotRef from, TidyMartSlotRef to)
    {
        var good = page.GetCellView(from.CellIndex)!.Slots[from.SlotIndex].Good!;
        var slot = page.GetCellView(to.CellIndex)!.Slots[to.SlotIndex];
        Drag(CanvasPoint.ToScreen(good.Rect, good.Rect.Rect.Centre), CanvasPoint.ToScreen(slot.Anchor, new(0, -40)));
    }

    /// <summary>The move that gathers most of one kind on a shelf, or else one that uncovers a row.</summary>
    protected static (TidyMartSlotRef From, TidyMartSlotRef To) BestMove(TidyMartBoardData board, Random chance)
    {
        var moves =
            from kind in board.CollectFrontSlotsByKind()
            from source in kind.Value
            from cell in Enumerable.Range(0, board.CellCount)
            let front = board.FrontOf(cell)?.slots ?? [-1, -1, -1]
            let gap = Array.IndexOf(front, TidyMartBoardData.Empty)
            where cell != source.CellIndex && gap >= 0
            let left = board.cells[source.CellIndex]
            let joins = front.Count(id => id == kind.Key)
            let leaves = left.Front!.slots.Count(id => id == kind.Key) - 1
            let uncovers = left is { layers.Count: > 1, Front.GoodCount: 1 } ? 2 : 0
            select (Worth: (joins == 2 ? 9 : 2 * (joins - leaves)) + uncovers + 2.5 * chance.NextDouble(), source, new TidyMartSlotRef(cell, gap));
        var (_, taken, place) = moves.MaxBy(move => move.Worth);
        return (taken, place);
    }
}
