/*
 * Draws the bubbles that block the way, each in a space with the bubble's middle as origin and its
 * edge near 1. Pictures pairs names with drawing actions, and these run only when a picture is
 * drawn. Some parts are shared: BlackHole serves the plain and the switching hole with different
 * colours, and Rivet serves both the metal and the nailed planks. The shapes of the ice and the
 * swirl are built once and used again.
 */
namespace Orbolo.Content.Art;

/// <summary>What is in the way: matt, with an outline of its own, and never a glint.</summary>
static class Obstacles
{
    public static IEnumerable<Picture> Pictures(Icons icons)
    {
        yield return Bubble.Picture("bbl_metal", Metal);
        yield return Bubble.Picture("bbl_ice", Ice);
        yield return Bubble.Picture("bbl_spike", canvas =>
            BlackHole(canvas, Palette.Hex(0x12041C), Palette.Hex(0x2A0E42), Palette.Hex(0x6A35A0), Palette.Hex(0xB98AF0)));
        yield return Bubble.Picture("bbl_switchspike", SwitchingHole);
        for (int left = 0; left < 3; left++)
        {
            // The action may run after the loop has moved on, and a for loop has a single variable
            // for all its turns. Without this copy, pictures drawn after the loop would all see 3
            // and show three planks.
            int planks = left;
            yield return Bubble.Picture($"bbl_wood{left}", canvas => Wood(canvas, planks));
        }
        yield return Bubble.Picture("bbl_balloon", Balloon);
        yield return Bubble.Picture("bbl_rubberduck_duck", Duck);
        yield return Bubble.Picture("bbl_carrot", canvas => icons.Draw(canvas, "icons/carrot", 0, 0, 1.9f));
    }

    static void Metal(SKCanvas canvas)
    {
        canvas.Disc(0, 0, .97f, Ink.Down(-1, 1, Palette.Hex(0xD5DAE6), Palette.Hex(0x8C93AB), Palette.Hex(0x545B78)));
        canvas.Ring(0, 0, .935f, Palette.Hex(0x444A68), .07f);
        // The first and the last colour are equal, so the brushed shine closes without a seam.
        canvas.Disc(0, 0, .66f, Ink.Around(0, 0, Palette.Hex(0x8E96B0), Palette.Hex(0xF3F5FB), Palette.Hex(0x9AA2BA),
            Palette.Hex(0x767E9B), Palette.Hex(0xDDE1EC), Palette.Hex(0x8E96B0), Palette.Hex(0xF7F9FD), Palette.Hex(0x8E96B0)));
        canvas.Ring(0, 0, .66f, Palette.Hex(0x5A6180), .06f);
        // Six rivets at 30, 90 and so on to 330 degrees. A distance of .8 is midway between the
        // face at .66 and the dark ring at .935.
        for (int i = 0; i < 6; i++)
            Rivet(canvas, Shape.At(30 + i * 60, .8f));
        canvas.Disc(0, 0, .24f, Ink.Down(-.22f, .22f, Palette.Hex(0xF7F9FD), Palette.Hex(0xA2A9C0)));
        canvas.Ring(0, 0, .24f, Palette.Hex(0x5A6180), .055f);
    }

    /// <summary>
    /// The dark disc lies .02 too low and the light one .02 too high, so .065 of dark shows below
    /// and none above. That makes the rivet look raised.
    /// </summary>
    public static void Rivet(SKCanvas canvas, SKPoint at)
    {
        canvas.Disc(at.X, at.Y + .02f, .085f, Palette.Hex(0x444A68));
        canvas.Disc(at.X, at.Y - .02f, .06f, Palette.Hex(0xE6E9F2));
    }

    /// <summary>
    /// One path fills, clips and outlines the block, so the three agree.
    /// </summary>
    public static readonly SKPath IceBlock = Shape.Regular(6, 1.08f).Softened(.3f);

    static void Ice(SKCanvas canvas)
    {
        canvas.Fill(IceBlock, Ink.Down(-1, 1, Palette.White, Palette.Hex(0xC8EEFC), Palette.Hex(0x8FD0F0)));
        // The facets run past the block's edge and the clip trims them. The outline is drawn
        // afterwards and covers the cut.
        canvas.Clipped(IceBlock, () =>
        {
            canvas.Fill(Shape.Corners(0, 0, -1, -.55f, -1, .55f), Palette.Hex(0x9FDCF6).Fade(.65f));
            canvas.Fill(Shape.Corners(0, 0, 1, -.55f, 1, .55f), Palette.Hex(0x6FBBE6).Fade(.55f));
            canvas.Fill(Shape.Corners(0, 0, 0, 1.1f, 1, .55f), Palette.Hex(0x57A6DA).Fade(.45f));
        });
        canvas.Line(IceBlock, Palette.Hex(0x4C9BD0), .07f);
        var flake = Shape.Svg("M 0 0 V -.58 M 0 -.34 L .16 -.5 M 0 -.34 L -.16 -.5");
        // The colour is the outer loop on purpose: all six dark arms come before the first white
        // one. With the loops swapped, the dark edge of each arm would cover the white of the arms
        // before it near the middle.
        foreach (var (color, width) in ((SKColor, float)[])[(Palette.Hex(0x3C86BE), .24f), (Palette.White, .12f)])
            for (int i = 0; i < 6; i++)
                canvas.Line(flake.Turned(i * 60), color, width);
    }

