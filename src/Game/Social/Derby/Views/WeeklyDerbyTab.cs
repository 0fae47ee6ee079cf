/*
 * Runs the weekly derby page: it shows the panel that fits the state, fills podium and list, and
 * carries out join, claim and continue. Show subscribes to the manager and Hide unsubscribes; in
 * between, state changes and refreshed rankings lead to Redraw, which calls Render and, if the
 * board is up, RebuildBoard. A finished week is closed by ResolveAsync: first the claim, if there
 * is one, then the slide to the next season. Awaits can outlive the tab, hence the checks of this
 * against null.
 */
using ZelqPlatform.VantrelWeekly;

namespace Orbolo.VantrelWeekly;

/// <summary>The derby's page of the leaderboard: a panel for each state, and the group on its podium and in its list.</summary>
public partial class WeeklyDerbyTab : CustomUIBehaviour, ILeaderboardItemClickListener
{
    /// <summary>
    /// GetCell asks the pool for these names and the row templates are registered under them, so
    /// both sides must keep to the same constants.
    /// </summary>
    const string PoolItem = "WeeklyDerbyLeaderboardItem", PoolItemMe = "WeeklyDerbyLeaderboardItem_Me";
    const string UnlockTextKey = "Clear level {0} to unlock\n<color=#ffe226>Weekly Derby!</color>";
    /// <summary>
    /// Has to match the number of steps on the podium, or places would be missing or shown twice.
    /// </summary>
    const int PodiumCount = 3;
    const float stickyBottomMargin = 19;

    /// <summary>The title, which the leaderboard hides for its other pages.</summary>
    [Bound] internal GameObject header = null!;

    [Bound] internal GameObject panelLocked = null!, panelNotJoined = null!, panelBoard = null!, panelOffline = null!,
        panelException = null!;
    [Bound] internal GameObject hero = null!;
    [Bound] internal Label lockedText = null!, _offlineMessageTMP = null!;
    [Bound] internal WeeklyDerbyRibbon ribbon = null!;
    [Bound] internal WeeklyDerbyLeaderboardRankerItemHolder rankerHolder = null!;
    [Bound] internal TableView tableView = null!;

    /// <summary>The copy of the player's row that stands at the foot while his own lies below it.</summary>
    [Bound] internal LeaderboardPlayerItem _myStickyItem = null!;

    [Bound] internal GameObject myStickyMask = null!;
    [Bound] internal WeeklyDerbyResultBottom resultBottom = null!;
    [Bound] internal WeeklyDerbyRewardFx rewardFx = null!;
    [Bound] internal WeeklyDerbyTransition transition = null!;
    [Bound] internal Rankings.HoverBubble hoverBubble = null!;

    /// <summary>From the fourth place on.</summary>
    [NotCopied] List<MarquelPlayerItemData> _rows = [];

    /// <summary>
    /// An index in _rows, not a place: 0 is the fourth. It is -1 when the player is on the podium
    /// or not in the group.
    /// </summary>
    int _myRowIndex = -1;

    /// <summary>The next week slides in; the page is drawn when that is through.</summary>
    bool _transitioning;

    /// <summary>A claim or a continue runs.</summary>
    bool _resolving;

    static WeeklyDerbyManager Derby => WeeklyDerbyManager.Instance;

    /// <summary>
    /// A finished week is read from Last, with Current as the fallback when there is no Last.
    /// </summary>
    static VantrelWeeklyRankingAndGroupData? BoardSource => Derby.Fsm.State.IsEnded() ? Derby.Last ?? Derby.Current : Derby.Current;

    protected override void OnCreate()
    {
        rankerHolder.OnItemProfileClicked = OnPodiumProfileClicked;
        resultBottom.OnClaimClicked = OnClaim;
        resultBottom.OnContinueClicked = OnContinue;
        // The count is read through the field at each call, since RebuildBoard puts a new list
        // there.
        tableView.Attach(
            () => _rows.Count,
            static _ => new(ListLayout.ItemWidth, ListLayout.ItemHeight + ListLayout.CellGapY),
            GetCell,
            PoolWrapper.Abandon);
        tableView.OnScrolling += _ => CheckStickyRow();
    }

