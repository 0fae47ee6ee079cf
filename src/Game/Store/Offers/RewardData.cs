namespace ZelqModule.DynamicMonetization;

/// <summary>A purchase that was begun: all that is needed to finish it in a later run.</summary>
public sealed class RewardData
{
    /// <summary>By it a copy of the player's progress tells that this is in it. Entries of old versions have none.</summary>
    public string? Id;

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

    /// <summary>Since when this device has the goods, in UTC. They can come long after the purchase was begun.</summary>
    public DateTime GrantedAt;

    /// <summary>Since when the server has it, in UTC.</summary>
    public DateTime? ConfirmedAt;

    /// <summary>The account that it waits for, while the device has another one.</summary>
    public string? Account;
}
