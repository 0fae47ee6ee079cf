using SDL;
using static SDL.SDL3;

namespace Orbolo.Engine;

/// <summary>Pulses on the motors of the first open gamepad that has some.</summary>
static unsafe class GamepadRumble
{
    /// <summary>Looks again which gamepad that is, when one comes or goes.</summary>
    internal static void Update()
    {
        Haptics.Device = null;
        using var ids = SDL_GetGamepads();
        for (var i = 0; ids is not null && i < ids.Count; i++)
        {
            var id = ids[i];
            if (!SDL_GetBooleanProperty(SDL_GetGamepadProperties(SDL_GetGamepadFromID(id)), SDL_PROP_GAMEPAD_CAP_RUMBLE_BOOLEAN, false))
                continue;
            Haptics.Device = (amplitude, frequency, seconds) => Pulse(id, amplitude, frequency, seconds);
            return;
        }
    }

    /// <summary>A pad has a slow, heavy motor and a quick, light one; the frequency shares the pulse out between them.</summary>
    static void Pulse(SDL_JoystickID id, float amplitude, float frequency, float seconds) => SDL_RumbleGamepad(SDL_GetGamepadFromID(id),
        (ushort)(ushort.MaxValue * amplitude * (1 - frequency)), (ushort)(ushort.MaxValue * amplitude * frequency), (uint)(1000 * seconds));
}
