/*
 * Builds two atlases for the dart game: the scenes, board and props, and the tent icons. What
 * exists once is listed in Make; what changes with the stage comes from OfStage, which runs
 * through Stages and numbers the names from 1. The drawing methods for props work round an origin
 * of their own, such as a tent's foot or a dart's tip, and the picture entries move that origin
 * into place. Scenes are painted from back to front in picture pixels. Tent, Flag and Curtain
 * serve both atlases, so a change shows in each.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>
/// Dart Fair: a row of stools that leads to a tent, and the booth of balloons inside. The stages are red, blue and purple.
/// </summary>
static class CarnivalMidwayArt
{
    static readonly Tone Circus = Glazes.Of("circus", 0xFF7A6E, 0xE8323F, 0xA81633, 0x700C28);
    /// <summary>
    /// Static fields are set in the order they are written, so Circus has to stay above this line;
    /// below it, the first stage would get an unset tone. The place in the list decides the number
    /// in the picture names.
    /// </summary>
    static readonly (Tone Cloth, Glass Rubber)[] Stages = [(Circus, Red), (Sky, Blue), (Grape, Purple)];

    /// <summary>
    /// The plate's border of 52 at each end holds its round ends, 47 outside and 12 + 36 = 48 for
    /// the well, so only the straight 56 in the middle stretches. The dart's tip is put at 142 of
    /// 144, close to the pivot at the foot.
    /// </summary>
    [Found]
    public static Atlas Make() => new("CarnivalMidway",
    [
        Stage.Scene("fair_scene", 1280, Grounds),
        Stage.Scene("fair_booth", 1280, Booth),
        Stage.Foreground("fair_counter", 220, Counter),
        new("fair_board", 616, 650, Board) { Density = 1.5f },
        new("fair_plate", 160, 100, Plate) { Border = new(52, 0, 52, 0) },
        new("fair_dart", 60, 144, canvas => canvas.In(() => Dart(canvas), 30, 142)) { Pivot = new(.5f, 0) },
        new("fair_hole", 130, 130, canvas => canvas.Disc(65, 65, 62, LagoonDark.Fade(.28f))),
        .. Stages.SelectMany((stage, i) => OfStage(i + 1, stage.Cloth, stage.Rubber)),
    ]);

    /// <summary>What the lobby and the level's popups show too.</summary>
    [Found]
    public static Atlas MakeIcons() => new("CarnivalMidwayIcons",
        Stages.Select((stage, i) => new Picture($"icon_bigtop{i + 1}", 280, 280, canvas => canvas.In(() =>
        {
            // The flag comes before the tent, so the roof hides the foot of the pole: it ends at
            // -320, below the peak at -326. At a scale of .7 the flag's top lies about 11 pixels
            // from the upper edge, and the tent, 388 wide, takes about 272 of 280.
            canvas.In(() => Flag(canvas, stage.Cloth), 0, -376);
            Tent(canvas, stage.Cloth);
            Curtain(canvas, stage.Cloth, -1);
            Curtain(canvas, stage.Cloth, 1);
        }, 140, 274, .7f)) { Density = 1.5f }));

    /// <summary>
    /// Each origin is set so that the drawing fits its picture; the balloon's string, for example,
    /// ends at 76 + 98 = 174 of 176. The curtains hang from the middle of the door, but their
    /// pivots are at the outer lower corners, so narrowing one about its pivot draws it away from
    /// the middle.
    /// </summary>
    static IEnumerable<Picture> OfStage(int stage, Tone cloth, Glass rubber) =>
    [
        new($"fair_tent{stage}", 400, 330,
            canvas => canvas.In(() => Tent(canvas, cloth), 200, 330)) { Pivot = new(.5f, 0), Density = 1.5f },
        new($"fair_flag{stage}", 140, 60, canvas => canvas.In(() => Flag(canvas, cloth), 70, 0)),
        new($"fair_curtain_l{stage}", 76, 150, canvas => canvas.In(() => Curtain(canvas, cloth, -1), 76, 150)) { Pivot = new(0, 0) },
        new($"fair_curtain_r{stage}", 76, 150, canvas => canvas.In(() => Curtain(canvas, cloth, 1), 0, 150)) { Pivot = new(1, 0) },
        new($"fair_stool{stage}", 140, 110, canvas => canvas.In(() => Stool(canvas, cloth), 70, 22)),
        new($"fair_balloon{stage}", 140, 176, canvas => canvas.In(() => Balloon(canvas, rubber), 70, 76)),
    ];

    /// <summary>
    /// Painted from far to near, and the order hides what has to be hidden: the wheels reach down
    /// to 580, and the hill at 520 covers their feet. Of the trees and lamps the far, smaller ones
    /// come first, so the near ones overlap them.
    /// </summary>
    static void Grounds(SKCanvas canvas)
    {
        Stage.Sky(canvas, 560, Hex(0x3A2478), Hex(0xB0489C), Hex(0xFFB27A));
        Stage.Stars(canvas, 0, 300, 60, seed: 9);
        Stage.BothSides(canvas, () => Wheel(canvas, 30, 430, 150));
        Stage.Hill(canvas, 520, Hex(0x7A3C8C), 14, 520, 2.2f);
        Stage.Fence(canvas, 590);
        Stage.Hill(canvas, 590, Hex(0x3FA672), 6, 800, 4);
        var sawdust = Shape.Svg("M270 580 C200 640 -40 700 -60 1000 L-80 1300 H800 L780 1000 C760 700 520 640 450 580Z");
        canvas.Shadow(sawdust, 0, 22, .3f);
        canvas.Fill(sawdust, Ink.Down(580, 1280, Hex(0xE0A468), Hex(0xF6CF98), Hex(0xFBDDAE)));
        canvas.Rings(sawdust, 70, White.Fade(.1f), 4);
        canvas.Clipped(sawdust, () =>
        {
            // The clip cuts off the outer half of this line, so a light edge of 6 remains inside
            // the way.
            canvas.Line(sawdust, White.Fade(.5f), 12);
            // The light of the tent falls on the way, and what people threw lies about.
            Stage.Halo(canvas, 360, 640, 380, Hex(0xFFF0C0), .8f);
            Litter(canvas, 700, 1270, 150);
        });
        Stage.BothSides(canvas, () =>
        {
            Paper.Tree(canvas, -40, 690, 120, (Hex(0x2C7A68), Hex(0x53A284)));
            Paper.Tree(canvas, -150, 830, 170, (Hex(0x2C7A68), Hex(0x53A284)));
            Lamp(canvas, 196, 664, .7f);
            Lamp(canvas, 72, 778, .92f);
        });
        Stage.Bunting(canvas, 270);
    }

    /// <summary>
    /// The seed is fixed, so the litter falls the same way each time the scene is drawn. Each slip
    /// takes three numbers in the order x, y, turn; one more draw in between would move all that
    /// follow. The slips are spread over the full width and the caller's clip keeps them on the
    /// way. A turn below 180 is enough, since a slip looks the same upside down.
    /// </summary>
    static void Litter(SKCanvas canvas, float top, float foot, int count)
    {
        var chance = new Random(5);
        for (var i = 0; i < count; i++)
        {
            var x = Stage.Left + chance.NextSingle() * Stage.Width;
            var y = top + chance.NextSingle() * (foot - top);
            var slip = Shape.Round(-6, -3, 12, 6, 2);
            canvas.In(() => canvas.Fill(slip, Bright[i % Bright.Length].Light.To(Hex(0xF6CF98), .35f)), x, y, turn: chance.Next(180));
        }
    }

    /// <summary>A lamp on a striped pole, which stands on x, y.</summary>
    static void Lamp(SKCanvas canvas, float x, float y, float scale) => canvas.In(() =>
    {
        canvas.Fill(Shape.Oval(0, 0, 22, 6), Shadow.Fade(.25f));
        var pole = Shape.Round(-4, -112, 8, 114, 3);
        canvas.Fill(pole, Cream);
        canvas.Clipped(pole, () =>
        {
            // Six slanted stripes, from -110 to -10. They run from -8 to 8 over a pole only 8
            // wide, and the clip trims their ends.
            for (var stripe = -110; stripe < 0; stripe += 20)
                canvas.Line(-8, stripe + 8, 8, stripe, Circus.Base, 7);
        });
        Stage.Halo(canvas, 0, -126, 64, Hex(0xFFE08A), .8f);
        canvas.Outlined(Shape.Circle(0, -126, 15), Ink.Down(-141, -111, White, Hex(0xFFE08A)), Honey.Deep, 2);
    }, x, y, scale);

    /// <summary>
    /// Ten spokes of 36 degrees close the circle. Each cabin is moved 10 down and not outwards, so
    /// the cabins hang from the rim on all sides.
    /// </summary>
    static void Wheel(SKCanvas canvas, float x, float y, float radius)
    {
        var steel = Hex(0xFFE0F0).Fade(.35f);
        canvas.Ring(x, y, radius, steel, 7);
        for (var spoke = 0; spoke < 10; spoke++)
        {
            var end = Shape.At(spoke * 36, radius);
            canvas.Line(x, y, x + end.X, y + end.Y, steel, 4);
            canvas.Disc(x + end.X, y + end.Y + 10, 15, Bright[spoke % Bright.Length].Light.Fade(.8f));
        }
    }

    static void Booth(SKCanvas canvas)
    {
        Stage.Sky(canvas, 1280, Hex(0x4A1140), Hex(0x7A1D4E), Hex(0x5A1444));
        Stage.Rays(canvas, 360, 660, 600, Hex(0xFF8A7A), .3f, 20);
        Stage.Drapes(canvas, Circus, tie: 760);
        Stage.Awning(canvas, 196, Circus.Base, Cream);
    }

    /// <summary>
    /// Stripes of 80 at steps of 160 leave cream gaps of the same width. The wooden shelf comes
    /// last and covers the upper edge of stripes and cream, which begins at 30.
    /// </summary>
    static void Counter(SKCanvas canvas)
    {
        canvas.Fill(Stage.Band(30, 220), Ink.Down(30, 220, SandDeep, Cream, CreamDim));
        foreach (var (_, x) in Stage.Across(160))
            canvas.Fill(Shape.Round(x - 40, 30, 80, 190, 0), Ink.Down(30, 220, Circus.Deep, Circus.Base, Circus.Base));
        Stage.Clay(canvas, Stage.Band(8, 46), Glazes.Wood, 12, .45f);
    }

    /// <summary>
    /// The cork lies 30 inside the gold on each side: 30 + 556 + 30 = 616 and 30 + 584 + 30 = 644.
    /// The bulbs follow a path 15 inside, along the middle of the frame, so a change to the frame's
    /// width has to move both.
    /// </summary>
    static void Board(SKCanvas canvas)
    {
        var cork = Shape.Round(30, 30, 556, 584, 30);
        Stage.Clay(canvas, Shape.Round(0, 0, 616, 644, 56), Glazes.Gold, 12, .55f);
        canvas.Fill(cork, Ink.Down(30, 614, Hex(0x1C7FA6), Hex(0x12507E)));
        canvas.Rings(cork, 60, White.Fade(.05f), 3);
        canvas.InnerShadow(cork, 8, 18, .6f);
        Stage.Bulbs(canvas, Shape.Round(15, 15, 586, 614, 44), 52, 7);
    }

    static void Plate(SKCanvas canvas)
    {
        var well = Shape.Round(12, 11, 136, 72, 36);
        Stage.Clay(canvas, Shape.Round(0, 0, 160, 94, 47), Glazes.Gold, 8, .5f);
        canvas.Fill(well, Cream);
        canvas.InnerShadow(well, 3, 6, .2f);
    }

    /// <summary>Stands on the origin, with its door open.</summary>
    static void Tent(SKCanvas canvas, Tone cloth)
    {
        // Half of the wall is 150 above and 170 below, and seven stripes need half of that divided
        // by 3.5, hence widths of about 43 and 49.
        var wall = Shape.Svg("M-150 -170 H150 L170 0 H-170Z");
        Striped(canvas, wall, cloth, -170, 0, topWidth: 43, footWidth: 49);
        canvas.InnerShadow(wall, 26, 20, .35f);
        canvas.Fill(Shape.Round(-70, -150, 140, 150, 0), Ink.Down(-150, 0, Hex(0x4A1140), Hex(0xB04A4E)));
        Stage.Halo(canvas, 0, -50, 70, Honey.Light, .8f);

        // Seven circles of radius 27 stand 54 apart, so they just touch, from -162 to 162. They
        // are joined to the roof before it is striped, so the stripes run on into the scallops.
        // Their lowest point, -172 + 27 = -145, is the foot given to Striped, and a top width of 0
        // lets the stripes meet at the peak.
        var scallops = Enumerable.Range(-3, 7).Select(i => Shape.Circle(i * 54, -172, 27));
        var roof = Shape.United([Shape.Svg("M0 -326 C40 -260 120 -206 189 -176 H-189 C-120 -206 -40 -260 0 -326Z"), .. scallops]);
        Striped(canvas, roof, cloth, -326, -145, topWidth: 0, footWidth: 60);
        Stage.Clay(canvas, Shape.Round(-194, -184, 388, 14, 7), Glazes.Gold, 4, .2f);
        Stage.Bulbs(canvas, Shape.Svg("M-162 -177 H190"), 54, 5);
        Stage.Clay(canvas, Shape.Circle(0, -322, 11), Glazes.Gold, 3, .2f);
    }

    /// <summary>Stripes that fan out downwards.</summary>
    static void Striped(SKCanvas canvas, SKPath shape, Tone cloth, float top, float foot, float topWidth, float footWidth)
    {
        // The white ground shows between the coloured stripes. The loop gives -3.5, -1.5, .5 and
        // 2.5, so four coloured and three white stripes span 3.5 widths to each side, with white
        // in the middle. Callers have to choose widths that reach the shape's edge, or the
        // outermost part stays white.
        Stage.Layer(canvas, shape, White, CreamDim, .3f);
        canvas.Clipped(shape, () =>
        {
            for (var i = -3.5f; i < 4; i += 2)
            {
                var stripe = Shape.Corners(i * topWidth, top, (i + 1) * topWidth, top, (i + 1) * footWidth, foot, i * footWidth, foot);
                canvas.Fill(stripe, Ink.Down(top, foot, cloth.Light, cloth.Base, cloth.Base.To(cloth.Deep, .4f)));
            }
        });
    }

    static void Flag(SKCanvas canvas, Tone cloth)
    {
        // The pole is 6 wide round 0, so the cloth starts at its edge, at 3. The cloth flies only
        // to the right, yet the picture has its origin in the middle, which keeps the pole
        // centred.
        canvas.Line(0, 4, 0, 56, Glazes.Gold.Deep, 6);
        Stage.Layer(canvas, Shape.Svg("M3 2 Q30 -4 66 20 Q34 26 3 38Z"), cloth.Light, cloth.Base, .15f);
    }

    /// <param name="side">-1 for the left of the door.</param>
    static void Curtain(SKCanvas canvas, Tone cloth, int side)
    {
        // The path is drawn for the right side and mirrored by a side of -1; the tie takes the
        // same factor so that it stays at the narrow place. A width of 74 reaches 4 past the
        // door's half of 70 and leaves no gap at the frame.
        Stage.Layer(canvas, Shape.Svg("M0 -146 H74 V0 H44 C52 -24 54 -42 52 -52 C20 -70 4 -110 0 -146Z").Scaled(side, 1),
            cloth.Deep, cloth.Base, .3f);
        canvas.Line(side * 52, -52, side * 72, -54, Glazes.Gold.Base, 8);
    }

    static void Stool(SKCanvas canvas, Tone cloth)
    {
        var drum = Shape.Svg("M-58 0 H58 L68 66 C50 90 -50 90 -68 66Z");
        canvas.Shadow(drum, 8, 14, .3f);
        // Half of the drum is 58 above and 68 below; 3.5 × 18 = 63 and 3.5 × 21 = 73.5 cover both.
        // The seat, 63 to each side, is drawn later and hides the drum's flat top.
        Striped(canvas, drum, cloth, 0, 90, topWidth: 18, footWidth: 21);
        canvas.Line(Shape.Svg("M-66 66 C-48 88 48 88 66 66"), Glazes.Gold.Base, 8);
        Stage.Clay(canvas, Shape.Oval(0, 0, 63, 21), Glazes.Gold, 7, .25f);
        canvas.Fill(Shape.Oval(0, -1, 50, 14), cloth.Light);
    }

    static void Balloon(SKCanvas canvas, Glass rubber)
    {
        var skin = Shape.Svg("M0 -72 C42 -72 64 -42 64 -10 C64 28 30 62 0 66 C-30 62 -64 28 -64 -10 C-64 -42 -42 -72 0 -72Z");
        // String and knot come before the skin, so it covers the knot's tip, which reaches to 58
        // while the skin ends at 66.
        canvas.Line(Shape.Svg("M0 72 C-12 82 12 86 2 98"), Cream, 3);
        canvas.Shadow(skin, 10, 14, .45f);
        canvas.Fill(Shape.Corners(0, 58, 12, 78, -12, 78).Softened(4), rubber.Deep);
        canvas.Fill(skin, Ink.Ball(-20, -34, 74, (0, rubber.Light), (.45f, rubber.Base), (.7f, rubber.Base), (1, rubber.Deep)));
        // The glow's middle is near the foot of the balloon and would spill past the rubber
        // without the clip.
        canvas.Clipped(skin, () => Stage.Halo(canvas, 12, 56, 56, rubber.Glow, .8f));
        canvas.Fill(Shape.Star(5, 27, 13).Softened(3), White.Fade(.28f));
        canvas.Glint(0, -10, 46, 10);
    }

    /// <summary>Its tip is the origin.</summary>
    static void Dart(SKCanvas canvas)
    {
        // The dart points down, so its parts have negative y. The barrel is painted last and hides
        // both the base of the point, at -30, and the lower end of the flight. The lighter left
        // half of the flight gives it a fold, and the dark line at 0 covers the seam.
        var flight = Shape.Svg("M0 -74 L24 -104 L24 -140 L0 -122 L-24 -140 L-24 -104Z");
        canvas.Shadow(flight.And(Shape.Round(-8, -80, 16, 60, 8)), 6, 8, .35f);
        canvas.Fill(Shape.Corners(0, 0, 4, -30, -4, -30), Glazes.Silver.Deep);
        canvas.Outlined(flight, Sky.Base, White, 2.5f);
        canvas.Fill(Shape.Svg("M0 -74 L0 -122 L-24 -140 L-24 -104Z"), Sky.Light);
        canvas.Line(0, -60, 0, -122, Sky.Line, 6);
        canvas.Fill(Shape.Round(-9, -72, 18, 48, 9), Glazes.Gold.Deep);
        canvas.Fill(Shape.Round(-9, -72, 13, 47, 7), Glazes.Gold.Base);
        canvas.Line(-4, -62, -4, -38, Glazes.Gold.Light, 3);
    }
}
