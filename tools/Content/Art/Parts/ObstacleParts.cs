/*
 * Paints the layers of obstacles and covers in the same unit space as the bubbles: middle at (0,
 * 0), y downwards, radius near 1. Pictures yields them by name with half extents and a painting
 * method, and for layers that open or flap it also sets the pivot. Capsule halves, shutter and
 * wings are drawn around a convenient origin and then shifted by canvas.In, so shift, extents and
 * pivot of such a layer must be changed together. Shapes wider than their target are cut by a clip
 * or covered by a later layer.
 */
namespace Orbolo.Content.Art;

/// <summary>
/// Layers of the animated obstacles and covers: clouds, fog, mirror, lava, key and lock, capsule, shutter, wings, hat, duck's foam.
/// </summary>
static class ObstacleParts
{
    static readonly Tone Gold = Palette.Honey;
    /// <summary>
    /// Shared by the shackle, the shutter and its frame, so that the metal looks alike. SteelLine
    /// is the dark one for edges and grooves.
    /// </summary>
    static readonly SKColor Steel = Palette.Hex(0xD5DAE6), SteelDark = Palette.Hex(0x7C849E), SteelLine = Palette.Hex(0x3A4260);

    public static IEnumerable<Picture> Pictures()
    {
        yield return Bubble.Part("cloud_bubble", 1.1f, 1.1f, Cloud);
        // Fog spills over its cell: the widest cloud reaches .5 + .75 = 1.25, times .95 about
        // 1.19, hence the half extent of 1.3.
        yield return Bubble.Part("fog", 1.3f, 1.3f, canvas => Fog(canvas, .95f));
        yield return Bubble.Part("fog_wisp", .7f, .5f, canvas => Wisp(canvas));
        yield return Bubble.Part("mirror_frame", 1.1f, 1.1f, MirrorFrame);
        yield return Bubble.Part("mirror_glass", 1, 1, MirrorGlass);
        // A soft white disc: nearly solid up to .7 of its radius, then fading to clear at .74.
        // MirrorFrame begins at .71, so the last of the fade falls under the frame.
        yield return Bubble.Part("mirror_mask", 1, 1, canvas =>
            canvas.Disc(0, 0, .74f, Ink.Out(0, 0, .74f, (0, Palette.White), (.7f, Palette.White.Fade(.9f)), (1, Palette.White.Fade(0)))));
        yield return Bubble.Part("lava", 1, 1, Lava);
        yield return Bubble.Part("lava_drop", .5f, .6f, LavaDrop);
        yield return Bubble.Part("key_gold", .7f, 1, Key);
        yield return Bubble.Part("lock_body", .8f, .7f, LockBody);
        // The legs end openly at y = .46, without a closing line, since the lock's body is a layer
        // of its own that can cover them. Dark .25 under steel .15 leaves an edge of .05 on both
        // sides.
        yield return Bubble.Part("lock_shackle", .6f, .6f, canvas =>
        {
            var bow = Shape.Svg("M -.28 .46 V -.02 A .28 .28 0 0 1 .28 -.02 V .46");
            canvas.Line(bow, SteelLine, .25f);
            canvas.Line(bow, Steel, .15f);
        });
        // CapsuleHalf paints the dome above y = 0. Shifting it down by .5 centres it in a picture
        // that is only half as high and puts the seam on the lower edge. A pivot's y counts from
        // the bottom, unlike the canvas, so 0 is that seam.
        yield return Bubble.Part("capsule_top", 1, .5f,
            canvas => canvas.In(() => CapsuleHalf(canvas, top: true), down: .5f)) with { Pivot = new(.5f, 0) };
        // The mirrored case: the cup is shifted up, its seam lies on the upper edge, and the
        // pivot's y is 1. Both halves can thus be placed at the same point and meet there.
        yield return Bubble.Part("capsule_bottom", 1, .5f,
            canvas => canvas.In(() => CapsuleHalf(canvas, top: false), down: -.5f)) with { Pivot = new(.5f, 1) };
        // The door's straight edge is the right side of the picture, so the pivot's x is 1 and a
        // mirrored copy at the same point closes the circle.
        yield return Bubble.Part("shutter_half", .5f, 1, Shutter) with { Pivot = new(1, .5f) };
        // The ring spans .87 to 1.07 and so overlaps the doors, whose radius is .96, hiding their
        // curved edges.
        yield return Bubble.Part("shutter_frame", 1.1f, 1.1f, canvas =>
        {
            canvas.Ring(0, 0, .97f, SteelLine, .2f);
            canvas.Ring(0, 0, .97f, Ink.Down(-1, 1, Steel, SteelDark), .12f);
            for (int i = 0; i < 6; i++)
                Obstacles.Rivet(canvas, Shape.At(i * 60, .97f));
        });
        // The pivot is the middle of the left edge, next to the root of the feathers, so turning
        // or squeezing the layer makes the wing flap from there.
        yield return Bubble.Part("wing_white", .8f, 1.1f, canvas =>
            Wing(canvas, Palette.White, Palette.Hex(0xCFE4F2), Palette.Hex(0x6C8FB0))) with { Pivot = new(0, .5f) };
        yield return Bubble.Part("wing_gold", .8f, 1.1f,
            canvas => Wing(canvas, Palette.Hex(0xFFF3A8), Gold.Base, Gold.Line)) with { Pivot = new(0, .5f) };
        yield return Bubble.Part("hat", 1.2f, 1.1f, Hat);
        yield return Bubble.Part("hat_star", .4f, .4f,
            canvas => canvas.Outlined(Shape.Star(5, .3f, .16f).Softened(.06f), Gold.Light, Gold.Line, .05f));
        // Nine heaps of suds, 40 degrees apart, on a circle pressed flat to .92 by .34 so that it
        // looks like a ring seen from the side.
        yield return Bubble.Part("duck_ring", 1.3f, .7f, canvas =>
        {
            for (int i = 0; i < 9; i++)
            {
                var at = Shape.At(i * 40, 1);
                // i * 7 % 3 runs 0, 1, 2 over and over, giving radii of .24, .29 and .34. The
                // largest still fits: .92 + .34 = 1.26 of 1.3 across and .34 + .34 = .68 of .7 in
                // height.
                Suds(canvas, at.X * .92f, at.Y * .34f, .24f + (i * 7 % 3) * .05f);
            }
        });
        // The topmost suds reach .7 + .28 = .98, times 1.12 about 1.098, which leaves almost no
        // room within 1.1. Larger foam needs a larger picture.
        yield return Bubble.Part("duck_foam", 1.1f, 1.1f, canvas => canvas.In(() => Foam(canvas), scale: 1.12f));
        yield return Bubble.Part("splash", 1, 1, Splash);
        // Only the two streaks of light, cut to the outline of the ice block, so the layer can lie
        // over the block without spilling past it.
        yield return Bubble.Part("ice_shine", 1.1f, 1.1f, canvas => canvas.Clipped(Obstacles.IceBlock, () =>
        {
            canvas.Line(-.9f, .5f, .5f, -.9f, Palette.White.Fade(.5f), .3f);
            canvas.Line(-.5f, .8f, .8f, -.5f, Palette.White.Fade(.35f), .12f);
        }));
    }

