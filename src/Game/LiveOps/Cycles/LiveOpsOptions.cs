namespace ZelqModule.LiveOps;

/// <summary>What the game hands to the live-ops package. Everything may be left out.</summary>
public class LiveOpsOptions
{
    public Func<DateTime>? TimeProvider;
    public Func<DateTime>? UtcTimeProvider;
    public ILiveOpsConfigSource? ConfigSource;
    public ILiveOpsCycleStore? CycleStore;

    /// <summary>Whether this build reads an event's params in a version.</summary>
    public Func<string, string, bool>? SchemaSupport;

    /// <summary>The round of an event whose rounds the game runs itself, as their host.</summary>
    public Func<string, LiveOpsCycle>? CycleProvider;

    /// <summary>Events that always follow their host's rounds.</summary>
    public IReadOnlyCollection<string>? HostCycleEventIds;

    public Func<IReadOnlyCollection<string>?>? GrantableItems;
}

public interface ILiveOpsConfigSource
{
    string? LoadRawJson();
}

public interface ILiveOpsOriginConfigSource : ILiveOpsConfigSource
{
    /// <summary>Where the document came from.</summary>
    string? Origin { get; }
}

public interface ILiveOpsSchemaConfigSource : ILiveOpsConfigSource
{
    bool SupportsSchema(string eventId, string schemaVersion);
}

/// <summary>Keeps the snapshots of running cycles from run to run.</summary>
public interface ILiveOpsCycleStore
{
    string? Load(string key);
    void Save(string key, string json);
}

/// <summary>A round as its host reports it.</summary>
/// <param name="Id">Empty when the host knows that there is none; null when it can't tell.</param>
public readonly record struct LiveOpsCycle(string? Id, DateTime EndUtc, bool IsParticipating)
{
    public static LiveOpsCycle None => new("", default, false);
}
