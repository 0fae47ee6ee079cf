/*
 * Holds the data that the weekly derby's client exchanges with its service: the records of a week,
 * its group and the players' entries, then the requests and the replies. The records are mutable,
 * and VantrelWeeklyHelper changes them in place, putting a new group into groupData and a mark
 * into an entry's metaData. Requests share VwRequest, and replies share VwResponse, through which
 * they are ServiceReply objects too.
 */
namespace ZelqPlatform.VantrelWeekly;

/// <summary>One week of the derby.</summary>
public sealed class VantrelWeeklyRankingData
{
    /// <summary>
    /// The helper knows a week by rankingId, not by _id, and treats a null or empty one as no week
    /// at all.
    /// </summary>
    public string? _id, rankingId;
    public int seasonNumber;

    /// <summary>Items and their counts, by the rank as a text.</summary>
    public Dictionary<string, Dictionary<string, int>>? rewardInfo;

    public int groupMaxSize;
    public DateTime startTime, endTime;
    public bool isAlive;
}

public sealed class VantrelWeeklyGroupData
{
    public string? _id, rankingId;
    public int seasonNumber, size;

    /// <summary>By user id. An entry that couldn't be read is null.</summary>
    public Dictionary<string, VantrelWeeklyLeaderboardData?>? leaderboard;

    public DateTime createdAt, updatedAt;
}

public sealed class VantrelWeeklyLeaderboardData
{
    public string? name;
    public int score, rank;
    public DateTime scoreUpdatedAt;

    /// <summary>Has an empty id for a player without a team.</summary>
    public VantrelWeeklyTeamInfo teamInfo = new();

    /// <summary>
    /// The helper keeps its mark of the last week seen here, and sends the whole map when it sets
    /// it.
    /// </summary>
    public Dictionary<string, string> metaData = [];
    public Dictionary<string, int> commonInt = [];
    public Dictionary<string, float> commonFloat = [];
    public Dictionary<string, string> commonString = [];
}

public sealed class VantrelWeeklyTeamInfo
{
    /// <summary>
    /// Both start empty, not null, but can be set to null, so readers need a fallback.
    /// </summary>
    public string? teamId = "", teamName = "";
    public int teamBadge;
    public Dictionary<string, object?> metaData = [];
}

/// <summary>A reward that waits for the player.</summary>
public sealed class VantrelWeeklyRewardData
{
    public string? _id, rankingId, groupId;
    public Dictionary<string, int>? reward;
}

/// <summary>
/// The helper takes these in pairs, one for this week and one for the last, and compares the
/// ranking id of the last with the mark in this week's entry.
/// </summary>
public sealed class VantrelWeeklyRankingAndGroupData
{
    public VantrelWeeklyRankingData? rankingData;

    /// <summary>Null while the player hasn't joined.</summary>
    public VantrelWeeklyGroupData? groupData;
}

public sealed class VantrelWeeklyRankingResultData
{
    /// <summary>
    /// The list itself and its entries can both be null, so check each before use.
    /// </summary>
    public List<VantrelWeeklyRewardData?>? rewardDataList;
    public List<VantrelWeeklyGroupData?>? groupDataList;
}

/// <summary>
/// The derived records don't take the device id in their constructors, so it stays empty until it
/// is assigned.
/// </summary>
abstract record VwRequest
{
    public string deviceId = "";
}

sealed record VwRegisterRequest(string rankingId, string name) : VwRequest;

/// <summary>
/// False asks for this week, true for the one before.
/// </summary>
sealed record VwGetRankingAndUserGroupRequest(bool isLastSeason) : VwRequest;

/// <param name="score">Points to add.</param>
sealed record VwUpdateGroupLeaderBoardRequest(string rankingId, int score, Dictionary<string, string>? metaData, string? name) : VwRequest;

sealed record VwGetMyGroupRequest(string rankingId) : VwRequest;

sealed record VwGetRewardsRequest : VwRequest;

sealed record VwReceiveRewardsRequest(List<string> rankingIds) : VwRequest;

sealed record VwUpdateDeviceIdRequest : VwRequest;

public class VwResponse : ServiceReply;

/// <summary>
/// Gives the four replies that carry a group one common field, so the same code can read the group
/// from them.
/// </summary>
public abstract class VwGroupResponse : VwResponse
{
    public VantrelWeeklyGroupData? group;
}

public sealed class VwRegisterResponse : VwGroupResponse;

public sealed class VwGetRankingAndUserGroupResponse : VwGroupResponse
{
    public VantrelWeeklyRankingData? ranking;
}

public sealed class VwUpdateGroupLeaderBoardResponse : VwGroupResponse;

public sealed class VwGetMyGroupResponse : VwGroupResponse;

public sealed class VwGetRewardsResponse : VwResponse
{
    public List<VantrelWeeklyRewardData?>? rewards;
    public List<VantrelWeeklyGroupData?>? groups;
}

public sealed class VwReceiveRewardsResponse : VwResponse;

public sealed class VwUpdateDeviceIdResponse : VwResponse;
