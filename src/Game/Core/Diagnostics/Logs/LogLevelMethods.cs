namespace ZelqPlatform.Diagnostics;

/// <summary>Between the levels of the loggers and the engine's kinds of messages.</summary>
public static class LogLevelMethods
{
    public static LogKind ToLogType(this LogLevel level) => level switch
    {
        LogLevel.Error => LogKind.Error,
        LogLevel.Warning => LogKind.Warning,
        _ => LogKind.Info,
    };

    public static LogLevel FromLogType(LogKind kind) => kind switch
    {
        LogKind.Error => LogLevel.Error,
        LogKind.Warning => LogLevel.Warning,
        _ => LogLevel.Log,
    };

    /// <summary>The letter of a level: V, L, D, W, E, I, A, C or S.</summary>
    public static string ToPrefix(this LogLevel level) => level.ToString()[..1];
}
