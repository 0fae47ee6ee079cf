/*
 * Draws the weekly derby as one of three faces, chosen by the state of WeeklyDerbyManager: an
 * invitation, the rows of a group, or the reward of an ended week. Show subscribes to the manager,
 * draws what it holds already and asks for a refresh, whose events lead back to Render. Disabling
 * or destroying the banner ends the subscription, so Show has to be called again afterwards.
 * Joining and claiming wait for the manager under a screen lock, and report a failure with a
 * toast.
 */
namespace Orbolo.VantrelWeekly;

/// <summary>The derby under the popup of a cleared level: the invitation, the group, or the last week's reward.</summary>
public class WeeklyDerbyClearBanner : CustomUIBehaviour
{
    const string CongratsKey = "Congratulations!\n{0} Place in Weekly Derby!";

    [Bound] internal GameObject rootNotJoined = null!, rootParticipating = null!, rootEndedRanked = null!;
    [Bound] internal GameObject beforeClaim = null!, afterClaim = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal TableView tableView = null!;
    [Bound] internal Label congratsText = null!;
    [Bound] internal WeeklyDerbyItem lastRewardItem = null!;
    [Bound] internal WeeklyDerbyRewardView rewardView = null!;
    [Bound] internal WeeklyDerbyRewardFx rewardFx = null!;

    /// <summary>
    /// Build replaces this with the size of a WeeklyDerbyItem. The spacers take their height from
    /// it.
    /// </summary>
    internal Vector2 cellSize = new(180, 120);

    /// <summary>The width of an empty cell before the first player and after the last; 0 for none.</summary>
    internal float leadingSpace;

    [NotCopied] List<WeeklyDerbyEntry> _rows = [];
    /// <summary>
    /// Made at first use and kept by the banner, outside the pool that the player cells come from.
    /// </summary>
    [NotCopied] GameObject? _spacer, _trailingSpacer;
    /// <summary>
    /// Switches the reward face from the Claim button to the congratulation.
    /// </summary>
    bool _claimed;

    /// <summary>A finished week was drawn: it counts as seen when the banner goes.</summary>
    bool _endedResultShown;

    static WeeklyDerbyManager Derby => WeeklyDerbyManager.Instance;

    /// <summary>The cell of the first player: 1 behind a spacer.</summary>
    int FirstRowCell => leadingSpace > 0 && _rows.Count > 0 ? 1 : 0;

    protected override void OnCreate()
    {
        timer.onTimerEnd.Add(OnSeasonCountdownEnded);
        // With 10 players and a leading space there are 12 cells: 0 and 11 are spacers, 1 to 10
        // are players. Without players there are no spacers either, so the table is empty.
        tableView.Attach(
            () => _rows.Count + 2 * FirstRowCell,
            index => IsSpacer(index) ? cellSize with { X = leadingSpace } : cellSize,
            GetCell,
            ReleaseCell);
    }

    protected override void OnDisable()
    {
        Unsubscribe();
        if (_endedResultShown)
            Derby.MarkLastResultViewedAsync().Forget();
        // Cleared so that disabling again without a new Show doesn't mark the result a second
        // time.
        _endedResultShown = false;
    }

    protected override void OnDestroy() => Unsubscribe();

    public void Show()
    {
        _claimed = _endedResultShown = false;
        // Keeps a second Show without a disable between from subscribing twice, which would draw
        // twice for each event.
        Unsubscribe();
        Derby.Fsm.OnStateChanged += Render;
        Derby.OnRankingRefreshed += Redraw;
        Redraw();
        Derby.RefreshAsync().Forget();
    }

    /// <summary>
    /// The countdown draws nothing itself. It asks the manager for the state, and a change comes
    /// back through OnStateChanged.
    /// </summary>
    public void OnSeasonCountdownEnded() => Derby.RefreshStateAsync(forceFull: true).Forget();

    void Unsubscribe()
    {
        // Removing a handler that isn't subscribed does nothing, so this may run before the first
        // Show and again on destruction.
        Derby.Fsm.OnStateChanged -= Render;
        Derby.OnRankingRefreshed -= Redraw;
    }

    void Redraw() => Render(Derby.Fsm.State);

