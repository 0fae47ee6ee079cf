namespace ZelqPlatform.Sorvanic;

// What the cloud save's service is sent, and what it answers. Maps lead from a record's key to its JSON.

/// <param name="lastUpdatedAt">The server's stamp of the last write that this device knows.</param>
/// <param name="keyCounts">How many records the device has.</param>
public sealed record LoadDataIfNotEqualParam(string deviceId, string? lastUpdatedAt, int keyCounts);

public sealed record LoadDataParam(string deviceId, string? lastUpdatedAt);

public sealed record ReplaceDataIfNotEqualParam(string deviceId, string? lastUpdatedAt, IReadOnlyDictionary<string, string> clientData);

public sealed record UpdateDataParam(string deviceId, IReadOnlyDictionary<string, string> maps);

public sealed record UpdateDeviceIdParam(string deviceId);

public class LoadDataIfNotEqualResult : ServiceReply
{
    /// <summary>The result when the server has no copy yet.</summary>
    public const string FirstSync = "firstSync";

    public bool isEqual;
    public string? lastUpdatedAt;
    public Dictionary<string, string>? serverData;
}

public sealed class LoadDataResult : LoadDataIfNotEqualResult
{
    public override string ToString() => $"result:{result}|reason:{reason}|isEqual:{isEqual}|lastUpdatedAt:{lastUpdatedAt}";
}

public sealed class ReplaceDataIfNotEqualResult : ServiceReply
{
    /// <summary>The result when nothing had to be written.</summary>
    public const string NoNeed = "No Need for Data Sync";

    public string? lastUpdatedAt;

    public override string ToString() => $"result:{result}|reason:{reason}|lastUpdatedAt:{lastUpdatedAt}";
}

public sealed class UpdateDataResult : ServiceReply
{
    public string? lastUpdatedAt;
}

public sealed class UpdateDeviceIdResult : ServiceReply
{
    public override string ToString() => $"result:{result}|reason:{reason}";
}
