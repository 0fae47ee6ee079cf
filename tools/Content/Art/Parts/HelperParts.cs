/*
 * Paints the layers from which the helping bubbles are put together, as vector drawings around a
 * middle at (0, 0), with y growing downwards and a bubble's radius near 1. Pictures hands out the
 * named layers one by one; a call to Bubble.Part pairs a name and two half extents with the method
 * or lambda that paints on the canvas. Shell, Core and Clover serve more than one layer and take
 * their colours or sizes as arguments. Paint order is what gives depth: later shapes cover earlier
 * ones. The drawings keep no state between them.
 */
namespace Orbolo.Content.Art;

/// <summary>
/// Layers of the animated bubbles that help: orb, fireballs, spark balls, bonus moves, pinwheel, water balloon, pouch, bulb.
/// </summary>
static class HelperParts
{
    static readonly Tone Gold = Palette.Honey;

    /// <summary>
    /// Runs lazily: a layer is made when the caller asks for the next one, and a second enumeration
    /// calls Bubble.Part anew. The two numbers are half the width and half the height, so a drawing
    /// has to stay within them. The orb's ring, for example, reaches .92 + .1 = 1.02 and therefore
    /// asks for 1.1 instead of 1.
    /// </summary>
    public static IEnumerable<Picture> Pictures()
    {
        yield return Bubble.Part("orb_shell", 1, 1, OrbShell);
        // The glow's radius of .6 stays inside the half extent of .7, as .42 does inside .5 for
        // orb_bolt.
        yield return Bubble.Part("orb_core", .7f, .7f, canvas => Core(canvas, .6f, Palette.Hex(0xB8FFF4), Palette.Hex(0x1FB8C8)));
        yield return Bubble.Part("orb_ring", 1.1f, 1.1f, OrbRing);
        yield return Bubble.Part("orb_bolt", .5f, .5f, canvas => Core(canvas, .42f, Palette.Hex(0xE8FFFB), Palette.Hex(0x35D6DE)));

        yield return Bubble.Part("fireball_shell", 1, 1, canvas => Shell(canvas, Palette.Hex(0x8A3226), Palette.Hex(0x43121C)));
        yield return Bubble.Part("fireball", .5f, .6f, canvas => Flame(canvas, .44f));
        yield return Bubble.Part("sparkball_shell", 1, 1, canvas => Shell(canvas, Palette.Hex(0x3D5FB8), Palette.Hex(0x1A2660)));
        yield return Bubble.Part("bbl_sparkball", .5f, .5f, canvas => Charge(canvas, .42f));
        yield return Bubble.Part("colorspark", .4f, .4f, canvas => Helpers.Sparkle(canvas, 0, 0, .4f, Palette.White));

        yield return Bubble.Part("bonusmove", 1, 1, BonusMove);
        // Uses the radii of BonusMove, .97 and .78, so that swapping the two pictures leaves rim
        // and window in place.
        yield return Bubble.Part("bonusmove_off", 1, 1, canvas =>
        {
            canvas.Disc(0, 0, .97f, Palette.Off.Deep);
            canvas.Disc(0, 0, .78f, Palette.Off.Light);
        });
        yield return Bubble.Part("pinwheel", 1.1f, 1.1f, Pinwheel);
        yield return Bubble.Part("pinwheel_hub", .3f, .3f, canvas =>
        {
            canvas.Disc(0, 0, .2f, Gold.Line);
            // Lifted by .01, so the dark rim is .025 wide at the top and .045 at the bottom, which
            // reads as thickness.
            canvas.Disc(0, -.01f, .165f, Ink.Down(-.17f, .17f, Gold.Light, Gold.Base));
        });

        yield return Bubble.Part("water_balloon", 1, 1, WaterBalloon);
        // Tie is painted around its own middle, not at the balloon's neck near y = -.84, so the
        // two layers line up only once this one is moved there.
        yield return Bubble.Part("water_balloon_tie", .4f, .3f, Tie);
        yield return Bubble.Part("pouch", 1, 1, canvas => Pouch(canvas, open: false));
        yield return Bubble.Part("pouch_open", 1, 1, canvas => Pouch(canvas, open: true));
        yield return Bubble.Part("pouch_bullet", .4f, .4f, canvas =>
        {
            // The dark disc sits .02 lower than the gold one, leaving an edge of .01 above and .05
            // below.
            canvas.Disc(0, .02f, .34f, Gold.Line);
            canvas.Disc(0, 0, .31f, Ink.Down(-.3f, .3f, Gold.Light, Gold.Base));
            Clover(canvas, 0, 0, .2f, Palette.White);
        });
        for (int life = 1; life <= 3; life++)
        {
            // A for loop has one variable for all its rounds, so lambdas that captured life would
            // share it and see 4 if painted after the loop. The copy gives each lambda its own
            // number.
            int left = life;
            yield return Bubble.Part($"bulb_{life}", 1, 1, canvas => Bulb(canvas, left));
        }
        yield return Bubble.Part("random_assist", 1, 1, canvas =>
        {
            Shell(canvas, Palette.Hex(0xB49AF0), Palette.Hex(0x6A45B8));
            canvas.In(() => Marks.Draw(canvas, "question", Palette.White), scale: .42f);
        });
    }

