/*
 * Paints a moonlit orchard, an opening picture with a berry basket and a hare, and the berry token
 * with its rank chests. MoonBerry is the shared piece: the token, the basket and the hare's paws
 * use it at their own sizes, while the bushes only hint at berries with small discs. Basket and
 * Hare are drawn upward from a ground line at y 0, and Make sets them side by side. Each drawing
 * is layered from back to front, so the order of calls decides what hides what.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>An orchard under the full moon, a basket of moon berries and a white hare.</summary>
static class MoonlitHarvestArt
{
    static readonly Glass Berry = new("berry", Hex(0xD2DCFF), Hex(0x7C7CF6), Hex(0x4136B4), Hex(0x9FF0FF));
    static readonly Tone Fur = Glazes.Of("fur", 0xFFFFFF, 0xE6E8FF, 0xAEB2E6, 0x4B4C94), Wood = Glazes.Wood;

    [Found]
    public static Atlas Make() => new("CachedMoonlitHarvestAtlas",
    [
        Stage.Scene("moonlit_scene", 640, Scene),
        new("img_moonlitharvest_open", 440, 270, canvas =>
        {
            // The basket's halo has a radius of 180 about (168, 134), so it reaches 46 above the
            // picture's top edge. The overhang of 70 gives it that room.
            canvas.In(() => Basket(canvas), 168, 264);
            canvas.In(() => Hare(canvas), 376, 266);
        }) { Overhang = 70 },
    ]);

    /// <summary>What the lobby and the level's popups show too.</summary>
    [Found]
    public static Atlas MakeTokens(Icons icons) => new("MoonlitHarvest",
    [
        new("moonlit_berry", 128, 128, canvas => MoonBerry(canvas, 64, 72, 54, 20)),
        .. ShowdownLiveArt.RankChests("moonlit_berry", "moon", icons),
    ]);

    static void Scene(SKCanvas canvas)
    {
        Stage.Sky(canvas, 640, Hex(0x0C1A48), Hex(0x1B3F86), Hex(0x2F86A8));
        Stage.Stars(canvas, 0, 400, 100, seed: 21);
        Stage.Halo(canvas, 360, 332, 340, Hex(0x8FD8FF), .6f);
        canvas.Disc(360, 340, 190, Hex(0xFFF3C8).Fade(.16f));
        // The gradient runs from 182 to 498, the exact top and bottom of the disc (340 less and
        // plus 158). Move or resize the moon and these two must follow, as must the spots on it.
        canvas.Disc(360, 340, 158, Ink.Down(182, 498, Hex(0xFFF8D8), Hex(0xFFCB70)));
        foreach (var (x, y, radius) in ((int, int, int)[])[(276, 256, 21), (462, 264, 16), (234, 340, 13), (486, 332, 18), (410, 214, 11)])
            canvas.Disc(x, y, radius, Hex(0xF2B95E).Fade(.35f));
        Paper.Cloud(canvas, 96, 250, 80, .18f);
        Paper.Cloud(canvas, 650, 216, 64, .16f);

        // The hills begin at 410, above the moon's foot at 498, so they cover it and the moon
        // seems to rise behind them. Trees and bushes stand between hills, and each next hill
        // hides their feet.
        Stage.Hill(canvas, 410, Hex(0x235C94), 20, 620, 1.4f, .06f);
        Stage.BothSides(canvas, () =>
        {
            Paper.Tree(canvas, 50, 450, 150, (Hex(0x17487A), Hex(0x215E90)), trunk: Hex(0x12305C));
            Paper.Tree(canvas, -140, 456, 180, (Hex(0x17487A), Hex(0x215E90)), trunk: Hex(0x12305C));
        });
        Stage.Hill(canvas, 466, Hex(0x17607A), 14, 540, 3.6f, .06f);
        Bush(canvas, 110, 500, 96);
        Bush(canvas, 660, 508, 84);
        Stage.Hill(canvas, 516, Hex(0x1A8078), 8, 700, 5.2f, .08f);
        Stage.BothSides(canvas, () => Stage.Fern(canvas, 0, 590, 130, 30, Hex(0x0A4050), Hex(0x126066)));
    }

    static void Bush(SKCanvas canvas, float x, float y, float size)
    {
        Paper.Bush(canvas, x, y, size, (Hex(0x0F5660), Hex(0x1A7A74)));
        // Places are fractions of the bush's size, so the berries scale with it: at size 96 and x
        // 110 the first sits at about x 60, with a disc of 7 in a halo of 21.
        foreach (var (right, down) in ((float, float)[])[(-.52f, -.26f), (-.1f, -.6f), (.2f, -.26f), (.52f, -.3f)])
        {
            Stage.Halo(canvas, x + right * size, y + down * size, size * .22f, Berry.Glow, .6f);
            canvas.Disc(x + right * size, y + down * size, size * .075f, Berry.Light.To(Berry.Base, .4f));
        }
    }

    internal static void MoonBerry(SKCanvas canvas, float x, float y, float radius, float turn)
    {
        // Only the two leaves are turned; the orb and the crescent are drawn outside this action,
        // so light and mark stay upright at any angle. The leaves come first, so that the berry
        // covers their stems.
        canvas.In(() =>
        {
            Stage.Leaf(canvas, 0, -radius * .78f, radius * .74f, 56, Hex(0x2FA77E), Hex(0x74DCA0));
            Stage.Leaf(canvas, 0, -radius * .78f, radius * .74f, -56, Hex(0x2FA77E), Hex(0x74DCA0));
        }, x, y, turn: turn);
        canvas.In(() => GlassArt.Orb(canvas, Berry), x, y, radius);
        // The crescent is a circle of .42 radius with one of .35 cut away towards the upper right,
        // which leaves the thick side at the lower left. It is shaped round (0, 0) and then moved
        // onto the berry.
        var crescent = Shape.Circle(0, 0, radius * .42f).Without(Shape.Circle(radius * .22f, -radius * .14f, radius * .35f));
        canvas.Fill(crescent.Moved(x + radius * .12f, y + radius * .14f), Hex(0xFFF3B0));
    }

    static void Basket(SKCanvas canvas)
    {
        var handle = Shape.Svg("M-126 -96 C-130 -290 130 -290 126 -96");
        canvas.Line(handle, Wood.Deep, 20);
        canvas.Line(handle.Moved(0, -2), Wood.Light, 10);
        Stage.Halo(canvas, 0, -130, 180, Berry.Glow, .55f);
        // Berries lie between handle and bowl in depth, and the upper ones are listed first so
        // that the lower ones overlap them. Half of x is the angle, so the leaves fan outward: -46
        // degrees at -92, 47 at 94.
        foreach (var (x, y) in ((int, int)[])[(2, -186), (-50, -160), (54, -158), (-92, -120), (94, -118), (0, -138),
            (-44, -108), (46, -106)])
            MoonBerry(canvas, x, y, 35, x * .5f);

        var bowl = Shape.Svg("M-138 -90 L138 -90 C134 -30 116 0 84 0 L-84 0 C-116 0 -134 -30 -138 -90Z");
        canvas.Shadow(bowl, 8, 16, .5f);
        // The dark line colour fills the bowl first and shows through the gaps in the wicker. The
        // wicker reaches past the bowl and relies on the clip; the rim then covers the bowl's
        // upper edge.
        canvas.Fill(bowl, Wood.Line);
        canvas.Clipped(bowl, () => Wicker(canvas));
        Stage.Clay(canvas, Shape.Round(-150, -102, 300, 24, 12), Wood, 5, .3f);
    }

    static void Wicker(SKCanvas canvas)
    {
        // The stakes lean inward, from steps of 25 at the top to 22 at the foot, so the weave
        // narrows along with the bowl.
        for (var i = -6; i <= 6; i++)
            canvas.Line(i * 25, -90, i * 22, 0, Wood.Base, 9);
        for (var row = 0; row < 6; row++)
        {
            var y = -74 + row * 14;
            // Rows darken downward. The light side goes all the way to the wood's light tone in
            // row 5, the dark side 5/7 of the way to the deep one.
            var reed = Ink.Down(y - 9, y + 9, Hex(0xF6C486).To(Wood.Light, row / 5f), Wood.Base.To(Wood.Deep, row / 7f));
            // Odd rows start one stake further in, so their reeds sit over the gaps of the even
            // rows: 7 reeds at even places, then 6 at odd ones. The step shrinks from 25 to 22.25
            // and so keeps to the leaning stakes.
            for (var i = -6 + row % 2; i <= 6; i += 2)
                canvas.Fill(Shape.Oval(i * (25 - row * .55f), y, 23, 9), reed);
        }
    }

    static void Hare(SKCanvas canvas)
    {
        Stage.Clay(canvas, Shape.Circle(44, -20, 16), Fur, 3);
        Stage.Clay(canvas, Shape.Circle(4, -44, 44), Fur, 4);
        // Each ear turns about its root near y -128. The head is painted afterwards and hides both
        // roots.
        foreach (var turn in (float[])[4, 30])
        {
            canvas.In(() =>
            {
                Stage.Clay(canvas, Shape.Oval(0, -34, 13, 40), Fur, 2, .15f);
                canvas.Fill(Shape.Oval(0, -34, 6, 27), Glazes.Pink.Light);
            }, -8 + turn * .4f, -128, turn: turn);
        }
        Stage.Clay(canvas, Shape.Oval(-14, -104, 42, 35), Fur, 4, .15f);
        canvas.Fill(Shape.Oval(-38, -108, 4.5f, 6).And(Shape.Oval(-4, -108, 4.5f, 6)), Fur.Line);
        canvas.Fill(Shape.Oval(-22, -98, 5, 3.5f), Glazes.Pink.Base);
        canvas.Line(Shape.Svg("M-30 -91 Q-25 -86 -22 -94 Q-19 -86 -14 -91"), Fur.Line, 2.2f);
        canvas.Fill(Shape.Oval(8, -94, 8, 5), Glazes.Pink.Light.Fade(.7f));
        // The berry is painted over the body and the paw after it overlaps the berry's right edge,
        // which makes the hare seem to hold it.
        MoonBerry(canvas, -28, -44, 24, -20);
        Stage.Clay(canvas, Shape.Oval(-2, -46, 13, 9), Fur, 2, .2f);
        Stage.Clay(canvas, Shape.Oval(-14, -6, 24, 9), Fur, 3, .2f);
    }
}
