/*
 * Feeds a table with one pooled row per team member. SetMembers only stores the list, and Refresh
 * makes the table read it again, so a change of members needs both calls in that order. While the
 * component is enabled, the table asks it for the row count, the row size and each row, and gives
 * rows back to the pool.
 */
namespace Orbolo;

/// <summary>The members of a team, as rows that are used again while the list scrolls.</summary>
public class TeamMemberList : Component
{
    const string RowPool = "TeamMemberListItem", OwnRowPool = "TeamMemberListItem_Me";
    const float RowWidth = 648;

    [Bound] internal TableView tableView = null!;
    [NotCopied] List<TeamMember>? members;

    /// <summary>
    /// Keeps the caller's list itself, not a copy. Null is refused with a failed result, and the
    /// former list stays.
    /// </summary>
    public ZelqResult SetMembers(List<TeamMember>? teamMembers)
    {
        if (!Validator.Validate(teamMembers is not null, "TeamMemberList.SetMembers :: teamMembers is null", out var result))
            return result;
        members = teamMembers;
        return ZelqResult.Success;
    }

    public ZelqResult Refresh()
    {
        tableView.RefreshAll();
        return ZelqResult.Success;
    }

    protected override void OnEnable()
    {
        tableView.Attach(CountRows, SizeOfRow, TakeRow, PoolWrapper.Abandon);
    }

    protected override void OnDisable()
    {
        // The cells are cleared while the table still has its callbacks, since one of them returns
        // rows to the pool. The pools are emptied last, when the rows are back in them.
        tableView.ClearAllCells();
        tableView.Detach();
        PoolWrapper.ClearPool(RowPool);
        PoolWrapper.ClearPool(OwnRowPool);
    }

    int CountRows() => members?.Count ?? 0;

    static Vector2 SizeOfRow(int index) => new(RowWidth, TeamUIBase.TeamTableCellSize.Y);

    GameObject? TakeRow(int index)
    {
        // The list can't be null here as long as the table asks only for rows within CountRows,
        // which is 0 without a list.
        var member = members![index];
        var isMe = member.UserId == TeamDBController.Instance.MyData.UId;
        // The player's own row comes from a pool of its own, so the two kinds of row are never
        // exchanged when they are used again.
        var taken = PoolWrapper.GetItem<TeamMemberListItem>(isMe ? OwnRowPool : RowPool, tableView.Content);
        if (taken.HasError())
            return null;
        taken.Data.Scaled(1).SetData(index, member, isMe);
        return taken.Data.gameObject;
    }

    /// <summary>For the template of the team's page.</summary>
    public static TeamMemberList Build(Component parent, float height)
    {
        var table = parent.Table(RowWidth + 24, height, spacing: 0);
        return table.With<TeamMemberList>(list => list.tableView = table);
    }
}
