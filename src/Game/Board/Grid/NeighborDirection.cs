namespace Orbolo;

/// <summary>The six sides of a cell. Top is the line above.</summary>
public enum NeighborDirection
{
    Left = 0,
    Right = 1,
    TopLeft = 2,
    TopRight = 3,
    BottomLeft = 4,
    BottomRight = 5,
    Invalid = 6,
}
