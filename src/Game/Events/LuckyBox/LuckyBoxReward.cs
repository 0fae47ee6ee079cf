/*
 * Holds the fixed reward tables of the three stages and hands them out with live-ops rewards put
 * in. Both the roll and the list of chances read them through GetTable.
 */
using static Orbolo.RewardInfo;

namespace Orbolo.LuckyBox;

/// <param name="Weight">Its chance in percent.</param>
public sealed record LuckyBoxRewardEntry(int Weight, params RewardInfo[] Rewards);

/// <summary>What the boxes of the three stages hold.</summary>
public static class LuckyBoxReward
{
    /// <summary>
    /// The weights of each table add up to 100. The order of rows counts too: live-ops keys and the
    /// stored last reward both name a row by its place.
    /// </summary>
    static readonly LuckyBoxRewardEntry[] STAGE_ONE =
    [
        new(20, InfMagicBomb(10)), new(20, InfWaterBalloon(10)), new(18, InfTripleSwap(10)), new(16, Coin(10)), new(12, Coin(20)),
        new(6, Fire()), new(3, Rainbow()), new(3, Coin(30)), new(2, Coin(50)),
    ];

    static readonly LuckyBoxRewardEntry[] STAGE_TWO =
    [
        new(20, MagicBomb()), new(18, WaterBalloon()), new(16, Fire()), new(14, TripleSwap()), new(9, Rainbow()),
        new(8, Coin(30)), new(6, Lightning()), new(5, InfMagicBomb(10)), new(4, Coin(50)),
    ];

    static readonly LuckyBoxRewardEntry[] STAGE_THREE =
    [
        new(20, Fire()), new(19, Rainbow()), new(14, Lightning()), new(12, RewardInfo.Beam()), new(10, Coin(50)),
        new(9, MagicBomb()), new(8, WaterBalloon()), new(7, TripleSwap()), new(1, Coin(100), RewardInfo.Beam(), Lightning()),
    ];

    public static LuckyBoxRewardEntry[] GetDefaultTable(int stage) => stage switch { 3 => STAGE_THREE, 2 => STAGE_TWO, _ => STAGE_ONE };

    /// <summary>Live-ops may change rewards, but never chances.</summary>
    public static LuckyBoxRewardEntry[] GetTable(int stage)
    {
        // Done before the keys are built, so an unknown stage such as 7 uses both the rows and the
        // keys of stage 1.
        stage = stage is 2 or 3 ? stage : 1;
        // The with expression copies each entry, so the fixed tables stay as they are. Row 0 of
        // stage 2 looks up stage_2_entry_1.
        return [.. GetDefaultTable(stage).Select((entry, index) => entry with
        {
            Rewards = [.. LiveOpsRewardConfig.Resolve(LuckyBoxManager.LiveOpsEventId, $"stage_{stage}_entry_{index + 1}", entry.Rewards)],
        })];
    }
}
