using System.Text.RegularExpressions;

namespace Orbolo.Content;

/// <summary>Runs the rules of level design over a set, and tells where in which file a level breaks one.</summary>
static partial class LevelRules
{
    /// <summary>The first cell that a finding names.</summary>
    [GeneratedRegex(@"\b(?<x>\d+),(?<y>\d+)\b")]
    private static partial Regex Cell();

    /// <summary>What makes a level invalid.</summary>
    public static IEnumerable<ContentException> FindFaults(string file, Data.Level level) =>
        Find(file, level, ValidationGroupType.CritLevel).Select(finding => new ContentException(file, finding.Line, finding.Text))
            .Concat(HasRedBesidePink(level) ? [new(file, 1, "red and pink look too alike in a level of up to four colours")] : []);

    static bool HasRedBesidePink(Data.Level level) =>
        level.boardCondition.color is { Length: <= 4 } colors && colors.Contains((int)BubbleColor.Red)
        && colors.Contains((int)BubbleColor.Pink);

    /// <summary>Prints what a designer should look at again. For the rules of episodes the levels must come in order.</summary>
    public static void ListCautions(string file, Data.Level level, ValidationGroupType group)
    {
        foreach (var (line, text) in Find(file, level, group))
            Console.WriteLine($"{file}({line}): warning: {text}");
    }

    static IEnumerable<(int Line, string Text)> Find(string file, Data.Level level, ValidationGroupType group)
    {
        foreach (var rule in LevelValidator.GetValidationTypesByGroup(group))
        {
            LevelValidator.Validate(level, [rule], out var findings);
            foreach (var finding in findings)
            {
                var (line, column) = Locate(file, Cell().Match(finding));
                yield return (line, $"column {column}: {rule}: {finding}");
            }
        }
    }

    /// <summary>Where the cell stands in the text; the beginning when the finding is about the whole level.</summary>
    static (int Line, int Column) Locate(string file, Match cell)
    {
        if (!cell.Success)
            return (1, 1);
        var lines = File.ReadAllLines(file);
        var line = Array.FindIndex(lines, static line => line.Trim() == "board") + 1 + int.Parse(cell.Groups["y"].Value);
        return (line + 1, Regex.Matches(lines[line], @"\S+")[int.Parse(cell.Groups["x"].Value)].Index + 1);
    }
}
