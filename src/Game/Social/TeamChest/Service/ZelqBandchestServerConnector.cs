/*
 * Posts the chest's requests as JSON and turns each reply into an error code, with converted data
 * for the two calls that return some. The public async methods hand their address, request and
 * required values to Call, which refuses blank values, lets CallRestApi post and read the reply,
 * and maps the outcome to a DBErrorCode. Callers learn of a failed request from the code in the
 * DBResult. The base address comes from BandChestConfig and is kept in _serverUrl once it is
 * known.
 */
using System.Runtime.CompilerServices;
using ZelqPlatform.KestromConfig;
using static ZelqPlatform.BandChest.Server.ZelqBandChestDataConverter;

namespace ZelqPlatform.BandChest.Server;

public sealed class BandChestConfig() : UrlConfig<BandChestConfig>(ConfigKey.BandChest)
{
    [Startup(StartupPhase.AfterAssemblies)]
    internal static void OnAfterAssembliesLoaded() => FollowEnvironment();

    protected override void ReportMissing(string operation) => Validator.Validate(false, $"BandChestConfig.{operation} :: _config is null");
}

/// <summary>The six calls of the chest's service. None throws, and none tries again.</summary>
public static class ZelqBandchestServerConnector
{
    const float TIMEOUT_SEC = 15;
    const string ResponseSuccess = "success", Token = "accessToken", Log = "ZelqBandchestServerConnector :: ";

    static string? _serverUrl;

    public static string GetOngoingURL => ServerUrl + "/events/getOngoing";
    public static string ClickBadgeURL => ServerUrl + "/events/member/clickBadge";
    public static string UpdatePointURL => ServerUrl + "/events/member/updatePoint";
    public static string GetRewardURL => ServerUrl + "/events/member/getReward";
    public static string GetContributionRewardURL => ServerUrl + "/events/member/getContributionReward";
    public static string CompleteEventURL => ServerUrl + "/events/member/completeEvent";

    /// <summary>
    /// The first address that isn't null is kept, so a later change in the config isn't picked up
    /// here. While the config gives null, each read asks it again.
    /// </summary>
    static string? ServerUrl => _serverUrl ??= BandChestConfig.Url;

    public static async Task<DBResult<BandChestState>> GetOngoingAsync(GetOngoingRequest request)
    {
        // The empty list means that only the access token is required, which BlanksIn adds by
        // itself.
        var (error, reply) = await Call<GetOngoingResponse>(GetOngoingURL, request, []);
        // None comes only with a reply whose result is "success", so the reply can't be null where
        // it is converted.
        return new(error, error == DBErrorCode.None ? ConvertGetOngoingResponseToBandChestState(reply!) : default);
    }

    public static async Task<DBResult<BandChestProgress>> ClickBadgeAsync(ClickBadgeRequest request)
    {
        var (error, reply) = await Call<ClickBadgeResponse>(ClickBadgeURL, request, Ids(request.eventId, request.teamId));
        return new(error, error == DBErrorCode.None ? ConvertClickBadgeResponseToBandChestProgress(reply!) : default);
    }

    public static async Task<DBResult> UpdatePointAsync(UpdatePointRequest request)
    {
        var needed = Ids(request.eventId, request.teamId);
        var (error, _) = await Call<Response>(UpdatePointURL, request, needed);
        if (BlanksIn(needed).Count > 0)
            Validator.Validate(request.point >= 0, Log + "UpdatePointAsync :: point is less tan 0.");
        return new(error);
    }

    /// <summary>
    /// The reward joins the two ids in the required values, so a blank reward stops the call before
    /// anything is sent.
    /// </summary>
    public static async Task<DBResult> GetRewardAsync(GetRewardRequest request) => new(
        (await Call<Response>(GetRewardURL, request, [.. Ids(request.eventId, request.teamId), ("reward", request.reward)])).error);

    public static async Task<DBResult> GetContributionReward(GetContributionRewardRequest request)
    {
        (string, string?)[] needed = [.. Ids(request.eventId, request.teamId), ("ranking", request.ranking)];
        return new((await Call<Response>(GetContributionRewardURL, request, needed)).error);
    }

    public static async Task<DBResult> CompleteEventAsync(CompleteEventRequest request) =>
        new((await Call<Response>(CompleteEventURL, request, Ids(request.eventId, request.teamId))).error);

