/*
 * Puts rewards from the document in place of an event's built-in ones, slot by slot, and copies
 * them into a season's save. The first use of an event id makes Declare add a LiveOpsEvent to the
 * shared Events table, with Map to fill its Settings from the slots that pass the checks. Resolve,
 * ResolveSingle and ResolveRank read these settings and give back the caller's defaults where a
 * slot has no override. Capture turns the settings into SavedRewards, which checks its slots again
 * when it is read. An empty list is an override too and means no reward, unlike a missing slot.
 */
namespace Orbolo;

/// <summary>
/// Rewards that the document sets in place of an event's own, by the name of their slot. Readers hand in the built-in ones.
/// </summary>
public static class LiveOpsRewardConfig
{
    const string EnergyBall = "energyball";

    static readonly Dictionary<string, LiveOpsEvent<Params, Settings>> Events = [];

    public class Params
    {
        /// <summary>
        /// Null lists and null items can come in from the document; TryGetSupported refuses the
        /// whole slot for them.
        /// </summary>
        public Dictionary<string, List<LiveOpsRewardItem?>?>? rewardOverrides;
    }

    public class Settings
    {
        public Dictionary<string, RewardInfo[]> Rewards = [];
    }

    public class SavedSlot
    {
        public string Key = "";
        public List<LiveOpsRewardItem>? Rewards;
    }

    /// <summary>The rewards that a season began with, for its own save.</summary>
    public class SavedRewards
    {
        /// <summary>
        /// Capture puts only overridden slots in here, so a slot that is missing resolves to the
        /// defaults handed in at reading time.
        /// </summary>
        public List<SavedSlot>? Slots = [];

        [FailureValue(Member = nameof(defaults))]
        public IReadOnlyList<RewardInfo> Resolve(string slot, IReadOnlyList<RewardInfo> defaults)
        {
            if (defaults is not { Count: > 0 } || Slots?.Find(saved => saved?.Key == slot)?.Rewards is not { } rewards)
                return defaults;
            // An empty saved list stands for an override of which nothing could be granted. It
            // must return here, since the validator refuses empty lists and the defaults would
            // come back.
            if (rewards.Count == 0)
                return [];
            // Some writers store "no fallback" as an empty name.
            foreach (var item in rewards.Where(item => item is { FallbackItem: "", FallbackCount: 0 }))
                item.FallbackItem = null;
            // Items that can't be granted now are left out, and the result may be empty. A
            // malformed item or a refused fallback gives up the whole saved slot for the defaults,
            // never a mix of both.
            return LiveOpsRewardValidator.TryGetSupported(rewards, out var supported, out _)
                && !supported.Any(item => FallsBackOnPack(slot, item))
                ? [.. supported.Select(ToRewardInfo)]
                : defaults;
        }

        /// <summary>
        /// A null fallback ends it without a lookup, so a save can't add a reward to a place that
        /// has none.
        /// </summary>
        public RewardInfo? ResolveSingle(string slot, RewardInfo? fallback) =>
            fallback is null ? null : Single(Resolve(slot, [fallback]), fallback);
    }

    /// <summary>Nothing at all while the event's pinned cycle can't be read.</summary>
    [FailureValue(Member = nameof(defaults))]
    public static IReadOnlyList<RewardInfo> Resolve(string eventId, string slot, IReadOnlyList<RewardInfo> defaults)
    {
        // This has to come before the guards below, which would hand out the defaults for a cycle
        // whose own rewards are unknown.
        if (LiveOps.HasUnsupportedCycleSnapshot(eventId))
            return [];
        if (string.IsNullOrEmpty(eventId) || string.IsNullOrEmpty(slot) || defaults is not { Count: > 0 })
            return defaults;
        // Only a missing slot gives null here; an empty array stays and is returned as no reward.
        return SettingsOf(eventId).Rewards.GetValueOrDefault(slot) ?? defaults;
    }

    public static RewardInfo? ResolveSingle(string eventId, string slot, RewardInfo? fallback) =>
        fallback is null ? null : Single(Resolve(eventId, slot, [fallback]), fallback);

