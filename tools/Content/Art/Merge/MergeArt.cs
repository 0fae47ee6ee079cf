/*
 * Paints the merge game's pictures and gathers them into atlases: the summer look together with
 * the shared board parts, one atlas each for the two other seasons, and a small set of icons in
 * the three looks. A Season holds what differs between looks, and OfSeason turns it into the chain
 * of things, the farm and the harvest, with the season's suffix on each name. Things, sacks and
 * crates come from MergeObjectArt, drawn round (0, 0) and put in place here with canvas.In. Paint
 * order is depth: what is drawn later covers what came before.
 */
using static Orbolo.Content.Art.MergeObjectArt;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The merge game: a farm above a wooden bed, by day, on a spooky night and in autumn.</summary>
static class MergeArt
{
    /// <summary>
    /// The list of things needs twelve entries, since Harvest reaches up to tier 12, and the land
    /// needs four colours, one for each hill in Farm. Summer's suffix is empty, so its farm is
    /// plain merge_farm beside merge_farm_halloween.
    /// </summary>
    static readonly Season
        Summer = new("", Crops, "1f33b", Hex(0x7FD2F5), Hex(0xF2FBE8), [Hex(0xC5E8A2), Hex(0x8FD27A), Hex(0x78C672), Hex(0x5DB56E)]),
        Halloween = new("_halloween", Spooks, "1f383", Hex(0x241A5C), Hex(0xC8629C),
            [Hex(0x6C4AA4), Hex(0x58409A), Hex(0x483484), Hex(0x3A2A6E)]),
        Autumn = new("_thanksgiving", Feast, "1f341", Hex(0xFFB27A), Hex(0xFFF2CE),
            [Hex(0xF6D17E), Hex(0xEBB45E), Hex(0xDD9A50), Hex(0xC9834A)]);

    [Found]
    public static Atlas Make(Icons icons) => new("Merge",
    [
        .. OfSeason(icons, Summer),
        .. Others(icons),
        new("merge_bed", 620, 816, Bed) { Density = 1.5f },
        new("merge_strip", 672, 94, canvas => Stage.Clay(canvas, Shape.Round(0, 0, 672, 88, 40), Plain with
        {
            Light = Cream,
            Base = Cream,
            Deep = SandDeep,
        })),
        Stage.Foreground("merge_bar", 110, Bar),
        new("merge_ring", 72, 72, canvas => canvas.Outlined(Shape.Circle(36, 36, 32), White, Leaf.Base, 4)),
        new("merge_ring_off", 72, 72, canvas => canvas.Outlined(Shape.Circle(36, 36, 32), Sand, SandDeep, 3.5f)),
        new("merge_key", 152, 152, Key),
        new("merge_selection", 98, 98, Selection),
        new("merge_glow_ring", 104, 104, GlowRing),
        new("merge_splinter", 40, 14, canvas => canvas.Outlined(Shape.Corners(1, 3, 34, 1, 39, 7, 33, 12, 5, 13), White, SandDeep, 1)),
        new("merge_lock", 46, 38, Padlock),
        new("merge_lock_ring", 32, 34, canvas => Shackle(canvas, Shape.Svg("M4 32 V16 A12 12 0 0 1 28 16 V32"))),
        Square("merge_sails", Sails, 116),
        Square("merge_crown", canvas => icons.Draw(canvas, "icons/crown", 0, 0, 100, turn: 16), 38) with { Density = 4 },
        Square("merge_book", canvas => icons.Draw(canvas, "1f4d7", 0, 0, 100), 72),
        Square("merge_medal", canvas => icons.Draw(canvas, "1f3c5", 0, 0, 100), 72),
        Square("merge_sack", canvas => Sack(canvas, icons)),
        Square("merge_sack_lock", canvas => Silhouette(canvas, White, () => Sack(canvas, icons))),
        new("merge_bundle", 480, 320, canvas => Bundle(canvas, icons)) { Density = 1.5f },
        new("merge_bundle_banner", 620, 160, canvas => BundleBanner(canvas, icons)) { Density = 1.5f },
    ]);

    [Found]
    public static Atlas MakeHalloween(Icons icons) => new("MergeHalloween", OfSeason(icons, Halloween));

    [Found]
    public static Atlas MakeAutumn(Icons icons) => new("MergeThanksgiving", OfSeason(icons, Autumn));

