/*
 * Captures engine log messages into a bounded list and hands out filtered copies. Activate
 * subscribes SaveLogInfo, which puts each message at the front and, once the list is over its
 * limit, drops one from the old end. Access to the list goes through a lock on it, held also by
 * methods that call QueryLogInfos inside their own lock, which works because the lock can be
 * re-entered by its thread. Callers get a new list that later messages don't change, though the
 * records are shared.
 */
namespace ZelqModule.CheatPadConsoleLogExtension;

/// <summary>Keeps the newest log messages for the "Log" tab. Errors outlast the others, up to a quota. Any thread may log.</summary>
public static class ConsoleLogger
{
    /// <summary>How the platform's logger begins a line on the main thread.</summary>
    public const string PlatformDebuggerPrefix = "M|";

    /// <summary>The newest stands first. Also the guard of itself and of both capacities.</summary>
    static readonly LinkedList<LogInfo> LogInfos = [];

    /// <summary>
    /// The order carries meaning: IsError takes all that is greater than Warning, so Error (3),
    /// Assert (4) and Exception (5) count and None (-1) doesn't.
    /// </summary>
    public enum CustomLogType { None = -1, Log = 1, Warning, Error, Assert, Exception }

    public sealed class LogInfo(CustomLogType type, string title, string stackTrace)
    {
        public CustomLogType Type => type;
        /// <summary>
        /// Time and frame are taken when the record is made, so they describe its capture and not
        /// its display.
        /// </summary>
        public DateTime LogTime { get; } = Time.LocalNow;
        public float ElapsedSecondSinceStartUp { get; } = (float)Time.Real;
        public string Title => title;
        public string StackTrace => stackTrace;
        public int FrameCount { get; } = Time.Frame;
        public bool IsFromPlatform => title.StartsWith(PlatformDebuggerPrefix, StringComparison.Ordinal);
        public bool IsError => type > CustomLogType.Warning;
    }

    public static int MaxSaveCount { get; private set; } = 2000;

    public static int MaxSaveCountForErrorLog { get; private set; } = 500;

    public static bool IsRunning { get; private set; }

    public static int CurrentLogCount
    {
        get
        {
            lock (LogInfos)
                return LogInfos.Count;
        }
    }

    /// <summary>
    /// Counted afresh by copying out the errors on each call, so the cost grows with the list.
    /// </summary>
    public static int CurrentErrorLogCount => QueryLogInfos(static info => info.IsError).Count;

    public static int Activate()
    {
        // A second call must not subscribe again, or each message would be saved twice.
        if (!IsRunning)
            EngineLog.Received += SaveLogInfo;
        IsRunning = true;
        return ZelqConstants.Success;
    }

    public static int Stop()
    {
        EngineLog.Received -= SaveLogInfo;
        IsRunning = false;
        return ZelqConstants.Success;
    }

    public static int ClearExceptError()
    {
        lock (LogInfos)
        {
            // The errors are copied out before the list is emptied. They come newest first, and
            // AddLast keeps that order.
            var errors = QueryLogInfos(static info => info.IsError);
            LogInfos.Clear();
            foreach (var error in errors)
                LogInfos.AddLast(error);
        }
        return ZelqConstants.Success;
    }

    public static int ClearAll()
    {
        lock (LogInfos)
            LogInfos.Clear();
        return ZelqConstants.Success;
    }

    public static int SetMaxCount(int count)
    {
        // A negative limit is ignored; otherwise the loop below could never reach it and would run
        // on into an empty list.
        if (count < 0)
            return ZelqConstants.Success;
        lock (LogInfos)
        {
            // Each pass removes exactly one record, so this ends at the new limit, with errors
            // going too once no others are left to drop.
            while (LogInfos.Count > count)
                RemoveLastExcludeErrorLog();
            MaxSaveCount = count;
        }
        return ZelqConstants.Success;
    }

    public static int SetMaxErrorCount(int count)
    {
        // Evicts nothing by itself; the quota counts from the next removal on.
        lock (LogInfos)
            MaxSaveCountForErrorLog = count;
        return ZelqConstants.Success;
    }

    public static List<LogInfo> GetAllLogInfos() => QueryLogInfos(static _ => true);

    /// <summary>A copy of the matching records, the newest first.</summary>
    [NonTryCatchable]
    public static List<LogInfo> QueryLogInfos(Func<LogInfo, bool> predicate)
    {
        // The predicate runs while the lock is held, so it should be quick.
        lock (LogInfos)
            return [.. LogInfos.Where(predicate)];
    }

    static void SaveLogInfo(LogKind kind, string condition, Exception? exception)
    {
        if (!IsRunning || !Profile.IsEnableCheat)
            return;
        var type = kind switch
        {
            LogKind.Info => CustomLogType.Log,
            LogKind.Warning => CustomLogType.Warning,
            LogKind.Error => CustomLogType.Error,
            LogKind.Exception => CustomLogType.Exception,
            _ => CustomLogType.None,
        };
        var info = new LogInfo(type, condition, EngineLog.StackOf(kind, exception));
        lock (LogInfos)
        {
            LogInfos.AddFirst(info);
            // One record came in, so removing one is enough to get back to the limit.
            if (LogInfos.Count > MaxSaveCount)
                RemoveLastExcludeErrorLog();
        }
    }

    /// <summary>Drops the oldest record that isn't one of the protected errors.</summary>
    [NonTryCatchable]
    static void RemoveLastExcludeErrorLog()
    {
        // Callers hold the lock and make sure that the list isn't empty.
        var node = LogInfos.Last!;
        // Walks from the oldest towards the newest, passing at most the quota of errors. With a
        // quota of 2 and oldest records error, error, info, it drops the info; with three errors
        // there it drops the third. If the newest is reached first, that one goes.
        for (var passed = 0; node.Value.IsError && node.Previous is { } newer && passed < MaxSaveCountForErrorLog; passed++)
            node = newer;
        LogInfos.Remove(node);
    }
}

/// <summary>
/// The second string equals the name on the view's template, so the two have to change together.
/// </summary>
public sealed class ConsoleLogCheatCreator() : CheatPadViewCreator("Log", "ConsoleLogCheatView");
