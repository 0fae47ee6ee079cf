namespace ZelqPlatform.Store;

/// <summary>
/// What the player owns: coins, boosters, event items and what he bought for good.
/// Gains, uses and refunds never save; who changes something calls <see cref="Save"/>.
/// </summary>
public static class Wallet
{
    static WalletInstance? _current;

    /// <summary>Gets the entry and the amount of the change: negative for a use, the stored count for a load.</summary>
    public static event Action<InventoryItem, int>? itemChangedCallback;

    public static event Action? loadingDoneCallback;

    /// <summary>The wallet that is replaced is saved first.</summary>
    public static WalletInstance? current
    {
        get
        {
            if (_current is null)
                EngineLog.Error("Wallet.current is null");
            return _current;
        }
        set
        {
            if (_current is { loaded: true })
                _current.Save();
            _current = value;
        }
    }

    /// <summary>The live entries.</summary>
    public static List<InventoryItem>? inventory => current?.inventory;

    public static bool hasNonConsumable => current?.hasNonConsumable ?? false;

    public static bool IsValid() => _current is { loaded: true };

    public static InventoryItem? Get(string id) => current?.Get(id);

    public static int GetItemCount(string id) => current?.GetItemCount(id) ?? 0;

    /// <param name="where">Names the source in the analytics.</param>
    public static int Gain(ShopItem newItem, string? where = null) => current?.Gain(newItem, where) ?? ZelqConstants.Success;

    /// <inheritdoc cref="Gain(ShopItem, string?)"/>
    public static int Gain(string inventoryItemId, int count, string? where = null) =>
        current?.Gain(inventoryItemId, count, where) ?? ZelqConstants.Success;

    /// <summary>Too few are spent down to 0, and that succeeds: look at the count first.</summary>
    public static bool Use(string id, int count = 1, string? where = null) => current?.Use(id, count, where) ?? false;

    public static int Refund(ShopItem newItem) => current?.Refund(newItem) ?? ZelqConstants.Success;

    /// <param name="ignorePrefsSave">For a caller that writes more and then saves the preferences itself.</param>
    public static bool Save(bool ignorePrefsSave = false) => current?.Save(ignorePrefsSave) ?? false;

    public static bool LoadFromJson(string json, bool ignoreChangedEvent = false) =>
        current?.LoadFromJson(json, ignoreChangedEvent) ?? false;

    public static string? ToJson() => current?.ToJson();

    public static int MigrationFromBalanceToInventory(string inventoryItemId) =>
        current?.MigrationFromBalanceToInventory(inventoryItemId) ?? ZelqConstants.Success;

    public static int FireItemChangedEvent(InventoryItem item, int count)
    {
        if (_current is not null)
            itemChangedCallback?.Invoke(item, count);
        return ZelqConstants.Success;
    }

    public static int FireLoadingDoneEvent()
    {
        if (_current is not null)
            loadingDoneCallback?.Invoke();
        return ZelqConstants.Success;
    }
}
