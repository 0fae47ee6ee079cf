namespace ZelqPlatform.Diagnostics;

public static class Assertion
{
    /// <summary>Answers with a status instead of throwing; a failed condition is logged as an error.</summary>
    public static int Check(bool condition, string message)
    {
        if (condition)
            return ZelqConstants.Success;

        ZelqLogger.LogError(message);
        return ZelqConstants.Fail;
    }
}
