namespace Orbolo.Screens;

/// <summary>What can't be seen made visible: sounds, the gamepad with its motors, and what is kept from run to run.</summary>
static class DeviceScreens
{
    /// <summary>Draws what is heard: left of the middle the left ear, right of it the right one, time going down.</summary>
    sealed class Scope : Component
    {
        readonly IReadOnlyList<float> heard = SoundOutput.Record();
        int drawn;

        protected internal override void OnLateUpdate()
        {
            const int step = 1600; // samples of both ears in a sixtieth of a second
            for (; drawn + step <= heard.Count; drawn += step)
            {
                var y = 9 - drawn / (float)step / 7;
                for (var ear = 0; ear < 2; ear++)
                {
                    var peak = 0f;
                    for (var i = drawn + ear; i < drawn + step; i += 2) peak = Math.Max(peak, Math.Abs(heard[i]));
                    var bar = SpriteScreens.Square((ear - .5f) * (peak * 5 + .1f), y, .1f, ear == 0 ? 0x5AC8FFu : 0xFFE27A);
                    bar.transform.LocalScale = new(peak * 5 + .05f, .1f, 1);
                }
            }
        }
    }

    /// <summary>The same effect from the left, from the right, and an octave lower; then a fade.</summary>
    [Screen("sounds", Seconds = 2)]
    internal static void Sounds()
    {
        SpriteScreens.World(0x3B2F63).Add<Scope>();
        var source = new GameObject("Source").Add<SoundSource>();
        source.Clip = Assets.Load<SoundClip>("Sound/bubble_pop1");
        void Play(float pan, float pitch)
        {
            source.Pan = pan;
            source.Pitch = pitch;
            source.Play();
        }
        Tween.Call(.1f, () => Play(-1, 1));
        Tween.Call(.6f, () => Play(1, 1));
        Tween.Call(1.1f, () => Play(0, .5f));
        Tween.Volume(source, 0, .3f).Delay(1.2f);
    }

    sealed class Follows : Component
    {
        protected internal override void OnUpdate()
        {
            transform.Position = new(Gamepad.LeftStick * 4, 0);
            if (Gamepad.Down.HasFlag(PadButtons.South)) Haptics.Pulse(amplitude: .5f, frequency: .5f, seconds: .1f);
        }
    }

    /// <summary>The stick moves the square; the lower button shakes the pad, which here colours the square.</summary>
    [Screen("gamepad", Seconds = .5f)]
    internal static void Pad()
    {
        SpriteScreens.World(0x3B2F63);
        var square = SpriteScreens.Square(0, 0, 2, 0x5AC8FF);
        square.Add<Follows>();
        Haptics.Device = (_, _, _) => square.Color = Tint.Hex(0x6BD46B);
        InputQueue.Pad(new() { DeviceId = 1, LeftStick = new(.7f, .7f), Held = PadButtons.South });
    }

    /// <summary>A number that grows by one with each visit, as long as the player's folder stays.</summary>
    [Screen("preferences")]
    internal static void Kept()
    {
        SpriteScreens.World(0x3B2F63);
        Preferences.SetInt("visits", Preferences.GetInt("visits") + 1);
        Preferences.Save();
        for (var i = 0; i < Preferences.GetInt("visits"); i++) SpriteScreens.Square(i * 1.5f - 4, 0, 1, 0xFFE27A);
    }
}
