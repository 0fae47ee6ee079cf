namespace Orbolo;

// Where boosters with wings land: spread apart, and near a bubble that counts.
partial class BubbleGrid
{
    /// <summary>How far apart they should be, by columns plus lines.</summary>
    const int WidestSpread = 4;

    /// <summary>Steps within which a bubble counts as near.</summary>
    const int NearSteps = 3;

    [FailureValue(Neutral.Empty)]
    public List<Cell> GetReadyBoosterArea(int readyBoosterCount)
    {
        var highY = GetHighY();
        var middle = Math.Max(highY - 5, 2);
        List<Cell> totalPoints =
        [
            .. GetReachableEdgePointsForReadyBooster(highY).OrderBy(point => Math.Abs(point.X - 5))
                .ThenBy(point => Math.Abs(point.Y - middle)),
        ];
        var molds = GetBubbles(BubbleType.MagicBomb, BubbleType.WaterBalloon)
            .ConvertAll(bubble => new Cell(bubble.bubbleInfo.x, bubble.bubbleInfo.y));
        var search = new BoosterSearch(totalPoints, totalPoints.ConvertAll(point => IsMissionBubbleNearby([point])),
            molds, readyBoosterCount);
        for (var curRange = WidestSpread; curRange >= 0; curRange--)
            if (search.Find(curRange) is { } found)
                return found;
        return [];
    }

    bool IsMissionBubbleNearby(List<Cell> candidate)
    {
        foreach (var cell in candidate)
            foreach (var near in Coordinate.GetNeighborsByCount(cell, NearSteps))
                if (Get(near).Live() is { } bubble && IsMissionBubble(bubble))
                    return true;
        return false;
    }

    /// <summary>
    /// The empty cells below and beside the lowest lines that touch a bubble, in the order in which a walk from below meets them.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    List<Cell> GetReachableEdgePointsForReadyBooster(int highY)
    {
        ZelqLogger.Log("BubbleGrid.GetReachableEdgePointsForDropShiled");
        var reachable = new List<Cell>();
        var walk = new List<Cell> { (0, highY + 1) };
        var seen = new HashSet<Cell>(walk);
        for (var i = 0; i < walk.Count; i++)
        {
            var (x, y) = walk[i];
            if (Touches(x, y, BubbleState.Stay) || Touches(x, y, BubbleState.Fly))
                reachable.Add((x, y));
            foreach (var next in NeighborCells.Around(x, y, onlyUpSide: true))
                if (next.Y > 0 && next.Y >= highY - Coordinate.VisibleHeight && IsOnLine(next) && IsEmpty(next) && seen.Add(next))
                    walk.Add(next);
        }
        return reachable;
    }

    /// <summary>Odd lines have one cell fewer.</summary>
    static bool IsOnLine(Cell point) => point.X >= 0 && point.X < Coordinate.width - (point.Y & 1);

    bool IsEmpty(Cell point) => Get(point) == null && GetCover(point) == null;
}
