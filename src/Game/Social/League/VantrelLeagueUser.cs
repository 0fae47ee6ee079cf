/*
 * Tells the ranking client which document belongs to the league, what tier to use and which row
 * data to build. The tier is 1 whatever the ranking, and the name comes from the player's profile.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>The league as the ranked-race client sees it.</summary>
public sealed class VantrelLeagueUser : IVantrelUser
{
    public string Key => VantrelLeagueHelper.LeagueKeyString;
    public int SubmitScoreDelta => 1;
    public int AllowedLocalServerScoreDiffWithBackup => int.MaxValue;
    public string Name => ProfileManager.Instance.GetOrCreateName();

    public int GetTier(RankingDocument? targetRanking) => 1;

    /// <summary>
    /// The first match wins. Null entries are passed over, since IsTarget is false for them, and
    /// the result is null when nothing matches.
    /// </summary>
    public RankingDocument? SelectRanking(RankingDocument[] rankings) => Array.Find(rankings, IsTarget);

    public bool IsTarget(RankingDocument? ranking) => ranking?.rankingType == "league";

    public VantrelItemData CreateVantrelItemData(string name, LeaderboardValue? leaderboardValue, int rank) =>
        LeagueItemData.Create(name, leaderboardValue, rank);
}

public sealed class LeagueItemData : RankedItemData
{
    protected override string LogName => nameof(LeagueItemData);

    public static LeagueItemData Create(string name, LeaderboardValue? leaderboardValue, int rank) =>
        Create<LeagueItemData>(name, leaderboardValue, rank);
}
