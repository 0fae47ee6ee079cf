/*
 * Checks how a SoundSource keeps its place and when it falls silent, without opening a device.
 * Each test but the last takes a source with a one-second tone from Source, and Frame then moves
 * the sound on by a sixtieth of a second at a time. The fade also looks at the samples, which
 * SoundOutput.Record collects. The last test loads clips through Assets instead.
 */
namespace Orbolo.Tests;

public class SoundSourceTests : EngineTest
{
    readonly SoundClip second = TestSounds.Tone(400, 1);

    SoundSource Source()
    {
        var source = new GameObject("Sounds").Add<SoundSource>();
        source.Clip = second;
        return source;
    }

    [Fact]
    public void Without_a_device_a_sound_takes_its_time_all_the_same()
    {
        var source = Source();
        source.Pitch = 2;
        source.Play();
        // At pitch 2 the second is over in 30 frames: 15 of them bring Time to 0.5, and 16 more
        // carry it past the end.
        Frame(15);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.5f, source.Time, 1e-3);
        Frame(16);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_paused_sound_goes_on_where_it_was_and_a_stopped_one_starts_again()
    {
        var source = Source();
        source.Play();
        Frame(30);
        source.Pause();
        Frame(30);
        Assert.False(source.IsPlaying);
        // Setting the time moves a paused sound without starting it; Play then goes on from there.
        source.Time = 0.25f;
        Frame(30);
        Assert.False(source.IsPlaying);
        source.Play();
        Assert.Equal(0.25f, source.Time, 1e-3);
        source.Stop();
        source.Play();
        Assert.Equal(0, source.Time);
    }

    [Fact]
    public void A_source_that_is_switched_off_destroyed_or_given_another_clip_falls_silent()
    {
        var source = Source();
        source.Play();
        source.gameObject.SetActive(false);
        Assert.False(source.IsPlaying);
        source.gameObject.SetActive(true);
        source.Play();
        source.Clip = TestSounds.Tone(200, 1);
        Assert.False(source.IsPlaying);
        source.Play();
        EngineObject.DestroyNow(source.gameObject);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_fade_moves_the_volume_of_what_is_heard()
    {
        var source = Source();
        source.Play();
        var heard = SoundOutput.Record();
        for (var volume = 1f; volume > 0; volume -= 0.05f)
        {
            source.Volume = volume;
            Frame();
        }
        var sound = heard.ToArray().Left();
        // A frame is 800 samples, and the tone peaks at 0.5. The first frame has full volume; the
        // later piece begins in the frame with volume 0.5, so its peak is 0.25.
        Assert.Equal(0.5f, sound[..800].Peak(), 0.02f);
        Assert.Equal(0.25f, sound[8400..9200].Peak(), 0.03f);
        // The tone's own steepest step is about 0.026. Only 5% more is allowed, so the volume has
        // to glide from frame to frame.
        Assert.True(sound.Roughness() < 0.5f * MathF.Tau * 400 / 48000 * 1.05f);
    }

    [Fact]
    public void Sounds_come_from_the_content_folder_by_path()
    {
        Directory.CreateDirectory(Path.Combine(Folder, "Sound"));
        // The bytes are a wave file in spite of the name, so loading goes by the content. 9600
        // samples in 2 channels at 48000 a second are 0.1 s.
        File.WriteAllBytes(Path.Combine(Folder, "Sound", "two words.ogg"), TestSounds.Wav(48000, 2, new short[9600]));
        File.WriteAllText(Path.Combine(Folder, "Sound", "broken.ogg"), "OggS and then nothing");
        var clip = Assets.Load<SoundClip>("Sound/two words");
        Assert.Equal(("two words", 0.1f), (clip!.Name, clip.Length));
        Assert.Same(clip, Assets.Load<SoundClip>("Sound/two words"));
        Assert.Null(Assets.Load<SoundClip>("Sound/missing"));
        Assert.Null(Assets.Load<SoundClip>("Sound/broken"));
        ExpectFailure("broken");
    }
}
