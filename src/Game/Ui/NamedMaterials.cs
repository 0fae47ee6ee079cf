namespace Orbolo;

/// <summary>The materials that screens ask for by name: outlined texts in the tones of the buttons, and grey for what can't be used.</summary>
static class NamedMaterials
{
    const string Prefix = "MikadoBold_Normal_";

    /// <summary>The outline that goes with each colour.</summary>
    static readonly (string Colour, uint Line)[] lines =
    [
        ("Green", 0x14602F), ("Blue", 0x0D4F86), ("Red", 0x8C1A2F), ("Yellow", 0x9A4C00), ("Purple", 0x431880), ("Gray", 0x7F8D8C),
    ];

    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void Register()
    {
        foreach (var (colour, line) in lines)
        {
            Materials.Add(FontMaterial.Outlined($"{Prefix}{colour}_Outline_Shadow_Thick", Tint.Hex(line)));
            Materials.Add(FontMaterial.Outlined($"{Prefix}{colour}_Outline_Shadow_Thin", Tint.Hex(line), outline: .08f, drop: .05f));
        }
        Materials.Add(FontMaterial.Make(Prefix + "White_Normal"));
        Materials.Add(new Material("GrayscaleUI", Shader.Get("grey")));
    }
}
