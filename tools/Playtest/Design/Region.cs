namespace Orbolo.Playtest;

/// <summary>A patch of one colour, together with its mirror image where there is one.</summary>
sealed class Region(HashSet<Cell> cells, int patches)
{
    public HashSet<Cell> Cells { get; } = cells;

    /// <summary>The size of one of its patches.</summary>
    public int Size => Cells.Count / patches;

    public int Top { get; } = cells.Min(cell => cell.Y);

    public int Foot { get; } = cells.Max(cell => cell.Y);

    /// <summary>The cell that has most of the region around it, and its mirror image.</summary>
    public List<Cell> Middle()
    {
        var half = Cells.Where(cell => Folded(cell) == cell || !Cells.Contains(Folded(cell))).ToList();
        var (x, y) = (half.Average(cell => 2 * cell.X + cell.Y % 2), half.Average(cell => cell.Y));
        var middle = half.MinBy(cell =>
            (-Around(cell).Count(Cells.Contains), Math.Abs(2 * cell.X + cell.Y % 2 - x) + Math.Abs(cell.Y - y)));
        return [.. new[] { middle, Mirrored(middle) }.Distinct().Where(Cells.Contains)];
    }

    /// <summary>Its cells that touch other regions.</summary>
    public IEnumerable<Cell> Edge(Func<Cell, bool> isOnBoard) =>
        Cells.Where(cell => Around(cell).Any(next => isOnBoard(next) && !Cells.Contains(next)));

    /// <summary>The patches of one token; those of two cells or one count as well.</summary>
    public static List<Region> FindAll(IReadOnlyDictionary<Cell, string> tokens)
    {
        var regions = new List<Region>();
        var open = tokens.Keys.ToHashSet();
        foreach (var start in tokens.Keys)
        {
            if (!open.Contains(start))
                continue;
            var patch = Reach([start], cell => open.Contains(cell) && tokens[cell] == tokens[start]).ToHashSet();
            open.ExceptWith(patch);
            var image = patch.Select(Mirrored).ToHashSet();
            var isPair = image.IsSubsetOf(open) && image.All(cell => tokens[cell] == tokens[image.First()]);
            if (isPair)
                open.ExceptWith(image);
            regions.Add(new(isPair ? [.. patch, .. image] : patch, isPair ? 2 : 1));
        }
        return regions;
    }

    public static int WidthOf(int y) => Coordinate.width - y % 2;

    public static Cell Mirrored(Cell cell) => (WidthOf(cell.Y) - 1 - cell.X, cell.Y);

    /// <summary>The same for a cell and its mirror image.</summary>
    public static Cell Folded(Cell cell) => (Math.Min(cell.X, WidthOf(cell.Y) - 1 - cell.X), cell.Y);

    public static IEnumerable<Cell> Around(Cell cell)
    {
        var (x, y) = (cell.X, cell.Y);
        var shift = y % 2;
        return [(x - 1, y), (x + 1, y), (x - 1 + shift, y - 1), (x + shift, y - 1), (x - 1 + shift, y + 1), (x + shift, y + 1)];
    }

    public static List<Cell> Reach(IEnumerable<Cell> starts, Func<Cell, bool> isOpen)
    {
        var found = starts.ToList();
        var seen = found.ToHashSet();
        for (var i = 0; i < found.Count; i++)
            found.AddRange(Around(found[i]).Where(cell => isOpen(cell) && seen.Add(cell)));
        return found;
    }
}
