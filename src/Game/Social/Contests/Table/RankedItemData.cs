namespace ZelqPlatform.VantrelRush.Template;

/// <summary>An entry of a rush or league group: a player with his team and his picture.</summary>
public abstract class RankedItemData : VantrelItemData
{
    /// <summary>0 without a team, -1 for a team without a badge.</summary>
    public int TeamBadgeIndex;

    public bool HasTeam;

    Vantrel.TeamInfo? teamInfo;
    CommonDBData? common;

    public override Vantrel.TeamInfo? TeamInfo => teamInfo ??= EntryTeam.FactsIn(MetaData) is { } facts ? new(facts) : null;
    public override CommonDBData? Common => common;

    public string? TeamId => TeamInfo?.teamId;
    public string? TeamName => TeamInfo?.teamName;

    /// <summary>Names the class in the log.</summary>
    protected abstract string LogName { get; }

    [ErrorCodeReturn]
    public override int SetData(string name, LeaderboardValue? leaderboardValue, int rank)
    {
        Assertion.Check(leaderboardValue is not null, $"VantrelRush :: {LogName} :: SetData : leaderboardValue is null !");
        MetaData = leaderboardValue?.metaData;
        UserId = leaderboardValue?.userId;
        Name = name;
        Score = leaderboardValue?.score ?? 0;
        Rank = rank;
        TeamBadgeIndex = TeamInfo?.teamBadge ?? 0;
        HasTeam = !string.IsNullOrWhiteSpace(TeamId);
        common = CommonDBData.Create(leaderboardValue?.commonInt, leaderboardValue?.commonFloat, leaderboardValue?.commonString);
        return ZelqConstants.Success;
    }

    protected static T Create<T>(string name, LeaderboardValue? leaderboardValue, int rank) where T : RankedItemData, new()
    {
        var entry = new T();
        entry.SetData(name, leaderboardValue, rank);
        return entry;
    }
}
