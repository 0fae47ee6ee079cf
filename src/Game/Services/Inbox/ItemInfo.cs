namespace ZelqPlatform.Yulmar;

/// <summary>What an operator has left for the player: goods, a command or a notice.</summary>
public sealed class ItemInfo
{
    public const string Shop = "shop", Inventory = "inventory";

    /// <summary>The place that gains and losses from the inbox are booked to.</summary>
    public const string Where = "yulmar";

    /// <summary>Of the entry itself.</summary>
    public string? _id;

    public string? type;
    public string itemId = "";
    public string? itemName;

    /// <summary>For a command its parameter. Negative takes away.</summary>
    public int itemCount;

    public string? inGameNotiTitle, inGameNotiMsg;

    /// <summary>The plain grant into the wallet, which knows no commands.</summary>
    public int Gain()
    {
        ZelqLogger.Log("------- ItemInfo.Gain : type : " + type);
        if (type == Inventory)
        {
            Wallet.Gain(itemId, itemCount, Where);
        }
        else if (type != Shop)
        {
            ZelqLogger.LogWarning("not support type : " + type);
        }
        else if (TillowInstance.Instance!.GetShopItemByID(itemId) is { } shopItem)
        {
            for (var i = 0; i < itemCount; i++)
                Wallet.Gain(shopItem, Where);
        }
        else
        {
            ZelqLogger.LogWarning("wrong itemId (shop item) : " + itemId);
            return ZelqConstants.Fail;
        }
        return ZelqConstants.Success;
    }

    public override string ToString() => $"{_id} / {type} / {itemId} / {itemCount} / {inGameNotiTitle} / {inGameNotiMsg}";
}
