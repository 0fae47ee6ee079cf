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
        await KestromRemoteConfig.GetInstance.FetchAndActivateAsync(TimeSpan.Zero);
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

    public string? Load(string key) => Preferences.Has(KeyPrefix + key) ? Preferences.GetText(KeyPrefix + key) : null;

    public void Save(string key, string json)
    {
        Preferences.SetText(KeyPrefix + key, json);
        Preferences.Save();
    }
}
