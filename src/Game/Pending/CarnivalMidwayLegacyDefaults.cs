namespace Orbolo;

/// <summary>The built-in calendar of the dart fair; it never opens.</summary>
public static class CarnivalMidwayLegacyDefaults
{
    public static LiveOpsSchedule CreateSchedule() => new() { Type = LiveOpsScheduleType.Absolute, Anchor = DateTime.MaxValue };
}
