/*
 * Works out which bubbles would lose their hold if certain cells were cleared. It uses sets of
 * cells instead of the bubble states that AddUnLinkBubbles changes, so a query leaves the board as
 * it was. Occupied cells are collected, the holding ones are spread to their neighbours, and what
 * is never reached would fall.
 */
namespace Orbolo;

// What would fall after a shot that nobody has made.
partial class BubbleGrid
{
    /// <param name="ignoredBubbles">The cells that the shot would clear.</param>
    [FailureValue(Neutral.Empty)]
    public List<Cell> GetDropBubblePointsForSolver(Cell parkPoint, HashSet<Cell> ignoredBubbles) =>
        GetUnlinkBubbleForSolver(parkPoint.Y, ignoredBubbles).ConvertAll(bubble => new Cell(bubble.bubbleInfo.x, bubble.bubbleInfo.y));

    [FailureValue(Neutral.Empty)]
    List<BubbleHandler> GetUnlinkBubbleForSolver(int parkingY, HashSet<Cell> ignoredBubbles)
    {
        var allPoints = new List<Cell>();
        var open = new HashSet<Cell>();
        // May run past the last line of the board, where Get returns null.
        for (var y = 0; y <= Math.Max(lastCols, parkingY) + 1; y++)
            for (var x = 0; x < rows; x++)
                if (Get(x, y) != null && !ignoredBubbles.Contains((x, y)))
                    allPoints.Add((x, y));
        open.UnionWith(allPoints);

        // The top line always holds, but a cloud does so only beside a remaining bubble that is no
        // cloud. The set must still be complete here, so the held cells are taken out afterwards.
        var held = allPoints.FindAll(point => point.Y == 0 || IsCloud(point) && HasNonCloudNeighbor(point, open));
        open.ExceptWith(held);
        // The list grows while it is walked. Remove succeeds once for each cell, so none is added
        // twice and the loop ends.
        for (var i = 0; i < held.Count; i++)
            foreach (var neighbor in NeighborCells.Around(held[i].X, held[i].Y))
                if (open.Remove(neighbor))
                    held.Add(neighbor);

        // Filtering allPoints instead of listing the set gives a fixed order, from the top line
        // down and from the left.
        return allPoints.FindAll(open.Contains).ConvertAll(point => Get(point)!);
    }

    /// <summary>
    /// The cell must be occupied; callers pass only cells gathered from the grid.
    /// </summary>
    bool IsCloud(Cell point) => Get(point)!.bubbleInfo.Kind == BubbleType.Cloud;

    bool HasNonCloudNeighbor(Cell point, HashSet<Cell> allPoints)
    {
        foreach (var neighbor in NeighborCells.Around(point.X, point.Y))
            if (allPoints.Contains(neighbor) && !IsCloud(neighbor))
                return true;
        return false;
    }
}
