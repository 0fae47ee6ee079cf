namespace Orbolo;

/// <summary>How strong a pulse is; a stronger one may follow a weaker one at once.</summary>
public enum HapticType
{
    None = -1,
    Light = 0,
    Medium = 1,
    Heavy = 2,
}

/// <param name="duration">Seconds.</param>
public readonly struct HapticPreset(float amplitude, float frequency, float duration)
{
    public readonly float amplitude = amplitude;
    public readonly float frequency = frequency;
    public readonly float duration = duration;
}

/// <summary>Short pulses, where the device has them and the player wants them.</summary>
public static class HapticHelper
{
    /// <summary>Milliseconds in which no pulse of the same or a smaller strength follows.</summary>
    const int Interval = 10;

    static readonly HapticPreset[] androidPresets = [new(0.2f, 0.5f, 0.04f), new(0.2f, 0.5f, 0.06f), new(0.2f, 0.5f, 0.08f)];

    static HapticType curPlayingHapticType = HapticType.None;

    /// <summary>A gamepad may come and go.</summary>
    public static bool IsAvailable => Haptics.IsSupported;

    public static bool TryPlayHaptic(HapticType type)
    {
        if (!PlayerInfo.EnableHaptic || type == HapticType.None || !IsAvailable || curPlayingHapticType >= type)
            return false;

        curPlayingHapticType = type;
        Play(androidPresets[(int)type]);
        EndBreak(type).Forget();
        return true;
    }

    /// <summary>Two pulses that say no.</summary>
    [MustBeVoid]
    public static void PlayErrorHaptic()
    {
        if (PlayerInfo.EnableHaptic && IsAvailable)
            BuzzTwice().Forget();
    }

    static async Task EndBreak(HapticType type)
    {
        await Wait.Seconds(Interval / 1000f);
        // A stronger pulse that came meanwhile has a break of its own.
        if (curPlayingHapticType == type)
            curPlayingHapticType = HapticType.None;
    }

    static async Task BuzzTwice()
    {
        var buzz = new HapticPreset(0.5f, 0.8f, 0.05f);
        Play(buzz);
        await Wait.Seconds(0.08f);
        Play(buzz);
    }

    static void Play(HapticPreset pulse) => Haptics.Pulse(pulse.amplitude, pulse.frequency, pulse.duration);
}
