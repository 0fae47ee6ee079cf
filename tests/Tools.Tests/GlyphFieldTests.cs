/*
 * Checks GlyphField against Skia's own drawing of the same letter. The test makes the field, draws
 * the glyph's path into a bitmap of equal size and alignment, and compares the two pixel by pixel:
 * clearly inside must be fully covered, clearly outside must be empty. The font comes from the
 * repository, which FontPath finds by climbing up from the test's folder.
 */
using Orbolo.Engine;
using SkiaSharp;

namespace Orbolo.Tests;

public class GlyphFieldTests
{
    /// <summary>
    /// The field's value tells how far the drawn letter's edge is, inside and outside, and letters built of overlapping strokes
    /// show no inner edge.
    /// </summary>
    [Theory]
    [InlineData('o')]
    [InlineData('R')]
    [InlineData('&')]
    public void The_field_measures_the_distance_to_the_outline(char letter)
    {
        using var face = SKTypeface.FromFile(FontPath());
        using var font = GlyphField.Font(face);
        var glyph = font.GetGlyph(letter);
        var field = GlyphField.Make(font, glyph)!;

        using var drawn = new SKBitmap(new SKImageInfo(field.Width, field.Height, SKColorType.Alpha8));
        using (var canvas = new SKCanvas(drawn))
        using (var ink = new SKPaint { IsAntialias = true })
        {
            // Moves the glyph's origin so that bitmap and field share their pixels. Left is
            // negated but Top isn't, as Top counts upwards from the baseline while the canvas
            // counts downwards.
            canvas.Translate(-field.Left, field.Top);
            canvas.DrawPath(font.GetGlyphPath(glyph), ink);
        }

        int edge = 0;
        for (int y = 0; y < field.Height; y++)
            for (int x = 0; x < field.Width; x++)
            {
                // 127.5, the middle of the byte range, is the outline; higher values are inside.
                // Step turns one unit of value into pixels, so 128 means half a Step inside.
                float distance = (field.Pixels[y * field.Width + x] - 127.5f) * GlyphField.Step;
                int cover = drawn.GetPixel(x, y).Alpha;
                if (distance > 1)
                    Assert.Equal(255, cover);
                else if (distance < -1)
                    Assert.Equal(0, cover);
                else
                    edge++;
            }
        // Pixels within one pixel of the outline are only counted, as antialiasing covers them
        // partly. The bounds keep a flat field, which would be all edge, from passing without a
        // single comparison.
        Assert.InRange(edge, 100, field.Width * field.Height / 3);
        Assert.Equal(0, field.Pixels[0]); // the corner is out of reach
    }

    static string FontPath()
    {
        // Relies on the tests running from somewhere below the folder with Orbolo.slnx; with no
        // such folder above, Parent becomes null and the search fails with an exception.
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Orbolo.slnx")))
            folder = folder.Parent!;
        return Path.Combine(folder.FullName, "content", "fonts", "Baloo2-ExtraBold.ttf");
    }
}
