using SDL;
using static SDL.SDL3;

namespace Orbolo.Engine;

/// <summary>Pulses on the motors of the first gamepad that has some.</summary>
static unsafe class GamepadRumble
{
    static SDL_Gamepad* gamepad;

    /// <summary>Call it at the start, and when a gamepad comes or goes.</summary>
    internal static void Connect()
    {
        if (gamepad != null) SDL_CloseGamepad(gamepad);
        gamepad = null;
        Haptics.Device = null;
        using var ids = SDL_GetGamepads();
        for (var i = 0; ids is not null && i < ids.Count && gamepad == null; i++) gamepad = OpenWithMotor(ids[i]);
        if (gamepad != null) Haptics.Device = Pulse;
    }

    static SDL_Gamepad* OpenWithMotor(SDL_JoystickID id)
    {
        var found = SDL_OpenGamepad(id);
        if (found == null || SDL_GetBooleanProperty(SDL_GetGamepadProperties(found), SDL_PROP_GAMEPAD_CAP_RUMBLE_BOOLEAN, false)) return found;
        SDL_CloseGamepad(found);
        return null;
    }

    /// <summary>A pad has a slow, heavy motor and a quick, light one; the frequency shares the pulse out between them.</summary>
    static void Pulse(float amplitude, float frequency, float seconds) => SDL_RumbleGamepad(gamepad,
        (ushort)(ushort.MaxValue * amplitude * (1 - frequency)), (ushort)(ushort.MaxValue * amplitude * frequency), (uint)(1000 * seconds));
}
