/*
 * Gives back lasting goods and subscriptions, and answers questions about subscriptions. Restore
 * merely asks the shop and waits for its answer; the purchases arrive through ProcessPurchase,
 * which passes those that are neither awaited nor consumable to HandleRestorePurchase. From there
 * the product's kind decides which of two methods compares it with the wallet and corrects what is
 * held. The two queries share AskSubscriptions, which turns a missing or dummy shop into null.
 */
using Orbolo.Device.Purchasing;
using Delivery = Orbolo.Device.Purchasing.PurchaseEvent;

namespace ZelqPlatform.Store;

// Giving back what was bought for good, and subscriptions.
public sealed partial class IAPHelper
{
    /// <summary>Asks the shop to deliver past purchases again. They are handled one by one, whatever this answers.</summary>
    [SkipExecTimeCheck]
    public async Task<RestoreOutput> Restore()
    {
        // Returned unchanged where no callback replaces it, as on the Windows store, so the reason
        // there stays Unknown.
        var restoreOutput = new RestoreOutput { reason = Reason.Unknown };
        // Starts as true, so the wait below ends at once unless a branch has a callback to wait
        // for.
        var isFinishedRestoreTransactions = true;
        try
        {
            Platform.SetRecoverPoint(RecoverPoint);
            ZelqLogger.Log("IAPHelper.Restore ValidateRestore");
            IapValidator.ValidateRestore();
            if (ApplicationUtil.IsRuntimeAppleStore || ApplicationUtil.IsRuntimeGoogleStore)
            {
                ZelqLogger.Log(ApplicationUtil.IsRuntimeAppleStore
                    ? "IAPHelper.Restore IsRuntimeAppleStore"
                    : "IAPHelper.Restore IsRuntimeGoogleStore");
                // Cleared before the call, because the callback may come during it; clearing
                // afterwards would wipe out that answer and wait forever.
                isFinishedRestoreTransactions = false;
                storeExtension!.RestoreTransactions(OnFinishRestored);
            }
            else if (ApplicationUtil.IsRuntimeWindowsStore)
            {
                ZelqLogger.Log("IAPHelper.Restore IsRuntimeWindowsStore");
                storeExtension!.RestoreTransactions();
            }

            ZelqLogger.Log("IAPHelper.Restore WaitUntil Start");
            await IapUtils.WaitUntil(() => isFinishedRestoreTransactions);
            ZelqLogger.Log("IAPHelper.Restore WaitUntil End");
            return restoreOutput;
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            var text = "IAPHelper.Restore::exception: " + exception.Message;
            if (exception is CustomStoreException)
                ZelqLogger.LogWarning(text);
            else
                ZelqLogger.Log(text);
            // The reason is read from the exception's message, so the text of a thrown exception
            // matters here. A cancellation isn't caught and reaches the caller.
            return new() { reason = IapUtils.Str2Reason(exception.Message) };
        }

        void OnFinishRestored(bool success, string? message)
        {
            ZelqLogger.Log("IAPHelper.Restore OnFinishRestoredWithMessage - message: " + message);
            ZelqLogger.Log("IAPHelper.Restore OnFinishRestored");
            // The output comes before the flag, since the waiting method returns it once the flag
            // is true.
            restoreOutput = new() { ok = success, reason = success ? Reason.None : Reason.FailRestoreTransactions };
            isFinishedRestoreTransactions = true;
        }
    }

    public SubscriptionInfo? GetSubscriptionInfoById(string id)
    {
        ZelqLogger.Log("IAPHelper.GetSubscriptionInfoById::id : " + id);
        // First throws InvalidOperationException for an unknown id, which AskSubscriptions turns
        // into null.
        return AskSubscriptions(nameof(GetSubscriptionInfoById), products => InfoOf(products.First(product => product.Id == id)));
    }

    /// <summary>Of all that are owned.</summary>
    public List<SubscriptionInfo> GetSubscriptionInfoList()
    {
        ZelqLogger.Log("IAPHelper.GetSubscriptionInfoList");
        // ToList builds the infos while AskSubscriptions still guards the call; a lazy sequence
        // would run InfoOf later, outside its try.
        return AskSubscriptions(nameof(GetSubscriptionInfoList), products =>
            products.Where(static product => product is { Kind: ProductKind.Subscription, HasReceipt: true }).Select(InfoOf).ToList())
                ?? [];
    }

