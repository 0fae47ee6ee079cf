namespace Orbolo;

// Whether a shot touches a bubble on its way.
partial class BubbleGrid
{
    /// <summary>How near a shot's line may come to a centre, in cells: a little more than half a one.</summary>
    internal readonly float collisionRate = 0.59f;

    /// <summary>The cell that was touched last; (-1, -1) for none.</summary>
    public Cell lightningPoint;

    float CollisionRadius => Coordinate.sizeX * transform.WorldScale.X * collisionRate;

    public ZelqResult ResetLightningPoint()
    {
        lightningPoint = (-1, -1);
        return ZelqResult.Success;
    }

    /// <summary>Looks around the middle of a short piece of the way, and keeps the cell that it finds.</summary>
    public bool IsCollidingBubble(Vector3 startPos, Vector3 endPos)
    {
        var (x, y) = Coordinate.WorldToPuzzle(transform.ToLocal((startPos + endPos) / 2));
        var radius = CollisionRadius;
        foreach (var point in NeighborCells.Around(x, y))
            if (IsCollide(startPos, endPos, Get(point), radius))
                return Touch(point);
        return IsCollide(startPos, endPos, Get(x, y), radius) && Touch((x, y));
    }

    bool Touch(Cell point)
    {
        lightningPoint = point;
        return true;
    }

    [NonTryCatchable]
    static bool IsCollide(Vector3 startPos, Vector3 endPos, BubbleHandler? bubble, float r2)
    {
        if (bubble.Live() is not { state: BubbleState.Stay or BubbleState.Fly } there
            || there.bubbleInfo.Kind is BubbleType.GhostDisable or BubbleType.Fog)
            return false;
        var centre = there.transform.Position;
        return Coordinate.GetDistancePointToLine(new(centre.X, centre.Y), new(startPos.X, startPos.Y), new(endPos.X, endPos.Y)) <= r2;
    }
}
