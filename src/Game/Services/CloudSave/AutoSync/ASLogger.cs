namespace ZelqPlatform.AutoSync.Utils;

/// <summary>The automatic backup is silent unless it is asked to speak.</summary>
public static class ASLogger
{
    public static bool EnableLogLocal { get; set; }

    public static void Log(string message)
    {
        if (EnableLogLocal)
            ZelqLogger.Log($"ZelqPlatform.AutoSync::{message}");
    }

    /// <summary>Logs why a step ends, and hands on its answer.</summary>
    internal static bool Answer(bool result, string message)
    {
        Log(message);
        return result;
    }
}
