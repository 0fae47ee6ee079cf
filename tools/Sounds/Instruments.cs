namespace Orbolo.Sounds;

/// <summary>
/// What the effects are made of. "Ring" is the time in which a sound dies away to a thousandth; frequencies are in hertz,
/// and notes can be given by name, such as "C5".
/// </summary>
static class Instruments
{
    /// <summary>Set anew for each effect, so that it always comes out the same.</summary>
    internal static Random Chance { get; set; } = new(1);

    static float Between(float low, float high) => low + (high - low) * Chance.NextSingle();

    internal static float Hertz(string note)
    {
        var step = "C D EF G A B".IndexOf(note[0]);
        if (note[1] == '#')
            step++;
        return 440 * MathF.Pow(2, (step - 9) / 12f + note[^1] - '4');
    }

    static float Fall(float t, float ring) => MathF.Exp(-6.9f * t / ring);

    static float Rise(float t, float attack) => t >= attack ? 1 : 0.5f - 0.5f * MathF.Cos(MathF.PI * t / attack);

    // Tones

    /// <summary>A pure tone that glides to another pitch, quickly at first.</summary>
    internal static Wave Glide(float from, float to, float glide, float ring, float attack = 0.002f, float overtone = 0)
    {
        var phase = 0f;
        return Wave.Of(ring, t =>
        {
            phase += (to + (from - to) * MathF.Exp(-4 * t / glide)) / Wave.Rate;
            return Rise(t, attack) * Fall(t, ring) * (MathF.Sin(MathF.Tau * phase) + overtone * MathF.Sin(2 * MathF.Tau * phase));
        });
    }

    /// <summary>The plop of a bubble of air: a short tone that rises as the bubble closes.</summary>
    internal static Wave Bubble(float hertz, float ring = 0.14f, float rise = 1.8f) =>
        Glide(hertz, hertz * rise, ring, ring, overtone: 0.12f) + 0.25f * Puff(hertz * 5, hertz * 3, 0.012f, 0.1f);

    /// <summary>A soft blow from below.</summary>
    internal static Wave Thump(float hertz, float ring = 0.25f) => Glide(hertz * 2.6f, hertz, 0.05f, ring, attack: 0.003f);

    /// <summary>A held tone that swells and goes, with a slow beat in it.</summary>
    internal static Wave Hum(float from, float to, float seconds, float bright = 0.3f)
    {
        float one = 0, two = 0;
        return Wave.Of(seconds, t =>
        {
            var hertz = from * MathF.Pow(to / from, t / seconds);
            one += hertz / Wave.Rate;
            two += (hertz * 1.006f + 1) / Wave.Rate;
            var warm = MathF.Sin(MathF.Tau * one + bright * MathF.Sin(MathF.Tau * two)) + 0.6f * MathF.Sin(MathF.Tau * two);
            return MathF.Sin(MathF.PI * MathF.Pow(t / seconds, 0.7f)) * warm;
        });
    }

    // Struck things: each is a handful of tones of their own pitch and length

    static Wave Struck(float hertz, float ring, float attack, params (float Ratio, float Gain, float Ring)[] tones)
    {
        var wave = new Wave(new float[(int)(ring * Wave.Rate)]);
        foreach (var tone in tones)
            if (hertz * tone.Ratio < 14000)
                wave += Wave.Of(ring * tone.Ring,
                    t => tone.Gain * Rise(t, attack) * Fall(t, ring * tone.Ring) * MathF.Sin(MathF.Tau * hertz * tone.Ratio * t));
        return wave;
    }

    internal static Wave Marimba(float hertz, float ring = 0.5f) =>
        Struck(hertz, ring, 0.002f, (1, 1, 1), (3.98f, 0.28f, 0.35f), (9.7f, 0.08f, 0.12f)) + 0.12f * Puff(900, 500, 0.02f, 0.1f);

    internal static Wave Kalimba(float hertz, float ring = 0.8f) =>
        Struck(hertz, ring, 0.003f, (1, 1, 1), (2, 0.12f, 0.6f), (5.8f, 0.12f, 0.18f), (8.9f, 0.05f, 0.1f))
        + 0.1f * Puff(2200, 1200, 0.012f, 0.1f);

    internal static Wave Bell(float hertz, float ring = 0.9f) =>
        Struck(hertz, ring, 0.002f, (1, 1, 1), (1.003f, 0.3f, 0.9f), (2.76f, 0.3f, 0.5f), (5.4f, 0.14f, 0.25f), (8.93f, 0.05f, 0.12f));

    internal static Wave Glass(float hertz, float ring = 0.4f) =>
        Struck(hertz, ring, 0.001f, (1, 1, 1), (1.51f, 0.3f, 0.7f), (2.32f, 0.55f, 0.6f), (3.37f, 0.2f, 0.4f), (4.25f, 0.22f, 0.35f));

