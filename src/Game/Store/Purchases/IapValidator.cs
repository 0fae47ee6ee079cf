/*
 * Decides whether the purchase service may start, buy or restore, and throws at the first
 * condition that doesn't hold. Each Validate method runs its guards in a fixed order, beginning
 * with the network, so the exception names only the first failure. The class keeps no state: it
 * reads that of IAPHelper and the shop items of TillowInstance at the moment of the call.
 */
using Orbolo.Device.Purchasing;

namespace ZelqPlatform.Store;

/// <summary>The guards of the purchase service. One that fails throws an exception whose message names the <see cref="Reason"/>.</summary>
public static class IapValidator
{
    public static bool IsInitialized() => IAPHelper.InitState == InitStateType.Initialized;

    public static bool IsStoreTypeWhichCanRestore() =>
        ApplicationUtil.IsGoogleStore || ApplicationUtil.IsAppleStore || ApplicationUtil.IsWindowsStore;

    public static bool IsValidProductId(string productId)
    {
        Assertion.Check(!string.IsNullOrEmpty(productId), "IapValidator.IsValidProductId productId instance is null or empty");
        return TillowInstance.Instance!.GetShopItemByProductID(productId) is not null;
    }

    public static bool IsValidShopItemId(string id)
    {
        Assertion.Check(!string.IsNullOrEmpty(id), "IapValidator.IsValidShopItemId id instance is null or empty");
        return TillowInstance.Instance!.GetShopItemByID(id) is not null;
    }

    [NonTryCatchable]
    public static void ValidateInternetReachability() => RequireOrWarn(Reachability.IsOnline, Reason.NetworkNotReachable);

    /// <summary>
    /// Has to run before IAPHelper sets InitState to Initializing, or the last guard would refuse
    /// the very start that it is checking. After a reported failure InitState is None again, and
    /// these guards let a new start through.
    /// </summary>
    [NonTryCatchable]
    public static void ValidateInitialization()
    {
        ValidateInternetReachability();
        RequireOrWarn(!IsInitialized(), Reason.AlreadyInitialized);
        RequireOrWarn(IAPHelper.InitState != InitStateType.Initializing, Reason.AlreadyOnProcess);
    }

    [NonTryCatchable]
    public static void ValidatePurchase(string productId, StoreController? controller)
    {
        ValidateInternetReachability();
        Require(IsInitialized(), Reason.Uninitialized);
        Require(!IAPHelper.IsPurchasing, Reason.AlreadyOnProcess);
        // Must come before the next line, which takes the id of the found item without a null
        // check.
        Require(IsValidProductId(productId), Reason.InvalidProductId);
        var id = TillowInstance.Instance!.GetShopItemByProductID(productId)!.id;
        Require(IsValidShopItemId(id), Reason.InvalidId);
        // A dummy purchase needs no controller, so the lookup is skipped. Otherwise a null
        // controller and an id that the shop doesn't know both end as NullProduct.
        Require(IAPHelper.IsDummyIAP || controller?.WithId(id) is not null, Reason.NullProduct);
    }

    [NonTryCatchable]
    public static void ValidateRestore()
    {
        ValidateInternetReachability();
        RequireOrWarn(IsInitialized(), Reason.Uninitialized);
        RequireOrWarn(IsStoreTypeWhichCanRestore(), Reason.UnsupportedStoreType);
    }

    /// <summary>
    /// Despite its name this also throws; the warning is only logged before that.
    /// </summary>
    [NonTryCatchable]
    static void RequireOrWarn(bool condition, Reason otherwise)
    {
        if (!condition)
            ZelqLogger.LogWarning(otherwise.ToString());
        Require(condition, otherwise);
    }

    [NonTryCatchable]
    static void Require(bool condition, Reason otherwise)
    {
        if (!condition)
            throw new CustomStoreException(otherwise);
    }
}
