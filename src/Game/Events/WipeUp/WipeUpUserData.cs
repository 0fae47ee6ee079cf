/*
 * Holds the saved progress of a season: score, cleared and claimed steps, ropes, and what the
 * player last saw. Load finds the record, repairs its ranges, converts scores saved under older
 * goals and only then caps the score; each step relies on the one before. FromJson reads the
 * cloud's form, and Save writes through EventRecords. Step numbers start at 1, while the arrays
 * behind them start at 0.
 */
using Newtonsoft.Json;
using static Orbolo.WipeUpConfig;

namespace Orbolo;

/// <summary>What is saved of the present season of Wipe Up.</summary>
public class WipeUpUserData
{
    public const string PlayerPrefsKey = "WipeUpUserData_SAVE_KEY";

    /// <summary>
    /// Goals by version, one row for each tier. MigrateFrom looks up the row that a score was
    /// earned under. The last entry is StepGoals itself, not a copy, so an edit there changes this
    /// entry too.
    /// </summary>
    static readonly (string Version, int[][] Goals)[] RequirementSnapshots =
    [
        ("2619.1.0",
        [
            [5, 15, 25, 35, 45, 55, 65, 75, 85, 100],
            [5, 15, 25, 40, 55, 70, 90, 110, 130, 150],
            [5, 15, 30, 50, 70, 95, 120, 145, 170, 200],
            [5, 15, 30, 50, 75, 100, 130, 160, 200, 250],
        ]),
        ("2620.1.0", StepGoals),
    ];

    static readonly MigrationStep[] MigrationSteps = [MigrationStep.WithVersionKey("2620.1.0", "MigratedDoneWipeUp_2620_1_0", "2619.1.0")];

    public long roundStartUtcTicks, roundEndUtcTicks;
    public string? seasonKey;

    /// <summary>0 for a record from before it was written.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)]
    public int eventInfoRoundVersion = 1;

    public string? eventInfoSeasonId, eventInfoRecoveredSeasonId;
    public LiveOpsGoalConfig.SavedGoals? liveOpsGoals;
    /// <summary>
    /// A new record starts on the lowest tier with full ropes. Tier counts from 1, so its row in
    /// StepGoals is tier - 1.
    /// </summary>
    public int tier = MinTier, score, clearedStep, lifeRope = MaxLifeRope;
    public bool[] stepRewardClaimed = new bool[MaxStepNumber];
    public bool joined;
    public string seasonSkinName = "";
    public bool introPopupShown, firstViewVfxPlayed;
    public bool[] forcedViewSteps = new bool[MaxStepNumber];
    public bool firstClearViewShown, firstFailViewShown, reachedTopBubbleShown, finishedBubbleShown;
    /// <summary>
    /// What the player last saw. WipeUpViewCalculator.BuildReplayPlan compares these with the
    /// present score and ropes to decide what to replay.
    /// </summary>
    public int lastSeenScore, lastSeenLifeRope = MaxLifeRope;
    public bool retryLogPending, resetSinceLastSeen;
    /// <summary>
    /// The score that a reset falls back to, and the scores held before the last loss and the last
    /// reset. A replay starts from the latter two when they lie above the last seen score.
    /// </summary>
    public int resetCheckpointScore, lastLossScore, resetFromScore;

    /// <summary>The one being climbed.</summary>
    [JsonIgnore] public int CurrentStep => Math.Min(clearedStep + 1, MaxStepNumber);

    [JsonIgnore] public bool IsCompleted => IsStepClaimed(MaxStepNumber);

    [JsonIgnore] public bool HasUnclaimedReward => UnclaimedStepCount > 0;

    [JsonIgnore] public int UnclaimedStepCount => ClaimableSteps().Count();

    [JsonIgnore] public bool HasData => joined || score > 0 || clearedStep > 0 || IsAnyStepClaimed();

    /// <summary>The cloud keeps the compact form; older versions sent the whole record.</summary>
    [NonTryCatchable]
    public static WipeUpUserData FromJson(string json) =>
        (JsonWrapper.Deserialize<WipeUpCompactData>(json) is { v: >= 1 } compact
            ? compact.ToUserData()
            : JsonWrapper.Deserialize<WipeUpUserData>(json)) ?? new();

    /// <summary>
    /// The cap comes after the migration: a score earned under higher goals would otherwise be cut
    /// to today's final goal before it could be converted. The ranges come first, since both later
    /// steps index rows by tier. With no record, a new one is returned but not stored.
    /// </summary>
    public static WipeUpUserData Load()
    {
        var data = EventRecords.Find<WipeUpUserData>(PlayerPrefsKey);
        data?.ValidateRanges();
        MigrateRequirement(data);
        data?.ClampScoreToFinalGoal();
        return data ?? new();
    }

