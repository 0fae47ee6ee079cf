namespace Orbolo;

/// <summary>
/// The arithmetic of the hexagonal board. Even lines have eleven cells; odd lines have ten and stand half a cell to the
/// right. Positions are in the board's own frame: one unit is one cell, and cell (5, 0) is the origin.
/// </summary>
public static partial class Coordinate
{
    /// <summary>Cells on an even line.</summary>
    public const int width = 11;

    /// <summary>Lines of a new grid.</summary>
    public const int MaxHeight = 110;

    /// <summary>Lines that show at a time.</summary>
    public const int VisibleHeight = 11;

    public static readonly float sizeX = 1;

    /// <summary>From one line to the next.</summary>
    public static readonly float sizeY = 0.866f;

    /// <summary>The controller of the level that is played. It stands here from its creation on.</summary>
    public static PuzzleCtrl PC = null!;

    /// <summary>True while the level editor is open.</summary>
    public static bool IsEditMode { get; set; }

    public static Vector3 PuzzleToWorld(int x, int y) =>
        new((x - 5) * sizeX + ((y & 1) != 0 ? sizeX / 2 : 0), -(sizeY * y), 0);

    public static Vector3 PuzzleToWorld(Cell point) => PuzzleToWorld(point.X, point.Y);

    /// <summary>The cell at a position; halves go to the even number. It may lie beside the board.</summary>
    public static Cell WorldToPuzzle(Vector3 position)
    {
        var y = -Nearest(position.Y / sizeY);
        var x = (y & 1) != 0 ? Nearest((position.X - sizeX / 2) / sizeX + 5) : Nearest(position.X / sizeX + 5);
        return new(x, y);
    }

    static int Nearest(float value) => (int)Math.Round((double)value, MidpointRounding.ToEven);

    public static int PuzzleToIndex(int x, int y) => x + width * y;

    public static int PuzzleToIndex(Cell point) => PuzzleToIndex(point.X, point.Y);

    public static Cell IndexToPuzzle(int index) => new(index % width, index / width);
}
