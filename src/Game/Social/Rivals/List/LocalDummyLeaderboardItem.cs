namespace Orbolo;

/// <summary>One row of a <see cref="LocalDummyLeaderboardView"/>. An event's own class draws it.</summary>
public abstract class LocalDummyLeaderboardItem : Component
{
    int displayRank = -1;

    public LeaderboardEntry Entry { get; private set; }

    public IReadOnlyList<LocalDummyRewardInfo>? RankRewards { get; private set; }

    public bool HasRankReward => RankRewards is { Count: > 0 };

    public ZelqResult SetData(LeaderboardEntry entry, IReadOnlyList<LocalDummyRewardInfo>? rankRewards)
    {
        Entry = entry;
        RankRewards = rankRewards;
        displayRank = entry.Rank;
        SetActiveOnlyView(true);
        return OnSetData();
    }

    /// <summary>Shows another rank than its entry's, while the player's row passes.</summary>
    public ZelqResult ApplyDisplayRank(int rank)
    {
        if (rank == displayRank)
            return ZelqResult.Success;
        displayRank = rank;
        return OnDisplayRankChanged(rank);
    }

    /// <summary>A hidden row stays active, and keeps its place.</summary>
    public ZelqResult SetActiveOnlyView(bool isActive)
    {
        transform.LocalScale = isActive ? Vector3.One : Vector3.Zero;
        return ZelqResult.Success;
    }

    protected abstract ZelqResult OnSetData();

    protected virtual ZelqResult OnDisplayRankChanged(int rank) => ZelqResult.Success;
}
