using Orbolo.Device.Purchasing;

namespace ZelqPlatform.Store;

/// <summary>The game's way to the purchase service. Screens buy through <see cref="PurchaseHelper"/>.</summary>
public static class Tillow
{
    /// <summary>The platform's store has given something, which is in the wallet already.</summary>
    public static event Action<ShopItem>? OnPlayGrantedRewardReceived;

    public static bool IsInitialized => IapValidator.IsInitialized();

    public static InitStateType InitState => IAPHelper.InitState;

    public static bool IsPurchasing => IAPHelper.IsPurchasing;

    public static bool IsRich => IAPHelper.IsRich;

    public static bool IsRichOver24Hours => IAPHelper.IsRichOver24Hours;

    [SkipExecTimeCheck]
    public static Task<InitializationOutput> Initialize() => IAPHelper.Instance.Initialize();

    public static bool UpdateServerPrices() => IAPHelper.Instance.UpdateServerPrices();

    [SkipExecTimeCheck]
    public static Task<PurchaseOutput> Purchase(string productId) => IAPHelper.Instance.Purchase(productId);

    [SkipExecTimeCheck]
    public static Task<RestoreOutput> Restore() => IAPHelper.Instance.Restore();

    public static SubscriptionInfo? GetSubscriptionInfoById(string id) => IAPHelper.Instance.GetSubscriptionInfoById(id);

    public static List<SubscriptionInfo> GetSubscriptionInfoList() => IAPHelper.Instance.GetSubscriptionInfoList();

    public static int DisableCashPurchase() => Forward(static helper => helper.DisableCashPurchase());

    public static int DisableShopItemByPriceID(string priceId) => Forward(helper => helper.DisableShopItemByPriceID(priceId));

    public static int Refund(string priceId) => Forward(helper => helper.Refund(priceId));

    /// <summary>Opens the game's page in the platform's store, or that of another application.</summary>
    public static int OpenStore(string? storeParam = null, bool reviewPage = false) =>
        Forward(helper => helper.OpenStore(storeParam, reviewPage));

    public static int SearchStore(string? keyword) => IAPHelper.Instance.SearchStore(keyword);

    /// <summary>There is one listener of each kind; a new one takes the place of the old.</summary>
    public static void SetOnProcessPurchasePendingConsumables(Action<Product>? listener) =>
        IAPHelper.Instance.OnProcessPurchasePendingConsumables = listener;

    public static void SetOnProcessPurchaseFail(Action<Product, Reason>? listener) => IAPHelper.Instance.OnProcessPurchaseFail = listener;

    public static void SetOnProcessPurchaseFail(Action<Product>? listener) =>
        IAPHelper.Instance.OnProcessPurchaseFail = listener is null ? null : (product, _) => listener(product);

    internal static void RaisePlayGrantedRewardReceived(ShopItem item) => OnPlayGrantedRewardReceived?.Invoke(item);

    static int Forward(Action<IAPHelper> call)
    {
        call(IAPHelper.Instance);
        return ZelqConstants.Success;
    }
}
