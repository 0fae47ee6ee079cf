namespace Orbolo.Engine;

/// <summary>
/// Materials for texts. They hold numbers that a <see cref="Label"/> reads, each a part of the font size, so one material
/// serves texts of any size, and texts with different materials are still drawn together.
/// </summary>
public static class FontMaterial
{
    /// <summary>The widest outline that glyphs have room for.</summary>
    public const float WidestOutline = .17f;

    /// <summary>Multiplied with the text's colour, at the top and at the foot of the capitals.</summary>
    public const string Face = "face", Foot = "foot";

    public const string Outline = "outline", OutlineColour = "outlineColour";

    /// <summary>The outline is drawn once more this far below.</summary>
    public const string Drop = "drop", DropColour = "dropColour", DropSoftness = "dropSoftness";

    internal static readonly Material Plain = new("Text", Shader.Get("text"));

    public static Material Make(string name) => new(name, Plain.Shader);

    /// <summary>Letters with an outline that is drawn again a little below, which makes them look thick.</summary>
    public static Material Outlined(string name, Tint line, float outline = .11f, float drop = .07f) =>
        Make(name).Set(Outline, outline).Set(OutlineColour, line).Set(Drop, drop).Set(DropColour, line);
}
