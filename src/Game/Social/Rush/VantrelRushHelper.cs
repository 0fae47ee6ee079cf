/*
 * Keeps the player's standing in the seasonal rush in the static curState and talks to the
 * ranked-race client under one user key. UpdateStateAsync works the state out: from his own round
 * data if he has any, else through UpdateNotJoinedStateAsync from the ranking and the leaderboard.
 * GetCurrentVantrelRushData refreshes the state first, then gathers what a screen shows and asks
 * for the reward of a finished round. Tokens take another path: SeasonalTokenCount holds those of
 * a level, SubmitAsync sends them, and ResetScore has to clear them before the next level counts.
 */
namespace ZelqPlatform.VantrelRush.Template;

/// <summary>
/// The seasonal rush: a tournament of two rounds, in which tokens that sit on the bubbles of new levels are the score.
/// Each round is a ranking of the ranked-race service.
/// </summary>
public static partial class VantrelRushHelper
{
    public const string RushKeyString = "orbolo-rush-seasonal";
    public const string LiveOpsEventId = "seasonal_rush";
    public const int DefaultUnlockLevel = 27;

    /// <summary>The round that ends a season.</summary>
    public const int FinalRound = 2;

    public enum State
    {
        Disconnected = -1,

        /// <summary>The player is in a round that runs.</summary>
        Stable = 0,
        CanJoin = 1,
        Enter = 2,
        NoEvent = 3,

        /// <summary>His round is over, and its result waits.</summary>
        EndEvent = 4,
        LowLevel = 5,
        LowVersion = 6,
        CanNotJoin = 7,
        UnknownError = 8,
    }

    public static State curState = State.NoEvent;

    /// <summary>The tokens of the level that is being played.</summary>
    public static int SeasonalTokenCount;

    /// <summary>Tokens were sent, and the lobby's banner hasn't shown them yet.</summary>
    public static bool ShowBannerGainAnim;

    /// <summary>
    /// Join raises it only for a result that counts as joined; a refusal reaches the caller through
    /// the return value alone.
    /// </summary>
    public static event Action<JoinResultType>? OnReceiveJoinResponse;
    public static event Action<LeaderboardData?>? OnReceiveSubmitResponse;

    public static RankingDocument? LastTargetRanking { get; private set; }

    public static IVantrelUser User => VantrelHelper.GetVantrelUser(RushKeyString)!;
    public static LiveOpsGateValue Gate => LiveOps.Gate(LiveOpsEventId, DefaultUnlockLevel);
    public static int UnlockLevel => Gate.UnlockLevel;
    public static bool IsUnlock => Gate.IsAvailable(PlayerInfo.HighestClearedLevelNumber);

    static VantrelHelperImpl Client => VantrelHelper.Instance;

    public static VantrelMyData? GetMyData() => Client.GetMyData(User);
    public static Task<VantrelMyData?> GetMyDataAsync() => Client.GetMyDataAsync(User);
    public static Task<LeaderboardData?> GetLeaderboardDataAsync() => Client.GetLeaderboardData(User);
    public static Task<bool> Confirm() => Client.Confirm(User);
    public static Task<Dictionary<string, Dictionary<string, int>>?> GetRewardsInfo() => Client.GetRewardsInfo(User);
    public static Task<ReceiveRewardResult?> ReceiveRewardAsync() => Client.ReceiveReward(User);
    public static Task<LeaderboardData?> SubmitWithoutIncreaseScoreAsync() => Client.SubmitWithoutIncreaseScore(User, false);
    public static void RemoveCache() => Client.RemoveCache(User);
    public static void ReserveUpdateCache() => Client.ReserveUpdateCache(User);

    public static async Task<RankingDocument?> GetTargetRankingAsync()
    {
        var ranking = await Client.GetTargetRanking(User);
        // A read that brings nothing keeps the last known ranking here, while the caller still
        // gets null and can tell that this read found none.
        LastTargetRanking = ranking ?? LastTargetRanking;
        return ranking;
    }

