/*
 * Defines what merges, generators, consumables and the pass give, and how the rule versions
 * differ. A board stores only a number; Of turns it into V1 or V2, which differ in placement and
 * starting layout but read the same static tables. MergeBoard asks them for by-products, outputs
 * and rewards, and Expand turns the drop rows into ids.
 */
using static Orbolo.CollectionPackGrade;
using static Orbolo.Merge.MergeConfig;
using static Orbolo.RewardInfo;

namespace Orbolo.Merge;

/// <summary>One version of the rules. A board keeps the one that it began with; so far all share their tables.</summary>
public sealed class MergeRules
{
    /// <summary>
    /// New boards get this number. Of must know a higher one too, or it would still answer V2.
    /// </summary>
    public const int Latest = 2;

    public static readonly MergeRules
        V1 = new() { Version = 1, NearestPlacement = false, InitialLayout = V1InitialLayout },
        V2 = new() { Version = 2, NearestPlacement = true, InitialLayout = MergeConfig.InitialLayout };

    /// <summary>What a merge throws off, by the object that it makes.</summary>
    static readonly Dictionary<MergeObjectId, MergeDrop[]> spawns = new()
    {
        [A(5)] = [R(C(1))],
        [A(6)] = [R(C(1), 2)],
        [A(7)] = [R(B(1)), R(C(1))],
        [A(8)] = [R(B(1)), R(C(1), 2)],
        [A(9)] = [R(B(1), 2), R(C(1), 2)],
        [A(10)] = [R(B(1), 2), R(C(2)), R(D(1))],
        [A(11)] = [R(B(1), 2), R(C(2)), R(D(1), 2)],
        [B(2)] = [R(D(1))],
        [B(3)] = [R(D(1), 2), R(D(2))],
        [B(4)] = [R(C(2)), R(C(3)), R(D(2), 2)],
        [B(5)] = [R(C(1), 2), R(C(2), 2), R(C(3)), R(D(1), 2), R(D(2))],
    };

    /// <summary>
    /// The keys must match IsGeneratorObject: an object named there but without rows here would get
    /// an empty list, and TapGenerator needs at least one output. A(12) gives 2 + 1 + 1 + 1 = 5
    /// objects.
    /// </summary>
    static readonly Dictionary<MergeObjectId, MergeDrop[]> generators = new()
    {
        [A(12)] = [R(C(1), 2), R(C(2)), R(C(3)), R(C(4))],
        [B(6)] = [R(D(1), 2), R(D(2)), R(D(3)), R(D(4))],
    };

    /// <summary>
    /// C(1), D(1) and D(2) have no entry, so a tap on them does nothing.
    /// </summary>
    static readonly Dictionary<MergeObjectId, RewardInfo> consumables = new()
    {
        [C(2)] = Coin(1),
        [C(3)] = Coin(3),
        [C(4)] = Coin(7),
        [C(5)] = Coin(15),
        [D(3)] = RewardInfo.DoubleTicket(1),
        [D(4)] = RewardInfo.DoubleTicket(2),
        [D(5)] = RewardInfo.DoubleTicket(5),
    };

    /// <summary>From tier 2 on.</summary>
    static readonly (RewardInfo[] Free, RewardInfo[] Paid)[] pass =
    [
        ([Seed(1)], [Seed(10)]),
        ([Seed(1)], [Fire(), Beam()]),
        ([Seed(1)], [Seed(20)]),
        ([Seed(1)], [Pack(Premium, RewardInfo.DoubleTicket(3))]),
        ([Seed(2)], [Coin(100)]),
        ([Seed(2)], [Rainbow(), Lightning()]),
        ([Seed(3)], [Seed(40)]),
        ([Seed(3)], [Pack(Deluxe, RewardInfo.DoubleTicket(5))]),
        ([Seed(4)], [Fire(), Beam(), Rainbow(), Lightning()]),
        ([Seed(5)], [Pack(Ultimate, RewardInfo.DoubleTicket(7))]),
        ([Pack(Deluxe, Rainbow())], [Coin(500)]),
    ];

    static readonly int[] collectionCoins = [.. Enumerable.Repeat(1, CollectionSlotCount)];

    public int Version { get; private init; }

    /// <summary>What finds no cell waits at its source and lands beside it; otherwise it waits in the seed sack.</summary>
    public bool NearestPlacement { get; private init; }

    public string[] InitialLayout { get; private init; } = [];

    /// <summary>
    /// Worked out anew on each read, while the packs in the pass table are made once, when the
    /// class is initialised.
    /// </summary>
    public RewardInfo FinalRewardA => V1FinalRewardA();

    public RewardInfo FinalRewardB => V1FinalRewardB();

    public RewardInfo CollectionCompleteReward => V1CollectionCompleteReward();

    /// <summary>
    /// Numbers below 2, such as the 0 of a board without a stored version, mean V1; higher ones
    /// mean V2.
    /// </summary>
    public static MergeRules Of(int version) => version < 2 ? V1 : V2;

    /// <summary>
    /// An id without an entry throws off nothing, as with A(1) to A(4) and the generators
    /// themselves.
    /// </summary>
    public MergeDrop[] GetSpawnRows(MergeObjectId id) => spawns.GetValueOrDefault(id) ?? [];

    public MergeDrop[] GetGeneratorRows(MergeObjectId id) => generators.GetValueOrDefault(id) ?? [];

    public MergeObjectId[] GetSpawns(MergeObjectId id, Random? rng) => Expand(GetSpawnRows(id), rng);

    public MergeObjectId[] GetGeneratorOutputs(MergeObjectId id, Random? rng) => Expand(GetGeneratorRows(id), rng);

    public bool IsConsumable(MergeObjectId id) => consumables.ContainsKey(id);

    /// <summary>
    /// Makes a new RewardInfo from the entry, so the caller doesn't get the table's own.
    /// </summary>
    public RewardInfo? GetConsumeReward(MergeObjectId id) => consumables.TryGetValue(id, out var reward) ? new(reward) : null;

    /// <summary>
    /// Tier 2 is row 0 and tier 12 row 10. The arrays are the table's own, so callers must not
    /// change them.
    /// </summary>
    public RewardInfo[] GetPassRewards(int tier, bool paid) =>
        tier is < PassFirstTier or > PassLastTier ? [] : paid ? pass[tier - PassFirstTier].Paid : pass[tier - PassFirstTier].Free;

    /// <summary>
    /// An index outside the 18 slots gives 0 instead of an error.
    /// </summary>
    public int GetCollectionCoin(int index) => collectionCoins.ElementAtOrDefault(index);
}
