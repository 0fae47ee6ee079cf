using SDL;
using static SDL.SDL3;

namespace Orbolo.Engine;

public sealed record WindowSettings
{
    public string Title { get; init; } = "Orbolo";

    /// <summary>Null for a portrait window that fits the screen.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>The window's icon: the name of an atlas that holds nothing else.</summary>
    public string? Icon { get; init; }

    /// <summary>Draws real pictures without a window or display.</summary>
    public bool IsHidden { get; init; }
}

/// <summary>Says in one sentence why there can't be a window, and what to do about it.</summary>
public sealed class WindowException(string message) : Exception(message);

/// <summary>The window, its events and the beat of the frames. There is one at a time.</summary>
public sealed unsafe class GameWindow : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly WindowInput input;
    bool isPaused;

    public static GameWindow? Current { get; private set; }

    /// <summary>Asked again and again while the window is minimised; true flashes it.</summary>
    public Func<bool>? WantsAttention { get; set; }

    public GameWindow(WindowSettings settings)
    {
        Prepare(settings);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD))
            throw NoDisplay();
        var (width, height) = settings.Size ?? FittingSize();
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (settings.IsHidden)
            flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        window = SDL_CreateWindow(settings.Title, width, height, flags);
        if (window == null)
            throw NoOpenGl();
        context = SDL_GL_CreateContext(window);
        if (context == null)
            throw NoOpenGl();
        SDL_GL_SetSwapInterval(settings.IsHidden ? 0 : 1);
        SDL_SetWindowMinimumSize(window, 180, 320);
        if (settings.Icon is { } icon)
            SetIcon(icon);
        input = new(window);
        Current = this;
        TakeSize();
        try
        {
            DrawRunner.Gpu = new OpenGlGpu();
        }
        catch (NotSupportedException exception)
        {
            throw new WindowException(exception.Message);
        }
        if (!settings.IsHidden && !SoundOutput.Open())
            EngineLog.Warning($"No sound device can be opened, so the game stays silent: {SDL_GetError()}.");
    }

    void SetIcon(string atlas)
    {
        if (Assets.Load<SpriteAtlas>(atlas)?.Sprites.First().Texture is not { } page)
            return;
        fixed (byte* pixels = page.Read())
        {
            var surface = SDL_CreateSurfaceFrom(page.Width, page.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
                (nint)pixels, page.Width * 4);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }

    static void Prepare(WindowSettings settings)
    {
        NativeHeap.ReturnLargeBlocks();
        // Wayland tells no program that its window is minimised.
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, settings.IsHidden ? "offscreen"u8 : "x11,wayland"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_APP_NAME, settings.Title);
        SDL_SetHint(SDL_HINT_APP_ID, settings.Title);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    }

    static WindowException NoDisplay() => new(
        $"No window can be opened: {SDL_GetError()}. Start the game in a graphical session, or set SDL_VIDEO_DRIVER=offscreen to run it "
            + "without a display.");

    static WindowException NoOpenGl() => new(
        $"The game can't draw: {SDL_GetError()}. It needs OpenGL 3.3. On Debian install the packages libegl1, libgl1 and libgl1-mesa-dri.");

    /// <summary>The layout's size at the desktop's scale, or less where the screen is lower than that.</summary>
    static (int, int) FittingSize()
    {
        if (SDL_GetCurrentVideoDriver() == "offscreen")
            return (Screen.LayoutWidth, Screen.LayoutHeight);
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect usable;
        var most = SDL_GetDisplayUsableBounds(display, &usable) && usable.h > 0 ? usable.h * 9 / 10 : Screen.LayoutHeight;
        var height = Math.Min((int)(Screen.LayoutHeight * Math.Max(1, SDL_GetDisplayContentScale(display))), most);
        // Rounded up: a window that is too narrow by a hair counts as a tall one, and pages are laid out for that.
        return ((height * Screen.LayoutWidth + Screen.LayoutHeight - 1) / Screen.LayoutHeight, height);
    }

    /// <summary>Plays until the window is closed, the game quits or the seconds are over.</summary>
    public void Run(double seconds = double.PositiveInfinity)
    {
        const long frame = 1_000_000_000 / 60;
        var next = (long)SDL_GetTicksNS();
        while (!GameLoop.QuitRequested && Time.Unscaled < seconds)
        {
            TakeEvents();
            if (isPaused)
            {
                if (WantsAttention?.Invoke() == true)
                    SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
                SDL_DelayNS(50_000_000);
                next = (long)SDL_GetTicksNS();
                continue;
            }
            // When drawing is slow the game keeps its pace: it goes on several steps for one picture. Where the steps are slow
            // themselves, many of them would only take pictures away.
            var now = (long)SDL_GetTicksNS();
            next = Math.Max(next, now - 5 * frame);
            for (; next <= now - frame && (long)SDL_GetTicksNS() < now + 50_000_000; next += frame)
                Step(isSeen: false);
            Step(isSeen: true);
            SDL_GL_SwapWindow(window);
            next += frame;
            WaitUntil(next);
        }
    }

    static void Step(bool isSeen)
    {
        DrawRunner.IsSkipped = !isSeen;
        GameLoop.Frame(GameLoop.FixedSeconds);
        DrawRunner.IsSkipped = false;
    }

    /// <summary>Waits, and has the system note the time of events meanwhile.</summary>
    static void WaitUntil(long next)
    {
        for (var now = (long)SDL_GetTicksNS(); now < next; now = (long)SDL_GetTicksNS())
        {
            SDL_PumpEvents();
            SDL_DelayPrecise((ulong)Math.Min(next - now, 2_000_000));
        }
    }

    void TakeEvents()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next))
        {
            switch (next.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_TERMINATING:
                    GameLoop.Quit();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_SAFE_AREA_CHANGED:
                    TakeSize();
                    break;
                case SDL_EventType.SDL_EVENT_LOW_MEMORY:
                    GameLoop.TellLowMemory();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                    GameLoop.TellFocus(true);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    GameLoop.TellFocus(false);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_DID_ENTER_BACKGROUND:
                    Pause(true);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_DID_ENTER_FOREGROUND:
                    Pause(false);
                    break;
                default:
                    input.Take(next);
                    break;
            }
        }
        input.FollowTextFields();
    }

    void Pause(bool pause)
    {
        if (isPaused == pause)
            return;
        isPaused = pause;
        SoundOutput.Hold(pause);
        _ = pause ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
        GameLoop.TellPause(pause);
    }

    void TakeSize()
    {
        int width, height;
        if (!SDL_GetWindowSizeInPixels(window, &width, &height))
            return;
        SDL_Rect safe;
        var density = SDL_GetWindowPixelDensity(window);
        Box? area = SDL_GetWindowSafeArea(window, &safe) && safe.w > 0
            ? new(safe.x * density, height - (safe.y + safe.h) * density, safe.w * density, safe.h * density) : null;
        Screen.Resize(width, height, area);
    }

    /// <summary>For players who started the game from a menu and see no console. Does nothing where there is no display.</summary>
    public static void ShowMessage(string message)
    {
        var hasDisplay = !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }
            || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 };
        if (hasDisplay)
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Orbolo", message, null);
    }

    public void Dispose()
    {
        SoundOutput.Close();
        DrawRunner.Gpu?.Dispose();
        DrawRunner.Gpu = null;
        Current = null;
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD);
    }
}
