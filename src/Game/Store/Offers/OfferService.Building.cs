/*
 * Turns offer templates into the objects a screen shows, with shop item, price and rewards chosen
 * by tier. GetOfferByProductId finds one template, applies the block and sale checks and passes it
 * to ConstructFinalOffer. GetFinalPackageBundle does the like for a package, building one offer
 * per pair of tiers and one for the whole. Both paths meet in Assemble, which fills in what the
 * offers have in common. Callers must expect null; NoOffer logs the reason for many of these
 * refusals. The repository has to be loaded before rewards are looked up.
 */
namespace ZelqModule.DynamicMonetization;

// Making what a screen shows. Nothing is kept: each call builds anew.
public sealed partial class OfferService
{
    /// <param name="checkValidity">False also builds an offer that isn't on sale.</param>
    public FinalOffer? GetOfferByProductId(string? productId, bool checkValidity = true)
    {
        if (string.IsNullOrEmpty(productId))
            return NoOffer<FinalOffer>(ZelqLogger.LogWarning, "GetOfferByProductId called with a null or empty productId.");
        if (FindTemplate(productId) is not { } template)
            return NoOffer<FinalOffer>(ZelqLogger.LogWarning, $"No OfferTemplate found for productId: '{productId}'.");
        // The block comes before the shortcut for unchecked offers, so checkValidity = false
        // doesn't get round it.
        if (IsBlocked(template))
            return NoOffer<FinalOffer>(
                ZelqLogger.Log,
                $"Offer for productId '{productId}' is blocked because it is a Dynamic product and the user is supervised.");
        if (!checkValidity)
        {
            ZelqLogger.Log(
                $"<color=yellow>[OfferService] Skipping validity check for productId '{productId}' and constructing offer "
                    + "directly.</color>");
            return ConstructFinalOffer(template);
        }
        if (!IsDisplayOfferValid(template))
            return NoOffer<FinalOffer>(ZelqLogger.Log, $"Offer for productId '{productId}' is not valid at this moment.");

        var offer = ConstructFinalOffer(template);
        if (offer is not null)
            ZelqLogger.Log($"<color=lime>[OfferService] >> Found valid offer for productId '{productId}'.</color>");
        return offer;
    }

    public FinalOffer? ConstructFinalOffer(OfferTemplate template)
    {
        // A null from GetOfferIdentifiers fails the pattern and ends the build without a log line
        // here.
        if (GetOfferIdentifiers(template) is not var (shopId, rewardId, priceTier, rewardTier))
            return null;
        if (GetShopItemProvider(shopId) is not { } shopItem)
            return NoOffer<FinalOffer>(
                ZelqLogger.LogError, $"ShopId '{shopId}'에 해당하는 ShopItem을 찾을 수 없습니다 (ProductId: '{template.ProductId}').");

        // Assemble takes the price tier as AppliedTier. The reward tier can differ from it and is
        // set here with the two statuses; the single items of a package go without all three.
        var offer = Assemble(template, shopId!, shopItem, rewardId, priceTier);
        offer.RewardTier = rewardTier;
        offer.TierDownStatus = GetTierDownStatus(template, priceTier);
        offer.ValueUpStatus = GetValueUpStatus(template, priceTier, rewardTier);
        return offer;
    }

