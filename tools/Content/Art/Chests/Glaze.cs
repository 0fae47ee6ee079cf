namespace Orbolo.Content.Art;

/// <summary>Glazed clay, and the light around precious things.</summary>
static class Glaze
{
    public static readonly SKColor Sunlight = Palette.Hex(0xFFF3B8), Aqua = Palette.Hex(0x7FF5EA);

    static readonly SKPath Spark = Shape.Svg("M 0 -1 Q .16 -.16 1 0 Q .16 .16 0 1 Q -.16 .16 -1 0 Q -.16 -.16 0 -1 Z");

    /// <summary>A shape in a tone, light at the top, with its outline.</summary>
    public static void Glazed(this SKCanvas canvas, SKPath shape, Tone tone, float line)
    {
        var area = shape.TightBounds;
        canvas.Outlined(shape, Ink.Down(area.Top, area.Bottom, tone.Light, tone.Base, tone.Base.To(tone.Deep, .35f)), tone.Line, line);
    }

    /// <summary>Wedges of light that fade outwards.</summary>
    public static void Sunbeams(this SKCanvas canvas, float x, float y, float radius, int count, SKColor color, float strength)
    {
        var light = Ink.Out(x, y, radius, (0, color.Fade(strength)), (.5f, color.Fade(strength * .45f)), (1, color.Fade(0)));
        for (var i = 0; i < count; i++)
        {
            var from = (i + .25f) * 360 / count;
            canvas.Fill(Shape.Polygon(SKPoint.Empty, Shape.At(from, radius), Shape.At(from + 180f / count, radius)).Moved(x, y), light);
        }
    }

    public static void Twinkle(this SKCanvas canvas, float x, float y, float size, SKColor color) =>
        canvas.Fill(Spark.Scaled(size).Moved(x, y), color);

    /// <summary>A disc with round bumps along its rim, around the origin.</summary>
    public static SKPath Scalloped(float radius, int count, float bump) =>
        Shape.United([Shape.Circle(0, 0, radius),
            .. Enumerable.Range(0, count).Select(i => Shape.Circle(radius, 0, bump).Turned(i * 360f / count))]);
}
