/*
 * Passes calls on to the platform's logger and keeps no state of its own, so a switch or level set
 * here is the platform's. The alias is needed because the plain name Debugger means the class
 * below inside this namespace.
 */
using Platform = ZelqPlatform.Diagnostics.Debugger;

namespace Quennick.Diagnostics;

/// <summary>The logger under its older name.</summary>
[Obsolete("Use ZelqPlatform.Diagnostics.Debugger.")]
public static class Debugger
{
    public static bool EnableLocalLog { get => Platform.EnableLocalLog; set => Platform.EnableLocalLog = value; }

    public static int SetCurrentLogLevel(LogLevel level) => Platform.SetCurrentLogLevel(level);

    // These only write the line; LogWarning and LogError also tell the listeners.
    public static int Log(string message) => Verbose(message);
    /// <summary>
    /// Log ends here too, so its lines carry the lowest-sounding name, Verbose, and not Info.
    /// </summary>
    public static int Verbose(string message) => Platform.Log(LogLevel.Verbose, message);
    public static int Debug(string message) => Platform.Log(LogLevel.Debug, message);
    public static int Info(string message) => Platform.Log(LogLevel.Info, message);
    public static int Warning(string message) => Platform.Log(LogLevel.Warning, message);
    public static int Error(string message) => Platform.Log(LogLevel.Error, message);

    [Obsolete("Use Warning.")]
    public static int LogWarning(string message) => Platform.Warning(message);
    /// <summary>
    /// Goes through the platform's Error, whereas Error above hands the line to its Log with a
    /// level.
    /// </summary>
    public static int LogError(string message) => Platform.Error(message);

    public static int Assert(bool condition, string message = "") => Platform.Assert(condition, message);
    public static int AssertInspector(object component) => Platform.AssertInspector(component);
}
