/*
 * Carries an offer through its purchase and records the outcome. PurchaseOffer writes a journal
 * entry, waits for the store and, after a success, removes the entry, books the price through
 * OnPurchaseSuccess and grants the rewards. The booking updates the tiers and the purchase records
 * that HasPurchasesLeft later counts. Purchases booked too early for the profile or the offers are
 * put in purchasesBeforeSessionStart.
 */
namespace ZelqModule.DynamicMonetization;

// Selling an offer.
public sealed partial class OfferService
{
    /// <summary>
    /// A count and not a flag, so that overlapping purchases don't end each other's state: of two
    /// under way, the first to finish leaves 1.
    /// </summary>
    static int purchasesUnderWay;

    /// <summary>From the order until its goods are in the wallet.</summary>
    internal static bool IsPurchasing => purchasesUnderWay > 0;

    /// <summary>Notes the rewards in the journal, asks the store, and after a success books and grants them.</summary>
    /// <returns>Null when the store wasn't reached.</returns>
    [SkipExecTimeCheck]
    public async Task<PurchaseOutput?> PurchaseOffer(FinalOffer? offer)
    {
        if (string.IsNullOrEmpty(offer?.ShopId))
        {
            ZelqLogger.LogError("<b>[OfferService] PurchaseOffer failed: Offer or ShopId is null.</b>");
            return null;
        }

        // Being a using declaration, it lowers the count on every way out from here, a failed
        // purchase or an exception included.
        using var underWay = new DisposeGuard(static () => purchasesUnderWay++, static () => purchasesUnderWay--);
        var productId = offer.Template.ProductId;
        ZelqLogger.Log(
            $"<color=cyan>[OfferService] Attempting to purchase offer '<b>{productId}</b>' (ShopId: '<b>{offer.ShopId}</b>').</color>");
        LogEvent(PurchaseEvent, offer, Try);
        // This must come before the await: if the run ends while the store is busy, the journal
        // still tells what was ordered.
        var purchase = AddToJournal(offer);

        var shopItem = GetShopItemProvider(offer.ShopId)!;
        var output = await PurchaseProvider(shopItem.productId);
        // The journal entry stays after a failure, as only the success path removes it.
        if (!output.ok)
        {
            LogEvent(PurchaseEvent, offer, "fail");
            return output;
        }

        // These steps belong together. An entry removed without its grant would lose goods that
        // were paid for, and a grant with its entry left would look unfinished. Keep them in one
        // block without an await.
        using (Preferences.Together())
        {
            if (ClearPendingData(offer) is { } rest)
            {
                PendingConsumables.SavePendingData(rest);
                ZelqLogger.Log("OfferService.ClearPendingData pendingPurchases is" + Json.Default.WritePretty(rest));
            }
            var price = PaidPriceOf(shopItem, nameof(OfferService));
            ZelqLogger.Log($"<color=lime>[OfferService] Purchase successful for ShopId '<b>{offer.ShopId}</b>'.</color>");
            OnPurchaseSuccess(productId, price);
            GrantRewards(offer.Rewards);
            PurchaseNotes.Note(purchase);
            TillowInstance.SaveWallet();
        }
        LogEvent(PurchaseEvent, offer, Success);
        return output;
    }

    /// <returns>The journal without the offer's newest entry, for the caller to save; null when it has none.</returns>
    public List<RewardData>? ClearPendingData(FinalOffer offer)
    {
        ZelqLogger.Log("OfferService.ClearPendingData Called");
        var journal = PendingConsumables.GetPendingData();
        // Failed tries can leave older entries for the same product and shop item, so the search
        // runs from the end. With matches at 1 and 4, entry 4 goes.
        var index = journal.FindLastIndex(entry => entry.ProductId == offer.Template.ProductId && entry.ShopId == offer.ShopId);
        if (index < 0)
        {
            ZelqLogger.LogWarning("indexToRemove is -1. Don't remove anything.");
            return null;
        }

        journal.RemoveAt(index);
        return journal;
    }

    /// <summary>Books a purchase in the profile, or keeps it until the session has both that and the offers.</summary>
    public int OnPurchaseSuccess(string productId, float price)
    {
        ZelqLogger.Log($"<color=cyan>[OfferService] OnPurchaseSuccess: ProductId='<b>{productId}</b>', Price='<b>{price}</b>'.</color>");
        if (PlayerProfile is not { } player || repository.OfferTemplates is null)
        {
            purchasesBeforeSessionStart.Add((productId, price));
            return ZelqConstants.Success;
        }

        var now = Now;
        player.HighestPurchasePrice = Math.Max(player.HighestPurchasePrice, price);
        player.CumulativePurchaseAmount += price;
        player.LastPurchaseDate = player.LastTierActivityDate = player.LastValueUpActivityDate = now;
        // These two start again for the player as a whole, while the tier-down and value-up
        // records below are dropped for this product only.
        player.ValueUpTier = player.TierDownCount = 0;
        player.OfferTierDownRecords.Remove(productId);
        player.OfferValueUpRecords.Remove(productId);
        // A cheaper purchase never lowers the tier: at tier 4, a price worth tier 2 leaves 4.
        player.Tier = Math.Max(player.Tier, CalculateTierByPrice(price));

        // Without a template the rule is null and neither purchase list is written, though amount
        // and tier still count. A first recurring purchase finds a default record with Count 0 and
        // stores 1.
        var rule = FindTemplate(productId)?.PurchaseLimitResetRule;
        if (rule == PurchaseLimitResetRule.DoNotReset)
            player.LifetimePurchaseLog.Add(productId);
        else if (rule is not null)
            player.RecurringPurchaseRecords[productId] = new(player.RecurringPurchaseRecords.GetValueOrDefault(productId).Count + 1, now);
        SavePlayerProfile();
        return ZelqConstants.Success;
    }

    public int GrantRewards(List<RewardItem> rewards)
    {
        foreach (var reward in rewards)
            GrantRewardProvider(reward.ItemId, reward.ItemCount);
        return ZelqConstants.Success;
    }

    /// <param name="caller">Names itself in the warning about a price that is no number.</param>
    [NonTryCatchable]
    internal static float PaidPriceOf(ShopItem shopItem, string caller)
    {
        // An empty price text gives no warning. When no price can be read, the result is what
        // TryGetListPrice leaves in its out value.
        if (!shopItem.TryGetListPrice(out var price) && !string.IsNullOrEmpty(shopItem.price))
            ZelqLogger.LogWarning($"[{caller}] shopItem.price '{shopItem.price}'를 float으로 변환할 수 없습니다 (ShopId: '{shopItem.id}').");
        return price;
    }

    /// <summary>It is on the disk before any money moves.</summary>
    [NonTryCatchable]
    static RewardData AddToJournal(FinalOffer offer)
    {
        var purchase = new RewardData
        {
            Id = PurchaseNotes.NewId(),
            ShopId = offer.ShopId,
            RewardId = offer.RewardId,
            ProductId = offer.Template.ProductId,
            RewardItems = offer.Rewards,
            CreatedAt = Time.UtcNow,
            Payload = PurchasePayloadProvider?.Invoke(offer.Template.ProductId),
            AppliedTier = offer.AppliedTier,
            RewardTier = offer.RewardTier,
        };
        // The new entry goes to the end, which is what lets ClearPendingData find the newest one
        // by searching backwards.
        PendingConsumables.SavePendingData([.. PendingConsumables.GetPendingData(), purchase]);
        Preferences.SaveNow();
        return purchase;
    }
}
