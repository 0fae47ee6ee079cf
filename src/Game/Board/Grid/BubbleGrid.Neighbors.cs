/*
 * Finds the live views on the cells that touch a given cell, in the bubble or the cover layer, and
 * turns a colour mask into a list. The public lookups go through Around, which takes the cells
 * from NeighborCells and drops those that are empty or beyond the board.
 */
namespace Orbolo;

partial class BubbleGrid
{
    public List<BubbleHandler> GetNeighborBubbles(int x, int y) => Around(grid, x, y);

    /// <summary>None for a lightning ball, which touches nothing.</summary>
    public List<BubbleHandler> GetNeighborBubbles(BubbleHandler bubble) =>
        bubble.bubbleInfo.Kind is BubbleType.Lightning or BubbleType.MiniLightning
        ? []
        : Around(grid, bubble.bubbleInfo.x, bubble.bubbleInfo.y);

    public List<BubbleHandler> GetNeighborCovers(int x, int y) => Around(gridCover, x, y);

    [FailureValue(Neutral.Empty)]
    public List<BubbleHandler> GetNeighborBubblesByState(int x, int y, BubbleState state)
    {
        // Around builds a new list for each call, so filtering it in place leaves the grid alone.
        var found = Around(grid, x, y);
        found.RemoveAll(bubble => bubble.state != state);
        return found;
    }

    List<BubbleHandler> Around(BubbleHandler?[,] layer, int x, int y)
    {
        var found = new List<BubbleHandler>(6);
        // A centre beyond the board gives an empty list, even if some cells next to it are on the
        // board.
        if (!IsValidPoint(x, y))
            return found;
        foreach (var (atX, atY) in NeighborCells.Around(x, y))
            if (IsValidPoint(atX, atY) && layer[atX, atY].Live() is { } view)
                found.Add(view);
        return found;
    }

    /// <summary>Whether a cell touches a bubble in this state. Allocates nothing.</summary>
    bool Touches(int x, int y, BubbleState state)
    {
        foreach (var point in NeighborCells.Around(x, y))
            if (Get(point).Live() is { } bubble && bubble.state == state)
                return true;
        return false;
    }

    /// <summary>
    /// Colours come out in rising order: mask 0b1010 gives 1 and 3. Bits from MaxColorsInMask up
    /// are ignored.
    /// </summary>
    static List<int> MaskToList(int mask)
    {
        var bits = new List<int>();
        for (var bit = 0; bit < MaxColorsInMask; bit++)
            if ((mask >>> bit & 1) != 0)
                bits.Add(bit);
        return bits;
    }
}