    /// <summary>What the lobby needs too.</summary>
    [Found]
    public static Atlas MakeIcons(Icons icons) => new("MergeIcons",
    [
        Square("merge_seeds", canvas => Sack(canvas, icons), 196) with { Density = 2.5f },
        .. ((Season[])[Summer, Halloween, Autumn]).SelectMany(season => (Picture[])
        [
            Square("merge_deco" + season.Suffix, canvas => Thing(canvas, icons, season.Token), 58),
            Square("merge_how" + season.Suffix, canvas => HowItWorks(canvas, icons, season.Things), 160),
        ]),
    ]);

    static IEnumerable<Picture> OfSeason(Icons icons, Season season) =>
    [
        .. ChainA(icons, season.Things, season.Suffix),
        Stage.Scene("merge_farm" + season.Suffix, 1000, canvas => Farm(canvas, icons, season)),
        new("merge_harvest" + season.Suffix, 480, 320, canvas => Harvest(canvas, icons, season.Things)) { Density = 1.5f },
    ];

    static void Farm(SKCanvas canvas, Icons icons, Season season)
    {
        Stage.Sky(canvas, 220, season.Sky, season.Horizon);
        // Record equality compares the arrays inside by reference. That works here because the
        // seasons passed in are the static instances themselves; a season built anew with equal
        // lists would not match.
        if (season == Halloween)
        {
            Stage.Stars(canvas, 0, 170, 60);
            Stage.Moon(canvas, -90, 80, 44);
        }
        Stage.Hill(canvas, 174, season.Land[0], 12, 480, 2);
        // The tower is painted without sails, which are a picture of their own, merge_sails. The
        // second hill comes after tower and barn, so that it hides their feet.
        Stage.Layer(canvas, Shape.Corners(612, 220, 626, 142, 640, 128, 654, 142, 668, 220).Softened(6), Coral.Light, Coral.Deep);
        canvas.Fill(Shape.Round(632, 194, 16, 30, 8), Coral.Line);
        canvas.In(() => Barn(canvas), 86, 212, .9f);
        Stage.Hill(canvas, 208, season.Land[1], 5, 400, 5);
        canvas.Fill(Shape.Round(166, 192, 398, 7, 2), Cream);
        // Fifteen posts, at x 176 to 540, stand in front of the rail, which runs from 166 to 564
        // and so sticks out by 10 at both ends.
        for (var x = 176; x < 560; x += 26)
            Stage.Layer(canvas, Shape.Round(x, 180, 14, 50, 7), Cream, shadow: .12f);
        Stage.Hill(canvas, 540, season.Land[2], 16, 500, 1);
        Stage.Hill(canvas, 820, season.Land[3], 16, 460, 3);

        // The fixed seed gives the same scatter on every run. Each call to Next moves the sequence
        // on, so adding, dropping or reordering one shifts whatever is placed after it.
        var chance = new Random(3);
        for (var i = 0; i < 44; i++)
        {
            // Neighbours i and i + 1 form a pair, even to the left and odd to the right, and pairs
            // cycle through three lanes. Their distances from the middle are 336 to 347, 416 to
            // 475 and 496 to 555, which leaves the centre of the scene free.
            var away = 336 + i / 2 % 3 * 80 + chance.Next(i / 2 % 3 == 0 ? 12 : 60);
            var x = Stage.Middle + (i % 2 == 0 ? -away : away);
            var y = 290 + i * 15 + chance.Next(20);
            // Flowers take no random numbers, while tokens take two each for size and turn. The
            // summer scatter therefore differs from the one that the two other seasons share.
            if (season == Summer)
                Flower(canvas, x, y, i % 3 == 0 ? Glazes.Pink.Light : White);
            else
                icons.Draw(canvas, season.Token, x, y, 24 + chance.Next(10), turn: chance.Next(-25, 25));
        }
    }

    static void Flower(SKCanvas canvas, float x, float y, SKColor petals)
    {
        // Five steps of 72 degrees close the circle, and the -90 turns the first petal to the top.
        // The honey disc goes on last, to cover the place where the petals meet.
        for (var i = 0; i < 5; i++)
            canvas.Disc(x + Shape.At(i * 72 - 90, 5).X, y + Shape.At(i * 72 - 90, 5).Y, 4, petals);
        canvas.Disc(x, y, 3, Honey.Light);
    }

