using System.Collections.Concurrent;

namespace Orbolo;

/// <summary>How the methods of a namespace or a single class fail.</summary>
/// <param name="For">A namespace or a class with its namespace. The longest name that fits a method holds.</param>
/// <param name="Number">What a failed method answers that returns a number.</param>
/// <param name="LogFailure">Gets the full text of a caught exception.</param>
/// <param name="LogSlow">Gets the warning about a method that took more than ten seconds.</param>
/// <param name="SlowText">That warning: {0} is the method's name, {1} the seconds.</param>
sealed record BoundaryRule(string For, int Number, Action<string> LogFailure, Action<string> LogSlow, string SlowText);

/// <summary>The rules by which methods fail, and which of them holds for a method.</summary>
[OutlivesRestart]
static class BoundaryRules
{
    const int Fail = ZelqConstants.Fail;

    const string Slow = "[Profiler] {0} took {1}s (exceeded ZelqConstants.ExecThresholds)";
    const string SlowWithLimit = "[Profiler] {0} took {1}s (exceeded 10s)";
    const string SlowPlatform = "[Profiler]{0} took {1}s exceeded (10s)";

    static readonly Action<string>
        gameError = text => DebugWrapper.LogError(text),
        gameWarning = text => DebugWrapper.LogWarning(text),
        error = text => ZelqLogger.LogError(text),
        warning = text => ZelqLogger.LogWarning(text),
        moduleWarning = text => Debugger.Warning(text),
        console = EngineLog.Warning;

    static readonly BoundaryRule[] table =
    [
        //  for                            number  failures       slow           wording
        new("",                            -1,     gameError,     gameWarning,   Slow),
        new("Quennick",                    Fail,   error,         warning,       SlowPlatform),
        new("Orbolo.CarnivalMidway",       -1,     gameError,     gameWarning,   "[Profiler] {0} took {1}s"),
        new("Orbolo.DebugWrapper",         -1,     warning,       gameWarning,   Slow),
        new("Orbolo.HapticHelper",         -1,     warning,       gameWarning,   Slow),
        new("Orbolo.CustomLocalizationManager", Fail, error,      warning,       SlowWithLimit),
        new("Orbolo.LocalDummyLeaderboardItem", -1, error,        gameWarning,   Slow),
        new("Orbolo.LocalDummyLeaderboardView", -1, error,        gameWarning,   Slow),
        new("SeasonalEvent",               -1,     moduleWarning, moduleWarning, Slow),
        new("Tasks",                       Fail,   error,         warning,       SlowPlatform),
        new("ZelqModule",                  Fail,   moduleWarning, moduleWarning, Slow),
        new("ZelqModule.DynamicMonetization", Fail, error,        warning,       SlowWithLimit),
        new("ZelqModule.LiveOps",          Fail,   error,         warning,       SlowWithLimit),
        new("ZelqModule.CommonLog.WinStreakLogger", Fail, error,  moduleWarning, Slow),
        new("ZelqModule.QNConsent",        Fail,   error,         warning,       Slow),
        new("ZelqModule.CheatPad",         Fail,   warning,       warning,       SlowWithLimit),
        new("ZelqModule.CheatPad.DraggableRect", Fail, error,     warning,       SlowWithLimit),
        new("ZelqModule.CheatPad.FloatingCheatPopup", Fail, error, warning,      SlowWithLimit),
        new("ZelqModule.CheatPadConsoleLogExtension", Fail, warning, warning,    SlowWithLimit),
        new("ZelqModule.ObjectPooling",    Fail,   warning,       warning,       SlowWithLimit),
        new("ZelqModule.QNPool",           Fail,   error,         warning,       SlowWithLimit),
        new("ZelqModule.TimeUtility.TimeInvokeHandler", Fail, error, warning,   SlowWithLimit),
        new("ZelqModule.Utility.AssetCatalogueManager", Fail, error, warning,    SlowWithLimit),
        new("ZelqModule.Utility.DrawManager", Fail, error,        warning,       SlowWithLimit),
        new("ZelqModule.Utility.WaitObjectManager", Fail, error,  warning,       SlowWithLimit),
        new("ZelqPlatform",                Fail,   error,         warning,       SlowPlatform),
        new("ZelqPlatform.AutoSync",       Fail,   warning,       warning,       SlowPlatform),
        new("ZelqPlatform.GameCenter",     Fail,   warning,       warning,       SlowPlatform),
        new("ZelqPlatform.Band",           Fail,   warning,       warning,       SlowWithLimit),
        new("ZelqPlatform.Trovane.BackendRequestHeader", Fail, warning, warning, SlowPlatform),
        new("ZelqPlatform.Trovane.TrovaneBaseExtern", Fail, warning, warning,    SlowPlatform),
        new("ZelqPlatform.Promotion.ContinueVideoGuide", Fail, warning, warning, SlowPlatform),
        new("ZelqPlatform.Promotion.VideoShowFailHandleGuide", Fail, warning, warning, SlowPlatform),
        new("ZelqPlatform.Vantrel",        Fail,   warning,       warning,       SlowWithLimit),
        new("ZelqPlatform.VantrelWeekly",  Fail,   error,         warning,       SlowWithLimit),
        new("ZelqPlatform.Diagnostics",    Fail,   warning,       warning,       SlowWithLimit),
        // It hears what the loggers say: what it said through them would come back.
        new("ZelqPlatform.Diagnostics.CrashlyticsInitializer", Fail, console, console, SlowWithLimit),
    ];

    static readonly ConcurrentDictionary<string, BoundaryRule> known = new();

    /// <param name="operation">"Namespace.Class::Method"</param>
    public static BoundaryRule For(string operation) => known.GetOrAdd(operation, static operation =>
        table.Where(rule => Fits(rule.For, operation)).MaxBy(rule => rule.For.Length)!);

    static bool Fits(string name, string operation) =>
        name.Length == 0 || operation.StartsWith(name, StringComparison.Ordinal) && operation[name.Length] is '.' or ':';
}
