using System.Globalization;
using Newtonsoft.Json;
using Orbolo.Device.Purchasing;

namespace ZelqPlatform.Store;

/// <summary>Something that can be bought.</summary>
public sealed class ShopItem
{
    public enum ItemType
    {
        /// <summary>For money, in the platform's store.</summary>
        Cash2Item = 0,

        /// <summary>For something that the player does in the game.</summary>
        Action2Item = 1,
    }

    public enum PriceType { Cash = 0, Action = 1 }

    /// <summary>An amount of one inventory item.</summary>
    public sealed class Package
    {
        public string itemId = "";
        public int count;

        public bool IsInfinite => InventoryItem.IsInfiniteCount(count);

        public InventoryItem? GetItem() => Wallet.Get(itemId);
    }

    const string CashButton = "buy";

    /// <summary>What the game calls it.</summary>
    public string id = "";

    public ItemType type;

    /// <summary>The name of a picture.</summary>
    public string? icon;

    public ProductKind productType;
    public string name = "";
    public string description = "";
    public bool enabled = true;

    /// <summary>The first is the main one.</summary>
    public Package[] rewards = [];

    /// <summary>The list price, as a number with a decimal point.</summary>
    public string price = "";

    string? serverPrice;

    /// <summary>What the platform's store calls it. For an action: "button@target.message".</summary>
    public string productId = "";

    public string parentId = "";

    public bool consumable => productType == ProductKind.Consumable;

    [JsonIgnore]
    public string ServerPriceKey => "ZELQ_SISP_" + id;

    public bool IsInfinite
    {
        get
        {
            if (rewards.Length > 0)
                return rewards[0].IsInfinite;
            EngineLog.Error($"ShopItem \"{id}\" rewards is not set");
            return false;
        }
    }

    /// <summary>What is owned for good isn't sold again.</summary>
    public bool IsSellable => enabled && (rewards[0].GetItem() is not { } held || !held.IsInfinite && (held.consumable || held.count == 0));

    public bool IsCashPrice() => type == ItemType.Cash2Item;

    public bool IsTangibleItem() => IsCashPrice();

    public bool IsActionPrice() => type == ItemType.Action2Item;

    public PriceType GetPriceType() => IsCashPrice() ? PriceType.Cash : PriceType.Action;

    public string GetPrice() => price;

    /// <param name="value">0 when the text is no number.</param>
    public bool TryGetListPrice(out float value) => float.TryParse(price, NumberStyles.Any, CultureInfo.InvariantCulture, out value);

    /// <summary>The price as the platform's store has written it, in this run or an earlier one; else the list price.</summary>
    public string GetPriceString()
    {
        if (!string.IsNullOrWhiteSpace(serverPrice))
            return serverPrice;
        return Preferences.Has(ServerPriceKey) ? serverPrice = Preferences.GetText(ServerPriceKey) : "$ " + price;
    }

    public int SetServerPrice(string sPrice)
    {
        serverPrice = sPrice;
        Preferences.SetText(ServerPriceKey, sPrice);
        return ZelqConstants.Success;
    }

    public string GetPriceID() => productId;

    public string GetProductID() => productId;

    public string GetParentID() => parentId;

    public string GetBuyButtonName() => ActionPart(productId.Split('@') is [var button, _] ? button : null);

    public string GetActionTarget() =>
        ActionPart(productId.Split('@') is [_, var call] && call.Split('.') is [var target, _] ? target : null);

    public string GetActionMethod() => ActionPart(productId.Split('.') is [_, var message] ? message : null);

    string ActionPart(string? part)
    {
        if (IsCashPrice())
            return CashButton;
        if (part is null)
            EngineLog.Error($"ShopItem \"{id}\" has an invalid action. The valid format is ButtonName@TargetObjectName.MessageName");
        return part ?? "";
    }
}

/// <summary>A price by name.</summary>
public sealed class Price
{
    public string name = "";
    public string priceID = "";
}
