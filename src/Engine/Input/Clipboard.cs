using SDL;

namespace Orbolo.Engine;

/// <summary>The text that other programs can paste. Without a window it stays in the game.</summary>
public static unsafe class Clipboard
{
    static string own = "";

    public static string Text
    {
        get => GameWindow.Current is null ? own : SDL3.SDL_GetClipboardText() ?? "";
        set
        {
            own = value;
            if (GameWindow.Current is not null)
                SDL3.SDL_SetClipboardText(value);
        }
    }
}
