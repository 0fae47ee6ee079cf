using System.Runtime.InteropServices;

namespace Orbolo.Tests;

/// <summary>Sounds made for a test, and what to ask of a piece of the mix.</summary>
static class TestSounds
{
    /// <summary>A sine that fits its length in whole waves, so that it can be looped.</summary>
    internal static SoundClip Tone(int hertz, float seconds, float loudness = 0.5f, int rate = 48000) =>
        Clip(rate, 1, (int)(seconds * rate), i => loudness * MathF.Sin(MathF.Tau * hertz * i / rate));

    internal static SoundClip Clip(int rate, int channels, int count, Func<int, float> sample)
    {
        var samples = new short[count];
        for (var i = 0; i < count; i++)
            samples[i] = (short)MathF.Round(32767 * sample(i));
        var clip = SoundClip.Read("test", Wav(rate, channels, samples));
        clip.Decode().Wait();
        return clip;
    }

    internal static byte[] Wav(int rate, int channels, short[] samples)
    {
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(rate);
        writer.Write(rate * channels * 2);
        writer.Write((short)(channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        writer.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
        return file.ToArray();
    }

    internal static float[] Render(this SoundMixer mixer, float seconds)
    {
        var heard = new float[2 * (int)MathF.Round(seconds * SoundMixer.Rate)];
        mixer.Render(heard);
        return heard;
    }

    internal static float[] Left(this float[] stereo) => [.. stereo.Where((_, i) => i % 2 == 0)];
    internal static float[] Right(this float[] stereo) => [.. stereo.Where((_, i) => i % 2 == 1)];

    /// <summary>The highest sample.</summary>
    internal static float Peak(this float[] samples) => samples.Max(Math.Abs);

    /// <summary>The largest step from one sample to the next: a click is a large one.</summary>
    internal static float Roughness(this float[] samples) => samples.Zip(samples.Skip(1), (a, b) => Math.Abs(a - b)).Max();

    /// <summary>Waves a second, counted where the signal rises through zero.</summary>
    internal static float Pitch(this float[] samples) =>
        samples.Zip(samples.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0) * SoundMixer.Rate / (float)samples.Length;
}