    /// <summary>A small sleeping storm that fills its cell.</summary>
    static void Cloud(SKCanvas canvas)
    {
        SKColor line = Palette.Hex(0x7D8DB8);
        // The circles are joined before they are outlined; outlined one by one they would show
        // lines inside the cloud.
        var cloud = Shape.United(Shape.Circle(-.5f, .2f, .46f), Shape.Circle(-.22f, -.32f, .54f),
            Shape.Circle(.36f, -.26f, .5f), Shape.Circle(.56f, .24f, .42f), Shape.Circle(.06f, .42f, .5f));
        canvas.Outlined(cloud, Ink.Down(-.9f, .9f, Palette.White, Palette.Hex(0xEAF0FC), Palette.Hex(0xB7C6EA)), line, .055f);
        // An arc that starts at 20 degrees and covers 140 is symmetric about straight down, so
        // each eye hangs like a closed lid.
        foreach (int side in (int[])[-1, 1])
            canvas.Arc(side * .28f, .02f, .12f, 20, 140, Palette.Hex(0x4A5A88), .07f);
        canvas.Fill(Shape.Oval(0, .28f, .07f, .09f), Palette.Hex(0x4A5A88));
    }

    /// <summary>
    /// Overlapping discs that fade to clear at their own radius, so no edge shows where they end.
    /// The strength of each one comes from its opacity, and the middle stop keeps .85 of it.
    /// </summary>
    static void Fog(SKCanvas canvas, float size) => canvas.In(() =>
    {
        foreach (var (x, y, radius, opacity) in ((float, float, float, float)[])
        [
            (0, 0, 1.1f, .9f), (-.5f, .3f, .7f, .8f), (.5f, -.2f, .75f, .8f), (.2f, .55f, .6f, .7f), (-.3f, -.55f, .6f, .7f),
        ])
            canvas.Disc(x, y, radius, Ink.Out(x, y, radius, (0, Palette.Hex(0xE6EAF4).Fade(opacity)),
                (.6f, Palette.Hex(0xC9D2E4).Fade(opacity * .85f)), (1, Palette.Hex(0xC9D2E4).Fade(0))));
        // The same curl twice, the second turned half way round, so the swirls balance about the
        // middle.
        foreach (int turn in (int[])[0, 180])
            canvas.Line(Shape.Svg("M -.5 -.2 C -.2 -.5 .3 -.4 .3 -.08 C .3 .1 .06 .12 .04 -.04").Turned(turn),
                Palette.White.Fade(.75f), .09f);
    }, scale: size);

