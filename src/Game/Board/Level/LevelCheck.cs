/*
 * Looks for the first fault in a level record and returns it as a phrase for a log line, or null
 * when there is none. The public method tests the number, the presence of bubbles and the board
 * condition before it walks the single cells. LevelDataManager runs it on files and on server
 * answers, before it hands a level out.
 */
namespace Orbolo;

/// <summary>Whether a level record can be played at all. What makes a good level is another question.</summary>
public static class LevelCheck
{
    /// <summary>What is wrong, or null.</summary>
    /// <param name="levelNumber">The number that the level was asked for by; 0 for any.</param>
    [NonTryCatchable]
    public static string? FindFault(Data.Level level, int levelNumber = 0)
    {
        if (levelNumber != 0 && level.levelNumber != levelNumber)
            return $"it says that it is level {level.levelNumber}";
        if (level.bubbles is null or [])
            return "it has no bubble";
        return FindFault(level.boardCondition) ?? FindFault(level.bubbles, level.covers ?? []);
    }

    static string? FindFault(Data.BoardCondition? condition)
    {
        if (condition?.color is null or [])
            return "it has no colours";
        // Start colours may be missing altogether, but those given must lie in the same range as
        // the colours.
        if (condition.color.Concat(condition.startColor ?? []).Any(color => color is < 0 or >= (int)BubbleColor.Count))
            return "it has a colour that doesn't exist";
        if (condition.moveCount < 1)
            return "it has no moves";
        return condition.starScore is { Length: 3 } ? null : "it needs three star scores";
    }

    /// <summary>
    /// Bubbles put their cells into the set, then each cover takes its cell out. Remove therefore
    /// fails for a cover without a bubble and also for a second cover on the same cell.
    /// </summary>
    static string? FindFault(List<Data.Rizuzi> bubbles, List<Data.Rizuzi> covers)
    {
        var taken = new HashSet<Cell>(bubbles.Count);
        foreach (var bubble in bubbles)
            if (FindFault(bubble, isCover: false) is { } fault)
                return fault;
            else if (!taken.Add((bubble.x, bubble.y)))
                return $"two bubbles stand on cell ({bubble.x}, {bubble.y})";

        foreach (var cover in covers)
            if (FindFault(cover, isCover: true) is { } fault)
                return fault;
            else if (!taken.Remove((cover.x, cover.y)))
                return $"the cover on cell ({cover.x}, {cover.y}) has no bubble of its own";
        return null;
    }

    static string? FindFault(Data.Rizuzi entry, bool isCover)
    {
        var x = entry.x;
        var y = entry.y;
        var type = entry.Kind;
        if (y is < 0 or >= Coordinate.MaxHeight || x < 0 || x >= Coordinate.width - (y & 1))
            return $"there is no cell ({x}, {y})";
        // An enum variable can hold a number that no member has, so the type is looked up before
        // it is asked whether it is a cover.
        if (!Enum.IsDefined(type) || type == BubbleType.None)
            return $"cell ({x}, {y}) has the unknown type {entry.t}";
        if (PuzzleCtrl.IsCoverType(type) != isCover)
            return $"{type} on cell ({x}, {y}) is {(isCover ? "no cover" : "a cover")}";
        return null;
    }
}
