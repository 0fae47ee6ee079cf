/*
 * Draws the album's medals, packs, stamps and emblems as two atlases. Common lists parts kept
 * apart, such as a pack's body and its lid, while Prizes paints body and lid together as one icon.
 * The painting methods mostly work round an origin of their own, and the caller uses canvas.In to
 * move, scale and turn them into place. They build on one another: Medal lies under GlobeMedal,
 * which PackBody paints on each pack. The tables of tones also supply parts of the sprite names,
 * and a pack's place in its table is its grade.
 */
using static Orbolo.Content.Art.Glazes;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>What every season of the badge album is made of: medals, stamps, packs and emblems.</summary>
static class AlbumArt
{
    /// <summary>
    /// Twenty small discs of radius 14 sit 87 from the centre and are joined to a disc of 93, so
    /// the scalloped edge reaches 87 + 14 = 101. They start at 9 degrees, half a step of 18, which
    /// puts the notches at multiples of 18, where MedalParts draws its marks.
    /// </summary>
    static readonly SKPath rim = Shape.United(
        Enumerable.Range(0, 20).Select(i => Shape.At(i * 18 + 9, 87)).Select(at => Shape.Circle(at.X, at.Y, 14))
            .Append(Shape.Circle(0, 0, 93)));

    static readonly SKPath question = Shape.Svg("M-20 -20 Q-18 -38 1 -38 Q21 -37 21 -20 Q21 -10 9 -4 Q0 1 0 11 M0 36 v.1");
    static readonly (string Name, Tone Tone)[] metals = [("silver", Silver), ("gold", Gold)];
    /// <summary>
    /// The order is the grade: PackBody looks up the tone by index and draws one star more than
    /// that index, so blue gets one star and purple five. Moving an entry changes the stars on the
    /// sprite of that name.
    /// </summary>
    static readonly (string Name, Tone Tone)[] packs = [("blue", Sky), ("green", Leaf), ("pink", Glazes.Pink),
        ("orange", Glazes.Orange), ("purple", Grape)];
    static readonly (string Name, Tone Tone)[] pages =
    [
        ("purple", Grape), ("yellow", Honey), ("blue", Sky), ("deepblue", Navy), ("red", Coral), ("green", Leaf),
    ];

    /// <summary>With a season's two atlases it has to stay under 48 MB, hence the densities.</summary>
    [Found]
    public static Atlas Common(Icons icons) => new("CachedCollectionCommonAtlas",
        metals.SelectMany(metal => MedalParts(metal.Name, metal.Tone)).Select(part => part with { Density = 1.5f }),
        Enumerable.Range(1, 5).Select(StarArch),
        packs.SelectMany((pack, grade) => (Picture[])
        [
            new($"obj_badgepack_body_{pack.Name}", 330, 420,
                canvas => canvas.In(() => PackBody(canvas, icons, grade), 165, 183, 1.635f)) { Density = 1.3f },
            new($"obj_badgepack_lid_{pack.Name}", 330, 60,
                canvas => canvas.In(() => PackLid(canvas, pack.Tone), 165, 239, 1.635f)) { Density = 1.3f },
        ]),
        pages.SelectMany(page => (Picture[])
        [
            new($"bg_setpopup_{page.Name}", 8, 256, canvas => canvas.Fill(Shape.Box(new(0, 0, 8, 256)),
                Ink.Down(0, 256, page.Tone.Light, page.Tone.Base, page.Tone.Deep, page.Tone.Line))) { Overhang = 0 },
            new($"img_stamp_{page.Name}", 174, 128, canvas => StampPicture(canvas, page.Tone)) { Overhang = 0, Density = 1.5f },
        ]),
    [
        new("obj_badge_ribbon", 216, 50, NameRibbon),
        new("img_stamp", 200, 192, Stamp) { Density = 1.5f },
        new("img_set_plate", 168, 168, canvas =>
        {
            canvas.Shadow(Shape.Circle(84, 84, 84), 5, 10, .3f);
            canvas.Disc(84, 84, 84, White);
            canvas.Disc(84, 84, 76, Ink.Down(8, 160, Hex(0xD8F6FF), Sky.Light));
        }) { Density = 1.5f },
        new("img_grand_prize", 648, 172, GrandPrize) { Density = 1.5f },
        .. ((Tone[])[Sky, Navy, Grape])
            .Select((tone, i) => ChestArt.Icon($"icon_chest_collection_0{i + 1}", new(tone, Blue, "glowing_star"), icons, 160)),
    ]);

