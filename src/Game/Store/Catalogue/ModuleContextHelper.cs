/*
 * Holds the string ids that tie game code to catalogue entries and sorts shop ids into two groups.
 * For a lookup to succeed, a constant has to equal the entry's id letter for letter:
 * TillowInstance compares with ==, so one wrong capital finds nothing. StoreInfo takes the same
 * constants as keys of its look table and as cases of its title switch, which accepts compile-time
 * constants only. The two static sets at the end are filled once, only read afterwards, and answer
 * IsOfferId and IsDynamicMonetizationOfferId. A new id belongs to neither group until it is added
 * to a set by hand.
 */
namespace Orbolo;

/// <summary>The ids by which the game names items of the wallet and products of the store.</summary>
public static class ModuleContextHelper
{
    // Items of the wallet
    public const string coinItemId = "coin";
    /// <summary>
    /// StoreInfo.GetItemTitleById shows this id as "Bomb", while bombItemId has no case there and
    /// comes back unchanged as "bomb".
    /// </summary>
    public const string fireItemId = "fire";
    public const string bombItemId = "bomb";
    public const string lightningItemId = "lightning";
    public const string rainbowItemId = "rainbow";
    public const string beamItemId = "beam";
    public const string tripleswapItemId = "tripleswap";
    public const string magicbombItemId = "magicbomb";
    public const string waterballoonItemId = "waterballoon";
    public const string pickaxeItemId = "pickaxe";
    public const string gloveItemId = "glove";
    public const string energyBallItemId = "energyball";
    public const string seedItemId = "seed";
    public const string mergepassId = "mergepass";
    /// <summary>
    /// An id of its own, not a variant of "tripleswap": looking up one never finds the other. The
    /// prefix decides nothing either, since InventoryItem.IsInfinite goes by the count alone.
    /// </summary>
    public const string infTripleswapItemId = "inf_tripleswap";
    public const string infMagicbombItemId = "inf_magicbomb";
    public const string infWaterballoonItemId = "inf_waterballoon";
    /// <summary>
    /// Has a capital inside, unlike most ids of the wallet, and the comparison is case-sensitive:
    /// "doubleticket" would not match.
    /// </summary>
    public const string doubleTicketItemId = "doubleTicket";
    public const string passKeyItemId = "passKey";

    // Frames of the profile
    public const string frameGoldItemId = "frame_gold";
    public const string frameSpringItemId = "frame_spring";
    public const string frameWesternItemId = "frame_western";
    public const string frame4thOfJulyItemId = "frame_4thofjuly";
    public const string frameSummerItemId = "frame_summer";
    public const string frameMusicItemId = "frame_music";
    public const string frameArcadeItemId = "frame_arcade";
    public const string frameStarlightItemId = "frame_starlight";
    public const string frameHalloweenItemId = "frame_halloween";
    public const string frameHalloween2ItemId = "frame_halloween2";
    public const string frameThanksgivingItemId = "frame_thanksgiving";
    public const string frameThanksgiving2ItemId = "frame_thanksgiving2";
    public const string frameChristmasItemId = "frame_christmas";
    public const string frameChristmas2ItemId = "frame_christmas2";
    public const string frameValentineItemId = "frame_valentine";
    public const string framePatrickItemId = "frame_patrick";
    public const string frameEasterItemId = "frame_easter";
    public const string frameNewYearItemId = "frame_newyear";
    /// <summary>
    /// The digit makes a separate item: "frame_valentine" and "frame_valentine1" are owned and
    /// looked up independently.
    /// </summary>
    public const string frameValentine1ItemId = "frame_valentine1";
    public const string framePatrick1ItemId = "frame_patrick1";
    public const string frameEaster1ItemId = "frame_easter1";
    public const string frameSpring1ItemId = "frame_spring1";
    public const string frameWestern1ItemId = "frame_western1";
    public const string frame4thOfJuly1ItemId = "frame_4thofjuly1";
    public const string frameSummer1ItemId = "frame_summer1";
    public const string frameMusic1ItemId = "frame_music1";
    public const string frameFootballItemId = "frame_football";
    public const string frameHalloween2026_1ItemId = "frame_halloween2026_1";
    public const string frameHalloween2026_2ItemId = "frame_halloween2026_2";
    public const string frameThanksgiving2026_1ItemId = "frame_thanksgiving2026_1";
    public const string frameThanksgiving2026_2ItemId = "frame_thanksgiving2026_2";
    public const string frameChampionsItemId = "frame_champions";
    public const string frameMilestone10000ItemId = "frame_milestone10000";
    public const string frameAncientPulse1ItemId = "frame_ancientpulse1";
    public const string frameAncientPulse2ItemId = "frame_ancientpulse2";
    public const string frameGooglePlayItemId = "frame_googleplay";