    protected override void OnDisable() => Hide();

    public void Show()
    {
        header.SetActive(true);
        // Drops the handlers of an earlier Show, so that two calls in a row don't lead to double
        // redraws.
        Hide();
        Derby.Fsm.OnStateChanged += OnStateChanged;
        Derby.OnRankingRefreshed += Redraw;
        Derby.DismissOpenBadge();
        // Draws what is already known; what the refresh brings arrives later through the two
        // events.
        Redraw();
        Derby.RefreshAsync().Forget();
    }

    /// <summary>
    /// Ends the subscriptions and leaves the header as it is. It may run twice, as removing a
    /// handler that isn't there does nothing.
    /// </summary>
    public void Hide()
    {
        Derby.Fsm.OnStateChanged -= OnStateChanged;
        Derby.OnRankingRefreshed -= Redraw;
    }

    public void OnClickMyLeaderboardItem(LeaderboardItem item)
    {
        // A player on the podium has no row to scroll to.
        if (_myRowIndex >= 0)
            tableView.FocusItem(_myRowIndex, duration: 1);
    }

    public void OnClickLeaderboardItem(LeaderboardItem item) =>
        hoverBubble.ShowBeside(
            tableView, item.transform, item.commonHandler.viewTeamUpperPos, item.commonHandler.viewTeamLowerPos, item.Data);

    void OnPodiumProfileClicked(string userId, VantrelWeeklyLeaderboardData data, Transform anchor) =>
        hoverBubble.ShowWithData(anchor.Position, inverseY: true, WeeklyDerbyItemAdapter.ToMarquel(userId, data));

    void OnStateChanged(WeeklyDerbyState state) => Redraw();

    void Redraw()
    {
        // During the slide the callback in AdvanceWithTransition draws the new week itself; a
        // redraw from an event would show it at the wrong moment.
        if (this == null || _transitioning)
            return;
        Render(Derby.Fsm.State);
        if (panelBoard.ActiveSelf)
            RebuildBoard();
    }

    void Render(WeeklyDerbyState state)
    {
        panelLocked.SetActive(state == WeeklyDerbyState.Locked);
        panelNotJoined.SetActive(state == WeeklyDerbyState.UnlockedNotJoined);
        panelBoard.SetActive(state == WeeklyDerbyState.Participating || state.IsEnded());
        panelOffline.SetActive(state == WeeklyDerbyState.Offline);
        panelException.SetActive(state == WeeklyDerbyState.NoSchedule);
        // The opposite of the board, so it has to be set after panelBoard.
        hero.SetActive(!panelBoard.ActiveSelf);
        _offlineMessageTMP.ExplainOffline();
        lockedText.Write(UnlockTextKey, Derby.UnlockLevel);
        // The ribbon keeps the old week during the slide; the Render at the end of ResolveAsync,
        // with the flag cleared, brings it up to date.
        if (!_transitioning)
            ribbon.Apply(state, Derby.Current?.rankingData?.endTime);
        resultBottom.Apply(state);
    }

    void RebuildBoard()
    {
        var entries = WeeklyDerbyEntry.BuildSorted(BoardSource?.groupData?.leaderboard, TrovaneHelper.UserId);
        // Of ten entries three stay with the podium and seven become rows; a player in sixth place
        // gets the index 5 - 3 = 2. The ! relies on entries that have data.
        _rows = [.. entries.Skip(PodiumCount).Select(static entry => WeeklyDerbyItemAdapter.ToMarquel(entry.UserId, entry.Data)!)];
        // Found before RefreshAll, because GetCell picks the template by this index.
        _myRowIndex = _rows.FindIndex(static row => row.IsMe);
        rankerHolder.SetData(entries, BoardSource?.rankingData?.rewardInfo);
        tableView.RefreshAll(resetPos: true);
        if (_myRowIndex >= 0)
            _myStickyItem.SetData(_rows[_myRowIndex]);
        CheckStickyRow();
    }

