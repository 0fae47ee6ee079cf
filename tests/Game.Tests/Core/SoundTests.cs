/*
 * Checks playing, looping, fading and switching off sounds, through SimpleSound with resource
 * paths and through QNSoundHelper with the keys of the sound table. The constructor builds a small
 * content folder of its own and restarts the game on it. The tests then step frames and look at
 * the SoundSource components, or measure the recorded output. Fades are given in seconds and a
 * second is about 60 frames, so the frame counts are chosen to fall inside a fade or just past its
 * end.
 */
using ZelqModule.QNSound;

namespace Orbolo.Tests.Core;

public class SoundTests : GameTest
{
    protected override string Content => Folder;

    public SoundTests()
    {
        // One recording under four names is enough, as the tests tell clips apart by name. The
        // clip hum is missing from the table below, so it is played by its path.
        foreach (var name in new[] { "pop", "hum", "theme", "boss" })
            Copy("bubble_ice.ogg", $"Sound/{name}.ogg");
        Directory.CreateDirectory(Path.Combine(Folder, "data"));
        File.WriteAllText(Path.Combine(Folder, "data", "QNSoundSettings.json"),
            """{"audioClips":{"pop":"Sound/pop","theme":"Sound/theme","boss":"Sound/boss"}}""");
        // Has to follow the writing of the files, so that the game finds the clips and the table
        // when it starts.
        Restart();
    }

    void Copy(string source, string target)
    {
        var path = Path.Combine(Folder, target);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // The property Content now points to the test's folder, so the real recording has to be
        // reached through base.
        File.Copy(Path.Combine(base.Content, "sounds", source), path);
    }

    /// <summary>
    /// Read anew at each use, because the list grows when a loop needs a source. Music is the
    /// first, and the first loop in a test is found at index 2.
    /// </summary>
    static SoundSource[] Sources => [.. GameObject.Find("SimpleSound")!.Components.OfType<SoundSource>()];
    static SoundSource Music => Sources[0];

    [Fact]
    public void An_effect_is_heard_once_in_a_tenth_of_a_second()
    {
        var heard = SoundOutput.Record();
        var once = Loudness(starts: 1);
        Assert.NotEqual(0, once);
        // Three starts in the same frame are as loud as one, so two were dropped. With three
        // channels, five starts give three times the loudness, because equal clips that start
        // together add up.
        Assert.Equal(once, Loudness(starts: 3), 0.001f);
        SimpleSound.SetMaxChannelForClip("Sound/pop", 3);
        Assert.Equal(3 * once, Loudness(starts: 5), 0.001f);
        QNSoundHelper.EnableSFX = false;
        Assert.Equal(0, Loudness(starts: 1));

        // An unknown clip does not throw: the call returns an error with this message, and the
        // failure is logged.
        Assert.Equal("Have To Monitor", SimpleSound.SetMaxChannelForClip("Sound/none", 1).Message);
        ExpectFailure("SimpleSound.SetMaxChannelForClip::");

        float Loudness(int starts)
        {
            // The recording goes on through the whole test, so each measurement skips what earlier
            // ones left in it.
            var from = heard.Count;
            for (; starts > 0; starts--)
                SimpleSound.Play("Sound/pop", volume: 0.1f); // far below the limiter, so that loudness adds up
            // Lets the starts be heard and takes the clock well past a tenth of a second, so that
            // the next measurement is not held back by this one.
            Frame(120);
            return heard.Skip(from).Max(Math.Abs);
        }
    }

    [Fact]
    public void Starts_in_one_frame_are_never_too_soon_after_each_other()
    {
        // Seven frames are a little more than a tenth of a second, and eight rounds try the rule
        // at different clock times. The second start of a frame must get a channel of its own,
        // pop_1. If that object is missing, the value is null and the check fails too.
        for (var i = 0; i < 8; i++)
        {
            Frame(7);
            QNSoundHelper.StopAll();
            QNSoundHelper.Play("pop");
            QNSoundHelper.Play("pop");
            Assert.True(GameObject.Find("pop_1").Live()?.Get<SoundSource>()!.IsPlaying);
        }
    }

