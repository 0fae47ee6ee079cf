namespace Orbolo;

/// <summary>The five miners of a round as a list.</summary>
public class BlastMineTableView : LocalDummyEventTableView
{
    public BlastMineTableView()
    {
        PoolName = nameof(BlastMineUserItem);
    }

    public static BlastMineTableView Build(Component parent)
    {
        var view = parent.RivalList<BlastMineTableView>(spacing: 4);
        view.itemTemplate = LocalDummyEventUserItem.Build<BlastMineUserItem>(view, BlastMineLook.Token, BlastMineLook.Chest);
        return view;
    }

    /// <summary>Where the player's one prize is shown; none when he wins a chest or nothing.</summary>
    public RewardDrawer? FindMyRewardCell() =>
        AllInChildren<BlastMineUserItem>().Where(row => row.Entry.IsUser)
            .Select(row => row.SingleRewardCell)
            .FirstOrDefault(cell => cell != null);

    protected override IReadOnlyList<LeaderboardEntry> LoadEntries() => BlastMineManager.Instance.GetLeaderboard();

    protected override IReadOnlyList<LocalDummyRewardInfo> GetRankRewards(int rank) => BlastMineManager.Instance.GetRankRewards(rank);
}

/// <summary>A row whose chest is that of the stage, and whose medals end with the ranks that win.</summary>
public class BlastMineUserItem : LocalDummyEventUserItem
{
    public RewardDrawer? SingleRewardCell => rewardDrawer.gameObject.ActiveInHierarchy ? rewardDrawer : null;

    static int Stage => BlastMineManager.Instance.PendingClaimStage;

    [FailureValue(Neutral.Empty)]
    public override List<RewardInfo> ToRewardInfos() =>
        HasRankReward ? BlastMineManager.ResolveRankRewards(RankRewards, Stage, Entry.Rank) : [];

    protected override Sprite? GetChestSprite(int rank) =>
        ToRewardInfos().Count < 2 ? null : Sprites.Get(rank == 1 ? BlastMineLook.Chest(Stage) : "blastmine_gift");

    protected override ZelqResult OnDisplayRankChanged(int rank) =>
        rankHolder.SetRank(rank, RankHolder.NoLimit, BlastMineSeasonStatus.RewardRankLimit);
}
