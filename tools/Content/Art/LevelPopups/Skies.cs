/*
 * Paints landscapes, skies and small figures for two atlases, one for popup windows and one for
 * the daily gift. Soft makes plain gradients and Scene makes drawn pictures, both without an
 * overhang, so they end exactly at their edge. Land is shared by the meadow and the daily picture,
 * and Cloud is also used by LevelPopupArt. Painters work from back to front, and several rely on a
 * later shape to hide the ends of an earlier one.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>What is seen through the windows of popups, and the pictures of the daily gift.</summary>
static class Skies
{
    /// <summary>
    /// One pair of greens for both tree and bush, so that they match.
    /// </summary>
    static readonly (SKColor Crown, SKColor Light) Leaves = (Hex(0x3A9F73), Hex(0x5FC08A));
    static readonly SKColor FarLand = Hex(0xD4ECA8), NearLand = Hex(0xB0DE94);

    [Found]
    public static Atlas Windows(Icons icons) => new("PopupWindows",
    [
        Soft("window_morning", 552, 372, Hex(0x58BFF0), Hex(0xA8E6FB), Hex(0xE9FBFF)),
        Soft("window_grape", 552, 400, Hex(0x8A46D4), Hex(0x6A2FA8), Hex(0x3E1A66)),
        Scene("window_meadow", 552, 170, canvas =>
        {
            Paper.Cloud(canvas, 44, 54, 54);
            Paper.Cloud(canvas, 516, 44, 46);
            Land(canvas, 552, 170);
        }),
        Scene("window_storm", 552, 490, Storm),
        new("video_disc", 64, 64, canvas =>
        {
            canvas.Outlined(Shape.Circle(32, 32, 28), White, Grape.Line, 3);
            // The corners average to 32, 32, since (24 + 48 + 24) / 3 = 32 and (17 + 32 + 47) / 3
            // = 32, so the triangle sits balanced on the disc's centre.
            canvas.Fill(Shape.Corners(24, 17, 48, 32, 24, 47).Softened(4), Grape.Deep);
        }),
    ]);

    [Found]
    public static Atlas Daily(Icons icons) => new("DailyGift",
    [
        Soft("daily_sky", 592, 226, Hex(0xFFA48C), Hex(0xFFD0A0), Hex(0xFFF0B8)),
        Scene("daily_land", 592, 226, canvas =>
        {
            Paper.Cloud(canvas, 100, 106, 44);
            Paper.Cloud(canvas, 494, 96, 38);
            Land(canvas, 592, 226, rise: 44);
        }),
        new("daily_sun", 240, 240, canvas => canvas.In(() => Sun(canvas), 120, 120)) { Density = 1.5f },
        new("daily_head", 184, 48, canvas => canvas.Fill(Shape.Round(0, 0, 184, 100, 26).Within(Shape.Box(new(0, 0, 184, 48))), White)),
        new("daily_today", 92, 204, canvas =>
        {
            canvas.Fill(Shape.Round(0, 0, 92, 204, 28), Honey.Base);
            // Leaves a honey frame of 5 at the top and sides and 7 at the foot, where 5 + 192 =
            // 197 of 204.
            canvas.Fill(Shape.Round(5, 5, 82, 192, 23), Ink.Down(0, 204, Hex(0xFFFBE0), Hex(0xFFE98C)));
        }) { Border = 36 },
        ChestArt.GiftIcon("daily_gift_sky", Sky, ChestArt.Gold),
        ChestArt.GiftIcon("daily_gift_rose", ChestArt.Rose, new("cream", White, Cream, SandDeep, ChestArt.Rose.Line)),
        ChestArt.GiftIcon("daily_gift_teal", ChestArt.Teal, ChestArt.Gold),
        ChestArt.GiftIcon("daily_gift_coral", Coral, ChestArt.Gold, 160),
    ]);

    static Picture Scene(string name, float width, float height, Action<SKCanvas> draw) =>
        new(name, width, height, draw) { Density = 1.5f, Overhang = 0 };

    /// <summary>
    /// A gradient has no fine detail, so a density of .5 does, against 1.5 for a scene.
    /// </summary>
    static Picture Soft(string name, float width, float height, params SKColor[] colors) =>
        new(name, width, height, canvas => canvas.Fill(Shape.Box(new(0, 0, width, height)), Ink.Down(0, height, colors)))
        {
            Density = .5f,
            Overhang = 0,
        };

    /// <summary>
    /// Foot is the picture's height, and the hills go 10 below it to leave no gap. Rise moves only
    /// the far hill: 170 - 62 = 108 in the meadow, 226 - 44 = 182 in the daily picture.
    /// </summary>
    static void Land(SKCanvas canvas, float width, float foot, float rise = 62)
    {
        Paper.Hill(canvas, width, foot + 10, foot - rise, 10, 480, .6f, FarLand, .12f);
        Paper.Tree(canvas, 48, foot - 14, 62, Leaves, fruit: 3, first: 2);
        Paper.Bush(canvas, width - 50, foot - 26, 40, Leaves);
        // The near hill comes last and covers the foot of the tree and the bush.
        Paper.Hill(canvas, width, foot + 10, foot - 22, 7, 400, 2.6f, NearLand, .14f);
    }

    public static void Cloud(SKCanvas canvas, float x, float y, float size, SKColor color)
    {
        var puffs = Shape.United(Shape.Circle(-.82f, .04f, .38f), Shape.Circle(-.18f, -.2f, .6f), Shape.Circle(.58f, -.02f, .44f));
        // The box fills the gaps between the puffs and gives a flat base at .42, where both outer
        // circles end (.04 + .38 and -.02 + .44). Scaling must come before moving, or the position
        // would be scaled too.
        var cloud = puffs.And(Shape.Box(new(-.82f, 0, .58f, .42f))).Scaled(size).Moved(x, y);
        canvas.Shadow(cloud, 4, 10, .25f);
        canvas.Fill(cloud, Ink.Down(y - size, y + size * .4f, color.To(White, .2f), color));
    }

    static void Storm(SKCanvas canvas)
    {
        canvas.Fill(Shape.Box(new(0, 0, 552, 490)), Ink.Down(0, 390, Hex(0x223F78), Hex(0x2A6DA6), Hex(0x4FB0C8)));
        // A fixed seed gives the same rain on every run. Adding or reordering calls to chance
        // moves the drops.
        var chance = new Random(7);
        for (int drop = 0; drop < 46; drop++)
        {
            float x = chance.Next(552), y = 100 + chance.Next(240);
            canvas.Line(x, y, x - 6, y + 20, White.Fade(.26f), 3);
        }
        // Clouds and hills come after the rain, so that drops seem to fall from the ones and
        // vanish behind the others.
        Cloud(canvas, 52, 112, 62, Hex(0x7C9BD0));
        Cloud(canvas, 510, 104, 66, Hex(0x7C9BD0));
        Cloud(canvas, 282, 76, 62, Hex(0x9DB6E0));
        Paper.Hill(canvas, 552, 500, 338, 10, 460, 1.2f, Lagoon, .25f, .04f);
        Paper.Hill(canvas, 552, 500, 362, 7, 520, 3.4f, LagoonDark, .3f, .03f);
    }

    static void Sun(SKCanvas canvas)
    {
        canvas.Fill(Glaze.Scalloped(98, 16, 18), Honey.Base);
        canvas.Disc(0, 0, 90, Ink.Down(-90, 60, Hex(0xFFF08A), Hex(0xFFD040)));
        var line = Hex(0x7A3A10);
        foreach (int side in (int[])[-1, 1])
        {
            // The arc runs from 200 to 340 degrees, evenly about 270, so it is its own mirror
            // image and serves both eyes.
            canvas.Arc(side * 34, -26, 14, 200, 140, line, 6);
            canvas.Fill(Shape.Oval(side * 56, -8, 14, 9), Coral.Light.Fade(.8f));
        }
        canvas.Fill(Shape.Svg("M -18 -12 H 18 Q 18 14 0 14 Q -18 14 -18 -12 Z"), line);
        canvas.Fill(Shape.Oval(0, 7, 9, 6), Coral.Base);
    }
}