    // Avatars
    public const string avatarChristmasItemId = "avatar_christmas";
    public const string avatarNewYearItemId = "avatar_newyear";
    public const string avatarValentine1ItemId = "avatar_valentine1";
    public const string avatarPatrick1ItemId = "avatar_patrick1";
    public const string avatarEaster1ItemId = "avatar_easter1";
    public const string avatarSpring1ItemId = "avatar_spring1";
    public const string avatarWestern1ItemId = "avatar_western1";
    /// <summary>
    /// StoreBundleHoliday hands this out for the avatar type Independence, so the enum member and
    /// the id share no common word to search for.
    /// </summary>
    public const string avatar4thofjulyItemId = "avatar_4thofjuly";
    public const string avatarSummer1ItemId = "avatar_summer1";
    public const string avatarMusic1ItemId = "avatar_music1";
    public const string avatarFootballItemId = "avatar_football";
    public const string avatarHalloween2026_1ItemId = "avatar_halloween2026_1";
    public const string avatarThanksgiving2026_1ItemId = "avatar_thanksgiving2026_1";
    /// <summary>
    /// StoreBundleHoliday.AvatarItemId has no case that returns this one, so it doesn't come with a
    /// holiday bundle.
    /// </summary>
    public const string avatarGooglePlayItemId = "avatar_googleplay";

    // Decorations of the name
    public const string nameDecoJourney1ItemId = "namedeco_journey1";
    public const string nameDecoHoliday1ItemId = "namedeco_holiday1";

    // Shop items that stand for a price
    public const string offer1Id = "offer1";
    public const string offer2Id = "offer2";
    public const string offer3Id = "offer3";
    public const string offer4Id = "offer4";
    public const string offer5Id = "offer5";
    public const string offer6Id = "offer6";
    public const string offer7Id = "offer7";
    public const string offer8Id = "offer8";
    public const string offer9Id = "offer9";
    public const string offer10Id = "offer10";
    public const string offer11Id = "offer11";
    public const string offer12Id = "offer12";
    public const string offer13Id = "offer13";
    public const string offer14Id = "offer14";

    // Bundles of the older store
    public const string buyPopBundleId = "buypopbundle";
    /// <summary>
    /// In StoreInfo these older ids serve as keys for titles: the product "bundle2" gets its name
    /// "Great Bundle" by asking for "buygreatbundle". They are in neither set below, so both group
    /// checks answer false for them.
    /// </summary>
    public const string buyGreatBundleId = "buygreatbundle";
    public const string buyMightyBundleId = "buymightybundle";
    public const string buySuperiorBundleId = "buysuperiorbundle";
    public const string buyLegendaryBundleId = "buylegendarybundle";
    /// <summary>
    /// The value ends in "sale" though the constant says bundle; search for the text
    /// "buyweekendsale" when following it through data.
    /// </summary>
    public const string buyWeekendBundleId = "buyweekendsale";