    static void Wisp(SKCanvas canvas)
    {
        canvas.Disc(-.2f, 0, .4f, Ink.Out(-.2f, 0, .4f, (0, Palette.White.Fade(.8f)), (1, Palette.White.Fade(0))));
        canvas.Disc(.22f, .04f, .34f, Ink.Out(.22f, .04f, .34f, (0, Palette.White.Fade(.7f)), (1, Palette.White.Fade(0))));
    }

    /// <summary>
    /// Covers .71 to 1.01 and leaves the middle empty. The glass has a radius of .76, so its cut
    /// edge disappears under the frame.
    /// </summary>
    static void MirrorFrame(SKCanvas canvas)
    {
        SKColor line = Palette.Hex(0x2B5C78);
        canvas.Ring(0, 0, .86f, line, .3f);
        canvas.Ring(0, 0, .86f, Ink.Down(-1, 1, Palette.Hex(0xD8F4FF), Palette.Hex(0x6FB6D6), Palette.Hex(0x3F86AE)), .21f);
        for (int i = 0; i < 8; i++)
        {
            var at = Shape.At(i * 45, .87f);
            // Turned while still at the origin and moved afterwards. Turning after the move would
            // also swing the diamond round the frame to another place.
            canvas.Outlined(Shape.Corners(0, -.16f, .1f, 0, 0, .16f, -.1f, 0).Turned(i * 45 + 90).Moved(at.X, at.Y),
                Palette.White, line, .035f);
        }
    }

    /// <summary>
    /// The streaks start and end outside the circle, so the clip gives them the glass's curved
    /// ends.
    /// </summary>
    static void MirrorGlass(SKCanvas canvas) => canvas.Clipped(Shape.Circle(0, 0, .76f), () =>
    {
        canvas.Disc(0, 0, .76f, Ink.Down(-.8f, .8f, Palette.Hex(0xEAFBFF), Palette.Hex(0xA9D6E8), Palette.Hex(0xDDF4FC)));
        canvas.Line(-.8f, .5f, .5f, -.8f, Palette.White.Fade(.9f), .22f);
        canvas.Line(-.4f, .7f, .7f, -.4f, Palette.White.Fade(.7f), .08f);
    });

