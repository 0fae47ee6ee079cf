/*
 * Draws the sky, clouds, moon and small props of a climb as one atlas. Make gives the sizes and
 * places, while the helpers draw either at a given point, as Puff, Cloud and Moon do, or around an
 * origin that Make moves into the frame, as Balloon and Parachute do. Puff is the one cloud
 * outline behind the cloud pictures, the wisp and the faint clouds of the scene, so a change to
 * its balls shows in them all. The Heavens colours are shared by the scene and the narrow sky
 * strip, which keeps the two alike.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>Cloud Climb: clouds from a peach dawn up to an indigo night, where the moon sleeps.</summary>
static class ToTheMoonArt
{
    static readonly Tone Twilight = Glazes.Of("twilight", 0x8F8CF5, 0x5E58D2, 0x3D379E, 0x262070);
    /// <summary>
    /// Ordered from the top of the sky to the bottom, night first, because both users blend
    /// downwards through the array.
    /// </summary>
    static readonly SKColor[] Heavens = [Hex(0x241E6E), Hex(0x4A42B4), Hex(0x9A78DC), Hex(0xF6A6C4), Hex(0xFFD9B0)];

    [Found]
    public static Atlas Make() => new("ToTheMoon",
    [
        Stage.Scene("moon_scene", 1280, Scene),
        Stage.Foreground("moon_bank", 190, Bank),
        new("moon_sky", 16, 512, canvas => canvas.Fill(Shape.Round(0, 0, 16, 512, 0), Ink.Down(0, 512, Heavens)))
        {
            // The strip is painted to its very edges. Its colour changes only with height, so 16
            // units of width are enough.
            Overhang = 0,
            Density = 1,
        },
        new("moon_hero", 300, 300, Hero),
        new("moon_face", 260, 260, canvas => Moon(canvas, 140, 130, 1)),
        new("moon_cloud", 380, 170, canvas => Cloud(canvas, 190, 70, 180, isGolden: false)) { Overhang = 40, Density = 1.5f },
        new("moon_cloud_gold", 380, 170, canvas => Cloud(canvas, 190, 70, 180, isGolden: true)) { Overhang = 40, Density = 1.5f },
        new("moon_wisp", 260, 110, canvas => canvas.Fill(Puff(130, 46, 120), White)) { Density = 1 },
        new("moon_number", 56, 56, canvas => Number(canvas, Twilight)),
        new("moon_number_gold", 56, 56, canvas => Number(canvas, Honey)),
        new("moon_sign", 196, 190, Sign),
        new("moon_coins", 170, 110, Coins),
        new("moon_balloon", 120, 170, canvas => canvas.In(() => Balloon(canvas, Coral), 60, 72)),
        new("moon_balloon_sky", 120, 170, canvas => canvas.In(() => Balloon(canvas, Sky), 60, 72)),
        new("moon_parachute", 110, 100, canvas => canvas.In(() => Parachute(canvas), 55, 118)),
    ]);

    static void Scene(SKCanvas canvas)
    {
        Stage.Sky(canvas, 1280, Heavens);
        // Stars keep to the upper 700 of the 1280 units, where the sky is darker, and the given
        // seed is fixed.
        Stage.Stars(canvas, 0, 700, 140, seed: 4);
        canvas.Fill(Puff(670, 470, 130), White.Fade(.2f));
        canvas.Fill(Puff(40, 420, 120), White.Fade(.16f));
    }

    static void Bank(SKCanvas canvas)
    {
        // The farther bank goes first so the nearer one covers its lower part; the shift of 70
        // keeps their bumps from lining up.
        Stage.CloudBank(canvas, 80, Hex(0xFFDCD6));
        Stage.CloudBank(canvas, 140, Hex(0xFFF6F0), shift: 70);
    }

    static void Hero(SKCanvas canvas)
    {
        Moon(canvas, 166, 126, 1);
        Cloud(canvas, 150, 236, 136, isGolden: false);
    }

    /// <summary>
    /// The balls are laid out for a size of 100, where the cloud reaches 102 to each side, so size
    /// is roughly half the width: 180 gives 367 across. Scaling must come before moving, or x and y
    /// would be scaled as well.
    /// </summary>
    static SKPath Puff(float x, float y, float size)
    {
        (float X, float Y, float Radius)[] balls =
            [(-76, 12, 26), (-40, 0, 36), (4, -2, 38), (46, 2, 33), (78, 14, 24), (-44, 26, 24), (0, 30, 27), (44, 27, 23)];
        return Shape.United(balls.Select(ball => Shape.Circle(ball.X, ball.Y, ball.Radius))).Scaled(size / 100).Moved(x, y);
    }

    /// <summary>
    /// The whole puff is filled with the darker colour, then a lighter copy is laid over it, raised
    /// by 11% of the size and clipped to the first. At size 180 that is 19.8 units, which leaves a
    /// shaded band along the underside.
    /// </summary>
    static void Cloud(SKCanvas canvas, float x, float y, float size, bool isGolden)
    {
        var puff = Puff(x, y, size);
        var top = Ink.Down(y - size * .4f, y + size * .5f, White, isGolden ? Hex(0xFFEDB8) : Hex(0xF6EEFF));
        canvas.Shadow(puff, 12, 22, .26f);
        canvas.Fill(puff, isGolden ? Hex(0xFFC866) : Hex(0xD3C4F6));
        canvas.Clipped(puff, () => canvas.Fill(Puff(x - size * .02f, y - size * .11f, size), top));
    }

    static void Number(SKCanvas canvas, Tone tone)
    {
        canvas.Disc(28, 28, 27, White);
        // The face is centred 2 above the white disc, so the rim is 3 wide at the top and 7 at the
        // bottom, which leaves room for the depth of the clay.
        Stage.Clay(canvas, Shape.Circle(28, 26, 22), tone, 4, .1f);
    }

    static void Moon(SKCanvas canvas, float x, float y, float scale) => canvas.In(() =>
    {
        // A disc with a second one cut out makes the crescent, and the small circle is its nose.
        // At y 2 the cut edge lies at about -32.7, so a nose centred at -33 sits right on it. It
        // is added after the cut, which would otherwise take away its outer half.
        var moon = Shape.Circle(0, 0, 120).Without(Shape.Circle(62, -30, 100)).And(Shape.Circle(-33, 2, 13));
        Stage.Layer(canvas, moon, Hex(0xFFF8CE), Hex(0xFFD066), .25f);
        canvas.Clipped(moon, () =>
        {
            // Subtracting a disc moved right and up leaves a thin shade along the lower left rim.
            // The radius of 121 goes one past the moon so no bright edge is left, and the clip
            // trims the excess.
            canvas.Fill(Shape.Circle(0, 0, 121).Without(Shape.Circle(12, -8, 120)), Hex(0xF5B24E).Fade(.55f));
            canvas.Disc(-76, -62, 12, Hex(0xF5C765).Fade(.6f));
            canvas.Disc(24, 96, 11, Hex(0xEFAE48).Fade(.6f));
            canvas.Disc(-22, 92, 7, Hex(0xEFAE48).Fade(.6f));
        });
        canvas.Line(Shape.Svg("M-88 -16 Q-74 0 -58 -14 M-58 40 Q-42 56 -24 44"), Honey.Line, 5);
        canvas.Disc(-82, 20, 14, Coral.Light.Fade(.6f));
    }, x, y, scale, -14);

    static void Sign(SKCanvas canvas)
    {
        // The posts start at 44, behind the board that ends at 70, so they must be drawn before
        // it.
        canvas.Fill(Shape.Round(40, 44, 12, 146, 4).And(Shape.Round(144, 44, 12, 146, 4)), Glazes.Wood.Deep);
        Stage.Clay(canvas, Shape.Round(0, 0, 196, 70, 20), Glazes.Wood, 7);
        canvas.Fill(Shape.Round(10, 9, 176, 52, 13), Cream);
        canvas.In(() => Rewards.Coin(canvas), 40, 34, 19);
    }

    static void Coins(SKCanvas canvas)
    {
        (float X, float Y)[] heap = [(0, -1.9f), (-.9f, -1.1f), (.9f, -1.2f), (-1.9f, -.2f), (1.9f, -.2f), (0, -.7f),
            (-.9f, 0), (.9f, .05f)];
        // Offsets are in coin sizes, as 27 is both the spacing and the scale: -1.9 puts the first
        // coin at y 28.7. The list runs from the back of the heap to the front, since later coins
        // overlap earlier ones.
        foreach (var (x, y) in heap)
            canvas.In(() => Rewards.Coin(canvas), 85 + x * 27, 80 + y * 27, 27);
    }

    static void Balloon(SKCanvas canvas, Tone tone)
    {
        var hull = Shape.Svg("M0 -70 C76 -70 74 10 20 56 L-20 56 C-74 10 -76 -70 0 -70Z");
        // The ropes run from 54 to 80 and are drawn first, so the hull down to 56 and the basket
        // from 76 hide their ends.
        canvas.Line(Shape.Svg("M-17 54 L-12 80 M17 54 L12 80"), Cream, 2.5f);
        Stage.Layer(canvas, hull, tone.Light, tone.Base, .16f);
        // Cutting the narrow oval from the wide one leaves two curved cream stripes, one on each
        // side; the clip trims them where they pass the hull.
        canvas.Clipped(hull, () => canvas.Fill(Shape.Oval(0, -6, 38, 70).Without(Shape.Oval(0, -6, 14, 70)), Cream));
        Stage.Layer(canvas, Shape.Round(-16, 76, 32, 22, 6), Glazes.Wood.Light, Glazes.Wood.Base, .1f);
    }

    /// <summary>
    /// The origin lies below the lines, which end at -20. Make puts it at y 118 in a picture 100
    /// high, so the silk's top at -114 lands at 4 and the lines end at 98.
    /// </summary>
    static void Parachute(SKCanvas canvas)
    {
        var silk = Shape.Svg("M-52 -66 C-52 -130 52 -130 52 -66 Q35 -80 17 -66 Q0 -80 -17 -66 Q-35 -80 -52 -66Z");
        canvas.Line(Shape.Svg("M-51 -66 L-12 -20 M-17 -66 L-4 -20 M17 -66 L4 -20 M51 -66 L12 -20"), White, 2.5f);
        Stage.Layer(canvas, silk, Twilight.Light, Twilight.Base, .16f);
        canvas.Clipped(silk, () => canvas.Fill(Shape.Oval(0, -62, 18, 54), Cream));
    }
}
