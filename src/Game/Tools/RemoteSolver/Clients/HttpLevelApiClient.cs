/*
 * Fetches a level with a GET request and returns the content of the reply's "data" field. Checks
 * of the arguments and of disposal come before the try block, so they surface as their own
 * exceptions. Failures after that become an ApiException, unless the caller cancelled.
 */
namespace ZelqPlatform.RemoteSolver;

/// <summary>Fetches through an <see cref="HttpClient"/>, which it owns, and answers only the reply's "data".</summary>
[NonTryCatchable]
public class HttpLevelApiClient : ILevelApiClient, IDisposable
{
    readonly HttpClient _httpClient;
    bool _disposed;

    public HttpLevelApiClient(HttpClient? httpClient = null)
    {
        // The timeout applies to the client made here; one passed in keeps its own, though it too
        // gets the header and is disposed with this object.
        _httpClient = httpClient ?? new() { Timeout = TimeSpan.FromSeconds(LevelRequest._timeoutSeconds) };
        _httpClient.DefaultRequestHeaders.Add("Accept", "application/json");
    }

    public async Task<string> FetchLevelAsync(string repoId, string branch, string levelIndicator,
        CancellationToken cancellationToken = default)
    {
        LevelRequest.Require(repoId);
        ThrowIfDisposed();
        try
        {
            using var reply = await _httpClient.GetAsync(LevelRequest.Url(repoId, branch, levelIndicator), cancellationToken);
            var body = await reply.Content.ReadAsStringAsync(cancellationToken);
            var status = (int)reply.StatusCode;
            // The body is read before the status is checked, so that the exception can carry the
            // server's answer.
            if (!reply.IsSuccessStatusCode)
                throw new ApiException(status, "Failed to fetch level '" + repoId + "': " + reply.ReasonPhrase, body);
            return new LevelDataExtractorFromResponse().Extract(LevelRequest.NotEmpty(body, status, repoId));
        }
        catch (Exception exception) when (LevelRequest.IsUnexpected(exception, cancellationToken))
        {
            throw exception switch
            {
                TaskCanceledException => new ApiException(0, "Request timeout while fetching level '" + repoId + "'", exception),
                HttpRequestException =>
                    new ApiException(0, "Network error while fetching level '" + repoId + "': " + exception.Message, exception),
                _ => LevelRequest.Unexpected(exception, repoId),
            };
        }
    }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        if (_disposed || !disposing)
            return;
        _httpClient.Dispose();
        _disposed = true;
    }

    void ThrowIfDisposed()
    {
        if (_disposed)
            throw new ObjectDisposedException(nameof(HttpLevelApiClient));
    }
}
