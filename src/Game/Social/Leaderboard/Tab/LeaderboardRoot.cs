/*
 * Switches the page between the weekly derby and the fetched lists, and lets only the newest fetch
 * draw. Refresh and the clicks on a group or subgroup end in Redraw, which stores the choice and
 * then either shows the derby or starts UpdateList with a new token source. UpdateList hands its
 * answer to the table only while _cts still holds that source. Init comes before the first Refresh
 * and fetches nothing itself; Abandon empties the page but keeps the chosen group for the next
 * Refresh. Apart from this, a changed player or team name has the caches updated.
 */
using static Orbolo.LoadingStateIndicator;

namespace Orbolo.Leaderboard;

/// <summary>The lobby's page of rankings: the weekly derby, players and teams, in the world and at home.</summary>
public partial class LeaderboardRoot : CustomUIBehaviour, ILeaderboardGroupButtonListener
{
    [Bound] internal GameObject normalRoot = null!;
    [Bound] internal LeaderboardGroupButtonHandler groupBtnHandler = null!;
    [Bound] internal LeaderboardTableView leaderboard = null!;
    [Bound] internal LoadingStateIndicator stateIndicator = null!;
    [Bound] internal GameObject emptyNote = null!;
    [Bound(Optional = true)] internal WeeklyDerbyTab? weeklyTab;

    /// <summary>What stands above the lists, and above the derby. The derby shows its own again.</summary>
    [Bound] internal GameObject leaderboardTopUi = null!, weeklyDerbyTopUi = null!;

    /// <summary>Says that the list is the one that was saved before a maintenance.</summary>
    [Bound(Optional = true)] internal GameObject? serviceUnavailableNotice;
    [Bound(Optional = true)] internal Label? serviceUnavailableMessageTMP;

    internal List<Group> supportGroupTypes = [Group.Weekly, Group.Players, Group.Team];

    Group _groupType = Group.Weekly;
    SubGroup _subGroupType = SubGroup.Global;
    /// <summary>
    /// Null until the first event, so the first one that brings a name starts a cache update.
    /// </summary>
    string? _currentMyName, _currentTeamName;
    LoadingState _state;

    /// <summary>Belongs to the one fetch that counts.</summary>
    [NotCopied] CancellationTokenSource? _cts;

    public List<Group> SupportGroupTypes => supportGroupTypes;

    LoadingState State
    {
        set
        {
            // The same state set again does not reach the indicator: a Refresh during Loading
            // starts a new fetch but leaves the indicator as it is.
            if (_state == value)
                return;
            _state = value;
            OnChangeLeaderboardState(value);
        }
    }

    protected override void OnEnable() => TeamDBController.OnMyDataValueChanged.AddListener(OnTeamDBControllerOnMyDataValueChanged);

    protected override void OnDisable() => TeamDBController.OnMyDataValueChanged.RemoveListener(OnTeamDBControllerOnMyDataValueChanged);

    protected override void OnDestroy() => CtsHelper.TryRelease(ref _cts);

    public ZelqResult Init()
    {
        stateIndicator.Init();
        groupBtnHandler.Init(_groupType, _subGroupType, supportGroupTypes);
        leaderboard.Init();
        SetWeeklyActive(true);
        State = LoadingState.Loading;
        return ZelqResult.Success;
    }

    public ZelqResult Refresh(bool resetScrollPos) => Redraw(_groupType, _subGroupType, resetScrollPos);

    public ZelqResult Abandon()
    {
        leaderboard.Abandon();
        weeklyTab.Live()?.Hide();
        ShowServiceUnavailableNotice(false);
        SetWeeklyActive(false);
        State = LoadingState.None;
        return ZelqResult.Success;
    }

    public void OnClickGroupButton(Group group)
    {
        if (group == _groupType)
            return;
        if (group != Group.Weekly)
            weeklyDerbyTopUi.SetActive(false);
        leaderboardTopUi.SetActive(group != Group.Weekly);
        // The new group opens at Global, whatever subgroup the old one stood at.
        Redraw(group, SubGroup.Global, resetScrollPos: true);
    }

    public void OnClickSubGroupButton(SubGroup subGroup)
    {
        if (subGroup != _subGroupType)
            Redraw(_groupType, subGroup, resetScrollPos: true);
    }

    public void OnClickShowTeamBubble(string teamId) => ExternalFunctionsDelegate.ShowTeamInfoPopup(teamId);

    ZelqResult Redraw(Group groupType, SubGroup subGroupType, bool resetScrollPos)
    {
        _groupType = groupType;
        _subGroupType = subGroupType;
        // Must run before UpdateList, which gives up when the table is not active. Switching the
        // table on also attaches its cell callbacks in OnEnable.
        SetWeeklyActive(groupType == Group.Weekly);
        ShowServiceUnavailableNotice(false);
        emptyNote.SetActive(false);
        if (groupType == Group.Weekly)
        {
            CtsHelper.TryRelease(ref _cts);
            weeklyTab.Live()?.Show();
            // A dropped fetch returns without setting State, so Loading would stay on if it were
            // not ended here.
            State = LoadingState.Connected;
        }
        else
        {
            CtsHelper.ReAllocate(ref _cts);
            State = LoadingState.Loading;
            UpdateList(_cts!, resetScrollPos).Forget();
        }
        return ZelqResult.Success;
    }

    async Task<ZelqResult> UpdateList(CancellationTokenSource cancellationToken, bool resetScrollPos)
    {
        var list = await LeaderboardDataHelper.GetLeaderboardData(_groupType, _subGroupType, cancellationToken);
        // After the wait the page may be destroyed, switched off or waiting for another fetch. Two
        // quick clicks, Players and then Team, leave the second source in _cts, so the answer for
        // Players stops here. This also keeps _groupType below in step with the list.
        if (this == null || _cts != cancellationToken || leaderboard == null || !leaderboard.gameObject.ActiveInHierarchy)
            return ZelqResult.Success;
        ShowServiceUnavailableNotice(list is not null && TrovaneHelper.IsServiceUnavailable);
        // Null counts as no connection and clears the table; an empty list counts as connected and
        // brings up emptyNote. The pattern [] does not match null, so the two cases stay apart.
        State = list is null ? LoadingState.Disconnected : LoadingState.Connected;
        emptyNote.SetActive(list is []);
        if (list is null)
            leaderboard.Abandon();
        else
            leaderboard.SetData(_groupType, list, resetScrollPos);
        return ZelqResult.Success;
    }

    ZelqResult OnChangeLeaderboardState(LoadingState state) => stateIndicator.SetState(state);

    ZelqResult ShowServiceUnavailableNotice(bool isVisible)
    {
        // The notice is optional. Failure only says that there is none, and the callers here
        // ignore it.
        if (serviceUnavailableNotice == null)
            return ZelqResult.Failure;
        if (isVisible && serviceUnavailableMessageTMP != null)
            RtlTextHelper.SetText(serviceUnavailableMessageTMP, TrovaneHelper.GetServiceUnavailableCachedDataMessage());
        serviceUnavailableNotice.SetActive(isVisible);
        return ZelqResult.Success;
    }

    void SetWeeklyActive(bool on)
    {
        leaderboard.Live()?.gameObject.SetActive(!on);
        weeklyTab.Live()?.gameObject.SetActive(on);
    }

    void OnTeamDBControllerOnMyDataValueChanged(User user, Team team)
    {
        if (user.Name == _currentMyName && team.Name == _currentTeamName)
            return;
        _currentMyName = user.Name;
        _currentTeamName = team.Name;
        MarquelHelper.ReserveUpdateAllCaches().Forget();
    }
}
