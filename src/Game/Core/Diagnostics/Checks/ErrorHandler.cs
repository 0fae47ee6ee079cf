namespace Orbolo;

/// <summary>Tries an operation again until it succeeds or the tries are used up.</summary>
public static class ErrorHandler
{
    public const string InvalidParamMsg = "Invalid parameter";
    public const string RetryFailedMsg = "All retries failed";
    public const string ExceptionMsg = "Exception occured";

    /// <summary>One try right after the other. An exception ends them.</summary>
    [NonTryCatchable]
    public static ZelqResult CallWithRetry(Func<ZelqResult> func, int tryCount)
    {
        if (func is null || tryCount < 1)
            return Refuse();
        try
        {
            for (var i = 0; i < tryCount; i++)
                if (func() is var result && !result.HasError())
                    return result;
            return Fail(RetryFailedMsg);
        }
        catch (Exception exception)
        {
            return Fail(exception);
        }
    }

    /// <param name="delay">Milliseconds of game time between two tries.</param>
    [NonTryCatchable]
    public static async Task<ZelqResult> CallWithRetryAsync(Func<Task<ZelqResult>> func, int tryCount, int delay = 0)
    {
        if (func is null || tryCount < 1 || delay < 0)
            return Refuse();
        try
        {
            for (var i = 0; i < tryCount; i++)
            {
                if (i > 0 && delay > 0)
                    await Wait.Seconds(delay / 1000f);
                if (await func() is var result && !result.HasError())
                    return result;
            }
            return Fail(RetryFailedMsg);
        }
        catch (Exception exception)
        {
            return Fail(exception);
        }
    }

    static ZelqResult Refuse()
    {
        ZelqLogger.LogError("ErrorHandler.CallWithRetry::invalid parameter");
        return Fail(InvalidParamMsg);
    }

    static ZelqResult Fail(Exception exception)
    {
        ZelqLogger.LogError(exception.ToString());
        return Fail(ExceptionMsg);
    }

    static ZelqResult Fail(string message) => new(ZelqResultType.Fail, message);
}

/// <summary>A method that only tests may call was called in the running game.</summary>
public class InvalidCallInPlayModeException() : Exception("유닛 테스트용 메서드를 Play Mode에서 호출하지 마세요.");
