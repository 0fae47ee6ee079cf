using System.Globalization;
using System.Runtime.InteropServices;

namespace Orbolo.Sounds.Music;

/// <summary>Plays a score through a General MIDI sound font and cuts a loop without a seam.</summary>
static class MusicMaker
{
    const string SoundFont = "/usr/share/sounds/sf2/FluidR3_GM.sf2";

    /// <summary>The root mean square of the loudest 50 ms, in decibels below full scale: 6 below the effects.</summary>
    const float Loudness = -22;

    const int Rate = Wave.Rate, Blend = Rate / 50;

    internal static float[] Make(string scorePath)
    {
        var score = Score.Read(scorePath);
        var (notes, beats) = score.Play();
        // Two rounds: the second begins with what still rings from the first, as the loop will.
        var both = Brighten(Play(score, [.. notes, .. notes.Select(note => note with { Start = note.Start + beats })], 2 * beats));
        var loop = Cut(both, 2 * (int)Math.Round(beats * 60.0 / score.Tempo * Rate));
        var gain = MathF.Pow(10, (Loudness - Mastering.Level(loop, 2 * Rate / 20)) / 20);
        for (var i = 0; i < loop.Length; i++)
            loop[i] *= gain;
        return loop;
    }

    /// <summary>What the synthesiser makes of the notes, in stereo.</summary>
    static float[] Play(Score score, List<Note> notes, int beats)
    {
        var midi = Tool.TemporaryFile(".mid");
        var sound = Tool.TemporaryFile(".raw");
        try
        {
            MidiFile.Write(midi, score, notes, beats);
            Tool.Run("fluidsynth", "-ni", "-q", "-r", Rate.ToString(CultureInfo.InvariantCulture), "-g", "0.6",
                "-o", "synth.reverb.room-size=0.45", "-o", "synth.reverb.level=0.5", "-o", "synth.reverb.damp=0.4",
                "-o", "synth.chorus.active=0", "-T", "raw", "-O", "float", "-F", sound, SoundFont, midi);
            return MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(sound)).ToArray();
        }
        finally
        {
            File.Delete(midi);
            File.Delete(sound);
        }
    }

    /// <summary>Lifts what lies above 2000 hertz by 4 decibels: wooden instruments together are a little dull.</summary>
    static float[] Brighten(ReadOnlySpan<float> stereo)
    {
        var bright = stereo.ToArray();
        var share = 1 - MathF.Exp(-MathF.Tau * 2000 / Rate);
        Span<float> dull = stackalloc float[2];
        for (var i = 0; i < bright.Length; i++)
        {
            dull[i % 2] += share * (bright[i] - dull[i % 2]);
            bright[i] += 0.6f * (bright[i] - dull[i % 2]);
        }
        return bright;
    }

    /// <summary>
    /// The second round. Its last samples pass over into those before its first, so the end leads exactly into the beginning.
    /// </summary>
    static float[] Cut(ReadOnlySpan<float> both, int length)
    {
        var loop = both.Slice(length, length).ToArray();
        for (var i = 0; i < 2 * Blend; i++)
        {
            var share = (float)i / (2 * Blend);
            ref var sample = ref loop[length - 2 * Blend + i];
            sample = sample * (1 - share) + both[length - 2 * Blend + i] * share;
        }
        return loop;
    }
}
