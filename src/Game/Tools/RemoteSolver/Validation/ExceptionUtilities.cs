/*
 * Turns exceptions into text for a log or for a user, wraps foreign ones, and judges whether to
 * try again. The choices go by exception type, then by the status code or timeout that the type
 * carries. GetRetryDelay relies on IsRecoverableException, so a caller can ask for the delay alone
 * and take 0 as a no. It keeps no state between calls.
 */
using System.Net.Sockets;
using System.Text;

namespace ZelqPlatform.RemoteSolver;

/// <summary>Words for the package's failures, and whether another try is worth it.</summary>
[NonTryCatchable]
public static class ExceptionUtilities
{
    const string Unknown = "Unknown error occurred";
    /// <summary>
    /// Caps the delay before the random quarter is applied, so the result can come close to 37500.
    /// </summary>
    const double LongestDelayMs = 30000;

    public static string GetDetailedErrorMessage(Exception? exception)
    {
        if (exception is null)
            return Unknown;
        var text = new StringBuilder();
        // Walks from the outermost exception to its innermost cause. The first has no heading; its
        // cause is headed "Inner Exception 1:", the next one 2.
        for (var depth = 0; exception is not null; exception = exception.InnerException, depth++)
        {
            if (depth > 0)
                text.AppendLine().AppendLine($"Inner Exception {depth}:");
            text.AppendLine("Type: " + exception.GetType().Name).AppendLine("Message: " + exception.Message);
            if (!string.IsNullOrEmpty(exception.StackTrace))
                text.AppendLine("Stack Trace:").AppendLine(exception.StackTrace);
        }
        return text.ToString();
    }

    /// <summary>
    /// The derived types must stand before RemoteSolverException, which would otherwise match them
    /// first and lose their special wording.
    /// </summary>
    public static string GetUserFriendlyMessage(Exception? exception) => exception switch
    {
        null => "An unknown error occurred",
        ApiException api => GetApiErrorMessage(api),
        ValidationException validation => GetValidationErrorMessage(validation),
        SolverException solver => GetSolverErrorMessage(solver),
        RemoteSolverException => "Remote Solver Error: " + exception.Message,
        _ => "System Error: " + exception.Message,
    };

    /// <summary>
    /// A known status gets its own sentence, zero or less counts as failed communication, and
    /// others are shown by number: 418 gives "API error (Status: 418)". The exception's own message
    /// follows after a colon unless it is empty.
    /// </summary>
    static string GetApiErrorMessage(ApiException exception)
    {
        var text = exception.StatusCode switch
        {
            400 => "Invalid request sent to server",
            401 => "Authentication failed",
            403 => "Access denied",
            404 => "Requested resource not found",
            408 => "Request timed out",
            429 => "Too many requests - please try again later",
            500 => "Server error occurred",
            502 or 503 or 504 => "Server temporarily unavailable",
            <= 0 => "API communication failed",
            var status => $"API error (Status: {status})",
        };
        return string.IsNullOrEmpty(exception.Message) ? text : text + ": " + exception.Message;
    }

    static string GetValidationErrorMessage(ValidationException exception) => exception.ValidationErrors switch
    {
        [] => "Data validation failed",
        [var only] => "Data validation failed: " + only,
        var errors => $"Data validation failed with {errors.Count} errors. First error: {errors[0]}",
    };

    /// <summary>
    /// A timeout is tested first and leaves the exception's message out. A time of 0 means that
    /// none was given, so the last arm doesn't mention it.
    /// </summary>
    static string GetSolverErrorMessage(SolverException exception) => exception switch
    {
        { IsTimeout: true } => $"Solver execution timed out after {exception.ExecutionTime:F1} seconds",
        { ExecutionTime: > 0 } => $"Solver execution failed after {exception.ExecutionTime:F1} seconds: {exception.Message}",
        _ => "Solver execution failed: " + exception.Message,
    };

    /// <summary>
    /// The package's own exceptions come back as they are, without the context. Others become the
    /// inner exception, which keeps their type and stack trace for GetDetailedErrorMessage.
    /// </summary>
    public static RemoteSolverException WrapException(Exception? exception, string? context = null) => exception switch
    {
        null => new(Unknown),
        RemoteSolverException own => own,
        _ => new(string.IsNullOrEmpty(context) ? exception.Message : context + ": " + exception.Message, exception),
    };

    /// <summary>
    /// A solver failure may be tried again unless it was a timeout. Validation failures and null
    /// fall to the last arm and give false.
    /// </summary>
    public static bool IsRecoverableException(Exception? exception) => exception switch
    {
        ApiException api => IsRecoverableApiException(api),
        SolverException solver => !solver.IsTimeout,
        _ => exception is HttpRequestException or SocketException or TaskCanceledException,
    };

    /// <summary>
    /// 0 stands for no answer at all, so it is worth another try; refusals such as 400, 401 or 404
    /// would only be repeated.
    /// </summary>
    static bool IsRecoverableApiException(ApiException exception) => exception.StatusCode is 0 or 408 or 429 or 500 or 502 or 503 or 504;

    /// <summary>Milliseconds, which double with each attempt, give or take a quarter; 0 when another try is no use.</summary>
    public static int GetRetryDelay(Exception? exception, int attemptNumber)
    {
        if (!IsRecoverableException(exception))
            return 0;
        // Attempt 0 gives 1000, attempt 3 gives 8000, and attempt 5 would give 32000 but is held
        // to 30000.
        var delay = Math.Min(Math.Pow(2, attemptNumber) * 1000, LongestDelayMs);
        // The factor runs from 0.75 to just under 1.25, so 8000 becomes 6000 to nearly 10000. This
        // keeps callers that failed together from all returning at once.
        return (int)(delay * (new Random(Rng.NewSeed()).NextDouble() * 0.5 + 0.75));
    }
}
