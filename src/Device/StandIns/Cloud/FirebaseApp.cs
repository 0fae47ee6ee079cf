namespace Orbolo.Device.Cloud;

public enum DependencyStatus { Available, UnavailableOther }

/// <summary>The root of the cloud services: statistics, messages and remote values. Told to fail, its dependency check does.</summary>
public sealed class FirebaseApp : IDisposable
{
    public static StandIn StandIn { get; } = new();

    public static FirebaseApp DefaultInstance { get; } = new();

    public static Task<DependencyStatus> CheckAndFixDependenciesAsync()
    {
        StandIn.Record(nameof(CheckAndFixDependenciesAsync));
        var status = new Completion<DependencyStatus>();
        StandIn.Answer(() => status.TrySetResult(StandIn.Fails ? DependencyStatus.UnavailableOther : DependencyStatus.Available));
        return status.Task;
    }

    public void Dispose() => StandIn.Record(nameof(Dispose));
}
