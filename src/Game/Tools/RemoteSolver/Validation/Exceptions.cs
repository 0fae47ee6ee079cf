/*
 * Defines the failures of the remote solver as a family under RemoteSolverException, so that one
 * catch can take them all, while each derived type adds the details that ExceptionUtilities reads.
 * The shorter constructors hand defaults to the fullest ones: no status, no time, no timeout.
 * Argument parsing stands apart, under ArgumentException. The added properties can't be set after
 * construction.
 */
namespace ZelqPlatform.RemoteSolver;

/// <summary>
/// With a null message, Message gives the platform's default text, which names the exception type,
/// and not null.
/// </summary>
public class RemoteSolverException(string? message, Exception? innerException) : Exception(message, innerException)
{
    public RemoteSolverException() : this(null, null) { }

    public RemoteSolverException(string message) : this(message, null) { }
}

/// <summary>A fetch failed. The status is 0 when there was no answer.</summary>
public class ApiException(int statusCode, string? message, string? responseContent, Exception? innerException)
    : RemoteSolverException(message, innerException)
{
    public ApiException() : this(0, null, null, null) { }

    /// <summary>
    /// The status stays 0, so IsRecoverableException treats an exception made from a message alone
    /// as worth another try.
    /// </summary>
    public ApiException(string message) : this(0, message, null, null) { }

    public ApiException(int statusCode, string message) : this(statusCode, message, null, null) { }

    public ApiException(int statusCode, string message, string? responseContent) : this(statusCode, message, responseContent, null) { }

    public ApiException(int statusCode, string message, Exception innerException) : this(statusCode, message, null, innerException) { }

    public int StatusCode { get; } = statusCode;
    /// <summary>
    /// Null unless a constructor was given the content; it isn't part of Message.
    /// </summary>
    public string? ResponseContent { get; } = responseContent;
}

/// <summary>
/// An execution time of 0 means unknown, and GetUserFriendlyMessage then leaves the time out.
/// </summary>
public class SolverException(string? message, float executionTime, bool isTimeout, Exception? innerException)
    : RemoteSolverException(message, innerException)
{
    public SolverException() : this(null, 0, false, null) { }

    public SolverException(string message) : this(message, 0, false, null) { }

    public SolverException(string message, float executionTime) : this(message, executionTime, false, null) { }

    public SolverException(string message, float executionTime, bool isTimeout) : this(message, executionTime, isTimeout, null) { }

    public SolverException(string message, Exception innerException) : this(message, 0, false, innerException) { }

    /// <summary>Seconds.</summary>
    public float ExecutionTime { get; } = executionTime;

    /// <summary>
    /// Decides more than wording: IsRecoverableException refuses another try when this is true.
    /// </summary>
    public bool IsTimeout { get; } = isTimeout;
}

[NonTryCatchable]
public class ValidationException : RemoteSolverException
{
    public ValidationException() { }

    public ValidationException(string message) : base(message) { }

    public ValidationException(string message, Exception innerException) : base(message, innerException) { }

    /// <summary>
    /// Goes through the sequence twice, once for the message and once for the copy, so it must
    /// yield the same items both times.
    /// </summary>
    public ValidationException(IEnumerable<string>? validationErrors) : this(CreateMessage(validationErrors), validationErrors) { }

    /// <summary>
    /// Copies the errors, so later changes to the caller's list don't show here; null becomes an
    /// empty list.
    /// </summary>
    public ValidationException(string message, IEnumerable<string>? validationErrors) : base(message) =>
        ValidationErrors = [.. validationErrors ?? []];

    /// <summary>
    /// Keeps the result itself but copies its errors, so errors added to the result later appear
    /// only in ValidationResult.
    /// </summary>
    public ValidationException(ValidationResult? validationResult) : this(CreateMessage(validationResult), validationResult?.Errors) =>
        ValidationResult = validationResult;

    /// <summary>
    /// Empty, not null, when only a message was given.
    /// </summary>
    public IReadOnlyList<string> ValidationErrors { get; } = [];
    public ValidationResult? ValidationResult { get; }

    /// <summary>
    /// One error is quoted alone; "a" and "b" give "Validation failed with 2 errors: a, b".
    /// </summary>
    static string CreateMessage(IEnumerable<string>? validationErrors) => validationErrors?.ToList() switch
    {
        null or [] => "Validation failed",
        [var only] => "Validation failed: " + only,
        var errors => $"Validation failed with {errors.Count} errors: {string.Join(", ", errors)}",
    };

    /// <summary>
    /// A result without errors is described by its level, as in "Validation failed with level:
    /// Warning". A null result doesn't match the pattern and ends as plain "Validation failed".
    /// </summary>
    static string CreateMessage(ValidationResult? validationResult) =>
        validationResult is { Errors: [] }
        ? $"Validation failed with level: {validationResult.Level}"
        : CreateMessage(validationResult?.Errors);
}

/// <summary>
/// A catch of RemoteSolverException doesn't take this one, and GetUserFriendlyMessage words it as a
/// system error.
/// </summary>
public class ArgumentParsingException(string? message, Exception? innerException) : ArgumentException(message, innerException)
{
    public ArgumentParsingException() : this(null, null) { }

    public ArgumentParsingException(string message) : this(message, null) { }
}
