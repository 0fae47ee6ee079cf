/*
 * Remembers product ids in a list that is loaded and stored through EventRecords under one key.
 * RegisterPurchaseData changes the list in memory, and Save writes the whole record; Save with an
 * id does both, in that order.
 */
using Newtonsoft.Json;

namespace Orbolo;

/// <summary>The products that were bought, in the order of their first purchase.</summary>
public sealed class FirstPurchaseUserData
{
    /// <summary>In the preferences and in the cloud.</summary>
    public const string Key = "first_purchase";

    /// <summary>
    /// A null in the loaded JSON can replace the empty list, so readers must allow for it.
    /// </summary>
    public List<string>? userPurchaseData = [];

    [JsonIgnore]
    public bool HasData => userPurchaseData is { Count: > 0 };

    public static FirstPurchaseUserData Load()
    {
        ZelqLogger.Log("FirstPurchaseManager.Load");
        return EventRecords.Load<FirstPurchaseUserData>(Key, emptyText: "FirstPurchase Data is null");
    }

    public ZelqResult Save(string productId)
    {
        ZelqLogger.Log($"FirstPurchaseManager.Save({productId})");
        RegisterPurchaseData(productId);
        return EventRecords.Store(this, Key, Key);
    }

    public ZelqResult Save()
    {
        ZelqLogger.Log("FirstPurchaseManager.Save");
        return EventRecords.Store(this, Key, Key);
    }

    public ZelqResult RegisterPurchaseData(string productId)
    {
        ZelqLogger.Log($"FirstPurchaseManager.RegisterPurchaseData({productId})");
        // A null list compares unequal to false, so nothing is added then; a known id keeps its
        // first place.
        if (userPurchaseData?.Contains(productId) == false)
            userPurchaseData.Add(productId);
        return ZelqResult.Success;
    }

    public bool ExistProductId(string productId)
    {
        ZelqLogger.Log($"FirstPurchaseManager.ExistProductId({productId})");
        return userPurchaseData?.Contains(productId) == true;
    }
}
