namespace Orbolo.Playtest;

/// <summary>
/// A pattern that fills a board of any height. It gives each cell a tone, and the plan's colours follow the tones in turn.
/// </summary>
/// <param name="Title">How the first line of a level begins.</param>
/// <param name="Tone">
/// From the steps of half a bubble between the cell and the middle of its line (left ones are negative), the line, the size of a patch,
/// and the number of colours.
/// </param>
sealed record Mosaic(string Name, string Title, Func<int, int, int, int, int> Tone)
{
    const double LineHeight = 1.732;

    static readonly Mosaic[] all =
    [
        new("chevrons", "Chevrons", static (u, y, size, _) => (y + Math.Abs(u)) / 2 / size),
        new("roofs", "Roofs", static (u, y, size, _) => (y - Math.Abs(u) + 40) / 2 / size),
        new("herringbone", "Herringbone", static (u, y, size, _) => (y + Math.Abs(Math.Abs(u) % 10 - 5)) / 2 / size),
        new("garlands", "Garlands", static (u, y, size, _) => (y + 5 - Math.Abs(Math.Abs(u) % 10 - 5)) / 2 / size),
        new("harlequin", "Diamonds", Harlequin),
        new("nests", "Diamonds in diamonds", Nests),
        new("sails", "Sails", Sails),
        new("beads", "Beads", Beads),
        new("targets", "Rings", Targets),
        new("scales", "Scales", Scales),
        new("waves", "Waves", static (u, y, size, _) => Floor(y + (int)Math.Round(1.6 * Math.Cos(u * Math.PI / 5)), size)),
        new("breakers", "Breakers",
            static (u, y, size, _) => Floor(y + (int)Math.Round(1.8 * Math.Sin(u * Math.PI / 8)), size)),
        new("whirl", "A whirl", Whirl),
        new("braid", "A braid", Braid),
        new("candy", "Candy stripes", static (u, y, size, _) => Floor(u + y, 2 * size) + y / 12),
        new("lightning", "Lightning", static (u, y, size, _) => Floor(u + 2 * Math.Abs(y % 8 - 4), 2 * size) + y / 16),
        new("bricks", "Bricks", Bricks),
        new("rainbows", "Rainbows", Rainbows),
        new("gingham", "Gingham",
            static (u, y, size, _) => (Math.Abs(u) + size) / (2 * size) % 2 + y / (size + 1) % 2 + y / (4 * size + 4)),
        new("columns", "Columns",
            static (u, y, size, _) => y % (3 * size) < 2 ? y / (3 * size) : 1 + (Math.Abs(u) + 2) / 4 + y / (3 * size)),
        new("feathers", "Feathers",
            static (u, y, size, _) => Math.Abs(u) < 2 ? y / 5 + 2 : (y - Math.Abs(Math.Abs(u) - 6) + 40) / 2 / size),
        new("stairs", "Stairs", static (u, y, size, _) => Floor(u + 10, 2 * size + 2) + y / size),
    ];

    /// <summary>Those that stay clear when their patches are small.</summary>
    public static readonly Mosaic[] Borders = [Named("harlequin"), Named("bricks"), Named("beads"), Named("scales"), Named("nests")];

    public static Mosaic Named(string name) =>
        Array.Find(all, mosaic => mosaic.Name == name) ?? throw new InvalidDataException($"The plan names no known mosaic: \"{name}\".");

    static int Floor(int value, int step) => (int)Math.Floor(value / (double)step);

    static int Modulo(int value, int count) => (value % count + count) % count;

    /// <summary>Patches in rows, each over the gap between two of the next row. None touches one of its own colour.</summary>
    /// <param name="column">
    /// 0 for the patch in the middle of an even row, and for the one to the right of the middle of an odd row.
    /// </param>
    static int Weave(int row, int column, int colours)
    {
        if (colours == 3)
            return Modulo(row % 2 - column, 3);
        var fromMiddle = column < 0 ? -column - row % 2 : column;
        return colours == 2 ? row / 2 + fromMiddle : row % 2 == 0 ? fromMiddle % 2 : 2 + (fromMiddle + row / 2) % (colours - 2);
    }

