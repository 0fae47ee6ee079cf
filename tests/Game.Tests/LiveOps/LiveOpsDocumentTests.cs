/*
 * Tests where the game's event calendar comes from and how it changes: from the server, from a
 * cache file or built in. Launch starts LiveOps anew with a clock, a cycle store and a cache path
 * that outlive it, so a test can play several starts in a row. The tests alter the built-in
 * document through WithDig and follow one event, gem_dig, by its unlock level. Two others check
 * the built-in document itself against its rules and over many years of dates.
 */
using System.Text.Json.Nodes;
using Newtonsoft.Json.Linq;

namespace Orbolo.Tests;

/// <summary>The built-in calendar, and what a server's document may do to it.</summary>
public class LiveOpsDocumentTests : GameTest
{
    static readonly DateTime DigMonday = new(2026, 11, 2, 8, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Keeps cycles in memory. One store serves all launches of a test, so a later start finds the
    /// cycle that an earlier one saved.
    /// </summary>
    sealed class Store : ILiveOpsCycleStore
    {
        readonly Dictionary<string, string> saved = [];

        public string? Load(string key) => saved.GetValueOrDefault(key);

        public void Save(string key, string json) => saved[key] = json;
    }

    readonly Store store = new();
    /// <summary>
    /// Four hours into an open period of gem_dig. The clocks given to LiveOps read this field at
    /// each call, so changing it moves time without another launch.
    /// </summary>
    DateTime now = DigMonday.AddHours(4);

    static string BuiltIn => new BuiltInTextConfigSource().LoadRawJson()!;
    static string CachePath => Storage.PathOf("liveops-test-cache.json");

    /// <summary>A start of the game.</summary>
    void Launch(string? remote = null)
    {
        // Clears what LiveOps holds from the last start; the store and the cache file stay.
        LiveOps.ResetForTest();
        LiveOps.Initialize(new()
        {
            TimeProvider = () => now,
            UtcTimeProvider = () => now,
            CycleStore = store,
            ConfigSource = new LiveOpsRemoteConfigSource(cacheFilePath: CachePath, remoteJsonProvider: () => remote),
        });
    }

    static string WithDig(Action<JsonNode> change)
    {
        // Parses a new copy for each change. Single throws if gem_dig is missing or listed twice,
        // so a change can't miss its target unnoticed.
        var document = JsonNode.Parse(BuiltIn)!;
        change(document["events"]!.AsArray().Single(entry => (string)entry!["eventId"]! == "gem_dig")!);
        return document.ToJsonString();
    }

    static string DigFrom(int level) => WithDig(dig => dig["eligibility"]!["minLevel"] = level);

    /// <summary>
    /// The default of -1 is returned to the test if the event brings no level of its own, and then
    /// fails the comparison.
    /// </summary>
    static int DigLevel => LiveOps.Gate("gem_dig", defaultUnlockLevel: -1).UnlockLevel;

    static int BuiltInDigLevel =>
        LiveOpsConfigParser.Parse(BuiltIn).Events.Single(model => model.EventId == "gem_dig").Eligibility.minLevel;

    [Fact]
    public void The_built_in_document_keeps_its_own_rules()
    {
        Assert.Empty(LiveOpsConfigParser.Parse(BuiltIn).DroppedEventErrors);
        var text = DataFile.Load("LiveOps/liveops_rules");
        // If the file can't be read, the message gives the hash of its present content.
        Assert.True(LiveOpsRuleFile.TryRead(text, out var rules, out var error),
            $"{error}. The hash of liveops_rules.json is now {LiveOpsRuleFile.Hash(JObject.Parse(text!))}");
        Assert.Empty(Faults(BuiltIn));
        // A schedule that never ends must break a rule, which shows that the empty result above
        // isn't due to rules that check nothing.
        Assert.NotEmpty(Faults(WithDig(dig => dig["schedule"] = JsonNode.Parse("""{ "type": "always", "timeMode": "local" }"""))));

        string[] Faults(string document) =>
        [
            .. LiveOpsValidationRules.EvaluateDocument(document, rules)
                .Where(line => line.Status == "failed")
                .Select(line => $"{line.EventId}: {line.Reason}"),
        ];
    }

    /// <summary>Five places of each column belong to what has no weekly schedule.</summary>
    [Fact]
    public void In_any_four_weeks_every_lasting_event_opens_and_the_weekly_ones_take_two_places_of_a_column_at_most()
    {
        var events = LiveOpsConfigParser.Parse(BuiltIn).Events;
        // Takes the third of each month from November 2026 to December 2040 as the start of a
        // four-week walk.
        for (var first = new DateTime(2026, 11, 3); first.Year <= 2040; first = first.AddMonths(1))
            WalkFourWeeks(events, first);
    }

    static void WalkFourWeeks(List<LiveOpsEventModel> events, DateTime first)
    {
        string[][] columns =
        [
            ["blast_mine", "showdown_live", "moonlit_harvest", "to_the_moon", "carnival_midway", "wipe_up"],
            ["daily_quest_journey", "daily_quest_rush", "gem_dig", "tidy_mart", "merge"],
        ];
        var opened = new HashSet<string>();
        // Looks at 672 hours, one by one. In each hour at most two names of a column may be open.
        for (var hour = 0; hour < 4 * 7 * 24; hour++)
        {
            var time = first.AddHours(hour);
            var open = events.Where(model => LiveOpsScheduleMath.IsActivePeriod(model.Schedule, time))
                .Select(model => model.EventId)
                .ToList();
            opened.UnionWith(open);
            Assert.All(
                columns, column => Assert.True(column.Count(open.Contains) <= 2, $"{time:s}: {string.Join(' ', column.Intersect(open))}"));
        }
        // Events whose schedule has no end. Each must have been open in at least one of the hours
        // walked.
        var lasting = events.Where(static model => model.Schedule.End == DateTime.MaxValue);
        Assert.Empty(lasting.Select(model => model.EventId).Except(opened));
    }

    [Fact]
    public void A_change_waits_for_the_next_cycle_and_outlasts_the_server()
    {
        Launch();
        Assert.Equal(BuiltInDigLevel, DigLevel);
        Launch(DigFrom(77));
        // The server's document is in use, but the running cycle keeps the level it began with.
        Assert.Equal((LiveOps.SourceRemote, BuiltInDigLevel), (LiveOps.Source, DigLevel));

        // Fourteen days on, a new cycle begins. This start gets nothing from the server, so level
        // 77 must come from the cache written by the one before.
        now = now.AddDays(14);
        Launch();
        Assert.Equal((LiveOps.SourceCache, 77), (LiveOps.Source, DigLevel));
    }

    /// <summary>
    /// Seconds from the start of a period. It opens at 0 and stays open for four days, 345,600
    /// seconds: the last second before that is in, the end itself is out. Day 7 falls in the week
    /// without the event, and day 14 opens it again.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(4 * 86400 - 1, true)]
    [InlineData(4 * 86400, false)]
    [InlineData(7 * 86400, false)]
    [InlineData(14 * 86400, true)]
    public void A_fortnightly_event_follows_the_clock_to_the_second(int seconds, bool isOpen)
    {
        Launch();
        Assert.True(LiveOps.IsEventActive("gem_dig"));
        now = DigMonday.AddSeconds(seconds);
        Assert.Equal(isOpen, LiveOps.IsEventActive("gem_dig"));
    }

    [Theory]
    [InlineData("{ \"schemaVersion\": 1, \"events\": [")]
    [InlineData("[]")]
    [InlineData("{ \"schemaVersion\": 9, \"events\": [] }")]
    [InlineData("{ \"schemaVersion\": 1, \"events\": [null, 3, { \"eventId\": \"gem_dig\", \"state\": \"maybe\" }] }")]
    public void A_bad_document_from_the_server_and_in_the_cache_leaves_the_built_in_one(string bad)
    {
        // Spoils the cache as well as the server's reply, so the built-in document is the last one
        // left. The cache's failure is reported and has to be expected.
        File.WriteAllText(CachePath, bad);
        Launch(bad);
        ExpectFailure("ReadLayer cache");
        Assert.Equal((LiveOps.SourceLocal, BuiltInDigLevel), (LiveOps.Source, DigLevel));
    }

    [Fact]
    public void An_event_of_a_newer_version_is_taken_from_the_cache()
    {
        Launch(DigFrom(77));
        // The server's entry asks for version 9999.1.0 and isn't taken, so level 88 never appears;
        // the entry cached by the launch before stands in for it.
        Launch(WithDig(dig => (dig["schemaVersion"], dig["eligibility"]!["minLevel"]) = ("9999.1.0", 88)));
        Assert.Equal(77, DigLevel);
    }
}
