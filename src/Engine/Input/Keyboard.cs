namespace Orbolo.Engine;

/// <summary>The keys that the game knows. Letters and digits are typed as text, except for the shortcuts of a text field.</summary>
public enum KeyCode
{
    None, Escape, Enter, Space, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Shift, Control, Alt, Command, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    LeftBracket, RightBracket, BackQuote,
}

/// <summary>Keys and typed text, the same for every reader during a frame. A phone's back key is Escape.</summary>
public static class Keyboard
{
    static readonly HashSet<KeyCode> down = [], up = [], held = [], typed = [];

    /// <summary>Pressed since the last frame.</summary>
    public static bool Down(KeyCode key) => !Modal.HidesInput && down.Contains(key);

    public static bool AnyDown => !Modal.HidesInput && down.Count > 0;

    public static bool AnyHeld => !Modal.HidesInput && held.Count > 0;

    /// <summary>Released since the last frame.</summary>
    public static bool Up(KeyCode key) => !Modal.HidesInput && up.Contains(key);

    public static bool Held(KeyCode key) => !Modal.HidesInput && held.Contains(key);

    /// <summary>Pressed since the last frame, or repeated because it is held; for moving in a text.</summary>
    public static bool Typed(KeyCode key) => !Modal.HidesInput && typed.Contains(key);

    /// <summary>What was typed since the last frame. Empty unless <see cref="StartText"/> was called.</summary>
    public static string Text { get; private set; } = "";

    /// <summary>Letters that are still being put together, as for Korean or Japanese; the text field shows them underlined.</summary>
    public static string Composition { get; private set; } = "";

    public static bool IsTakingText { get; private set; }

    /// <summary>
    /// How many pixels of the window's foot a keyboard on the screen covers. A system that has one says so; a desktop has none.
    /// </summary>
    public static float CoveredHeight { get; set; }

    /// <summary>Where the text is written, in pixels.</summary>
    internal static Box TextArea { get; private set; }

    /// <summary>
    /// Begins to take text. The area in pixels tells the system where to show its help, or which part to keep clear of a keyboard
    /// on the screen.
    /// </summary>
    public static void StartText(Box area)
    {
        IsTakingText = true;
        TextArea = area;
    }

    public static void StopText()
    {
        IsTakingText = false;
        Composition = "";
    }

    internal static void BeginFrame()
    {
        down.Clear();
        up.Clear();
        typed.Clear();
        Text = "";
    }

    internal static bool Take(in InputEvent next)
    {
        switch (next.Kind)
        {
            case InputKind.KeyDown:
                if (up.Contains(next.Key))
                    return false;
                if (held.Add(next.Key))
                    down.Add(next.Key);
                typed.Add(next.Key);
                break;
            case InputKind.KeyRepeat:
                typed.Add(next.Key);
                break;
            case InputKind.KeyUp:
                if (down.Contains(next.Key))
                    return false;
                if (held.Remove(next.Key))
                    up.Add(next.Key);
                break;
            case InputKind.Text when IsTakingText:
                Text += next.Text;
                break;
            case InputKind.Composition when IsTakingText:
                Composition = next.Text!;
                break;
        }
        return true;
    }

    internal static void Reset()
    {
        BeginFrame();
        held.Clear();
        StopText();
    }
}
