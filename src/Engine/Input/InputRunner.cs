namespace Orbolo.Engine;

/// <summary>
/// Hands the input that came since the last frame to <see cref="Pointer"/>, <see cref="Keyboard"/> and <see cref="Gamepad"/>.
/// A button changes at most once in a frame: what came after waits for the next one, so that a click of a few milliseconds
/// is seen as a press and, a frame later, as a release. So the position in the frame of a change is where it happened.
/// </summary>
static class InputRunner
{
    internal static void Step()
    {
        Modal.HidesInput = false;
        Pointer.BeginFrame();
        Keyboard.BeginFrame();
        Gamepad.BeginFrame();
        InputScript.Step();
        while (InputQueue.Waiting.TryPeek(out var next) && Take(next))
            InputQueue.Waiting.Dequeue();
        Modal.HidesInput = Modal.IsOpen;
    }

    /// <summary>False when the event has to wait for the next frame.</summary>
    static bool Take(in InputEvent next)
    {
        switch (next.Kind)
        {
            case InputKind.Move:
                return Pointer.Move(next.Position);
            case InputKind.Press:
                return !PressHold.Keeps(next) && Pointer.Press((int)next.Id, next.Position);
            case InputKind.Release:
                return Pointer.Release((int)next.Id, next.Position);
            case InputKind.Wheel:
                Pointer.Wheel += next.Position;
                return true;
            case InputKind.Touch:
                return !PressHold.Keeps(next) && Pointer.Touch(next.Id, next.Position, next.Phase);
            case InputKind.Pad:
                return Gamepad.Take(next.Pad!);
            default:
                return Keyboard.Take(next);
        }
    }

    internal static void Reset()
    {
        InputQueue.Waiting.Clear();
        PressHold.Reset();
        Modal.Reset();
        InputScript.Reset();
        Pointer.Reset();
        Keyboard.Reset();
        Gamepad.Reset();
    }
}
