/*
 * Draws the standings as one table that switches between the teams and the members of the player's
 * team. SetData stores the data and finds the player's own indexes but draws nothing, so SelectTab
 * or Redraw has to follow. A redraw first settles where the divider sits, then has the table ask
 * back for the count, size and content of its cells. The divider takes up a cell of its own, so
 * cell and data indexes differ below it and are converted by ToCellIndex and ToDataIndex. Init
 * connects the callbacks and Abandon releases them.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The teams of the group, or the members of the player's team. His own row is pinned to the edge that it has passed.</summary>
public partial class TeamBattleLeaderboardHolder : Component, ILeaderboardItemClickListener
{
    const float ScrollDuration = .3f, FocusSeconds = .5f;

    [Bound] internal TeamBattleTabHandler tabHandler = null!;
    [Bound] internal TableView tableView = null!;
    [Bound] internal TeamBattleDivider divideLine = null!;

    [NotCopied] public Action<TeamInfo, Vector3, bool>? OnClickTeamItem;
    [NotCopied] public Action<MemberInfo, Vector3, bool>? OnClickMemberItem;
    [NotCopied] public Action<TeamBattleTabNodeType>? OnClickTabNode;
    [NotCopied] public Action<Vector3, bool>? OnClickReward;

    [NotCopied] TeamBattleEventData? CachedEventData;
    [NotCopied] List<TeamInfo> JoinedTeamList = [];
    [NotCopied] List<MemberInfo> MyTeamMemberList = [];

    /// <summary>The tab that the list draws.</summary>
    TeamBattleTabNodeType currentTabNodeType;

    /// <summary>
    /// -1 stands for none in these three. divideLineIdx is a cell index, while the other two are
    /// data indexes and need ToCellIndex before they reach the table.
    /// </summary>
    int divideLineIdx = -1, myTeamIdx = -1, myMemberIdx = -1;

    public TeamBattleTabNodeType CurrentTabNodeType => tabHandler.currentTabNodeType;

    public bool IsMeBanned => !IsSeasonEnded && CachedEventData?.MyInfo is { canParticipate: false };
    /// <summary>
    /// Without cached data both flags are false, since null matches no property pattern. The end of
    /// the season lifts the ban notice, but not the one for a player below 1 point.
    /// </summary>
    public bool NeedsMyStateNotice => IsMeBanned || CachedEventData?.MyInfo is { point: < 1 };

    static bool IsSeasonEnded => TeamBattleFsm.IsEnded(TeamBattleHelper.State);

    bool ShowsTeams => currentTabNodeType == TeamBattleTabNodeType.Team;

    public void Init()
    {
        tabHandler.OnClickTab = OnClickTopNode;
        tableView.Attach(GetTableViewTotalCellItemCount, GetTableViewCellItemSize, GetTableViewCellItem, OnReleaseTableViewCellItem);
        tableView.OnScrolling += OnScrolling;
    }

    public void Abandon()
    {
        tabHandler.OnClickTab = null;
        tableView.ClearAllCells();
        tableView.Detach();
        tableView.OnScrolling -= OnScrolling;
        OnClickTeamItem = null;
        OnClickMemberItem = null;
        OnClickTabNode = null;
        OnClickReward = null;
    }

    /// <summary>Members without points come last; else the server's order stands.</summary>
    public void SetData(TeamBattleEventData? eventData)
    {
        if (eventData is null)
            return;
        CachedEventData = eventData;
        JoinedTeamList = [.. eventData.JoinedTeams ?? []];
        // OrderBy is stable and sorts false before true: points 0, 50, 0, 20 become 50, 20, 0, 0.
        // UpdateDivideLines relies on this, as it looks for the first member without points and
        // takes the rest to be below the line.
        MyTeamMemberList = [.. (eventData.MyTeamMembers ?? []).OrderBy(static member => member.point < 1)];
        // Rank 3 gives index 2, which presumes that the teams arrive in rank order without gaps.
        // No team or rank 0 gives -1.
        myTeamIdx = (eventData.MyTeamInfo?.rank ?? 0) - 1;
        myMemberIdx = MyTeamMemberList.FindIndex(static member => TeamBattleHelper.IsMyUserId(member.userId));
    }

    public void Redraw() => Redraw(fromTheStart: false);

    public void SelectTab(TeamBattleTabNodeType tab)
    {
        tabHandler.SelectTabWithoutNotify(tab);
        currentTabNodeType = tab;
        Redraw(fromTheStart: true);
    }

    /// <summary>
    /// With the divider in cell 2, data 1 stays in cell 1 and data 2 moves to cell 3.
    /// </summary>
    public int ToCellIndex(int dataIdx) => divideLineIdx >= 0 && dataIdx >= divideLineIdx ? dataIdx + 1 : dataIdx;

    /// <summary>
    /// The inverse: cell 3 gives data 2 again. The divider's own cell has no data and would also
    /// give 2, so the caller has to test for it first.
    /// </summary>
    public int ToDataIndex(int cellIdx) => divideLineIdx >= 0 && cellIdx > divideLineIdx ? cellIdx - 1 : cellIdx;

    /// <summary>The first rows, as far as they are in view.</summary>
    public List<RectTransform> GetTopItems(int count) =>
        [.. Enumerable.Range(0, count + 4)
            .Where(cell => cell != divideLineIdx)
            .Select(tableView.GetListItem)
            .OfType<RectTransform>()
            .Take(count)];

    public void FocusMyItem(int dataIdx)
    {
        if (dataIdx >= 0)
            tableView.FocusItem(ToCellIndex(dataIdx), 0, ScrollDuration);
    }

    /// <summary>Scrolls to the top, where the rewarded members stand, and answers where the player's reward is.</summary>
    [SkipExecTimeCheck]
    public async Task<Vector3> FocusMyMemberRewardAsync(CancellationToken cancellationToken)
    {
        if (myMemberIdx < 0)
        {
            ZelqLogger.LogWarning("TeamBattleLeaderboardHolder :: FocusMyMemberRewardAsync : the player isn't listed");
            return Vector3.Zero;
        }
        tableView.FocusItem(0, 0, ScrollDuration);
        await Wait.Seconds(FocusSeconds, cancellationToken);
        var row = tableView.GetListItem(ToCellIndex(myMemberIdx)).Live();
        // A player too far down to have a row while the list stands at the top gets Vector3.Zero,
        // the same answer as one who isn't listed.
        return row == null ? Vector3.Zero : row.Get<TeamBattleLeaderboardPlayerItem>().Live()?.GetRewardPosition() ?? row.Position;
    }

    public void OnClickLeaderboardItem(LeaderboardItem item)
    {
        if (item is TeamBattleLeaderboardPlayerItem { Source: { } member } row)
            OnLeaderboardItemClicked(row, member);
    }

    public void OnClickMyLeaderboardItem(LeaderboardItem item) => FocusMyItem(myMemberIdx);

    void Redraw(bool fromTheStart)
    {
        UpdateDivideLines();
        tableView.RefreshAll(fromTheStart);
        RedrawStickyItems();
    }

    void UpdateDivideLines()
    {
        divideLine.ApplyDivideSkin(IsMeBanned);
        stickyDivideLine.ApplyDivideSkin(IsMeBanned);
        stickyDivideLine.SetShown(NeedsMyStateNotice);
        // Members: the divider goes before the first one without points, or is left out if there
        // is none. Teams: it can only stand on top, in cell 0, as a notice to the player himself.
        divideLineIdx = !ShowsTeams ? MyTeamMemberList.FindIndex(static member => member.point < 1) : NeedsMyStateNotice ? 0 : -1;
    }

    void OnClickTopNode(TeamBattleTabNodeType tab)
    {
        OnClickTabNode?.Invoke(tab);
        if (tab != currentTabNodeType)
            SelectTab(tab);
    }

    void OnLeaderboardItemClicked<T>(T row, object data) where T : Component, ITeamBattleBubbleAnchor
    {
        // A row in the upper half passes inverseY as true and gets the lower anchor. A row without
        // a live anchor uses its own position.
        var inverseY = tableView.IsInUpperHalf(row.transform.Position);
        var position = (row.GetBubbleAnchor(inverseY).Live() ?? row.transform).Position;
        if (data is TeamInfo team)
            OnClickTeamItem?.Invoke(team, position, inverseY);
        else if (data is MemberInfo member)
            OnClickMemberItem?.Invoke(member, position, inverseY);
    }

    void RaiseRewardBubble(Vector3 position) => OnClickReward?.Invoke(position, tableView.IsInUpperHalf(position));

    int GetTableViewTotalCellItemCount() => (ShowsTeams ? JoinedTeamList.Count : MyTeamMemberList.Count) + (divideLineIdx >= 0 ? 1 : 0);

    Vector2 GetTableViewCellItemSize(int cell) =>
        new(ListLayout.ItemWidth, (cell == divideLineIdx ? ListLayout.DivideLineHeight : ListLayout.ItemHeight) + ListLayout.CellGapY);

    GameObject? GetTableViewCellItem(int cell)
    {
        if (cell == divideLineIdx)
        {
            divideLine.SetShown(true);
            return divideLine.gameObject;
        }
        var index = ToDataIndex(cell);
        var poolName = ShowsTeams ? nameof(TeamBattleTeamListItem) : TeamBattleLeaderboardPlayerItem.PoolName;
        var row = PoolWrapper.GetItem(poolName, tableView.Content).Data!;
        row.transform.LocalScale = Vector3.One;
        if (ShowsTeams)
            Fill(row.Get<TeamBattleTeamListItem>()!, index, JoinedTeamList[index]);
        else
            Fill(row.Get<TeamBattleLeaderboardPlayerItem>()!, MyTeamMemberList[index]);
        return row;
    }

    void Fill(TeamBattleTeamListItem row, int index, TeamInfo team)
    {
        row.OnClicked = data => OnLeaderboardItemClicked(row, data);
        row.OnClickedMine = () => FocusMyItem(myTeamIdx);
        row.OnClickReward = RaiseRewardBubble;
        row.SetData(index, team);
    }

    /// <summary>
    /// Sets no click handler: a press on a member row arrives through OnClickLeaderboardItem, which
    /// reads the member back from Source.
    /// </summary>
    void Fill(TeamBattleLeaderboardPlayerItem row, MemberInfo member)
    {
        row.OnClickReward = RaiseRewardBubble;
        row.SetTeamBattleData(member);
    }

    void OnReleaseTableViewCellItem(GameObject row)
    {
        row.Get<TeamBattleLeaderboardElementBase>().Live()?.ClearEvents();
        // The divider is a single object that the holder keeps and shows again, so it must not go
        // to the pool with the rows.
        if (row == divideLine.gameObject)
            row.SetActive(false);
        else
            PoolWrapper.Abandon(row);
    }
}
