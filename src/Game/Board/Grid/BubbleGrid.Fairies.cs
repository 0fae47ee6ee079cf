/*
 * Collects the bubbles that fairies may target, from a few lines above the lowest one downward. A
 * cell qualifies when its bubble stays and neither the bubble nor a live cover is of a barred
 * type.
 */
namespace Orbolo;

// Where fairies may fly to.
partial class BubbleGrid
{
    /// <summary>Lines above the lowest one that fairies reach.</summary>
    const int FairyLines = 8;

    /// <param name="dropBubbles">Those that are about to fall.</param>
    /// <param name="baseHighY">The lowest line; the board's when negative.</param>
    [FailureValue(Neutral.Empty)]
    public List<BubbleHandler> GetEnableFairyBubbles(Dictionary<BubbleHandler, List<BubbleHandler>> dropBubbles, int baseHighY)
    {
        var targets = new List<BubbleHandler>();
        // With the lowest line at 20 the search starts at 12. Here cols bounds the lines and rows
        // the cells within a line.
        for (var y = Math.Max(0, (baseHighY < 0 ? GetHighY() : baseHighY) - FairyLines); y < cols; y++)
        {
            var hasValid = false;
            for (var x = 0; x < rows; x++)
            {
                if (gridCover[x, y].Live() is { } cover && !IsPossibleFairyMatch(cover.bubbleInfo.Kind)
                    || !IsValidFairyBubble(grid[x, y]))
                    continue;
                // Set before the check for falling bubbles, so a line whose targets are all about
                // to fall does not count as empty.
                hasValid = true;
                if (!dropBubbles.ContainsKey(grid[x, y]!))
                    targets.Add(grid[x, y]!);
            }
            if (!hasValid && y > lastCols)
                break;
        }
        return targets;
    }

    public static bool IsValidFairyBubble(BubbleHandler? bubble) =>
        bubble.Live() is { state: BubbleState.Stay } there && IsPossibleFairyMatch(there.bubbleInfo.Kind);

    public static bool IsPossibleFairyMatch(BubbleType t) => t is not
        (BubbleType.Metal or BubbleType.BlackHole or BubbleType.ShutterClose or BubbleType.GhostDisable
        or BubbleType.BlackHoleEnable or BubbleType.BlackHoleDisable or BubbleType.Lock or BubbleType.LockPlate);
}
