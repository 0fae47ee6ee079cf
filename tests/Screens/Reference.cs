using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Orbolo.Screens;

/// <summary>
/// Pictures that somebody has looked at and found good. Graphics cards differ a little, so a few different pixels are fine.
/// </summary>
static class Reference
{
    const int NearEnough = 12;
    const double PartAllowed = 0.002;

    static string PathOf(string name, [CallerFilePath] string source = "") =>
        Path.Combine(Path.GetDirectoryName(source)!, "References", name + ".png");

    internal static void Keep(string name, uint[] pixels, int width, int height) =>
        Storage.Write(PathOf(name), Snapshot.ToPng(pixels, width, height));

    /// <summary>What is wrong, or null. A reference of another size isn't compared.</summary>
    internal static string? Compare(string name, uint[] pixels, int width, int height)
    {
        if (!File.Exists(PathOf(name))) return null;
        using var file = SKBitmap.Decode(PathOf(name), new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var codec = SKCodec.Create(PathOf(name));
        if (codec.Info.Width != width || codec.Info.Height != height) return null;
        ReadOnlySpan<byte> ours = MemoryMarshal.AsBytes(pixels.AsSpan()), theirs = file.GetPixelSpan();
        var different = 0;
        for (var i = 0; i < ours.Length; i += 4)
            for (var part = 0; part < 4; part++)
                if (Math.Abs(ours[i + part] - theirs[i + part]) > NearEnough)
                {
                    different++;
                    break;
                }
        var share = different * 4.0 / ours.Length;
        return share <= PartAllowed
            ? null
            : $"{share:P1} of the picture differs from {PathOf(name)}. Look at both; --keep makes the new one the reference.";
    }
}
