using System.Diagnostics;

namespace ZelqPlatform.Diagnostics;

/// <summary>Seconds of run time in which the application was not paused. Any thread may read it.</summary>
public static class ZelqTime
{
    static readonly Stopwatch stopwatch = Stopwatch.StartNew();
    static float cachedTime;
    static int lastUpdateFrame = -1;

    /// <summary>On the main thread the time of the first read in this frame; fresh on any other.</summary>
    [NonTryCatchable]
    public static float UnscaledTime
    {
        get
        {
            try
            {
                if (Environment.CurrentManagedThreadId != ZelqLogger.mainThreadId)
                    return (float)stopwatch.Elapsed.TotalSeconds;

                if (EngineConsole.FrameCount != lastUpdateFrame)
                {
                    cachedTime = (float)stopwatch.Elapsed.TotalSeconds;
                    lastUpdateFrame = EngineConsole.FrameCount;
                }
                return cachedTime;
            }
            catch
            {
                stopwatch.Reset();
                return cachedTime = 0f;
            }
        }
    }
}
