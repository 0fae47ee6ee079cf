/*
 * Turns tiers, steps and level difficulties into goals, token grants and reward lists. Most
 * lookups take a default from the tables here, pass it with a string key to AncientPulseLiveOps
 * and return the answer; methods with Default or Legacy in their names stop at the tables. A tier
 * out of range is clamped, whereas a step out of range yields 0 points or no rewards. The tables
 * are shared arrays, so callers must treat them as read-only.
 */
using static Orbolo.AncientPulse.Define;

namespace Orbolo.AncientPulse;

/// <summary>
/// The built-in numbers of Ancient Pulse. Goals, rewards and grants are first offered to <see cref="AncientPulseLiveOps"/>.
/// </summary>
public static partial class AncientPulseConfig
{
    public const string TokenItemId = ModuleContextHelper.energyBallItemId;
    public const int SeasonStartTokenGrant = 6, NormalLevelTokenGrant = 1, HardLevelTokenGrant = 3, SuperHardLevelTokenGrant = 5;
    public const int DoubleBuffMultiplier = 2;

    /// <summary>The banner reminds the player of his balls when he has this many, and for how many seconds.</summary>
    public const int UseGuideTokenThreshold = 20;
    public const float UseGuideBubbleDuration = 2;

    /// <summary>
    /// The tier tables depend on this range: a higher MaxTier needs another entry in SlotGoalByTier
    /// and LegacySlotGoalByTier, or the top tier would index past their end.
    /// </summary>
    public const int MinTier = 1, MaxTier = 6, DefaultTier = 1;
    /// <summary>
    /// Steps count from 0, so LastStep is 2. StepRatios and StepRewardSlots need an entry for each
    /// step, because IsStep checks against StepCount and not against their lengths.
    /// </summary>
    public const int StepCount = 3, LastStep = StepCount - 1;
    public const int Stage1EnergyBallReward = 30, GrandPrizeCoin = 300;

    public const string SeasonResetWhere = "ancientpulse_season_reset";
    public const string RewardLoggerWhere = "event_ancientpulse", RewardLoggerWhereFinal = "event_ancientpulse_final";
    public const string RewardWalletWhereStep = "event_ancientpulse_step", RewardWalletWhereFinal = "event_ancientpulse_final";

    public const int UnlockLevelNumber = 77;
    public const bool AllowPlayAfterSeasonEnd = false;
    public const string SeasonFinishedMessage = "Ancient Pulse is finished!";

    public const SpendMultiplier DefaultSpendMultiplier = SpendMultiplier.X1;
    public const int BonusSpendFactor = 2;
    public const bool GrantEPOnBonusTriggerShot = false;

    public const string SorvanicKey = "ancient_pulse";
    public const string RootBadgePath = "EventTab/AncientPulse", InviteBadgePath = "AncientPulse/Invite";
    public static readonly string OpenBadgePath = RootBadgePath + "/Open";

    /// <summary>
    /// Lookup keys, not display text: with another spelling AncientPulseLiveOps would be asked for
    /// a different entry.
    /// </summary>
    internal const string GrandPrizeSlot = "grand_prize", StartTokenSlot = "start_token";
    internal const string NormalLevelSlot = "level_normal", HardLevelSlot = "level_hard", SuperHardLevelSlot = "level_superhard";

    /// <summary>
    /// Indexed by tier minus MinTier: tier 1 reads entry 0, 10000, and tier 6 reads entry 5, 18800.
    /// </summary>
    public static readonly int[] SlotGoalByTier = [10000, 11950, 13900, 15550, 17150, 18800];

    /// <summary>See <see cref="AncientPulseGoalMigration"/>.</summary>
    public static readonly int[] LegacySlotGoalByTier = [12250, 14650, 17050, 19050, 21000, 23000];

    /// <summary>
    /// Cumulative shares of the slot goal: at 10000 the steps stand at 3000, 5000 and 10000, so
    /// 2999 points are still stage 0 and 3000 are stage 1. They must rise for GetStageIndex to
    /// work, and the last must be 1 for the final step to equal the slot goal.
    /// </summary>
    public static readonly float[] StepRatios = [.3f, .5f, 1];

    public static readonly RewardSlot[][] StepRewardSlots =
    [
        Slots(RewardInfo.EnergyBall(Stage1EnergyBallReward)),
        Slots(RewardInfo.Rainbow()),
        Slots(CollectionPackItem.Reward(CollectionPackGrade.Premium), RewardInfo.Fire(), RewardInfo.Beam()),
    ];

    public static readonly RewardSlot[] GrandPrizeSlots = Slots(
        CollectionPackItem.Reward(CollectionPackGrade.Ultimate), RewardInfo.Coin(GrandPrizeCoin),
        RewardInfo.Fire(), RewardInfo.Beam(), RewardInfo.Rainbow(), RewardInfo.Lightning());

    public static readonly SpendMultiplier[] SpendMultipliers =
        [SpendMultiplier.X1, SpendMultiplier.X5, SpendMultiplier.X10, SpendMultiplier.X20, SpendMultiplier.X50];

    /// <param name="Grantable">It is paid; the others only show in previews.</param>
    public readonly record struct RewardSlot(RewardInfo Reward, bool Grantable = true);

    /// <summary>
    /// GetNextTier clamps both before and after its change: tier 9 with no slot completed counts as
    /// 6 and falls to 5, while tier 1 stays at 1.
    /// </summary>
    public static int ClampTier(int tier) => Math.Clamp(tier, MinTier, MaxTier);

    /// <summary>All slots raise the tier, none lowers it.</summary>
    public static int GetNextTier(int currentTier, int completedSlotCount) =>
        ClampTier(ClampTier(currentTier) + completedSlotCount switch { >= SlotCount => 1, >= 1 => 0, _ => -1 });

