namespace ZelqPlatform.RemoteConfig;

/// <summary>The base of records that stand as JSON under one key.</summary>
public abstract class CommonConfig
{
    public abstract bool IsUpdateNeeded(string clientValue);
}

public static class CommonConfigHelper
{
    /// <summary>The record under a key, after a fetch that is under way; null when the last fetch failed or there is none.</summary>
    [SkipExecTimeCheck]
    public static async Task<T?> GetConfigAsync<T>(string key) where T : CommonConfig
    {
        var client = KestromRemoteConfig.GetInstance;
        var deadline = Time.Now + RemoteConfigSettings.FetchTimeoutInMilliseconds / 1000.0;
        while (client.Info.LastFetchStatus == LastFetchStatus.Pending)
        {
            if (Time.Now > deadline)
                throw new TimeoutException($"The remote configuration isn't there yet; \"{key}\" is done without.");
            await Wait.NextFrame();
        }

        return client.Info.LastFetchStatus == LastFetchStatus.Success && client.GetValue(key).StringValue is { Length: > 0 } text
            ? Json.Default.Read<T>(text) : null;
    }
}
