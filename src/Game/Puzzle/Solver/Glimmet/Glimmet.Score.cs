/*
 * Turns a landing into one number: points for what is cleared or touched plus points for what
 * falls afterwards. CalculateScore empties cachedMatchedBubbles, lets the colour match or the
 * item's area fill it, and then hands it to CalcDropScores, so these steps can't change places.
 * The point lookups at the end serve both ways and read the configuration's priorities.
 */
namespace ZelqModule.Glimmet;

// What a landing would achieve.
public static partial class Glimmet
{
    /// <summary>Cells that count as gone, for what falls after them.</summary>
    static readonly HashSet<Cell> cachedMatchedBubbles = [];

    /// <param name="matchList">What an item ball reaches; null for a bubble.</param>
    [FailureValue(-1e9f)]
    public static float CalculateScore(Cell landing, int shotColor, List<Cell>? matchList)
    {
        cachedMatchedBubbles.Clear();
        var points = matchList is null ? GetMatchedBubbles(landing, shotColor) : ScoreArea(matchList);
        return points + CalcDropScores(landing, cachedMatchedBubbles);
    }

    /// <summary>
    /// Collects first and scores after, so a cell reached by several blasts counts once. Blasts go
    /// one step: a bubble caught by one sets off its own only if it lies in the area itself.
    /// </summary>
    static int ScoreArea(List<Cell> area)
    {
        foreach (var cell in area)
        {
            if (getFromGrid!(cell) is not { IsNull: false } bubble)
                continue;
            cachedMatchedBubbles.Add(cell);
            foreach (var near in GetExplodeRangePoint(cell, GetPriority(bubble.t)?.explodeRange ?? ExplodeRange.ALONE))
                if (!getFromGrid(near).IsNull)
                    cachedMatchedBubbles.Add(near);
        }
        var points = 0;
        foreach (var cell in cachedMatchedBubbles)
        {
            // Only a missing or worthless cover is read as 1 here. Cover 3 over bubble 0 gives 0,
            // where Sum would give 3.
            var cover = GetCoverAdditionalPoint(cell, isSameColor: true, canMatch: true, isNeighbor: false);
            points += GetBubbleAdditionalPoint(cell, isSameColor: true, canMatch: true, isNeighbor: false) * (cover == 0 ? 1 : cover);
        }
        return points;
    }

    [FailureValue(0)]
    public static float CalcDropScores(Cell landing, HashSet<Cell> matchedCells)
    {
        // Without a cleared cell nothing can come loose, so the drop search is spared.
        if (matchedCells.Count == 0 || getPriorityDropScore is null || getDropBubbles!(landing, matchedCells) is not { Count: > 0 } falling)
            return 0;

        // Cover and bubble of a falling cell are counted separately, each under its own type.
        var counts = new Dictionary<int, int>();
        foreach (var cell in falling)
            foreach (var info in new ReadOnlySpan<ConvertedInfo>([getCoverFromGrid!(cell), getFromGrid!(cell)]))
                if (!info.IsNull)
                    counts[info.t] = counts.GetValueOrDefault(info.t) + 1;

        var configuration = GlimmetConfiguration.Instance!;
        // The bonus goes by falling cells, not by covers and bubbles. Many of one type are worth
        // more than the same number mixed: at weight 0.1, five of a type worth 2 give 1.5 * 10 =
        // 15, ten give 2 * 20 = 40.
        var score = falling.Count >= configuration.dropBubbleCount ? configuration.dropBubbleScore : 0;
        foreach (var (type, count) in counts)
            score += (configuration.dropBubbleWeightValue * count + 1) * (getPriorityDropScore(type) * count);
        return score;
    }

    /// <summary>A type that the configuration lacks is its mistake.</summary>
    static BubblePriority? GetPriority(int type)
    {
        if (GlimmetConfiguration.Instance!.priorityTable.TryGetValue(type, out var priority))
            return priority;
        Debugger.Warning($"Glimmet: the configuration has no priority for the bubble type {type}.");
        return null;
    }

    /// <summary>
    /// No cover gives 0, which the callers read as a factor of 1. Covers are scored by the first
    /// entry of their lists.
    /// </summary>
    public static int GetCoverAdditionalPoint(Cell cell, bool isSameColor, bool canMatch, bool isNeighbor) =>
        getCoverFromGrid!(cell) is { IsNull: false } cover
            ? GetPriority(cover.t)?.GetAdditionalPoint(canMatch, isSameColor, life: 0, isNeighbor) ?? ZelqConstants.Fail
            : 0;

    /// <summary>
    /// The cell must hold a bubble; the callers here check that first.
    /// </summary>
    public static int GetBubbleAdditionalPoint(Cell cell, bool isSameColor, bool canMatch, bool isNeighbor) =>
        getFromGrid!(cell) is var bubble
            ? GetPriority(bubble.t)?.GetAdditionalPoint(canMatch, isSameColor, bubble.c, isNeighbor) ?? ZelqConstants.Fail
            : 0;

    /// <summary>
    /// The first three values double as the distance in cells, so their numbers must stay 1 to 3.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    public static List<Cell> GetExplodeRangePoint(Cell cell, ExplodeRange range) => range switch
    {
        ExplodeRange.EXPLODE_1 or ExplodeRange.EXPLODE_2 or ExplodeRange.EXPLODE_3 => getNeighborPoints!(cell, (int)range),
        ExplodeRange.HORIZONTAL_1 => getBubbleHorizontalArea!(cell),
        ExplodeRange.LEFT_UP => getBubbleLeftUpArea!(cell),
        ExplodeRange.RIGHT_UP => getBubbleRightUpArea!(cell),
        _ => [],
    };
}
