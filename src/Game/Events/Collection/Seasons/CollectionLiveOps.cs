/*
 * Turns the album's live-ops event into seasons, an unlock level, rewards and duplicate stars,
 * with built-in values where the event gives none. Model picks the source: the config saved in the
 * record once the player has a season, the event of the cycle before that. Seasons and
 * CurrentCycle put a saved season that still runs first, and otherwise go by the calendar without
 * what has ended for the player. The validators judge a document before its values are used, and
 * static fields keep the last parse, calendar and list for repeated calls.
 */
namespace Orbolo;

/// <summary>The album's event in the live-ops document. A season keeps the values that it began with.</summary>
public static class CollectionLiveOps
{
    public const string EventId = "badge_collection";

    const string StartPackSlot = "start_pack";
    const int MostDuplicateStars = 1000, MostBoxItems = 20, MostOfBoxItem = 100;

    /// <summary>
    /// The order counts: IsRoundReward compares the ids of a round's reward with this sequence.
    /// </summary>
    static readonly string[] roundItems =
        [Common.ITEM_COIN, Common.ITEM_BOMB, Common.ITEM_BEAM, Common.ITEM_RAINBOW, Common.ITEM_LIGHTNING];

    /// <summary>
    /// These three belong together and change only in ReadSaved. They hold the result for one text,
    /// so reading another text replaces them.
    /// </summary>
    static string? cachedJson;
    static LiveOpsEventModel? cachedModel;
    static Params? cachedParams;
    /// <summary>
    /// The model that readSeasons was read from. If readSeasons is null after that, the calendar
    /// was absent or invalid and the default one is used.
    /// </summary>
    static LiveOpsEventModel? readFor;
    static IReadOnlyList<CollectionSeasonInfo>? readSeasons;
    static SeasonSource keptFor;
    static IReadOnlyList<CollectionSeasonInfo>? keptSeasons;

    public sealed class Params
    {
        public List<SeasonEntry?>? seasons;

        /// <summary>By badge grade.</summary>
        public int[]? duplicateStars;

        /// <summary>
        /// Keyed by slot: start_pack, round_1 to round_3, star_box_1 to star_box_3, and set_1 up to
        /// the number of sets.
        /// </summary>
        public Dictionary<string, List<LiveOpsRewardItem?>?>? rewardOverrides;
    }

    public sealed class SeasonEntry
    {
        public string? seasonId;
        public DateTime startUtc, endUtc;
    }

    /// <summary>
    /// A record with a season whose saved config can't be read gives null, not the event of the
    /// cycle, so a season under way doesn't take on another event's values.
    /// </summary>
    public static LiveOpsEventModel? Model =>
        CollectionManager.Data is { seasonId.Length: > 0 } data ? ReadSaved(data.liveOpsConfig) : Pinned;

    /// <summary>
    /// cachedParams fit only cachedModel. When Model is the event of the cycle, its source text
    /// first goes through ReadSaved, which fills the cache or, for an unsupported event, gives
    /// null.
    /// </summary>
    public static Params? Settings =>
        Model is { } model && (model == cachedModel || ReadSaved(model.SourceJson) is not null) ? cachedParams : null;

    public static string? SettingsKey => Model?.SourceJson;

    /// <summary>
    /// A missing model or a minimum level of 0 or less gives the built-in level.
    /// </summary>
    public static int UnlockLevel => Model?.Eligibility.minLevel is > 0 and var level ? level : CollectionSeason.UnlockLevel;

    /// <summary>Null when a season begins without a pack.</summary>
    public static CollectionPackGrade? StartPackGrade =>
        Rewards(StartPackSlot, [CollectionPackItem.Reward(CollectionSeason.StartPackGrade)]) is [var first, ..]
        && CollectionPackItem.TryParse(first.ItemId, out var grade) ? grade : null;

    /// <summary>The player's season while it runs; otherwise all that he can still begin.</summary>
    public static IReadOnlyList<CollectionSeasonInfo> Seasons
    {
        get
        {
            var data = CollectionManager.Data;
            var hasSaved = TryGetSavedSeason(data, out var saved);
            // A saved season that still runs is the only one listed, even if the event has since
            // been changed or switched off.
            if (hasSaved && DateTimeWrapper.NowUtc < saved.EndUtc)
                return Keep(new(null, default, null, saved));
            var model = Pinned;
            // A null model doesn't match this pattern, so without an event the list is made from
            // the default calendar. Only an event that exists and isn't active empties it.
            return model is { State: not LiveOpsEventState.Active }
                ? []
                : Keep(new(model, LastEnded(data), ReadSeasons(model), saved));
        }
    }

