/*
 * Drives virtual SDL gamepads and checks what Gamepad reports for them. The constructor starts SDL
 * and attaches one pad; Press and Move set its state, and Play carries SDL's queued events into
 * WindowPads and then runs a frame. A change therefore shows in Gamepad only after the next Play.
 */
using SDL;
using static SDL.SDL3;

namespace Orbolo.Tests;

/// <summary>A gamepad that only the system knows, from its events to what the game reads.</summary>
public sealed unsafe class WindowPadsTests : EngineTest
{
    const int Sony = 0x054C;

    readonly WindowPads pads = new();
    readonly SDL_Joystick* pad;

    public WindowPadsTests()
    {
        Assert.True(SDL_Init(SDL_InitFlags.SDL_INIT_GAMEPAD), SDL_GetError());
        pad = PlugIn();
        Play();
    }

    static SDL_Joystick* PlugIn()
    {
        // Both masks set one bit for each control that exists: 6 axes give 0x3F and 15 buttons
        // 0x7FFF, which reaches in SDL's order from South to the right arm of the cross.
        var kind = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc), type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            vendor_id = Sony, naxes = 6, nbuttons = 15, axis_mask = (1 << 6) - 1, button_mask = (1 << 15) - 1,
        };
        var made = SDL_OpenJoystick(SDL_AttachVirtualJoystick(&kind));
        Assert.True(made != null, SDL_GetError());
        // An axis at 0 would be a trigger pulled half way; its released end is short.MinValue.
        Move(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER, short.MinValue, made); // let go
        Move(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER, short.MinValue, made);
        return made;
    }

    public override void Dispose()
    {
        SDL_CloseJoystick(pad);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
        base.Dispose();
    }

    void Move(SDL_GamepadAxis axis, short to) => Move(axis, to, pad);

    static void Move(SDL_GamepadAxis axis, short to, SDL_Joystick* of) => SDL_SetJoystickVirtualAxis(of, (int)axis, to);

    void Press(SDL_GamepadButton button, bool isDown = true) => SDL_SetJoystickVirtualButton(pad, (int)button, isDown);

    /// <summary>
    /// SDL applies virtual axes and buttons when it pumps events, which SDL_PollEvent does. The
    /// queue is emptied before the frame, so that all changes made since the last Play land in one
    /// frame.
    /// </summary>
    void Play()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next))
            pads.Take(next);
        Frame();
    }

    [Fact]
    public void Buttons_triggers_sticks_and_cross_arrive_and_go_with_the_pad()
    {
        Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH);
        Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP);
        Move(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER, short.MaxValue);
        Move(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, short.MinValue);
        // SDL's Y axis grows downwards and the game's upwards, so short.MinValue is expected as
        // +1.
        Move(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MinValue); // up
        Play();
        Assert.Equal(PadButtons.South | PadButtons.RightTrigger, Gamepad.Held);
        Assert.Equal((new(-1, 1), Vector2.UnitY, Sony), (Gamepad.LeftStick, Gamepad.Cross, Gamepad.VendorId));

        Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, isDown: false);
        Play();
        Assert.Equal(PadButtons.South, Gamepad.Up);
        SDL_DetachVirtualJoystick(SDL_GetJoystickID(pad));
        Play();
        Assert.False(Gamepad.IsConnected);
    }

    [Fact]
    public void The_pad_in_the_hands_is_not_disturbed_by_one_that_trembles_on_the_table()
    {
        Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH);
        Play();
        var table = PlugIn();
        Play();
        // 3000 of 32767 is about 0.09: a real movement, but too little to take over from the first
        // pad.
        Move(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, 3000, table);
        Play();
        Assert.Equal(((int)SDL_GetJoystickID(pad), PadButtons.South), (Gamepad.DeviceId, Gamepad.Held));

        // Who takes that one up leaves this one to tremble.
        Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, isDown: false);
        Play();
        Move(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, short.MaxValue, table);
        Move(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, 3000);
        Play();
        Assert.Equal(((int)SDL_GetJoystickID(table), 1), (Gamepad.DeviceId, Gamepad.LeftStick.X));
        SDL_CloseJoystick(table);
    }
}
