using System.Runtime.CompilerServices;

namespace Orbolo;

/// <summary>
/// What the exception boundaries call that the build weaves into nearly every method. A method that fails reports it here,
/// then answers with its failure value; cancellation passes. See <see cref="BoundaryRules"/> for who logs where, and what a
/// failed method answers.
/// </summary>
[NonTryCatchable, OutlivesRestart]
public static partial class Boundary
{
    /// <summary>Active seconds, written once a frame. Woven methods read it when they begin and when they end.</summary>
    public static float Clock;

    /// <summary>Tells a test about every failure that was reported, also the silent ones.</summary>
    internal static Action<string, Exception>? Swallowed;

    /// <summary>Cancellation isn't a failure, unless it is how a request says that it ran out of time.</summary>
    public static bool Stops(object thrown) => thrown is not OperationCanceledException { InnerException: not TimeoutException };

    public static bool Stops(object thrown, float started, string operation)
    {
        if (Stops(thrown))
            return true;
        CheckTime(started, operation); // the method ends here: the exception goes on to its caller
        return false;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void CheckTime(float started, string operation)
    {
        if (Clock - started > ZelqConstants.ExecThreshold)
            ReportSlow(Clock - started, operation);
    }

    /// <param name="text">The method's own words, as <see cref="FailureTextAttribute"/> has them.</param>
    public static void Report(Exception exception, string operation, BoundaryMarks marks, string? text)
    {
        Swallowed?.Invoke(operation, exception);
        if (!marks.HasFlag(BoundaryMarks.Silent))
            Log(BoundaryRules.For(operation).LogFailure, string.Format(text ?? "{0}", exception, exception.Message));
    }

    static void ReportSlow(float seconds, string operation)
    {
        var rule = BoundaryRules.For(operation);
        Log(rule.LogSlow, string.Format(rule.SlowText, operation[(operation.LastIndexOf(':') + 1)..], seconds));
    }

    /// <summary>A logger that fails must not turn one lost operation into many.</summary>
    static void Log(Action<string> log, string text)
    {
        try
        {
            log(text);
        }
        catch (Exception broken)
        {
            EngineLog.Error($"{text}\nand the log failed: {broken}");
        }
    }
}

/// <summary>What a method's attributes say about its boundary. The weaver knows these numbers.</summary>
[Flags]
public enum BoundaryMarks
{
    None = 0,
    ErrorTracked = 1,
    ErrorCode = 2,
    Silent = 4,
}
