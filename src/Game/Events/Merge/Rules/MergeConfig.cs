/*
 * Holds the constants, starting layouts and small helpers of the merge game. Calls such as
 * GetSpawns pass on to Current, the rules of the running MergeManager, and so need its instance; a
 * board asks its own Rules instead. MergeRules builds its tables with the shorthands A to D, R,
 * Seed and Pack, and turns rows into objects with Expand. CreateInitialSlots makes the cells of a
 * new board from a layout's text.
 */
namespace Orbolo.Merge;

/// <summary>So many of an object, with a chance in percent.</summary>
public readonly record struct MergeDrop(MergeObjectId id, int quantity, int chance);

/// <summary>The figures of the merge game, and the tables of the board in play.</summary>
public static class MergeConfig
{
    public const int UnlockLevelNumber = 85, TutorialSeedGrant = 3, RoundStartSeedGrant = 3, DailyBundleSeedCount = 30;
    public const string SeedItemId = "seed", PassItemId = "mergepass";
    /// <summary>
    /// IsGeneratorObject follows the top tiers of A and B, while the tables in MergeRules name
    /// A(12) and B(6) directly, so a change here needs one there.
    /// </summary>
    public const int MaxTierA = 12, MaxTierB = 6, MaxTierC = 5, MaxTierD = 5;
    /// <summary>
    /// The collection covers the A and B chains, 12 + 6 = 18 slots. Pass tiers 2 to 12 need eleven
    /// rows in the pass table of MergeRules.
    /// </summary>
    public const int CollectionSlotCount = MaxTierA + MaxTierB, PassFirstTier = 2, PassLastTier = 12;

    // The first row is the top one. L is locked and H half; without a letter of its own an object is a crop.
    public static readonly string[] InitialLayout =
    [
        "L9 L7 LC4 LC4 L7 L9",
        "L6 L8 L5  L5  L8 L6",
        "L6 L5 L6  L5  L5 L6",
        "L4 L6 L4  L4  L6 L4",
        "L6 L6 L6  L6  L5 L6",
        "L6 L4 L6  L6  L4 L6",
        "L4 L5 H1  H2  L2 L5",
        "L1 H1 .   .   H1 L1",
    ];

    public static readonly string[] V1InitialLayout =
    [
        "L9 L5 LC4 LC4 L7 L9",
        "L6 L8 L4  L2  L6 L5",
        "L7 L1 L2  L1  L1 L7",
        "L7 L8 L7  L8  L7 L7",
        "L1 L1 L4  L1  L2 L3",
        "L1 L2 L1  L1  L2 L2",
        "L2 L1 H1  H2  L2 L1",
        "L1 H1 .   .   H1 L1",
    ];

    public static MergeRules Current => MergeManager.Instance.Rules;

    public static RewardInfo FinalRewardA => Current.FinalRewardA;

    public static RewardInfo FinalRewardB => Current.FinalRewardB;

    public static RewardInfo CollectionCompleteReward => Current.CollectionCompleteReward;

    public static MergeObjectId A(int tier) => new(MergeKind.A, tier);

    public static MergeObjectId B(int tier) => new(MergeKind.B, tier);

    public static MergeObjectId C(int tier) => new(MergeKind.C, tier);

    public static MergeObjectId D(int tier) => new(MergeKind.D, tier);

    public static MergeDrop R(MergeObjectId id, int quantity = 1, int chance = 100) => new(id, quantity, chance);

    /// <summary>
    /// An unknown kind gives 0, so MergeObjectId.Exists is false for it at any tier.
    /// </summary>
    public static int GetMaxTier(MergeKind kind) => kind switch
    {
        MergeKind.A => MaxTierA,
        MergeKind.B => MaxTierB,
        MergeKind.C => MaxTierC,
        MergeKind.D => MaxTierD,
        _ => 0,
    };

    public static bool IsGeneratorObject(MergeObjectId id) => id == A(MaxTierA) || id == B(MaxTierB);

