using System.Text;

namespace Orbolo;

/// <summary>
/// A board as a picture of text, for levels, tests and logs. A line of the picture is a line of the board, and a cell is:
/// <code>
/// .       empty
/// ?       a bubble whose colour is drawn at the start
/// R       a bubble of a colour: R G B O P(ink) S(ky) Y V(iolet)
/// RB      a bubble of two colours
/// me      another kind, see <see cref="BubbleTokens"/>
/// bfR wo2 a kind with its colour, or with a number
/// R+sp    a bubble under a cover
/// </code>
/// </summary>
[NonTryCatchable]
public static class BoardText
{
    /// <param name="isExact">Every line has to have all its cells: eleven and ten in turn. Else the rest of a line is empty.</param>
    /// <exception cref="BoardTextException"/>
    public static (List<Data.Rizuzi> Bubbles, List<Data.Rizuzi> Covers) Read(string text, bool isExact = false)
    {
        var bubbles = new List<Data.Rizuzi>();
        var covers = new List<Data.Rizuzi>();
        var lines = text.ReplaceLineEndings("\n").TrimEnd().Split('\n');
        for (var y = 0; y < lines.Length; y++)
        {
            var width = Coordinate.width - (y & 1);
            var x = 0;
            foreach (var (token, column) in Tokens(lines[y]))
            {
                if (x >= width)
                    throw new BoardTextException(y + 1, column, $"this line has {width} cells, and here is one more");
                ReadCell(token, x, y, column, bubbles, covers);
                x++;
            }
            if (isExact && x < width)
                throw new BoardTextException(y + 1, lines[y].Length + 1, $"expected {width} cells, found {x}");
        }
        return (bubbles, covers);
    }

    static IEnumerable<(string Token, int Column)> Tokens(string line)
    {
        for (var start = 0; start < line.Length; start++)
        {
            if (char.IsWhiteSpace(line[start]))
                continue;
            var end = start;
            while (end < line.Length && !char.IsWhiteSpace(line[end]))
                end++;
            yield return (line[start..end], start + 1);
            start = end;
        }
    }

    static void ReadCell(string token, int x, int y, int column, List<Data.Rizuzi> bubbles, List<Data.Rizuzi> covers)
    {
        var parts = token.Split('+');
        if (parts.Length > 2)
            throw new BoardTextException(y + 1, column, $"\"{token}\" has two covers");
        for (var i = 0; i < parts.Length; i++)
        {
            if (parts[i] == ".")
                continue;
            if (!BubbleTokens.TryRead(parts[i], out var type, out var color))
                throw new BoardTextException(y + 1, column, $"\"{parts[i]}\" is no bubble and no cover");
            if (PuzzleCtrl.IsCoverType(type) != (i == 1))
                throw new BoardTextException(y + 1, column, i == 1
                    ? $"\"{parts[i]}\" is no cover"
                    : $"\"{parts[i]}\" is a cover; it stands after a +");
            (i == 1 ? covers : bubbles).Add(new((int)type, x, y, color));
        }
    }

    /// <summary>The cells stand in columns, all as wide as the widest.</summary>
    public static string Write(IEnumerable<Data.Rizuzi> bubbles, IEnumerable<Data.Rizuzi>? covers = null)
    {
        var cells = bubbles.ToDictionary(bubble => new Cell(bubble.x, bubble.y), BubbleTokens.Write);
        foreach (var cover in covers ?? [])
            cells[(cover.x, cover.y)] = $"{cells.GetValueOrDefault((cover.x, cover.y), ".")}+{BubbleTokens.Write(cover)}";
        if (cells.Count == 0)
            return "";

        var widest = cells.Values.Max(cell => cell.Length);
        var text = new StringBuilder();
        for (var y = 0; y <= cells.Keys.Max(cell => cell.Y); y++)
        {
            var line = new StringBuilder(y % 2 == 0 ? "" : new string(' ', (widest + 1) / 2));
            for (var x = 0; x < Coordinate.width - y % 2; x++)
                line.Append(cells.GetValueOrDefault((x, y), ".").PadRight(widest + 1));
            text.Append(line.ToString().TrimEnd()).Append('\n');
        }
        return text.ToString().TrimEnd('\n');
    }

    public static string Write(Data.Level level) => Write(level.bubbles, level.covers);

    /// <summary>The board as it is now.</summary>
    public static string Write(BubbleGrid grid) =>
        Write(grid.AllBubbles(0).Select(bubble => bubble.bubbleInfo), grid.AllCovers(false).Select(cover => cover.bubbleInfo));
}
