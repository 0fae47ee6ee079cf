/*
 * Brings the store up in two stages. Initialize loads the catalogue and the wallet at once, then
 * starts InitTillow without waiting for it, so items and list prices can be read while purchases
 * are still being set up. InitTillow waits for a connection, starts the purchase service and takes
 * over its prices. The lookups search the loaded catalogue and therefore need LoadScriptable to
 * have run.
 */
namespace ZelqPlatform.Store;

/// <summary>
/// The store's context: it owns the catalogue, opens the wallet, starts the
/// purchase service, and saves when the game is left.
/// </summary>
public sealed class TillowInstance : IModuleContext, IApplicationEventListener
{
    const string LogPrefix = "zelqplatform.store :: ";

    TillowScriptable? scriptable;

    /// <summary>Null until the platform's start has come to the store.</summary>
    public static TillowInstance? Instance { get; set; }

    public InventoryItem[] inventoryItems { get => scriptable!.inventoryItems; set => scriptable!.inventoryItems = value; }

    public ShopItem[] shopItems { get => scriptable!.shopItems; set => scriptable!.shopItems = value; }

    public int callbackOrder => 0;

    public void Initialize()
    {
        ZelqLogger.Log($"{LogPrefix}{typeof(TillowContext).FullName} Initialize Start");
        OpenWallet();
        ApplicationEventHelper.AddListener(this);
        ZelqLogger.Log($"{LogPrefix}{typeof(TillowContext).FullName} Initialize End");
        InitTillow().Forget();
    }

    /// <summary>The catalogue and the wallet without the purchase service, which is all that tools and most tests need.</summary>
    [NonTryCatchable]
    public void OpenWallet()
    {
        // The order matters: lookups read the catalogue, and the InventoryItem constructor that
        // takes an id reaches it through Instance. Both are in place before the wallet loads its
        // entries.
        LoadScriptable();
        Instance = this;
        var wallet = new WalletInstance(this);
        Wallet.current = wallet;
        wallet.Load();
    }

    public int LoadScriptable()
    {
        scriptable = DataFile.Load(TillowScriptable.AssetName) is { } text ? Json.Fields.Read<TillowScriptable>(text) : null;
        Assertion.Check(scriptable is not null, "TillowScriptable리소스를 로드할 수 없습니다. Platform 가이드에 따라 생성되었는지 확인해주세요.");
        return ZelqConstants.Success;
    }

    /// <summary>Waits for the network, however long that takes.</summary>
    [SkipExecTimeCheck]
    public async Task<int> InitTillow()
    {
        await Wait.NextFrame();
        ZelqLogger.Log($"{LogPrefix}ZelqPlatform.Store.TillowInstance InitTillow Start");
        // Checks before it waits, so a device that is online goes straight on; otherwise it asks
        // again every second, even while game time is stopped.
        while (!Reachability.IsOnline)
            await Wait.UnscaledSeconds(1);
        // A null result counts as failure too, and then neither prices nor earlier purchases are
        // fetched.
        if (await Tillow.Initialize() is not { ok: true })
            return ZelqConstants.Fail;

        // ShopItem.SetServerPrice puts a price into Preferences without saving, so one Save here
        // covers them all.
        if (Tillow.UpdateServerPrices())
            Preferences.Save();
        if (ApplicationUtil.IsRuntimeGoogleStore)
            await Tillow.Restore();
        ZelqLogger.Log($"{LogPrefix}ZelqPlatform.Store.TillowInstance InitTillow End");
        return ZelqConstants.Success;
    }

    public ShopItem? GetShopItemByID(string? id)
    {
        Assertion.Check(!string.IsNullOrEmpty(id), "TillowInstance.GetShopItemByID id instance is null or empty");
        return Array.Find(shopItems, item => item.id == id);
    }

    public ShopItem? GetShopItemByProductID(string? id)
    {
        Assertion.Check(!string.IsNullOrEmpty(id), "TillowInstance.GetShopItemByProductID id instance is null or empty");
        return Array.Find(shopItems, item => item.GetProductID() == id);
    }

    public ShopItem? GetShopItemByPriceID(string? id)
    {
        Assertion.Check(!string.IsNullOrEmpty(id), "TillowInstance.GetShopItemByPriceID id instance is null or empty");
        // GetPriceID returns the product id, so this finds the same item as
        // GetShopItemByProductID.
        return Array.Find(shopItems, item => item.GetPriceID() == id);
    }

    public InventoryItem? GetInventoryItemByID(string? id)
    {
        Assertion.Check(!string.IsNullOrEmpty(id), "TillowInstance.GetInventoryItemByID id instance is null or empty");
        return Array.Find(inventoryItems, item => item.id == id);
    }

    /// <returns>Null when there is no such parent.</returns>
    public List<string>? GetChildProductIDs(string? parentProductId)
    {
        Assertion.Check(
            !string.IsNullOrEmpty(parentProductId), "TillowInstance.GetChildProductIDs parentProductId instance is null or emtpy");
        // Takes two steps because parentId holds the parent's game id, not its product id. A
        // parent without children gives an empty list, not null.
        if (GetShopItemByProductID(parentProductId) is { } parent)
            return [.. shopItems.Where(item => item.parentId == parent.id).Select(static item => item.GetProductID())];

        ZelqLogger.LogError("TillowInstance.GetChildProductIDs no shop item has the product id " + parentProductId);
        return null;
    }

    public void HandleAppPause(bool paused)
    {
        // Saves on leaving, not on return; a paused mobile app can be ended without a quit event.
        if (paused)
            SaveWallet();
    }

    public void HandleAppQuit() => SaveWallet();

    public static int SaveWallet()
    {
        if (Wallet.IsValid())
            Wallet.Save();
        return ZelqConstants.Success;
    }
}
