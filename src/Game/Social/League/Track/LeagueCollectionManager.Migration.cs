/*
 * Converts a player's collected total when the tiers' needs change with a release.
 * MigrateRequirement hands the steps to RequirementMigration, which calls back MigrateFrom, and
 * that compares the old needs with the current table.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

// What the tiers need has changed between releases. A player keeps the tiers that he has completed.
partial class LeagueCollectionManager
{
    /// <summary>
    /// Needs of each tier in order, not running totals: 5, 10, 10 means complete at 5, 15 and 25.
    /// </summary>
    static readonly (string Version, int[] Needs)[] RequirementSnapshots =
    [
        ("2613.0.0", [5, 10, 10, 20, 20, 30, 25, 35, 30, 40, 45, 50, 60, 70, 70]),
        ("2620.1.0", [5, 10, 10, 15, 30, 20, 20, 25, 30, 50, 35, 40, 40, 45, 70]),
    ];

    internal static readonly MigrationStep[] MigrationSteps =
    [
        MigrationStep.WithVersionKey("2613.0.0", "MigratedDoneLeague"),
        MigrationStep.WithVersionKey("2620.1.0", "MigratedDoneLeague_2620_1_0", baseSnapshot: "2613.0.0"),
    ];

    public ZelqResult MigrateRequirement()
    {
        var outcome = RequirementMigration.Run(
            nameof(LeagueCollectionManager), Profile.InstallVersion, MigrationSteps, () => GetTotalCollectCount() > 0, MigrateFrom,
            Preferences.Save);
        return outcome == RequirementMigration.Deferred ? ZelqResult.Failure : ZelqResult.Success;
    }

    /// <summary>False leaves the step for the next start.</summary>
    internal bool MigrateFrom(MigrationStep step)
    {
        // Such a season keeps its own needs, so its total stays as it is and the step counts as
        // done.
        if (Initializer.HasSavedGoals)
            return true;

        // An unknown version finds the default tuple, whose Needs is null, and so ends in the
        // error below.
        var before = step.BaseSnapshot is { } version
            ? Array.Find(RequirementSnapshots, snapshot => snapshot.Version == version).Needs
            : NeedsOf(LeagueCollectionInitializer.GenerateLegacyTiers());
        var now = NeedsOf(LeagueCollectionInitializer.GenerateDefaultTiers());
        // Conversion needs both tables with equally many tiers; a null on either side fails this
        // test.
        if (before is not null && before.Length == now?.Length)
        {
            Recorder.CollectCount = RequirementMigration.Convert(GetTotalCollectCount(), before, now);
            return true;
        }

        DebugWrapper.LogError(
            $"[League] 이관 보류 — 기준 {step.BaseSnapshot ?? "_Legacy"} 를 읽지 못했거나 단계 수가 다르다 "
                + $"base={before?.Length ?? -1} cur={now?.Length ?? -1}");
        return false;

        static int[]? NeedsOf(List<LeaguePersonalTier>? tiers) => tiers?.Select(static tier => tier.collectCount).ToArray();
    }
}
