/*
 * Plugs the rush into the ranked-race client: it supplies the key, the ranking type and the
 * cleared level, and builds list entries as SeasonalRushItemData. On a join, VantrelRushHelper
 * reads back the ranking chosen here.
 */
namespace ZelqPlatform.VantrelRush.Template;

/// <summary>The rush as the ranked-race client sees it.</summary>
public sealed class VantrelRushUser : BaseRaceUser
{
    /// <summary>The ranking that was chosen last, for the log of a join.</summary>
    public RankingDocument? SelectedRankingForEventInfo { get; private set; }

    public override string Key => VantrelRushHelper.RushKeyString;

    protected override string RankingType => "rush";

    /// <summary>
    /// The choice is kept even when it is null, so a search that finds no ranking clears the former
    /// one.
    /// </summary>
    public override RankingDocument? SelectRanking(RankingDocument[] rankings) =>
        SelectedRankingForEventInfo = base.SelectRanking(rankings);

    public override VantrelItemData CreateVantrelItemData(string name, LeaderboardValue? leaderboardValue, int rank) =>
        SeasonalRushItemData.Create(name, leaderboardValue, rank);

    protected override int GetHighestClearedLevel() => PlayerInfo.HighestClearedLevelNumber;
}

public sealed class SeasonalRushItemData : RankedItemData
{
    protected override string LogName => "RushItemData";

    public static SeasonalRushItemData Create(string name, LeaderboardValue? leaderboardValue, int rank) =>
        Create<SeasonalRushItemData>(name, leaderboardValue, rank);
}