    /// <summary>What a list of seasons was made from.</summary>
    /// <param name="Calendar">Null while the saved season runs.</param>
    readonly record struct SeasonSource(
        LiveOpsEventModel? Model, int LastEnded, IReadOnlyList<CollectionSeasonInfo>? Calendar, CollectionSeasonInfo Saved)
    {
        public IReadOnlyList<CollectionSeasonInfo> List()
        {
            // Copied to locals because a lambda inside a struct can't use the struct's own
            // members.
            var lastEnded = LastEnded;
            var savedId = Saved.SeasonId;
            // With seasons 1 to 3 in the calendar and 1 the last ended, 2 and 3 remain. The saved
            // season is left out too, since a calendar is passed only when that season is over or
            // there is none.
            return Calendar is null
                ? [Saved]
                : [.. Calendar.Where(season => NumberOf(season.SeasonId) > lastEnded && season.SeasonId != savedId)];
        }
    }

    /// <summary>Each row of a list that shows a pack asks for the seasons.</summary>
    [NonTryCatchable]
    static IReadOnlyList<CollectionSeasonInfo> Keep(SeasonSource source)
    {
        // The record compares all four parts, so a change in any of them makes a new list. The
        // calendar is normally compared by reference, which holds because ReadSeasons keeps one
        // parsed list for a model.
        if (keptSeasons is null || keptFor != source)
        {
            keptSeasons = source.List();
            keptFor = source;
        }
        return keptSeasons;
    }

    /// <summary>The event as the running cycle has it.</summary>
    internal static LiveOpsEventModel? Pinned => LiveOps.TryGetEventForCycle(EventId, out var model) ? model : null;

    public static bool IsSupported(LiveOpsEventModel? model)
    {
        // The event itself must have no start or end, because the dates come from the seasons in
        // its parameters.
        if (model is not { EventId: EventId, Schedule: { Type: LiveOpsScheduleType.Absolute } schedule }
            || schedule.Anchor != DateTime.MinValue || schedule.End != DateTime.MaxValue)
            return false;
        if (model.Params is null)
            return true;
        // Each part may be left out, but one that is present and invalid refuses the whole event.
        // Missing overrides give null, and null != false is true, so they pass.
        return LiveOps.TryGetEventParams<Params>(model, out var given)
            && (given.seasons is null || TryReadSeasons(given.seasons, out _))
            && (given.duplicateStars is null || AreStarsValid(given.duplicateStars))
            && given.rewardOverrides?.All(static slot => IsRewardSupported(slot.Key, slot.Value, ignoreUnsupported: true)) != false;
    }

    public static LiveOpsEventModel? ReadSaved(string? json)
    {
        if (json == cachedJson)
            return cachedModel;
        // The text is noted before it is parsed, so a text that fails is answered with null next
        // time without another parse.
        cachedJson = json;
        cachedModel = null;
        cachedParams = null;
        if (string.IsNullOrEmpty(json) || !LiveOpsConfigParser.TryParseSingleEvent(json, out var model) || !IsSupported(model))
            return null;
        cachedParams = ParamsOf(model);
        return cachedModel = model;
    }

    /// <summary>
    /// Sorts by start and then compares neighbours: a season may begin at the very moment the one
    /// before ends, but no earlier, and its number must be higher. A bad entry leaves the list
    /// empty, while a clash between neighbours returns false with the list filled, so use it only
    /// on true.
    /// </summary>
    public static bool TryReadSeasons(IReadOnlyList<SeasonEntry?> entries, out List<CollectionSeasonInfo> seasons)
    {
        seasons = [];
        if (!entries.All(IsValid))
            return false;
        seasons =
        [
            .. entries.Select(static entry => new CollectionSeasonInfo(entry!.seasonId!, entry.startUtc, entry.endUtc))
                .OrderBy(static season => season.StartUtc),
        ];
        return seasons.Zip(seasons.Skip(1)).All(static pair =>
            pair.Second.StartUtc >= pair.First.EndUtc && NumberOf(pair.Second.SeasonId) > NumberOf(pair.First.SeasonId));

        // A null entry fails the pattern here, which is what allows entry! in the projection
        // above.
        static bool IsValid(SeasonEntry? entry) =>
            entry is { startUtc.Kind: DateTimeKind.Utc, endUtc.Kind: DateTimeKind.Utc } && entry.startUtc < entry.endUtc
            && CollectionSeasonSchedule.DefaultSeasons.Any(known => known.SeasonId == entry.seasonId);
    }

