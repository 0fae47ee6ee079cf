namespace Orbolo;

// From level 101 on the lowest lines have one colour less, so that the first shots find more.
partial class PuzzleCtrl
{
    /// <summary>Lines below <see cref="applyY"/> take their random colours from <see cref="reducedColors"/>.</summary>
    public readonly record struct DynamicDifficultyInfo(List<int> reducedColors, int applyY)
    {
        public const int ApplyLevelNumber = 101;

        public List<int> ColorsOf(int y, List<int> originalColors) => y > applyY ? reducedColors : originalColors;
    }

    /// <summary>The most lines that lose a colour.</summary>
    const int MaxReducedLines = 13;

    public DynamicDifficultyInfo GetDynamicDifficultyInfo()
    {
        ZelqLogger.Log("PuzzleCtrl.GetDynamicDifficultyInfo");
        if (currentLevel.levelNumber < DynamicDifficultyInfo.ApplyLevelNumber)
            return new([.. currentLevel.boardCondition.color], 0);

        boardHeight = currentLevel.bubbles.Max(bubble => bubble.y) + 1;
        var randomCount = currentLevel.bubbles.Count(bubble => bubble.c == BubbleHandler.RandomColor);
        var reducedLineCount = Math.Clamp(GetReduceColorApplyHeight() + randomCount / 10, 0, MaxReducedLines);
        return new(GetReduceColors(), boardHeight - 1 - reducedLineCount);
    }

    [FailureValue(0)]
    public int GetReduceColorApplyHeight() =>
        currentLevel.levelNumber < DynamicDifficultyInfo.ApplyLevelNumber
        ? 0
        : boardHeight switch { < 16 => 3, < 21 => 4, < 31 => 5, _ => 6 };

    /// <summary>The colours without one of those that the launcher doesn't start with.</summary>
    public List<int> GetReduceColors()
    {
        List<int> colors = [.. currentLevel.boardCondition.color];
        if (currentLevel.levelNumber < DynamicDifficultyInfo.ApplyLevelNumber || colors.Count <= 2)
            return colors;

        var others = new List<int>(colors);
        foreach (var color in (currentLevel.boardCondition.startColor ?? []).Take(2))
            others.Remove(color);
        if (others.Count > 0)
            colors.Remove(others[Rng.Range(0, others.Count)]);
        return colors;
    }
}
