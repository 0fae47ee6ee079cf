/*
 * Makes the build step that turns one typeface into pages of distance fields. Bake picks the glyph
 * ids, makes their fields in parallel, packs them with PagePacker and writes a file of raw bytes
 * for each page, a copy of the typeface and a JSON description. Glyphs and spots share one index,
 * so neither may be reordered alone.
 */
using System.Text;

namespace Orbolo.Content;

/// <summary>Draws the common glyphs of a typeface as distance fields and writes them beside the typeface itself.</summary>
static class FontBaker
{
    const int PageSize = 1024;

    /// <summary>The typefaces of Arabic and Thai have fewer glyphs than this. Shaping chooses among them, so all are drawn.</summary>
    const int FewGlyphs = 500;

    public static Step ToStep(FontSource font) => new($"font {font.Name}", [font.Path], folder => Bake(font, Path.Combine(folder, "fonts")))
    {
        // The path is blanked so that the recipe doesn't depend on where the checkout lies; the
        // typeface's content counts as a source. Other drawn characters or fallbacks still bake
        // the font anew.
        Recipe = Code.RecipeOf("Fonts/FontBaker.cs", "Engine/GlyphField.cs")
            + System.Text.Json.JsonSerializer.Serialize(font with { Path = "" }),
    };

    static void Bake(FontSource source, string folder)
    {
        Directory.CreateDirectory(folder);
        using var face = SKTypeface.FromFile(source.Path) ?? throw new ContentException(source.Path, 1, "this is no font that can be read");
        using var all = GlyphField.Font(face);
        // Id 0 stands for a character that the typeface lacks.
        var ids = source.Drawn.EnumerateRunes().Select(rune => all.GetGlyph(rune.Value)).Where(id => id != 0).Distinct().Order().ToArray();
        if (ids.Length > 0 && face.GlyphCount < FewGlyphs)
            ids = [.. Enumerable.Range(1, face.GlyphCount - 1).Select(id => (ushort)id)];
        // AsOrdered keeps the order of the ids, so packing gets the same input on each run. Glyphs
        // without a field drop out before they get a spot.
        var glyphs = ids.AsParallel().AsOrdered().Select(id =>
        {
            using var font = GlyphField.Font(face);
            return (Id: id, Field: GlyphField.Make(font, id));
        }).Where(glyph => glyph.Field != null).Select(glyph => (glyph.Id, Field: glyph.Field!)).ToArray();

        var spots = new PagePacker(PageSize, 1).Place([.. glyphs.Select(glyph => new SKSizeI(glyph.Field.Width, glyph.Field.Height))]);
        var pages = new List<AtlasPage>();
        foreach (var page in Enumerable.Range(0, glyphs.Length).GroupBy(i => spots[i].Page).OrderBy(page => page.Key))
        {
            // The page ends one clear row below its lowest glyph: 40 rows from 260 on give a
            // height of 301.
            int height = page.Max(i => spots[i].Y + glyphs[i].Field.Height) + 1;
            var pixels = new byte[PageSize * height];
            foreach (int i in page)
                for (int y = 0; y < glyphs[i].Field.Height; y++)
                    glyphs[i].Field.Pixels.AsSpan(y * glyphs[i].Field.Width, glyphs[i].Field.Width)
                        .CopyTo(pixels.AsSpan((spots[i].Y + y) * PageSize + spots[i].X));
            pages.Add(new AtlasPage($"{source.Name}-{page.Key}.field", PageSize, height));
            File.WriteAllBytes(Path.Combine(folder, pages[^1].File), pixels);
        }

        var faceFile = Path.GetFileName(source.Path);
        File.Copy(source.Path, Path.Combine(folder, faceFile));
        using var json = File.Create(Path.Combine(folder, $"{source.Name}.font.json"));
        new FontFile(source.Name, faceFile, source.Fallbacks, [.. pages],
            [.. glyphs.Select((glyph, i) => new FontGlyph(glyph.Id, spots[i].Page, spots[i].X, spots[i].Y,
                glyph.Field.Width, glyph.Field.Height, glyph.Field.Left, glyph.Field.Top))]).Write(json);
    }
}