    public static int GetDefaultSlotGoal(int tier) => SlotGoalByTier[ClampTier(tier) - MinTier];

    public static int GetDefaultStepPoint(int tier, int stepIndex) => PointOf(GetDefaultSlotGoal(tier), stepIndex);

    public static int GetLegacyStepPoint(int tier, int stepIndex) => PointOf(LegacySlotGoalByTier[ClampTier(tier) - MinTier], stepIndex);

    /// <summary>
    /// The tier is clamped both in the key and in the default, so tier 0 gets the values of tier 1.
    /// A wrong step returns 0 without asking for a live value.
    /// </summary>
    public static int GetStepPoint(int tier, int stepIndex) =>
        IsStep(stepIndex) ? AncientPulseLiveOps.Goal(GoalKey(tier, stepIndex), GetDefaultStepPoint(tier, stepIndex)) : 0;

    /// <summary>
    /// Reads the last step instead of SlotGoalByTier, so a live value for that step moves the slot
    /// goal and the season goal with it.
    /// </summary>
    public static int GetSlotGoal(int tier) => GetStepPoint(tier, LastStep);

    public static int GetSeasonGoal(int tier) => SlotCount * GetSlotGoal(tier);

    /// <summary>The step that these points are on the way to; the last one also once it is reached.</summary>
    public static int GetStageIndex(int tier, int ep) => ep < GetStepPoint(tier, 0) ? 0 : ep < GetStepPoint(tier, 1) ? 1 : LastStep;

    public static int GetTokenGrant(Common.DifficultyType difficulty, bool hasDoubleBuff)
    {
        // A difficulty other than Hard or SuperHard earns the normal grant.
        var grant = difficulty switch
        {
            Common.DifficultyType.SuperHard => AncientPulseLiveOps.TokenGrant(SuperHardLevelSlot, SuperHardLevelTokenGrant),
            Common.DifficultyType.Hard => AncientPulseLiveOps.TokenGrant(HardLevelSlot, HardLevelTokenGrant),
            _ => AncientPulseLiveOps.TokenGrant(NormalLevelSlot, NormalLevelTokenGrant),
        };
        // The factor applies to the resolved value, so a live grant is doubled too. By default a
        // hard level gives 3, or 6 with the buff.
        return hasDoubleBuff ? grant * DoubleBuffMultiplier : grant;
    }

    public static RewardSlot[] GetDefaultStepRewardSlots(int stepIndex) => IsStep(stepIndex) ? StepRewardSlots[stepIndex] : [];

    /// <summary>
    /// For a wrong step the defaults are empty, and MapSlots returns them before
    /// AncientPulseLiveOps is asked.
    /// </summary>
    public static RewardSlot[] GetStepRewardSlots(int stepIndex) => MapSlots(StepSlot(stepIndex), GetDefaultStepRewardSlots(stepIndex));

    public static RewardInfo[] GetStepRewards(int stepIndex) => Grantable(GetStepRewardSlots(stepIndex));

    public static RewardSlot[] GetDefaultGrandPrizeSlots() => GrandPrizeSlots;

    public static RewardSlot[] GetGrandPrizeSlots() => MapSlots(GrandPrizeSlot, GrandPrizeSlots);

    public static RewardInfo[] GetGrandPrizeRewards() => Grantable(GetGrandPrizeSlots());

    public static RewardInfo[] GetGrandPrizePreview() => RewardsOf(GetGrandPrizeSlots());

    /// <summary>
    /// The frame comes first in the list; null leaves the plain preview.
    /// </summary>
    public static RewardInfo[] GetGrandPrizePreviewWithFrame(RewardInfo? frameReward) =>
        frameReward is null ? GetGrandPrizePreview() : [frameReward, .. GetGrandPrizePreview()];

    /// <summary>The slots as the season has them.</summary>
    public static RewardSlot[] MapSlots(string key, RewardSlot[] defaults) =>
        defaults.Length == 0 ? defaults : Slots(AncientPulseLiveOps.Resolve(key, RewardsOf(defaults), useSaved: true));

    public static RewardInfo[] Grantable(RewardSlot[]? slots) => RewardsOf(slots?.Where(static slot => slot.Grantable) ?? []);

    /// <summary>
    /// An index out of range takes the nearest allowed value, so -1 gives the rune of slot 0.
    /// </summary>
    public static RuneType GetRune(int slotIndex) => (RuneType)Math.Clamp(slotIndex, 0, SlotCount - 1);

    internal static bool IsStep(int stepIndex) => stepIndex is >= 0 and < StepCount;

    /// <summary>
    /// Keys count steps from 1 although indexes count from 0: tier 2 with index 0 becomes
    /// tier_2_step_1.
    /// </summary>
    internal static string GoalKey(int tier, int stepIndex) => $"tier_{ClampTier(tier)}_step_{stepIndex + 1}";

    internal static string StepSlot(int stepIndex) => $"step_{stepIndex + 1}";

    internal static RewardInfo[] RewardsOf(IEnumerable<RewardSlot> slots) => [.. slots.Select(static slot => slot.Reward)];

    static RewardSlot[] Slots(params RewardInfo[] rewards) => [.. rewards.Select(static reward => new RewardSlot(reward))];

    /// <summary>
    /// Rounds before the cast, because a float product can land just below a whole number and a
    /// bare cast would then lose a point. Tier 2, step 0: .3 * 11950 gives 3585.
    /// </summary>
    static int PointOf(int goal, int stepIndex) => IsStep(stepIndex) ? (int)Math.Round((double)(StepRatios[stepIndex] * goal)) : 0;
}
