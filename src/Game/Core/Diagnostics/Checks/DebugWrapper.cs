using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

/// <summary>The game's one entry for diagnostics.</summary>
public static partial class DebugWrapper
{
    // Silent, since a logger that fails can't be told to the log.
    [CalledPerFrame]
    public static ZelqResult LogError(string? message)
    {
        ZelqLogger.LogError(message);
        return ZelqResult.Success;
    }

    [CalledPerFrame]
    public static ZelqResult LogWarning(string? message)
    {
        ZelqLogger.LogWarning(message);
        return ZelqResult.Success;
    }

    /// <summary>Answers whether the assertion fired; callers then return a failure.</summary>
    /// <param name="getMessage">Only called for a condition that doesn't hold.</param>
    public static bool CheckAssert([DoesNotReturnIf(false)] bool condition, Func<string>? getMessage)
    {
        if (condition)
            return false;

        Assertion.Check(false, getMessage?.Invoke() ?? "");
        return true;
    }

    /// <summary>For developer builds; this build writes nothing.</summary>
    public static ZelqResult TestLog(Func<string> getMessage) => ZelqResult.Success;
}
