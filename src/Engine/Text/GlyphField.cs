using SkiaSharp;

namespace Orbolo.Engine;

/// <summary>
/// Turns the outline of a glyph into a distance field: 128 on the outline, more inside, less outside.
/// The content build draws the common glyphs in advance with it, the game draws the others when they are first needed.
/// </summary>
public static class GlyphField
{
    /// <summary>The size of type, in pixels, at which fields are made.</summary>
    public const int MasterSize = 64;

    /// <summary>How far the field reaches from the outline, in pixels of the master size. An outline effect must stay narrower.</summary>
    public const int Spread = 12;

    /// <summary>Fields count distance in steps of this many pixels: value = 127.5 + distance / Step.</summary>
    public const float Step = Spread / 127.5f;

    /// <summary>A font set up as fields need it.</summary>
    public static SKFont Font(SKTypeface face) =>
        new(face, MasterSize) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };

    /// <summary>The field of one glyph, or null for a glyph without ink. <paramref name="font"/> comes from <see cref="Font"/>.</summary>
    public static Field? Make(SKFont font, ushort glyph)
    {
        using var outline = font.GetGlyphPath(glyph);
        if (outline == null || outline.IsEmpty)
            return null;
        var area = AreaOf(outline);
        return new Field(area.Width, area.Height, area.Left, -area.Top, Draw(outline, area));
    }

    /// <summary>What the field of an outline covers, with y growing down from the baseline.</summary>
    public static SKRectI AreaOf(SKPath outline)
    {
        var bounds = outline.TightBounds;
        return new((int)MathF.Floor(bounds.Left) - Spread, (int)MathF.Floor(bounds.Top) - Spread,
            (int)MathF.Ceiling(bounds.Right) + Spread, (int)MathF.Ceiling(bounds.Bottom) + Spread);
    }

    /// <summary>The slow part: the distances in that area, row after row. Works on any thread.</summary>
    public static byte[] Draw(SKPath outline, SKRectI area)
    {
        // Letters are often built from strokes that overlap; their inner edges must not count as outline.
        using var united = outline.Simplify() ?? new SKPath(outline);
        return Draw(Edges(united, area.Left, area.Top), area.Width, area.Height);
    }

    /// <summary>Distances to the nearest edge, spread around each edge in turn, then signed row by row.</summary>
    static byte[] Draw(List<Edge> edges, int width, int height)
    {
        var nearest = new float[width * height];
        Array.Fill(nearest, Spread * Spread);
        foreach (var edge in edges)
            Approach(nearest, width, height, edge);
        var pixels = new byte[nearest.Length];
        var crossings = new List<float>();
        for (int y = 0; y < height; y++)
        {
            crossings.Clear();
            foreach (var edge in edges)
                if (edge.CrossingAt(y + .5f) is { } x)
                    crossings.Add(x);
            crossings.Sort();
            int passed = 0;
            for (int x = 0; x < width; x++)
            {
                while (passed < crossings.Count && crossings[passed] <= x + .5f)
                    passed++;
                float distance = MathF.Sqrt(nearest[y * width + x]);
                pixels[y * width + x] = (byte)Math.Clamp(127.5f + (passed % 2 == 1 ? distance : -distance) / Step + .5f, 0, 255);
            }
        }
        return pixels;
    }

    static void Approach(float[] nearest, int width, int height, Edge edge)
    {
        int x0 = Math.Max(0, (int)(Math.Min(edge.X0, edge.X1) - Spread)),
            x1 = Math.Min(width - 1, (int)(Math.Max(edge.X0, edge.X1) + Spread));
        int y0 = Math.Max(0, (int)(Math.Min(edge.Y0, edge.Y1) - Spread)),
            y1 = Math.Min(height - 1, (int)(Math.Max(edge.Y0, edge.Y1) + Spread));
        float dx = edge.X1 - edge.X0, dy = edge.Y1 - edge.Y0, scale = 1 / Math.Max(dx * dx + dy * dy, 1e-9f);
        for (int y = y0; y <= y1; y++)
            for (int x = x0; x <= x1; x++)
            {
                float px = x + .5f - edge.X0, py = y + .5f - edge.Y0;
                float along = Math.Clamp((px * dx + py * dy) * scale, 0, 1);
                float ox = px - along * dx, oy = py - along * dy;
                ref float best = ref nearest[y * width + x];
                best = Math.Min(best, ox * ox + oy * oy);
            }
    }

    /// <summary>The outline as straight pieces, measured from the field's corner.</summary>
    static List<Edge> Edges(SKPath path, float left, float top)
    {
        var edges = new List<Edge>();
        var points = new SKPoint[4];
        SKPoint start = default, pen = default;
        void LineTo(SKPoint to)
        {
            if (to != pen)
                edges.Add(new Edge(pen.X - left, pen.Y - top, to.X - left, to.Y - top));
            pen = to;
        }
        using var verbs = path.CreateRawIterator();
        for (SKPathVerb verb; (verb = verbs.Next(points)) != SKPathVerb.Done;)
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    LineTo(start);
                    start = pen = points[0];
                    break;
                case SKPathVerb.Line:
                    LineTo(points[1]);
                    break;
                case SKPathVerb.Close:
                    LineTo(start);
                    break;
                default:
                    int order = verb == SKPathVerb.Cubic ? 3 : 2;
                    float weight = verb == SKPathVerb.Conic ? verbs.ConicWeight() : 1;
                    const int pieces = 8;
                    var a = points[0];
                    var b = points[1];
                    var c = points[2];
                    var d = points[3];
                    for (int i = 1; i <= pieces; i++)
                        LineTo(order == 3 ? Cubic(a, b, c, d, i / (float)pieces) : Conic(a, b, c, weight, i / (float)pieces));
                    break;
            }
        }
        LineTo(start);
        return edges;
    }

    static SKPoint Conic(SKPoint a, SKPoint b, SKPoint c, float weight, float t)
    {
        float u = 1 - t, ka = u * u, kb = 2 * u * t * weight, kc = t * t, sum = ka + kb + kc;
        return new((a.X * ka + b.X * kb + c.X * kc) / sum, (a.Y * ka + b.Y * kb + c.Y * kc) / sum);
    }

    static SKPoint Cubic(SKPoint a, SKPoint b, SKPoint c, SKPoint d, float t)
    {
        float u = 1 - t, ka = u * u * u, kb = 3 * u * u * t, kc = 3 * u * t * t, kd = t * t * t;
        return new(a.X * ka + b.X * kb + c.X * kc + d.X * kd, a.Y * ka + b.Y * kb + c.Y * kc + d.Y * kd);
    }

    readonly record struct Edge(float X0, float Y0, float X1, float Y1)
    {
        public float? CrossingAt(float y) => Y0 <= y == Y1 <= y ? null : X0 + (y - Y0) * (X1 - X0) / (Y1 - Y0);
    }

    /// <summary>
    /// A finished field; <paramref name="Left"/> runs from the pen to its left edge, <paramref name="Top"/> from the baseline up
    /// to its upper edge.
    /// </summary>
    public sealed record Field(int Width, int Height, int Left, int Top, byte[] Pixels);
}
