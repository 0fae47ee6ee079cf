/*
 * Sends the battle's requests as JSON posts to the configured service and turns each answer into a
 * code, with data where the caller needs it. The public methods log missing ids through Expect,
 * then go through Read, which hands back the reply, or Send, which hands back just the code. Both
 * stop early while the account is not ready; otherwise they post through CallRestApi and judge the
 * reply in ProcessResponseWithoutData. Successful replies to GetOngoingAsync and ClickBattleAsync
 * also land in the static cache. The config class supplies the address, the timeout and the switch
 * for saving that cache automatically.
 */
using System.Runtime.CompilerServices;
using ZelqPlatform.KestromConfig;
using ZelqPlatform.ZoziDedude.Cache;

namespace ZelqPlatform.ZoziDedude;

public sealed class ZoziDedudeConfig() : UrlConfig<ZoziDedudeConfig>(ConfigKey.ZoziDedude)
{
    public bool useAutoSaveCache;

    public static float TimeOutSecond => TimeOutSec;
    /// <summary>
    /// False as long as there is no Config, since null does not equal true.
    /// </summary>
    public static bool UseAutoSaveCache => Config?.useAutoSaveCache == true;

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void OnAfterAssembliesLoaded() => FollowEnvironment();
}

/// <summary>Speaks to the battle's service. Every failure becomes a code, never the empty result that would read as a success.</summary>
[NonTryCatchable]
public sealed class ZelqTeamBattleServerConnector : ITeamBattleServerConnector
{
    const string Log = "ZelqTeamBattleServerConnector :: ", ReadingLog = "ZelqZoziDedudeServerConnector :: CallRestApi :: apiUrl:";

    /// <summary>
    /// Null until the first request builds an address. The pair is then kept even if its Url is
    /// null, so the config has to be in place before the first call, and a later change to it goes
    /// unnoticed.
    /// </summary>
    static (string? Url, float TimeOutSecond)? service;

    /// <summary>Read once a run.</summary>
    static (string? Url, float TimeOutSecond) Service => service ??= (ZoziDedudeConfig.Url, ZoziDedudeConfig.TimeOutSecond);

    static string GetOngoingURL => Service.Url + "/events/getOngoing";
    static string ClickBattleURL => Service.Url + "/events/teams/clickBattle";
    static string EventJoinURL => Service.Url + "/events/join";
    static string UpdatePointURL => Service.Url + "/events/member/updatePoint";
    static string GetRewardURL => Service.Url + "/events/member/getReward";
    static string GetContributionRewardURL => Service.Url + "/events/member/getContributionReward";
    static string CompleteEventURL => Service.Url + "/events/member/completeEvent";
    static string GetMemberTitlesURL => Service.Url + "/events/member/titles";

    /// <summary>
    /// The callback runs only for a success, so a failed call leaves the last good reply in the
    /// cache.
    /// </summary>
    public Task<DBResult<GetOngoingResponse>> GetOngoingAsync(GetOngoingRequest request, CancellationToken token) =>
        Read<GetOngoingResponse>(GetOngoingURL, request, token, static reply => TeamBattleCacheHelper.LastCachedOngoingResponse = reply);

    public Task<DBResult<ClickBattleResponse>> ClickBattleAsync(ClickBattleRequest request, CancellationToken token)
    {
        // The argument's own text and the calling method's name arrive through the default
        // parameters: "request.teamId" is cut to its last part and logged as "ClickBattleAsync ::
        // teamId is null or empty."
        Expect(request.teamId);
        Expect(request.eventId);
        return Read<ClickBattleResponse>(
            ClickBattleURL, request, token, static reply => TeamBattleCacheHelper.LastCachedClickBattleResponse = reply);
    }

    public Task<DBResult> EventJoinAsync(EventsJoinRequest request, CancellationToken token)
    {
        Expect(request.teamId);
        Expect(request.eventId);
        return Send<EventJoinResponse>(EventJoinURL, request, token);
    }

    public Task<DBResult> UpdatePointAsync(UpdatePointRequest request, CancellationToken token)
    {
        Expect(request.eventId);
        Expect(request.teamId);
        return Send<UpdatePointResponse>(UpdatePointURL, request, token);
    }

    public Task<DBResult> GetRewardAsync(GetRewardRequest request, CancellationToken token)
    {
        Expect(request.teamId);
        Expect(request.eventId);
        return Send<GetRewardResponse>(GetRewardURL, request, token);
    }

    public Task<DBResult> GetContributionRewardAsync(GetContributionRewardRequest request, CancellationToken token)
    {
        Expect(request.teamId);
        Expect(request.eventId);
        return Send<GetContributionRewardResponse>(GetContributionRewardURL, request, token);
    }

    public Task<DBResult> CompleteEventAsync(CompleteEventRequest request, CancellationToken token)
    {
        Expect(request.eventId);
        Expect(request.teamId);
        Expect(request.targetUserId);
        return Send<CompleteEventResponse>(CompleteEventURL, request, token);
    }

    public Task<DBResult<GetMemberTitlesResponse>> GetMemberTitlesAsync(GetMemberTitlesRequest request, CancellationToken token)
    {
        Expect(request.teamId);
        // A successful reply without titles gets an empty list here, so that callers can walk it
        // without a null test.
        return Read<GetMemberTitlesResponse>(GetMemberTitlesURL, request, token, static reply => reply.titles ??= []);
    }

