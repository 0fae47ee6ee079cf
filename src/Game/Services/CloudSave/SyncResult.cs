/*
 * Names the outcomes of a cloud save sync and of a refused upload, and turns them into other
 * forms. A finished sync is described by a pair, how it ended and which copy was taken, which
 * CommonDBHelper passes to SyncWording for its log line before acting on the same pair.
 */
namespace ZelqPlatform.Sorvanic;

public enum SyncResult
{
    Success = 0,
    Fail = 1,

    /// <summary>The player has never signed in.</summary>
    NotAllowed = 2,
    ServiceUnavailable = 3,
}

/// <summary>Which copy was taken.</summary>
public enum ResolveDataConflictResult
{
    None = 0,
    SelectClient = 1,
    SelectServer = 2,
    Error = 3,
}

public enum UploadFailReason
{
    /// <summary>Another device has claimed the server's copy.</summary>
    SessionExpired = 0,
    ServerUpdateFail = 1,
    NeedUpdateClient = 2,
    NeedHelpContact = 3,
    Unknown = 4,
}

public static class Constants
{
    /// <summary>
    /// The match is exact, including the trailing space in the second text, so a reason that
    /// differs by one character becomes Unknown, as null does.
    /// </summary>
    public static UploadFailReason ReasonStrToUploadFailReason(string? reason) => reason switch
    {
        "Unauthorized device" => UploadFailReason.SessionExpired,
        "Error occured in update server data " => UploadFailReason.ServerUpdateFail,
        "Invalid input" => UploadFailReason.NeedUpdateClient,
        "Error occured in update data" => UploadFailReason.NeedHelpContact,
        _ => UploadFailReason.Unknown,
    };
}

/// <summary>How the clients that follow the cloud save log the end of a sync.</summary>
static class SyncWording
{
    /// <summary>
    /// The guard on the result must stay first: Fail with SelectClient would otherwise be logged as
    /// an upload. Error and undefined numbers reach the last arm.
    /// </summary>
    public static string Describe(SyncResult result, ResolveDataConflictResult choice) => choice switch
    {
        _ when result != SyncResult.Success => $"sorvanic sync result is not success ({result}). Do nothing",
        ResolveDataConflictResult.None => "sorvanic sync without conflict. download server data",
        ResolveDataConflictResult.SelectClient => "sorvanic sync with conflict and select local. upload local data",
        ResolveDataConflictResult.SelectServer => "sorvanic sync with conflict and select server. download server data",
        _ => $"sorvanic sync with conflict but unknown ConflictResult ({choice}). Do nothing",
    };
}