    static void Lava(SKCanvas canvas)
    {
        canvas.Disc(0, 0, .97f, Ink.Ball(-.2f, -.3f, 1, (0, Palette.Hex(0xFFE45A)), (.5f, Palette.Hex(0xFF8A1E)),
            (1, Palette.Hex(0xD8321E))));
        SKColor crust = Palette.Hex(0x4A2330);
        // Five plates of crust with gaps between them; the glow in the cracks is the disc
        // underneath, not a drawing of its own. Moving a corner therefore changes the width of a
        // crack. The gradient spans the whole bubble, so upper plates are lighter than lower ones.
        foreach (var path in (string[])
        [
            "M -.94 -.1 C -.8 -.6 -.5 -.86 -.1 -.96 L -.04 -.6 L -.4 -.4 L -.5 -.02 Z",
            "M .1 -.96 C .5 -.9 .86 -.6 .95 -.16 L .56 -.1 L .38 -.46 L .1 -.6 Z",
            "M .94 .06 C .9 .5 .64 .8 .24 .94 L .14 .56 L .5 .36 L .56 .06 Z",
            "M .04 .97 C -.4 .96 -.8 .64 -.94 .16 L -.5 .16 L -.3 .52 L -.04 .6 Z",
            "M -.26 -.26 L .12 -.42 L .34 -.1 L .24 .2 L -.06 .38 L -.32 .1 Z",
        ])
            canvas.Fill(Shape.Svg(path).Softened(.1f), Ink.Down(-1, 1, crust.To(Palette.Hex(0x8A4A52), .5f), crust));
        // Comes last to cover the outer edges of the plates and close the rim, from .91 to .97.
        canvas.Ring(0, 0, .94f, Palette.Hex(0x8A1E18), .06f);
    }

    /// <summary>
    /// Reaches from -.52 to .2 + .34 = .54, which is why the picture is higher than it is wide.
    /// </summary>
    static void LavaDrop(SKCanvas canvas)
    {
        var drop = Shape.Svg("M 0 -.52 C .1 -.2 .38 -.04 .38 .2 A .38 .34 0 0 1 -.38 .2 C -.38 -.04 -.1 -.2 0 -.52 Z");
        canvas.Outlined(drop, Ink.Down(-.5f, .5f, Palette.Hex(0xFF6A2E), Palette.Hex(0xFFC83A)), Palette.Hex(0xB8281C), .055f);
        canvas.Disc(-.12f, .16f, .09f, Palette.Hex(0xFFF7C8));
    }

    /// <summary>
    /// Joins bow, shaft and two teeth into one outline, with the bow's hole cut out before the
    /// joining. The teeth start at x = 0, inside the shaft, so no seam remains.
    /// </summary>
    static void Key(SKCanvas canvas)
    {
        var key = Shape.United(Shape.Circle(0, -.46f, .36f).Without(Shape.Circle(0, -.46f, .15f)),
            Shape.Round(-.095f, -.16f, .19f, 1, .08f), Shape.Round(0, .3f, .34f, .16f, .05f), Shape.Round(0, .58f, .27f, .16f, .05f));
        // The dark outline is drawn twice, once .05 lower, which gives the key a thicker lower
        // edge. The fill then covers the inner half of both lines.
        canvas.Line(key.Moved(0, .05f), Gold.Line, .14f);
        canvas.Line(key, Gold.Line, .14f);
        canvas.Fill(key, Ink.Down(-.9f, .9f, Palette.Hex(0xFFF08A), Gold.Base));
        canvas.Arc(0, -.46f, .26f, 190, 70, Palette.White.Fade(.9f), .06f);
    }

