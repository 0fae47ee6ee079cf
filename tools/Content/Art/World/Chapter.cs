namespace Orbolo.Content.Art;

/// <summary>The colours of a landscape: sky, four layers of paper from far to near, tree crowns.</summary>
sealed record Chapter(SKColor SkyTop, SKColor SkyLow, SKColor[] Land, SKColor Crown, SKColor CrownLight)
{
    public static readonly Chapter Orchard = new(Palette.Hex(0xFFF9EC), Palette.Hex(0xFFE8C8),
        [Palette.Hex(0xEDEDBC), Palette.Hex(0xCBE8A4), Palette.Hex(0xA0D995), Palette.Hex(0x6DC294)],
        Palette.Hex(0x3FA37A), Palette.Hex(0x63C08A));

    /// <summary>A crown that stands far off: it fades into the land behind it.</summary>
    public (SKColor Crown, SKColor Light) Faded(float way) => (Crown.To(Land[1], way), CrownLight.To(Land[1], way));
}