    // Products of the offer service
    public const string adFreeId = "adfree";
    public const string coin1Id = "coin1";
    public const string coin2Id = "coin2";
    public const string coin3Id = "coin3";
    public const string coin4Id = "coin4";
    public const string coin5Id = "coin5";
    public const string coin6Id = "coin6";
    public const string bundle1Id = "bundle1";
    public const string bundle2Id = "bundle2";
    public const string bundle3Id = "bundle3";
    public const string bundle4Id = "bundle4";
    public const string bundle5Id = "bundle5";
    public const string bestValueId = "bestValue";
    public const string weeklySaleId = "weeklySale";
    public const string dailySaleMonId = "dailySaleMon";
    public const string dailySaleTueId = "dailySaleTue";
    public const string dailySaleWedId = "dailySaleWed";
    public const string dailySaleThuId = "dailySaleThu";
    public const string dailySaleFriId = "dailySaleFri";
    public const string dailySaleSatId = "dailySaleSat";
    public const string dailySaleSunId = "dailySaleSun";
    /// <summary>
    /// The store's shortcut row doesn't use this id but StorePiggyBankInfo.PiggyBankItemId, so
    /// StoreInfo.AllItemInfos has no entry under "piggyBank".
    /// </summary>
    public const string piggyBankId = "piggyBank";
    public const string piggyBank2Id = "piggyBank2";
    public const string premiumpassId = "premiumpass";
    /// <summary>
    /// The constant's name spells out the number because a C# identifier can't begin with a digit;
    /// the id itself does.
    /// </summary>
    public const string threeChoicesDealId = "3ChoicesDeal";
    /// <summary>
    /// StoreInfo.GetItemTitleById has no case for this id and would return "weekendSale"; the
    /// bundle therefore takes its title through buyWeekendBundleId.
    /// </summary>
    public const string weekendSaleId = "weekendSale";
    /// <summary>
    /// The product behind StoreInfo.HolidayBundleInfo. One id serves each holiday in turn, as the
    /// look is read from the season's data when it is shown.
    /// </summary>
    public const string seasonSaleId = "seasonSale";
    public const string megaSaleId = "megaSale";
    public const string hardLevelBundleId = "hardLevelBundle";
    public const string dontGiveUpBundleId = "dontGiveUpBundle";
    public const string levelClearBundleId = "levelClearBundle";
    public const string premiumpassSaleId = "premiumpassSale";
    /// <summary>
    /// The coindash and luckyDraw ids count as dynamic offers but have no entry in StoreInfo's look
    /// table, so StoreInfo.FindBundle returns null for them.
    /// </summary>
    public const string coindashTier1 = "coindashTier1";
    public const string coindashTier2 = "coindashTier2";
    public const string coindashTier3 = "coindashTier3";
    public const string luckyDraw2 = "luckyDraw2";
    public const string luckyDraw3 = "luckyDraw3";
    public const string luckyDraw4 = "luckyDraw4";
    public const string luckyDraw5 = "luckyDraw5";
    public const string luckyDraw6 = "luckyDraw6";
    public const string luckyDraw7 = "luckyDraw7";
    public const string luckyDraw8 = "luckyDraw8";
    public const string luckyDraw9 = "luckyDraw9";
    /// <summary>
    /// Written with a small d, unlike "luckyDraw2". Adding "_pu" to the plain id in code would give
    /// "luckyDraw2_pu", which matches nothing here.
    /// </summary>
    public const string luckyDraw2Pu = "luckydraw2_pu";
    public const string luckyDraw3Pu = "luckydraw3_pu";
    public const string luckyDraw4Pu = "luckydraw4_pu";
    public const string luckyDraw5Pu = "luckydraw5_pu";
    public const string luckyDraw6Pu = "luckydraw6_pu";
    public const string luckyDraw7Pu = "luckydraw7_pu";
    public const string luckyDraw8Pu = "luckydraw8_pu";
    public const string luckyDraw9Pu = "luckydraw9_pu";

    /// <summary>Is recorded as bought together with the holiday bundle; the calendar looks for it.</summary>
    public const string holidayBundleDummyId = "holidaybundle_dummy_id";

    /// <summary>
    /// Compares ordinally and with regard to case, as a HashSet of strings does by default. It
    /// shares no id with the set below, so a shop id is in one group at most.
    /// </summary>
    static readonly HashSet<string> _offerIds =
    [
        offer1Id, offer2Id, offer3Id, offer4Id, offer5Id, offer6Id, offer7Id, offer8Id, offer9Id, offer10Id, offer11Id, offer12Id,
        offer13Id, offer14Id,
    ];

    /// <summary>
    /// Nothing links this list to the constants above: an id left out compiles well and is simply
    /// answered with false. Repeating one does no harm, since a set keeps a single copy. The
    /// wallet's items, the older bundles and holidayBundleDummyId are not in it.
    /// </summary>
    static readonly HashSet<string> _dynamicOfferIds =
    [
        adFreeId, coin1Id, coin2Id, coin3Id, coin4Id, coin5Id, coin6Id, bundle1Id, bundle2Id, bundle3Id, bundle4Id, bundle5Id,
        bestValueId, weeklySaleId, dailySaleMonId, dailySaleTueId, dailySaleWedId, dailySaleThuId, dailySaleFriId, dailySaleSatId,
        dailySaleSunId, piggyBankId, piggyBank2Id, premiumpassId, threeChoicesDealId, weekendSaleId, seasonSaleId, megaSaleId,
        hardLevelBundleId, dontGiveUpBundleId, levelClearBundleId, premiumpassSaleId, coindashTier1, coindashTier2, coindashTier3,
        luckyDraw2, luckyDraw3, luckyDraw4, luckyDraw5, luckyDraw6, luckyDraw7, luckyDraw8, luckyDraw9, luckyDraw2Pu, luckyDraw3Pu,
        luckyDraw4Pu, luckyDraw5Pu, luckyDraw6Pu, luckyDraw7Pu, luckyDraw8Pu, luckyDraw9Pu,
    ];

    /// <summary>
    /// True for "offer1" to "offer14" only. The whole id is compared, not its beginning, so
    /// "offer15" gives false until it gets a constant and a place in the set.
    /// </summary>
    public static bool IsOfferId(string shopId) => _offerIds.Contains(shopId);

    /// <summary>
    /// Tests the id alone and doesn't ask the catalogue, so true doesn't mean that the product
    /// exists there or can be sold now.
    /// </summary>
    public static bool IsDynamicMonetizationOfferId(string shopId) => _dynamicOfferIds.Contains(shopId);
}
