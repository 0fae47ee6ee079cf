namespace Orbolo.Engine;

/// <summary>
/// The mouse or the first finger. Every reader sees the same state during a frame. A click that begins and ends between
/// two frames takes two frames here, so that nobody misses it. Positions are pixels from the lower left corner of the window.
/// </summary>
public static class Pointer
{
    static readonly PointerButton[] buttons = [new(), new(), new()];
    static readonly List<Finger> fingers = [];
    static long? firstFinger;

    public static Vector2 Position { get; internal set; }

    /// <summary>Pressed since the last frame.</summary>
    public static bool Down => buttons[0].Down;

    /// <summary>Released since the last frame.</summary>
    public static bool Up => buttons[0].Up;

    public static bool Held => buttons[0].Held;

    /// <summary>Turns of the wheel since the last frame; y grows upwards.</summary>
    public static Vector2 Wheel { get => Modal.HidesInput ? default : field; internal set; }

    /// <summary>Left, right, middle.</summary>
    public static PointerButton Button(int number) => buttons[number];

    /// <summary>
    /// All fingers on the screen, in the order in which they touched it, and those lifted in this frame. Empty for a mouse.
    /// </summary>
    public static IReadOnlyList<Finger> Fingers => Modal.HidesInput ? Array.Empty<Finger>() : fingers;

    /// <summary>Off, only the first finger on the screen is heard.</summary>
    public static bool TakesManyFingers { get; set; } = true;

    internal static void BeginFrame()
    {
        foreach (var button in buttons)
            button.Down = button.Up = false;
        Wheel = default;
        if (fingers.Count == 0)
            return;
        fingers.RemoveAll(static finger => finger.Phase == FingerPhase.Ended);
        for (var i = 0; i < fingers.Count; i++)
            fingers[i] = fingers[i] with { Phase = FingerPhase.Still };
    }

    internal static bool Move(Vector2 position)
    {
        foreach (var button in buttons)
            if (button.Down || button.Up)
                return false;
        Position = position;
        return true;
    }

    internal static bool Press(int number, Vector2 position)
    {
        var button = buttons[number];
        if (button.Up)
            return false;
        Position = position;
        if (!button.Held)
            button.Down = button.Held = true;
        return true;
    }

    internal static bool Release(int number, Vector2 position)
    {
        var button = buttons[number];
        if (button.Down)
            return false;
        Position = position;
        if (button.Held)
        {
            button.Held = false;
            button.Up = true;
        }
        return true;
    }

    internal static bool Touch(long id, Vector2 position, FingerPhase phase)
    {
        var index = fingers.FindIndex(finger => finger.Id == id);
        // A finger that comes again or leaves in the frame in which it came.
        if (index >= 0 && (fingers[index].Phase == FingerPhase.Ended
            || phase == FingerPhase.Ended && fingers[index].Phase == FingerPhase.Began))
            return false;
        if (phase == FingerPhase.Began && fingers.TrueForAll(static finger => finger.Phase == FingerPhase.Ended))
            firstFinger = id;
        if (firstFinger == id && !TouchAsMouse(position, phase))
            return false;
        if (index < 0)
        {
            if (phase == FingerPhase.Began && (TakesManyFingers || firstFinger == id))
                fingers.Add(new(id, position, phase));
            return true;
        }
        fingers[index] = new(id, position, fingers[index].Phase == FingerPhase.Began ? FingerPhase.Began : phase);
        return true;
    }

    static bool TouchAsMouse(Vector2 position, FingerPhase phase)
    {
        if (phase == FingerPhase.Began)
            return Press(0, position);
        if (phase != FingerPhase.Ended)
            return Move(position);
        if (!Release(0, position))
            return false;
        firstFinger = null;
        return true;
    }

    internal static void Reset()
    {
        foreach (var button in buttons)
            button.Down = button.Up = button.Held = false;
        Position = Wheel = default;
        fingers.Clear();
        TakesManyFingers = true;
        firstFinger = null;
    }
}

public sealed class PointerButton
{
    public bool Down { get => field && !Modal.HidesInput; internal set; }
    public bool Up { get => field && !Modal.HidesInput; internal set; }
    public bool Held { get => field && !Modal.HidesInput; internal set; }
}

public enum FingerPhase { Began, Moved, Still, Ended }

public readonly record struct Finger(long Id, Vector2 Position, FingerPhase Phase);
