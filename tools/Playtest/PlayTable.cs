using System.Globalization;

namespace Orbolo.Playtest;

/// <summary>A row for each level: how often the player in passing clears it at the first try, and how close it was.</summary>
sealed class PlayTable(string path)
{
    /// <summary>A fail with so few bubbles left, or with one butterfly, was a near miss.</summary>
    const int NearMissBubbles = 8;

    const string Head = """
        # How the levels play

        A player of limited skill tries each level for the first time, without bought boosters. `dotnet run --project tools/Playtest -c Release` plays again; with numbers, only those levels.

        - **cleared**: tries in a hundred. The aim is 95 and more up to level 10, then 75 to 90 for normal, 45 to 60 for hard and 30 to 45 for super hard levels.
        - **left**: moves left after a clear, on average.
        - **near**: of all fails, those in a hundred that ended with at most eight colour bubbles or one butterfly to go.

        | level | grade | colours | lines | moves | cleared | left | near |
        |--:|---|--:|--:|--:|--:|--:|--:|
        """;

    readonly SortedDictionary<int, string> rows = Read(path);

    static SortedDictionary<int, string> Read(string path)
    {
        var rows = new SortedDictionary<int, string>();
        foreach (var line in File.Exists(path) ? File.ReadAllLines(path) : [])
            if (NumberOf(line) is { } number)
                rows[number] = line;
        return rows;
    }

    static int? NumberOf(string row) => row.Split('|') is [_, var number, ..] && int.TryParse(number, NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite, CultureInfo.InvariantCulture, out var level) ? level : null;

    public static string ToRow(Data.Level level, List<Result> results)
    {
        var cleared = results.FindAll(static result => result.IsCleared);
        var failed = results.FindAll(static result => !result.IsCleared);
        var near = failed.Count(result => result.Left <= (level.butterflyCount > 0 ? 1 : NearMissBubbles));
        return string.Create(CultureInfo.InvariantCulture, $"| {level.levelNumber} | {level.difficultyType} | {level.boardCondition.color.Length} | {level.bubbles.Max(static bubble => bubble.y) + 1} | {level.boardCondition.moveCount} | {Percent(cleared.Count, results.Count)} | {(cleared.Count > 0 ? cleared.Average(static result => result.Left) : 0):0.0} | {(failed.Count > 0 ? Percent(near, failed.Count) : "–")} |");
    }

    static string Percent(int part, int all) => (100.0 * part / all).ToString("0", CultureInfo.InvariantCulture);

    public void Add(string row)
    {
        if (NumberOf(row) is { } number)
            rows[number] = row;
    }

    public void Write() => File.WriteAllLines(path, [Head, .. rows.Values]);
}
