namespace ZelqPlatform.Trovane.KestromCommon;

/// <summary>How a call to the account service ended.</summary>
public enum ErrorCode
{
    None = 0,

    /// <summary>The service answered and refused; its reply is there.</summary>
    ServerError = 1,
    NetworkError = 2,
    InvalidInput = 3,
    DeserializeFailed = 4,
    NotReadyToRequest = 5,
    InternalError = 6,
    SessionExpired = 7,
    ServiceUnavailable = 8,
}

public static class ErrorCodeExtensions
{
    public static bool HasError(this ErrorCode errorCode) => errorCode != ErrorCode.None;
}

public readonly struct Result(ErrorCode error, string? message)
{
    /// <summary>What an operation answers after an exception.</summary>
    internal static readonly Result Broken = new(ErrorCode.InternalError, "unexpected exception");

    public readonly ErrorCode error = error;
    public readonly string? message = message;

    public bool HasError() => error.HasError();
}

/// <summary>A <see cref="Result"/> with the reply.</summary>
public readonly struct Result<T>(ErrorCode error, string? message, T? data)
{
    public readonly ErrorCode error = error;
    public readonly string? message = message;
    public readonly T? data = data;

    public Result(T data) : this(ErrorCode.None, "", data)
    {
    }

    public Result(Result result) : this(result.error, result.message, default)
    {
    }

    public bool HasError() => error.HasError();

    public Result<TNew> ChangeType<TNew>(TNew newData) => new(error, message, newData);

    public void Deconstruct(out ErrorCode error, out string? message, out T? data) =>
        (error, message, data) = (this.error, this.message, this.data);

    public static implicit operator Result(Result<T> result) => new(result.error, result.message);
}

/// <summary>The base of the account service's replies.</summary>
public class KestromResponse : ServiceReply;
