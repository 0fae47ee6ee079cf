/*
 * Paints the pictures of the market stall and gathers them in one atlas. Stall pairs names and
 * sizes with callbacks, and the paint methods run through those callbacks on the canvas they are
 * handed. Goods pass through Standing, which sets the origin near the lower edge because the
 * drawings in Vessels rise from their origin, and Treasure gives them a common size. Slab, Wall,
 * Awning and Sign measure from the picture's upper left corner instead. The pictures share no
 * changing state.
 */
using static Orbolo.Content.Art.ChestArt;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.Market;

/// <summary>The market stall: its wall and awning, the slabs of its rows, and the treasure on them.</summary>
static class StoreArt
{
    /// <summary>
    /// The name ends the picture's name, so "red" with Coral becomes img_storebg_red, and one more
    /// entry here is enough for one more slab.
    /// </summary>
    static readonly (string Name, Tone Tone)[] slabs =
    [
        ("red", Coral), ("purple", Grape), ("blue", Sky), ("green", Leaf), ("teal", Teal), ("orange", Glazes.Orange),
        ("pink", Glazes.Pink), ("navy", Glazes.Navy),
    ];

    [Found]
    public static Atlas Stall(Icons icons) => new("Store",
        slabs.Select(slab => new Picture("img_storebg_" + slab.Name, 654, 297, canvas => Slab(canvas, slab.Tone)) { Density = 1.25f }),
        Enumerable.Range(1, 6).Select(size => Standing($"store_coins_{size}", 130, 84, 1, canvas => CoinPack(canvas, size))),
    [
        new Picture("store_wall", 72, 124, Wall) { Overhang = 0, Density = 1 },
        new Picture("store_awning", Stage.Width, 116, Awning) { Density = 1.25f, Pivot = new(.5f, 1) },
        new Picture("store_sign", 280, 90, Sign),
        new Picture("store_row_light", 146, 87, RowLight),
        new Picture("store_no_ads", 84, 84, canvas => NoAds(canvas, icons)),
        Standing("store_free_gift", 84, 80, .34f, canvas => Gift(canvas, Sky, Gold)),
        Standing("icon_coin_0000", 172, 140, 1, canvas => Coins.Pile(canvas, 0, 0, 172, 118, 27, 4)),
        Seal("img_badge_red", 84, Coral),
        Seal("img_badge_red_l", 112, Coral),
        Seal("img_badge_megasale", 124, Grape),
        Treasure("icon_popbundle", 1, canvas => Coins.Pack(canvas, 0, -14, 42, 3)),
        Treasure("icon_greatbundle", .74f, Vessels.Sack),
        Treasure("icon_mghtybundle", .88f, Vessels.Barrel),
        Treasure("icon_superiobundle", .8f, canvas => Vessels.Chest(canvas, Coral, SkyBlue)),
        Treasure("icon_legendarybundle", .8f, Hoard),
        Treasure("icon_coin_seasonbundle", .58f, canvas => Vessels.LifeRing(canvas, icons)),
        Treasure("img_episodebundle", .5f, Vessels.Cup),
        Treasure("bundle_megasale", .52f, Vessels.Safe),
        Treasure("bundle_holiday", .6f, canvas => Vessels.Present(canvas, icons, Coral, "icons/party")),
        Treasure("bundle_daily", .96f, canvas => Vessels.Pouch(canvas, Coral)),
        Treasure("bundle_weekly", .56f, canvas => Vessels.ToolChest(canvas, icons, Sky)),
        Treasure("bundle_best", .8f, canvas => Vessels.Chest(canvas, Sky, Red)),
        Treasure("bundle_weekend", .56f, canvas => Vessels.Basket(canvas, icons)),
        Treasure("bundle_trio", .56f, Trio),
    ]);

    /// <summary>Something that stands on the origin, as a picture with its foot a little above the lower edge.</summary>
    public static Picture Standing(string name, float width, float height, float scale, Action<SKCanvas> draw) =>
        new(name, width, height, canvas =>
            canvas.In(() => draw(canvas), width / 2, height * .95f, scale)) { Density = width > 140 ? 1.5f : 2 };

    /// <summary>
    /// The origin lands at 125, 174.8, which leaves 9.2 units under the foot. The scale fits a
    /// vessel into the 250 width: a sack 300 wide takes 222 at .74.
    /// </summary>
    public static Picture Treasure(string name, float scale, Action<SKCanvas> draw) => Standing(name, 250, 184, scale, draw);

