/*
 * Posts the platform to the server and turns the answer into a map from names to values.
 * GetFetchAsync asks MayFetch, marks the ConfigInfo as pending, posts through CallRestApi, checks
 * the list with ToMap and records the outcome. The ConfigInfo carries the state between calls: its
 * status holds off a second request, and its times decide when the next one may go out. A refused
 * request and an unusable answer both come back as false.
 */
namespace ZelqPlatform.RemoteConfig;

sealed class FetchRequest
{
    public string? platform;
}

sealed class FetchResponse
{
    public string? result;
    public string? reason;
    public List<FetchData>? data;
}

sealed class FetchData
{
    public string? name;
    /// <summary>
    /// May be null, as ToMap checks only the name; KestromRemoteConfig.SetValue then leaves the key
    /// as it was.
    /// </summary>
    public string? value;
}

/// <summary>The way to the server, and the rules that keep the game from asking too often.</summary>
static class InternalServer
{
    const string ResponseSuccess = "success";

    static Connection? connection;

    /// <summary>
    /// Times are in seconds, while the settings hold milliseconds: the defaults 8000 and 3000
    /// become 8 and 3.
    /// </summary>
    sealed record Connection(string ServerUrl, float TimeoutSec, float MinimumFetchIntervalSec);

    /// <summary>Taken from the settings on first use; a later change of the environment doesn't reach it.</summary>
    static Connection Server => connection ??= new(
        RemoteConfigSettings.Url, RemoteConfigSettings.FetchTimeoutInMilliseconds / 1000f,
        RemoteConfigSettings.MinimumFetchIntervalInMilliseconds / 1000f);

    static string FetchURL => Server.ServerUrl + "/getConfig";

    [SkipExecTimeCheck]
    public static async Task<bool> GetFetchAsync(ConfigInfo info, TimeSpan cacheExpiration, string platform)
    {
        if (!MayFetch(info, cacheExpiration))
            return false;

        // Set before the first await, so that MayFetch turns away a call that comes while this one
        // waits.
        info.LastFetchStatus = LastFetchStatus.Pending;
        var response = await CallRestApi<FetchResponse>(FetchURL, new FetchRequest { platform = platform });
        // A "success" with a bad list also gives null. ToMap has logged that already, so the
        // branch below logs only answers without "success".
        var data = response?.result == ResponseSuccess ? ToMap(response.data) : null;
        if (data is not null)
            InternalLog.Verbose("GetFetchAsync::Fetch Success");
        else if (response?.result != ResponseSuccess)
            InternalLog.Error($"GetFetchAsync::Fetch Failed with server response:{response?.reason}");
        // Ends the pending status either way. Invalid is merely what goes along with a success.
        UpdateConfigInfo(info, data, data is null ? FetchFailureReason.Error : FetchFailureReason.Invalid);
        return data is not null;
    }

    /// <summary>
    /// Record moves ThrottledEndTime only when there is data, so a failed fetch starts no new
    /// interval.
    /// </summary>
    static void UpdateConfigInfo(ConfigInfo info, Dictionary<string, string>? data, FetchFailureReason reason) =>
        info.Record(data, reason, Server.MinimumFetchIntervalSec);

    static bool MayFetch(ConfigInfo info, TimeSpan cacheExpiration)
    {
        if (Server.ServerUrl is "")
        {
            InternalLog.Verbose("GetFetchAsync::Fetch Failed with empty ServerUrl");
            return false;
        }
        if (info.LastFetchStatus == LastFetchStatus.Pending)
        {
            InternalLog.Verbose("GetFetchAsync::Fetch Failed with pending, already requested");
            return false;
        }

        var now = Time.UtcNow;
        // With an expiration of 12 hours, a success 2 hours ago leaves 10 and is refused; one 13
        // hours ago leaves -1 and goes on to the throttle.
        var cacheRemaining = cacheExpiration - (now - info.FetchTime);
        if (info.LastFetchStatus == LastFetchStatus.Success && cacheRemaining > TimeSpan.Zero)
        {
            InternalLog.Verbose(
                $"GetFetchAsync::Fetch Failed with cacheTime, cache time not expired, remaining:{(long)cacheRemaining.TotalSeconds}s");
            return false;
        }
        // Matters when the caller's expiration is shorter than the interval: with 1 s against 3 s,
        // a fetch 2 s ago passes the cache check but still has 1 s to wait.
        var throttleRemaining = info.ThrottledEndTime - now;
        if (throttleRemaining > TimeSpan.Zero)
        {
            InternalLog.Verbose(
                $"GetFetchAsync::Fetch Failed with throttledTime, throttled time not expired, "
                    + $"remaining:{(long)throttleRemaining.TotalSeconds}s");
            // Unlike the refusals above, this one is recorded: the status becomes Failure and Data
            // null, while ThrottledEndTime stays, so asking early doesn't prolong the wait.
            UpdateConfigInfo(info, null, FetchFailureReason.Throttled);
            return false;
        }
        return true;
    }

    /// <summary>One entry without a name, or a name that comes twice, makes the whole answer worthless.</summary>
    static Dictionary<string, string>? ToMap(List<FetchData>? data)
    {
        var map = new Dictionary<string, string>();
        // An empty list passes and counts as a success with no values; a missing list doesn't.
        if (data is not null && data.TrueForAll(entry => entry?.name is { } name && map.TryAdd(name, entry.value!)))
            return map;
        InternalLog.Error(
            "GetFetchAsync::Fetch Failed with Exception:the list of values is missing, or a name in it is missing or comes twice");
        return null;
    }

    /// <summary>Null when no usable answer came; the log says why.</summary>
    [SkipExecTimeCheck]
    static async Task<T?> CallRestApi<T>(string apiUrl, object requestObject) where T : class
    {
        var body = Json.Default.Write(requestObject);
        await MainThread.Switch();
        var apikey = Trovane.TrovaneHelper.UserId ?? Profile.VID;
        InternalLog.Verbose($"CallRestApi :: apiUrl:{apiUrl}, request:{body}");
        var headers = new Dictionary<string, string> { ["Content-Type"] = "application/json", ["apikey"] = apikey };
        var (error, text) = await WebRequestHelper.Post(apiUrl, body, Server.TimeoutSec, headers);
        InternalLog.Verbose($"CallRestApi :: apiUrl:{apiUrl}, response:{text}");

        // An error text decides first, even when an answer came with it.
        if (!string.IsNullOrWhiteSpace(error.text))
            InternalLog.Error($"CallRestApi :: apiUrl:{apiUrl}, error:{error.text}");
        else if (string.IsNullOrWhiteSpace(text))
            InternalLog.Error($"CallRestApi :: apiUrl:{apiUrl}, resultString is empty");
        else if (JsonValidator.Validate(text))
        {
            if (Json.Default.TryRead<T>(text, out var response))
            {
                InternalLog.Verbose($"CallRestApi :: apiUrl:{apiUrl}, deserialize success");
                return response;
            }
            InternalLog.Error($"CallRestApi :: apiUrl:{apiUrl}, deserialize fail:the answer isn't a {typeof(T).Name}");
        }
        return null;
    }
}
