namespace ZelqModule.DynamicMonetization;

/// <summary>A product as it is sold to this player now.</summary>
public sealed class FinalOffer
{
    public OfferTemplate Template = null!;
    public int AppliedTier;
    public int RewardTier;

    /// <summary>The id of the shop item that is paid for.</summary>
    public string ShopId = null!;

    /// <summary>As the player reads it.</summary>
    public string Price = "";

    public string? RewardId;

    /// <summary>The reward table's own list: never change it.</summary>
    public List<RewardItem> Rewards = [];

    /// <summary>What the rewards are worth, in percent of the price.</summary>
    public float ValueEfficiency;

    public DateTime? ExpirationDate;
    public OfferTierStatus TierDownStatus;
    public OfferTierStatus ValueUpStatus;

    /// <summary>Only of the offer for a whole package.</summary>
    public List<string?>? BundleRewardIds;
}

/// <summary>Up to three deals, and one offer for all of them.</summary>
public sealed class FinalPackageBundle
{
    public OfferTemplate Template = null!;
    public List<FinalOffer> IndividualItems = [];
    public List<int> IndividualPriceTiers = [];
    public List<int> IndividualRewardTiers = [];
    public FinalOffer? BundleOffer;
    public DateTime? ExpirationDate;
}
