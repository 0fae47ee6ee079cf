/*
 * Runs a star box purchase from the season check to the payout. The stars are taken and the packs
 * queued in the album data first, and both are stored by one save; only then is the purchase
 * logged and are the items given. Packs thus reach the player through the inbox and items through
 * RewardManager.
 */
namespace Orbolo;

/// <summary>Sells the star boxes.</summary>
public static class CollectionStarBoxFlow
{
    public const string Place = "collection_starbox";

    /// <summary>The player's own season is open.</summary>
    public static bool IsAvailable(
        CollectionUserData? data, IReadOnlyList<CollectionSeasonInfo>? seasons, DateTime serverUtc, int clearedLevel) =>
        data is not null && CollectionSeason.IsUnlocked(clearedLevel)
        && CollectionSeason.TryGetOpenSeason(seasons, serverUtc, data.seasonId, out var open) && open.SeasonId == data.seasonId;

    /// <summary>
    /// The clock must pass IsPlausible before it is used to judge whether a season is open.
    /// </summary>
    public static bool IsAvailable()
    {
        var now = TimeHelper.NowUtc;
        return CollectionSeasonFlow.IsPlausible(now)
            && IsAvailable(CollectionManager.Data, CollectionLiveOps.Seasons, now, PlayerInfo.HighestClearedLevelNumber);
    }

    /// <summary>
    /// Once the album is complete the banner depends on the star reward mark alone.
    /// </summary>
    public static bool ShouldShowBanner(CollectionUserData? data, bool available) =>
        !CollectionSeason.IsCompleted(data) || CollectionBadgeMark.ShouldShowStarRewardMark(data, available);

    /// <summary>Takes the stars and queues the packs. Saves nothing.</summary>
    [NonTryCatchable]
    public static CollectionStarBoxPurchase PreparePurchase(CollectionUserData data, CollectionStarBoxTier tier)
    {
        var result = CollectionStarBox.TryPurchase(data, tier);
        // Each pack is queued on its own with count 1, so a default Tier500 box makes three
        // entries. A completed album gets no packs but still pays the stars.
        if (result == CollectionStarBoxPurchase.Success)
            foreach (var grade in CollectionStarBox.RewardOf(tier, data).Packs)
                CollectionPackInbox.Enqueue(data, CollectionPackItem.ItemIdOf(grade), 1, Place);
        return result;
    }

    [FailureValue(CollectionStarBoxPurchase.NotEnoughStars)]
    public static CollectionStarBoxPurchase TryPurchase(CollectionStarBoxTier tier, out CollectionStarBoxReward reward)
    {
        reward = default;
        if (!IsAvailable())
            return CollectionStarBoxPurchase.SeasonUnavailable;
        using var _ = Preferences.Together();
        var data = CollectionManager.Data;
        // A failed save also ends as NotEnoughStars, before anything is logged or given, and
        // reward stays at its default.
        if (PreparePurchase(data, tier) != CollectionStarBoxPurchase.Success || !CollectionManager.SaveOrReload())
            return CollectionStarBoxPurchase.NotEnoughStars;
        CollectionLog.SendStar(data, CollectionStarBox.PriceOf(tier), data.starCount);
        reward = CollectionStarBox.RewardOf(tier, data);
        // Gives only the items, as the packs were queued before the save.
        RewardManager.GiveRewardsEarn(Place, Place, reward.ItemRewards);
        return CollectionStarBoxPurchase.Success;
    }
}