    /// <summary>The gold rim with a dark window in which something glows.</summary>
    static void Shell(SKCanvas canvas, SKColor light, SKColor dark)
    {
        // The rim is what the window leaves of the gold disc, .97 - .79 = .18 wide. The line at
        // .945 is .05 thick and so ends at .945 + .025 = .97, flush with the outer edge.
        canvas.Disc(0, 0, .97f, Ink.Down(-1, 1, Palette.Hex(0xFFE27A), Gold.Base, Gold.Deep));
        canvas.Ring(0, 0, .945f, Gold.Line.Fade(.55f), .05f);
        canvas.Disc(0, 0, .79f, Ink.Ball(-.2f, -.3f, .82f, (0, light), (1, dark)));
        canvas.Ring(0, 0, .79f, Gold.Line.Fade(.5f), .045f);
        canvas.Glint(0, 0, .86f, .09f, 200, 34);
    }

    /// <summary>
    /// The orb stops at .9 while OrbRing covers .82 to 1.02, so the ring hides the orb's edge when
    /// both layers share a middle.
    /// </summary>
    static void OrbShell(SKCanvas canvas)
    {
        canvas.Disc(0, 0, .9f, Ink.Ball(-.2f, -.3f, .92f, (0, Palette.Hex(0x2E6F8E)), (.6f, Palette.Hex(0x123C5C)),
            (1, Palette.Hex(0x081C34))));
        // Fades to nothing exactly at its own radius, so the inner glow shows no edge against the
        // dark ball.
        canvas.Disc(0, 0, .8f, Ink.Out(0, 0, .8f, (0, Palette.Hex(0x5CF0E4).Fade(.55f)), (1, Palette.Hex(0x5CF0E4).Fade(0))));
        canvas.Glint(0, 0, .7f, .1f, 200, 40);
    }

    /// <summary>
    /// The dark ring is .2 wide and the gold one on top .13, which leaves a line of .035 on either
    /// side.
    /// </summary>
    static void OrbRing(SKCanvas canvas)
    {
        canvas.Ring(0, 0, .92f, Gold.Line, .2f);
        canvas.Ring(0, 0, .92f, Ink.Down(-1, 1, Palette.Hex(0xFFE27A), Gold.Base, Gold.Deep), .13f);
        for (int i = 0; i < 4; i++)
        {
            // The four studs sit at -45, 45, 135 and 225 degrees, in the middle of the ring's
            // band.
            var at = Shape.At(i * 90 - 45, .92f);
            canvas.Outlined(Shape.Regular(4, .15f, i * 90).Moved(at.X, at.Y), Palette.Hex(0x8CFFF0), Gold.Line, .045f);
        }
    }

