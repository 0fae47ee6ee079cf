using static Orbolo.VantrelRaceHelperState;

namespace Orbolo;

// The race's data from the service, and the state that follows from them.
public sealed partial class VantrelRaceManager
{
    /// <summary>Of game time.</summary>
    const float TimeOutSeconds = 10;

    /// <summary>The reward of a finished race is asked for with it. Cancelled, it answers with the data from before.</summary>
    /// <param name="forceUpdate">Fetches the leaderboard however fresh it is.</param>
    public async Task<VantrelRaceData?> GetVantrelRaceDataAsync(bool forceUpdate = false, CancellationToken cancellationToken = default)
    {
        ZelqLogger.Log($"GetVantrelRaceDataAsync :: forceUpdate : {forceUpdate}");
        var loadingRanking = GetRankingDocumentAsync(cancellationToken);
        var leaderboard = await GetLeaderboardDataAsync(forceUpdate, cancellationToken);
        var ranking = await loadingRanking;
        if (cancellationToken.IsCancellationRequested)
            return VantrelRaceData;

        var isFinished = VantrelRaceDataHelper.GetLeaderBoardState(leaderboard) == LeaderBoardState.Finished;
        var data = VantrelRaceData = new(ranking, leaderboard, isFinished ? await ReceiveRewardAsync(cancellationToken) : null);
        OnVantrelRaceDataCalled?.Invoke(data);
        return data;
    }

    public async Task<VantrelRaceData?> GetVantrelRaceDataWithScreenLockAsync(
        bool forceUpdate, CancellationToken noCatchRequiredToken = default)
    {
        using (new ScreenMultiLock(enableCurtain: forceUpdate, "Loading...", enableIndicator: true))
            return await GetVantrelRaceDataAsync(forceUpdate, noCatchRequiredToken);
    }

    public Task<ReceiveRewardResult?> ReceiveRewardAsync(CancellationToken noCatchRequiredToken = default) =>
        WithCancellation(Client.ReceiveReward, noCatchRequiredToken);

    [FailureValue(Stable)]
    public async Task<VantrelRaceHelperState> UpdateVantrelRaceState()
    {
        init = false;
        vantrelState = await FindState();
        init = true;
        return vantrelState;
    }

    [NonTryCatchable]
    async Task<VantrelRaceHelperState> FindState()
    {
        if (!Gate.IsEnabled)
            return NoEvent;
        if (TrovaneHelper.IsDisconnectedByServiceUnavailable && !TrovaneHelper.IsServiceUnavailable)
        {
            await ServerUnavailableNotice.TryReconnectAsync();
            await ServerUnavailableNotice.TryAwaitAsync(Client.UpdateAll(), "VantrelRaceManager.UpdateAll");
        }
        await VantrelPendingScoreFlusher.FlushAsync();
        if (!Reachability.IsOnline)
            return Disconnected;
        // During a maintenance a racer keeps his race.
        if (TrovaneHelper.IsServiceUnavailable)
            return GetMyData() is null ? Disconnected : Stable;
        return TrovaneHelper.IsReady ? StateFrom(await GetVantrelRaceDataAsync(forceUpdate: true)) : Disconnected;
    }

    [NonTryCatchable]
    VantrelRaceHelperState StateFrom(VantrelRaceData? data)
    {
        var ranking = data?.RankingDocument;
        if (VantrelRaceDataHelper.IsRaceOver(data?.LeaderboardData))
        {
            if (IsSeasonOver())
                return EndEvent;
            CachedRankingDocument = ranking;
            return ReEnter;
        }
        if (ranking is null)
            return NoEvent;
        if (VantrelRaceDataHelper.GetLeaderBoardState(data!.LeaderboardData) != LeaderBoardState.NotJoined)
            return IsSeasonOver() ? vantrelState : Stable;
        CachedRankingDocument = ranking;
        return PlayerInfo.HighestClearedLevelNumber < UnlockLevelGetter() ? LowLevel : Enter;
    }

    async Task<RankingDocument?> GetRankingDocumentAsync(CancellationToken noCatchRequiredToken)
    {
        if (await WithCancellation(Client.GetTargetRanking, noCatchRequiredToken) is not { } ranking)
            return null;
        // He may have joined it on another computer.
        var isHis = GetMyData()?.rankingUniqueId == ranking.rankingUniqueId;
        if (isHis || CachedRankingDocument is null || CachedRankingDocument.seasonNumber == ranking.seasonNumber)
            CachedRankingDocument = ranking;
        else
            CurrentSeasonJoinCount = 0;
        return ranking;
    }

    /// <summary>Reads only when no action of the player's is on its way.</summary>
    async Task<LeaderboardData?> GetLeaderboardDataAsync(bool forceUpdate, CancellationToken cancellationToken)
    {
        if (WaitForGetLeaderboardData)
            await Wait.Until(() => !WaitForGetLeaderboardData || cancellationToken.IsCancellationRequested);
        if (cancellationToken.IsCancellationRequested)
            return null;
        if (forceUpdate)
            Client.ReserveUpdateCache(User);
        var userId = TrovaneHelper.UserId;
        var leaderboard = await WithCancellation(Client.GetLeaderboardData, cancellationToken);
        if (userId != TrovaneHelper.UserId)
            return null; // the race of an account that the player has left meanwhile
        LeaderboardData = leaderboard ?? LeaderboardData;
        return leaderboard;
    }

    /// <summary>Waits for a call of the client, but no longer than the token and the time-out allow. The call itself goes on.</summary>
    /// <param name="failed">The answer when the call didn't give one.</param>
    [NonTryCatchable]
    async Task<T?> WithCancellation<T>(Func<IVantrelUser, Task<T>> func, CancellationToken cancellationToken, T? failed = default)
    {
        ZelqLogger.Log($"VantrelRaceHelper :: WithCancellation : Run {func.Method.Name}");
        try
        {
            var call = func(User);
            var end = Time.Now + TimeOutSeconds;
            if (!call.IsCompleted)
                await Wait.Until(() => call.IsCompleted || Time.Now >= end, cancellationToken);
            if (call.IsCompleted)
                return await call;
            DebugWrapper.LogWarning($"VantrelRaceHelper :: Timeout {func.Method.Name}");
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception exception)
        {
            DebugWrapper.LogWarning($"VantrelRaceHelper :: WithCancellation : Exception occured, message:{exception.Message}");
        }
        return failed;
    }
}