    [Fact]
    public void A_loop_is_one_loop_and_can_start_again_while_it_fades()
    {
        SimpleSound.PlayLooping("Sound/hum");
        // Starting a loop that already runs changes nothing: no source is added, and the volume
        // stays 1 instead of becoming 0.2.
        SimpleSound.PlayLooping("Sound/hum", 0.2f);
        var first = Sources[2];
        Assert.Equal((3, true, 1f), (Sources.Length, first.IsPlaying, first.Volume));

        SimpleSound.StopLooping("Sound/hum", 1);
        // The old loop is still fading for a second, so the new one gets a source of its own.
        // After 30 frames both play, after 70 the old one has stopped, and the new one keeps its
        // volume of 0.5.
        SimpleSound.PlayLooping("Sound/hum", 0.5f);
        Frame(30);
        Assert.Equal((4, true, true), (Sources.Length, first.IsPlaying, Sources[3].IsPlaying));
        Frame(40);
        Assert.Equal((false, 0.5f), (first.IsPlaying, Sources[3].Volume));
    }

    [Fact]
    public void Music_gives_way_to_other_music()
    {
        SimpleSound.PlayBGMIfNotPlaying("Sound/theme");
        var theme = Music.Clip;
        // Fading to the music that already plays keeps the clip and moves its volume to 0.5.
        SimpleSound.CrossFadeBGM("Sound/theme", 1, 1, 0.5f);
        Frame(61);
        Assert.Equal((theme, 0.5f), (Music.Clip, Music.Volume));

        SimpleSound.CrossFadeBGM("Sound/boss", 0.5f, 0.5f);
        // Twenty frames are a third of a second and lie inside the half second of fading out, so
        // the old clip is still there. After 70 frames both halves are over.
        Frame(20);
        Assert.Same(theme, Music.Clip);
        Frame(50);
        Assert.Equal(("boss", true, 1f), (Music.Clip!.Name, Music.IsPlaying, Music.Volume));

        SimpleSound.StopBGM(0.1f);
        Frame(10);
        QNSoundHelper.EnableBGM = false;
        SimpleSound.PlayBGMIfNotPlaying("Sound/theme");
        Assert.False(Music.IsPlaying);
    }

    [Fact]
    public void Switches_and_volumes_outlive_a_restart()
    {
        QNSoundHelper.EnableHaptic = false;
        QNSoundHelper.VolumeMaster = 0.3f;
        Restart();
        // SoundOutput.Volume is read here instead of the setting, which shows that the stored
        // master volume is also applied after the start.
        Assert.Equal(
            (true, true, false, 0.3f), (QNSoundHelper.EnableSFX, QNSoundHelper.EnableBGM, QNSoundHelper.EnableHaptic, SoundOutput.Volume));
    }

    [Fact]
    public void A_clip_of_the_table_has_channels_and_music_has_fades()
    {
        // Channels are objects named after the key and a number. With a limit of two, the third
        // start must not create pop_2.
        QNSoundHelper.SetMaxChannelForClip("pop", 2);
        for (var i = 0; i < 3; i++)
            QNSoundHelper.Play("pop");
        Assert.Equal((true, true, null),
            (GameObject.Find("pop_0")!.Get<SoundSource>()!.IsPlaying, GameObject.Find("pop_1")!.Get<SoundSource>()!.IsPlaying,
                GameObject.Find("pop_2")));

        QNSoundHelper.PlayBGM("theme");
        Frame(5);
        QNSoundHelper.PlayBGM("boss");
        // The helper fades out the old music before the new one begins, so theme still plays here
        // and boss does not yet. Switching music off fades as well, hence the 40 frames before the
        // last check.
        Frame(20);
        Assert.Equal((true, false), (QNSoundHelper.IsPlaying("theme"), QNSoundHelper.IsPlaying("boss")));
        Frame(60);
        Assert.Equal((false, true), (QNSoundHelper.IsPlaying("theme"), QNSoundHelper.IsPlaying("boss")));
        QNSoundHelper.EnableBGM = false;
        Frame(40);
        Assert.False(QNSoundHelper.IsPlaying("boss"));
    }
}