    /// <summary>The device's clock counts only once the server's has been heard.</summary>
    public static bool IsRankingAliveIn(VantrelMyData? myData) =>
        myData is { isAlive: true } && (!DateTimeWrapper.HasEverReceivedServerTime || myData.localEndTime > DateTimeWrapper.Now);

    /// <summary>
    /// A cancelled update returns Success and leaves curState as it stood. Any other exception is
    /// logged, turns the state to Disconnected and returns Failure, on which
    /// GetCurrentVantrelRushData gives up.
    /// </summary>
    public static async Task<ZelqResult> UpdateStateAsync()
    {
        try
        {
            await Contests.CatchUpAsync("VantrelRushHelper.UpdateAll");
            // Below the unlock level his own data is not read. The ranking alone decides: LowLevel
            // if there is one, NoEvent if not.
            if (!IsUnlock)
                curState = await GetTargetRankingAsync() is null ? State.NoEvent : State.LowLevel;
            else if (await GetMyDataAsync() is { } myData)
            {
                NoticeRound(myData);
                await TakeRoundAsync(myData);
                curState = myData.isAlive ? State.Stable : State.EndEvent;
            }
            else
                return await UpdateNotJoinedStateAsync();
            return ZelqResult.Success;
        }
        catch (OperationCanceledException)
        {
            return ZelqResult.Success;
        }
        catch (Exception failure)
        {
            ZelqLogger.LogError(failure.ToString());
            curState = State.Disconnected;
            return ZelqResult.Failure;
        }
    }

    [NonTryCatchable]
    public static async Task<ZelqResult> UpdateNotJoinedStateAsync()
    {
        if (!Contests.IsConnected)
        {
            curState = State.Disconnected;
            return ZelqResult.Success;
        }

        var rankingRead = GetTargetRankingAsync();
        var leaderboardRead = GetLeaderboardDataAsync();
        var ranking = await rankingRead;
        var leaderboard = await leaderboardRead;
        if (ranking is null)
        {
            if (TrovaneHelper.IsServiceUnavailable)
                curState = State.Disconnected;
            return ZelqResult.Success;
        }
        // Versions compare number by number, so 1.9 is below 1.10 although it sorts after it as
        // text. A ranking without "ver" also ends as LowVersion. Text that Version.Parse can't
        // read throws, which UpdateStateAsync turns into Disconnected.
        if (MetaText(ranking, "ver") is not { } version || Version.Parse(Profile.CurrentVersion) < Version.Parse(version))
        {
            curState = State.LowVersion;
            return ZelqResult.Success;
        }

        SetThemeKey(ranking);
        // Having no leaderboard is taken as not having joined, so isJoinable decides. EndEvent
        // needs both entries and isOver; other leaderboards give Stable.
        curState = leaderboard switch
        {
            null => ranking.isJoinable ? State.CanJoin : State.CanNotJoin,
            { itemDatas: not null, isOver: true } => State.EndEvent,
            _ => State.Stable,
        };
        return ZelqResult.Success;
    }

    /// <summary>All that a screen needs. A round that is over has its reward asked for.</summary>
    public static async Task<VantrelRushData?> GetCurrentVantrelRushData(
        bool forceUpdate = false, CancellationToken cancellationToken = default)
    {
        if ((await UpdateStateAsync()).HasError())
            return null;

        var rankingRead = GetTargetRankingAsync();
        var leaderboardRead = GetLeaderboardDataAsync();
        var myDataRead = GetMyDataAsync();
        // The token is looked at just here, before the reward is asked for: a screen closed by now
        // gets null and this call claims nothing, while a later cancel no longer stops the claim.
        if (!await Contests.AllInTime(rankingRead, leaderboardRead, myDataRead) || cancellationToken.IsCancellationRequested)
            return null;

        var ranking = await rankingRead;
        var leaderboard = await leaderboardRead;
        var myData = await myDataRead;
        CacheNextRoundStart(ranking);
        var reward = leaderboard is { isOver: true } ? await ReceiveRewardAsync() : null;
        if (myData is not null)
            PrevRanking = myData.rank;
        return new(ranking, leaderboard, myData, reward);
    }

