/*
 * Sends one record on entering a place and one on leaving it, the second with the seconds spent
 * and the average frame rate. The constructor enters at once, and the state makes repeated calls
 * to Enter or Leave do nothing, so the two take turns. A logger can be entered again after leaving
 * and then measures from zero.
 */
using static ZelqModule.CommonLog.Sending.Constants;
using static ZelqModule.CommonLog.Sending.LogHelper;

namespace ZelqModule.CommonLog;

/// <summary>The frame rate between entering and leaving a place of the game.</summary>
public sealed class PerformanceInfoLogger
{
    public enum State { NONE = 0, ENTERED = 1, LEAVED = 2 }

    /// <summary>Which start of the day this run is.</summary>
    static readonly DailyCount connectionOrder = new(
        "PERFORMANCE_INFO_LOGGER_CONNECTION_ORDER", "PERFORMANCE_INFO_LOGGER_CONNECTION_ORDER_DATE");
    /// <summary>
    /// Shared by the loggers of this run and read at sending, so a Leave carries the count as it
    /// stands at that moment.
    /// </summary>
    static int movementOrder;

    readonly string where;
    ChanceClock clock = null!;
    int startFrameCount;
    State state;

    public PerformanceInfoLogger(string where)
    {
        // Must be set before Enter, which already sends it.
        this.where = where;
        Enter();
    }

    [Startup(StartupPhase.AfterFirstScene)]
    internal static void Initialize() => connectionOrder.Add();

    public int Enter()
    {
        if (state == State.ENTERED)
            return ZelqConstants.Success;
        movementOrder++;
        SendLog("Enter", "", "");
        // A new clock for each stay, because a ChanceClock that is started again would add the
        // earlier stay.
        clock = new();
        clock.WorkOn();
        startFrameCount = Time.Frame;
        state = State.ENTERED;
        return ZelqConstants.Success;
    }

    public int Leave()
    {
        if (state == State.LEAVED)
            return ZelqConstants.Success;
        // Frames since entering divided by the seconds: 600 frames in 10 seconds give "60.00".
        SendLog("Leave", clock.CalcTime(), $"{(Time.Frame - startFrameCount) / clock.GetSeconds():0.00}");
        state = State.LEAVED;
        return ZelqConstants.Success;
    }

    int SendLog(string timing, string elapsed, string fps) =>
        Log(PerformanceInfoEventName, "movement", connectionOrder.Value.Text(), movementOrder.Text(), timing, where, elapsed, fps);
}