    [FailureValue(Neutral.Empty)]
    public static IReadOnlyList<CollectionSeasonInfo> ReadSeasons(LiveOpsEventModel? model)
    {
        if (model?.Params is null)
            return CollectionSeasonSchedule.DefaultSeasons;
        if (readFor != model)
        {
            readSeasons = ParamsOf(model)?.seasons is { } entries && TryReadSeasons(entries, out var seasons) ? seasons : null;
            readFor = model;
        }
        // An empty calendar is valid and isn't null, so it stays empty and doesn't give way to the
        // default.
        return readSeasons ?? CollectionSeasonSchedule.DefaultSeasons;
    }

    /// <param name="ignoreUnsupported">What this build can't grant is left out, and the rest is judged.</param>
    public static bool IsRewardSupported(string? slot, IReadOnlyList<LiveOpsRewardItem?>? rewards, bool ignoreUnsupported)
    {
        // A reward that names a fallback item is refused in both modes, before anything is
        // filtered.
        if (string.IsNullOrEmpty(slot) || !LiveOpsRewardValidator.IsValid(rewards, ignoreUnsupported ? null : RewardManifest.All, out _)
            || rewards!.Any(static reward => !string.IsNullOrEmpty(reward!.FallbackItem)))
            return false;
        var items = Grantable(rewards!);
        var isFiltered = items.Count < rewards!.Count;
        // Judges what is left after filtering. An empty rest passes for the start pack, a star box
        // and a set; for a round it passes only if something was filtered out. A start pack may
        // otherwise be just one pack with count 1, and a set just one item that isn't a pack.
        return slot switch
        {
            StartPackSlot => items is [] || items is [{ Count: 1 } pack] && CollectionPackItem.TryParse(pack.ItemId, out _),
            "round_1" or "round_2" or "round_3" => IsRoundReward(items, isFiltered),
            "star_box_1" or "star_box_2" or "star_box_3" => items.Count <= MostBoxItems && items.TrueForAll(FitsInBox),
            _ => IsSetSlot(slot) && (items is [] || items is [var only] && !CollectionPackItem.IsPack(only.ItemId)),
        };
    }

    /// <summary>
    /// An override takes the place of the whole default list, and nothing is merged. An empty one
    /// therefore means no reward, which is how StartPackGrade becomes null.
    /// </summary>
    [FailureValue(Member = nameof(defaults))]
    public static IReadOnlyList<RewardInfo> Rewards(string slot, IReadOnlyList<RewardInfo> defaults) =>
        Settings?.rewardOverrides?.GetValueOrDefault(slot) is { } given && IsRewardSupported(slot, given, ignoreUnsupported: true)
            ? Grantable(given)
            : defaults;

    /// <summary>
    /// The grade is the index into the array, so AreStarsValid must first confirm that there is one
    /// entry for each grade.
    /// </summary>
    [FailureValue(Member = nameof(fallback))]
    public static int DuplicateStars(CollectionBadgeGrade grade, int fallback) =>
        Settings?.duplicateStars is { } stars && AreStarsValid(stars) ? stars[(int)grade] : fallback;

    public static bool TryGetSavedSeason(CollectionUserData? data, out CollectionSeasonInfo season)
    {
        season = default;
        if (string.IsNullOrEmpty(data?.seasonId))
            return false;
        // The window saved in the record comes first, so a later change of the calendar doesn't
        // move the player's season. Without a readable window the built-in dates of that id are
        // used.
        season = LiveOpsContentSchedule.TryReadSavedWindow(data.seasonStartUtcTicks, data.seasonEndUtcTicks, out var start, out var end)
            ? new(data.seasonId, start, end)
            : KnownSeason(data.seasonId);
        // An id that KnownSeason doesn't find comes back as default, whose id is null.
        return season.SeasonId is not null;
    }

