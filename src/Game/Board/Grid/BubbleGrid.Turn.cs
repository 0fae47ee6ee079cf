/*
 * Keeps the lava bubbles and a displaced ghost from one step of a turn to the next, and lists the
 * bubbles of the kinds that a turn may change. Set fills both fields, the ghost by way of MakeWay,
 * and Init resets them. The listing methods search the whole board anew on each call.
 */
namespace Orbolo;

// What the end of a turn changes.
partial class BubbleGrid
{
    /// <summary>
    /// Set adds to it and Destroy takes away through RemoveLava, which saves a search of the board.
    /// </summary>
    readonly List<BubbleHandler> lavaBubbles = [];

    /// <summary>A ghost whose cell a shot took.</summary>
    BubbleHandler? remainGhostBubble;

    /// <summary>The grid's own list; only to be read.</summary>
    public List<BubbleHandler> GetLavaBubbles() => lavaBubbles;

    /// <summary>
    /// Changes nothing if the bubble is not in the list.
    /// </summary>
    ZelqResult RemoveLava(BubbleHandler bubble)
    {
        lavaBubbles.Remove(bubble);
        return ZelqResult.Success;
    }

    /// <summary>The ghost returns when its cell is free again.</summary>
    public ZelqResult SetRemainGhost()
    {
        // Its bubbleInfo still names the cell it was driven from, because MakeWay leaves the
        // coordinates alone.
        if (remainGhostBubble.Live() is { } ghost)
        {
            // If the shot or another bubble still holds the cell, the ghost goes back to the pool
            // instead.
            if (Get(ghost.bubbleInfo.x, ghost.bubbleInfo.y) == null)
                grid[ghost.bubbleInfo.x, ghost.bubbleInfo.y] = ghost;
            else
                BubblePoolManager.Instance.Abandon(ghost);
        }
        // Cleared in either case, so one ghost is not dealt with twice.
        remainGhostBubble = null;
        return ZelqResult.Success;
    }

    public List<BubbleHandler> GetChangeSpikeBubbles()
    {
        ZelqLogger.Log("BubbleGrid.GetChangeSpikeBubbles");
        return GetBubbles(BubbleType.BlackHoleEnable, BubbleType.BlackHoleDisable);
    }

    public List<BubbleHandler> GetArrowBubbles()
    {
        ZelqLogger.Log("BubbleGrid.GetArrowBubbles");
        return GetBubbles(BubbleType.ArrowLeftRight, BubbleType.ArrowLeftUp, BubbleType.ArrowRightUp);
    }

    /// <summary>
    /// Black holes appear here as well as in GetChangeSpikeBubbles, so the two lists can share
    /// bubbles.
    /// </summary>
    public List<BubbleHandler> GetChangeBubbles()
    {
        ZelqLogger.Log("BubbleGrid.GetChangeBubbles");
        return GetBubbles(BubbleType.Morph, BubbleType.BlackHoleEnable, BubbleType.BlackHoleDisable);
    }

    public List<BubbleHandler> GetGhostBubbles()
    {
        ZelqLogger.Log("BubbleGrid.GetGhostBubbles");
        return GetBubbles(BubbleType.GhostEnable, BubbleType.GhostDisable);
    }

    /// <summary>Whether nothing lies above the line.</summary>
    public bool IsOnHighestRow(int x, int y)
    {
        if (grid is not null)
            return CheckTopMostBubble(x, y);
        EngineLog.Error("grid is null");
        return false;
    }

    bool CheckTopMostBubble(int x, int y)
    {
        for (var line = y - 1; line >= 0; line--)
            for (var at = 0; at < rows; at++)
                if (Get(at, line) != null || GetCover(at, line) != null)
                    return false;
        return true;
    }
}
