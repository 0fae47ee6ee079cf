using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace ZelqModule.LiveOps;

/// <summary>A live-ops document as it is written.</summary>
public class LiveOpsConfigDto
{
    public int schemaVersion;
    public JArray? events;
}

/// <summary>An event as it is written. A key counts as present also when its value is null.</summary>
public class LiveOpsEventDto
{
    public string? eventId;
    public string? schemaVersion;
    public string? state;
    public LiveOpsEligibilityDto? eligibility;
    [JsonProperty("params")] public JObject? Params;

    public LiveOpsScheduleDto? schedule { get; set => (field, HasSchedule) = (value, true); }
    public LiveOpsScheduleDto?[]? schedules { get; set => (field, HasSchedules) = (value, true); }

    [JsonIgnore] public bool HasSchedule { get; private set; }
    [JsonIgnore] public bool HasSchedules { get; private set; }
}

public class LiveOpsEligibilityDto
{
    /// <summary>The cleared level that unlocks the event; 0 leaves it to the feature.</summary>
    public int minLevel;
}

/// <summary>A schedule as it is written, in a document or in code.</summary>
public class LiveOpsScheduleDto
{
    public string? type;
    public string? timeMode;
    public string? end;
    public int? startOccurrence;
    public int activeDays;
    public string?[]? startDays;
    public string? startTime;
    public string? from;
    public int activeMinutes;
    [JsonExtensionData] public IDictionary<string, JToken>? Extra;

    public string? anchor { get; set => (field, HasAnchor) = (value, true); }
    public int everyWeeks { get; set => (field, HasEveryWeeks) = (value, true); } = 1;

    [JsonIgnore] public bool HasAnchor { get; private set; }
    [JsonIgnore] public bool HasEveryWeeks { get; private set; }
}
