namespace Orbolo;

[Flags]
public enum GamepadButtons
{
    None = 0,
    Confirm = 1,
    Back = 2,
    Ufo = 4,
    MoreMoves = 8,
    LeftShoulder = 16,
    RightShoulder = 32,
    Menu = 64,
    LeftTrigger = 128,
    RightTrigger = 256,
}

/// <summary>The buttons of this frame, and what sticks do.</summary>
public class GamepadState
{
    const float SameSquared = 1e-5f * 1e-5f;

    /// <summary>After a cancel nothing counts until every button was let go.</summary>
    bool waitingForRelease = true;

    public GamepadButtons Held { get; private set; }

    /// <summary>Went down in this frame.</summary>
    public GamepadButtons Down { get; private set; }

    /// <summary>Went up in this frame.</summary>
    public GamepadButtons Up { get; private set; }

    public bool IsDown(GamepadButtons button) => (Down & button) != 0;
    public bool IsUp(GamepadButtons button) => (Up & button) != 0;

    public void Update(GamepadButtons held, GamepadButtons pressed, GamepadButtons released)
    {
        Down = Up = GamepadButtons.None;
        if (waitingForRelease)
        {
            Held = GamepadButtons.None;
            waitingForRelease = held != GamepadButtons.None;
            return;
        }
        Down = pressed | held & ~Held;
        Up = released | Held & ~held;
        Held = held;
    }

    public void Cancel()
    {
        Held = Down = Up = GamepadButtons.None;
        waitingForRelease = true;
    }

    /// <summary>Small deflections count as none; the rest is stretched to full length.</summary>
    [NonTryCatchable]
    public static Vector2 ApplyDeadzone(Vector2 value, float deadzone)
    {
        var length = value.Length();
        if (length <= deadzone || length <= 1e-5f)
            return Vector2.Zero;
        return value / length * Math.Clamp((length - deadzone) / (1 - deadzone), 0, 1);
    }

    /// <summary>Moves three quarters of the height in a second, and never leaves the bounds.</summary>
    [NonTryCatchable]
    public static Vector2 MoveCursor(Vector2 position, Vector2 input, Box bounds, float deltaTime)
    {
        if (input.LengthSquared() > 1)
            input = Vector2.Normalize(input);
        position += 0.75f * bounds.Height * deltaTime * input;
        return Vector2.Clamp(position, bounds.Min, Vector2.Max(bounds.Max - Vector2.One, bounds.Min));
    }

    /// <summary>Turns an aim in degrees. The cross turns it slowly and evenly.</summary>
    [NonTryCatchable]
    public static float RotateAim(float angle, float stick, float dpad, float deltaTime)
    {
        var speed = Math.Abs(dpad) > 0.1f ? dpad * 25 : stick * 110;
        return Math.Clamp(angle - speed * deltaTime, 10, 170);
    }

    [NonTryCatchable]
    internal static bool IsZero(Vector2 value) => value.LengthSquared() < SameSquared;
}