    /// <summary>
    /// Paints in a space where the glow's radius is 1 and lets the canvas scale it, so one set of
    /// colour stops fits both sizes. The last stop is fully clear, which gives the glow a soft end.
    /// </summary>
    static void Core(SKCanvas canvas, float size, SKColor light, SKColor color) => canvas.In(() =>
    {
        canvas.Disc(0, 0, 1, Ink.Out(0, 0, 1, (0, Palette.White), (.35f, light), (.6f, color.Fade(.75f)), (1, color.Fade(0))));
        Helpers.Sparkle(canvas, 0, 0, .8f, Palette.White.Fade(.9f));
    }, scale: size);

    /// <summary>
    /// The outline reaches 1.2 up but only 1 down from its origin; the small shift down brings it
    /// nearer the middle of the picture.
    /// </summary>
    static void Flame(SKCanvas canvas, float size) => canvas.In(() =>
    {
        var flame =
            Shape.Svg("M 0 1 C -.62 1 -.92 .56 -.84 .08 C -.78 -.24 -.54 -.34 -.5 -.7 C -.26 -.6 -.14 -.4 -.12 -.2 "
                + "C .02 -.5 .06 -.86 -.06 -1.2 C .5 -.96 .92 -.3 .86 .2 C .8 .68 .5 1 0 1 Z");
        canvas.Outlined(flame, Ink.Down(-1.1f, 1, Palette.Hex(0xFF5A2E), Palette.Hex(0xFF8A1E), Palette.Hex(0xFFB52E)),
            Palette.Hex(0xA8241C), .1f);
        // The inner flame is the same outline made smaller and pushed down to sit near the base.
        // Its top lands at -1.2 * .56 + .4 = -.27 and its bottom at .56 + .4 = .96, which is why
        // the gradient runs from -.3 to 1.
        canvas.Fill(flame.Scaled(.56f).Moved(0, .4f), Ink.Down(-.3f, 1, Palette.Hex(0xFFD23A), Palette.Hex(0xFFF7B8)));
    }, scale: size, down: .06f);

    /// <summary>The bolt on a bubble that strikes others.</summary>
    internal static void Charge(SKCanvas canvas, float size) => canvas.In(() =>
    {
        canvas.Disc(0, 0, 1,
            Ink.Out(0, 0, 1, (0, Palette.White), (.4f, Palette.Hex(0xBFE6FF)), (.7f, Palette.Hex(0x4AA2FF).Fade(.8f)),
                (1, Palette.Hex(0x4AA2FF).Fade(0))));
        canvas.Outlined(Helpers.BoltShape.Scaled(.62f), Palette.Hex(0xFFE45A), Palette.Hex(0x1A4C9A), .08f);
    }, scale: size);

    /// <summary>The number of moves is written on it.</summary>
    static void BonusMove(SKCanvas canvas)
    {
        canvas.Disc(0, 0, .97f, Ink.Down(-1, 1, Palette.Hex(0xFFE27A), Gold.Base, Gold.Deep));
        canvas.Ring(0, 0, .945f, Gold.Line.Fade(.55f), .05f);
        // The green window replaces the dark one of Shell; the rim above is painted with the same
        // numbers, so both kinds of bubble match.
        canvas.Disc(0, 0, .78f, Ink.Ball(-.2f, -.3f, .8f, (0, Palette.Hex(0x9DEE70)), (.5f, Palette.Leaf.Base), (1, Palette.Leaf.Deep)));
        canvas.Ring(0, 0, .78f, Palette.Leaf.Line.Fade(.6f), .045f);
        canvas.Glint(0, 0, .86f, .09f, 200, 34);
    }

