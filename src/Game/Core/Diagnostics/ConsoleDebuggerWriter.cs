/*
 * Sends each message to the info, warning or error output of EngineConsole, depending on its
 * level. Callers get a status: an exception while writing is caught, printed as an error and
 * answered with Fail.
 */
namespace ZelqPlatform.Diagnostics;

/// <summary>Writes to the engine's console.</summary>
public sealed class ConsoleDebuggerWriter : IDebuggerWriter
{
    [NonTryCatchable]
    public int Log(LogLevel level, string message)
    {
        try
        {
            // A level without a case writes nothing and still counts as a success.
            switch (level)
            {
                case LogLevel.Verbose or LogLevel.Log or LogLevel.Debug:
                    EngineConsole.Info(message);
                    break;
                case LogLevel.Warning:
                    EngineConsole.Warning(message);
                    break;
                case LogLevel.Error or LogLevel.Assert:
                    EngineConsole.Error(message);
                    break;
            }
            return ZelqConstants.Success;
        }
        catch (Exception exception)
        {
            // Not through the logger: it would come back here.
            EngineConsole.Error(exception.ToString());
            return ZelqConstants.Fail;
        }
    }

    /// <summary>
    /// The setting is accepted but has no effect on what Log writes.
    /// </summary>
    public int SetStackTraceLogType(LogLevel level, StackTraceLogType stackTraceType)
    {
        _ = (level, stackTraceType);
        return ZelqConstants.Success;
    }
}
