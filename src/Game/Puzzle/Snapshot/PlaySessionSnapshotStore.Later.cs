namespace Orbolo.PlaySessionRestore;

// Writing on a worker, since a disk may take longer than a frame; and telling what went wrong.
partial class PlaySessionSnapshotStore
{
    readonly Lock waitingLock = new();
    (byte[] Payload, int Revision)? waiting;
    bool hasWorker;
    bool loggedEnvironmentFailure;
    bool loggedUnexpectedFailure;

    /// <summary>Of several that wait only the last one is written. False when it can't be.</summary>
    public bool WriteLater(byte[]? payload, int revision)
    {
        if (payload is not { Length: > 0 } || disabled)
            return false;
        lock (waitingLock)
        {
            waiting = (payload, revision);
            if (hasWorker)
                return true;
            hasWorker = true;
        }
        Workers.Run(WriteWaiting).Forget();
        return true;
    }

    void WriteWaiting()
    {
        while (true)
        {
            // A delete either comes before the file is taken, or waits until it is written.
            lock (writeLock)
            {
                (byte[] Payload, int Revision) next;
                lock (waitingLock)
                {
                    if (waiting is not { } taken)
                    {
                        hasWorker = false;
                        return;
                    }
                    next = taken;
                    waiting = null;
                }
                Write(next.Payload, next.Revision);
            }
        }
    }

    [NonTryCatchable]
    void ForgetWaiting()
    {
        lock (waitingLock)
            waiting = null;
    }

    /// <summary>Once each: what the player's device is short of goes to the statistics, all else to the log.</summary>
    void ReportFailure(Exception exception)
    {
        if (PlaySessionLogger.ToEnvironmentCause(exception) is { } cause)
        {
            if (!loggedEnvironmentFailure)
                MainThread.Post(() => PlaySessionLogger.SendSaveFail(cause));
            loggedEnvironmentFailure = true;
        }
        else
        {
            if (!loggedUnexpectedFailure)
                DebugWrapper.LogError(exception.ToString());
            loggedUnexpectedFailure = true;
        }
    }
}
