/*
 * Keeps a Markdown table with a row for each level in the file at the given path. The rows that
 * are there are read first, so that playing a few levels replaces only their rows and leaves the
 * others. ToRow is static, since the worker processes only print rows; the parent process alone
 * holds an instance and hands it each printed line through Add.
 */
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

        - **cleared**: tries in a hundred that the moves are enough for. The aim is 95 and more up to level 10, then 75 to 90 for normal, 45 to 60 for hard and 30 to 45 for super hard levels; lessons and showpieces have 88 and more.
        - **left**: moves left after a clear, on average.
        - **near**: of the fails, those in a hundred that one or two more shots would have saved.
        - **shots**: what the middle one of all tries needs.
        - **aim**: the moves that would meet the aim.
        - **worst**: what the worst try needs. At 80 it is given up.

        | level | grade | colours | lines | moves | cleared | left | near | shots | aim | worst |
        |--:|---|--:|--:|--:|--:|--:|--:|--:|--:|--:|
        """;

    /// <summary>
    /// Sorted by level, so the table keeps its order although rows arrive from several processes at
    /// once.
    /// </summary>
    readonly SortedDictionary<int, string> rows = Read(path);

    static SortedDictionary<int, string> Read(string path)
    {
        var rows = new SortedDictionary<int, string>();
        // The head's own lines have no number in their first cell and drop out here; Add writes
        // the head anew. If a level occurs twice, the later line stays.
        foreach (var line in File.Exists(path) ? File.ReadAllLines(path) : [])
            if (NumberOf(line) is { } number)
                rows[number] = line;
        return rows;
    }

    /// <summary>Null for other lines than those of a level.</summary>
    static int? NumberOf(string row) =>
        row.Split('|') is [_, var number, ..] && int.TryParse(number.Trim(), CultureInfo.InvariantCulture, out var level) ? level : null;

    /// <param name="moves">How many the level gives.</param>
    public static string ToRow(Tries tries, int moves)
    {
        // An example with 20 moves and tries that need 18, 20, 21 and 23: two clear it (50), with
        // 20 - 19 = 1.0 moves left on average. One of the two fails, 21, is within two shots, so
        // near is 50 too.
        var level = tries.Level;
        var shots = tries.Needed;
        var cleared = shots.FindAll(needed => needed <= moves);
        var near = shots.Count(needed => needed > moves && needed <= moves + NearShots);
        var left = cleared.Count > 0 ? moves - cleared.Average() : 0;
        // The highest y counts from 0, hence the + 1 for the lines. Without fails, near has
        // nothing to be a share of, and the dash avoids a division by zero. The needs are in
        // rising order, so the last is the worst.
        object[] cells =
        [
            level.levelNumber, level.difficultyType, level.boardCondition.color.Length, level.bubbles.Max(static bubble => bubble.y) + 1,
            moves, Percent(cleared.Count, shots.Count), left.ToString("0.0", CultureInfo.InvariantCulture),
            cleared.Count < shots.Count ? Percent(near, shots.Count - cleared.Count) : "–", tries.Median, tries.Aim, shots[^1],
        ];
        return $"| {string.Join(" | ", cells)} |";
    }

    static string Percent(int part, int all) => (100.0 * part / all).ToString("0", CultureInfo.InvariantCulture);

    public void Add(string row)
    {
        // A printed line that isn't a level's row changes no row.
        if (NumberOf(row) is { } number)
            rows[number] = row;
        // The whole file is written after each row, so a run that is broken off keeps the levels
        // it has finished.
        File.WriteAllLines(path, [Head, .. rows.Values]);
    }
}
