/*
 * Paints the piggy bank and its meadow for the atlas PiggyBank. Body and Glass get one size and
 * origin from Layer, so they fit when laid on each other, and both take the outline from Belly.
 * Savings fills a smaller picture that goes between them. Head is part of Glass, and OfferArt also
 * draws it alone on its buttons.
 */
using static Orbolo.Content.Art.ChestArt;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.Market;

/// <summary>A pig with a head of clay and a belly of glass, in three layers: the coins lie between body and glass.</summary>
static class PiggyArt
{
    const float Width = 520, Height = 360;

    static SKPath Belly => Shape.Oval(36, 0, 180, 142);

    /// <summary>
    /// The belly and coin pictures are 336 by 260. Their halves, 168 and 130, are each 12 less than
    /// the radii of Belly, so what has this shape keeps clear of the edge of the glass.
    /// </summary>
    [Found]
    public static Atlas Make() => new("PiggyBank",
    [
        OfferArt.Window("piggy_scene", Meadow, 592, 520),
        Layer("piggy_body", Body),
        Layer("piggy_glass", Glass),
        new Picture("piggy_belly", 336, 260, canvas => canvas.Fill(Shape.Oval(168, 130, 168, 130), White)) { Density = 1 },
        new Picture("piggy_coins", 336, 260, Savings) { Density = 1.5f, Overhang = 0 },
    ]);

    /// <summary>224 wide, around the origin.</summary>
    public static void Head(SKCanvas canvas)
    {
        canvas.Glazed(Shape.Svg("M30 -84Q62 -136 104 -124Q116 -80 88 -44Z").Mirrored(), Rose, 4.5f);
        canvas.Fill(Shape.Svg("M52 -82Q68 -112 92 -108Q96 -84 82 -62Z").Mirrored(), Rose.Deep);
        var head = Shape.Oval(0, 0, 112, 100);
        canvas.Shadow(head, 8, 16, .3f);
        canvas.Outlined(head, Ink.Out(-28, -38, 170, (0, Hex(0xFFDDE9)), (.5f, Hex(0xFFAECB)), (1, Hex(0xF777A8))), Rose.Line, 4.5f);
        canvas.Fill(Shape.Oval(46, -22, 13, 17).Mirrored(), Shadow);
        // Both lights sit 4 to the left of their eye, at -46 and 46, as if lit from one side.
        // Mirroring one of them would lose that.
        canvas.Disc(-50, -29, 5, White);
        canvas.Disc(42, -29, 5, White);
        canvas.Fill(Shape.Oval(76, 18, 18, 11).Mirrored(), Coral.Base.Fade(.4f));
        canvas.Fill(Shape.Svg("M-24 54Q0 92 24 54Z"), Rose.Line);
        canvas.Glazed(Shape.Oval(0, 22, 46, 33), Rose with { Light = Hex(0xFFA6C6), Base = Hex(0xF76AA2) }, 3.5f);
        canvas.Fill(Shape.Oval(16, 23, 7, 12).Mirrored(), Rose.Line);
        canvas.Glint(0, 0, 84, 9, 212, 30);
    }

    static Picture Layer(string name, Action<SKCanvas> draw) =>
        new(name, Width, Height, canvas => canvas.In(() => draw(canvas), Width / 2, Height / 2)) { Density = 1.5f };

    static void Body(SKCanvas canvas)
    {
        canvas.Fill(Shape.Oval(6, 160, 200, 20), Shadow.Fade(.2f));
        Vessels.Cord(canvas, "M204 -26C250 -20 262 -66 236 -68C212 -68 222 -28 262 -40", Rose, 10);
        // The far legs are darker and end at 152, the near ones at 164, which gives depth. The
        // belly is painted after them and covers their tops.
        foreach (var leg in (int[])[-34, 62])
            canvas.Outlined(Shape.Round(leg, 84, 52, 68, 20), Rose.Deep, Rose.Line, 4);
        foreach (var leg in (int[])[-104, 110])
            canvas.Glazed(Shape.Round(leg, 76, 62, 88, 24), Rose, 4);
        canvas.Fill(Belly, Ink.Out(20, -20, 210, (0, Hex(0xFFF3F7)), (.5f, Rose.Light), (1, Rose.Base)));
    }

    /// <summary>
    /// Larger than its picture: 620 wide on 336, with its foot at 290, 30 below the edge. Coins
    /// thus run past both sides, and the ends of the heap stay out of view.
    /// </summary>
    static void Savings(SKCanvas canvas) => Coins.Pile(canvas, 176, 290, 620, 270, 31, 11);

    static void Glass(SKCanvas canvas)
    {
        // Clear up to .6 of 190, thus 114 from its centre, then tinted up to .75 at the end, so
        // that the coins show through the middle.
        canvas.Fill(Belly, Ink.Out(30, -10, 190, (.6f, Rose.Base.Fade(0)), (1, Rose.Base.Fade(.75f))));
        canvas.Line(Shape.Oval(36, 0, 174, 136), Rose.Light.Fade(.9f), 9);
        canvas.Line(Belly, Rose.Line, 4.5f);
        canvas.Line(Shape.Svg("M96 -106Q150 -88 176 -46"), White.Fade(.92f), 14);
        canvas.Disc(187, -18, 7, White.Fade(.92f));
        canvas.Glazed(Shape.Round(4, -150, 92, 22, 11), Gold, 3.5f);
        canvas.Fill(Shape.Round(16, -143, 68, 8, 4), Gold.Line);
        canvas.In(() => Head(canvas), -112, -8, turn: -6);
    }

    static void Meadow(SKCanvas canvas)
    {
        Stage.Sky(canvas, 450, Hex(0x4FBDB8), Hex(0xA9E8DA), Hex(0xF2FBE0));
        Stage.Rays(canvas, 380, 290, 440, White, .55f, 14);
        Paper.Cloud(canvas, 584, 168, 36);
        Stage.Hill(canvas, 394, Chapter.Orchard.Land[1], swing: 12, phase: 4.2f);
        Stage.Fence(canvas, 400);
        Stage.Hill(canvas, 438, Chapter.Orchard.Land[2], swing: 8, length: 420);
        Paper.Flower(canvas, 100, 486, 11, White);
        Paper.Flower(canvas, 624, 476, 10, Rose.Light);
    }
}
