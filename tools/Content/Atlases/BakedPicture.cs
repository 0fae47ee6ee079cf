/*
 * Runs a picture's drawing code on a surface in memory and keeps just the rectangle that holds its
 * visible pixels. From draws, trims and copies them; Describe turns the result into an atlas entry
 * once its page and place there are known. Kept counts from the upper left corner of the picture's
 * own size, so its left and top are negative where the drawing hangs over.
 */
using System.Runtime.InteropServices;

namespace Orbolo.Content;

/// <summary>A picture's pixels, premultiplied and trimmed to what can be seen.</summary>
sealed class BakedPicture
{
    public required Picture Source { get; init; }
    public required uint[] Pixels { get; init; }
    public required SKRectI Kept { get; init; }
    public int Width => Kept.Width;
    public int Height => Kept.Height;

    /// <summary>Pixels in one unit of the world.</summary>
    float Scale => Source.ImportScale ?? Source.Density * Sprite.LayoutUnitsPerWorldUnit;

    /// <summary>Drawn with hardly more pixels than a usual screen shows.</summary>
    public bool IsSoft => Scale < FineSize.Dense * Sprite.LayoutUnitsPerWorldUnit;

    public bool Fits(int size) => Width <= size && Height <= size;

    public static BakedPicture From(Picture source)
    {
        float density = source.Density;
        // Rounded up so that the whole overhang has room: 24 units at density 2 give 48 pixels on
        // each side, and a width of 100 units a surface of 200 + 96 = 296.
        int over = (int)MathF.Ceiling(source.Overhang * density);
        int width = FullSize(source.Width, density) + 2 * over, height = FullSize(source.Height, density) + 2 * over;
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // Must come before Scale: after it, the shift would be multiplied by the density.
        surface.Canvas.Translate(over, over);
        surface.Canvas.Scale(density);
        source.Draw(surface.Canvas);
        using var drawn = surface.PeekPixels();
        // One uint is one pixel of four bytes. Premultiplied, a fully clear pixel is 0, which Trim
        // skips.
        var pixels = MemoryMarshal.Cast<byte, uint>(drawn.GetPixelSpan());
        var seen = Trim(pixels, width, height);
        if (seen.IsEmpty) throw new InvalidOperationException($"Picture \"{source.Name}\" shows nothing.");
        // a clear edge keeps turned pictures smooth
        if (over > 0) seen = SKRectI.Intersect(SKRectI.Inflate(seen, 1, 1), new SKRectI(0, 0, width, height));
        var kept = new uint[seen.Width * seen.Height];
        for (int y = 0; y < seen.Height; y++)
            pixels.Slice((seen.Top + y) * width + seen.Left, seen.Width).CopyTo(kept.AsSpan(y * seen.Width));
        // Only after the copy, which needs surface positions. With an overhang of 48, a left edge
        // at 40 becomes -8.
        seen.Offset(-over, -over);
        return new BakedPicture { Source = source, Pixels = kept, Kept = seen };
    }

    public AtlasPicture Describe(int page, int x, int y)
    {
        float density = Source.Density;
        int[]? border = Source.Border is { } b ? [Px(b.Left), Px(b.Bottom), Px(b.Right), Px(b.Top)] : null;
        return new AtlasPicture(Source.Name, page, x, y, Width, Height, FullSize(Source.Width, density), FullSize(Source.Height, density),
            Kept.Left, Kept.Top,
            Source.Pivot.X, Source.Pivot.Y, Scale, border);

        int Px(float units) => (int)MathF.Round(units * density);
    }

    static int FullSize(float units, float density) => (int)MathF.Round(units * density);

    static SKRectI Trim(ReadOnlySpan<uint> pixels, int width, int height)
    {
        int left = width, right = 0, top = height, bottom = 0;
        for (int y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * width, width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        // Right is at least 1 once a row has shown something, so 0 means that none did.
        return right == 0 ? SKRectI.Empty : new SKRectI(left, top, right, bottom);
    }
}
