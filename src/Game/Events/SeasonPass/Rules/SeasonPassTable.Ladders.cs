/*
 * Builds the ladders of tiers that are compiled into the game, each as a list written out in full.
 * OnAfterDeserialize takes the legacy or the default ladder by isLegacy, lays a table's overrides
 * over single rows, then has Init give each tier its index and running goal. A row's place in the
 * list is therefore its identity: the player's claims are kept as bits at that index. Inserting,
 * removing or moving a row shifts the meaning of claims already saved, and makes an override's
 * tierNumber hit another tier. The static usings let the rows name rewards and grades without
 * their types.
 */
using static Orbolo.CollectionPackGrade;
using static Orbolo.CollectionPackItem;
using static Orbolo.RewardInfo;

namespace Orbolo;

// Each line is a tier: its keys, its free rewards and its premium rewards.
public sealed partial class SeasonPassTable
{
    /// <summary>
    /// The first number of a row is the step from the row before, not a total: the first five, 0,
    /// 1, 2, 3 and 3, give the goals 0, 1, 3, 6 and 9, and all 30 add up to 215. Changing one step
    /// thus moves the goal of each later tier. An override counts these rows from 1, so tierNumber
    /// 20 is the row with step 15, whose goal is 109. Each call makes a new list with new tiers.
    /// The caller depends on that, since it writes overrides into the list and Init changes the
    /// tiers; a shared list would carry one table's changes into the next.
    /// </summary>
    public static List<SeasonPassTierData> GetDefaultTable() =>
    [
        new(0, [Coin(10)], [Coin(100), FrameGold()]),
        new(1, [Reward(Standard, InfWaterBalloon(10))], [WaterBalloon()]),
        new(2, [InfMagicBomb(10)], [Beam()]),
        new(3, [Fire()], [InfTripleSwap(30)]),
        new(3, [Reward(Standard, InfTripleSwap(10))], [Coin(100), Reward(Premium, Rainbow())]),
        new(2, [Rainbow()], [TripleSwap(2)]),
        new(3, [Beam()], [Lightning()]),
        new(4, [Reward(Standard, InfMagicBomb(10))], [InfWaterBalloon(30)]),
        new(5, [TripleSwap()], [MagicBomb()]),
        new(5, [Reward(Special, Fire())], [Coin(100), Reward(Premium, WaterBalloon(2))]),
        new(3, [WaterBalloon()], [InfMagicBomb(30)]),
        new(5, [Rainbow()], [Fire()]),
        new(7, [Reward(Special, Beam())], [Reward(Premium, TripleSwap(2))]),
        new(7, [MagicBomb()], [Lightning()]),
        new(10, [Fire()], [Coin(150), Rainbow()]),
        new(7, [Reward(Special, WaterBalloon())], [Reward(Premium, MagicBomb(2))]),
        new(7, [Rainbow()], [Beam()]),
        new(10, [InfMagicBomb(15)], [Fire()]),
        new(10, [WaterBalloon()], [Lightning()]),
        new(15, [Reward(Premium, Fire()), TripleSwap()], [Reward(Deluxe, InfWaterBalloon(30)), Coin(150), Beam()]),
        new(7, [MagicBomb()], [Rainbow()]),
        new(7, [InfWaterBalloon(15)], [MagicBomb()]),
        new(10, [Lightning()], [Reward(Deluxe, InfTripleSwap(30))]),
        new(10, [InfTripleSwap(15)], [Fire()]),
        new(15, [Reward(Premium, Coin(30)), Fire()], [Reward(Deluxe, InfMagicBomb(30)), Coin(200), Rainbow()]),
        new(7, [WaterBalloon()], [Beam()]),
        new(10, [Beam()], [Lightning()]),
        new(10, [TripleSwap()], [Reward(Deluxe, Rainbow())]),
        new(10, [Rainbow()], [Fire()]),
        new(20, [Reward(Deluxe, Fire()), MagicBomb(), Coin(100)], [Reward(Ultimate, Lightning()), Coin(300), Beam()]),
    ];

