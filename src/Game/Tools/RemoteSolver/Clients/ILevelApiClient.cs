/*
 * Defines how levels are fetched, builds the clients that do it, and holds the request rules they
 * share. ApiClientFactory picks a WebRequestLevelApiClient, or an HttpLevelApiClient when the
 * caller brings an HttpClient, and can wrap either in a RetryLevelApiClient. LevelRequest builds
 * the address, checks input and body, and decides which exceptions need wrapping.
 */
namespace ZelqPlatform.RemoteSolver;

/// <summary>Asks the level server for levels. What goes wrong on the way is an <see cref="ApiException"/>.</summary>
public interface ILevelApiClient
{
    Task<string> FetchLevelAsync(string repoId, string branch, string levelIndicator, CancellationToken cancellationToken = default);
}

[NonTryCatchable]
public static class ApiClientFactory
{
    public static ILevelApiClient CreateHttpClient() => new WebRequestLevelApiClient();

    /// <summary>
    /// The inner client is created here and the caller gets no reference to it, so the wrapper is
    /// made its owner.
    /// </summary>
    public static ILevelApiClient CreateHttpClientWithRetry(
        int maxRetries = 3, TimeSpan? baseDelay = null, double backoffMultiplier = 2, TimeSpan? maxDelay = null) =>
        AddRetryLogic(new WebRequestLevelApiClient(), maxRetries, baseDelay, backoffMultiplier, maxDelay, ownsInnerClient: true);

    public static ILevelApiClient CreateHttpClientWithRetry(
        HttpClient httpClient, int maxRetries = 3, TimeSpan? baseDelay = null, double backoffMultiplier = 2, TimeSpan? maxDelay = null) =>
        AddRetryLogic(new HttpLevelApiClient(httpClient), maxRetries, baseDelay, backoffMultiplier, maxDelay, ownsInnerClient: true);

    /// <summary>
    /// By default the caller keeps ownership of the client it passes in.
    /// </summary>
    public static ILevelApiClient AddRetryLogic(
        ILevelApiClient innerClient, int maxRetries = 3, TimeSpan? baseDelay = null, double backoffMultiplier = 2,
        TimeSpan? maxDelay = null,
        bool ownsInnerClient = false) =>
        new RetryLevelApiClient(innerClient, maxRetries, baseDelay, backoffMultiplier, maxDelay, ownsInnerClient);
}

/// <summary>What both clients ask, and how they word a failure.</summary>
[NonTryCatchable]
static class LevelRequest
{
    const string EndPoint = "levels";

    internal const int _timeoutSeconds = 180;

    static string BaseURL => LevelDataManager.RemoteLevelAddress;

    /// <summary>
    /// For "a b", "x/y" and "12" the query is ?repoid=a%20b&amp;ref=x%2Fy&amp;levels=12. The
    /// levelIndicator goes in as given, so any escaping it needs has to happen before the call.
    /// </summary>
    internal static string Url(string repoId, string branch, string levelIndicator) =>
        $"{BaseURL}/{EndPoint}" + "?repoid=" + Uri.EscapeDataString(repoId) + "&ref=" + Uri.EscapeDataString(branch)
        + "&levels=" + levelIndicator;

    internal static void Require(string repoId)
    {
        if (string.IsNullOrWhiteSpace(repoId))
            throw new ArgumentException("Level ID cannot be null or empty", nameof(repoId));
    }

    internal static string NotEmpty(string body, int status, string repoId) =>
        string.IsNullOrWhiteSpace(body) ? throw new ApiException(status, "Empty response received for level '" + repoId + "'") : body;

    /// <summary>
    /// True for a timeout, where the token was not cancelled; false for the caller's own
    /// cancellation and for an ApiException that is already worded.
    /// </summary>
    internal static bool IsUnexpected(Exception exception, CancellationToken cancellationToken) =>
        exception is not ApiException && !(exception is OperationCanceledException && cancellationToken.IsCancellationRequested);

    internal static ApiException Unexpected(Exception exception, string repoId) =>
        new(0, "Unexpected error while fetching level '" + repoId + "': " + exception.Message, exception);
}
