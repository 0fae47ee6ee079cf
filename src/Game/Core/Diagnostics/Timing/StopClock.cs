namespace ZelqPlatform.Diagnostics;

/// <summary>A stopwatch on the engine's clock, so that a test can move it. It runs from the start.</summary>
public sealed class StopClock
{
    double startedAt = Time.Real;
    double before;

    public bool IsRunning { get; private set; } = true;

    public double ElapsedSeconds => before + (IsRunning ? Time.Real - startedAt : 0);

    public TimeSpan Elapsed => TimeSpan.FromSeconds(ElapsedSeconds);

    public long ElapsedMilliseconds => (long)(ElapsedSeconds * 1000 + 1e-6);

    public void Start()
    {
        if (IsRunning)
            return;
        startedAt = Time.Real;
        IsRunning = true;
    }

    public void Stop()
    {
        before = ElapsedSeconds;
        IsRunning = false;
    }

    /// <summary>Stops and goes back to zero.</summary>
    public void Reset() => (IsRunning, before) = (false, 0);

    public void Restart()
    {
        Reset();
        Start();
    }
}
