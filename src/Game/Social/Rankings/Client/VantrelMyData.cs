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

    /// <summary>Points of this run that were never sent. They come on top of what another device has sent meanwhile.</summary>
    [JsonIgnore] public int unsent;

    /// <summary>He has signed in since he earned these points, and the account may be in the same group.</summary>
    internal bool IsOfAnotherAccount => myItemData?.UserId is { } earner && earner != TrovaneHelper.UserId;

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
        if (IsOfAnotherRace(leaderboardData) || IsOfAnotherAccount)
            score = lastSubmittedScore = unsent = 0;
        groupId = leaderboardData.groupId;
        foreach (var (index, entry) in leaderboardData.itemDatas.Index())
        {
            if (entry.UserId != TrovaneHelper.UserId)
                continue;
            score = Math.Max(score, entry.Score + unsent);
            isNeedSubmit = entry.Score < score;
            if (!isNeedSubmit)
                lastSubmittedScore = score;
            rank = index + 1;
            metaDatas = entry.MetaData;
            myItemData = entry;
        }
        return ZelqConstants.Success;
    }

    public int AppendScore(int scoreDelta)
    {
        score += scoreDelta;
        unsent += scoreDelta;
        return ZelqConstants.Success;
    }

    /// <summary>Where no group was noted, a lower score tells it: in one race, that of the service only rises.</summary>
    bool IsOfAnotherRace(LeaderboardData leaderboard) => groupId is null
        ? leaderboard.itemDatas.Exists(entry => entry.UserId == TrovaneHelper.UserId && entry.Score < lastSubmittedScore)
        : groupId != leaderboard.groupId;
}
