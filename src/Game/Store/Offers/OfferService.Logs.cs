/*
 * Sends offer and purchase events to the analytics, either from an offer on screen or from a
 * journal entry, which may be null. The ShopId must lead to a shop item, since its price is read
 * without a null check.
 */
namespace ZelqModule.DynamicMonetization;

// What the analytics hear of offers.
public sealed partial class OfferService
{
    internal const string Try = "try", Success = "success";
    const string PurchaseEvent = "DM_Purchase";
    /// <summary>
    /// Caps the reward tier only: 7 is logged as 5, 3 stays 3. The applied tier goes out as it is.
    /// </summary>
    const int HighestLoggedTier = 5;

    public int LogEvent(string eventName, FinalOffer offer, string status)
    {
        var template = offer.Template;
        // A whole package has no RewardId of its own, so the ids of its tiers are joined, as in
        // "a|b".
        var reward = string.IsNullOrEmpty(offer.RewardId) ? string.Join('|', offer.BundleRewardIds ?? []) : offer.RewardId;
        AnalyticsHelper.LogEvent(
            eventName, template.ProductId, template.ProductType, status, GetShopItemProvider(offer.ShopId)!.price, reward,
            offer.AppliedTier,
            Math.Min(offer.RewardTier, HighestLoggedTier), sessionValueUpTier, template.ApplyValueUpTier, Player.CurrentLevel,
            Player.FailStreak,
            userGroup);
        return ZelqConstants.Success;
    }

    public int LogEvent(string eventName, RewardData? entry, string status)
    {
        if (entry is null)
            AnalyticsHelper.LogEvent(eventName, "Unknown", status, "N/A", "N/A");
        else
            AnalyticsHelper.LogEvent(eventName, entry.ProductId, status, GetShopItemProvider(entry.ShopId)!.price, entry.RewardId ?? "");
        return ZelqConstants.Success;
    }

    public int LogPendingPurchaseEvent(RewardData? entry, string status)
    {
        // The declared type of entry picks the RewardData overload, which logs a null entry as
        // "Unknown".
        if (entry is null)
            return LogEvent(PurchaseEvent, entry, status);
        // A product without a template is logged with an empty product type.
        AnalyticsHelper.LogEvent(
            PurchaseEvent, entry.ProductId, FindTemplate(entry.ProductId)?.ProductType.ToString() ?? "", status,
            GetShopItemProvider(entry.ShopId)!.price, entry.RewardId ?? "", entry.AppliedTier,
            Math.Min(entry.RewardTier, HighestLoggedTier));
        return ZelqConstants.Success;
    }
}