    public FinalPackageBundle? GetFinalPackageBundle(string productId, bool checkValidity = true)
    {
        // The pattern rejects an unknown id and a template that is no Package in one step, hence
        // one message for both.
        if (FindTemplate(productId) is not { BundleType: BundleType.Package } template)
            return NoOffer<FinalPackageBundle>(
                ZelqLogger.LogWarning, $"GetFinalPackageBundle이 유효하지 않은 productId '{productId}'로 호출되었거나, 해당 상품이 Package 번들이 아닙니다.");
        if (IsBlocked(template))
            return NoOffer<FinalPackageBundle>(
                ZelqLogger.Log, $"Package bundle '{productId}' is blocked because it is a Dynamic product and the user is supervised.");
        // RowAt reads this list without a null check, so a missing mapping must end the call
        // before any tier is looked up.
        if (template.PriceTierMapping is not { Count: > 0 })
            return NoOffer<FinalPackageBundle>(
                ZelqLogger.LogError, $"패키지 번들 '{productId}'에 PriceTierMapping이 정의되지 않았습니다. Offers.json을 확인해주세요.");
        if (checkValidity && !IsDisplayOfferValid(template))
            return NoOffer<FinalPackageBundle>(
                ZelqLogger.Log, $"패키지 번들 '{productId}'은 현재 유효하지 않습니다 (예: 이미 구매함, 판매 기간 아님, 레벨 조건 미충족 등).");

        var (tier, valueUpTier) = GetLockedTierForTimedProduct(template);
        if (tier < 1)
        {
            ZelqLogger.LogWarning(
                $"[OfferService] GetFinalPackageBundle: 상품 '{productId}'에 대해 유효하지 않은 userTier({tier})가 계산되었습니다. 기본값인 Tier 1로 설정합니다.");
            tier = 1;
        }

        var (priceTiers, rewardTiers) = DeterminePackageTiers(template, tier, valueUpTier);
        var items = ConstructIndividualPackageItems(template, priceTiers, rewardTiers);
        // Reading priceTiers[0] relies on DeterminePackageTiers giving at least one tier. The
        // result may be null while the items stand; the bundle is then returned with BundleOffer
        // null.
        var whole = ConstructPackageBundleOffer(template, priceTiers[0], rewardTiers, tier);
        // The count test also guards items[0] below. Its end date can stand for the bundle, as the
        // items share one template and the date is worked out from that.
        return items.Count == 0 ? null : new()
        {
            Template = template,
            IndividualItems = items,
            IndividualPriceTiers = priceTiers,
            IndividualRewardTiers = rewardTiers,
            BundleOffer = whole,
            ExpirationDate = items[0].ExpirationDate,
        };
    }

    [FailureValue(Neutral.Empty)]
    public List<RewardItem> GetRewardItemList(string? rewardId)
    {
        // An offer may rightly have no reward id, as the whole package doesn't, so this gives an
        // empty list without a warning. Only an unknown id is logged.
        if (string.IsNullOrEmpty(rewardId))
            return [];
        if (repository.OfferRewards!.Rewards.Find(entry => entry.RewardId == rewardId) is { } found)
            return found.Items ?? [];
        ZelqLogger.LogWarning($"[OfferService] OfferRewards.json에서 RewardId '{rewardId}'를 찾을 수 없습니다.");
        return [];
    }

    /// <summary>What the rewards are worth, in percent of the price.</summary>
    [FailureValue(0)]
    public float CalculateValueEfficiency(List<RewardItem> rewards, float offerPrice)
    {
        // Guards the division below; a price of a thousandth or less gives 0 percent.
        if (offerPrice <= .001f)
            return 0;

        // Three items with a unitPrice of 1 and one with 2 make 5; at a price of 2 that is 5 / 2 *
        // 100 = 250. A reward whose item can't be found adds nothing, so the result comes out
        // lower.
        var value = 0f;
        foreach (var reward in rewards)
        {
            if (GetInventoryItemProvider(reward.ItemId) is { } item)
                value += item.unitPrice * reward.ItemCount;
            else
                ZelqLogger.LogWarning("[OfferService] 보상 아이템의 가치를 계산할 수 없습니다. InventoryItem을 찾을 수 없음: " + reward.ItemId);
        }
        return value / offerPrice * 100;
    }

    [FailureValue(Neutral.Empty)]
    List<FinalOffer> ConstructIndividualPackageItems(OfferTemplate template, List<int> priceTiers, List<int> rewardTiers)
    {
        List<FinalOffer> items = [];
        // Zip pairs the lists by position and stops at the shorter one. Price tier 2 paired with
        // reward tier 3 takes the ShopId of row 2 and the RewardId of row 3. A pair that lacks an
        // id or a shop item is skipped, so positions in the result needn't match those in the tier
        // lists.
        foreach (var (priceTier, rewardTier) in priceTiers.Zip(rewardTiers))
        {
            var price = RowAt(template, priceTier);
            var reward = RowAt(template, rewardTier);
            var lacks = $"[OfferService] Package Bundle '{template.ProductId}' is missing a PriceTierMapping for";
            if (string.IsNullOrEmpty(price.ShopId))
                ZelqLogger.LogWarning($"{lacks} Price Tier {priceTier}.");
            else if (string.IsNullOrEmpty(reward.RewardId))
                ZelqLogger.LogWarning($"{lacks} Reward Tier {rewardTier}.");
            else if (ConstructFinalOfferForPackageItem(template, price, reward) is { } item)
                items.Add(item);
        }
        return items;
    }

