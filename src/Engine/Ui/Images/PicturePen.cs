/*
 * Turns a sprite from an atlas into quads of a batch: whole, with fixed edges, tiled or as a fan.
 * The atlas may hold less than the full picture, so KeptPart finds where the stored pixels lie in
 * the area, and positions and texture coordinates follow from that. Simple and Sliced hand
 * rectangles to Piece, which cuts them to Clip; Tiled repeats Simple; Fan builds its own triangles
 * and doesn't read Clip. Pixel rows count downwards while areas count upwards, so the foot of a
 * picture has the larger pixel Y.
 */
namespace Orbolo.Engine;

/// <summary>Draws one picture in the ways that images need. Areas are in the image's own space.</summary>
struct PicturePen(Batch batch, Sprite sprite, Material? material, Affine world, uint colour)
{
    readonly AtlasPicture picture = sprite.Picture;
    readonly Texture texture = sprite.Texture;

    /// <summary>Only what lies in here is drawn.</summary>
    internal Box? Clip;

    internal readonly bool IsSliced => picture.Border is not null;

    /// <summary>The whole picture over the area. What hangs over its edges, such as a shadow, hangs over the area alike.</summary>
    internal readonly void Simple(Box area)
    {
        var unit = area.Size / new Vector2(picture.FullWidth, picture.FullHeight);
        var kept = KeptPart(area, unit);
        Piece(kept.Min, kept.Max, new(picture.X, picture.Y + picture.Height), new(picture.X + picture.Width, picture.Y));
    }

    /// <summary>With fixed edges if the picture has some, else as a whole.</summary>
    internal readonly void Stretched(Box area, float edgeScale)
    {
        if (picture.Border is null)
            Simple(area);
        else
            Sliced(area, edgeScale);
    }

    internal readonly void Sliced(Box area, float edgeScale)
    {
        if (picture.Border is not [var left, var bottom, var right, var top])
        {
            Simple(area);
            return;
        }
        // Area units per picture pixel, taken from the scales and not from the area, which keeps
        // the edges fixed. If they don't fit, the tighter axis sets one factor for both: edges of
        // 40 and 40 in a width of 60 get 60 / 80 = 0.75 and become 30 each. The 1e-3 avoids a
        // division by zero for borders of zero.
        var unit = Sprite.LayoutUnitsPerWorldUnit / picture.Scale * edgeScale;
        // Edges that don't fit shrink together.
        unit *= Math.Min(1, Math.Min(area.Width / Math.Max(1e-3f, (left + right) * unit),
            area.Height / Math.Max(1e-3f, (bottom + top) * unit)));
        var kept = KeptPart(area, new(unit));
        // Four cuts on each axis bound nine pieces. The outer cuts follow the stored pixels, the
        // inner ones the borders, measured from the full area.
        Span<float> xs = [kept.Min.X, area.Min.X + left * unit, area.Max.X - right * unit, kept.Max.X];
        Span<float> ys = [kept.Min.Y, area.Min.Y + bottom * unit, area.Max.Y - top * unit, kept.Max.Y];
        // Where the full picture's upper left corner would lie in the texture; borders count from
        // there, not from the stored part.
        float x0 = picture.X - picture.Left, y0 = picture.Y - picture.Top;
        Span<float> us = [picture.X, x0 + left, x0 + picture.FullWidth - right, picture.X + picture.Width];
        Span<float> vs = [picture.Y + picture.Height, y0 + picture.FullHeight - bottom, y0 + top, picture.Y];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                Piece(new(xs[column], ys[row]), new(xs[column + 1], ys[row + 1]), new(us[column], vs[row]),
                    new(us[column + 1], vs[row + 1]));
    }

    /// <summary>The picture in its own size again and again, from the upper left corner.</summary>
    internal readonly void Tiled(Box area, float scale)
    {
        var size = sprite.LayoutSize * scale;
        // Tiny or empty tiles would make the loops below run very long or without end.
        if (size.X < .5f || size.Y < .5f)
            return;
        // Only the copy gets the area as its clip; this pen's own stays as it is. In an area from
        // 0 to 100, tiles of 40 start at 0, 40 and 80, and the last is cut at 100.
        var tile = this;
        tile.Clip = area;
        for (var top = area.Max.Y; top > area.Min.Y; top -= size.Y)
            for (var left = area.Min.X; left < area.Max.X; left += size.X)
                tile.Simple(new(new Vector2(left, top - size.Y), size));
    }

