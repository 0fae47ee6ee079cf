namespace Orbolo.Content.Art;

/// <summary>The tones that events have besides those of the palette.</summary>
static class Glazes
{
    public static readonly Tone
        Orange = Of("orange", 0xFFB65C, 0xFF8412, 0xD15A04, 0x8A3400),
        Pink = Of("pink", 0xFFB0D6, 0xFF6FAE, 0xCB3380, 0x8E1C58),
        Teal = Of("teal", 0x5FD0C4, 0x2A9C9C, 0x14747C, 0x0B525C),
        Navy = Of("navy", 0x7FA2FF, 0x3F63DD, 0x27399E, 0x182468),
        Wood = Of("wood", 0xE6AC6E, 0xC9834A, 0x96552E, 0x63341C),
        Gold = Of("gold", 0xFFEE96, 0xFFC233, 0xD9860C, 0x9A4C00),
        Silver = Of("silver", 0xFFFFFF, 0xCBD8E6, 0x8CA0B8, 0x51657F),
        Bronze = Of("bronze", 0xFFC99A, 0xE58E4E, 0xB05E2A, 0x7A3A18);

    /// <summary>Skies after sunset.</summary>
    public static readonly SKColor
        Night = Palette.Grape.Line.To(Palette.Sky.Line, .45f),
        Midnight = Night.To(Palette.LagoonDark, .55f);

    /// <summary>The key colours that have a ribbon here, and not in the kit.</summary>
    public static readonly Tone[] Keys = [Orange, Pink, Teal, Navy, Wood];

    public static Tone Of(string name, uint light, uint body, uint deep, uint line) =>
        new(name, Palette.Hex(light), Palette.Hex(body), Palette.Hex(deep), Palette.Hex(line));
}
