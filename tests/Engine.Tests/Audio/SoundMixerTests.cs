/*
 * Renders sounds through a SoundMixer without an audio device and measures the samples that come
 * out. A test starts clips made by TestSounds, renders a stretch of time and compares level,
 * pitch, smoothness or position with values worked out by hand. Sounds belong to an owner object,
 * by which they are later changed, paused, stopped or asked for their time. Streamed music also
 * needs Decode calls between the renders.
 */
namespace Orbolo.Tests;

public class SoundMixerTests
{
    readonly SoundMixer mixer = new();
    /// <summary>
    /// The owner under which most tests play; a sound that must run beside it as a main sound gets
    /// an object of its own.
    /// </summary>
    readonly object source = new();

    [Fact]
    public void Sounds_add_up_with_their_volumes()
    {
        mixer.Play(source, TestSounds.Clip(48000, 1, 480, _ => 0.5f), new(Volume: 0.5f), loop: false);
        mixer.Play(new object(), TestSounds.Clip(48000, 1, 480, _ => -0.1f), new(), loop: false);
        var heard = mixer.Render(0.02f).Left();
        // 0.5 * 0.5 - 0.1 is 0.15 for the 480 samples, or 0.01 s, that both clips last; the rest
        // is silence.
        Assert.All(heard[..480], sample => Assert.Equal(0.15f, sample, 1e-3));
        Assert.All(heard[480..], sample => Assert.Equal(0, sample));
    }

    [Theory]
    [InlineData(-1, 0.4f, 0)]
    [InlineData(0, 0.4f, 0.2f)]
    [InlineData(0.5f, 0.2f, 0.2f)]
    [InlineData(1, 0, 0.2f)]
    public void Pan_turns_down_the_other_side(float pan, float left, float right)
    {
        // Samples alternate between left and right, so the sides have levels of their own. At pan
        // 0.5 the left falls from 0.4 to 0.2 and the right keeps its 0.2.
        mixer.Play(source, TestSounds.Clip(48000, 2, 960, i => i % 2 == 0 ? 0.4f : 0.2f), new(Pan: pan), loop: false);
        var heard = mixer.Render(0.005f);
        Assert.Equal(left, heard.Left().Peak(), 1e-3);
        Assert.Equal(right, heard.Right().Peak(), 1e-3);
    }

    [Theory]
    [InlineData(48000, 1, 440)]
    [InlineData(48000, 1.5f, 660)]
    [InlineData(48000, 0.5f, 220)]
    [InlineData(22050, 1, 440)]
    public void Pitch_changes_the_tone_and_the_clip_rate_does_not(int rate, float pitch, float expected)
    {
        mixer.Play(source, TestSounds.Tone(440, 1, rate: rate), new(Pitch: pitch), loop: true);
        Assert.Equal(expected, mixer.Render(0.5f).Left().Pitch(), 5f);
    }

    /// <summary>
    /// The tone has 40 whole waves in 0.1 s, so its end fits its beginning. At pitch 1.37 the steps
    /// do not land on the last sample, and the mixer has to read across the join.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(1.37f)]
    public void A_loop_has_no_seam(float pitch)
    {
        mixer.Play(source, TestSounds.Tone(400, 0.1f), new(Pitch: pitch), loop: true);
        var heard = mixer.Render(1).Left();
        // The steepest step of a sine of height 0.5, about 0.026 a sample at pitch 1, with 5 % to
        // spare; a seam would go beyond it.
        Assert.True(heard.Roughness() < 0.5f * MathF.Tau * 400 * pitch / 48000 * 1.05f);
        Assert.Equal(0.5f, heard[^4800..].Peak(), 0.01f);
        Assert.True(mixer.IsPlaying(source));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(7.5f, 1)]
    [InlineData(0, 2)]
    public void Music_is_read_while_it_plays_and_its_rounds_join_without_a_seam(float start, float pitch)
    {
        const int Length = 12 * SoundMixer.Rate;
        // Grows louder along the clip, so that a sample from a wrong place differs from the
        // expected one.
        var wave = (int frame) => 0.5f * frame / Length * MathF.Sin(frame % 500);
        var music = TestSounds.Clip(SoundMixer.Rate, 1, Length, i => wave(i));
        // A clip this long holds no samples up front; Decode has to supply them before each
        // render.
        Assert.Empty(music.Samples);
        mixer.Play(source, music, new(Pitch: pitch), loop: true, start);
        mixer.Decode();
        mixer.Render(0.005f); // what begins in its middle is eased in
        // The 240 frames of the eased start are not compared, but they count for the position,
        // twice at pitch 2.
        var frame = (int)(start * SoundMixer.Rate) + 240 * (int)pitch;
        for (var second = 0; second < 30; second++)
        {
            mixer.Decode();
            var furthest = 0f;
            foreach (var sample in mixer.Render(1).Left())
            {
                furthest = Math.Max(furthest, Math.Abs(wave(frame) - sample));
                frame = (frame + (int)pitch) % Length;
            }
            Assert.Equal(0, furthest, 1e-4f);
        }
        // From 7.5 s at pitch 1 this is 37.505 s, which is 1.505 s into the fourth round.
        Assert.Equal((start + 30.005f * pitch) % 12, mixer.TimeOf(source)!.Value, 1e-3);
    }

