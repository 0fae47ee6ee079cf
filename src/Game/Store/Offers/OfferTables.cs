namespace ZelqModule.DynamicMonetization;

/// <summary>What holds for all offers. A number below 1 switches its rule off.</summary>
public class OfferSettings
{
    /// <summary>Between two popups of any offers.</summary>
    public int PopupIntervalMinute;

    /// <summary>After so many days without a purchase, offers become cheaper.</summary>
    public int TierDownIntervalDays;

    /// <summary>After so many days without a purchase, offers hold more.</summary>
    public int ValueUpIntervalDays;

    public List<PlayerTierRange>? PlayerTierRanges = [];
}

/// <param name="MinPurchase">The smallest price of one purchase that reaches the tier.</param>
public sealed record PlayerTierRange(int Tier, float MinPurchase);

/// <summary>The table "Offers".</summary>
public sealed class OfferTable
{
    public OfferSettings? Settings;
    public List<OfferTemplate>? OfferTemplates;
}

/// <summary>The table "OfferRewards".</summary>
public sealed class OfferRewardsData
{
    public List<OfferRewardEntry> Rewards = [];
}

public sealed class OfferRewardEntry
{
    public string? RewardId;
    public List<RewardItem>? Items = [];
}

/// <param name="ItemCount">Minutes for an endless booster.</param>
public sealed record RewardItem(string ItemId, int ItemCount);

/// <summary>An offer table as a designer begins it.</summary>
public sealed class OfferDataSO : OfferSettings
{
    public List<OfferTemplate> OfferTemplates = [];

    public OfferDataSO()
    {
        PopupIntervalMinute = 20;
        TierDownIntervalDays = 14;
        ValueUpIntervalDays = 1;
        PlayerTierRanges = GetDefaultPlayerTierRanges();
    }

    public static List<PlayerTierRange> GetDefaultPlayerTierRanges() => [new(2, .01f), new(3, 1.99f), new(4, 2.99f), new(5, 3.99f)];
}

/// <summary>A reward table as a designer begins it.</summary>
public sealed class OfferRewardsDataSO
{
    public OfferRewardsData OfferRewards = new();
}

/// <summary>Where the game's own tables lie.</summary>
public static class CustomPath
{
    public const string baseDic = "DynamicMonetizationData/";
    public const string Offer = "Offers";
    public const string OfferRewards = "OfferRewards";
}
