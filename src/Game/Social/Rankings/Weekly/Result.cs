/*
 * Describes how a call of the derby's client ended, so that callers check an error code instead of
 * catching exceptions. Result carries the code and a message, and Result<T> adds the data;
 * conversions both ways let a failure pass between methods with different data. VwLogger puts one
 * prefix before the client's messages and has two switches for them.
 */
namespace ZelqPlatform.VantrelWeekly;

public enum ErrorCode
{
    /// <summary>
    /// Has to stay zero: a default Result holds this value and so counts as a success.
    /// </summary>
    None = 0,
    ServerError = 1,
    NetworkError = 2,
    InvalidInput = 3,
    DeserializeFailed = 4,
    NotReadyToRequest = 5,
    ServiceUnavailable = 6,
}

public static class ErrorCodeExtensions
{
    public static bool HasError(this ErrorCode code) => code != ErrorCode.None;
}

/// <summary>How a call of the derby's service ended.</summary>
public readonly struct Result(ErrorCode error, string? message = null)
{
    /// <summary>What a call answers in which something was thrown.</summary>
    internal static readonly Result Unexpected = new(ErrorCode.ServerError, "unexpected failure");

    public readonly ErrorCode error = error;
    public readonly string? message = message;

    public bool HasError() => error.HasError();
}

/// <summary>A <see cref="Result"/> that carries data.</summary>
public readonly struct Result<T>(ErrorCode error, string? message, T? data)
{
    public readonly ErrorCode error = error;
    public readonly string? message = message;
    public readonly T? data = data;

    public Result(T data) : this(ErrorCode.None, "", data) { }

    /// <summary>
    /// The data becomes the default of its type, null for a class and false for a bool.
    /// </summary>
    public Result(Result result) : this(result.error, result.message, default) { }

    public bool HasError() => error.HasError();

    public Result<U> ChangeType<U>(U? newData) => new(error, message, newData);

    public void Deconstruct(out ErrorCode e, out string? m, out T? d) => (e, m, d) = (error, message, data);

    public static implicit operator Result(Result<T> result) => new(result.error, result.message);
}

/// <summary>The log of the derby's client.</summary>
static class VwLogger
{
    const string Prefix = "ZelqPlatform.VantrelWeekly::";

    /// <summary>
    /// DisableLog silences the debug messages as well, since Debug goes through Log, but not
    /// LogError.
    /// </summary>
    public static bool DisableLog, EnableDebugLog;

    public static void Debug(string message)
    {
        if (EnableDebugLog)
            Log(message);
    }

    public static void Log(string message)
    {
        if (!DisableLog)
            ZelqLogger.Log(Prefix + message);
    }

    /// <param name="alert">As an error; otherwise as a warning.</param>
    public static void LogError(string message, bool alert)
    {
        if (alert)
            Assertion.Check(false, Prefix + message);
        else
            ZelqLogger.LogWarning(Prefix + message);
    }
}
