/*
 * Carries the data exchanged with the leaderboard service: requests are records, replies are
 * classes over ServiceReply, and entries implement IResponseItemData. Nothing is computed here
 * beyond default timestamps. The arrays of players, friends and teams have the shape that the item
 * collections take, where the order gives the rank.
 */
namespace ZelqPlatform.Marquel;

/// <summary>An entry of a list, as the service sends it.</summary>
public interface IResponseItemData;

public class UserItemData : IResponseItemData
{
    public string? userId, name;

    /// <summary>The level that he plays next, and his league medals.</summary>
    public int score1, score2;

    public string? country;
    public Dictionary<string, object?>? metaData;
    /// <summary>
    /// These three go together: if one is null, the row's Common is null and none of them is used.
    /// </summary>
    public Dictionary<string, int>? commonInt;
    public Dictionary<string, float>? commonFloat;
    public Dictionary<string, string>? commonString;
}

public sealed class PlayerItemData : UserItemData;

public sealed class FriendItemData : UserItemData;

public sealed class TeamItemData : IResponseItemData
{
    public string? teamId, name;
    public int score, memberCount;
    public string? country;
    /// <summary>
    /// The team row reads its badge from the key badgeIndex, and takes 0 when the map or the key is
    /// missing.
    /// </summary>
    public Dictionary<string, object?>? metaData;
}

public sealed class Season : IResponseItemData
{
    public string? seasonId;
    public int seasonNumber;
    public DateTime startTime, endTime;
    public bool isAlive;
    /// <summary>
    /// Until a value is assigned, these hold the local time at which the object was made, not a
    /// time from the service.
    /// </summary>
    public DateTime createdAt = Time.LocalNow, updatedAt = Time.LocalNow;
}

public sealed class SeasonPlayer : IResponseItemData
{
    public string? userId, seasonId, country, name;
    public int score;
    public DateTime scoreUpdatedAt = Time.LocalNow;
    public Dictionary<string, object?>? metaData;
    public Dictionary<string, int>? commonInt;
    public Dictionary<string, float>? commonFloat;
    public Dictionary<string, string>? commonString;
    public DateTime createdAt = Time.LocalNow, updatedAt = Time.LocalNow;
    /// <summary>
    /// Has three states: null is neither true nor false, so compare it with one of them instead of
    /// reading Value.
    /// </summary>
    public bool? banned;
}

public sealed class SeasonTopPlayer : IResponseItemData
{
    public string? userId, seasonId;
    public int seasonNumber;
    public string? country, name;
    public int score;
    public DateTime scoreUpdatedAt = Time.LocalNow;
    public Dictionary<string, object?>? metaData;
    public DateTime createdAt = Time.LocalNow, updatedAt = Time.LocalNow;
    public bool? banned;
}

public sealed record PlayersListRequest(string? country);

/// <summary>
/// score1 and score2 are neighbours of the same type, so swapping them still compiles. In
/// UserItemData the level comes first, then the medals.
/// </summary>
public sealed record PlayersUpdateRequest(
    string? userId, string? name, int score1, int score2, string? country, Dictionary<string, object?>? metaData);

/// <summary>
/// Record equality compares the list and the map by reference: two requests with equal contents in
/// separate lists are not equal.
/// </summary>
public sealed record PlayersUpdateMetaDataRequest(List<string>? userIds, Dictionary<string, object?>? metaData);

public sealed record PlayersFriendsRequest(List<string>? userIds);

public sealed record TeamsListRequest(string? country);

public sealed record TeamsUpdateRequest(
    string? teamId, string? name, int score, int memberCount, string? country, Dictionary<string, object?>? metaData);

public sealed record SeasonRegisterRequest(string? seasonId, string? country, string? name, Dictionary<string, object?>? metaData);

public sealed record SeasonGetLeaderBoardRequest(string? seasonId, string? country);

public sealed record SeasonGetOngoingRequest;

public sealed record SeasonGetTopPlayerRequest(int count);

public sealed record SeasonUpdateRequest(string? seasonId, string? country, string? name, int score, Dictionary<string, object?>? metaData);

public class BaseResponse : ServiceReply;

public sealed class PlayersListResponse : BaseResponse
{
    /// <summary>
    /// In a collection the place in the array becomes the rank, so dropping null entries would
    /// shift the others: in a, null, b the last has rank 3.
    /// </summary>
    public PlayerItemData?[]? global, local;
}

public sealed class PlayersUpdateResponse : BaseResponse;

public sealed class PlayersUpdateMetaDataResponse : BaseResponse;

public sealed class PlayersFriendsResponse : BaseResponse
{
    public FriendItemData?[]? friends;
}

public sealed class TeamsListResponse : BaseResponse
{
    /// <summary>How many members a team can have.</summary>
    public int capacity;

    public TeamItemData?[]? global, local;
}

public sealed class TeamsUpdateResponse : BaseResponse;

public sealed class SeasonRegisterResponse : BaseResponse
{
    public SeasonPlayer? player;
}

public sealed class SeasonGetLeaderBoardResponse : BaseResponse
{
    public SeasonPlayer[]? global, local;
    public SeasonPlayer? player;
    /// <summary>
    /// Ranks come as numbers of their own here, so the player can have one without standing in
    /// either array.
    /// </summary>
    public int globalRank, localRank;
    public bool isSeasonOver;
}

public sealed class SeasonGetOngoingResponse : BaseResponse
{
    public Season? season;
    public SeasonPlayer? player;

    /// <summary>Seconds.</summary>
    public int remainingTime;
}

public sealed class SeasonGetTopPlayerResponse : BaseResponse
{
    public SeasonTopPlayer[]? topPlayers;
}

public sealed class SeasonUpdateResponse : BaseResponse;
