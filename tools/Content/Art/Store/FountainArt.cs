/*
 * Draws the Coin Fountain and the garden behind it, and lists both in the atlas CoinFountain.
 * Garden works in page measures inside OfferArt.Window, while Fountain is drawn around the origin,
 * so that it can be scaled for the hero here and for a banner in OfferArt. Both rely on the order
 * of painting, where later shapes hide the ends of earlier ones.
 */
using static Orbolo.Content.Art.ChestArt;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.Market;

/// <summary>The Coin Fountain in its garden at dusk.</summary>
static class FountainArt
{
    [Found]
    public static Atlas Make() => new("CoinFountain",
    [
        OfferArt.Window("fountain_scene", Garden, 640, 420),
        StoreArt.Standing("fountain_hero", 420, 340, .88f, Fountain),
    ]);

    /// <summary>Three bowls, 440 wide, on the origin.</summary>
    public static void Fountain(SKCanvas canvas)
    {
        Vessels.Ground(canvas, 230);
        canvas.Glazed(Shape.Svg("M-30 -170Q-9 -115 -51 -60H51Q9 -115 30 -170Z"), Honey, 3);
        canvas.Glazed(Shape.Svg("M-20 -262Q-6 -221 -34 -180H34Q6 -221 20 -262Z"), Honey, 3);
        // The jets start at the heights of the two bowls, -258 and -174, and end at or just above
        // the next rim, at -186 and -66, so a bowl that moves needs new numbers here. The bowls
        // are painted afterwards and cover the starts.
        var water = Shape.Svg(
            "M66 -258Q112 -268 112 -186M-66 -258Q-112 -268 -112 -186M128 -174Q186 -184 186 -66M-128 -174Q-186 -184 -186 -66");
        canvas.Line(water, Sky.Base, 20);
        canvas.Line(water, Sky.Light, 14);
        canvas.Line(water.Moved(0, -2), White.Fade(.85f), 4);
        Bowl(canvas, y: -258, half: 80, depth: 38);
        Bowl(canvas, y: -174, half: 142, depth: 54);
        Coins.Pile(canvas, 0, -58, 380, 50, 24, 8);
        canvas.Glazed(Shape.Svg("M-212 -60H212L200 -16Q196 2 172 2H-172Q-196 2 -200 -16Z"),
            Teal with { Light = Teal.Base, Base = Lagoon }, 3);
        for (var i = -4; i <= 4; i++)
            canvas.Ring(i * 43, -23, 11, Honey.Light, 5);
        canvas.Glazed(Shape.Round(-224, -66, 448, 22, 11), Gold, 2.5f);
        canvas.In(() => Rewards.Star(canvas), 0, -318, 36);
    }

    static void Bowl(SKCanvas canvas, float y, float half, float depth)
    {
        // The half width is also the seed, so the bowls of 80 and 142 get different heaps.
        Coins.Pile(canvas, 0, y + 4, half * 1.9f, 40, 20, (int)half);
        var bowl = Shape.Oval(0, y, half - 6, depth).Within(Shape.Round(-half, y, half * 2, depth, 0));
        canvas.Glazed(bowl, Honey, 3);
        canvas.Clipped(bowl, () =>
        {
            // Ribs are the sides of narrower ovals, with half widths of 13, 38 and 62 in a bowl of
            // 80. They reach 3 deeper than the bowl, so the clip cuts them before they close.
            for (var i = 1; i < 4; i++)
                canvas.Line(Shape.Oval(0, y, half * (i - .45f) / 3.3f, depth + 3), Honey.Line.Fade(.3f), 3);
        });
        canvas.Glazed(Shape.Round(-half, y - 4, half * 2, 16, 8), Gold, 2.5f);
    }

    static void Garden(SKCanvas canvas)
    {
        Stage.Sky(canvas, 370, Glazes.Night, Grape.Base, Glazes.Pink.Base, Glazes.Orange.Light);
        Stage.Stars(canvas, 40, 230, 40);
        Stage.Hill(canvas, 300, Grape.Base.To(Glazes.Pink.Base, .5f), swing: 20, phase: 4.2f);
        // The far trees stand at 360 and the hill of 354 is then painted over their feet; the near
        // pair, larger, comes after that hill and stands on it.
        Stage.BothSides(canvas, () => canvas.In(() => Cypress(canvas, LagoonLight), 132, 360, .72f));
        Stage.Hill(canvas, 354, LagoonLight, swing: 8, length: 700);
        Stage.BothSides(canvas, () => canvas.In(() => Cypress(canvas, Lagoon), 78, 400, 1.05f));
        Stage.Halo(canvas, 360, 240, 220, Gold.Light, .6f);
    }

    static void Cypress(SKCanvas canvas, SKColor colour)
    {
        var crown = Shape.Svg("M0 -170Q34 -110 32 -46Q30 0 0 0Q-30 0 -32 -46Q-34 -110 0 -170Z");
        Stage.Layer(canvas, crown, colour);
        canvas.Fill(Shape.Oval(-18, -96, 24, 90).Within(crown), White.Fade(.16f));
    }
}
