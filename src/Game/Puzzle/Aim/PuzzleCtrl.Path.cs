namespace Orbolo;

// The way of a shot, and the cell where it ends.
partial class PuzzleCtrl
{
    const int MaxReflections = 20;

    /// <summary>The cells of <see cref="movePaths"/>, point by point.</summary>
    readonly List<Cell> pointPath = [];

    internal float BoardScale => grid.transform.WorldScale.X;
    internal AimGeometry Lane => new(minX, maxX, grid.transform.Position.Y, BoardScale);

    /// <summary>Finds path and landing cell for the present aim.</summary>
    public ZelqResult SetDestPosition(BubbleHandler shooter)
    {
        reflectCount = 0;
        movePaths.Clear();
        bounceSound.Clear();
        pointPath.Clear();
        var current = shooter.transform.Position;
        var direction = shooterDirection * BoardScale;
        // A way that doesn't lead up would never end.
        while (direction.Y > 0)
        {
            var next = Lane.StepFrom(current, direction);
            if (ShouldPark(current, ref direction, ref next) || reflectCount > MaxReflections)
                break;
            current = next;
            movePaths.Add(current);
            GetPointPath(pointPath, current);
        }

        if (shooter.bubbleInfo.Kind == BubbleType.Beam)
            parkingStateInfo.destPoint = GetBeamArea(false) is { Count: > 0 } area ? area[^1] : default;
        else if (IsLightningColllide(shooter))
            parkingStateInfo.destPoint = grid.lightningPoint;
        else
            GetDestPosition(pointPath);
        parkingStateInfo.destPosition = EndOfFlight(direction);
        return grid.AddFoggyBubbles(movePaths);
    }

    Vector3 EndOfFlight(Vector3 direction) =>
        Lane.StepFrom(grid.transform.ToWorld(Coordinate.PuzzleToWorld(parkingStateInfo.destPoint)), direction);

    /// <summary>Whether a shot ends before this step. A wall cuts the step short and turns the way.</summary>
    public bool ShouldPark(Vector3 currentPosition, ref Vector3 direction, ref Vector3 nextPosition)
    {
        var lane = Lane;
        if (lane.IsInTopBand(currentPosition))
            return true;
        if (!lane.TryHitWall(currentPosition, nextPosition, out var hit))
            return grid.IsCollidingBubble(currentPosition, nextPosition);

        var touchesBeyond = grid.IsCollidingBubble(currentPosition, nextPosition);
        nextPosition = hit;
        direction = AimGeometry.Mirror(direction);
        reflectCount++;
        bounceSound.Add(movePaths.Count);
        return grid.IsCollidingBubble(currentPosition, nextPosition) || touchesBeyond;
    }

    public bool IsCollidingBubble(Vector3 startPos, Vector3 endPos) => grid.IsCollidingBubble(startPos, endPos);

    public ZelqResult GetPointPath(List<Cell> pointPath, Vector3 currentPosition)
    {
        var (x, y) = Coordinate.WorldToPuzzle(grid.transform.ToLocal(currentPosition));
        pointPath.Add((Math.Clamp(x, 0, Coordinate.width - 1 - (y & 1)), y));
        return ZelqResult.Success;
    }

    /// <summary>Goes back along the path to the last cell where the shot can stay, and ends the flight there.</summary>
    public ZelqResult GetDestPosition(List<Cell> pointPath)
    {
        for (var i = pointPath.Count - 1; i >= 0; i--)
        {
            if (IsCheckNoParkingPoint(pointPath[i]))
            {
                parkingStateInfo.destPoint = pointPath[i];
                if (grid.Get(pointPath[i]).Live() is { } fog)
                    grid.foggyBubbles.Remove(fog);
                break;
            }
            movePaths.RemoveAt(i);
        }
        return ZelqResult.Success;
    }

    /// <summary>Whether a shot may stay on the cell: on an empty one, on a ghost, and in fog that isn't shut.</summary>
    public bool IsCheckNoParkingPoint(Cell point) =>
        grid.Get(point).Live() is not { } bubble
        || bubble.bubbleInfo.Kind switch
        {
            BubbleType.GhostDisable => true,
            BubbleType.Fog => grid.GetCover(point).Live() is not { bubbleInfo.Kind: BubbleType.ShutterClose },
            _ => false,
        };

    /// <summary>A lightning lands on the bubble that it touches.</summary>
    public bool IsLightningColllide(BubbleHandler shooter) =>
        shooter.bubbleInfo.Kind is BubbleType.Lightning or BubbleType.MiniLightning && grid.lightningPoint != (-1, -1);

    /// <summary>From a point to the line through two others.</summary>
    [NonTryCatchable]
    public static float CalcDistance(Vector3 a, Vector3 b, Vector3 c)
    {
        float Length(Vector3 from, Vector3 to) => Vector2.Distance(new(from.X, from.Y), new(to.X, to.Y));
        float l = Length(a, b), m = Length(b, c), o = Length(c, a);
        var p = (l + m + o) / 2;
        // On the line itself rounding may take the product below 0.
        return 2 * MathF.Sqrt(MathF.Max(p * (p - l) * (p - m) * (p - o), 0)) / l;
    }
}
