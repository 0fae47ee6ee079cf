namespace ZelqModule.Network;

/// <summary>Why the wait for a request ended, when that wasn't the request's own end.</summary>
public enum CustomError
{
    None = 0,
    Cancel = 1,
    TimeOut = 2,
    ServiceUnavailable = 3,
}

public static partial class WebRequestHelper
{
    /// <summary>A longer frame means that the game was paused or stalled, which isn't the server's fault.</summary>
    const float LongestCountedFrame = 0.5f;

    static readonly List<int> runningReqs = [];
    static readonly List<int> stopReqs = [];
    static int nextReqId = 1;

    readonly record struct WebResult(WebRequest www, ProgressCallback? progressCallback, CustomError customError = CustomError.None);

    /// <summary>Ends the wait for a request at its next look. An id that isn't running is ignored.</summary>
    public static int StopRequest(int reqId)
    {
        if (runningReqs.Contains(reqId))
            stopReqs.Add(reqId);
        return ZelqConstants.Success;
    }

    public static int CancelAllRequest()
    {
        stopReqs.AddRange(runningReqs);
        return ZelqConstants.Success;
    }

    [SkipExecTimeCheck]
    static async Task<WebResult> WaitForRequest(WebResult result, float timeout, int reqId)
    {
        var request = result.www;
        if (IsServiceUnavailable(request.Url))
            return result with { customError = CustomError.ServiceUnavailable };

        runningReqs.Add(reqId);
        request.Send().Forget();
        var isTimeOut = await IsIdleTooLong(request, timeout, reqId, result.progressCallback);
        runningReqs.Remove(reqId);

        var isStopped = stopReqs.Remove(reqId);
        var error = new WebRequestError(request);
        if (error.isServiceUnavailable)
            RecordServiceUnavailable(request.Url, error);
        return result with { customError = isTimeOut ? CustomError.TimeOut : isStopped ? CustomError.Cancel : CustomError.None };
    }

    /// <summary>Waits until the request is done or stopped, and answers false; or until nothing has come for too long.</summary>
    [SkipExecTimeCheck]
    static async Task<bool> IsIdleTooLong(WebRequest request, float timeout, int reqId, ProgressCallback? progressCallback)
    {
        var idle = 0f;
        var received = 0L;
        while (!request.IsDone && !stopReqs.Contains(reqId))
        {
            if (request.Received != received)
            {
                received = request.Received;
                progressCallback?.Invoke(ProgressOf(request));
                idle = 0;
            }
            if (idle > timeout)
                return true;

            await Wait.NextFrame();
            if (Time.UnscaledDelta < LongestCountedFrame)
                idle += Time.UnscaledDelta;
        }
        return false;
    }

    /// <summary>From 0 to 1. When the server doesn't say how much it sends, it only ever comes nearer to the end.</summary>
    static float ProgressOf(WebRequest request) => (float)(request.Received / (double)(request.Expected ?? request.Received + (1 << 16)));
}