    GameObject? GetCell(int index)
    {
        var row = PoolWrapper.GetItem<LeaderboardPlayerItem>(index == _myRowIndex ? PoolItemMe : PoolItem, tableView.Content).Data;
        // If the pool gives no living row, the table gets null.
        row.Live()?.SetData(_rows[index]);
        return row.Live()?.gameObject;
    }

    [CalledPerFrame]
    void CheckStickyRow()
    {
        // The copy appears when the player's row has passed the lower edge; when it has been
        // scrolled out at the top, there is none.
        var isShown = _myRowIndex >= 0 && tableView.EdgePassedBy(_myRowIndex, ListLayout.ItemHeight, stickyBottomMargin) == ListEdge.Bottom;
        _myStickyItem.SetActiveOnlyView(isShown);
        myStickyMask.SetActive(isShown);
    }

    void OnClickJoin() => JoinAsync().Forget();

    void OnClaim() => ResolveAsync(claims: true).Forget();

    void OnContinue() => ResolveAsync(claims: false).Forget();

    [SkipExecTimeCheck]
    static async Task JoinAsync()
    {
        if (Contests.IsInMaintenance())
            return;
        using var _ = Contests.Busy();
        // Only a failure is answered here; the panels change when the manager reports a new state.
        if (!await Derby.JoinAsync())
            WeeklyDerbyLook.ShowNetworkToast();
    }

    /// <summary>Closes the finished week, and goes on to the next.</summary>
    [SkipExecTimeCheck]
    async Task ResolveAsync(bool claims)
    {
        // A second click while a claim or a continue runs is dropped, so the week isn't closed
        // twice at once.
        if (_resolving || Contests.IsInMaintenance())
            return;
        _resolving = true;
        try
        {
            // && binds before ||: a failed claim brings the toast and skips the advance. A
            // successful claim, or a continue, goes on to the advance, and the toast comes if that
            // fails.
            if (claims && !await ClaimAsync() || !await AdvanceWithTransition())
                WeeklyDerbyLook.ShowNetworkToast();
        }
        finally
        {
            // Cleared after an exception too; otherwise the buttons would stay dead and Redraw
            // would return for good.
            _resolving = _transitioning = false;
        }
        // Brings back the ribbon and, if the state still asks for it, the result bar that was
        // hidden on the way.
        if (this != null)
            Render(Derby.Fsm.State);
    }

    [NonTryCatchable]
    async Task<bool> ClaimAsync()
    {
        ClaimResult claim;
        using (Contests.Busy())
            claim = await Derby.ClaimRewardsAsync();
        // If the tab was destroyed during the request, the claim's own result is returned and the
        // show is skipped.
        if (!claim.Success || this == null)
            return claim.Success;

        resultBottom.Hide();
        // Null when the player isn't on the podium; PlayClaimAsync then has no box to open.
        rewardFx.rewardView = rankerHolder.MyReward;
        if (WeeklyDerbyRewardFx.UsesChest(Derby.MyLastRank, claim.Rewards))
            await rewardFx.PlayClaimAsync(Derby.MyLastRank, claim.Rewards);
        else
        {
            // Held until the items have risen, as it is disposed at the end of this block.
            using var _ = new ScreenMultiLock(enableCurtain: false, "");
            await rankerHolder.PlayMeClaimFloatAsync();
        }
        return true;
    }

    [NonTryCatchable]
    async Task<bool> AdvanceWithTransition()
    {
        // Nothing is left to slide, and true keeps the toast away.
        if (this == null)
            return true;
        using var _ = new ScreenMultiLock(enableCurtain: false, "");
        // Set before the slide begins, since events may arrive while the advance inside it is
        // awaited.
        _transitioning = true;
        resultBottom.Hide();
        return await transition.PlayAsync(async () =>
        {
            // The steps are used again for the new week, so the box opened by the claim is shut
            // first.
            rewardFx.OnBeforeTabTransition();
            var hasAdvanced = await Derby.AdvanceToNextSeasonAsync();
            // Draws directly, because Redraw returns while _transitioning is set. Without an
            // advance the old board stays, and the false that is returned leads to the toast.
            if (hasAdvanced && this != null)
            {
                Render(Derby.Fsm.State);
                RebuildBoard();
            }
            return hasAdvanced;
        });
    }
}
