using System.Runtime.InteropServices;
using SkiaSharp;

namespace Orbolo.Engine;

/// <summary>Draws into a picture instead of the window. Answers null in a headless game, which can't draw.</summary>
public static class Snapshot
{
    /// <summary>While this is set, it is called when a frame would be drawn to the window, and can take that as a picture.</summary>
    public static Action? Film { get; set; }

    /// <summary>What the camera sees now, as a texture that can be shown like any other.</summary>
    public static Texture? Take(int width, int height)
    {
        if (DrawRunner.Gpu is not { } gpu)
            return null;
        var target = gpu.NewTarget(width, height);
        DrawRunner.Draw(target, width, height, Camera.Main);
        return target;
    }

    /// <summary>What the camera sees now, as colours multiplied by alpha, from the top row down.</summary>
    public static uint[]? TakePixels(int width, int height)
    {
        if (Take(width, height) is not { } picture)
            return null;
        var pixels = new uint[width * height];
        DrawRunner.Gpu!.Read(width, height, pixels);
        DrawRunner.Gpu.Free(picture);
        return pixels;
    }

    /// <summary>Writes the screen to a PNG file. False when that isn't possible; the log says why.</summary>
    public static bool Save(string path)
    {
        if (TakePixels(Screen.Width, Screen.Height) is { } pixels)
            return Storage.Write(path, ToPng(pixels, Screen.Width, Screen.Height));
        EngineLog.Error($"{path} isn't written: there is nothing to draw with.");
        return false;
    }

    public static byte[] ToPng(uint[] pixels, int width, int height)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var image = SKImage.FromPixelCopy(info, MemoryMarshal.AsBytes(pixels.AsSpan()).ToArray());
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
