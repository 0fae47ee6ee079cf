namespace Orbolo.Content.Art;

/// <summary>
/// The cut paper behind an event. A scene is drawn in the measures of the 720 page, and goes on to <see cref="Left"/> and
/// <see cref="Right"/> for wide windows; what runs across the page does so by itself.
/// <code>
/// Stage.Scene("derby_scene", 540, canvas =>
/// {
///     Stage.Sky(canvas, 540, Palette.Sky.Base, Palette.Cream);
///     Stage.Hill(canvas, 400, Chapter.Orchard.Land[2]);
/// });
/// </code>
/// </summary>
static partial class Stage
{
    public const float Width = 1186, Middle = 360, Left = Middle - Width / 2, Right = Middle + Width / 2;

    const float Foot = 1280;

    /// <summary>A scene hangs from the top of the page. Its last line goes on to the foot of a window of any height.</summary>
    public static Picture Scene(string name, float height, Action<SKCanvas> draw) =>
        new(name, Width, height, canvas => canvas.In(() => draw(canvas), right: -Left))
        {
            Pivot = new(.5f, 1),
            Border = new(0, 1, 0, height - 3),
            Density = 1.25f,
            Overhang = 0,
        };

    /// <summary>Scenery that stands on the foot of the page, however high that is. It is drawn from its own top, 0.</summary>
    public static Picture Foreground(string name, float height, Action<SKCanvas> draw) =>
        Scene(name, height, draw) with { Pivot = new(.5f, 0), Border = null };

    /// <summary>A strip across the whole scene.</summary>
    public static SKPath Band(float top, float bottom) => Shape.Box(new SKRect(Left - 40, top, Right + 40, bottom));

    /// <summary>Colours from the top to the horizon; the last goes on below it.</summary>
    public static void Sky(SKCanvas canvas, float horizon, params SKColor[] colors) =>
        canvas.Fill(Band(0, Foot), Ink.Down(0, horizon, colors));

    /// <summary>One layer of cut paper in any shape, with its colours from top to foot. Its upper edge catches the light.</summary>
    public static void Layer(SKCanvas canvas, SKPath shape, SKColor top, SKColor? foot = null, float shadow = .2f)
    {
        var bounds = shape.TightBounds;
        var edge = Ink.Down(bounds.Top, bounds.MidY, Palette.White.Fade(.34f), Palette.White.Fade(0));
        canvas.Shadow(shape, 4, 14, shadow);
        canvas.Fill(shape, Ink.Down(bounds.Top, bounds.Bottom, top, foot ?? top));
        canvas.Clipped(shape, () => canvas.Line(shape, edge, 3));
    }

    /// <summary>A glazed thing in any shape: shadow, lip, face and a light edge.</summary>
    public static void Clay(SKCanvas canvas, SKPath shape, Tone tone, float lip = 6, float shadow = .28f)
    {
        var bounds = shape.TightBounds;
        var edge = Ink.Down(bounds.Top, bounds.MidY, Palette.White.Fade(.6f), Palette.White.Fade(0));
        canvas.Shadow(shape, lip + 3, 10, shadow);
        canvas.Fill(shape.Moved(0, lip), tone.Deep);
        canvas.Fill(shape, Ink.Down(bounds.Top, bounds.Bottom, tone.Light, tone.Base, tone.Base));
        canvas.Clipped(shape, () => canvas.Line(shape, edge, 5));
    }

    /// <summary>Draws a thing, and its mirror image on the other side of the page.</summary>
    public static void BothSides(SKCanvas canvas, Action draw)
    {
        draw();
        canvas.Save();
        canvas.Scale(-1, 1, Middle, 0);
        draw();
        canvas.Restore();
    }

    /// <summary>Places at even steps across the whole scene, one of them in its middle unless shifted.</summary>
    public static IEnumerable<(int Index, float X)> Across(float step, float shift = 0)
    {
        int half = (int)(Width / 2 / step) + 2;
        return Enumerable.Range(0, half * 2 + 1).Select(i => (i, Middle + (i - half) * step + shift));
    }
}
