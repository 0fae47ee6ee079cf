/*
 * Reduces a level to sets of cell numbers, so that two boards can be compared by how much their
 * sets share. The constructor fills the sets of occupied cells, of their mirror images and of the
 * borders between unlike neighbours, and the likeness methods only read them. Shelf and Sameness
 * hold the results against the limits kept here.
 */
namespace Orbolo.Playtest;

/// <summary>What makes two boards look alike: their cells, and the borders between unlike neighbours.</summary>
sealed class Outline
{
    public const double MostAlike = .85, MostAlikeInside = .6, UnlikeInside = .35, Airy = .65;

    readonly HashSet<int> cells, mirroredCells, borders = [];

    public Outline(Data.Level level)
    {
        var looks = level.bubbles.ToDictionary(bubble => new Cell(bubble.x, bubble.y), BubbleTokens.Write);
        foreach (var cover in level.covers)
            looks[(cover.x, cover.y)] += BubbleTokens.Write(cover);
        cells = [.. looks.Keys.Select(cell => Index(cell.X, cell.Y))];
        mirroredCells = [.. looks.Keys.Select(cell => Index(Coordinate.width - 1 - cell.Y % 2 - cell.X, cell.Y))];
        // Three of the six neighbours are enough: right, lower left and lower right. The other
        // three meet this cell from their own side, so a border is stored once.
        foreach (var ((x, y), look) in looks)
            foreach (var (side, next) in new Cell[] { (x + 1, y), (x - 1 + y % 2, y + 1), (x + y % 2, y + 1) }.Index())
                if (looks.TryGetValue(next, out var other) && other != look)
                    borders.Add(Index(x, y) * 3 + side);
        Lines = looks.Keys.Max(cell => cell.Y) + 1;
    }

    public int Lines { get; }

    public bool IsSymmetric => cells.SetEquals(mirroredCells);

    /// <summary>
    /// Lines alternate between the full width and one cell less, hence the half.
    /// </summary>
    public double Fill => cells.Count / (Lines * (Coordinate.width - .5));

    /// <summary>Boards with unlike patterns may have the same outline.</summary>
    public double OuterLikeness(Outline other) =>
        InnerLikeness(other) < UnlikeInside ? 0 : Math.Max(Shared(cells, other.cells), Shared(mirroredCells, other.cells));

    public double InnerLikeness(Outline other) => Shared(borders, other.borders);

    static int Index(int x, int y) => y * Coordinate.width + x;

    static double Shared(HashSet<int> one, HashSet<int> other)
    {
        var both = one.Count(other.Contains);
        // Shared cells over joined cells: sets of 60 and 50 with 40 in common give 40 / 70, or
        // .57. The 1 lets two empty sets give 0 instead of dividing by zero.
        return both / (double)Math.Max(one.Count + other.Count - both, 1);
    }
}