    /// <summary>The keys that tiers needed in earlier versions.</summary>
    public static List<SeasonPassTierData> GetTempBeforeTable() =>
    [
        new(0, [Coin(10)], [FrameGold(), Coin(100)]),
        new(1, [MagicBomb()], [WaterBalloon()]),
        new(1, [Fire()], [Beam()]),
        new(2, [WaterBalloon()], [InfMagicBomb(30)]),
        new(3, [Coin(10), Rainbow()], [Coin(100), Fire()]),
        new(1, [TripleSwap()], [TripleSwap(2)]),
        new(2, [Beam()], [Lightning()]),
        new(3, [MagicBomb()], [InfWaterBalloon(30)]),
        new(4, [WaterBalloon()], [MagicBomb()]),
        new(5, [Coin(10), Fire()], [Coin(100), Beam()]),
        new(3, [TripleSwap()], [InfTripleSwap(30)]),
        new(5, [Rainbow()], [Fire()]),
        new(5, [WaterBalloon()], [Rainbow()]),
        new(7, [Beam()], [Lightning()]),
        new(7, [Coin(15), Lightning()], [Coin(150), Fire()]),
        new(5, [TripleSwap()], [InfMagicBomb(60)]),
        new(5, [Fire()], [Rainbow()]),
        new(7, [Rainbow()], [Lightning()]),
        new(7, [MagicBomb()], [Beam()]),
        new(10, [Coin(15), WaterBalloon()], [Coin(150), Rainbow(), InfWaterBalloon(30)]),
        new(7, [Beam()], [Lightning()]),
        new(7, [TripleSwap()], [MagicBomb()]),
        new(10, [MagicBomb()], [TripleSwap(2)]),
        new(10, [Rainbow()], [Fire()]),
        new(10, [Coin(20), Lightning()], [Coin(200), Rainbow(), InfTripleSwap(30)]),
        new(7, [WaterBalloon()], [Beam()]),
        new(7, [Beam()], [Lightning()]),
        new(10, [TripleSwap()], [WaterBalloon(2)]),
        new(10, [MagicBomb()], [Fire()]),
        new(15, [Coin(30), Fire()], [Coin(300), Beam(), InfMagicBomb(30)]),
    ];

    /// <summary>From the time when the pass counted bubbles.</summary>
    public static List<SeasonPassTierData> GetLegacyTable() =>
    [
        new(0, [Coin(10)], [FrameGold()]),
        new(100, [], [Fire()]),
        new(200, [MagicBomb()], [TripleSwap()]),
        new(250, [], [Rainbow()]),
        new(300, [Coin(10)], [Coin(100), InfMagicBomb(15)]),
        new(300, [], [WaterBalloon()]),
        new(400, [Fire()], [Lightning()]),
        new(500, [], [MagicBomb()]),
        new(400, [WaterBalloon()], [Beam()]),
        new(500, [Coin(10)], [Coin(100), InfWaterBalloon(15)]),
        new(400, [Rainbow()], [Fire()]),
        new(500, [], [TripleSwap()]),
        new(600, [MagicBomb()], [WaterBalloon()]),
        new(500, [], [Rainbow()]),
        new(700, [Coin(15), Beam()], [Coin(150), InfTripleSwap(15)]),
        new(500, [], [Lightning()]),
        new(700, [TripleSwap()], [MagicBomb()]),
        new(900, [], [TripleSwap()]),
        new(600, [Lightning()], [Beam()]),
        new(1000, [Coin(15), WaterBalloon()], [Coin(150), Fire(), InfMagicBomb(30)]),
        new(1000, [Fire()], [WaterBalloon(2)]),
        new(1200, [], [Rainbow(2)]),
        new(1300, [Beam()], [MagicBomb(2)]),
        new(1300, [], [Lightning(2)]),
        new(1500, [Coin(25), TripleSwap()], [Coin(250), Beam(), InfWaterBalloon(30)]),
    ];
}
