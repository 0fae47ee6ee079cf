/*
 * Encodes a texture's pixels, which are read first if they aren't in memory, as PNG bytes through
 * SkiaSharp.
 */
using SkiaSharp;

namespace Orbolo.Engine;

public static class TexturePng
{
    /// <summary>The texture as a PNG file.</summary>
    public static byte[] ToPng(this Texture texture)
    {
        var colours = texture.Form == TextureForm.Colour ? SKColorType.Rgba8888 : SKColorType.Gray8;
        // Colours are already multiplied by alpha; Premul tells the encoder so, because PNG stores
        // them undivided by it.
        using var image = SKImage.FromPixelCopy(
            new SKImageInfo(texture.Width, texture.Height, colours, SKAlphaType.Premul), texture.Pixels);
        using var file = image.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }
}
