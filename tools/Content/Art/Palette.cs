namespace Orbolo.Content.Art;

/// <summary>A solid colour as a button, disc or ribbon needs it.</summary>
/// <param name="Deep">The lip below the face.</param>
/// <param name="Line">The outline of text and marks on it.</param>
sealed record Tone(string Name, SKColor Light, SKColor Base, SKColor Deep, SKColor Line);

/// <summary>A bubble's colour.</summary>
/// <param name="Light">The focus of light in the upper left.</param>
/// <param name="Deep">The rim.</param>
/// <param name="Glow">Light that comes through the glass at the foot.</param>
sealed record Glass(string Name, SKColor Light, SKColor Base, SKColor Deep, SKColor Glow);

/// <summary>The colours of the game. There is no black: text, outlines and shadows have their own dark tones.</summary>
static class Palette
{
    public static readonly SKColor
        Ink = Hex(0x0F3F49), InkSoft = Hex(0x46696F), Shadow = Hex(0x42203A),
        White = SKColors.White, Cream = Hex(0xFFF8EB), CreamDim = Hex(0xFFEFD8), Sand = Hex(0xF8E3C6), SandDeep = Hex(0xE9C9A0),
        Clay = Hex(0xD9AE80),
        LagoonLight = Hex(0x2A9C9C), Lagoon = Hex(0x14747C), LagoonDeep = Hex(0x0B525C), LagoonDark = Hex(0x073640), Mint = Hex(0xBFEBE4);

    public static readonly Tone
        Leaf = new("leaf", Hex(0x86DB5B), Hex(0x43B649), Hex(0x23823C), Hex(0x14602F)),
        Honey = new("honey", Hex(0xFFD75A), Hex(0xFFB020), Hex(0xD97B08), Hex(0x9A4C00)),
        Coral = new("coral", Hex(0xFF9478), Hex(0xF9594F), Hex(0xC22F3C), Hex(0x8C1A2F)),
        Sky = new("sky", Hex(0x7FDCFA), Hex(0x2DAAEB), Hex(0x1675B8), Hex(0x0D4F86)),
        Grape = new("grape", Hex(0xC08BF5), Hex(0x8D50DC), Hex(0x5F2BA8), Hex(0x431880)),
        Plain = new("plain", White, CreamDim, Clay, InkSoft),
        Off = new("off", Hex(0xE2E2DC), Hex(0xCBCEC9), Hex(0xA5ADA9), Hex(0x7F8D8C));

    /// <summary>The tones that carry a meaning: go, reward, hard, social, premium.</summary>
    public static readonly Tone[] Bright = [Leaf, Honey, Coral, Sky, Grape];

    public static readonly Glass
        Red = new("red", Hex(0xFF7A70), Hex(0xE8243C), Hex(0x9E0A2C), Hex(0xFF8658)),
        Green = new("green", Hex(0x9DEE70), Hex(0x38BC3E), Hex(0x0E7A3C), Hex(0xC2F56E)),
        Blue = new("blue", Hex(0x7FB2FF), Hex(0x2670FA), Hex(0x1440AE), Hex(0x66CCFF)),
        Orange = new("orange", Hex(0xFFB65C), Hex(0xFF8412), Hex(0xC24A00), Hex(0xFFC95C)),
        Pink = new("pink", Hex(0xFFB9DF), Hex(0xFF72B6), Hex(0xC9347F), Hex(0xFFC2D8)),
        SkyBlue = new("sky", Hex(0xA8F1FF), Hex(0x38CDF5), Hex(0x0A86BE), Hex(0xA6FFF2)),
        Yellow = new("yellow", Hex(0xFFEE8A), Hex(0xFFCF1F), Hex(0xD08600), Hex(0xFFF59A)),
        Purple = new("purple", Hex(0xCE97FA), Hex(0x9232D4), Hex(0x551090), Hex(0xE58CFF));

    /// <summary>The eight colours of the board, in their fixed order.</summary>
    public static readonly Glass[] Glasses = [Red, Green, Blue, Orange, Pink, SkyBlue, Yellow, Purple];

    public static SKColor Hex(uint rgb) => new(0xFF000000 | rgb);

    /// <summary>The colour with an opacity from 0 to 1.</summary>
    public static SKColor Fade(this SKColor color, float opacity) => color.WithAlpha((byte)MathF.Round(255 * opacity));

    /// <summary>The way from this colour to another, from 0 to 1.</summary>
    public static SKColor To(this SKColor from, SKColor to, float way)
    {
        return new(Mix(from.Red, to.Red), Mix(from.Green, to.Green), Mix(from.Blue, to.Blue), Mix(from.Alpha, to.Alpha));

        byte Mix(byte a, byte b) => (byte)MathF.Round(a + (b - a) * way);
    }
}
