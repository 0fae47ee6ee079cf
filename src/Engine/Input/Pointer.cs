namespace Orbolo.Engine;

/// <summary>
/// The mouse or the first finger. Every reader sees the same state during a frame. A click that begins and ends between
/// two frames takes two frames here, so that nobody misses it. Positions are pixels from the lower left corner of the window.
/// </summary>
public static class Pointer
{
    static readonly PointerButton[] buttons = [new(), new(), new()];

    public static Vector2 Position { get; internal set; }

    /// <summary>Pressed since the last frame.</summary>
    public static bool Down => buttons[0].Down;

    /// <summary>Released since the last frame.</summary>
    public static bool Up => buttons[0].Up;

    public static bool Held => buttons[0].Held;

    /// <summary>Turns of the wheel since the last frame; y grows upwards.</summary>
    public static Vector2 Wheel { get; internal set; }

    /// <summary>Left, right, middle.</summary>
    public static PointerButton Button(int number) => buttons[number];

    /// <summary>All fingers on the screen, in the order in which they touched it, and those lifted in this frame. Empty for a mouse.</summary>
    public static IReadOnlyList<Finger> Fingers => FingerList;

    internal static readonly List<Finger> FingerList = [];

    internal static void Reset()
    {
        foreach (var button in buttons) button.Set(false, false, false);
        Position = Wheel = default;
        FingerList.Clear();
    }
}

public sealed class PointerButton
{
    public bool Down { get; private set; }
    public bool Up { get; private set; }
    public bool Held { get; private set; }

    internal void Set(bool down, bool up, bool held) => (Down, Up, Held) = (down, up, held);
}

public enum FingerPhase { Began, Moved, Still, Ended }

public readonly record struct Finger(long Id, Vector2 Position, FingerPhase Phase);
