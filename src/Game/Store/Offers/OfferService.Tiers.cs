/*
 * Turns the player's tiers into the shop item that sets the price and the reward that is granted,
 * and tells when either is news to him. GetOfferIdentifiers takes the session's tiers, or for a
 * timed sale the locked ones, raises the reward tier where the template allows it, and lets
 * FindRow look up each id. The status methods compare the tiers with the player's records and
 * overwrite those records as they answer, so asking has an effect. The locks and records change
 * only in memory here; saving the profile is left to other code.
 */
namespace ZelqModule.DynamicMonetization;

// From the player's tiers to a shop item and a reward.
public sealed partial class OfferService
{
    /// <summary>The highest tier at which the three deals of a package begin.</summary>
    public const int MaxPackageStartTier = 3;

    /// <summary>The tier that one purchase of this price reaches.</summary>
    [FailureValue(1)]
    public int CalculateTierByPrice(float price) =>
        repository.Settings?.PlayerTierRanges?.OrderByDescending(static range => range.MinPurchase)
            .FirstOrDefault(range => price >= range.MinPurchase)?.Tier ?? 1;

    /// <summary>A sale keeps the tiers with which it was first priced until it ends.</summary>
    [NonTryCatchable]
    public (int tier, int valueUpTier) GetLockedTierForTimedProduct(OfferTemplate template)
    {
        var locks = Player.LockedOfferTiers;
        // A lock is renewed only after its end has passed; at the very moment of the end it still
        // counts.
        if (!locks.TryGetValue(template.ProductId, out var locked) || Now > locked.OfferEndTime)
            UpdateOfferTierRecord(template);
        // Without an end date no lock is written, and if there was none before, the session's
        // tiers serve.
        return locks.TryGetValue(template.ProductId, out locked) ? (locked.Tier, locked.ValueUpTier) : (sessionTier, sessionValueUpTier);
    }

    /// <summary>
    /// Overwrites any lock that is there, so call it only when the old one may go.
    /// GetLockedTierForTimedProduct checks that first.
    /// </summary>
    public int UpdateOfferTierRecord(OfferTemplate template)
    {
        if (CalculateExpirationDate(template) is { } end)
            Player.LockedOfferTiers[template.ProductId] = new(end, sessionTier, sessionValueUpTier);
        return ZelqConstants.Success;
    }

    /// <returns>The tiers are those of the rows that were found. Null for a product without any price.</returns>
    public (string? shopId, string? rewardId, int priceTier, int rewardTier)? GetOfferIdentifiers(OfferTemplate template)
    {
        // Tier 0 here means that tiers play no part. A missing price is told by null instead.
        if (template.ProductType == ProductType.Static)
            return (template.ShopId, template.RewardId, 0, 0);

        var (priceTier, valueUpTier) =
            template.DurationType == DurationType.Always ? (sessionTier, sessionValueUpTier) : GetLockedTierForTimedProduct(template);
        // With price tier 2, a value-up tier of 1, ValueUpFailStreak 3 and 7 lost levels, the
        // reward tier is 2 + 1 + 7 / 3 = 5. The streak is read live and isn't locked, so the
        // reward can change during a sale whose price stays.
        var rewardTier = priceTier;
        if (template.ApplyValueUpTier)
            rewardTier += valueUpTier + (template.Trigger is { ValueUpFailStreak: >= 1 and var fails }
                ? Math.Max(0, Player.FailStreak / fails)
                : 0);

        var price = FindRow(template, priceTier, static row => row.ShopId);
        // FindRow skips rows of tier 0, so this can only be its Missing row: no price at any tier,
        // and nothing to sell.
        if (price.Tier == 0)
        {
            ZelqLogger.LogError($"[OfferService] ProductId '{template.ProductId}'에 유효한 TierMappingInfo가 없습니다.");
            return null;
        }
        if (price.Tier > priceTier)
            ZelqLogger.LogWarning(
                $"[OfferService] Player tier '<b>{priceTier}</b>' for product '<b>{template.ProductId}</b>' has no direct or "
                    + "lower mapping. "
                + $"Falling back to lowest available tier '<b>{price.Tier}</b>'.");

        // Looked up apart from the price, so the two ids may come from different rows. Unlike a
        // missing price, a missing reward doesn't stop the offer: it goes on with a null id and
        // tier 0.
        var reward = FindRow(template, rewardTier, static row => row.RewardId);
        if (reward.Tier == 0 || reward.Tier > rewardTier)
            ZelqLogger.LogWarning(
                $"[OfferService] Player reward tier '<b>{rewardTier}</b>' for product '<b>{template.ProductId}</b>' has no "
                    + "direct or lower mapping."
                + $" Falling back to lowest available reward tier '<b>{reward.Tier}</b>'.");
        return (price.ShopId, reward.RewardId, price.Tier, reward.Tier);
    }

    [NonTryCatchable]
    public string? GetShopIdByTier(OfferTemplate template, int tier) => FindRow(template, tier, static row => row.ShopId).ShopId;

