using Orbolo.Device.Purchasing;
using Delivery = Orbolo.Device.Purchasing.PurchaseEvent;

namespace ZelqPlatform.Store;

// What the shop delivers. It does so again and again until a purchase is confirmed, so that comes last: first the goods go to the
// disk, in one step with the id of their transaction. A kill before that step leaves a purchase to be delivered again; a kill after
// it leaves one that is known, and only has to be confirmed.
public sealed partial class IAPHelper
{
    const string GrantedTransactionKey = "ZELQ_STORE_GRANTED_TRANSACTION";
    const int LongestLoggedReason = 64;

    PurchaseOutput? deliveredOutput;

    /// <summary>Gets what was paid for while nobody waited, and grants it. Without a listener the shop item goes to the wallet.</summary>
    public Action<Product>? OnProcessPurchasePendingConsumables { get; set; }

    public PurchaseProcessingResult ProcessPurchase(Delivery purchaseEvent)
    {
        try
        {
            return Dispatch(purchaseEvent, purchaseEvent.Product!);
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning(exception.ToString());
            return PurchaseProcessingResult.Pending;
        }
    }

    [NonTryCatchable]
    PurchaseProcessingResult Dispatch(Delivery purchaseEvent, Product product)
    {
        ZelqLogger.Log($"IAPHelper.ProcessPurchase In:{product.Id} Waiting:{_purchasingProductID} IsPurchasing: {IsPurchasing}");
        if (product == delivered)
            return PurchaseProcessingResult.Pending;
        if (product.Kind == ProductKind.Consumable && product.TransactionId == Preferences.GetText(GrantedTransactionKey))
            return PurchaseProcessingResult.Complete;

        if (product.Id == _purchasingProductID)
        {
            delivered = product;
            ProcessPurchaseAsync(purchaseEvent);
            deliveredOutput = _latestPurchaseOutput;
            return PurchaseProcessingResult.Pending;
        }
        if (product.Kind == ProductKind.Consumable)
        {
            ProcessPurchasePendingConsumables(purchaseEvent);
            return PurchaseProcessingResult.Pending;
        }

        ZelqLogger.Log("IAPHelper.ProcessPurchase Restore");
        try
        {
            HandleRestorePurchase(purchaseEvent);
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning("IAPHelper.ProcessPurchase Restore Failed " + exception.Message);
        }
        return PurchaseProcessingResult.Complete;
    }

    /// <summary>Publishes how a delivered purchase has ended, which ends the wait for it. It needs no waiting itself.</summary>
    int ProcessPurchaseAsync(Delivery purchaseEvent)
    {
        ZelqLogger.Log("IAPHelper.ProcessPurchaseAsync");
        var output = new PurchaseOutput { ok = true, transactionId = purchaseEvent.Product?.TransactionId ?? "" };
        try
        {
            if (purchaseEvent.Product is not { } product)
            {
                output = new() { reason = Reason.NullProduct, detailReason = "product is null" };
                return ZelqConstants.Fail;
            }
            if (ApplicationUtil.IsRuntimeGoogleStore)
                ReadOrder(product, output);
            StandInShop.ReportTransaction(product.Id, product.LocalizedPrice, product.IsoCurrencyCode, product.Receipt, signature: null);
            return ZelqConstants.Success;
        }
        catch (Exception exception)
        {
            output.ok = false;
            output.reason = IapUtils.Str2Reason(exception.Message);
            output.detailReason = exception.Message;
            return ZelqConstants.Fail;
        }
        finally
        {
            _latestPurchaseOutput = output;
            _purchasingProductID = null;
        }
    }

    /// <summary>What has no order is a gift of the store, unless it is still waiting for somebody's consent.</summary>
    [NonTryCatchable]
    void ReadOrder(Product product, PurchaseOutput output)
    {
        if (!string.IsNullOrEmpty(product.OrderId))
        {
            output.transactionId = product.OrderId;
            return;
        }

        var isDeferred = storeExtension?.IsPurchasedProductDeferred(product) ?? false;
        output.isPlayGrantedReward = !isDeferred;
        ZelqLogger.Log(
            $"IAPHelper.ProcessPurchaseAsync orderId is empty: {product.Id}, deferred: {isDeferred}, isPlayGrantedReward: {!isDeferred}");
    }

