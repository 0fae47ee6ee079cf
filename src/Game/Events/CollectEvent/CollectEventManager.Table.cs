/*
 * Builds the ladder of a theme from its table, with the goal and reward overrides of live-ops laid
 * over it. FreezeOverrides captures these when a theme is applied and stores them as JSON, so that
 * a restart in mid-season gives the same ladder. Initialize therefore reads both snapshots before
 * it loads the table, and only then lets MigrateTable carry points over from an older table's
 * needs to the present ones.
 */
using Newtonsoft.Json;
using Reward = Orbolo.CollectEvent.CollectEventData.Reward;

namespace Orbolo.CollectEvent;

// Builds the ladder, with the live-ops overrides that held when the season began, and carries old points over to it.
public sealed partial class CollectEventManager
{
    internal const string GoalsKey = "COLLECTEVENT_LIVEOPS_GOALS";
    const string RewardsKey = "COLLECTEVENT_LIVEOPS_REWARDS";

    /// <summary>
    /// Needs of single steps, not running totals: in the first orange list 120 points finish two
    /// steps, 50 + 70. Stored points were earned against these numbers, so a change here would
    /// convert them wrongly.
    /// </summary>
    static readonly Dictionary<string, (int[] Orange, int[] Spark)> RequirementSnapshots = new()
    {
        ["2618.1.0"] = (
            [50, 70, 100, 250, 150, 500, 1300, 800, 1300, 650, 900, 1600, 1200, 2000, 1000, 1300, 2000, 4000, 2000, 10000],
            [5, 25, 50, 35, 65, 90, 120, 80, 110, 130, 180, 300, 110, 120, 180, 240, 300, 400, 650, 1000]),
        ["2621.0.0"] = (
            [50, 100, 250, 550, 300, 1000, 2000, 1500, 2100, 2300, 2000, 2600, 2900, 3200, 2600, 3000, 4000, 6000, 4000, 10000],
            [5, 30, 90, 70, 130, 170, 290, 240, 190, 320, 300, 400, 270, 290, 380, 400, 500, 700, 650, 1000]),
    };

    /// <summary>
    /// The first step names no base version, so MigrateFrom takes the legacy tables as its base;
    /// the second starts from the needs kept under "2618.1.0".
    /// </summary>
    static readonly MigrationStep[] MigrationSteps =
    [
        MigrationStep.WithVersionKey("2618.1.0", "MigratedDoneCollect2618"),
        MigrationStep.WithVersionKey("2621.0.0", "MigratedDoneCollect2621", "2618.1.0"),
    ];

    LiveOpsRewardConfig.SavedRewards? rewardSnapshot;
    LiveOpsGoalConfig.SavedGoals? goalSnapshot;

