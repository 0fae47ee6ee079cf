namespace Orbolo.Engine;

/// <summary>Input on its way to the game. The window writes into it, and so do scripts and tests.</summary>
public static class InputQueue
{
    /// <summary>Moves the mouse. Positions are pixels from the lower left corner.</summary>
    public static void Move(Vector2 position) { }

    public static void Press(Vector2 position, int button = 0) { }

    public static void Release(Vector2 position, int button = 0) { }

    /// <summary>Presses and releases at once.</summary>
    public static void Click(Vector2 position)
    {
        Press(position);
        Release(position);
    }

    public static void Wheel(Vector2 turns) { }

    /// <summary>Touches, moves on or lifts a finger. The first finger also acts as the mouse.</summary>
    public static void Touch(long finger, Vector2 position, FingerPhase phase) { }

    public static void KeyDown(KeyCode key) { }

    public static void KeyUp(KeyCode key) { }

    public static void Type(string text) { }

    /// <summary>The state of a gamepad from now on.</summary>
    public static void Pad(PadButtons held, Vector2 leftStick = default, Vector2 rightStick = default, Vector2 cross = default) { }
}
