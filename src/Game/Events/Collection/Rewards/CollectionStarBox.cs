/*
 * Defines the star boxes: their prices, their contents and the taking of stars. A tier's default
 * packs and items are flattened to one reward list, passed through CollectionLiveOps and split
 * again into packs and items, since packs and items are handed out in different ways. TryPurchase
 * changes only the star count in the data it is given; saving and paying out are left to the
 * caller.
 */
using static Orbolo.CollectionPackGrade;

namespace Orbolo;

/// <summary>
/// The values index Prices and Rewards and make up the star_box keys, so they must stay 0 to 2 in
/// the order of those tables.
/// </summary>
public enum CollectionStarBoxTier { Tier100 = 0, Tier250 = 1, Tier500 = 2 }

public enum CollectionStarBoxPurchase { Success = 0, NotEnoughStars = 1, SeasonUnavailable = 2 }

/// <param name="Packs">One entry for each pack.</param>
public readonly record struct CollectionStarBoxReward(CollectionPackGrade[] Packs, RewardInfo[] ItemRewards)
{
    public CollectionStarBoxReward(CollectionPackGrade[] packs, string[] items)
        : this(packs, Array.ConvertAll(items, static item => new RewardInfo(item, 1)))
    {
    }

    public string[] Items => [.. ItemRewards.Select(static reward => reward.ItemId)];

    /// <summary>The packs first.</summary>
    public List<RewardInfo> ToRewards() => [.. Packs.Select(static grade => CollectionPackItem.Reward(grade)), .. ItemRewards];
}

/// <summary>The three boxes that the stars of duplicates buy.</summary>
[NonTryCatchable]
public static class CollectionStarBox
{
    public const int TierCount = 3;

    static readonly int[] Prices = [100, 250, 500];

    static readonly (CollectionPackGrade[] Packs, string[] Items)[] Rewards =
    [
        ([Special], ["magicbomb", "waterballoon", "tripleswap"]),
        ([Special, Premium], ["magicbomb", "waterballoon", "beam", "rainbow"]),
        ([Special, Premium, Ultimate], ["fire", "beam", "rainbow", "lightning"]),
    ];

    public static int PriceOf(CollectionStarBoxTier tier) => Prices[(int)tier];

    public static bool CanAfford(int starCount, CollectionStarBoxTier tier) => starCount >= PriceOf(tier);

    public static CollectionStarBoxReward DefaultRewardOf(CollectionStarBoxTier tier) =>
        new(Rewards[(int)tier].Packs, Rewards[(int)tier].Items);

    public static List<RewardInfo> DefaultRewards(CollectionStarBoxTier tier) => DefaultRewardOf(tier).ToRewards();

    /// <summary>
    /// Tier100 asks for star_box_1, Tier250 for star_box_2 and Tier500 for star_box_3.
    /// </summary>
    public static CollectionStarBoxReward RewardOf(CollectionStarBoxTier tier)
    {
        List<CollectionPackGrade> packs = [];
        List<RewardInfo> items = [];
        foreach (var reward in CollectionLiveOps.Rewards($"star_box_{(int)tier + 1}", DefaultRewards(tier)))
        {
            // An item id that parses as a pack is repeated by its count, so a Premium pack with
            // count 2 becomes two entries. Other rewards keep their count in a single entry.
            if (CollectionPackItem.TryParse(reward.ItemId, out var grade))
                packs.AddRange(Enumerable.Repeat(grade, reward.Count));
            else
                items.Add(reward);
        }
        return new([.. packs], items.ToArray());
    }

    /// <summary>A completed album takes no packs.</summary>
    public static CollectionStarBoxReward RewardOf(CollectionStarBoxTier tier, CollectionUserData? data) =>
        CollectionSeason.IsCompleted(data) ? RewardOf(tier) with { Packs = [] } : RewardOf(tier);

    /// <summary>Only takes the stars.</summary>
    public static CollectionStarBoxPurchase TryPurchase(CollectionUserData data, CollectionStarBoxTier tier)
    {
        ArgumentNullException.ThrowIfNull(data);
        if (!CanAfford(data.starCount, tier))
            return CollectionStarBoxPurchase.NotEnoughStars;
        // With 300 stars a Tier250 box leaves 50; with 249 the check above returns first and the
        // count stays as it was.
        data.starCount -= PriceOf(tier);
        return CollectionStarBoxPurchase.Success;
    }
}
