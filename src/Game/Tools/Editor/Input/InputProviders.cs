/*
 * Gives code one way to ask for keys, answered either by the editor's keyboard or by keys that a
 * caller sets by hand.
 */
namespace Orbolo;

public interface IInputProvider
{
    /// <summary>It is held.</summary>
    bool GetKey(KeyCode key);

    /// <summary>It was pressed in this frame.</summary>
    bool GetKeyDown(KeyCode key);
}

/// <summary>The keyboard.</summary>
public sealed class DefaultInputProvider : IInputProvider
{
    /// <summary>
    /// Goes through EditKeys, so no key counts as held or pressed while a text is typed.
    /// </summary>
    public bool GetKey(KeyCode key) => EditKeys.Held(key);

    public bool GetKeyDown(KeyCode key) => EditKeys.Down(key);
}

/// <summary>Keys that a caller presses.</summary>
public sealed class UnitTestInputProvider : IInputProvider
{
    /// <summary>
    /// The two sets are independent: SetKey doesn't make GetKeyDown true. No frame ends a press
    /// here, so a key stays set until the caller unsets it or calls Reset.
    /// </summary>
    readonly HashSet<KeyCode> pressedKeys = [], pressedDownKeys = [];

    public bool GetKey(KeyCode keyCode) => pressedKeys.Contains(keyCode);

    public bool GetKeyDown(KeyCode keyCode) => pressedDownKeys.Contains(keyCode);

    public ZelqResult SetKey(KeyCode keyCode, bool isPressed) => Set(pressedKeys, keyCode, isPressed);

    public ZelqResult SetKeyDown(KeyCode keyCode, bool isPressed) => Set(pressedDownKeys, keyCode, isPressed);

    public void Reset()
    {
        pressedKeys.Clear();
        pressedDownKeys.Clear();
    }

    static ZelqResult Set(HashSet<KeyCode> keys, KeyCode keyCode, bool isPressed)
    {
        if (isPressed)
            keys.Add(keyCode);
        else
            keys.Remove(keyCode);
        return ZelqResult.Success;
    }
}
