namespace Orbolo;

// Where bubbles with wings may land.
partial class BubbleGrid
{
    /// <summary>The empty cells at the edge of the board, in the order in which a walk from below meets them.</summary>
    /// <param name="ignoreDistance">The top line counts as an edge too.</param>
    [FailureValue(Neutral.Empty)]
    public List<Cell> GetReachableEdgePoints(bool ignoreDistance)
    {
        var ret = new List<Cell>();
        var queue = new Queue<Cell>();
        var isVisited = new HashSet<Cell>();
        var start = Math.Min(CurHighY + 2, Coordinate.MaxHeight - 1);
        for (var x = 0; x < rows; x++)
        {
            queue.Enqueue((x, start));
            isVisited.Add((x, start));
        }
        while (queue.TryDequeue(out var curPoint))
        {
            ProcessCurrentPoint(curPoint, ignoreDistance, ret);
            EnqueueValidNeighbors(curPoint, queue, isVisited);
        }
        return ret;
    }

    ZelqResult ProcessCurrentPoint(Cell curPoint, bool ignoreDistance, List<Cell> ret)
    {
        if (Get(curPoint).Live() is not { state: BubbleState.Stay or BubbleState.Fly }
            && (Touches(curPoint.X, curPoint.Y, BubbleState.Stay) || Touches(curPoint.X, curPoint.Y, BubbleState.Fly)
                || curPoint.Y == 0 && ignoreDistance))
            ret.Add(curPoint);
        return ZelqResult.Success;
    }

    ZelqResult EnqueueValidNeighbors(Cell curPoint, Queue<Cell> queue, HashSet<Cell> isVisited)
    {
        foreach (var next in NeighborCells.Around(curPoint.X, curPoint.Y, onlyUpSide: true))
        {
            var isCorner = next.Y == 0 && next.X is 0 or Coordinate.width - 1;
            if (IsOnLine(next) && !isCorner && IsEmpty(next) && isVisited.Add(next))
                queue.Enqueue(next);
        }
        return ZelqResult.Success;
    }
}
