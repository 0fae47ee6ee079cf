/*
 * Drains a store of log records to an HTTP collector in the background. The constructor starts a
 * loop that waits for the data builder and the database, drops records past their age limit, and
 * then sends a batch after each pause. The data builder turns a record into a dictionary, which is
 * added to the address of a GET request. SendLogImmediately goes around the store and shares only
 * the conversion and the request with the loop. Dispose ends the loop through the token, which the
 * requests don't carry.
 */
namespace ZelqPlatform.AnalyticsQuillon;

/// <summary>Sends the waiting records a few at a time, each once, whatever the collector answers.</summary>
public sealed class FastlogDispatcher : IDisposable
{
    const float TimeoutSeconds = 3;
    const int KeptDays = 3, HurryFactor = 3, FirstServerError = 500;

    /// <summary>
    /// While this is null the loop stays in its first wait, but SendLogImmediately works, as it
    /// doesn't touch the store.
    /// </summary>
    readonly IDataBase? database;
    readonly FastlogDataBuilder dataBuilder;
    readonly string QuillonLogUrl, DbCollectionName;
    readonly CancellationTokenSource cancelTokenSrc = new();

    public FastlogDispatcher(
        string collectionName, string url, IDataBase? database, FastlogDataBuilder dataBuilder, int interval, int requestCount)
    {
        DbCollectionName = collectionName;
        QuillonLogUrl = url;
        this.database = database;
        this.dataBuilder = dataBuilder;
        Interval = interval;
        RequestCountAtOnce = requestCount;
        // Start comes last because an async method runs at once up to its first unfinished await
        // and reads the fields set above.
        Start(cancelTokenSrc.Token).Forget();
    }

    /// <summary>Milliseconds of game time between two batches.</summary>
    public int Interval { get; set; }

    /// <summary>
    /// Read anew for each batch, so a change counts from the next one. Zero sends nothing.
    /// </summary>
    public int RequestCountAtOnce { get; set; }

    public void Dispose()
    {
        cancelTokenSrc.Cancel();
        cancelTokenSrc.Dispose();
    }

    /// <summary>The record stays in the store.</summary>
    public int SendLogImmediately(LogSchema logSchema) => SendLogImmediatelyAsync(logSchema);

    public int SendLogImmediatelyAsync(LogSchema logSchema)
    {
        if (!dataBuilder.TryCreateQuillonLogLoadingData(logSchema, out var log))
        {
            ZelqLogger.LogWarning("AnalyticsQuillonSender.SendLogImmediatelyAsync:: Error - parsing logdata");
            return ZelqConstants.Fail;
        }
        SendLogInternal(log).Forget();
        return ZelqConstants.Success;
    }

    [SkipExecTimeCheck]
    async Task Start(CancellationToken token)
    {
        try
        {
            await Wait.Until(() => dataBuilder.HasFinishedInit && database is not null, token);
            ZelqLogger.Log(
                $"AnalyticsQuillonSender.Condition:: {dataBuilder.HasFinishedInit} {database!.CollectionExists(DbCollectionName)}");
            var collection = database!.GetCollection<LogSchema>(DbCollectionName);
            ClearExpiredData(collection);
            Func<bool> knowsServerTime = () => dataBuilder.IsValidServerTime;
            while (true)
            {
                // Above MaxLogCount the pause shrinks to a third: an Interval of 1000 gives 1000 /
                // 3 = 333, so 0.333 seconds. An Interval of zero means a batch each frame.
                var pause = collection.IsExceedMaxCount() ? Interval / HurryFactor : Interval;
                await (Interval > 0 ? Wait.Seconds(pause / 1000f, token) : Wait.NextFrame(token));
                await Wait.Until(knowsServerTime, token);
                if (collection.Count > 0 && Reachability.IsOnline)
                    RequestLogs(collection, RequestCountAtOnce);
            }
        }
        catch (OperationCanceledException exception)
        {
            ZelqLogger.LogWarning("AnalyticsQuillonSender.FastlogDispatcher:: Stopped due to cancellation :" + exception.Message);
        }
    }

    static void ClearExpiredData(IDataCollection<LogSchema> collection)
    {
        // Runs once, before the first batch. On Thursday noon the limit is Monday noon, and a
        // record from exactly then stays.
        var oldest = Time.UtcNow.AddDays(-KeptDays);
        if (collection.DeleteMany(log => log.TimeStamp < oldest) is > 0 and var count)
            ZelqLogger.Log($"AnalyticsQuillonSender.ClearExpiredData:: Deleted Log Count {count}");
    }

    void RequestLogs(IDataCollection<LogSchema> collection, int maxRequestCount)
    {
        // ToList takes a snapshot, since SendAndDeleteLog removes from the collection.
        // MemoryList.Query returns the list itself, and changing it during the foreach would
        // throw.
        foreach (var log in collection.Query().Where(log => log.State != LogState.SENDING).Take(maxRequestCount).ToList())
            SendAndDeleteLog(collection, log);
    }

    void SendAndDeleteLog(IDataCollection<LogSchema> collection, LogSchema logSchema)
    {
        if (!dataBuilder.TryCreateQuillonLogLoadingData(logSchema, out var log))
        {
            ZelqLogger.LogWarning("AnalyticsQuillonSender.CreateQuillonLogData:: Error - parsing logdata");
            return;
        }
        SendLogInternal(log).Forget();
        // Removal doesn't wait for the reply, so the next round can't pick the record again while
        // its request is under way.
        collection.Remove(logSchema);
    }

    [SkipExecTimeCheck]
    async Task SendLogInternal(Dictionary<string, string> dictLog)
    {
        if (QuillonLogUrl is "")
            return;
        try
        {
            var url = AnalyticsUtils.AddDict2Uri(QuillonLogUrl, dictLog);
            ZelqLogger.Log($"AnalyticsQuillonSender.SendLog::url: {url}");
            using var request = new WebRequest("GET", url) { Timeout = TimeoutSeconds };
            await request.Send();
            // Neither case is tried again; only the log level differs. A 503 is an error, a 404
            // with an error text a warning.
            if (request.Status >= FirstServerError)
                ZelqLogger.LogError($"{request.Status} {request.Error}");
            else if (request.Error is not null)
                ZelqLogger.LogWarning($"{request.Status} {request.Error}");
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            ZelqLogger.Log($"AnalyticsQuillonSender.SendLog:: Exception: {exception.Message}");
        }
    }
}
