namespace Orbolo;

// Bubbles with wings, and butterflies, find a new place on the board.
partial class PuzzleCtrl
{
    /// <summary>The wings of a booster that was placed at the start.</summary>
    const int BoosterWing = 1;

    public ZelqResult StartFly(List<BubbleSet> wingBubbleSets)
    {
        var boosters = wingBubbleSets.FindAll(static set => set.Cover.Live() is { bubbleInfo.c: BoosterWing });
        var others = wingBubbleSets.FindAll(static set => set.Cover.Live() is not { bubbleInfo.c: BoosterWing });
        if (others.Count > 0)
            StartRoutine(CoFlyWings(others, Shuffled(FindLandingPoints())));
        if (boosters.Count > 0)
            StartRoutine(CoFlyWings(boosters, grid.GetReadyBoosterArea(boosters.Count)));
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    List<Cell> FindLandingPoints() => grid.GetReachableEdgePoints(false) is { Count: > 0 } points
        ? points
        : grid.GetReachableEdgePoints(true);

    /// <summary>By a generator of its own, so that a level which is restored goes on as it would have.</summary>
    [NonTryCatchable]
    static List<Cell> Shuffled(List<Cell> points) => [.. points.Shuffle(new Random(Rng.NewSeed()))];

    /// <summary>They stand on their cells at once; their views follow.</summary>
    public IEnumerator CoFlyWings(List<BubbleSet> wingBubbleSets, List<Cell> points)
    {
        for (var i = 0; i < wingBubbleSets.Count; i++)
        {
            if (points.Count == 0 && GetNewPoints(wingBubbleSets) is { } more)
                points = more;
            if (points.Count == 0)
            {
                foreach (var lost in wingBubbleSets.Skip(i))
                {
                    BubblePoolManager.Instance.Abandon(lost.Rizuzi);
                    BubblePoolManager.Instance.Abandon(lost.Cover);
                }
                yield break;
            }
            var (bubble, cover) = wingBubbleSets[i];
            var target = ChooseLanding(bubble, points);
            points.Remove(target);
            StartRoutine(bubble.CoFly(PlaceFlyer(bubble, cover, target, i), cover));
        }
        yield return null;
    }

    /// <summary>A colour bubble likes to land beside its colour.</summary>
    [NonTryCatchable]
    Cell ChooseLanding(BubbleHandler bubble, List<Cell> points) =>
        IsColorType(bubble.bubbleInfo.t, ignoreMirror: false) && grid.GetPointNearSameColor(points, bubble.bubbleInfo.c) is [var near, ..]
        ? near
        : points[0];

    /// <summary>
    /// Answers with the way from where the bubble is seen to its cell,
    /// in front of the board. Later ones pass in front of earlier ones.
    /// </summary>
    [NonTryCatchable]
    Vector3[] PlaceFlyer(BubbleHandler bubble, BubbleHandler? cover, Cell target, int index)
    {
        var bubblePosition = bubble.transform.Position;
        var coverPosition = cover.Live()?.transform.Position ?? default;
        grid.Set(target, bubble, isMoveShooter: false);
        bubble.transform.Position = bubblePosition;
        bubble.state = BubbleState.Fly;
        if (cover != null)
        {
            grid.SetCover(target, cover);
            cover.transform.Position = coverPosition;
            cover.state = BubbleState.Fly;
        }

        var start = bubble.transform.LocalPosition;
        var end = Coordinate.PuzzleToWorld(target);
        var middle = (start + end) / 2;
        middle.X = Math.Clamp(Rng.Range(middle.X - 3, middle.X + 3), minX, maxX);
        var depth = new Vector3(0, 0, 1 - 3 * index);
        return [start + depth - 3 * Vector3.UnitZ, middle + depth - 6 * Vector3.UnitZ, end + depth - 3 * Vector3.UnitZ];
    }

    /// <summary>When more bubbles fly than there were places.</summary>
    public List<Cell>? GetNewPoints(List<BubbleSet> wingBubbleSets)
    {
        var points = FindLandingPoints();
        return DebugWrapper.CheckAssert(points.Count > 0, () => DescribeLostFlight(wingBubbleSets)) ? null : Shuffled(points);
    }

    [NonTryCatchable]
    string DescribeLostFlight(List<BubbleSet> wingBubbleSets)
    {
        var shot = moveShooter.Live()?.bubbleInfo is { } info
            ? $"Type:{info.Kind}, Color:{info.c}, Pos:({info.x},{info.y})"
            : "N/A";
        var states = grid.AllBubbles(0).Concat(grid.AllCovers(false))
            .GroupBy(static view => view.state).Select(static group => $"{group.Key}: {group.Count()}");
        return "PuzzleCtrl.GetNewPoints::GetReachableEdgePoints returns empty list.\n"
            + $"Level: {currentLevel.levelNumber}, Moves Left: {remainCount}, Shooter: [{shot}]\n"
            + $"WingBubbles to fly: {wingBubbleSets.Count}\n"
            + $"All item states on grid: [{string.Join(", ", states)}]";
    }
}
