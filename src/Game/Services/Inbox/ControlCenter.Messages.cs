/*
 * Shows a control centre message as an alert and, once the player taps OK, hands out its goods and
 * marks its id as used. ShowMessage leads to ShowAlert, where Describe may still turn the message
 * down; UseMessage then picks the inventory or the shop way, and both end in Gain. The mark is a
 * preference named after the message's id, which the fetching half of the class checks to drop
 * used messages.
 */
using System.Net;

namespace Quennick;

public static partial class ControlCenter
{
    const string PackageEnding = "_pkg";

    static TillowInstance Catalogue => TillowInstance.Instance!;

    /// <summary>A present comes when it is settled which copy of the player's progress stays.</summary>
    static void ShowMessage(Msg msg)
    {
        if (string.IsNullOrEmpty(msg.item))
            ShowAlert(msg);
        else
            SorvanicHelper.AfterSync(() => ShowAlert(msg)).Forget();
    }

    /// <summary>The device shows one alert at a time; a message that it refuses comes again with the next fetch.</summary>
    static void ShowAlert(Msg msg)
    {
        Assertion.Check(!msg.IsEmpty, "ControlCenter.ShowMessage item and desc is null");
        // A message turned down here gets no mark, so it counts as new at the next fetch.
        if (msg.IsEmpty || Describe(msg) is not { } text)
            return;
        ZelqLogger.Log("ControlCenter.ShowMessage - " + msg.idx);
        NativeInterface.ShowAlert(WebUtility.UrlDecode(msg.title) ?? "", text, "OK", isOk =>
        {
            if (isOk)
                UseMessage(msg);
        });
    }

    /// <summary>
    /// Null when the item or its amount makes no sense, the album can't take its packs yet, or it isn't settled which copy stays.
    /// </summary>
    static string? Describe(Msg msg)
    {
        var text = WebUtility.UrlDecode(msg.desc) ?? "";
        if (string.IsNullOrEmpty(msg.item))
            return text;
        // The && binds first: an open copy choice holds back every item, the album's gate only
        // packs.
        if (SorvanicHelper.IsCopyOpen || CollectionPackItem.IsPack(msg.item) && !CollectionRewardGate.CanReceiveExternalPack())
            return null;
        if (!int.TryParse(msg.amount, out var amount))
        {
            ZelqLogger.LogWarning("ControlCenter.ShowMessage amount is no number: " + msg.amount);
            return null;
        }
        Assertion.Check(amount > 0, "ControlCenter.ShowMessage amount is Zero");
        // Null means that the item isn't in the catalogue and stops the alert. The coin case
        // stands first, so it holds for any source. With the text "Hi", the item "gamemoney" and
        // the amount "5" the result is "Hi", a line break and "coin x 5".
        var name = msg.source switch
        {
            _ when msg.item == "gamemoney" => "coin",
            null or "" or "inventory" => FindInventoryItem(msg.item) is { } item ? NameOr(item.id, item.name) : null,
            "shop" => FindShopItem(msg.item) is { } item ? NameOr(item.id, item.name) : null,
            _ => WarnOfSource(msg),
        };
        return name is null ? null : $"{text}{(text.Length > 0 ? "\n" : "")}{name} x {amount}";
    }

    static string NameOr(string id, string? name) => string.IsNullOrEmpty(name) ? id : name;

    /// <summary>The mark and the goods reach the disk together.</summary>
    static void UseMessage(Msg msg)
    {
        // The mark keeps a second OK for the same message from granting twice. Pushes without an
        // id of their own share PushId, so for them a mark from an earlier push must not count.
        if (msg.idx != PushId && Preferences.Has(msg.idx!))
            return;
        ZelqLogger.Log("ControlCenter::UseMessage - " + msg);
        using var oneSave = Preferences.Together();
        // A message of text alone skips the goods and goes straight to the mark.
        if (!string.IsNullOrEmpty(msg.item) && int.TryParse(msg.amount, out var amount))
        {
            Assertion.Check(amount > 0, "ControlCenter.UseMessage amount is Zero");
            if (amount == 0)
                return;
            if (msg.source is null or "" or "inventory")
                GainInventoryItem(msg, amount);
            else if (msg.source == "shop")
                GainShopItem(msg, amount);
            else
                WarnOfSource(msg);
            Wallet.Save();
            CoinStatusBarHandler.UpdateAll();
        }
        Preferences.SetInt(msg.idx!, 1);
        Preferences.Save();
    }

    /// <summary>
    /// A package is asked for first, so that its contents are given in place of the item; the item
    /// itself is gained only when HandlePackageItem says false.
    /// </summary>
    static void GainInventoryItem(Msg msg, int count)
    {
        if (FindInventoryItem(msg.item!) is { } item && !HandlePackageItem(item, count, msg))
            Gain(item.id, count, msg);
    }

    static void GainShopItem(Msg msg, int count) => GainRewards(FindShopItem(msg.item!), count, msg);

    /// <summary>An item named after a shop item with the package ending stands for that one's contents. False for any other.</summary>
    static bool HandlePackageItem(InventoryItem item, int count, Msg msg)
    {
        Assertion.Check(count > 0, "ControlCenter.HandlePackageItem count is zero or minus");
        // A count below 1 is not unpacked: the caller then applies it to the item itself.
        if (count < 1 || !item.id.EndsWith(PackageEnding, StringComparison.Ordinal))
            return false;
        // For example "starter_pkg" leads to the shop item "starter".
        var shopItemId = item.id[..^PackageEnding.Length];
        ZelqLogger.Log("shopItem: " + shopItemId);
        if (Catalogue.GetShopItemByID(shopItemId) is not { } package)
            return false;
        GainRewards(package, count, msg);
        return true;
    }

    /// <summary>
    /// A shop item that wasn't found is null here and gives nothing.
    /// </summary>
    static void GainRewards(ShopItem? shopItem, int count, Msg msg)
    {
        // Multiplied as long and then clamped: 60000 times 50000 is 3000000000, which as an int
        // would wrap to -1294967296 and take away instead of giving. Here it becomes 2147483647.
        foreach (var reward in shopItem?.rewards ?? [])
            Gain(reward.itemId, (int)Math.Clamp((long)count * reward.count, int.MinValue, int.MaxValue), msg);
    }

    /// <summary>A negative count takes away.</summary>
    static void Gain(string itemId, int count, Msg msg)
    {
        // Names the message as the origin of the gain, for example "ControlCenter_17".
        var where = "ControlCenter_" + msg.idx;
        if (count > 0)
            RewardManager.GiveRewardsEarn(where, where, new RewardInfo(itemId, count));
        else
            Wallet.Gain(itemId, count, where);
    }

    static InventoryItem? FindInventoryItem(string id)
    {
        var item = Catalogue.GetInventoryItemByID(id);
        Assertion.Check(item is not null, "ControlCenter.Showmessage inventory item not found " + id);
        return item;
    }

    static ShopItem? FindShopItem(string id)
    {
        var item = Catalogue.GetShopItemByID(id);
        Assertion.Check(item is not null, "ControlCenter.Showmessage shop item not found " + id);
        return item;
    }

    /// <summary>
    /// Returns a text so that it fits as an arm of Describe's switch. Being empty and not null, it
    /// doesn't stop the alert.
    /// </summary>
    static string WarnOfSource(Msg msg)
    {
        ZelqLogger.LogWarning("ControlCenter.UseMessage _ UnSupported source : " + msg.source);
        return "";
    }
}
