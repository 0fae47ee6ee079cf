namespace Orbolo;

/// <summary>The player's stock. It begins empty, and is empty again after the next start.</summary>
public static class Wallet
{
    static readonly Dictionary<string, int> counts = [];

    /// <summary>What has changed, and how much of it there is now.</summary>
    public static event Action<InventoryItem, int>? itemChangedCallback;

    public static int GetItemCount(string itemId) => counts.GetValueOrDefault(itemId);

    public static int Gain(string itemId, int count, string? where = null)
    {
        Change(itemId, count);
        return ZelqConstants.Success;
    }

    public static bool Use(string itemId, int count, string? where = null)
    {
        if (GetItemCount(itemId) < count)
            return false;
        Change(itemId, -count);
        return true;
    }

    public static bool Save(bool ignorePrefsSave = false) => true;

    static void Change(string itemId, int by)
    {
        counts[itemId] = GetItemCount(itemId) + by;
        itemChangedCallback?.Invoke(new() { id = itemId }, counts[itemId]);
    }
}