    void Render(WeeklyDerbyState state)
    {
        if (this == null)
            return;
        var isRunning = state == WeeklyDerbyState.Participating;
        var hasReward = state == WeeklyDerbyState.EndedUnclaimedRanked;
        // Stays set once an ended state was drawn, even if the state moves on during the same
        // showing.
        _endedResultShown |= state.IsEnded();
        // The congratulation lasts only while the state is EndedUnclaimedRanked. Any other state
        // drops it, so that the next reward starts with its Claim button.
        _claimed &= hasReward;
        rootNotJoined.SetActive(state == WeeklyDerbyState.UnlockedNotJoined);
        // A week that ended without a rank shares the group's face. It shows the last week's rows,
        // or the current ones if there is no last week, and doesn't scroll to the player.
        rootParticipating.SetActive(isRunning || state == WeeklyDerbyState.EndedUnclaimedUnranked);
        rootEndedRanked.SetActive(hasReward);
        ApplyTimer(state);

        // Drawing the invitation is enough to dismiss the badge; the player needn't press Join.
        if (rootNotJoined.ActiveSelf)
            Derby.DismissOpenBadge();
        else if (hasReward)
            DrawReward();
        else if (rootParticipating.ActiveSelf)
            BuildRows(isRunning ? Derby.Current : Derby.Last ?? Derby.Current, focusesMe: isRunning);
    }

    void ApplyTimer(WeeklyDerbyState state)
    {
        // Hidden first, so that a state without a countdown doesn't keep the one drawn before.
        timer.SetShown(false);
        if (state == WeeklyDerbyState.Participating || state.IsEnded())
            timer.ShowWeek(Derby.Current?.rankingData?.endTime, state.IsEnded());
    }

    [FailureValue(Neutral.Empty)]
    static List<RewardInfo> MyRewardInfos() =>
        WeeklyDerbyManager.RewardsOf(Derby.MyLastRank, VantrelCommon.RowOf(Derby.Last?.rankingData?.rewardInfo, Derby.MyLastRank));

    void DrawReward()
    {
        var rank = Derby.MyLastRank;
        beforeClaim.SetActive(!_claimed);
        afterClaim.SetActive(_claimed);
        congratsText.Write(CongratsKey, LocalizationUtility.GetOrdinalText(rank));
        // The reward and the entry belong to the face before the claim, which is hidden now.
        if (_claimed)
            return;
        rewardView.SetReward(rank, MyRewardInfos());
        lastRewardItem.SetData(rank, WeeklyDerbyManager.MyEntryIn(Derby.Last), isMe: false);
    }

    void BuildRows(VantrelWeeklyRankingAndGroupData? week, bool focusesMe)
    {
        _rows = WeeklyDerbyEntry.BuildSorted(week?.groupData?.leaderboard, TrovaneHelper.UserId);
        // Comes before the focus, because it resets the scroll position.
        tableView.RefreshAll(resetPos: true);
        // FindIndex gives -1 for a player who isn't in the list, and then nothing is focused.
        // Behind a spacer, row 3 is cell 4.
        if (focusesMe && _rows.FindIndex(static row => row.IsMe) is >= 0 and var mine)
            tableView.FocusItem(FirstRowCell + mine, posRate: .5f);
    }

    bool IsSpacer(int index) => index < FirstRowCell || index >= FirstRowCell + _rows.Count;

    GameObject? GetCell(int index)
    {
        // Index 0 can only be the leading spacer: the trailing one needs at least one player
        // before it, so its index is 2 or more.
        if (IsSpacer(index))
            return index == 0 ? ShowSpacer(ref _spacer, "LeadingSpacer") : ShowSpacer(ref _trailingSpacer, "TrailingSpacer");
        var row = index - FirstRowCell;
        var cell = PoolWrapper.GetItem<WeeklyDerbyItem>(nameof(WeeklyDerbyItem), tableView.Content).Data;
        // The rank is the place in the sorted list, counted from 1: behind a spacer, cell 1 is row
        // 0 with rank 1. If the pool yields no row, the cell stays null.
        cell.Live()?.SetData(row + 1, _rows[row].Data, _rows[row].IsMe);
        return cell.Live()?.gameObject;
    }

    GameObject ShowSpacer(ref GameObject? spacer, string name)
    {
        // The field is passed by reference so that it keeps the new object. One that was destroyed
        // is replaced.
        spacer = spacer.Live() ?? GameObject.Rect(name, tableView.Content);
        spacer.rect.Sized(leadingSpace, cellSize.Y).Scaled(1);
        spacer.SetActive(true);
        return spacer;
    }

    void ReleaseCell(GameObject cell)
    {
        // Spacers never came from the pool, so they are only switched off and wait for their next
        // use.
        if (cell == _spacer || cell == _trailingSpacer)
            cell.SetActive(false);
        else
            PoolWrapper.Abandon(cell);
    }

    void OnClickJoin() => JoinAsync().Forget();

