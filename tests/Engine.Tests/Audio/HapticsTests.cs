/*
 * Plays a virtual SDL gamepad whose rumble callback notes what it is told, and checks that
 * Haptics.Pulse reaches it while it is attached. GamepadRumble.Update has to run after the pad is
 * opened and again after it is gone, before IsSupported is asked.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Orbolo.Tests;

public unsafe class HapticsTests
{
    /// <summary>
    /// Static because the callback, which native code calls, has to be a static method and has no
    /// test object.
    /// </summary>
    static (ushort Heavy, ushort Light) felt;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Feel(nint _, ushort heavy, ushort light)
    {
        felt = (heavy, light);
        return true;
    }

    [Fact]
    public void A_pulse_goes_to_the_motors_of_a_gamepad_while_it_is_there()
    {
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD));
        var form = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = 6, nbuttons = 15, Rumble = &Feel,
        };
        var id = SDL_AttachVirtualJoystick(&form);
        var pad = SDL_OpenGamepad(id);
        GamepadRumble.Update();
        Assert.True(Haptics.IsSupported);
        Haptics.Pulse(amplitude: 0.5f, frequency: 0.8f, seconds: 0.05f);
        // The frequency shares the amplitude out between the motors: 0.5 * (1 - 0.8) is 0.1 for
        // the heavy one and 0.5 * 0.8 is 0.4 for the light one.
        Assert.Equal((0.1, 0.4), (Math.Round(felt.Heavy / 65535.0, 3), Math.Round(felt.Light / 65535.0, 3)));

        SDL_CloseGamepad(pad);
        SDL_DetachVirtualJoystick(id);
        GamepadRumble.Update();
        Assert.False(Haptics.IsSupported);
        // Without a gamepad a pulse must simply return.
        Haptics.Pulse(1, 1, 1);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }
}
