/*
 * Decides where the event stands for the player and holds the two answers it rests on: State for
 * the event and Progress for the team's chest. UpdateBandChestManagerState asks for the event
 * first, and loads the chest only for a player with the level and a team when no finished event
 * waits. Each server query goes through Query, which gives up after QuerySeconds or on
 * CancelAllNetworkOperations. A loaded chest also sets off the payment of claims whose answer was
 * lost. Progress is empty until a load succeeds, so methods that read its goals need one first.
 */
using ZelqModule.TimeUtility;
using Connector = ZelqPlatform.BandChest.Server.ZelqBandchestServerConnector;

namespace ZelqPlatform.BandChest;

/// <summary>The team chest on this device: where the event stands for the player, and how full his team's chest is.</summary>
public sealed partial class BandChestManager : Singleton<BandChestManager>
{
    /// <summary>EndEvent: the chest is full and emptied. EventFinish: an event is over, and its rewards wait.</summary>
    public enum BandChestManagerState
    {
        Disconnected = -2, LowLevel = -1, Stable = 0, NoEvent = 1, NoTeam = 2, EndEvent = 3, EventFinish = 4, UnknownError = 5,
    }

    public const string LiveOpsEventId = "team_chest";
    public const string RootBadgePath = "EventTab/TeamChest", OpenBadgePath = RootBadgePath + "/Open",
        RewardBadgePath = RootBadgePath + "/Reward";
    public const int DefaultUnlockLevel = 23;

    const float QuerySeconds = 3;

    /// <summary>Points that haven't flown into the lobby's banner yet.</summary>
    public static int AddedPoint;

    /// <summary>
    /// The state as last decided, whatever the gate says; managerState is the one that reads as
    /// NoEvent while the feature is off.
    /// </summary>
    public BandChestManagerState currentManagerState = BandChestManagerState.NoEvent;

    /// <summary>An update has come to a conclusion.</summary>
    public bool init;

    public bool ShowBannerGainAnim;

    /// <summary>
    /// Until this is set, an empty team id may only mean that the team data hasn't come yet.
    /// </summary>
    bool isTeamDataUpdated;

    /// <summary>A slow answer never replaces that of a later query.</summary>
    int startedProgressQueries, newestStoredQuery;

    /// <summary>
    /// Replaced at each cancelling, since a cancelled source can't be used again.
    /// </summary>
    CancellationTokenSource ctsQueries = new();

    public BandChestManager() => TeamDBController.OnMyDataValueChanged.AddListener(OnTeamDataChanged);

    public static int ChestUnlockLevel => Gate.UnlockLevel;
    public int UnlockLevel => ChestUnlockLevel;
    public bool IsEnabled => Gate.IsEnabled;
    public BandChestManagerState managerState
    {
        get => IsEnabled ? currentManagerState : BandChestManagerState.NoEvent;
        set => currentManagerState = value;
    }

    /// <summary>The server hasn't said yet in this run whether the event goes on for the player, or can't now.</summary>
    public bool IsStateUnknown => PlayerInfo.HighestClearedLevelNumber >= UnlockLevel
        && (!init || managerState is BandChestManagerState.Disconnected or BandChestManagerState.UnknownError);

    public BandChestState State { get; private set; }
    public BandChestProgress Progress { get; private set; }

    static LiveOpsGateValue Gate => LiveOps.Gate(LiveOpsEventId, DefaultUnlockLevel);
    static string? MyTeamId => TeamDBController.Instance.MyData.TeamId;

