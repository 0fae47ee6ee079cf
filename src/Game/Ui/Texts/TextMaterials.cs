namespace Orbolo;

/// <summary>The looks of texts that screens ask for by name: white with an outline in the tone of the button below.</summary>
static class TextMaterials
{
    const string Prefix = "MikadoBold_Normal_";

    /// <summary>The outline that goes with each colour.</summary>
    static readonly (string Colour, uint Line)[] lines =
    [
        ("Green", 0x14602F), ("Blue", 0x0D4F86), ("Red", 0x8C1A2F), ("Yellow", 0x9A4C00), ("Purple", 0x431880), ("Gray", 0x6C7C7E),
        ("Ink", 0x073640),
    ];

    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void Register()
    {
        foreach (var (colour, line) in lines)
        {
            Define($"{colour}_Outline_Shadow_Thick", line, outline: .11f, drop: .07f);
            Define($"{colour}_Outline_Shadow_Thin", line, outline: .08f, drop: .05f);
        }
        // White letters in a dark ink, so that the same letters can turn white on a button that is switched off.
        Materials.Define("Letters_Ink", static () => FontMaterial.Make("Letters_Ink").Set(FontMaterial.Face, Pal.Ink));
        Materials.Define(Prefix + "White_Normal", () => FontMaterial.Make(Prefix + "White_Normal"));
    }

    static void Define(string look, uint line, float outline, float drop) =>
        Materials.Define(Prefix + look, () => FontMaterial.Outlined(Prefix + look, Tint.Hex(line), outline, drop));
}
