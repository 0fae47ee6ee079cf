using StackTrace = System.Diagnostics.StackTrace;

namespace ZelqModule.Core;

/// <summary>Says who takes a screen lock: in the log, while local logging is on, and to who listens.</summary>
static class LockTrace
{
    const int LastFrame = 10;

    /// <summary>Hears of every lock that is taken, and of every release.</summary>
    internal static Action<bool, StackTrace>? Changed { get; set; }

    public static void Log(string firstLine)
    {
        Changed?.Invoke(true, new(skipFrames: 2));
        if (!Debugger.EnableLocalLog)
            return;

        // Frame 0 is this method, frame 1 the lock itself.
        var lines = new StackTrace().GetFrames().Skip(2).Take(LastFrame - 1).Select(frame => frame.GetMethod())
            .Select(method => $" >> {method?.DeclaringType?.Name ?? "Anonymous"}.{method?.Name}");
        Debugger.Verbose(string.Join("\n", lines.Prepend(firstLine)));
    }

    public static void LogRelease(string line)
    {
        Changed?.Invoke(false, new(skipFrames: 2));
        if (Debugger.EnableLocalLog)
            Debugger.Verbose(line);
    }
}
