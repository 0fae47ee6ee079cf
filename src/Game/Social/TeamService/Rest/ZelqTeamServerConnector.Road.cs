/*
 * Posts a team request as JSON and turns the answer into a DBResult. Send and Read both go through
 * Call, which gets the reply from CallRestApi and looks up its reason in the table that the
 * operation passes along. Read then converts the reply's data, while Send keeps only the error.
 */
using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using ZelqPlatform.Band.Database.ZelquarServer.CustomConverter;
using static ZelqPlatform.Band.DBErrorCode;

namespace ZelqPlatform.Band.Database.ZelquarServer;

// The way of every call. Without a usable reply it gives an empty one, whose reason fits nothing.
static partial class ZelqTeamServerConnector
{
    const string ResponseSuccess = "success";
    const string TokenMask = "***";

    static readonly float TimeoutSec = BandConfig.TimeOutSecond;
    static readonly string? ServerUrl = BandConfig.BandUrl;
    /// <summary>
    /// CallRestApi uses these settings for every reply type, so the converter takes part in more
    /// than deletions.
    /// </summary>
    static readonly JsonSerializerSettings SerializerSettings = Json.Verbatim.Settings(new TeamMemberDeleteResponseConverter());

    /// <summary>
    /// The operation name is filled in at the public method and handed on by hand. Left out of the
    /// inner calls, it would turn into "Send" in the log.
    /// </summary>
    [NonTryCatchable]
    static async Task<DBResult> Send(
        string? accessToken, string apiUrl, object request, (string, DBErrorCode)[] known, [CallerMemberName] string operation = "") =>
        Logged(new DBResult((await Call<Response>(accessToken, apiUrl, request, known, operation)).error), operation);

    /// <param name="read">What the operation gives for the reply to a call that succeeded.</param>
    /// <param name="otherwise">What it gives for any other.</param>
    [NonTryCatchable]
    static async Task<DBResult<TData>> Read<TReply, TData>(
        string? accessToken, string apiUrl, object request, (string, DBErrorCode)[] known, Func<TReply, TData> read,
        TData otherwise = default!, [CallerMemberName] string operation = "")
        where TReply : Response, new()
    {
        var (error, reply) = await Call<TReply>(accessToken, apiUrl, request, known, operation);
        // The converter runs only after a success, so it needn't cope with an empty reply. After a
        // failure the data is default(TData) unless the operation passes something else.
        return Logged(new DBResult<TData>(error, error == None ? read(reply) : otherwise), operation);
    }

    /// <param name="known">What the call's reasons mean. Any other is an unknown error.</param>
    static async Task<DBResult<T>> Call<T>(
        string? accessToken, string apiUrl, object request, (string Reason, DBErrorCode Error)[] known,
        [CallerMemberName] string operation = "")
        where T : Response, new()
    {
        T reply;
        try
        {
            reply = await CallRestApi<T>(accessToken, apiUrl, request) ?? new();
        }
        catch (OperationCanceledException exception)
        {
            // Only cancellation becomes an empty reply here. What else is thrown outside the
            // parsing in CallRestApi goes on to the caller.
            ZelqLogger.LogWarning($"ZelqTeamServerConnector :: {operation} :: error:{exception.Message}");
            reply = new();
        }
        if (reply.result == ResponseSuccess)
            return new(reply);
        // Reasons are compared whole and by case: "team not found" doesn't match a row "Team Not
        // Found" and ends as UnknownError. The explicit default row is needed because a miss would
        // otherwise give the enum's zero value.
        return new(known.FirstOrDefault(row => row.Reason == reply.reason, (Reason: "", Error: UnknownError)).Error, reply);
    }

    static async Task<T?> CallRestApi<T>(string? accessToken, string apiUrl, object requestObject) where T : Response
    {
        if (!TrovaneHelper.IsReady)
            return null;
        Assertion.Check(!string.IsNullOrEmpty(accessToken), "ZelqTeamServerConnector :: CallRestApi :: accessToken is null or empty");
        var body = Json.Default.Write(requestObject);
        await MainThread.Switch();

        var prefix = "ZelqTeamServerConnector :: CallRestApi :: apiUrl:" + apiUrl;
        // Replace throws on a null or empty search text, hence the check before the token is
        // masked.
        ZelqLogger.Log($"{prefix}, request: {(string.IsNullOrEmpty(accessToken) ? body : body.Replace(accessToken, TokenMask))}");
        var reply = await RestReply.Post(apiUrl, body, TimeoutSec, new BackendRequestHeader(accessToken).Headers);
        ZelqLogger.Log($"{prefix}, response: {reply.Text}");
        if (!reply.IsReadable(prefix))
            return null;

        try
        {
            var record = JsonConvert.DeserializeObject<T>(reply.Text!, SerializerSettings);
            ZelqLogger.Log($"{prefix}, deserialize success : {record}");
            return record;
        }
        catch (Exception exception)
        {
            // A reply that can't be parsed becomes null, which Call replaces by an empty one, so
            // the operation ends with an error and not with an exception.
            ZelqLogger.LogWarning($"{prefix}, deserialize fail : {exception.Message}");
            return null;
        }
    }

    static T Logged<T>(T result, [CallerMemberName] string operation = "")
    {
        ZelqLogger.Log($"ZelqTeamServerConnector :: {operation} :: result:{result}");
        return result;
    }
}
