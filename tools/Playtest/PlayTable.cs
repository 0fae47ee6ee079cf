using System.Globalization;

namespace Orbolo.Playtest;

/// <summary>A row for each level: how often a player of limited skill clears it, and how close it is.</summary>
sealed class PlayTable(string path)
{
    /// <summary>Who was so many shots short was near.</summary>
    const int NearShots = 2;

    const string Head = """
        # How the levels play

        A player of limited skill tries each level, without bought boosters. `dotnet run --project tools/Playtest -c Release` plays them again; with numbers, only those levels. With `--tune` it gives each level the moves that meet the aim.

        - **cleared**: tries in a hundred that the moves are enough for. The aim is 95 and more up to level 10, then 75 to 90 for normal, 45 to 60 for hard and 30 to 45 for super hard levels.
        - **left**: moves left after a clear, on average.
        - **near**: of the fails, those in a hundred that one or two more shots would have saved.
        - **shots**: what the middle one of all tries needs.
        - **aim**: the moves that would meet the aim.

        | level | grade | colours | lines | moves | cleared | left | near | shots | aim |
        |--:|---|--:|--:|--:|--:|--:|--:|--:|--:|
        """;

    const int MinMoves = 6, MaxMoves = 40;

    readonly SortedDictionary<int, string> rows = Read(path);

    static SortedDictionary<int, string> Read(string path)
    {
        var rows = new SortedDictionary<int, string>();
        foreach (var line in File.Exists(path) ? File.ReadAllLines(path) : [])
            if (NumberOf(line) is { } number)
                rows[number] = line;
        return rows;
    }

    /// <summary>Null for other lines than those of a level.</summary>
    static int? NumberOf(string row) => row.Split('|') is [_, var number, ..] && int.TryParse(number.Trim(), CultureInfo.InvariantCulture, out var level) ? level : null;

    /// <param name="moves">How many the level gives; null for as many as the aim asks for.</param>
    /// <param name="shots">What each try needed.</param>
    public static string ToRow(Data.Level level, int? moves, List<int> shots)
    {
        shots.Sort();
        var aim = Math.Clamp(shots[(int)(shots.Count * AimFor(level))], MinMoves, MaxMoves);
        var given = moves ?? aim;
        var cleared = shots.FindAll(needed => needed <= given);
        var near = shots.Count(needed => needed > given && needed <= given + NearShots);
        var left = cleared.Count > 0 ? given - cleared.Average() : 0;
        object[] cells =
        [
            level.levelNumber, level.difficultyType, level.boardCondition.color.Length, level.bubbles.Max(static bubble => bubble.y) + 1,
            given, Percent(cleared.Count, shots.Count), left.ToString("0.0", CultureInfo.InvariantCulture),
            cleared.Count < shots.Count ? Percent(near, shots.Count - cleared.Count) : "–", shots[shots.Count / 2], aim,
        ];
        return $"| {string.Join(" | ", cells)} |";
    }

    /// <summary>The share of tries that should clear the level. It falls slowly, and rises where something is new.</summary>
    static double AimFor(Data.Level level) => level switch
    {
        { difficultyType: Common.DifficultyType.Hard } => 0.53,
        { difficultyType: Common.DifficultyType.SuperHard } => 0.38,
        { levelNumber: <= 10 } => 0.98,
        { levelNumber: 20 or 47 } => 0.93, // the store asks for a rating after them
        { levelNumber: <= 20 } => 0.9,
        { levelNumber: var number } when TutorialLevelSettings.Instance!.TryGetBubbleType(number, out _) => 0.88,
        { levelNumber: var number } => 0.85 - 0.06 * number / 100,
    };

    static string Percent(int part, int all) => (100.0 * part / all).ToString("0", CultureInfo.InvariantCulture);

    public void Add(string row)
    {
        if (NumberOf(row) is { } number)
            rows[number] = row;
    }

    public void Write() => File.WriteAllLines(path, [Head, .. rows.Values]);

    public string MovesOf(int level) => rows[level].Split('|')[5].Trim();
}
