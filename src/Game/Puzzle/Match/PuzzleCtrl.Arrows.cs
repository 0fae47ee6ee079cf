/*
 * Finds the bubbles that an arrow reaches, along its row or along one of two diagonals of a board
 * whose odd lines are shifted. The match methods build one area through StartArea and ReachNext,
 * which gives each further bubble its own delay, while the two point methods return just the
 * cells. All diagonals go through FindDiagonal, which runs TraverseDiagonal upward and then
 * downward into one shared list.
 */
namespace Orbolo;

// Arrows clear a line or a diagonal.
partial class PuzzleCtrl
{
    /// <summary>
    /// Shared by all diagonal searches, so a result has to be used up or copied before the next
    /// search clears it.
    /// </summary>
    readonly List<BubbleHandler> diagonal = [];
    Action<BubbleHandler>? addToDiagonal;

    /// <summary>From left to right, one bubble after the other.</summary>
    public List<List<BubbleHandler>> GetArrowLeftMatchArea(BubbleHandler bubble, float offsetTime)
    {
        var area = StartArea(bubble, BubbleState.Lightning, offsetTime);
        for (var x = 0; x < Coordinate.width; x++)
            if (x != bubble.bubbleInfo.x && grid.Get(x, bubble.bubbleInfo.y).Live() is { state: BubbleState.Stay } reached)
                ReachNext(area, reached, offsetTime);
        return [area];
    }

    /// <summary>Upward from the arrow, then downward.</summary>
    public List<List<BubbleHandler>> GetArrowDiagonalMatchArea(BubbleHandler bubble, float offsetTime, bool isLeftUp)
    {
        var area = StartArea(bubble, BubbleState.Lightning, offsetTime);
        foreach (var reached in FindDiagonal((bubble.bubbleInfo.x, bubble.bubbleInfo.y), isLeftUp))
            ReachNext(area, reached, offsetTime);
        return [area];
    }

    /// <summary>
    /// The delay grows with the area: with one bubble in the list it is offsetTime alone, with
    /// three it is two steps of BubbleEffectTimeOffset more.
    /// </summary>
    [NonTryCatchable]
    static void ReachNext(List<BubbleHandler> area, BubbleHandler bubble, float offsetTime) =>
        Reach(area, bubble, BubbleState.LightningMatch, (area.Count - 1) * BubbleEffectTimeOffset + offsetTime);

    [FailureValue(Neutral.Empty)]
    public List<Cell> GetArrowLeftUpMatchAreaPoints(Cell start) => [start, .. FindDiagonal(start, isLeftUp: true).Select(CellOf)];

    [FailureValue(Neutral.Empty)]
    public List<Cell> GetArrowRightUpMatchAreaPoints(Cell start) => [start, .. FindDiagonal(start, isLeftUp: false).Select(CellOf)];

    [NonTryCatchable]
    static Cell CellOf(BubbleHandler bubble) => (bubble.bubbleInfo.x, bubble.bubbleInfo.y);

    /// <summary>Both halves, in a list that the next call uses again.</summary>
    [NonTryCatchable]
    List<BubbleHandler> FindDiagonal(Cell start, bool isLeftUp)
    {
        diagonal.Clear();
        // Bound once to the list, which is never replaced, so later searches need no new delegate.
        addToDiagonal ??= diagonal.Add;
        if (isLeftUp)
        {
            // From (4, 4) upward the cells are (3, 3), (3, 2), (2, 1), and downward (4, 5), (5,
            // 6), (5, 7).
            TraverseDiagonal(start, yStep: -1, xChangeOnParity: -1, parity: 1, addToDiagonal);
            TraverseDiagonal(start, yStep: 1, xChangeOnParity: 1, parity: 0, addToDiagonal);
        }
        else
        {
            TraverseDiagonal(start, yStep: -1, xChangeOnParity: 1, parity: 0, addToDiagonal);
            TraverseDiagonal(start, yStep: 1, xChangeOnParity: -1, parity: 1, addToDiagonal);
        }
        return diagonal;
    }

    /// <summary>Walks over the lines on screen. Odd lines stand half a cell to the right, so x changes on every other line only.</summary>
    ZelqResult TraverseDiagonal(Cell start, int yStep, int xChangeOnParity, int parity, Action<BubbleHandler> onBubbleFound)
    {
        int low = grid.GetLowYInScreen(), high = grid.GetHighY();
        var x = start.X;
        // Begins one line away from the start, so the arrow itself isn't found.
        for (var y = start.Y + yStep; y >= low && y <= high; y += yStep)
        {
            if ((y & 1) == parity)
                x += xChangeOnParity;
            // The side wall ends the walk, but an empty cell doesn't.
            if (x is < 0 or >= Coordinate.width)
                break;
            if (grid.Get(x, y).Live() is { state: BubbleState.Stay } bubble)
                onBubbleFound(bubble);
        }
        return ZelqResult.Success;
    }
}
