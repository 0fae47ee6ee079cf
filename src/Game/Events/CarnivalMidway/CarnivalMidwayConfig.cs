namespace Orbolo.CarnivalMidway;

public class CarnivalMidwaySettings()
    : LiveOpsRoundSettings(CarnivalMidwayLegacyDefaults.UnlockLevel, CarnivalMidwayLegacyDefaults.CreateSchedule());

/// <summary>The document gives the event no params but reward slots.</summary>
public class CarnivalMidwayLiveOpsParams;

/// <summary>What holds when the document says nothing: every second week from Monday to Friday, 08:00 UTC.</summary>
public static class CarnivalMidwayLegacyDefaults
{
    public const int UnlockLevel = 65, CycleDays = 14, ActiveDays = 4;

    public static readonly DateTime AnchorDate = new(2026, 11, 2, 8, 0, 0);

    public static LiveOpsSchedule CreateSchedule() => LiveOpsSchedule.InCycles(AnchorDate, CycleDays, ActiveDays);
}

/// <summary>The settings of Dart Fair, which the live-ops document may override from its next cycle on.</summary>
public static class CarnivalMidwayConfig
{
    public const string EventId = "carnival_midway";

    public static readonly LiveOpsEvent<CarnivalMidwayLiveOpsParams, CarnivalMidwaySettings> Event =
        new(EventId, LiveOpsAdoptionPolicy.NextCycle, CreateDefault, Resolve);

    public static CarnivalMidwaySettings Current => Event.Value;

    public static LiveOpsScheduleView Schedule => Event.Schedule;

    public static CarnivalMidwaySettings CreateDefault() => new();

    public static CarnivalMidwaySettings Resolve(LiveOpsSnapshot<CarnivalMidwayLiveOpsParams> snapshot, CarnivalMidwaySettings settings)
    {
        settings.TakeGateAndSchedule(snapshot);
        return settings;
    }
}
