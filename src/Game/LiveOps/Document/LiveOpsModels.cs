using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace ZelqModule.LiveOps;

/// <summary>The numbers are stored in cycle snapshots.</summary>
public enum LiveOpsEventState { Active = 0, Disabled = 1 }

/// <summary>One accepted event of a document.</summary>
public class LiveOpsEventModel
{
    public string EventId = "";

    /// <summary>The version of the shape of <see cref="Params"/>.</summary>
    public string SchemaVersion = "";

    public LiveOpsEventState State;
    public LiveOpsSchedule Schedule = null!;
    public LiveOpsEligibilityDto Eligibility = new();
    public JObject? Params;

    /// <summary>The event as it was received, on one line.</summary>
    public string SourceJson = "";

    public LiveOpsEventModel WithSchedule(LiveOpsSchedule schedule)
    {
        var copy = (LiveOpsEventModel)MemberwiseClone();
        copy.Schedule = schedule;
        return copy;
    }
}

/// <summary>What became of a document: its good events, and why the others were dropped.</summary>
public class LiveOpsParseResult
{
    /// <summary>The document as a whole was readable.</summary>
    public bool Success;

    public string? RootError;
    public List<LiveOpsEventModel> Events = [];
    public List<string> DroppedEventErrors = [];
    public HashSet<string> DroppedEventIds = [];

    /// <summary>Dropped only because this build can't read their version.</summary>
    public HashSet<string> UnsupportedSchemaEventIds = [];
}

/// <summary>One reward in an event's params.</summary>
public class LiveOpsRewardItem
{
    [JsonProperty("item")] public string? Item;
    [JsonProperty("count")] public int Count;
    [JsonProperty("fallbackItem")] public string? FallbackItem;
    [JsonProperty("fallbackCount")] public int FallbackCount;
}
