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
        state[0] = Gamepad.LeftStick.X;
        state[1] = Gamepad.LeftStick.Y;
        state[2] = Gamepad.Cross.X;
        state[3] = Gamepad.Cross.Y;
        state[4] = Convert(Gamepad.Held);
        state[5] = Convert(Gamepad.Down);
        state[6] = Convert(Gamepad.Up);
        state[7] = Gamepad.DeviceId;
        state[8] = Gamepad.VendorId;
        state[9] = Gamepad.Version;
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
