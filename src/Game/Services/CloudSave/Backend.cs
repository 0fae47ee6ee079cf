/*
 * Sends the cloud save's requests to the service at SorvanicConfig.Url. Each public endpoint
 * method checks the token, writes its parameter as a body, logs it and goes through CallRestApi to
 * the shared Road. Loading and changing the device id use JSON; the two uploads of records use a
 * packed form and pass through Send. Send notes the records before the request and confirms them
 * only once a reply reports success, so an upload without such a reply stays unconfirmed.
 */
using ZelqPlatform.KestromConfig;

namespace ZelqPlatform.Sorvanic;

public sealed class SorvanicConfig() : UrlConfig<SorvanicConfig>(ConfigKey.Sorvanic)
{
    /// <summary>Syncs also for players who never signed in.</summary>
    public bool useAnonymousSync;

    /// <summary>
    /// While Config is null the comparison yields false, so anonymous sync stays off until a config
    /// exists that turns it on.
    /// </summary>
    public static bool UseAnonymousSync => Config?.useAnonymousSync == true;

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded() => FollowEnvironment();
}

/// <summary>The calls of the cloud save's service. Each answers with null when no reply could be read.</summary>
public static class Backend
{
    public enum ApiRequestType
    {
        Json = 0,

        /// <summary>A form, packed.</summary>
        Gzip = 1,
    }

    /// <summary>The headers of one request, for its kind of body.</summary>
    public sealed class BackendHeaderHandler
    {
        readonly ApiRequestType requestType;
        readonly BackendRequestHeader header;

        public BackendHeaderHandler(ApiRequestType requestType, string? accessToken)
        {
            // A cast number such as (ApiRequestType)2 would otherwise pass as "not Gzip" and go
            // out like JSON, so it is refused here.
            if (!Enum.IsDefined(requestType))
                throw new ArgumentOutOfRangeException(nameof(requestType));
            this.requestType = requestType;
            header = new(accessToken);
            // UseGzip reads the field requestType, so that has to be assigned before this line. A
            // Json request keeps the header just as BackendRequestHeader built it.
            if (!UseGzip)
                return;
            // These two headers only announce the packed form. The packing is left to Road.Call,
            // which CallRestApi steers with the same UseGzip, so headers and body can't disagree.
            header.SetHeader(BackendRequestHeader.CONTENT_TYPE, "application/x-www-form-urlencoded");
            header.SetHeader(BackendRequestHeader.CONTENT_ENCODING, "gzip");
        }

        public Dictionary<string, string> Headers => header.Headers;
        public bool UseGzip => requestType == ApiRequestType.Gzip;
        public bool HasUserId => header.ContainsKey(BackendRequestHeader.USER_ID);

        public int SetUserId(string? userId)
        {
            Assertion.Check(!string.IsNullOrEmpty(userId), "Sorvanic :: Backend :: SetUserId : userId is null or empty");
            header.SetHeader(BackendRequestHeader.USER_ID, userId);
            ZelqLogger.Log($"Sorvanic :: Backend :: SetUserId : {userId}");
            return ZelqConstants.Success;
        }
    }

    /// <summary>
    /// Built on first use and then kept. Its arguments are evaluated only that once, so the config
    /// has to be in place before the first call to the service.
    /// </summary>
    static ServiceRoad Road => field ??= new("Sorvanic", SorvanicConfig.Url, SorvanicConfig.TimeOutSec)
    {
        LogExchange = static reply =>
        {
            ZelqLogger.Log($"Sorvanic :: Backend :: apiUrl : {reply.Url}");
            ZelqLogger.Log($"Sorvanic :: Backend :: resultStr : {reply.Text}");
            ZelqLogger.Log($"Sorvanic :: Backend :: error text : {reply.Error.text}");
        },
    };

    /// <param name="userId">May be another account than the device's.</param>
    public static Task<LoadDataIfNotEqualResult?> LoadDataIfNotEqual(string? userId, string? accessToken, LoadDataIfNotEqualParam param)
    {
        var body = Json.Default.Write(param);
        CheckToken(accessToken, nameof(LoadDataIfNotEqual));
        ZelqLogger.Log($"Sorvanic :: Backend :: LoadDataIfNotEqualParam param : {body}");
        // The account travels in a header, not in the body, because it may differ from the one the
        // token would suggest. LoadData sets no such header.
        var header = new BackendHeaderHandler(ApiRequestType.Json, accessToken);
        header.SetUserId(userId);
        return CallRestApi<LoadDataIfNotEqualResult>(Road.ApiRootUrl + "/LoadDataIfNotEqual", body, header);
    }

