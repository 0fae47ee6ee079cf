/*
 * Defines the user records' service: its configured address, the shapes of its requests and
 * replies, and one method for each endpoint. The methods hand their path, request and access token
 * to one shared ServiceRoad, which logs the exchange and reads the reply. A reply that isn't null
 * can still be a refusal, so callers must also compare its result with ServiceReply.Success.
 */
using ZelqPlatform.KestromConfig;

namespace ZelqPlatform.Kerrow;

public sealed class KerrowConfig() : UrlConfig<KerrowConfig>(ConfigKey.Kerrow)
{
    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded() => FollowEnvironment();
}

/// <summary>What one account has bought in one game.</summary>
public sealed class KerrowData
{
    public string? userId, repoId;
    public bool isRich;
    public int purchaseCount;
    public float purchaseSum;
    public string? lastPurchaseItem;
    public Dictionary<string, object?>? dataMap;
    public DateTime createdAt, updatedAt, lastPurchaseAt;
}

public sealed record CreateRequest(string repoId);

public sealed record UpdateSocialRequest(string repoId, string? socialId);

/// <summary>
/// The sum travels as text, although the record holds it as a float; KerrowHelper passes the
/// purchase price on as it receives it.
/// </summary>
public sealed record UpdatePurchaseRequest(string repoId, string purchaseItem, string purchaseSum);

/// <summary>
/// For a player without a social login KerrowHelper sends the word "empty" as the social id.
/// </summary>
public sealed record ReadRequest(string repoId, string socialId);

public sealed record ReadAllRequest(string? socialId);

public sealed record ReplaceRequest(string repoId, KerrowData newData);

/// <summary>The reply to every call that changes the record.</summary>
public sealed class UserResponse : ServiceReply
{
    public KerrowData? user;
}

public sealed class ReadResponse : ServiceReply
{
    /// <summary>
    /// An array, since several accounts can share one social id; KerrowHelper picks the player's
    /// own record by userId and adds up the others.
    /// </summary>
    public KerrowData[]? user;
}

public sealed class ReadAllResponse : ServiceReply
{
    /// <summary>
    /// Figures by name. KerrowHelper looks up "purchaseCount" and must allow for its absence.
    /// </summary>
    public Dictionary<string, float>? response;
}

/// <summary>The calls of the user records' service. Each answers with null when no reply could be read.</summary>
public static class Backend
{
    /// <summary>
    /// Built at the first call and then kept, so the address and the time-out are read once. The
    /// configuration must be there by then, which KerrowHelper ensures for the address by checking
    /// that it isn't empty.
    /// </summary>
    static ServiceRoad Road => field ??= new("Kerrow", KerrowConfig.Url + "/user", KerrowConfig.TimeOutSec)
    {
        LogExchange = static reply =>
        {
            ZelqLogger.Log($"Kerrow :: Backend :: apiUrl : {reply.Url}");
            // Bodies and replies go through Secrets.Redact before they are logged; a new log line
            // here needs the same.
            ZelqLogger.Log($"Kerrow :: Backend :: requestJsonStr : {Secrets.Redact(reply.Body)}");
        },
        LogValid = static reply => ZelqLogger.Log($"Kerrow :: Backend :: resultStr : {Secrets.Redact(reply.Text)}"),
        ReportUnreadable = static (url, problem) => Assertion.Check(false, $"{url} ::fail deserialize : {problem}"),
    };

    public static Task<UserResponse?> Create(string? accessToken, CreateRequest request) =>
        Road.Call<UserResponse>("/Create", request, accessToken);

    public static Task<UserResponse?> UpdateSocial(string? accessToken, UpdateSocialRequest request) =>
        Road.Call<UserResponse>("/UpdateSocial", request, accessToken);

    public static Task<UserResponse?> UpdatePurchase(string? accessToken, UpdatePurchaseRequest request) =>
        Road.Call<UserResponse>("/UpdatePurchase", request, accessToken);

    public static Task<ReadResponse?> Read(string? accessToken, ReadRequest request) =>
        Road.Call<ReadResponse>("/Read", request, accessToken);

    public static Task<ReadAllResponse?> ReadAll(string? accessToken, ReadAllRequest request) =>
        Road.Call<ReadAllResponse>("/ReadAll", request, accessToken);

    public static Task<UserResponse?> Replace(string? accessToken, ReplaceRequest request) =>
        Road.Call<UserResponse>("/Replace", request, accessToken);
}
