/*
 * Answers which season runs, which cycle live-ops should see, and what goals and rewards apply. A
 * saved season comes first, then the live-ops schedule, then the built-in Seasons. Capture copies
 * goals and rewards into a season, and Goal, Resolve and TokenGrant read that copy afterwards,
 * while IsSupported vets a document beforehand. Saved times are UTC, SeasonEntry is local and
 * documents use their schedule's clock, so times are converted at each border. Season ends include
 * their last second but windows exclude their end, hence the seconds added and taken away.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static Orbolo.AncientPulse.AncientPulseConfig;

namespace Orbolo.AncientPulse;

/// <summary>Joins the event to live-ops: which season runs, and its goals and rewards, which are frozen when it starts.</summary>
public static class AncientPulseLiveOps
{
    public const string EventId = "ancient_pulse";

    /// <summary>What a document pays for the season that starts then, by its schedule's clock.</summary>
    public sealed class SeasonReward
    {
        /// <summary>
        /// Matched as text against TextOf of a window's start, so it must have exactly that format.
        /// </summary>
        public string? start, itemId;
        [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] public string? frameItemId;

        /// <summary>
        /// itemId wins when both are given; frameItemId counts only when itemId is null or empty.
        /// </summary>
        [JsonIgnore] public string? ItemId => string.IsNullOrEmpty(itemId) ? frameItemId : itemId;
    }

    /// <summary>Every frame of a list with rewards asks for the cycle.</summary>
    static (DateTime? Start, string Id) lastCycle = (null, "");

    public static SeasonReward[] DefaultSeasonRewards =>
        [.. Seasons.Select(static season => new SeasonReward { start = TextOf(season.StartLocal), itemId = season.FrameItemId })];

    public static LiveOpsCycle CurrentCycle
    {
        get
        {
            // A season past its end stays the current cycle while a reward or its result is
            // pending or the result view is open, so its id doesn't change under the player.
            if (SavedSeason is { } saved
                && (saved.EndTime > TimeHelper.NowUtc || Manager.HasPendingReward || Manager.IsSeasonResultPending
                    || Manager.IsResultViewOpen))
            {
                // Turns the last included second into an exclusive end, so 23:59:59 becomes
                // 00:00:00. The cap keeps an end at DateTime.MaxValue from going beyond what a
                // DateTime can hold.
                var end = Math.Min(saved.EndTime.Ticks + TimeSpan.TicksPerSecond, DateTime.MaxValue.Ticks);
                return Cycle(saved.StartTime, new(end, DateTimeKind.Utc), isParticipating: true);
            }
            LiveOps.TryGetRetainedHostSchedule(EventId, out var schedule);
            if (schedule is { IsOpenEnded: false })
            {
                // A retained schedule with no window now means no cycle; the built-in seasons are
                // not tried.
                return LiveOpsCalendar.TryCurrent(
                    schedule, LiveOpsContentSchedule.InScheduleTime(schedule, TimeHelper.NowUtc), out var window)
                    ? Cycle(
                        LiveOpsContentSchedule.ToUtc(schedule, window.Start), LiveOpsContentSchedule.ToUtc(schedule, window.EndExclusive))
                    : LiveOpsCycle.None;
            }
            // While a schedule is retained, TrySeason asks for this cycle.
            var isOn = schedule is null ? TrySeason(TimeHelper.Now, next: false, out var season) : TryGetSeason(TimeHelper.Now, out season);
            return isOn ? Cycle(ToUtc(season.StartLocal), ToUtc(season.EndLocal.AddSeconds(1))) : LiveOpsCycle.None;
        }
    }

    static AncientPulseManager Manager => AncientPulseManager.Instance;

    /// <summary>
    /// Null unless the season has a valid start, so an unstarted record never overrides the
    /// calendar or the goals.
    /// </summary>
    static AncientPulseSeason? SavedSeason => Manager.UserData.Season is { HasValidStart: true } season ? season : null;

    public static LiveOpsScheduleDto DefaultSchedule() => Window(Seasons[0]);

    public static LiveOpsScheduleDto[] DefaultSchedules() => [.. Seasons.Select(Window)];

    public static LiveOpsScheduleDto Window(SeasonEntry season) => new()
    {
        type = LiveOpsConfigParser.ScheduleTypeAbsolute,
        timeMode = LiveOpsConfigParser.TimeModeLocal,
        anchor = TextOf(season.StartLocal),
        end = TextOf(season.EndLocal.AddSeconds(1)),
    };

    /// <summary>
    /// A document without seasonRewards gets the built-in list. Conversion throws on JSON of the
    /// wrong shape, which is why IsSupported checks the shape first.
    /// </summary>
    [NonTryCatchable]
    public static SeasonReward?[] SeasonRewards(LiveOpsEventModel model) =>
        model.Params?["seasonRewards"]?.ToObject<SeasonReward?[]>() ?? DefaultSeasonRewards;

    /// <summary>
    /// An absolute window needs both bounds. A null schedule or any other type is refused,
    /// including a list nested in a list.
    /// </summary>
    public static bool IsSupportedWindow(LiveOpsSchedule? schedule) => schedule?.Type switch
    {
        LiveOpsScheduleType.Monthly => true,
        LiveOpsScheduleType.Absolute => schedule.Anchor != DateTime.MinValue && schedule.End != DateTime.MaxValue,
        _ => false,
    };

    public static bool IsSupported(LiveOpsEventModel model)
    {
        var schedule = model.Schedule;
        if (!(schedule.Type == LiveOpsScheduleType.List ? schedule.Entries!.All(IsSupportedWindow) : IsSupportedWindow(schedule)))
            return false;
        if (model.Params?["seasonRewards"] is { } listed && !(listed is JArray array && array.All(IsSeasonReward)))
            return false;
        if (model.Params?["rewardOverrides"] is { } overrides
            && !(overrides is JObject slots && slots.Properties().All(IsSupportedOverride)))
            return false;

        // Each reward must start exactly when a window starts, and no two may share a start. If a
        // window opens on the 1st, a reward dated the 2nd falls inside it but is refused because
        // the starts differ. Without seasonRewards the built-in starts must pass the same test.
        HashSet<DateTime> starts = [];
        return SeasonRewards(model) is { Length: > 0 } rewards && rewards.All(reward =>
            !string.IsNullOrWhiteSpace(reward?.ItemId)
            && DateTime.TryParseExact(
                reward.start, LiveOpsConfigParser.DateTimeFormat, CultureInfo.InvariantCulture, default, out var start)
            && starts.Add(start)
            && LiveOpsCalendar.TryCurrent(schedule, start, out var window) && window.Start == start);
    }

    /// <summary>
    /// The keys also decide which slots Capture freezes and which names IsSupportedOverride
    /// accepts, so a new slot must be added here to take part in either.
    /// </summary>
    public static OrderedDictionary<string, RewardInfo[]> DefaultRewards()
    {
        var table = new OrderedDictionary<string, RewardInfo[]>();
        for (var step = 0; step < StepCount; step++)
            table[StepSlot(step)] = RewardsOf(GetDefaultStepRewardSlots(step));
        table[GrandPrizeSlot] = RewardsOf(GetDefaultGrandPrizeSlots());
        table[StartTokenSlot] = [RewardInfo.EnergyBall(SeasonStartTokenGrant)];
        table[NormalLevelSlot] = [RewardInfo.EnergyBall(NormalLevelTokenGrant)];
        table[HardLevelSlot] = [RewardInfo.EnergyBall(HardLevelTokenGrant)];
        table[SuperHardLevelSlot] = [RewardInfo.EnergyBall(SuperHardLevelTokenGrant)];
        return table;
    }

    /// <summary>
    /// The season that runs at a local time, or the next one. The saved season comes before any calendar, and a document's dates before
    /// the built-in ones.
    /// </summary>
    public static bool TrySeason(DateTime localTime, bool next, out SeasonEntry season)
    {
        // If the saved season doesn't contain the time, the search goes on to the calendars below.
        if (!next && SavedSeason is { EndTimeTicks: > 0 } saved)
        {
            season = new(ToLocal(saved.StartTime), ToLocal(saved.EndTime), saved.FrameItemId);
            if (season.Contains(localTime))
                return true;
        }

        var hasModel = !next && LiveOps.TryGetRetainedHostSchedule(EventId, out _)
            ? LiveOps.TryGetEventForCycle(EventId, out var model)
            : LiveOps.TryGetEvent(EventId, out model);
        // Once a document has a bounded schedule its answer is final; finding no season there
        // doesn't lead to the built-in ones. An open-ended schedule does.
        if (hasModel && !model!.Schedule.IsOpenEnded)
            return TrySeasonOf(model, localTime, next, out season);
        return next ? TryGetNextSeason(localTime, out season) : TryGetSeason(localTime, out season);
    }

    /// <summary>Begins a saved season. Later changes of the document don't reach it.</summary>
    public static void Capture(AncientPulseSeason target, SeasonEntry season)
    {
        LiveOps.TryGetEventForCycle(EventId, out _);
        target.LiveOpsGoals = LiveOpsGoalConfig.Capture(EventId);
        target.StartTime = ToUtc(season.StartLocal);
        target.EndTimeTicks = ToUtc(season.EndLocal).Ticks;
        target.FrameItemId = season.FrameItemId;
        // Freezes every default slot, not just the overridden ones. With useSaved false the
        // rewards come from the live-ops config and not from the season saved before.
        target.LiveOpsRewards = new()
        {
            Slots = [.. DefaultRewards().Select(static slot => new LiveOpsRewardConfig.SavedSlot
            {
                Key = slot.Key,
                Rewards = [.. Resolve(slot.Key, slot.Value, useSaved: false).Select(LiveOpsRewardConfig.ToItem)],
            })],
        };
    }

    /// <summary>
    /// While a season is saved the live config is not asked: a goal it doesn't hold gives the
    /// fallback.
    /// </summary>
    [FailureValue(Member = "fallback")]
    public static int Goal(string slot, int fallback) =>
        SavedSeason is { } saved
            ? saved.LiveOpsGoals?.Resolve(slot, fallback) ?? fallback
            : LiveOpsGoalConfig.Resolve(EventId, slot, fallback);

    [FailureValue(Neutral.Empty)]
    public static RewardInfo[] Resolve(string slot, IReadOnlyList<RewardInfo> defaults, bool useSaved)
    {
        // Unlike goals, a saved season without frozen rewards falls through to the live config.
        var rewards = useSaved && Manager.UserData.Season.LiveOpsRewards is { } frozen
            ? frozen.Resolve(slot, defaults)
            : LiveOpsRewardConfig.Resolve(EventId, slot, defaults);

        // The event's own balls are paid without a condition.
        return [.. rewards.Select(static reward =>
            reward is { ItemId: TokenItemId, FallbackCount: 0 } ? RewardInfo.EnergyBall(reward.Count) : new RewardInfo(reward))];
    }

    /// <summary>
    /// Counts only the event's balls and ignores other items. With no override, a fallback of 5
    /// gives 5.
    /// </summary>
    public static int TokenGrant(string slot, int fallback) =>
        Resolve(slot, [RewardInfo.EnergyBall(fallback)], useSaved: true)
            .Where(static reward => reward.ItemId == TokenItemId).Sum(static reward => reward.Count);

    internal static DateTime ToLocal(DateTime utc) => LiveOpsContentSchedule.InScheduleTime(LiveOpsTimeMode.Local, utc);

    /// <summary>
    /// DateTime.MaxValue passes through unchanged, because shifting it by an offset could leave the
    /// valid range.
    /// </summary>
    internal static DateTime ToUtc(DateTime local) =>
        local == DateTime.MaxValue ? local : LiveOpsContentSchedule.ToUtc(LiveOpsTimeMode.Local, local);

    static string TextOf(DateTime time) => time.ToString(LiveOpsConfigParser.DateTimeFormat, CultureInfo.InvariantCulture);

    /// <summary>
    /// The id is the UTC start in ticks, so a changed end keeps the id and a changed start makes a
    /// new one. The text is rebuilt only when the start differs from the last call.
    /// </summary>
    static LiveOpsCycle Cycle(DateTime startUtc, DateTime endUtc, bool isParticipating = false)
    {
        if (lastCycle.Start != startUtc)
            lastCycle = (startUtc, startUtc.Ticks.ToString(CultureInfo.InvariantCulture));
        return new(lastCycle.Id, endUtc, isParticipating);
    }

    static bool IsSeasonReward(JToken token) =>
        token is JObject && IsText(token["start"]) && (IsText(token["itemId"]) || IsText(token["frameItemId"]));

    static bool IsText(JToken? token) => token?.Type == JTokenType.String;

    [NonTryCatchable]
    static bool IsSupportedOverride(JProperty slot)
    {
        if (!DefaultRewards().ContainsKey(slot.Name)
            || !LiveOpsRewardValidator.TryGetSupported(slot.Value.ToObject<List<LiveOpsRewardItem?>>(), out var supported, out _))
            return false;
        var paysBalls = slot.Name == StartTokenSlot || slot.Name.StartsWith("level_", StringComparison.Ordinal);
        // Slots that pay balls accept either nothing or a single ball entry without a fallback
        // item, since TokenGrant would drop any other item.
        return !paysBalls || supported is [] or [{ Item: TokenItemId, FallbackItem: null or "" }];
    }

    static bool TrySeasonOf(LiveOpsEventModel model, DateTime localTime, bool next, out SeasonEntry season)
    {
        season = default;
        var schedule = model.Schedule;
        // The local time goes through UTC to the schedule's clock, as windows are measured there.
        var time = LiveOpsContentSchedule.InScheduleTime(schedule, ToUtc(localTime));
        if (!(next ? LiveOpsCalendar.TryNext(schedule, time, out var window) : LiveOpsCalendar.TryCurrent(schedule, time, out window)))
            return false;

        var start = TextOf(window.Start);
        var itemId = Array.Find(SeasonRewards(model), reward => reward?.start == start)?.ItemId;
        // No reward with this start leaves itemId null. A window whose item isn't grantable is no
        // season.
        if (!RewardManifest.IsGrantable(itemId))
            return false;
        // The window's end is exclusive, so one second is taken off: 00:00:00 becomes 23:59:59 of
        // the day before.
        season = new(Local(window.Start), Local(window.EndExclusive).AddSeconds(-1), itemId);
        return true;

        DateTime Local(DateTime reading) => ToLocal(LiveOpsContentSchedule.ToUtc(schedule, reading));
    }
}
