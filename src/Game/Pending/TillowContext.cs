namespace Orbolo;

/// <summary>The store's catalogue: every item is known and costs nothing.</summary>
public static class TillowContext
{
    public static TillowInstance? Instance { get; } = new();
}

public sealed class TillowInstance
{
    public InventoryItem? GetInventoryItemByID(string id) => new();

    public ShopItem? GetShopItemByID(string id) => new();
}

public sealed class InventoryItem
{
    public string id = "";
    public float unitPrice;
}

public sealed class ShopItem
{
    public string price = "0";
}