    static int Harlequin(int u, int y, int size, int colours)
    {
        var side = size + 1;
        var (a, b) = ((u + y) / 2 + 20 * side, (y - u) / 2 + 20 * side);
        return Weave(a / side + b / side, Floor(a / side - b / side, 2), colours);
    }

    /// <summary>Each diamond has rings, as a god's eye of wool has.</summary>
    static int Nests(int u, int y, int size, int colours)
    {
        var side = 2 * size + 2;
        var (a, b) = ((u + y) / 2 + 20 * side + side / 2, (y - u) / 2 + 20 * side + side / 2);
        var fromEdge = Math.Min(Math.Min(a % side, side - 1 - a % side), Math.Min(b % side, side - 1 - b % side));
        return fromEdge / Math.Max(1, size - 1) + a / side + b / side;
    }

    /// <summary>Triangles that stand and hang in turns.</summary>
    static int Sails(int u, int y, int size, int colours)
    {
        var side = size + 2;
        var (a, b) = ((u + y) / 2 + 20 * side, (y - u) / 2 + 20 * side);
        return a % side + b % side >= side ? 0 : colours < 3 ? 1 : 1 + (a / side + b / side) % (colours - 1);
    }

    /// <summary>Round beads in rows, each with six cells around its middle, and single cells between them.</summary>
    static int Beads(int u, int y, int size, int colours)
    {
        var (a, b) = ((u + y) / 2 + 60, (y - u) / 2 + 60);
        var (nearA, nearB) = ((a + 1) / 3, (b + 1) / 3);
        return Weave(nearA + nearB, Floor(nearA - nearB, 2), colours);
    }

    static int Targets(int u, int y, int size, int colours)
    {
        var height = 4 * size + 2;
        var (row, line) = (y / height, y % height - height / 2);
        var far = Math.Max(Math.Abs(line), (Math.Abs(row % 2 == 0 ? u : Math.Abs(u) - 10) + Math.Abs(line)) / 2);
        return far / size + row;
    }

    /// <summary>As on a fish: the scales of a row lie over those of the next.</summary>
    static int Scales(int u, int y, int size, int colours)
    {
        const double radius = 5.2;
        const int width = 10;
        for (var row = Math.Max(0, y / 2 - 2); ; row++)
        {
            var down = (y - 2 * row) * LineHeight;
            var across = (Math.Abs(u) + row % 2 * width / 2 + width / 2) % width - width / 2;
            if (across * across + down * down <= radius * radius)
                return size > 2 ? row : Weave(row, Floor(u + (1 - row % 2) * width / 2, width), colours);
        }
    }

    static int Whirl(int u, int y, int size, int colours)
    {
        var down = (y % 16 - 7.5) * LineHeight;
        var turn = Math.Atan2(down, u) / (2 * Math.PI) + Math.Sqrt(u * u + down * down) / (7 * size);
        return (int)Math.Floor((turn + 4) * 6) % 6 + y / 16;
    }

    /// <summary>Two strands that cross, and what is seen between and beside them.</summary>
    static int Braid(int u, int y, int size, int colours)
    {
        var length = 4 * size + 2;
        var swing = 6.5 * Math.Cos(y * Math.PI / length);
        var isFirstAbove = y / length % 2 == 0;
        var (first, second) = (Math.Abs(u - swing) <= 2.6, Math.Abs(u + swing) <= 2.6);
        return first && (isFirstAbove || !second) ? 1 : second ? 2 : Math.Abs(u) < Math.Abs(swing) ? 3 + y / length : (y + 2) / 4 % 2 * 3;
    }

    static int Bricks(int u, int y, int size, int colours)
    {
        var (row, width) = (y / 2, 2 * size + 2);
        return Weave(row, Floor(u + (1 - row % 2) * width / 2, width), colours);
    }

    static int Rainbows(int u, int y, int size, int colours)
    {
        var height = 3 * size + 3;
        var up = (height - 1 - y % height) * LineHeight;
        return (int)(Math.Sqrt(u * u + up * up) / (1.8 * size)) + y / height;
    }
}
