namespace LocalDummyCommon;

/// <summary>All that the gauge, the list of steps and the board of a race against simulated rivals know of their event.</summary>
public interface ILocalDummyEventContent
{
    /// <summary>Best first; empty while no board runs.</summary>
    IReadOnlyList<LeaderboardEntry> GetLeaderboard();

    IReadOnlyList<LocalDummyRewardInfo> GetRankRewards(int rank);

    /// <summary>What a row shows for its prizes, and the player would get.</summary>
    List<RewardInfo> ResolveRankRewards(IReadOnlyList<LocalDummyRewardInfo>? rewards, int rank);

    LocalDummyProgressTable? ProgressTable { get; }

    int CurrentScore { get; }

    int CurrentTier { get; }

    /// <summary>How many steps are reached, claimed or not.</summary>
    int CurrentProgressStep { get; }

    /// <summary>What steps pay while a mini-game runs.</summary>
    string? MinigameCurrencyItemId { get; }

    IReadOnlyList<int> GetClaimableProgressSteps();

    /// <summary>Marks, saves and pays a reached step; empty when there was nothing to claim.</summary>
    IReadOnlyList<RewardInfo> ClaimProgressStep(int step);

    IReadOnlyList<RewardInfo> GetProgressRewards(int step);

    /// <summary>Names the event's pools, and chooses its art.</summary>
    string PoolKey { get; }
}
