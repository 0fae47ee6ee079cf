/*
 * Lays children out in a grid of equal cells, filled row by row or column by column from a chosen
 * corner. MeasureChildren turns the number of children into columns and rows and those into
 * lengths. ArrangeChildren then sizes the cells on the width pass and places them on the height
 * pass. Both count cells from the limit if there is one, else from the room in the rectangle, so
 * the width must be settled before heights are measured.
 */
namespace Orbolo.Engine;

/// <summary>
/// The order matters: PlaceCells takes odd values as right and the last two as lower.
/// </summary>
public enum GridCorner { UpperLeft, UpperRight, LowerLeft, LowerRight }

public enum GridAxis { Rows, Columns }

public enum GridLimit { None, Columns, Rows }

/// <summary>Children in cells of one size.</summary>
public class GridLayout : LayoutGroup
{
    Vector2 cellSize = new(100, 100), spacing;
    GridCorner startCorner;
    GridAxis startAxis;
    GridLimit limit;
    int limitCount = 2;

    public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }

    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>Where the first cell stands.</summary>
    public GridCorner StartCorner { get => startCorner; set => Set(ref startCorner, value); }

    /// <summary>What is filled first: a row or a column.</summary>
    public GridAxis StartAxis { get => startAxis; set => Set(ref startAxis, value); }

    /// <summary>Fixes the number of columns or rows at <see cref="LimitCount"/>; otherwise as many as there is room for.</summary>
    public GridLimit Limit { get => limit; set => Set(ref limit, value); }

    /// <summary>
    /// At least 1, as Lines divides by it.
    /// </summary>
    public int LimitCount { get => limitCount; set => Set(ref limitCount, Math.Max(1, value)); }

    protected override Extent MeasureChildren(int axis)
    {
        var count = Children.Count;
        int min, preferred;
        if (axis == 0)
        {
            // Without a limit one column is the least, and a nearly square grid is preferred: 10
            // children ask for 4 columns.
            min = limit switch { GridLimit.Columns => limitCount, GridLimit.Rows => Lines(count, limitCount), _ => 1 };
            preferred = limit == GridLimit.None ? (int)MathF.Ceiling(MathF.Sqrt(count)) : min;
        }
        else
        {
            min = preferred = limit switch
            {
                GridLimit.Columns => Lines(count, limitCount),
                GridLimit.Rows => limitCount,
                _ => Lines(count, FittingCells(0)),
            };
        }
        return new(LengthOf(min, axis), LengthOf(preferred, axis), -1);
    }

    protected override void ArrangeChildren(int axis)
    {
        // Cells get their size with the widths and their place with the heights, when the group's own size is final.
        if (axis == 0)
            SizeCells();
        else
            PlaceCells();
    }

    /// <summary>
    /// Sets both sizes at once; the position 0 is provisional until PlaceCells runs.
    /// </summary>
    protected void SizeCells()
    {
        foreach (var child in Children)
        {
            Place(child, 0, 0, cellSize.X);
            Place(child, 1, 0, cellSize.Y);
        }
    }

    protected virtual void PlaceCells()
    {
        var count = Children.Count;
        if (count == 0)
            return;
        var (columns, rows) = CountCells();
        var inRows = startAxis == GridAxis.Rows;
        var line = inRows ? columns : rows;
        // Only cells in use count for the alignment, so a few children in a wide group are aligned
        // as a block of their own size. The clamp also tames the int.MaxValue that FittingCells
        // can give.
        var usedColumns = inRows ? Math.Clamp(columns, 1, count) : Math.Clamp(columns, 1, Lines(count, line));
        var usedRows = inRows ? Math.Clamp(rows, 1, Lines(count, line)) : Math.Clamp(rows, 1, count);
        var start = new Vector2(StartOf(0, LengthOf(usedColumns, 0) - Padding.Along(0)),
            StartOf(1, LengthOf(usedRows, 1) - Padding.Along(1)));
        for (var i = 0; i < count; i++)
        {
            // With lines of 3, child 5 gets x 2, y 1 when rows are filled first, and x 1, y 2 when
            // columns are.
            int x = inRows ? i % line : i / line, y = inRows ? i / line : i % line;
            // Starting from the right or from below mirrors the index within the used cells: of 3
            // columns, 0 becomes 2.
            if ((int)startCorner % 2 == 1)
                x = usedColumns - 1 - x;
            if ((int)startCorner / 2 == 1)
                y = usedRows - 1 - y;
            Place(Children[i], 0, start.X + (cellSize.X + spacing.X) * x);
            Place(Children[i], 1, start.Y + (cellSize.Y + spacing.Y) * y);
        }
    }

    /// <summary>The numbers of columns and rows that the limit, or else the room, gives.</summary>
    protected (int Columns, int Rows) CountCells() => limit switch
    {
        GridLimit.Columns => (limitCount, Math.Max(1, Lines(Children.Count, limitCount))),
        GridLimit.Rows => (Math.Max(1, Lines(Children.Count, limitCount)), limitCount),
        _ => (FittingCells(0), FittingCells(1)),
    };

    int FittingCells(int axis)
    {
        // Spacing may be negative and cancel the cell size; then any number fits, and dividing by
        // the step would make no sense.
        var step = cellSize[axis] + spacing[axis];
        if (step <= 0)
            return int.MaxValue;
        // One spacing is added because the last cell has none after it: 320 wide with cells of 100
        // and spacing 10 gives 330 / 110 = 3. The .001 keeps rounding from losing a cell that just
        // fits.
        var room = Rect.Size[axis] - Padding.Along(axis) + spacing[axis] + .001f;
        return Math.Max(1, (int)MathF.Floor(room / step));
    }

    float LengthOf(int cells, int axis) => Padding.Along(axis) + cells * cellSize[axis] + Math.Max(0, cells - 1) * spacing[axis];

    /// <summary>
    /// Rounds up without adding to the count first, which could overflow when perLine is
    /// int.MaxValue: 10 by 4 gives 3, and 5 by int.MaxValue gives 1.
    /// </summary>
    static int Lines(int count, int perLine) => count / perLine + (count % perLine > 0 ? 1 : 0);
}
