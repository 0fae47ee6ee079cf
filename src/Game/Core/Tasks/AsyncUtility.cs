namespace ZelqPlatform.Core;

public static class AsyncUtility
{
    /// <summary>
    /// Runs steps one after the other. When they have held the frame for more than <paramref name="longTaskTime"/> seconds,
    /// the next one waits for a new frame. A step that fails ends the run.
    /// </summary>
    public static async Task<int> RunActions(string logName, int count, Func<int, Task> callback, float longTaskTime)
    {
        var total = new StopClock();
        var frame = new StopClock();
        var step = new StopClock();
        for (var i = 0; i < count; i++)
        {
            if (frame.ElapsedSeconds > longTaskTime)
            {
                ZelqLogger.Log($"RunActions: {logName}: {i}: overtime: {frame.Elapsed}");
                total.Stop();
                await Wait.NextFrame();
                total.Start();
                frame.Restart();
            }

            ZelqLogger.Log($"RunActions: {logName}: START {i}");
            step.Restart();
            await callback(i);
            ZelqLogger.Log($"RunActions: {logName}: END {i}: Elapsed: {step.Elapsed}, Total: {total.Elapsed}");
        }
        ZelqLogger.Log($"RunActions: {logName}: END ALL : {total.Elapsed}");
        return ZelqConstants.Success;
    }
}

/// <summary>Reports at once, on the caller's thread; the runtime's own <see cref="Progress{T}"/> does so later.</summary>
public sealed class ProgressReporter(Action<float> report) : IProgress<float>
{
    public void Report(float value) => report(value);

    /// <summary>Passes values on after changing them; nothing when nobody listens.</summary>
    public static IProgress<float>? Part(IProgress<float>? whole, Func<float, float> change) =>
        whole is null ? null : new ProgressReporter(value => whole.Report(change(value)));
}
