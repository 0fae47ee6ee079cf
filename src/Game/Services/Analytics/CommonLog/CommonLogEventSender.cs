/*
 * Passes the application's pauses on to the loggers that are registered, and holds the stopwatch
 * that the performance loggers use. The first Register or Unregister creates a CommonLoggerManager
 * and adds it as a listener to the application's events; it calls back into CommonLogEventSender,
 * which goes through its static list. After the quit event, registering and unregistering do
 * nothing.
 */
namespace ZelqModule.CommonLog;

/// <summary>A logger that measures something, and has to know of pauses.</summary>
public interface ICommonLogger
{
    void OnApplicationPause(bool isPaused);
}

/// <summary>Tells the loggers that are at work of pauses.</summary>
public static class CommonLogEventSender
{
    static readonly List<ICommonLogger> chanceLoggers = [];
    static CommonLoggerManager? commonLoggerManager;
    static bool isQuit;

    internal static int Count => chanceLoggers.Count;

    public static int Register(ICommonLogger chanceInfoLogger)
    {
        if (CheckCommonLoggerManager())
            chanceLoggers.Add(chanceInfoLogger);
        return ZelqConstants.Success;
    }

    public static int Unregister(ICommonLogger chanceInfoLogger)
    {
        if (CheckCommonLoggerManager())
            chanceLoggers.Remove(chanceInfoLogger);
        return ZelqConstants.Success;
    }

    internal static int SendOnApplicationPause(bool isPaused)
    {
        // A logger must not register or unregister from within OnApplicationPause: changing the
        // list during this loop throws an InvalidOperationException.
        foreach (var logger in chanceLoggers)
            logger.OnApplicationPause(isPaused);
        return ZelqConstants.Success;
    }

    internal static int SendOnApplicationQuit()
    {
        // Set before the listener is removed, so that a late Register can't create a new manager.
        isQuit = true;
        if (commonLoggerManager is not null)
            ApplicationEventHelper.RemoveListener(commonLoggerManager);
        commonLoggerManager = null;
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Returns whether the list may still be changed, and creates the manager when it is first
    /// needed.
    /// </summary>
    static bool CheckCommonLoggerManager()
    {
        if (!isQuit && commonLoggerManager is null)
            ApplicationEventHelper.AddListener(commonLoggerManager = new());
        return !isQuit;
    }
}

sealed class CommonLoggerManager : IApplicationEventListener
{
    public int callbackOrder => 0;

    public void HandleAppPause(bool isPaused)
    {
        Debugger.Verbose($"OnApplicationPause : CustomLoggerManager : {isPaused}");
        CommonLogEventSender.SendOnApplicationPause(isPaused);
    }

    public void HandleAppQuit() => CommonLogEventSender.SendOnApplicationQuit();
}

/// <summary>A stopwatch in real time. Started again, it goes on from where it stood.</summary>
public sealed class ChanceClock
{
    double earlier;
    double? runsSince;

    public bool IsTicking => runsSince is not null;

    public int ResetAll()
    {
        earlier = 0;
        runsSince = null;
        return ZelqConstants.Success;
    }

    public int WorkOn()
    {
        // A running clock keeps its starting point, so a second call doesn't lose time.
        runsSince ??= Time.Real;
        return ZelqConstants.Success;
    }

    public int Stop()
    {
        // Has to come before runsSince is cleared, because GetSeconds needs it for the current
        // stretch. On a stopped clock this changes nothing.
        earlier = GetSeconds();
        runsSince = null;
        return ZelqConstants.Success;
    }

    public string CalcTime() => $"{GetSeconds():0.00}";

    /// <summary>
    /// The seconds of finished stretches plus those of the running one, or plus 0 when stopped.
    /// Started at 10, stopped at 14 and started again at 20, it gives 7 at 23.
    /// </summary>
    public double GetSeconds() => earlier + (Time.Real - runsSince ?? 0);
}
