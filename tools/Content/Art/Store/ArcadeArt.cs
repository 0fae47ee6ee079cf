/*
 * Draws the pictures of an arcade cabinet and packs them into the atlas LuckyDrawArcade. Make
 * lists each picture with its size and drawing; Knob and Tile are small factories that return a
 * picture for a tone, while methods such as Room and Badge paint on the canvas they are given.
 * Cabinet paints its body and then hands the same canvas to Marquee, Tube and Deck, all in one
 * system of coordinates 720 wide. Marquee and Bulbs both ask BulbPlaces, so that lit bulbs fall on
 * unlit ones.
 */
using static Orbolo.Content.Art.ChestArt;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.Market;

/// <summary>The arcade machine of Lucky Draw, in the measures of the page.</summary>
static class ArcadeArt
{
    /// <summary>
    /// Must stay even. The bulbs run round a closed loop, so with 44 the last one, index 43, is odd
    /// and stands next to the even bulb 0, and the two halves keep alternating across the seam.
    /// </summary>
    const int BulbCount = 44;
    const string BulbWay = "M68 233Q41 233 41 206L41 134Q41 110 65 104Q360 33 655 104Q679 110 679 134L679 206Q679 233 652 233Z";

    static readonly Tone pink = Glazes.Pink, night = Glazes.Of("night", 0x7A6FE0, 0x4439A8, 0x2B2378, 0x1A1450);
    static readonly Tone[] chests = [Leaf, Sky, Coral, Grape];

    /// <summary>
    /// Six rows of seven signs for each figure. Figure paints 5 units per sign, which gives the 35
    /// by 30 that Make sets for the picture; a larger figure needs a new size there.
    /// </summary>
    static readonly string[][] figures =
    [
        [".##.##.", "#######", "#######", ".#####.", "..###..", "...#..."],
        ["....##.", "...##..", "..#####", "....##.", "...##..", "..#...."],
        [".#####.", "##.#.##", "#######", "#.###.#", "##...##", ".#####."],
    ];

    /// <summary>
    /// Chests are numbered from 1 in the order of their array, but figures and bulb halves from 0,
    /// so reordering an array changes which drawing a name stands for.
    /// </summary>
    [Found]
    public static Atlas Make() => new("LuckyDrawArcade",
        chests.SelectMany((wood, i) => (Picture[])
        [
            Icon($"luckydraw_chest_{i + 1}", new(wood, Yellow), width: 76),
            new Picture($"luckydraw_chest_{i + 1}_open", 76, 76, canvas => canvas.In(() => Open(canvas, new(wood, Yellow)), 38, 38, .18f)),
        ]),
        figures.Select((rows, i) => new Picture($"luckydraw_figure_{i}", 35, 30, canvas => Figure(canvas, rows))),
        Enumerable.Range(0, 2).Select(
            half => new Picture($"luckydraw_bulbs_{half}", 720, 260, canvas => Bulbs(canvas, half)) { Density = 1 }),
    [
        Stage.Scene("luckydraw_room", 640, Room),
        new Picture("luckydraw_cabinet", 720, 1280, Cabinet) { Density = 1.25f, Border = new(0, 2, 0, 1270), Overhang = 0 },
        new Picture("luckydraw_stick", 80, 124, Stick) { Pivot = new(.5f, .04f) },
        Knob("luckydraw_knob_honey", Honey),
        Knob("luckydraw_knob_sky", Sky),
        Tile("luckydraw_tile", Plain),
        Tile("luckydraw_tile_lit", Sky),
        Tile("luckydraw_tile_bingo", pink),
        new Picture("luckydraw_tile_glow", 156, 136, Glow) { Density = 1, Overhang = 32 },
        new Picture("luckydraw_badge", 116, 116, Badge),
        new Picture("luckydraw_noise", 128, 128, Noise) { Density = 1, Overhang = 0 },
    ]);

    static void Room(SKCanvas canvas)
    {
        Stage.Sky(canvas, 600, night.Line, night.Deep, night.Line);
        canvas.Rings(Stage.Band(0, 560), 60, White.Fade(.04f), 3);
        Stage.Halo(canvas, 360, 170, 420, pink.Base, .4f);
    }