    /// <summary>Seen outside the album too: among rewards, and on profiles.</summary>
    [Found]
    public static Atlas Prizes(Icons icons) => new("AlbumPrizes",
        packs.Select((pack, grade) => new Picture($"icon_badgepack_{pack.Name}", 150, 150, canvas => canvas.In(() =>
        {
            PackBody(canvas, icons, grade);
            PackLid(canvas, pack.Tone);
        }, 75, 75, .48f, -6)) { Overhang = 12 }),
    [
        new("obj_emblem_travel", 128, 128, canvas => canvas.In(() => Emblem(canvas, icons, Gold, Teal), 64, 62)),
        new("obj_emblem_travel_deluxe", 128, 128,
            canvas => canvas.In(() => Emblem(canvas, icons, Of("diamond", 0xF0FDFF, 0x9BE4FA, 0x4AA6DE, 0x1F5C9C), Grape), 64, 62)),
        new("obj_star_large", 120, 120, canvas => canvas.In(() => Rewards.Star(canvas), 60, 56, 54)),
        new("img_collection_set", 156, 156, canvas => canvas.In(() => GlobeMedal(canvas, icons), 78, 76, .73f)),
    ]);

    public static void GlobeMedal(SKCanvas canvas, Icons icons)
    {
        Medal(canvas, Gold);
        canvas.Disc(0, 0, 77, Ink.Out(0, 0, 90, (0, White), (1, Sky.Light)));
        icons.Draw(canvas, "1f30d", 0, 2, 122);
        icons.Draw(canvas, "2708", 36, -34, 84);
    }

    static IEnumerable<Picture> MedalParts(string name, Tone metal)
    {
        var isGold = metal == Gold;
        yield return new($"obj_{name}_badge", 220, 220, canvas => canvas.In(() => Medal(canvas, metal), 110, 110));
        yield return new($"obj_{name}_badge_empty", 220, 220, canvas => canvas.In(() =>
        {
            var mark = isGold ? Gold.Base.To(Gold.Deep, .4f) : Clay;
            canvas.Fill(rim, isGold ? Hex(0xFFE08A) : Sand);
            canvas.InnerShadow(rim, 5, 10, .25f);
            for (var i = 0; i < 20; i++)
                canvas.In(() => canvas.Line(-5, -74, 5, -74, mark, 4), turn: i * 18);
            canvas.Line(question.Scaled(.8f), mark, 13);
        }, 110, 110));
        // Both backs share one drawing, and only the one ending in _02 gets beams. The loop
        // variable is new on each round, so each lambda keeps its own ending until it is drawn.
        foreach (var ending in (string[])["", "_02"])
            yield return new($"img_badge_{name}_back{ending}", 156, 156, canvas => canvas.In(() =>
            {
                canvas.Disc(0, 0, 77, Ink.Down(-77, 77, metal.Base, metal.Deep));
                canvas.Rings(Shape.Circle(0, 0, 77), 34, White.Fade(.25f), 3);
                if (ending != "")
                    canvas.Sunbeams(0, 0, 77, 10, White, .9f);
                canvas.Line(question, metal.Line, 28);
                canvas.Line(question, White, 17);
            }, 78, 78));
    }

