namespace Orbolo;

/// <summary>Grants rewards; the player has no purse yet.</summary>
public static class RewardManager
{
    public static ZelqResult GiveRewards(TillowStatus status, string logWhere, string walletWhere, params RewardInfo[] rewards) => ZelqResult.Success;
}
