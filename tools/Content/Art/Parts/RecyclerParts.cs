/*
 * Paints the layers of the recycler: the hull with its driver, the tube of light, a charge for a
 * window, the beam, the lightning and a ring of dots. Pictures yields them by name with half
 * extents. Hull and tube share one size and one middle, and both take the tube's curve from Neon,
 * so they fit when laid on each other. Charge is painted around its own middle and has to be moved
 * to a window by whoever uses it.
 */
namespace Orbolo.Content.Art;

/// <summary>The little flying machine beside the launcher that turns three bubbles into a lightning.</summary>
static class RecyclerParts
{
    static readonly Tone Gold = Palette.Honey;

    /// <summary>The windows of the gauge, from the left.</summary>
    static readonly (float X, float Y)[] windows = [(-1.02f, .42f), (0, .54f), (1.02f, .42f)];

    public static IEnumerable<Picture> Pictures()
    {
        yield return Bubble.Part("recycler_hull", 2.1f, 1.5f, Hull);
        // A wide faint line under a narrow solid one makes the glow. Both are wider than the
        // groove of .07 in the hull and cover it.
        yield return Bubble.Part("recycler_neon", 2.1f, 1.5f, canvas =>
        {
            Neon(canvas, Palette.White.Fade(.4f), .22f);
            Neon(canvas, Palette.White, .1f);
        });
        yield return Bubble.Part("recycler_slot", .7f, .7f, Charge);
        yield return Bubble.Part("recycler_beam", 1.7f, 1.63f, Beam);
        yield return Bubble.Part("recycler_lightning", .9f, .9f, canvas => canvas.In(() => Helpers.MiniLightning(canvas), scale: .86f));
        yield return Bubble.Part("recycler_spot", .9f, .9f, Spot);
    }

    /// <summary>
    /// Order matters here: port and driver come before the saucer, which hides the upper part of
    /// the port and the lower part of the dome.
    /// </summary>
    static void Hull(SKCanvas canvas)
    {
        // The port through which bubbles come in
        canvas.Outlined(Shape.Oval(0, 1.02f, .74f, .3f), Ink.Down(.8f, 1.3f, Gold.Base, Gold.Deep), Gold.Line, .05f);
        canvas.Fill(Shape.Oval(0, 1.14f, .5f, .13f), Palette.Hex(0xC8FFF6));

        Driver(canvas);

        var saucer = Shape.Oval(0, .38f, 1.92f, .66f);
        canvas.Outlined(saucer, Ink.Down(-.3f, 1.05f, Palette.Hex(0xFF9FC9), Palette.Coral.Base, Palette.Coral.Deep),
            Palette.Coral.Line, .06f);
        // The gloss is an oval set higher than the saucer, so the clip keeps it from spilling over
        // the upper edge.
        canvas.Clipped(saucer, () =>
            canvas.Fill(Shape.Oval(0, .1f, 1.8f, .5f), Ink.Down(-.4f, .6f, Palette.White.Fade(.5f), Palette.White.Fade(0))));
        Neon(canvas, Palette.Coral.Line.Fade(.45f), .07f);
        foreach (var (x, y) in windows)
        {
            canvas.Disc(x, y, .38f, Gold.Line);
            // Gradients are measured on the canvas, not within the disc, so their ends have to
            // move with y. For the middle window this one runs from .54 - .35 = .19 to .89.
            canvas.Disc(x, y - .01f, .35f, Ink.Down(y - .35f, y + .35f, Palette.Hex(0xFFE27A), Gold.Base, Gold.Deep));
            canvas.Disc(x, y, .27f, Ink.Down(y - .27f, y + .27f, Palette.LagoonDark, Palette.LagoonDeep));
        }
    }

