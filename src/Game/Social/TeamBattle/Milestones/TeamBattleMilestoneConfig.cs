/*
 * Gives the cost, the cumulative threshold and the rewards of each stage. Costs come from the
 * goals in the milestone record, with the defaults where there are none, and both arrays are
 * rebuilt together when the record hands out another goals object. Rewards are resolved on each
 * call instead, so they can change during a battle. Read costs through the properties, since the
 * fields alone may belong to earlier goals.
 */
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>
/// What each stage costs and pays. The costs stand as they were when the battle began; the rewards follow live operations.
/// </summary>
public static class TeamBattleMilestoneConfig
{
    public const int MaxStage = 10;

    /// <summary>The lobby opens the battle's popup for these.</summary>
    public static readonly int[] ForcePopupStages = [2, 6, 9, 10];

    /// <summary>
    /// Their thresholds are 10, 20, 40, 70, 100, 130, 165, 205, 250 and 300.
    /// </summary>
    static readonly int[] DefaultStageCost = [10, 10, 20, 30, 30, 30, 35, 40, 45, 50];

    /// <summary>
    /// Static fields are initialised in the order they are written, so these must stay below
    /// DefaultStageCost.
    /// </summary>
    static int[] stageCost = DefaultStageCost, cumulativeThreshold = BuildCumulative(DefaultStageCost);
    static LiveOpsGoalConfig.SavedGoals? appliedGoals;

    public static int[] StageCost
    {
        get
        {
            ApplyGoals();
            return stageCost;
        }
    }

    /// <summary>The points at which each stage is reached.</summary>
    public static int[] CumulativeThreshold
    {
        get
        {
            ApplyGoals();
            return cumulativeThreshold;
        }
    }

    public static GameReward[] GetStageRewards(int stage) => GetDefaultStageRewards(stage) is { Length: > 0 } defaults
        ? [.. LiveOpsRewardConfig.Resolve(TeamBattleHelper.LiveOpsEventId, SlotOf(stage), defaults)]
        : [];

    public static GameReward[] GetDefaultStageRewards(int stage) => stage switch
    {
        1 => [CollectionPackItem.Reward(CollectionPackGrade.Standard, GameReward.MagicBomb())],
        2 => [GameReward.ConditionalEnergyBall(5, GameReward.InfTripleSwap(10))],
        3 => [GameReward.Fire()],
        4 => [CollectionPackItem.Reward(CollectionPackGrade.Special, GameReward.WaterBalloon())],
        5 => [GameReward.ConditionalEnergyBall(10, GameReward.InfMagicBomb(15))],
        6 => [GameReward.Rainbow()],
        7 => [CollectionPackItem.Reward(CollectionPackGrade.Premium, GameReward.Lightning())],
        8 => [GameReward.ConditionalEnergyBall(15, GameReward.InfWaterBalloon(20))],
        9 => [GameReward.Beam()],
        10 => [GameReward.Coin(100)],
        _ => [],
    };

    /// <summary>
    /// Entry i is the sum of the costs up to and including i: 10, 10, 20 becomes 10, 20, 40.
    /// </summary>
    public static int[] BuildCumulative(int[] cost) => [.. cost.Select((_, index) => cost.Take(index + 1).Sum())];

    internal static int[] CostsOf(LiveOpsGoalConfig.SavedGoals? goals) =>
        [.. DefaultStageCost.Select((cost, index) => goals?.Resolve(SlotOf(index + 1), cost) ?? cost)];

    /// <summary>
    /// Costs and rewards share this key, with stages counted from 1.
    /// </summary>
    static string SlotOf(int stage) => $"personal_{stage}";

    static void ApplyGoals()
    {
        // Compared by reference, so goals must be replaced as a whole to be noticed; a change
        // inside the same object isn't seen.
        var goals = TeamBattleMilestone.Goals;
        if (ReferenceEquals(goals, appliedGoals))
            return;
        appliedGoals = goals;
        stageCost = CostsOf(goals);
        cumulativeThreshold = BuildCumulative(stageCost);
    }
}
