/*
 * Tells callers that no cycle is running and no season can be found, while still offering a
 * default schedule.
 */
namespace Orbolo;

/// <summary>The calendar of Ancient Pulse; its first season is over.</summary>
public static class AncientPulseLiveOps
{
    public static LiveOpsCycle CurrentCycle => LiveOpsCycle.None;
    public static bool IsSupported(LiveOpsEventModel model) => false;
    public static LiveOpsScheduleDto DefaultSchedule() => new() { type = "absolute", anchor = "2026-10-14T00:00:00", end = "2026-10-25T00:00:00" };
    /// <summary>
    /// Doesn't consult DefaultSchedule. On false both dates are DateTime.MinValue, so test the
    /// result before using them.
    /// </summary>
    public static bool TrySeason(DateTime now, int index, out (DateTime StartLocal, DateTime EndLocal) season)
    {
        season = default;
        return false;
    }
}
