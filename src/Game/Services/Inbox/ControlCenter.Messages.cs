using System.Net;

namespace Quennick;

public static partial class ControlCenter
{
    const string PackageEnding = "_pkg";

    static TillowInstance Catalogue => TillowInstance.Instance!;

    /// <summary>The device shows one alert at a time; a message that it refuses comes again with the next fetch.</summary>
    static void ShowAlert(Msg msg)
    {
        Assertion.Check(!msg.IsEmpty, "ControlCenter.ShowMessage item and desc is null");
        if (msg.IsEmpty || Describe(msg) is not { } text)
            return;
        ZelqLogger.Log("ControlCenter.ShowMessage - " + msg.idx);
        NativeInterface.ShowAlert(WebUtility.UrlDecode(msg.title) ?? "", text, "OK", isOk =>
        {
            if (isOk)
                UseMessage(msg);
        });
    }

    /// <summary>Null when the item or its amount makes no sense.</summary>
    static string? Describe(Msg msg)
    {
        var text = WebUtility.UrlDecode(msg.desc) ?? "";
        if (string.IsNullOrEmpty(msg.item))
            return text;
        if (!int.TryParse(msg.amount, out var amount))
        {
            ZelqLogger.LogWarning("ControlCenter.ShowMessage amount is no number: " + msg.amount);
            return null;
        }
        Assertion.Check(amount > 0, "ControlCenter.ShowMessage amount is Zero");
        var name = msg.source switch
        {
            _ when msg.item == "gamemoney" => "coin",
            null or "" or "inventory" => FindInventoryItem(msg.item) is { } item ? item.name is { Length: > 0 } ? item.name : item.id : null,
            "shop" => FindShopItem(msg.item) is { } item ? item.name is { Length: > 0 } ? item.name : item.id : null,
            _ => WarnOfSource(msg),
        };
        return name is null ? null : $"{text}{(text.Length > 0 ? "\n" : "")}{name} x {amount}";
    }

    /// <summary>The mark and the goods reach the disk together.</summary>
    static void UseMessage(Msg msg)
    {
        if (msg.idx != PushId && Preferences.Has(msg.idx!))
            return;
        ZelqLogger.Log("ControlCenter::UseMessage - " + msg);
        using var oneSave = Preferences.Together();
        if (!string.IsNullOrEmpty(msg.item) && int.TryParse(msg.amount, out var amount))
        {
            Assertion.Check(amount > 0, "ControlCenter.UseMessage amount is Zero");
            if (amount == 0)
                return;
            if (msg.source is null or "" or "inventory")
                GainInventoryItem(msg, amount);
            else if (msg.source == "shop")
                GainRewards(FindShopItem(msg.item), amount, msg);
            else
                WarnOfSource(msg);
            Wallet.Save();
        }
        Preferences.SetInt(msg.idx!, 1);
        Preferences.Save();
    }

    /// <summary>An item named after a shop item with the package ending stands for that one's contents.</summary>
    static void GainInventoryItem(Msg msg, int count)
    {
        if (FindInventoryItem(msg.item!) is not { } item)
            return;
        var isPackage = count > 0 && item.id.EndsWith(PackageEnding, StringComparison.Ordinal);
        if (isPackage && Catalogue.GetShopItemByID(item.id[..^PackageEnding.Length]) is { } package)
            GainRewards(package, count, msg);
        else
            Wallet.Gain(item.id, count, "ControlCenter_" + msg.idx);
    }

    static void GainRewards(ShopItem? shopItem, int count, Msg msg)
    {
        foreach (var reward in shopItem?.rewards ?? [])
            Wallet.Gain(reward.itemId, (int)Math.Clamp((long)count * reward.count, int.MinValue, int.MaxValue), "ControlCenter_" + msg.idx);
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

    static string WarnOfSource(Msg msg)
    {
        ZelqLogger.LogWarning("ControlCenter.UseMessage _ UnSupported source : " + msg.source);
        return "";
    }
}