    /// <summary>Asks the server, and decides the state anew.</summary>
    public async Task<BandChestManagerState> UpdateBandChestManagerState()
    {
        // Keeps the last state for when the gate opens again; the caller gets NoEvent from
        // Conclude.
        if (!IsEnabled)
            return Conclude(currentManagerState);
        if (!Reachability.IsOnline)
            return Conclude(BandChestManagerState.Disconnected);
        // Tries to reconnect only when an outage had cut the connection and is over.
        if (TrovaneHelper.IsDisconnectedByServiceUnavailable && !TrovaneHelper.IsServiceUnavailable)
            await ServerUnavailableNotice.TryReconnectAsync();
        // The query is sent only if the account is ready. A null answer doesn't match the pattern,
        // and counts as disconnected.
        if (!IsAccountReady() || await Query(Connector.GetOngoingAsync(default)) is not var (error, state))
            return Conclude(BandChestManagerState.Disconnected);
        if (error != Server.DBErrorCode.None)
            return Conclude(BandChestManagerState.UnknownError);
        // State isn't touched here and keeps the last known event.
        if (state.EventId is null)
            return Conclude(BandChestManagerState.NoEvent);

        SetState(state);
        // Comes before the level and team checks, so that rewards of a finished event are shown
        // also to a player who has left his team.
        if (state.HasNotTakenReward)
            return Conclude(BandChestManagerState.EventFinish);
        if (PlayerInfo.HighestClearedLevelNumber < UnlockLevel)
            return Conclude(BandChestManagerState.LowLevel);
        if (string.IsNullOrEmpty(MyTeamId))
            return ResolveTeamlessState(state.IsAlive);

        // Read before the load, so an event that ends while the chest is loading is still treated
        // as running.
        var isEventTime = !state.IsOver;
        // Null means no answer and leads to Disconnected; an error code is an answer and leads to
        // UnknownError.
        if (await LoadProgress(state.EventId) is not { } loadError)
            return Conclude(BandChestManagerState.Disconnected);
        if (loadError != Server.DBErrorCode.None)
            return Conclude(BandChestManagerState.UnknownError);
        CheckSeasonInfo();
        return ResolveJoinedState(isEventTime, state.IsAlive);
    }

    /// <summary>Loads the team's chest of an event, also of one that is over.</summary>
    public async Task<bool> SetTeamChestProgress(string? _eventId) =>
        IsEnabled && !string.IsNullOrWhiteSpace(_eventId) && !string.IsNullOrWhiteSpace(MyTeamId) && IsAccountReady("Trovane is not Ready")
        && await LoadProgress(_eventId) == Server.DBErrorCode.None;

    public ZelqResult CancelAllNetworkOperations()
    {
        // The new source is in place before the old one is cancelled, so queries started from then
        // on aren't called off with the rest.
        var running = ctsQueries;
        ctsQueries = new();
        running.Cancel();
        return ZelqResult.Success;
    }

    /// <summary>The goal that the team works on; one that was just reached exactly stays it.</summary>
    public int GetCurrentPublicRewardMaxIndex()
    {
        var goals = Progress.PublicRewards!;
        // With goals at 100, 250 and 500, a total of 250 gives index 1 because of the exact match,
        // and 260 gives index 2. Above 500 nothing is found, and the last goal stays.
        var index = goals.FindIndex(goal => !goal.DidAchieve || goal.GoalCount == Progress.TotalPoints);
        return index < 0 ? goals.Count - 1 : index;
    }

    public int GetCurrentPublicRewardMaxPoint() => Progress.GetGoalCount(GetCurrentPublicRewardMaxIndex());

    /// <summary>How much of the way from the last goal to the next one is done.</summary>
    public float GetCurrentPopupProgress()
    {
        // With goals at 100 and 250 and a total of 175, next is 1 and the result is 75 / 150 =
        // 0.5. Before the first goal GetGoalCount(-1) gives 0, so that stretch starts from zero.
        var next = Math.Max(0, Progress.PublicRewards!.FindIndex(static goal => !goal.DidAchieve));
        var before = Progress.GetGoalCount(next - 1);
        return (float)(Progress.TotalPoints - before) / (Progress.GetGoalCount(next) - before);
    }

    /// <summary>
    /// During maintenance a failure is expected, and is logged without a warning.
    /// </summary>
    internal static void WarnUnlessInMaintenance(string text, string? inMaintenance = null)
    {
        if (TrovaneHelper.IsServiceUnavailable)
            ZelqLogger.Log(inMaintenance ?? text);
        else
            DebugWrapper.LogWarning(text);
    }

