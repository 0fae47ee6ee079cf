/*
 * Settles a finished round: it confirms the final rank, gives the rewards, moves the day on and
 * leaves the round. The stage and day come from the round's key and not from the record, so a
 * round joined yesterday is still settled as yesterday's. Reward lists start from the
 * configuration, and pickaxes are swapped for something else while the digging event cannot use
 * them. ClaimPendingResult runs the whole sequence, and its order matters because later steps
 * change what earlier ones read.
 */
namespace Orbolo;

// The end of a round, and what its ranks win.
public sealed partial class BlastMineManager
{
    const string Pickaxe = "pickaxe";

    bool _justClaimedStaleRound;

    /// <summary>
    /// The stage in the key wins. The record's current stage serves only when no key can be read.
    /// </summary>
    public int PendingClaimStage => BlastMineSchedule.TryParseKey(PeekRoundKey, out _, out _, out var stage, out _) ? stage : CurrentStage;

    public bool IsPendingClaimFromPreviousDay => RoundDay is { } day && BlastMineSchedule.DateText(day) != BlastMineSchedule.DayKey(Now);

    /// <summary>
    /// Stages count from 1 and the array from 0, so stage 1 reads index 0. The clamp keeps an odd
    /// stage within the array.
    /// </summary>
    public LocalDummyConfig? CurrentConfig => _configs[Math.Clamp(PendingClaimStage, StageMin, StageMax) - 1];

    static EventResult NoResult => new(0, []);

    /// <summary>The start of the day on which the joined round began.</summary>
    DateTime? RoundDay =>
        BlastMineSchedule.TryParseKey(PeekRoundKey, out var start, out _, out _, out _) ? BlastMineSchedule.DayStartUtc(start) : null;

    public static bool CanUsePickaxe() =>
        GemDigManager.Instance is { IsOpenNow: true, IsAvailableLevel: true, UserData.isFinished: false };

    public static RewardInfo? DefaultStagePackSubstitute(int stage) =>
        stage switch { 1 => RewardInfo.TripleSwap(), 2 => RewardInfo.WaterBalloon(), 3 => RewardInfo.Fire(), _ => null };

    /// <summary>
    /// The default goes along as the value to use unless the configuration names another for this
    /// stage.
    /// </summary>
    public static RewardInfo? StagePackSubstitute(int stage) =>
        LiveOpsRewardConfig.ResolveSingle(LiveOpsEventId, $"stage_{stage}_pack_fallback", DefaultStagePackSubstitute(stage));

    public static bool TryGetDefaultPickaxeSubstitute(int stage, out RewardInfo? substitute)
    {
        substitute = stage switch { 1 => RewardInfo.TripleSwap(), 2 => RewardInfo.WaterBalloon(), 3 => RewardInfo.Beam(), _ => null };
        return substitute is not null;
    }

    public static bool TryGetPickaxeSubstitute(int stage, out RewardInfo? substitute)
    {
        if (!TryGetDefaultPickaxeSubstitute(stage, out substitute))
            return false;
        var resolved = LiveOpsRewardConfig.ResolveSingle(LiveOpsEventId, $"stage_{stage}_rank_2_fallback", substitute);
        // A configured substitute that has a fallback of its own is passed over and the default
        // stays. If nothing is resolved, the substitute becomes null and the answer is false.
        if (resolved is not { HasFallback: true })
            substitute = resolved;
        return substitute is not null;
    }

    [FailureValue(Neutral.Empty)]
    public static List<RewardInfo> ResolveRankRewards(IReadOnlyList<LocalDummyRewardInfo>? rewards, int stage, int rank) =>
        ResolveRankRewards(rewards, stage, rank, CanUsePickaxe());

    [FailureValue(Neutral.Empty)]
    public static List<RewardInfo> ResolveRankRewards(IReadOnlyList<LocalDummyRewardInfo>? rewards, int stage, int rank, bool canUsePickaxe)
    {
        var resolved = LocalDummyRankReward.Resolve(LiveOpsEventId, RankSlot(stage, rank), rewards, StagePackSubstitute(stage));
        // A pickaxe that finds no replacement becomes null and drops out, so the list can be
        // shorter than the configured one.
        return canUsePickaxe ? resolved : [.. resolved.Select(WithoutPickaxe).OfType<RewardInfo>()];

        // The reward's own fallback comes first, and the stage's substitute only for rank 2. Other
        // items pass unchanged.
        RewardInfo? WithoutPickaxe(RewardInfo reward) =>
            reward.ItemId != Pickaxe
                ? reward
                : reward.Fallback ?? (rank == 2 && TryGetPickaxeSubstitute(stage, out var other) ? other : null);
    }

    [FailureValue(Neutral.Empty)]
    public IReadOnlyList<LocalDummyRewardInfo> GetRankRewards(int rank) => CurrentKey is { } key
        ? LiveOpsRewardConfig.ResolveRank(LiveOpsEventId, RankSlot(PendingClaimStage, rank), LocalDummyRegistry.GetRewards(key, rank))
        : [];

    /// <summary>Answers once whether a round of an earlier day was claimed.</summary>
    public bool ConsumeJustClaimedStaleRound()
    {
        var wasClaimed = _justClaimedStaleRound;
        _justClaimedStaleRound = false;
        return wasClaimed;
    }

    public EventResult ClaimPendingResult() => ClaimPendingResult(out _);

    /// <summary>Pays the rank, moves the day on and leaves the round, as one step on the disk.</summary>
    [FailureValue(Member = nameof(NoResult))]
    public EventResult ClaimPendingResult(out List<RewardInfo> grantedRewards)
    {
        grantedRewards = [];
        // Nothing is settled when offline, disabled or without a round, so the result can still be
        // claimed later.
        if (!IsEnabled || !IsOnline || CurrentKey is not { } key)
            return NoResult;

        using var step = Preferences.Together();
        // Stage and staleness are read up front, before the record advances and the round is left.
        var stage = PendingClaimStage;
        var isStale = IsPendingClaimFromPreviousDay;
        // Adds to the flag and does not overwrite it, so an earlier stale claim not yet consumed
        // is kept.
        _justClaimedStaleRound |= isStale;
        var (rank, confirmed) = LocalDummyRegistry.Confirm(key, Now);
        var rewards = LiveOpsRewardConfig.ResolveRank(LiveOpsEventId, RankSlot(stage, rank), confirmed);
        grantedRewards = ResolveRankRewards(rewards, stage, rank);
        var hasFailed = grantedRewards.Count > 0
            && RewardManager.GiveRewardsEarn(nameof(BlastMineManager), nameof(BlastMineManager), [.. grantedRewards]).HasError();
        BlastMineLogger.SendClaim(key, stage, GetTierForStage(stage), rank, CurrentScore, rewards.Count > 0 && !hasFailed);

        // A round from an earlier day must not move today's stage, attempt or best rank.
        if (!isStale)
            AdvanceProgress(rank);
        // Stands after AdvanceProgress, which may finish the day, and before LeaveRound, as it
        // needs the round's day.
        LogEventInfoResultEnd(rank);
        UnregisterCurrent();
        _userData!.LeaveRound();
        Persist();
        // Returns the configured rewards, while the out list holds what was handed to the reward
        // manager after replacements.
        return new(rank, rewards);
    }

    static string RankSlot(int stage, int rank) => $"stage_{stage}_rank_{rank}";
}
