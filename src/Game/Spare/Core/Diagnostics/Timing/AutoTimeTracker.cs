/*
 * Two trackers that close themselves: disposing one adds a last checkpoint, logs the report and
 * then disposes the base, in that order, so that the report includes the end.
 */
namespace ZelqModule.Utility;

/// <summary>Logs its report when it is disposed.</summary>
public class AutoTimeTracker(string name) : TimeTracker(name, 15)
{
    public override void Dispose()
    {
        CheckPoint(Name + " :: End Process");
        // The same report goes out either way; the cheat setting only picks the coloured log or
        // the verbose one.
        if (Profile.IsEnableCheat)
            ColoredDebug.Log(ExportDebugLog(), DebugColor.Cyan);
        else
            Debugger.Verbose(ExportDebugLog());
        base.Dispose();
    }
}

/// <summary>Records only in debug mode.</summary>
public class DebugTimeTracker(string name, bool isDebug) : TimeTracker(name, isDebug ? 15 : 1)
{
    public DebugTimeTracker(string name) : this(name, Profile.IsEnableCheat)
    {
    }

    /// <summary>
    /// Fixed when the tracker is made, so a later change of the profile doesn't affect a running
    /// measurement.
    /// </summary>
    public bool IsDebugMode { get; } = isDebug;

    /// <summary>
    /// Outside debug mode the message is dropped, yet the caller still gets Success.
    /// </summary>
    public override int CheckPoint(string msg) => IsDebugMode ? base.CheckPoint(msg) : ZelqConstants.Success;

    public override string ExportDebugLog() => IsDebugMode ? base.ExportDebugLog() : "";

    public override void Dispose()
    {
        if (IsDebugMode)
        {
            CheckPoint(Name + " :: End Process");
            ColoredDebug.Log(ExportDebugLog(), DebugColor.Cyan);
        }
        base.Dispose();
    }
}
