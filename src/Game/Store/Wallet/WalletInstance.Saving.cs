/*
 * Turns the wallet's entries into text for the preferences and back. Load decrypts the stored text
 * or takes it as plain JSON, then loadInternal sets the counts and raises the events; LoadFromJson
 * joins at that step with its caller's text. Save goes the other way through ToJson and works only
 * after one of the two loads.
 */
using System.Globalization;

namespace ZelqPlatform.Store;

// The stored form is one JSON array of ids and counts in turn, ["coin",250,"adfree",1], encrypted for this device.
public sealed partial class WalletInstance
{
    const string InventoryKey = "wallet_inventory";

    /// <summary>Keeps a stored wallet that couldn't be read, so that support can still rescue it.</summary>
    internal const string UnreadableKey = "wallet_inventory_unreadable";

    /// <summary>The coins of an earlier wallet that had nothing else.</summary>
    const string BalanceKey = "wallet_balance";

    public bool Load()
    {
        // Set before the counts are read, so that a handler of the change events can use the
        // wallet without the complaint about an unloaded one.
        _loaded = true;
        var stored = Preferences.GetText(InventoryKey);
        var json = StoreCryptoUtility.Decrypt(stored);
        // Encrypt hands the text back as it is on a device without a key, so a stored text that
        // begins with '[' is accepted as plain JSON.
        if (string.IsNullOrEmpty(json))
            json = stored.TrimStart().StartsWith('[') ? stored : null;
        if (json is null)
            ZelqLogger.LogWarning("Data is corrupted or encrypted with a different key. Resetting inventory.");

        var values = json?.arrayListFromJson();
        var isWhole = loadInternal(values ?? []) == ZelqConstants.Success && values is not null;
        // Copies the unreadable text before a later Save overwrites it. An empty store has nothing
        // to rescue.
        if (!isWhole && stored.Length > 0)
            Preferences.SetText(UnreadableKey, stored);
        return _loaded;
    }

    /// <summary>Entries that the text doesn't mention keep their counts.</summary>
    public bool LoadFromJson(string json, bool ignoreChangedEvent = false)
    {
        _loaded = true;
        loadInternal(json.arrayListFromJson(), ignoreChangedEvent);
        return _loaded;
    }

    public bool Save(bool ignorePrefsSave = false)
    {
        // A wallet that was never loaded has only its starting entries, and saving those would
        // overwrite the stored ones.
        if (!_loaded)
        {
            EngineLog.Error("Can't Save non initialized Wallet");
            return false;
        }

        var json = ToJson();
        var encrypted = StoreCryptoUtility.Encrypt(json);
        if (string.IsNullOrEmpty(encrypted))
        {
            ZelqLogger.LogWarning("WalletInstance.Save: Encryption failed. Saving as plain text as fallback.");
            encrypted = json;
        }
        Preferences.SetText(InventoryKey, encrypted);
        if (!ignorePrefsSave)
            Preferences.Save();
        return true;
    }

    public string ToJson()
    {
        ComplainIfUnloaded();
        return Json.Default.Write(_items.SelectMany(static item => new object[] { item.id, item.count }));
    }

    public int MigrationFromBalanceToInventory(string inventoryItemId)
    {
        var item = Find(inventoryItemId);
        Assertion.Check(
            item is not null, "MigrationFromBalanceToInventory : you must prepare Inventory Item at Context _ Id : " + inventoryItemId);
        if (item is null)
            return ZelqConstants.Fail;
        // The old balance goes only into an empty entry: with 300 stored, a count of 0 becomes
        // 300, while a count of 5 stays 5.
        if (item.count != 0)
        {
            ZelqLogger.Log("MigrationFromBalanceToInventory : inventoryItemId Already exist _ now count is : " + item.count);
            return ZelqConstants.Success;
        }

        Assertion.Check(item.consumable, "MigrationFromBalaceToInventory : plz set GameMoney's consumable to true ");
        Add(item, Preferences.GetInt(BalanceKey));
        return ZelqConstants.Success;
    }

    int loadInternal(List<object?>? newInventory, bool ignoreChangedEvent = false)
    {
        if (newInventory is null)
            EngineLog.Warning("Error loading wallet_inventory");

        // Takes an id and its count at each step: for the array shown above, i = 0 sets coin to
        // 250 and i = 2 sets adfree to 1, appending an entry if only the catalogue knows the id.
        for (var i = 0; i < newInventory?.Count; i += 2)
        {
            var id = newInventory[i] as string;
            var count = Convert.ToInt32(newInventory[i + 1], CultureInfo.InvariantCulture);
            var item = Find(id) ?? (_cntx.GetInventoryItemByID(id) is null ? null : Append(id!));
            if (item is null)
            {
                EngineLog.Warning("Wallet.Load ItemID Not Found : " + id);
                continue;
            }

            // Assigned and not added, so loading the same text twice gives the same counts, and a
            // count that means "for good" isn't clamped.
            item.count = count;
            if (!ignoreChangedEvent)
                Wallet.FireItemChangedEvent(item, count);
        }
        Wallet.FireLoadingDoneEvent();
        return ZelqConstants.Success;
    }
}
