/*
 * Defines the results, requests and replies exchanged with the chest's service. These types carry
 * data and hardly any logic; the other part of ZelqBandChestDataConverter turns GetOngoingResponse
 * into a BandChestState and ClickBadgeResponse into a BandChestProgress. Reference fields are
 * nullable because a reply may lack them, so that code decides which ones it requires.
 */
namespace ZelqPlatform.BandChest.Server;

public enum DBErrorCode { None = 0, InvalidInput = 1, NotFoundEvent = 2, NotFoundEventTeam = 3, UnknownError = 4 }

public readonly record struct DBResult(DBErrorCode error)
{
    public override string ToString() => $"[DBResult:{error}]";
}

public readonly record struct DBResult<T>(DBErrorCode error, T data)
{
    /// <summary>
    /// Prints the type's name and not the data, so a log line stays short and does not show the
    /// content.
    /// </summary>
    public override string ToString() => $"[DBResult:{error}, Data:{typeof(T).FullName}]";
}

// What goes to the chest's service, and what the game reads of its replies.
public static partial class ZelqBandChestDataConverter
{
    public readonly record struct GetOngoingRequest;
    public readonly record struct ClickBadgeRequest(string? eventId, string? teamId);
    public readonly record struct UpdatePointRequest(string? eventId, string? teamId, int point);
    public readonly record struct GetRewardRequest(string? eventId, string? teamId, int tier, string? reward);
    /// <summary>
    /// Team comes before event here and in CompleteEventRequest, but after it in the other
    /// requests. Both are strings, so swapped arguments would still compile; check the order or
    /// name them.
    /// </summary>
    public readonly record struct GetContributionRewardRequest(string? teamId, string? eventId, string? ranking);
    public readonly record struct CompleteEventRequest(string? teamId, string? eventId);

    public class Response
    {
        public string? result, reason;

        protected virtual string LogName => GetType().Name;

        public override string ToString() => $"{LogName}[result:{result}, reason:{reason}]";
    }

    public sealed class GetOngoingResponse : Response
    {
        public List<Unrewarded>? unrewarded;
        public Events events;
    }

    public struct Unrewarded
    {
        public string? _id, teamId, eventId, eventType;
        public bool eventStatus;
        public DateTime createdAt;
    }

    public struct Events
    {
        public Battle? battle;
        /// <summary>
        /// Null when no chest event is present, which the converter tests for. Events itself is a
        /// struct and can be read without a null check.
        /// </summary>
        public Chest? chest;
    }

    public struct Battle
    {
        public string? _id, type, downgradeTier;
        public DateTime startTime, endTime, lastJoinTime, updatedAt, createdAt;
        public TierInfo tierInfo;
        public bool isAlive;
        public int tierGroupCapacity;
    }

    public struct TierInfo
    {
        public Dictionary<string, string>? level, memberCount;
    }

    /// <summary>Any object; what it holds is dropped.</summary>
    public struct TierCapacityMap;

    public sealed class Chest
    {
        public string? _id, type;
        public DateTime startTime, endTime, lastJoinTime, updatedAt, createdAt;
        public TierInfo? tierInfo;
        public TierCapacityMap? tierCapacityMap;
        public bool isAlive;
        public int downgradeTier;
    }

    public sealed class ClickBadgeResponse : Response
    {
        /// <summary>
        /// The struct is never null, but its dictionaries can be. The converter needs a
        /// "badgeIndex" entry in metaData and at least one tier in rewardInfo.
        /// </summary>
        public Team team;
        public List<Member>? members;

        /// <summary>By team, tier and reward id.</summary>
        public Dictionary<string, Dictionary<string, Dictionary<string, Reward>>>? myrewardInfo;

        /// <summary>By rank.</summary>
        public Dictionary<string, Reward>? myContributionRewardInfo;

        protected override string LogName => "MemberClickBadgeResponse";
    }

    public struct Team
    {
        public string? teamId, name;
        public int point;

        /// <summary>By tier and reward id.</summary>
        public Dictionary<string, Dictionary<string, Reward>>? rewardInfo;

        public Dictionary<string, Dictionary<string, string>>? contributionRewardInfo;
        public Dictionary<string, string>? metaData;
    }

    public struct Member
    {
        public string? userId, name;
        public int point;
        public DateTime pointUpdatedAt;
    }

    public struct Reward
    {
        public string? item;
        public int goal;
        /// <summary>
        /// The converter reads opened for the team's goals, and rewarded for what the player took,
        /// both in the own goal records and in the contribution reward.
        /// </summary>
        public bool opened, rewarded;
        public DateTime? openedTime, rewardedTime;
    }
}
