/*
 * Draws the containers that hold the market's coins and boosters. A vessel stands on y 0 and rises
 * into negative y, so callers place it by its foot and scale it without moving that foot. Depth
 * comes from paint order alone: ground shadow, back or opening, contents, then the front that
 * hides the contents' lower part, so calls can't be reordered freely. Loot fills the basket, the
 * tool chest and the life ring, while Ground, Cord and Gingham are smaller shared pieces. Nothing
 * is kept between calls.
 */
using static Orbolo.Content.Art.ChestArt;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.Market;

/// <summary>What treasure is sold in. Each stands on the origin.</summary>
static class Vessels
{
    static readonly int[] sides = [-1, 1];

    /// <summary>150 wide.</summary>
    public static void Pouch(SKCanvas canvas, Tone cloth)
    {
        Ground(canvas, 84);
        // The dark oval is the inside of the mouth. Coins cover it, and the cloth drawn next
        // covers the foot of the pile, so the coins seem to rise out of the pouch.
        canvas.Fill(Shape.Oval(0, -134, 54, 14), cloth.Line);
        Coins.Pile(canvas, 0, -120, 104, 48, 20, 9);
        canvas.Glazed(Shape.Svg("M-34 -100Q-78 -76 -76 -34Q-74 2 -30 2L30 2Q74 2 76 -34Q78 -76 34 -100Z"), cloth, 3);
        canvas.Line(Shape.Svg("M-20 -96Q-34 -84 -40 -70M22 -96Q34 -86 40 -72"), cloth.Line.Fade(.35f), 4);
        canvas.Glazed(Shape.Svg("M-32 -100L-60 -130Q-50 -138 -36 -126Q-20 -134 -4 -122Q14 -134 32 -124Q48 -138 60 -130L32 -100Z"),
            cloth, 3);
        Cord(canvas, "M-36 -101Q0 -92 36 -101M26 -98Q52 -96 58 -74", Honey, 8);
        canvas.In(() => Rewards.Star(canvas), 0, -46, 25);
    }

    /// <summary>300 wide.</summary>
    public static void Sack(SKCanvas canvas)
    {
        Ground(canvas, 150);
        canvas.Outlined(Shape.Oval(0, -166, 78, 20), Wood.Line, Wood.Line, 5);
        Coins.Pile(canvas, 0, -146, 160, 70, 27, 4);
        canvas.Glazed(Shape.Svg("M-48 -122C-104 -104 -128 -52 -112 -20Q-124 0 -104 4Q0 16 104 4Q124 0 112 -20C128 -52 104 -104 48 -122Z"),
            Wood, 5);
        canvas.Line(Shape.Svg("M-26 -112Q-38 -96 -40 -82M24 -112Q36 -98 38 -86"), Wood.Deep, 5);
        canvas.Line(Shape.Svg("M-78 -80Q-96 -60 -94 -36"), White.Fade(.65f), 8);
        canvas.Glazed(Shape.Svg("M-84 -168Q-60 -146 -36 -154Q0 -136 36 -154Q60 -146 84 -168Q82 -134 48 -120H-48Q-82 -134 -84 -168Z"),
            Wood, 5);
        Cord(canvas, "M-52 -122Q0 -106 52 -122M34 -116Q62 -104 66 -78", Coral, 11);
        Coins.Upright(canvas, -118, -18, 29);
        Coins.Upright(canvas, 124, -16, 27);
    }

    /// <summary>160 wide.</summary>
    public static void Barrel(SKCanvas canvas)
    {
        Ground(canvas, 92);
        canvas.Fill(Shape.Oval(0, -138, 70, 17), Wood.Line);
        Coins.Pile(canvas, 0, -122, 144, 70, 23, 6);
        var body = Shape.Svg("M-70 -136Q0 -112 70 -136Q94 -68 66 -6Q0 14 -66 -6Q-94 -68 -70 -136Z");
        canvas.Glazed(body, Wood, 3);
        // The staves and hoops are drawn past the outline, the hoops out to 90 on both sides, and
        // the clip cuts them to the barrel's bulge.
        canvas.Clipped(body, () =>
        {
            canvas.Line(Shape.Svg("M-42 -130Q-56 -66 -40 4M-14 -130Q-19 -66 -13 8M14 -130Q19 -66 13 8M42 -130Q56 -66 40 4"),
                Wood.Line.Fade(.4f), 3);
            Cord(canvas, "M-90 -116Q0 -84 90 -116M-90 -38Q0 -8 90 -38", Teal, 14);
        });
        // The rivets follow the hoops' curves. The upper hoop bends from -116 towards -84, which
        // puts its middle at -100 and its height at x 48 near -104; move a hoop and these points
        // must move too.
        foreach (var (x, y) in ((float, float)[])[(-48, -104), (0, -100), (48, -104), (-48, -27), (0, -23), (48, -27)])
            canvas.Disc(x, y, 3.5f, Mint);
    }

