/*
 * Encodes a generated picture with Qoi and checks that it decodes to the same pixels and that
 * damaged data is refused.
 */
namespace Orbolo.Tests;

public class QoiTests
{
    /// <summary>Runs, small and large steps of colour, repeats from further back, changes of alpha.</summary>
    static uint[] Picture(int count)
    {
        // The fixed seed gives the same picture on each run, so a failure can be repeated.
        var chance = new Random(7);
        var pixels = new uint[count];
        for (int i = 1; i < count; i++)
            pixels[i] = chance.Next(6) switch
            {
                0 or 1 => pixels[i - 1],
                2 => pixels[i - 1] ^ 0x00010101,
                3 => (pixels[i - 1] & 0xFF000000) | (uint)chance.Next(1 << 24),
                4 => pixels[Math.Max(0, i - chance.Next(1, 20))],
                _ => (uint)chance.NextInt64(1L << 32),
            };
        // QOI holds at most 62 pixels in one run, so 200 alike need several. The picture must have
        // 200 pixels from its middle on, or the slice throws.
        pixels.AsSpan(count / 2, 200).Fill(0xFF102030);
        return pixels;
    }

    [Fact]
    public void A_picture_comes_back_as_it_was()
    {
        var pixels = Picture(64 * 50);
        var data = Qoi.Encode(pixels, 64, 50);
        var back = new uint[pixels.Length];
        Qoi.Decode(data, back);
        Assert.Equal((64, 50), Qoi.ReadSize(data));
        Assert.Equal(pixels, back);
    }

    [Fact]
    public void A_damaged_picture_is_refused()
    {
        var data = Qoi.Encode(Picture(64 * 50), 64, 50);
        var back = new uint[64 * 50];
        Assert.Throws<InvalidDataException>(() => Qoi.Decode(data.AsSpan(0, data.Length / 2), back));
        // Changes the highest byte of the width, which becomes 0x7F000040 instead of 64.
        data[4] = 0x7F; // a width of two thousand million
        Assert.Throws<InvalidDataException>(() => Qoi.ReadSize(data));
    }
}
