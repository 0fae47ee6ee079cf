/*
 * Draws the art of the season pass as three atlases: single icons, the gift boxes split into tops
 * and bottoms, and one landscape for each entry of Themes. The entry points only list pictures,
 * and the drawing sits in the callbacks they hand over. MakeScenes paints one fixed composition
 * and takes just the colours and the icon from the theme, so a new theme is a new row. Key draws
 * round the origin in its own units, and KeyIcon turns and scales it to the radius its caller
 * wants.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The key of the pass, its chests, and a dusk for each of its themes.</summary>
static class SeasonPassArt
{
    /// <summary>
    /// The depth to which the sky's gradient runs. The hills start higher, at 318 and 344, so they
    /// overlap its lower end.
    /// </summary>
    const float Horizon = 370;

    /// <summary>The colours are those of the zenith, the horizon and the land; the icon stands about on the hills.</summary>
    static readonly (string Name, uint Zenith, uint Glow, uint Land, string Icon)[] Themes =
    [
        ("", 0x35197A, 0xFFA99A, 0x6A30B0, "icons/castle"),
        ("_valentine", 0x8E1C58, 0xFFC2D8, 0xD8487E, "icons/rose"),
        ("_patrick", 0x0E5A48, 0xD8F59A, 0x2E9A4A, "icons/clover"),
        ("_spring", 0x3A9AD8, 0xFFE0EC, 0x58B860, "icons/cherry_blossom"),
        ("_easter", 0x7A66D8, 0xFFF0C0, 0x6CC46A, "icons/egg"),
        ("_western", 0x8A3420, 0xFFD27A, 0xC0702E, "1f335"),
        ("_summer", 0x1478C8, 0xC8F6F0, 0xE8BC6A, "icons/island"),
        ("_christmas", 0x14286A, 0x8AC0F0, 0xC8DCF4, "icons/christmas_tree"),
        ("_fireworks", 0x101C58, 0xE8607A, 0x283C8C, "icons/firecracker"),
        ("_music", 0x3A1070, 0xFF7AC0, 0x58209A, "icons/guitar"),
        ("_arcade", 0x180C50, 0x40D8E8, 0x4028A0, "icons/ufo"),
        ("_starlight", 0x0A1240, 0x6A7AE8, 0x202C78, "icons/planet"),
        ("_halloween", 0x200C40, 0xFF8A3A, 0x40205C, "icons/pumpkin"),
        ("_spiders", 0x140C30, 0x8AD060, 0x30204C, "icons/spider"),
        ("_sweets", 0x40105A, 0xFF9A6A, 0x68287A, "icons/candy"),
        ("_harvest", 0x7A2C28, 0xFFD080, 0xB8642A, "icons/maple_leaf"),
        ("_orchard", 0x8A4420, 0xFFE6A0, 0x8A9A30, "icons/apple"),
        ("_chestnuts", 0x5A2838, 0xFFB870, 0x8A4A28, "icons/chestnut"),
        ("_newyear", 0x101040, 0xE8B860, 0x302870, "icons/party"),
        ("_football", 0x144A98, 0xB8E8FF, 0x2E9A4A, "icons/football"),
    ];

    [Found]
    public static Atlas Make(Icons icons) => new("SeasonPass",
    [
        new("pass_key", 300, 300, canvas => canvas.In(() => KeyIcon(canvas, 150), 150, 148)),
        new("pass_open_lock", 300, 300, canvas => icons.Draw(canvas, "icons/open_lock", 150, 150, 270)) { Density = 1 },
        new("pass_rings", 96, 166, Rings) { Overhang = 0, Density = 1 },
        ChestArt.Icon("pass_endless_chest", new(Grape, Yellow), icons, 200),
        ChestArt.Icon("obj_rewardbox_free_s", new(Sky, Yellow)),
        ChestArt.Icon("obj_rewardbox_red_s", new(Coral, Blue)),
        ChestArt.Icon("obj_rewardbox_green_s", new(Leaf, Red)),
        ChestArt.Icon("obj_rewardbox_purple_s", new(Grape, Pink)),
        ChestArt.GiftIcon("obj_rewardbox_easter_free", Leaf, Honey),
        ChestArt.GiftIcon("obj_rewardbox_easter_red", Coral, Honey),
        ChestArt.GiftIcon("obj_rewardbox_easter_blue", Sky, Honey),
        ChestArt.GiftIcon("obj_rewardbox_easter_purple", Grape, Honey),
    ]);

    /// <summary>
    /// Crosses two looks with four papers, which makes eight boxes. The look gives the band and the
    /// first half of the name, the box gives the paper and the end, as in
    /// obj_rewardbox_freecoin_top_red.
    /// </summary>
    [Found]
    public static Atlas MakeBoxes() => new("SeasonPassBoxes",
    [
        .. from look in ((string Name, Tone Band)[])[("freecoin", Glazes.Gold), ("easter", Glazes.Pink)]
           from box in ((string Name, Tone Paper)[])[("free", Leaf), ("red", Coral), ("blue", Sky), ("purple", Grape)]
           from part in ChestArt.GiftParts(
               $"obj_rewardbox_{look.Name}_top_{box.Name}", $"obj_rewardbox_{look.Name}_bottom_{box.Name}", box.Paper, look.Band)
           select part,
    ]);

    /// <summary>
    /// The theme's name is the suffix of the picture's, so the first row, with its empty name,
    /// becomes plain pass_scene.
    /// </summary>
    [Found]
    public static Atlas MakeScenes(Icons icons) => new("SeasonPassScenes",
    [
        .. Themes.Select(theme => Stage.Scene("pass_scene" + theme.Name, 420, canvas =>
        {
            var land = Hex(theme.Land);
            Stage.Sky(canvas, Horizon, Hex(theme.Zenith), Hex(theme.Zenith).To(Hex(theme.Glow), .4f), Hex(theme.Glow));
            Stage.Stars(canvas, 0, 230, 70, seed: 4);
            // The far hill takes 35% of the glow, which sets it back in the haze behind the pure
            // land colour of the near one.
            Stage.Hill(canvas, 318, land.To(Hex(theme.Glow), .35f), 16, 430, 1.2f, .1f);
            // Icons are placed by their middle, so 340 - size * .42 puts the lower edge at 340 +
            // size * .08. At size 130 that is 350.4, below the near hill's 344. That hill must
            // therefore be drawn afterwards, to cover the feet.
            foreach (var (x, size) in ((float, float)[])[(-150, 130), (44, 84), (676, 104), (860, 130)])
                icons.Draw(canvas, theme.Icon, x, 340 - size * .42f, size);
            Stage.Hill(canvas, 344, land, 8, 520, 3.6f, .04f);
        }) with { Density = 1 }),
    ]);

    /// <summary>White rings for the tracks, to be tinted. They meet where the picture is repeated.</summary>
    static void Rings(SKCanvas canvas)
    {
        // Rings at the corners are cut to quarters, which join into whole rings when the picture
        // repeats. From the centre to a corner is √(48² + 83²), about 95.9, nearly the width of
        // 96, so the rings stand evenly apart. A change to the picture's size has to be made here
        // too.
        foreach (var (x, y) in ((float, float)[])[(0, 0), (96, 0), (0, 166), (96, 166), (48, 83)])
            canvas.Ring(x, y, 38, White, 5);
    }

    /// <summary>The key aslant, in a square of twice this radius.</summary>
    internal static void KeyIcon(SKCanvas canvas, float radius) => canvas.In(() => Key(canvas), scale: .94f * radius / 150, turn: 38);

    /// <summary>A crowned bow that holds an orb.</summary>
    static void Key(SKCanvas canvas)
    {
        var key = Shape.United(
            Shape.Circle(0, -66, 58), Shape.Circle(-52, -66, 24), Shape.Circle(52, -66, 24), Shape.Circle(0, -120, 24),
            Shape.Round(-14, -20, 28, 176, 14), Shape.Round(0, 88, 56, 22, 8), Shape.Round(0, 122, 66, 24, 8));
        // The darker copy, moved by 4 and 7 and drawn first, shows past the edge as the key's
        // thickness.
        canvas.Outlined(key.Moved(4, 7), Honey.Deep, Honey.Line, 5);
        canvas.Outlined(key, Ink.Down(-140, 156, Honey.Light, Honey.Base), Honey.Line, 4);
        Stage.Clay(canvas, Shape.Round(-26, -8, 52, 17, 9), Honey, 5);
        Stage.Clay(canvas, Shape.Round(-21, 15, 42, 12, 6), Honey, 5);
        canvas.Line(-4, 44, -4, 112, White.Fade(.75f), 6);
        // The dark disc of 44 leaves a rim of 5 round the orb of 39 that is laid on it last.
        canvas.Disc(0, -66, 44, Honey.Deep);
        foreach (var (x, y) in ((float, float)[])[(-60, -66), (60, -66), (0, -127)])
            canvas.In(() => GlassArt.Orb(canvas, SkyBlue), x, y, 9);
        // Turned back by the 38 degrees that KeyIcon adds, so that the big orb stands upright in
        // the slanted key. The two angles must change together.
        canvas.In(() => GlassArt.Orb(canvas, Purple), 0, -66, 39, turn: -38);
    }
}