    /// <summary>
    /// User tier 5 is cut to 3 and sells tiers 3, 4 and 5. User tier 2 with a value-up tier of 4
    /// sells 2, 3 and 4 but grants 3, 4 and 5, as 2 + 4 is cut to 3. From user tier 3 on, the
    /// value-up tier therefore adds nothing.
    /// </summary>
    [NonTryCatchable]
    public (List<int> PriceTiers, List<int> RewardTiers) DeterminePackageTiers(OfferTemplate template, int userTier, int valueUpTier)
    {
        Assertion.Check(userTier > 0,
            $"[OfferService] DeterminePackageTiers: userTier는 0보다 커야 합니다 (현재 값: {userTier}). 패키지 번들의 티어 계산에 문제가 있을 수 있습니다.");
        var price = Math.Clamp(userTier, 1, MaxPackageStartTier);
        var reward = valueUpTier >= 1 && template.ApplyValueUpTier ? Math.Min(price + valueUpTier, MaxPackageStartTier) : price;
        return ([price, price + 1, price + 2], [reward, reward + 1, reward + 2]);
    }

    /// <summary>Whether an offer that is always on sale has become cheaper.</summary>
    [NonTryCatchable]
    public OfferTierStatus GetTierDownStatus(OfferTemplate template, int priceTier)
    {
        if (template.ProductType == ProductType.Static || template.DurationType != DurationType.Always)
            return OfferTierStatus.None;
        // The cast to a nullable makes Max give null for an empty list, where it would otherwise
        // throw. The top is then 0, and the next check answers None.
        var top = template.PriceTierMapping?.Max(static row => (int?)row.Tier) ?? 0;
        // Nothing dearer lies above the top tier, so a price there can't count as lowered. The
        // same goes for a player who had taken no step down when the session began.
        if (priceTier >= top || sessionTierDownCount == 0)
            return OfferTierStatus.None;
        // Compares the list prices of the two tiers and not their numbers, because FindRow may
        // give both the same row.
        return UpdateAndGetOfferTierStatus(
            template.ProductId, Player.OfferTierDownRecords, priceTier, (now, last) => IsCheaper(now, last, template));
    }

    /// <summary>Whether an offer holds more than its price would bring.</summary>
    [NonTryCatchable]
    public OfferTierStatus GetValueUpStatus(OfferTemplate template, int priceTier, int rewardTier) =>
        priceTier + sessionTierDownCount >= rewardTier
            ? OfferTierStatus.None
            : UpdateAndGetOfferTierStatus(template.ProductId, Player.OfferValueUpRecords, rewardTier, static (now, last) => last < now);

    /// <param name="shouldShowEffect">Gets the tier of now and that of the last time.</param>
    [NonTryCatchable]
    public static OfferTierStatus UpdateAndGetOfferTierStatus(
        string productId, Dictionary<string, OfferTierStatusRecord> records, int currentTier, Func<int, int, bool> shouldShowEffect)
    {
        // News are a product without a record, a mark that NotifyOfferShown hasn't cleared yet, or
        // a change that the caller's rule accepts. If the reward tier was 3 and is now 4, the
        // answer is Notify at every call until the popup is reported, then Active.
        var isNews = !records.TryGetValue(productId, out var record) || record.ShowEffect
            || shouldShowEffect(currentTier, record.LastShownTier);
        // The tier is stored at every call, so the next comparison is with the last one asked
        // about, even when it moved the other way.
        records[productId] = new(isNews, currentTier);
        return isNews ? OfferTierStatus.Notify : OfferTierStatus.Active;
    }

    public bool IsCheaper(int current, int last, OfferTemplate template) =>
        ListPriceOf(GetShopItemProvider(GetShopIdByTier(template, current))) < ListPriceOf(
            GetShopItemProvider(GetShopIdByTier(template, last)));

    /// <summary>As the player reads it.</summary>
    public string? GetPrice(string shopId) => GetShopItemProvider(shopId)?.GetPriceString();

    /// <summary>The highest row up to the tier that has the id; else the lowest that has it.</summary>
    [NonTryCatchable]
    static TierMappingInfo FindRow(OfferTemplate template, int tier, Func<TierMappingInfo, string?> idOf)
    {
        // Rows without the wanted id are passed over, and a null mapping counts as empty.
        var rows = template.PriceTierMapping?.FindAll(row => row.Tier != 0 && !string.IsNullOrEmpty(idOf(row))) ?? [];
        // With rows at 2, 3 and 5, tier 4 finds row 3, and tier 1 finds row 2 because none lies at
        // or below it.
        return rows.Where(row => row.Tier <= tier).MaxBy(static row => row.Tier) ?? rows.MinBy(static row => row.Tier)
            ?? TierMappingInfo.Missing;
    }

    /// <summary>
    /// An unknown item and one without a list price both count as 0 in the comparison.
    /// </summary>
    static float ListPriceOf(ShopItem? item) => item is not null && item.TryGetListPrice(out var price) ? price : 0;
}