    /// <summary>For the prizes of races against simulated rivals, which know no fallbacks.</summary>
    [FailureValue(Member = nameof(defaults))]
    public static IReadOnlyList<LocalDummyRewardInfo> ResolveRank(string eventId, string slot, IReadOnlyList<LocalDummyRewardInfo> defaults)
    {
        if (defaults is not { Count: > 0 })
            return defaults;
        // The pairs are wrapped as RewardInfo to share Resolve. The way back keeps only item and
        // count, so a fallback is lost here; Map refuses most of those through
        // HasFallbackThatRanksDrop.
        var rewards = Resolve(eventId, slot, [.. defaults.Select(pair => new RewardInfo { ItemId = pair.rewardId, Count = pair.count })]);
        return [.. rewards.Select(reward => new LocalDummyRewardInfo(reward.ItemId, reward.Count))];
    }

    [FailureValue(Neutral.Empty)]
    public static SavedRewards Capture(string eventId) =>
        new() { Slots = [.. SettingsOf(eventId).Rewards.Select(slot =>
            new SavedSlot { Key = slot.Key, Rewards = [.. slot.Value.Select(ToItem)] })] };

    /// <summary>
    /// An energy ball without a fallback gets itself as one. When its fallback count is 0, ToItem
    /// leaves the pair out of a save, and this method adds it again on reading.
    /// </summary>
    public static RewardInfo ToRewardInfo(LiveOpsRewardItem item) => new()
    {
        ItemId = item.Item!,
        Count = item.Count,
        FallbackItemId = item is { Item: EnergyBall, FallbackItem: null or "" } ? EnergyBall : item.FallbackItem,
        FallbackCount = item.FallbackCount,
    };

    public static LiveOpsRewardItem ToItem(RewardInfo reward) => reward is { FallbackItemId.Length: > 0, FallbackCount: >= 1 }
        ? new() { Item = reward.ItemId, Count = reward.Count, FallbackItem = reward.FallbackItemId, FallbackCount = reward.FallbackCount }
        : new() { Item = reward.ItemId, Count = reward.Count };

    /// <summary>
    /// No reward stays none, but several can't fill a single place, so then the built-in one is
    /// used.
    /// </summary>
    static RewardInfo? Single(IReadOnlyList<RewardInfo> rewards, RewardInfo fallback) => rewards switch
    {
        [] => null,
        [var only] => only,
        _ => fallback,
    };

    [NonTryCatchable]
    static Settings SettingsOf(string eventId) => (Events.GetValueOrDefault(eventId) ?? Declare(eventId)).Value;

    [NonTryCatchable]
    static LiveOpsEvent<Params, Settings> Declare(string eventId) =>
        Events[eventId] = new(
            eventId, LiveOpsAdoptionPolicy.NextCycle, () => new(), (snapshot, settings) => Map(eventId, snapshot.Params, settings));

    /// <summary>
    /// A slot is taken whole or not at all. A refused one is logged and left out, so it keeps its
    /// defaults while the other slots still apply.
    /// </summary>
    static Settings Map(string eventId, Params? given, Settings settings)
    {
        foreach (var (slot, items) in given?.rewardOverrides ?? [])
        {
            if (slot.Length == 0 || !LiveOpsRewardValidator.TryGetSupported(items, out var supported, out _))
                DebugWrapper.LogError("LiveOps reward override rejected: " + slot);
            else if (supported.Any(item => FallsBackOnPack(slot, item) || HasFallbackThatRanksDrop(eventId, slot, item)))
                DebugWrapper.LogError("LiveOps reward fallback rejected: " + slot);
            else
                settings.Rewards[slot] = [.. supported.Select(ToRewardInfo)];
        }
        return settings;
    }

    /// <summary>A fallback is for those who can't have packs.</summary>
    static bool FallsBackOnPack(string slot, LiveOpsRewardItem item) =>
        CollectionPackItem.IsPack(item.FallbackItem)
            || slot.EndsWith("_fallback", StringComparison.Ordinal) && CollectionPackItem.IsPack(item.Item);

    /// <summary>
    /// Applies only to rank slots of three events. Packs, energy balls and the pickaxe of
    /// blast_mine may keep a fallback there: a pickaxe with one passes in a rank_ slot of
    /// blast_mine but is refused in moonlit_harvest.
    /// </summary>
    static bool HasFallbackThatRanksDrop(string eventId, string slot, LiveOpsRewardItem item) =>
        eventId is "blast_mine" or "moonlit_harvest" or "showdown_live" && slot.Contains("rank_")
            && !string.IsNullOrEmpty(item.FallbackItem)
        && !CollectionPackItem.IsPack(item.Item) && item.Item != EnergyBall && (eventId, item.Item) != ("blast_mine", "pickaxe");
}
