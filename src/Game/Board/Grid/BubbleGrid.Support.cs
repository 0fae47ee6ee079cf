namespace Orbolo;

// What hangs from the top line or a cloud, and what falls.
partial class BubbleGrid
{
    /// <summary>The bubbles that are reached from above, in the order in which they are.</summary>
    readonly List<BubbleHandler> linked = [];

    /// <summary>The states also mark what is linked, so those of bubbles on their way to a cell are kept here.</summary>
    readonly List<BubbleHandler> flying = [];

    /// <summary>The bubbles that nothing holds. They stay on their cells.</summary>
    /// <param name="parkingY">The line on which the shot came to rest.</param>
    [FailureValue(Neutral.Empty)]
    public List<BubbleHandler> GetUnLinkBubble(int parkingY)
    {
        var unlinked = new List<BubbleHandler>();
        AddUnLinkBubbles(parkingY, unlinked);
        return unlinked;
    }

    /// <summary>The same into a list of the caller's, which allocates nothing.</summary>
    [NonTryCatchable]
    internal void AddUnLinkBubbles(int parkingY, List<BubbleHandler> unlinked)
    {
        InitializeLinkStates(parkingY);
        foreach (var bubble in AllBubbles(0))
        {
            if (bubble.state == BubbleState.Unlink)
                unlinked.Add(bubble);
            if (bubble.state is BubbleState.Link or BubbleState.Unlink)
                bubble.state = BubbleState.Stay;
        }
        foreach (var bubble in flying)
            bubble.state = BubbleState.Fly;
    }

    /// <summary>
    /// Marks every bubble as linked or unlinked. One that is popping, or waits to go off, is neither: it doesn't fall now,
    /// and it holds nothing.
    /// </summary>
    ZelqResult InitializeLinkStates(int parkingY)
    {
        linked.Clear();
        flying.Clear();
        var limit = Math.Min(cols, Math.Max(lastCols, parkingY));
        for (var y = 0; y < limit; y++)
        {
            for (var x = 0; x < rows; x++)
            {
                if (grid[x, y].Live() is not { } bubble)
                    continue;
                if (bubble.state == BubbleState.Fly)
                    flying.Add(bubble);
                if (y == 0 && bubble.state == BubbleState.Stay || bubble.bubbleInfo.Kind == BubbleType.Cloud)
                {
                    bubble.state = BubbleState.Link;
                    linked.Add(bubble);
                }
                else if (bubble.state != BubbleState.Match && !IsReadyBubbleBeforeActive(bubble))
                    bubble.state = BubbleState.Unlink;
            }
        }

        for (var i = 0; i < linked.Count; i++)
        {
            var info = linked[i].bubbleInfo;
            foreach (var point in NeighborCells.Around(info.x, info.y))
            {
                if (Get(point).Live() is not { state: BubbleState.Unlink } neighbor)
                    continue;
                neighbor.state = BubbleState.Link;
                linked.Add(neighbor);
            }
        }
        return ZelqResult.Success;
    }

    /// <summary>It was hit and goes off later in this turn.</summary>
    internal static bool IsReadyBubbleBeforeActive(BubbleHandler bubble) => bubble.state is
        BubbleState.FairyMatch or BubbleState.FireballReady or BubbleState.OrbReady or BubbleState.LuckyPouchReady
        or BubbleState.SparkReady;

    /// <summary>Everything on the board, each bubble with its cover, to fall when a level is cleared.</summary>
    public List<BubbleSet> GetAllDropBubbleSets()
    {
        var sets = new List<BubbleSet>();
        foreach (var bubble in GetRemainBubbles(false))
        {
            bubble.state = BubbleState.Drop;
            var cover = GetCover(bubble.bubbleInfo.x, bubble.bubbleInfo.y);
            if (cover != null)
                cover.state = BubbleState.Drop;
            sets.Add(new(bubble, cover));
        }
        return sets;
    }
}
