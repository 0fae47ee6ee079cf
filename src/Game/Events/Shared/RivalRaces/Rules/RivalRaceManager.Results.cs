/*
 * Turns a final rank into prizes and a tier move, and closes the joined round. ClaimPendingResult
 * gets the rank from the registry, pays and logs it, and only then moves the tier and leaves the
 * round. Prizes pass LiveOpsRewardConfig under a slot such as rank_3 before they are resolved into
 * payable rewards. The tier lives in _userData and is read clamped between TierMin and TierMax.
 */
namespace Orbolo;

public enum RivalRaceRankResult { None = 0, TierUp = 1, Keep = 2, TierDown = 3 }

// Ranks, their prizes, and the tier that they move.
public abstract partial class RivalRaceManager
{
    /// <summary>
    /// Ranks 1 to 3 move up, 4 to 25 stay, and 26 or worse move down.
    /// </summary>
    public const int TierMin = 0, TierMax = 5, TierUpRankMax = 3, TierDownRankMin = 26;

    public int CurrentTier => ClampTier(_userData?.tier ?? 0);

    public bool CanClaimPendingResult => IsEnabled && IsOnline && HasJoinedSeason;

    /// <summary>
    /// In a finished season unclaimed steps are enough by themselves; the rank's prizes also need
    /// CanClaimPendingResult.
    /// </summary>
    public bool HasClaimableFinalReward => IsSeasonFinished
        && (HasUnclaimedProgressReward() || CanClaimPendingResult && LocalDummyRankReward.HasRankReward(GetRankRewards(GetMyRank())));

    /// <summary>
    /// Rank 0 is no rank: GetRankResult maps it to None.
    /// </summary>
    static EventResult NoResult => new(0, []);

    public static RivalRaceRankResult GetRankResult(int finalRank) => finalRank switch
    {
        < 1 => RivalRaceRankResult.None,
        <= TierUpRankMax => RivalRaceRankResult.TierUp,
        < TierDownRankMin => RivalRaceRankResult.Keep,
        _ => RivalRaceRankResult.TierDown,
    };

    [FailureValue(Neutral.Empty)]
    public IReadOnlyList<LocalDummyRewardInfo> GetRankRewards(int rank) =>
        CurrentKey is { } key
            ? LiveOpsRewardConfig.ResolveRank(LiveOpsEventId, RankSlot(rank), LocalDummyRegistry.GetRewards(key, rank))
            : [];

    [FailureValue(Neutral.Empty)]
    public List<RewardInfo> ResolveRankRewards(IReadOnlyList<LocalDummyRewardInfo>? rewards, int rank) =>
        LocalDummyRankReward.Resolve(LiveOpsEventId, RankSlot(rank), rewards, GetRankPackSubstitute(rank));

    /// <summary>What a rank pays in place of a badge pack that the player can't take.</summary>
    public virtual RewardInfo? GetRankPackSubstitute(int rank) => null;

    public EventResult ClaimPendingResult() => ClaimPendingResult(out _);

    /// <summary>Pays the rank and the steps that are left, moves the tier and leaves the round, as one step on the disk.</summary>
    [FailureValue(Member = nameof(NoResult))]
    public EventResult ClaimPendingResult(out List<RewardInfo> grantedRewards)
    {
        grantedRewards = [];
        if (!CanClaimPendingResult || CurrentKey is not { } key)
            return NoResult;

        using var step = Preferences.Together();
        var (rank, confirmed) = LocalDummyRegistry.Confirm(key, Now);
        var rewards = LiveOpsRewardConfig.ResolveRank(LiveOpsEventId, RankSlot(rank), confirmed);
        grantedRewards = ResolveRankRewards(rewards, rank);
        // Give also succeeds on an empty list, so the count keeps a rank without prizes from being
        // logged as granted.
        var isGranted = !Give(grantedRewards).HasError() && confirmed.Count > 0;
        ClaimAllProgressRewards();
        // Logged before AdjustTier and LeaveRound, so that the record carries the tier and score
        // of the round played.
        Logger.SendClaim(key, CurrentTier, rank, CurrentScore, isGranted);

        AdjustTier(rank);
        UnregisterCurrent();
        LeaveRound();
        Persist(dataSync: true);
        // The result holds the prizes as configured, grantedRewards the same ones resolved for
        // paying.
        return new(rank, rewards);
    }

    public void CheatSetTier(int tier)
    {
        if (!EnsureReady())
            return;
        _userData!.tier = ClampTier(tier);
        Persist(dataSync: true);
    }

    static string RankSlot(int rank) => $"rank_{rank}";

    static int ClampTier(int tier) => Math.Clamp(tier, TierMin, TierMax);

    /// <summary>
    /// Clamping holds the ends: rank 2 at tier 5 stays at 5, and rank 30 at tier 0 stays at 0.
    /// </summary>
    void AdjustTier(int finalRank) => _userData!.tier = GetRankResult(finalRank) switch
    {
        RivalRaceRankResult.None => _userData.tier,
        RivalRaceRankResult.TierUp => ClampTier(CurrentTier + 1),
        RivalRaceRankResult.TierDown => ClampTier(CurrentTier - 1),
        _ => CurrentTier,
    };

    ZelqResult Give(IReadOnlyList<RewardInfo> rewards) =>
        rewards.Count == 0 ? ZelqResult.Success : RewardManager.GiveRewardsEarn(Name + "Manager", Name + "Manager", [.. rewards]);
}
