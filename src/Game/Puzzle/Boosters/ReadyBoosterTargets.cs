namespace Orbolo;

/// <summary>Draws the bubbles that boosters will replace.</summary>
static class ReadyBoosterTargets
{
    const int MaxDraws = 100;

    /// <summary>Less than this, by columns plus lines, is close.</summary>
    const int Spread = 3;

    /// <summary>Different places in a list, in chance order.</summary>
    [FailureValue(Neutral.Empty)]
    public static List<int> GetRandomIndices(int listCount, int count)
    {
        var random = new Random(Rng.NewSeed());
        return [.. Enumerable.Range(0, listCount).OrderBy(_ => random.Next()).Take(count)];
    }

    /// <summary>Places whose bubbles keep a distance, or any when there are too few.</summary>
    [FailureValue(Neutral.Empty)]
    public static List<int> GetNonAdjacentIndices(List<BubbleHandler> bubbles, int count)
    {
        var random = new Random(Rng.NewSeed());
        var chosen = new List<int>();
        for (var draw = 0; draw < MaxDraws && chosen.Count < count; draw++)
        {
            var index = random.Next(bubbles.Count);
            if (!chosen.Exists(other => IsAdjacent(bubbles[other], bubbles[index])))
                chosen.Add(index);
        }
        return chosen.Count == count ? chosen : GetRandomIndices(bubbles.Count, count);
    }

    public static bool IsAdjacent(BubbleHandler bubble1, BubbleHandler bubble2) =>
        Math.Abs(bubble1.bubbleInfo.x - bubble2.bubbleInfo.x) + Math.Abs(bubble1.bubbleInfo.y - bubble2.bubbleInfo.y) < Spread;

    /// <summary>Spread out where there is room for that.</summary>
    [NonTryCatchable]
    public static List<BubbleHandler> Draw(List<BubbleHandler> bubbles, int count, int fewest)
    {
        var indices = bubbles.Count <= fewest ? GetRandomIndices(bubbles.Count, count) : GetNonAdjacentIndices(bubbles, count);
        return indices.ConvertAll(index => bubbles[index]);
    }
}
