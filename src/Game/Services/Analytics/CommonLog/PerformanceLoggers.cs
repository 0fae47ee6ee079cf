/*
 * Measures frame rates in two ways. PerformanceInfoLogger averages over a whole stay in a place,
 * from Enter to Leave, while PerformanceInfoPlayLogger runs a loop in the background that sends a
 * record for each stretch of ten seconds in a level. Both number their records with a DailyCount,
 * which has to be raised before the first record reads it.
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
    /// Goes up with each Enter of any logger in this run and isn't stored, so it begins anew with
    /// the process.
    /// </summary>
    static int movementOrder;

    readonly string where;
    /// <summary>
    /// Never null in use, since the constructor calls Enter, which makes the clock.
    /// </summary>
    ChanceClock clock = null!;
    int startFrameCount;
    State state;

    public PerformanceInfoLogger(string where)
    {
        this.where = where;
        Enter();
    }

    /// <summary>
    /// Raises the day's count for this run; a record sent earlier would still carry the number of
    /// the run before.
    /// </summary>
    [Startup(StartupPhase.AfterFirstScene)]
    internal static void Initialize() => connectionOrder.Add();

    public int Enter()
    {
        if (state == State.ENTERED)
            return ZelqConstants.Success;
        movementOrder++;
        SendLog("Enter", "", "");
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
        // Sent before the state changes, with the clock still running. The division is in doubles,
        // so 450 frames in 8 seconds give "56.25".
        SendLog("Leave", clock.CalcTime(), $"{(Time.Frame - startFrameCount) / clock.GetSeconds():0.00}");
        state = State.LEAVED;
        return ZelqConstants.Success;
    }

    int SendLog(string timing, string elapsed, string fps) =>
        Log(PerformanceInfoEventName, "movement", connectionOrder.Value.Text(), movementOrder.Text(), timing, where, elapsed, fps);
}

/// <summary>The frame rate of every ten seconds of a level, from its making until <see cref="Finish"/>.</summary>
public sealed class PerformanceInfoPlayLogger : IDisposable
{
    public enum FinishReason { EXIT = -1, NONE = 0, CLEAR = 1 }

    const int LOGGING_SECONDS = 10;

    readonly DailyCount order = new("PERFORMANCE_INFO_PLAY_LOGGER_ORDER", "PERFORMANCE_INFO_PLAY_LOGGER_ORDER_DATE");
    readonly CancellationTokenSource tokenSource = new();
    int moveCount;
    FinishReason finishReason;

    public PerformanceInfoPlayLogger()
    {
        order.Add();
        // Not awaited: the loop runs up to its first wait inside the constructor, so the first
        // stretch begins here.
        StartLogging(tokenSource.Token).Forget();
    }

    public int AddMoveCount(int count)
    {
        moveCount += count;
        return ZelqConstants.Success;
    }

    /// <summary>The seconds since the last record get none.</summary>
    public int Finish(FinishReason reason)
    {
        // A Finish has to come before Dispose, because cancelling a disposed source throws an
        // ObjectDisposedException.
        finishReason = reason;
        tokenSource.Cancel();
        return ZelqConstants.Success;
    }

    public void Dispose()
    {
        // Ends the loop if Finish hasn't done so; disposing the source alone wouldn't cancel the
        // wait.
        if (!tokenSource.IsCancellationRequested)
            tokenSource.Cancel();
        tokenSource.Dispose();
    }

    [SkipExecTimeCheck]
    async Task<int> StartLogging(CancellationToken token)
    {
        for (var index = 1; !token.IsCancellationRequested; index++)
        {
            // Taken anew for each stretch, so that a slow one doesn't weigh on the next.
            var firstFrame = Time.Frame;
            var started = Time.Real;
            await Wait.Seconds(LOGGING_SECONDS, token);
            // Divides by the time that really passed, since a wait can run over: 606 frames in
            // 10.1 seconds are 60 a second.
            SendLog(index, (Time.Frame - firstFrame) / (Time.Real - started), finishReason);
        }
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The seconds are the nominal end of the stretch, so index 3 is sent as "30". The move count
    /// is the total since the level began, not that of the stretch.
    /// </summary>
    int SendLog(int index, double fps, FinishReason reason) => Log(PerformanceInfoEventName,
        "performance", order.Value.Text(), (index * LOGGING_SECONDS).Text(), TillowStage.StageName, moveCount.Text(), $"{fps:0.00}",
        ((int)reason).Text());
}