    /// <summary>
    /// The origin is the middle of the ground line and the walls rise to negative y, so Farm places
    /// the barn by its foot and can scale it without lifting it off the ground.
    /// </summary>
    static void Barn(SKCanvas canvas)
    {
        Stage.Layer(canvas, Shape.Svg("M-58 0 V-56 L-38 -92 L0 -110 L38 -92 L58 -56 V0Z"), Coral.Base);
        canvas.Line(Shape.Svg("M-64 -50 L-40 -94 L0 -113 L40 -94 L64 -50"), Cream, 9);
        canvas.Fill(Shape.Round(-24, -50, 48, 50, 0), Coral.Deep);
        canvas.Line(Shape.Svg("M-24 0 V-50 H24 V0 L-24 -50 M24 -50 L-24 0"), Cream, 4);
        canvas.Disc(0, -78, 10, Cream);
    }

    static void Sails(SKCanvas canvas)
    {
        // The blades are 90 degrees apart, at 40, 130, 220 and 310. The hub is the origin and thus
        // the middle of the square picture, so turning the whole picture turns the sails about
        // their hub.
        for (var i = 0; i < 4; i++)
            canvas.Outlined(Shape.Corners(-2, -6, -5, -46, 12, -44, 6, -8).Turned(i * 90 + 40), Cream, Clay, 1.2f);
        canvas.Outlined(Shape.Circle(0, 0, 5), Glazes.Wood.Base, Glazes.Wood.Line, 1.2f);
    }

    /// <summary>A frame: the tiles show through it.</summary>
    static void Bed(SKCanvas canvas)
    {
        var wood = Glazes.Wood;
        var frame = Shape.Round(0, 0, 620, 816, 30);
        var soil = Shape.Round(16, 16, 588, 784, 16);
        // The clip is a larger area, 40 or more beyond the frame, with the soil cut out. It keeps
        // the shadow outside the frame but leaves the middle transparent; clipping to the frame
        // alone would cut that shadow off. The inner shadow is drawn after the clip has ended,
        // since it falls on the soil.
        canvas.Clipped(Shape.Round(-40, -40, 700, 900, 0).Without(soil), () =>
        {
            canvas.Shadow(frame, 8, 16, .4f);
            canvas.Outlined(frame, Ink.Down(0, 816, wood.Base, wood.Deep), wood.Line, 2);
        });
        canvas.InnerShadow(soil, 4, 10, .35f);
    }

    static void Bar(SKCanvas canvas)
    {
        // The shadow's band runs on to 130, past the bar's foot at 110, so that only its upper
        // edge shows.
        canvas.Shadow(Stage.Band(6, 130), -2, 6, .35f);
        canvas.Fill(Stage.Band(6, 110), Ink.Down(6, 110, Glazes.Wood.Light, Glazes.Wood.Base, Glazes.Wood.Base));
        foreach (var y in (float[])[40, 76])
            canvas.Fill(Stage.Band(y, y + 2), Glazes.Wood.Deep.Fade(.4f));
    }

    static void Key(SKCanvas canvas)
    {
        Stage.Layer(canvas, Shape.Circle(76, 76, 76), White, shadow: .4f);
        // The green face is 8 narrower than the white disc at each side and its middle sits 4
        // higher, which leaves room for the lip below it.
        Stage.Clay(canvas, Shape.Oval(76, 72, 68, 65), Leaf, 8, 0);
        canvas.Glint(76, 72, 54, 5);
    }

    static void Selection(SKCanvas canvas)
    {
        var corners = Shape.Svg("M5 26 V15 Q5 5 15 5 H26 M72 5 H83 Q93 5 93 15 V26 M93 72 V83 Q93 93 83 93 H72 M26 93 H15 Q5 93 5 83 V72");
        // One path is stroked twice, 9 wide and then 5, so a white edge of 2 remains on either
        // side of the blue. The order matters, as the wider stroke would hide the narrower.
        canvas.Line(corners, White, 9);
        canvas.Line(corners, Sky.Base, 5);
    }

    static void GlowRing(SKCanvas canvas)
    {
        canvas.Ring(52, 52, 48, Honey.Base, 8);
        canvas.Ring(52, 52, 48, White, 4.5f);
        Stage.Sparkle(canvas, 16, 18, 14);
    }

