/*
 * Makes one aim dot for each glass colour and one for each special shot, all through Dot, so they
 * differ only in name, fill and rim.
 */
namespace Orbolo.Content.Art;

/// <summary>The dots of the aim line, in the colour or the manner of what is loaded.</summary>
static class AimDots
{
    public static IEnumerable<Picture> Pictures() =>
    [
        .. Palette.Glasses.Select(glass => Dot($"obj_guideline_{glass.Name}", glass.Base, glass.Deep)),
        Dot("obj_guideline", Palette.Cream, Palette.InkSoft),
        Dot("obj_guideline_bomb", Palette.Hex(0x34397E), Palette.Hex(0x161A48)),
        Dot("obj_guideline_beam", Palette.Coral.Light, Palette.Coral.Deep),
        Dot("obj_guideline_superbeam", Palette.Hex(0xFFE45A), Palette.Hex(0xE8452E)),
        Dot("obj_guideline_lightning", Palette.Hex(0xFFD84A), Palette.Hex(0x3E1A66)),
        Dot("obj_guideline_lightning_mini", Palette.Hex(0x8CF2FF), Palette.Hex(0x0A4A68)),
        Dot("obj_guideline_rainbow", Ink.Around(9, 9, Helpers.RainbowColors), Palette.White),
    ];

    /// <summary>
    /// Discs of 9, 7 and 5 leave a white and a dark ring, each 2 wide. A gradient fill must be
    /// centred on (9, 9), as the rainbow's is.
    /// </summary>
    static Picture Dot(string name, Ink fill, SKColor rim) => new(name, 18, 18, canvas =>
    {
        canvas.Disc(9, 9, 9, Palette.White);
        canvas.Disc(9, 9, 7, rim);
        canvas.Disc(9, 9, 5, fill);
    });
}
