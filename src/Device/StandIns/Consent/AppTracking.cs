namespace Orbolo.Device.Consent;

public enum TrackingStatus { NOT_DETERMINED = 0, RESTRICTED = 1, DENIED = 2, AUTHORIZED = 3 }

/// <summary>The permission to track that one kind of phone asks for. Nobody is asked here, and it is denied.</summary>
public static class AppTracking
{
    public static event Action<TrackingStatus>? OnAuthorizationRequestDone;

    public static StandIn StandIn { get; } = new();

    public static TrackingStatus Status { get; private set; }

    public static void RequestAuthorization()
    {
        StandIn.Record(nameof(RequestAuthorization));
        StandIn.Answer(() =>
        {
            Status = TrackingStatus.DENIED;
            OnAuthorizationRequestDone?.Invoke(Status);
        });
    }
}
