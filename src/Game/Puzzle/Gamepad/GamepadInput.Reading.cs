/*
 * Decides in each frame whether gamepad or mouse is in use, and whether the gamepad moves the
 * cursor or aims. ReadFrame polls the Android side, works out the new mode, cancels input if it
 * differs from the last, and only then stores it, since the pointer source answers from those
 * fields. Buttons, cursor, overlay and menu keys follow in that order, each relying on the step
 * before.
 */
using ZelqModule.QNConsent;

namespace Orbolo;

// Who plays, with what, and where it goes to.
partial class GamepadInput
{
    /// <summary>Seconds between looks for a gamepad while there is none.</summary>
    const float ScanSeconds = 0.5f;

    /// <summary>Pixels that a mouse may shake without being used.</summary>
    const float MouseTremble = 2;

    NativeObject? androidInput;
    double nextAndroidScan;
    Vector2 lastMousePosition;
    Component? context;

    protected override void OnUpdate()
    {
        if (!ReadFrame())
            CancelInput();
    }

    /// <summary>False when it failed.</summary>
    bool ReadFrame()
    {
        if (!ReferenceEquals(EventSystem.Source, source))
            EventSystem.Source = source;

        // Copied before the read, which overwrites these fields.
        var device = (deviceId, deviceVersion, vendorId);
        var (held, pressed, released) = ReadAndroidState();
        var isNewDevice = device.deviceId != deviceId || device.deviceVersion != deviceVersion;
        var isUsed = !GamepadState.IsZero(stick) || !GamepadState.IsZero(dpad) || (pressed | released) != GamepadButtons.None;
        if (isUsed && IsTyping())
            EventSystem.Select(null); // or a player without a keyboard would never get out of the field
        // Mouse use wins within the same frame. Otherwise a gamepad in use stays so until its id
        // turns negative, and a newly found one takes over without any press.
        var nowActive = !WasMouseUsed() && deviceId >= 0 && (active || isUsed || isNewDevice);
        lastMousePosition = Pointer.Position;

        var popup = Scene.CurrentPopup;
        var hasPopup = popup != null;
        var nowContext = hasPopup ? popup : Scene.CurrentScene() as Component;
        var play = nowContext as PlaySceneHandler;
        var nowCursorMode = play == null || play.GamepadUsesCursor || DialogWindow.IsOpen;
        // An open dialog overrides the screen locks. GamepadReady is asked only while aiming,
        // where play can't be null.
        var nowBlocked = !focused || IsTyping() || !DialogWindow.IsOpen && (ScreenMultiLock.IsLock || ScreenLock.IsLock)
            || !hasPopup && (Scene.IsPopupBusy || nowActive && !nowCursorMode && !play!.GamepadReady);

        var isChange = nowActive != active || nowCursorMode != cursorMode || nowBlocked != blocked || !ReferenceEquals(nowContext, context)
            || device != (deviceId, deviceVersion, vendorId);
        // Runs while the fields still hold the old mode, so the source answers as before during
        // the cancel. A button held across the change counts for nothing until all are let go.
        if ((active || nowActive) && isChange)
            CancelInput();
        context = nowContext;
        isPressOwed = active && !nowActive && Pointer.Down;
        active = nowActive;
        cursorMode = nowCursorMode;
        blocked = nowBlocked;

        if (!active || blocked)
            buttons.Cancel();
        else
            buttons.Update(held, pressed, released);
        UpdateCursor();
        UpdateOverlay();
        if (IsRoutingPointer)
            UseMenuButtons(popup);
        return true;
    }

    /// <summary>
    /// Movement is measured from frame to frame: a step of (1, 1) gives 2 and is ignored, (2, 1)
    /// gives 5 and exceeds the limit of 4.
    /// </summary>
    bool WasMouseUsed() =>
        Pointer.Fingers.Count > 0 || Pointer.Down
        || Vector2.DistanceSquared(Pointer.Position, lastMousePosition) > MouseTremble * MouseTremble;

    static bool IsTyping() => EventSystem.Selected.Live()?.Get<TextField>().Live() is { IsTyping: true };

    [NonTryCatchable]
    (GamepadButtons Held, GamepadButtons Pressed, GamepadButtons Released) ReadAndroidState()
    {
        stick = dpad = Vector2.Zero;
        if (deviceId < 0 && (!Gamepad.IsConnected || Time.Unscaled < nextAndroidScan))
            return default;
        androidInput ??= NativeObject.Class("com.quennick.orbolo.GamepadActivity");
        // Slots 0 to 3 are stick and cross, 4 to 6 the held, pressed and released masks in the
        // bits of GamepadButtons, 7 to 9 device id, vendor and version. The native side must keep
        // this order.
        if (androidInput.Call<float[]>("readState") is not { Length: 10 } state)
            throw new InvalidDataException("Invalid Android gamepad state.");
        stick = GamepadState.ApplyDeadzone(new(state[0], state[1]), Gamepad.DeadZone);
        dpad = new(state[2], state[3]);
        deviceId = (int)state[7];
        vendorId = (int)state[8];
        deviceVersion = (int)state[9];
        nextAndroidScan = Time.Unscaled + ScanSeconds;
        return ((GamepadButtons)(int)state[4], (GamepadButtons)(int)state[5], (GamepadButtons)(int)state[6]);
    }

    void UpdateCursor()
    {
        // The cross goes before the stick, and unscaled time lets the cursor move while game time
        // stands still.
        if (IsRoutingPointer)
            cursorPosition = GamepadState.MoveCursor(
                cursorPosition, GamepadState.IsZero(dpad)
                ? stick
                : dpad, ScreenContentArea.GetScreenRect(Screen.Width, Screen.Height), Time.UnscaledDelta);
    }

    void UseMenuButtons(BasePopupHandler? popup)
    {
        if (buttons.IsUp(GamepadButtons.Back))
        {
            // Only the first that applies gets the key. A selected element uses it up even if none
            // of its parts can cancel, so the lobby then hears nothing.
            if (DialogWindow.IsOpen)
                AccountDeletionHelper.ClosePopup();
            else if (popup != null)
                popup.TakeBackKey();
            else if (EventSystem.Selected.Live() is { } selected)
                foreach (var part in selected.Components.ToArray())
                    (part as ICancel)?.OnCancel();
            else if (Scene.CurrentScene() is LevelSceneHandler lobby)
                lobby.HandleEscapeKey();
        }
        if (buttons.IsUp(GamepadButtons.Menu) && popup == null && Scene.IsInLevelScene)
            Scene.ShowPopup("SettingPopup");
    }
}
