using System.Runtime.InteropServices;

namespace ZelqModule.Core;

/// <summary>Tools for textures and colours.</summary>
public static class QNTool
{
    public static Texture CreateDummyTexture(int width, int height, Tint color)
    {
        var pixels = new uint[width * height];
        Array.Fill(pixels, Vertex.Pack(color));
        return Texture.OfColours("dummy", width, height, pixels);
    }

    public static Vector2 GetScreenPixelSize() => Screen.Size;

    /// <summary>Lays textures out in a grid, from the upper left on, each scaled to its cell. What no texture covers is clear.</summary>
    public static int MergeTexture2D(this Texture _this, Texture[] textures, int xCount, int yCount)
    {
        Debugger.Assert(_this is not null, "");
        Debugger.Assert(textures is not null, "");

        var merged = new uint[_this!.Width * _this.Height];
        var cellWidth = xCount == 0 ? 0 : _this.Width / xCount;
        var cellHeight = yCount == 0 ? 0 : _this.Height / yCount;
        var column = 0;
        var row = 0;
        foreach (var texture in textures!)
        {
            if (cellWidth > 0 && cellHeight > 0)
            {
                // Rows are counted from the bottom, so what the heights leave over stays at the top.
                var top = _this.Height - (yCount - row) * cellHeight;
                var source = MemoryMarshal.Cast<byte, uint>(texture.Read());
                for (var y = 0; y < cellHeight; y++)
                    for (var x = 0; x < cellWidth; x++)
                    {
                        var fromBottom = texture.Height * (cellHeight - 1 - y) / cellHeight;
                        merged[(top + y) * _this.Width + column * cellWidth + x] =
                            source[(texture.Height - 1 - fromBottom) * texture.Width + texture.Width * x / cellWidth];
                    }
            }

            if (++column >= xCount)
            {
                column = 0;
                row += 1;
            }
        }
        _this.Write(0, 0, _this.Width, _this.Height, MemoryMarshal.AsBytes<uint>(merged));
        return ZelqConstants.Success;
    }

    /// <summary>Makes every pixel opaque.</summary>
    public static int ConvertToNonTransparent(this Texture _this)
    {
        var pixels = _this.Read().ToArray();
        for (var i = 0; i < pixels.Length; i += 4)
        {
            // Colours are stored multiplied by their alpha.
            for (var part = i; part < i + 3 && pixels[i + 3] > 0; part++)
                pixels[part] = (byte)Math.Min(255, pixels[part] * 255 / pixels[i + 3]);
            pixels[i + 3] = 255;
        }
        _this.Write(0, 0, _this.Width, _this.Height, pixels);
        return ZelqConstants.Success;
    }

    /// <summary>From a number whose bytes are alpha, red, green and blue, the highest first.</summary>
    public static (byte R, byte G, byte B, byte A) UIntToColor(uint color) =>
        ((byte)(color >> 16), (byte)(color >> 8), (byte)color, (byte)(color >> 24));

    public static uint ColorToUInt((byte R, byte G, byte B, byte A) color) =>
        (uint)(color.A << 24 | color.R << 16 | color.G << 8 | color.B);
}
