namespace ZelqModule.LiveOps;

/// <summary>Starts the package: adopts what the device has now, and fetches for the next run.</summary>
public static class LiveOpsHelper
{
    public static void Initialize(LiveOpsOptions? options = null, LiveOpsRemoteConfigSource? source = null)
    {
        options ??= new();
        source ??= new(schemaSupport: options.SchemaSupport);
        options.ConfigSource = source;
        options.CycleStore ??= new LiveOpsCyclePrefsStore();
        LiveOps.Initialize(options);
        LiveOpsRemoteConfigController.Initialize(source, autoFetch: true);
    }
}

/// <summary>Keeps the cache up with the remote configuration. It never touches the adopted document.</summary>
public static class LiveOpsRemoteConfigController
{
    static LiveOpsRemoteConfigSource? _source;
    static bool _initialized;

    public static void Initialize(LiveOpsRemoteConfigSource source, bool autoFetch = true)
    {
        ArgumentNullException.ThrowIfNull(source);
        _source = source;
        if (!_initialized)
            KestromRemoteConfig.GetInstance.OnConfigUpdateListener += OnConfigUpdated;
        _initialized = true;
        if (autoFetch)
            FetchAsync().Forget();
    }

    [SkipExecTimeCheck]
    public static async Task FetchAsync()
    {
        await KestromRemoteConfig.GetInstance.EnsureInitializedAsync();
        await KestromRemoteConfig.GetInstance.FetchOrJoinAsync();
        _source?.RefreshCacheFromRemote();
    }

    static void OnConfigUpdated(object? sender, ConfigUpdateEventArgs args) => _source?.RefreshCacheFromRemote();

    public static void ResetForTest()
    {
        if (_initialized)
            KestromRemoteConfig.GetInstance.OnConfigUpdateListener -= OnConfigUpdated;
        _source = null;
        _initialized = false;
    }
}

/// <summary>Keeps the snapshots of cycles in the preferences.</summary>
public class LiveOpsCyclePrefsStore : ILiveOpsCycleStore
{
    public const string KeyPrefix = "liveops_cycle_";

    /// <summary>By event. An event without a snapshot is looked up at every question about it.</summary>
    readonly Dictionary<string, string> keys = [];

    public string? Load(string key) => Preferences.Has(KeyOf(key)) ? Preferences.GetText(KeyOf(key)) : null;

    public void Save(string key, string json)
    {
        Preferences.SetText(KeyOf(key), json);
        Preferences.Save();
    }

    [NonTryCatchable]
    string KeyOf(string eventId)
    {
        if (!keys.TryGetValue(eventId, out var key))
            keys[eventId] = key = KeyPrefix + eventId;
        return key;
    }
}
