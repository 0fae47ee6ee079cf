/*
 * Builds the flat text record of an event and corrects its date before it is sent.
 * TryCreateQuillonLogSavingData makes the schema and fills it through CreateQuillonLogData, which
 * joins fixed fields about the player, device and consent with the event's parameters.
 * TryCreateQuillonLogLoadingData later takes a stored record and rewrites its date by the server's
 * clock. The builder also follows the state of the server time until it is disposed of.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Orbolo.Device.Cloud;

namespace ZelqPlatform.AnalyticsQuillon;

/// <summary>Makes of an event the flat record that the collector takes: who and where first, then the event's own values.</summary>
public sealed class FastlogDataBuilder : IDisposable
{
    const string DATE_FORMAT = "yyyy-MM-dd HH:mm:ss";
    const string TrovaneId_Key = "TrovaneId";
    /// <summary>
    /// Counts the fixed entries in CreateQuillonLogData and is used just as a starting size: with 3
    /// parameters the dictionary has room for 30. Keep it in step when adding a field, to spare a
    /// resize.
    /// </summary>
    const int FixedFields = 27;

    readonly Dictionary<string, string?> userProperties;

    public FastlogDataBuilder(Dictionary<string, string?> userProperties)
    {
        this.userProperties = userProperties;
        // The handler is static and holds on to this builder until Dispose removes it.
        ServerTime.onServerTimeStateChangedHandler += OnTimeStateChanged;
    }

    /// <summary>
    /// False until a state change reports Valid, and false again after a change to another state.
    /// </summary>
    public bool IsValidServerTime { get; private set; }

    public bool HasFinishedInit => PlatformContext.Instance is not null;

    public void Dispose() => ServerTime.onServerTimeStateChangedHandler -= OnTimeStateChanged;

    public bool TryCreateQuillonLogSavingData(
        string eventName, Dictionary<string, string>? eventParam, [NotNullWhen(true)] out LogSchema? logSchema)
    {
        logSchema = null;
        if (Assertion.Fails(!string.IsNullOrEmpty(eventName), "FastlogDataBuilder.TryCreateQuillonLogSavingData eventName is null or empty")
            || Assertion.Fails(eventParam is not null, "FastlogDataBuilder.TryCreateQuillonLogSavingData eventParam is null"))
            return false;

        var schema = new LogSchema { EventName = eventName };
        // The time and id come from the schema itself, so the logdate and log_guid inside the
        // record agree with the record's own TimeStamp and LogSchemaId.
        if (CreateQuillonLogData(eventName, schema.TimeStamp, schema.LogSchemaId, eventParam) is not { } log)
        {
            ZelqLogger.LogWarning("AnalyticsQuillonSender.CreateQuillonLogData:: Error - logdata is null");
            return false;
        }
        schema.Log = log;
        // Set last, so the caller gets a schema just when its log is complete.
        logSchema = schema;
        return true;
    }

    /// <summary>A parameter that is named like a fixed field spoils the record.</summary>
    public Dictionary<string, string>? CreateQuillonLogData(
        string eventName, DateTime logTime, Guid logGuid, Dictionary<string, string>? ps)
    {
        if (Assertion.Fails(!string.IsNullOrEmpty(eventName), "FastlogDataBuilder.CreateQuillonLogData eventName is null or empty")
            || Assertion.Fails(ps is not null, "FastlogDataBuilder.CreateQuillonLogData ps is null"))
            return null;

        Assertion.Check(userProperties is not null, "FastlogDataBuilder.CreateQuillonLogData userProperty is null");
        var log = new Dictionary<string, string>(FixedFields + ps.Count)
        {
            ["event"] = eventName,
            ["logdate"] = DateText(logTime),
            ["a"] = PlatformContext.AppID,
            ["b"] = Escape(NativeInterface.GetBundleIdentifier()),
            ["vid"] = Profile.VID,
            ["v"] = Escape(Profile.CurrentVersion),
            ["dv"] = Escape(Profile.CurrentVersion + Profile.Prefix),
            ["o"] = Escape(DeviceInfo.OperatingSystem),
            ["d"] = Escape(DeviceInfo.Model),
            ["it"] = Profile.InstallTimeStr,
            ["iv"] = Escape(Profile.InstallVersion + Profile.InstallPrefix),
            ["trovane_id"] = userProperties!.GetValueOrDefault(TrovaneId_Key) ?? "",
            ["tpc"] = Number(Platform.TotalPurchaseCount),
            ["tpa"] = Number(Platform.TotalPurchaseAmount),
            ["ltv"] = Number(Platform.LTV),
            ["iaa_revenue"] = Number(Platform.IAARevenue),
            ["iaa_reward_revenue"] = Number(Platform.IAARewardRevenue),
            ["iaa_reward_imp"] = Number(Platform.IAARewardImp),
            ["af_id"] = AppsFlyer.Id,
            ["c"] = Escape(Profile.Campaign),
            ["af_siteid"] = Escape(Profile.AFSiteID),
            ["media_source"] = Escape(Profile.MediaSource),
            ["af_keywords"] = Escape(Profile.AFKeywords),
            ["agreed_ad_targeting"] = Platform.IsTargetingAdsAgreed.ToString(),
            ["agreed_tos"] = Platform.IsTOSAgreed.ToString(),
            ["log_guid"] = logGuid.ToString(),
            ["platform"] = FastlogLight.PlatformName,
        };
        foreach (var (key, value) in ps)
        {
            // A null value is reported, and Escape then turns it into empty text, so the key still
            // appears in the record.
            if (value is null)
                Assertion.Check(false, $"AnalyticsQuillonSender.CreateQuillonLogdata {key}.Value is null");
            // Add throws on a key that is already there, where the indexer would overwrite it. A
            // parameter named "v" therefore ends the build with an exception instead of replacing
            // the version.
            log.Add(key, Escape(value));
        }
        return log;
    }

    /// <summary>Moves the record's date from the device's clock to the server's.</summary>
    public bool TryCreateQuillonLogLoadingData(LogSchema? queriedLog, [NotNullWhen(true)] out Dictionary<string, string>? logData)
    {
        logData = null;
        if (Assertion.Fails(queriedLog is not null, "FatlogDataBuilder.TryCreateQuillonLogLoadingData queriedLog is null")
            || Assertion.Fails(
                ServerTime.Instance is not null, "FatlogDataBuilder.TryCreateQuillonLogLoadingData ServerTime.Intance is null"))
            return false;

        // How far the server is ahead of the device. If the server says 12:05 when the device says
        // 12:00, an event stamped 10:00 is sent as 10:05. This takes the device's clock to have
        // been off by the same amount when the event was logged.
        var offset = ServerTime.Instance.GetServerTime(withoutJump: true) - Time.UtcNow;
        // Worked out from TimeStamp, which stays as it is, and not from the text already there, so
        // a second try doesn't add the offset twice.
        if (queriedLog.Log.ContainsKey("logdate"))
            queriedLog.Log["logdate"] = DateText(queriedLog.TimeStamp + offset);
        // This is the record's own dictionary and not a copy, so changes made by the caller reach
        // the record.
        logData = queriedLog.Log;
        return true;
    }

    void OnTimeStateChanged(ServerTimeState state) => IsValidServerTime = state == ServerTimeState.Valid;

    /// <summary>
    /// Appends GMT without converting, so the time passed in must already be UTC. The result is
    /// escaped: 03:04:05 GMT ends up as 03%3A04%3A05%20GMT. The invariant culture keeps the
    /// calendar and separators the same on every device.
    /// </summary>
    static string DateText(DateTime time) => Escape(time.ToString(DATE_FORMAT, CultureInfo.InvariantCulture) + " GMT");

    /// <summary>
    /// Percent-encodes the text, so "a b&amp;c" becomes "a%20b%26c"; null becomes empty text.
    /// </summary>
    static string Escape(string? text) => Uri.EscapeDataString(text ?? "");

    /// <summary>
    /// The invariant culture keeps the decimal point, so 1.5 is never written as "1,5".
    /// </summary>
    static string Number<T>(T number) where T : IFormattable => number.ToString(null, CultureInfo.InvariantCulture);
}
