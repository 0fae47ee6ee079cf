/*
 * Turns events into records for the game's own collector, stores them and lets a dispatcher send
 * them. SendLog checks its input, DispatchLog has FastlogDataBuilder make the record and saves it,
 * and the dispatcher works on the same database and collection. The dispatcher is created by the
 * first event that is logged while the device is online. A session event is also sent at once.
 */
namespace ZelqPlatform.AnalyticsQuillon;

/// <summary>The way to the game's own log collector: events become records, which wait for the dispatcher.</summary>
public sealed class AnalyticsQuillonSender : IAnalyticsRequestableSender, IUserPropertyHolder
{
    const string DatabaseCollectionName = "fastlog";

    readonly IDataBase? database = CreateDatabase();
    /// <summary>
    /// Holds the shared user property table itself, so properties set later show up in later
    /// records.
    /// </summary>
    readonly FastlogDataBuilder dataBuilder = new(IUserPropertyHolder.UserProperty);
    FastlogDispatcher? dispatcher;
    /// <summary>
    /// Kept so that values set before the dispatcher exists can be given to it when it is created.
    /// </summary>
    int interval = 1000, requestCountAtOnce = 10;

    public int Interval
    {
        set
        {
            interval = value;
            // Does nothing while there is no dispatcher; the stored value then reaches it through
            // the constructor.
            dispatcher?.Interval = value;
        }
    }

    public int RequestCountAtOnce
    {
        set
        {
            requestCountAtOnce = value;
            dispatcher?.RequestCountAtOnce = value;
        }
    }

    public ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.QUILLON;

    public EventParameters MakeParamsFromValues(object?[] paramValues) => EventParameters.CreateDictFromValues(paramValues);

    public int SendLog(string eventName, EventParameters eventParameters, ANALYTICS_TYPE analyticsType = ANALYTICS_TYPE.NONE)
    {
        if (Assertion.Fails(!string.IsNullOrEmpty(eventName), "AnalyticsQuillonSender.SendLog eventName is null or empty")
            || Assertion.Fails(eventParameters is not null, "AnalyticsQuillonSender.SendLog eventParameters is null"))
            return ZelqConstants.Fail;

        DispatchLog(eventName, eventParameters.ToStringDictionary());
        return ZelqConstants.Success;
    }

    static IDataBase? CreateDatabase()
    {
        var store = new MemoryDataBase { UtcDate = true };
        var collection = store.GetCollection<LogSchema>(DatabaseCollectionName);
        collection.EnsureIndex(log => log.TimeStamp);
        collection.EnsureIndex(log => log.State);
        collection.EnsureIndex(log => log.TryCount);
        return store;
    }

    int DispatchLog(string eventName, Dictionary<string, string>? ps)
    {
        if (Assertion.Fails(!string.IsNullOrEmpty(eventName), "AnalyticsQuillonSender.QueueLog eventName is null or empty")
            || Assertion.Fails(ps is not null, "AnalyticsQuillonSender.QueueLog ps is null"))
            return ZelqConstants.Fail;
        if (!dataBuilder.TryCreateQuillonLogSavingData(eventName, ps, out var log))
            return ZelqConstants.Success;

        // Saved before the test for a connection, so an event logged offline is kept for the
        // dispatcher that a later event creates.
        SaveToDatabase(log);
        ZelqLogger.Log(
            $"AnalyticsQuillonSender.QueueLog::LogData -{eventName} [{log.TimeStamp}] {log.LogSchemaId}| {log.Log.Count} params");
        // The connection matters just for creating the dispatcher. Once it exists, this block is
        // skipped even when the device is offline.
        if (dispatcher is null)
        {
            if (!Reachability.IsOnline)
                return ZelqConstants.Success;
            ZelqLogger.Log("AnalyticsQuillonSender.QueueLog::dispatcher initialized - start to dispatching");
            dispatcher = new(DatabaseCollectionName, Constants.FastLogUrl, database, dataBuilder, interval, requestCountAtOnce);
        }
        // By now the dispatcher exists, as the offline path without one has already returned, so
        // the call below may rely on it.
        if (eventName == AnalyticsBase.Constants.SESSION_EVENT)
            DispatchEndSessionLogWithoutSave(log);
        return ZelqConstants.Success;
    }

    int SaveToDatabase(LogSchema? logSchema) => Assertion.Fails(logSchema is not null, "AnalyticsQuillonSender.QueueLog logSchema is null")
        ? ZelqConstants.Fail
        : database!.GetCollection<LogSchema>(DatabaseCollectionName).Insert(logSchema);

    /// <summary>The game may not come back to send it later. If it does, the collector knows the second copy by its id.</summary>
    int DispatchEndSessionLogWithoutSave(LogSchema logSchema) => dispatcher!.SendLogImmediately(logSchema);
}
