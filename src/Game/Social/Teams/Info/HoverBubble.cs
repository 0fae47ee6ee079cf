/*
 * Decides which entries a member's menu offers. Show notes whether the member belongs to another
 * team and passes him on as the bubble's data; Init reads both and switches each entry by the
 * viewer's rank against the member's. The flag therefore has to be set before Init runs.
 */
namespace Orbolo.Teams;

/// <summary>The menu beside a member's row. It offers what the player's rank allows; the popup does it.</summary>
public class HoverBubble : RowBubble
{
    const int MostCoLeaders = 2;

    [Bound] internal GameObject raycastCheckImg = null!;
    [Bound] internal GameObject viewProfile = null!, kick = null!, makeCoLeader = null!, demoteCoLeader = null!;

    bool isOtherTeam;

    /// <summary>Whom it was opened for.</summary>
    public TeamMember Member => Data as TeamMember? ?? default;

    protected override GameObject InsideArea => raycastCheckImg;

    /// <param name="difTeam">He isn't of the player's team.</param>
    public ZelqResult Show(Vector3 position, bool inverseY, TeamMember member, bool difTeam)
    {
        isOtherTeam = difTeam;
        return ShowWithData(position, inverseY, member);
    }

    public override ZelqResult Init(Vector3 position, bool inverseY, string? text, bool needLocalizing)
    {
        var teams = TeamDBController.Instance;
        // Null when the viewer isn't found among the members. It fails each comparison below,
        // which leaves only the profile.
        var viewer = teams.HasTeam() && !isOtherTeam ? teams.FindMember(teams.MyData.UId)?.Rank : MemberRank.None;
        var coLeaders = teams.TeamData.Members?.Values.Count(member => member.Rank == MemberRank.CoLeader);
        viewProfile.SetActive(true);
        // The rank must be strictly higher: a co-leader can remove a plain member, but neither
        // another co-leader nor himself.
        kick.SetActive(viewer >= MemberRank.CoLeader && viewer > Member.Rank);
        // Offered with 0 or 1 co-leaders, not with 2. Without a member list the count is null, the
        // comparison is false and the entry stays hidden.
        makeCoLeader.SetActive(viewer == MemberRank.Leader && Member.Rank == MemberRank.Member && coLeaders < MostCoLeaders);
        demoteCoLeader.SetActive(viewer == MemberRank.Leader && Member.Rank == MemberRank.CoLeader);
        return base.Init(position, inverseY, text, needLocalizing);
    }
}
