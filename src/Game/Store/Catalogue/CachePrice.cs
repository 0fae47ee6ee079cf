namespace Orbolo;

/// <summary>The price of a shop item as the player reads it.</summary>
public static class CachePrice
{
    public static string? GetPrice(string itemName)
    {
        var item = TillowInstance.Instance?.GetShopItemByID(itemName);
        DebugWrapper.CheckAssert(item is not null, static () => "item is null.");
        return item?.GetPriceString();
    }

    public static string GetPriceOr(string itemName, string fallback) =>
        GetPrice(itemName) is var price && IsStorePrice(price) ? price! : fallback;

    /// <summary>A store that doesn't know a product says "0".</summary>
    public static bool IsStorePrice(string? price) => !string.IsNullOrWhiteSpace(price) && price.Trim() != "0";
}
