/*
 * Wraps another level client and repeats its fetch until it succeeds, the retries are used up, or
 * the error is one that a repeat wouldn't cure. FetchLevelAsync hands the call to
 * ExecuteWithRetryAsync, which asks ShouldRetry after a failure, waits for CalculateDelay and
 * tries again. The last failure leaves as an ApiException with the original inside, but a
 * cancellation through the caller's token passes unwrapped.
 */
namespace ZelqPlatform.RemoteSolver;

/// <summary>Tries a failed fetch again, after waits that grow.</summary>
[NonTryCatchable]
public sealed class RetryLevelApiClient : ILevelApiClient, IDisposable
{
    readonly double _backoffMultiplier;
    readonly TimeSpan _baseDelay;
    readonly ILevelApiClient _innerClient;
    readonly TimeSpan _maxDelay;
    /// <summary>
    /// Counts the tries after the first, so 3 allows four calls. The constructor raises a negative
    /// number to 0, which means a single call.
    /// </summary>
    readonly int _maxRetries;
    readonly bool _ownsInnerClient;

    public RetryLevelApiClient(
        ILevelApiClient innerClient, int maxRetries = 3, TimeSpan? baseDelay = null, double backoffMultiplier = 2,
        TimeSpan? maxDelay = null,
        bool ownsInnerClient = false)
    {
        _innerClient = innerClient ?? throw new ArgumentNullException(nameof(innerClient));
        _maxRetries = Math.Max(maxRetries, 0);
        _baseDelay = baseDelay ?? TimeSpan.FromSeconds(1);
        _backoffMultiplier = Math.Max(backoffMultiplier, 1);
        _maxDelay = maxDelay ?? TimeSpan.FromMinutes(1);
        _ownsInnerClient = ownsInnerClient;
        if (_baseDelay <= TimeSpan.Zero)
            throw new ArgumentException("Base delay must be positive", nameof(baseDelay));
    }

    public Task<string> FetchLevelAsync(string repoId, string branch, string levelIndicator,
        CancellationToken cancellationToken = default) =>
        ExecuteWithRetryAsync(
            () => _innerClient.FetchLevelAsync(repoId, branch, levelIndicator, cancellationToken),
            "fetch level '" + repoId + "'", cancellationToken);

    public void Dispose()
    {
        if (_ownsInnerClient)
            (_innerClient as IDisposable)?.Dispose();
    }

    async Task<T> ExecuteWithRetryAsync<T>(Func<Task<T>> operation, string operationName, CancellationToken cancellationToken)
    {
        for (var attempt = 0; ; attempt++)
        {
            try
            {
                // Awaited here, not returned as a task, so that a failed fetch lands in the catch
                // below.
                return await operation();
            }
            catch (Exception exception) when (!(exception is OperationCanceledException && cancellationToken.IsCancellationRequested))
            {
                if (attempt == _maxRetries || !ShouldRetry(exception))
                    throw CreateRetryException(exception, attempt + 1, operationName);
            }
            // Stands outside the try, so a cancellation during the wait leaves at once and isn't
            // taken for a failed fetch.
            await Wait.UnscaledSeconds((float)CalculateDelay(attempt).TotalSeconds, cancellationToken);
        }
    }

    static bool ShouldRetry(Exception? exception) => exception switch
    {
        ApiException api => IsRetryableStatusCode(api.StatusCode),
        ValidationException or SolverException or ArgumentException or NullReferenceException => false,
        _ => true,
    };

    /// <summary>
    /// True for 408, 429 and whatever lies outside 2xx and 4xx: 0 and 503 are tried again, 404
    /// isn't.
    /// </summary>
    static bool IsRetryableStatusCode(int statusCode) => statusCode is 408 or 429 or not (>= 200 and < 300 or >= 400 and < 500);

    TimeSpan CalculateDelay(int attempt)
    {
        // With a base of 1 s and a multiplier of 2, attempts 0, 1 and 2 give 1, 2 and 4 s before
        // jitter.
        var grown = _baseDelay.Ticks * Math.Pow(_backoffMultiplier, attempt);
        var jitter = Rng.Range(0, 1000) * TimeSpan.TicksPerMillisecond;
        // The limit is compared as a double, before the cast, so that a huge power ends at the
        // limit and doesn't overflow the long.
        return grown + jitter > _maxDelay.Ticks ? _maxDelay : new((long)grown + jitter);
    }

    static ApiException CreateRetryException(Exception? originalException, int attemptCount, string operationName)
    {
        var message = $"Failed to {operationName} after {attemptCount} attempt(s). Last error: {originalException?.Message}";
        var api = originalException as ApiException;
        return new(api?.StatusCode ?? 0, message, api?.ResponseContent, originalException);
    }
}
