/*
 * Passes wallet changes to analytics after the count has changed, so the balance it sends is the
 * new one. Package gains come through LogItemTransaction, gains by id go straight to LogGain, and
 * uses go to LogUse. Both logging methods raise Booked first, and coins also feed a price counter.
 */
namespace ZelqPlatform.Store;

// What the analytics hear of gains and uses.
public sealed partial class WalletInstance
{
    /// <summary>The places with a meaning of their own.</summary>
    internal const string Iap = "iap", Recovery = "recovery", Restore = "restore", RestoreExpired = "restore_expired";

    /// <summary>For tools that keep the books: the item, how many came or went, and where.</summary>
    internal static event Action<string, int, string?>? Booked;

    /// <summary>
    /// Recovery counts as bought here, while a gain by id counts as bought only for iap.
    /// </summary>
    [NonTryCatchable]
    static void LogItemTransaction(InventoryItem item, ShopItem.Package pkg, string? where) =>
        LogGain(item, pkg.count, where, isBought: where is Iap or Recovery);

    [NonTryCatchable]
    static void LogGain(InventoryItem item, int count, string? where, bool isBought)
    {
        // Restored goods aren't new income, so they are neither booked nor reported.
        if (where == Restore)
            return;

        Booked?.Invoke(item.id, count, where);
        var unitPrice = RoundedUnitPrice(item);
        if (isBought)
            AnalyticsHelper.LogItemBuy(item.id, count, item.count, where, unitPrice);
        else
            AnalyticsHelper.LogItemEarn(item.id, count, item.count, where, unitPrice);
        if (item.id == ActionEventManager.CoinInventoryId)
            SendGainActionEvent(unitPrice * count);
    }

    [NonTryCatchable]
    static void LogUse(InventoryItem item, int count, string? where)
    {
        if (where == RestoreExpired)
            return;

        Booked?.Invoke(item.id, -count, where);
        var unitPrice = RoundedUnitPrice(item);
        AnalyticsHelper.LogItemUse(item.id, count, item.count, where, unitPrice);
        if (item.id == ActionEventManager.CoinInventoryId)
            SendUseActionEvent(unitPrice * count);
    }

    /// <summary>
    /// Keeps four decimals: 0.123456 becomes 1234.56, is rounded to 1235 and gives 0.1235.
    /// </summary>
    static float RoundedUnitPrice(InventoryItem item) => MathF.Round(item.unitPrice * 10000) / 10000;

    static int SendGainActionEvent(float price) => AddPrice("AEO_GETC", price);

    static int SendUseActionEvent(float price) => AddPrice("AEO_USEC", price);

    /// <summary>
    /// A counter that is absent or isn't a CoinPriceEvent is skipped silently.
    /// </summary>
    static int AddPrice(string counter, float price)
    {
        (ActionEventManager.GetActionEvent(counter) as CoinPriceEvent)?.AddPrice(price);
        return ZelqConstants.Success;
    }
}
