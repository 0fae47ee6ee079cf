/*
 * Follows SDL's gamepad events and queues whole PadStates for Gamepad. Take opens and closes
 * devices and calls Report when a button or axis changes. Report reads the device's full state and
 * decides whether it may replace the pad the game now hears, whose id is kept in reported.
 */
using SDL;
using static SDL.SDL3;

namespace Orbolo.Engine;

/// <summary>Opens gamepads as they are plugged in and reports the one that was used last.</summary>
sealed unsafe class WindowPads
{
    /// <summary>
    /// In SDL's axis units, which reach 32767. A trigger counts as a held button above TriggerHalf.
    /// </summary>
    const float TriggerHalf = 16384, StickFull = 32767;

    /// <summary>
    /// Triggers are missing because SDL reports them as axes, and the directional pad because it
    /// becomes Cross; Report reads both separately.
    /// </summary>
    static readonly (SDL_GamepadButton Theirs, PadButtons Ours)[] buttons =
    [
        (SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, PadButtons.South), (SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST, PadButtons.East),
        (SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST, PadButtons.West), (SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH, PadButtons.North),
        (SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER, PadButtons.LeftShoulder),
        (SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER, PadButtons.RightShoulder),
        (SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START, PadButtons.Start), (SDL_GamepadButton.SDL_GAMEPAD_BUTTON_BACK, PadButtons.Select),
        (SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_STICK, PadButtons.LeftStick),
        (SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_STICK, PadButtons.RightStick),
    ];

    /// <summary>
    /// The pad whose state was queued last; default means none.
    /// </summary>
    SDL_JoystickID reported;

    internal void Take(in SDL_Event next)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                // SDL sends button and axis events just for gamepads that have been opened.
                SDL_OpenGamepad(next.gdevice.which);
                GamepadRumble.Update();
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                SDL_CloseGamepad(SDL_GetGamepadFromID(next.gdevice.which));
                // Unplugging another pad leaves the game's state alone. For the reported one,
                // Absent holds no buttons, so Gamepad sees those held as released; clearing the id
                // lets any pad report next, even one at rest.
                if (next.gdevice.which == reported)
                {
                    reported = default;
                    InputQueue.Pad(PadState.Absent);
                }
                GamepadRumble.Update();
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                Report(next.gbutton.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                Report(next.gaxis.which);
                break;
        }
    }

    void Report(SDL_JoystickID id)
    {
        var pad = SDL_GetGamepadFromID(id);
        // SDL finds no opened gamepad for this id, for example once it has been closed.
        if (pad == null)
            return;
        // Everything is read anew rather than taken from the event, since Gamepad.Take compares
        // the complete Held with the previous one to find what was pressed and released.
        var held = PadButtons.None;
        foreach (var (theirs, ours) in buttons)
            if (SDL_GetGamepadButton(pad, theirs))
                held |= ours;
        if (SDL_GetGamepadAxis(pad, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER) > TriggerHalf)
            held |= PadButtons.LeftTrigger;
        if (SDL_GetGamepadAxis(pad, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER) > TriggerHalf)
            held |= PadButtons.RightTrigger;
        // Opposite directions of the cross cancel out: left and right together give 0.
        var state = new PadState
        {
            Held = held,
            LeftStick = Stick(pad, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY),
            RightStick = Stick(pad, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY),
            Cross = new(
                Pressed(pad, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT)
                - Pressed(pad, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT),
                Pressed(pad, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP) - Pressed(pad, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN)),
            DeviceId = (int)id,
            VendorId = SDL_GetGamepadVendor(pad),
            Version = SDL_GetGamepadProductVersion(pad),
        };
        // The stick of one that only lies on the table trembles.
        if (reported != default && id != reported && !state.IsUsed)
            return;
        // Reached by the first pad, by the one already reported, or by another that is really
        // used, which then takes over.
        reported = id;
        InputQueue.Pad(state);
    }

    static int Pressed(SDL_Gamepad* pad, SDL_GamepadButton button) => SDL_GetGamepadButton(pad, button) ? 1 : 0;

    /// <summary>
    /// SDL's y grows downwards and PadState's upwards, hence the minus.
    /// </summary>
    static Vector2 Stick(SDL_Gamepad* pad, SDL_GamepadAxis x, SDL_GamepadAxis y) => new(Deflection(pad, x), -Deflection(pad, y));

    /// <summary>
    /// The axis runs from -32768 to 32767, so the lowest value would give slightly less than -1
    /// without the limit.
    /// </summary>
    static float Deflection(SDL_Gamepad* pad, SDL_GamepadAxis axis) => Math.Max(SDL_GetGamepadAxis(pad, axis) / StickFull, -1);
}
