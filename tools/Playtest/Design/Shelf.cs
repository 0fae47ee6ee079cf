/*
 * Keeps the levels of a folder in memory, each with its outline, and judges whether a new board
 * differs enough from them. Refresh must run before the queries, which see only what it last read.
 * A level whose file has since gone stays in memory.
 */
using System.Globalization;

namespace Orbolo.Playtest;

/// <summary>The levels as they lie in their folder, where other processes add theirs meanwhile.</summary>
sealed class Shelf(string folder)
{
    /// <summary>The first hundred levels are older than these rules.</summary>
    public const int First = 101;

    public const int Episode = 20;

    public sealed record Entry(Data.Level Level, string Idea, Outline Outline, DateTime Written);

    public SortedDictionary<int, Entry> Levels { get; } = [];

    public string PathOf(int number) => Path.Combine(folder, number + ".txt");

    public void Refresh()
    {
        foreach (var file in new DirectoryInfo(folder).GetFiles("*.txt"))
        {
            var number = int.Parse(Path.GetFileNameWithoutExtension(file.Name), CultureInfo.InvariantCulture);
            // An unchanged write time spares reading the file and building its outline again. The
            // name is parsed before this, so a text file without a number for a name throws.
            if (number < First || Levels.GetValueOrDefault(number)?.Written == file.LastWriteTimeUtc)
                continue;
            var lines = File.ReadAllLines(file.FullName);
            var level = LevelText.Read(string.Join('\n', lines), number);
            Levels[number] = new(level, lines[0], new(level), file.LastWriteTimeUtc);
        }
    }

    /// <summary>
    /// The limit itself is left out: 20 reaches 19 numbers either way. The level's own number is
    /// skipped, so a new version is not compared with the one it replaces.
    /// </summary>
    public IEnumerable<Entry> Near(int number, int within) =>
        Levels.Where(other => other.Key != number && Math.Abs(other.Key - number) < within).Select(other => other.Value);

    public bool LooksNew(int number, Outline outline) =>
        Near(number, Episode).All(other => outline.OuterLikeness(other.Outline) <= Outline.MostAlike)
        && Near(number, int.MaxValue).All(other => outline.InnerLikeness(other.Outline) <= Outline.MostAlikeInside);
}
