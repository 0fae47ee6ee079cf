using System.Text.Json;

namespace Orbolo.Engine;

/// <summary>
/// What <c>fonts/NAME.font.json</c> holds: a typeface, the fonts that help out where it has no glyph, and the glyphs drawn in advance.
/// Written by the content build, read by the engine.
/// </summary>
/// <remarks>
/// Glyphs are distance fields as <see cref="GlyphField"/> makes them; glyphs that aren't listed are made the same way when first needed.
/// A page is one byte a pixel, row after row, without a header.
/// </remarks>
/// <param name="Face">The TTF file, beside the JSON file; HarfBuzz shapes with it. Or the name of another font, whose typeface and
/// glyphs this one shares.</param>
/// <param name="Fallbacks">Names of other font files, in the order in which they are asked.</param>
public sealed record FontFile(string Name, string Face, string[] Fallbacks, AtlasPage[] Pages, FontGlyph[] Glyphs)
{
    public static FontFile Read(Stream json) =>
        JsonSerializer.Deserialize(json, ContentJson.Default.FontFile) ?? throw new InvalidDataException("The font file is empty.");

    public void Write(Stream json) => JsonSerializer.Serialize(json, this, ContentJson.Default.FontFile);
}

/// <summary>A glyph on a page.</summary>
/// <param name="Id">The glyph's number in the typeface, as HarfBuzz gives it.</param>
/// <param name="Left">From the pen to the left edge of the field, in pixels of the master size.</param>
/// <param name="Top">From the baseline up to the upper edge of the field.</param>
public sealed record FontGlyph(int Id, int Page, int X, int Y, int Width, int Height, int Left, int Top);
