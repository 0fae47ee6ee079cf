/*
 * Plays a tenth of a second of tone through SDL, once with its dummy driver and once with a driver
 * that doesn't exist, and expects it to end both times.
 */
using SDL;

namespace Orbolo.Tests;

public class SoundOutputTests : EngineTest
{
    [Theory]
    [InlineData("dummy", true)]
    [InlineData("missing", false)]
    public void A_sound_plays_with_a_device_and_goes_by_without_one(string driver, bool isThere)
    {
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_AUDIO_DRIVER, driver, SDL_HintPriority.SDL_HINT_OVERRIDE);
        Assert.Equal(isThere, SoundOutput.Open());
        try
        {
            var source = new GameObject("Sounds").Add<SoundSource>();
            source.Clip = TestSounds.Tone(400, 0.1f);
            source.Play();
            // Without a device the frames move the sound on: 7 / 60 s is 0.117 s, just past its
            // 0.1 s.
            if (!isThere)
                Frame(7);
            // A real device takes real time.
            Assert.True(SpinWait.SpinUntil(() => !source.IsPlaying, TimeSpan.FromSeconds(10)));
        }
        finally
        {
            SoundOutput.Close();
        }
    }
}