    /// <summary>
    /// Builds the offer that sells all the package's rewards under one shop id. That id comes from
    /// PackagePriceTierMapping, not from the mapping used for the single items; without a row for
    /// the price tier there is no such offer.
    /// </summary>
    FinalOffer? ConstructPackageBundleOffer(OfferTemplate template, int priceTier, List<int> rewardTiers, int userTier)
    {
        if (rewardTiers.Count == 0
            || template.PackagePriceTierMapping?.Find(row => row.Tier == priceTier)?.ShopId is not { Length: > 0 } shopId)
            return null;
        // Of the first row only the ShopId is read, so its tier of 0 has no effect. The second row
        // brings the user's tier, which becomes AppliedTier, and no reward id, so the offer starts
        // with empty rewards that are filled in below.
        if (ConstructFinalOfferForPackageItem(template, new(0, shopId, null), new(userTier, null, null)) is not { } offer)
            return null;

        offer.BundleRewardIds = rewardTiers.ConvertAll(tier => RowAt(template, tier).RewardId);
        offer.Rewards = [.. offer.BundleRewardIds.SelectMany(GetRewardItemList)];
        offer.RewardTier = rewardTiers[^1];
        // Assemble worked this out from empty rewards, so it has to be done again once Rewards is
        // filled.
        offer.ValueEfficiency = CalculateValueEfficiency(offer.Rewards, ListPriceOf(GetShopItemProvider(shopId)));
        return offer;
    }

    FinalOffer? ConstructFinalOfferForPackageItem(OfferTemplate template, TierMappingInfo priceMapping, TierMappingInfo rewardMapping) =>
        GetShopItemProvider(priceMapping.ShopId) is { } shopItem
            ? Assemble(template, priceMapping.ShopId!, shopItem, rewardMapping.RewardId, rewardMapping.Tier)
            : NoOffer<FinalOffer>(ZelqLogger.LogError, $"ShopId '{priceMapping.ShopId}' not found for ProductId '{template.ProductId}'.");

    /// <summary>
    /// Price is the text to show, empty when GetPrice gives none. The efficiency needs a number and
    /// takes it from ListPriceOf.
    /// </summary>
    [NonTryCatchable]
    FinalOffer Assemble(OfferTemplate template, string shopId, ShopItem shopItem, string? rewardId, int appliedTier)
    {
        var rewards = GetRewardItemList(rewardId);
        return new()
        {
            Template = template,
            AppliedTier = appliedTier,
            ShopId = shopId,
            Price = GetPrice(shopId) ?? "",
            RewardId = rewardId,
            Rewards = rewards,
            ValueEfficiency = CalculateValueEfficiency(rewards, ListPriceOf(shopItem)),
            ExpirationDate = CalculateExpirationDate(template),
        };
    }

    /// <summary>
    /// Serves price tiers and reward tiers alike, as both ids stand in the same rows. A tier
    /// without a row gives the Missing row instead of null, so callers can test its ids directly.
    /// </summary>
    [NonTryCatchable]
    static TierMappingInfo RowAt(OfferTemplate template, int tier) =>
        template.PriceTierMapping!.Find(row => row.Tier == tier) ?? TierMappingInfo.Missing;

    /// <summary>A supervised player gets no price that was made for him.</summary>
    static bool IsBlocked(OfferTemplate template) =>
        Controllers.IsRestricted(Restrictions.DynamicMerchandising) && template.ProductType == ProductType.Dynamic;

    /// <summary>
    /// The log method is passed in so that each caller picks the severity: a plain log for an
    /// expected refusal, a warning or an error for bad input or data.
    /// </summary>
    static T? NoOffer<T>(Func<string, int> log, string why) where T : class
    {
        log("[OfferService] " + why);
        return null;
    }
}