    /// <summary>
    /// The part that a hand sweeps over which turns around a point of
    /// the area. Angles are degrees, counter-clockwise from the right.
    /// </summary>
    internal readonly void Fan(Box area, Vector2 hub, float start, float sweep)
    {
        var unit = area.Size / new Vector2(picture.FullWidth, picture.FullHeight);
        var kept = KeptPart(area, unit);
        var centre = area.Min + area.Size * hub;
        // Pieces between the corners of the picture, so that the rim stays on its edge.
        Span<float> stops = stackalloc float[6];
        // Six places are enough: the start, up to four corners and the end.
        var count = 0;
        stops[count++] = 0;
        Span<Vector2> corners = [kept.Min, new(kept.Max.X, kept.Min.Y), kept.Max, new(kept.Min.X, kept.Max.Y)];
        foreach (var corner in corners)
        {
            var way = corner - centre;
            var turn = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI) - start;
            // Measures the corner's angle in the direction of the sweep, from 0 towards 360 or
            // from 0 towards -360.
            turn = sweep > 0 ? Wrap(turn) : -Wrap(-turn);
            // A hub that stands on a corner has no angle to it, and a corner at either end of the
            // sweep would only add an empty piece.
            if (way != Vector2.Zero && MathF.Abs(turn) < MathF.Abs(sweep) && turn != 0)
                stops[count++] = turn;
        }
        stops[count++] = sweep;
        stops = stops[..count];
        // Ascending for a negative sweep too. In a square with the hub in its middle, start 180
        // and sweep -180 give the stops -180, -135, -45 and 0, so three triangles.
        stops.Sort();
        for (var i = 0; i + 1 < count; i++)
        {
            Vector2 a = Rim(kept, centre, start + stops[i]), b = Rim(kept, centre, start + stops[i + 1]);
            var quad = batch.Add(texture, material);
            quad[0] = Corner(kept, centre);
            quad[1] = Corner(kept, a);
            quad[2] = quad[3] = Corner(kept, b);
        }
    }

    /// <summary>
    /// A remainder keeps its sign in C#: -90 % 360 is -90, and adding 360 makes it 270.
    /// </summary>
    static float Wrap(float degrees) => (degrees % 360 + 360) % 360;

    /// <summary>
    /// Of the distances to the side ahead on each axis, the shorter one reaches the rim. A ray
    /// along one axis never meets the sides of the other, hence the largest float there. A hub
    /// already beyond a side gives 0 instead of a step backwards.
    /// </summary>
    static Vector2 Rim(Box box, Vector2 centre, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        var x = MathF.Abs(cos) < 1e-6f ? float.MaxValue : ((cos > 0 ? box.Max.X : box.Min.X) - centre.X) / cos;
        var y = MathF.Abs(sin) < 1e-6f ? float.MaxValue : ((sin > 0 ? box.Max.Y : box.Min.Y) - centre.Y) / sin;
        return centre + new Vector2(cos, sin) * Math.Max(0, Math.Min(x, y));
    }

    readonly Vertex Corner(Box kept, Vector2 at)
    {
        var part = (at - kept.Min) / kept.Size;
        return new(world.Apply(at), Uv(new(picture.X + part.X * picture.Width, picture.Y + (1 - part.Y) * picture.Height)), colour);
    }

    /// <summary>
    /// Moves each side in by its margin, or out if the margin is negative. A picture 100 wide with
    /// Left 10 and Width 80, at 2 units a pixel over 0 to 200, is kept from 20 to 180.
    /// </summary>
    readonly Box KeptPart(Box area, Vector2 unit)
    {
        var min = new Vector2(area.Min.X + picture.Left * unit.X,
            area.Min.Y + (picture.FullHeight - picture.Top - picture.Height) * unit.Y);
        var max = new Vector2(area.Max.X + (picture.Left + picture.Width - picture.FullWidth) * unit.X, area.Max.Y - picture.Top * unit.Y);
        return new(min, max - min);
    }

    readonly Vector2 Uv(Vector2 pixel) => pixel / new Vector2(texture.Width, texture.Height);

    readonly void Piece(Vector2 min, Vector2 max, Vector2 pixelMin, Vector2 pixelMax)
    {
        if (max.X <= min.X || max.Y <= min.Y)
            return;
        if (Clip is { } clip)
        {
            var low = Vector2.Max(min, clip.Min);
            var high = Vector2.Min(max, clip.Max);
            if (high.X <= low.X || high.Y <= low.Y)
                return;
            // The pixels must be cut by the same share as the shape, or the picture would squeeze.
            // A piece from 80 to 120 with pixels 0 to 40, clipped at 100, ends at pixel 40 - 20 =
            // 20.
            var perUnit = (pixelMax - pixelMin) / (max - min);
            pixelMin = pixelMin + (low - min) * perUnit;
            pixelMax = pixelMax + (high - max) * perUnit;
            min = low;
            max = high;
        }
        batch.AddBox(texture, material, world, new(min, max - min), Uv(pixelMin), Uv(pixelMax), colour);
    }
}
