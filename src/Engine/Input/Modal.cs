namespace Orbolo.Engine;

/// <summary>
/// Something that lies over the whole game and takes all input. While it is open, and for the rest of the frame in which it
/// closes, pointer, keys and gamepad look untouched to everybody else.
/// </summary>
public static class Modal
{
    static readonly List<(GameObject Root, Action ReadKeys)> open = [];

    public static bool IsOpen => open.Count > 0;

    internal static bool HidesInput { get; set; }

    /// <param name="root">Has to cover the screen, above every other canvas.</param>
    /// <param name="readKeys">Called once a frame while this one is uppermost; it sees the input.</param>
    public static void Open(GameObject root, Action readKeys)
    {
        EventSystem.CancelPointers();
        EventSystem.Select(null);
        open.Add((root, readKeys));
        HidesInput = true;
    }

    public static void Close(GameObject root) => open.RemoveAll(one => ReferenceEquals(one.Root, root));

    internal static bool Admits(Component control) => !IsOpen || control.transform.IsInside(open[^1].Root.transform);

    internal static void ReadKeys()
    {
        if (IsOpen)
            open[^1].ReadKeys();
    }

    internal static void Reset()
    {
        open.Clear();
        HidesInput = false;
    }
}
