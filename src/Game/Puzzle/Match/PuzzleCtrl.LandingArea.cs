/*
 * Works out which cells to mark when the aimed shot would land beside bubbles with an area effect.
 * CheckBubbleGuideArea gathers the cells already marked and the reach of each uncovered neighbour
 * in landingArea, then writes them back to the caller's list.
 */
namespace Orbolo;

// What the bubbles beside the landing cell would reach, to show it while the player aims.
partial class PuzzleCtrl
{
    /// <summary>
    /// Reused by each call and cleared at its start. Callers get a copy of the cells, not this
    /// list.
    /// </summary>
    readonly List<Cell> landingArea = [];

    /// <summary>Adds cells to those that are marked; each stands there once.</summary>
    public ZelqResult CheckBubbleGuideArea(Cell point, ref List<Cell> points)
    {
        landingArea.Clear();
        var hasNeighbor = false;
        foreach (var near in NeighborCells.Around(point.X, point.Y))
        {
            if (grid.Get(near).Live() is not { } bubble)
                continue;
            // Copied once, at the first neighbour, so the old marks come before the new ones.
            if (!hasNeighbor)
                foreach (var marked in points)
                    AddOnce(marked);
            hasNeighbor = true;
            if (HasGuideDisplayableCover(near.X, near.Y))
                AddReach(bubble.bubbleInfo.Kind, near);
        }
        // Without a neighbour the caller's list stays as it was.
        if (!hasNeighbor)
            return ZelqResult.Success;
        points.Clear();
        points.AddRange(landingArea);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Kinds that aren't listed add nothing.
    /// </summary>
    [NonTryCatchable]
    void AddReach(BubbleType type, Cell point)
    {
        switch (type)
        {
            case BubbleType.MagicBomb:
                foreach (var reached in Coordinate.GetNeighborsByCount(point, 3))
                    AddOnce(reached);
                break;
            case BubbleType.ArrowLeftRight:
                // Marks only the occupied cells of the line, gaps are left out.
                for (var x = 0; x < Coordinate.width; x++)
                    if (grid.Get(x, point.Y) != null)
                        AddOnce((x, point.Y));
                break;
            case BubbleType.ArrowLeftUp or BubbleType.ArrowRightUp:
                // The arrow's own cell is added first; AddOnce drops it if the diagonal brings it
                // again.
                AddOnce(point);
                foreach (var reached in FindDiagonal(point, type == BubbleType.ArrowLeftUp))
                    AddOnce(CellOf(reached));
                break;
        }
    }

    [NonTryCatchable]
    void AddOnce(Cell point)
    {
        if (!landingArea.Contains(point))
            landingArea.Add(point);
    }

    /// <summary>Under these covers a bubble doesn't go off.</summary>
    public bool HasGuideDisplayableCover(int x, int y) =>
        grid.GetCover(x, y).Live() is not { } cover || cover.bubbleInfo.Kind is not
        (BubbleType.ShutterClose or BubbleType.Leaves or BubbleType.MysteryHat or BubbleType.Lock or BubbleType.LockPlate);
}
