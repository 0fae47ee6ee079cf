/*
 * Merges the server's events into a cache file for later runs. RefreshCacheFromRemote reads the
 * remote text and the present cache as layers over the bundle, and SaveRemoteEvents writes the
 * combined document back.
 */
using System.Text;
using Newtonsoft.Json;

namespace ZelqModule.LiveOps;

// The cache carries the server's good events into the next run.
public partial class LiveOpsRemoteConfigSource
{
    public const string CacheFileName = "liveops_config_cache.json";

    readonly string _cacheFilePath;

    public void RefreshCacheFromRemote()
    {
        if (AskRemote() is not { Length: > 0 } json)
            return;
        var bundle = ReadBundle();
        // Both layers are read against the bundle, so without its events nothing is written.
        if (bundle.Events.Count == 0)
        {
            ZelqLogger.LogError("LiveOpsRemoteConfigSource::RefreshCacheFromRemote bundle invalid — cache unchanged. key:" + RemoteKey);
            return;
        }
        SaveRemoteEvents(ReadLayer(json, LiveOps.SourceRemote, bundle), ReadLayer(LoadCache(), LiveOps.SourceCache, bundle));
    }

    string? LoadCache() => Storage.Read(_cacheFilePath) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>A bad document from the server erases nothing.</summary>
    void SaveRemoteEvents(Layer? remote, Layer? cache)
    {
        if (remote is not { Events.Count: > 0 })
            return;
        LiveOpsConfigParser.TryReadDocumentEvents(cache?.Json, out var old, out _);
        // With A and B cached and B and C from the server, A is kept and B and C are the server's.
        // Cached entries without an eventId are dropped.
        var kept = old
            .Where(token => LiveOpsConfigParser.TextOf(token, "eventId") is { } id && !remote.Events.ContainsKey(id))
            .Select(token => token.ToString(Formatting.None));
        SaveCache(Compose(kept.Concat(remote.Events.Values.Select(model => model.SourceJson))));
    }

    void SaveCache(string json) => Storage.Write(_cacheFilePath, Encoding.UTF8.GetBytes(json));
}