    /// <summary>Pages ask in each frame, so it takes no memory.</summary>
    [NonTryCatchable]
    static CollectionSeasonInfo KnownSeason(string? seasonId)
    {
        var seasons = CollectionSeasonSchedule.DefaultSeasons;
        for (var i = 0; i < seasons.Count; i++)
        {
            if (seasons[i].SeasonId == seasonId)
                return seasons[i];
        }
        return default;
    }

    /// <summary>The calendar's, whether the player can have it or not.</summary>
    public static bool TryGetSeasonAt(DateTime utc, out CollectionSeasonInfo season)
    {
        season = ReadSeasons(Pinned).FirstOrDefault(one => one.IsOpenAt(utc));
        return season.SeasonId is not null;
    }

    /// <summary>It or a later one has ended for this player, so it never begins again.</summary>
    public static bool HasEnded(CollectionUserData? data, string? seasonId) => LastEnded(data) >= NumberOf(seasonId);

    public static LiveOpsCycle CurrentCycle(DateTime nowUtc)
    {
        var data = CollectionManager.Data;
        // The last argument of the cycle is true for the season saved in the record and false for
        // one that the player could still begin.
        if (TryGetSavedSeason(data, out var saved) && nowUtc < saved.EndUtc)
            return new(saved.SeasonId, saved.EndUtc, true);
        // Asks for the event without a cycle, since the cycle is what this method works out.
        LiveOps.TryGetEvent(EventId, out var model);
        var seasons = ReadSeasons(model);
        for (var i = 0; i < seasons.Count; i++)
        {
            if (seasons[i].IsOpenAt(nowUtc) && !HasEnded(data, seasons[i].SeasonId))
                return new(seasons[i].SeasonId, seasons[i].EndUtc, false);
        }
        return LiveOpsCycle.None;
    }

    /// <summary>The number of the season; 0 for one that is still to come, which a wrong clock has ended.</summary>
    static int LastEnded(CollectionUserData? data) =>
        data is { lastEndedSeasonId: { } last } && KnownSeason(last).StartUtc <= DateTimeWrapper.NowUtc ? NumberOf(last) : 0;

    static int NumberOf(string? seasonId) => CollectionSeasonSchedule.SeasonNumberOf(seasonId);

    static Params? ParamsOf(LiveOpsEventModel? model) =>
        model?.Params is not null && LiveOps.TryGetEventParams<Params>(model, out var given) ? given : null;

    static bool AreStarsValid(int[] stars) =>
        stars.Length == CollectionTable.GradeCount && stars.All(static count => count is >= 0 and <= MostDuplicateStars);

    /// <summary>
    /// The items must have passed the validator first: a null entry would throw here.
    /// </summary>
    static List<RewardInfo> Grantable(IEnumerable<LiveOpsRewardItem?> items) =>
        [.. items.Where(static item => RewardManifest.IsGrantable(item!.Item))
            .Select(static item => new RewardInfo(item!.Item!, item.Count))];

    /// <summary>
    /// Matches the exact text, so set_1 passes while set_01 and set_0 don't.
    /// </summary>
    static bool IsSetSlot(string slot) => Enumerable.Range(1, CollectionUserData.SetCount).Any(number => slot == $"set_{number}");

    static bool FitsInBox(RewardInfo item) =>
        item.Count <= MostOfBoxItem && (!CollectionPackItem.IsPack(item.ItemId) || CollectionPackItem.TryParse(item.ItemId, out _));

    /// <summary>Coins, then as many of each booster: that is all the album has room for.</summary>
    static bool IsRoundReward(List<RewardInfo> items, bool isFiltered)
    {
        // A complete list must hold all five items in the fixed order. After filtering, only the
        // order of the rest counts: coin then beam passes, beam then coin doesn't. Booster counts
        // of 3, 3, 3, 3 pass and 3, 3, 3, 2 fail, while a list with no booster has zero distinct
        // counts and passes.
        var ids = items.ConvertAll(static item => item.ItemId);
        return ids.SequenceEqual(isFiltered ? roundItems.Intersect(ids) : roundItems)
            && items.Where(static item => item.ItemId != Common.ITEM_COIN).DistinctBy(static item => item.Count).Count() <= 1;
    }
}
