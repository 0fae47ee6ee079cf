namespace Orbolo;

/// <summary>
/// Reads the gamepad for the whole game. In a level it aims and shoots; everywhere else it moves a cursor that acts as the
/// pointer. Who asks here for the pointer gets that cursor, or the mouse or finger while no gamepad is in use.
/// </summary>
public partial class GamepadInput : Component
{
    const int PlayStation = 1356;
    const int Nintendo = 1406;

    static GamepadInput? instance;

    readonly GamepadState buttons = new();

    /// <summary>The gamepad was used last.</summary>
    bool active;

    /// <summary>The cursor stands in for the pointer.</summary>
    bool cursorMode;

    /// <summary>Nothing that it does counts in this frame.</summary>
    bool blocked = true;
    bool focused = true;

    /// <summary>-1 for none.</summary>
    int deviceId = -1;
    int deviceVersion;
    int vendorId;
    Vector2 stick;
    Vector2 dpad;
    Vector2 cursorPosition;

    [Startup(StartupPhase.SubsystemRegistration)]
    static void ResetStatics()
    {
        instance = null;
        localizedHints = null;
    }

    [Startup(StartupPhase.AfterFirstScene)]
    static void Initialize()
    {
        if (instance != null)
            return;
        var reader = new GameObject("GamepadInput");
        reader.KeepAcrossScenes();
        reader.Add<GamepadInput>();
    }

    /// <summary>A reader that can't be built stays off; mouse and finger then do everything.</summary>
    protected override void OnCreate() => Enabled = Build();

    bool Build()
    {
        instance = this;
        lastMousePosition = Pointer.Position;
        cursorPosition = ScreenContentArea.GetScreenRect(Screen.Width, Screen.Height).Centre;
        source = new(this);
        BuildOverlay();
        return true;
    }

    protected override void OnDestroy()
    {
        CancelInput();
        if (ReferenceEquals(EventSystem.Source, source))
            EventSystem.Source = PointerSource.Standard;
        if (ReferenceEquals(instance, this))
            instance = null;
    }

    protected override void OnApplicationFocus(bool hasFocus) => SetFocused(hasFocus);

    protected override void OnApplicationPause(bool isPaused) => SetFocused(!isPaused);

    void SetFocused(bool isFocused)
    {
        focused = isFocused;
        if (active)
            CancelInput();
    }

    void CancelInput()
    {
        buttons.Cancel();
        if (ReferenceEquals(EventSystem.Source, source))
            EventSystem.CancelPointers();
    }

    public static bool IsActive => instance.Live() is { active: true };
    public static bool IsCursorMode => instance.Live() is { active: true, cursorMode: true };
    public static bool IsRoutingPointer => instance.Live() is { active: true, cursorMode: true, blocked: false };
    public static bool IsPlayInput => instance.Live() is { active: true, cursorMode: false, blocked: false };
    public static GamepadState? Buttons => instance.Live()?.buttons;
    public static Vector2 Stick => instance.Live()?.stick ?? default;
    public static Vector2 Dpad => instance.Live()?.dpad ?? default;
    public static bool IsPlayStation => instance.Live() is { vendorId: PlayStation };
    public static bool IsNintendo => instance.Live() is { vendorId: Nintendo };

    public static bool WasPressed(GamepadButtons button) => IsPlayInput && Buttons!.IsDown(button);
    public static bool WasReleased(GamepadButtons button) => IsPlayInput && Buttons!.IsUp(button);

    public static bool PointerDown => Source.IsDown(0);
    public static bool PointerUp => Source.IsUp(0);
    public static bool PointerHeld => Source.IsHeld(0);
    public static Vector2 PointerPosition => Source.Position;

    /// <summary>Bubbles give way to a press, and to the wheel, which moves what they point at.</summary>
    public static bool ClosesBubbles => PointerDown || Source.Wheel != Vector2.Zero;

    static PointerSource Source => instance.Live()?.source ?? PointerSource.Standard;
}