    static void Cabinet(SKCanvas canvas)
    {
        var body = Shape.Round(40, 180, 640, 1200, 44);
        canvas.Fill(body, Ink.Down(180, 1270, Grape.Base, Grape.Base, Grape.Deep));
        canvas.Rings(Shape.Round(40, 180, 640, 1000, 44), 44, White.Fade(.06f), 3);
        Stage.BothSides(canvas, () =>
        {
            canvas.Fill(Shape.Round(28, 200, 26, 1200, 13), Ink.Down(200, 1270, pink.Light, pink.Base, pink.Deep));
            canvas.Line(37, 270, 37, 1000, White.Fade(.6f), 4);
        });
        Marquee(canvas);
        Tube(canvas);
        Deck(canvas);
    }

    static void Marquee(SKCanvas canvas)
    {
        Stage.Clay(canvas, Shape.Svg("M60 250Q24 250 24 214V130Q24 98 56 90Q360 14 664 90Q696 98 696 130V214Q696 250 660 250Z"),
            pink, lip: 9);
        var sign = Shape.Svg("M76 216Q58 216 58 198V138Q58 122 74 118Q360 52 646 118Q662 122 662 138V198Q662 216 644 216Z");
        canvas.Fill(sign, Ink.Down(80, 216, night.Deep, night.Base));
        canvas.Clipped(sign, () => canvas.Sunbeams(360, 220, 360, 18, pink.Base, .7f));
        canvas.InnerShadow(sign, 4, 8, .5f);
        foreach (var at in BulbPlaces())
            canvas.Disc(at.X, at.Y, 8, Honey.Light);
        // The orbs hang on a parabola that follows the curved sign: i = 0 gives x 168 and y 164, i
        // = 2 gives 360 and 154, i = 4 gives 552 and 164.
        foreach (var (i, glass) in ((Glass[])[Red, Orange, Green, SkyBlue, Purple]).Index())
            canvas.In(() =>
            {
                GlassArt.Orb(canvas, glass);
                canvas.Disc(0, .04f, .6f, White);
            }, 360 + (i - 2) * 96, 154 + (i - 2) * (i - 2) * 2.5f, 47);
        Stage.BothSides(canvas, () => canvas.In(() => Rewards.Star(canvas), 90, 168, 22, -14));
    }

    static void Tube(SKCanvas canvas)
    {
        var bezel = Shape.Round(70, 456, 580, 556, 50);
        canvas.Shadow(bezel, 6, 12, .4f);
        canvas.Fill(bezel, Ink.Down(456, 1012, Cream, SandDeep));
        var screen = Shape.Round(86, 472, 548, 524, 38);
        canvas.Fill(screen, night.Line);
        canvas.Clipped(screen, () =>
        {
            Stage.Halo(canvas, 360, 700, 380, night.Base, 1);
            // Scan lines, 87 of them from 474 to 990. They span the full width of the screen, and
            // the clip cuts them at its round corners.
            for (var y = 474; y < 996; y += 6)
                canvas.Line(86, y, 634, y, White.Fade(.04f), 2);
        });
        canvas.InnerShadow(screen, 5, 12, .6f);
    }

    static void Deck(SKCanvas canvas)
    {
        // Wider at the bottom, 712 against 632, so that the deck seems to slope towards the
        // player. The apron is painted first and reaches down to 1212, which leaves 32 units of it
        // showing below the deck.
        var deck = Shape.Corners(44, 1030, 676, 1030, 716, 1180, 4, 1180).Softened(26);
        var apron = Shape.Round(6, 1140, 708, 72, 26);
        canvas.Shadow(apron, 10, 18, .5f);
        canvas.Fill(apron, pink.Deep);
        canvas.Outlined(deck, Ink.Down(1030, 1180, pink.Base, pink.Light), White.Fade(.5f), 1.5f);
        canvas.Fill(Shape.Oval(116, 1134, 54, 25), pink.Deep);
        canvas.Fill(Shape.Oval(116, 1129, 46, 20), night.Line);
        canvas.Fill(Shape.Oval(590, 1088, 40, 24), pink.Deep);
        canvas.Fill(Shape.Oval(642, 1142, 40, 24), pink.Deep);
        canvas.Fill(Shape.Round(194, 1042, 332, 128, 42), White);
    }

