/*
 * Tells whether an event's params of a given version can be read. Supports accepts the current
 * version from Events or an older one from PreviousVersions, and SupportsSaved also lets the first
 * version pass for the events in UtcScheduleEvents. Versions are compared as whole strings without
 * any order, so a newer one is refused just like an unknown one.
 */
namespace Orbolo;

/// <summary>The version of each event's params that this build reads.</summary>
public static class LiveOpsSchemaContracts
{
    const string First = "2620.1.0", Second = "2621.1.0";

    /// <summary>
    /// An event that isn't listed here has no version, and Supports refuses its params.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, string> Events = new Dictionary<string, string>
    {
        ["ancient_pulse"] = Second,
        ["badge_collection"] = First,
        ["blast_mine"] = Second,
        ["bubble_ufo"] = "2622.1.0",
        ["carnival_midway"] = Second,
        ["coin_dash"] = First,
        ["collect_event_weekday"] = Second,
        ["collect_event_weekend"] = Second,
        ["daily_quest_journey"] = Second,
        ["daily_quest_rush"] = Second,
        ["free_coin"] = First,
        ["gem_dig"] = Second,
        ["league"] = First,
        ["lucky_box"] = First,
        ["merge"] = Second,
        ["moonlit_harvest"] = Second,
        ["season_pass"] = Second,
        ["seasonal_dash"] = First,
        ["seasonal_rush"] = First,
        ["showdown_live"] = Second,
        ["star_race"] = First,
        ["team_battle"] = First,
        ["team_chest"] = First,
        ["tidy_mart"] = Second,
        ["to_the_moon"] = First,
        ["vantrel_race"] = First,
        ["weekly_derby"] = First,
        ["welcome_back"] = First,
        ["wipe_up"] = Second,
    };

    /// <summary>
    /// These older versions are still taken from documents as well as snapshots. By contrast,
    /// blast_mine with 2620.1.0 passes in a snapshot only.
    /// </summary>
    static readonly Dictionary<string, string> PreviousVersions = new() { ["ancient_pulse"] = First, ["season_pass"] = First };

    /// <summary>Only their clock changed with the second version, so a cycle that was pinned before can go on.</summary>
    static readonly HashSet<string> UtcScheduleEvents =
    [
        "blast_mine", "carnival_midway", "collect_event_weekday", "collect_event_weekend", "daily_quest_journey", "daily_quest_rush",
        "gem_dig", "merge", "moonlit_harvest", "showdown_live", "tidy_mart", "wipe_up",
    ];

    /// <summary>
    /// Null for an unknown id. Supports therefore turns a null version away before it compares, or
    /// two nulls would count as a match.
    /// </summary>
    public static string? VersionFor(string id) => Events.GetValueOrDefault(id);

    /// <summary>For events of a document.</summary>
    public static bool Supports(string id, string? version) =>
        version is not null && (version == VersionFor(id) || version == PreviousVersions.GetValueOrDefault(id));

    /// <summary>For the snapshots of cycles.</summary>
    public static bool SupportsSaved(string id, string? version) =>
        Supports(id, version) || version == First && UtcScheduleEvents.Contains(id);
}
