/*
 * Turns the values of a critical report into one escaped record and sends it by GET, holding back
 * repeats. SendCriticalLog names the values, DispatchLog joins them to the install facts in a
 * LogSchema, SendLogImmediately decides between sending and counting, and SendLogInternal makes
 * the request. The static _aggregators is the memory between calls, with an entry for each
 * distinct report whose count is still open. Success means that the report was accepted or
 * counted, not that it arrived.
 */
using System.Globalization;
using ZelqPlatform.AnalyticsQuillon;

namespace ZelqPlatform.Diagnostics;

/// <summary>
/// Sends a critical report to the log collector: one GET whose query is the record. It needs no login and keeps no queue.
/// Repeats of a report are only counted for five seconds; the first one after that carries their number.
/// </summary>
public static partial class FastlogLight
{
    const string DateFormat = "yyyy-MM-dd HH:mm:ss";
    const string EventName = "critical";
    const int DEFAULT_AGGREGATION_INTERVAL_SEC = 5;
    const float TimeoutSeconds = 3f;

    static readonly Dictionary<string, LogAggregator> _aggregators = [];

    /// <summary>The collector's address, a setting; without one nothing is sent.</summary>
    public static string FastLogUrl => Configuration.Get("FastLogUrl", "");

    public static int SendCriticalLog(object?[]? eventParameters)
    {
        if (Assertion.Check(eventParameters is not null, "FastlogLight.SendLog eventParameters is null") == ZelqConstants.Fail)
            return ZelqConstants.Fail;

        // Values are named by position: ("disk", 7) becomes v1=disk and v2=7, and null becomes an
        // empty text. Select is lazy, so the conversion runs inside DispatchLog's try, where a
        // ToString that throws is caught.
        return DispatchLog(EventName, eventParameters!.Select((value, index) =>
            KeyValuePair.Create($"v{index + 1}", Convert.ToString(value, CultureInfo.InvariantCulture) ?? "")));
    }

    static int DispatchLog(string eventName, IEnumerable<KeyValuePair<string, string>> parameters)
    {
        var schema = new LogSchema { EventName = eventName };
        try
        {
            AddInstallFacts(schema);
            foreach (var (key, value) in parameters)
                schema.Log.Add(key, Uri.EscapeDataString(value));
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning(exception.ToString());
            ZelqLogger.LogError("FastlogLight.TryCreateLogDbData :: Error - logdata is EMPTY");
            // Leaves before sending, so a half-filled record never goes out.
            return ZelqConstants.Fail;
        }

        ZelqLogger.Log(
            $"FastlogLight.DispatchLog::LogData -{eventName} [{schema.TimeStamp}] {schema.LogSchemaId}| {schema.Log.Count} params");
        SendLogImmediately(schema);
        return ZelqConstants.Success;
    }

    static int SendLogImmediately(LogSchema schema)
    {
        schema.Log["logdate"] = DateText(Time.UtcNow);

        var key = KeyOf(schema);
        if (!_aggregators.TryGetValue(key, out var aggregator))
        {
            // The first of its kind opens the window and is sent at once, without duplicate_count.
            // The request isn't awaited, so the caller goes on while it runs.
            _aggregators[key] = new() { FirstLogTime = Time.UtcNow, Count = 1, Parameters = new(schema.Log), EventName = schema.EventName };
            SendLogInternal(schema.Log).Forget();
            return ZelqConstants.Success;
        }

        aggregator.Count++;
        // The window is measured from the first report and repeats don't extend it. No timer
        // closes it: the count waits until the same report comes again.
        if ((Time.UtcNow - aggregator.FirstLogTime).TotalSeconds < DEFAULT_AGGREGATION_INTERVAL_SEC)
            return ZelqConstants.Success;

        // The number includes the first report and this one: equal reports at 0, 1, 2 and 6
        // seconds send the first plainly and the last with duplicate_count=4.
        schema.Log["duplicate_count"] = aggregator.Count.ToString(CultureInfo.InvariantCulture);
        // Without the entry, the next equal report counts as a first one again and is sent at
        // once.
        _aggregators.Remove(key);
        SendLogInternal(schema.Log).Forget();
        return ZelqConstants.Success;
    }

    /// <summary>The same for every report with the same values from this install, whenever it was made.</summary>
    static string KeyOf(LogSchema schema) => schema.EventName + "_" + string.Join(',', schema.Log
        .Where(field => field.Key is not ("logdate" or "log_guid"))
        .OrderBy(field => field.Key, StringComparer.Ordinal)
        .Select(field => $"{field.Key}={field.Value}"));

    static async Task<bool> SendLogInternal(Dictionary<string, string> record)
    {
        // Checked only here, so reports are built, logged and counted even when no address is set.
        if (FastLogUrl == "")
            return false;

        var url = AddDict2Uri(FastLogUrl, record);
        ZelqLogger.Log($"FastlogLight.SendLogInternal::url: {url}");
        using var request = new WebRequest("GET", url) { Timeout = TimeoutSeconds };
        await request.Send();
        ZelqLogger.Log($"FastlogLight.SendLogInternal:: Complete url: {url}, err:{request.Error}, code:{request.Status}");
        // True says that the request ended; its error and status are only logged, and nothing is
        // sent again.
        return true;
    }

    /// <summary>The record joins the query that the address has already.</summary>
    internal static string AddDict2Uri(string address, IEnumerable<KeyValuePair<string, string>> record)
    {
        // Splits at the first "?" only. With the record k=2, a=3 the address "x?k=1" becomes
        // "x?k=2&a=3": the record wins over a key of the address. Pieces of the old query without
        // exactly one "=" are left out.
        var parts = address.Split('?', 2);
        var query = new Dictionary<string, string>();
        if (parts.Length > 1)
            foreach (var part in parts[1].Split('&'))
                if (part.Split('=') is [var key, var value])
                    query[key] = value;
        foreach (var (key, value) in record)
            query[key] = value;
        return parts[0] + (query.Count > 0 ? "?" : "") + string.Join('&', query.Select(field => $"{field.Key}={field.Value}"));
    }

    /// <summary>
    /// Adds "GMT" without converting, so the time passed in must be UTC already. The result is
    /// escaped here and must not be escaped again.
    /// </summary>
    static string DateText(DateTime utc) => Uri.EscapeDataString(utc.ToString(DateFormat, CultureInfo.InvariantCulture) + " GMT");

    sealed class LogAggregator
    {
        public DateTime FirstLogTime;
        public int Count;
        public required Dictionary<string, string> Parameters;
        public required string EventName;
    }
}
