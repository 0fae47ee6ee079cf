namespace Orbolo.Content;

/// <summary>
/// Holds all sounds to one loudness, told by the root mean square of their loudest 50 ms: effects lie within 6 dB of one
/// another, music 6 dB below their middle. Music also has to be a loop, and an effect more than bass. Levels are in decibels
/// below full scale.
/// </summary>
static class SoundCheck
{
    const float Peak = -1, Effects = -16, EffectsAround = 3, Music = Effects - 6, MusicAround = 1;

    /// <summary>A laptop's speakers play hardly anything below this pitch. An effect may lose so many decibels there.</summary>
    const float Bass = 300, MostLost = 10;

    public static void Check(string file, bool isMusic)
    {
        SoundClip clip;
        short[] samples;
        var bytes = File.ReadAllBytes(file);
        if (OggPages.FindFault(bytes) is { } fault)
            throw new ContentException(file, 1, fault);
        try
        {
            clip = SoundClip.Read(file, bytes);
            samples = clip.ReadAll();
        }
        catch (InvalidDataException exception)
        {
            throw new ContentException(file, 1, exception.Message);
        }

        var peak = Decibels(samples.Max(sample => Math.Abs((double)sample)));
        if (peak > Peak)
            throw new ContentException(file, 1, $"The highest sample is at {peak:0.0} dB; {Peak} dB is allowed.");
        if (isMusic && !IsLoop(samples, clip.Channels))
            throw new ContentException(file, 1, "The end doesn't lead into the beginning, so the loop would click.");
        var (level, around) = isMusic ? (Music, MusicAround) : (Effects, EffectsAround);
        var window = clip.Rate / 20 * clip.Channels;
        var loudest = Loudest(samples, window);
        if (Math.Abs(loudest - level) > around)
            throw new ContentException(file, 1,
                $"The loudest 50 ms are at {loudest:0.0} dB; {(isMusic ? "music" : "an effect")} has to be from {level - around} to "
                    + $"{level + around} dB.");
        if (!isMusic && loudest - Loudest(WithoutBass(WithoutBass(samples, clip.Rate), clip.Rate), window) is > MostLost and var lost)
            throw new ContentException(file, 1, $"It loses {lost:0} dB on small speakers: nearly all of it lies below {Bass} Hz.");
    }

    /// <summary>Whether the end leads into the beginning; a jump would click at each round.</summary>
    static bool IsLoop(short[] samples, int channels) =>
        Enumerable.Range(0, channels).All(channel => Math.Abs(samples[^(channels - channel)] - samples[channel]) < short.MaxValue / 100);

    /// <param name="samples">Of one channel, as every effect has.</param>
    static short[] WithoutBass(short[] samples, int rate)
    {
        var kept = 1 / (1 + Math.Tau * Bass / rate);
        var level = 0.0;
        var before = 0;
        return Array.ConvertAll(samples, sample =>
        {
            level = kept * (level + sample - before);
            before = sample;
            return (short)level;
        });
    }

    static double Loudest(short[] samples, int window)
    {
        double sum = 0, top = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            sum += (double)samples[i] * samples[i];
            if (i >= window)
                sum -= (double)samples[i - window] * samples[i - window];
            top = Math.Max(top, sum);
        }
        return Decibels(Math.Sqrt(top / window));
    }

    static double Decibels(double sample) => 20 * Math.Log10(Math.Max(sample, 1) / 32768);
}
