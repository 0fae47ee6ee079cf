namespace Orbolo.Engine;

/// <summary>A glyph's distance field on its page, measured in parts of the font size from the pen on the baseline.</summary>
sealed record Glyph(Texture? Texture, Vector2 UvMin, Vector2 UvMax, Vector2 Min, Vector2 Max)
{
    /// <summary>A glyph without ink, such as a space.</summary>
    internal static readonly Glyph Empty = new(null, default, default, default, default);
}

/// <summary>All glyphs in use, of all fonts, on as few pages as they need, so that texts are drawn together.</summary>
static class GlyphAtlas
{
    const int PageSize = 2048, Gap = 1;

    static Texture? page;
    static int left, top, rowHeight;
    static Glyph? box, line;

    internal static Glyph Add(ReadOnlySpan<byte> field, int width, int height, int fromPen, int fromBaseline)
    {
        var glyph = Reserve(width, height, fromPen, fromBaseline, out var x, out var y);
        glyph.Texture!.Write(x, y, width, height, field);
        return glyph;
    }

    /// <summary>A place whose field is written later.</summary>
    internal static Glyph Reserve(int width, int height, int fromPen, int fromBaseline, out int x, out int y)
    {
        if (left + width + Gap > PageSize)
        {
            left = Gap;
            top += rowHeight + Gap;
            rowHeight = 0;
        }
        if (page is null || top + height + Gap > PageSize)
        {
            page = new Texture("glyphs", PageSize, PageSize, TextureForm.Single);
            left = Gap;
            top = Gap;
            rowHeight = 0;
        }
        x = left;
        y = top;
        const float unit = 1f / GlyphField.MasterSize, pixel = 1f / PageSize;
        var glyph = new Glyph(page,
            new Vector2(left, top + height) * pixel, new Vector2(left + width, top) * pixel,
            new Vector2(fromPen, fromBaseline - height) * unit, new Vector2(fromPen + width, fromBaseline) * unit);
        left += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        return glyph;
    }

    /// <summary>Stands where no font has a glyph.</summary>
    internal static Glyph Box => box ??= MakeBox();

    static Glyph MakeBox()
    {
        const int spread = GlyphField.Spread, width = 28, height = 44, frame = 4;
        const int fullWidth = width + 2 * spread, fullHeight = height + 2 * spread;
        var field = new byte[fullWidth * fullHeight];
        for (var y = 0; y < fullHeight; y++)
            for (var x = 0; x < fullWidth; x++)
            {
                // The distance to the middle of the frame's line.
                float dx = MathF.Abs(x + .5f - fullWidth / 2f) - width / 2f, dy = MathF.Abs(y + .5f - fullHeight / 2f) - height / 2f;
                var outside = MathF.Sqrt(MathF.Pow(Math.Max(dx, 0), 2) + MathF.Pow(Math.Max(dy, 0), 2)) + Math.Min(Math.Max(dx, dy), 0);
                field[y * fullWidth + x] = (byte)Math.Clamp(
                    127.5f + (frame / 2f - MathF.Abs(outside + frame / 2f)) / GlyphField.Step, 0, 255);
            }
        return Add(field, fullWidth, fullHeight, 2 - spread, height + spread);
    }

    /// <summary>A level line; its middle can be stretched to any length.</summary>
    internal static Glyph Line => line ??= MakeLine();

    static Glyph MakeLine()
    {
        const int spread = GlyphField.Spread, thickness = 4, width = 8, height = thickness + 2 * spread;
        var field = new byte[width * height];
        for (var y = 0; y < height; y++)
            field.AsSpan(y * width, width)
                .Fill((byte)Math.Clamp(127.5f + (thickness / 2f - MathF.Abs(y + .5f - height / 2f)) / GlyphField.Step, 0, 255));
        var made = Add(field, width, height, 0, height / 2);
        // Keeps clear of what lies beside it on the page.
        return made with { UvMin = made.UvMin + new Vector2(2f / PageSize, 0), UvMax = made.UvMax - new Vector2(2f / PageSize, 0) };
    }

    internal static void Reset()
    {
        page = null;
        box = line = null;
        GlyphWork.Reset();
    }
}
