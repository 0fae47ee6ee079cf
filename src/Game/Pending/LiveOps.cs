/*
 * Gate keeps the given unlock level but closes both state and schedule, so IsAvailable is false at
 * any level.
 */
namespace Orbolo;

/// <summary>The gates of events; all are closed.</summary>
public static class LiveOps
{
    public static LiveOpsGateValue Gate(string eventId, int defaultUnlockLevel) => new(defaultUnlockLevel, false, false);
}

public readonly record struct LiveOpsGateValue(int UnlockLevel, bool StateAllowsActive, bool ScheduleAllowsActive)
{
    /// <summary>
    /// All three conditions must hold; a level equal to UnlockLevel is enough.
    /// </summary>
    public bool IsAvailable(int level) => StateAllowsActive && ScheduleAllowsActive && level >= UnlockLevel;
}
