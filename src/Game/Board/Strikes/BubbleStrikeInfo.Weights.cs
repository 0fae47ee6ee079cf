/*
 * Works out how strongly each candidate draws a strike. GetPriorityRates returns one weight per
 * candidate in the same order, from weightCache where it can and otherwise from CalculateWeight.
 * That multiplies the factors for type, neighbours, cover and height, so a single 0 rules a bubble
 * out. The type, cover and neighbour factors come from the tables that Initialize loads.
 */
namespace Orbolo;

// What a target weighs: its type, its neighbours, its cover and its height.
partial class BubbleStrikeInfo
{
    /// <summary>The highest factor for height, eight lines above the lowest one.</summary>
    const int MaxHeightWeight = 9;

    /// <summary>
    /// As a record it compares by value, so the same view struck by the same type finds its cache
    /// entry, and another strike type gets its own.
    /// </summary>
    sealed record Target(BubbleHandler View, BubbleType StruckBy);

    sealed record KnownWeight(Data.Rizuzi Bubble, float Weight);

    /// <summary>Kept for the level. A view that shows another bubble since is weighed anew.</summary>
    static readonly Dictionary<Target, KnownWeight> weightCache = [];

    public static void ClearWeightCache() => weightCache.Clear();

    /// <summary>For tools: what the candidates weigh for a spark.</summary>
    /// <param name="height">Doesn't matter.</param>
    public static List<float> GetSparkPriorityRatesForEditorTest(List<BubbleHandler> matchableBubbles, BubbleGrid bubbleGrid, int height) =>
        GetPriorityRates(matchableBubbles, bubbleGrid, BubbleType.Spark, AddAdditionalPriority);

    /// <summary>
    /// The position of a strike type's table in priorityMaps and neighbors. The spark types share
    /// one table; a type without a table gives None, which GetStrikeBubble refuses.
    /// </summary>
    static Index GetIndex(BubbleType type) => type switch
    {
        BubbleType.Spark or BubbleType.SparkBall or BubbleType.ColorSparkBall1 or BubbleType.ColorSparkBall2
            or BubbleType.ColorSparkBall3 => Index.Spark,
        BubbleType.Fireball => Index.Fireball,
        BubbleType.LuckyPouch => Index.LuckyPouch,
        BubbleType.ColorSplash => Index.ColorSplash,
        BubbleType.MysteryHat => Index.MysteryHat,
        _ => Index.None,
    };

    [FailureValue(Neutral.Empty)]
    static List<float> GetPriorityRates(List<BubbleHandler> candidates, BubbleGrid grid,
        BubbleType type, Func<BubbleHandler, BubbleGrid, BubbleType, float>? getNeighborWeight)
    {
        ZelqLogger.Log("BubbleStrikeInfo.GetPriorityRates");
        var rates = new List<float>(candidates.Count);
        foreach (var candidate in candidates)
        {
            var details = new BubbleWeightDetails();
            var target = new Target(candidate, type);
            // The entry holds while the view shows the same bubbleInfo object. A change of
            // neighbours, cover or height alone keeps the stored weight until the cache is
            // cleared.
            if (!weightCache.TryGetValue(target, out var known) || !ReferenceEquals(known.Bubble, candidate.bubbleInfo))
                weightCache[target] = known = new(candidate.bubbleInfo, CalculateWeight(candidate, grid, type, getNeighborWeight, details));
            rates.Add(known.Weight);
            Record(candidate, known.Weight, details);
        }
        return rates;
    }

    static float CalculateWeight(
        BubbleHandler bubble, BubbleGrid grid, BubbleType type,
        Func<BubbleHandler, BubbleGrid, BubbleType, float>? getNeighborWeight, BubbleWeightDetails details)
    {
        // A view without a bubble gets a plain weight of 1, before anything below reads its info.
        if (Assertion.Check(bubble.bubbleInfo is not null,
            "BubbleStrikeInfo.CalculateNewWeight: Invalid matchableBubbleInfo") != ZelqConstants.Success)
            return 1;

        var info = bubble.bubbleInfo!;
        details.TypeWeight = GetBubbleWeight(type, info.Kind);
        // Without a function the factor stays at 1, but a function that finds no table returns 0
        // and so makes the whole weight 0.
        if (getNeighborWeight is not null)
            details.NeighborWeight = getNeighborWeight(bubble, grid, type);
        // An uncovered bubble keeps the factor 1. A cover counts by its own entry in the same
        // table as the bubbles.
        if (grid.GetCover(info.x, info.y).Live()?.bubbleInfo is { } cover)
            details.CoverWeight = GetBubbleWeight(type, cover.Kind);
        // Counts lines from CurHighY, starting at 1. With CurHighY at 12, a bubble at y 9 gets 4,
        // and one at y 2 would get 11 but is capped at 9.
        details.HeightWeight = Math.Min(Math.Abs(grid.CurHighY - info.y) + 1, MaxHeightWeight);
        // Type 10, neighbours 2, no cover and height 4 make 80. Negative products from the tables
        // become 0, so the draw never sees a negative weight.
        return Math.Max(0, details.TypeWeight * details.NeighborWeight * details.CoverWeight * details.HeightWeight);
    }

    /// <summary>
    /// Gives 0 when the tables aren't loaded, the strike type has no table or the kind isn't
    /// listed.
    /// </summary>
    static float GetBubbleWeight(BubbleType strikeType, BubbleType t)
    {
        ZelqLogger.Log("BubbleStrikeInfo.GetBubbleWeight");
        return state == BubbleStrikeState.Initialized && GetIndex(strikeType) is var index and not Index.None
            ? priorityMaps[(int)index].GetValueOrDefault(t) : 0;
    }

    /// <summary>The weight for neighbours of the same colour; for more of them than the table has, its first entry.</summary>
    static float AddAdditionalPriority(BubbleHandler bubble, BubbleGrid grid, BubbleType type)
    {
        ZelqLogger.Log("BubbleStrikeInfo.AddAdditionalPriority");
        // neighbors can be shorter than the index when loading stopped partway, so the length is
        // checked before the entry is read.
        if (GetIndex(type) is not (var index and not Index.None) || neighbors.Count <= (int)index
            || neighbors[(int)index] is not { Count: > 0 } weights
            || !TryGetSameNeighborBubbleColorCount(bubble, grid, out var count))
            return 0;
        // With the weights 1, 2 and 3, two neighbours give 3, while three give 1 again.
        return weights[count < weights.Count ? count : 0];
    }

    static bool TryGetSameNeighborBubbleColorCount(BubbleHandler bubble, BubbleGrid grid, out int count)
    {
        ZelqLogger.Log("BubbleStrikeInfo.TryGetSameNeighborBubbleColorCount");
        count = 0;
        if (bubble == null || grid == null || bubble.bubbleInfo is null)
            return false;

        var color = HasColor(bubble) ? bubble.bubbleInfo.c : -1;
        // Two-coloured bubbles are compared by their first colour only.
        foreach (var neighbor in grid.GetNeighborBubbles(bubble))
            if (neighbor.bubbleInfo is not null && HasColor(neighbor) && DuoColor.First(neighbor.bubbleInfo.c) == DuoColor.First(color))
                count++;
        return true;
    }

    /// <summary>
    /// Reads bubbleInfo without a check; callers make sure it isn't null.
    /// </summary>
    static bool HasColor(BubbleHandler bubble) =>
        bubble.bubbleInfo.Kind == BubbleType.Normal || PuzzleCtrl.IsColorType(bubble.bubbleInfo.t, ignoreMirror: false);
}
