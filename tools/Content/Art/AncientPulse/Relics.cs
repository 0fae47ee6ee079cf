/*
 * Supplies the colours and the drawing steps that the pictures of the game share. Carved gives a
 * shape its lip, outline and light, and Rim builds on it. Socket and Gem show the sign of a slot,
 * empty or filled, and take their size from a radius. About and Square wrap a drawing callback
 * into a Picture, moving the origin to the right spot in the frame, so that callbacks can draw
 * about (0, 0).
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.AncientPulse;

/// <summary>The stones, runes and lights that the pictures of Ancient Pulse are made of.</summary>
static class Relics
{
    public static readonly Tone
        Jade = new("jade", Hex(0x8DF0CF), Hex(0x2FBFA0), Hex(0x138070), Hex(0x08504C)),
        Sandstone = new("sandstone", Hex(0xFFF0CC), Hex(0xEBCB94), Hex(0xBC8F5C), Hex(0x7C5638)),
        Granite = new("granite", Hex(0xDDE4DE), Hex(0xAEBDB8), Hex(0x7C908F), Hex(0x4D6366)),
        Terracotta = new("terracotta", Hex(0xFFD2A8), Hex(0xF5A06C), Hex(0xC46C48), Hex(0x7A3626)),
        Ivory = new("ivory", White, Hex(0xFFF0CF), Hex(0xDDB273), Hex(0x8A5A26));

    public static readonly Glass Energy = new("energy", Hex(0xE4FFFF), Hex(0x3FE0F0), Hex(0x0A86BE), Hex(0xC8FFF4));
    public static readonly SKColor Sunlight = Hex(0xFFF6C0);

    /// <summary>By slot: star, heart, moon and cloud.</summary>
    public static readonly Glass[] RuneGlass = [Yellow, Pink, Purple, SkyBlue];

    /// <summary>
    /// Drawn at about radius one, so that Sign can scale them by the radius wanted. The order must
    /// follow RuneGlass, as Socket and Gem use one slot for both.
    /// </summary>
    static readonly SKPath[] Signs =
    [
        Shape.Star(5, 1.08f, .52f).Moved(0, .06f),
        Shape.Svg("M 0 .9 C -.45 .53 -.92 .19 -.9 -.24 C -.88 -.75 -.25 -.84 0 -.32 C .25 -.84 .88 -.75 .9 -.24 C .92 .19 .45 .53 0 .9 Z"),
        Shape.Circle(.04f, 0, .88f).Without(Shape.Circle(.48f, -.2f, .7f)),
        Shape.United(
            Shape.Circle(-.55f, .2f, .42f), Shape.Circle(0, -.14f, .56f), Shape.Circle(.58f, .22f, .4f),
            Shape.Round(-.55f, .1f, 1.1f, .52f, 0)),
    ];

    public static SKPath Sign(int slot, float radius) => Signs[slot].Scaled(radius);

    /// <summary>
    /// The rounding comes first and the corners follow as x and y pairs, so Soft(5, 0, -36, ...)
    /// has its first corner at (0, -36).
    /// </summary>
    public static SKPath Soft(float radius, params float[] corners) => Shape.Corners(corners).Softened(radius);

    /// <summary>A piece of carved stone: lit from above, with a lip below and an outline.</summary>
    public static void Carved(this SKCanvas canvas, SKPath shape, Tone tone, float lip)
    {
        var bounds = shape.Bounds;
        // Paints the shape together with a copy moved down by lip, in the deep colour. The fill
        // after it covers the shape itself, so what stays visible of the deep colour is the strip
        // below.
        canvas.Outlined(shape.And(shape.Moved(0, lip)), tone.Deep, tone.Line, 2.4f);
        canvas.Fill(shape, Ink.Down(bounds.Top, bounds.Bottom, tone.Light, tone.Base, tone.Base));
    }

    /// <summary>Draws, and draws again mirrored about the origin.</summary>
    public static void Twice(this SKCanvas canvas, Action draw)
    {
        // Two flips cancel out, so the canvas ends as it began without being saved. That holds as
        // long as draw leaves the transform as it found it.
        for (var side = 0; side < 2; side++)
        {
            draw();
            canvas.Scale(-1, 1);
        }
    }

    public static void Socket(SKCanvas canvas, int slot, float radius)
    {
        canvas.Disc(0, 0, radius, Hex(0x0A3F48));
        canvas.Fill(Sign(slot, radius * .58f), RuneGlass[slot].Light.Fade(.42f));
    }

    public static void Gem(SKCanvas canvas, int slot, float radius)
    {
        canvas.In(() => GlassArt.Orb(canvas, RuneGlass[slot]), scale: radius);
        // The white sign covers the inner half of this stroke, which leaves a dark border of .08
        // of the radius: about 3 for a gem of 37.
        canvas.Line(Sign(slot, radius * .58f), RuneGlass[slot].Deep, radius * .16f);
        canvas.Fill(Sign(slot, radius * .58f), White);
    }

    /// <summary>
    /// A full disc, not a ring: the gem or socket has to be drawn after it, and leaves a fifth of
    /// the radius showing.
    /// </summary>
    public static void Rim(SKCanvas canvas, float radius, Tone tone) =>
        canvas.Carved(Shape.Circle(0, 0, radius * 1.2f), tone, radius * .08f);

    /// <summary>An energy ball of radius one.</summary>
    public static void Ball(SKCanvas canvas)
    {
        var coil = Shape.Svg("M 0 .06 C .1 -.14 .34 .02 .24 .24 C .1 .52 -.36 .4 -.38 .04 C -.4 -.38 .1 -.54 .42 -.3");
        GlassArt.Orb(canvas, Energy);
        // The wide dark line comes first and the narrow white one on top, so the coil gets an
        // edge. The widths are in units of the ball's radius.
        canvas.Line(coil, Energy.Deep.Fade(.6f), .24f);
        canvas.Line(coil, White, .13f);
    }

    /// <summary>A picture of what lies between two heights about the origin, which becomes its pivot.</summary>
    public static Picture About(string name, float width, float top, float foot, Action<SKCanvas> draw, float density = 2) =>
        new(name, width, foot - top, canvas => canvas.In(() => draw(canvas), width / 2, -top))
        {
            // The pivot's height is counted from the bottom as a share of the whole. From -18 to
            // 104 the picture is 122 high and the pivot lies at 104 / 122, about .85; with a foot
            // of 0 it is at the bottom edge.
            Pivot = new(.5f, foot / (foot - top)),
            Density = density,
        };

    public static Picture Square(string name, float size, Action<SKCanvas> draw, float density = 2) =>
        About(name, size, -size / 2, size / 2, draw, density);
}