    /// <summary>
    /// The higher grant wins when both flags are set.
    /// </summary>
    public static int GetSeedGrant(bool isHard, bool isSuperHard) => isSuperHard ? 5 : isHard ? 3 : 1;

    public static MergeDrop[] GetSpawnRows(MergeObjectId id) => Current.GetSpawnRows(id);

    public static MergeDrop[] GetGeneratorRows(MergeObjectId id) => Current.GetGeneratorRows(id);

    public static MergeObjectId[] GetSpawns(MergeObjectId id, Random? rng) => Current.GetSpawns(id, rng);

    public static MergeObjectId[] GetGeneratorOutputs(MergeObjectId id, Random? rng) => Current.GetGeneratorOutputs(id, rng);

    public static bool IsConsumable(MergeObjectId id) => Current.IsConsumable(id);

    public static RewardInfo? GetConsumeReward(MergeObjectId id) => Current.GetConsumeReward(id);

    public static RewardInfo[] GetPassRewards(int tier, bool paid) => Current.GetPassRewards(tier, paid);

    public static int GetCollectionCoin(int index) => Current.GetCollectionCoin(index);

    public static RewardInfo FinalRewardOf(MergeKind kind) => kind == MergeKind.A ? FinalRewardA : FinalRewardB;

    public static RewardInfo Seed(int count) => new(SeedItemId, count);

    public static RewardInfo Pack(CollectionPackGrade grade, RewardInfo fallback) => CollectionPackItem.Reward(grade, fallback);

    public static RewardInfo V1FinalRewardA() => Pack(CollectionPackGrade.Deluxe, RewardInfo.MagicBomb());

    public static RewardInfo V1FinalRewardB() => Pack(CollectionPackGrade.Premium, RewardInfo.Fire());

    public static RewardInfo V1CollectionCompleteReward() => Pack(CollectionPackGrade.Ultimate, RewardInfo.Beam());

    public static string GetPassChestSprite(int tier) => tier > 9 ? "obj_rewardbox_purple_s" : "obj_rewardbox_green_s";

    /// <summary>
    /// A row is rolled once for its full quantity: R(C(1), 2) yields two C(1) or none. Next(100)
    /// gives 0 to 99, so a chance of 30 hits on 30 of 100 values. From 100 up there is no roll, and
    /// without an rng only such rows drop, as a comparison with null is false.
    /// </summary>
    public static MergeObjectId[] Expand(MergeDrop[]? rows, Random? rng) =>
    [
        .. (rows ?? []).Where(row => row.chance >= 100 || rng?.Next(100) < row.chance)
            .SelectMany(row => Enumerable.Repeat(row.id, row.quantity)),
    ];

    public static MergeSlot[] CreateInitialSlots() => CreateInitialSlots(Current.InitialLayout);

    /// <summary>
    /// The text has the top row first while row 0 is the bottom one, hence the reversal; the array
    /// itself keeps its order. A layout needs 8 rows of 6 tokens to fill the 48 cells.
    /// </summary>
    public static MergeSlot[] CreateInitialSlots(string[] layout) =>
        [.. Enumerable.Reverse(layout).SelectMany(row => row.Split(' ', StringSplitOptions.RemoveEmptyEntries)).Select(SlotOf)];

    static MergeSlot SlotOf(string token)
    {
        if (token == ".")
            return new();
        // In LC4 the search finds C at 2, and the tier starts at the third character. In L9 it
        // gives -1, which Max lifts to 0, kind A, and the tier starts at the second.
        var kind = (MergeKind)Math.Max(0, "ABCD".IndexOf(token[1]));
        var tier = int.Parse(token[(char.IsDigit(token[1]) ? 1 : 2)..]);
        return new() { state = token[0] == 'L' ? MergeSlotState.Locked : MergeSlotState.Half, obj = new(new(kind, tier)) };
    }
}
