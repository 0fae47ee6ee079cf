/*
 * Logs pointer input and samples the frame rate in two endless tasks, which Initialize starts
 * without awaiting, the input one only if Profile.IsEchoInput is set.
 */
namespace ZelqPlatform.Core;

// Two loops for those who look for faults. They run as long as the game does.
public sealed partial class PlatformContext
{
    const float SampleSeconds = 2;

    [SkipExecTimeCheck]
    static async Task EchoInputAsync()
    {
        for (var last = Pointer.Position; ; last = Pointer.Position)
        {
            await Wait.NextFrame();
            var at = Pointer.Position;
            if (TouchPhase(hasMoved: at != last) is { } phase)
                ZelqLogger.Log($"EI] {phase} ({at.X},{at.Y})");
        }
    }

    /// <summary>
    /// The order decides: a press and a release seen in the same frame give "Began". Null means
    /// nothing to log.
    /// </summary>
    static string? TouchPhase(bool hasMoved)
    {
        if (Pointer.Down)
            return "Began";
        if (Pointer.Up)
            return "Ended";
        if (!Pointer.Held)
            return null;
        return hasMoved ? "Moved" : "Stationary";
    }

    [SkipExecTimeCheck]
    static async Task RecordFpsAsync()
    {
        while (true)
        {
            var frames = Time.Frame;
            var seconds = Time.Real;
            await Wait.Seconds(SampleSeconds);
            // Divides by the time measured, as the wait can overrun: 90 frames in 2.25 s give 40.
            Profile.UpdateFPSHistory((float)Math.Round((Time.Frame - frames) / (Time.Real - seconds)));
        }
    }
}
