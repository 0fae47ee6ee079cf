namespace ZelqPlatform.Diagnostics;

// Stands in for the engine's console and frame counter until they land.
static class EngineConsole
{
    public static bool Enabled = true;
    public static int FrameCount;
    public static void Info(string? text) { if (Enabled) Console.WriteLine(text); }
    public static void Warning(string? text) { if (Enabled) Console.WriteLine(text); }
    public static void Error(string? text) { if (Enabled) Console.Error.WriteLine(text); }
}
