namespace Orbolo.Engine;

/// <summary>
/// Placement in the plane with a depth: x and y go through a 2 x 2 matrix and an offset, z is scaled and moved on its
/// own. A turn about the x or y axis shows as what the eye sees of it from the front.
/// </summary>
public readonly record struct Affine(float XX, float XY, float YX, float YY, float X, float Y, float Z, float ZZ)
{
    public static readonly Affine Identity = new(1, 0, 0, 1, 0, 0, 0, 1);

    public static Affine Of(Vector3 position, Vector3 degrees, Vector3 scale)
    {
        float xx = 1, xy = 0, yx = 0, yy = 1;
        if (degrees.Z != 0)
        {
            var (sin, cos) = MathF.SinCos(degrees.Z * (MathF.PI / 180));
            xx = cos;
            xy = sin;
            yx = -sin;
            yy = cos;
        }
        if (degrees.X != 0)
        {
            var cos = MathF.Cos(degrees.X * (MathF.PI / 180));
            yx *= cos;
            yy *= cos;
        }
        if (degrees.Y != 0)
        {
            var cos = MathF.Cos(degrees.Y * (MathF.PI / 180));
            xx *= cos;
            xy *= cos;
        }
        return new(xx * scale.X, xy * scale.X, yx * scale.Y, yy * scale.Y, position.X, position.Y, position.Z, scale.Z);
    }

    public Vector3 Position => new(X, Y, Z);

    public Vector2 Apply(Vector2 p) => new(p.X * XX + p.Y * YX + X, p.X * XY + p.Y * YY + Y);

    public Vector3 Apply(Vector3 p) => new(p.X * XX + p.Y * YX + X, p.X * XY + p.Y * YY + Y, p.Z * ZZ + Z);

    /// <summary>Turns and scales, without moving.</summary>
    public Vector2 ApplyDirection(Vector2 p) => new(p.X * XX + p.Y * YX, p.X * XY + p.Y * YY);

    /// <summary>The placement of something with the placement <paramref name="inner"/> inside this one.</summary>
    public Affine Around(in Affine inner) => new(
        inner.XX * XX + inner.XY * YX, inner.XX * XY + inner.XY * YY,
        inner.YX * XX + inner.YY * YX, inner.YX * XY + inner.YY * YY,
        inner.X * XX + inner.Y * YX + X, inner.X * XY + inner.Y * YY + Y,
        inner.Z * ZZ + Z, inner.ZZ * ZZ);

    /// <summary>It squeezes everything to a line or a point, so that nothing of it can be seen or touched.</summary>
    public bool IsFlat => XX * YY - XY * YX is <= 1e-12f and >= -1e-12f;

    /// <summary>The way back. What was squeezed to nothing has no way back and goes to its own centre.</summary>
    public Affine Inverse()
    {
        var det = XX * YY - XY * YX;
        var f = det is > 1e-12f or < -1e-12f ? 1 / det : 0;
        float xx = YY * f, xy = -XY * f, yx = -YX * f, yy = XX * f;
        var zz = ZZ is > 1e-12f or < -1e-12f ? 1 / ZZ : 0;
        return new(xx, xy, yx, yy, -(X * xx + Y * yx), -(X * xy + Y * yy), -Z * zz, zz);
    }

    /// <summary>The lengths of the two axes; the second is negative when the picture is mirrored.</summary>
    public Vector2 Scale
    {
        get
        {
            var x = MathF.Sqrt(XX * XX + XY * XY);
            var y = MathF.Sqrt(YX * YX + YY * YY);
            return new(x, XX * YY - XY * YX < 0 ? -y : y);
        }
    }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Angle => MathF.Atan2(XY, XX) * (180 / MathF.PI);
}
