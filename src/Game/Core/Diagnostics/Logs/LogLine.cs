using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace ZelqPlatform.Diagnostics;

/// <summary>What both loggers put around a message.</summary>
[NonTryCatchable]
static class LogLine
{
    /// <summary>The managed id of the thread that loaded the game; -1 until then.</summary>
    public static int MainThreadId { get; private set; } = -1;

    [Startup(StartupPhase.BeforeSplash)]
    internal static void CaptureMainThread() => MainThreadId = Environment.CurrentManagedThreadId;

    /// <summary>Opens every line: the frame on the main thread, the thread's id on any other.</summary>
    public static string GetLogPrefix()
    {
        var thread = Environment.CurrentManagedThreadId;
        return thread == MainThreadId ? $"M|{Time.Frame}|" : $"T{thread}|";
    }

    /// <summary>The stack of the logger's caller: its own frames would only hide what matters.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static string CallerStack() => WithoutFirstLines(new StackTrace(fNeedFileInfo: true).ToString(), 2);

    public static string FullStack() => new StackTrace(1, fNeedFileInfo: true).ToString();

    internal static string WithoutFirstLines(string text, int lines)
    {
        for (; lines > 0; lines--)
        {
            var lineBreak = text.IndexOf('\n');
            if (lineBreak >= 0)
                text = text[(lineBreak + 1)..];
        }
        return text;
    }
}
