namespace Orbolo.Device.Android;

/// <summary>The gamepad as the game's own screen tells it: ten numbers, with the buttons in the game's order.</summary>
public static class GamepadActivity
{
    static readonly (PadButtons Pad, int Game)[] buttons =
    [
        (PadButtons.South, 1), (PadButtons.East, 2), (PadButtons.West, 4), (PadButtons.North, 8),
        (PadButtons.LeftShoulder, 16), (PadButtons.RightShoulder, 32), (PadButtons.Start, 64),
        (PadButtons.LeftTrigger, 128), (PadButtons.RightTrigger, 256),
    ];

    static readonly float[] state = new float[10];

    /// <summary>
    /// Stick, cross, then the buttons held, pressed and released, then the number, maker and version of the device. The next call
    /// uses the array again.
    /// </summary>
    public static float[] readState()
    {
        (state[0], state[1]) = (Gamepad.LeftStick.X, Gamepad.LeftStick.Y);
        (state[2], state[3]) = (Gamepad.Cross.X, Gamepad.Cross.Y);
        (state[4], state[5], state[6]) = (Convert(Gamepad.Held), Convert(Gamepad.Down), Convert(Gamepad.Up));
        (state[7], state[8], state[9]) = (Gamepad.DeviceId, Gamepad.VendorId, Gamepad.Version);
        return state;
    }

    static int Convert(PadButtons held)
    {
        var bits = 0;
        foreach (var (pad, game) in buttons)
            if ((held & pad) != 0)
                bits |= game;
        return bits;
    }
}
