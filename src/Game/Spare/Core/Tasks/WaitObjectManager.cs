namespace ZelqModule.Utility;

/// <summary>Shared waits for routines, one for each duration in milliseconds, so that a routine that waits often makes none anew.</summary>
public static class WaitObjectManager
{
    const float MilliSecondsToSecondsValue = 0.001f;

    static readonly Dictionary<int, KeptWait> times = [];
    static readonly Dictionary<int, KeptWait> realtimes = [];

    /// <summary>Until the current frame has been drawn.</summary>
    public static readonly KeptWait EndOfFrame = new(() => Wait.EndOfFrame());

    /// <summary>Until the next step of the physics.</summary>
    public static readonly KeptWait FixedUpdate = new(() => Wait.FixedStep());

    /// <summary>Waits in game time.</summary>
    public static KeptWait GetTime(int milliSeconds) =>
        times.TryGetValue(milliSeconds, out var known) ? known
        : times[milliSeconds] = new(() => Wait.Seconds(milliSeconds * MilliSecondsToSecondsValue));

    /// <summary>Waits in real time, also while the game is slowed down or stopped.</summary>
    public static KeptWait GetRealtime(int milliSeconds) =>
        realtimes.TryGetValue(milliSeconds, out var known) ? known
        : realtimes[milliSeconds] = new(() => Wait.UnscaledSeconds(milliSeconds * MilliSecondsToSecondsValue));

    public static int RemoveTime(int milliSeconds) => Forget(() => times.Remove(milliSeconds));
    public static int RemoveRealtime(int milliSeconds) => Forget(() => realtimes.Remove(milliSeconds));
    public static int ClearTime() => Forget(times.Clear);
    public static int ClearRealtime() => Forget(realtimes.Clear);

    static int Forget(Action step)
    {
        step();
        return ZelqConstants.Success;
    }
}
