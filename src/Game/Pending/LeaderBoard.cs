namespace Orbolo;

/// <summary>Who stands where in a race.</summary>
public sealed class LeaderBoard;

public enum LeaderBoardState { NotJoined = 0, Progressing = 1, Finished = 2 }

/// <summary>A race as its server sees it.</summary>
public sealed class VantrelRaceData
{
    public LeaderBoard? LeaderboardData;
    public RankingDocument? RankingDocument;
}

public static class VantrelRaceDataHelper
{
    public static LeaderBoardState GetLeaderBoardState(LeaderBoard? leaderBoard) => LeaderBoardState.NotJoined;
    public static bool IsJoinAble(RankingDocument? document) => false;
}

/// <summary>The player in a race.</summary>
public sealed class VantrelRaceUser : IVantrelUser
{
    public int SubmitScoreDelta => 0;
}
