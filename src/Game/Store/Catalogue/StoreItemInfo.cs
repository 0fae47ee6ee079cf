namespace Orbolo;

/// <summary>How a product looks in the store. Its class chooses the row.</summary>
public class StoreItemInfo(string itemId)
{
    public readonly string itemId = itemId;
}

public sealed class StoreCoinInfo(string itemId, float coinIconScale) : StoreItemInfo(itemId)
{
    public readonly float coinIconScale = coinIconScale;
}

public sealed class StoreFreeCoinInfo() : StoreItemInfo(FreeCoinItemId)
{
    public const string FreeCoinItemId = "free_coin";
}

public sealed class StorePiggyBankInfo() : StoreItemInfo(PiggyBankItemId)
{
    public const string PiggyBankItemId = "piggy_bank_shortcut";
}

public sealed class StoreAdFreeInfo() : StoreItemInfo(ModuleContextHelper.adFreeId);

public sealed class StorePremiumPassInfo() : StoreItemInfo(ModuleContextHelper.premiumpassId);

/// <summary>A bundle. All pictures are given by name; an empty name leaves what the row's template has.</summary>
public class StoreBundleInfo(
    string itemId,
    string bgName = "",
    string bg2Name = "",
    string title = "",
    string treasureSpriteName = "",
    string badgeSpriteName = "",
    string badgeText = "",
    int beforeCoin = 0,
    bool showBonus = false,
    bool isOnlyOneChance = false,
    string dummyItemId = "",
    Tint? titleColor = null) : StoreItemInfo(itemId)
{
    public readonly string badgeSpriteName = badgeSpriteName;
    public readonly string badgeText = badgeText;

    /// <summary>The coins that the price would bring without the sale.</summary>
    public readonly int beforeCoin = beforeCoin;

    /// <summary>Its badge tells in percent what it is worth.</summary>
    public readonly bool showBonus = showBonus;

    /// <summary>Its sale ends with a purchase.</summary>
    public readonly bool isOnlyOneChance = isOnlyOneChance;

    /// <summary>What is recorded as bought together with it.</summary>
    public readonly string dummyItemId = dummyItemId;

    public virtual string Title => title;
    public virtual string TreasureSpriteNameInStorePopup => treasureSpriteName;
    public virtual string TitleImage => "";
    public virtual string TimerImage => "";
    public virtual string bgName { get; } = bgName;
    public virtual string bg2Name { get; } = bg2Name;
    public virtual Tint TitleColor => titleColor ?? Tint.White;
}

public sealed class StoreBundleBestValue()
    : StoreBundleInfo(ModuleContextHelper.bestValueId, title: StoreInfo.GetItemTitleById(ModuleContextHelper.bestValueId));

public sealed class StoreBundleDailySale(string itemId) : StoreBundleInfo(itemId, title: "Daily Offer");

public sealed class StoreBundleWeeklySale()
    : StoreBundleInfo(ModuleContextHelper.weeklySaleId, title: StoreInfo.GetItemTitleById(ModuleContextHelper.weeklySaleId));
