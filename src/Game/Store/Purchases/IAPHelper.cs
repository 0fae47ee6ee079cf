using System.Globalization;
using Orbolo.Device.Purchasing;

namespace ZelqPlatform.Store;

/// <summary>The one purchase service, over the platform's shop. The game reaches it through <see cref="Tillow"/>.</summary>
public sealed partial class IAPHelper : SingletonComponent<IAPHelper>, IStoreListener
{
    /// <summary>While this is the recover point, a return to the game is a return from the shop's own screens.</summary>
    public const string RecoverPoint = "tillow";

    const ANALYTICS_TYPE StoreAnalyticsType = ANALYTICS_TYPE.QUILLON | ANALYTICS_TYPE.FIREBASE;

    static InitializationOutput? _latestInitializationOutput;

    StoreController? storeController;

    /// <summary>The shop has one set of extensions for all stores.</summary>
    StoreExtensions? storeExtension;

    /// <summary>Introductory prices, by the platform's product id.</summary>
    Dictionary<string, string> intro_dict = [];

    public static InitStateType InitState { get; private set; }

    /// <summary>Purchases succeed without a shop, and for nothing.</summary>
    public static bool IsDummyIAP => DeviceInfo.IsEditor || ApplicationUtil.HasNotStore || Profile.IsDummyIAP;

    static TillowInstance Catalogue => TillowInstance.Instance!;

    [SkipExecTimeCheck]
    public async Task<InitializationOutput> Initialize()
    {
        try
        {
            await StandInShop.InitializeServices("production");
            IapValidator.ValidateInitialization();
            InitState = InitStateType.Initializing;
            StandInShop.Initialize(this, Catalogue.shopItems.Select(ToProduct));
            await IapUtils.WaitUntil(static () => InitState != InitStateType.Initializing);
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            if (exception is not CustomStoreException)
                ZelqLogger.LogError(exception);
            _latestInitializationOutput = new() { reason = IapUtils.Str2Reason(exception.Message) };
        }
        return _latestInitializationOutput!;
    }

    public void OnInitialized(StoreController controller, StoreExtensions extensions)
    {
        ZelqLogger.Log("IAPHelper.OnInitialized::");
        storeController = controller;
        storeExtension = extensions;
        extensions.RegisterPurchaseDeferredListener(OnDeferred);
        intro_dict = extensions.GetIntroductoryPriceDictionary();
        _latestInitializationOutput = new() { ok = true };
        InitState = InitStateType.Initialized;
        Report("IAPHelper_Initialized", Constants.SUCCESS);
    }

    /// <summary>A later start may try again.</summary>
    public void OnInitializeFailed(InitializationFailureReason reason, string message)
    {
        ZelqLogger.LogWarning($"IAPHelper.OnInitializeFailed::reason : {reason} / message : {message}");
        _latestInitializationOutput = new() { reason = IapUtils.Str2Reason(reason.ToString()), detailReason = message };
        InitState = InitStateType.None;
    }

    /// <summary>The form of older shops. It only reports.</summary>
    public void OnInitializeFailed(InitializationFailureReason reason)
    {
        ZelqLogger.LogWarning($"IAPHelper.OnInitializeFailed::reason : {reason}");
        Report("IAPHelper_Initialized", Constants.FAIL, reason.ToString());
    }

    public void OnPromotionalPurchase(Product product) =>
        ZelqLogger.Log("IAPHelper.OnPromotionalPurchase - Attempted promotional purchase: " + product.Id);

    /// <summary>Somebody else has to agree first. The purchase itself comes later.</summary>
    public void OnDeferred(Product product) => ZelqLogger.Log("IAPHelper.OnDeferred - Purchase deferred : " + product.Id);

    static Product ToProduct(ShopItem item)
    {
        decimal.TryParse(item.price, NumberStyles.Any, CultureInfo.InvariantCulture, out var price);
        return new(item.id, IapUtils.GetIapStoreName() is "" ? item.id : item.GetProductID(), item.productType, item.name, price);
    }

    static void Report(string eventName, params object[] values) => AnalyticsHelper.LogEvent(eventName, StoreAnalyticsType, values);
}
