/*
 * Ties a key and its sub keys to a method and a comment, and writes them as a coloured line for
 * the key list, sub keys first.
 */
using System.Reflection;

namespace ZelqModule.HotKeyView;

public sealed record HotKeyBinding(KeyCode key, KeyCode[] subKeys, string comment, MethodInfo method)
{
    /// <summary>Its line in the list of keys.</summary>
    [FailureValue(Neutral.Empty)]
    public override string ToString() => $"<color=#FAD656>{string.Join(" + ", subKeys.Append(key).Select(NameOf))}</color>: {comment}";

    /// <summary>
    /// Turns key codes into the names shown in the list: Alt becomes LeftAlt, Up becomes UpArrow
    /// and D7 becomes Alpha7.
    /// </summary>
    static string NameOf(KeyCode key) => key switch
    {
        KeyCode.Alt or KeyCode.Shift or KeyCode.Control or KeyCode.Command => $"Left{key}",
        KeyCode.Left or KeyCode.Right or KeyCode.Up or KeyCode.Down => $"{key}Arrow",
        >= KeyCode.D0 and <= KeyCode.D9 => $"Alpha{key - KeyCode.D0}",
        _ => key.ToString(),
    };
}

/// <param name="caller">Null for a global key.</param>
public sealed record KeyRegistry(object? caller, HotKeyBinding keyBinding, bool isContinuous);
