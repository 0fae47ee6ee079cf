/*
 * Puts bubbles and covers on cells and empties cells again, keeping each view's transform and its
 * bubbleInfo coordinates in step with the layer arrays. Set and SetCover share PutOnCell for this,
 * and each then writes its own layer. The bubble under a cover is told of it whichever of the two
 * arrives first, and DestroyCover tells it when the cover goes. A shot that lands on a ghost or in
 * fog first passes through MakeWay, which may park the ghost for SetRemainGhost.
 */
namespace Orbolo;

// Putting views on cells and taking them off.
partial class BubbleGrid
{
    /// <param name="isMoveShooter">The view is the shot that just landed.</param>
    public ZelqResult Set(Cell point, BubbleHandler? bubble, bool isMoveShooter)
    {
        if (point.Y >= cols)
            ExtendGrid();

        if (bubble == null)
        {
            grid[point.X, point.Y] = null;
            return ZelqResult.Success;
        }

        // Beyond the board nothing may change, so look before the view moves.
        var occupant = grid[point.X, point.Y];
        // Must run before the cell is overwritten below. Without isMoveShooter the old occupant is
        // simply replaced in the array.
        if (isMoveShooter && occupant != null)
            MakeWay(occupant, bubble.bubbleInfo.Kind);

        // Comes before PutOnCell, which overwrites the old coordinates that this check reads from
        // bubbleInfo.
        ClearStaleReference(bubble, point.X, point.Y);
        PutOnCell(bubble, point, BubbleHandler.BubblePosZ);
        bubble.Name = "bubble";
        grid[point.X, point.Y] = bubble;
        // The cover may have been placed before the bubble; SetCover handles the opposite order.
        bubble.OnCoverStateChanged(GetCover(point) != null);

        lastCols = Math.Max(lastCols, point.Y + 1);
        if (bubble.bubbleInfo.Kind == BubbleType.Lava)
            lavaBubbles.Add(bubble);
        return ZelqResult.Success;
    }

    /// <summary>A shot may land on a ghost or in fog.</summary>
    void MakeWay(BubbleHandler occupant, BubbleType shot)
    {
        if (occupant.bubbleInfo.Kind == BubbleType.GhostDisable)
        {
            // A rainbow or fire shot ends the ghost for good. After other shots it waits in
            // remainGhostBubble, still with the coordinates of this cell, until SetRemainGhost.
            if (PuzzleCtrl.IsRainbowBubble(shot) || PuzzleCtrl.IsFireBubble(shot))
                BubblePoolManager.Instance.Abandon(occupant);
            else
                remainGhostBubble = occupant;
        }
        else if (occupant.bubbleInfo.Kind == BubbleType.Fog)
            StartRoutine(occupant.CoAnimationMatch(QuietPop(occupant)));
    }

    /// <summary>
    /// Other methods find a view's cell through bubbleInfo, so its coordinates change together with
    /// the position. Writing the array is left to the caller. The z value is what sets covers apart
    /// from bubbles on the same cell.
    /// </summary>
    void PutOnCell(BubbleHandler view, Cell point, float z)
    {
        view.transform.SetParent(transform);
        view.transform.LocalPosition = Coordinate.PuzzleToWorld(point) with { Z = z };
        view.bubbleInfo.x = point.X;
        view.bubbleInfo.y = point.Y;
    }

    public ZelqResult SetCover(Cell point, BubbleHandler? bubble)
    {
        if (bubble == null)
        {
            gridCover[point.X, point.Y] = null;
            return ZelqResult.Success;
        }

        PutOnCell(bubble, point, BubbleHandler.CoverPosZ);
        bubble.Name = $"bubble[{point.X},{point.Y}]";
        bubble.state = BubbleState.Stay;
        gridCover[point.X, point.Y] = bubble;
        // An empty cell needs no notice, since Set looks for a cover when a bubble arrives.
        if (Get(point).Live() is { } under)
            under.OnCoverStateChanged(true);
        return ZelqResult.Success;
    }

    /// <summary>Empties a cell. The view is the caller's; a failure says that there was none.</summary>
    public ZelqResult Destroy(int x, int y)
    {
        // CheckAssert returns true when the condition does not hold, so this branch is the
        // failure.
        if (DebugWrapper.CheckAssert(IsValidPoint(x, y), () => $"BubbleGrid.Destroy::invalid param/{x}/{y}"))
            return ZelqResult.Failure;

        if (grid[x, y].Live() is not { } bubble)
            return ZelqResult.Failure;

        // Keeps the list behind GetLavaBubbles in step with the board.
        if (bubble.bubbleInfo.Kind == BubbleType.Lava)
            RemoveLava(bubble);
        grid[x, y] = null;
        return ZelqResult.Success;
    }

    public ZelqResult Destroy(Cell point) => Destroy(point.X, point.Y);

    public ZelqResult DestroyCover(int x, int y)
    {
        if (DebugWrapper.CheckAssert(IsValidPoint(x, y), () => $"BubbleGrid.DestroyCover::invalid param/{x}/{y}"))
            return ZelqResult.Failure;

        // Succeeds even if the cell had no cover; the view, if there was one, is not given back to
        // the pool here.
        gridCover[x, y] = null;
        if (Get(x, y).Live() is { } under)
            under.OnCoverStateChanged(false);
        return ZelqResult.Success;
    }

    public ZelqResult DestroyCover(Cell point) => DestroyCover(point.X, point.Y);

    /// <summary>A view that moves must not stay on its old cell too.</summary>
    ZelqResult ClearStaleReference(BubbleHandler bubble, int newX, int newY)
    {
        var x = bubble.bubbleInfo.x;
        var y = bubble.bubbleInfo.y;
        // Old coordinates alone prove nothing: the grid must still hold this very view there.
        // Coordinates beyond the board make Get return null, which also ends here.
        if ((x, y) == (newX, newY) || !ReferenceEquals(Get(x, y), bubble))
            return ZelqResult.Success;

        DebugWrapper.LogError(
            $"[BubbleGrid] Stale reference detected: grid[{x},{y}] still holds bubble moving to ({newX},{newY}), t={bubble.bubbleInfo.t}");
        grid[x, y] = null;
        return ZelqResult.Success;
    }
}
