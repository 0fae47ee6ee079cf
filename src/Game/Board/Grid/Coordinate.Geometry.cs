namespace Orbolo;

partial class Coordinate
{
    /// <summary>From a point to a line between two others; 999 when it lies beyond either end.</summary>
    public static float GetDistancePointToLine(Vector2 vPoint, Vector2 vStart, Vector2 vEnd)
    {
        var line = vEnd - vStart;
        var length = line.Length();
        var t = Vector2.Dot(vPoint - vStart, line) / (length * length);
        return t is < 0 or > 1 ? 999 : Vector2.Distance(vPoint, vStart + line * t);
    }

    /// <summary>Where the line from AP1 to AP2 crosses the one from BP1 to BP2, or the zero vector.</summary>
    public static Vector3 GetIntersectPoint(Vector2 AP1, Vector2 AP2, Vector2 BP1, Vector2 BP2)
    {
        Vector2 r = AP2 - AP1, s = BP2 - BP1, gap = AP1 - BP1;
        var denominator = r.X * s.Y - r.Y * s.X;
        if (denominator == 0)
            return default;

        var alongA = gap.Y * s.X - gap.X * s.Y;
        var alongB = r.X * gap.Y - r.Y * gap.X;
        float t = alongA / denominator, u = alongB / denominator;
        if (u is < 0 or > 1 || t is < 0 or > 1 || alongA == 0 && alongB == 0)
            return default;

        return new(AP1 + r * t, 0);
    }
}