    /// <summary>
    /// The check for null lets the runner be called without a record; the migration lambda relies
    /// on it when it dereferences data.
    /// </summary>
    public static void MigrateRequirement(WipeUpUserData? data) => RequirementMigration.Run(
        nameof(WipeUpUserData), Profile.InstallVersion, MigrationSteps, () => data is not null, step => data!.MigrateFrom(step),
        () => Preferences.Save());

    /// <summary>
    /// A number outside the array, such as 0, counts as not claimed instead of throwing.
    /// </summary>
    public bool IsStepClaimed(int stepNumber) =>
        stepNumber >= 1 && stepNumber <= stepRewardClaimed.Length && stepRewardClaimed[stepNumber - 1];

    /// <summary>
    /// Claimable means cleared but not yet claimed. With 3 steps cleared and step 1 claimed, steps
    /// 2 and 3 are.
    /// </summary>
    public bool IsStepClaimable(int stepNumber) => stepNumber >= 1 && clearedStep >= stepNumber && !IsStepClaimed(stepNumber);

    public bool IsAnyStepClaimed() => Array.IndexOf(stepRewardClaimed, true) >= 0;

    public IEnumerable<int> ClaimableSteps() => Enumerable.Range(1, MaxStepNumber).Where(IsStepClaimable);

    /// <summary>
    /// Without dataSync the key is null, so the record is stored under its own key alone.
    /// </summary>
    public ZelqResult Save(bool dataSync) => EventRecords.Store(this, PlayerPrefsKey, dataSync ? WipeUpManager.SorvanicKey : null);

    public void Validate()
    {
        ValidateRanges();
        ClampScoreToFinalGoal();
    }

    /// <summary>
    /// Array.Resize also replaces a null array, keeps the existing flags and fills new places with
    /// false. A season id that doesn't parse becomes null. The score gets only its lower bound
    /// here, because the upper one has to wait for the migration.
    /// </summary>
    public void ValidateRanges()
    {
        Array.Resize(ref stepRewardClaimed, MaxStepNumber);
        Array.Resize(ref forcedViewSteps, MaxStepNumber);
        eventInfoSeasonId = WipeUpManager.TryParseSeason(eventInfoSeasonId, out _) ? eventInfoSeasonId : null;
        eventInfoRecoveredSeasonId = WipeUpManager.TryParseSeason(eventInfoRecoveredSeasonId, out _) ? eventInfoRecoveredSeasonId : null;
        tier = ClampTier(tier);
        clearedStep = Math.Clamp(clearedStep, 0, MaxStepNumber);
        lifeRope = Math.Clamp(lifeRope, 1, MaxLifeRope);
        score = Math.Max(score, 0);
    }

    /// <summary>
    /// Needs a tier already in range. The cap is the final goal of the tier's row, unless the
    /// record's live-ops goals resolve another one for that step.
    /// </summary>
    public void ClampScoreToFinalGoal()
    {
        var builtIn = StepGoals[tier - 1][^1];
        score = Math.Min(score, liveOpsGoals?.Resolve(StepKey(tier, MaxStepNumber), builtIn) ?? builtIn);
    }

    /// <summary>Carries the scores over to today's goals. Goals that came from live-ops didn't change.</summary>
    public bool MigrateFrom(MigrationStep step)
    {
        if (liveOpsGoals is { Goals.Count: > 0 })
            return true;
        var row = ClampTier(tier) - 1;
        // Array.Find gives a default tuple with null Goals when no version matches, hence the null
        // checks. False reports that nothing was converted.
        if (Array.Find(
            RequirementSnapshots, snapshot => snapshot.Version == step.BaseSnapshot).Goals?.ElementAtOrDefault(row) is not { } before)
        {
            DebugWrapper.LogError($"[WipeUp] 이관 보류 — 기준 고정본 {step.BaseSnapshot} 을 찾지 못했다");
            return false;
        }

        var oldNeeds = RequirementMigration.ToStepNeeds(before);
        var needs = RequirementMigration.ToStepNeeds(StepGoals[row]);
        // The score is converted with the cleared step at hand, so both are judged together. The
        // two other scores have no cleared step of their own and go by the needs of each step.
        score = RequirementMigration.ConvertByClearedStep(score, clearedStep, before, StepGoals[row]);
        lastSeenScore = RequirementMigration.Convert(lastSeenScore, oldNeeds, needs);
        resetCheckpointScore = RequirementMigration.Convert(resetCheckpointScore, oldNeeds, needs);
        Save(dataSync: false);
        return true;
    }
}
