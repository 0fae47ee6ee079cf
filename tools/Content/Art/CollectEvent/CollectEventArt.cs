/*
 * Paints the art of a collecting event in two themes, oranges by day and sparks by night.
 * MakeScreens gathers a scene, a hero, a step and three row cards for each theme, plus one step
 * they share, and MakeTokens adds the tokens. Small pieces such as Orb, SparkBubble and Slice are
 * reused inside the larger drawings, so a change to one shows in several pictures. Everything is
 * painted back to front, which makes the order of calls part of the design.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>An orange grove with a pitcher of orbs, and a meadow at night with a jar of charged ones.</summary>
static class CollectEventArt
{
    /// <summary>
    /// Also colours the halo in the night scene, not just the oranges.
    /// </summary>
    static readonly Tone Peel = Glazes.Orange;

    /// <summary>
    /// Pitcher is drawn around its own origin and is moved to (140, 166). Jar is drawn around x
    /// 360, so its hero picture shifts it by -210 to bring it to the middle at 150.
    /// </summary>
    [Found]
    public static Atlas MakeScreens() => new("CollectEventScreens",
    [
        Stage.Scene("collect_orange_scene", 640, Grove),
        Stage.Scene("collect_spark_scene", 640, NightMeadow),
        new("collect_orange_hero", 300, 300, canvas => canvas.In(() => Pitcher(canvas), 140, 166)),
        new("collect_spark_hero", 300, 300, canvas => canvas.In(() => Jar(canvas), -210, -136)),
        new("collect_orange_step", 80, 80, canvas => Orb(canvas, Orange, 40, 40, 38)),
        new("collect_spark_step", 80, 80, canvas => Orb(canvas, Purple, 40, 40, 38)),
        new("collect_step_ahead", 80, 80, canvas => Stage.Clay(canvas, Shape.Circle(40, 38, 33), Plain, 4, .15f)),
        .. Rows("collect_orange", Honey.Light, Peel, (canvas, x, y) => Slice(canvas, x, y, 44)),
        .. Rows("collect_spark", Glazes.Pink.Light, Grape, (canvas, x, y) => Stage.Sparkle(canvas, x, y, 30, Grape.Light)),
    ]);

    /// <summary>What the lobby and the board show.</summary>
    [Found]
    public static Atlas MakeTokens() => new("CollectEvent",
    [
        new Picture("collect_orange_token", 160, 160, canvas => Orb(canvas, Orange, 80, 80, 76)),
        new Picture("collect_spark_token", 160, 160, canvas => SparkBubble(canvas, 80, 80, 76)),
        new Picture("icon_spark_l", 96, 96, canvas => SparkBubble(canvas, 48, 48, 45)),
    ]);

    static void Orb(SKCanvas canvas, Glass glass, float x, float y, float radius) =>
        canvas.In(() => GlassArt.Orb(canvas, glass), x, y, radius);

    /// <summary>As it hangs on the board: a bubble that carries a bolt.</summary>
    internal static void SparkBubble(SKCanvas canvas, float x, float y, float radius) => canvas.In(() =>
    {
        // Coordinates are in units of the radius here, since In scales by it. The orb goes first,
        // or it would cover the bolt.
        GlassArt.Orb(canvas, Purple);
        HelperParts.Charge(canvas, .74f);
    }, x, y, radius);

    static Picture[] Rows(string prefix, SKColor glow, Tone tone, Action<SKCanvas, float, float> ornament)
    {
        return
        [
            Row("_row", White, White, Hex(0xE9C9A0)),
            Row("_row_lit", glow, tone.Light, tone.Deep),
            Row("_row_done", Hex(0xE9F8DC), Hex(0xE9F8DC), Hex(0xA9D98A)),
        ];

        Picture Row(string state, SKColor top, SKColor foot, SKColor lip) => new(prefix + state, 464, 118, canvas =>
        {
            // The pointer is joined to the card before painting, so lip, gradient and clip treat
            // them as one shape.
            var card = Shape.Round(20, 2, 440, 110, 26).And(Shape.Svg("M24 41 L2 57 L24 73Z"));
            canvas.Fill(card.Moved(0, 5), lip);
            canvas.Fill(card, Ink.Down(0, 112, top, foot));
            canvas.Clipped(card, () =>
            {
                ornament(canvas, 68, 88);
                ornament(canvas, 440, 20);
                // Equal colours mark a quiet card: a wash of .72 in the card's own colour fades
                // the ornaments. Just the lit row passes two different colours and gets rays
                // instead, so a new state with a gradient would be lit as well.
                if (top == foot)
                    canvas.Fill(card, top.Fade(.72f));
                else
                    Stage.Rays(canvas, 236, 57, 300, White, .5f, 12);
            });
        });
    }

    /// <summary>
    /// Drawn at radius 50 and scaled to fit, so radius 44 means a scale of .88. The peel shows as a
    /// ring from 44 to 50, and eight segments, 45 degrees apart, leave the cream visible between
    /// them.
    /// </summary>
    static void Slice(SKCanvas canvas, float x, float y, float radius) => canvas.In(() =>
    {
        canvas.Disc(0, 0, 50, Peel.Base);
        canvas.Disc(0, 0, 44, Cream);
        for (var i = 0; i < 8; i++)
            canvas.In(() => canvas.Fill(Shape.Svg("M0 -6 L-12 -34 Q0 -44 12 -34Z"), Peel.Light.To(Peel.Base, .4f)), 0, 0, turn: i * 45);
    }, x, y, radius / 50, turn: 12);

    static void Grove(SKCanvas canvas)
    {
        Stage.Sky(canvas, 400, Hex(0xFFB850), Hex(0xFFF3CF));
        // The discs overlap, so the light grows in steps towards the middle, where all three lie
        // on each other.
        foreach (var radius in (float[])[260, 200, 146])
            canvas.Disc(360, 330, radius, White.Fade(.24f));
        Stage.Hill(canvas, 390, Hex(0xCDE8A6), 14, 420);
        foreach (var (x, y, size) in ((float, float, float)[])[(176, 430, 96), (560, 424, 88), (64, 470, 160), (664, 474, 160)])
        {
            Paper.Tree(canvas, x, y, size, (Hex(0x3FA374), Hex(0x66C288)));
            // Offsets are fractions of the tree's size, so the fruit keeps its place on any tree:
            // at size 96 the first orange lies 19 left of and 91 above the tree's point.
            foreach (var (right, down) in ((float, float)[])[(-.2f, -.95f), (.18f, -1.14f), (.28f, -.72f), (-.32f, -.66f), (.02f, -.76f)])
                canvas.Disc(x + right * size, y + down * size, size * .085f, Peel.Base);
        }
        // The nearer hill comes last, to lie in front of the trees.
        Stage.Hill(canvas, 460, Hex(0xA5DB9A), 8, 380, 3);
    }

    static void NightMeadow(SKCanvas canvas)
    {
        Stage.Sky(canvas, 420, Glazes.Navy.Line, Grape.Deep, Hex(0xC25FC8));
        Stage.Stars(canvas, 0, 370, 90, seed: 6);
        Stage.Hill(canvas, 390, Hex(0x6A30B0), 14, 420, 1, .04f);
        Stage.Forest(canvas, 460, 190, Hex(0x261463), 170);
        Stage.Hill(canvas, 460, Grape.Line, 8, 380, 3, .04f);
        Stage.Halo(canvas, 360, 340, 260, Peel.Base, .5f);
    }

    /// <summary>
    /// The sparks aren't clipped, so their places and radii must keep them inside the glass: the
    /// first spans x 283 to 341, and the wall is at 268. Outline and gleam follow so that they lie
    /// over the sparks, and the lid covers the open neck.
    /// </summary>
    static void Jar(SKCanvas canvas)
    {
        var jar = Shape.Svg("M304 196 V210 Q268 222 268 264 V376 Q268 410 302 410 H418 Q452 410 452 376 V264 Q452 222 416 210 V196Z");
        canvas.Fill(jar, Ink.Down(196, 410, Hex(0x8A4CD0), Hex(0xF58A5A)));
        (float, float, float)[] sparks = [(312, 372, 29), (368, 378, 27), (418, 364, 24), (340, 322, 28), (400, 312, 27),
            (306, 280, 18), (366, 262, 21)];
        foreach (var (x, y, radius) in sparks)
            SparkBubble(canvas, x, y, radius);
        canvas.Line(jar, White, 6);
        canvas.Line(Shape.Svg("M284 300 V266 Q284 244 300 234"), White.Fade(.8f), 7);
        Stage.Clay(canvas, Shape.Round(292, 170, 136, 32, 12), Glazes.Gold, 5);
    }

    static void Pitcher(SKCanvas canvas)
    {
        var glass = Shape.Svg(
            "M-92 -112 H70 Q58 -70 80 -26 Q112 50 76 104 Q68 116 50 116 H-50 Q-68 116 -76 104 Q-112 50 -80 -26 Q-60 -72 -92 -112Z");
        var handle = Shape.Svg("M68 -76 C150 -96 156 30 94 50");
        canvas.Line(handle, Glazes.Teal.Base, 24);
        canvas.Line(handle, Hex(0xE6FAFC), 17);
        canvas.Fill(glass, Ink.Down(-112, 116, Hex(0xF2FDFF), Hex(0xC9F0F5)));
        // Painted between glass and juice, so the juice covers the lower end of the straw.
        canvas.Line(Shape.Svg("M10 20 L-30 -128 L-66 -140"), Coral.Base, 12);
        canvas.Clipped(glass, () =>
        {
            canvas.Fill(Shape.Svg("M-110 -30 Q-55 -48 0 -32 T110 -34 V120 H-110Z"), Ink.Down(-40, 120, Honey.Light, Peel.Base));
            // Rows are stacked upwards from y 90. Subtracting half of count - 1 centres each one:
            // three orbs lie at -48, 0 and 48, four at -72, -24, 24 and 72, in the gaps of the row
            // below. The 2f matters, as whole division would shift the row of four by 24.
            foreach (var (row, count) in ((int[])[3, 4, 3, 2]).Index())
            {
                for (var i = 0; i < count; i++)
                    Orb(canvas, Orange, (i - (count - 1) / 2f) * 48, 90 - row * 42, 24);
            }
        });
        canvas.Line(glass, Glazes.Teal.Base, 9);
        canvas.Line(glass, White, 4.5f);
        canvas.Line(Shape.Svg("M-72 -6 Q-88 30 -80 62"), White.Fade(.85f), 8);
        Slice(canvas, 66, -106, 36);
    }
}
