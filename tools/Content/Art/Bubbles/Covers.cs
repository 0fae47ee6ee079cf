/*
 * Draws the covers as pictures of one cell, in the unit circle of Bubble.Picture: leaves, a web,
 * three stages of mud and a plate. Each recipe works from the bottom layer up and gets its
 * outlines by painting a dark shape or a wide line first. The leaf outline is public, so other art
 * can use it too.
 */
namespace Orbolo.Content.Art;

/// <summary>What lies over a bubble: cut paper, threads, mud, a plate.</summary>
static class Covers
{
    public static IEnumerable<Picture> Pictures()
    {
        yield return Bubble.Picture("bbl_leaves", Leaves);
        yield return Bubble.Picture("bbl_wep", Web);
        for (int stage = 1; stage <= 3; stage++)
        {
            // The drawing may run after the loop has ended, and a for variable is shared by all
            // its lambdas. Without this copy they could all see 4, which gives full mud without
            // drops.
            int drops = stage;
            yield return Bubble.Picture($"bbl_mud{stage}", canvas => Mud(canvas, drops));
        }
        yield return Bubble.Picture("bbl_plate", Plate);
    }

    static void Leaves(SKCanvas canvas)
    {
        // The disc closes the gaps between the leaves. Six large ones point to 30, 90, 150 and so
        // on; the three small ones at 0, 120 and 240 lie over gaps between them.
        canvas.Disc(0, 0, .98f, Palette.Hex(0x2E7F46));
        for (int i = 0; i < 6; i++)
            Leaf(canvas, 1.1f, .7f, i * 60 + 30, i % 2 == 0 ? Palette.Hex(0x4FA84E) : Palette.Hex(0x3F9549), Palette.Hex(0x2E7F46));
        for (int i = 0; i < 3; i++)
            Leaf(canvas, .74f, .46f, i * 120, Palette.Hex(0x86CC5A), Palette.Hex(0x4FA84E));
        canvas.Outlined(Shape.Circle(0, 0, .12f), Palette.Honey.Light, Palette.Honey.Deep, .04f);
    }

    static void Leaf(SKCanvas canvas, float length, float width, float turn, SKColor color, SKColor vein) => canvas.In(() =>
    {
        var leaf = LeafShape.Scaled(width, length);
        canvas.Shadow(leaf, 0, length * .16f, .38f);
        canvas.Fill(leaf, color);
        // Lightens the right half only. The box is larger than half of any leaf drawn here, whose
        // length is at most 1.1, and it turns with the leaf.
        canvas.Clipped(Shape.Box(new SKRect(0, -2, 1, 0)), () => canvas.Fill(leaf, Palette.White.Fade(.16f)));
        canvas.Line(0, -length * .12f, 0, -length * .74f, vein, length * .06f);
    }, turn: turn);

    /// <summary>A leaf that grows upwards from the origin, one high and about as wide.</summary>
    public static readonly SKPath LeafShape = Shape.Svg("M 0 0 C -1 -.25 -.8 -.8 0 -1 C .8 -.8 1 -.25 0 0 Z");

    static void Web(SKCanvas canvas)
    {
        SKColor thread = Palette.White, dark = Palette.Hex(0x6D7C92);
        float[] reach = [1.04f, .96f, 1.06f, .98f, 1.04f, .95f, 1.06f, .98f];
        using var web = new SKPathBuilder();
        for (int i = 0; i < 8; i++)
        {
            var end = Shape.At(i * 45 + 12, reach[i]);
            web.MoveTo(0, 0);
            web.LineTo(end.X, end.Y);
            foreach (float ring in (float[])[.3f, .56f, .82f])
            {
                // Each thread runs from one spoke to the next, 45 degrees on, and sags to .82 of
                // its ring halfway between, at 12 + 22.5. The remainder closes the web: for i = 7
                // the end is at 372 degrees, which is 12 again, with the reach of spoke 0.
                SKPoint from = Shape.At(i * 45 + 12, reach[i] * ring), sag = Shape.At(i * 45 + 34.5f, ring * .82f),
                    to = Shape.At(i * 45 + 57, reach[(i + 1) % 8] * ring);
                web.MoveTo(from.X, from.Y);
                web.QuadTo(sag.X, sag.Y, to.X, to.Y);
            }
        }
        var threads = web.Detach();
        canvas.Disc(0, 0, .95f, Palette.White.Fade(.28f));
        // The wider dark line below leaves an edge of about .03 on each side of the white thread,
        // so it shows on light bubbles.
        canvas.Line(threads, dark.Fade(.75f), .12f);
        canvas.Line(threads, thread, .065f);
        canvas.Disc(0, 0, .1f, thread);
    }

