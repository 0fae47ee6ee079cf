namespace Orbolo;

/// <summary>An offer as it was bought.</summary>
public sealed class FinalOffer
{
    public string ShopId = "";
    public List<RewardInfo> Rewards = [];
}
