namespace Orbolo;

/// <summary>Knows which products the player has ever bought.</summary>
public sealed class FirstPurchaseManager : Singleton<FirstPurchaseManager>
{
    public const int NEW_USER_ELAPSED_HOURS = 72;

    FirstPurchaseUserData? userData;

    /// <summary>Null until <see cref="Initialize"/>.</summary>
    public FirstPurchaseUserData? UserData { get => userData; set => userData = value; }

    /// <summary>Still plays the version that he installed first.</summary>
    public bool IsNewUser => IsInstalledVersion();

    public ZelqResult Initialize()
    {
        ZelqLogger.Log("FirstPurchaseManager.Initialize");
        userData = FirstPurchaseUserData.Load();
        return ZelqResult.Success;
    }

    public bool HasFirstPurchase(string itemId) => userData?.ExistProductId(itemId) ?? false;

    public bool IsBonus(string itemId = "") => !HasFirstPurchase(itemId);

    public bool IsElapsedInstallTime(int elapsedHours) => (TimeHelper.NowUtc - Profile.InstallTime).TotalHours >= elapsedHours;

    public ZelqResult SavePurchaseItemId(string itemId)
    {
        userData!.Save(itemId);
        return ZelqResult.Success;
    }

    /// <summary>A text without a record leaves the present one.</summary>
    public ZelqResult UpdateFromServer(string data)
    {
        userData = JsonWrapper.Deserialize<FirstPurchaseUserData>(data) ?? userData ?? new();
        userData.Save();
        return ZelqResult.Success;
    }

    static bool IsInstalledVersion() => Version.Parse(Profile.InstallVersion) == Version.Parse(Profile.CurrentVersion);
}