    static void LockBody(SKCanvas canvas)
    {
        var body = Shape.Round(-.6f, -.46f, 1.2f, .98f, .2f);
        // A dark copy .08 lower shows below the body as its thickness and ends at .52 + .08 = .6,
        // inside the half extent of .7.
        canvas.Fill(body.Moved(0, .08f), Gold.Line);
        canvas.Outlined(body, Ink.Down(-.5f, .5f, Palette.Hex(0xFFE27A), Gold.Base), Gold.Line, .06f);
        canvas.Disc(0, -.06f, .14f, Palette.Hex(0x5A2E00));
        canvas.Line(0, 0, 0, .2f, Palette.Hex(0x5A2E00), .13f);
        canvas.Line(-.42f, -.28f, -.1f, -.3f, Palette.White.Fade(.85f), .09f);
    }

    /// <summary>A prize capsule: a clear dome on a coloured cup.</summary>
    static void CapsuleHalf(SKCanvas canvas, bool top)
    {
        var tone = Palette.Grape;
        // Cuts a full circle with a box, so both halves share one curve. The cup starts at .04
        // instead of 0, and its lip, painted below from .02 to .2, covers that cut.
        var half = Shape.Circle(0, 0, .95f).Within(Shape.Box(top ? new SKRect(-1, -1, 1, 0) : new SKRect(-1, .04f, 1, 1)));
        canvas.Outlined(half, top
            ? Ink.Out(0, 0, .95f, (0, Palette.White.Fade(.5f)), (.7f, Palette.Hex(0xE6F6FF).Fade(.75f)), (1, Palette.Hex(0x9CCDEA)))
            : Ink.Ball(-.3f, .1f, 1, (0, tone.Light), (.6f, tone.Base), (1, tone.Deep)), top ? Palette.Hex(0x4C7FA8) : tone.Line, .04f);
        if (top)
            canvas.Glint(0, 0, .66f, .14f);
        else
            canvas.Outlined(Shape.Round(-.97f, .02f, 1.94f, .18f, .08f), tone.Light, tone.Line, .04f);
    }

    /// <summary>The left door; mirror it for the right one. Both meet on the pivot.</summary>
    static void Shutter(SKCanvas canvas) => canvas.In(() =>
    {
        // The left half of a circle, with the straight side at x = 0. The shift by .5 at the end
        // brings that side to the right edge of the picture.
        var door = Shape.Circle(0, 0, .96f).Within(Shape.Box(new SKRect(-1, -1, 0, 1)));
        canvas.Fill(door, Ink.Down(-1, 1, Steel, Palette.Hex(0x8C93AB)));
        // Five grooves from -.72 to .72 are drawn across the full width and clipped, so they end
        // on the curve whatever their height.
        canvas.Clipped(door, () => { for (int i = -2; i <= 2; i++) canvas.Line(-1, i * .36f, 0, i * .36f, SteelLine.Fade(.4f), .06f); });
        canvas.Line(-.2f, -.16f, -.2f, .16f, SteelLine, .12f);
        // The outline follows the grooves so that it runs cleanly over their ends.
        canvas.Line(door, SteelLine, .06f);
    }, right: .5f);

    /// <summary>A right wing that grows from its pivot.</summary>
    static void Wing(SKCanvas canvas, SKColor light, SKColor shade, SKColor line) => canvas.In(() =>
    {
        (float Length, float Turn)[] feathers = [(1.36f, 38), (1.34f, 56), (1.24f, 74), (1.06f, 92), (.84f, 110)];
        // Painted from the shortest feather to the longest, so the one of 1.36 ends up on top.
        // Reverse only changes the order of the walk; the list itself stays as written.
        foreach (var (length, turn) in feathers.Reverse())
        {
            var feather = Covers.LeafShape.Scaled(.34f, length).Turned(turn);
            canvas.Outlined(feather, Ink.Across(0, 1.4f, light, shade), line, .04f);
        }
        // A small feather over the others hides the place where their roots meet.
        canvas.Outlined(Covers.LeafShape.Scaled(.36f, .72f).Turned(62), light, line, .04f);
    }, right: -.78f, down: .2f);

