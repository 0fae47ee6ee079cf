namespace Orbolo.Engine;

[Flags]
public enum PadButtons
{
    None = 0,
    South = 1, East = 2, West = 4, North = 8,
    LeftShoulder = 16, RightShoulder = 32, Start = 64, LeftTrigger = 128, RightTrigger = 256,
    Select = 512, LeftStick = 1024, RightStick = 2048,
}

/// <summary>Everything a gamepad says. Sticks and cross go from -1 to 1; y grows upwards.</summary>
public sealed record PadState
{
    public PadButtons Held { get; init; }
    public Vector2 LeftStick { get; init; }
    public Vector2 RightStick { get; init; }
    public Vector2 Cross { get; init; }

    /// <summary>-1 when there is no gamepad.</summary>
    public int DeviceId { get; init; }
    public int VendorId { get; init; }
    public int Version { get; init; }

    public static readonly PadState Absent = new() { DeviceId = -1 };

    internal bool IsUsed =>
        Held != PadButtons.None || Cross != default
        || LeftStick.Length() > Gamepad.DeadZone || RightStick.Length() > Gamepad.DeadZone;
}

/// <summary>The gamepad that was used last, the same for every reader during a frame.</summary>
public static class Gamepad
{
    /// <summary>Of a stick, as a part of its way.</summary>
    public const float DeadZone = 0.18f;

    static PadState state = PadState.Absent;

    public static bool IsConnected => state.DeviceId >= 0;

    public static int DeviceId => state.DeviceId;

    public static int VendorId => state.VendorId;

    public static int Version => state.Version;

    public static Vector2 LeftStick => Modal.HidesInput ? default : state.LeftStick;

    public static Vector2 RightStick => Modal.HidesInput ? default : state.RightStick;

    public static Vector2 Cross => Modal.HidesInput ? default : state.Cross;

    public static PadButtons Held => Modal.HidesInput ? default : state.Held;

    /// <summary>Pressed since the last frame.</summary>
    public static PadButtons Down { get => Modal.HidesInput ? default : field; private set; }

    /// <summary>Released since the last frame.</summary>
    public static PadButtons Up { get => Modal.HidesInput ? default : field; private set; }

    internal static void BeginFrame() => Down = Up = PadButtons.None;

    internal static bool Take(PadState next)
    {
        var changed = next.Held ^ state.Held;
        if ((changed & (Down | Up)) != 0)
            return false;
        Down |= changed & next.Held;
        Up |= changed & state.Held;
        state = next;
        return true;
    }

    internal static void Reset()
    {
        BeginFrame();
        state = PadState.Absent;
    }
}