    /// <summary>
    /// Reasons are matched whole and with their case: "event not found" gives NotFoundEvent, while
    /// "Event not found" falls through to UnknownError. A null reason falls through too.
    /// </summary>
    public static DBErrorCode GetDBErrorCode(string? reason) => reason switch
    {
        "invalid input: x-consumer-username" or "invalid input: eventId" or "invalid input: teamId" => DBErrorCode.InvalidInput,
        "invalid input: point" or "invalid input: reward" or "invalid input: ranking" => DBErrorCode.InvalidInput,
        "event not found" => DBErrorCode.NotFoundEvent,
        "event team not found" => DBErrorCode.NotFoundEventTeam,
        _ => DBErrorCode.UnknownError,
    };

    static (string, string?)[] Ids(string? eventId, string? teamId) => [("eventId", eventId), ("teamId", teamId)];

    /// <summary>
    /// The token is put first, so it is checked for every call and reported ahead of the ids. With
    /// a good token, a good eventId and a blank teamId, the list holds just "teamId".
    /// </summary>
    static List<string> BlanksIn((string Name, string? Value)[] needed) =>
    [
        .. from member in needed.Prepend((Name: Token, Value: TrovaneHelper.AccessToken))
           where string.IsNullOrWhiteSpace(member.Value)
           select member.Name,
    ];

    /// <param name="needed">Nothing is sent while one of them is blank.</param>
    [NonTryCatchable]
    static async Task<DBResult<T?>> Call<T>(
        string url, object request, (string Name, string? Value)[] needed, [CallerMemberName] string call = "")
        where T : Response
    {
        // The compiler fills call with the name of the public method that called. ReportBlank and
        // the log below choose their cases by it, so a helper put between the two would change
        // both unless it passes the name on.
        var blanks = BlanksIn(needed);
        foreach (var name in blanks)
            ReportBlank(call, name);
        // This counts the blanks, not the reports: a blank that ReportBlank passes over in silence
        // still ends the call with UnknownError.
        if (blanks.Count > 0)
            return new(DBErrorCode.UnknownError, null);

        var reply = await CallRestApi<T>(TrovaneHelper.AccessToken, url, request);
        // A null reply, as after an expired session or a request without an answer, has neither
        // result nor reason and so becomes UnknownError.
        var error = reply?.result == ResponseSuccess ? DBErrorCode.None : GetDBErrorCode(reply?.reason);
        // The switch binds tighter than the plus, so the Log prefix stands before the text of
        // whichever arm is chosen.
        ZelqLogger.Log(Log + call switch
        {
            nameof(GetOngoingAsync) => $"{call} :: result:{new DBResult<BandChestState>(error, default)}",
            nameof(ClickBadgeAsync) => $"{call} :: result:{new DBResult<BandChestProgress>(error, default)}",
            nameof(GetRewardAsync) => $"GetReward :: result:{new DBResult(error)}",
            _ => $"{call} :: result:{new DBResult(error)}",
        });
        return new(error, reply);
    }

    static void ReportBlank(string call, string name)
    {
        // Two blanks go unreported: the token while the service is unavailable, and eventId in
        // CompleteEventAsync.
        if (name == Token && TrovaneHelper.IsServiceUnavailable || (call, name) is (nameof(CompleteEventAsync), "eventId"))
            return;
        var spelling = (call, name) is (nameof(UpdatePointAsync), Token) ? "acessToken" : name;
        var text = $"{Log}{call} :: {spelling} is null or empty or whitespace.";
        if (call == nameof(GetOngoingAsync))
            DebugWrapper.CheckAssert(false, () => text);
        else
            Validator.Validate(false, text);
    }

    static async Task<T?> CallRestApi<T>(string? accessToken, string apiUrl, object requestObject) where T : Response
    {
        var prefix = $"{Log}CallRestApi :: apiUrl:{apiUrl}";
        var body = Json.Default.Write(requestObject);
        ZelqLogger.Log($"{prefix}, request: {body}");
        var reply = await RestReply.Post(apiUrl, body, TIMEOUT_SEC, new BackendRequestHeader(accessToken).Headers);
        ZelqLogger.Log($"{prefix}, response: {reply.Text}");
        // This comes before the test for an answer, so an expired session returns null without
        // reaching the maintenance warning.
        if (reply.EndSessionIfExpired())
            return null;
        if (!reply.HasAnswer)
        {
            BandChestManager.WarnUnlessInMaintenance($"{prefix}, error.text : {reply.Error.text} / resultString : {reply.Text}");
            return null;
        }
        // A body that can't be read is logged as an error and goes no further as an exception;
        // Call judges whatever record is returned by its result field.
        if (reply.TryRead<T>(out var record, out var problem))
            ZelqLogger.Log($"{prefix}, deserialize success : {record}");
        else
            DebugWrapper.LogError($"{prefix}, deserialize fail : {problem}");
        return record;
    }
}
