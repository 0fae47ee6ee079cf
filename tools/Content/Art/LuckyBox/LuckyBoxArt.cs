/*
 * Builds two atlases for a gift-box booth: one holds the scene, its sign, the shelf and the box
 * bodies and lids as separate pictures, the other the gift icons. The skins table drives bodies,
 * lids and icons alike, so the skin at index 0 gives the pictures numbered 1, and reordering the
 * table recolours them under the same names.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>A booth with pink drapes, its shelves, and the gift boxes of three days.</summary>
static class LuckyBoxArt
{
    const float BoxSize = 176;

    static readonly (Tone Paper, Tone Band)[] Skins = [(Sky, Glazes.Silver), (Glazes.Pink, Glazes.Gold), (Grape, Glazes.Gold)];

    [Found]
    public static Atlas MakeBooth() => new("LuckyBoxBooth",
    [
        Stage.Scene("luckybox_scene", 1200, Booth),
        new("luckybox_marquee", 500, 120, canvas => Stage.Marquee(canvas, Grape)),
        new("luckybox_shelf", 596, 32, canvas => Stage.Clay(canvas, Shape.Round(2, 2, 592, 22, 11), Glazes.Wood, 6, 0)),
        .. Skins.Select((skin, index) => Part($"luckybox_body{index + 1}", canvas => ChestArt.GiftBody(canvas, skin.Paper, skin.Band))),
        .. Skins.Select((skin, index) => Part($"luckybox_lid{index + 1}", canvas => ChestArt.GiftLid(canvas, skin.Paper, skin.Band))),
    ]);

    [Found]
    public static Atlas MakeGifts() =>
        new("LuckyBox", [.. Skins.Select((skin, index) => ChestArt.GiftIcon($"luckybox_gift{index + 1}", skin.Paper, skin.Band, 200))]);

    /// <summary>
    /// Puts the origin at the middle of the picture and 95% of the way down, at (88, 167.2), and
    /// scales by 176/226, about .78. Bodies and lids share this frame, so they keep their places
    /// relative to each other.
    /// </summary>
    static Picture Part(string name, Action<SKCanvas> draw) =>
        new(name, BoxSize, BoxSize, canvas => canvas.In(() => draw(canvas), BoxSize / 2, BoxSize * .95f, BoxSize / 226));

    static void Booth(SKCanvas canvas)
    {
        Stage.Sky(canvas, 1130, Hex(0x0B525C), Hex(0x14747C), Hex(0x0B525C));
        Stage.Halo(canvas, 360, 810, 520, Hex(0x3FC1C0), .8f);
        Stage.Rays(canvas, 360, 810, 700, White, .14f, 14);
        Stage.Stars(canvas, 500, 1100, 40, seed: 8);
        Stage.Drapes(canvas, Glazes.Pink, tie: 590);
        Stage.Awning(canvas, 110, Glazes.Pink.Base, Glazes.Pink.Light);
        // The floor starts 6 units above the foot of the sky at 1130, so no gap shows between
        // them. The deep strip must follow, as it lies on those same 6 units.
        canvas.Fill(Stage.Band(1124, 1200), Ink.Down(1124, 1200, Hex(0x8E2166), Hex(0x5C0F42)));
        canvas.Fill(Stage.Band(1124, 1130), Glazes.Pink.Deep);
    }
}