    /// <summary>220 wide.</summary>
    public static void Chest(SKCanvas canvas, Tone wood, Glass stone) =>
        canvas.In(() => Open(canvas, new(wood, stone)), down: -104, scale: .54f);

    /// <summary>340 wide.</summary>
    public static void Basket(SKCanvas canvas, Icons icons)
    {
        Ground(canvas, 176);
        Cord(canvas, "M-138 -130C-150 -350 150 -350 138 -130", Wood, 22);
        Stage.Halo(canvas, 0, -190, 130, Coins.Shine, .9f);
        Loot(canvas, icons, -120);
        var body = Shape.Svg("M-156 -124L156 -124L132 -26Q126 4 94 4L-94 4Q-126 4 -132 -26Z");
        canvas.Outlined(body, Wood.Deep, Wood.Line, 3.5f);
        canvas.Clipped(body, () =>
        {
            // The stakes lean inwards, from 33 apart at the top to 27 at the foot, and stay
            // visible in the gaps of the weave painted over them.
            for (var stake = -5; stake <= 5; stake++)
                canvas.Line(stake * 33, -124, stake * 27, 4, Wood.Light, 9);
            for (var row = 0; row < 8; row++)
            {
                // The pitch shrinks with the rows, from 32.5 to 27.6, to keep the weave centred on
                // the leaning stakes.
                var pitch = 32.5f - row * .7f;
                var y = -106 + row * 15;
                // Even rows start at stake -5 and odd rows at -6, both in steps of two, so a
                // strand covers a stake that the next row leaves open. Strands are 2 × pitch apart
                // and 2 × pitch - 6 wide, which leaves gaps of 6.
                for (var stake = -5 - row % 2; stake <= 6; stake += 2)
                    canvas.Fill(Shape.Oval(stake * pitch, y, pitch - 3, 8), Ink.Down(y - 8, y + 8, Wood.Light.To(White, .35f), Wood.Base));
            }
        });
        canvas.Glazed(Shape.Round(-168, -138, 336, 28, 14), Wood, 3);
        var napkin = Shape.Corners(-84, -142, 84, -142, 78, -108, 0, -40, -78, -108).Softened(12);
        canvas.Shadow(napkin, 5, 8, .35f);
        canvas.Fill(napkin, White);
        // The cloth is turned about the napkin's lower tip at 0, -40, so its checks run nearly
        // along the two lower edges. The pattern reaches far past the napkin, and the clip cuts it
        // off.
        canvas.Clipped(napkin, () => canvas.In(() => Gingham(canvas, 19), down: -40, turn: 45));
    }

    /// <summary>340 wide.</summary>
    public static void ToolChest(SKCanvas canvas, Icons icons, Tone paint)
    {
        Ground(canvas, 186);
        Cord(canvas, "M-60 -250V-286H60V-250", Glazes.Silver, 16);
        canvas.Glazed(Shape.Corners(-150, -130, -166, -256, 166, -256, 150, -130).Softened(26), paint, 4);
        canvas.Fill(Shape.Corners(-132, -130, -144, -238, 144, -238, 132, -130).Softened(16), paint.Line);
        Stage.Halo(canvas, 0, -170, 130, Coins.Shine, .9f);
        Loot(canvas, icons, -126);
        canvas.Glazed(Shape.Round(-160, -130, 320, 132, 22), paint, 4);
        canvas.Glazed(Shape.Round(-170, -142, 340, 32, 12), paint, 4);
        canvas.Line(-136, -92, -136, -50, White.Fade(.6f), 9);
        // A side of -1 or 1 mirrors the clasp: its centre falls on -96 or 96, and 17 is half its
        // width.
        foreach (var side in sides)
            canvas.Glazed(Shape.Round(side * 96 - 17, -134, 34, 58, 9), Glazes.Silver, 3);
        canvas.In(() => Rewards.Star(canvas), 0, -56, 38);
    }

    /// <summary>340 wide.</summary>
    public static void LifeRing(SKCanvas canvas, Icons icons)
    {
        var ring = Shape.Oval(0, -72, 170, 76).Without(Shape.Oval(0, -92, 100, 32));
        canvas.Fill(Shape.Oval(0, -26, 206, 40), White.Fade(.55f));
        Ring();
        Stage.Halo(canvas, 0, -170, 140, Coins.Shine, .8f);
        Loot(canvas, icons, -72);
        // The ring was painted whole before the loot. Painting it again below y -88 brings back
        // only its front, so the loot stands inside the ring with the far side still behind it.
        canvas.Clipped(Shape.Round(-200, -88, 400, 120, 0), Ring);

        void Ring()
        {
            canvas.Outlined(ring, Ink.Down(-148, 4, White, White, SandDeep), Coral.Line, 4);
            canvas.Clipped(ring, () =>
            {
                foreach (var turn in (int[])[45, 135, 225, 315])
                {
                    // A wedge of 40 degrees, long enough to pass the ring, is squashed to half its
                    // height to match the ring's slant. The clip to the ring leaves just the
                    // coloured band.
                    var band = Shape.Polygon(new(0, 0), Shape.At(turn - 20, 400), Shape.At(turn + 20, 400));
                    canvas.Fill(band.Scaled(1, .5f).Moved(0, -88), Ink.Down(-148, 4, Coral.Light, Coral.Base, Coral.Deep));
                }
            });
        }
    }

