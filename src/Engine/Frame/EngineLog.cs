namespace Orbolo.Engine;

public enum LogKind { Info, Warning, Error, Exception }

/// <summary>The engine's own log. The game has a richer one, which listens here.</summary>
public static class EngineLog
{
    /// <summary>Called for every message, on the thread that wrote it.</summary>
    public static event Action<LogKind, string, Exception?>? Received;

    /// <summary>Where messages go besides the listeners; null for nowhere.</summary>
    public static TextWriter? Output { get; set; } = Console.Error;

    /// <summary>Lesser messages stay out of <see cref="Output"/>; the listeners still get them.</summary>
    public static LogKind Least { get; set; }

    /// <summary>Off keeps messages from <see cref="Output"/>; the listeners still get them.</summary>
    public static bool Enabled { get; set; } = true;

    public static void Info(string message) => Write(LogKind.Info, message, null);

    public static void Warning(string message) => Write(LogKind.Warning, message, null);

    public static void Error(string message) => Write(LogKind.Error, message, null);

    public static void Exception(Exception exception, EngineObject? source) =>
        Write(LogKind.Exception, source is null ? exception.ToString() : $"{source}: {exception}", exception);

    /// <summary>For a listener: where a message came from. Plain messages are too many to be worth the search.</summary>
    public static string StackOf(LogKind kind, Exception? exception) =>
        exception?.StackTrace ?? (kind == LogKind.Info ? "" : Environment.StackTrace);

    static void Write(LogKind level, string message, Exception? exception)
    {
        if (Enabled && level >= Least)
            Print(level == LogKind.Info ? message : $"[{level}] {message}");
        Received?.Invoke(level, message, exception);
    }

    static void Print(string line)
    {
        try
        {
            Output?.WriteLine(line);
        }
        catch (IOException)
        {
            Output = null; // the terminal was closed
        }
    }

    internal static void Reset() => (Received, Enabled, Least) = (null, true, LogKind.Info);
}