    static void Padlock(SKCanvas canvas)
    {
        canvas.Outlined(Shape.Round(2, 2, 42, 34, 9), Ink.Down(2, 36, Honey.Light, Honey.Base), Honey.Line, 2);
        canvas.Disc(23, 16, 4.5f, Honey.Line);
        canvas.Line(23, 17, 23, 26, Honey.Line, 4);
    }

    /// <summary>
    /// The bow is a picture apart from the padlock's body. The dark stroke of 9 under the silver
    /// one of 5 leaves an outline of 2.
    /// </summary>
    static void Shackle(SKCanvas canvas, SKPath bow)
    {
        canvas.Line(bow, Glazes.Silver.Line, 9);
        canvas.Line(bow, Glazes.Silver.Base, 5);
    }

    /// <summary>Two alike become the next.</summary>
    static void HowItWorks(SKCanvas canvas, Icons icons, string[] things)
    {
        // Two of tier 5 (index 4) stand side by side above one of tier 6 (index 5), and the short
        // strokes run inward and down from the pair to the result. The side, -1 or 1, mirrors both
        // positions and strokes.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.In(() => Thing(canvas, icons, things[4]), side * 30, -26, .42f);
            canvas.Line(side * 26, -2, side * 19, 8, Leaf.Base, 3.5f);
        }
        canvas.Line(Shape.Svg("M-6 -26 H6 M0 -32 V-20"), Leaf.Base, 4);
        Stage.Halo(canvas, 0, 26, 34, Honey.Light);
        canvas.In(() => Thing(canvas, icons, things[5]), 0, 26, .52f);
    }

    /// <summary>The largest crops, heaped in a crate.</summary>
    static void Harvest(SKCanvas canvas, Icons icons, string[] things)
    {
        (int Tier, float X, float Y, float Scale, float Turn)[] heap =
        [
            (9, 140, 120, 1.35f, -20), (10, 340, 122, 1.3f, 14), (12, 240, 124, 1.9f, 0), (7, 130, 194, 1.1f, -8), (8, 352, 190, 1.15f, 6),
        ];
        // Tiers count from 1 and the list from 0, so tier 12 is index 11, the last. The order of
        // the heap is its depth: 9 and 10 lie at the back, 7 and 8 in front.
        foreach (var (tier, x, y, scale, turn) in heap)
            canvas.In(() => Thing(canvas, icons, things[tier - 1]), x, y, scale, turn);
        // The crates come after the heap and hide its lower part. At a scale of 1.9 each is about
        // 179 wide, so the left one ends at 241 and the right one starts at 239, and they read as
        // one long crate.
        foreach (var x in (float[])[152, 328])
            canvas.In(() => Crate(canvas, isHalf: true), x, 186, 1.9f);
        canvas.In(() => Sack(canvas, icons), 66, 256, 1.15f, -8);
        canvas.In(() => Thing(canvas, icons, Fowl[3]), 420, 266, .95f);
    }

    static void Bundle(SKCanvas canvas, Icons icons)
    {
        foreach (var side in (int[])[-1, 1])
            canvas.In(() => Sack(canvas, icons), 240 + side * 130, 200, 1.8f, side * 10);
        // The large sack is painted after the two at its sides, so it overlaps their inner edges.
        canvas.In(() => Sack(canvas, icons), 240, 164, 2.8f);
        // The angle is simply x times 3, which turns the seeds differently without a list of
        // angles: 96 gives 288 degrees, 148 gives 444, the same as 84.
        foreach (var (x, y) in ((float, float)[])[(96, 290), (148, 298), (336, 298), (392, 288)])
            canvas.In(() => Thing(canvas, icons, Seed), x, y, .55f, x * 3);
    }

    static void BundleBanner(SKCanvas canvas, Icons icons)
    {
        // The card is 152 high and its lip takes the other 8 of the picture's 160. The rays reach
        // 260 from the sack's middle, far beyond the card, and have to be clipped to it.
        var card = Shape.Round(0, 0, 620, 152, 32);
        Stage.Clay(canvas, card, Honey, 8);
        canvas.Clipped(card, () => Stage.Rays(canvas, 96, 76, 260, White));
        canvas.In(() => Sack(canvas, icons), 96, 74, 1.35f, -6);
    }

    /// <param name="Token">Hangs on the title, and lies about in the fields.</param>
    /// <param name="Land">From far to near.</param>
    sealed record Season(string Suffix, string[] Things, string Token, SKColor Sky, SKColor Horizon, SKColor[] Land);
}
