using System.Globalization;

namespace Orbolo.Playtest;

/// <summary>A line of <c>plan.txt</c>: what a level shall be.</summary>
sealed record LevelPlan(int Number, string Grade, string Colours, string Goal, string Idea, int Lines, Kind[] Kinds, string[] Wishes)
{
    public bool Wants(string wish) => Wishes.Contains(wish);

    public bool HasButterflies => Goal == "butterflies";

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
