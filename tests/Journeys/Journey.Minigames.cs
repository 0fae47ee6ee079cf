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
            let uncovers = left.layers.Count > 1 ? 4 - left.Front!.GoodCount : 0
            let buries = board.cells[cell].layers.Count > 1 ? 3 : 0
            let worth = joins == 2 ? 20 : kind.Value.Count == 3 ? 4 * (joins - leaves) - Strangers(front, kind.Key) : uncovers - buries
            select (Worth: worth + 2.5 * chance.NextDouble(), source, new TidyMartSlotRef(cell, gap));
        var (_, taken, place) = moves.MaxBy(move => move.Worth);
        return (taken, place);

        static int Strangers(int[] row, int kind) => row.Count(id => id != kind && id != TidyMartBoardData.Empty);
    }
}
