/*
 * Keeps the cached battle data and the screen state in step with login, team, network and time.
 * InstallHooks subscribes the handlers before the first scene: login, socket and team events lead
 * to UpdateTeamAndEventDataAsync, a returning network to RefreshOnEntryAsync. Changed data
 * refreshes Fsm, and changes of data or state then reschedule the wait for the join deadline.
 * Initialized gates the refreshes, and static fields remember the last user, team, deadline and
 * battle phase, so that repeated events can be told from real changes.
 */
using static ZelqPlatform.ZoziDedude.Template.TeamBattleScreenState;

namespace ZelqPlatform.ZoziDedude.Template;

// What keeps data and screen state current: logins, the team, the network and the clock.
partial class TeamBattleHelper
{
    const float TeamDBWaitSeconds = 3;

    /// <summary>Whose battle the cache holds.</summary>
    static string? knownUserId;

    static string? lastKnownTeamId;
    /// <summary>
    /// No real count matches -1, so the first team event after a login is taken as a change.
    /// </summary>
    static int lastKnownMemberCount = -1;
    static CancellationTokenSource? joinCloseCts;
    static DateTime? scheduledJoinCloseAt;
    static bool? lastBattleOngoing;

    /// <summary>The last login succeeded.</summary>
    public static bool Initialized { get; private set; }

    public static bool IsWaitingToJoin(TeamBattleScreenState state) => state is NeedTeam or NotEnoughMember or NotJoined;

    public static async Task<int> RefreshOnEntryAsync(CancellationToken cancellation = default)
    {
        if (!Initialized)
            return ZelqConstants.Fail;
        TeamBattleRewardGrantJournal.RecoverIfPending();
        // Success also covers having fetched nothing: without a valid team database, offline, or
        // with the level not playable, the caller goes on with the cached data. Fail means that
        // there is no login.
        if (!TeamDBController.Instance.IsTeamDBValid)
            return ZelqConstants.Success;
        Fsm.Refresh(EventData);
        if (CanPlayTeamBattleLevel() && !TeamBattleApi.Offline)
            await EventDataHandler.UpdateAsync(cancellation);
        return ZelqConstants.Success;
    }

    public static async Task<int> UpdateTeamAndEventDataAsync(CancellationToken cancellation = default)
    {
        // The login can be through long before the team service starts.
        await Wait.Until(static () => Director.IsDirectorInit, cancellation);
        if (!await Deadline.Until(static () => Initialized && TeamDBController.Instance.IsTeamDBValid, TeamDBWaitSeconds, cancellation))
        {
            ZelqLogger.LogWarning(
                Log + "UpdateTeamAndEventDataAsync : the wait for the team service timed out, the next refresh will retry");
            return ZelqConstants.Fail;
        }
        await TeamDBController.Instance.UpdateMyInfoAsync();
        await EventDataHandler.UpdateAsync(cancellation);
        return ZelqConstants.Success;
    }

    /// <summary>The banner's countdown has run out.</summary>
    public static void OnBoundaryTimerFinished()
    {
        if (!Initialized || !TeamBattleFsm.IsRunning(State))
            return;
        ZelqLogger.Log(Log + "OnBoundaryTimerFinished : the season is over");
        EventDataHandler.UpdateAsync().Forget();
    }

    /// <summary>The order counts: the state is refreshed before the deadline is scheduled.</summary>
    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void InstallHooks()
    {
        EventDataHandler.OnChangedEventData += Fsm.Refresh;
        EventDataHandler.OnChangedEventData += static _ => ScheduleJoinCloseRefresh();
        // Hooked to both events because either can come alone: new data may move the deadline
        // within the same state, and the state may change on old data. When both fire, the second
        // call finds the deadline already scheduled and returns.
        Fsm.OnStateChanged += static _ => ScheduleJoinCloseRefresh();
        EventDataHandler.OnChangedEventData += static _ => TeamBattleTitleHelper.InvalidateIfSeasonChanged();
        Fsm.OnStateChanged += static _ => TeamBattleTitleHelper.NotifyGateChanged();
        Fsm.OnStateChanged += RefreshChatOnSeasonBoundary;
        TrovaneHelper.OnCompleteInit += OnCompleteTrovaneLogin;
        TrovaneHelper.OnCompleteSocialLogin += OnCompleteTrovaneLogin;
        TeamDBController.OnMyDataValueChanged.AddListener(OnMyTeamDataChanged);
        TeamDBController.OnSocketConnectedAction += OnSocketConnected;
        GlobalNetworkChecker.OnNetworkStateChanged += OnNetworkStateChanged;

        // A server on this machine may have answered the login before this hook ran.
        if (TrovaneHelper.IsReady)
            OnCompleteTrovaneLogin(LoginResult.Success, TrovaneHelper.LoggedInType);
    }

