/*
 * Plays the part of an attribution service: calls are recorded in StandIn, and StartSdk answers
 * with the data of the installation. InitSdk has to come first, since it sets the receiver of that
 * answer; without one the answer goes nowhere. ConversionData is JSON, and ParseCallback turns
 * such a text into a dictionary for the game.
 */
using System.Text.Json;

namespace Orbolo.Device.Cloud;

/// <summary>Hears where an installation came from.</summary>
public interface IAppsFlyerConversionData
{
    void onConversionDataSuccess(string conversionData);
    void onConversionDataFail(string error);
    void onAppOpenAttribution(string attributionData);
    void onAppOpenAttributionFailure(string error);
}

public sealed record AdRevenueData(string? MonetizationNetwork, int MediationNetwork, string? Currency, double Revenue);

/// <summary>The attribution service. It keeps its last calls in memory; no campaign has brought this player.</summary>
public static class AppsFlyer
{
    /// <summary>
    /// Null until InitSdk; a later InitSdk replaces it, also with null.
    /// </summary>
    static IAppsFlyerConversionData? receiver;

    public static StandIn StandIn { get; } = new();

    /// <summary>What it says of the installation after its start.</summary>
    public static string ConversionData { get; set; } = """{"af_status":"Organic"}""";

    /// <summary>
    /// Made at the first read and then kept, so later reads in the same run give the same text.
    /// </summary>
    public static string Id => field ??= DeviceId.For("attribution");

    /// <summary>The key isn't remembered.</summary>
    public static void InitSdk(string? devKey, string? appId, IAppsFlyerConversionData? conversionReceiver)
    {
        StandIn.Record(nameof(InitSdk), appId);
        receiver = conversionReceiver;
    }

    public static void StartSdk()
    {
        StandIn.Record(nameof(StartSdk));
        // Receiver, Fails and ConversionData are read when the answer runs, so changes made before
        // that still count. A receiver for which Live gives null is passed over.
        StandIn.Answer(() =>
        {
            if (StandIn.Fails)
                receiver.Live()?.onConversionDataFail("The service failed.");
            else
                receiver.Live()?.onConversionDataSuccess(ConversionData);
        });
    }

    public static void StopSdk(bool isStopped) => StandIn.Record(nameof(StopSdk), isStopped);

    public static void EnableTcfDataCollection(bool isEnabled) => StandIn.Record(nameof(EnableTcfDataCollection), isEnabled);

    public static void UpdateUninstallToken(string token) => StandIn.Record(nameof(UpdateUninstallToken), token);

    public static void SendEvent(string name, Dictionary<string, string> values) => StandIn.Record(nameof(SendEvent), name, values);

    public static void LogAdRevenue(AdRevenueData data, Dictionary<string, string> more) =>
        StandIn.Record(nameof(LogAdRevenue), data, more);

    public static void Log(string tag, string text) => StandIn.Record(nameof(Log), tag, text);

    /// <summary>The members of a callback's text, each as a text or null.</summary>
    public static Dictionary<string, string?> ParseCallback(string payload)
    {
        // Text that isn't JSON throws here, and a root that isn't an object throws in the next
        // step.
        using var document = JsonDocument.Parse(payload);
        // The dictionary is filled before the document is disposed, and its values are texts of
        // their own. {"a":1,"b":null,"c":true} gives "1", null and "True"; an inner object stays
        // JSON text. A name that occurs twice throws.
        return document.RootElement.EnumerateObject()
            .ToDictionary(member => member.Name, member => member.Value.ValueKind == JsonValueKind.Null ? null : member.Value.ToString());
    }
}
