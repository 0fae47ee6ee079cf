/*
 * Draws atlases as PNG sheets and lists their pictures as Markdown. The public Draw shares one
 * typeface among the sheets and writes a file for each atlas. The private one works in two passes:
 * it bakes and places the pictures first, because the surface can only be made once the height is
 * known, then paints them. List bakes nothing and works from the pictures' own sizes.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Orbolo.Content;

/// <summary>Shows what the atlases hold: as pictures with their names, and as a list.</summary>
static class Sheet
{
    const int Width = 1600, Gap = 12, Caption = 22;

    /// <summary>Writes one sheet for each atlas beside <paramref name="output"/>, named after both.</summary>
    public static void Draw(IEnumerable<Atlas> atlases, string fontPath, string output)
    {
        using var face = SKTypeface.FromFile(fontPath);
        foreach (var atlas in atlases)
        {
            // For "out/all.png" and an atlas "Main" this is "out/all-Main.png". GetFullPath gives
            // a bare file name a folder too.
            var file = Path.Combine(Path.GetDirectoryName(Path.GetFullPath(output))!,
                $"{Path.GetFileNameWithoutExtension(output)}-{atlas.Name}.png");
            using var image = Draw(atlas, face);
            using var png = image.Encode(SKEncodedImageFormat.Png, 90);
            File.WriteAllBytes(file, png.ToArray());
            Console.WriteLine(file);
        }
    }

    static SKImage Draw(Atlas atlas, SKTypeface face)
    {
        using var font = new SKFont(face, 15);
        var places = new List<(BakedPicture Picture, SKRect Area)>();
        float x = Gap, y = Gap, rowHeight = 0;
        // Baking runs in parallel, but AsOrdered keeps the atlas's order, on which the layout
        // depends.
        foreach (var picture in atlas.Pictures.AsParallel().AsOrdered().Select(BakedPicture.From))
        {
            // Undoes the density, then caps the longer side at 780. At density 2, 400 x 200 pixels
            // become 200 x 100; at density 1, a side of 2000 is scaled by 0.39.
            float scale = Math.Min(1 / picture.Source.Density, 780f / Math.Max(picture.Width, picture.Height));
            // A name wider than its picture widens the column, so that neighbouring captions don't
            // overlap.
            float width = picture.Width * scale, height = picture.Height * scale,
                column = Math.Max(width, font.MeasureText(picture.Source.Name)) + Gap;
            if (x + column > Width)
            {
                x = Gap;
                y += rowHeight;
                rowHeight = 0;
            }
            places.Add((picture, SKRect.Create(x, y, width, height)));
            x += column;
            // The tallest picture sets the height of its row, with room for the caption.
            rowHeight = Math.Max(rowHeight, height + Caption + Gap);
        }

        // y moves on only when a row wraps, so the last row's height is added here.
        using var surface = SKSurface.Create(new SKImageInfo(Width, (int)(y + rowHeight), SKColorType.Rgba8888));
        surface.Canvas.Clear(new SKColor(0xFFD8E6D2));
        using var ink = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF0F3F49) };
        foreach (var (picture, area) in places)
        {
            using var image = SKImage.FromPixelCopy(
                new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul),
                MemoryMarshal.AsBytes(picture.Pixels.AsSpan()));
            surface.Canvas.DrawImage(image, area, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            // The text's y is its baseline, 18 below the picture, which leaves 4 of the caption's
            // height for descenders.
            surface.Canvas.DrawText(picture.Source.Name, area.Left, area.Bottom + Caption - 4, SKTextAlign.Left, font, ink);
        }
        return surface.Snapshot();
    }

    /// <summary>All names with their sizes, for those who build screens.</summary>
    public static string List(IEnumerable<Atlas> atlases)
    {
        var text = new StringBuilder("""
            # Pictures

            Sizes are layout units, as the picture appears on a screen. *Stretches*: the picture has borders and takes any size; the one given is its smallest.

            """);
        foreach (var atlas in atlases)
        {
            text.Append($"\n## {atlas.Name}\n\n{(atlas.Note == "" ? "" : atlas.Note + "\n\n")}");
            // The key is the printed text, so sizes that round to the same tenth share a line,
            // while pictures with borders stay apart from those without.
            foreach (var group in atlas.Pictures.GroupBy(picture => FormattableString.Invariant(
                $"{Shown(picture, picture.Width):0.#} x {Shown(picture, picture.Height):0.#}{
                    (picture.Border == null ? "" : ", stretches")}")))
                text.Append($"- {group.Key}: {string.Join(", ", group.Select(picture => $"`{picture.Name}`"))}\n");
        }
        return text.ToString();

        // Without an ImportScale the factors cancel and the size stays as it is. A size of 200 at
        // density 2 with an ImportScale of 64 gives 400.
        static float Shown(Picture picture, float size) => size * picture.Density * 64 / (picture.ImportScale ?? picture.Density * 64);
    }
}
