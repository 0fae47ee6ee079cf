namespace Orbolo;

/// <summary>The player's stock. It begins empty and is kept with the preferences.</summary>
public static class Wallet
{
    /// <summary>What has changed, and how much of it there is now.</summary>
    public static event Action<InventoryItem, int>? itemChangedCallback;

    public static int GetItemCount(string itemId) => Preferences.GetInt(Key(itemId));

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

    public static bool Save(bool ignorePrefsSave = false)
    {
        if (!ignorePrefsSave)
            Preferences.Save();
        return true;
    }

    static string Key(string itemId) => $"Wallet.{itemId}";

    static void Change(string itemId, int by)
    {
        var count = GetItemCount(itemId) + by;
        Preferences.SetInt(Key(itemId), count);
        itemChangedCallback?.Invoke(new() { id = itemId }, count);
    }
}
