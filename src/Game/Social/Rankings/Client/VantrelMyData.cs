using Newtonsoft.Json;

namespace ZelqPlatform.Vantrel;

/// <summary>The player's standing in one ranking. His score here may be ahead of the service's.</summary>
public sealed class VantrelMyData
{
    public string? rankingUniqueId;

    /// <summary>Null in what was saved by a version that didn't note it.</summary>
    public string? groupId;

    /// <summary>By the device's clock.</summary>
    public DateTime localEndTime;

    public int score;

    /// <summary>The score that was last seen on the service.</summary>
    public int lastSubmittedScore;

    public int rank;
    public bool isAlive = true, isJoinable = true;
    public Dictionary<string, object?>? metaDatas = [];

    /// <summary>A leaderboard has shown the service to be behind.</summary>
    [JsonIgnore] public bool isNeedSubmit;

    /// <summary>The service has answered the last total with a refusal.</summary>
    [JsonIgnore] public bool isRefused;

    [JsonIgnore] public VantrelItemData? myItemData;

    public static VantrelMyData Create(RankingDocument rankingDoc)
    {
        var data = new VantrelMyData();
        data.UpdateWithRankingDocument(rankingDoc);
        return data;
    }

    public int UpdateWithRankingDocument(RankingDocument? rankingDoc)
    {
        if (Assertion.Fails(rankingDoc is not null, "Vantrel :: VantrelMyData :: UpdateWithRankingDocument : rankingDoc is null !"))
            return ZelqConstants.Fail;
        rankingUniqueId = rankingDoc.rankingUniqueId;
        isAlive = rankingDoc.isAlive;
        isJoinable = rankingDoc.isJoinable;
        return ZelqConstants.Success;
    }

    /// <summary>The higher of the two scores holds, unless the player has begun the next race on another device.</summary>
    public int UpdateWithLeaderboardData(LeaderboardData? leaderboardData)
    {
        if (Assertion.Fails(
            leaderboardData is not null, "Vantrel :: VantrelMyData :: UpdateWithLeaderboardData : leaderboardData is null !"))
            return ZelqConstants.Fail;
        localEndTime = leaderboardData.localEndTime;
        if (IsOfAnotherRace(leaderboardData))
            score = lastSubmittedScore = 0;
        groupId = leaderboardData.groupId;
        foreach (var (index, entry) in leaderboardData.itemDatas.Index())
        {
            if (entry.UserId != TrovaneHelper.UserId)
                continue;
            isNeedSubmit = entry.Score < score;
            if (!isNeedSubmit)
                score = lastSubmittedScore = entry.Score;
            rank = index + 1;
            metaDatas = entry.MetaData;
            myItemData = entry;
        }
        return ZelqConstants.Success;
    }

    public int AppendScore(int scoreDelta)
    {
        score += scoreDelta;
        return ZelqConstants.Success;
    }

    /// <summary>Where no group was noted, a lower score tells it: in one race, that of the service only rises.</summary>
    bool IsOfAnotherRace(LeaderboardData leaderboard) => groupId is null
        ? leaderboard.itemDatas.Exists(entry => entry.UserId == TrovaneHelper.UserId && entry.Score < lastSubmittedScore)
        : groupId != leaderboard.groupId;
}