    static void Medal(SKCanvas canvas, Tone metal)
    {
        canvas.Shadow(rim, 10, 16, .35f);
        canvas.Outlined(rim.Moved(0, 6), metal.Deep, metal.Line, 6);
        canvas.Glazed(rim, metal, 6);
        canvas.Disc(0, 0, 82, Ink.Down(-82, 82, metal.Deep, metal.Light));
        canvas.Glint(0, 0, 89, 6, 180, 24);
    }

    /// <summary>The stars lie on the rim of a medal whose centre is 135 below the top.</summary>
    static Picture StarArch(int count) => new($"obj_star_{count}", 200, 90, canvas =>
    {
        var backing = Shape.Star(5, 24, 15).Softened(7);
        // The turn is centred on the middle of the row: three stars stand at -22, 0 and 22
        // degrees, two at -11 and 11. The division has to be by a float, or even counts would lean
        // to one side.
        for (var i = 0; i < count; i++)
            canvas.In(() =>
            {
                canvas.Fill(backing.Moved(0, -100), White);
                canvas.In(() => Rewards.Star(canvas), down: -102, scale: 16);
            }, 100, 135, turn: (i - (count - 1) / 2f) * 22);
    });

    static void NameRibbon(SKCanvas canvas)
    {
        canvas.Outlined(Shape.Corners(0, 11, 216, 11, 206, 30, 216, 49, 0, 49, 10, 30), Hex(0xB8B8B8), Hex(0x808080), 3);
        canvas.Outlined(Shape.Round(16, 2, 184, 42, 10), Ink.Down(2, 44, White, Hex(0xE4E4E4)), Hex(0x808080), 3);
    }

    static void Stamp(SKCanvas canvas)
    {
        // Eleven holes a side make ten gaps, hence steps of 200 / 10 = 20 across and 192 / 10 =
        // 19.2 down. The corner holes come up twice and merge in the union. A new stamp size needs
        // new steps.
        var holes = Enumerable.Range(0, 11).SelectMany(i =>
            (SKPath[])[Shape.Circle(i * 20, 0, 5), Shape.Circle(i * 20, 192, 5), Shape.Circle(0, i * 19.2f, 5),
                Shape.Circle(200, i * 19.2f, 5)]);
        var stamp = Shape.Box(new(0, 0, 200, 192)).Without(Shape.United(holes));
        canvas.Shadow(stamp, 5, 10, .42f);
        canvas.Fill(stamp, White);
    }

    static void StampPicture(SKCanvas canvas, Tone tone)
    {
        var area = Shape.Round(0, 0, 174, 128, 8);
        canvas.Clipped(area, () =>
        {
            canvas.Fill(area, Ink.Down(0, 128, tone.Base, tone.Light));
            canvas.Disc(87, 51, 66, White.Fade(.25f));
            canvas.Disc(87, 51, 48, White.Fade(.4f));
            canvas.Fill(Shape.Oval(87, 143, 150, 52), tone.Deep);
        });
    }

    static void GrandPrize(SKCanvas canvas)
    {
        var card = Shape.Round(0, 0, 648, 172, 32);
        var inside = Shape.Round(7, 7, 634, 151, 26);
        canvas.Shadow(card, 6, 12, .35f);
        canvas.Fill(card, Gold.Deep);
        // Card and upper face are both 648 wide, but the face stops at 165 of 172, which leaves a
        // darker lip 7 high. The inner panel ends at 158, so its gold border is 7 on all sides.
        canvas.Fill(Shape.Round(0, 0, 648, 165, 32), Gold.Base);
        canvas.Fill(inside, Ink.Down(7, 158, Hex(0xFFFBE6), Hex(0xFFE7A3)));
        canvas.Clipped(inside, () => canvas.Sunbeams(98, 80, 130, 12, White, 1));
    }

    /// <summary>
    /// Twenty-one points make the toothed edge from -100 to 100, with each odd one moved 7 towards
    /// the pack; then the strip closes 34 in from y. With y = -145 and direction 1 the teeth run
    /// between -145 and -138 and the strip ends at -111. Direction -1 mirrors this for the bottom.
    /// </summary>
    static SKPath Crimp(float y, float direction) => Shape.Corners(
        [.. Enumerable.Range(0, 21).SelectMany(i => (float[])[-100 + i * 10, y + i % 2 * 7 * direction]), 100, y + 34 * direction,
            -100, y + 34 * direction]);

