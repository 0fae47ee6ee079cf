/*
 * Keeps the running week, the last week and the derby's state in step with the service.
 * RefreshStateAsync leads to FetchAsync, which picks a full refresh, a light one of the group
 * alone, or none; EvaluateAndApply then turns the result into a state, badges and the
 * OnRankingRefreshed event. _refreshing guards the two weeks across awaits and is shared with
 * joining, so whoever sets it must clear it in a finally block. Data held before stays when a
 * request fails, unless the service says that no week is running.
 */
using ZelqPlatform.VantrelWeekly;
using static Orbolo.VantrelWeekly.WeeklyDerbyConstants;
using ErrorCode = ZelqPlatform.VantrelWeekly.ErrorCode;

namespace Orbolo.VantrelWeekly;

/// <summary>The derby on this device: this week and the last as the service gave them, and the state that follows from them.</summary>
public partial class WeeklyDerbyManager : Singleton<WeeklyDerbyManager>
{
    /// <summary>A refresh or a join holds the two weeks.</summary>
    bool _refreshing;

    bool _hasReward, _hasLastUnviewed;
    /// <summary>
    /// The earliest time makes the group count as stale until the first fetch.
    /// </summary>
    DateTime _groupFetchedAt = DateTime.MinValue;

    /// <summary>The weeks or the state may have changed.</summary>
    public event Action? OnRankingRefreshed;

    public WeeklyDerbyFsm Fsm { get; } = new();
    public VantrelWeeklyRankingAndGroupData? Current { get; private set; }
    public VantrelWeeklyRankingAndGroupData? Last { get; private set; }

    /// <summary>0 when he took no part.</summary>
    public int MyLastRank => MyRankOf(Last);

    public int UnlockLevel => Gate.UnlockLevel;
    public bool IsUnlocked => Gate.IsAvailable(PlayerInfo.HighestClearedLevelNumber);
    public bool IsOnline => Contests.IsConnected && VantrelWeeklyHelper.IsReady;

    /// <summary>The week that the player is to deal with next.</summary>
    public VantrelWeeklyRankingAndGroupData? LiveOpsCycleData =>
        (_hasLastUnviewed || _hasReward) && Last?.rankingData is not null ? Last : Current;

    static LiveOpsGateValue Gate => LiveOps.Gate(LiveOpsEventId, DefaultUnlockLevel);

    /// <summary>
    /// With an unlock level of 20 this holds from level 19 on, so the week can be fetched one level
    /// ahead.
    /// </summary>
    bool IsNearUnlock => PlayerInfo.HighestClearedLevelNumber >= UnlockLevel - 1;
    string? CurrentId => IdOf(Current);

    /// <summary>On whichever computer.</summary>
    bool IsEffectivelyJoined => MyEntryIn(Current) is not null;

    /// <summary>
    /// Without a running week, or with one whose end time has passed, the light refresh isn't
    /// enough, since it leaves the ranking data alone.
    /// </summary>
    bool NeedFullRefresh => Current?.rankingData is not { isAlive: true } week || DateTimeWrapper.NowUtc >= week.endTime;
    bool NeedGroupRefresh => (DateTimeWrapper.NowUtc - _groupFetchedAt).TotalSeconds >= DefaultGroupCacheTtlSeconds;

    public static int MyRankOf(VantrelWeeklyRankingAndGroupData? data) => MyEntryIn(data)?.rank ?? 0;

    public static int MyScoreOf(VantrelWeeklyRankingAndGroupData? data) => MyEntryIn(data)?.score ?? 0;

    public static VantrelWeeklyLeaderboardData? MyEntryIn(VantrelWeeklyRankingAndGroupData? data) =>
        data?.groupData?.leaderboard?.GetValueOrDefault(TrovaneHelper.UserId ?? "");

    public Task RefreshAsync() => RefreshStateAsync(forceFull: false);

