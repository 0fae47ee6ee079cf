/*
 * Turns the bytes of a sound file into 16-bit samples, a piece at a time. SoundDecoder.For picks
 * the decoder by the first four bytes and rejects channels, rates and lengths out of range, so
 * that SoundClip can divide by them and size its arrays. After that, Read is called until it
 * answers 0. A decoder moves forward and keeps its own place, so a second listener needs one of
 * its own, as SoundClip.Open gives.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NVorbis;

namespace Orbolo.Engine;

/// <summary>Gives the samples of a sound file one after the other.</summary>
interface ISoundDecoder
{
    int Rate { get; }
    int Channels { get; }
    int FrameCount { get; }

    /// <summary>Fills the span with the samples of all channels in turn; answers how many there were, 0 at the end.</summary>
    int Read(Span<short> samples);
}

static class SoundDecoder
{
    internal static ISoundDecoder For(byte[] file)
    {
        var decoder = file.AsSpan() switch
        {
            [(byte)'O', (byte)'g', (byte)'g', (byte)'S', ..] => (ISoundDecoder)new OggDecoder(file),
            [(byte)'R', (byte)'I', (byte)'F', (byte)'F', ..] => new WavDecoder(file),
            _ => throw new InvalidDataException("Neither an OGG nor a WAV file."),
        };
        // Stops a WAV file without a usable format chunk as well: its channels and rate are still
        // 0 here.
        if (decoder is { Channels: 1 or 2, Rate: >= 8000 and <= 192000, FrameCount: > 0 })
            return decoder;
        throw new InvalidDataException($"A sound needs one or two channels and some length; "
            + $"this one has {decoder.Channels} channels and {decoder.FrameCount} samples at {decoder.Rate} Hz.");
    }
}

/// <summary>
/// Takes form and length from the first and last page, which costs nothing; the codec itself starts with the first read, on
/// the worker.
/// </summary>
sealed class OggDecoder : ISoundDecoder
{
    const int FirstPacket = 28;

    readonly byte[] file;
    VorbisReader? reader;
    float[] buffer = [];

    internal OggDecoder(byte[] file)
    {
        this.file = file;
        var lastPage = file.AsSpan().LastIndexOf("OggS"u8);
        // 58 bytes are the 28 before the first packet and the 30 of the Vorbis identification
        // header. For has seen "OggS" at the start, so lastPage isn't -1.
        if (file.Length < 58 || !file.AsSpan(FirstPacket).StartsWith("\x01vorbis"u8) || lastPage + 14 > file.Length)
            throw new InvalidDataException("Not a whole OGG Vorbis file.");
        Channels = file[FirstPacket + 11];
        Rate = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(FirstPacket + 12));
        // The last page tells at which frame it ends. Half of int.MaxValue is the limit so that
        // the samples of two channels still fit an int; -1 becomes 0, which For rejects.
        FrameCount = (int)Math.Clamp(BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(lastPage + 6)), 0, int.MaxValue / 2);
    }

    public int Rate { get; }
    public int Channels { get; }
    public int FrameCount { get; }

    public int Read(Span<short> samples)
    {
        reader ??= new VorbisReader(new MemoryStream(file), closeOnDispose: true);
        if (buffer.Length < samples.Length)
            buffer = new float[samples.Length];
        var count = reader.ReadSamples(buffer, 0, samples.Length);
        // Decoded peaks may overshoot: 1.2 would give 39320, more than a short holds, and becomes
        // 32767.
        for (var i = 0; i < count; i++)
            samples[i] = (short)Math.Clamp(buffer[i] * 32767f, short.MinValue, short.MaxValue);
        return count;
    }
}

/// <summary>Plain 16-bit samples in a RIFF file.</summary>
sealed class WavDecoder : ISoundDecoder
{
    readonly ReadOnlyMemory<byte> data;
    int position;

    internal WavDecoder(ReadOnlyMemory<byte> file)
    {
        for (var at = 12; at + 8 <= file.Length;)
        {
            var chunk = file.Span[at..];
            // A chunk that claims more than is left, such as 0xFFFFFFFF bytes, ends with the file.
            var size = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(chunk[4..]), (uint)(chunk.Length - 8));
            if (chunk.StartsWith("fmt "u8) && size >= 16)
            {
                var format = BinaryPrimitives.ReadUInt16LittleEndian(chunk[8..]);
                var bits = BinaryPrimitives.ReadUInt16LittleEndian(chunk[22..]);
                if (format != 1 || bits != 16)
                    throw new InvalidDataException("Only plain 16-bit WAV files can be read.");
                Channels = BinaryPrimitives.ReadUInt16LittleEndian(chunk[10..]);
                Rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[12..]);
            }
            else if (chunk.StartsWith("data"u8))
                data = file.Slice(at + 8, size);
            // Chunks start at even places: one with 5 bytes of content moves on by 14.
            at += 8 + size + (size & 1);
        }
    }

    public int Rate { get; }
    public int Channels { get; }
    /// <summary>
    /// Whole frames count: 10 bytes of stereo are 5 samples, but 2 frames.
    /// </summary>
    public int FrameCount => Channels == 0 ? 0 : data.Length / 2 / Channels;

    public int Read(Span<short> samples)
    {
        // The position counts samples, not frames or bytes.
        var rest = MemoryMarshal.Cast<byte, short>(data.Span)[position..];
        var count = Math.Min(rest.Length, samples.Length);
        rest[..count].CopyTo(samples);
        position += count;
        return count;
    }
}
