namespace Orbolo;

/// <summary>The editor's keys. It has none while a text is typed.</summary>
[NonTryCatchable]
static class EditKeys
{
    /// <summary>Control, where a keyboard has no command key.</summary>
    internal static bool IsCommandHeld => Held(KeyCode.Command) || Held(KeyCode.Control);

    internal static bool Held(KeyCode key) => !Keyboard.IsTakingText && Keyboard.Held(key);

    internal static bool Down(KeyCode key) => !Keyboard.IsTakingText && Keyboard.Down(key);
}

/// <summary>The mouse wheel in whole steps.</summary>
public static class WheelController
{
    public static float sensitivity = .5f;

    static float scrollAmount;

    /// <summary>-1, 0 or 1. A small jerk against the direction doesn't turn it, until the wheel has rested.</summary>
    [FailureValue(0)]
    public static int GetAmount()
    {
        var turn = Pointer.Wheel.Y;
        scrollAmount = turn == 0 ? 0 : scrollAmount + turn;
        return turn == 0 ? 0 : scrollAmount > 0 ? 1 : -1;
    }
}
