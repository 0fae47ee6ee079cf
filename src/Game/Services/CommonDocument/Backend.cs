/*
 * Sends the calls for the common document to its service. Create, Read, Update and Replace hand a
 * path, a JSON body and the access token to Call, which adds the root address and the headers.
 * CallRestApi then checks these arguments and passes them to one shared ServiceRoad.
 * CommonDBHelper judges the replies and tells CommonDBPrefs what was confirmed.
 */
using ZelqPlatform.CommonDB.DTO;
using ZelqPlatform.KestromConfig;

namespace ZelqPlatform.CommonDB;

public sealed class CommonDBConfig() : UrlConfig<CommonDBConfig>(ConfigKey.CommonDB)
{
    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded() => FollowEnvironment();
}

/// <summary>The calls of the common document's service. Each answers with null when no reply could be read.</summary>
public static class Backend
{
    /// <summary>
    /// Built at the first use and then kept, so the address and time-out are read from the config
    /// once and must be set by then.
    /// </summary>
    static ServiceRoad Road => field ??= new("CommonDB", CommonDBConfig.Url, CommonDBConfig.TimeOutSec)
    {
        LogExchange = static reply =>
        {
            ZelqLogger.Log($"CommonDB :: Backend :: apiUrl : {reply.Url}");
            ZelqLogger.Log($"CommonDB :: Backend :: requestJsonStr : {reply.Body}");
        },
        ReportUnreadable = static (url, problem) => ZelqLogger.Log($"{url} ::fail deserialize : {problem}"),
    };

    public static Task<CreateResponse?> Create(string? accessToken) => Call<CreateResponse>("/Create", "", accessToken);

    public static Task<ReadResponse?> Read(string? accessToken) => Call<ReadResponse>("/Read", "", accessToken);

    public static Task<UpdateResponse?> Update(string? accessToken, UpdateRequest request) =>
        Call<UpdateResponse>("/Update", Json.Default.Write(request), accessToken);

    public static Task<ReplaceResponse?> Replace(string? accessToken, ReplaceRequest request) =>
        Call<ReplaceResponse>("/Replace", Json.Default.Write(request), accessToken);

    /// <summary>
    /// Read, for example, becomes the root address plus "/Read" with an empty body.
    /// </summary>
    static Task<T?> Call<T>(string path, string body, string? accessToken) where T : class =>
        CallRestApi<T>(Road.ApiRootUrl + path, body, new BackendRequestHeader(accessToken).Headers);

    public static async Task<T?> CallRestApi<T>(string? apiUrl, string? requestJsonStr, Dictionary<string, string>? headers) where T : class
    {
        Assertion.Check(!string.IsNullOrEmpty(apiUrl), "CommonDB :: Backend :: CallRestApi : apiUrl is null or empty");
        Assertion.Check(requestJsonStr is not null, "CommonDB :: Backend :: CallRestApi : requestJsonStr is null");
        Assertion.Check(headers is not null, "CommonDB :: Backend :: CallRestApi : headers is null");
        // Repeats the asserted conditions, so that bad arguments give null even where execution
        // goes on after a failed check. An empty body passes, because Create and Read send one;
        // only null is refused.
        if (!string.IsNullOrEmpty(apiUrl) && requestJsonStr is not null && headers is not null)
            return await Road.Call<T>(apiUrl, requestJsonStr, headers, gzip: false);
        ZelqLogger.Log("CommonDB :: Backend :: CallRestApi : apiUrl or requestJsonStr or headers is null or empty");
        return null;
    }
}
