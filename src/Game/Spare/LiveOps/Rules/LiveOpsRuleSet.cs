using Newtonsoft.Json;

namespace ZelqModule.LiveOps;

/// <summary>What a build accepts of a live-ops document, for those who check one before it is published.</summary>
public class LiveOpsRuleSet
{
    [JsonProperty("gameId")] public string? GameId;
    [JsonProperty("appVersion")] public string? AppVersion;
    [JsonProperty("buildId")] public string? BuildId;
    [JsonProperty("schemaVersion")] public int SchemaVersion = 1;
    [JsonProperty("ruleFormatVersion")] public int RuleFormatVersion = 1;
    [JsonProperty("rulesHash")] public string? RulesHash;
    [JsonProperty("scheduleFeatures")] public string[]? ScheduleFeatures;
    [JsonProperty("events")] public LiveOpsEventRules[] Events = [];
}

public class LiveOpsEventRules
{
    [JsonProperty("eventId")] public string? EventId;
    [JsonProperty("schemaVersion")] public string? SchemaVersion;
    [JsonProperty("rules")] public LiveOpsScheduleRule?[]? Rules = [];
    [JsonProperty("additionalChecks")] public LiveOpsAdditionalCheck?[]? AdditionalChecks = [];
}

public class LiveOpsScheduleRule
{
    [JsonProperty("id")] public string? Id;
    [JsonProperty("value")] public string? Value;
}

/// <summary>Something about the params that a person has to look at.</summary>
public class LiveOpsAdditionalCheck
{
    [JsonProperty("id")] public string? Id;
    [JsonProperty("description")] public string? Description;
}

/// <summary>One line of a document's check.</summary>
public class LiveOpsRuleResult
{
    [JsonProperty("eventId")] public string? EventId;
    [JsonProperty("ruleId")] public string? RuleId;
    [JsonProperty("path")] public string? Path;
    [JsonProperty("status")] public string? Status;
    [JsonProperty("reason")] public string? Reason;
}
