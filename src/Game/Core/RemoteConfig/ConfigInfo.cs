using System.Globalization;

namespace ZelqPlatform.RemoteConfig;

public enum FetchFailureReason
{
    Invalid = 0,
    Error = 1,

    /// <summary>It came too soon after the last one.</summary>
    Throttled = 2,
}

public enum LastFetchStatus
{
    Failure = 0,
    Pending = 1,
    Success = 2,
}

/// <summary>How the last fetch went, and when the next one is allowed.</summary>
public sealed class ConfigInfo
{
    /// <summary>What it brought; null after a failure.</summary>
    internal Dictionary<string, string>? Data;

    /// <summary>All times are UTC.</summary>
    public DateTime FetchTime { get; private set; }
    public DateTime ThrottledEndTime { get; private set; }
    public FetchFailureReason LastFetchFailureReason { get; private set; }
    public LastFetchStatus LastFetchStatus { get; internal set; }

    internal void Record(Dictionary<string, string>? data, FetchFailureReason reason, float minimumIntervalSec)
    {
        Data = data;
        FetchTime = Time.UtcNow;
        LastFetchFailureReason = reason;
        LastFetchStatus = data is null ? LastFetchStatus.Failure : LastFetchStatus.Success;
        if (data is not null)
            ThrottledEndTime = FetchTime.AddSeconds(minimumIntervalSec);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"ConfigInfo[FetchTime:{FetchTime}-LastFetchFailureReason:{LastFetchFailureReason}-LastFetchStatus:{LastFetchStatus}"
            + $"-ThrottledEndTime:{ThrottledEndTime}]");
}
