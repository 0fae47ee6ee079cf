namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>A rank, written "#2".</summary>
public class TeamBattleTeamRankHolder : Component
{
    [Bound(Optional = true)] internal GameObject? noRankRoot;
    [Bound] internal GameObject rankRoot = null!;
    [Bound] internal Label rankText = null!;

    public void SetRankText(int rank)
    {
        if (rank > 0)
            rankText.Text = $"#{rank}";
    }

    public void SetRank(int rank) => SetTabRank(rank, rank > 0);

    /// <summary>Over the standings the two roots say whose rank it is.</summary>
    public void SetTabRank(int rank, bool isTeamTab)
    {
        rankRoot.SetActive(isTeamTab);
        noRankRoot.Live()?.SetActive(!isTeamTab);
        SetRankText(rank);
    }
}