    static void PackLid(SKCanvas canvas, Tone tone)
    {
        canvas.Glazed(Crimp(-145, 1), tone, 5);
        canvas.Line(-94, -128, 94, -128, tone.Deep.Fade(.45f), 2);
        canvas.Fill(Shape.Box(new(-101, -120, 101, -110)), Ink.Down(-120, -110, Gold.Light, Gold.Base));
    }

    /// <summary>A foil pack, 200 by 290 with its lid. Its grade shows in its colour and in its stars.</summary>
    static void PackBody(SKCanvas canvas, Icons icons, int grade)
    {
        // The grade must be an index into packs, 0 to 4; anything else throws here.
        var tone = packs[grade].Tone;
        var body = Shape.Svg("M-100 -112 H100 Q92 0 100 114 H-100 Q-92 0 -100 -112Z");
        canvas.Glazed(Crimp(145, -1), tone with { Light = tone.Base, Base = tone.Deep }, 5);
        canvas.Glazed(body, tone, 5);
        canvas.Clipped(body, () =>
        {
            canvas.Sunbeams(0, -12, 190, 12, White, .5f);
            canvas.Fill(Shape.Oval(-60, 140, 130, 86), tone.Base.To(tone.Deep, .5f));
            canvas.Fill(Shape.Oval(70, 150, 140, 84), tone.Deep);
            canvas.Fill(Shape.Corners(-100, -20, -10, -112, 28, -112, -100, 20), White.Fade(.2f));
            // Five clear stops in the middle keep the shade to the two side edges. The clear
            // colour is the line colour faded to nothing, so the hue does not shift on the way.
            var clear = tone.Line.Fade(0);
            canvas.Fill(body, Ink.Across(-100, 100, tone.Line.Fade(.35f), clear, clear, clear, clear, clear, tone.Line.Fade(.45f)));
            canvas.Fill(Shape.Box(new(-101, 105, 101, 115)), Ink.Down(105, 115, Gold.Light, Gold.Base));
        });
        canvas.In(() => GlobeMedal(canvas, icons), down: -18, scale: .64f);
        // Grade 0 still draws one star. Subtracting half the grade centres the row: grade 1 puts
        // stars at -16.5 and 16.5, grade 4 from -66 to 66.
        for (var i = 0; i <= grade; i++)
            canvas.In(() => Rewards.Star(canvas), (i - grade / 2f) * 33, 78, 15);
        canvas.Line(Shape.Svg("M-82 -92 Q-80 -70 -80 -52 M-80 -38 v.1"), White.Fade(.8f), 6);
    }

    static void Emblem(SKCanvas canvas, Icons icons, Tone metal, Tone field)
    {
        var shield = Shape.Svg("M0 -46 Q18 -34 36 -36 V4 Q36 34 0 50 Q-36 34 -36 4 V-36 Q-18 -34 0 -46Z");
        canvas.Shadow(shield, 4, 8, .4f);
        // Three ovals a side, the side's sign mirroring both place and turn. Counting down paints
        // the lowest and smallest first, 24 - 2 * 3 = 18, so the higher ones overlap it; the
        // shield comes later and covers their inner ends.
        foreach (var side in (float[])[-1, 1])
            for (var i = 2; i >= 0; i--)
                canvas.In(() => canvas.Glazed(Shape.Oval(0, 0, 24 - i * 3, 8), metal, 4), side * 38, i * 14 - 18,
                    turn: side * (i * 20 - 24));
        canvas.Glazed(shield, metal, 5);
        canvas.Fill(shield.Scaled(.78f).Moved(0, 1), Ink.Down(-36, 40, field.Base, field.Line));
        icons.Draw(canvas, "1f30d", 0, 0, 46);
    }
}