    /// <summary>The more stages are left, the less of the bubble can be seen.</summary>
    static void Mud(SKCanvas canvas, int stage)
    {
        SKColor dark = Palette.Hex(0x5B3620), mud = Palette.Hex(0x8A5632), light = Palette.Hex(0xB27A4C);
        var cap =
            Shape.Svg("M -.98 -.06 C -1 -.62 -.56 -1 0 -1 C .56 -1 1 -.62 .98 -.06 C .96 .16 .76 .14 .74 -.04 C .72 -.2 .52 -.2 .5 0 "
                + "V .3 C .48 .52 .22 .52 .2 .3 V .12 C .18 -.06 -.04 -.06 -.06 .12 C -.08 .26 -.3 .26 -.32 .1 "
                + "C -.34 -.08 -.56 -.06 -.58 .14 V .34 C -.6 .54 -.82 .5 -.84 .3 Z");
        // Stage 1 covers the top and runs down in drips, 2 leaves a hole at the lower right, and
        // any other value covers the whole bubble. The drops further down are for exactly 3.
        var shape = stage switch
        {
            1 => cap,
            2 => Shape.Circle(0, 0, .99f)
                .Without(
                    Shape.Svg("M .1 .2 C .3 0 .5 .26 .7 .1 C .9 0 1.1 .3 1.1 .5 L .8 1 C .6 .9 .5 .6 .34 .66 C .1 .74 -.1 .4 .1 .2 Z")),
            _ => Shape.Circle(0, 0, .99f),
        };
        canvas.Outlined(shape, Ink.Down(-1, 1, mud.To(light, .35f), mud), dark, .035f);
        foreach (var (x, y, width) in ((float, float, float)[])[(-.4f, -.62f, .3f), (.3f, -.44f, .2f), (-.05f, -.8f, .14f)])
            canvas.Line(x, y, x + width, y - .03f, light.Fade(.8f), .1f);
        if (stage == 3)
            foreach (var (x, y, radius) in ((float, float, float)[])[(.34f, .3f, .2f), (-.36f, .22f, .14f), (-.02f, .58f, .12f)])
                canvas.Outlined(
                Shape.Circle(x, y, radius), mud, dark.Fade(.7f), .035f);
    }

    /// <summary>The plate that a lock hangs on.</summary>
    static void Plate(SKCanvas canvas)
    {
        var plate = Shape.Regular(6, 1.12f).Softened(.3f);
        SKColor line = Palette.Hex(0x20405E);
        canvas.Fill(plate, Ink.Down(-1, 1, Palette.Hex(0x86AECB), Palette.Hex(0x4B769A)));
        canvas.Line(plate, line, .08f);
        // The gradient runs the other way from the outer plate's, dark above and lighter below, so
        // the middle looks sunk.
        canvas.Fill(plate.Scaled(.74f), Ink.Down(-.8f, .8f, Palette.Hex(0x3F6688), Palette.Hex(0x557F9F)));
        canvas.Line(plate.Scaled(.74f), line.Fade(.7f), .045f);
        // At .93 the rivets sit on the raised rim, between the inner plate's corners at about .83
        // and the outer radius of 1.12.
        for (int i = 0; i < 6; i++)
            Obstacles.Rivet(canvas, Shape.At(i * 60 - 90, .93f));
    }
}
