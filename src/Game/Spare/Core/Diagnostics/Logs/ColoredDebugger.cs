namespace Orbolo;

/// <summary>A console line with a colour, where the console has colours.</summary>
public static class ColoredDebugger
{
    public static void Log(object? message, DebugColor color)
    {
        if (Define.IsEngineEditor)
            ColoredDebug.Log(message, color);
        else
            ZelqLogger.Log(message?.ToString());
    }
}
