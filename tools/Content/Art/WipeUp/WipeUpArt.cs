/*
 * Builds the atlas for the house, from the sky and city behind it to the windows, mud and pins,
 * and adds the pictures of WipeUpLiftArt. The window glass and the mud both take their outline
 * from Pane, so the mud fits over the glass exactly. Wall is shared by the wall piece and the
 * street, and Pin by the check, passed and locked markers. Scattered details come from Random with
 * fixed seeds, so adding, removing or reordering a call to it changes the details drawn after it.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>Wipe Up: a brick house with muddy windows, before a pale city.</summary>
static class WipeUpArt
{
    const float PaneWidth = 300, PaneHeight = 204;

    static readonly Tone Brick = Glazes.Of("brick", 0xFFB592, 0xF9A080, 0xCE6456, 0x8C3436);
    static readonly Tone Stone = Glazes.Of("stone", 0xFFFAF0, 0xFFEDD2, 0xD9B48A, 0x8A6440);
    /// <summary>
    /// The position in the array becomes the number in the picture name, so "1f431" is shown in
    /// wipeup_window_0. Reordering swaps the tenants behind those names.
    /// </summary>
    static readonly string[] Tenants = ["1f431", "1f43c", "1f98a"];

    /// <summary>
    /// A property, so each read makes the shape again from the two constants.
    /// </summary>
    static SKPath Pane => Shape.Round(0, 0, PaneWidth, PaneHeight, 20);

    [Found]
    public static Atlas Make(Icons icons) => new("WipeUp",
    [
        Stage.Scene("bg_wipeup_background", 1280, canvas => Heavens(canvas, Hex(0x3FAEF0), Hex(0x9BE0FA))),
        Stage.Scene("bg_wipeup_winter", 1280, canvas =>
        {
            // The sky has to come before the stars, as it covers the whole scene.
            Heavens(canvas, Hex(0x6F8FDC), Hex(0xC4D8F8));
            Stage.Stars(canvas, 0, 1200, 260, sparkles: false);
        }),
        Stage.Foreground("bg_wipeup_foreground", 620, City),
        Stage.Foreground("wipeup_street", 300, Street),
        Stage.Foreground("wipeup_foam", 190, Foam),
        new("wipeup_wall", 564, 330, canvas => Wall(canvas, 12, 330)) { Density = 1.5f },
        new("wipeup_roof", 564, 150, Roof) { Density = 1.5f },
        .. Tenants.Select((tenant, i) =>
            new Picture($"wipeup_window_{i}", 352, 260, canvas => canvas.In(() => Window(canvas, icons, tenant), 26, 28))),
        .. Enumerable.Range(0, 2)
            .Select(i => new Picture($"wipeup_mud_{i}", PaneWidth, PaneHeight, canvas => Mud(canvas, i)) { Overhang = 0 }),
        new("wipeup_snow", 340, 44, canvas =>
            Stage.Layer(canvas, Shape.United(Enumerable.Range(0, 10).Select(i => Shape.Oval(26 + i * 32, 20 + i % 3 * 3, 26, 16))), White)),
        .. new[] { Sky, Grape, Coral }.Select((paper, i) => ChestArt.GiftIcon($"wipeup_box_{i}", paper, Honey)),
        new("wipeup_check", 76, 76, canvas =>
        {
            Pin(canvas, Leaf);
            canvas.Line(Shape.Svg("M24 37 L34 47 L53 27"), White, 8);
        }),
        new("wipeup_pin_passed", 76, 76, canvas => Pin(canvas, Honey)),
        new("wipeup_pin_locked", 76, 76, canvas => Pin(canvas, Glazes.Silver)),
        new("wipeup_pin_score", 128, 68, ScorePin),
        .. WipeUpLiftArt.Pictures(),
    ]);

    static void Heavens(SKCanvas canvas, SKColor top, SKColor middle)
    {
        Stage.Sky(canvas, 1280, top, middle, Hex(0xE6FAFF));
        foreach (var (i, x) in Stage.Across(330))
        {
            // Clouds alternate between y 300 and 520. Abs is needed because -1 % 2 is -1 in C#,
            // which would put a cloud with a negative index at 80.
            var y = 300 + Math.Abs(i) % 2 * 220;
            canvas.Fill(Shape.United(Shape.Round(x - 90, y, 180, 44, 22), Shape.Circle(x - 20, y, 40), Shape.Circle(x + 34, y + 6, 28)),
                White.Fade(.9f));
        }
    }

    /// <summary>
    /// The pale back row is drawn first and the darker one over it, 200 lower and shifted by 30.
    /// Tops fall between 10 and 199 in the first row and 210 and 399 in the second, and at 700 high
    /// each tower runs past the bottom of the picture.
    /// </summary>
    static void City(SKCanvas canvas)
    {
        var chance = new Random(3);
        foreach (var (row, colour) in new[] { Hex(0xA2D4F0), Hex(0x78BCE4) }.Index())
        {
            foreach (var (_, x) in Stage.Across(74, row * 30))
            {
                var top = 10 + row * 200 + chance.Next(190);
                Stage.Layer(canvas, Shape.Round(x, top, 70, 700, 12), colour, colour.To(White, .2f), .08f);
                // Two columns of ten windows: the remainder picks the column and the integer
                // quotient the row, so i = 19 lies at x + 40 and top + 386 - 22 = top + 364.
                for (var i = 0; i < 20; i++)
                    canvas.Fill(Shape.Round(x + 14 + i % 2 * 26, top + 22 + i / 2 * 38, 15, 20, 4), White.Fade(.45f));
            }
        }
    }

    /// <summary>
    /// The stone ledge starts 12 before left and is 564 wide, so left = 12 makes it fill the wall
    /// picture exactly, while the street passes 124 to set its house further in.
    /// </summary>
    static void Wall(SKCanvas canvas, float left, float height)
    {
        var chance = new Random(7);
        canvas.Fill(Shape.Round(left, -1, 540, height + 2, 0), Brick.Base);
        for (var i = 0; i < 34; i++)
        {
            // Picks a place on a grid of nine by five cells, with odd bricks shifted by half a
            // row. Two bricks may share a place, and then their faint colours add up. The farthest
            // right edge is 490, short of the side shadow at 516.
            var brick = Shape.Round(left + 8 + chance.Next(9) * 52 + i % 2 * 22, 8 + chance.Next(5) * 52 + i % 2 * 26, 44, 18, 5);
            canvas.Fill(brick, (i % 3 == 0 ? White : Brick.Deep).Fade(.16f));
        }
        canvas.Fill(Shape.Round(left + 516, 0, 24, height, 0), Brick.Deep.Fade(.35f));
        Stage.Clay(canvas, Shape.Round(left - 12, height - 26, 564, 18, 8), Stone, 7, .2f);
    }

    static void Street(SKCanvas canvas)
    {
        Wall(canvas, 124, 300);
        Stage.Clay(canvas, Shape.Round(510, 60, 124, 210, 24), Stone, 4);
        Stage.Clay(canvas, Shape.Round(522, 72, 100, 190, 16), Glazes.Teal, 4);
        canvas.Disc(604, 176, 7, Honey.Light);
        // The pavement comes last and starts at 250, so it covers the foot of the door, which
        // reaches 262.
        Stage.Layer(canvas, Stage.Band(250, 310), Hex(0xD5DCE6), Hex(0xA9B4C6));
    }

    static void Roof(SKCanvas canvas)
    {
        Stage.Clay(canvas, Shape.Round(430, 4, 64, 90, 8), Brick, 4);
        Stage.Clay(canvas, Shape.Corners(50, 50, 514, 50, 564, 142, 0, 142).Softened(14), Glazes.Teal, 8);
    }

    static void Foam(SKCanvas canvas)
    {
        foreach (var (y, top, foot) in new[] { (108, Sky.Light, Hex(0xBDF0FF)), (80, Hex(0xD8F4FF), White) })
        {
            // The height doubles as the seed, so the two layers get different bumps. The query
            // below is lazy and draws from chance while United reads it, so a second reading would
            // give other circles.
            var chance = new Random(y);
            var suds = Stage.Across(58).Select(at => Shape.Circle(at.X, y + chance.Next(-8, 14), chance.Next(34, 48)));
            // The band joins the circles to a solid mass above. The lowest possible bubble ends at
            // 108 + 13 + 47 = 168, inside the picture's 190.
            Stage.Layer(canvas, Shape.United(suds.Append(Stage.Band(-20, y))), top, foot);
        }
    }

    /// <summary>
    /// Drawn around the pane's corner; Make moves it by (26, 28), so the sill from -26 to 326 fills
    /// the 352 units of width. The order is frame, glass, glints, tenant and curtains, with the
    /// inner shadow and sill on top.
    /// </summary>
    static void Window(SKCanvas canvas, Icons icons, string tenant)
    {
        Stage.Clay(canvas, Shape.Round(-14, -14, PaneWidth + 28, PaneHeight + 24, 30), Stone, 5);
        canvas.Fill(Pane, Ink.Down(0, PaneHeight, Hex(0x4DB8F2), Hex(0xBDF0FF)));
        // The glints run from 214 to -10, past the glass at both ends, so the clip is needed to
        // keep them off the frame.
        canvas.Clipped(Pane, () =>
        {
            canvas.Line(20, 214, 150, -10, White.Fade(.4f), 40);
            canvas.Line(76, 214, 206, -10, White.Fade(.4f), 12);
            icons.Draw(canvas, tenant, 216, 160, 112);
            Stage.Layer(canvas, Shape.Svg("M0 0 h70 q-8 90 -70 130Z M300 0 h-70 q8 90 70 130Z"), Honey.Light, Honey.Base);
        });
        canvas.InnerShadow(Pane, 5, 8, .35f);
        Stage.Clay(canvas, Shape.Round(-26, PaneHeight + 2, PaneWidth + 52, 18, 9), Stone, 6);
    }

    static void Mud(SKCanvas canvas, int seed) => canvas.Clipped(Pane, () =>
    {
        var chance = new Random(seed + 2);
        canvas.Fill(Pane, Ink.Down(0, PaneHeight, Hex(0xE0CFA0).Fade(.86f), Hex(0xD4BC88).Fade(.96f)));
        for (var i = 0; i < 6; i++)
        {
            // Six blots on a grid of three by two, 108 apart, each shifted at random: i = 4 starts
            // from (152, 154).
            var x = 44 + i % 3 * 108 + chance.Next(-22, 22);
            var y = 46 + i / 3 * 108 + chance.Next(-24, 24);
            var radius = chance.Next(15, 32);
            canvas.Disc(x, y, radius, Hex(0xA87A48));
            // Spikes go round the blot in uneven steps of 38 to 65 degrees, which gives five to
            // ten of them. Each reaches 1.05 to 1.6 times the radius, so its tip shows outside the
            // disc.
            for (var angle = chance.Next(50); angle < 360; angle += chance.Next(38, 66))
            {
                var tip = Shape.At(angle, radius * (1.05f + chance.NextSingle() * .55f));
                canvas.Line(x, y, x + tip.X, y + tip.Y, Hex(0xA87A48), radius * (.3f + chance.NextSingle() * .28f));
            }
        }
    });

    static void Pin(SKCanvas canvas, Tone tone)
    {
        Stage.Layer(canvas, Shape.Circle(38, 38, 36), White);
        Stage.Clay(canvas, Shape.Circle(38, 36, 30), tone, 4, 0);
    }

    static void ScorePin(SKCanvas canvas)
    {
        var pin = Shape.Round(6, 5, 94, 56, 20).And(Shape.Corners(92, 17, 122, 33, 92, 49));
        // The outline is stroked before the fill, which covers its inner half and leaves 4.5 of
        // white outside. The tip at 122 thus ends at 126.5, within the width of 128.
        canvas.Line(pin, White, 9);
        Stage.Clay(canvas, pin, Coral, 3);
    }
}
