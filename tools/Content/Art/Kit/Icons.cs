using System.Collections.Concurrent;

namespace Orbolo.Content.Art;

/// <summary>The 3D icons and faces that lie as files in the content folder.</summary>
sealed class Icons(string contentRoot)
{
    readonly ConcurrentDictionary<string, SKImage> images = new();

    public string[] Files { get; } =
    [
        .. new[] { "icons", "faces" }.SelectMany(folder => Directory.GetFiles(Path.Combine(contentRoot, folder), "*.webp"))
            .Order(StringComparer.Ordinal),
    ];

    /// <summary>All of a folder, as "icon_rocket" or "face_fox".</summary>
    public IEnumerable<Picture> Pictures(string folder, string prefix) =>
        Files.Where(file => Path.GetFileName(Path.GetDirectoryName(file)) == folder).Select(file =>
            new Picture(prefix + Path.GetFileNameWithoutExtension(file), 72, 72, canvas =>
                Draw(canvas, $"{folder}/{Path.GetFileNameWithoutExtension(file)}", 36, 36, 72)));

    /// <summary>
    /// Draws an icon round its centre, with a soft shadow below it. Its name is "icons/rocket", "faces/fox", or a code point such
    /// as "1f98a".
    /// </summary>
    public void Draw(SKCanvas canvas, string name, float x, float y, float size, float turn = 0, float shadow = .35f)
    {
        var image = images.GetOrAdd(name, _ => Read(Path.Combine(contentRoot, name.Contains('/') ? "" : "emoji", name + ".webp")));
        using var paint = new SKPaint { IsAntialias = true };
        if (shadow > 0)
            paint.ImageFilter = SKImageFilter.CreateDropShadow(0, size * .035f, size * .025f, size * .025f, Palette.Shadow.Fade(shadow));
        canvas.In(() => canvas.DrawImage(image, new SKRect(-size / 2, -size / 2, size / 2, size / 2),
            new SKSamplingOptions(SKCubicResampler.Mitchell), paint), x, y, turn: turn);
    }

    /// <summary>Decoded at once: a damaged picture would only draw nothing, or half of itself.</summary>
    static SKImage Read(string file)
    {
        if (!File.Exists(file))
            throw new ContentException(file, 1, "this icon is missing; content/icons/get.py fetches it");
        using var codec = SKCodec.Create(file);
        if (codec != null)
        {
            using var pixels = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            if (codec.GetPixels(pixels.Info, pixels.GetPixels()) == SKCodecResult.Success)
                return SKImage.FromBitmap(pixels);
        }
        throw new ContentException(file, 1, File.Exists(file) ? "this is no picture that can be read" : "this picture is missing");
    }
}
