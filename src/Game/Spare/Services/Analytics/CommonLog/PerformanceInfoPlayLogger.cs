/*
 * Logs the average frame rate of a level, one record for each full window of ten seconds. The
 * constructor adds to the daily count and starts the loop, which runs beside the level until
 * Finish or Dispose cancels the token. The loop reads the move count and finish reason from fields
 * when it writes a record, so a record carries the moves added up to then.
 */
using static ZelqModule.CommonLog.Sending.Constants;
using static ZelqModule.CommonLog.Sending.LogHelper;

namespace ZelqModule.CommonLog;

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
        // The reason is stored before the cancel because Cancel can run waiting continuations at
        // once, and the loop reads this field.
        finishReason = reason;
        tokenSource.Cancel();
        return ZelqConstants.Success;
    }

    public void Dispose()
    {
        // The cancel must come before the disposal, since Cancel throws on a disposed source.
        if (!tokenSource.IsCancellationRequested)
            tokenSource.Cancel();
        tokenSource.Dispose();
    }

    [SkipExecTimeCheck]
    async Task<int> StartLogging(CancellationToken token)
    {
        // Counting from 1 makes the logged second the end of the window: index 3 is written as 30.
        for (var index = 1; !token.IsCancellationRequested; index++)
        {
            var firstFrame = Time.Frame;
            var started = Time.Real;
            await Wait.Seconds(LOGGING_SECONDS, token);
            // Divides by the measured time, as a wait can run over: 612 frames in 10.2 seconds
            // give 60.00.
            SendLog(index, (Time.Frame - firstFrame) / (Time.Real - started), finishReason);
        }
        return ZelqConstants.Success;
    }

    int SendLog(int index, double fps, FinishReason reason) => Log(PerformanceInfoEventName,
        "performance", order.Value.Text(), (index * LOGGING_SECONDS).Text(), TillowStage.StageName, moveCount.Text(), $"{fps:0.00}",
        ((int)reason).Text());
}
