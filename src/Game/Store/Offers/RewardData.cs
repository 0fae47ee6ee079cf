namespace ZelqModule.DynamicMonetization;

/// <summary>A purchase that was begun: all that is needed to finish it in a later run.</summary>
public sealed class RewardData
{
    public string ShopId = "";
    public string? RewardId;
    public string ProductId = "";
    public List<RewardItem>? RewardItems;

    /// <summary>In UTC. Entries of old versions have none.</summary>
    public DateTime CreatedAt;

    /// <summary>For the product's own handler.</summary>
    public Dictionary<string, string>? Payload;

    public int AppliedTier;
    public int RewardTier;
}