    internal static Wave Wood(float hertz, float ring = 0.1f) =>
        Struck(hertz, ring, 0.001f, (1, 1, 1), (2.57f, 0.5f, 0.5f), (4.65f, 0.22f, 0.3f)) + 0.25f * Puff(1800, 900, 0.012f, 0.05f);

    internal static Wave Metal(float hertz, float ring = 0.35f) =>
        Struck(hertz, ring, 0.001f, (1, 0.7f, 1), (1.47f, 0.6f, 0.8f), (2.09f, 0.5f, 0.9f), (2.56f, 0.35f, 0.6f), (3.9f, 0.25f, 0.5f),
            (5.1f, 0.12f, 0.3f));

    // Air and pieces

    internal static Wave Noise(float seconds) => Wave.Of(seconds, _ => Between(-1, 1));

    /// <summary>Air that moves: noise around a pitch that wanders, loudest at the given part of its time.</summary>
    internal static Wave Puff(float from, float to, float seconds, float peak = 0.35f, float sharpness = 1.2f) =>
        4 * Noise(seconds).Band(from, to, sharpness).Band(from, to, sharpness).Map((sample, t) =>
        {
            var at = t / seconds;
            var loud = at < peak ? at / peak : (1 - at) / (1 - peak);
            return sample * loud * loud * (3 - 2 * loud);
        });

    /// <summary>Many of the same small thing, scattered in time and ever softer: shards, drops, crumbs, glitter.</summary>
    internal static Wave Scatter(int count, float seconds, Func<Wave> piece)
    {
        var wave = new Wave([0]);
        for (var i = 0; i < count; i++)
        {
            var at = MathF.Pow((i + Chance.NextSingle()) / count, 1.5f);
            wave += piece().At(at * seconds) * (Between(0.4f, 1) * (1 - 0.75f * at));
        }
        return wave;
    }

    /// <summary>Scattered pieces of which each has a pitch of its own between two limits.</summary>
    internal static Wave Scatter(int count, float seconds, float low, float high, Func<float, Wave> piece) =>
        Scatter(count, seconds, () => piece(low * MathF.Pow(high / low, Chance.NextSingle())));

    /// <summary>Dry crackling, as of paper and leaves.</summary>
    internal static Wave Crackle(int count, float seconds, float low, float high) =>
        Scatter(count, seconds, low, high, hertz => Puff(hertz, hertz * 0.8f, Between(0.004f, 0.014f), 0.15f, 1.5f));

    /// <summary>Electricity: a rough tone whose pitch jumps about while it falls.</summary>
    internal static Wave Zap(float from, float to, float seconds)
    {
        float phase = 0, jump = 1, left = 0;
        return Wave.Of(seconds, t =>
        {
            if ((left -= 1f / Wave.Rate) < 0)
            {
                left = Between(0.002f, 0.009f);
                jump = Between(0.6f, 1.5f);
            }
            phase += jump * from * MathF.Pow(to / from, t / seconds) / Wave.Rate;
            return Rise(t, 0.002f) * Fall(t, 1.3f * seconds) * (1 - t / seconds)
                * MathF.Sin(MathF.Tau * phase + 1.6f * MathF.Sin(MathF.Tau * 2.01f * phase));
        }).Low(5000);
    }

    /// <summary>A rubber toy: a reed behind a small opening. The pitches are its way through the squeak.</summary>
    internal static Wave Squeak(float from, float top, float to, float seconds)
    {
        var phase = 0f;
        var reed = Wave.Of(seconds, t =>
        {
            var at = t / seconds;
            var hertz = at < 0.35f ? float.Lerp(from, top, at / 0.35f) : float.Lerp(top, to, (at - 0.35f) / 0.65f);
            phase += hertz / Wave.Rate;
            var sum = 0f;
            for (var n = 1; n <= 9; n++)
                sum += MathF.Sin(MathF.Tau * n * phase) / n;
            return sum * Rise(t, 0.012f) * Rise(seconds - t, 0.05f);
        });
        return reed.Band(1500, 1.6f) + 0.5f * reed.Band(2900, 2.5f) + 0.15f * reed;
    }

    // Phrases

    /// <summary>Notes one after the other; those joined by "+" sound together, and "-" is a rest.</summary>
    internal static Wave Phrase(Func<float, Wave> instrument, string notes, float step)
    {
        var wave = new Wave([0]);
        var at = 0f;
        foreach (var chord in notes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            foreach (var note in chord.Split('+'))
                if (note != "-")
                    wave += instrument(Hertz(note)).At(at);
            at += step;
        }
        return wave;
    }
}
