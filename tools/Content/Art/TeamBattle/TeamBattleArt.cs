/*
 * Builds two atlases for the team battle: Make holds the scenes and the panels, boards and bars
 * around them, MakeIcons the small signs used elsewhere too. Both only list pictures, and the
 * callbacks in those lists call the paint methods. Ball and Flipper draw about their own origin,
 * so an icon and a larger picture can share them at different scales and turns. The larger
 * drawings layer from back to front, and several rely on a later shape to hide the end of an
 * earlier one.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The two places of a team battle: an arena with its hoop, and a kitchen with its pan.</summary>
static class TeamBattleArt
{
    static readonly SKColor Midnight = Hex(0x16305E), Iron = Hex(0x2B3A4A), Seam = Hex(0x4A2420);

    [Found]
    public static Atlas Make() => new("TeamBattle",
    [
        Stage.Scene("teambattle_arena", 560, Arena),
        Stage.Scene("teambattle_kitchen", 560, Kitchen),
        new("teambattle_hoop", 280, 280, Hoop),
        new("teambattle_pan", 280, 280, Pan),
        new("teambattle_board_teammatch", 168, 168, canvas => Board(canvas, Sky, Midnight)),
        new("teambattle_board_cookoff", 168, 168, canvas => Board(canvas, Glazes.Wood, Hex(0x1E4A42))),
        new("teambattle_stage", 68, 68, canvas => canvas.Fill(Shape.Circle(34, 34, 33), Ink.Down(0, 68, SKColors.White, Hex(0xCCCCCC)))),
        Divider("teambattle_divider_blue", Hex(0xC4EAFB)),
        Divider("teambattle_divider_pink", Hex(0xFFD3E8)),
        Bar("bg_inner_innerlist_progressbar", Glazes.Navy),
        Bar("bg_bottom_cookoff", Glazes.Teal),
        Row("team_battle_member_list_bg_scale", SKColors.White, Sand),
        Row("team_battle_member_you_list_bg_scale", Hex(0xE2F6DA), Leaf.Light),
    ]);

    /// <summary>What the lobby and the team's screens show too.</summary>
    [Found]
    public static Atlas MakeIcons() => new("TeamBattleIcons",
    [
        new Picture("icon_currency_teammatch", 160, 160, canvas => Ball(canvas, 80, 80, 74)),
        new Picture("icon_currency_cookoff", 160, 160, canvas => canvas.In(() => Flipper(canvas), 80, 80, .92f, turn: 40)),
        new Picture("icon_teammatch_mvp", 64, 64,
            canvas => Medal(canvas, Shape.Svg("M4 16 L19 31 L32 8 L45 31 L60 16 L53 56 L11 56 Z"), Honey)),
        new Picture("icon_teammatch_ace", 64, 64, canvas => Medal(canvas, Shape.Star(5, 32, 16).Moved(32, 34), Sky)),
    ]);

    /// <summary>
    /// The border of 21 takes in the whole corner radius of 20 and leaves 2 of the 44 units of
    /// height between the borders; a rounder corner would need a wider border.
    /// </summary>
    static Picture Divider(string name, SKColor color) =>
        new(name, 64, 44, canvas => canvas.Fill(Shape.Round(0, 0, 64, 44, 20), color)) { Border = 21 };

    /// <summary>
    /// The lip shows as the 5 units below the face. Corner and lip together take 24 + 5 = 29, which
    /// the border of 32 covers.
    /// </summary>
    static Picture Row(string name, SKColor face, SKColor lip) => new(name, 80, 80, canvas =>
    {
        canvas.Fill(Shape.Round(0, 5, 80, 75, 24), lip);
        canvas.Fill(Shape.Round(0, 0, 80, 75, 24), face);
    }) { Border = 32 };

    /// <summary>
    /// The bar is painted right up to the picture's edges, and Overhang is 0 to go with that.
    /// </summary>
    static Picture Bar(string name, Tone tone) => new(name, Stage.Width, 144, canvas =>
    {
        var bar = Shape.Box(new(0, 0, Stage.Width, 144));
        canvas.Fill(bar, Ink.Down(0, 144, tone.Deep, tone.Line));
        canvas.Rings(bar, 44, SKColors.White.Fade(.06f), 3);
        canvas.Fill(Shape.Box(new(0, 0, Stage.Width, 5)), tone.Light);
    }) { Density = 1, Overhang = 0 };

    static void Medal(SKCanvas canvas, SKPath shape, Tone tone)
    {
        canvas.Fill(shape.Softened(4), Ink.Down(6, 58, tone.Light, tone.Base));
        canvas.Line(shape.Softened(4), tone.Line, 4);
    }

    static void Arena(SKCanvas canvas)
    {
        Stage.Sky(canvas, 380, Midnight, Hex(0x1C5498));
        for (var row = 0; row < 4; row++)
        {
            // Rows run from the back to the front, each 44 lower and painted over the last. The
            // shade moves .22 nearer to Midnight a row, so the front one is .66 of the way there.
            var shade = Hex(0x2860B0).To(Midnight, row * .22f);
            foreach (var (i, x) in Stage.Across(48, row % 2 * 24))
            {
                // The sine shifts heads by up to 5 units to break the straight line. It depends
                // only on seat and row, so the crowd comes out the same at each run.
                var y = 208 + row * 44 + MathF.Sin(i * 2.3f + row) * 5;
                canvas.Disc(x, y, 14, shade);
                canvas.Fill(Shape.Round(x - 22, y + 12, 44, 70, 20), shade);
            }
        }
        Stage.BothSides(canvas, () => Stage.Spotlight(canvas, 40, 330, 420));
        Stage.Confetti(canvas, 160, 330, seed: 4);
        // The barrier and floor must follow the crowd: the front row's bodies reach down to about
        // 422 and are cut off here at 364.
        canvas.Fill(Stage.Band(364, 380), Sky.Base);
        canvas.Fill(Stage.Band(378, 600), Ink.Down(378, 560, Hex(0xFDC075), Hex(0xEE9440)));
        // The boards spread from 56 apart at the far edge to 100 near the viewer, all measured
        // from the centre at 360, which gives the floor its depth.
        for (var i = -11; i <= 11; i++)
            canvas.Line(360 + i * 56, 379, 360 + i * 100, 540, Glazes.Orange.Deep.Fade(.16f), 2);
        var key = Shape.Corners(270, 379, 450, 379, 492, 456, 228, 456);
        canvas.Fill(key, Sky.Deep);
        canvas.Line(key, SKColors.White, 4);
        // The ends are 680 apart, twice the radius of 340, so this is the lower half of an
        // ellipse, with its lowest point at 379 + 107 = 486.
        canvas.Line(Shape.Svg("M20 379 A340 107 0 0 0 700 379"), SKColors.White.Fade(.85f), 4);
    }

    static void Kitchen(SKCanvas canvas)
    {
        Stage.Sky(canvas, 420, Hex(0x6CCFC4), Hex(0xC8F0E2));
        for (var row = 0; row < 9; row++)
            foreach (var (_, x) in Stage.Across(96, row % 2 * 48))
                canvas.Fill(Shape.Round(x, row * 48, 92, 44, 7), SKColors.White.Fade(.26f));
        Stage.Awning(canvas, 56, Coral.Base);
        Stage.BothSides(canvas, () =>
        {
            Stage.Clay(canvas, Shape.Round(-200, 222, 350, 12, 6), Glazes.Wood, lip: 4);
            foreach (var (i, tone) in Bright.Index())
            {
                var x = 96 - i * 62;
                var height = 44 + i % 2 * 14;
                // The top is 218 - height, so jars of 44 and 58 share one base at 218, just above
                // the shelf at 222. The lid starts 8 units above the jar and overlaps it by 3.
                Stage.Clay(canvas, Shape.Round(x, 218 - height, 42, height, 12), tone, lip: 3);
                canvas.Fill(Shape.Round(x + 5, 210 - height, 32, 11, 4), Glazes.Wood.Deep);
            }
        });
        Stage.Floor(canvas, 410, Glazes.Wood);
    }

    static void Board(SKCanvas canvas, Tone frame, SKColor face)
    {
        canvas.Fill(Shape.Round(32, 130, 14, 38, 5), frame.Line);
        canvas.Fill(Shape.Round(122, 130, 14, 38, 5), frame.Line);
        Stage.Clay(canvas, Shape.Round(2, 6, 164, 124, 24), frame);
        canvas.Fill(Shape.Round(14, 18, 140, 100, 14), face);
    }

    static void Hoop(SKCanvas canvas)
    {
        const float rim = 168;
        canvas.Fill(Shape.Round(12, 20, 256, 152, 28), Sand);
        canvas.Fill(Shape.Round(12, 12, 256, 152, 28), Hex(0xFFF8EA));
        canvas.Line(Shape.Round(26, 26, 228, 124, 18), Sky.Base, 6);
        canvas.Line(Shape.Round(86, 74, 108, 72, 10), Coral.Base, 8);
        canvas.Line(Shape.Oval(140, rim, 72, 16), Coral.Deep, 10);
        // The ball's lowest point is at 180, below the rim at 168. It is painted between the whole
        // rim above and the front arc at the end, and so hangs inside the hoop.
        Ball(canvas, 146, rim - 46, 58);
        for (var row = 0; row < 4; row++)
        {
            for (var knot = 0; knot < 5; knot++)
            {
                var y = rim + 10 + row * 22;
                // Both diagonals of a mesh are drawn in any row. The row % 2 terms only swap which
                // comes first, so the strand on top changes from row to row.
                canvas.Line(KnotX(knot + row % 2, row), y, KnotX(knot + 1 - row % 2, row + 1), y + 22, SKColors.White, 3);
                canvas.Line(KnotX(knot + 1 - row % 2, row), y, KnotX(knot + row % 2, row + 1), y + 22, SKColors.White, 3);
            }
        }
        canvas.Line(Shape.Svg("M68 168 A72 16 0 0 0 212 168"), Coral.Base, 11);

        // Knots 0 to 5 spread evenly about x 140. The net's width falls from 136 through 116.5,
        // 102 and 92.5 to 88, narrowing less with each row; the last value is needed because a
        // strand ends on the row below.
        static float KnotX(int knot, int row) => 140 + (knot / 5f - .5f) * (136 - row * 22 + row * row * 2.5f);
    }

    /// <summary>
    /// The ball is painted at radius 100 and scaled, so seams keep their proportion at 74 and 58
    /// alike. They overshoot to 104 and the clip ends them on the edge.
    /// </summary>
    static void Ball(SKCanvas canvas, float x, float y, float radius) => canvas.In(() =>
    {
        var ball = Shape.Circle(0, 0, 100);
        canvas.Fill(ball, Ink.Down(-100, 100, Hex(0xFF9A3C), Hex(0xE04A24)));
        canvas.Clipped(ball, () =>
        {
            Stage.Halo(canvas, -40, -44, 80, Hex(0xFFE0B0), .6f);
            canvas.Line(Shape.Svg("M0 -104 Q-14 0 0 104 M-104 0 Q0 -14 104 0 M-74 -74 Q-22 0 -74 74 M74 -74 Q16 0 74 74"), Seam, 7);
        });
    }, x, y, radius / 100, turn: 20);

    static void Flipper(SKCanvas canvas)
    {
        canvas.Fill(Shape.Round(-7, -20, 14, 60, 4), Sky.Line);
        Stage.Clay(canvas, Shape.Round(-15, 22, 30, 72, 14), Coral, lip: 4);
        Stage.Clay(canvas, Shape.Corners(-44, -90, 44, -90, 34, -8, -34, -8).Softened(16), Sky, lip: 5);
        for (var slot = -1; slot <= 1; slot++)
            canvas.Line(slot * 21, -70, slot * 17, -30, Sky.Line, 8);
    }

    static void Pan(SKCanvas canvas)
    {
        // The flipper goes first, so that the pan's rim covers the end of its handle.
        canvas.In(() => Flipper(canvas), 52, 118, .8f, turn: -20);
        canvas.Line(220, 190, 266, 160, Coral.Deep, 24);
        canvas.Fill(Shape.Svg("M22 196 Q28 266 128 266 Q228 266 234 196 Z"), Ink.Down(196, 266, Hex(0x4C6076), Iron));
        canvas.Fill(Shape.Oval(128, 196, 106, 34), Hex(0x8FA4B8));
        canvas.Fill(Shape.Oval(128, 197, 96, 27), Iron);
        // The cakes climb by 62 and drift right by 14. The turn works out at 0, -10 and 28
        // degrees, and the butter painted next takes the same 28 as the top cake.
        for (var cake = 0; cake < 3; cake++)
            canvas.In(() => Stage.Clay(canvas, Shape.Oval(0, 0, 62, 19), Honey, lip: 9), 130 + cake * 14, 190 - cake * 62,
                turn: cake * (cake * 24 - 34));
        canvas.In(() => Stage.Clay(canvas, Shape.Round(-14, -9, 28, 16, 4), Glazes.Orange, lip: 4), 166, 50, turn: 28);
        Stage.Sparkle(canvas, 238, 66, 14);
        Stage.Sparkle(canvas, 96, 34, 10);
    }
}
