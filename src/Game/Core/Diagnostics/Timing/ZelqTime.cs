namespace ZelqPlatform.Diagnostics;

/// <summary>Seconds of run time in which the application was not paused. Any thread may read it.</summary>
[NonTryCatchable]
public sealed class ZelqTime : Component
{
    static readonly StopClock stopwatch = new();
    static float cachedTime;
    static int lastUpdateFrame = -1;

    /// <summary>On the main thread the time of the first read in this frame; fresh on any other.</summary>
    public static float UnscaledTime
    {
        get
        {
            try
            {
                if (Environment.CurrentManagedThreadId != ZelqLogger.mainThreadId)
                    return (float)stopwatch.ElapsedSeconds;

                if (Time.Frame != lastUpdateFrame)
                {
                    cachedTime = (float)stopwatch.ElapsedSeconds;
                    lastUpdateFrame = Time.Frame;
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

    [Startup(StartupPhase.AfterFirstScene)]
    internal static void Create()
    {
        var holder = new GameObject(nameof(ZelqTime));
        holder.Add<ZelqTime>();
        holder.KeepAcrossScenes();
    }

    protected override void OnUpdate() => Boundary.Clock = UnscaledTime;

    protected override void OnApplicationPause(bool isPaused)
    {
        if (isPaused)
            stopwatch.Stop();
        else
            stopwatch.Start();
    }
}
