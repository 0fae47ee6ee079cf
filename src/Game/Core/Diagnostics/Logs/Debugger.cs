/*
 * Filters messages by a numeric level, writes them to the console and offers warnings and errors
 * to listeners. The named methods pass through Log(level, message), which compares with
 * CurrentLogLevel; Warning and Error then call InvokeSendAllowedLog, which ignores the level and
 * asks the debugger initializer instead. Until DebuggerInitializer is set, listeners hear nothing.
 * Setting it, or EnableLocalLog, computes the level anew, so a level chosen with
 * SetCurrentLogLevel has to be set after both.
 */
namespace ZelqPlatform.Diagnostics;

/// <summary>
/// The older logger of the in-house packages, with a level, a switch and listeners of its own.
/// New code uses <see cref="ZelqLogger"/> and <see cref="Assertion"/>.
/// </summary>
[NonTryCatchable]
public static partial class Debugger
{
    const string WarningPrefix = "[WARNING]_";

    static bool enableLocalLog;
    static IDebuggerInitializer? debuggerInitializer;
    static readonly IDebuggerWriter debuggerWriter = new ConsoleDebuggerWriter();
    static HashSet<string>? allowedCategories;

    public static event Action<LogLevel, string>? OnSendAllowedLog;

    public static int mainThreadId => LogLine.MainThreadId;

    public static LogLevel CurrentLogLevel { get; private set; }

    public static bool EnableLocalLog
    {
        get => enableLocalLog;
        set
        {
            enableLocalLog = value;
            InitializeLogLevel();
        }
    }

    public static IDebuggerInitializer? DebuggerInitializer
    {
        set
        {
            debuggerInitializer = value;
            Initialize();
        }
    }

    public static int Log(LogLevel level, string? message)
    {
        // Levels compare by number, not by name: at Warning (3) a Debug (2) message stops here
        // while Info (5) is written. A filtered message still answers Success; Fail is kept for a
        // writer that threw.
        if (level < CurrentLogLevel)
            return ZelqConstants.Success;

        try
        {
            debuggerWriter.Log(level, LogLine.GetLogPrefix() + message);
            return ZelqConstants.Success;
        }
        catch
        {
            return ZelqConstants.Fail;
        }
    }

    public static int Log(string? message) => Verbose(message);
    public static int Verbose(string? message) => Log(LogLevel.Verbose, message);
    /// <summary>
    /// The text is null when Gate was closed as the interpolated string was built, and then there
    /// is nothing to write.
    /// </summary>
    public static int Verbose(ref LogText<Gate> message) => message.Take() is { } text ? Verbose(text) : ZelqConstants.Success;
    public static int Debug(string? message) => Log(LogLevel.Debug, message);
    public static int Info(string? message) => Log(LogLevel.Info, message);

    public static int Warning(string? message)
    {
        Log(LogLevel.Warning, message);
        // The answer tells only of the forwarding: a warning that was written still gives Fail
        // while the initializer is missing or blocks.
        return InvokeSendAllowedLog(LogLevel.Warning, message);
    }

    public static int LogWarning(string? message) => Warning(message);

    public static int Error(string? message)
    {
        Log(LogLevel.Error, message);
        return InvokeSendAllowedLog(LogLevel.Error, message);
    }

    public static int LogError(string? message) => Error(message);

    /// <summary>Writes only for an allowed category, and none is.</summary>
    public static int LogWithCategory(string category, LogLevel level, string message)
    {
        // Before Initialize the set is null and the lookup gives null, which is not true either,
        // so the call is refused then as it is with the empty set.
        if (level < CurrentLogLevel || allowedCategories?.Contains(category) != true)
            return ZelqConstants.Fail;

        Log(level, message);
        return ZelqConstants.Success;
    }

    /// <summary>The handler hears everything that the engine's console gets, on the thread that wrote it.</summary>
    public static int RegisterLogCallback(Action<LogKind, string, Exception?>? handler)
    {
        if (handler is null)
        {
            EngineLog.Error("Quennick.Diagnostics.Debugger.Application::RegisterLogCallback - invalid handle");
            return ZelqConstants.Fail;
        }

        EngineLog.Received += handler;
        return ZelqConstants.Success;
    }

    public static int SetStackTraceLogType(LogLevel level, StackTraceLogType stackTraceType) =>
        debuggerWriter.SetStackTraceLogType(level, stackTraceType);

    public static int SetCurrentLogLevel(LogLevel level)
    {
        CurrentLogLevel = level;
        return ZelqConstants.Success;
    }

    /// <summary>Listeners get the bare message, without thread mark or prefix.</summary>
    static int InvokeSendAllowedLog(LogLevel level, string? message)
    {
        // A listener that throws ends here as Fail, so logging doesn't break its caller, but the
        // listeners after it in the list miss this message.
        try
        {
            if (debuggerInitializer is null || debuggerInitializer.IsDebuggerBlocked())
                return ZelqConstants.Fail;

            OnSendAllowedLog?.Invoke(level, message ?? "");
            return ZelqConstants.Success;
        }
        catch
        {
            return ZelqConstants.Fail;
        }
    }

    static void Initialize()
    {
        EngineLog.Info("[Debugger] Initializing...");
        InitializeLogLevel();
        // Has to follow InitializeLogLevel, so that the line names the new level and not the one
        // before.
        EngineLog.Info($"[Debugger] Initialized with LogLevel: {CurrentLogLevel}");
        allowedCategories = [];
    }

    /// <summary>
    /// There are just two outcomes: everything from Verbose (0) up, or Silent (8), which lies above
    /// the other levels. Whatever level stood before is overwritten.
    /// </summary>
    static void InitializeLogLevel() => CurrentLogLevel = enableLocalLog ? LogLevel.Verbose : LogLevel.Silent;

    public readonly struct Gate : ILogGate
    {
        public static bool IsOpen => CurrentLogLevel <= LogLevel.Verbose;
    }
}
