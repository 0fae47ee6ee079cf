/*
 * Accepts purchase and inventory logs, through static calls or a TillowTransactionLogger object,
 * and drops them. SetValue and SetAlias return success without keeping the pair.
 */
namespace Orbolo;

/// <summary>The store's log; nothing is sent.</summary>
public static class TillowLogger
{
    /// <summary>
    /// Shared by the whole process and changed only by callers; no log call here raises it.
    /// </summary>
    public static int PurchasingCount { get; set; }

    public static void InventoryLog(TillowStatus status, string where, string itemId, int count)
    {
    }
    public static int SetValue(string itemId, float value) => ZelqConstants.Success;
    public static int SetAlias(string itemId, string alias) => ZelqConstants.Success;
}

public sealed class TillowTransactionLogger
{
    public void SendBuyLog(string where, string shopItemId, string shopItemPriceString)
    {
    }

    public void SendInventoryLog(TillowStatus status, string where, string itemId, int count)
    {
    }

    public void SendLog(TillowStatus status, string where, string itemId, int count, float totalPrice, int totalCount)
    {
    }
}
