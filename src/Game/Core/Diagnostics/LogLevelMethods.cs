namespace ZelqPlatform.Diagnostics;

public static class LogLevelMethods
{
    /// <summary>The letter of a level: V, L, D, W, E, I, A, C or S.</summary>
    public static string ToPrefix(this LogLevel level) => level.ToString()[..1];
}
