/*
 * Takes one awaited purchase from the first checks to its output. Purchase turns away restricted
 * or banned players; Buy then notes the item's id in _purchasingProductID, starts the shop and
 * waits until that field is empty. OnPurchaseFailed or ProcessPurchaseAsync ends the wait by
 * writing _latestPurchaseOutput and clearing the id. A delivered product is confirmed only after
 * the caller has had the rest of the frame to grant the goods.
 */
using Orbolo.Device.Purchasing;

namespace ZelqPlatform.Store;

// The purchase that the player is waiting for. Its goods are granted by who awaits it.
public sealed partial class IAPHelper
{
    public const string PurchaseBan = "IAP_BLOCK";
    const string PurchaseLog = "purchase";
    const int SecondsWithoutInterstitials = 50;

    static string? _purchasingProductID;
    /// <summary>
    /// Has to be written before the id above is cleared, because Buy may read it as soon as the
    /// wait is over.
    /// </summary>
    static PurchaseOutput? _latestPurchaseOutput;

    /// <summary>The awaited purchase, from its delivery until it is confirmed.</summary>
    Product? delivered;

    public static bool IsPurchasing => !string.IsNullOrEmpty(_purchasingProductID);

    /// <summary>Hears of every failed purchase, awaited or not.</summary>
    public Action<Product, Reason>? OnProcessPurchaseFail { get; set; }

    /// <summary>Waits as long as the shop takes. All that the caller stores in the frame of a success is saved as one step.</summary>
    /// <param name="productId">The platform's id of a shop item.</param>
    [SkipExecTimeCheck]
    public async Task<PurchaseOutput> Purchase(string productId)
    {
        ZelqLogger.Log("IAPHelper.Purchase");
        Assertion.Check(!string.IsNullOrEmpty(productId), "IAPHelper.Purchase productID instance is null or empty");
        if (Refuse(productId) is { } refusal)
            return refusal;

        Platform.SetRecoverPoint(RecoverPoint);
        AdManager.Instance?.SkipInterstitial(SecondsWithoutInterstitials);
        try
        {
            // The await keeps failures of Buy inside this try; returning the bare task would carry
            // them past the catch. Cancellation does pass on to the caller.
            return await Buy(productId);
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            ZelqLogger.Log("IAPHelper.Purchase Exception");
            return _latestPurchaseOutput = new() { reason = IapUtils.Str2Reason(exception.Message) };
        }
    }

    public void OnPurchaseFailed(Product product, PurchaseFailureReason failureReason)
    {
        ZelqLogger.Log($"IAPHelper.OnPurchaseFailed::product.definition.id: {product?.Id}, reason: {failureReason}, "
            + $"LastStoreSpecificPurchaseErrorCode: {storeExtension?.LastStoreSpecificPurchaseErrorCode}, "
            + $"LastPurchaseFailureDescription: {storeExtension?.LastPurchaseFailureDescription}");
        Assertion.Check(product is not null, "IAPHelper.OnPurchaseFailed product instance is null");

        var reason = IapUtils.Str2Reason(failureReason.ToString());
        _latestPurchaseOutput = new() { reason = reason, transactionId = product?.TransactionId ?? "" };
        _purchasingProductID = null;
        // Called after the id is cleared, so a listener already sees IsPurchasing as false.
        OnProcessPurchaseFail?.Invoke(product!, reason);
    }

    /// <returns>Null for a player who may buy.</returns>
    static PurchaseOutput? Refuse(string productId)
    {
        if (Controllers.IsRestricted(Restrictions.Purchases))
        {
            Report(PurchaseLog, nameof(Reason.AgeRestricted), productId);
            AnalyticsHelper.LogEvent("AgeSignals", "OnSupervised", nameof(Reason.AgeRestricted), productId);
            ZelqLogger.LogWarning($"Purchase blocked: User is supervised by AgeSignals. ({productId})");
            return new() { reason = Reason.AgeRestricted };
        }
        return FindPurchaseBan() is { } ban ? new() { reason = Reason.IAPBanUser, detailReason = ban.GetExpiredAtLocalString() } : null;
    }

    /// <summary>
    /// Other kinds of ban don't stop a purchase; null means that none has this reason.
    /// </summary>
    internal static BanRestriction? FindPurchaseBan() => TrovaneHelper.BanInfos.FirstOrDefault(static ban => ban.Reason == PurchaseBan);

    [NonTryCatchable]
    async Task<PurchaseOutput> Buy(string productId)
    {
        var item = Catalogue.GetShopItemByProductID(productId) ?? throw new CustomStoreException(Reason.InvalidProductId);
        Report(PurchaseLog, Constants.TRY, productId, Profile.LastStageName, item.price);
        Assertion.Check(storeController is not null, "storeController instance is null");
        IapValidator.ValidatePurchase(productId, storeController);
        // The dummy shop marks the player as a payer but returns before CountPayment, so the
        // purchase totals stay as they are.
        if (IsDummyIAP)
        {
            IsRich = true;
            return _latestPurchaseOutput = new() { ok = true, reason = Reason.Mock };
        }
        // From here on the item is the child: its id is awaited, and its price is counted. Without
        // a single child the exception becomes an output in Purchase.
        if (ApplicationUtil.IsAmazonStore && item.productType == ProductKind.Subscription)
            item = AmazonStoreSupport.GetChildShopItem(productId, null) ?? throw new CustomStoreException(Reason.Unknown);

        // Must precede the call to the shop. Dispatch compares deliveries with this id, so an
        // answer during the call would otherwise count as not awaited, and the wait below would
        // end at once.
        _purchasingProductID = item.id;
        ZelqLogger.Log("Purchase shopItem id is " + item.id);
        storeController!.InitiatePurchase(storeController.WithId(item.id)!);
        await IapUtils.WaitUntil(static () => !IsPurchasing);

        // A purchase of an earlier run may have come in between, and left its own output.
        var output = deliveredOutput ?? _latestPurchaseOutput!;
        // Not awaited, so that the caller can go on in this frame. The method opens its group of
        // preference writes before it first yields, so the payment counted below is saved with the
        // goods. After a failure nothing was delivered, and there is nothing to confirm.
        if (delivered is { } product)
            SettleAfterThisFrame(product).Forget();
        if (output is { ok: true, isPlayGrantedReward: false })
            CountPayment(item);
        return output;
    }

    [NonTryCatchable]
    static void CountPayment(ShopItem? item)
    {
        IsRich = true;
        Assertion.Check(item is not null, "shopItem instance is null");
        SetPurchasedUserProperty(item);
    }
}
