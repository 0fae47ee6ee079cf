/*
 * Turns the wallet, purchase data and running booster timers into one record, and restores most of
 * it from there. After InitAfterPlatformInit each change of an item asks for an upload, except
 * during a grant of several items, which asks once at its end. A restore detaches the listener
 * while it replaces the counts, so it doesn't answer its own changes with uploads.
 */
using System.Globalization;
using ZelqModule.TimeUtility;
using StoreConstants = ZelqPlatform.Store.Constants;

namespace Orbolo;

/// <summary>The wallet's record, and the listener that has it uploaded whenever the wallet changes.</summary>
public sealed class DataSyncWalletListener : BubbleDataConverter
{
    public const string RecordKey = "wallet";

    const string PurchasesField = "purchase_ids";

    /// <summary>
    /// Links each booster's timer with the record field for its end time; upload and restore both
    /// walk this list.
    /// </summary>
    static readonly (string Timer, string Field)[] endlessBoosters =
        [("inf_tripleswap", "inf_ts_e"), ("inf_magicbomb", "inf_mb_e"), ("inf_waterballoon", "inf_wb_e")];

    static readonly string[] storePointRewards = ["frame_googleplay", "avatar_googleplay"];

    /// <summary>While several items are granted together, only the end asks for an upload.</summary>
    bool isSyncManyItem;

    public override string Key => RecordKey;
    public override bool IsReadyToSync => Wallet.IsValid();

    /// <summary>
    /// Upload and restore both build the field name here, so they stay in step: item "x" is kept
    /// under "inventory/x".
    /// </summary>
    public static string FieldOf(string itemId) => "inventory/" + itemId;

    /// <summary>
    /// Meant to run once. A second call would attach the handlers again, and each change would ask
    /// for two uploads.
    /// </summary>
    public ZelqResult InitAfterPlatformInit()
    {
        Wallet.itemChangedCallback += WalletOnItemChangedCallback;
        return InitGainManyItemCallback();
    }

    public override DataObjectBase? LoadFromClient(int index)
    {
        var fields = new Dictionary<string, object>();
        foreach (var item in TillowInstance.Instance!.shopItems)
        {
            // Items never bought are left out, so both purchase fields exist only for a count
            // above 0.
            if (ShopItemHelper.GetLifetimeBuyCount(item.id) is not (> 0 and var bought))
                continue;
            fields[$"purchase_info/{item.id}/buy_count_lifetime"] = bought;
            fields[$"purchase_info/{item.id}/last_buy_time"] = ShopItemHelper.GetLastBuyTime(item.id).ToTimestamp();
        }
        // An item with none left needs no field, because ReplaceCounts reads a missing one as 0.
        foreach (var item in Wallet.inventory!.Where(static item => item.count > 0))
            fields[FieldOf(item.id)] = item.count;
        fields["is_rich"] = PlayerInfo.IsRich;
        fields["tillow_is_rich"] = Tillow.IsRich;
        var ticks = long.Parse(Preferences.GetText(StoreConstants.FIRST_RICH_DATETIME_KEY, "0"), CultureInfo.InvariantCulture);
        fields["tillow_first_rich"] = ticks.ToString(CultureInfo.InvariantCulture);
        fields["first_buy_version"] = PlayerInfo.VersionAtFirstBuy;
        // Only running timers are sent, so a missing field means that the booster wasn't active at
        // the upload.
        foreach (var (timer, field) in endlessBoosters.Where(static booster => LocalTimerManager.IsRunning(booster.Timer)))
            fields[field] = LocalTimerManager.GetEndTime(timer).ToTimestamp();
        fields[PurchasesField] = PurchaseNotes.List;
        return new BubbleDataObject(fields);
    }

