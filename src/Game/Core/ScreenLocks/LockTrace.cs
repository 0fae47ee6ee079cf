namespace ZelqModule.Core;

/// <summary>Says in the log who takes a screen lock; only while local logging is on.</summary>
static class LockTrace
{
    const int LastFrame = 10;

    public static void Log(string firstLine)
    {
        if (!Debugger.EnableLocalLog)
            return;

        // Frame 0 is this method, frame 1 the lock itself.
        var lines = new System.Diagnostics.StackTrace().GetFrames().Skip(2).Take(LastFrame - 1).Select(frame => frame.GetMethod())
            .Select(method => $" >> {method?.DeclaringType?.Name ?? "Anonymous"}.{method?.Name}");
        Debugger.Verbose(string.Join("\n", lines.Prepend(firstLine)));
    }
}
