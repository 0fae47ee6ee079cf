/*
 * Gives a saved season the old step goals if it started before CutoffUtc and has no goals of its
 * own. TryMigrate asks NeedsMigration first, then stores LegacyGoals in the season and reports
 * whether it changed anything.
 */
using static Orbolo.AncientPulse.AncientPulseConfig;

namespace Orbolo.AncientPulse;

/// <summary>Seasons that began before the goals were lowered keep the old ones.</summary>
public static class AncientPulseGoalMigration
{
    public static readonly DateTime CutoffUtc = new(2026, 11, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Stored goals make this false, so a second migration changes nothing.
    /// </summary>
    public static bool NeedsMigration(AncientPulseSeason? season) =>
        season is { HasValidStart: true } && season.LiveOpsGoals?.Goals is not { Count: > 0 } && season.StartTime < CutoffUtc;

    /// <summary>The caller saves.</summary>
    public static bool TryMigrate(AncientPulseUserData? data)
    {
        if (!NeedsMigration(data?.Season))
            return false;
        data!.Season.LiveOpsGoals = LegacyGoals();
        return true;
    }

    /// <summary>
    /// Range takes a count, so the tiers end at MaxTier when MinTier is 1.
    /// </summary>
    public static LiveOpsGoalConfig.SavedGoals LegacyGoals() => new()
    {
        Goals =
        [
            .. from tier in Enumerable.Range(MinTier, MaxTier)
               from step in Enumerable.Range(0, StepCount)
               select new LiveOpsGoalConfig.SavedGoal { Key = GoalKey(tier, step), Value = GetLegacyStepPoint(tier, step) },
        ],
    };
}
