/*
 * Sends the ranking service's calls as JSON and reads their replies. The public methods hand their
 * token and parameter to Call, which writes the body, adds the path and headers and passes them to
 * CallRestApi; UpdateDeviceId does this itself. They share one ServiceRoad, which OpenRoad makes
 * from VantrelConfig at the first call, so the configuration must be in place by then.
 */
using System.Runtime.CompilerServices;
using ZelqPlatform.KestromConfig;

namespace ZelqPlatform.Vantrel;

public sealed class VantrelConfig() : UrlConfig<VantrelConfig>(ConfigKey.Vantrel)
{
    /// <summary>Makes the client as soon as the login has ended.</summary>
    public bool usePreInit;

    /// <summary>
    /// Without a loaded config the answer is false.
    /// </summary>
    public static bool UsePreInit => Config?.usePreInit ?? false;

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded() => FollowEnvironment();
}

/// <summary>The JSON of the rankings. What fails is logged and answered with nothing.</summary>
public static class JsonConverter
{
    /// <summary>
    /// Writing uses the default settings, while reading uses Json.Maps, as the road does for its
    /// replies.
    /// </summary>
    public static string? Serialize(object? o) => Json.Default.Write(o);

    public static T? Deserialize<T>(string jsonString) => Json.Maps.Read<T>(jsonString);
}

/// <summary>
/// The calls of the ranking service. Each answers with null when no reply could
/// be read; its "result" is the caller's to judge.
/// </summary>
public static class Backend
{
    /// <summary>The address stays that of the first call.</summary>
    static ServiceRoad Road => field ??= OpenRoad();

    public static Task<RegisterResult?> Register(string? accessToken, RegisterParam param) => Call<RegisterResult>(accessToken, param);

    public static Task<GetMyGroupResult?> GetMyGroup(string? accessToken, GetMyGroupParam param) =>
        Call<GetMyGroupResult>(accessToken, param);

    /// <summary>
    /// There is no request here, and null makes Call send an empty body instead of the JSON word
    /// null.
    /// </summary>
    public static Task<GetRankingsResult?> GetRankings(string? accessToken) => Call<GetRankingsResult>(accessToken, null);

    public static Task<SubmitResult?> Submit(string? accessToken, SubmitParam param) => Call<SubmitResult>(accessToken, param);

    public static Task<ReceiveRewardResponse?> ReceiveReward(string? accessToken, ReceiveRewardRequest request) =>
        Call<ReceiveRewardResponse>(accessToken, request);

    public static Task<GetRankingDocumentsResult?> GetRankingDocuments(string? accessToken, GetRankingDocumentsParam param) =>
        Call<GetRankingDocumentsResult>(accessToken, param);

    public static Task<GetRewardResult?> GetReward(string? accessToken, GetRewardParam param) => Call<GetRewardResult>(accessToken, param);

    public static Task<ConfirmResponse?> Confirm(string? accessToken, ConfirmRequest request) =>
        Call<ConfirmResponse>(accessToken, request);

    /// <summary>
    /// The path is written out in this method, so unlike the others it doesn't follow a change of
    /// the method's name.
    /// </summary>
    public static Task<UpdateDeviceIdResponse?> UpdateDeviceId(string? accessToken, UpdateDeviceIdRequest request)
    {
        var body = JsonConverter.Serialize(request) ?? "";
        ZelqLogger.Log($"Vantrel :: Backend :: UpdateDevicId param : {body}");
        return CallRestApi<UpdateDeviceIdResponse>(
            Road.ApiRootUrl + "/UpdateDeviceId", body, new BackendRequestHeader(accessToken).Headers);
    }

    /// <summary>Each path is named like its method.</summary>
    static Task<T?> Call<T>(string? accessToken, object? request, [CallerMemberName] string operation = "") where T : class
    {
        // Callers leave operation out, so it is their own name: Register goes to ApiRootUrl +
        // "/Register". Renaming a public method therefore changes the address it calls.
        ZelqLogger.Log($"Vantrel :: Backend :: {operation}");
        // A missing request and one that can't be written both become an empty text, so the body
        // is never null.
        var body = request is null ? "" : JsonConverter.Serialize(request) ?? "";
        return CallRestApi<T>($"{Road.ApiRootUrl}/{operation}", body, new BackendRequestHeader(accessToken).Headers);
    }

    static async Task<T?> CallRestApi<T>(string apiUrl, string paramJsonStr, Dictionary<string, string> headers) where T : class
    {
        Assertion.Check(!string.IsNullOrEmpty(apiUrl), "Vantrel :: Backend :: CallRestApi : apiUrl is null or empty");
        ZelqLogger.Log($"Vantrel :: Backend :: apiUrl : {apiUrl}");
        ZelqLogger.Log($"Vantrel :: Backend :: paramStr : {paramJsonStr}");
        return await Road.Call<T>(apiUrl, paramJsonStr, headers, gzip: false);
    }

    static ServiceRoad OpenRoad()
    {
        ZelqLogger.Log($"timeOutSec : {VantrelConfig.TimeOutSec}");
        // The address and the timeout are read once, because Road keeps this object; a later
        // change of the config doesn't reach it.
        return new("Vantrel", VantrelConfig.Url, VantrelConfig.TimeOutSec)
        {
            Settings = Json.Maps,
            LogExchange = static reply => ZelqLogger.Log($"Vantrel :: Backend :: error text : {reply.Error.text}"),
            ReportUnreadable = static (url, problem) => ZelqLogger.LogWarning($"{url}::fail deserialize : {problem}"),
        };
    }
}
