/*
 * Draws the art of a mine with three stages: chests, tunnel scenes, and the smaller pictures such
 * as sheets, rocks, podiums and the cart. The three public methods each return one atlas and count
 * stages from 1, while the colour tables are read at stage - 1. A stage's five rock colours run
 * from light to dark and are handed on to each helper that draws stone. Bomb, Cart, Crystal and
 * Nugget use coordinates of their own and are moved, scaled and turned into place, so one recipe
 * serves several sizes.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>A timbered tunnel in three kinds of rock, and a cart with a bomb or with gold.</summary>
static class BlastMineArt
{
    /// <summary>
    /// The last colour is the glow that GlassArt.Body fades in near the bottom of the ball: orange
    /// under a nearly black violet.
    /// </summary>
    static readonly Glass Powder = new("bomb", Hex(0x9078BE), Hex(0x3E2C64), Hex(0x1E1238), Hex(0xE8703C));
    static readonly Tone Iron = Glazes.Of("iron", 0x62C4C4, 0x2A8F9A, 0x155E6C, 0x073640);
    static readonly Tone Wheel = Glazes.Of("wheel", 0x7A6488, 0x4E3A5E, 0x2C1E3A, 0x1E1238);
    static readonly Tone Wood = Glazes.Wood, Ore = Glazes.Gold;
    /// <summary>
    /// Read at stage - 1, like the rocks: stage 1 is Coral, 2 is Sky, 3 is Leaf. A fourth stage
    /// needs an entry in both tables.
    /// </summary>
    static readonly Tone[] Chests = [Coral, Sky, Leaf];

    /// <summary>Of each stage, from the light at the end of the tunnel to the nearest rock.</summary>
    static readonly uint[][] Rocks =
    [
        [0xFFF0B4, 0xF2CC7C, 0xD8A45A, 0xA87440, 0x70482C],
        [0xFFD77A, 0xF29A4A, 0xCE6838, 0x98402F, 0x62272B],
        [0xFFD2F0, 0xD884DC, 0xA052C0, 0x6C3394, 0x3E1E5E],
    ];

    [Found]
    public static Atlas MakeChests(Icons icons) => new("CachedBlastMineAtlas", Enumerable.Range(1, 3).SelectMany(stage => ChestArt.Parts(
        $"chest_0{stage}_open_blastmine", $"chest_0{stage}_close_blastmine", $"chest_0{stage}_bottom_blastmine", Skin(stage), icons)));

    [Found]
    public static Atlas MakeScenes() => new("BlastMineScenes",
        Enumerable.Range(1, 3).Select(stage => Stage.Scene($"img_stage{stage}_blastmine", 560, canvas => Tunnel(canvas, stage))));

    /// <summary>
    /// The cart's origin lies between its wheels, whose rims reach 13 below it. Placed at 312 with
    /// a scale of .92 they end near 324, just inside the height of 330.
    /// </summary>
    [Found]
    public static Atlas Make(Icons icons) => new("BlastMine",
    [
        new("blastmine_bomb", 128, 128, canvas => Bomb(canvas, 54, 80, 43)),
        new("bg_blastmine_open", 320, 330, canvas => canvas.In(() => Cart(canvas, hasBomb: true), 160, 312, .92f)) { Overhang = 40 },
        new("img_finishpopup_blastmine", 320, 330,
            canvas => canvas.In(() => Cart(canvas, hasBomb: false), 160, 312, .92f)) { Overhang = 40 },
        ChestArt.GiftIcon("blastmine_gift", Sky, Ore),
        .. Enumerable.Range(1, 3).Select(stage => ChestArt.Icon($"blastmine_bomb_chest{stage}", Skin(stage), icons, width: 150)),
        .. Enumerable.Range(1, 3).SelectMany(OfStage),
    ]);

    static IEnumerable<Picture> OfStage(int stage)
    {
        var rock = Array.ConvertAll(Rocks[stage - 1], colour => Hex(colour));
        yield return new($"blastmine_sheet{stage}", 140, 140, canvas => Sheet(canvas, rock)) { Border = new(60, 4, 60, 60) };
        // The rock of stage 3 is violet itself, so its crystals are Sky where the others have
        // Grape. Tunnel makes the same choice; change both together.
        yield return new($"blastmine_rocks{stage}", 600, 160, canvas => Rubble(canvas, rock, stage == 3 ? Sky : Grape)) { Density = 1.5f };
        yield return new($"blastmine_podium{stage}", 440, 34, canvas => Podium(canvas, rock));
        // The round ends reach 2 + 17 = 19 from each side and so stay within the border of 20,
        // which keeps them from being stretched.
        yield return new($"blastmine_pill{stage}", 100, 38, canvas => canvas.Outlined(Shape.Round(2, 2, 96, 34, 17), rock[4], White, 2))
        {
            Border = new(20, 0, 20, 0),
        };
    }

    /// <summary>
    /// Both shapes are 280 high in a picture of 140, so their lower corners fall outside and the
    /// sheet ends in a straight cut. The frame's upper corners end 4 + 46 = 50 from the side,
    /// inside the border of 60.
    /// </summary>
    static void Sheet(SKCanvas canvas, SKColor[] rock)
    {
        var frame = Shape.Round(4, 0, 132, 280, 46);
        var paper = Shape.Round(16, 13, 108, 280, 35);
        canvas.Fill(frame, rock[1].To(rock[2], .4f));
        canvas.Line(Shape.Round(5.5f, 1.5f, 129, 280, 45), rock[0].Fade(.6f), 3);
        canvas.Fill(paper, Cream.To(rock[0], .25f));
        canvas.InnerShadow(paper, 3, 6, .3f);
    }

    /// <summary>For the left corner. It flattens towards the middle of the page, where it meets its mirror image.</summary>
    static void Rubble(SKCanvas canvas, SKColor[] rock, Tone crystal)
    {
        canvas.Fill(Shape.Svg("M0 18 C50 18 104 46 116 74 C200 58 300 76 420 96 Q540 116 600 160 H0 Z"),
            Ink.Down(18, 160, rock[2], rock[3]));
        canvas.Fill(Shape.Svg("M0 110 C120 96 300 120 560 160 H0 Z"), rock[4]);
        // The upright crystal is the tallest and comes last, so it stands in front of the two that
        // lean away from it. The lean also shifts the foot: -30 gives x = 53, 30 gives 71.
        foreach (var (turn, height) in ((float, float)[])[(-30, 66), (30, 70), (0, 94)])
            canvas.In(() => Crystal(canvas, height, crystal), 62 + turn * .3f, 146, turn: turn);
        Nugget(canvas, 128, 132, 15);
    }

    /// <summary>Five steps, the highest on the left.</summary>
    static void Podium(SKCanvas canvas, SKColor[] rock)
    {
        foreach (var (i, height) in ((float[])[32, 25, 18, 11, 11]).Index())
        {
            // All steps share one gradient over the full height of 34, so neighbours have the same
            // shade at the same level. Their tops lie at 2, 9, 16, 23 and 23.
            canvas.Fill(Shape.Round(i * 88, 34 - height, 88, height, 4), Ink.Down(0, 34, rock[2], rock[3]));
            canvas.Fill(Shape.Round(i * 88, 34 - height, 88, 6, 3), rock[1]);
        }
    }

    static ChestSkin Skin(int stage) => new(Chests[stage - 1], Orange, "bomb");

    static void Tunnel(SKCanvas canvas, int stage)
    {
        var rock = Array.ConvertAll(Rocks[stage - 1], colour => Hex(colour));
        Stage.Sky(canvas, 560, rock[0], rock[0]);
        Stage.Rays(canvas, 360, 330, 320, White, .7f);
        // From the farthest wall to the nearest. Each opening is larger than the last, from 190 x
        // 160 to 376 x 322, so a rim of each farther wall stays visible inside the nearer one.
        // Seeds overlap between stages: 6 shapes the nearest wall of stage 1 and the farthest of
        // stage 2, in different sizes.
        for (var i = 0; i < 4; i++)
            Stage.Layer(canvas, Stage.Band(-40, 700).Without(Opening(190 + i * 62, 160 + i * 54, seed: i + stage * 3)),
                rock[i + 1], shadow: .45f);
        Stage.BothSides(canvas, () =>
        {
            Stage.Clay(canvas, Shape.Corners(118, 140, 190, 140, 74, 250, 70, 190).Softened(6), Wood, 5);
            Stage.Clay(canvas, Shape.Corners(44, 130, 88, 130, 76, 540, 26, 540).Softened(8), Wood, 4, .45f);
            canvas.Line(Shape.Svg("M60 220 L56 310 M62 360 L56 460"), Wood.Deep.Fade(.5f), 3);
            Lantern(canvas, 154, 190);
        });
        // Painted after the posts, whose tops at 130 and 140 vanish behind the beam from 120 to
        // 168. The bolts sit on its middle line, 144.
        Stage.Clay(canvas, Shape.Round(14, 120, 692, 48, 12), Wood, 8, .5f);
        Stage.BothSides(canvas, () => Stage.Clay(canvas, Shape.Circle(64, 144, 8), Glazes.Silver, 2));

        Stage.Hill(canvas, 484, rock[4].To(rock[3], .4f), 6, 500);
        foreach (var (turn, height) in ((float, float)[])[(-30, 74), (30, 78), (0, 104)])
            canvas.In(() => Crystal(canvas, height, stage == 3 ? Sky : Grape), 122 + turn * .3f, 496, turn: turn);
        foreach (var (_, x) in Stage.Across(64))
            Stage.Clay(canvas, Shape.Round(x - 20, 498, 40, 12, 4), Wood, 4, .2f);
        Stage.Clay(canvas, Stage.Band(489, 497), Glazes.Silver, 3);
    }

    /// <summary>
    /// An uneven ellipse round (360, 350): 20 corners, 18 degrees apart, each .93 to 1.07 of the
    /// radius away. The fixed seed gives the same rock on every run. Softening follows scaling, so
    /// its 18 is in page units and not stretched, and the move comes last so that scaling can't
    /// shift the centre.
    /// </summary>
    static SKPath Opening(float radiusX, float radiusY, int seed)
    {
        var chance = new Random(seed);
        var corners = Enumerable.Range(0, 20).Select(i => Shape.At(i * 18, .93f + chance.NextSingle() * .14f));
        return Shape.Polygon([.. corners]).Scaled(radiusX, radiusY).Softened(18).Moved(360, 350);
    }

    /// <summary>
    /// Stands on the origin with its tip at -height. The shoulders lie 28 below the tip, so the
    /// height must be well above 28: at 66 they are at -38. The lighter right half is laid over the
    /// whole.
    /// </summary>
    static void Crystal(SKCanvas canvas, float height, Tone tone)
    {
        canvas.Fill(Shape.Corners(-14, 0, -21, 28 - height, 0, -height, 21, 28 - height, 14, 0), tone.Base);
        canvas.Fill(Shape.Corners(0, 0, 0, -height, 21, 28 - height, 14, 0), tone.Light);
    }

    /// <summary>
    /// Hangs from the point given: the glass begins 30 below it. The halo comes first to stay
    /// behind the lamp, and the cap and foot come last to cover the ends of the glass.
    /// </summary>
    static void Lantern(SKCanvas canvas, float x, float y)
    {
        Stage.Halo(canvas, x, y + 54, 110, Hex(0xFFE08A), .8f);
        canvas.Line(x, y - 24, x, y + 24, Wood.Line, 4);
        canvas.Fill(Shape.Round(x - 17, y + 30, 34, 46, 13), Ink.Down(y + 30, y + 76, Hex(0xFFFDE8), Ore.Base));
        canvas.Fill(Shape.Corners(x - 23, y + 36, x - 10, y + 18, x + 10, y + 18, x + 23, y + 36).Softened(5), Wood.Line);
        canvas.Fill(Shape.Round(x - 19, y + 72, 38, 9, 4), Wood.Line);
    }

    /// <summary>
    /// The fuse is drawn in hundredths of the radius, the ball in the unit circle, hence two
    /// scales. The ball comes second and hides the collar's lower edge. Turned by 20 degrees, the
    /// spark lands right of the centre: with radius 43 about 40 to the right and 58 up, which is
    /// why the bomb icon sits low and left in its picture.
    /// </summary>
    static void Bomb(SKCanvas canvas, float x, float y, float radius)
    {
        canvas.In(() =>
        {
            var fuse = Shape.Svg("M0 -112 C0 -146 30 -130 40 -156");
            canvas.Line(fuse, Wood.Line, 14);
            canvas.Line(fuse, Wood.Light, 8);
            Stage.Clay(canvas, Shape.Round(-27, -118, 54, 32, 9), Ore, 4);
            canvas.Fill(Shape.Star(8, 44, 20).Moved(42, -158), Hex(0xFF8412));
            Stage.Sparkle(canvas, 42, -158, 32, Hex(0xFFF6B0));
        }, x, y, radius / 100, turn: 20);
        canvas.In(() => GlassArt.Orb(canvas, Powder), x, y, radius);
    }

    /// <summary>
    /// Drawn about 20 units in radius, then scaled. The x position also serves as the angle, so
    /// nuggets in a heap differ without random numbers, but moving one sideways turns it too.
    /// </summary>
    static void Nugget(SKCanvas canvas, float x, float y, float radius) => canvas.In(() =>
    {
        canvas.Outlined(Shape.Corners(-20, -4, -9, -18, 11, -17, 21, 0, 12, 17, -12, 16).Softened(4),
            Ink.Down(-18, 17, Ore.Base, Ore.Deep), Ore.Line, 1.5f);
        canvas.Fill(Shape.Corners(-18, -4, -9, -17, 10, -16, 10, 2, -6, 5).Softened(3), Ink.Down(-17, 5, Hex(0xFFF8C8), Ore.Base));
    }, x, y, radius / 20, turn: x);

    /// <summary>
    /// Painted from back to front: the load, a row of small nuggets along the rim, then the body.
    /// The bomb's ball reaches down to about -83, below the rim at -120, so the body hides its
    /// lower part and it seems to lie inside.
    /// </summary>
    static void Cart(SKCanvas canvas, bool hasBomb)
    {
        if (hasBomb)
            Bomb(canvas, -6, -168, 88);
        else
            foreach (var (x, y) in ((int, int)[])[(2, -214), (-36, -178), (38, -180), (-72, -148), (74, -150), (0, -156),
                (-26, -122), (28, -124)])
                Nugget(canvas, x, y, 34);
        foreach (var (x, y, radius) in ((int, int, int)[])[(-108, -128, 25), (100, -132, 27), (-70, -122, 22),
            (62, -118, 22), (122, -116, 18)])
            Nugget(canvas, x, y, radius);

        Stage.Clay(canvas, Shape.Corners(-134, -108, 134, -108, 112, -20, -112, -20).Softened(18), Iron, 7, .5f);
        Stage.Clay(canvas, Shape.Round(-148, -120, 296, 24, 11), Iron, 6);
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Line(side * 62, -84, side * 56, -34, Iron.Deep.Fade(.6f), 5);
            canvas.Disc(side * 122, -108, 4.5f, Iron.Line);
            Stage.Clay(canvas, Shape.Circle(side * 72, -18, 31), Wheel, 3);
            Stage.Clay(canvas, Shape.Circle(side * 72, -18, 13), Ore, 2, .2f);
        }
        Stage.Clay(canvas, Shape.Star(5, 23, 12).Softened(3).Moved(0, -60), Ore, 2);
    }
}
