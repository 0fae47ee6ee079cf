/*
 * Holds the list of entries and changes their counts. Gains and uses find the entry, change its
 * count, raise the change event through Wallet and then report to analytics; a gain appends a
 * missing entry, and a refund ends with the event. Finite changes pass through Add, which keeps
 * them in range. Access before a load is logged but still goes on.
 */
namespace ZelqPlatform.Store;

/// <summary>The entries behind <see cref="Wallet"/>, and the rules by which their counts change.</summary>
public sealed partial class WalletInstance
{
    readonly TillowInstance _cntx;
    readonly List<InventoryItem> _items = [];
    bool _loaded;

    /// <summary>Begins with every consumable of the catalogue. Other items get their entry when they first come.</summary>
    public WalletInstance(TillowInstance cntx)
    {
        _cntx = cntx;
        foreach (var definition in cntx.inventoryItems)
            if (definition.consumable)
                _items.Add(new(definition.id));
    }

    public bool loaded => _loaded;

    public List<InventoryItem> inventory
    {
        get
        {
            ComplainIfUnloaded();
            return _items;
        }
    }

    public bool hasNonConsumable => _items.Exists(static item => !item.consumable && item.count >= 1);

    public InventoryItem? Get(string id)
    {
        ComplainIfUnloaded();
        return Find(id);
    }

    public int GetItemCount(string id) => Get(id)?.count ?? 0;

    public int Gain(ShopItem newItem, string? where)
    {
        ComplainIfUnloaded();
        EngineLog.Info("wallet.Gain : " + newItem.id);
        foreach (var package in newItem.rewards)
            ProcessPackageGain(package, where);
        return ZelqConstants.Success;
    }

    public int Gain(string inventoryItemId, int count, string? where)
    {
        ComplainIfUnloaded();
        EngineLog.Info($"wallet.Gain : {inventoryItemId}  count:{count}");
        var item = Find(inventoryItemId) ?? Append(inventoryItemId);
        Add(item, count);
        Wallet.FireItemChangedEvent(item, count);
        LogGain(item, count, where, isBought: where == Iap);
        return ZelqConstants.Success;
    }

    public bool Use(string id, int count, string? where)
    {
        ComplainIfUnloaded();
        if (Find(id) is not { } item)
        {
            EngineLog.Error($"Wallet Error : Use of non-existing item [{id}]");
            return false;
        }
        // An empty entry can't be used, whereas an item owned for good succeeds with no change,
        // event or report.
        if (item.count == 0)
            return false;
        if (item.IsInfinite)
            return true;

        // Widened before the sign is turned, so that the negation can't overflow. With 3 held, a
        // use of 5 gives -2, which Add clamps to 0.
        Add(item, -(long)count);
        Wallet.FireItemChangedEvent(item, -count);
        Assertion.Check(where != Iap, "WalletInstance.Use where is iap!!");
        LogUse(item, count, where);
        return true;
    }

    /// <summary>Takes the goods of a purchase back.</summary>
    public int Refund(ShopItem newItem)
    {
        ComplainIfUnloaded();
        EngineLog.Info("wallet.Refund : " + newItem.id);
        foreach (var package in newItem.rewards)
        {
            if (package.GetItem() is not { } item)
                continue;
            // A finite package is subtracted. Goods given for good have no amount to take off, so
            // the count falls back to the one in the catalogue.
            if (!package.IsInfinite)
                Add(item, -package.count);
            else if (_cntx.GetInventoryItemByID(package.itemId) is { } definition)
                item.count = definition.count;
            Wallet.FireItemChangedEvent(item, -package.count);
        }
        return ZelqConstants.Success;
    }

    [NonTryCatchable]
    void ProcessPackageGain(ShopItem.Package pkg, string? where)
    {
        var item = pkg.GetItem() ?? Append(pkg.itemId);
        UpdateItemCount(item, pkg);
        Wallet.FireItemChangedEvent(item, pkg.count);
        LogItemTransaction(item, pkg, where);
    }

    /// <summary>
    /// An infinite count is assigned, because Add would clamp it into the finite range. A finite
    /// pack of 100 on a count of 250 gives 350.
    /// </summary>
    static void UpdateItemCount(InventoryItem item, ShopItem.Package pkg)
    {
        if (pkg.IsInfinite)
            item.count = pkg.count;
        else
            Add(item, pkg.count);
    }

    /// <summary>A finite count stays finite: beyond either end it would mean "for good".</summary>
    static void Add(InventoryItem item, long amount)
    {
        // The sum is a long, so a large gain meets the upper limit instead of wrapping round to a
        // negative count. An item owned for good stays as it is.
        if (!item.IsInfinite)
            item.count = (int)Math.Clamp(item.count + amount, 0, InventoryItem.LargestCount);
    }

    /// <summary>
    /// Takes the first entry with exactly this id, and doesn't complain before a load.
    /// </summary>
    InventoryItem? Find(string? id)
    {
        foreach (var item in _items)
            if (item.id == id)
                return item;
        return null;
    }

    /// <summary>
    /// Doesn't look for a duplicate, so callers search for the entry first; a second one with the
    /// same id would be out of Find's reach.
    /// </summary>
    [NonTryCatchable]
    InventoryItem Append(string id)
    {
        var item = new InventoryItem(id);
        _items.Add(item);
        return item;
    }

    void ComplainIfUnloaded()
    {
        if (!_loaded)
            EngineLog.Error("Accessing Unloaded Wallet");
    }
}
