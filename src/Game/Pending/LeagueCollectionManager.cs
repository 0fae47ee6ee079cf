namespace Orbolo;

/// <summary>The player is in no league.</summary>
public class LeagueCollectionManager : Singleton<LeagueCollectionManager>
{
    public ZelqResult TryCollectAndReceiveRewards(int collectCount) => ZelqResult.Success;
    public ZelqResult MigrateRequirement() => ZelqResult.Success;
}
