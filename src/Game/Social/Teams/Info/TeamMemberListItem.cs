/*
 * Draws one member as a row in a team's list and passes taps on it upwards. Build makes two
 * templates, one for the player's own row and one for the others, and SetData fills either with a
 * member. A tap looks among the row's parents for an ITeamMemberClickListener, such as the team
 * popup, which reads MemberData and opens its menu at one of the row's two anchors. JobPositionTag
 * is the small role sign beside the title.
 */
namespace Orbolo;

/// <summary>
/// Implemented by something above the rows in the hierarchy, since a row finds its listener by
/// searching its parents.
/// </summary>
public interface ITeamMemberClickListener
{
    void OnClickTeamMember(TeamMemberListItem row);
}

/// <summary>A member in the list of a team.</summary>
public class TeamMemberListItem : CustomUIBehaviour, IPointerClick
{
    const int Medals = 3;

    [Bound] internal Label memberName = null!, level = null!, leagueMedalCountText = null!;
    [Bound] internal GameObject leagueMedalCountObj = null!;
    [Bound] internal RankHolder rankHolder = null!;
    [Bound] internal ProfileCard profileCard = null!;
    [Bound] internal JobPositionTag jobPositionTag = null!;
    [Bound(Optional = true)] internal TeamBattleTitleView? teamBattleTitleView;

    /// <summary>Stands between the role and the title.</summary>
    [Bound] internal GameObject ampersandGo = null!;

    [Bound(Optional = true)] internal NameLayout? nameLayout;

    /// <summary>Where the menu points.</summary>
    [Bound] internal Transform viewUpperPos = null!, viewLowerPos = null!;

    [Bound] internal PremiumTextHelper premiumTextHelper = null!;

    /// <summary>
    /// Set by SetData and read by the listener at the tap, so the menu acts on the member the row
    /// shows at that moment.
    /// </summary>
    public TeamMember MemberData { get; set; }

    /// <summary>
    /// A row can be shown again for somebody else, so the decoration goes when the row does;
    /// SetData applies the next one.
    /// </summary>
    protected override void OnDisable() => premiumTextHelper.ClearNameDeco();

    /// <summary>
    /// Here isMe matters only to the profile card. The colours of the own row were fixed when its
    /// template was built.
    /// </summary>
    public ZelqResult SetData(int index, TeamMember member, bool isMe)
    {
        MemberData = member;
        // The role and the title must be set before the ampersand, which looks at whether both are
        // showing.
        jobPositionTag.Initialize(member.Rank);
        // The index starts at 0 and the rank at 1, so the first row shows rank 1.
        rankHolder.SetRank(index + 1, RankHolder.NoLimit, Medals);
        memberName.Text = member.UserName;
        premiumTextHelper.ApplyNameDeco(memberName, member.GetNameDeco());
        teamBattleTitleView.Live()?.Apply(member.TeamId, member.UserId);
        // Needs both neighbours: a leader with a title gets the sign, while a leader without one,
        // or a plain member with one, doesn't.
        ampersandGo.SetActive(teamBattleTitleView != null && teamBattleTitleView.gameObject.ActiveSelf
            && jobPositionTag.gameObject.ActiveSelf);
        // With 0 medals the whole counter is hidden; it shows from 1 on.
        leagueMedalCountObj.SetActive(member.Crown >= 1);
        leagueMedalCountText.SetNumber(member.Crown);
        // Runs after the name and the tags are set, because their sizes and visibility are what
        // there is to lay out.
        nameLayout.Live()?.UpdateLayout();
        level.SetNumber(member.Level);
        profileCard.ShowListed(isMe, member.Common);
        profileCard.AlignName(memberName);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Without a listener among the parents, the tap does nothing.
    /// </summary>
    public void OnPointerClick(PointerEvent e) =>
        transform.GetComponentInParentRecursive<ITeamMemberClickListener>()?.OnClickTeamMember(this);

    [Template("TeamMemberListItem")]
    static GameObject BuildOther() => Build(isMine: false);

    [Template("TeamMemberListItem_Me")]
    static GameObject BuildMine() => Build(isMine: true);

    static GameObject Build(bool isMine)
    {
        var row = ListKit.RowCard(isMine).Sized(648, ListLayout.ItemHeight);
        var item = row.Add<TeamMemberListItem>();
        item.rankHolder = row.RankSign(isMine);
        item.profileCard = row.RowPicture();
        (item.leagueMedalCountObj, item.leagueMedalCountText) = row.RowMedals();
        item.level = row.RowFigure("Level", isMine).Value;
        (item.viewUpperPos, item.viewLowerPos) = row.BubbleAnchors();

        var names = row.Rect("Names", 220, 80).Pivot(0, .5f).At(ListKit.NameX, ListKit.FaceY, ChildAlign.MiddleLeft);
        item.memberName = names.Label("", new(29, isMine ? ItemNameColor.MyNameColor : Pal.Ink), 220).AsTyped();
        item.memberName.Pivot(0, .5f).At(0, 0, ChildAlign.MiddleLeft);
        item.premiumTextHelper = item.memberName.Add<PremiumTextHelper>();

        // The row of tags and its three parts start switched off, so a fresh row shows no role or
        // title before SetData.
        var tags = names.Row(6, 320, 28).Pivot(0, .5f).At(0, -20, ChildAlign.MiddleLeft).Named("Tags").Off();
        tags.Align = ChildAlign.MiddleLeft;
        tags.SetsWidths = true;
        tags.Add<SecondLine>().first = item.memberName.Rect;
        item.jobPositionTag = JobPositionTag.Build(tags).Off();
        item.ampersandGo = tags.Label("&", new(20, Pal.InkSoft), 20).Off().gameObject;
        item.teamBattleTitleView = TeamBattleTitleView.Build(tags).Off();
        item.nameLayout = names.Add<NameLayout>();
        item.nameLayout.position = tags.gameObject;
        item.nameLayout.positionRect = tags.gameObject.rect;
        return row.gameObject;
    }
}

/// <summary>Names the role of a leader or co-leader; for others it is off.</summary>
public class JobPositionTag : Component
{
    [Bound] internal Label label = null!;
    [Bound] internal Image leaderBadge = null!;

    /// <summary>
    /// Only the co-leader needs a spelling of his own; other ranks show their enum name, so Leader
    /// gives "Leader".
    /// </summary>
    public static string GetDisplayLabel(MemberRank rank) => rank == MemberRank.CoLeader ? "Co-leader" : rank.ToString();

    public ZelqResult Initialize(MemberRank rank)
    {
        // Relies on the order of the enum: ranks from CoLeader up show the tag. Below that the
        // method stops, and the label keeps its old text unseen.
        gameObject.SetActive(rank >= MemberRank.CoLeader);
        if (rank < MemberRank.CoLeader)
            return ZelqResult.Success;
        label.Write(GetDisplayLabel(rank));
        // The crown is for the leader alone; a co-leader has just the text.
        leaderBadge.gameObject.SetActive(rank == MemberRank.Leader);
        return ZelqResult.Success;
    }

    internal static JobPositionTag Build(Component parent)
    {
        var row = parent.Row(4, 120, 28).Named("Role");
        row.SetsWidths = true;
        var tag = row.Add<JobPositionTag>();
        tag.leaderBadge = row.Icon("icon_crown", 26);
        // The row sets the widths of its children, so the icon states its 26 units here as well.
        tag.leaderBadge.Add<LayoutElement>().PreferredWidth = 26;
        tag.label = row.Label("", new(20, Tone.Yellow.Line()), 100);
        tag.label.AutoSizes = false;
        return tag;
    }
}
