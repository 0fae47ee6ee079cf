/*
 * Runs a rival race whose wins score by difficulty, by filling in RivalRaceManager. OnLevelCleared
 * asks TakeClear whether the win counts and then adds the points from
 * MoonlitHarvestScoreCalculator. A round whose key the schedule calls legacy keeps its former
 * goals: ProgressTable then gives a table built from ProgressSnapshots and today's rewards, and
 * otherwise the base's table.
 */
namespace Orbolo;

public class MoonlitHarvestUserData : RivalRaceUserData;

public sealed class MoonlitHarvestSeasonStatus() : RivalRaceSeasonStatus(MoonlitHarvestManager.Instance)
{
    public static MoonlitHarvestSeasonStatus Instance { get; } = new();
}

/// <summary>The race of a weekend in which every win counts by its difficulty. It rests while its gate is shut.</summary>
public sealed class MoonlitHarvestManager()
    : RivalRaceManager("MoonlitHarvest", EventId, TimerKeys.MoonlitHarvest, MoonlitHarvestSchedule.Instance)
{
    /// <summary>The goals of an earlier version.</summary>
    sealed record ProgressSnapshot(string Version, int[] Goals, int[] Step17ByTier, int[] Step20ByTier);

    /// <summary>
    /// As a const it is compiled into the schedule's constructor, which runs while the manager's
    /// own Instance is being made. A static field here would tie the two static initialisers in a
    /// circle.
    /// </summary>
    public const string EventId = "moonlit_harvest";
    public const int DefaultUnlockLevel = 26;
    const string LegacyVersion = "2621.0.0";

    /// <summary>
    /// Goals are listed by step, 20 in all. Steps 17 and 20 also have goals by tier, whose first
    /// values, 25 and 30, equal the plain goals of those steps.
    /// </summary>
    static readonly ProgressSnapshot[] ProgressSnapshots =
    [
        new(LegacyVersion, [1, 3, 6, 8, 5, 10, 6, 8, 6, 15, 8, 8, 15, 8, 20, 10, 25, 6, 12, 30], [25, 25, 30, 35, 40, 45],
            [30, 30, 35, 40, 45, 50]),
    ];

    LocalDummyProgressTable? _legacyProgressTable;

    public static MoonlitHarvestManager Instance { get; } = new();

    public override RivalRaceLogger Logger
    {
        get;
    } = new("totalgrouprace", EventId, MoonlitHarvestSchedule.Instance, endsOnlyWithRank: true);

    public override LiveOpsGateValue Gate => LiveOpsCycleHelper.GateWithPendingSettlement(EventId, DefaultUnlockLevel);

    public override bool IsEnabled => Gate.IsEnabled;

    public override bool IsAvailableLevel => Gate.IsAvailable(PlayerInfo.HighestClearedLevelNumber);

    public override LocalDummyProgressTable? ProgressTable =>
        MoonlitHarvestSchedule.IsLegacyKey(CurrentSeasonKey) ? LegacyProgressTable : base.ProgressTable;

    public bool WillMissGainOnFail => _userData is not null && _levelFirstShotFired;

    public bool WaitsForShowdown => ShowdownLiveManager.Instance.HasJoinedSeason;

    protected override bool WaitsForOtherRace => WaitsForShowdown;

    protected override bool MayTakePart => IsAvailableLevel;

    /// <summary>
    /// Reads base.ProgressTable because the override above would come back here without end for a
    /// legacy key. A null isn't kept, so the build is tried again once the base table has loaded; a
    /// built table stays as it is.
    /// </summary>
    LocalDummyProgressTable? LegacyProgressTable => (_legacyProgressTable ??= BuildLegacyTable(base.ProgressTable)) ?? base.ProgressTable;

    public static MoonlitHarvestDifficulty ToDifficulty(Common.DifficultyType type) => type switch
    {
        Common.DifficultyType.Hard => MoonlitHarvestDifficulty.Hard,
        Common.DifficultyType.SuperHard => MoonlitHarvestDifficulty.SuperHard,
        _ => MoonlitHarvestDifficulty.Normal,
    };

    public ZelqResult OnLevelCleared(MoonlitHarvestDifficulty difficulty, bool hasDoubleBuff)
    {
        if (TakeClear())
            AddScore(MoonlitHarvestScoreCalculator.Compute(difficulty, hasDoubleBuff));
        return ZelqResult.Success;
    }

    protected override RivalRaceUserData NewRecord() => new MoonlitHarvestUserData();

    [NonTryCatchable]
    protected override RivalRaceUserData? Parse(string json) => JsonWrapper.Deserialize<MoonlitHarvestUserData>(json);

    /// <summary>Today's rewards behind the goals that the round began with.</summary>
    static LocalDummyProgressTable? BuildLegacyTable(LocalDummyProgressTable? loaded)
    {
        if (loaded is null)
            return null;
        var old = ProgressSnapshots.First(snapshot => snapshot.Version == LegacyVersion);
        // Old goals are matched to today's steps by position, so with another number of steps they
        // can't be paired and the caller falls back to the base table.
        if (loaded.MaxStep != old.Goals.Length)
        {
            DebugWrapper.LogError($"[MoonlitHarvest] 이전 진척표 단계 수 불일치 — 현재 표를 쓴다: {loaded.MaxStep}");
            return null;
        }

        // i counts from 0, so i = 16 is step 17 and i = 19 is step 20. A null step still gets its
        // old goal, with no rewards and a currency count of 0.
        var steps = loaded.stepInfos!.Select((step, i) => new LocalDummyProgressStep
        {
            needQuantity = old.Goals[i],
            tierNeedQuantity = (i + 1) switch { 17 => old.Step17ByTier, 20 => old.Step20ByTier, _ => step?.tierNeedQuantity },
            rewards = step?.rewards,
            minigameCurrencyCount = step?.minigameCurrencyCount ?? 0,
        });
        return new() { tierBase = loaded.tierBase, stepInfos = [.. steps] };
    }
}
