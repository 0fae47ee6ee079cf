namespace Orbolo.Engine;

/// <summary>
/// Input on its way to the game. The window writes into it, and so do scripts and tests. Positions are pixels from the
/// lower left corner.
/// </summary>
public static class InputQueue
{
    internal static readonly Queue<InputEvent> Waiting = new();

    public static void Move(Vector2 position) => Waiting.Enqueue(new(InputKind.Move) { Position = position });

    public static void Press(Vector2 position, int button = 0) =>
        Waiting.Enqueue(new(InputKind.Press) { Position = position, Id = button, Time = Time.Real });

    public static void Release(Vector2 position, int button = 0) =>
        Waiting.Enqueue(new(InputKind.Release) { Position = position, Id = button });

    /// <summary>Presses and releases at once.</summary>
    public static void Click(Vector2 position)
    {
        Press(position);
        Release(position);
    }

    public static void Wheel(Vector2 turns) => Waiting.Enqueue(new(InputKind.Wheel) { Position = turns });

    /// <summary>Touches, moves on or lifts a finger. The first finger also acts as the mouse.</summary>
    public static void Touch(long finger, Vector2 position, FingerPhase phase) =>
        Waiting.Enqueue(new(InputKind.Touch) { Id = finger, Position = position, Phase = phase, Time = Time.Real });

    public static void KeyDown(KeyCode key, bool isRepeat = false) =>
        Waiting.Enqueue(new(isRepeat ? InputKind.KeyRepeat : InputKind.KeyDown) { Key = key });

    public static void KeyUp(KeyCode key) => Waiting.Enqueue(new(InputKind.KeyUp) { Key = key });

    public static void Type(string text) => Waiting.Enqueue(new(InputKind.Text) { Text = text });

    internal static void Compose(string text) => Waiting.Enqueue(new(InputKind.Composition) { Text = text });

    /// <summary>The state of a gamepad from now on.</summary>
    public static void Pad(PadState state) => Waiting.Enqueue(new(InputKind.Pad) { Pad = state });
}

enum InputKind { Move, Press, Release, Wheel, Touch, KeyDown, KeyRepeat, KeyUp, Text, Composition, Pad }

readonly record struct InputEvent(InputKind Kind)
{
    internal long Id { get; init; }
    internal double Time { get; init; }
    internal Vector2 Position { get; init; }
    internal FingerPhase Phase { get; init; }
    internal KeyCode Key { get; init; }
    internal string? Text { get; init; }
    internal PadState? Pad { get; init; }
}
