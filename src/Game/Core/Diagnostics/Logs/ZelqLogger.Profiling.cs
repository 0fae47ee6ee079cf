/*
 * Measures on ZelqTime's unscaled clock, so the start time must be read from that same clock;
 * exactly the threshold stays quiet, and an exception becomes a warning instead of reaching the
 * caller.
 */
namespace ZelqPlatform.Diagnostics;

public static partial class ZelqLogger
{
    /// <summary>Warns when more than ten seconds passed since <paramref name="startTime"/>.</summary>
    public static void LogProfiling(float startTime, string caller)
    {
        try
        {
            var elapsed = ZelqTime.UnscaledTime - startTime;
            if (elapsed > ZelqConstants.ExecThreshold)
                LogWarning($"[Profiler]{caller} took {elapsed}s exceeded ({ZelqConstants.ExecThreshold}s)");
        }
        catch (Exception exception)
        {
            LogWarning("LogProfiling Exception" + exception);
        }
    }
}