    /// <summary>
    /// Eight vanes of 45 degrees close the circle. They are painted in turn, so a later vane lies
    /// over the one before it where they meet.
    /// </summary>
    static void Pinwheel(SKCanvas canvas)
    {
        var vane = Shape.Svg("M 0 0 C -.08 -.4 .06 -.84 .56 -.96 C .84 -.7 .78 -.3 0 0 Z");
        var fold = Shape.Svg("M 0 0 C .1 -.34 .3 -.72 .56 -.96 C .42 -.52 .3 -.2 0 0 Z");
        for (int i = 0; i < 8; i++)
        {
            // Steps through the glasses by 3 to keep similar neighbours apart: 0, 3, 6, 1, 4, 7,
            // 2, 5. As 3 and 8 share no divisor, no colour repeats. Palette.Glasses must hold at
            // least 8 entries.
            var glass = Palette.Glasses[(i * 3) % 8];
            // The white line goes first; the fill then covers its inner half and leaves .045 as a
            // border.
            canvas.Line(vane.Turned(i * 45), Palette.White, .09f);
            canvas.Fill(vane.Turned(i * 45), glass.Base);
            canvas.Fill(fold.Turned(i * 45), glass.Light);
        }
    }

    public static void WaterBalloon(SKCanvas canvas)
    {
        var skin = Shape.Svg(
            "M -.2 -.84 C -.14 -.7 .14 -.7 .2 -.84 C .7 -.6 .96 -.16 .94 .24 "
                + "C .9 .72 .5 .98 0 .98 C -.5 .98 -.9 .72 -.94 .24 C -.96 -.16 -.7 -.6 -.2 -.84 Z");
        canvas.Outlined(skin, Ink.Ball(-.3f, -.2f, 1.15f, (0, Palette.Hex(0xD6FBFF)), (.4f, Palette.Hex(0x6FD6F8)),
            (1, Palette.Hex(0x1F86D0))),
            Palette.Hex(0x0F5C9C), .05f);
        // The water's outline runs straight down to y = 1 and out to both sides, well past the
        // skin, so it needs the clip to take the balloon's shape.
        canvas.Clipped(skin, () =>
        {
            canvas.Fill(Shape.Svg("M -1 .3 C -.6 .1 -.3 .5 .1 .3 C .5 .1 .7 .4 1 .26 V 1 H -1 Z"), Palette.Hex(0x2E9BE6).Fade(.5f));
            foreach (var (x, y, radius) in ((float, float, float)[])[(.4f, .5f, .11f), (.1f, .7f, .07f),
                (.56f, .18f, .07f)])
                canvas.Ring(x, y, radius, Palette.White.Fade(.8f), .04f);
        });
        canvas.Glint(0, .1f, .68f, .15f);
    }

    /// <summary>The balloon's golden knot.</summary>
    public static void Tie(SKCanvas canvas) =>
        canvas.Outlined(Shape.Svg("M -.26 -.22 C -.1 -.12 .1 -.12 .26 -.22 L .12 .02 C .1 .16 -.1 .16 -.12 .02 Z"),
            Ink.Down(-.2f, .1f, Gold.Light, Gold.Base), Gold.Line, .045f);

    /// <summary>
    /// Closed and open pouch share sack, cord and clover; only the neck differs, and the open one
    /// gets a dark hollow. The hollow must come first so that neck and sack cover its lower part
    /// and only the mouth stays visible.
    /// </summary>
    static void Pouch(SKCanvas canvas, bool open)
    {
        SKColor line = Palette.Hex(0x4A1C70), cloth = Palette.Hex(0x9A4FD8), light = Palette.Hex(0xC98BF5);
        if (open)
            canvas.Fill(Shape.Oval(0, -.56f, .5f, .24f), Palette.Hex(0x2E0F4A));
        var neck = open
            ? Shape.Svg("M -.58 -.66 C -.4 -.4 .4 -.4 .58 -.66 L .42 -.2 H -.42 Z")
            : Shape.Svg("M -.5 -.9 C -.3 -.8 -.2 -.98 0 -.88 C .2 -.98 .3 -.8 .5 -.9 L .26 -.46 H -.26 Z");
        var sack = Shape.Svg(
            "M -.28 -.42 C -.86 -.2 -.98 .3 -.9 .56 C -.8 .9 -.4 .98 0 .98 C .4 .98 .8 .9 .9 .56 C .98 .3 .86 -.2 .28 -.42 Z");
        canvas.Outlined(neck, Ink.Down(-.9f, -.3f, light, cloth), line, .045f);
        canvas.Outlined(sack, Ink.Ball(-.3f, -.1f, 1.15f, (0, light), (.5f, cloth), (1, Palette.Hex(0x5F2BA8))), line, .045f);
        // Painted after neck and sack because the cord hides the seam between them: the closed
        // neck ends at -.46 and the sack begins at -.42.
        canvas.Line(Shape.Svg("M -.34 -.42 Q 0 -.26 .34 -.42"), Gold.Line, .2f);
        canvas.Line(Shape.Svg("M -.34 -.42 Q 0 -.26 .34 -.42"), Gold.Light, .11f);
        Clover(canvas, 0, .3f, .36f, Gold.Light);
        canvas.Glint(0, .2f, .7f, .1f, 196, 34);
    }

