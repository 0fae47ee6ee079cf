using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

/// <summary>Questions about the parts of a race, each of which may be missing.</summary>
public static class VantrelRaceDataHelper
{
    public const string MaxScoreKey = "goal";
    public const string RaceRankingType = "race";
    public const int DefaultMaxScore = 15;

    public static string? UserId => TrovaneHelper.UserId;

    public static bool IsValidRaceData([NotNullWhen(true)] VantrelRaceData? raceData) => raceData is not null;

    public static bool IsValidRankingDocument([NotNullWhen(true)] RankingDocument? rankingDocument) => rankingDocument is not null;

    public static bool IsJoinAble(RankingDocument? rankingDocument) => rankingDocument is { isJoinable: true };

    public static bool IsValidLeaderBoard([NotNullWhen(true)] LeaderboardData? leaderboardData) =>
        leaderboardData is { itemDatas.Count: > 0 };

    public static bool IsRaceOver([NotNullWhen(true)] LeaderboardData? leaderboardData) => leaderboardData is { isOver: true };

    public static LeaderBoardState GetLeaderBoardState(LeaderboardData? leaderboardData) =>
        !IsValidLeaderBoard(leaderboardData) ? LeaderBoardState.NotJoined
        : IsRaceOver(leaderboardData) ? LeaderBoardState.Finished
        : LeaderBoardState.Progressing;

    public static bool IsValidRewardResult([NotNullWhen(true)] ReceiveRewardResult? result) => result is not null;

    public static bool HasReward([NotNullWhen(true)] Dictionary<string, int>? rewardDict) => rewardDict is { Count: > 0 };

    /// <summary>The service has named something to grant.</summary>
    public static bool CanClaim(ReceiveRewardResult? result) =>
        result is { result: ReceiveRewardResultType.Success } && HasReward(result.rewardInfo);

    /// <summary>The service has said that there is nothing to grant. After any other failure the race has to stay.</summary>
    public static bool CanConfirmWithoutClaim(ReceiveRewardResult? result) =>
        result is { IsAllowRemoveCacheBeforeClaim: true }
            || result is { result: ReceiveRewardResultType.Success } && !HasReward(result.rewardInfo);

    public static bool IsMyItemData(VantrelItemData? itemData) =>
        Validator.Validate(itemData is not null, "VantrelRaceDataHelper :: IsMyItemData : itemData is null") && itemData.UserId == UserId;

    public static VantrelRaceItemData? GetMyItemData(IEnumerable<VantrelItemData?>? entries) =>
        entries?.FirstOrDefault(IsMyItemData) as VantrelRaceItemData;

    public static VantrelRaceItemData? GetMyItemData(LeaderboardData? leaderboardData) => GetMyItemData(leaderboardData?.itemDatas);

    /// <summary>The finish. A goal that came over the wire is a long number, and isn't taken.</summary>
    [FailureValue(DefaultMaxScore)]
    public static int GetMaxScore(RankingDocument rankingDocument) =>
        rankingDocument.metaData!.GetValueOrDefault(MaxScoreKey) as int? ?? DefaultMaxScore;
}
