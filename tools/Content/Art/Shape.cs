namespace Orbolo.Content.Art;

/// <summary>The shapes that everything is drawn from. Angles are degrees, clockwise, 0 to the right.</summary>
static class Shape
{
    public static SKPath Circle(float x, float y, float radius) => Of(path => path.AddCircle(x, y, radius));

    public static SKPath Oval(float x, float y, float radiusX, float radiusY) =>
        Of(path => path.AddOval(new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY)));

    /// <summary>A rectangle with round corners; the radius never exceeds half of the shorter side.</summary>
    public static SKPath Round(float x, float y, float width, float height, float radius)
    {
        radius = Math.Min(radius, Math.Min(width, height) / 2);
        return Of(path => path.AddRoundRect(new SKRect(x, y, x + width, y + height), radius, radius));
    }

    public static SKPath Box(SKRect area) => Of(path => path.AddRect(area));

    public static SKPath Polygon(params SKPoint[] corners) => Of(path => path.AddPoly(corners, true));

    /// <summary>A polygon from x, y, x, y, ...</summary>
    public static SKPath Corners(params float[] numbers) => Polygon([.. numbers.Chunk(2).Select(pair => new SKPoint(pair[0], pair[1]))]);

    /// <summary>A shape in the notation of SVG paths.</summary>
    public static SKPath Svg(string path) => SKPath.ParseSvgPathData(path) ?? throw new ArgumentException("No valid path: " + path);

    /// <summary>A star or gear: radius alternates between outer and inner.</summary>
    public static SKPath Star(int tips, float outer, float inner, float turn = -90) =>
        Polygon([.. Enumerable.Range(0, tips * 2).Select(i => At(turn + i * 180f / tips, i % 2 == 0 ? outer : inner))]);

    /// <summary>A regular polygon.</summary>
    public static SKPath Regular(int corners, float radius, float turn = -90) =>
        Polygon([.. Enumerable.Range(0, corners).Select(i => At(turn + i * 360f / corners, radius))]);

    /// <summary>The point on a circle round the origin.</summary>
    public static SKPoint At(float degrees, float radius)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(cos * radius, sin * radius);
    }

    /// <summary>A line through all points, without corners.</summary>
    public static SKPath Through(params SKPoint[] points)
    {
        const float tension = .2f;
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        for (int i = 0; i + 1 < points.Length; i++)
        {
            var before = points[Math.Max(0, i - 1)];
            var from = points[i];
            var to = points[i + 1];
            var after = points[Math.Min(points.Length - 1, i + 2)];
            path.CubicTo(from.X + (to.X - before.X) * tension, from.Y + (to.Y - before.Y) * tension,
                to.X - (after.X - from.X) * tension, to.Y - (after.Y - from.Y) * tension, to.X, to.Y);
        }
        return path.Detach();
    }

    /// <summary>The same shape with its corners rounded off.</summary>
    public static SKPath Softened(this SKPath path, float radius)
    {
        using var paint = new SKPaint { PathEffect = SKPathEffect.CreateCorner(radius) };
        return paint.GetFillPath(path) ?? path;
    }

    public static SKPath And(this SKPath path, SKPath other) => path.Op(other, SKPathOp.Union);

    public static SKPath Without(this SKPath path, SKPath other) => path.Op(other, SKPathOp.Difference);

    public static SKPath Within(this SKPath path, SKPath other) => path.Op(other, SKPathOp.Intersect);

    /// <summary>All shapes as one outline.</summary>
    public static SKPath United(params IEnumerable<SKPath> paths) => paths.Aggregate((all, next) => all.And(next));

    public static SKPath Moved(this SKPath path, float x, float y) => path.Changed(SKMatrix.CreateTranslation(x, y));

    public static SKPath Turned(this SKPath path, float degrees) => path.Changed(SKMatrix.CreateRotationDegrees(degrees));

    public static SKPath Scaled(this SKPath path, float x, float y) => path.Changed(SKMatrix.CreateScale(x, y));

    public static SKPath Scaled(this SKPath path, float factor) => path.Scaled(factor, factor);

    /// <summary>Left and right of the vertical axis.</summary>
    public static SKPath Mirrored(this SKPath path) => path.And(path.Scaled(-1, 1));

    static SKPath Changed(this SKPath path, SKMatrix matrix)
    {
        var changed = new SKPath(path);
        changed.Transform(matrix);
        return changed;
    }

    static SKPath Of(Action<SKPathBuilder> draw)
    {
        using var path = new SKPathBuilder();
        draw(path);
        return path.Detach();
    }
}
