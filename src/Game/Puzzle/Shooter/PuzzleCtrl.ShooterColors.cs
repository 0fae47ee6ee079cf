namespace Orbolo;

// The colour of the next bubble for the launcher.
partial class PuzzleCtrl
{
    /// <summary>The colours of the level's script first, then one of the given; one that is there twice has twice the chance.</summary>
    [FailureValue(Member = nameof(GetDefaultColorForGetRandomNextShooterColorException))]
    public int GetRandomNextShooterColor(List<int>? colors)
    {
        var current = shooter.Live()?.bubbleInfo?.c;
        if (DebugWrapper.CheckAssert(colors is not null, static () => "PuzzleCtrl.GetRandomNextShooterColor : colors is null"))
            return current ?? 0;
        if (TryTakeStartColor(out var picked) || TryPickColorAvoidingInserted(colors, out picked))
            return picked;
        if (colors.Count == 0)
            return GetDefaultColorForGetRandomNextShooterColorException();

        picked = colors[Rng.Range(0, colors.Count)];
        if (picked != current)
            return picked;
        foreach (var color in colors)
            if (color != current)
                return color;
        return picked;
    }

    /// <summary>The record of the next bubble; its colour comes from the level's script or is drawn.</summary>
    Data.Rizuzi InitNextShooter(List<int> colors) => new()
    {
        Kind = BubbleType.Normal,
        c = TryTakeStartColor(out var color) ? color : GetRandomNextShooterColor([.. colors]),
    };

    /// <summary>The first bubbles of a level may have fixed colours, each used once.</summary>
    bool TryTakeStartColor(out int color)
    {
        color = 0;
        if (currentLevel.boardCondition.startColor is not { } startColor || shooterBubbleCreateCount >= startColor.Length)
            return false;
        color = startColor[shooterBubbleCreateCount++];
        return true;
    }

    /// <summary>What was just put into the recycler doesn't come straight back, if there is enough to choose from.</summary>
    public bool TryPickColorAvoidingInserted(List<int>? colors, out int picked)
    {
        picked = 0;
        if (recyclerInsertedColor is not { } inserted || colors is not { Count: >= MinColorsToAvoidInsertedColor } || shooter == null)
            return false;
        var current = shooter.bubbleInfo.c;
        var candidates = colors.FindAll(color => color != inserted && color != current);
        if (candidates.Count == 0)
            return false;
        picked = candidates[Rng.Range(0, candidates.Count)];
        return true;
    }

    [FailureValue(0)]
    public static int GetDefaultColorForGetRandomNextShooterColorException()
    {
        var colors = Coordinate.PC.grid.GetRemainColor(Coordinate.PC.calculateColorLineCount);
        return colors.Count == 0 ? 0 : colors[Rng.Range(0, colors.Count)];
    }
}
