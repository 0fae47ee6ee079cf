namespace Orbolo;

// Cells, and the sets of them that a key reaches.
partial class EditCtrl
{
    static readonly Cell NoCell = new(-1, -1);

    /// <summary>Line by line.</summary>
    static readonly Cell[] AllCells = [.. Enumerable.Range(0, Coordinate.MaxHeight).SelectMany(static y => GetLine(y))];

    /// <summary>The cell under a pixel; it may lie beside the board.</summary>
    public void GetPoint(Vector2 mousePosition, out Cell point) =>
        point = Coordinate.WorldToPuzzle(board.ToLocal(ViewCamera!.ScreenToWorld(new Vector3(mousePosition, 0))));

    /// <summary>On a line, however far down that is.</summary>
    [NonTryCatchable]
    public static bool IsValidPoint(int x, int y) => y >= 0 && x >= 0 && x < Coordinate.width - (y & 1);

    [NonTryCatchable]
    public static bool IsValidPointEditor(Cell point) => IsValidPoint(point.X, point.Y) && point.Y < MarkedLines;

    [NonTryCatchable]
    static bool IsInGrid(Cell point) => IsValidPoint(point.X, point.Y) && point.Y < Coordinate.MaxHeight;

    static List<Cell> GetLine(int y) => [.. Enumerable.Range(0, Coordinate.width - (y & 1)).Select(x => new Cell(x, y))];

    /// <summary>The cell with its neighbours at the upper right and the lower left.</summary>
    static List<Cell> GetRigthUpPoints(Cell point) =>
        [point, (point.X + (point.Y & 1), point.Y - 1), (point.X + (point.Y & 1) - 1, point.Y + 1)];

    /// <summary>The cell with its neighbours at the upper left and the lower right.</summary>
    static List<Cell> GetRigthDownPoints(Cell point) =>
        [point, (point.X + (point.Y & 1) - 1, point.Y - 1), (point.X + (point.Y & 1), point.Y + 1)];

    /// <summary>The line, ring or slant whose key is held; null without such a key.</summary>
    static List<Cell>? GetShape(Cell point) =>
        EditKeys.Held(KeyCode.Q) ? GetLine(point.Y)
        : EditKeys.Held(KeyCode.W) ? Coordinate.GetNeighborPoints(point)
        : EditKeys.Held(KeyCode.E) ? GetRigthUpPoints(point)
        : EditKeys.Held(KeyCode.R) ? GetRigthDownPoints(point)
        : null;

    [NonTryCatchable]
    (int Piece, int Cover) TypesAt(Cell point) => (RecordAt(grid, point)?.t ?? None, RecordAt(gridCover, point)?.t ?? None);

    /// <summary>Every bubble of this cell's type under the same type of cover, whatever its colour.</summary>
    List<Cell> GetSameTypeAll(Cell point)
    {
        var types = TypesAt(point);
        return types.Piece == None ? [] : [.. AllCells.Where(cell => TypesAt(cell) == types)];
    }

    /// <summary>Those of them that hang together with the cell, or the empty cells around an empty one. A lone cell gives none.</summary>
    List<Cell> GetLinkedSameTypeAll(Cell point)
    {
        if (!IsValidPointEditor(point))
            return [];
        var types = TypesAt(point);
        var linked = new List<Cell>();
        var found = new HashSet<Cell>();
        var queue = new Queue<Cell>([point]);
        while (queue.TryDequeue(out var cell))
        {
            foreach (var neighbour in Coordinate.GetNeighborPoints(cell))
            {
                if (!IsValidPointEditor(neighbour) || TypesAt(neighbour) != types || !found.Add(neighbour))
                    continue;
                linked.Add(neighbour);
                queue.Enqueue(neighbour);
            }
        }
        return linked;
    }
}
