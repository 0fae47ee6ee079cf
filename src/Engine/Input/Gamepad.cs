namespace Orbolo.Engine;

[Flags]
public enum PadButtons
{
    None = 0,
    South = 1, East = 2, West = 4, North = 8,
    LeftShoulder = 16, RightShoulder = 32, Start = 64, LeftTrigger = 128, RightTrigger = 256,
    Select = 512, LeftStick = 1024, RightStick = 2048,
}

/// <summary>The gamepad that was used last, the same for every reader during a frame.</summary>
public static class Gamepad
{
    public static bool IsConnected { get; internal set; }

    public static int DeviceId { get; internal set; } = -1;

    public static int VendorId { get; internal set; }

    public static int Version { get; internal set; }

    /// <summary>From -1 to 1; y grows upwards.</summary>
    public static Vector2 LeftStick { get; internal set; }

    public static Vector2 RightStick { get; internal set; }

    /// <summary>The cross, -1, 0 or 1 on each axis; y grows upwards.</summary>
    public static Vector2 Cross { get; internal set; }

    public static PadButtons Held { get; internal set; }

    /// <summary>Pressed since the last frame.</summary>
    public static PadButtons Down { get; internal set; }

    /// <summary>Released since the last frame.</summary>
    public static PadButtons Up { get; internal set; }

    internal static void Reset()
    {
        IsConnected = false;
        DeviceId = -1;
        VendorId = Version = 0;
        LeftStick = RightStick = Cross = default;
        Held = Down = Up = PadButtons.None;
    }
}
