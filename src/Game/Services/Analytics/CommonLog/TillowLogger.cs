/*
 * Records what the player gains and spends. TillowLogger is the way in: its methods make a
 * TillowTransactionLogger, whose id ties the records of one event together, and that logger adds
 * the stage, alias, price, wallet count and purchase count. TillowStage supplies the level name,
 * which is kept in the preferences, and the session that ClearInfoLogger sets for the length of a
 * play. Values and aliases live in memory and have to be set again in each run, before the first
 * record that needs them.
 */
using System.Globalization;
using static ZelqModule.CommonLog.Sending.Constants;
using static ZelqModule.CommonLog.Sending.LogHelper;

namespace ZelqModule.CommonLog;

/// <summary>How an item came or went.</summary>
public class TillowStatus(int val, string name) : EnumAlt<TillowStatus>(val, name)
{
    /// <summary>
    /// EARN_IAP and BUY are treated apart in SendLog: their records carry the purchase count, the
    /// others 0.
    /// </summary>
    public static readonly TillowStatus
        USE = new(1, "Use"), EARN = new(2, "Earn"), EARN_AD = new(3, "Earn_ad"), EARN_IAP = new(4, "Earn_iap"), BUY = new(5, "Buy");
}

/// <summary>The level that records name.</summary>
public static class TillowStage
{
    const string TILLOW_STAGE_NAME_KEY = "TILLOW_STAGE_NAME_KEY";

    /// <summary>
    /// Read from the preferences at each call, so the name outlasts a restart.
    /// </summary>
    public static string StageName => Preferences.GetText(TILLOW_STAGE_NAME_KEY);

    /// <summary>The id of the play that is going on.</summary>
    public static string? Session { get; set; }

    /// <summary>
    /// During a play the level "12" becomes "12&amp;" followed by the session id, which tells two
    /// plays of the same level apart.
    /// </summary>
    public static string StageNameWithSession => string.IsNullOrEmpty(Session) ? StageName : $"{StageName}&{Session}";

    public static int SetStageName(string? stageName)
    {
        Preferences.SetText(TILLOW_STAGE_NAME_KEY, stageName);
        Preferences.Save();
        return ZelqConstants.Success;
    }
}

/// <summary>The log of everything that the player gets and spends. Call it after the wallet has changed.</summary>
public static class TillowLogger
{
    const string PurchasingCountKey = "TILLOWLOG.V9";

    static readonly Dictionary<string, float> inventoryValues = [];
    static readonly Dictionary<string, string> inventoryAliases = [];

    public static int PurchasingCount
    {
        get => Preferences.GetInt(PurchasingCountKey);
        set
        {
            Preferences.SetInt(PurchasingCountKey, value);
            Preferences.Save();
        }
    }

    /// <summary>What one of an item is worth.</summary>
    public static int SetValue(string itemId, float value)
    {
        inventoryValues[itemId] = value;
        return ZelqConstants.Success;
    }

    public static int SetAlias(string itemId, string alias)
    {
        inventoryAliases[itemId] = alias;
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The alias changes just the name in the record; prices and wallet counts are looked up by the
    /// item id.
    /// </summary>
    public static string GetAlias(string itemId) => inventoryAliases.GetValueOrDefault(itemId, itemId);

    /// <summary>
    /// An item without a value counts as 0. Three of an item worth 0.5 make 1.5, recorded as
    /// "1.50".
    /// </summary>
    public static float GetTotalPrice(string itemId, int count) => inventoryValues.GetValueOrDefault(itemId) * count;

    public static int InventoryLog(TillowStatus status, string where, string itemId, int count) =>
        new TillowTransactionLogger().SendInventoryLog(status, where, itemId, count);

    public static int ExchangeLog(string where, string useItemId, int useCount, string earnItemId, int earnCount)
    {
        // One logger for both sides, so that they share a transaction id. The wallet is read for
        // each record, and both totals are those after the exchange if the caller has changed the
        // wallet first.
        var transaction = new TillowTransactionLogger();
        transaction.SendInventoryLog(TillowStatus.USE, where, useItemId, useCount);
        return transaction.SendInventoryLog(TillowStatus.EARN, where, earnItemId, earnCount);
    }

    /// <summary>
    /// For an item that an ad gave and that was used up at once: the same item and count are
    /// recorded as earned and then as used.
    /// </summary>
    public static int ExchangeLogByAd(string where, string useItemId, int useCount)
    {
        var transaction = new TillowTransactionLogger();
        transaction.SendInventoryLog(TillowStatus.EARN_AD, where, useItemId, useCount);
        return transaction.SendInventoryLog(TillowStatus.USE, where, useItemId, useCount);
    }

    /// <param name="rewardItems">What it brought; null for what the catalogue says.</param>
    public static int SendIapLog(string where, IEnumerable<(string ItemId, int Count)>? rewardItems, string shopItemId)
    {
        // Without a context or a matching shop item nothing is recorded or counted, and the result
        // is still Success.
        if (TillowContext.Instance?.GetShopItemByID(shopItemId) is not { } shopItem)
            return ZelqConstants.Success;

        // Raised before the records, which read it: if it was 4, the purchase and its rewards all
        // carry 5.
        PurchasingCount++;
        var transaction = new TillowTransactionLogger();
        transaction.SendBuyLog(where, shopItemId, shopItem.price);
        // An empty list isn't null, so it records the purchase without any rewards.
        foreach (var (itemId, count) in rewardItems ?? shopItem.rewards.Select(package => (package.itemId, package.count)))
            transaction.SendInventoryLog(TillowStatus.EARN_IAP, where, itemId, count);
        return ZelqConstants.Success;
    }
}

/// <summary>Records that belong together, as both sides of an exchange do.</summary>
public sealed class TillowTransactionLogger
{
    readonly string transactionId = Guid.NewGuid().ToString();

    /// <param name="totalCount">How many the player has now.</param>
    public int SendLog(TillowStatus status, string where, string itemId, int count, float totalPrice, int totalCount)
    {
        var purchases = status == TillowStatus.EARN_IAP || status == TillowStatus.BUY ? TillowLogger.PurchasingCount : 0;
        // The order of the values is their meaning, so a new one belongs at the end. A negative
        // total is sent as 0.
        return Log(TillowInfoEventName,
            transactionId, status.ToString(), where.ToLowerInvariant(), TillowStage.StageNameWithSession, TillowLogger.GetAlias(itemId),
            count.Text(), totalPrice.Text("F2"), Math.Max(0, totalCount).Text(), purchases.Text());
    }

    public int SendInventoryLog(TillowStatus status, string where, string itemId, int count) =>
        SendLog(status, where, itemId, count, TillowLogger.GetTotalPrice(itemId, count), Wallet.GetItemCount(itemId));

    public int SendBuyLog(string where, string shopItemId, string shopItemPriceString)
    {
        // The price must be a bare number with a point, whatever the device's language: "4.99" is
        // read, "$4.99" is not. What is bought is a shop item and not something in the wallet, so
        // int.MinValue goes in as its total and SendLog turns it into 0.
        if (float.TryParse(shopItemPriceString, NumberStyles.Float, CultureInfo.InvariantCulture, out var price))
            return SendLog(TillowStatus.BUY, where, shopItemId, 1, price, int.MinValue);

        // No purchase record is sent in this case. SendIapLog doesn't look at the result and goes
        // on to the rewards.
        Debugger.Error($"Cannot Parse shopItemPriceString: {where}, {shopItemId}, {shopItemPriceString}");
        return ZelqConstants.Fail;
    }
}
