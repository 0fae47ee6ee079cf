namespace ZelqPlatform.RemoteConfig;

public enum RemoteConfigError
{
    None = 0,
}

/// <summary>Fetched values have become readable.</summary>
public sealed class ConfigUpdateEventArgs(IEnumerable<string> updatedKeys) : EventArgs
{
    public RemoteConfigError Error => RemoteConfigError.None;

    /// <summary>All that were fetched, also those that are as before.</summary>
    public IEnumerable<string> UpdatedKeys { get; } = updatedKeys;
}

/// <summary>
/// Values that the server can change while the game is out: by key, as text. The game's own defaults hold until they are
/// fetched, and after a failed fetch everything stays as it was. Nothing is kept from run to run.
/// </summary>
public sealed class KestromRemoteConfig
{
    static KestromRemoteConfig? instance;

    readonly Dictionary<string, ConfigValue> allValues = [];
    Task<bool> latest = Task.FromResult(false);

    KestromRemoteConfig()
    {
    }

    public static KestromRemoteConfig GetInstance => instance ??= new();

    /// <summary>How long a fetch is good for when the caller doesn't say it.</summary>
    public TimeSpan DefaultCacheExpiration { get; } = TimeSpan.FromHours(12);

    /// <summary>How the last fetch went.</summary>
    public ConfigInfo Info { get; } = new();

    /// <summary>Sent instead of the platform that the build is for, unless it is empty.</summary>
    public string CustomPlatformString { get; set; } = "";

    public event EventHandler<ConfigUpdateEventArgs>? OnConfigUpdateListener;

    public IReadOnlyDictionary<string, ConfigValue> AllValues => allValues;

    public IEnumerable<string> Keys => allValues.Keys;

    public Task<ConfigInfo> EnsureInitializedAsync() => Task.FromResult(Info);

    /// <summary>The value; an empty text for a key that nobody has set.</summary>
    public ConfigValue GetValue(string key) => allValues.TryGetValue(key, out var value) ? value : new("", ValueSource.StaticValue);

    /// <summary>What holds until the server says otherwise. The first default for a key stays.</summary>
    public int SetDefaults(Dictionary<string, string>? defaults)
    {
        if (defaults is null)
            return ZelqConstants.Fail;
        foreach (var (key, value) in defaults)
            SetValue(key, value, ValueSource.DefaultValue);
        return ZelqConstants.Success;
    }

    int SetValue(string? key, string? value, ValueSource source)
    {
        InternalLog.Verbose($"SetValue key:{key} value:{value} source:{source}");
        if (key is null || value is null)
            return ZelqConstants.Fail;

        if (source == ValueSource.RemoteValue)
            allValues[key] = new(value, source);
        else if (source == ValueSource.DefaultValue && !allValues.TryAdd(key, new(value, source))
            && allValues[key].Source == ValueSource.RemoteValue)
        {
            InternalLog.Verbose($"SetValue key:{key} is already exist");
            return ZelqConstants.Fail;
        }
        return ZelqConstants.Success;
    }

    /// <summary>Asks the server and makes the answer readable. False when nothing new came.</summary>
    public Task<bool> FetchAndActivateAsync(TimeSpan cacheExpiration = default)
    {
        var isFirst = latest.IsCompleted;
        var fetch = FetchThenActivateAsync(cacheExpiration);
        if (isFirst)
            latest = fetch;
        return fetch;
    }

    /// <summary>For who reads values right afterwards: a fetch that somebody else has begun is waited for.</summary>
    [SkipExecTimeCheck]
    public async Task FetchOrJoinAsync()
    {
        await FetchAndActivateAsync();
        await latest;
    }

    [SkipExecTimeCheck]
    async Task<bool> FetchThenActivateAsync(TimeSpan cacheExpiration) =>
        await FetchAsync(cacheExpiration == default ? DefaultCacheExpiration : cacheExpiration) && await ActivateAsync();

    [SkipExecTimeCheck]
    Task<bool> FetchAsync(TimeSpan cacheExpiration) =>
        InternalServer.GetFetchAsync(Info, cacheExpiration, CustomPlatformString is "" ? GetPlatformString() : CustomPlatformString);

    static string GetPlatformString() =>
        ApplicationUtil.IsGoogleStore ? "android"
        : ApplicationUtil.IsAppleStore ? "ios"
        : ApplicationUtil.IsAmazonStore ? "amazon"
        : ApplicationUtil.IsWindowsStore ? "uwp"
        : "default";

    [SkipExecTimeCheck]
    async Task<bool> ActivateAsync()
    {
        while (Info.LastFetchStatus == LastFetchStatus.Pending)
            await Wait.NextFrame();
        if (Info.LastFetchStatus != LastFetchStatus.Success)
        {
            InternalLog.Error($"ActivateAsync :: LastFetchStatus:{Info.LastFetchStatus}");
            return false;
        }

        foreach (var (key, value) in Info.Data!)
        {
            InternalLog.Verbose($"ActivateAsync key:{key} value:{value}");
            SetValue(key, value, ValueSource.RemoteValue);
        }
        OnConfigUpdateListener?.Invoke(this, new(Info.Data.Keys));
        return true;
    }
}