    /// <summary>
    /// The colours are given from the middle outwards. The three arms end .22 from the middle, and
    /// the core disc of .25 is drawn after them to hide those ends.
    /// </summary>
    static void BlackHole(SKCanvas canvas, SKColor core, SKColor deep, SKColor middle, SKColor rim)
    {
        canvas.Disc(0, 0, .97f, Ink.Out(0, 0, 1, (.22f, core), (.52f, deep), (.86f, middle), (1, rim)));
        var light = Ink.Out(0, 0, 1, (.25f, middle.To(rim, .3f)), (.95f, rim.To(Palette.White, .6f)));
        for (int arm = 0; arm < 3; arm++)
            canvas.Fill(SwirlArm.Turned(arm * 120), light);
        canvas.Disc(0, 0, .25f, core);
        canvas.Ring(0, 0, .94f, deep, .06f);
    }

    /// <summary>A band that winds from the rim to the middle and is widest half way.</summary>
    static readonly SKPath SwirlArm = Shape.Polygon([.. SwirlEdge(1), .. SwirlEdge(-1).Reverse()]);

    /// <summary>
    /// One edge of a swirl arm, as 31 points. While way runs from 0 to 1, the angle goes from 0 to
    /// 200 and the distance from .9 to .22. The width is zero at both ends, so the edges for side 1
    /// and -1 meet there; the second is reversed to make one closed outline. The power of .7 moves
    /// the widest place towards the rim: the sine peaks at way .37, where the band is .2 across and
    /// about .65 from the middle.
    /// </summary>
    static IEnumerable<SKPoint> SwirlEdge(int side) => Enumerable.Range(0, 31).Select(i =>
    {
        float way = i / 30f, width = .1f * MathF.Sin(MathF.PI * MathF.Pow(way, .7f));
        return Shape.At(way * 200, .9f - .68f * way + side * width);
    });

    /// <summary>It can be switched off: a ring of small lamps says so.</summary>
    static void SwitchingHole(SKCanvas canvas)
    {
        canvas.Disc(0, 0, .97f, Ink.Down(-1, 1, Palette.Hex(0x4E6C80), Palette.Hex(0x2B4254)));
        // At .74 the hole ends at about .72, which leaves room for the lamps at .85. Their offset
        // of 22.5 puts a gap and not a lamp straight up.
        canvas.In(() => BlackHole(canvas, Palette.Hex(0x041820), Palette.Hex(0x0A3442), Palette.Hex(0x14808C), Palette.Hex(0x6FE0D8)),
            scale: .74f);
        for (int i = 0; i < 8; i++)
        {
            var lamp = Shape.At(i * 45 + 22.5f, .85f);
            canvas.Disc(lamp.X, lamp.Y, .085f, Palette.Hex(0x1A2C38));
            canvas.Disc(lamp.X, lamp.Y, .055f, Palette.Hex(0x8CFFE8));
        }
        canvas.Ring(0, 0, .945f, Palette.Hex(0x1A2C38), .06f);
    }

    /// <summary>A slice of a log. Nailed planks show how many more hits it takes.</summary>
    static void Wood(SKCanvas canvas, int planks)
    {
        SKColor bark = Palette.Hex(0x7A4630), line = Palette.Hex(0x5A2E20), ring = Palette.Hex(0xC98C55);
        // The 24 points alternate between .99 and .93 to give a rough bark, and softening rounds
        // the teeth.
        var log = Shape.Polygon([.. Enumerable.Range(0, 24).Select(i => Shape.At(i * 15, i % 2 == 0 ? .99f : .93f))]).Softened(.16f);
        canvas.Fill(log, bark);
        canvas.Line(log, line, .05f);
        canvas.Disc(0, 0, .8f, Ink.Ball(-.2f, -.25f, .85f, (0, Palette.Hex(0xF6CF97)), (1, Palette.Hex(0xDDA066))));
        foreach (float radius in (float[])[.62f, .44f, .27f, .11f])
            canvas.Line(Shape.Oval(.03f, .02f, radius, radius * .94f), ring, .05f);
        // With no planks left the log shows cracks instead, and the loop below adds nothing. One
        // plank is turned by -32; a second is turned by 32 and crosses over it.
        if (planks == 0)
        {
            canvas.Line(Shape.Svg("M -.1 -.86 L .06 -.5 L -.14 -.24 L .1 .1 L -.04 .34 L .2 .62"), line, .1f);
            canvas.Line(Shape.Svg("M .1 .1 L .44 -.02 L .66 .14 M -.14 -.24 L -.5 -.16"), line, .075f);
        }
        for (int i = 0; i < planks; i++)
            canvas.In(() => Plank(canvas, line), turn: i == 0 ? -32 : 32);
    }

