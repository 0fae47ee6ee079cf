/*
 * One row of a team table, showing badge, name and member count. SetData fills it and keeps the
 * team's id; a click on the row or on its button then searches the parents for an
 * ITeamButtonListener and hands it that id, so the row needn't know which table holds it. Build
 * makes the template that goes by PoolName, the same name under which the tables ask the pool for
 * rows.
 */
namespace Orbolo;

public interface ITeamButtonListener
{
    void OnClickTeamButton(string teamId);
}

/// <summary>A team in a list. A click anywhere on it opens the team.</summary>
public class TeamListItem : Component, IPointerClick
{
    public const string PoolName = "Band_TeamListItem";

    [Bound] internal Label memberCount = null!, teamName = null!;
    [Bound] internal Image teamBadge = null!;
    [Bound] internal Button btn = null!;

    /// <summary>
    /// Empty until SetData has run; the click handlers pass on whatever stands here.
    /// </summary>
    internal string teamId = "";

    protected override void OnStart() => btn.OnClick(OnClickJoin);

    protected override void OnDestroy() => teamBadge.Sprite = null;

    public ZelqResult SetData(Team teamInfo)
    {
        teamName.Text = teamInfo.Name;
        teamBadge.ShowBadge(teamInfo.BadgeIndex);
        memberCount.Text = $"{teamInfo.CurrentMemberCount}/{teamInfo.MaxMemberCount}";
        teamId = teamInfo.UId;
        return ZelqResult.Success;
    }

    /// <summary>
    /// Without a listener among the parents the click does nothing.
    /// </summary>
    public void OnClickJoin() => transform.GetComponentInParentRecursive<ITeamButtonListener>()?.OnClickTeamButton(teamId);

    public void OnPointerClick(PointerEvent e) => OnClickJoin();

    [Template(PoolName)]
    static GameObject Build()
    {
        var row = ListKit.RowCard(isMine: false);
        var item = row.Add<TeamListItem>();
        item.teamBadge = row.RowBadge(56);
        item.teamName = row.Label("", new(30, Pal.Ink), 268).AsTyped().FromLeft(112, 48);
        row.Label("Members", TextLook.Label with { Size = 18 }, 110).At(-226, 20, ChildAlign.MiddleRight);
        item.memberCount = row.Label("", new(28, Pal.Ink), 110).At(-226, -10, ChildAlign.MiddleRight);
        item.btn = row.Button("View", Tone.Blue, 140, 68).At(-85, 2, ChildAlign.MiddleRight);
        return row.gameObject;
    }
}