    /// <summary>When a guard fails, as during another purchase, it stays unconfirmed and comes again.</summary>
    int ProcessPurchasePendingConsumables(Delivery purchaseEvent)
    {
        ZelqLogger.Log("IAPHelper.ProcessPurchasePendingConsumables");
        var product = purchaseEvent.Product!;
        var productId = product.StoreSpecificId;
        IapValidator.ValidatePurchase(productId, storeController);

        using (Preferences.Together())
        {
            ProcessPurchaseAsync(purchaseEvent);
            var item = Catalogue.GetShopItemByPriceID(productId)!;
            var output = _latestPurchaseOutput!;
            ReportPending(item, output);
            HandOver(product, item, isGift: output is { ok: true, isPlayGrantedReward: true });
            MarkGranted(product);
        }
        Confirm(product);
        return ZelqConstants.Success;
    }

    static void ReportPending(ShopItem item, PurchaseOutput output)
    {
        var isPaid = output is { ok: true, isPlayGrantedReward: false };
        if (isPaid)
            CountPayment(item);
        else if (output.ok)
            ZelqLogger.Log("IAPHelper.ProcessPurchasePendingConsumables Play granted reward - skip payer metrics: " + item.productId);

        var reason = output switch
        {
            { ok: true, isPlayGrantedReward: true } => "PlayGrantedReward",
            { reason: Reason.Unknown, detailReason: { Length: > 0 } detail } => detail[..Math.Min(detail.Length, LongestLoggedReason)],
            _ => output.reason.ToString(),
        };
        Report(
            PurchaseLog, output.ok ? Constants.SUCCESS : Constants.FAIL, item.productId, reason, -1.0, output.transactionId,
            Profile.LastStageName,
            item.price);
        if (!isPaid)
            return;

        var counter = ActionEventManager.GetActionEvent("AEO_PURCHASE") as AnalyticsBase.PurchaseEvent;
        if (!item.TryGetListPrice(out var price))
        {
            ZelqLogger.LogWarning("can't parse ShopItem price to float : " + item.productId);
            return;
        }
        counter?.AddPrice(price);
        KerrowHelper.UpdatePurchase(item.id, item.price).Forget();
    }

    void HandOver(Product product, ShopItem item, bool isGift)
    {
        if (isGift)
        {
            ZelqLogger.Log("IAPHelper.ProcessPurchasePendingConsumables Play granted reward - default grant: " + item.productId);
            Wallet.Gain(item, WalletInstance.Iap);
            Tillow.RaisePlayGrantedRewardReceived(item);
        }
        else if (OnProcessPurchasePendingConsumables is { } listener)
        {
            ZelqLogger.Log("OnProcessPurchasePendingConsumables is Not Null");
            listener(product);
        }
        else
        {
            ZelqLogger.Log("OnProcessPurchasePendingConsumables is Null");
            Wallet.Gain(item, WalletInstance.Iap);
        }
    }

    /// <summary>Those who await the purchase go on in this frame, one after the other, and each grants his share.</summary>
    async Task SettleAfterThisFrame(Product product)
    {
        using (Preferences.Together())
        {
            await Wait.EndOfFrame();
            MarkGranted(product);
        }
        delivered = null;
        deliveredOutput = null;
        Confirm(product);
    }

    static void MarkGranted(Product product)
    {
        TillowInstance.SaveWallet();
        Preferences.SetText(GrantedTransactionKey, product.TransactionId);
    }

    void Confirm(Product product)
    {
        Preferences.SaveNow();
        storeController!.ConfirmPendingPurchase(product);
        ZelqLogger.Log("IAPHelper.ProcessPurchaseAsync Done " + product.Id);
    }
}
