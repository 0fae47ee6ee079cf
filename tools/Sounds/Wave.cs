/*
 * Holds the samples of a sound and the operations from which effects are built. Each operation
 * leaves its source as it is and returns a new Wave, so one sound can be used several times;
 * Samples, however, hands out the array itself. Low, High and Band are settings of one Filter,
 * while Room joins several Echo and Diffuse passes.
 */
namespace Orbolo.Sounds;

/// <summary>A sound in the making: one channel, 48,000 samples a second. Adding two of them lets them sound together.</summary>
sealed class Wave(float[] samples)
{
    internal const int Rate = 48000;

    internal float[] Samples => samples;

    internal float Seconds => (float)samples.Length / Rate;

    internal static Wave Of(float seconds, Func<float, float> sampleAt)
    {
        var made = new float[(int)(seconds * Rate)];
        // Calls go strictly from the first sample to the last, once each. Callers rely on it:
        // their functions add up a phase or draw random numbers as they go.
        for (var i = 0; i < made.Length; i++)
            made[i] = sampleAt((float)i / Rate);
        return new Wave(made);
    }

    public static Wave operator +(Wave a, Wave b)
    {
        // As long as the longer of the two. Sums may go beyond 1; nothing is limited here.
        var sum = new float[Math.Max(a.Samples.Length, b.Samples.Length)];
        a.Samples.CopyTo(sum, 0);
        for (var i = 0; i < b.Samples.Length; i++)
            sum[i] += b.Samples[i];
        return new Wave(sum);
    }

    public static Wave operator *(Wave wave, float gain) => wave.Map((sample, _) => sample * gain);

    public static Wave operator *(float gain, Wave wave) => wave * gain;

    /// <summary>The same, later.</summary>
    internal Wave At(float seconds)
    {
        // The delay is silence in front: half a second puts 24,000 zeros before the sound.
        var delayed = new float[(int)(seconds * Rate) + samples.Length];
        samples.CopyTo(delayed, delayed.Length - samples.Length);
        return new Wave(delayed);
    }

    internal Wave Map(Func<float, float, float> change)
    {
        var made = new float[samples.Length];
        for (var i = 0; i < made.Length; i++)
            made[i] = change(samples[i], (float)i / Rate);
        return new Wave(made);
    }

    /// <summary>Backwards: what died away now swells.</summary>
    internal Wave Reversed() => new([.. samples.AsEnumerable().Reverse()]);

    /// <summary>Shakes the loudness; depth 1 goes down to silence.</summary>
    internal Wave Tremolo(float hertz, float depth) =>
        Map((sample, t) => sample * (1 - depth * (0.5f - 0.5f * MathF.Cos(MathF.Tau * hertz * t))));

    internal Wave Low(float hertz) => Filter(hertz, hertz, 0.7f, FilterKind.Low);

    internal Wave High(float hertz) => Filter(hertz, hertz, 0.7f, FilterKind.High);

    internal Wave Band(float hertz, float sharpness = 1) => Filter(hertz, hertz, sharpness, FilterKind.Band);

    /// <summary>Keeps what lies around a pitch that moves from one place to another.</summary>
    internal Wave Band(float from, float to, float sharpness) => Filter(from, to, sharpness, FilterKind.Band);

    enum FilterKind { Low, Band, High }

    /// <summary>A state variable filter, which stays calm while its frequency moves.</summary>
    Wave Filter(float from, float to, float sharpness, FilterKind kind)
    {
        var made = new float[samples.Length];
        float low = 0, band = 0;
        for (var i = 0; i < made.Length; i++)
        {
            // Moves by equal ratios, as the ear hears pitch: from 400 to 1600 it is at 800
            // halfway. Both ends must be above zero.
            var hertz = from * MathF.Pow(to / from, (float)i / made.Length);
            // The tangent grows without bound towards half the sample rate, so the frequency stops
            // at 21,600.
            var g = MathF.Tan(MathF.PI * Math.Min(hertz, 0.45f * Rate) / Rate);
            var k = 1 / sharpness;
            // Solved for the present sample, so that the feedback from both states needs no delay
            // of one sample.
            var high = (samples[i] - (g + k) * band - low) / (1 + g * (g + k));
            var newBand = band + g * high;
            var newLow = low + g * newBand;
            // The states go a second, equal step beyond the output: they are what the next sample
            // starts from, not what is heard.
            band = newBand + g * high;
            low = newLow + g * newBand;
            // Times k, the band passes its centre at full strength whatever the sharpness.
            made[i] = kind switch { FilterKind.Low => newLow, FilterKind.Band => newBand * k, _ => high };
        }
        return new Wave(made);
    }

    /// <summary>A small, soft room around the sound.</summary>
    internal Wave Room(float amount = 0.2f, float seconds = 0.5f)
    {
        // Silence added at the end gives the echoes time to die away, so the result is longer by
        // that much.
        var dry = new Wave([.. samples, .. new float[(int)(seconds * Rate)]]);
        var wet = new Wave(new float[dry.Samples.Length]);
        // The delays have no common factor, so their repeats seldom coincide. Each feedback is
        // chosen to reach a thousandth after the given time: 1423 samples in half a second give
        // about 0.66 a pass.
        foreach (var delay in (ReadOnlySpan<int>)[1423, 1613, 1871, 2131])
            wet += Echo(dry, delay, MathF.Pow(0.001f, delay / (seconds * Rate)));
        foreach (var delay in (ReadOnlySpan<int>)[241, 83])
            wet = Diffuse(wet, delay);
        return dry + wet * (amount / 2);
    }

    /// <summary>
    /// Repeats a sound every so many samples. The feedback runs through a simple low-pass, so high
    /// tones fade sooner with each pass. A source no longer than the delay gives silence.
    /// </summary>
    static Wave Echo(Wave source, int delay, float feedback)
    {
        var made = new float[source.Samples.Length];
        var damped = 0f;
        for (var i = delay; i < made.Length; i++)
        {
            damped += 0.45f * (made[i - delay] - damped);
            made[i] = source.Samples[i - delay] + feedback * damped;
        }
        return new Wave(made);
    }

    /// <summary>
    /// An all-pass: it smears the echoes in time but leaves the strength of each frequency as it
    /// was. It needs its own earlier output, so it must run forwards.
    /// </summary>
    static Wave Diffuse(Wave source, int delay)
    {
        var made = new float[source.Samples.Length];
        for (var i = 0; i < made.Length; i++)
            made[i] = -0.6f * source.Samples[i] + (i < delay ? 0 : source.Samples[i - delay] + 0.6f * made[i - delay]);
        return new Wave(made);
    }
}