    /// <summary>The counts and times of purchases only go up to the server; they never come back.</summary>
    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "DataSyncWalletListener.SaveToClient :: argumentException", out var record))
            return ZelqResult.Failure;
        // Picks the store's rewards that the record says he owns, so that their popup can be
        // acknowledged rather than left for the restored items.
        RewardInfo[] received =
            [.. storePointRewards.Where(id => record.IntValue(FieldOf(id)) > 0).Select(static id => new RewardInfo(id, 1))];
        if (received.Length > 0)
            GooglePlayProfileReward.AcknowledgePopup([.. received]);
        // ReplaceCounts fires an event for each changed item. Still attached, the listener would
        // ask for uploads of a wallet that is only half restored.
        Wallet.itemChangedCallback -= WalletOnItemChangedCallback;
        var result = ReplaceCounts(record);
        Wallet.itemChangedCallback += WalletOnItemChangedCallback;
        PurchaseNotes.TakeList(record.StringValue(PurchasesField));

        // A missing is_rich counts as false, whereas a missing tillow_is_rich below leaves the
        // stored text alone.
        PlayerInfo.IsRich = record.BoolValue("is_rich") == true;
        if (record.BoolValue("tillow_is_rich") is { } isRich)
            Preferences.SetText(StoreConstants.IS_RICH_KEY, isRich ? "yes" : "no");
        // A text that is no number would make every later upload fail.
        if (record.StringValue("tillow_first_rich") is { } ticks && long.TryParse(ticks, CultureInfo.InvariantCulture, out _))
            Preferences.SetText(StoreConstants.FIRST_RICH_DATETIME_KEY, ticks);
        if (record.StringValue("first_buy_version") is { } version && !string.IsNullOrWhiteSpace(version))
            PlayerInfo.VersionAtFirstBuy = version;
        // Time that was won or bought on this device isn't cut short.
        foreach (var (timer, field) in endlessBoosters)
            if (record.LongValue(field)?.ToDateTime(DateTimeKind.Utc) is { } end
                && !(LocalTimerManager.IsRunning(timer) && LocalTimerManager.GetEndTime(timer) > end))
                LocalTimerManager.SetTimer(timer, end);
        // Reports only whether the wallet was saved; fields that were skipped don't make it a
        // failure.
        return result;
    }

    static ZelqResult ReplaceCounts(BubbleDataObject record)
    {
        // Runs over a copy, since handlers of the event may change the inventory. The record
        // decides in full: an item with 5 here and no field there drops to 0, and -1 also becomes
        // 0.
        foreach (var item in Wallet.inventory!.ToArray())
        {
            // To the wallet a negative count would mean "for good".
            var count = Math.Max(0, record.IntValue(FieldOf(item.id)) ?? 0);
            if (count == item.count)
                continue;
            // The count is set before the event, so that listeners who look at the item see the
            // new value.
            item.count = count;
            Wallet.FireItemChangedEvent(item, count);
        }
        return Wallet.Save() ? ZelqResult.Success : ZelqResult.Failure;
    }

    /// <summary>
    /// Purchases and rewards announce their grants separately but share the same pair of handlers,
    /// so both are bundled alike.
    /// </summary>
    ZelqResult InitGainManyItemCallback()
    {
        PurchaseHelper.OnBeforeManyItemGain += OnBeforeManyItemGain;
        PurchaseHelper.OnAfterManyItemGain += OnAfterManyItemGain;
        RewardManager.OnBeforeManyItemGain += OnBeforeManyItemGain;
        RewardManager.OnAfterManyItemGain += OnAfterManyItemGain;
        return ZelqResult.Success;
    }

    void WalletOnItemChangedCallback(InventoryItem item, int count)
    {
        if (!isSyncManyItem)
            SorvanicWrapper.UploadClientData(Key);
    }

    void OnBeforeManyItemGain() => isSyncManyItem = true;

    /// <summary>
    /// The flag falls before the request, so later single changes are uploaded again. The request
    /// is made even if no item changed in between.
    /// </summary>
    void OnAfterManyItemGain()
    {
        isSyncManyItem = false;
        SorvanicWrapper.UploadClientData(Key);
    }
}
