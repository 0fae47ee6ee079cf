/*
 * Keeps the player's own row in view: when his team or member row scrolls out of the list, a
 * pinned copy shows at the edge that it passed. RedrawStickyItems chooses and fills the copy for
 * the open tab, then calls RefreshStickyItems, which also runs on scrolling and only places,
 * scales and shades. Build sets up the tabs, the list, both copies and the bound fields that these
 * methods use.
 */
namespace ZelqPlatform.ZoziDedude.Template;

partial class TeamBattleLeaderboardHolder
{
    const float TopStickyDivideEaseY = 20, TabsHeight = 76, ShadeMargin = 10 + ListKit.PinnedFoot;

    [Bound] internal RectTransform topEdge = null!, bottomEdge = null!;
    [Bound] internal TeamBattleTeamListItem myTeamItem = null!;
    [Bound] internal TeamBattleLeaderboardPlayerItem myMemberItem = null!;

    /// <summary>Stands on the pinned member.</summary>
    [Bound] internal TeamBattleDivider stickyDivideLine = null!;

    /// <summary>Keeps the list from showing around a row that is pinned to the lower edge.</summary>
    [Bound] internal RectTransform shade = null!;

    /// <summary>How far the notice stands out above the pinned member.</summary>
    float NoticeHeight => !ShowsTeams && NeedsMyStateNotice ? stickyDivideLine.gameObject.rect.Size.Y - TopStickyDivideEaseY : 0;

    void OnScrolling(Vector2 position) => RefreshStickyItems();

    void RedrawStickyItems()
    {
        myTeamItem.SetShown(ShowsTeams && myTeamIdx >= 0);
        myMemberItem.SetShown(!ShowsTeams && myMemberIdx >= 0);
        // Being shown implies an index of 0 or more, so the list is not read at -1.
        if (myTeamItem.gameObject.ActiveSelf)
            Fill(myTeamItem, myTeamIdx, JoinedTeamList[myTeamIdx]);
        if (myMemberItem.gameObject.ActiveSelf)
            Fill(myMemberItem, MyTeamMemberList[myMemberIdx]);
        RefreshStickyItems();
    }

    /// <summary>The copy shows once the row itself is wholly out of view. It stays on, so that a name keeps its decoration.</summary>
    void RefreshStickyItems()
    {
        var (row, index) = ShowsTeams ? (myTeamItem.gameObject.rect, myTeamIdx) : (myMemberItem.gameObject.rect, myMemberIdx);
        var height = ListLayout.ItemHeight;
        // The tolerance of one row height holds the copy back until the row has gone completely.
        // An index below 0 means that the player has no row, hence no edge.
        var edge = index < 0 ? ListEdge.None : tableView.EdgePassedBy(ToCellIndex(index), height, tolerance: height);
        row.LocalScale = edge == ListEdge.None ? Vector3.Zero : Vector3.One;
        row.PinTo(edge, topEdge, bottomEdge);
        // At the top the row moves down to make room for the notice above it: with the built
        // divider height of 60 that is 60 - 20 = 40. The shift is relative, so it relies on PinTo
        // having just placed the row.
        if (edge == ListEdge.Top)
            row.LocalPosition -= new Vector3(0, NoticeHeight, 0);
        shade.SetShown(edge == ListEdge.Bottom);
        shade.AnchoredPosition = new(0, height + NoticeHeight + ShadeMargin);
    }

    /// <summary>For templates: the tabs and the list, filling their parent.</summary>
    internal static TeamBattleLeaderboardHolder Build(Component parent)
    {
        var holder = parent.Rect("Standings").Fill().Add<TeamBattleLeaderboardHolder>();
        holder.tabHandler = holder.Add<TeamBattleTabHandler>();
        var tabs = holder.tabHandler.tabs = holder.Segments(ListLayout.ItemWidth, 0, 32, "Teams", "Members");
        tabs[0].RedDotFor<TeamBattleTeamRewardBadgeInitializer>();
        tabs[1].RedDotFor<TeamBattleContributionRewardBadgeInitializer>();

        var list = holder.Rect("List").Fill(top: TabsHeight).RankList();
        holder.tableView = list.Table;
        holder.topEdge = list.Top;
        holder.bottomEdge = list.Bottom;
        holder.shade = list.Shade.rect;
        holder.divideLine = TeamBattleDivider.Build(list.Table.Content!);
        // The copies start inactive until RedrawStickyItems finds a row of the player's for the
        // open tab. The templates must be registered by then, since the result of Get is used
        // without a null test.
        holder.myTeamItem = Templates.Get(nameof(TeamBattleTeamListItem))!.Create<TeamBattleTeamListItem>(list.Bottom, active: false);
        holder.myMemberItem = Templates.Get(TeamBattleLeaderboardPlayerItem.PoolName)!.Create<TeamBattleLeaderboardPlayerItem>(
            list.Bottom, false);
        // A child of the member copy, so it moves and vanishes with it and has to be built after
        // it.
        holder.stickyDivideLine = TeamBattleDivider.Build(holder.myMemberItem).Sized(ListLayout.ItemWidth, 60)
            .At(0, 18, ChildAlign.UpperCentre);
        return holder;
    }
}
