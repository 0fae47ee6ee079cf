namespace Orbolo;

public enum LeaderBoardState { NotJoined = 0, Progressing = 1, Finished = 2 }

/// <summary>A race as the screens get it. Each part may be missing.</summary>
public sealed class VantrelRaceData(
    RankingDocument? rankingDocument, LeaderboardData? leaderboardData, ReceiveRewardResult? receiveRewardResult)
{
    public LeaderboardData? LeaderboardData = leaderboardData;

    /// <summary>Only a finished race has one.</summary>
    public ReceiveRewardResult? ReceiveRewardResult = receiveRewardResult;

    public RankingDocument? RankingDocument { get; set; } = rankingDocument;
}