    /// <summary>
    /// Built from back to front: brim, crown, flat top, band. The crown has to follow the brim, as
    /// its lower curve stands on it.
    /// </summary>
    static void Hat(SKCanvas canvas)
    {
        SKColor line = Palette.Hex(0x1F1240), felt = Palette.Hex(0x4B3096), light = Palette.Hex(0x7B5AD0);
        canvas.Outlined(Shape.Oval(0, .6f, 1.08f, .3f), Ink.Across(-1, 1, light, felt), line, .05f);
        var crown = Shape.Svg(
            "M -.66 .58 C -.6 .2 -.68 -.4 -.74 -.76 C -.4 -.94 .4 -.94 .74 -.76 C .68 -.4 .6 .2 .66 .58 C .3 .76 -.3 .76 -.66 .58 Z");
        canvas.Outlined(crown, Ink.Across(-.74f, .74f, light, felt, Palette.Hex(0x35206E)), line, .05f);
        canvas.Outlined(Shape.Oval(0, -.76f, .72f, .15f), Palette.Hex(0x5E40AE), line, .04f);
        // The band's curve runs from -.8 to .8, wider than the crown, and the clip trims it to the
        // felt.
        canvas.Clipped(crown, () =>
        {
            canvas.Line(Shape.Svg("M -.8 .28 Q 0 .52 .8 .28"), Gold.Line, .32f);
            canvas.Line(Shape.Svg("M -.8 .28 Q 0 .52 .8 .28"), Ink.Across(-.7f, .7f, Gold.Light, Gold.Base, Gold.Deep), .24f);
        });
    }

    /// <summary>
    /// The highlight's distance and thickness are shares of the radius, so a heap of suds looks the
    /// same at any size.
    /// </summary>
    static void Suds(SKCanvas canvas, float x, float y, float radius)
    {
        canvas.Disc(x, y, radius,
            Ink.Out(x, y, radius, (0, Palette.White.Fade(.95f)), (.75f, Palette.Hex(0xEAF8FF).Fade(.95f)), (1, Palette.Hex(0x9FD6EE))));
        canvas.Arc(x, y, radius * .6f, 200, 60, Palette.White, radius * .18f);
    }

    /// <summary>The foam that covers one neighbour.</summary>
    static void Foam(SKCanvas canvas)
    {
        // Later heaps lie over earlier ones, so the order of this list decides which edges are
        // seen.
        foreach (var (x, y, radius) in ((float, float, float)[])[(-.5f, -.4f, .42f), (.45f, -.5f, .4f), (0, -.1f, .5f),
            (-.55f, .35f, .38f), (.55f, .28f, .42f), (.02f, .55f, .42f), (-.1f, -.7f, .28f)])
            Suds(canvas, x, y, radius);
    }

    /// <summary>A splash of several colours.</summary>
    static void Splash(SKCanvas canvas)
    {
        // One blot from a middle of .62 and seven arms at .7. Even the smallest arm reaches in to
        // .7 - .2 = .5, so none comes loose. The step of 51.4 is about 360 / 7, and i * 3 % 4
        // varies the radii without chance: .2, .305, .27, .235, .2, .305, .27.
        var blot = Shape.United(
        [
            Shape.Circle(0, 0, .62f),
            .. Enumerable.Range(0, 7).Select(i => (At: Shape.At(i * 51.4f, .7f), Size: .2f + i * 3 % 4 * .035f))
                .Select(arm => Shape.Circle(arm.At.X, arm.At.Y, arm.Size)),
        ]);
        // Half of the white line stays visible outside the fill, a border of .07.
        canvas.Line(blot, Palette.White, .14f);
        canvas.Fill(blot, Ink.Around(0, 0, Helpers.RainbowColors));
        canvas.Disc(0, 0, .5f, Ink.Out(0, 0, .5f, (0, Palette.White), (.4f, Palette.White.Fade(.6f)), (1, Palette.White.Fade(0))));
        canvas.Glint(0, 0, .6f, .13f);
    }
}
