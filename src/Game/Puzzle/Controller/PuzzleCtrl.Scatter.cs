/*
 * Picks random plain bubbles, a fixed number for each group of lines, and makes them butterflies
 * or puts covers on them. Both ways filter the level's bubbles into candidates and let Scatter
 * draw from them. Butterflies come back as cells, while covers go straight into the caller's
 * dynamicCovers, keyed by cell index, so each later call skips the cells taken before. Covers also
 * avoid butterflies by looking at the grid, so these must already stand there when covers are
 * strewn.
 */
namespace Orbolo;

// Butterflies and covers that are strewn over the board, so many for each group of lines.
partial class PuzzleCtrl
{
    /// <summary>The cells that become butterflies.</summary>
    [FailureValue(Neutral.Empty)]
    public HashSet<Cell> GenerateButterfliesByLine(OrderedDictionary<int, Data.Rizuzi> dynamicCovers)
    {
        ZelqLogger.Log("PuzzleCtrl.GenerateButterfliesByLine");
        var candidates = GetButterflyCandidates(currentLevel, dynamicCovers);
        return [.. Scatter(candidates, currentLevel.butterflyLineGroupSize, currentLevel.butterfliesPerGroup)
            .Select(bubble => new Cell(bubble.x, bubble.y))];
    }

    /// <summary>
    /// A covered cell qualifies only if its cover is among ButterflySpawnAllowedCovers; an
    /// uncovered one needs just a plain bubble.
    /// </summary>
    [NonTryCatchable]
    static List<Data.Rizuzi> GetButterflyCandidates(Data.Level level, OrderedDictionary<int, Data.Rizuzi> covers) =>
        level.bubbles.FindAll(bubble =>
        IsPlainBubble(bubble)
            && (!covers.TryGetValue(Coordinate.PuzzleToIndex(bubble.x, bubble.y), out var cover)
                || ButterflySpawnAllowedCovers.Contains(cover.t)));

    /// <summary>How many butterflies every start of a level strews. The cells change, the number doesn't.</summary>
    [NonTryCatchable]
    public static int CountGeneratedButterflies(Data.Level level) =>
        Scatter(GetButterflyCandidates(level, CopyCovers(level)), level.butterflyLineGroupSize, level.butterfliesPerGroup).Count;

    /// <summary>By cell; copies, to which more are added.</summary>
    [NonTryCatchable]
    static OrderedDictionary<int, Data.Rizuzi> CopyCovers(Data.Level level)
    {
        var covers = new OrderedDictionary<int, Data.Rizuzi>();
        // A level without covers gives an empty map. Two covers on one cell would make Add throw.
        foreach (var cover in level.covers ?? [])
            covers.Add(Coordinate.PuzzleToIndex(cover.x, cover.y), new(cover));
        return covers;
    }

    /// <param name="lineGroupSize">Not used: the player's luck decides, see <see cref="DynamicDifficultyManager"/>.</param>
    public ZelqResult GenerateSparksByLine(OrderedDictionary<int, Data.Rizuzi> dynamicCovers, int lineGroupSize, int sparksPerGroup) =>
        GenerateDynamicCoversByLine(
            dynamicCovers, DynamicDifficultyManager.GetAdjustedSparkLineGroupSize(currentLevel), sparksPerGroup, BubbleType.Spark,
            SparkSpawnType.Dynamic);

    /// <summary>
    /// Unlike the sparks, these use lineGroupSize as it is passed in.
    /// </summary>
    public ZelqResult GenerateColorSplashByLine(OrderedDictionary<int, Data.Rizuzi> dynamicCovers, int lineGroupSize, int sparksPerGroup) =>
        GenerateDynamicCoversByLine(dynamicCovers, lineGroupSize, sparksPerGroup, BubbleType.ColorSplash, SparkSpawnType.Dynamic);

    public ZelqResult GenerateDynamicCoversByLine(
        OrderedDictionary<int, Data.Rizuzi> dynamicCovers, int lineGroupSize, int coversPerGroup, BubbleType coverType,
        SparkSpawnType spawnType)
    {
        ZelqLogger.Log($"PuzzleCtrl.GenerateDynamicCoversByLine for {coverType}");
        var candidates = currentLevel.bubbles.FindAll(bubble => IsPlainBubble(bubble)
            && !dynamicCovers.ContainsKey(Coordinate.PuzzleToIndex(bubble.x, bubble.y))
            && grid.Get(bubble.x, bubble.y).Live() is not { bubbleInfo.Kind: BubbleType.Butterfly });
        // The drawn list is complete before the first Add, so the map can grow here. In a cover
        // made this way c holds the spawn type, not a colour.
        foreach (var bubble in Scatter(candidates, lineGroupSize, coversPerGroup))
            dynamicCovers.Add(Coordinate.PuzzleToIndex(bubble.x, bubble.y), new(bubble) { c = (int)spawnType, t = (int)coverType });
        return ZelqResult.Success;
    }

    /// <summary>
    /// A Normal bubble can still be a duo, when c is above 9 and isn't RandomColor. Bubbles whose
    /// colour is yet to be drawn stay in.
    /// </summary>
    static bool IsPlainBubble(Data.Rizuzi bubble) => bubble.Kind == BubbleType.Normal && !IsDuoBubble(bubble);

    /// <summary>Draws so many of each group of lines. The groups are counted from the lowest candidate up.</summary>
    [NonTryCatchable]
    static List<Data.Rizuzi> Scatter(List<Data.Rizuzi> candidates, int lineGroupSize, int perGroup)
    {
        // A group size of 0 would divide by zero below, and Max throws on an empty list.
        if (lineGroupSize < 1 || perGroup < 1 || candidates.Count == 0)
            return [];

        // y grows downward, so the largest y is the lowest line.
        var lowest = candidates.Max(bubble => bubble.y);
        var drawn = new List<Data.Rizuzi>();
        foreach (var group in candidates.GroupBy(bubble => (lowest - bubble.y) / lineGroupSize).OrderBy(group => group.Key))
            drawn.AddRange(CollectionExtension.Shuffle(group).Take(perGroup));
        return drawn;
    }
}