    /// <summary>Every second bulb, lit.</summary>
    static void Bulbs(SKCanvas canvas, int half)
    {
        // Takes the even or the odd places, 22 each. The picture is as wide as the cabinet and
        // counts from the same top, so laid there it covers the unlit bulbs, which have the same
        // radius of 8.
        foreach (var at in BulbPlaces().Where((_, i) => i % 2 == half))
        {
            Stage.Halo(canvas, at.X, at.Y, 20, Gold.Light, 1);
            canvas.Disc(at.X, at.Y, 8, White);
        }
    }

    static SKPoint[] BulbPlaces()
    {
        using var way = new SKPathMeasure(Shape.Svg(BulbWay));
        // Equal steps along the path; i stops at 43, as 44 / 44 would fall on the start again. The
        // spread fills the array before the measure is disposed.
        return [.. Enumerable.Range(0, BulbCount).Select(i => way.GetPosition(way.Length * i / BulbCount))];
    }

    static void Stick(SKCanvas canvas)
    {
        canvas.Line(40, 116, 40, 50, Off.Deep, 16);
        canvas.Line(37, 114, 37, 50, White, 6);
        canvas.In(() => GlassArt.Orb(canvas, Red), 40, 39, 38);
    }

    static Picture Knob(string name, Tone tone) => new(name, 64, 48, canvas =>
    {
        canvas.Fill(Shape.Oval(32, 28, 32, 20), tone.Deep);
        canvas.Fill(Shape.Oval(32, 19, 32, 19), Ink.Down(0, 38, tone.Light, tone.Base));
    });

    /// <summary>
    /// The clay of 127 and its lip of 9 make up the height of 136. The plain tile gets no outline,
    /// the pink one a golden, and another tone a white one.
    /// </summary>
    static Picture Tile(string name, Tone tone) => new(name, 156, 136, canvas =>
    {
        Stage.Clay(canvas, Shape.Round(0, 0, 156, 127, 26), tone, lip: 9);
        if (tone != Plain)
            canvas.Line(Shape.Round(0, 0, 156, 136, 26), tone == pink ? Gold.Light : White, 5);
    });

    static void Glow(SKCanvas canvas)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9);
        using var paint = new SKPaint { Color = White, Style = SKPaintStyle.Stroke, StrokeWidth = 16, MaskFilter = blur };
        canvas.DrawPath(Shape.Round(0, 0, 156, 136, 26), paint);
    }

    static void Badge(SKCanvas canvas)
    {
        canvas.Shadow(Shape.Circle(58, 58, 58), 4, 8, .3f);
        canvas.Disc(58, 58, 58, White);
        // Sits 3 units above the middle of the white disc. The disc has cast the shadow already,
        // hence none here.
        Stage.Clay(canvas, Shape.Circle(58, 55, 50), pink, shadow: 0);
    }

    static void Figure(SKCanvas canvas, string[] rows)
    {
        using var paint = new SKPaint { Color = White };
        foreach (var (y, row) in rows.Index())
            foreach (var (x, _) in row.Index().Where(pixel => pixel.Item == '#'))
                canvas.DrawRect(x * 5, y * 5, 5, 5, paint);
    }

    /// <summary>Broken lines, as on a tube without a signal.</summary>
    static void Noise(SKCanvas canvas)
    {
        // The fixed seed repeats the same 70 streaks. Each takes five numbers in turn (x, y,
        // width, height, opacity), so one more call to chance changes what follows it.
        var chance = new Random(3);
        SKColor[] colours = [White, pink.Base, Sky.Light];
        for (var i = 0; i < 70; i++)
        {
            var streak = Shape.Round(chance.Next(-20, 120), chance.Next(128), chance.Next(8, 70), chance.Next(1, 3), 0);
            canvas.Fill(streak, colours[i % 3].Fade(.3f + chance.NextSingle() * .6f));
        }
    }
}
