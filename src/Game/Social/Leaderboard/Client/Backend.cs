using System.Runtime.CompilerServices;
using ZelqPlatform.KestromConfig;

namespace ZelqPlatform.Marquel;

public sealed class MarquelConfig() : UrlConfig<MarquelConfig>(ConfigKey.Marquel)
{
    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded() => FollowEnvironment();
}

/// <summary>The JSON of the leaderboards. What fails is logged and answered with nothing.</summary>
public static class JsonConverter
{
    public static string? Serialize(object? o) => Json.Default.Write(o);

    public static T? Deserialize<T>(string jsonString) => Json.Maps.Read<T>(jsonString);
}

/// <summary>
/// The calls of the leaderboard service. Each answers with null when no reply
/// could be read; its "result" is the caller's to judge.
/// </summary>
public static class Backend
{
    static bool isSetUp, hasConfig;
    static string? apiRootUrl;
    static float timeOutSec;

    public static Task<PlayersListResponse?> PlayersList(string? accessToken, PlayersListRequest request) =>
        Call<PlayersListResponse>("/players/list", accessToken, request);

    public static Task<PlayersUpdateResponse?> PlayersUpdate(string? accessToken, PlayersUpdateRequest request) =>
        Call<PlayersUpdateResponse>("/players/update", accessToken, request);

    public static Task<PlayersUpdateMetaDataResponse?> PlayersUpdateMetaData(string? accessToken, PlayersUpdateMetaDataRequest request) =>
        Call<PlayersUpdateMetaDataResponse>("/players/updateMetaData", accessToken, request);

    public static Task<PlayersFriendsResponse?> PlayersFriends(string? accessToken, PlayersFriendsRequest request) =>
        Call<PlayersFriendsResponse>("/players/friends", accessToken, request);

    public static Task<TeamsListResponse?> TeamsList(string? accessToken, TeamsListRequest request) =>
        Call<TeamsListResponse>("/teams/list", accessToken, request);

    public static Task<TeamsUpdateResponse?> TeamsUpdate(string? accessToken, TeamsUpdateRequest request) =>
        Call<TeamsUpdateResponse>("/teams/update", accessToken, request);

    public static Task<SeasonRegisterResponse?> SeasonRegister(string? accessToken, SeasonRegisterRequest request) =>
        Call<SeasonRegisterResponse>("/season/register", accessToken, request);

    public static Task<SeasonGetLeaderBoardResponse?> SeasonGetLeaderBoard(string? accessToken, SeasonGetLeaderBoardRequest request) =>
        Call<SeasonGetLeaderBoardResponse>("/season/getLeaderBoard", accessToken, request);

    public static Task<SeasonGetOngoingResponse?> SeasonGetOngoing(string? accessToken, SeasonGetOngoingRequest request) =>
        Call<SeasonGetOngoingResponse>("/season/getOngoingSeason", accessToken, request);

    public static Task<SeasonGetTopPlayerResponse?> SeasonGetTopPlayer(string? accessToken, SeasonGetTopPlayerRequest request) =>
        Call<SeasonGetTopPlayerResponse>("/season/getTopPlayer", accessToken, request);

    public static Task<SeasonUpdateResponse?> SeasonUpdate(string? accessToken, SeasonUpdateRequest request) =>
        Call<SeasonUpdateResponse>("/season/update", accessToken, request);

    static async Task<T?> Call<T>(string path, string? accessToken, object request, [CallerMemberName] string operation = "")
        where T : class
    {
        var body = JsonConverter.Serialize(request);
        if (Assertion.Fails(SetUp(), "Marquel :: Backend :: the configuration has no entry"))
            return null;
        var url = apiRootUrl + path;
        ZelqLogger.Log($"Marquel :: Backend :: {operation} / request : {body} / url : {url}");
        return await CallRestApi<T>(url, body, new BackendRequestHeader(accessToken).Headers);
    }

    /// <summary>The address stays that of the first call.</summary>
    static bool SetUp()
    {
        if (!isSetUp)
        {
            isSetUp = true;
            hasConfig = MarquelConfig.Config is not null;
            apiRootUrl = MarquelConfig.Url;
            timeOutSec = MarquelConfig.TimeOutSec;
        }
        return hasConfig;
    }

    static async Task<T?> CallRestApi<T>(string apiUrl, string? paramJsonStr, Dictionary<string, string> headers) where T : class
    {
        Assertion.Check(!string.IsNullOrEmpty(apiUrl), "Marquel :: Backend :: CallRestApi : apiUrl is null or empty");
        Assertion.Check(!string.IsNullOrEmpty(paramJsonStr), "Marquel :: Backend :: CallRestApi : paramJsonStr is null or empty");
        var reply = await RestReply.Post(apiUrl, paramJsonStr ?? "", timeOutSec, headers);
        ZelqLogger.Log($"Marquel :: Backend :: error text : {reply.Error.text}");
        if (reply.EndSessionIfExpired())
            return null;
        if (!reply.HasAnswer)
        {
            ZelqLogger.Log("Marquel :: Backend :: error.text or resultStr problem");
            return null;
        }

        // Two thousand players are more than a frame has time for.
        var settings = Json.Maps;
        var (record, problem) = await Workers.Run(() => (reply.TryRead<T>(out var read, out var why, settings) ? read : null, why));
        if (problem is not null)
            Assertion.Check(false, $"{apiUrl}::fail deserialize : {problem}");
        return record;
    }
}
