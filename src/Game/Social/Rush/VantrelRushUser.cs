namespace ZelqPlatform.VantrelRush.Template;

/// <summary>The rush as the ranked-race client sees it.</summary>
public sealed class VantrelRushUser : IVantrelUser
{
    /// <summary>The ranking that was chosen last, for the log of a join.</summary>
    public RankingDocument? SelectedRankingForEventInfo { get; private set; }

    public string Key => VantrelRushHelper.RushKeyString;
    public int SubmitScoreDelta => 1;
    public int AllowedLocalServerScoreDiffWithBackup => int.MaxValue;
    public string Name => ProfileManager.Instance.GetOrCreateName();

    [FailureValue(1)]
    public int GetTier(RankingDocument? targetRanking)
    {
        if (DebugWrapper.CheckAssert(targetRanking is not null, static () => "VantrelRushUser :: GetTier : Invalid Input"))
            return 1;
        return 1 + targetRanking!.tierClassificationInfo!.TakeWhile(static level => level <= PlayerInfo.HighestClearedLevelNumber).Count();
    }

    public RankingDocument? SelectRanking(RankingDocument[] rankings) => SelectedRankingForEventInfo = Array.Find(rankings, IsTarget);

    public bool IsTarget(RankingDocument? ranking) =>
        !DebugWrapper.CheckAssert(ranking is not null, static () => "VantrelRushUser.IsTarget :: rankingDocument is null")
        && ranking!.rankingType == "rush" && ranking.rankingId == $"{Key}{ranking.seasonNumber}";

    public VantrelItemData CreateVantrelItemData(string name, LeaderboardValue? leaderboardValue, int rank) =>
        SeasonalRushItemData.Create(name, leaderboardValue, rank);
}

public sealed class SeasonalRushItemData : RankedItemData
{
    protected override string LogName => "RushItemData";

    public static SeasonalRushItemData Create(string name, LeaderboardValue? leaderboardValue, int rank) =>
        Create<SeasonalRushItemData>(name, leaderboardValue, rank);
}
