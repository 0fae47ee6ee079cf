namespace Orbolo.Sounds;

/// <summary>Brings a raw effect into the form in which it is played: one loudness, no offset, clean ends.</summary>
static class Mastering
{
    // In decibels below full scale
    const float Perceived = -16.3f, Loudest = -13.6f, Softest = -18.2f, Ceiling = -2.5f;

    /// <summary>
    /// Makes a sound as loud to the ear as all others, less what its recipe says; the loudest 50 ms of it, measured plainly,
    /// stay within the limits that the content build checks.
    /// </summary>
    internal static Wave Finish(Wave raw, float softer)
    {
        var wave = Trim(raw.High(45).Low(11000));
        var shaped = wave;
        var gain = 1f;
        // Bending the peaks takes some loudness away again, so come near in a few rounds.
        for (var round = 0; round < 8; round++)
        {
            var plain = Level(shaped, 0.05f);
            var wanted = plain + Perceived - softer - Level(Heard(shaped), 0.15f);
            gain *= MathF.Pow(10, (Math.Clamp(wanted, Softest, Loudest) - plain) / 20);
            shaped = wave.Map((sample, _) => Bend(sample * gain));
        }
        return shaped;
    }

    /// <summary>What the ear makes of it: less of the low tones, more of those around 3000 hertz.</summary>
    static Wave Heard(Wave wave) => wave.High(250) + 0.6f * wave.Band(3000, 0.7f);

    static float Level(Wave wave, float seconds) => Level(wave.Samples, (int)(seconds * Wave.Rate));

    /// <summary>The root mean square of the loudest part of so many samples.</summary>
    internal static float Level(float[] samples, int window)
    {
        double sum = 0, top = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            sum += samples[i] * samples[i];
            if (i >= window)
                sum -= samples[i - window] * samples[i - window];
            top = Math.Max(top, sum);
        }
        return 10 * MathF.Log10((float)top / window + 1e-12f);
    }

    static float Bend(float sample)
    {
        var ceiling = MathF.Pow(10, Ceiling / 20);
        var knee = 0.6f * ceiling;
        var size = Math.Abs(sample);
        return size < knee ? sample : MathF.CopySign(knee + (ceiling - knee) * MathF.Tanh((size - knee) / (ceiling - knee)), sample);
    }

    /// <summary>Cuts off what is too quiet to hear after the sound, and eases its ends.</summary>
    static Wave Trim(Wave wave)
    {
        var least = wave.Samples.Max(Math.Abs) / 500;
        var end = Math.Min(wave.Samples.Length, Array.FindLastIndex(wave.Samples, sample => Math.Abs(sample) > least) + Wave.Rate / 100);
        var kept = wave.Samples[..end];
        const int Fade = Wave.Rate / 100;
        for (var i = 0; i < Math.Min(Fade, end); i++)
            kept[end - 1 - i] *= (float)i / Fade;
        for (var i = 0; i < Math.Min(24, end); i++)
            kept[i] *= i / 24f;
        return new Wave(kept);
    }
}
