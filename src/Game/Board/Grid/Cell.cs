namespace Orbolo;

/// <summary>A place on the board: the position in its line from the left, and the line from the top.</summary>
public readonly record struct Cell(int X, int Y)
{
    public static implicit operator Cell((int X, int Y) cell) => new(cell.X, cell.Y);

    public override string ToString() => $"({X}, {Y})";
}
