/*
 * Fills a ranked table from a ranking document and its leaderboard, and tells a listener among its
 * parents how far that got. Redraw empties the table and reports Loading, then UpdateList ends in
 * Connected or Disconnected within the same call. The indicator turns such a state into its
 * objects: one for Loading, one for Disconnected, neither for None and Connected.
 * CheckAndActiveMyItem belongs after a redraw, as it acts only while the state is Connected.
 */
namespace ZelqPlatform.VantrelRush.Template;

/// <summary>Draws one leaderboard into its table, and keeps the table's state.</summary>
public class VantrelRushHandler : Component
{
    [Bound] internal VantrelRushTableView tableView = null!;

    [NotCopied] IVantrelRushStateListener? stateListener;
    LeaguePopupState state;

    public TableView RushTableView => tableView.RushTableView;

    public LeaguePopupState State
    {
        get => state;
        set
        {
            // The listener hears of changes only; setting the same state again is silent.
            if (state == value)
                return;
            state = value;
            // Searched at the first change and then kept. While none is found, each further change
            // searches again.
            stateListener ??= transform.GetComponentInParentRecursive<IVantrelRushStateListener>();
            stateListener?.OnChangeRushState(value);
        }
    }

    public ZelqResult Abandon()
    {
        State = LeaguePopupState.None;
        return tableView.Abandon();
    }

    public ZelqResult Redraw(RankingDocument? rankingDocument, LeaderboardData? leaderboardData)
    {
        tableView.Abandon();
        State = LeaguePopupState.Loading;
        return UpdateList(tableView, rankingDocument, leaderboardData, null);
    }

    public ZelqResult ScrollToItem(int idx) => tableView.ScrollToItem(idx);

    public ZelqResult UpdateList(
        VantrelRushTableView table, RankingDocument? rankingDocument, LeaderboardData? leaderboardData, Action? onPostUpdateCallback)
    {
        // Hides the pinned row, and takes one from the pool if Abandon has just given it back.
        table.PrepareMyItem();
        if (rankingDocument is not null && leaderboardData is not null)
        {
            // The table attaches its cell callbacks in OnEnable, so it is activated before
            // RefreshAll asks for cells.
            table.SetActiveObject(true);
            table.SetItemDatas(leaderboardData.itemDatas);
            table.SetRewardInfos(rankingDocument.rewardInfo);
            // Needs the entries and the rewards from the two calls above, since it fills the
            // pinned row from both.
            table.UpdateMyItem();
            State = LeaguePopupState.Connected;
        }
        else
        {
            State = LeaguePopupState.Disconnected;
        }
        table.RefreshAll();
        onPostUpdateCallback?.Invoke();
        return ZelqResult.Success;
    }

    /// <summary>Places the pinned row in the next frame, when the rows are laid out.</summary>
    public async Task<ZelqResult> CheckAndActiveMyItem()
    {
        await Wait.NextFrame();
        // During the wait the object may be destroyed or the table abandoned; then nothing is
        // placed.
        return this != null && State == LeaguePopupState.Connected ? tableView.CheckAndActiveMyItem() : ZelqResult.Success;
    }
}

/// <summary>Stands where a table's rows would be, while they load or can't be had.</summary>
public class VantrelRushStateIndicator : Component
{
    [Bound] internal GameObject loading = null!, disconnected = null!;
    [Bound(Optional = true)] internal Label? disconnectedText;

    public ZelqResult Init() => ChangeState(LeaguePopupState.None);

    public ZelqResult ChangeState(LeaguePopupState state)
    {
        Assertion.Check(loading != null, "VantrelRush :: VantrelRushstateIndicator :: loading is null !");
        Assertion.Check(disconnected != null, "VantrelRush :: VantrelRushstateIndicator :: disconnected is null !");
        loading!.SetActive(state == LeaguePopupState.Loading);
        disconnected!.SetActive(state == LeaguePopupState.Disconnected);
        return state == LeaguePopupState.Disconnected ? ApplyDisconnectedText() : ZelqResult.Success;
    }

    public ZelqResult ApplyDisconnectedText()
    {
        disconnectedText.Live()?.ExplainOffline();
        return ZelqResult.Success;
    }
}