    /// <summary>
    /// A leaf sits .56 of the size from the middle and has a radius of .44, so the leaves reach
    /// exactly the given size. For .36 that means discs of .158 at a distance of .202. The stem
    /// goes further, to 1.1 times the size below the middle.
    /// </summary>
    static void Clover(SKCanvas canvas, float x, float y, float size, SKColor color)
    {
        for (int i = 0; i < 4; i++)
        {
            var leaf = Shape.At(i * 90 + 45, size * .56f);
            canvas.Disc(x + leaf.X, y + leaf.Y, size * .44f, color);
        }
        canvas.Line(x, y, x + size * .2f, y + size * 1.1f, color, size * .2f);
    }

    /// <summary>A lamp in a bubble: it takes as many hits as the number says, and shines brighter the fewer are left.</summary>
    static void Bulb(SKCanvas canvas, int life)
    {
        // Expects a life of 1 to 3, giving 1, 2/3 and 1/3. The 3f matters: whole-number division
        // would turn the last two into 0. The glow's middle then has an opacity of .95, .75 or
        // .55.
        float shine = (4 - life) / 3f;
        canvas.Disc(0, 0, .97f, Ink.Out(0, -.1f, 1, (0, Palette.Hex(0xFFF6C8).Fade(.35f + .6f * shine)),
            (1, Palette.Hex(0xFFD84A).Fade(.12f + .3f * shine))));
        canvas.Ring(0, 0, .94f, Gold.Base, .07f);
        var glass = Shape.Svg("M -.24 .38 C -.26 .14 -.56 0 -.56 -.34 A .56 .54 0 0 1 .56 -.34 C .56 0 .26 .14 .24 .38 Z");
        canvas.Outlined(glass, Ink.Down(-.9f, .4f, Palette.Hex(0xF4F6F2).To(Palette.Hex(0xFFF3A0), shine),
            Palette.Hex(0xD0D8D8).To(Palette.Hex(0xFFC61A), shine)), Palette.Hex(0x8A5A10), .05f);
        canvas.Line(Shape.Svg("M -.12 .3 L -.2 -.16 L -.06 -.02 L .06 -.16 L .2 -.02 L .12 .3"), Palette.Hex(0xB86E00), .05f);
        for (int i = 0; i < 3; i++)
            canvas.Line(-.19f + i * .03f, .48f + i * .13f, .19f - i * .03f, .48f + i * .13f, Palette.Hex(0x7C879C), .12f);
        canvas.Arc(0, -.32f, .36f, 200, 50, Palette.White.Fade(.9f), .09f);
        // Cracks appear only on the last life, over the glass and its highlight.
        if (life < 2)
        {
            var cracks = "M .5 -.5 L .28 -.34 L .36 -.14 L .12 -.06 M -.34 -.72 L -.2 -.5 L -.36 -.36 M .1 -.86 L .08 -.6 L .24 -.5";
            canvas.Line(Shape.Svg(cracks), Palette.Hex(0x8A5A10), .045f);
        }
    }
}
