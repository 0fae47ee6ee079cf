namespace Orbolo;

// Painting bubbles in a colour that helps the player: one that is about to be shot and that is there to be hit.
partial class PuzzleCtrl
{
    /// <summary>Paints all around the hit. The records change when the target is chosen, the looks when the fairy arrives.</summary>
    public ZelqResult ChangeColorWithColorSplash(BubbleHandler? hitBubble, bool isChangeWithEffct)
    {
        if (hitBubble == null)
            return ZelqResult.Success;

        var color = hitBubble.bubbleInfo.c;
        var hasColor = !isChangeWithEffct && (Instance == null || TrySelectValidatedChangeColor(out color));
        foreach (var point in Coordinate.GetNeighborsByCount(CellOf(hitBubble), 2))
        {
            if (grid.Get(point).Live() is not { } bubble || !IsChangeColorWithBubble(bubble.bubbleInfo.Kind))
                continue;
            if (isChangeWithEffct)
            {
                bubble.ChangeColorSplash(effectContainer);
                continue;
            }
            if (hasColor)
                bubble.bubbleInfo.c = color;
            if (bubble.bubbleInfo.Kind == BubbleType.Jar)
                bubble.bubbleInfo.Kind = BubbleType.Normal;
        }
        return ZelqResult.Success;
    }

    public static bool IsChangeColorWithBubble(BubbleType type) => IsColorSparkBall(type) || type is
        BubbleType.Normal or BubbleType.GhostEnable or BubbleType.GhostDisable or BubbleType.Jar
        or BubbleType.Plus or BubbleType.Minus or BubbleType.Paint or BubbleType.Butterfly;

    public bool TrySelectValidatedChangeColor(out int color)
    {
        color = 0;
        return TrySelectChangeColorByNextShooter(out var candidate) && TryValidateChangeColor(candidate, out color);
    }

    /// <summary>One of the launcher's colours. With three slots all splashes of a move choose the same.</summary>
    public bool TrySelectChangeColorByNextShooter(out int color)
    {
        if (shooter.Live()?.bubbleInfo is not { } current)
            return TryGetFallbackChangeColor(out color);

        var options = new List<int> { current.c };
        if (isTripleSwap)
        {
            Rng.Seed(moveCount);
            if (NextShooterColor is { } next)
                options.Add(next);
        }
        color = options[Rng.Range(0, options.Count)];
        return true;
    }

    /// <summary>Replaces a colour that the lowest lines lack.</summary>
    public bool TryValidateChangeColor(int color, out int selected)
    {
        selected = color;
        var remain = grid.GetRemainColor(calculateColorLineCount);
        if (remain.Count == 0)
            return TryGetFallbackChangeColor(out selected);
        if (!remain.Contains(color))
            selected = remain[Rng.Range(0, remain.Count)];
        return true;
    }

    /// <summary>Any colour of the board, else of the level.</summary>
    public bool TryGetFallbackChangeColor(out int color)
    {
        color = 0;
        IReadOnlyList<int> colors = grid == null ? [] : grid.GetRemainColor(calculateColorLineCount);
        if (colors.Count == 0)
            colors = currentLevel?.boardCondition.color ?? [];
        if (colors.Count == 0)
            return false;
        color = colors[Rng.Range(0, colors.Count)];
        return true;
    }

    [FailureValue(Member = nameof(color))]
    public int ValidateChangeColor(int color) => TryValidateChangeColor(color, out var selected) ? selected : color;
}