    /// <summary>Asks the service for what is stale. While another refresh runs it ends at once.</summary>
    [SkipExecTimeCheck]
    public async Task RefreshStateAsync(bool forceFull)
    {
        // The call is dropped, not queued, so awaiting it doesn't promise fresh data.
        if (_refreshing)
            return;
        _refreshing = true;
        try
        {
            // After a failed fetch the state alone is set: badges stay as they are, and
            // OnRankingRefreshed isn't raised here.
            if (await FetchAsync(forceFull))
                EvaluateAndApply();
            else
                Fsm.Set(IsUnlocked ? WeeklyDerbyState.Offline : WeeklyDerbyState.Locked);
        }
        finally
        {
            _refreshing = false;
        }
    }

    public void DismissOpenBadge()
    {
        if (!IsUnlocked || CurrentId is not { } id)
            return;
        // The mark holds the week's id, so the badge can come back with the next week.
        WeeklyDerbyScoreCache.SetOpenBadgeDismissed(id);
        BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
    }

    [SkipExecTimeCheck]
    public async Task MarkLastResultViewedAsync()
    {
        if (IdOf(Last) is null)
            return;
        await CloseLastSeasonAsync(Current);
        // A refresh or join that began during the await settles the flag itself, with the mark
        // that CloseLastSeasonAsync has stored.
        if (_refreshing)
            return;
        _hasLastUnviewed = false;
        EvaluateAndApply();
    }

    [SkipExecTimeCheck]
    public async Task OnMyNameChangedAsync(string? name)
    {
        if (Current is not { rankingData: not null, groupData: not null } || string.IsNullOrEmpty(name))
            return;
        if (HasFailed("ChangeName - " + name, await VantrelWeeklyHelper.ChangeNameAsync(Current, name)))
            return;
        MarkGroupFresh();
        OnRankingRefreshed?.Invoke();
    }

    /// <summary>
    /// An empty id counts as none, so a null check on the result covers both.
    /// </summary>
    static string? IdOf(VantrelWeeklyRankingAndGroupData? data) => data?.rankingData?.rankingId is { Length: > 0 } id ? id : null;

    /// <summary>
    /// These errors set the state to Offline after a failed join, and leave waiting points to the
    /// retry without a full refresh.
    /// </summary>
    static bool IsConnectivityError(ErrorCode error) =>
        error is ErrorCode.NetworkError or ErrorCode.NotReadyToRequest or ErrorCode.ServiceUnavailable;

    /// <summary>
    /// Needs both the error code and the reason in the message; a server error without that reason
    /// stays a failure.
    /// </summary>
    static bool IsNoActiveSeason(Result result) =>
        result.error == ErrorCode.ServerError && result.message?.Contains(ReasonNoAliveRanking) == true;

    static bool HasFailed(string where, Result result)
    {
        if (result.HasError())
            LogRequestFailed(where, result);
        return result.HasError();
    }

    /// <summary>A maintenance is no cause for a warning.</summary>
    static void LogRequestFailed(string where, Result result)
    {
        var line = $"WeeklyDerby.{where} failed: {result.error}/{result.message}";
        if (result.error == ErrorCode.ServiceUnavailable
            || result.error == ErrorCode.NotReadyToRequest && TrovaneHelper.IsDisconnectedByServiceUnavailable)
            ZelqLogger.Log(line);
        else
            DebugWrapper.LogWarning(line);
    }

    /// <summary>Where the service can't tell, the device's own mark decides.</summary>
    static bool ComputeHasLastUnviewed(VantrelWeeklyRankingAndGroupData? current, VantrelWeeklyRankingAndGroupData? last) =>
        IdOf(last) is { } id && MyEntryIn(last) is not null && WeeklyDerbyScoreCache.GetLastViewedSeason() != id
        && VantrelWeeklyHelper.NeedToShowLastSeason(current, last) is var need && (need.HasError() || need.data);

    /// <summary>False when nothing can be said about this week.</summary>
    [NonTryCatchable]
    async Task<bool> FetchAsync(bool forceFull)
    {
        if (TrovaneHelper.IsDisconnectedByServiceUnavailable && !TrovaneHelper.IsServiceUnavailable)
        {
            ZelqLogger.Log("WeeklyDerby.RefreshState : retry trovane login after service unavailable");
            await ServerUnavailableNotice.TryReconnectAsync();
        }
        if (TrovaneHelper.IsServiceUnavailable)
            return false;
        if (forceFull || NeedFullRefresh)
            return await FullRefreshAsync();
        // The outcome isn't asked for: a running week is already held here, so the fetch counts as
        // done even if the group couldn't be renewed.
        if (NeedGroupRefresh)
            await LightRefreshAsync();
        return true;
    }