    [FailureValue(JoinResultType.FailUnknownResultCase)]
    public static async Task<JoinResultType> Join()
    {
        var result = await Client.Join(User);
        if (!result.IsJoined())
            return result;

        FirstShownEventKey = (int)result;
        SavePrevDataForJoinLog();
        // The join is logged for Success alone, with the ranking that
        // VantrelRushUser.SelectRanking chose last. If User is of another type, the log gets null
        // for it.
        if (result == JoinResultType.Success)
            SendJoinLog((User as VantrelRushUser)?.SelectedRankingForEventInfo, GetMyData());
        RemoveWaitTimer();
        DidConfirmSeason = 0;
        // Listeners come last, so they find the stored values of the join already in place.
        OnReceiveJoinResponse?.Invoke(result);
        return result;
    }

    /// <summary>
    /// SubmitAsync leaves the count as it is, so without this call the next submit would send the
    /// same tokens again.
    /// </summary>
    public static ZelqResult ResetScore()
    {
        SeasonalTokenCount = 0;
        return ZelqResult.Success;
    }

    /// <summary>Sends the tokens of the level. The count stays: the lobby shows it first.</summary>
    public static Task<ZelqResult> SubmitAsync() => SubmitCheatAsync(SeasonalTokenCount);

    public static Task<ZelqResult> SubmitCheatAsync(int cheatCount) =>
        cheatCount < 1 ? Task.FromResult(ZelqResult.Success) : SubmitInternalAsync(cheatCount);

    public static ZelqResult CheatUpdateEventScore(int updateCount)
    {
        // The send isn't awaited, so Success here doesn't mean that the points arrived. A negative
        // count passes this test, but SubmitCheatAsync then sends nothing.
        if (updateCount != 0 && IsUnlock && Reachability.IsOnline && TrovaneHelper.IsReady && GetMyData() is not null)
            SubmitCheatAsync(updateCount).Forget();
        return ZelqResult.Success;
    }

    public static async Task<ZelqResult> SubmitInternalAsync(int count)
    {
        // What is stored takes the tokens at once: the game may be closed before a slow server answers.
        if ((GetMyData() ?? await GetMyDataAsync()) is not { } myData)
            return ZelqResult.Success;

        if (IsRankingAliveIn(myData))
        {
            // The client adds the last one.
            myData.AppendScore(count - 1);
            // With 5 tokens, 4 are appended above and this submit brings the fifth; with 1 token,
            // 0 are appended. Appending all 5 would score 6.
            var leaderboard = await Client.Submit(User);
            if (leaderboard is not null)
                SendGetSeasonalPointLog(myData, count);
            // A missing entry or a rank below 1 leaves PrevRanking alone, so a player without a
            // place keeps his last real rank.
            if (leaderboard?.itemDatas?.Find(static entry => entry?.UserId == TrovaneHelper.UserId) is { Rank: >= 1 } mine)
                PrevRanking = mine.Rank;
            OnReceiveSubmitResponse?.Invoke(leaderboard);
        }
        else
        {
            // The round no longer runs, so the tokens are not appended to the score.
            await SubmitWithoutIncreaseScoreAsync();
        }
        ShowBannerGainAnim = true;
        return ZelqResult.Success;
    }

    /// <summary>The season is over, and its theme goes.</summary>
    public static ZelqResult ClearData()
    {
        curState = State.NoEvent;
        CurSeasonThemeKey = "";
        return SeasonalRushThemeHandler.UnloadSeasonalRushAtlas();
    }
}

/// <summary>What the screens of the rush are opened with. Each part may be missing.</summary>
public sealed record VantrelRushData(
    RankingDocument? rankingDocument, LeaderboardData? leaderboardData, VantrelMyData? myData,
    ReceiveRewardResult? receiveRewardResult = null)
{
    /// <summary>
    /// The reward doesn't count here, since it is null while a round still runs.
    /// </summary>
    public bool IsAllValueStable => rankingDocument is not null && leaderboardData is not null && myData is not null;
    public bool HasReward => receiveRewardResult?.result == ReceiveRewardResultType.Success;
}