    static void OnCompleteTrovaneLogin(LoginResult loginResult, LoginBridge.TYPE loginType)
    {
        Initialized = loginResult is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin;
        if (Initialized)
        {
            // The first login of a run has no known user and keeps the cache; a change of user
            // expires it.
            if (knownUserId is not null && knownUserId != TrovaneHelper.UserId)
                EventData.ExpireCache();
            knownUserId = TrovaneHelper.UserId;
            UpdateTeamAndEventDataAsync().Forget();
        }
        else
            ZelqLogger.LogWarning($"{Log}OnCompleteTrovaneLogin : {loginResult} ({loginType})");
    }

    static void OnSocketConnected()
    {
        if (Initialized)
            UpdateTeamAndEventDataAsync().Forget();
    }

    static void OnNetworkStateChanged(bool reachable)
    {
        if (!Initialized)
            return;
        if (reachable)
            RefreshAfterOutageAsync().Forget();
        else
            Fsm.Refresh(EventData);
    }

    /// <summary>The team service hears of the network after the battle does.</summary>
    static async Task RefreshAfterOutageAsync()
    {
        // The outcome isn't checked, as RefreshOnEntryAsync tests the team database itself and
        // ends early if it still isn't valid.
        await Deadline.Until(static () => TeamDBController.Instance.IsTeamDBValid, TeamDBWaitSeconds);
        await RefreshOnEntryAsync();
    }

    static void OnMyTeamDataChanged(User user, Band.Team team)
    {
        var memberCount = Teammates?.Count ?? 0;
        var isOtherTeam = MyTeamId != lastKnownTeamId;
        // Reads as: not initialized, or same team and same count. Nothing is recorded on this
        // path, so a change seen before the login still counts at the next event.
        if (!Initialized || !isOtherTeam && memberCount == lastKnownMemberCount)
            return;
        lastKnownTeamId = MyTeamId;
        lastKnownMemberCount = memberCount;
        if (isOtherTeam)
            EventDataHandler.InvalidateParticipation();
        Fsm.Refresh(EventData);
        UpdateTeamAndEventDataAsync().Forget();
    }

    /// <summary>The chat shows the battle's start while it runs, and its result afterwards.</summary>
    static void RefreshChatOnSeasonBoundary(TeamBattleScreenState state)
    {
        var before = lastBattleOngoing;
        var ongoing = TeamBattleFsm.IsRunning(state);
        // Unknown and Offline say nothing about the season, so an outage between two running
        // states doesn't count as a boundary.
        if (state is Unknown or Offline || before == ongoing)
            return;
        lastBattleOngoing = ongoing;
        // The first known state is just remembered; a chat reload needs a change from true to
        // false or back.
        if (before is null || !HasTeam())
            return;
        ZelqLogger.Log($"{Log}RefreshChatOnSeasonBoundary : ongoing {ongoing}");
        TeamDBController.Instance.RequestAllChatLog();
    }

    /// <summary>The battle vanishes for a player whose team hasn't joined by the deadline.</summary>
    static void ScheduleJoinCloseRefresh()
    {
        var deadline = IsWaitingToJoin(State) ? EventData.CurrentOngoingEventInfo?.lastJoinTime : null;
        // A null deadline makes left null; the comparison below is then false, and the old wait is
        // cancelled without a new one. With a deadline 10 minutes off, a second call for the same
        // one returns at once and leaves the running wait alone.
        var left = deadline - ClientTime.GetClientTime();
        if (left > TimeSpan.Zero && scheduledJoinCloseAt == deadline)
            return;
        CancelJoinCloseRefresh();
        if (left is not { Ticks: > 0 } delay)
            return;
        scheduledJoinCloseAt = deadline;
        joinCloseCts = new();
        WaitJoinCloseAsync(delay, joinCloseCts.Token).Forget();
    }

    static void CancelJoinCloseRefresh()
    {
        // Both are reset together: a date left behind would make the next call for that deadline
        // return without starting a wait.
        CtsHelper.TryRelease(ref joinCloseCts);
        scheduledJoinCloseAt = null;
    }

    /// <summary>By the clock, which also runs while the game is in the background.</summary>
    [NonTryCatchable]
    static async Task WaitJoinCloseAsync(TimeSpan delay, CancellationToken cancellation)
    {
        var deadline = ClientTime.GetClientTime() + delay;
        while (ClientTime.GetClientTime() < deadline)
            await Wait.UnscaledSeconds(1, cancellation);
        ZelqLogger.Log(Log + "WaitJoinCloseAsync : joining has closed");
        Fsm.Refresh(EventData);
    }
}
