namespace ZelqPlatform.Diagnostics;

/// <summary>Where a logger writes its lines.</summary>
public interface IDebuggerWriter
{
    int Log(LogLevel level, string message);
    int SetStackTraceLogType(LogLevel level, StackTraceLogType stackTraceType);
}

/// <summary>The gate that the loggers ask before they hand a message to listeners.</summary>
public interface IDebuggerInitializer
{
    bool IsDebuggerBlocked();
}
