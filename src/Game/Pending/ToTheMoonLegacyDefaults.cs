namespace Orbolo;

/// <summary>The built-in calendar of the cloud climb; it never opens.</summary>
public static class ToTheMoonLegacyDefaults
{
    public static LiveOpsSchedule CreateSchedule() => new() { Type = LiveOpsScheduleType.Absolute, Anchor = DateTime.MaxValue };
}
