/*
 * Answers how high each floor lies and what it pays, for a tier and a step counted from 1. Goals
 * come from the goals saved with the season, from the live configuration or from the table here;
 * rewards start from the ladders and may be replaced by live ones. The other score rules are built
 * on GetStepGoal, so they follow whichever goals are in force.
 */
using static Orbolo.CollectionPackGrade;
using static Orbolo.RewardInfo;

namespace Orbolo;

/// <summary>The numbers of the climb: goals, scores and rewards.</summary>
public static class WipeUpConfig
{
    public const int MaxStepNumber = 10, UnlockLevelNumber = 49, MinTier = 1, MaxTier = 4, MaxLifeRope = 3;

    /// <summary>For each tier; they count from the ground.</summary>
    public static readonly int[][] StepGoals =
    [
        [5, 15, 25, 35, 50, 65, 85, 105, 125, 150],
        [5, 15, 30, 45, 65, 85, 110, 135, 165, 200],
        [5, 15, 30, 50, 75, 100, 130, 165, 205, 250],
        [5, 15, 30, 50, 75, 105, 140, 185, 240, 300],
    ];

    static readonly RewardInfo[][][] StepRewards = [Ladder(5, 2, 30), Ladder(10, 3, 100), Ladder(15, 4, 200), Ladder(20, 5, 300)];
    static readonly int[] BoxTypeStartStep = [1, 5, 8];

    public static int ClampTier(int tier) => Math.Clamp(tier, MinTier, MaxTier);

    /// <summary>A season keeps the goals that it began with.</summary>
    public static int GetStepGoal(int tier, int stepNumber)
    {
        if (stepNumber is < 1 or > MaxStepNumber)
            return 0;
        // Tiers and steps count from 1, the arrays from 0: tier 2, step 3 reads StepGoals[1][2],
        // which is 30. A record without a season asks the live configuration; one with a season
        // uses its saved goals, or this value if none were saved.
        var fallback = StepGoals[ClampTier(tier) - 1][stepNumber - 1];
        var data = WipeUpManager.Instance.UserData;
        if (string.IsNullOrEmpty(data.seasonKey))
            return LiveOpsGoalConfig.Resolve(WipeUpManager.LiveOpsEventId, StepKey(tier, stepNumber), fallback);
        return data.liveOpsGoals is { Goals.Count: > 0 } saved ? saved.Resolve(StepKey(tier, stepNumber), fallback) : fallback;
    }

    public static int GetFinalGoal(int tier) => GetStepGoal(tier, MaxStepNumber);

    /// <summary>
    /// Climbs until the first goal that isn't met. In the table's tier 1 a score of 30 passes 5, 15
    /// and 25 but not 35, so the result is 3.
    /// </summary>
    public static int GetClearedStepByScore(int tier, int score)
    {
        var step = 0;
        while (step < MaxStepNumber && score >= GetStepGoal(tier, step + 1))
            step++;
        return step;
    }

    /// <summary>
    /// Step 0 is outside the range of GetStepGoal and gives 0, the ground.
    /// </summary>
    public static int GetResetScore(int tier, int clearedStep) => GetStepGoal(tier, clearedStep);

    public static int GetScoreGrant(bool isHard, bool isSuperHard) => isSuperHard ? 5 : isHard ? 3 : 1;

    public static RewardInfo Pack(CollectionPackGrade grade, RewardInfo? fallback = null) => CollectionPackItem.Reward(grade, fallback);

    public static RewardInfo[] GetDefaultStepRewards(int tier, int stepNumber) =>
        stepNumber is < 1 or > MaxStepNumber ? [] : StepRewards[ClampTier(tier) - 1][stepNumber - 1];

    public static RewardInfo[] GetGrantableStepRewards(int tier, int stepNumber) =>
        GetDefaultStepRewards(tier, stepNumber) is { Length: > 0 } own
            ? [.. LiveOpsRewardConfig.Resolve(WipeUpManager.LiveOpsEventId, StepKey(tier, stepNumber), own)]
            : [];

    /// <summary>
    /// Steps 1 to 4 give 0, 5 to 7 give 1, 8 to 10 give 2; below 1 the search returns -1, which Max
    /// lifts to 0.
    /// </summary>
    public static int GetBoxType(int stepNumber) => Math.Max(0, Array.FindLastIndex(BoxTypeStartStep, start => start <= stepNumber));

    internal static string StepKey(int tier, int stepNumber) => $"tier_{ClampTier(tier)}_step_{stepNumber}";

    /// <summary>
    /// One row for each step, in order, so there must be MaxStepNumber rows. The arguments change
    /// just the first three rows, the fifth and the last.
    /// </summary>
    static RewardInfo[][] Ladder(int minutes, int tickets, int coins) =>
    [
        [InfTripleSwap(5), InfTripleSwap(minutes)],
        [Pack(Standard, InfMagicBomb(5)), InfMagicBomb(minutes)],
        [Pack(Special, InfWaterBalloon(5)), InfWaterBalloon(minutes)],
        [Pack(Special), ConditionalEnergyBall(5, TripleSwap())],
        [RewardInfo.DoubleTicket(tickets), MagicBomb()],
        [WaterBalloon(), Rainbow()],
        [Pack(Premium), ConditionalEnergyBall(10, Fire())],
        [Pack(Premium), Beam()],
        [Pack(Deluxe), ConditionalEnergyBall(15, Lightning())],
        [Pack(Ultimate), Coin(coins), MagicBomb(), WaterBalloon(), TripleSwap()],
    ];
}
