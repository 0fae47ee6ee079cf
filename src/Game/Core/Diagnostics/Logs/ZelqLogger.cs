/*
 * Puts a thread mark and a severity prefix before each message, then writes and forwards it. Plain
 * messages go only to the console writer, while warnings and errors pass through WriteAndForward,
 * which checks the level for writing and leaves the listeners to InvokeSendAllowedLog. That method
 * needs a debugger initializer that doesn't block, and picks one of two events by whether an
 * exception came along. Setting EnableLocalLog or DebuggerInitializer resets the level, so
 * SetCurrentLogLevel has to come after them.
 */
using System.Runtime.CompilerServices;

namespace ZelqPlatform.Diagnostics;

/// <summary>
/// The logger of the in-house platform. It writes a line when the level allows it, and hands warnings and errors
/// to its listeners whatever the level, unless the debugger initializer forbids it. Any thread may log.
/// </summary>
[NonTryCatchable]
public static partial class ZelqLogger
{
    const string WarningPrefix = "[WARNING]_";
    const string ErrorPrefix = "[ERROR]_";

    static bool enableLocalLog;
    static IDebuggerInitializer? debuggerInitializer;
    static readonly IDebuggerWriter debuggerWriter = new ConsoleDebuggerWriter();
    static HashSet<string>? allowedCategories;

    public static event Action<LogLevel, string>? OnSendAllowedLog;
    public static event Action<LogLevel, string, Exception>? OnSendAllowedLogWithException;

    public static int mainThreadId => LogLine.MainThreadId;

    /// <summary>The lowest level that is written.</summary>
    public static LogLevel CurrentLogLevel { get; private set; }

    public static bool EnableLocalLog
    {
        get => enableLocalLog;
        set
        {
            enableLocalLog = value;
            // The engine's own log follows the same switch, so turning local logging off affects
            // more than this logger's lines.
            EngineLog.Enabled = value;
            InitializeLogLevel();
        }
    }

    public static IDebuggerInitializer? DebuggerInitializer
    {
        set
        {
            debuggerInitializer = value;
            InitializeLogLevel();
            InitializeCategories();
        }
    }

    public static int Log(string? message)
    {
        if (CurrentLogLevel <= LogLevel.Log)
            debuggerWriter.Log(LogLevel.Log, LogLine.GetLogPrefix() + message);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Take gives null when Gate was closed at the call. The level is checked once more in
    /// Log(string), which also adds the prefix.
    /// </summary>
    public static int Log(ref LogText<Gate> message) => message.Take() is { } text ? Log(text) : ZelqConstants.Success;

    /// <summary>
    /// Listeners get the decorated text, unlike those of Debugger: "low memory" on the main thread
    /// in frame 120 arrives as "M|120|[WARNING]_low memory" and a line break.
    /// </summary>
    public static int LogWarning(string? message) =>
        WriteAndForward(LogLevel.Warning, LogLine.GetLogPrefix() + WarningPrefix + message + "\n");

    /// <summary>
    /// CallerStack cuts two lines, its own frame and this one. If this method were inlined, its
    /// frame would be gone and the cut would take the real caller.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static int LogError(string? message) =>
        WriteAndForward(LogLevel.Error, LogLine.GetLogPrefix() + ErrorPrefix + message + "\n" + LogLine.CallerStack());

    public static int LogError(Exception exception)
    {
        try
        {
            var text = LogLine.GetLogPrefix();
            // The exception is turned into text only when it will be written. Otherwise listeners
            // get the bare prefix, such as "T7|", and find the details in the exception object
            // passed beside it.
            if (CurrentLogLevel <= LogLevel.Error)
            {
                text += exception;
                debuggerWriter.Log(LogLevel.Error, text);
            }
            InvokeSendAllowedLog(LogLevel.Error, text, exception);
            return ZelqConstants.Success;
        }
        catch
        {
            return ZelqConstants.Fail;
        }
    }

    /// <summary>Writes only for an allowed category, and none is.</summary>
    public static int LogWithCategory(string category, LogLevel level, string message)
    {
        if (level < CurrentLogLevel || allowedCategories?.Contains(category) != true)
            return ZelqConstants.Fail;

        if (CurrentLogLevel <= LogLevel.Warning)
            debuggerWriter.Log(LogLevel.Warning, LogLine.GetLogPrefix() + message);
        return ZelqConstants.Success;
    }

    public static int InvokeSendAllowedLog(LogLevel level, string message, Exception? exception)
    {
        if (debuggerInitializer is null || debuggerInitializer.IsDebuggerBlocked())
            return ZelqConstants.Fail;

        // Just one event is raised per call, so a listener that wants all errors has to subscribe
        // to both.
        if (exception is null)
            OnSendAllowedLog?.Invoke(level, message);
        else
            OnSendAllowedLogWithException?.Invoke(level, message, exception);
        return ZelqConstants.Success;
    }

    static int WriteAndForward(LogLevel level, string text, Exception? exception = null)
    {
        if (CurrentLogLevel <= level)
            debuggerWriter.Log(level, text);
        // The answer of the forwarding is dropped: callers get Success even when the initializer
        // blocks. An exception from a listener isn't caught here and goes on to the caller.
        InvokeSendAllowedLog(level, text, exception);
        return ZelqConstants.Success;
    }

    public static int SetStackTraceLogType(LogLevel level, StackTraceLogType stackTraceType) =>
        debuggerWriter.SetStackTraceLogType(level, stackTraceType);

    public static int SetCurrentLogLevel(LogLevel level)
    {
        CurrentLogLevel = level;
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Switched on, the level is Log (1) and not Verbose (0) as in Debugger.
    /// </summary>
    static void InitializeLogLevel() => CurrentLogLevel = enableLocalLog ? LogLevel.Log : LogLevel.Silent;

    static void InitializeCategories() => allowedCategories = [];

    public readonly struct Gate : ILogGate
    {
        /// <summary>
        /// Uses the same comparison as Log(string), so text is formatted only if it would be
        /// written. Change both together.
        /// </summary>
        public static bool IsOpen => CurrentLogLevel <= LogLevel.Log;
    }
}
