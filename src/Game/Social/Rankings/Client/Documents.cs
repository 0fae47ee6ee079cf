namespace ZelqPlatform.Vantrel;

/// <summary>One season of a race, the rush or the league.</summary>
public sealed class RankingDocument
{
    public string? rankingId;
    public int seasonNumber;

    /// <summary>"race", "rush" or "league".</summary>
    public string? rankingType;

    /// <summary>Items and their counts, by the rank as a text.</summary>
    public Dictionary<string, Dictionary<string, int>>? rewardInfo;

    public Dictionary<string, int>? groupSizeInfo;

    /// <summary>The levels at which the higher tiers begin.</summary>
    public int[]? tierClassificationInfo;

    public Dictionary<string, string>? tierGroupMap;
    public Dictionary<string, int>? tierGroupCapacityMap;
    public DateTime startTime, endTime, lastTimeToJoin, lastTimeToCreateTable;
    public Dictionary<string, object?>? metaData;
    public bool isAlive, isJoinable;

    /// <summary>What the player's standing in it is stored under.</summary>
    public string rankingUniqueId => $"{rankingId}-{seasonNumber}";
}

/// <summary>Those whom the player competes with in a ranking.</summary>
public sealed class GroupDocument
{
    public string? _id, rankingId;
    public int seasonNumber, groupSize;
    public OrderedDictionary<string, LeaderboardValue>? leaderboard;
    public Dictionary<string, string>? nameInfo;
    public int tier;
    public Dictionary<string, Dictionary<string, int>>? rewardInfo;
    public DateTime createdAt, updatedAt;
    public bool isOver;

    /// <summary>Seconds.</summary>
    public int remainingTime;

    public string rankingUniqueId => $"{rankingId}-{seasonNumber}";
}

/// <summary>One member of a group. A leaderboard holds them in the order of their ranks, under keys that begin with their names.</summary>
public sealed class LeaderboardValue
{
    public string? userId;
    public int score;
    public Dictionary<string, object?>? metaData;
    public Dictionary<string, int>? commonInt;
    public Dictionary<string, float>? commonFloat;
    public Dictionary<string, string>? commonString;
}

public sealed class TeamInfo(Dictionary<string, object?>? coreData) : EntryTeam("Vantrel", coreData);

/// <summary>An entry of a group's leaderboard. Each feature has its own class of them.</summary>
public abstract class VantrelItemData
{
    public string? UserId { get; set; }

    public string? Name { get; set; }

    public int Score { get; set; }

    /// <summary>From 1.</summary>
    public int Rank { get; set; }

    public Dictionary<string, object?>? MetaData { get; set; }

    public virtual TeamInfo? TeamInfo => null;

    /// <summary>The player's picture and figures.</summary>
    public virtual CommonDBData? Common => null;

    public virtual int SetData(string name, LeaderboardValue? leaderboardValue, int rank)
    {
        UserId = leaderboardValue!.userId;
        Name = name;
        Score = leaderboardValue.score;
        Rank = rank;
        MetaData = leaderboardValue.metaData;
        return ZelqConstants.Success;
    }
}

/// <summary>A group as the game holds it.</summary>
public sealed class LeaderboardData
{
    /// <summary>By the device's clock.</summary>
    public DateTime localEndTime;

    public bool isOver;

    /// <summary>The best first.</summary>
    public List<VantrelItemData> itemDatas = [];

    public string? groupId;
    public int tier;
    public DateTime groupCreatedAt;

    /// <param name="remainingTime">Seconds from now.</param>
    public int SetEndTime(int remainingTime)
    {
        // Clocks may change in between.
        localEndTime = TimeZoneInfo.ConvertTimeFromUtc(Time.UtcNow.AddSeconds(remainingTime), Time.Zone);
        return ZelqConstants.Success;
    }
}
