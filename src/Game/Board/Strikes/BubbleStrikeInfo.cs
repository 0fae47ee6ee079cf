/*
 * Loads one priority table per kind of strike and draws targets by weight. Initialize fills
 * priorityMaps and neighbors, which the weighing code reads by the number of the kind, so it has
 * to succeed before weights mean anything. GetStrikeBubble drops the bubbles that pop anyway, has
 * the rest weighed and draws until one is accepted. Without loaded tables the weights are 0, and
 * the draw falls back to the first candidate or to none.
 */
namespace Orbolo;

/// <summary>
/// Only Initialized lets the tables be used. Failed also stands while a load is under way, and a
/// later Initialize tries again from there.
/// </summary>
public enum BubbleStrikeState
{
    NotYet = 0,
    Initialized = 1,
    Failed = 2,
}

/// <summary>Chooses the bubble that a spark, a fireball or their like strikes: by chance, with weights from tables.</summary>
public static partial class BubbleStrikeInfo
{
    /// <summary>
    /// The values are positions in filNames, priorityMaps and neighbors. A new kind needs its
    /// number, its file name at the same position and a case in GetIndex.
    /// </summary>
    enum Index
    {
        None = -1,
        Spark = 0,
        Fireball = 1,
        LuckyPouch = 2,
        ColorSplash = 3,
        MysteryHat = 4,
        Count = 5,
    }

    /// <summary>The tables, in the order of the kinds.</summary>
    public static readonly IReadOnlyList<string> filNames =
        ["StrikePrioritySparkSO", "StrikePriorityFireballSO", "StrikePriorityLuckyPouchSO", "StrikePriorityColorSplashSO",
            "StrikePriorityMysteryHatSO"];

    /// <summary>
    /// Keeps a bubble and its weight together while drawn ones are taken out of the list.
    /// </summary>
    sealed record WeightedBubble(BubbleHandler Bubble, float Weight);

    static BubbleStrikeState state;
    static readonly List<List<float>> neighbors = new(5);
    static readonly List<Dictionary<BubbleType, float>> priorityMaps = new(5);

    public static BubbleStrikeState State => state;

    public static ZelqResult Initialize(bool isForceUpdate = false)
    {
        ZelqLogger.Log("BubbleStrikeInfo.Initialize");
        if (state == BubbleStrikeState.Initialized && !isForceUpdate)
            return ZelqResult.Success;

        // Set before the loop, so that an early return leaves Failed behind instead of an older
        // success.
        state = BubbleStrikeState.Failed;
        // The tables are appended in turn, so leftovers from an earlier load would shift every
        // position.
        neighbors.Clear();
        priorityMaps.Clear();
        foreach (var name in filNames)
        {
            if (DataFile.Load(name) is not { } text || !Json.Fields.TryRead<BubbleStrikePrioritySO>(text, out var table))
            {
                DebugWrapper.LogError($"BubbleStrickInfo.Initialize::{name} not found in Resources!");
                return ZelqResult.Failure;
            }
            PreCachingScriptableData(table!);
        }
        state = BubbleStrikeState.Initialized;
        ZelqLogger.Log($"BubbleStrikeInfo.Initialize::state:{state}");
        return ZelqResult.Success;
    }

    /// <summary>
    /// Adds exactly one entry to each list, which keeps both in step with the order of filNames.
    /// </summary>
    static ZelqResult PreCachingScriptableData(BubbleStrikePrioritySO table)
    {
        ZelqLogger.Log("BubbleStrikeInfo.PreCachingScriptableData");
        var priorities = new Dictionary<BubbleType, float>();
        // If a type is listed twice, the first entry counts.
        foreach (var entry in table.priorityEntryList)
            priorities.TryAdd(entry.type, entry.priorityValue);
        neighbors.Add([.. table.neighborWeight]);
        priorityMaps.Add(priorities);
        return ZelqResult.Success;
    }

    /// <param name="nextMatchBubbles">What pops anyway.</param>
    /// <param name="fairyBubbleHeight">Doesn't matter.</param>
    /// <param name="checkAlreadyContainFunc">Whether a bubble that was drawn is taken already.</param>
    public static BubbleHandler? GetStrikeBubble(
        BubbleType type, List<BubbleHandler> bubbles, List<List<BubbleHandler>> nextMatchBubbles, BubbleGrid bubbleGrid,
        int fairyBubbleHeight,
        Func<BubbleHandler, List<List<BubbleHandler>>, bool>? checkAlreadyContainFunc)
    {
        ZelqLogger.Log("BubbleStrikeInfo.GetStrikeBubble");
        if (DebugWrapper.CheckAssert(GetIndex(type) != Index.None, () => $"BubbleStrikeInfo.GetStrikeBubble::invalid type:{type})"))
            return null;

        var excluded = nextMatchBubbles.SelectMany(group => group).ToHashSet();
        var candidates = bubbles.FindAll(bubble => !excluded.Contains(bubble));
        if (candidates.Count == 0)
            return null;

        var rates = GetPriorityRates(candidates, bubbleGrid, type, AddAdditionalPriority);
        // Relies on rates having the same order and length as candidates.
        var weighted = candidates.Select((bubble, i) => new WeightedBubble(bubble, rates[i])).ToList();
        // Each round removes the bubble it drew, so the loop ends even if all are refused, and
        // then there is no target.
        while (weighted.Count > 0)
        {
            var index = GetPriorityIndexFromWeightedList(weighted, type, out var selected);
            // Only a mystery hat without any weight left gets here.
            if (index < 0)
                return null;
            weighted.RemoveAt(index);
            if (checkAlreadyContainFunc?.Invoke(selected!, nextMatchBubbles) == true)
                continue;
            DebugTargetBubbleLog(selected);
            return selected;
        }
        return null;
    }

    /// <summary>Draws by weight. Without any weight the first one is struck, but a mystery hat finds no target.</summary>
    static int GetPriorityIndexFromWeightedList(List<WeightedBubble> weighted, BubbleType type, out BubbleHandler? selected)
    {
        selected = null;
        var total = weighted.Sum(candidate => candidate.Weight);
        // The weights lie end to end and the draw picks the stretch it falls into. For 1, 3 and 6
        // the total is 10; a draw of 3.5 passes the sum 1 and stops at 4, which is the second
        // bubble.
        if (total > 0)
        {
            var drawRate = Rng.Range(0, total);
            var sum = 0f;
            for (var i = 0; i < weighted.Count; i++)
            {
                sum += weighted[i].Weight;
                if (drawRate > sum)
                    continue;
                selected = weighted[i].Bubble;
                return i;
            }
            // The total and the running sum can round differently, so a draw near the top may pass
            // the last sum. The choice then goes on as if there were no weights.
            DebugWrapper.LogWarning(
                $"BubbleStrikeInfo.GetPriorityIndexFromWeightedList : Invalid drawRate : {drawRate}, totalRate : {total}");
        }
        if (type == BubbleType.MysteryHat)
            return -1;
        // Needs a list that isn't empty, which the caller's loop ensures.
        selected = weighted[0].Bubble;
        return 0;
    }
}
