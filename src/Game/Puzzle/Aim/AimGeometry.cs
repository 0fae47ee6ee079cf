namespace Orbolo;

/// <summary>The lane in which shots fly: two walls that mirror them, and a band at the top that ends them.</summary>
[NonTryCatchable]
readonly struct AimGeometry(float minX, float maxX, float boardTop, float scale)
{
    /// <summary>Half the way from one line to the next.</summary>
    public const float Step = 0.866f / 2;

    const float WallBottom = -10, WallTop = 200;

    /// <summary>Below this distance two points are one.</summary>
    const float Same = 1e-5f;

    public Vector3 StepFrom(Vector3 position, Vector3 direction) => position + direction * Step;

    public bool IsInTopBand(Vector3 position) => position.Y >= boardTop - Step * scale;

    /// <summary>Where a piece of the way meets a wall. A way that begins on a wall has already been mirrored there.</summary>
    public bool TryHitWall(Vector3 from, Vector3 to, out Vector3 hit) => TryHit(minX, from, to, out hit) || TryHit(maxX, from, to, out hit);

    static bool TryHit(float x, Vector3 from, Vector3 to, out Vector3 hit)
    {
        hit = Coordinate.GetIntersectPoint(new(from.X, from.Y), new(to.X, to.Y), new(x, WallBottom), new(x, WallTop));
        return hit != default && !AreSame(hit, from);
    }

    public static Vector3 Mirror(Vector3 direction) => direction with { X = -direction.X };

    public static bool AreSame(Vector3 a, Vector3 b) => (a - b).LengthSquared() < Same * Same;
}
