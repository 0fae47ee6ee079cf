namespace Orbolo.Engine;

public enum LogLevel { Info, Warning, Error, Exception }

/// <summary>The engine's own log. The game has a richer one, which listens here.</summary>
public static class EngineLog
{
    /// <summary>Called for every message, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string, Exception?>? Received;

    /// <summary>Where messages go besides the listeners; null for nowhere.</summary>
    public static TextWriter? Output { get; set; } = Console.Error;

    public static void Info(string message) => Write(LogLevel.Info, message, null);

    public static void Warning(string message) => Write(LogLevel.Warning, message, null);

    public static void Error(string message) => Write(LogLevel.Error, message, null);

    public static void Exception(Exception exception, EngineObject? source) =>
        Write(LogLevel.Exception, source is null ? exception.ToString() : $"{source}: {exception}", exception);

    static void Write(LogLevel level, string message, Exception? exception)
    {
        Output?.WriteLine(level == LogLevel.Info ? message : $"[{level}] {message}");
        Received?.Invoke(level, message, exception);
    }

    internal static void Reset() => Received = null;
}
