using System.Globalization;

namespace Orbolo;

/// <summary>What an offer is worth against its price, for the badges that say so.</summary>
public static class OfferValue
{
    public const int MinutesPerDay = 1440;

    /// <summary>Nobody plays all day: of an endless booster only so many minutes a day count.</summary>
    public const int CountedMinutesPerDay = 100;

    public static decimal CountedMinutes(int minutes) => Math.Min(CountedMinutesPerDay, minutes) * (1m + (minutes - 1) / MinutesPerDay);

    public static decimal ValueOf(IEnumerable<RewardInfo>? rewards) =>
        rewards?.Sum(static reward => ItemValue(reward.ItemId, reward.IsInfinity ? CountedMinutes(reward.Count) : reward.Count)) ?? 0;

    public static decimal ItemValue(string itemId, decimal count)
    {
        if (TillowInstance.Instance?.GetInventoryItemByID(itemId) is { } item)
            return (decimal)item.unitPrice * count;
        DebugWrapper.LogWarning("[OfferValue] 단가표에 없는 아이템: " + itemId);
        return 0;
    }

    /// <returns>0 when it isn't known.</returns>
    public static decimal PriceOf(string? shopId) =>
        !string.IsNullOrEmpty(shopId)
        && decimal.TryParse(
            TillowInstance.Instance?.GetShopItemByID(shopId)?.price, NumberStyles.Number, CultureInfo.InvariantCulture, out var price)
            ? price
            : 0;

    /// <summary>The worth in percent of the price.</summary>
    public static int EfficiencyPercent(decimal value, decimal price) =>
        value > 0 && price > 0 ? Floor((value - price) / price * 100) + 100 : 0;

    /// <summary>The percent of the worth that isn't paid for.</summary>
    public static int SalePercent(decimal value, decimal price) => value > 0 && price > 0 ? Floor((1 - price / value) * 100) : 0;

    public static int Floor(decimal percent) => (int)decimal.Floor(percent);
}
