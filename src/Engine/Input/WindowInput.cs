/*
 * Translates SDL events into entries of InputQueue, converting places to pixels from the lower
 * left corner. Take handles mouse, touch, keys and text itself and passes the rest to WindowPads.
 * FollowTextFields works the other way: it compares what Keyboard wants with what SDL was last
 * told, kept in isTyping and typedAt, and calls SDL when they differ.
 */
using SDL;
using static SDL.SDL3;

namespace Orbolo.Engine;

/// <summary>Turns the window's events into our input.</summary>
sealed unsafe class WindowInput(SDL_Window* window)
{
    // X11 doubles very short clicks: a press this soon after a release is its echo.
    const ulong EchoNanoseconds = 5_000_000;

    readonly WindowPads pads = new();
    /// <summary>
    /// Time of the last release in SDL's nanoseconds, by our button number; 0 means not released
    /// yet.
    /// </summary>
    readonly ulong[] releasedAt = new ulong[3];
    bool isTyping;
    Box typedAt;

    /// <summary>
    /// Queues at most one entry for an event, so the game gets input in the order in which the
    /// events are passed in.
    /// </summary>
    internal void Take(in SDL_Event next)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                InputQueue.Move(ToPixels(next.motion.x, next.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                TakeButton(next.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                InputQueue.Wheel(new(next.wheel.x, next.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                TakeFinger(next.tfinger, FingerPhase.Began);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                TakeFinger(next.tfinger, FingerPhase.Moved);
                break;
            // A cancelled finger counts as lifted; otherwise Pointer would keep it, and the mouse
            // button it may hold, as still down.
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(next.tfinger, FingerPhase.Ended);
                break;
            // A key that KeyOf doesn't know fails the condition and falls to the default branch,
            // where WindowPads ignores it.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when KeyOf(next.key.key) is var key and not KeyCode.None:
                InputQueue.KeyDown(key, next.key.repeat);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when KeyOf(next.key.key) is var key and not KeyCode.None:
                InputQueue.KeyUp(key);
                break;
            // The texts are gone with the next event, so they are copied here.
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                InputQueue.Type(Read(next.text.text));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                InputQueue.Compose(Read(next.edit.text));
                break;
            default:
                pads.Take(next);
                break;
        }
    }

    /// <summary>The system helps with typing only while a text field is open.</summary>
    internal void FollowTextFields()
    {
        // Nothing to do if the state is the same. The area matters just while typing; if it moves
        // then, SDL is told again.
        if (Keyboard.IsTakingText == isTyping && (!isTyping || Keyboard.TextArea == typedAt))
            return;
        isTyping = Keyboard.IsTakingText;
        typedAt = Keyboard.TextArea;
        if (!isTyping)
        {
            SDL_StopTextInput(window);
            return;
        }
        // SDL wants window units from the upper left corner, ours are pixels from the lower left.
        // With a density of 2 and a height of 2000, an area whose upper edge is at 260 gets y =
        // (2000 - 260) / 2 = 870.
        var area = Keyboard.TextArea;
        var density = SDL_GetWindowPixelDensity(window);
        var rect = new SDL_Rect
        {
            x = (int)(area.X / density), y = (int)((Screen.Height - area.Max.Y) / density),
            w = (int)(area.Width / density), h = (int)(area.Height / density),
        };
        SDL_SetTextInputArea(window, &rect, 0);
        SDL_StartTextInput(window);
    }

    void TakeButton(in SDL_MouseButtonEvent change)
    {
        // The numbers are indices into Pointer's three buttons, so any other button has to be
        // dropped here.
        var button = change.Button switch
        {
            SDLButton.SDL_BUTTON_LEFT => 0,
            SDLButton.SDL_BUTTON_RIGHT => 1,
            SDLButton.SDL_BUTTON_MIDDLE => 2,
            _ => -1,
        };
        if (button < 0)
            return;
        var position = ToPixels(change.x, change.y);
        if (change.down)
        {
            // A press 3 ms after the release is dropped, one 6 ms after it goes through. The
            // release that follows a dropped press is still queued; Pointer finds the button not
            // held and takes just its position.
            if (releasedAt[button] == 0 || change.timestamp - releasedAt[button] > EchoNanoseconds)
                InputQueue.Press(position, button);
            return;
        }
        releasedAt[button] = change.timestamp;
        InputQueue.Release(position, button);
    }

    /// <summary>
    /// SDL gives fingers as parts of the window from 0 to 1, y downwards, so the density plays no
    /// role: y = 0.25 in a height of 1000 becomes 750.
    /// </summary>
    static void TakeFinger(in SDL_TouchFingerEvent touch, FingerPhase phase) =>
        InputQueue.Touch((long)touch.fingerID, new(touch.x * Screen.Width, (1 - touch.y) * Screen.Height), phase);

    /// <summary>
    /// The mouse comes in window units from the upper left corner. With a density of 2 and a height
    /// of 2000, y = 300 becomes 2000 - 600 = 1400.
    /// </summary>
    Vector2 ToPixels(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window);
        return new(x * density, Screen.Height - y * density);
    }

    /// <summary>
    /// Makes a managed string from SDL's UTF-8 bytes; a null pointer gives an empty one.
    /// </summary>
    static string Read(byte* text) => System.Runtime.InteropServices.Marshal.PtrToStringUTF8((nint)text) ?? "";

    /// <summary>
    /// The ranges work by distance from their first key, C being A + 2, so letters, digits and F
    /// keys must stay unbroken and in order in KeyCode. Left and right variants of a modifier share
    /// one code. None makes Take ignore the key.
    /// </summary>
    static KeyCode KeyOf(SDL_Keycode key) => key switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => KeyCode.A + (int)(key - SDL_Keycode.SDLK_A),
        >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9 => KeyCode.D0 + (int)(key - SDL_Keycode.SDLK_0),
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => KeyCode.F1 + (int)(key - SDL_Keycode.SDLK_F1),
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => KeyCode.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => KeyCode.Enter,
        SDL_Keycode.SDLK_SPACE => KeyCode.Space,
        SDL_Keycode.SDLK_LEFTBRACKET => KeyCode.LeftBracket,
        SDL_Keycode.SDLK_RIGHTBRACKET => KeyCode.RightBracket,
        SDL_Keycode.SDLK_GRAVE => KeyCode.BackQuote,
        SDL_Keycode.SDLK_TAB => KeyCode.Tab,
        SDL_Keycode.SDLK_BACKSPACE => KeyCode.Backspace,
        SDL_Keycode.SDLK_DELETE => KeyCode.Delete,
        SDL_Keycode.SDLK_LEFT => KeyCode.Left,
        SDL_Keycode.SDLK_RIGHT => KeyCode.Right,
        SDL_Keycode.SDLK_UP => KeyCode.Up,
        SDL_Keycode.SDLK_DOWN => KeyCode.Down,
        SDL_Keycode.SDLK_HOME => KeyCode.Home,
        SDL_Keycode.SDLK_END => KeyCode.End,
        SDL_Keycode.SDLK_PAGEUP => KeyCode.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => KeyCode.PageDown,
        SDL_Keycode.SDLK_LSHIFT or SDL_Keycode.SDLK_RSHIFT => KeyCode.Shift,
        SDL_Keycode.SDLK_LCTRL or SDL_Keycode.SDLK_RCTRL => KeyCode.Control,
        SDL_Keycode.SDLK_LALT or SDL_Keycode.SDLK_RALT => KeyCode.Alt,
        SDL_Keycode.SDLK_LGUI or SDL_Keycode.SDLK_RGUI => KeyCode.Command,
        _ => KeyCode.None,
    };
}
