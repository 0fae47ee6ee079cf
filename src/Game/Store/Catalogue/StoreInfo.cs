/*
 * Builds one look object per product and finds it again by product id. The static properties are
 * created in the order in which they are written, when the class is first used; AllItemInfos
 * gathers them into a dictionary on its first read and keeps it until AllItemInfosReset.
 * FindBundle narrows that lookup to bundles. Titles come from GetItemTitleById, which is already
 * called while the properties are being created.
 */
using static Orbolo.ModuleContextHelper;

namespace Orbolo;

/// <summary>The look of every product that can stand in the store. Prices and contents come from the offer service.</summary>
public static partial class StoreInfo
{
    /// <summary>
    /// Has to stay above the bundles that use it: static initializers run from top to bottom, and a
    /// bundle created earlier would receive the unset colour.
    /// </summary>
    public static readonly Tint HighValueBundleTitleColor = Tint.Bytes(255, 255, 0, 200), WhiteBundleTitleColor = Tint.White;

    static Dictionary<string, StoreItemInfo>? allItemInfos;

    public static StoreFreeCoinInfo FreeCoinInfo { get; } = new();

    public static StorePiggyBankInfo PiggyBankInfo { get; } = new();

    /// <summary>
    /// Build copies the entries of this list into the table, so one added later is found by id only
    /// after AllItemInfosReset.
    /// </summary>
    public static List<StoreCoinInfo> CoinInfos { get; } =
        [new(coin1Id, 1), new(coin2Id, 1), new(coin3Id, 1), new(coin4Id, .7f), new(coin5Id, 1), new(coin6Id, .8f)];

    public static List<StoreBundleInfo> BundleInfos { get; } =
    [
        Standard(bundle1Id, buyPopBundleId, "icon_popbundle"),
        Standard(bundle2Id, buyGreatBundleId, "icon_greatbundle", badge: "Hot"),
        Standard(bundle3Id, buyMightyBundleId, "icon_mghtybundle"),
        Standard(bundle4Id, buySuperiorBundleId, "icon_superiobundle"),
        Standard(bundle5Id, buyLegendaryBundleId, "icon_legendarybundle", badge: "Best"),
    ];

    public static StoreBundleBestValue BestValueInfo { get; } = new();

    public static List<StoreBundleDailySale> DailySaleInfos { get; } =
    [
        new(dailySaleMonId), new(dailySaleTueId), new(dailySaleWedId), new(dailySaleThuId),
        new(dailySaleFriId), new(dailySaleSatId), new(dailySaleSunId),
    ];

    public static StoreBundleWeeklySale WeeklySaleInfo { get; } = new();

    public static StoreBundleInfo ThreeChoicesDealInfo { get; } =
        new(threeChoicesDealId, title: GetItemTitleById(threeChoicesDealId), titleColor: WhiteBundleTitleColor);

    public static StoreBundleInfo WeekendBundleInfo { get; } =
        new(weekendSaleId, title: GetItemTitleById(buyWeekendBundleId), beforeCoin: 200, isOnlyOneChance: true,
            titleColor: WhiteBundleTitleColor);

    /// <summary>
    /// Carries the dummy id that is recorded with a purchase. Build adds a second holiday object
    /// under that dummy id, so a lookup by either id finds the holiday's look.
    /// </summary>
    public static StoreBundleHoliday HolidayBundleInfo { get; } = new(seasonSaleId, dummyItemId: holidayBundleDummyId);

    public static StoreBundleInfo HardLevelBundleInfo { get; } =
        new(hardLevelBundleId, title: GetItemTitleById(hardLevelBundleId), badgeSpriteName: "img_badge_red_l");

    public static StoreBundleInfo MegaSaleBundleInfo { get; } = new(
        megaSaleId, bgName: "img_storebg_red", title: GetItemTitleById(megaSaleId), treasureSpriteName: "bundle_megasale",
        badgeSpriteName: "img_badge_megasale", badgeText: "Super\nValue!");

    public static StoreBundleInfo DontGiveUpBundleInfo { get; } =
        new(dontGiveUpBundleId, title: GetItemTitleById(dontGiveUpBundleId), treasureSpriteName: "icon_coin_seasonbundle");

    public static StoreBundleLevelClear LevelClearBundleInfo { get; } = new();

    public static StorePremiumPassInfo PremiumPassInfo { get; } = new();

    public static StoreBundleInfo PremiumPassSaleInfo { get; } = new(premiumpassSaleId);

    /// <summary>By product id.</summary>
    public static Dictionary<string, StoreItemInfo> AllItemInfos => allItemInfos ??= Build();

    public static ZelqResult AllItemInfosReset()
    {
        // Also empties the dictionary for callers that still hold it; setting null makes the next
        // read of AllItemInfos build a new one from mostly the same look objects.
        allItemInfos?.Clear();
        allItemInfos = null;
        return ZelqResult.Success;
    }

    /// <summary>Null for a product that is no bundle.</summary>
    public static StoreBundleInfo? FindBundle(string? itemId) => AllItemInfos.GetValueOrDefault(itemId ?? "") as StoreBundleInfo;

    /// <summary>
    /// Returns the id itself when it has no title, so "coin1" stays "coin1". It must not read
    /// static members of this class, because it runs while they are still being initialized.
    /// </summary>
    public static string GetItemTitleById(string itemId) => itemId switch
    {
        threeChoicesDealId => "Bounty Trio",
        dontGiveUpBundleId => "Don't Give Up!",
        buyGreatBundleId => "Great Bundle",
        buyLegendaryBundleId => "Legendary Bundle",
        buyMightyBundleId => "Mighty Bundle",
        "piggybank_control" => "PiggyBank coin",
        buyPopBundleId => "Pop Bundle",
        buySuperiorBundleId => "Superior Bundle",
        fireItemId => "Bomb",
        "superbooster" => "Super Beam",
        buyWeekendBundleId => "Weekend Sale",
        hardLevelBundleId => "Special Offer",
        bestValueId => "Best Deal",
        "level_cheat" => "Go to level",
        megaSaleId => "Mega Sale!",
        weeklySaleId => "Weekly Offer",
        _ => itemId,
    };

    /// <summary>
    /// The badge's picture depends on its text: "Hot" brings "img_badge_red", while no text leaves
    /// the picture's name empty too.
    /// </summary>
    static StoreBundleInfo Standard(string itemId, string titleId, string treasure, string badge = "") =>
        new(itemId, title: GetItemTitleById(titleId), treasureSpriteName: treasure, badgeSpriteName: badge is "" ? "" : "img_badge_red",
            badgeText: badge);

    static Dictionary<string, StoreItemInfo> Build()
    {
        // A look object missing here can't be found by id, even if it has a property above.
        StoreItemInfo[] all =
        [
            .. CoinInfos, new StoreAdFreeInfo(), FreeCoinInfo, PiggyBankInfo, MegaSaleBundleInfo, .. BundleInfos, WeekendBundleInfo,
            HolidayBundleInfo, new StoreBundleHoliday(holidayBundleDummyId), DontGiveUpBundleInfo, HardLevelBundleInfo, PremiumPassInfo,
            BestValueInfo, LevelClearBundleInfo, .. DailySaleInfos, WeeklySaleInfo, ThreeChoicesDealInfo, PremiumPassSaleInfo,
        ];
        // Throws when two entries share an id, so each product may stand in the list once.
        return all.ToDictionary(static info => info.itemId);
    }
}
