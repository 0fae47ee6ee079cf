/*
 * Scans the whole bubble layer for mission bubbles that have no active object, logs each one with
 * its cover, and gives it back to the pool.
 */
namespace Orbolo;

partial class BubbleGrid
{
    /// <summary>Takes away colour bubbles that nobody can see, which would keep the level from being cleared.</summary>
    public ZelqResult HandleInvisibleBubbles()
    {
        for (var y = 0; y < cols; y++)
        {
            for (var x = 0; x < rows; x++)
            {
                // The order matters: IsActiveAnyObject is asked last, so only live mission bubbles
                // are tested, and reason is set whenever the log below is reached.
                if (grid[x, y].Live() is not { } bubble || !IsMissionBubble(bubble) || bubble.IsActiveAnyObject(out var reason))
                    continue;
                bubble.SendErrorLog(
                    $"Invisible bubble detected ({reason}) at grid[{x},{y}], bubbleInfo=({bubble.bubbleInfo.x},{bubble.bubbleInfo.y})",
                    GetAdditionalCoverInfo(bubble));
                // The cell is emptied first, so that the grid keeps no reference to a view that
                // the pool may hand out again.
                grid[x, y] = null;
                BubblePoolManager.Instance.Abandon(bubble);
            }
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// Null when no live cover lies on the cell.
    /// </summary>
    string? GetAdditionalCoverInfo(BubbleHandler bubble) =>
        GetCover(bubble.bubbleInfo.x, bubble.bubbleInfo.y).Live() is { } cover
        ? $"CoverType on error bubble: {cover.bubbleInfo.Kind}"
        : null;
}
