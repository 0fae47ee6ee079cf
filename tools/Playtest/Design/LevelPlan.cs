using System.Globalization;

namespace Orbolo.Playtest;

/// <summary>A line of <c>plan.txt</c>: what a level shall be.</summary>
/// <param name="Idea">
/// A mosaic and its shape, such as <c>waves/bell</c>, or a mosaic and the picture below it, such as <c>waves+whale</c>.
/// </param>
sealed record LevelPlan(int Number, string Grade, string Colours, string Goal, string Idea, int Lines, Kind[] Kinds, string[] Wishes)
{
    public string Mosaic { get; } = Idea.Split('/', '+')[0];

    public string Shape { get; } = Idea.Split('/')[^1];

    public string? Picture { get; } = Idea.Split('+') is [_, var name] ? name : null;

    public bool HasButterflies => Goal == "butterflies";

    public bool Wants(string wish) => Wishes.Contains(wish);

    /// <summary>Without the levels that are drawn by hand.</summary>
    public static Dictionary<int, LevelPlan> ReadAll(string file) =>
        File.ReadLines(file).Where(line => !line.StartsWith('#'))
            .Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Where(words => words is not [_, "drawn"])
            .Select(words => new LevelPlan(
                int.Parse(words[0], CultureInfo.InvariantCulture), words[1], words[2], words[3], words[4],
                int.Parse(words[5], CultureInfo.InvariantCulture), [.. words[6].Split(',').Select(Kind.Named)], words[7..]))
            .ToDictionary(plan => plan.Number);
}
