/*
 * Finds the bubbles that a booster may replace, ranks them, and puts a booster in the place of
 * one. GetCanReadyBoosterBubbles scans the lowest line and the lines above it separately, both
 * through FindBoosterCandidates, which sorts by GetBoosterPriority. GetAllCombinations lists the
 * possible choices of a given size from a list. SetReadyBoosterBubble then makes the swap, giving
 * the old bubble and its cover back to the pool.
 */
namespace Orbolo;

// Which bubbles the boosters that were chosen before the level may replace.
partial class BubbleGrid
{
    /// <summary>Lines above the lowest one that count as the middle.</summary>
    const int MiddleLines = 9;

    public (List<BubbleHandler> Bottom, List<BubbleHandler> Middle) GetCanReadyBoosterBubbles() =>
        (FindBoosterCandidatesInBottomRow(), FindBoosterCandidatesInMiddleArea());

    /// <summary>
    /// Both bounds are the same, so just the line CurHighY is scanned.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    List<BubbleHandler> FindBoosterCandidatesInBottomRow() => FindBoosterCandidates(CurHighY, CurHighY);

    [FailureValue(Neutral.Empty)]
    List<BubbleHandler> FindBoosterCandidatesInMiddleArea() => FindBoosterCandidates(CurHighY - 1, Math.Max(0, CurHighY - MiddleLines));

    /// <summary>The best ones first; equal ones from the lowest line up and from the left.</summary>
    [NonTryCatchable]
    List<BubbleHandler> FindBoosterCandidates(int fromY, int toY)
    {
        // One list for each priority from 0 to 3. Joining them in order keeps the scan order among
        // equals.
        List<BubbleHandler>[] byPriority = [[], [], [], []];
        for (var y = fromY; y >= toY; y--)
            for (var x = 0; x < rows; x++)
                if (Get(x, y).Live() is { } bubble && GetBoosterPriority(bubble.bubbleInfo, GetCover(x, y)) is var priority and >= 0)
                    byPriority[priority].Add(bubble);
        return [.. byPriority.SelectMany(found => found)];
    }

    /// <summary>
    /// Lower is better, and -1 rules the bubble out. A cover decides which pair of tests applies:
    /// Metal without a cover gets 0, but under Leaves it gets -1, because the tests for covered
    /// bubbles accept only Normal.
    /// </summary>
    [NonTryCatchable]
    static int GetBoosterPriority(Data.Rizuzi bubble, BubbleHandler? cover)
    {
        if (cover == null)
            return IsFirstPriorityForReadyBooster(bubble) ? 0 : IsSecondPriorityForReadyBooster(bubble) ? 1 : -1;
        return IsThirdPriorityForReadyBooster(bubble, cover.bubbleInfo) ? 2
            : IsFourthPriorityForReadyBooster(bubble, cover.bubbleInfo) ? 3
            : -1;
    }

    /// <summary>
    /// A plain bubble gets in here only with RandomColor; with another colour it falls to the
    /// second priority.
    /// </summary>
    static bool IsFirstPriorityForReadyBooster(Data.Rizuzi bubble)
    {
        if (DebugWrapper.CheckAssert(bubble is not null, () => "BubbleGrid.IsFirstPriority::bubble is null"))
            return false;
        return bubble.Kind is
            BubbleType.Metal or BubbleType.Ice or BubbleType.BlackHole or BubbleType.Morph or BubbleType.Wood or BubbleType.Balloon
            or BubbleType.Bulb or BubbleType.BlackHoleEnable or BubbleType.BlackHoleDisable or BubbleType.Paint
            || IsPlain(bubble) && bubble.c == BubbleHandler.RandomColor;
    }

    static bool IsSecondPriorityForReadyBooster(Data.Rizuzi bubble)
    {
        if (DebugWrapper.CheckAssert(bubble is not null, () => "BubbleGrid.IsSecondPriority::bubble is null"))
            return false;
        return IsPlain(bubble) && bubble.c != BubbleHandler.RandomColor;
    }

    /// <summary>
    /// Wider than the tests for covered bubbles, which leave out Duo and both ghosts.
    /// </summary>
    static bool IsPlain(Data.Rizuzi bubble) =>
        bubble.Kind is BubbleType.Normal or BubbleType.Duo or BubbleType.GhostEnable or BubbleType.GhostDisable;

    static bool IsThirdPriorityForReadyBooster(Data.Rizuzi? bubble, Data.Rizuzi? cover) =>
        bubble?.Kind == BubbleType.Normal && cover is not null && cover.Kind is
            BubbleType.ShutterOpen or BubbleType.ShutterClose or BubbleType.Leaves or BubbleType.Wing
            or BubbleType.SpiderWeb or BubbleType.Mud;

    static bool IsFourthPriorityForReadyBooster(Data.Rizuzi? bubble, Data.Rizuzi? cover) =>
        bubble?.Kind == BubbleType.Normal && cover is not null && cover.Kind is BubbleType.Spark or BubbleType.ColorSplash;

    /// <summary>Every choice of so many of the cells, each in their order; those with earlier cells come first.</summary>
    [FailureValue(Neutral.Empty)]
    public static List<List<T>> GetAllCombinations<T>(IReadOnlyList<T> possiblePoints, int sourceCount)
    {
        // Of A, B and C, two at a time, this gives AB, AC and BC. A count of 0 gives a single
        // empty choice, and a count above the number of points gives none.
        List<List<T>> combinations = [];
        Extend([], from: 0);
        return combinations;

        void Extend(List<T> chosen, int from)
        {
            if (chosen.Count == sourceCount)
            {
                // The list can be kept without a copy, because each call of Extend receives one of
                // its own.
                combinations.Add(chosen);
                return;
            }
            // Going on from i + 1 means that no cell is taken twice and no choice returns in
            // another order.
            for (var i = from; i < possiblePoints.Count; i++)
                Extend([.. chosen, possiblePoints[i]], i + 1);
        }
    }

    /// <summary>Puts a booster in the place of a bubble. It arrives with wings.</summary>
    public ZelqResult SetReadyBoosterBubble(BubbleHandler bubble, BubbleHandler pointBubble)
    {
        // The cell and the position are read from pointBubble before it goes back to the pool.
        var x = pointBubble.bubbleInfo.x;
        var y = pointBubble.bubbleInfo.y;
        ClearStaleReference(bubble, x, y);
        bubble.transform.SetParent(transform);
        bubble.transform.LocalPosition = pointBubble.transform.LocalPosition;
        bubble.bubbleInfo.x = x;
        bubble.bubbleInfo.y = y;
        bubble.Name = "bubble";
        // Takes the old bubble out of the grid before it is abandoned, so the grid never holds a
        // view that the pool has back.
        grid[x, y] = bubble;
        BubblePoolManager.Instance.Abandon(pointBubble);

        // The cell has to be free of its old cover before the wings are created on it, as Wing is
        // itself a kind of cover.
        if (GetCover(x, y).Live() is { } cover)
        {
            BubblePoolManager.Instance.Abandon(cover);
            gridCover[x, y] = null;
        }
        Create(new((int)BubbleType.Wing, x, y, 1), colors: null, reducedColors: null, randomAssistsInfo: null, isReadyRandBubble: false);
        return ZelqResult.Success;
    }
}