    /// <summary>
    /// Reasons are matched whole and with case, so "event not found" gives NotFoundEvent, but
    /// "Event not found" gives UnknownError, as do null and an unlisted text. A new wording from
    /// the service needs a new entry here.
    /// </summary>
    internal static DBErrorCode GetDBErrorCode(string? reason) => reason switch
    {
        "invalid input: teamId" or "invalid input: eventId" or "invalid input: tier" or "invalid input: point" or "invalid input: reward"
            or "invalid input: ranking" or "invalid input: tier, reward" or "invalid input: userName" or "invalid input: apikey"
            or "invalid input: x-consumer-username" or "Invalid input" or "Invalid eventId or closed event." => DBErrorCode.InvalidInput,
        "Non-participating team." => DBErrorCode.NeedTeam,
        "Team already participating in the event." or "Team already participating in the tiergroup." => DBErrorCode.AlreadyJoinedEvent,
        "event not found" => DBErrorCode.NotFoundEvent,
        "event team not found" => DBErrorCode.NotFoundEventTeam,
        "event member not found" => DBErrorCode.NotFoundEventMember,
        "cannot participate in the event at this time." => DBErrorCode.CannotJoinEvent,
        _ => DBErrorCode.UnknownError,
    };

    /// <summary>Only logs: the request goes out as it is.</summary>
    static void Expect(
        string? value, [CallerArgumentExpression(nameof(value))] string member = "", [CallerMemberName] string operation = "") =>
        Assertion.Check(!string.IsNullOrEmpty(value), $"{Log}{operation} :: {member.Split('.')[^1]} is null or empty.");

    /// <summary>
    /// The operation is the public method's name only as long as that method calls Read directly.
    /// With the account not ready nothing is sent, and the caller gets TrovaneNotReady with an
    /// empty record.
    /// </summary>
    static async Task<DBResult<T>> Read<T>(
        string apiUrl, object request, CancellationToken token, Action<T> onSuccess, [CallerMemberName] string operation = "")
        where T : ServerResponse, new() =>
        IsAccountReady(operation)
            ? Logged(operation, ProcessResponse(await CallRestApi<T>(apiUrl, request, token), token, onSuccess))
            : new(DBErrorCode.TrovaneNotReady, new());

    /// <summary>
    /// T matters although no data is returned: the reply is read as T to get at its result and
    /// reason.
    /// </summary>
    static async Task<DBResult> Send<T>(string apiUrl, object request, CancellationToken token, [CallerMemberName] string operation = "")
        where T : ServerResponse, new() =>
        IsAccountReady(operation)
            ? Logged(operation, ProcessResponseWithoutData(await CallRestApi<T>(apiUrl, request, token), token))
            : new(DBErrorCode.TrovaneNotReady);

    static bool IsAccountReady(string operation)
    {
        if (!TrovaneHelper.IsReady)
            ZelqLogger.LogWarning($"{Log}{operation} :: TrovaneHelper is not ready.");
        return TrovaneHelper.IsReady;
    }

    static T Logged<T>(string operation, T result)
    {
        ZelqLogger.Log($"{Log}{operation} :: result : {result}");
        return result;
    }

    static DBResult<T> ProcessResponse<T>(T reply, CancellationToken token, Action<T> onSuccess) where T : ServerResponse, new()
    {
        // The callback must stay behind this test, or the empty record of a failed call would
        // overwrite the cache.
        if (ProcessResponseWithoutData(reply, token).Error is var error and not DBErrorCode.NoError)
            return new(error, new());
        onSuccess(reply);
        return new(reply);
    }

    /// <summary>
    /// Cancellation is tested first because a cancelled call comes back as an empty record, which
    /// would otherwise be judged by its reason. A good reply counts as Cancelled too if the token
    /// was cancelled meanwhile, so the service may have acted all the same. An empty record must
    /// not carry ResponseSuccess, or failures would read as successes.
    /// </summary>
    static DBResult ProcessResponseWithoutData(IServerResponse reply, CancellationToken token) => new(
        token.IsCancellationRequested ? DBErrorCode.Cancelled
        : reply.result == ServerResponse.ResponseSuccess ? DBErrorCode.NoError
        : GetDBErrorCode(reply.reason));

    /// <summary>An empty record when anything went wrong.</summary>
    static async Task<T> CallRestApi<T>(string apiUrl, object requestObject, CancellationToken token) where T : ServerResponse, new()
    {
        Assertion.Check(!string.IsNullOrEmpty(apiUrl), Log + "CallRestApi :: apiUrl is null or empty.");
        Assertion.Check(requestObject is not null, Log + "CallRestApi :: requestObject is null.");
        var prefix = $"{Log}CallRestApi :: apiUrl:{apiUrl}";
        try
        {
            // Stands inside the try, so a request that cannot be serialized also ends in the empty
            // record.
            var body = Json.Default.Write(requestObject);
            ZelqLogger.Log($"{prefix}, request: {body}");
            var reply = await RestReply.Post(
                apiUrl, body, Service.TimeOutSecond, new BackendRequestHeader(TrovaneHelper.AccessToken).Headers).Until(token);
            ZelqLogger.Log($"{prefix}, response: {reply.Text}");
            // An unreadable answer, or text that fails the JSON check, stops here before it is
            // deserialized.
            if (!reply.IsReadable(prefix) || !JsonValidator.Validate(reply.Text))
                return new();
            var record = Json.Default.Read<T>(reply.Text!)!;
            ZelqLogger.Log($"{ReadingLog}{apiUrl}, deserialize success");
            return record;
        }
        catch (Exception exception)
        {
            // Cancelling is an ordinary outcome and gets no warning; ProcessResponseWithoutData
            // reports it from the token.
            if (exception is not OperationCanceledException)
                ZelqLogger.LogWarning($"{ReadingLog}{apiUrl}, exception : {exception.Message}");
            return new();
        }
    }
}
