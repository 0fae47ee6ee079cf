namespace Orbolo;

partial class Coordinate
{
    /// <summary>The cells around one, in the order that all searches follow.</summary>
    public static List<Cell> GetNeighborPoints(Cell point) => GetNeighborPoints(point.X, point.Y);

    /// <param name="needOnlyUpSide">Leaves out the line below.</param>
    [FailureValue(Neutral.Empty)]
    public static List<Cell> GetNeighborPoints(int x, int y, bool needOnlyUpSide = false)
    {
        var points = new List<Cell>(6);
        foreach (var point in NeighborCells.Around(x, y, needOnlyUpSide))
            points.Add(point);
        return points;
    }

    /// <summary>On which side of the first cell the second one lies.</summary>
    [FailureValue(NeighborDirection.Invalid)]
    public static NeighborDirection GetNeighborDirection(Cell centerPoint, Cell neighborPoint)
    {
        var dx = neighborPoint.X - centerPoint.X;
        var dy = neighborPoint.Y - centerPoint.Y;
        // On an odd line the two cells above and below stand at the same x and one further; on an even line one before and the same.
        var side = dy == 0 ? dx : dx - (centerPoint.Y & 1);
        return (dy, side) switch
        {
            (0, -1) => NeighborDirection.Left,
            (0, 1) => NeighborDirection.Right,
            (-1, -1) => NeighborDirection.TopLeft,
            (-1, 0) => NeighborDirection.TopRight,
            (1, -1) => NeighborDirection.BottomLeft,
            (1, 0) => NeighborDirection.BottomRight,
            _ => NeighborDirection.Invalid,
        };
    }

    /// <summary>All cells within so many steps, the start first, then in the order in which they are reached.</summary>
    [FailureValue(Neutral.Empty)]
    public static List<Cell> GetNeighborsByCount(Cell startPoint, int count) =>
        GetNeighborsByCountWithDistance(startPoint, count).ConvertAll(reached => reached.Point);

    public static List<(Cell Point, int Distance)> GetNeighborsByCountWithDistance(Cell startPoint, int count)
    {
        var reached = new List<(Cell Point, int Distance)>();
        if (count < 1)
            return reached;

        var seen = new HashSet<Cell> { startPoint };
        reached.Add((startPoint, 0));
        for (var i = 0; i < reached.Count; i++)
        {
            var (point, distance) = reached[i];
            if (distance >= count)
                break; // they stand in order of distance
            foreach (var neighbor in NeighborCells.Around(point.X, point.Y))
                if (seen.Add(neighbor))
                    reached.Add((neighbor, distance + 1));
        }
        return reached;
    }
}
