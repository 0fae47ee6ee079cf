namespace Orbolo;

// How far down the board reaches. Lines count downward, so the lowest one has the highest number.
partial class BubbleGrid
{
    /// <summary>The lowest occupied line, as it was when <see cref="SetCurHighY"/> last ran.</summary>
    public int CurHighY { get; private set; }

    /// <summary>The lowest occupied line; 0 on an empty board.</summary>
    public int GetHighY() => GetHighY(null);

    /// <summary>The same without some bubbles.</summary>
    public int GetHighY(List<BubbleHandler>? dropBubbles)
    {
        var lowest = 0;
        foreach (var bubble in AllBubbles(0))
            if (bubble.bubbleInfo.y > lowest && dropBubbles?.Contains(bubble) != true)
                lowest = bubble.bubbleInfo.y;
        return lowest;
    }

    public ZelqResult SetCurHighY(List<BubbleHandler>? ignoreBubbles)
    {
        CurHighY = GetHighY(ignoreBubbles);
        return ZelqResult.Success;
    }

    /// <summary>The top line that shows.</summary>
    public int GetLowYInScreen() => Math.Max(0, CurHighY - Coordinate.VisibleHeight);

    public bool CheckBubbleInScreen(int y) => y >= Math.Max(0, GetHighY() - Coordinate.VisibleHeight);
}
