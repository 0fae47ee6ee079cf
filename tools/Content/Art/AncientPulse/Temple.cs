/*
 * Paints a jungle temple scene from back to front, and two separate pieces that other drawings can
 * place: a plinth and a deck. Draw lays down sky, rays and sun, then the pyramid, the hills, the
 * stepping stones and last the ferns, so the order of the calls decides what covers what. Pyramid,
 * Plinth and Deck draw round an origin of their own, and the caller moves the canvas there first.
 */
using static Orbolo.Content.Art.AncientPulse.Relics;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.AncientPulse;

/// <summary>A stepped temple in the jungle before a low sun.</summary>
static class Temple
{
    /// <summary>
    /// Height of the sun's centre on the page. The pyramid's origin and both hills are measured
    /// from it, so changing it moves them together, but the stones have fixed heights.
    /// </summary>
    const float Sun = 356;

    public static void Draw(SKCanvas canvas)
    {
        Stage.Sky(canvas, 960, Hex(0x0D5F68), Hex(0x2FA796), Hex(0xBFE8A8), Hex(0xBFE8A8));
        Stage.Rays(canvas, 360, Sun, 620, Sunlight, .34f, 18);
        canvas.Disc(360, Sun, 230, Sunlight.Fade(.22f));
        canvas.Disc(360, Sun, 170, Sunlight.Fade(.35f));
        canvas.Disc(360, Sun, 116, Hex(0xFFF6CC));
        // The pyramid shares its origin with the sun, which is why the light disc shows through
        // the temple's doorway.
        canvas.In(() => Pyramid(canvas), 360, Sun);
        Stage.Hill(canvas, Sun + 420, Hex(0x2E9482), 8, 700, 1);
        Stage.Hill(canvas, Sun + 640, Hex(0x1B7A72), 12, 620, 4);
        for (var stone = 0; stone < 5; stone++)
        {
            // The path widens as it comes nearer: the stones lie at 812, 858, 908, 962 and 1020,
            // so the gaps grow from 46 to 58.
            var shape = Shape.Oval(stone % 2 == 0 ? 368 : 356, 812 + stone * (44 + stone * 2), 46 + stone * 3, 13 + stone * 1.5f);
            Stage.Layer(canvas, shape, Hex(0xBFE4AE), Hex(0x86C8A0), .25f);
        }
        canvas.In(() => canvas.Twice(() =>
        {
            Stage.Fern(canvas, -380, 150, 190, 112, Hex(0x0B5058), Hex(0x116A6A));
            Stage.Fern(canvas, -370, -20, 200, 140, Hex(0x0A4850), Hex(0x14766E));
        }), 360);
    }

    static void Pyramid(SKCanvas canvas)
    {
        var jungle = Shape.United(
            Shape.Circle(-360, 164, 130), Shape.Circle(-230, 234, 100), Shape.Circle(-540, 220, 120),
            Shape.Round(-1400, 234, 1400, 300, 0));
        Stage.Layer(canvas, jungle.Mirrored(), Hex(0x3FAE94), Hex(0x69C49C), .12f);
        for (var step = 0; step < 6; step++)
        {
            // Steps are 66 apart but 80 high, so each lower one, painted later, covers the last 14
            // of the one above. The lowest runs from 350 to 430.
            float half = 74 + step * 58, top = 20 + step * 66;
            var tint = Hex(0x5DB896).To(Hex(0x238478), step / 5f);
            Stage.Layer(canvas, Soft(8, -half, top, half, top, half + 16, top + 80, -half - 16, top + 80),
                tint.To(White, .12f), tint, .16f);
            canvas.Fill(Shape.Round(-half - 6, top, half * 2 + 12, 10, 5), tint.To(Sunlight, .32f));
        }
        var stairs = Shape.Corners(-34, 20, 34, 20, 90, 430, -90, 430);
        Stage.Layer(canvas, stairs, Hex(0xE8F0BC), Hex(0x8FD0A4), .2f);
        // The bars are 200 wide, more than the stairs' widest 180, and are cut to the stairs'
        // slanting sides.
        for (var y = 36; y < 430; y += 22)
            canvas.Fill(Shape.Round(-100, y, 200, 6, 0).Within(stairs), Jade.Deep.Fade(.2f));
        // The hole reaches down to 40 but the block ends at 22, so the doorway is open at its
        // foot.
        Stage.Layer(canvas, Shape.Round(-48, -54, 96, 76, 6).Without(Shape.Round(-18, -30, 36, 70, 18)), Hex(0x74C49C), Hex(0x5DB896), .1f);
        Stage.Layer(canvas, Shape.Round(-62, -68, 124, 20, 8), Hex(0x9AD6A4), Hex(0x74C49C), .14f);
    }

    public static void Plinth(SKCanvas canvas)
    {
        canvas.Carved(Shape.Round(-124, 20, 248, 40, 14), Sandstone, 9);
        for (var ring = -3; ring <= 3; ring++)
            canvas.Ring(ring * 32, 43, 7, Sandstone.Deep.Fade(.6f), 3);
        canvas.Carved(Shape.Round(-102, -6, 204, 26, 12), Sandstone, 7);
    }

    /// <summary>The floor under the gauge and its keys, standing on the origin.</summary>
    public static void Deck(SKCanvas canvas)
    {
        var deck = Shape.Circle(0, 190, 500).And(Shape.Round(-700, -150, 1400, 400, 0));
        canvas.Shadow(deck, -6, 16, .4f);
        // The gradient starts at -310 because that is the circle's top: 190 - 500.
        canvas.Fill(deck, Ink.Down(-310, 0, Lagoon, LagoonDeep, LagoonDeep));
        canvas.Rings(deck, 44, White.Fade(.045f), 12);
    }
}