    public override ZelqResult Initialize()
    {
        // Without a session theme CurrentTheme falls back to the stored one, which is also the one
        // that CollectDataLoad takes below.
        _sessionTheme = null;
        orangeBubbleAnimCount = TicketFlyTier = 0;
        rewardSnapshot = ReadSnapshot<LiveOpsRewardConfig.SavedRewards>(Preferences.GetText(RewardsKey));
        RestoreGoalSnapshot(Preferences.GetText(GoalsKey));
        CollectDataLoad();
        MigrateTable();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Text that can't be read is deleted from the store too, so that goalSnapshot and the stored
    /// goals agree.
    /// </summary>
    public void RestoreGoalSnapshot(string? json)
    {
        goalSnapshot = ReadSnapshot<LiveOpsGoalConfig.SavedGoals>(json);
        if (goalSnapshot is null)
            Preferences.Delete(GoalsKey);
        else
            Preferences.SetText(GoalsKey, JsonConvert.SerializeObject(goalSnapshot));
    }

    public ZelqResult CollectDataLoad(CollectEventTheme? theme = null)
    {
        theme ??= StoredTheme;
        // Leaves before anything is changed, so the ladder in use stays as it was.
        if (CollectEventScriptable.Of(theme.Value) is not { } table)
        {
            DebugWrapper.LogError($"[CollectEvent] the table of {theme} is missing");
            return ZelqResult.Failure;
        }

        var steps = collectEventData.stepInfos = new CollectEventData.Step[table.stepInfos.Length];
        var accumulated = 0;
        foreach (var (index, row) in table.stepInfos.Index())
        {
            // The first orange step gets theme_FillWithOrange_step_1, and its main reward and goal
            // add _primary. Overrides are looked up by this text, so renaming a theme or moving a
            // row changes which of them apply.
            var slot = $"theme_{theme}_step_{index + 1}";
            // A saved goal of 0 or less is passed over for the table's need, so an override can't
            // take a step's need away.
            var need = goalSnapshot?.Resolve(slot + "_primary", row.needQuantity) is int saved and > 0 ? saved : row.needQuantity;
            var fallback = ToRuntimeReward(row.fallbackReward) is { IsSet: true } given ? new Reward(given.name, given.count) : null;
            var extras =
                (row.extraRewards ?? []).Select((extra, i) => ApplyRewardOverride($"{slot}_extra_{i + 1}", ToRuntimeReward(extra)));
            var primary = ApplyRewardOverride(slot + "_primary", ToRuntimeReward(row.reward));
            // Needs of 50, 70 and 100 give goals of 50, 120 and 220. It adds up the overridden
            // needs, so one changed goal moves all later steps.
            accumulated += need;
            steps[index] = new(row.tier, need, primary, [.. extras], accumulated, ApplyRewardOverride(slot + "_fallback", fallback));
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// Broken JSON is logged and counts as no snapshot, so Initialize can go on with the table's
    /// own values.
    /// </summary>
    static T? ReadSnapshot<T>(string? json) where T : class
    {
        try
        {
            return string.IsNullOrEmpty(json) ? null : JsonConvert.DeserializeObject<T>(json);
        }
        catch (JsonException exception)
        {
            DebugWrapper.LogError(exception.ToString());
            return null;
        }
    }

    static Reward? ToRuntimeReward(CollectEventScriptable.Reward? reward) =>
        reward is null ? null : new(reward.name, reward.count, reward.fallbackName, reward.fallbackCount);

    static int[]? SnapshotNeeds(string version, CollectEventTheme theme) =>
        !RequirementSnapshots.TryGetValue(version, out var needs)
            ? null
            : theme == CollectEventTheme.DozirAzazev ? needs.Spark : needs.Orange;

    static int[]? LegacyNeeds(CollectEventTheme theme) =>
        (theme == CollectEventTheme.DozirAzazev
            ? CollectEventScriptable.LoadSparkLegacyTable()
            : CollectEventScriptable.LoadLegacyTable())?.Needs();

    /// <summary>
    /// Has to run before CollectDataLoad, which reads both fields. Memory and store are written
    /// together so that they can't differ after a restart.
    /// </summary>
    void FreezeOverrides(string eventId)
    {
        rewardSnapshot = LiveOpsRewardConfig.Capture(eventId);
        goalSnapshot = LiveOpsGoalConfig.Capture(eventId);
        Preferences.SetText(RewardsKey, JsonConvert.SerializeObject(rewardSnapshot));
        Preferences.SetText(GoalsKey, JsonConvert.SerializeObject(goalSnapshot));
    }

    /// <summary>A document can't name "minigame", so "pickaxe" stands for it there.</summary>
    Reward? ApplyRewardOverride(string slot, Reward? reward)
    {
        // An override can change a reward or, with a null answer below, take it away, but it can't
        // add one where the table has none.
        if (reward is null || rewardSnapshot is null)
            return reward;
        var isAnyMinigame = reward.name == MinigameCurrency.AnyMarker;
        var builtIn = isAnyMinigame ? RewardInfo.Pickaxe(reward.count) : reward.ToRewardInfo();
        // ToRewardInfo leaves out the fallback of ordinary items, so it is set here for all, and
        // the override starts from what the table says.
        builtIn.FallbackItemId = string.IsNullOrEmpty(reward.fallbackName) ? null : reward.fallbackName;
        builtIn.FallbackCount = reward.fallbackCount;
        if (rewardSnapshot.ResolveSingle(slot, builtIn) is not { } answer)
            return null;
        // An answer that is still "pickaxe" turns back into the marker, so the currency is chosen
        // when the reward is read. Any other item is kept as answered.
        var name = isAnyMinigame && answer.ItemId == "pickaxe" ? MinigameCurrency.AnyMarker : answer.ItemId;
        return new(name, answer.Count, answer.FallbackItemId, answer.FallbackCount);
    }

    ZelqResult MigrateTable()
    {
        var outcome = RequirementMigration.Run(
            "CollectEventManager", Profile.InstallVersion, MigrationSteps, () => CollectPoint > 0, MigrateFrom, Preferences.Save);
        return outcome == RequirementMigration.Deferred ? ZelqResult.Failure : ZelqResult.Success;
    }

    bool MigrateFrom(MigrationStep step)
    {
        // With saved goals the ladder isn't the table's own, so the points stay as they are and
        // the step counts as done.
        if (goalSnapshot?.Goals is { Count: > 0 })
            return true;
        var theme = StoredTheme;
        var oldNeeds = step.BaseSnapshot is { } version ? SnapshotNeeds(version, theme) : LegacyNeeds(theme);
        var newNeeds = CollectEventScriptable.Of(theme)?.Needs();
        // Without both lists there is nothing to convert between. The points stay untouched, and
        // false reports that the step wasn't done.
        if (oldNeeds is not { Length: > 0 } || newNeeds is not { Length: > 0 })
        {
            DebugWrapper.LogError($"[CollectEvent] migration held back for want of a base table: theme={theme} "
                + $"base={step.BaseSnapshot ?? "_Legacy"} old={oldNeeds?.Length ?? -1} new={newNeeds?.Length ?? -1}");
            return false;
        }
        // Written without the save that the CollectPoint setter would make; MigrateTable hands
        // Preferences.Save to the run.
        Preferences.SetInt(PointKey, RequirementMigration.Convert(CollectPoint, oldNeeds, newNeeds));
        return true;
    }
}
