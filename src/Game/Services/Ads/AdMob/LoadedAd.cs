/*
 * Keeps the identity of one loaded ad and writes it to analytics, crash reports, the help desk and
 * Preferences. Capture takes the details from the response; BeginShow then fixes the zone and the
 * start time, which LogOpened and LogEnd read later. So BeginShow has to run before those two, and
 * Capture before BeginShow if the saved details are to be those of this ad.
 */
using System.Globalization;
using Orbolo.Device.Ads;

namespace ZelqPlatform.Promotion.AdMob;

/// <summary>What is known of the ad that an instance holds, and the reports of its show.</summary>
sealed class LoadedAd(AdManager.AdType type)
{
    internal const string Unknown = "unknown";

    /// <summary>How long after the player's return a close may still come.</summary>
    internal const float CloseDelaySeconds = 2;

    string? adSourceName, adAdapterClassName, adSourceInstanceId, adSourceInstanceName;
    /// <summary>
    /// Is -1 when the response names no loaded adapter.
    /// </summary>
    long adLatency;
    string? targetZone;
    float showInvokeTime;

    internal string? responseId { get; private set; }

    internal string? networkAdapterName { get; private set; }

    internal string? adSourceId { get; private set; }

    /// <summary>
    /// Seconds since BeginShow: a show begun at 100 gives 1.5 when the clock stands at 101.5.
    /// Before the first BeginShow it counts from the clock's zero.
    /// </summary>
    internal float SinceShow => (float)Time.Real - showInvokeTime;

    /// <summary>The details of the last ad, for crash reports and the help desk.</summary>
    (string Key, string Value)[] LastViewed =>
    [
        ("promotion.lastViewed.adType", type.ToString().ToLowerInvariant()),
        ("promotion.lastViewed.responseId", responseId ?? ""),
        ("promotion.lastViewed.networkAdapterName", networkAdapterName ?? ""),
        ("promotion.lastViewed.adSourceId", adSourceId ?? ""),
        ("promotion.lastViewed.adSourceName", adSourceName ?? ""),
        ("promotion.lastViewed.adAdapterClassName", adAdapterClassName ?? ""),
        ("promotion.lastViewed.adSourceInstanceId", adSourceInstanceId ?? ""),
        ("promotion.lastViewed.adSourceInstanceName", adSourceInstanceName ?? ""),
        ("promotion.lastViewed.adLatency", adLatency.ToString(CultureInfo.InvariantCulture)),
    ];

    /// <summary>
    /// string.Join writes a null as an empty piece, so each value keeps its place between the bars.
    /// </summary>
    public override string ToString() => string.Join(" | ",
        networkAdapterName, responseId, adSourceId, adSourceName, adAdapterClassName, adSourceInstanceId, adSourceInstanceName, adLatency);

    internal void Capture(ResponseInfo? response)
    {
        if (response is null)
        {
            responseId = networkAdapterName = adSourceId = Unknown;
            return;
        }
        responseId = response.ResponseId;
        networkAdapterName = response.MediationAdapterClassName;
        (adSourceId, adSourceName, adAdapterClassName, adSourceInstanceId, adSourceInstanceName, adLatency) =
            response.LoadedAdapter ?? new(Unknown, Unknown, Unknown, Unknown, Unknown, -1);
    }

    internal void BeginShow(string zone)
    {
        targetZone = zone;
        showInvokeTime = (float)Time.Real;
        SetCustomKey();
        SaveDataForKey();
    }

    /// <summary>
    /// Takes the zone as an argument, so a chance can be logged before BeginShow has set
    /// targetZone.
    /// </summary>
    internal void LogChance(string zone) => LogImpression("chance", zone);

    internal void LogOpened() => AnalyticsHelper.LogEvent("impression", "delay", targetZone, networkAdapterName, type, SinceShow);

    internal void LogEnd(bool isSuccess) => LogImpression(isSuccess ? "success" : "fail", targetZone);

    void LogImpression(string status, string? zone) =>
        AnalyticsHelper.LogEvent("impression", status, zone, networkAdapterName, type, responseId, adSourceId);

    void SetCustomKey()
    {
        foreach (var (key, value) in LastViewed)
            AdManager.SetFirebaseCustomKey(key, value);
        foreach (var (key, value) in LastViewed)
            AdManager.SetCustomKeyToHelpshift(key, value);
    }

    /// <summary>
    /// Writes the same keys that the crash reports use, one for each detail, so the next show
    /// overwrites them.
    /// </summary>
    void SaveDataForKey()
    {
        foreach (var (key, value) in LastViewed)
            Preferences.SetText(key, value);
    }
}