    /// <summary>
    /// Drawn lying flat and turned by the caller, so the nails at .8 turn with the wood. The ends
    /// reach past 1, a little beyond the bark, and the corners are uneven so that the plank looks
    /// sawn.
    /// </summary>
    static void Plank(SKCanvas canvas, SKColor line)
    {
        var plank = Shape.Corners(-1.02f, -.2f, 1, -.22f, 1.04f, .2f, -1, .22f).Softened(.06f);
        canvas.Shadow(plank, .05f, .12f, .4f);
        canvas.Outlined(plank, Ink.Down(-.22f, .22f, Palette.Hex(0xC98350), Palette.Hex(0xA05F38)), line, .035f);
        canvas.Line(-.6f, -.04f, .1f, -.07f, line.Fade(.45f), .035f);
        canvas.Line(-.1f, .09f, .62f, .07f, line.Fade(.45f), .035f);
        foreach (int side in (int[])[-1, 1])
            Rivet(canvas, new(side * .8f, 0));
    }

    static void Balloon(SKCanvas canvas)
    {
        SKColor line = Palette.Hex(0xA03A2C), red = Palette.Hex(0xF2705A), cream = Palette.Hex(0xFFF1DC);
        var skin = Shape.Svg(
            "M 0 .82 C -.34 .74 -.86 .28 -.86 -.2 C -.86 -.7 -.46 -.98 0 -.98 C .46 -.98 .86 -.7 .86 -.2 C .86 .28 .34 .74 0 .82 Z");
        canvas.Line(Shape.Svg("M 0 .86 Q .16 .98 .02 1.1"), line, .06f);
        // The knot's tip at .74 reaches above the skin's foot at .82. The skin is painted later
        // and hides the join.
        canvas.Outlined(Shape.Corners(0, .74f, -.14f, .96f, .14f, .96f).Softened(.04f), red, line, .05f);
        canvas.Fill(skin, red);
        canvas.Clipped(skin, () =>
        {
            // The middle panel is at most .75 × .5 = .375 wide on each side. The side panels run
            // out to 1, past the skin's .86, and rely on the clip.
            canvas.Fill(Shape.Svg("M 0 .9 C -.5 .3 -.5 -.5 0 -1 C .5 -.5 .5 .3 0 .9 Z"), cream);
            canvas.Fill(Shape.Svg("M 0 .9 C -1.2 .4 -1.2 -.6 0 -1 L -1 -1 L -1 1 Z")
                .And(Shape.Svg("M 0 .9 C 1.2 .4 1.2 -.6 0 -1 L 1 -1 L 1 1 Z")), cream);
            canvas.InnerShadow(skin, -.16f, .3f, .35f);
        });
        canvas.Line(skin, line, .07f);
    }

    static void Duck(SKCanvas canvas)
    {
        SKColor line = Palette.Hex(0xB86E00), beak = Palette.Hex(0xFF7A2E);
        var body = Shape.Svg(
            "M -.9 .1 C -.82 .02 -.66 .06 -.5 .16 C -.3 .22 -.14 .12 -.06 -.04 C .3 -.1 .62 .1 .64 .4 "
                + "C .64 .74 .3 .92 -.1 .92 C -.62 .92 -.98 .62 -.9 .1 Z");
        var head = Shape.Circle(.2f, -.42f, .5f);
        canvas.Outlined(Shape.Svg("M .58 -.5 C .8 -.52 1 -.44 1 -.34 C .98 -.2 .74 -.16 .58 -.22 Z"), beak, Palette.Hex(0xA83C10), .045f);
        // The line goes under the fill. The fill hides the parts of the line that lie inside, so
        // head and body join without a seam and only the outer half, .05, is left. The beak comes
        // even earlier, so the head covers its base.
        canvas.Line(body.And(head), line, .1f);
        canvas.Fill(body.And(head), Ink.Down(-.9f, .9f, Palette.Hex(0xFFE75C), Palette.Hex(0xFFC61A)));
        canvas.Fill(Shape.Svg("M -.5 .34 C -.3 .24 .1 .3 .2 .42 C .1 .72 -.34 .76 -.5 .34 Z"), Palette.Hex(0xF2A60C));
        canvas.Disc(.34f, -.5f, .095f, Palette.Ink);
        canvas.Disc(.37f, -.535f, .035f, Palette.White);
        canvas.Disc(.12f, -.3f, .09f, Palette.Hex(0xFF9A6A).Fade(.6f));
    }
}
