/*
 * Gathers the colours still on the board and finds the bubbles of a given colour. A colour number
 * from 10 to 99 stands for two colours, so comparisons have to take it apart first.
 * GetRemainBubblesWithColor settles on a colour, by counting when the caller gives none, and then
 * filters the same list with IsMatchingColor. Covers matter as well: some keep a bubble from being
 * counted or matched, while a wing lets one count that neither stays nor flies.
 */
namespace Orbolo;

// Which colours are left, and who has them.
partial class BubbleGrid
{
    const int MaxColorsInMask = 32;

    /// <summary>The colours of the lowest lines, each once; of the whole board when they have none.</summary>
    [FailureValue(Neutral.Empty)]
    public List<int> GetRemainColor(int calculateColorLineCount)
    {
        var colors = new List<int>();
        var start = Math.Max(0, GetHighY() - calculateColorLineCount);
        foreach (var bubble in AllBubbles(start))
            AddColorsOf(bubble, colors);
        if (colors.Count > 0)
            return colors;

        foreach (var bubble in AllBubbles(0))
        {
            // The lines from start on have yielded nothing already. Stopping here relies on
            // AllBubbles going through the lines in rising order.
            if (bubble.bubbleInfo.y >= start)
                break;
            AddColorsOf(bubble, colors);
        }
        return colors;
    }

    void AddColorsOf(BubbleHandler bubble, List<int> colors) =>
        AddBubbleColors(bubble, GetCover(bubble.bubbleInfo.x, bubble.bubbleInfo.y), colors);

    ZelqResult AddBubbleColors(BubbleHandler bubble, BubbleHandler? cover, List<int> colors)
    {
        if (!IsColorCollectTarget(bubble, cover))
            return ZelqResult.Success;

        var color = bubble.bubbleInfo.c;
        if (!colors.Contains(DuoColor.First(color)))
            colors.Add(DuoColor.First(color));
        if (color > 9 && !colors.Contains(DuoColor.Second(color)))
            colors.Add(DuoColor.Second(color));
        return ZelqResult.Success;
    }

    /// <summary>
    /// A jar counts in any state. Others need a colour type, and must stay, fly or sit under a
    /// wing.
    /// </summary>
    static bool IsColorCollectTarget(BubbleHandler bubble, BubbleHandler? cover) =>
        bubble.bubbleInfo.Kind == BubbleType.Jar
        || PuzzleCtrl.IsColorType(bubble.bubbleInfo.t, ignoreMirror: true)
        && (bubble.state is BubbleState.Stay or BubbleState.Fly || cover.Live() is { bubbleInfo.Kind: BubbleType.Wing });

    /// <summary>A colour number's colours: two of a two-colour one.</summary>
    [FailureValue(Neutral.Empty)]
    static List<int> GetDigits(int number) => number is >= 10 and <= 99 ? [DuoColor.Second(number), DuoColor.First(number)] : [number];

    /// <summary>The bubbles in view that an orb strikes.</summary>
    /// <param name="bubbleColor">Below 0: the most frequent one.</param>
    public List<BubbleHandler> GetRemainBubblesWithColor(int bubbleColor, out int targetColor)
    {
        var bubbles = GetRemainBubbles(true);
        var color = bubbleColor < 0 ? GetMostFrequentColor(bubbles) : bubbleColor;
        targetColor = color;
        return bubbles.FindAll(bubble => IsMatchingColor(bubble, color));
    }

    /// <summary>Of colours that are equally frequent, the one met first.</summary>
    [FailureValue(0)]
    int GetMostFrequentColor(List<BubbleHandler> bubbles)
    {
        // Insertion order is kept and MaxBy returns the first maximum, which settles ties: with
        // colour 3 met before 5 and two of each, 3 wins.
        var counts = new OrderedDictionary<int, int>();
        foreach (var bubble in bubbles)
        {
            if (bubble.state != BubbleState.Stay || !PuzzleCtrl.IsColorType(bubble.bubbleInfo.t, ignoreMirror: false)
                || IsUnder(bubble, BubbleType.ShutterClose, BubbleType.Leaves))
                continue;
            // A two-colour bubble adds one to both of its colours.
            foreach (var color in GetDigits(bubble.bubbleInfo.c))
                counts[color] = counts.GetValueOrDefault(color) + 1;
        }
        // 0 also comes back when no bubble could be counted.
        return counts.Count == 0 ? 0 : counts.MaxBy(count => count.Value).Key;
    }

    public bool IsMatchingColor(BubbleHandler bubble, int targetColor)
    {
        var type = bubble.bubbleInfo.Kind;
        var color = bubble.bubbleInfo.c;
        if (type == BubbleType.Orb || bubble.state != BubbleState.Stay
            || PuzzleCtrl.IsSpecialBubble(type) && type != BubbleType.Butterfly
            || IsUnder(bubble, BubbleType.ShutterClose, BubbleType.Leaves, BubbleType.MysteryHat))
            return false;
        // Two-colour bubbles are decided here and skip the type check below.
        if (color is >= 10 and <= 99)
            return DuoColor.Has(color, targetColor);
        return color == targetColor && (type == BubbleType.Jar || PuzzleCtrl.IsColorType((int)type, ignoreMirror: false));
    }

    [NonTryCatchable]
    bool IsUnder(BubbleHandler bubble, params ReadOnlySpan<BubbleType> covers) =>
        GetCover(bubble.bubbleInfo.x, bubble.bubbleInfo.y).Live() is { } cover && covers.Contains(cover.bubbleInfo.Kind);

    /// <summary>Those of the cells that lie next to a bubble with one of the colours.</summary>
    [FailureValue(Neutral.Empty)]
    public List<Cell> GetPointNearSameColor(List<Cell> points, int color)
    {
        var colors = GetDigits(color);
        var near = new List<Cell>();
        // Keeps the order of the given cells and drops repeated ones. One shared colour is enough
        // when either side has two.
        foreach (var point in points)
            if (!near.Contains(point)
                && GetNeighborBubbles(point.X, point.Y).Any(bubble => GetDigits(bubble.bubbleInfo.c).Any(colors.Contains)))
                near.Add(point);
        return near;
    }
}