    /// <summary>
    /// Catches InvalidOperationException alone, so other failures reach the caller.
    /// </summary>
    T? AskSubscriptions<T>(string operation, Func<IReadOnlyList<Product>, T> ask) where T : class
    {
        if (!IapValidator.IsInitialized())
        {
            ZelqLogger.Log($"IAPHelper.{operation} - IAPHelper.Instance hasn't initialized");
            return null;
        }

        try
        {
            return IsDummyIAP ? null : ask(storeController!.Products);
        }
        catch (InvalidOperationException exception)
        {
            ZelqLogger.Log($"IAPHelper.{operation}::exception: {exception.Message}");
            return null;
        }
    }

    /// <summary>
    /// The introductory data is looked up by the store's own id, whereas the wallet and the
    /// catalogue use product.Id. An id without an entry gives the default value.
    /// </summary>
    SubscriptionInfo InfoOf(Product product) => new(product, intro_dict.GetValueOrDefault(product.StoreSpecificId));

    [NonTryCatchable]
    void HandleRestorePurchase(Delivery purchaseEvent)
    {
        ZelqLogger.Log("IAPHelper.HandleRestorePurchase");
        Assertion.Check(purchaseEvent is not null, "IAPHelper.HandleRestorePurchase purchaseEventArgs instance is null");
        try
        {
            // Both are called for each delivery, and each returns early unless the kind is its
            // own, so at most one changes the wallet.
            RestoreNonConsumableType(purchaseEvent!);
            RestoreSubscriptionType(purchaseEvent!);
        }
        catch (Exception exception)
        {
            ZelqLogger.Log("IAPHelper.HandleRestorePurchase::Restore exception: " + exception.Message);
        }
        // Reached after a logged failure too, and needed before returning, because Dispatch then
        // answers Complete and the shop takes the delivery as done.
        Wallet.Save();
    }

    [NonTryCatchable]
    static int RestoreNonConsumableType(Delivery purchaseEvent)
    {
        if (ProductOf(purchaseEvent) is not { Kind: ProductKind.NonConsumable } product)
            return ZelqConstants.Fail;

        var item = Catalogue.GetShopItemByID(product.Id)!;
        var package = item.rewards[0];
        // Keeps repeated restores from piling up goods. With 3 held and a limited package nothing
        // is added; with 3 held and an infinite package the item is granted, as it is when none
        // are held. The first reward alone decides, but the whole item is gained.
        if (package.GetItem() is { count: not 0 } held && (held.IsInfinite || !package.IsInfinite))
            return ZelqConstants.Success;

        ZelqLogger.Log("IAPHelper.RestoreNonConsumableType::Restoring : " + item.name);
        Wallet.Gain(item, WalletInstance.Restore);
        return ZelqConstants.Success;
    }

    /// <summary>A subscription is the inventory item with its own id.</summary>
    [NonTryCatchable]
    void RestoreSubscriptionType(Delivery purchaseEvent)
    {
        const string Prefix = "IAPHelper.RestoreSubscriptionType:: ";
        if (ProductOf(purchaseEvent) is not { Kind: ProductKind.Subscription } product)
            return;

        var info = InfoOf(product);
        ZelqLogger.Log($"{Prefix}info.isExpired : {info.IsExpired}, info.getRemainingTime : {info.RemainingTime}");
        // Either sign is enough: the shop's own verdict, or no time left.
        var isExpired = info.IsExpired == SubscriptionState.True || info.RemainingTime <= TimeSpan.Zero;
        var count = Wallet.GetItemCount(product.Id);
        ZelqLogger.Log(Prefix + product.Id + (isExpired ? " has expired" : " hasn't expired"));
        // Brings the count in line with the subscription: an expired one with 2 held loses both,
        // and a running one with 0 held is granted. A running one with 1 held stays as it is, so a
        // second delivery adds nothing.
        if (isExpired && count != 0)
            Wallet.Use(product.Id, count, WalletInstance.RestoreExpired);
        else if (!isExpired && count < 1)
            Wallet.Gain(Catalogue.GetShopItemByID(product.Id)!, WalletInstance.Restore);
        ZelqLogger.Log($"{Prefix}storeSpecificId : {product.StoreSpecificId}");
    }

    /// <summary>
    /// Where the check lets a null event pass, the result is null, which both callers treat like a
    /// product of another kind.
    /// </summary>
    static Product? ProductOf(Delivery? purchaseEvent)
    {
        Assertion.Check(purchaseEvent is not null, "IAPHelper.HandleRestorePurchase args instance is null");
        return purchaseEvent?.Product;
    }
}
