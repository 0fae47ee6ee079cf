/*
 * Packs pixels into a header, a chain of tags of one to five bytes and an end mark, and unpacks
 * them again. Encode and Decode start from the same last pixel and the same cleared table of 64
 * colours and must change both in the same steps, because tags refer to them. For unpacking,
 * ReadSize comes first, then the caller provides the memory for Decode. In a pixel, red is the
 * lowest byte and alpha the highest.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Orbolo.Engine;

/// <summary>The "Quite OK Image" form for RGBA pixels: packs flat art well and unpacks several times faster than PNG.</summary>
public static class Qoi
{
    const int HeaderSize = 14;
    /// <summary>
    /// Index, Diff, Luma and Run are told apart by the top two bits; the other six carry a value.
    /// Rgb and Rgba take the two highest values of Run.
    /// </summary>
    const byte Index = 0x00, Diff = 0x40, Luma = 0x80, Run = 0xC0, Rgb = 0xFE, Rgba = 0xFF;
    static ReadOnlySpan<byte> Magic => "qoif"u8;
    static ReadOnlySpan<byte> End => [0, 0, 0, 0, 0, 0, 0, 1];

    /// <summary>Packs pixels whose bytes stand in the order red, green, blue, alpha.</summary>
    public static byte[] Encode(ReadOnlySpan<uint> pixels, int width, int height)
    {
        if (pixels.Length != width * height)
            throw new ArgumentException("The number of pixels doesn't fit the size.");
        var data = new byte[HeaderSize + pixels.Length * 5 + End.Length];
        Magic.CopyTo(data);
        BinaryPrimitives.WriteInt32BigEndian(data.AsSpan(4), width);
        BinaryPrimitives.WriteInt32BigEndian(data.AsSpan(8), height);
        data[12] = 4;
        int at = HeaderSize, run = 0;
        uint last = 0xFF000000;
        Span<uint> seen = stackalloc uint[64];
        seen.Clear();
        foreach (var pixel in pixels)
        {
            if (pixel == last)
            {
                // A run is stored less one, so 62 gives 0xC0 | 61 = 0xFD. One pixel more would
                // give 0xFE, which is Rgb.
                if (++run == 62)
                {
                    data[at++] = (byte)(Run | (run - 1));
                    run = 0;
                }
                continue;
            }
            if (run > 0)
            {
                data[at++] = (byte)(Run | (run - 1));
                run = 0;
            }
            int slot = Slot(pixel);
            // A first pixel of 0 becomes the single byte 0, since the cleared table already holds
            // it in slot 0.
            if (seen[slot] == pixel)
                data[at++] = (byte)(Index | slot);
            else
            {
                seen[slot] = pixel;
                at = WriteChange(data, at, last, pixel);
            }
            last = pixel;
        }
        if (run > 0)
            data[at++] = (byte)(Run | (run - 1));
        End.CopyTo(data.AsSpan(at));
        return data[..(at + End.Length)];
    }

    static int WriteChange(byte[] data, int at, uint last, uint pixel)
    {
        byte r = (byte)pixel, g = (byte)(pixel >> 8), b = (byte)(pixel >> 16);
        if (pixel >> 24 != last >> 24)
        {
            data[at++] = Rgba;
            data[at++] = r;
            data[at++] = g;
            data[at++] = b;
            data[at++] = (byte)(pixel >> 24);
            return at;
        }
        // Differences wrap around at 256, as they do in Add: red from 255 to 1 counts as +2, not
        // as -254.
        int dr = (sbyte)(r - (byte)last), dg = (sbyte)(g - (byte)(last >> 8)), db = (sbyte)(b - (byte)(last >> 16));
        if (dr is >= -2 and <= 1 && dg is >= -2 and <= 1 && db is >= -2 and <= 1)
            data[at++] = (byte)(Diff | (dr + 2) << 4 | (dg + 2) << 2 | (db + 2));
        else if (dg is >= -32 and <= 31 && dr - dg is >= -8 and <= 7 && db - dg is >= -8 and <= 7)
        {
            // Red and blue are stored relative to green: changes of +12, +10 and +7 give 0xAA and
            // 0xA5.
            data[at++] = (byte)(Luma | (dg + 32));
            data[at++] = (byte)((dr - dg + 8) << 4 | (db - dg + 8));
        }
        else
        {
            data[at++] = Rgb;
            data[at++] = r;
            data[at++] = g;
            data[at++] = b;
        }
        return at;
    }

    /// <summary>Reads the size, so that the caller can provide the memory for <see cref="Decode"/>.</summary>
    public static (int Width, int Height) ReadSize(ReadOnlySpan<byte> data)
    {
        if (data.Length < HeaderSize || !data[..4].SequenceEqual(Magic))
            throw new InvalidDataException("This is no QOI picture.");
        int width = BinaryPrimitives.ReadInt32BigEndian(data[4..]), height = BinaryPrimitives.ReadInt32BigEndian(data[8..]);
        // Within this limit width x height is at most 2^28, so the product in Decode fits an int.
        // Negative sizes fail here too.
        if (width is < 1 or > 16384 || height is < 1 or > 16384)
            throw new InvalidDataException($"A picture of {width} x {height} can't be right.");
        return (width, height);
    }

    /// <summary>Unpacks into <paramref name="pixels"/>, which holds at least width x height. A file cut short throws.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Decode(ReadOnlySpan<byte> data, Span<uint> pixels)
    {
        var (width, height) = ReadSize(data);
        pixels = pixels[..(width * height)];
        data = data[HeaderSize..];
        Span<uint> seen = stackalloc uint[64];
        seen.Clear();
        uint pixel = 0xFF000000;
        int at = 0;
        for (int i = 0; i < pixels.Length; i++)
        {
            // One check covers the longest tag, five bytes. The last pixel passes it even as a
            // single byte, since the eight end bytes follow. AtlasLoader catches this kind of
            // exception and paints the page pink.
            if (at + 5 > data.Length)
                throw new InvalidDataException("The picture is cut short.");
            byte tag = data[at++];
            if (tag < Rgb && tag >= Run)
            {
                // A run that is too long ends with the picture. The loop's own i++ steps over its
                // last pixel.
                int run = Math.Min(tag & 0x3F, pixels.Length - i - 1);
                pixels.Slice(i, run + 1).Fill(pixel);
                i += run;
                continue;
            }
            if (tag < Diff)
                pixel = seen[tag];
            else
            {
                pixel = tag switch
                {
                    Rgba => BinaryPrimitives.ReadUInt32LittleEndian(data[at..]),
                    Rgb => pixel & 0xFF000000 | (uint)(data[at] | data[at + 1] << 8 | data[at + 2] << 16),
                    < Luma => Add(pixel, (tag >> 4 & 3) - 2, (tag >> 2 & 3) - 2, (tag & 3) - 2),
                    _ => AddLuma(pixel, (tag & 0x3F) - 32, data[at]),
                };
                at += tag switch { Rgba => 4, Rgb => 3, < Luma => 0, _ => 1 };
                seen[Slot(pixel)] = pixel;
            }
            pixels[i] = pixel;
        }
    }

    static uint AddLuma(uint pixel, int green, byte rest) => Add(pixel, green + (rest >> 4) - 8, green, green + (rest & 15) - 8);

    /// <summary>
    /// Casting to byte keeps a carry out of the next channel: red 255 plus 1 gives 0 and leaves
    /// green as it was.
    /// </summary>
    static uint Add(uint pixel, int r, int g, int b) =>
        pixel & 0xFF000000 | (byte)(pixel + r) | (uint)(byte)((pixel >> 8) + g) << 8 | (uint)(byte)((pixel >> 16) + b) << 16;

    /// <summary>
    /// Files packed with other factors would unpack to wrong colours.
    /// </summary>
    static int Slot(uint pixel) => (int)((pixel & 255) * 3 + (pixel >> 8 & 255) * 5 + (pixel >> 16 & 255) * 7 + (pixel >> 24) * 11) & 63;
}
