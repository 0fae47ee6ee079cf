namespace ZelqModule.Network;

/// <summary>Probes now and then whether something can be reached, and tells only the changes.</summary>
public abstract class CheckRoutine
{
    readonly byte maxTryCount;
    readonly float tryInterval, reachableInterval;
    readonly Action<bool> callback;

    byte currTryCount;
    float intervalAcc;
    Status status;
    bool isStopped;
    CancellationTokenSource? cancelTokenSrc = new();

    protected enum Status
    {
        None = 0,
        Reachable = 1,
        NotReachable = 2,
    }

    /// <param name="maxTryCount">So many failed probes in a row mean that it can't be reached.</param>
    /// <param name="tryInterval">Seconds until the next probe after a failed one.</param>
    /// <param name="reachableInterval">Seconds until the next probe after a good one.</param>
    protected CheckRoutine(byte maxTryCount, float tryInterval, float reachableInterval, int key, Action<bool> callback)
    {
        this.maxTryCount = maxTryCount;
        this.tryInterval = tryInterval;
        this.reachableInterval = reachableInterval;
        this.key = key;
        this.callback = callback;
        UpdateLoop().Forget();
    }

    public int key { get; }

    protected abstract Task<bool> Check();

    public int StopUpdateLoop()
    {
        isStopped = true;
        cancelTokenSrc!.Cancel();
        cancelTokenSrc.Dispose();
        cancelTokenSrc = null;
        return ZelqConstants.Success;
    }

    [SkipExecTimeCheck]
    async Task<int> UpdateLoop()
    {
        while (true)
        {
            await Wait.NextFrame();
            if (isStopped)
                return ZelqConstants.Success;

            if (!Reachability.IsOnline)
            {
                if (status != Status.NotReachable)
                    intervalAcc = 0;
                Enter(Status.NotReachable);
                continue;
            }

            intervalAcc -= Time.UnscaledDelta;
            if (intervalAcc > 0)
                continue;

            var isReachable = await Check().Until(cancelTokenSrc!.Token);
            if (isStopped)
                return ZelqConstants.Success;

            intervalAcc = isReachable ? reachableInterval : tryInterval;
            currTryCount = isReachable ? (byte)0 : (byte)Math.Min(currTryCount + 1, byte.MaxValue);
            if (isReachable)
                Enter(Status.Reachable);
            else if (currTryCount >= maxTryCount)
                Enter(Status.NotReachable);
        }
    }

    [NonTryCatchable]
    void Enter(Status next)
    {
        if (status == next)
            return;
        status = next;
        callback(next == Status.Reachable);
    }
}