    void OnClickClaim() => ClaimAsync().Forget();

    [SkipExecTimeCheck]
    async Task JoinAsync()
    {
        if (Contests.IsInMaintenance())
            return;
        using var _ = new ScreenMultiLock("Loading...");
        // Success draws nothing here; the group appears when the manager's events call Render.
        if (!await Derby.JoinAsync())
            WeeklyDerbyLook.ShowNetworkToast();
    }

    [SkipExecTimeCheck]
    async Task ClaimAsync()
    {
        if (Contests.IsInMaintenance())
            return;
        ClaimResult claim;
        // This lock ends with the answer, before an animation starts.
        using (new ScreenMultiLock("Loading..."))
            claim = await Derby.ClaimRewardsAsync();
        // The banner may have been closed or destroyed during the wait. Then only the display of
        // the claim is skipped.
        if (this == null || !IsActiveAndEnabled)
            return;
        if (!claim.Success)
            WeeklyDerbyLook.ShowNetworkToast();
        else if (WeeklyDerbyRewardFx.UsesChest(Derby.MyLastRank, claim.Rewards))
            await rewardFx.PlayClaimAsync(Derby.MyLastRank, claim.Rewards);
        else
        {
            using var _ = new ScreenMultiLock(enableCurtain: false, "");
            await rewardView.PlayClaimFloatAsync();
        }
        // Checked again, because the animation is awaited too.
        if (this == null || !IsActiveAndEnabled)
            return;
        // Set after the animation, so that the reward view isn't swapped for the congratulation
        // while it plays. After a failure it stays false, and the Claim button remains for another
        // try.
        _claimed = claim.Success;
        Redraw();
    }

    [Template(nameof(WeeklyDerbyClearBanner))]
    static GameObject Build()
    {
        var banner = GameObject.Rect(nameof(WeeklyDerbyClearBanner)).rect.Sized(600, 190).Add<WeeklyDerbyClearBanner>();
        var invitation = Face("Invitation");
        banner.rootNotJoined = invitation.gameObject;
        invitation.Icon(WeeklyDerbyLook.Look.Hero, 120).At(-214, -4);
        invitation.Label("Win levels and race your group to the top!", TextLook.Body with { Size = 24 }, 250, lines: 3).At(-16, -4);
        invitation.Button("Join", Tone.Green, 150, 76).At(200, -4).OnClick(banner.OnClickJoin);

        var group = Face("Group");
        banner.rootParticipating = group.gameObject;
        banner.tableView = group.Table(560, WeeklyDerbyItem.Height).At(0, -6);
        // Anchored and pivoted at its left edge, to suit a list that runs sideways.
        banner.tableView.Content!.Pivot(0, .5f).At(0, 0, ChildAlign.MiddleLeft);
        banner.tableView.spacing = new(6, 0);
        banner.cellSize = new(WeeklyDerbyItem.Width, WeeklyDerbyItem.Height);
        // Any value above 0 turns on the spacer cells at both ends.
        banner.leadingSpace = 4;
        banner.tableView.Horizontal = true;
        banner.tableView.Vertical = false;

        var ended = Face("Ended");
        banner.rootEndedRanked = ended.gameObject;
        var before = ended.Rect("Before").At(0, -6);
        banner.lastRewardItem = WeeklyDerbyItem.AddTo(before.Card(WeeklyDerbyItem.Width, WeeklyDerbyItem.Height).At(-210, 0));
        banner.rewardView = WeeklyDerbyRewardView.Build(before, 116).At(-20, 0);
        // The effect works on the reward view, so that has to be built first.
        banner.rewardFx = banner.With<WeeklyDerbyRewardFx>(fx => fx.rewardView = banner.rewardView);
        before.Button("Claim", Tone.Green, 170, 76).At(190, 0).OnClick(banner.OnClickClaim);
        banner.congratsText = ended.Label("", TextLook.Heading, 540, lines: 2).At(0, -4);
        banner.beforeClaim = before.gameObject;
        // The label's own object serves as the whole face after the claim.
        banner.afterClaim = banner.congratsText.gameObject;

        banner.timer = banner.Countdown().At(190, 92).Scaled(.85f).Off();
        return banner.gameObject;

        // Each face has the banner's size and its own title badge, and starts switched off until
        // Render picks it.
        Image Face(string name)
        {
            var panel = banner.Panel(600, 190).Named(name).Off();
            panel.Box("badge_alert", 236, 40).At(-150, 92).Words(WeeklyDerbyLook.Look.Title, 25, WeeklyDerbyLook.Look.Key, 210);
            return panel;
        }
    }
}
