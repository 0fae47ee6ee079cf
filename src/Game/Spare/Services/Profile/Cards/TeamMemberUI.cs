/*
 * Fills the team's heading and member list from the data TeamDBController holds at that moment.
 * Activate and Redraw run their base step, then Refresh, and return its result.
 */
namespace Orbolo;

/// <summary>The section of the team's page that shows who is in it.</summary>
public class TeamMemberUI : TeamUIBase
{
    [Bound] internal TeamInfoHolder teamInfoHolder = null!;
    [Bound] internal TeamMemberList teamMemberList = null!;

    public override ZelqResult Activate()
    {
        base.Activate();
        return Refresh();
    }

    public override ZelqResult Redraw()
    {
        base.Redraw();
        return Refresh();
    }

    public override ZelqResult Leave() => ZelqResult.Success;

    public override ZelqResult Abandon() => ZelqResult.Success;

    public ZelqResult Refresh()
    {
        // A failed check returns before any bound field is touched, leaving the section as it was.
        if (!Validator.ValidateSerializeFields(this))
            return ZelqResult.Failure;
        var team = TeamDBController.Instance.TeamData;
        teamInfoHolder.Setup(team);
        // A team without a member collection gives an empty list.
        teamMemberList.SetMembers(team.Members?.Values.ToList() ?? []);
        teamMemberList.Refresh();
        return ZelqResult.Success;
    }
}
