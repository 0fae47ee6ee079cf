/*
 * Finds the picture for an item id and the share of its own size at which it is shown. SpriteNames
 * returns the standard and the large name as a pair, and the public getters pick one of them.
 * DrawIcon then loads the sprite through GetItemSprite and applies the ratio from NativeSizeRatio.
 * An id unknown to both has no name and the ratio 1.
 */
namespace Orbolo;

// Which picture an item has, and how large it is shown.
public partial class RewardDrawer
{
    /// <summary>
    /// Factors on the sprite's own size: a coin picture 250 wide is shown 84 wide.
    /// </summary>
    const float CoinNativeSizeRatio = .336f, CoinStackNativeSizeRatio = .807f, CoinStackLargeNativeSizeRatio = .751f;
    const float PackNativeSizeRatio = .77f, PackSmallNativeSizeRatio = .28f;
    const float SeedNativeSizeRatio = .65f;
    /// <summary>
    /// DrawEventChest sizes the chest to a height of 100 and then scales it by 0.7, so it appears
    /// 70 high within the cell.
    /// </summary>
    const float EventChestIconScale = .7f, EventChestHeight = 100;

    /// <summary>The large heap stands for at least this many coins.</summary>
    const int CoinStackLargeThreshold = 100;

    const string FlyingCoin = "img_coin_l";

    /// <summary>
    /// The count of 0 does not matter, as no standard name depends on it.
    /// </summary>
    public static string? GetRewardSpriteName(string? itemId) => SpriteNames(itemId, 0).Standard;

    /// <summary>
    /// Without a count, coins get the smaller heap.
    /// </summary>
    public static string? GetLargeRewardSpriteName(string? itemId, int count = 0) => SpriteNames(itemId, count).Large;

    public static string? GetFlyingRewardSpriteName(string? itemId) =>
        itemId == Common.ITEM_COIN ? FlyingCoin : GetLargeRewardSpriteName(itemId);

    /// <summary>
    /// The order of the arms matters: the second coin arm is reached only for large pictures. There
    /// 99 coins give .807 and 100 give .751, at the same threshold where SpriteNames changes the
    /// heap, so the two must stay in step.
    /// </summary>
    [NonTryCatchable]
    public static float NativeSizeRatio(string? itemId, int count, bool large) => itemId switch
    {
        Common.ITEM_COIN when !large => CoinNativeSizeRatio,
        Common.ITEM_COIN => count < CoinStackLargeThreshold ? CoinStackNativeSizeRatio : CoinStackLargeNativeSizeRatio,
        "seed" => SeedNativeSizeRatio,
        _ when CollectionPackItem.IsPack(itemId) => large ? PackNativeSizeRatio : PackSmallNativeSizeRatio,
        _ => 1,
    };

    /// <summary>
    /// The season's own seed picture wins over the name passed in.
    /// </summary>
    static ZelqResult<Sprite> GetItemSprite(string? itemId, string? spriteName) =>
        itemId == "seed" && MergeSeasonInfo.SeedSprite is { } seed ? new(seed) : SpriteCacheWrapper.Get(spriteName ?? "");

    [NonTryCatchable]
    static (string? Standard, string? Large) SpriteNames(string? itemId, int count)
    {
        // Packs and emblems are recognised by parsing, ahead of the fixed ids, and use one name
        // for both sizes.
        if (CollectionPackItem.TryParse(itemId, out var pack))
            return Both(CollectionBadgeArt.PackIconSpriteName(pack));
        if (CollectionEmblemItem.TryParse(itemId, out var emblem))
            return Both(CollectionEmblem.SpriteName(CollectionManager.Data?.seasonId, emblem));
        // The answer for "beam" depends on whether the super booster is active at this moment, so
        // a name kept from earlier may no longer fit. Timed "inf_" boosters share the pictures of
        // the plain ones.
        return itemId switch
        {
            Common.ITEM_COIN => (FlyingCoin, count < CoinStackLargeThreshold ? "icon_coin00_l" : "icon_coin000_l"),
            "fire" or "bomb" => ("icon_bomb", "icon_bomb_l"),
            "rainbow" => ("icon_rainbow", "icon_rainbow_l"),
            "lightning" => ("icon_lightning", "icon_lightning_l"),
            "beam" => SuperBoosterManager.Instance.SuperBoosterActive ? Both("icon_superbeam") : ("icon_beam", "icon_beam_l"),
            "tripleswap" or "inf_tripleswap" => ("icon_tripleswap", "icon_tripleswap_l"),
            "magicbomb" or "inf_magicbomb" => ("icon_magicbomb", "icon_magicbomb_l"),
            "waterballoon" or "inf_waterballoon" => ("icon_waterballoon", "icon_waterballoon_l"),
            "pickaxe" => Both("icon_pickaxe"),
            "glove" => Both("icon_glove"),
            "seed" => Both("icon_sprout"),
            "doubleTicket" => Both("icon_2xticket_ribbon"),
            "passKey" => Both("icon_key_premiumpass_l"),
            "energyball" => Both("icon_energyball"),
            _ => Both(null),
        };

        static (string?, string?) Both(string? name) => (name, name);
    }
}
