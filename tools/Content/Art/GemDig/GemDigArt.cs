/*
 * Builds the picture atlases of a digging game: Make holds the page with its board, ice, suitcase
 * and prizes, and MakeIcons the one picture for the lobby. Each entry pairs a name and a size with
 * a method that paints it in those measures, so the numbers in a method must fit the size given in
 * the list. A gem, its shadow and its hollow take their outline from Cut, which keeps them in line
 * when laid over each other. The scenery and the glazed look come from Stage, and the case and its
 * lid share one leather shell.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>Gem Dig: ice under northern lights, ten cut gems and the suitcase that takes them.</summary>
static class GemDigArt
{
    /// <summary>A tile's length in the suitcase: the most at which no two gems of a case overlap.</summary>
    const float Unit = 54;

    /// <summary>How far a flying gem's shadow fades out.</summary>
    const float Blur = 16;

    /// <summary>
    /// Shared by the board and the corners of the ice tile, so that the corners vanish into the
    /// floor.
    /// </summary>
    static readonly SKColor Floor = Hex(0x284F94);
    static readonly Tone Ice = Glazes.Of("ice", 0xE6FAFF, 0xA9E2FA, 0x58A9DE, 0x2A6BA8);
    static readonly Tone Snow = Glazes.Of("snow", 0xFFFFFF, 0xEAF7FF, 0x92C6F0, 0x2A6BA8);
    static readonly Tone Paperwhite = Glazes.Of("paperwhite", 0xFFFFFF, 0xFFF6E6, 0xDDB686, 0x9A4C00);

    /// <summary>
    /// Sizes count cells across and down. They alone tell the gems' picture names apart, so no size
    /// may stand here twice.
    /// </summary>
    static readonly (int Width, int Height, Glass Stone)[] Gems =
    [
        (1, 2, Red), (1, 3, SkyBlue), (1, 4, Purple), (2, 1, Orange), (2, 2, Green),
        (2, 3, Pink), (2, 4, Blue), (3, 1, Yellow), (3, 3, Red), (4, 4, Purple),
    ];

    /// <summary>
    /// The borders are wider than the round corners they hold: 44 against 31 for the board, 40
    /// against 35 for the counter.
    /// </summary>
    [Found]
    public static Atlas Make() => new("GemDig",
    [
        Stage.Scene("dig_scene", 1280, Scene),
        Stage.Foreground("dig_snow", 300, Snowfield),
        new("dig_ice", 76, 76, Tile) { Density = 3 },
        new("dig_shard", 24, 24, canvas => canvas.Outlined(Shape.Corners(3, 20, 10, 3, 21, 16), Ice.Light, Ice.Base, 2)),
        new("dig_board", 120, 120, Board) { Border = new(44, 44, 44, 44) },
        new("dig_bed", 75, 75, Bed) { Density = 3 },
        new("dig_counter", 120, 76,
            canvas => Stage.Clay(canvas, Shape.Round(0, 0, 120, 70, 35), Paperwhite)) { Border = new(40, 0, 40, 0) },
        new("dig_strip", 704, 136, Strip),
        new("dig_suitcase", 616, 364, Suitcase) { Density = 1.5f },
        new("dig_lid", 616, 300, Lid) { Density = 1.5f },
        Card("dig_card", Paperwhite),
        Card("dig_card_now", Sky),
        Card("dig_card_grand", Honey),
        ChestArt.Icon("dig_chest1", new(Sky, Blue), width: 80),
        ChestArt.Icon("dig_chest2", new(Leaf, Green), width: 80),
        ChestArt.Icon("dig_chest3", new(Coral, Red), width: 80),
        ChestArt.Icon("dig_chest_grand", new(Grape, Purple), width: 84) with { Density = 4 },
        .. Gems.SelectMany(gem => OfGem(gem.Width, gem.Height, gem.Stone)),
    ]);

    /// <summary>What the lobby shows too.</summary>
    [Found]
    public static Atlas MakeIcons() => new("GemDigIcons", [new Picture("dig_hero", 280, 280, Hero)]);

    /// <summary>
    /// The face is 110 high and Clay's lip adds 6, which fills the 116 exactly.
    /// </summary>
    static Picture Card(string name, Tone tone) => new(name, 116, 116, canvas => Stage.Clay(canvas, Shape.Round(0, 0, 116, 110, 20), tone));

    /// <summary>
    /// Yields three pictures for a gem: the stone, its shadow and the hollow it lies in.
    /// </summary>
    static IEnumerable<Picture> OfGem(int columns, int rows, Glass stone)
    {
        // A gem of 2 x 3 cells is 108 x 162, and its shadow picture 140 x 194, with room for the
        // blur on each side.
        float width = columns * Unit, height = rows * Unit;
        yield return new($"dig_gem_{columns}x{rows}", width, height, canvas => Gem(canvas, width, height, stone)) { Density = 3 };
        yield return new($"dig_shade_{columns}x{rows}", width + 2 * Blur, height + 2 * Blur, canvas =>
            canvas.Shadow(Shape.Polygon(Cut(width, height, 0)).Moved(Blur, Blur), 0, Blur * .75f, 1)) { Density = 1 };
        yield return new($"dig_hollow_{columns}x{rows}", width, height, canvas =>
        {
            // The same inset of 2 as the stone's rim, so that the gem covers its hollow. The faint
            // line further in repeats the edge of the stone's table.
            var hollow = Shape.Polygon(Cut(width, height, 2)).Softened(5);
            canvas.Fill(hollow, Hex(0x54103A));
            canvas.InnerShadow(hollow, 4, 8, .4f);
            canvas.Line(Shape.Polygon(Cut(width, height, Math.Min(width, height) * .24f)), White.Fade(.12f), 2.5f);
        });
    }

    /// <summary>The eight corners of a cut stone, clockwise from the left end of its upper edge.</summary>
    static SKPoint[] Cut(float width, float height, float inset)
    {
        // The corner is cut by a share of the shorter side, so it stays at 45 degrees on long
        // stones. For 54 x 108 with an inset of 2 it is (54 - 4) * .28 = 14, and the first point
        // is 16, 2. The inset must stay below half of the shorter side, or the outline turns
        // inside out.
        float near = inset, right = width - inset, foot = height - inset, corner = (Math.Min(width, height) - 2 * inset) * .28f;
        return
        [
            new(near + corner, near), new(right - corner, near), new(right, near + corner), new(right, foot - corner),
            new(right - corner, foot), new(near + corner, foot), new(near, foot - corner), new(near, near + corner),
        ];
    }

    /// <summary>
    /// Paints a cut stone from two outlines of Cut: the rim and the flat table within it. Both have
    /// their corners in the same order, so that equal indexes face each other.
    /// </summary>
    static void Gem(SKCanvas canvas, float width, float height, Glass stone)
    {
        var bevel = Math.Min(width, height) * .24f;
        var rim = Cut(width, height, 2);
        var table = Cut(width, height, bevel);
        // In the order of Cut's edges, from the upper one clockwise. The light comes from the
        // upper left: the last facet is the brightest, and the fourth, opposite, is plain Deep.
        SKColor[] facets =
        [
            stone.Light, stone.Base.To(stone.Light, .4f), stone.Base.To(stone.Deep, .3f), stone.Deep,
            stone.Base.To(stone.Deep, .6f), stone.Base, stone.Base.To(stone.Light, .6f), stone.Light.To(White, .5f),
        ];
        // A ground in the stone's own colour, so that the smoothed seams between facets let
        // nothing else through.
        canvas.Fill(Shape.Polygon(rim), stone.Base);
        // Facet i joins edge i of the rim to edge i of the table; the remainder leads the last one
        // back to corner 0.
        for (var i = 0; i < rim.Length; i++)
            canvas.Fill(Shape.Polygon(rim[i], rim[(i + 1) % 8], table[(i + 1) % 8], table[i]), facets[i]);
        canvas.Fill(Shape.Polygon(table), Ink.Down(bevel, height - bevel, stone.Light, stone.Base));
        canvas.Clipped(Shape.Polygon(table), () => canvas.Line(0, height * .85f, width * .85f, 0, White.Fade(.25f), bevel * .7f));
        canvas.Line(Shape.Polygon(table), White.Fade(.5f), 1.5f);
        canvas.Line(Shape.Polygon(rim), stone.Deep, 2.5f);
        Stage.Sparkle(canvas, bevel * 1.4f, bevel, bevel * .7f);
    }

    static void Hero(SKCanvas canvas)
    {
        // Back to front: the tall gem stands behind the two blocks of ice, and the square one lies
        // before them.
        canvas.In(() => Gem(canvas, 150, 210, Pink), 74, 10, turn: 8);
        canvas.In(() => IceBlock(canvas), 4, 150, 1.5f, -8);
        canvas.In(() => IceBlock(canvas), 170, 146, 1.45f, 10);
        canvas.In(() => Gem(canvas, 104, 104, Green), 88, 170);
    }

    /// <summary>Closed to its corners, so that no gem shows between the blocks.</summary>
    static void Tile(SKCanvas canvas)
    {
        canvas.Fill(Shape.Round(0, 0, 76, 76, 0), Floor);
        IceBlock(canvas);
    }

    static void IceBlock(SKCanvas canvas)
    {
        // The block ends at 68 and its lip at 74, inside the tile's 76. It gets no shadow, which
        // would end at the edge of the tile.
        var block = Shape.Round(1, 1, 73, 67, 11);
        Stage.Clay(canvas, block, Ice, 6, 0);
        canvas.Clipped(block, () =>
        {
            // Both streaks begin and end outside the block, so that the clip cuts them off along
            // its edge.
            canvas.Line(10, 76, 62, -4, White.Fade(.35f), 14);
            canvas.Line(34, 76, 84, 0, White.Fade(.3f), 5);
        });
        canvas.Line(Shape.Svg("M8 20 Q8 9 19 8"), White, 3);
    }

    static void Board(SKCanvas canvas)
    {
        var floor = Shape.Round(15, 15, 90, 88, 16);
        // The frame's face ends at 115 and its lip of 5 reaches 120, the full height of the
        // picture.
        Stage.Clay(canvas, Shape.Round(2, 2, 116, 113, 28), Snow, 5);
        canvas.Fill(floor, Floor);
        canvas.InnerShadow(floor, 4, 8, .45f);
    }

    /// <summary>What the ice leaves: a shallow dent in the floor.</summary>
    static void Bed(SKCanvas canvas)
    {
        var dent = Shape.Round(2.5f, 2, 70, 69, 11);
        // Only a veil of white, so the board's floor has to lie beneath it.
        canvas.Fill(dent, White.Fade(.07f));
        canvas.InnerShadow(dent, 2, 5, .22f);
    }

    static void Strip(SKCanvas canvas)
    {
        canvas.Fill(Shape.Round(0, 0, 704, 136, 28), Hex(0x101C58).Fade(.7f));
        canvas.Line(60, 68, 640, 68, Sky.Light.Fade(.8f), 10);
    }

    /// <summary>
    /// The shell is 292 high with a lip of 8, which fills the lid's 300. It begins at 0, 0; the
    /// suitcase moves it down by 22.
    /// </summary>
    static void Leather(SKCanvas canvas)
    {
        var shell = Shape.Round(0, 0, 616, 292, 46);
        Stage.Clay(canvas, shell, Glazes.Wood, 8);
        // A paint of its own, as an Ink holds a colour or a shader but no dashes.
        using var stitches = new SKPaint
        {
            IsAntialias = true,
            Color = Cream.Fade(.75f),
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 2.5f,
            PathEffect = SKPathEffect.CreateDash([8, 9], 0),
        };
        canvas.DrawPath(Shape.Round(11, 11, 594, 270, 36), stitches);
        // Whole discs around the four corners, cut to the shell so that they take on its rounding.
        // They come after the stitches and cover them there. One gradient spans the full height,
        // so the upper pair is lighter.
        foreach (var (x, y) in ((float, float)[])[(0, 0), (616, 0), (0, 292), (616, 292)])
            canvas.Fill(Shape.Circle(x, y, 58).Within(shell), Ink.Down(0, 292, Honey.Light, Honey.Base));
    }

    static void Suitcase(SKCanvas canvas) => canvas.In(() =>
    {
        var lining = Shape.Round(22, 20, 572, 252, 26);
        // The handle goes first, so that the shell hides its upper part and only the loop below
        // the case shows.
        canvas.Line(Shape.Round(250, 270, 116, 58, 14), Glazes.Wood.Line, 15);
        Leather(canvas);
        canvas.Fill(lining, Ink.Down(20, 272, Hex(0xB92B5C), Hex(0x8E1E50)));
        canvas.Rings(lining, 44, White.Fade(.05f), 3);
        canvas.InnerShadow(lining, 6, 14, .45f);
        // 126 and 444 lie equally far from the two ends: 126 + 46 = 172 = 616 - 444. The lid's
        // straps use the same places, so move them together.
        foreach (var x in (float[])[126, 444])
            Stage.Clay(canvas, Shape.Round(x, 278, 46, 26, 7), Honey, 4);
    }, 0, 22);

    static void Lid(SKCanvas canvas)
    {
        Leather(canvas);
        foreach (var x in (float[])[126, 444])
            Stage.Layer(canvas, Shape.Round(x, 0, 46, 294, 4), Glazes.Wood.Deep);
        // Centred across the lid: (616 - 110) / 2 = 253.
        canvas.In(() => Gem(canvas, 110, 110, SkyBlue), 253, 90);
    }

    /// <summary>
    /// Painted from far to near: sky, glows, stars, ribbons of light, then two rows of peaks.
    /// </summary>
    static void Scene(SKCanvas canvas)
    {
        Stage.Sky(canvas, 900, Hex(0x16266A), Hex(0x1F5CA6), Hex(0x4FA6DE));
        Stage.Halo(canvas, 0, 470, 300, Hex(0x3CE0C0), .55f);
        Stage.Halo(canvas, 720, 400, 280, Hex(0x9A6CF0), .6f);
        Stage.Stars(canvas, 0, 640, 110, seed: 4);
        NorthernLight(canvas, 330, Hex(0x5CF0C8));
        NorthernLight(canvas, 420, Hex(0xB48CFF));
        // Each peak is 480 wide at its foot and the step is 310, so the row has no gaps. Tops
        // alternate between 570 and 620.
        foreach (var (i, x) in Stage.Across(310))
            Peak(canvas, x, 570 + i % 2 * 50, 240, Hex(0xA6D4F4), Hex(0x7CB4E4));
        // Half a step of shift puts the valley between two near peaks on the middle of the page.
        foreach (var (i, x) in Stage.Across(230, shift: 115))
            Peak(canvas, x, 770 + i % 2 * 40, 190, Hex(0xD2ECFC), Hex(0xB0D8F6));
    }

    /// <summary>A ribbon of light that waves across the sky.</summary>
    static void NorthernLight(SKCanvas canvas, float y, SKColor color)
    {
        // y is also the phase of the wave, so two ribbons at different heights do not run in step.
        var ribbon = Shape.Through([.. Stage.Across(90).Select(place => new SKPoint(place.X, y + 46 * MathF.Sin(place.Index * .9f + y)))]);
        // The wider a stroke, the higher it is raised: lower edges stay within 12 of each other
        // while upper ones lie up to 72 apart, so the light fades upwards. Where the three
        // overlap, .13 adds up to about .34.
        foreach (var (width, up) in ((float, float)[])[(120, 34), (76, 18), (36, 4)])
            canvas.Line(ribbon.Moved(0, -up), color.Fade(.13f), width);
    }

    /// <summary>A mountain of ice with snow on its top. Its right face lies in the shade.</summary>
    static void Peak(SKCanvas canvas, float x, float top, float half, SKColor light, SKColor foot)
    {
        // The foot lies 40 below the 1280 of the scene, which keeps the softened lower corners out
        // of sight.
        var height = 1320 - top;
        var rock = Shape.Corners(x - half, 1320, x, top, x + half, 1320).Softened(30);
        Stage.Layer(canvas, rock, light, foot);
        canvas.Clipped(rock, () =>
        {
            // Takes a share of the height and a share of the half-width at that height, so that 1
            // and -1 lie on the slopes. For a top of 570 and a half of 240, Side(.26f, .22f) is x
            // + 13.7, 765. Values of 1.2 lie outside and are left to the clip.
            SKPoint Side(float down, float across) => new(x + half * down * across, top + height * down);
            var shade = Shape.Polygon(
                Side(0, 0), Side(.16f, -.1f), Side(.26f, .22f), Side(.42f, -.06f), Side(.6f, .2f), Side(1, 0), Side(1, 1.2f));
            var snow = Shape.Polygon(
                new(x - half, top - 20), new(x + half, top - 20), Side(.2f, 1.2f), Side(.15f, .55f), Side(.23f, .2f),
                Side(.16f, -.15f), Side(.25f, -.5f), Side(.19f, -1.2f));
            // The shade goes before the snow, which stays bright on both faces.
            canvas.Fill(shade, Hex(0x2A5FA8).Fade(.2f));
            canvas.Fill(snow.Softened(8), White.Fade(.92f));
        });
    }

    static void Snowfield(SKCanvas canvas)
    {
        Crystals(canvas, 44, SkyBlue);
        Crystals(canvas, 672, Purple);
        // At -90 and, mirrored, at 810 the firs stand outside the 720 page, so they show only in
        // wide windows.
        Stage.BothSides(canvas, () => Stage.Fir(canvas, -90, 190, 150, Hex(0x3E8FA8)));
        // The snow comes last and buries the feet of the crystals at 186 and of the firs at 190.
        Stage.Hill(canvas, 166, Hex(0xF2FAFF), 8, 620);
    }

    static void Crystals(SKCanvas canvas, float x, Glass stone)
    {
        // The tall middle crystal comes last, over the two that lean away by 26 degrees at .72 of
        // its size.
        foreach (var side in (int[])[-1, 1, 0])
        {
            canvas.In(() =>
            {
                canvas.Fill(Shape.Corners(-18, 0, -32, -120, 0, -164, 32, -120, 18, 0), stone.Base);
                // The light and the deep face share the outline's points and leave a strip of the
                // base colour between them.
                canvas.Fill(Shape.Corners(-18, 0, -32, -120, 0, -164, -9, -116, -5, 0), stone.Light);
                canvas.Fill(Shape.Corners(18, 0, 32, -120, 0, -164, 14, -116, 8, 0), stone.Deep);
            }, x + side * 18, 186, side == 0 ? 1 : .72f, side * 26);
        }
    }
}
