/*
 * Defines the data exchanged with the battle's service. Requests are small immutable values;
 * responses share result and reason through ServerResponse and add their own content. Json.NET
 * matches members to JSON keys by name, so renaming one changes what is read unless a JsonProperty
 * attribute keeps the key. Nearly all references are nullable, because a key that is absent simply
 * leaves the member unset.
 */
using Newtonsoft.Json;

namespace ZelqPlatform.ZoziDedude;

// What goes to the battle's service, and what comes back. Ranks are keys in decimal; rewards read "coin:100|fire:2".

public readonly record struct GetOngoingRequest;

public readonly record struct ClickBattleRequest(string? teamId, string? eventId);

public readonly record struct EventsJoinRequest(string? teamId, string? eventId, string? tier);

public readonly record struct UpdatePointRequest(string? eventId, string? teamId, int point);

public readonly record struct GetRewardRequest(string? teamId, string? eventId, string? reward);

/// <summary>
/// The ranking travels as text, unlike the whole number in MemberTitle.
/// </summary>
public readonly record struct GetContributionRewardRequest(string? teamId, string? eventId, string? ranking);

/// <summary>Closes an ended battle for a member, or bars him from a running one.</summary>
public readonly record struct CompleteEventRequest(string? teamId, string? eventId, string? targetUserId);

public readonly record struct GetMemberTitlesRequest(string? teamId);

public interface IServerResponse
{
    string? result { get; }
    string? reason { get; }
}

public abstract class ServerResponse : IServerResponse
{
    public const string ResponseSuccess = "success";

    public string? result { get; set; }
    public string? reason { get; set; }

    /// <summary>
    /// Uses the runtime type, so the responses without content of their own still log under their
    /// names.
    /// </summary>
    public override string ToString() => $"{GetType().Name}[result:{result}, reason:{reason}]";
}

public sealed class EventJoinResponse : ServerResponse;

public sealed class UpdatePointResponse : ServerResponse;

public sealed class GetRewardResponse : ServerResponse;

public sealed class GetContributionRewardResponse : ServerResponse;

public sealed class CompleteEventResponse : ServerResponse;

public sealed class GetOngoingResponse : ServerResponse
{
    /// <summary>
    /// Public fields are enough for Json.NET. A serializer that reads only properties would leave
    /// these null.
    /// </summary>
    public List<UnrewardedEvent>? unrewarded;
    public Events? events;
}

public sealed class ClickBattleResponse : ServerResponse
{
    public BattleGroup? battle;
    public MyTeam? myTeam;
    public RewardedInfo? myRewardInfo;
    public Dictionary<string, RewardedInfo>? myContributionRewardInfo;
}

public sealed class GetMemberTitlesResponse : ServerResponse
{
    /// <summary>
    /// Both the list and its single entries can be null, so check each entry before use.
    /// </summary>
    public List<MemberTitle?>? titles;

    /// <summary>
    /// Prints the number of titles and not the titles; a null list and an empty one both read 0.
    /// </summary>
    public override string ToString() => $"GetMemberTitlesResponse[result:{result}, reason:{reason}, titles:{titles?.Count ?? 0}]";
}

public sealed class Events
{
    public BattleEvent? battle;
}

public sealed class BattleEvent
{
    /// <summary>
    /// The service calls this "_id". UnrewardedEvent has an "_id" and an "eventId" side by side, so
    /// the two types aren't read alike.
    /// </summary>
    [JsonProperty("_id")] public string? eventId;
    public string? type;
    /// <summary>
    /// A time that wasn't sent stays at DateTime's default, in the year 1, and so lies before any
    /// real date.
    /// </summary>
    public DateTime startTime, endTime, lastJoinTime;
    public TierInfo? tierInfo;

    /// <summary>"eventId" names the theme, and "season" the season.</summary>
    public Dictionary<string, object?>? metaData;

    public bool isAlive;
    public int tierGroupCapacity;
    public DateTime createdAt, updatedAt;
    public string? downgradeTier;
}

/// <summary>For each tier's name the least sum of levels, and the fewest members.</summary>
public sealed class TierInfo
{
    /// <summary>
    /// Lookups by tier name are case-sensitive, and a tier found in one table needn't be in the
    /// other.
    /// </summary>
    public Dictionary<string, int>? level { get; set; }
    public Dictionary<string, int>? memberCount { get; set; }
}

public sealed class UnrewardedEvent
{
    /// <summary>
    /// Here _id and eventId are separate values, each filled from the key of its own name.
    /// </summary>
    public string? _id, eventId, teamId, eventType;
    public bool eventStatus;

    /// <summary>As that of <see cref="BattleEvent"/>; older servers don't send it.</summary>
    public Dictionary<string, object?>? metaData;

    public DateTime createdAt;
}

public sealed class BattleGroup
{
    /// <summary>
    /// Keyed by rank as text: the reward of rank 1 is under "1", so a numeric rank has to be turned
    /// into a string first.
    /// </summary>
    public Dictionary<string, RewardItem>? rewardInfo;

    /// <summary>The best first.</summary>
    public List<Team>? teams;
}

public sealed class Team
{
    public string? teamId, name;
    public int point;
    public Dictionary<string, object?>? metaData;
}

public sealed class MyTeam
{
    public Dictionary<string, RewardItem>? contributionRewardInfo;

    /// <summary>The best first.</summary>
    public List<Member>? members;
}

public sealed class Member
{
    public string? userId, name;
    public int point;

    /// <summary>He may take part.</summary>
    public bool eventStatus;

    /// <summary>
    /// Extra values are split by type into three tables, and each of them can be missing.
    /// </summary>
    public Dictionary<string, int>? commonInt;
    public Dictionary<string, float>? commonFloat;
    public Dictionary<string, string>? commonString;
}

public sealed class RewardItem
{
    public string? item;
}

public sealed class RewardedInfo
{
    /// <summary>
    /// Written like the item of RewardItem, with a flag beside it. The flag is false when it wasn't
    /// sent, so only a missing object shows that there is no information.
    /// </summary>
    public string? item;
    public bool rewarded;
}

public sealed class MemberTitle
{
    public string? userId;
    /// <summary>
    /// Reads 0 when the service sends no rank.
    /// </summary>
    public int rank;
}
