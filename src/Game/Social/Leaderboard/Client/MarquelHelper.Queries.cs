namespace ZelqPlatform.Marquel;

// The lists, the seasons and the player's own entry.
public static partial class MarquelHelper
{
    public static Task<MarquelPlayerItemDataCollection?> GetLocalPlayerItemDataCollection() => Read(playersListCache, localPlayerItemDatas);

    public static Task<MarquelPlayerItemDataCollection?> GetGlobalPlayerItemDataCollection() =>
        Read(playersListCache, globalPlayerItemDatas);

    public static Task<MarquelTeamItemDataCollection?> GetLocalTeamItemDataCollection() => Read(teamsListCache, localTeamItemDatas);

    public static Task<MarquelTeamItemDataCollection?> GetGlobalTeamItemDataCollection() => Read(teamsListCache, globalTeamItemDatas);

    /// <summary>Asked for anew each time; a request that fails leaves it without data.</summary>
    public static async Task<MarquelFriendItemDataCollection?> GetFriendItemDataCollection()
    {
        if (TrovaneHelper.IsServiceUnavailable)
            return friendItemDatas;
        var friends = (await RequestPlayersFriends())?.friends;
        friendItemDatas ??= new(null);
        friendItemDatas.Update(friends);
        return friendItemDatas;
    }

    public static Task<SeasonGetOngoingResponse?> GetSeasonOngoing() =>
        Send(nameof(GetSeasonOngoing), static token => Backend.SeasonGetOngoing(token, new()));

    public static Task<SeasonGetTopPlayerResponse?> GetSeasonTopPlayer(int count) =>
        Send(nameof(GetSeasonTopPlayer), token => Backend.SeasonGetTopPlayer(token, new(count)));

    public static Task<SeasonRegisterResponse?> RegisterSeason(
        string seasonId, string? country, string name, Dictionary<string, object?>? metaData) =>
        Send(nameof(RegisterSeason), token => Backend.SeasonRegister(token, new(seasonId, country, name, metaData)),
            (nameof(seasonId), seasonId), (nameof(name), name));

    public static Task<SeasonUpdateResponse?> UpdateSeason(
        string seasonId, string? country, string name, int score, Dictionary<string, object?>? metaData) =>
        Send(nameof(UpdateSeason), token => Backend.SeasonUpdate(token, new(seasonId, country, name, score, metaData)),
            (nameof(seasonId), seasonId), (nameof(name), name));

    public static Task<SeasonGetLeaderBoardResponse?> GetSeasonLeaderBoard(string seasonId, string? country) =>
        Send(nameof(GetSeasonLeaderBoard), token => Backend.SeasonGetLeaderBoard(token, new(seasonId, country)),
            (nameof(seasonId), seasonId));

    public static async Task<int> UploadPlayerData(string name, int score1, int score2, Dictionary<string, object?>? metaData)
    {
        var reply = await Send(
            nameof(UploadPlayerData),
            token => Backend.PlayersUpdate(token, new(TrovaneHelper.UserId, name, score1, score2, Country, metaData)),
            (nameof(name), name));
        if (reply is null)
            return ZelqConstants.Fail;
        if (isFirstUploadInternal)
            IsFirstUpload = isFirstUploadInternal = false;
        UpdateCacheIfNeed().Forget();
        return ZelqConstants.Success;
    }

    /// <summary>The helper's own collection, brought up to date. During a maintenance it holds what was saved.</summary>
    static async Task<TList?> Read<TReply, TList>(TimerCache<TReply> cache, TList collection) where TReply : class where TList : class
    {
        if (!IsReady)
            return null;
        if (!TrovaneHelper.IsServiceUnavailable)
            await cache.UpdateCacheIfNeed();

        // Also when this very fetch was the first to hear of it.
        if (TrovaneHelper.IsServiceUnavailable)
            EnsureRestored();
        return collection;
    }

    /// <param name="needed">Arguments that shouldn't be empty. The request leaves even if they are.</param>
    static async Task<T?> Send<T>(string methodName, Func<string?, Task<T?>> call, params (string Name, string? Value)[] needed)
        where T : BaseResponse
    {
        if (!await TrovaneHelper.WaitReady())
            return null;
        foreach (var (name, value) in needed)
            Assertion.Check(!string.IsNullOrEmpty(value), $"Marquel :: MarquelHelper :: {methodName} : {name} is NullOrEmpty");
        var response = await call(TrovaneHelper.AccessToken);
        return ValidateResponse(response, methodName) ? response : null;
    }
}
