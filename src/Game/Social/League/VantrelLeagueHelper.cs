namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>
/// The league, for those who have cleared every level: a season of numbered stages, whose points count in a ranked group
/// and on a track of personal rewards.
/// </summary>
public static partial class VantrelLeagueHelper
{
    static VantrelHelperImpl Client => VantrelHelper.Instance;

    public static VantrelMyData? GetMyData() => IsEnabled ? Client.GetMyData(User) : null;

    public static async Task<VantrelMyData?> GetMyDataAsync() => IsEnabled ? await Client.GetMyDataAsync(User) : null;

    public static async Task<RankingDocument?> GetTargetRanking() => IsEnabled ? await Client.GetTargetRanking(User) : null;

    public static async Task<LeaderboardData?> SubmitWithoutIncreaseScoreAsync() =>
        IsEnabled ? await Client.SubmitWithoutIncreaseScore(User) : null;

    /// <summary>While one update runs, every other call only waits for it.</summary>
    public static async Task<ZelqResult> UpdateStateAsync(bool forceUpdate, CancellationToken cancellationToken = default)
    {
        if (!IsEnabled)
            return ZelqResult.Success;
        if (CurState == State.Updating)
        {
            var deadline = Time.Now + Contests.DataWaitSeconds;
            await Wait.Until(() => CurState != State.Updating || cancellationToken.IsCancellationRequested || Time.Now >= deadline);
            return ZelqResult.Success;
        }

        var before = currentState;
        CurState = State.Updating;
        try
        {
            CurState = await FindStateAsync(forceUpdate);
        }
        catch (Exception interruption) when (interruption is OperationCanceledException or TimeoutException)
        {
            CurState = before;
            return ZelqResult.Success;
        }
        catch (Exception failure)
        {
            ZelqLogger.LogError(failure.ToString());
            CurState = State.CanNotJoin;
            return ZelqResult.Failure;
        }

        if (CurState is State.InProgress or State.End)
        {
            await InitializeCollectionManagerAsync();
            await MigrateStageNumberAsync();
        }
        return ZelqResult.Success;
    }

    /// <summary>All that a screen needs. A season that is over has its reward asked for.</summary>
    public static async Task<VantrelLeagueData?> GetCurrentDataAsync(bool forceUpdate, CancellationToken cancellationToken = default)
    {
        if (!IsEnabled || (await UpdateStateAsync(forceUpdate, cancellationToken)).HasError())
            return null;

        var rankingRead = GetTargetRanking();
        var leaderboardRead = GetLeaderboardData(forceUpdate);
        var myDataRead = GetMyDataAsync();
        if (!await Contests.AllInTime(rankingRead, leaderboardRead, myDataRead))
            return null;
        var leaderboard = await leaderboardRead;
        return new(await rankingRead, leaderboard, await myDataRead, leaderboard is { isOver: true } ? await ReceiveReward() : null);
    }

    /// <summary>Joining is worth a first point, and leads to stage 1.</summary>
    [FailureValue(JoinResultType.FailUnknownResultCase)]
    public static async Task<JoinResultType> JoinAsync()
    {
        if (!IsEnabled)
            return JoinResultType.FailInitialize;
        var result = await Client.Join(User);
        if (!result.IsJoined())
            return result;

        CurStageNumber = 0;
        CurLeagueRetryState = false;
        var ranking = await GetTargetRanking() ?? throw new InvalidOperationException("The league that was joined has no ranking.");
        await VantrelLeagueLevelHandler.InitializeAsync(ranking.startTime);
        var track = LeagueCollectionManager.Instance;
        track.Initialize(ranking);
        if (result == JoinResultType.Success)
        {
            await SubmitAsync(1);
            if (track.IsSeasonAvailable())
                track.AddCollectCount(1);
            SendEventLog("Join", IsBannerClicked ? 0 : 1, 0);
        }
        BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
        return result;
    }

    /// <summary>Books one cleared stage.</summary>
    public static async Task<LeaderboardData?> SubmitAsync(int totalPoint = 1)
    {
        if (!IsEnabled)
            return null;
        if (DebugWrapper.CheckAssert(
            totalPoint > 0, () => $"VantrelLeagueHelper.SubmitAsync::totalPoint must be grater than 0/{totalPoint}"))
            totalPoint = 1;

        PlayerInfo.LeagueTotalMedalCount += totalPoint;
        CurStageNumber++;
        // What is stored takes the points at once: the game may be closed before a slow server answers.
        var myData = GetMyData() ?? await GetMyDataAsync() ?? throw new InvalidOperationException("The player is in no league.");
        // The client adds the last one.
        myData.AppendScore(totalPoint - 1);
        var submit = Client.Submit(User);
        UploadScores();
        var leaderboard = await submit;
        if (leaderboard is not null)
            SendEventLog("Progress", null, totalPoint);
        return leaderboard;
    }

