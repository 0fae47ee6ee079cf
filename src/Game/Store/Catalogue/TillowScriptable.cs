namespace ZelqPlatform.Store;

/// <summary>The table "TillowScriptable": all that can be owned, and all that can be bought.</summary>
public sealed class TillowScriptable
{
    public const string AssetName = "TillowScriptable";

    public InventoryItem[] inventoryItems = [];
    public ShopItem[] shopItems = [];
}

/// <summary>Where other packages find the store's context.</summary>
public sealed class TillowContext : Component
{
    public InventoryItem[] inventoryItems = [];
    public ShopItem[] shopItems = [];

    public static TillowInstance? Instance => TillowInstance.Instance;
}
