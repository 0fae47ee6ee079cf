using Newtonsoft.Json;

namespace Orbolo;

/// <summary>The products that were bought, in the order of their first purchase.</summary>
public sealed class FirstPurchaseUserData
{
    /// <summary>In the preferences and in the cloud.</summary>
    public const string Key = "first_purchase";

    public List<string>? userPurchaseData = [];

    [JsonIgnore]
    public bool HasData => userPurchaseData is { Count: > 0 };

    static FirstPurchaseUserData Empty => new();

    [FailureValue(Member = nameof(Empty))]
    public static FirstPurchaseUserData Load()
    {
        ZelqLogger.Log("FirstPurchaseManager.Load");
        if (Preferences.GetText(Key) is not { Length: > 0 } json)
            return Empty;
        var data = JsonWrapper.Deserialize<FirstPurchaseUserData>(json);
        DebugWrapper.CheckAssert(data is not null, static () => "FirstPurchase Data is null");
        return data ?? Empty;
    }

    public ZelqResult Save(string productId)
    {
        ZelqLogger.Log($"FirstPurchaseManager.Save({productId})");
        RegisterPurchaseData(productId);
        return Write();
    }

    public ZelqResult Save()
    {
        ZelqLogger.Log("FirstPurchaseManager.Save");
        return Write();
    }

    public ZelqResult RegisterPurchaseData(string productId)
    {
        ZelqLogger.Log($"FirstPurchaseManager.RegisterPurchaseData({productId})");
        if (userPurchaseData?.Contains(productId) == false)
            userPurchaseData.Add(productId);
        return ZelqResult.Success;
    }

    public bool ExistProductId(string productId)
    {
        ZelqLogger.Log($"FirstPurchaseManager.ExistProductId({productId})");
        return userPurchaseData?.Contains(productId) == true;
    }

    ZelqResult Write()
    {
        Preferences.SetText(Key, JsonWrapper.Serialize(this));
        SorvanicWrapper.UploadClientData(Key);
        return ZelqResult.Success;
    }
}
