/*
 * Converts stored progress when tier requirements change, lays saved live-ops rewards over a
 * season's tiers, and gives a frame to players who installed before a given version.
 * MigrateRequirement hands MigrationSteps to RequirementMigration.Run, with MigrateFrom as the
 * callback that rewrites UserData for one step. MigrateFrom compares an old ladder with the loaded
 * Table, so Table and UserData must be in place first, and Initialize keeps that order.
 * ApplyLiveOpsRewards works apart from this, on the non-legacy tables that LoadSeasonPassTable
 * loads.
 */
namespace Orbolo;

// What adapts a season to another version of the game, or to the live-ops document.
public partial class SeasonPassManager
{
    const string MigrationToKeyKey = "SeasonPassMigrationToKey", LegacyBubbleTableName = "SeasonPassTable_Legacy";

    /// <summary>
    /// The step with a null target version goes from the legacy ladder to keys, and MigrateFrom
    /// recognises it by that null. Its done mark is a Preferences flag equal to 1.
    /// </summary>
    static readonly MigrationStep[] MigrationSteps =
    [
        new(null, MigrationToKeyKey, null, static () => Preferences.GetInt(MigrationToKeyKey) == 1,
            static () => Preferences.SetInt(MigrationToKeyKey, 1)),
        MigrationStep.WithVersionKey("2613.0.0", "MigratedDoneSeasonPass"),
    ];

    /// <summary>
    /// Requirements in tier order, so index 0 is tier 1. A snapshot whose length differs from the
    /// current ladder makes MigrateFrom refuse the step.
    /// </summary>
    static readonly Dictionary<string, int[]> RequirementSnapshots = new()
    {
        ["2613.0.0"] = [0, 1, 2, 3, 3, 2, 3, 4, 5, 5, 3, 5, 7, 7, 10, 7, 7, 10, 10, 15, 7, 7, 10, 10, 15, 7, 10, 10, 10, 20],
    };

    [FailureText("[SeasonPass Migration] Error: {0}")]
    public ZelqResult MigrateRequirement()
    {
        var outcome = RequirementMigration.Run(
            nameof(SeasonPassManager), Profile.InstallVersion, MigrationSteps, () => UserData.HasData, MigrateFrom,
            () => Preferences.Save());
        return outcome == RequirementMigration.Deferred ? ZelqResult.Failure : ZelqResult.Success;
    }

    /// <summary>
    /// False leaves progress untouched, since both checks come before the first write.
    /// </summary>
    public bool MigrateFrom(MigrationStep step)
    {
        if (!Validator.Validate(Table is not null, "[SeasonPass Migration] 이관 보류 — 유저 표를 읽지 못했다"))
            return false;
        var isToKeys = step.TargetVersion is null;
        var current = NeedsOf(Table.rewards);
        // The legacy ladder may have another number of tiers, because it is converted by ratio. A
        // version step needs equal lengths.
        var before = isToKeys ? LegacyBubbleNeeds() : ApplyOverrides(BaseNeedsOf(step), Table.overrides);
        if (before is null || (!isToKeys && before.Length != current.Length))
        {
            var name = isToKeys ? LegacyBubbleTableName : step.BaseSnapshot ?? nameof(SeasonPassTable.GetTempBeforeTable);
            DebugWrapper.LogError(
                $"[SeasonPass Migration] 이관 보류 — 기준 {name} 를 읽지 못했거나 단계 수가 다르다 base={before?.Length ?? -1} cur={current.Length}");
            return false;
        }

        // Taken before progress is overwritten, as the log below reports the tier reached on the
        // old ladder.
        var passed = RequirementMigration.Split(UserData.progress, before).Index;
        (UserData.progress, UserData.lastCheckedProgress) = ConvertWithLastChecked(UserData.progress, UserData.lastCheckedProgress, value =>
            isToKeys ? RequirementMigration.ConvertByRatio(value, before, current) : RequirementMigration.Convert(value, before, current));
        UserData.Save(dataSync: false);
        if (isToKeys)
            ZelqLogger.Log($"[SeasonPass Migration] User progress migrated. Tier: {passed}, New Progress (Keys): {UserData.progress}");
        return true;
    }