    static void Slab(SKCanvas canvas, Tone tone)
    {
        var body = Shape.Round(0, 0, 654, 290, 36);
        canvas.Shadow(body, 10, 14, .3f);
        canvas.Fill(body.Moved(0, 7), tone.Line);
        canvas.Fill(body, Ink.Down(0, 290, tone.Light.To(tone.Base, .45f), tone.Base, tone.Base.To(tone.Deep, .4f)));
        canvas.Rings(body, 44, White.Fade(.07f), 3);
        // The clip trims beams and band to the round corners. The band runs from 208 to 298, past
        // the body's end at 290, so it needs no rounding of its own.
        canvas.Clipped(body, () =>
        {
            canvas.Sunbeams(157, 110, 260, 12, White, .6f);
            canvas.Line(body, Ink.Down(0, 200, White.Fade(.55f), White.Fade(0)), 6);
            canvas.Fill(Shape.Round(0, 208, 654, 90, 0), tone.Deep);
        });
    }

    static void Wall(SKCanvas canvas)
    {
        canvas.Clear(Sand.To(CreamDim, .4f));
        // A ring on each corner leaves a quarter in the tile, so opposite edges match when it
        // repeats; the fifth sits at half of 72 and 124.
        foreach (var (x, y) in ((float, float)[])[(0, 0), (72, 0), (36, 62), (0, 124), (72, 124)])
            canvas.Ring(x, y, 29, SandDeep.Fade(.4f), 4);
    }

    static void Awning(SKCanvas canvas)
    {
        var stripes = Stage.Across(80)
            .Select(at => (at.Index, Shape: Shape.Svg("M-40 0H40V70A40 36 0 0 1 -40 70Z").Moved(at.X - Stage.Left, 0))).ToArray();
        // Shadows get a pass of their own, or a stripe's shadow would darken the neighbour painted
        // before it.
        foreach (var stripe in stripes)
            canvas.Shadow(stripe.Shape, 10, 14, .3f);
        foreach (var (index, shape) in stripes)
        {
            var cloth = index % 2 == 1 ? Coral : Plain with { Deep = SandDeep };
            // The quick change from Light to Base at .62 to .64 falls at y 68 to 70, where the
            // straight sides end and the round hem begins.
            canvas.Fill(shape, Ink.Down(6, 106, (0, cloth.Deep), (.4f, cloth.Base), (.62f, cloth.Light), (.64f, cloth.Base)));
        }
    }

    static void Sign(SKCanvas canvas)
    {
        var sign = Shape.Round(6, 6, 268, 78, 26);
        canvas.Shadow(sign, 8, 12, .4f);
        canvas.Line(sign, Gold.Line, 12);
        canvas.Outlined(sign, Ink.Down(6, 84, LagoonLight, Lagoon), Gold.Base, 4);
    }

    static void RowLight(SKCanvas canvas) => canvas.Fill(Shape.Round(0, 0, 300, 87, 24).Within(Shape.Circle(40, 44, 104)), Glaze.Sunlight);

    static void NoAds(SKCanvas canvas, Icons icons)
    {
        icons.Draw(canvas, "icons/video", 42, 42, 52);
        // One path holds the slash and two half circles, as its ends lie 65 apart, twice the
        // radius. Cord can then edge the whole path before colouring it, so no dark edge cuts
        // across a join.
        canvas.In(() => Vessels.Cord(canvas, "M-23 -23L23 23A32.5 32.5 0 0 1 -23 -23A32.5 32.5 0 0 1 23 23", Coral, 5), 42, 42);
    }

    static void CoinPack(SKCanvas canvas, int size)
    {
        // From size 4 on the pile's spans grow by 13 and 8 a step, so size 6 asks for 128 by 72 in
        // a picture of 130 by 84.
        if (size <= 3)
            Coins.Pack(canvas, 0, -4, 20, size);
        else
            Coins.Pile(canvas, 0, 0, 50 + size * 13, 24 + size * 8, 15, size);
    }

    static void Hoard(SKCanvas canvas)
    {
        Vessels.Chest(canvas, Grape, Purple);
        Coins.Pile(canvas, -104, 6, 110, 62, 20, 2);
        Coins.Pile(canvas, 106, 6, 104, 54, 20, 7);
    }

    static void Trio(SKCanvas canvas)
    {
        // The chest goes first and 60 units higher, so that the barrel and the pouch stand in
        // front of it.
        canvas.In(() => Vessels.Chest(canvas, Grape, Yellow), 20, -60, 1.1f);
        canvas.In(() => Vessels.Barrel(canvas), -126, -4);
        canvas.In(() => Vessels.Pouch(canvas, Coral), 146, 0, .9f);
    }

    /// <summary>
    /// The seal is drawn about the origin in units of a 100 wide square, then centred and scaled,
    /// so at size 84 the white outline of 3 comes out about 2.5 wide.
    /// </summary>
    static Picture Seal(string name, float size, Tone tone) => new(name, size, size, canvas => canvas.In(() =>
    {
        var seal = Glaze.Scalloped(39, 14, 9.5f);
        canvas.Shadow(seal, 5, 10, .35f);
        canvas.Outlined(seal, Ink.Down(-50, 50, tone.Light, tone.Base, tone.Base), White, 3);
        canvas.Ring(0, 0, 39, White.Fade(.4f), 1.6f);
    }, size / 2, size / 2, size / 100));
}