    static bool IsAccountReady(string warning = "Trovane is not ready")
    {
        if (!TrovaneHelper.IsReady)
            WarnUnlessInMaintenance(warning, "Trovane is not ready : service unavailable");
        return TrovaneHelper.IsReady;
    }

    void OnTeamDataChanged(User user, Team team) => isTeamDataUpdated = true;

    /// <summary>
    /// Returns managerState and not its argument, so a disabled feature yields NoEvent. Setting
    /// init ends the unknown state, unless the conclusion is Disconnected or UnknownError.
    /// </summary>
    BandChestManagerState Conclude(BandChestManagerState state)
    {
        currentManagerState = state;
        init = true;
        return managerState;
    }

    BandChestManagerState ResolveTeamlessState(bool isAlive)
    {
        // Doesn't go through Conclude: init stays as it was, and before a first conclusion the
        // state still counts as unknown, so that a later update can decide.
        if (!isTeamDataUpdated || !isAlive)
            return currentManagerState = BandChestManagerState.NoEvent;
        // Without a team there is no chest that the saved points could go to.
        DeleteSavedPoint();
        return Conclude(BandChestManagerState.NoTeam);
    }

    BandChestManagerState ResolveJoinedState(bool isEventTime, bool isAlive)
    {
        if (!isEventTime || !isAlive)
            return Conclude(BandChestManagerState.NoEvent);
        // A full chest with something left to claim stays Stable, so that the player can still
        // take it.
        if (Progress.DidAchieveAllTheGoals() && !Progress.HasClaimableReward())
        {
            DeleteSavedPoint();
            Delete(FirstUpdateKey, FirstShowKey);
            return Conclude(BandChestManagerState.EndEvent);
        }
        // Not awaited: the state doesn't wait for the upload of points left from earlier.
        UploadSavedPoint().Forget();
        return Conclude(BandChestManagerState.Stable);
    }

    void SetState(BandChestState newState)
    {
        // State is replaced only when CheckAssert returns false; the condition it gets is that the
        // new state has an event id.
        if (!DebugWrapper.CheckAssert(
            newState.HasData, static () => "BandChestManager :: SetState :: newState.EventId is null or empty or whitespace."))
            State = newState;
    }

    void SetProgress(BandChestProgress progress)
    {
        if (!DebugWrapper.CheckAssert(progress.HasData, static () => "BandChestManager :: SetProgress :: progress has no team."))
            Progress = progress;
    }

    /// <summary>Null when no answer came.</summary>
    [NonTryCatchable]
    async Task<Server.DBErrorCode?> LoadProgress(string eventId)
    {
        // Numbers are given at the start. If query 2 is stored first, the late answer to query 1
        // fails 1 > 2 and is dropped, though its caller still gets its error code.
        var query = ++startedProgressQueries;
        var reply = await Query(Connector.ClickBadgeAsync(new(eventId, MyTeamId)));
        if (reply is (Server.DBErrorCode.None, var progress) && query > newestStoredQuery)
        {
            newestStoredQuery = query;
            // The chest carries the id that was asked for, which receipts, claims and logs later
            // read from Progress.
            SetProgress(progress with { EventId = eventId });
            // A goal or rank that the chest shows as claimed, with a receipt still on the device,
            // is paid now.
            SorvanicHelper.AfterSync(PayUnansweredClaims).Forget();
        }
        return reply?.error;
    }

    /// <summary>Null when it took too long, or was called off.</summary>
    [NonTryCatchable]
    async Task<T?> Query<T>(Task<T> call) where T : struct
    {
        // Taken at the start, so a cancelling reaches this query even after ctsQueries has been
        // replaced.
        var token = ctsQueries.Token;
        await Deadline.Until(() => call.IsCompleted || token.IsCancellationRequested, QuerySeconds);
        // Only the waiting ends: the call isn't given the token and may still reach the server. A
        // call that failed also yields null, and Result can't block, as the call is complete.
        return call.IsCompletedSuccessfully ? call.Result : null;
    }
}
