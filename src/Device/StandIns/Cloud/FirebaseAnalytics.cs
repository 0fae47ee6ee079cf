/*
 * Passes each statistics call, under its own name and with its arguments, to one shared StandIn,
 * and sends nothing on itself. Events, consents and user properties end there, so nothing set by
 * one call changes what a later one does. The request for the instance id is the one that gives
 * something back: a task answered through the same StandIn.
 */
namespace Orbolo.Device.Cloud;

public enum AnalyticsConsentType { AdStorage, AnalyticsStorage, AdUserData, AdPersonalization }

public enum AnalyticsConsentStatus { Granted, Denied }

/// <param name="Value">A text or a double.</param>
public sealed record AnalyticsParameter(string Name, object Value);

/// <summary>The statistics service. It keeps its last calls in memory, and nothing else.</summary>
public static class FirebaseAnalytics
{
    public static StandIn StandIn { get; } = new();

    public static void SetAnalyticsCollectionEnabled(bool isEnabled) => StandIn.Record(nameof(SetAnalyticsCollectionEnabled), isEnabled);

    public static void SetUserId(string? id) => StandIn.Record(nameof(SetUserId), id);

    public static void SetUserProperty(string name, string? value) => StandIn.Record(nameof(SetUserProperty), name, value);

    public static void SetConsent(IDictionary<AnalyticsConsentType, AnalyticsConsentStatus> consents) =>
        StandIn.Record(nameof(SetConsent), consents);

    public static void LogEvent(string name, AnalyticsParameter[] parameters) => StandIn.Record(nameof(LogEvent), name, parameters);

    public static Task<string> GetAnalyticsInstanceIdAsync()
    {
        StandIn.Record(nameof(GetAnalyticsInstanceIdAsync));
        // The name differs from the "messages" that the messaging token is asked for under.
        return StandIn.Promise(() => DeviceId.For("statistics"));
    }
}
