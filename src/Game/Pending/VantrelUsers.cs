/*
 * Gives the rush and the league a user each, which differ in the key they pass to the shared base
 * class. The base answers neutrally: tier 1, no score to submit, no ranking selected or targeted,
 * and no item data.
 */
namespace Orbolo;

public sealed class VantrelRushUser() : AbsentVantrelUser("orbolo-rush-seasonal");

public sealed class VantrelLeagueUser() : AbsentVantrelUser("orbolo-league");

/// <summary>Takes no ranking.</summary>
public abstract class AbsentVantrelUser(string key) : IVantrelUser
{
    public string Key => key;
    public int SubmitScoreDelta => 0;
    public int AllowedLocalServerScoreDiffWithBackup => 0;
    public string Name => "";
    public int GetTier(RankingDocument? targetRanking) => 1;
    public RankingDocument? SelectRanking(RankingDocument[] rankings) => null;
    public bool IsTarget(RankingDocument? ranking) => false;
    public VantrelItemData? CreateVantrelItemData(string name, LeaderboardValue? leaderboardValue, int rank) => null;
}
