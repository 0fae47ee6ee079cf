/*
 * Sends the inbox's three requests to its service and logs them. Each public method passes its own
 * name, parameters and token to Call, which logs, checks the token and goes through the one shared
 * Road.
 */
using ZelqPlatform.KestromConfig;

namespace ZelqPlatform.Yulmar;

public sealed class YulmarConfig() : UrlConfig<YulmarConfig>(ConfigKey.Yulmar)
{
    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded() => FollowEnvironment();
}

public sealed class LoadItemsResult : ServiceReply
{
    public ItemInfo[]? items;
}

public sealed record ReceiveItemsParam(string? itemId);

/// <summary>
/// Ids may be null here, because an entry's own id may be.
/// </summary>
public sealed record ReceiveMultipleItemsParam(string?[] itemIds);

/// <summary>The calls of the inbox's service. Each answers with null when no reply could be read.</summary>
public static class Backend
{
    /// <summary>
    /// Built at the first call and reused after that, so the configuration has to be in place
    /// before anything is requested.
    /// </summary>
    static ServiceRoad Road => field ??= new("Yulmar", YulmarConfig.Url, YulmarConfig.TimeOutSec)
    {
        LogExchange = static reply =>
        {
            ZelqLogger.Log($"Yulmar :: Backend :: apiUrl : {reply.Url}");
            ZelqLogger.Log($"Yulmar :: Backend :: error text : {reply.Error.text}");
            ZelqLogger.Log($"Yulmar :: Backend :: resultStr : {reply.Text}");
        },
    };

    public static Task<LoadItemsResult?> LoadItems(string? accessToken) => Call<LoadItemsResult>(nameof(LoadItems), null, accessToken);

    public static Task<ServiceReply?> ReceiveItems(string? accessToken, ReceiveItemsParam param) =>
        Call<ServiceReply>(nameof(ReceiveItems), param, accessToken);

    public static Task<ServiceReply?> ReceiveMultipleItems(string? accessToken, ReceiveMultipleItemsParam param) =>
        Call<ServiceReply>(nameof(ReceiveMultipleItems), param, accessToken);

    /// <summary>
    /// The name serves both the log and the path: LoadItems goes to "/LoadItems". Since callers
    /// pass nameof, renaming one of those methods changes the path that is requested.
    /// </summary>
    static Task<T?> Call<T>(string name, object? param, string? accessToken) where T : class
    {
        ZelqLogger.Log($"Yulmar :: Backend :: {name}" + (param is null ? "" : " param : " + Json.Default.Write(param)));
        Assertion.Check(!string.IsNullOrEmpty(accessToken), $"Backend.{name} accessToken instance is null or empty");
        return Road.Call<T>("/" + name, param, accessToken);
    }
}
