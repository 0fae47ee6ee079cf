/*
 * Carries what the client sends to the ranking service and what comes back. Each request names the
 * device, and those about one ranking name that too. The replies inherit their result from
 * ServiceReply, and the client turns those that derive from GroupReply into LeaderboardData.
 */
namespace ZelqPlatform.Vantrel;

/// <summary>
/// Join sends the number from GetTier as text, so tier 3 goes out as "3".
/// </summary>
public sealed record RegisterParam(string deviceId, string? rankingId, string tier, string name);

public sealed record GetMyGroupParam(string deviceId, string? rankingId);

/// <param name="score">The player's total.</param>
/// <param name="groupId">Where he earned it.</param>
public sealed record SubmitParam(string deviceId, string? rankingId, string name, int score, string? groupId);

public sealed record ReceiveRewardRequest(string deviceId, string? rankingId);

public sealed record GetRankingDocumentsParam(string deviceId);

public sealed record GetRewardParam(string deviceId);

public sealed record ConfirmRequest(string deviceId, string? rankingId);

public sealed record UpdateDeviceIdRequest(string deviceId);

/// <summary>What the replies with a leaderboard share.</summary>
public abstract class GroupReply : ServiceReply
{
    public GroupDocument? group;

    /// <summary>Seconds.</summary>
    public int remainingTime;

    public bool isOver;
}

public sealed class RegisterResult : GroupReply
{
    /// <summary>
    /// When this is null, Join stores no standing and only hands on the result.
    /// </summary>
    public OrderedDictionary<string, LeaderboardValue>? rankingGroup;
}

public sealed class GetMyGroupResult : GroupReply
{
    public OrderedDictionary<string, LeaderboardValue>? ranking;
}

public sealed class SubmitResult : GroupReply
{
    public OrderedDictionary<string, LeaderboardValue>? rankings;
}

public sealed class GetRankingsResult : ServiceReply
{
    public RankingDocument[]? rankings;
}

public sealed class ReceiveRewardResponse : ServiceReply
{
    public Dictionary<string, int>? reward;
}

/// <summary>The rankings that the player is in, and his groups.</summary>
public sealed class GetRankingDocumentsResult : ServiceReply
{
    /// <summary>
    /// UpdateAll goes through this and the groups without a null check, unless the result is
    /// Failure.
    /// </summary>
    public RankingDocument[]? rankings;
    public GroupDocument[]? groups;
    /// <summary>
    /// TakeDocuments subtracts it from a ranking's endTime: 12:10:00 less 12:00:00 leaves 600
    /// seconds, whatever the device's clock says.
    /// </summary>
    public DateTime serverTime;
}

public sealed class GetRewardResult : ServiceReply
{
    public Dictionary<string, object?>? reward;
    public string[]? rankingIds;
}

public sealed class ConfirmResponse : ServiceReply;

public sealed class UpdateDeviceIdResponse : ServiceReply;
