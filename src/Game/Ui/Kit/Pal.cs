namespace Orbolo;

/// <summary>The colours of the interface. Screens use these and no others.</summary>
public static class Pal
{
    /// <summary>Texts, and quiet labels.</summary>
    public static readonly Tint Ink = Tint.Hex(0x0F3F49), InkSoft = Tint.Hex(0x46696F);

    public static readonly Tint White = Tint.White;

    /// <summary>Screens and panels.</summary>
    public static readonly Tint Cream = Tint.Hex(0xFFF8EB), CreamDim = Tint.Hex(0xFFEFD8);

    /// <summary>Wells, and the lips of cards and panels.</summary>
    public static readonly Tint Sand = Tint.Hex(0xF8E3C6), SandDeep = Tint.Hex(0xE9C9A0), Clay = Tint.Hex(0xD9AE80);

    /// <summary>Bars, from light to dark; the darkest is the curtain.</summary>
    public static readonly Tint LagoonLight = Tint.Hex(0x2A9C9C), Lagoon = Tint.Hex(0x14747C), LagoonDeep = Tint.Hex(0x0B525C),
        LagoonDark = Tint.Hex(0x073640);

    /// <summary>Labels on lagoon.</summary>
    public static readonly Tint Mint = Tint.Hex(0xBFEBE4);
}

/// <summary>What a colour says.</summary>
public enum Tone
{
    /// <summary>Go, buy, chosen.</summary>
    Green,

    /// <summary>Reward, stars, coins.</summary>
    Yellow,

    /// <summary>Titles, hard, leave.</summary>
    Red,

    /// <summary>Friends, counts.</summary>
    Blue,

    /// <summary>Super hard, premium.</summary>
    Purple,

    /// <summary>Everything else.</summary>
    Plain,
}

static class Tones
{
    static readonly (string Picture, string Material, uint Line)[] looks =
    [
        ("leaf", "Green", 0x14602F), ("honey", "Yellow", 0x9A4C00), ("coral", "Red", 0x8C1A2F),
        ("sky", "Blue", 0x0D4F86), ("grape", "Purple", 0x431880), ("plain", "Ink", 0x0F3F49),
    ];

    /// <summary>How the kit's pictures in this colour are called: "leaf" in "button_leaf_88".</summary>
    internal static string Picture(this Tone tone) => looks[(int)tone].Picture;

    /// <summary>The colour of outlines.</summary>
    internal static Tint Line(this Tone tone) => Tint.Hex(looks[(int)tone].Line);

    /// <summary>What white letters on this colour are written with; on plain ones the letters are dark.</summary>
    internal static Material Letters(this Tone tone) =>
        Assets.Load<Material>(tone == Tone.Plain ? "Letters_Ink" : $"MikadoBold_Normal_{looks[(int)tone].Material}_Outline_Shadow_Thick")!;
}