    [Fact]
    public void Stops_pauses_and_changes_of_volume_do_not_click()
    {
        const float Smooth = 0.03f; // a tone of 100 Hz itself moves by less than 0.007 a sample; a cut at its top would by 0.5
        mixer.Play(source, TestSounds.Tone(100, 1), new(), loop: true);
        var heard = new List<float>();
        void Hear(float seconds) => heard.AddRange(mixer.Render(seconds).Left());

        // 5.25 waves of 100 Hz, so the first change comes at the top of the wave, where a sudden
        // cut would be largest.
        Hear(0.0525f);
        mixer.Set(source, new(Volume: 0.2f));
        Hear(0.0525f);
        mixer.SetPaused(source, true);
        Hear(0.0525f);
        Assert.Equal(0, heard[^1]);
        mixer.SetPaused(source, false);
        Hear(0.0525f);
        mixer.IsPaused = true;
        Hear(0.0525f);
        Assert.Equal(0, heard[^1]);
        mixer.IsPaused = false;
        Hear(0.0525f);
        mixer.Volume = 0.3f;
        Hear(0.0525f);
        mixer.Stop(source);
        Hear(0.0525f);
        Assert.Equal(0, heard[^1]);
        // The pieces were joined in one list, so steps from one render to the next are measured as
        // well.
        Assert.True(heard.ToArray().Roughness() < Smooth);
    }

    [Fact]
    public void One_shots_overlap_and_leave_the_owners_own_sound_alone()
    {
        mixer.Play(source, TestSounds.Clip(48000, 1, 48000, _ => 0.1f), new(), loop: false);
        for (var i = 0; i < 3; i++)
            mixer.PlayOnce(source, TestSounds.Clip(48000, 1, 480, _ => 0.2f), new(), gain: 0.5f);
        // The owner's 0.1 and three shots of 0.2 * 0.5 make 0.4. The shots last 0.01 s and are
        // gone by the last render.
        Assert.Equal(0.4f, mixer.Render(0.005f).Peak(), 1e-3);
        mixer.Render(0.01f);
        Assert.Equal(0.1f, mixer.Render(0.005f).Peak(), 1e-3);
        // The time is that of the owner's own sound, 0.005 + 0.01 + 0.005 s, whatever the shots
        // do.
        Assert.Equal(0.02f, mixer.TimeOf(source)!.Value, 1e-4);
    }

    [Fact]
    public void When_all_voices_are_taken_the_one_nearest_its_end_gives_way_but_never_a_loop()
    {
        var music = new object();
        mixer.Play(music, TestSounds.Tone(400, 0.1f, 0.1f), new(), loop: true);
        mixer.PlayOnce(source, TestSounds.Tone(400, 0.2f, 0), new(), 1);
        // Brings the music to the end of a round and the shot halfway, so the music would be the
        // first to go if loops were not spared.
        mixer.Render(0.1f);
        var later = new object[40];
        for (var i = 0; i < later.Length; i++)
            mixer.Play(later[i] = new object(), TestSounds.Tone(400, 1, 0.01f), new(), loop: true);
        Assert.True(mixer.IsPlaying(music));
        // There are 32 voices. Music, shot and 30 loops fill them, the next loop takes the place
        // of the shot, and the last nine find no voice to replace.
        Assert.Equal(31, later.Count(mixer.IsPlaying));
    }

    [Fact]
    public void Many_loud_sounds_stay_within_full_scale()
    {
        for (var i = 0; i < 20; i++)
            mixer.PlayOnce(source, TestSounds.Tone(400, 0.1f, 0.9f), new(), 1);
        // Together the tones would reach 18. The lower bound makes sure that they are held just
        // below 1 and not turned down far more.
        Assert.InRange(mixer.Render(0.1f).Peak(), 0.95f, 1);
    }

    [Fact]
    public void Time_that_passes_unheard_leads_to_the_same_place()
    {
        mixer.Play(source, TestSounds.Tone(400, 0.1f), new(), loop: false, seconds: 0.05f);
        // 960 frames are 0.02 s, so 0.05 becomes 0.07; the next 1440 are 0.03 s and lead exactly
        // to the end of the clip.
        mixer.Skip(960);
        Assert.Equal(0.07f, mixer.TimeOf(source)!.Value, 1e-4);
        mixer.Skip(1440);
        Assert.False(mixer.IsPlaying(source));
    }

    [Fact]
    public void Mixing_makes_no_garbage()
    {
        mixer.Play(source, TestSounds.Tone(400, 0.1f), new(), loop: true);
        var clip = TestSounds.Tone(400, 0.01f);
        var heard = new float[1600];
        void Frame()
        {
            mixer.PlayOnce(source, clip, new(), 1);
            mixer.Set(source, new(Volume: 0.5f));
            mixer.Render(heard);
        }
        // The first rounds may allocate and are not measured. Each shot is shorter than the
        // buffer, so shots do not pile up.
        for (var i = 0; i < 10; i++)
            Frame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Frame();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
