/*
 * Writes samples as an uncompressed 16-bit WAV file; those of several channels must already be
 * interleaved.
 */
namespace Orbolo.Sounds;

static class WavFile
{
    internal static void Write(string path, float[] samples, int channels)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var writer = new BinaryWriter(File.Create(path));
        var bytes = samples.Length * 2;
        writer.Write("RIFF"u8);
        // The size of all that follows this field: 36 more bytes of header and the samples.
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(Wave.Rate);
        writer.Write(Wave.Rate * 2 * channels);
        writer.Write((short)(2 * channels));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        // Limited before scaling, since a value beyond 1 would not fit into 16 bits.
        foreach (var sample in samples)
            writer.Write((short)MathF.Round(32767 * Math.Clamp(sample, -1, 1)));
    }
}
