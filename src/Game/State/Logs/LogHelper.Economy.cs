using System.Globalization;

namespace Orbolo;

// Records of what the player gets and pays that the store's own log can't make.
public static partial class LogHelper
{
    const string Coin = "coin", Bomb = "bomb", Unlimited = "inf_";

    /// <summary>A price that couldn't be found out.</summary>
    const float NoPrice = -1;

    static readonly ZelqResult haveToMonitor = new(ZelqResultType.Fail, "Have To Monitor");

    /// <summary>What was bought to go on with a level.</summary>
    /// <param name="isInst">Used at once rather than kept.</param>
    [FailureValue(Neutral.Zero)]
    public static ZelqResult SendCustomContinue(
        string txId, TillowStatus status, string where, string id, int count, string levelInfo, bool isInst)
    {
        var itemId = id == Common.ITEM_BOMB ? Bomb : id;
        var balance = itemId == Coin ? Wallet.GetItemCount(Coin) : 0;
        var price = PriceOrNone(() => GetContinuePrice(itemId, count));
        AnalyticsHelper.LogEvent("Tillow", txId, status.ToString(), where.ToLowerInvariant(), levelInfo, (isInst ? "inst_" : "") + itemId,
            count.ToString(CultureInfo.InvariantCulture), price, balance);
        return price == NoPrice ? haveToMonitor : ZelqResult.Success;
    }

    [NonTryCatchable]
    static float GetContinuePrice(string itemId, int count)
    {
        if (itemId == "move")
            return GetUnitPrice(Coin) * 20 * count;
        if (itemId == "premiumpass" || ModuleContextHelper.IsOfferId(itemId))
            return float.Parse(TillowContext.Instance!.GetShopItemByID(itemId)!.price, CultureInfo.InvariantCulture);
        return GetUnitPrice(itemId == Bomb ? Common.ITEM_BOMB : itemId) * count;
    }

    /// <summary>An offer that was bought with money, and everything in it.</summary>
    [FailureValue(Neutral.Zero)]
    public static ZelqResult SendCustomBuyIapLog(string where, FinalOffer offer)
    {
        var shopItem = TillowContext.Instance?.GetShopItemByID(offer.ShopId);
        if (DebugWrapper.CheckAssert(shopItem is not null, () => "LogHelper.SendCustomBuyIapLog::invalid shopItemId:" + offer.ShopId))
            return new(ZelqResultType.Fail, "Unnecessary Handling");

        TillowLogger.PurchasingCount++;
        var transaction = new TillowTransactionLogger();
        transaction.SendBuyLog(where, offer.ShopId, shopItem.price);
        var result = ZelqResult.Success;
        foreach (var reward in offer.Rewards)
        {
            if (!reward.ItemId.StartsWith(Unlimited, StringComparison.Ordinal))
            {
                transaction.SendInventoryLog(TillowStatus.EARN_IAP, where, reward.ItemId, reward.ItemCount);
                continue;
            }
            var boosterId = reward.ItemId[Unlimited.Length..];
            var value = PriceOrNone(() => GetUnlimitedUnits(reward.ItemCount) * GetUnitPrice(boosterId), "SendCustomBuyIapLog");
            if (value == NoPrice)
                result = haveToMonitor;
            var minutesLeft = LocalTimerManager.GetInfiniteItemTimerMin(boosterId);
            transaction.SendLog(TillowStatus.EARN_IAP, where, reward.ItemId, reward.ItemCount, value, minutesLeft + reward.ItemCount);
        }
        return result;
    }

    /// <summary>How many boosters the free use of one for some minutes is worth.</summary>
    static float GetUnlimitedUnits(int minutes) => minutes switch
    {
        < 60 => minutes / 15f,
        < 240 => minutes / 60,
        _ => minutes / 240,
    };

    /// <summary>The coins that come with the first purchase in the shop.</summary>
    public static ZelqResult SendCustomShop1stBonusIapLog(int count)
    {
        new TillowTransactionLogger().SendInventoryLog(TillowStatus.EARN_IAP, "shop_1stbonus", Coin, count);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static float GetUnitPrice(string itemId) => TillowContext.Instance!.GetInventoryItemByID(itemId)!.unitPrice;

    /// <summary>The record is sent in any case.</summary>
    [NonTryCatchable]
    static float PriceOrNone(Func<float> find, string operation = nameof(SendCustomContinue))
    {
        try
        {
            return find();
        }
        catch (Exception exception)
        {
            DebugWrapper.CheckAssert(false, () => $"LogHelper.{operation}::Exception occured while setting v7:{exception}");
            return NoPrice;
        }
    }
}