    [NonTryCatchable]
    async Task<bool> FullRefreshAsync()
    {
        var rewards = await VantrelWeeklyHelper.GetRewardsAsync();
        if (!HasFailed("FullRefresh rewards", rewards))
        {
            _hasReward = rewards.data?.rewardDataList is { Count: > 0 };
            RecoverOwedPrize(rewards.data);
        }

        var current = await VantrelWeeklyHelper.GetRankingAndUserGroupAsync(isLastSeason: false);
        // That no week is running is an answer, not a failure: Current becomes null and the method
        // still returns true. Other errors, and an answer without data, keep the week held before.
        var noActiveSeason = IsNoActiveSeason(current);
        if (noActiveSeason)
            Current = null;
        else if (!HasFailed("FullRefresh current", current))
            Current = current.data ?? Current;

        var last = await VantrelWeeklyHelper.GetLastRankingAndGroupAsync();
        // Unlike Current, Last is cleared by an answer without data.
        if (!HasFailed("FullRefresh last", last))
            Last = last.data;
        _hasLastUnviewed = ComputeHasLastUnviewed(Current, Last);
        MarkGroupFresh();
        return noActiveSeason || Current?.rankingData is not null;
    }

    [NonTryCatchable]
    async Task LightRefreshAsync()
    {
        // The group alone is exchanged, with its ranks and scores; a missing id, an error or an
        // empty answer falls back to the full refresh.
        if (CurrentId is { } id && await VantrelWeeklyHelper.GetMyGroupAsync(id) is { error: ErrorCode.None, data: { } group })
        {
            Current!.groupData = group;
            MarkGroupFresh();
        }
        else
            await FullRefreshAsync();
    }

    /// <summary>Marks the last week as seen: in the player's entry of this week, and on the device.</summary>
    [NonTryCatchable]
    async Task CloseLastSeasonAsync(VantrelWeeklyRankingAndGroupData? current)
    {
        if (Last is not { } last || IdOf(last) is not { } id)
            return;
        // The answer isn't checked, and without a group for this week the service isn't told; the
        // device's mark below still counts the result as seen.
        if (current?.groupData is not null)
            await VantrelWeeklyHelper.CompleteShowLastSeasonAsync(current, last);
        // Must run before the mark is set, as that mark is what tells it that the end was already
        // logged.
        LogSeasonEndOnce(last, id);
        WeeklyDerbyScoreCache.SetLastViewedSeason(id);
    }

    static void LogSeasonEndOnce(VantrelWeeklyRankingAndGroupData last, string id)
    {
        if (WeeklyDerbyScoreCache.GetLastViewedSeason() != id && MyRankOf(last) > 0)
            WeeklyDerbyLogger.SendEventLog(EventInfoStatus.End, id, MyRankOf(last), MyScoreOf(last));
    }

    void MarkGroupFresh() => _groupFetchedAt = DateTimeWrapper.NowUtc;

    void EvaluateAndApply()
    {
        Fsm.Set(WeeklyDerbyFsm.Evaluate(
            new(IsUnlocked, IsOnline, Current?.rankingData is not null, IsEffectivelyJoined, _hasLastUnviewed, _hasReward, MyLastRank)));
        // Follows the state, since UpdateBadge reads it; listeners come last and find state and
        // badges up to date.
        UpdateBadge();
        OnRankingRefreshed?.Invoke();
    }

    void UpdateBadge()
    {
        // The open badge is just added here and is taken away by DismissOpenBadge and Begin, while
        // the reward dot below is set on or off each time.
        if (Fsm.State == WeeklyDerbyState.UnlockedNotJoined && !WeeklyDerbyScoreCache.IsOpenBadgeDismissed(CurrentId))
            BadgeWrapper.TryAddAndUpdate(OpenBadgePath);
        BadgeWrapper.SetDot(RewardBadgePath, _hasReward || _hasLastUnviewed);
    }
}
