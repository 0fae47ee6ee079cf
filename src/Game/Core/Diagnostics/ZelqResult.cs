namespace ZelqPlatform.Diagnostics;

public enum ZelqResultType
{
    Success = 0,
    Fail = 1,
}

/// <summary>How an operation ended: what nearly every operation of the game answers with instead of throwing.</summary>
public readonly struct ZelqResult(ZelqResultType resultType, string? message)
{
    public static readonly ZelqResult Success = new(ZelqResultType.Success, null);
    public static readonly ZelqResult Failure = new(ZelqResultType.Fail, null);

    public readonly ZelqResultType ResultType = resultType;

    /// <summary>Why it failed, for people; never parsed.</summary>
    public readonly string? Message = message;

    public bool HasError() => ResultType.HasError();

    public override string ToString() => Message is null ? $"{ResultType}" : $"{ResultType}: {Message}";
}

/// <summary>A <see cref="ZelqResult"/> that carries data.</summary>
public readonly struct ZelqResult<T>(ZelqResultType resultType, string? message, T data)
{
    public readonly ZelqResultType ResultType = resultType;
    public readonly string? Message = message;
    public readonly T Data = data;

    public ZelqResult(T data) : this(ZelqResultType.Success, "", data)
    {
    }

    /// <summary>Takes the outcome of another result; <see cref="Data"/> stays the default value.</summary>
    public ZelqResult(ZelqResult result) : this(result.ResultType, result.Message, default!)
    {
    }

    public bool HasError() => ResultType.HasError();

    public ZelqResult<TNew> ChangeType<TNew>(TNew newData) => new(ResultType, Message, newData);

    public void Deconstruct(out ZelqResultType resultType, out string? message, out T data) =>
        (resultType, message, data) = (ResultType, Message, Data);

    public static implicit operator ZelqResult(ZelqResult<T> result) => new(result.ResultType, result.Message);

    public override string ToString() => $"{(ZelqResult)this} ({Data})";
}

public static class ErrorCodeExtensions
{
    /// <summary>The one test of an outcome: everything but success is an error, unknown values too.</summary>
    public static bool HasError(this ZelqResultType errorCode) => errorCode != ZelqResultType.Success;
}
