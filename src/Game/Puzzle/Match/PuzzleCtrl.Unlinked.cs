namespace Orbolo;

// What nothing holds any more.
partial class PuzzleCtrl
{
    /// <summary>Takes it off the board, for the phases in which it falls or flies.</summary>
    public ZelqResult SetUnlinkBubbles()
    {
        List<BubbleSet> dropSets = [], wingSets = [];
        foreach (var bubble in GetUnlinkBubbles())
        {
            var cell = CellOf(bubble);
            var cover = grid.GetCover(cell);
            grid.Destroy(cell);
            grid.DestroyCover(cell);
            Sort(bubble, cover, dropSets, wingSets);
        }
        return dropPump.SetUnlinkBubbles(dropSets, wingSets);
    }

    /// <summary>Butterflies fly, and leave their covers behind. Other bubbles need wings.</summary>
    [NonTryCatchable]
    static void Sort(BubbleHandler bubble, BubbleHandler? cover, List<BubbleSet> dropSets, List<BubbleSet> wingSets)
    {
        if (bubble.bubbleInfo.Kind == BubbleType.Butterfly)
        {
            wingSets.Add(new(bubble, null));
            if (cover != null)
                dropSets.Add(new(cover, null));
        }
        else if (cover.Live() is { bubbleInfo.Kind: BubbleType.Wing })
            wingSets.Add(new(bubble, cover));
        else
            dropSets.Add(new(bubble, cover));
    }

    [FailureValue(Neutral.Empty)]
    public List<BubbleHandler> GetUnlinkBubbles() => grid.GetRemainCount() >= 1 ? grid.GetUnLinkBubble(parkingStateInfo.destPoint.Y) : [];
}
