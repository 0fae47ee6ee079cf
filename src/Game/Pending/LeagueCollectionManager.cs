/*
 * Takes the league's calls for a player outside it: collecting and migrating report success,
 * counts are dropped, and CanCollect and NeedToShowPopup are false. Any start time gives season
 * index 0, and ResetInstance does nothing.
 */
namespace Orbolo;

/// <summary>The player is in no league.</summary>
public class LeagueCollectionManager : Singleton<LeagueCollectionManager>
{
    public ZelqResult TryCollectAndReceiveRewards(int collectCount) => ZelqResult.Success;
    public ZelqResult MigrateRequirement() => ZelqResult.Success;

    public bool NeedToShowPopup => false;
    public static void ResetInstance() { }
    public static int GetSeasonIndexByStartTime(DateTime startTime) => 0;
    public ZelqResult Initialize(RankingDocument ranking) => ZelqResult.Success;

    public bool CanCollect() => false;
    public void AddCollectCount(int amount) { }
}

public sealed class JsonSeasonalDatum
{
    public int seasonIndex;
}