    /// <summary>340 wide.</summary>
    public static void Safe(SKCanvas canvas)
    {
        Ground(canvas, 196);
        canvas.Glazed(Shape.Round(-130, -290, 260, 280, 36), Teal, 5);
        var hold = Shape.Round(-102, -262, 204, 224, 20);
        canvas.Outlined(hold, Ink.Out(0, -120, 170, (0, Coins.Shine), (.5f, Honey.Base), (1, Teal.Line)), Teal.Line, 4);
        Coins.Pile(canvas, 0, -40, 210, 170, 26, 3);
        canvas.Glazed(Shape.Corners(-116, -268, -194, -292, -194, -8, -116, -32).Softened(16), Teal, 5);
        canvas.Glazed(Shape.Oval(-156, -150, 22, 40), Gold, 3);
        canvas.Fill(Shape.Oval(-158, -150, 8, 16), Gold.Line);
        // This second pile comes after the hold and the door, so it spills in front of both, while
        // the first one stays inside the hold.
        Coins.Pile(canvas, 22, 6, 330, 92, 27, 5);
        foreach (var (x, y, turn) in ((float, float, float)[])[(150, -226, 40), (176, -150, 64), (70, -322, 20)])
            Coins.Tilted(canvas, x, y, 24, .72f, turn);
    }

    /// <summary>340 wide.</summary>
    public static void Cup(SKCanvas canvas)
    {
        Ground(canvas, 170);
        Coins.Pile(canvas, 0, -268, 190, 70, 25, 2);
        Stage.Cup(canvas, 0, 0, 290, Purple);
        Coins.Stack(canvas, -130, -8, 30, 5);
        Coins.Stack(canvas, 132, -6, 30, 3);
    }

    /// <summary>340 wide: a gift between the signs of a holiday.</summary>
    public static void Present(SKCanvas canvas, Icons icons, Tone paper, string sign)
    {
        icons.Draw(canvas, sign, 108, -196, 160, turn: 14);
        // Honey paper takes Coral as its second tone and other paper takes Gold, so the Coral
        // paper of bundle_holiday gets Gold.
        canvas.In(() => Gift(canvas, paper, paper == Honey ? Coral : Gold), -10, -8, 1.3f);
        Coins.Pack(canvas, -128, 0, 27, 2);
        Coins.Pack(canvas, 134, 2, 24, 1);
    }

    /// <summary>Coins and boosters that rise from an opening at this height.</summary>
    static void Loot(SKCanvas canvas, Icons icons, float y)
    {
        // The rainbow and firecracker go before the pile and stand behind it; the bomb and
        // lightning go after and lie on it. The caller must paint its front wall afterwards, as
        // Basket does from -124 for an opening at -120, to hide the lower ends.
        icons.Draw(canvas, "icons/rainbow", -62, y - 92, 112, turn: -6);
        icons.Draw(canvas, "icons/firecracker", 76, y - 102, 116, turn: -8);
        Coins.Pile(canvas, 0, y, 280, 104, 29, 3);
        icons.Draw(canvas, "icons/bomb", -96, y - 46, 96, turn: -34);
        icons.Draw(canvas, "icons/lightning", 108, y - 46, 88, turn: 14);
    }

    /// <summary>
    /// Half-clear stripes run both ways, one square wide and one apart, so crossings come out
    /// denser than single stripes. With a square of 19 they start at -380 and end at 361, which the
    /// caller has to clip.
    /// </summary>
    public static void Gingham(SKCanvas canvas, float square)
    {
        const int stripes = 10;
        var reach = square * stripes * 2;
        for (var i = -stripes; i < stripes; i++)
        {
            canvas.Fill(Shape.Round(i * square * 2, -reach, square, reach * 2, 0), Coral.Base.Fade(.5f));
            canvas.Fill(Shape.Round(-reach, i * square * 2, reach * 2, square, 0), Coral.Base.Fade(.5f));
        }
    }

    public static void Ground(SKCanvas canvas, float half) => canvas.Fill(Shape.Oval(0, 0, half, half * .12f), Shadow.Fade(.22f));

    /// <summary>
    /// The path is stroked twice, first 6 wider in the dark tone, which leaves an edge of 3 on both
    /// sides. Separate strands in one path share the edge pass, so they join without a dark line
    /// between them.
    /// </summary>
    public static void Cord(SKCanvas canvas, string way, Tone tone, float width)
    {
        canvas.Line(Shape.Svg(way), tone.Line, width + 6);
        canvas.Line(Shape.Svg(way), tone.Base, width);
    }
}
