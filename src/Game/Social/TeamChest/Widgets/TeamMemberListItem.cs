/*
 * Shows one teammate in a list and passes taps on to whichever parent listens. Build makes the row
 * and ties its labels, SetData fills them and keeps the member, and OnPointerClick hands that
 * member to the nearest ITeamMemberClickListener above.
 */
namespace ZelqPlatform.BandChest;

/// <summary>A list that hears of taps on the members below it.</summary>
public interface ITeamMemberClickListener
{
    void OnClickTeamMember(TeamMember member, Vector3 clickPos);
}

/// <summary>A teammate with his role, his help and his level.</summary>
public class TeamMemberListItem : Component, IPointerClick
{
    [Bound] internal Image bg = null!;
    [Bound] internal Label rank = null!, memberName = null!, helpCount = null!, level = null!;
    [Bound] internal JobPositionTag jobPositionTag = null!;

    [NotCopied] TeamMember memberData;

    public void SetData(int index, TeamMember member)
    {
        // The tap handler reads this later, so a row used again for another member must go through
        // SetData first.
        memberData = member;
        rank.SetNumber(index + 1);
        memberName.Text = member.UserName ?? "";
        helpCount.SetNumber(member.HelpCount);
        level.SetNumber(member.Level);
        // The tag hides itself for ranks that have no role to show, so the row needs no case for
        // them.
        jobPositionTag.Initialize(member.Rank);
    }

    public void OnPointerClick(PointerEvent e) =>
        transform.GetComponentInParentRecursive<ITeamMemberClickListener>()?.OnClickTeamMember(memberData, bg.transform.Position);

    [Template("BandChestTeamMemberListItem")]
    static GameObject Build()
    {
        var card = ListKit.RowCard(isMine: false);
        var row = card.Add<TeamMemberListItem>();
        row.bg = card;
        row.rank = card.Label("", new(32, Pal.InkSoft), 72).At(46, ListKit.FaceY, ChildAlign.MiddleLeft);
        (row.memberName, var role) = card.RowNames(isMine: false, x: 124);
        row.jobPositionTag = role.Add<JobPositionTag>();
        // The role label serves as the tag's text and carries the tag as well, so hiding the tag
        // hides the text.
        row.jobPositionTag.label = role;
        row.jobPositionTag.leaderBadge = role.Icon("icon_crown", 26).At(-18, 0, ChildAlign.MiddleLeft);
        (var help, row.helpCount) = card.RowFigure("Lives given", isMine: false, width: 150);
        help.At(-214, ListKit.FaceY, ChildAlign.MiddleRight);
        row.level = card.RowFigure("Level", isMine: false).Value;
        return card.gameObject;
    }
}