    public static Task<LoadDataResult?> LoadData(string? accessToken, LoadDataParam param)
    {
        var body = Json.Default.Write(param);
        CheckToken(accessToken, nameof(LoadData));
        ZelqLogger.Log($"Sorvanic :: Backend :: LoadDataParam param : {body}");
        return CallRestApi<LoadDataResult>(Road.ApiRootUrl + "/LoadData", body, new(ApiRequestType.Json, accessToken));
    }

    public static async Task<ReplaceDataIfNotEqualResult?> ReplaceDataIfNotEqual(string? accessToken, ReplaceDataIfNotEqualParam param)
    {
        CheckToken(accessToken, nameof(ReplaceDataIfNotEqual));
        var body = ToForm(param, "<color=cyan>transform to uriForm : from ReplaceDataIfNotEqual</color>");
        ZelqLogger.Log($"<color=cyan>Sorvanic :: Backend :: ReplaceDataIfNotEqual param : {body}</color>");
        // The form carries the whole parameter, but clientData alone is what Send notes and
        // confirms as sent records.
        return await Send<ReplaceDataIfNotEqualResult>("/ReplaceDataIfNotEqual", body, accessToken, param.clientData);
    }

    public static async Task<UpdateDataResult?> UpdateData(string? accessToken, UpdateDataParam param)
    {
        CheckToken(accessToken, nameof(UpdateData));
        Assertion.Check(param is not null, "Backend.UpdateData param instance is null");
        var body = ToForm(param, "transform to uriForm : from UpdateData");
        ZelqLogger.Log($"Sorvanic :: Backend :: UpdateData param : {body}");
        return await Send<UpdateDataResult>("/UpdateData", body, accessToken, param!.maps);
    }

    /// <summary>
    /// Shared by the two uploads. T has to be a ServiceReply because the result code decides
    /// whether the records are confirmed.
    /// </summary>
    static async Task<T?> Send<T>(string path, string body, string? accessToken, IReadOnlyDictionary<string, string> records)
        where T : ServiceReply
    {
        // No await comes before this on the way from the public methods, so the records are noted
        // before the caller gets its task back. Moving it behind the request would leave them
        // unnoted while it is under way.
        SentRecords.Note(records);
        var reply = await CallRestApi<T>(Road.ApiRootUrl + path, body, new(ApiRequestType.Gzip, accessToken));
        // A null reply fails this comparison just as an error code does, and an exception skips
        // it, so Confirm runs for a reported success only.
        if (reply?.result == ServiceReply.Success)
            SentRecords.Confirm(records);
        return reply;
    }

    /// <summary>Makes this device the one whose uploads the server takes.</summary>
    public static Task<UpdateDeviceIdResult?> UpdateDeviceId(string? accessToken, UpdateDeviceIdParam param)
    {
        CheckToken(accessToken, nameof(UpdateDeviceId));
        Assertion.Check(param is not null, "Backend.UpdateDeviceId param instance is null");
        var body = Json.Default.Write(param);
        ZelqLogger.Log($"Sorvanic :: Backend :: UpdateDevicId param : {body}");
        return CallRestApi<UpdateDeviceIdResult>(Road.ApiRootUrl + "/UpdateDeviceId", body, new(ApiRequestType.Json, accessToken));
    }

    /// <summary>
    /// Without a header nothing is sent and the result is null. Otherwise the header supplies both
    /// the header values and the choice of packing, so body and header must be meant for the same
    /// request type.
    /// </summary>
    public static async Task<T?> CallRestApi<T>(string apiUrl, string paramData, BackendHeaderHandler? header) where T : class
    {
        Assertion.Check(header is not null, "Backend.CallRestApi headers instance is null");
        return header is null ? null : await Road.Call<T>(apiUrl, paramData, header.Headers, header.UseGzip);
    }

    /// <summary>
    /// For a text and an error that the caller already has: they are wrapped as a reply and judged
    /// by the same Road that sends the requests.
    /// </summary>
    public static bool ValidateApiResponse(string? resultStr, WebRequestError error) => Road.Validate(new("", "", error, resultStr));

    static void CheckToken(string? accessToken, string call) =>
        Assertion.Check(!string.IsNullOrEmpty(accessToken), $"Backend.{call} accessToken instance is null or empty");

    static string ToForm(object? param, string announcement)
    {
        ZelqLogger.Log(announcement);
        // CallRestApi needs a string, so a null from the conversion becomes an empty body.
        var form = param.ToUriString() ?? "";
        ZelqLogger.Log("------------ after transform to uriForm");
        return form;
    }
}
