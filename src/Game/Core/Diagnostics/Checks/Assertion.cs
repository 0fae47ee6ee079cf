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

    /// <summary>The same for a guard: true when the condition doesn't hold.</summary>
    public static bool Fails([System.Diagnostics.CodeAnalysis.DoesNotReturnIf(false)] bool condition, string message) =>
        Check(condition, message) == ZelqConstants.Fail;
}
