namespace Orbolo.Engine;

/// <summary>Short pulses that the player feels in the hand.</summary>
public static class Haptics
{
    public delegate void Motor(float amplitude, float frequency, float seconds);

    /// <summary>What vibrates; null when nothing can.</summary>
    public static Motor? Device { get; set; }

    public static bool IsSupported => Device is not null;

    /// <summary>An even pulse; amplitude and frequency go from 0 to 1.</summary>
    public static void Pulse(float amplitude, float frequency, float seconds) =>
        Device?.Invoke(Math.Clamp(amplitude, 0, 1), Math.Clamp(frequency, 0, 1), Math.Max(0, seconds));
}
