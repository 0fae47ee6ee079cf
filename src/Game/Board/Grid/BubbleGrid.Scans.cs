/*
 * Offers the ways to go through the bubbles or covers and to filter or count them. The walks lead
 * to AllGridItems, which joins a layer with a first line and leaves the iteration to GridItems.
 * The two Keep methods filter such a walk by state or by kind, and the counting methods loop over
 * it directly without building a list.
 */
namespace Orbolo;

// Walks over the layers, and what they find. Lists are new for each call.
partial class BubbleGrid
{
    internal int UsedLines => lastCols;

    public GridItems AllGridItems(BubbleHandler?[,] targetGrid, int startY) => new(this, targetGrid, startY);

    public GridItems AllBubbles(int startY) => AllGridItems(grid, startY);

    public GridItems AllBubbles(bool isInScreen) => AllGridItems(grid, StartLine(isInScreen));

    public GridItems AllCovers(bool isInScreen) => AllGridItems(gridCover, StartLine(isInScreen));

    /// <summary>
    /// Only the first line depends on the screen; 0 takes in the board from the top.
    /// </summary>
    int StartLine(bool isInScreen) => isInScreen ? GetLowYInScreen() : 0;

    /// <summary>
    /// The list is filled at once, so emptying cells afterwards does not change it, unlike a walk
    /// over the grid itself.
    /// </summary>
    public List<BubbleHandler> GetRemainBubbles(bool isInScreen) => [.. AllBubbles(isInScreen)];

    public List<BubbleHandler> GetBubbles(BubbleState state, int startY) => Keep(AllBubbles(startY), state);

    public List<BubbleHandler> GetBubbles(BubbleState state, bool isInScreen) => Keep(AllBubbles(isInScreen), state);

    [FailureValue(Neutral.Empty)]
    public List<BubbleHandler> GetBubbles(params BubbleType[] type) => Keep(AllBubbles(0), type);

    [FailureValue(Neutral.Empty)]
    public List<BubbleHandler> GetBubbles(bool isInScreen, params BubbleType[] type) => Keep(AllBubbles(isInScreen), type);

    public List<BubbleHandler> GetCovers(params BubbleType[] type) => Keep(AllCovers(false), type);

    public List<BubbleHandler> GetCovers(bool isInScreen, params BubbleType[] type) => Keep(AllCovers(isInScreen), type);

    public List<BubbleHandler> GetCovers(BubbleState state, bool isInScreen) => Keep(AllCovers(isInScreen), state);

    /// <summary>
    /// Tests the state at the time of the call; a bubble that changes its state later stays in the
    /// list.
    /// </summary>
    static List<BubbleHandler> Keep(GridItems items, BubbleState state)
    {
        var kept = new List<BubbleHandler>();
        foreach (var item in items)
            if (item.state == state)
                kept.Add(item);
        return kept;
    }

    /// <summary>
    /// Without any types nothing matches, so the list is empty rather than full.
    /// </summary>
    static List<BubbleHandler> Keep(GridItems items, BubbleType[] types)
    {
        var kept = new List<BubbleHandler>();
        foreach (var item in items)
            if (types.Contains(item.bubbleInfo.Kind))
                kept.Add(item);
        return kept;
    }

    /// <summary>
    /// Takes the raw number from bubbleInfo and stops at the first match, in whatever state that
    /// bubble is.
    /// </summary>
    public bool IsRemainBubble(int typeIndex)
    {
        foreach (var bubble in AllBubbles(0))
            if (bubble.bubbleInfo.t == typeIndex)
                return true;
        return false;
    }

    /// <summary>
    /// Counts bubbles of every kind and state, so it can be above 0 when GetRemainColorBubbleCount
    /// is already 0.
    /// </summary>
    public int GetRemainCount()
    {
        var count = 0;
        foreach (var _ in AllBubbles(0))
            count++;
        return count;
    }

    /// <summary>The bubbles that a level without butterflies is to be cleared of.</summary>
    public int GetRemainColorBubbleCount()
    {
        var count = 0;
        foreach (var bubble in AllBubbles(0))
            if (IsMissionBubble(bubble))
                count++;
        return count;
    }

    /// <summary>
    /// The pattern after "is" covers both states, so the colour test applies to flying bubbles too.
    /// A colour bubble in state Match or Drop no longer counts. HandleInvisibleBubbles relies on
    /// the same test to decide what it may remove.
    /// </summary>
    public static bool IsMissionBubble(BubbleHandler bubble) =>
        PuzzleCtrl.IsColorType(bubble.bubbleInfo.t, ignoreMirror: true) && bubble.state is BubbleState.Stay or BubbleState.Fly;
}
