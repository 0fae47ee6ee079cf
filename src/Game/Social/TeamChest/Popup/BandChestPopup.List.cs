/*
 * Feeds the table of team members and keeps a copy of the player's own row at the edge when the
 * real one is scrolled away. ListUpdate sets the ranked members, the player's index and the
 * divider's index, which the table's callbacks then read. Rows and members differ by one below the
 * divider, so GetRow and CheckAndActiveStickyMyRankItem convert between them.
 */
namespace ZelqPlatform.BandChest;

// The members by their lanterns. A divider stands before those who have none, and the player's row stays in sight.
partial class BandChestPopup
{
    [Bound] internal TableView tableView = null!;
    [Bound] internal RectTransform divideLine = null!, myRankItemRoot = null!, myRankItemRootTop = null!;
    [Bound] internal BandChestUserListItem myRankItemSticky = null!;
    [Bound] internal GameObject shade = null!;
    [Bound] internal BandChestHoverBubble showTeamBubble = null!;

    [NotCopied] List<TeamChestMember> members = [];
    /// <summary>
    /// Both are -1 when there is none: no member without lanterns, or no row for the player.
    /// </summary>
    int divideLineIdx = -1, myIndex = -1;

    Vector2 RowSize => myRankItemSticky.gameObject.rect.SizeDelta;

    protected override void OnCreate()
    {
        base.OnCreate();
        tableView.Attach(
            () => members.Count + (divideLineIdx >= 0 ? 1 : 0),
            index => (index == divideLineIdx ? divideLine.SizeDelta : RowSize) + new Vector2(0, ListLayout.CellGapY),
            GetRow,
            ReleaseRow);
        tableView.OnScrolling += _ => CheckAndActiveStickyMyRankItem();
    }

    public void OnClickTeamMember(TeamMember member, Vector3 clickPos)
    {
        if (member.UserId != TeamDBController.Instance.MyData.UId)
            showTeamBubble.ShowWithData(clickPos, tableView.IsInUpperHalf(clickPos), member);
    }

    void ListUpdate(BandChestProgress progress)
    {
        members = progress.RankedMembers();
        myIndex = members.IndexOf(progress.Me!);
        // Takes the first member with zero points. This relies on RankedMembers putting them at
        // the end; with 9, 4, 0, 0 the divider's index is 2.
        divideLineIdx = members.FindIndex(static member => member.ContributedPointCount == 0);
        listRoot.SetActive(true);
        // The callbacks read the three fields above, so those must be set first.
        tableView.RefreshAll();
        UpdateMyItem();
    }

    /// <summary>The copy is filled even while it isn't needed: that notes the player's rank.</summary>
    void UpdateMyItem()
    {
        myRankItemSticky.SetShown(myIndex >= 0);
        if (myIndex >= 0)
            myRankItemSticky.SetData(myIndex, members[myIndex]);
        CheckAndActiveStickyMyRankItem();
    }

    GameObject? GetRow(int index)
    {
        if (index == divideLineIdx)
        {
            divideLine.SetShown(true);
            return divideLine.gameObject;
        }
        // With the divider at 2, row 1 is member 1, but row 3 is member 2.
        var rank = divideLineIdx >= 0 && index > divideLineIdx ? index - 1 : index;
        var row = PoolWrapper.GetItem<BandChestUserListItem>(nameof(BandChestUserListItem), tableView.Content).Data;
        row.Live()?.Scaled(1).SetData(rank, members[rank]);
        return row.Live()?.gameObject;
    }

    void ReleaseRow(GameObject row)
    {
        // There is one divider, not a pooled row, so it is just hidden until GetRow shows it
        // again.
        if (row == divideLine.gameObject)
            row.SetActive(false);
        else
            PoolWrapper.Abandon(row);
    }

    void CheckAndActiveStickyMyRankItem()
    {
        // The reverse of the step in GetRow: member 2 with the divider at 2 stands in row 3.
        var myRow = divideLineIdx >= 0 && myIndex >= divideLineIdx ? myIndex + 1 : myIndex;
        var edge = myIndex < 0 ? ListEdge.None : tableView.EdgePassedBy(myRow, RowSize.Y, tolerance: 1, topTolerance: RowSize.Y);
        // Read before SetShown changes it. The copy is refilled below only when it comes into
        // sight, not on each scroll.
        var wasShown = myRankItemSticky.gameObject.ActiveSelf;
        myRankItemSticky.SetShown(edge != ListEdge.None);
        myRankItemSticky.gameObject.rect.PinTo(edge, myRankItemRootTop, myRankItemRoot);
        shade.SetActive(edge == ListEdge.Bottom);
        if (!wasShown && edge != ListEdge.None)
            myRankItemSticky.SetData(myIndex, members[myIndex]);
    }
}