    /// <summary>Two eyes and a smile below a dome of glass.</summary>
    static void Driver(SKCanvas canvas)
    {
        var dome = Shape.Circle(0, -.22f, .94f);
        canvas.Outlined(dome, Ink.Down(-1.2f, .4f, Palette.Hex(0xD8FFFA), Palette.Hex(0x7FE3EC), Palette.Hex(0x2FA9CC)),
            Palette.Sky.Line, .05f);
        // The face is an oval that reaches down to .72, as low as the dome itself, where the dome
        // is narrower. The clip keeps its lower sides behind the glass.
        canvas.Clipped(dome, () =>
        {
            canvas.Outlined(Shape.Oval(0, -.1f, .6f, .82f), Ink.Down(-.86f, .4f, Palette.Hex(0xC6F58A), Palette.Leaf.Base),
                Palette.Leaf.Line, .045f);
            foreach (var x in (float[])[-.24f, .24f])
            {
                canvas.Fill(Shape.Oval(x, -.6f, .16f, .19f), Palette.White);
                // The factor .92 draws the pupils slightly inwards, from .24 to .22 on either
                // side. The highlight below is moved left in both eyes, so the light seems to come
                // from one side.
                canvas.Fill(Shape.Oval(x * .92f, -.58f, .1f, .13f), Palette.Ink);
                canvas.Disc(x * .92f - .03f, -.64f, .04f, Palette.White);
            }
            canvas.Line(Shape.Svg("M -.13 -.46 Q 0 -.35 .13 -.46"), Palette.Leaf.Line, .055f);
        });
        // Painted after the driver, so the reflection lies on the glass in front of the face.
        canvas.Glint(0, -.22f, .76f, .12f);
    }

    /// <summary>The tube of light round the saucer's edge.</summary>
    static void Neon(SKCanvas canvas, SKColor color, float width) =>
        canvas.Line(Shape.Svg("M -1.72 .46 C -1.3 1.04 1.3 1.04 1.72 .46"), color, width);

    /// <summary>
    /// With a radius of .28 it just covers the dark opening of a window, which is .27, and leaves
    /// the golden frame visible.
    /// </summary>
    static void Charge(SKCanvas canvas)
    {
        canvas.Disc(0, 0, .28f, Ink.Ball(-.1f, -.12f, .3f, (0, Palette.Hex(0xFFFBD0)), (.5f, Palette.Yellow.Base),
            (1, Palette.Hex(0xFF9E1A))));
        canvas.Fill(Helpers.BoltShape.Scaled(.17f), Palette.White);
    }

    /// <summary>
    /// A cone that widens from .5 to 1.5 on either side of the middle and grows fainter downwards.
    /// The brighter core and the arcs run past it and are cut by the clip; the oval at the foot is
    /// drawn outside the clip and stays whole.
    /// </summary>
    static void Beam(SKCanvas canvas)
    {
        var light = Palette.Hex(0x7CF5E6);
        var cone = Shape.Svg("M -.5 -1.6 L .5 -1.6 L 1.5 1.2 C 1.3 1.62 -1.3 1.62 -1.5 1.2 Z");
        canvas.Fill(cone, Ink.Down(-1.6f, 1.6f, (0, Palette.Hex(0xE6FFFB).Fade(.95f)), (.45f, light.Fade(.62f)), (1, light.Fade(.3f))));
        canvas.Clipped(cone, () =>
        {
            canvas.Fill(Shape.Corners(-.2f, -1.6f, .2f, -1.6f, .62f, 1.6f, -.62f, 1.6f),
                Ink.Down(-1.6f, 1.6f, Palette.White.Fade(.6f), Palette.White.Fade(.12f)));
            // The path is text, so its numbers must have a point whatever the machine's language:
            // a decimal comma would split one number into two. For y = .05 the control point lies
            // at about .47, so the arc sags to about .26 in the middle.
            foreach (var y in (float[])[-.7f, .05f, .8f])
                canvas.Line(Shape.Svg(FormattableString.Invariant($"M -1.6 {y} Q 0 {y + .42f} 1.6 {y}")), Palette.White.Fade(.5f), .05f);
        });
        canvas.Line(Shape.Oval(0, 1.2f, 1.46f, .27f), Palette.White.Fade(.75f), .05f);
    }

    /// <summary>
    /// Twelve dots, 30 degrees apart, form a dotted circle that reaches .74 + .08 = .82 of the .9
    /// available.
    /// </summary>
    static void Spot(SKCanvas canvas)
    {
        for (int i = 0; i < 12; i++)
        {
            var at = Shape.At(i * 30, .74f);
            canvas.Disc(at.X, at.Y, .08f, Palette.White);
        }
    }
}
