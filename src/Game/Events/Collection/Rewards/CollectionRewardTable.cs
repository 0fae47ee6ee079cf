/*
 * Picks the reward for a completed badge set or album round. A set index or round number selects a
 * default from the static tables, and that default goes with a key such as set_1 or round_1 to
 * CollectionLiveOps.Rewards, whose answer is the reward in force.
 */
using static Orbolo.RewardInfo;

namespace Orbolo;

/// <summary>What sets and rounds pay.</summary>
public static class CollectionRewardTable
{
    static readonly RewardInfo[] SetRewards =
    [
        Coin(30), TripleSwap(), WaterBalloon(), MagicBomb(), Coin(50),
        Fire(), Rainbow(), Beam(), Lightning(), Coin(70),
        Fire(2), Rainbow(2), Beam(2), Lightning(2), Coin(100),
    ];

    static readonly (int Coins, int Boosters)[] RoundFinals = [(1000, 3), (1500, 5), (1500, 5)];

    public static RewardInfo? DefaultSetReward(int setIndex) => CollectionUserData.IsSet(setIndex) ? new(SetRewards[setIndex]) : null;

    /// <summary>
    /// Takes only the first entry of the answer. An index that IsSet rejects or an empty answer
    /// gives null, so callers must expect no reward.
    /// </summary>
    public static RewardInfo? SetReward(int setIndex) =>
        DefaultSetReward(setIndex) is { } usual && CollectionLiveOps.Rewards($"set_{setIndex + 1}", [usual]) is [var first, ..]
            ? new(first)
            : null;

    /// <summary>
    /// Rounds 0 and 1 give slot 0, round 2 slot 1, and round 3 or later slot 2.
    /// </summary>
    public static int RoundSlot(int round) => Math.Clamp(round, 1, RoundFinals.Length) - 1;

    public static List<RewardInfo> DefaultRoundRewards(int round)
    {
        var (coins, each) = RoundFinals[RoundSlot(round)];
        return [Coin(coins), Fire(each), Beam(each), Rainbow(each), Lightning(each)];
    }

    /// <summary>Later rounds pay like the second unless they have a slot of their own.</summary>
    public static List<RewardInfo> RoundRewards(int round)
    {
        IReadOnlyList<RewardInfo> rewards = DefaultRoundRewards(round);
        // Round 5 asks for round_2 first, then passes that answer on as the default for round_3.
        if (round > 2)
            rewards = CollectionLiveOps.Rewards("round_2", rewards);
        return [.. CollectionLiveOps.Rewards($"round_{RoundSlot(round) + 1}", rewards)];
    }

    public static int RoundCoins(int round) => RoundRewards(round).Find(static reward => reward.ItemId == Common.ITEM_COIN)?.Count ?? 0;

    /// <summary>
    /// Reads the first play booster and doesn't sum; the default boosters share one count.
    /// </summary>
    public static int RoundBoosterCount(int round) => RoundRewards(round).Find(static reward => reward.IsPlayBooster)?.Count ?? 0;
}
