/*
 * Keeps a sheet's cells in a CSV file and reads or overwrites rectangular blocks of them. Reading
 * parses the whole file with Load and cuts the block out with Block; Write loads everything,
 * changes it in memory and replaces the file. Reading and writing need the file to be there, so
 * Create or a check of Exists comes first. Colours are only appended to their own file and play no
 * part in reading cells.
 */
using System.Text.RegularExpressions;

namespace Orbolo.Server;

/// <summary>One sheet as a CSV file. Rows and columns count from 1.</summary>
/// <param name="name">Its path without an ending.</param>
sealed partial class SheetFile(string name)
{
    public const int MostRows = 100_000, MostColumns = 200;

    readonly string path = name + ".csv";

    /// <summary>CSV knows no colours, so they are listed beside it.</summary>
    readonly string coloursPath = name + ".colours";

    public bool Exists => File.Exists(path);

    /// <summary>A cell, in quotes or not, and what ends it.</summary>
    [GeneratedRegex(@"\G(?:""(?<quoted>(?:[^""]|"""")*)""|(?<plain>[^,\r\n]*))(?<end>,|\r?\n|\r|\z)")]
    private static partial Regex Cell { get; }

    /// <summary>
    /// Appending nothing makes a missing file and leaves the cells of an existing one alone, so it
    /// can be called again.
    /// </summary>
    public void Create()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.AppendAllText(path, "");
    }

    public void Delete()
    {
        foreach (var file in new[] { path, coloursPath }.Where(File.Exists))
            File.Delete(file);
    }

    /// <summary>To the last row and the last column that hold something.</summary>
    public string[][] ReadAll()
    {
        var rows = Load();
        // FindLastIndex gives -1 where nothing is found, so a blank sheet has height 0 and comes
        // out as no rows. Load returns at least one row, which Max needs.
        var height = rows.FindLastIndex(static row => row.Exists(static cell => cell != "")) + 1;
        var width = rows.Max(static row => row.FindLastIndex(static cell => cell != "")) + 1;
        return Block(rows, 1, 1, width, height);
    }

    public string[][] Read(int row, int column, int width, int height) => Block(Load(), row, column, width, height);

    /// <summary>
    /// Cells beyond the stored ones come out as "", so the block has exactly the height and width
    /// asked for and callers can index into it unchecked.
    /// </summary>
    static string[][] Block(List<List<string>> rows, int row, int column, int width, int height) =>
    [
        .. Enumerable.Range(row - 1, height).Select(y =>
            Enumerable.Range(column - 1, width).Select(x => rows.ElementAtOrDefault(y)?.ElementAtOrDefault(x) ?? "").ToArray()),
    ];

    public void Write(int row, int column, string?[]?[] block)
    {
        // The last row written is row + length - 1, hence the + 1 on the limit. A null row makes
        // the comparison false and is refused here, which the loop below relies on.
        Refusal.Unless(row + block.Length <= MostRows + 1 && block.All(cells => column + cells?.Length <= MostColumns + 1), "too large");
        var rows = Load();
        while (rows.Count < row - 1 + block.Length)
            rows.Add([]);
        foreach (var (y, cells) in block.Index())
        {
            var line = rows[row - 1 + y];
            // Fills the gap up to the block: a line of 2 cells that gets 2 more at column 5 is
            // first lengthened by 4, to 6 cells.
            line.AddRange(Enumerable.Repeat("", Math.Max(0, column - 1 + cells!.Length - line.Count)));
            foreach (var (x, cell) in cells.Index())
                line[column - 1 + x] = cell ?? "";
        }

        // The mark at the start tells spreadsheet programs that this is UTF-8.
        File.WriteAllText(
            path + ".new", string.Join('\n', rows.Select(static line => string.Join(',', line.Select(Quoted)))), Encoding.UTF8);
        // The new text is complete before it takes the old one's place, so a write that fails
        // midway leaves the sheet as it was.
        File.Move(path + ".new", path, overwrite: true);
    }

    public void Colour(int row, int column, int width, int height, string colour) =>
        File.AppendAllText(coloursPath, $"{row},{column},{width},{height},{Quoted(Limits.Text(colour, Limits.Name, "colour"))}\n");

    /// <summary>
    /// A cell that holds a separator, a quote or a line break is quoted and its quotes are doubled,
    /// which Load undoes: a"b is stored as "a""b".
    /// </summary>
    static string Quoted(string cell) => cell.AsSpan().ContainsAny(",\"\r\n") ? $"\"{cell.Replace("\"", "\"\"")}\"" : cell;

    List<List<string>> Load()
    {
        List<List<string>> rows = [[]];
        foreach (Match cell in Cell.Matches(File.ReadAllText(path)))
        {
            rows[^1].Add(cell.Groups["quoted"].Success ? cell.Groups["quoted"].Value.Replace("\"\"", "\"") : cell.Groups["plain"].Value);
            var end = cell.Groups["end"].Value;
            // Only the end of the text gives an empty end. Without stopping, the pattern would
            // match once more there, and "a,b" would load with a third, empty cell.
            if (end == "")
                break;
            if (end != ",")
                rows.Add([]);
        }
        return rows;
    }
}