    /// <summary>Tells the service that the season's end was seen.</summary>
    public static async Task<bool> Confirm()
    {
        if (!IsEnabled || !await Client.Confirm(User))
            return false;
        SendEventLog("End", null, 0);
        CurStageNumber = 0;
        return true;
    }

    public static ZelqResult RemoveCache()
    {
        Client.RemoveCache(User);
        WasLastGameModeLeague = false;
        return ZelqResult.Success;
    }

    public static ZelqResult ReserveUpdateCache()
    {
        Client.ReserveUpdateCache(User);
        return ZelqResult.Success;
    }

    /// <summary>The leaderboard and the player's team show his league score too.</summary>
    public static void UploadScores()
    {
        LeaderboardDataHelper.UploadPlayerDataAsync(null).Forget();
        TeamRoot.UpdateMyScoreAsync().Forget();
    }

    /// <summary>Without a rank or a score, the player's own are sent.</summary>
    public static ZelqResult SendEventLog(string eventStatus, int? rank = null, int? score = null)
    {
        var mine = GetMyData();
        var season = CachedSeasonNumber.ToString();
        var rankText = (rank ?? mine?.rank ?? -1).ToString();
        EventInfoLogHelper.SendLog("championsleague", season, eventStatus, rankText, score ?? mine?.score ?? 0, TillowStage.StageName);
        if (eventStatus is not ("Join" or "Claim" or "End"))
            return ZelqResult.Success;

        var entry = eventStatus != "Join" ? EventInfoLog.ENTRY_AUTO : rank == 0 ? EventInfoLog.ENTRY_BANNER : EventInfoLog.ENTRY_POPUP;
        EventInfoLog.Send("champions_league", season, eventStatus.ToLowerInvariant(), entry, 0, TillowStage.StageName);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static async Task<State> FindStateAsync(bool forceUpdate)
    {
        if (!HasReachedRequestLevel)
            return State.CanNotJoin;
        await Contests.CatchUpAsync("VantrelLeagueHelper.UpdateAll");
        if (await GetMyDataAsync() is { } myData)
            return myData.isAlive ? State.InProgress : State.End;
        if (!Contests.IsConnected)
            return State.CanNotJoin;

        var rankingRead = GetTargetRanking();
        var leaderboardRead = GetLeaderboardData(forceUpdate);
        var ranking = await rankingRead;
        var leaderboard = await leaderboardRead;
        if (leaderboard is not null)
            return leaderboard.isOver ? State.End : State.InProgress;
        if (PlayerInfo.HighestClearedLevelNumber < LevelDataManager.Instance.MaxLevel || ranking is not { isJoinable: true })
            return State.CanNotJoin;
        CachedSeasonNumber = ranking.seasonNumber;
        return State.CanJoin;
    }

    static Task<LeaderboardData?> GetLeaderboardData(bool forceUpdate)
    {
        if (forceUpdate)
            ReserveUpdateCache();
        return Client.GetLeaderboardData(User);
    }

    static async Task<ReceiveRewardResult?> ReceiveReward() => IsEnabled ? await Client.ReceiveReward(User) : null;

    static async Task<ZelqResult> InitializeCollectionManagerAsync()
    {
        if (await GetTargetRanking() is not { } ranking)
            return ZelqResult.Success;
        var track = LeagueCollectionManager.Instance;
        // A copy of his progress can come from a season before the one that he has joined.
        if (track.CurSeasonIndex >= 0 && track.CurSeasonIndex != LeagueCollectionManager.GetSeasonIndexByStartTime(ranking.startTime))
            Preferences.Delete(StageNumberKey);
        return track.Initialize(ranking);
    }

    /// <summary>A player whose device doesn't know his stage goes on at his score.</summary>
    static async Task<ZelqResult> MigrateStageNumberAsync()
    {
        if (HasStageNumberKey || CurState != State.InProgress || await GetMyDataAsync() is not { } myData)
            return ZelqResult.Success;
        CurStageNumber = myData.score;
        Preferences.Delete(VantrelLeagueLevelHandler.StartDateKey);
        return ZelqResult.Success;
    }
}

/// <summary>What the screens of the league are opened with. Each part may be missing.</summary>
public sealed record VantrelLeagueData(
    RankingDocument? rankingDocument, LeaderboardData? leaderboardData, VantrelMyData? myData,
    ReceiveRewardResult? receiveRewardResult = null)
{
    public bool IsAllValueStable() => rankingDocument is not null && leaderboardData is not null && myData is not null;

    public bool HasReward() => receiveRewardResult?.result == ReceiveRewardResultType.Success;

    /// <summary>The service has said for certain whether there is a reward.</summary>
    public bool IsRewardDetermined() => HasReward() || receiveRewardResult is { IsAllowRemoveCacheBeforeClaim: true };
}
