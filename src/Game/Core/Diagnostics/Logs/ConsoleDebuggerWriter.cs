/*
 * Sends each message to the info, warning or error output of EngineLog, depending on its level.
 * SetStackTraceLogType stores a setting that Log looks up before it writes. Exceptions on the way
 * end in a Fail status.
 */
namespace ZelqPlatform.Diagnostics;

/// <summary>Writes to the engine's console.</summary>
public sealed class ConsoleDebuggerWriter : IDebuggerWriter
{
    /// <summary>
    /// Kept by LogKind, so levels that map to the same kind share one setting.
    /// </summary>
    readonly Dictionary<LogKind, StackTraceLogType> stackTraces = [];

    [NonTryCatchable]
    public int Log(LogLevel level, string message)
    {
        try
        {
            // Any setting but None appends the full stack. A kind that was not set gets the enum's
            // zero value.
            if (stackTraces.GetValueOrDefault(level.ToLogType()) != StackTraceLogType.None)
                message += "\n" + LogLine.FullStack();

            switch (level)
            {
                case LogLevel.Verbose or LogLevel.Log or LogLevel.Debug:
                    EngineLog.Info(message);
                    break;
                case LogLevel.Warning:
                    EngineLog.Warning(message);
                    break;
                case LogLevel.Error or LogLevel.Assert:
                    EngineLog.Error(message);
                    break;
            }
            return ZelqConstants.Success;
        }
        catch (Exception exception)
        {
            // Not through the logger: it would come back here.
            EngineLog.Error(exception.ToString());
            return ZelqConstants.Fail;
        }
    }

    public int SetStackTraceLogType(LogLevel level, StackTraceLogType stackTraceType)
    {
        stackTraces[level.ToLogType()] = stackTraceType;
        return ZelqConstants.Success;
    }
}