    /// <summary>
    /// ShowSeasonPlayTutorial reads -1 as a pass not opened yet, so a negative lastChecked isn't
    /// converted: (12, -1) becomes (convert(12), -1).
    /// </summary>
    public static (int, int) ConvertWithLastChecked(int progress, int lastChecked, Func<int, int> convert) =>
        (convert(progress), lastChecked >= 0 ? convert(lastChecked) : -1);

    public static int[]? BaseNeedsOf(MigrationStep step) =>
        step.BaseSnapshot is { } name ? RequirementSnapshots.GetValueOrDefault(name) : NeedsOf(SeasonPassTable.GetTempBeforeTable());

    /// <summary>
    /// Tier numbers start at 1, and the last override of a tier wins: needs [0, 1, 2] with tier 2
    /// overridden to 4 give [0, 4, 2].
    /// </summary>
    public static int[]? ApplyOverrides(int[]? needs, List<SeasonPassTable.TierOverride> overrides) =>
        needs?.Select((need, index) =>
            overrides.FindLast(replaced => replaced.tierNumber == index + 1)?.newTierData.howMany ?? need).ToArray();

    public static int[]? LegacyBubbleNeeds() =>
        SeasonPassTable.Load(LegacyBubbleTableName) is { isLegacy: true } table ? NeedsOf(table.rewards) : null;

    public static SeasonPassTable ApplyLiveOpsRewards(SeasonPassTable table, LiveOpsRewardConfig.SavedRewards? saved) =>
        saved is not { Slots.Count: > 0 } ? table : table.WithTiers(table.rewards.ConvertAll(tier =>
        {
            // The tier with Index 2 looks up base_free_3, or the table's name in place of base if
            // that tier is overridden.
            var number = tier.Index + 1;
            var prefix = table.overrides.Exists(replaced => replaced.tierNumber == number) ? table.name : "base";
            var copy = new SeasonPassTierData(
                tier.howMany,
                [.. saved.Resolve($"{prefix}_free_{number}", tier.freeRewards)],
                [.. saved.Resolve($"{prefix}_premium_{number}", tier.premiumRewards)]);
            // The constructor takes no index or goal, so Init carries both over. With howMany
            // copied too, new rewards don't shift the ladder.
            copy.Init(tier.Index, tier.AccumulatedGoal);
            return copy;
        }));

    public ZelqResult GainProfileFramesFunctions()
    {
        // An install version of 2619.0.5 is below 2619.1.0 and qualifies, while 2619.1.0 itself
        // doesn't. Owning the frame stops a second gift at the next start.
        GainProfileFrameForUpdateUser("2619.1.0", "SeasonPassTable_Halloween2026_1", "frame_halloween2026_1");
        GainProfileFrameForUpdateUser("2619.1.0", "SeasonPassTable_Halloween2026_2", "frame_halloween2026_2");
        GainProfileFrameForUpdateUser("2621.1.0", "SeasonPassTable_Thanksgiving2026_1", "frame_thanksgiving2026_1");
        return GainProfileFrameForUpdateUser("2621.1.0", "SeasonPassTable_Thanksgiving2026_2", "frame_thanksgiving2026_2");
    }

    /// <summary>For who claimed the first tier with a version that didn't know the season's frame.</summary>
    public ZelqResult GainProfileFrameForUpdateUser(string versionString, string seasonTableName, string frameItemId) =>
        UserData.tableName == seasonTableName && IsAvailableLevel && IsPremium && UserData.IsPremiumRewardReceived(0)
        && Wallet.GetItemCount(frameItemId) < 1 && Version.TryParse(Profile.InstallVersion, out var installed)
        && installed < Version.Parse(versionString)
            ? RewardManager.GiveRewardsIap("levelScene", EventIdPrefix, new RewardInfo(frameItemId, 1))
            : ZelqResult.Success;

    static int[] NeedsOf(List<SeasonPassTierData> tiers) => [.. tiers.Select(static tier => tier.howMany)];
}
