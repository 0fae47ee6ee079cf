/*
 * Turns the tables, steps, tiles and bonuses of Lucky Draw into product ids, resource names and
 * log names, and finds the table and step again from a product id. StepOf and TableOf do that by
 * comparing the id with those that ProductIdOf makes, so the format of an id is written in one
 * place. LuckyDrawTexts holds the text keys and picks the sentence above rewards. LuckyDrawLogger
 * sends exposures, failed purchases and results through one Send, with the names made here.
 */
namespace Orbolo;

/// <summary>The two sets of prizes and prices that a season may have.</summary>
public enum LuckyDrawTable
{
    /// <summary>
    /// Also the fallback: TableOf and TryParseTable give it for an id or name they don't know.
    /// </summary>
    Normal = 0,

    /// <summary>For players who pay much.</summary>
    Pu = 1,
}

/// <summary>The names that Lucky Draw goes by in the store, the logs and the data.</summary>
public static class LuckyDrawConfig
{
    public const int UnlockLevel = 90, PuMinTier = 4;
    public const string DataResourceName = "LuckyDrawData";
    public const string SaveKey = "LUCKY_DRAW_USER_DATA", ClaimOnlyForcedSeasonKey = "LUCKY_DRAW_CLAIM_ONLY_FORCED_SEASON";
    public const string ForcePopupKey = "luckyDraw", AnalyticsEvent = "iap_luckydraw", WalletWhere = "luckydraw",
        ChanceInfoName = "luckydraw";

    /// <summary>
    /// A player's board stores its table under one of these names, and TryParseTable accepts no
    /// others, so a renamed table would no longer match boards that are already saved.
    /// </summary>
    const string NormalTableName = "normal", PuTableName = "pu";
    const string PopupPrefix = "LuckyDrawPopup_", BannerIconPrefix = "LuckyDrawBannerIcon_";
    const string LogTileIdPrefix = "luckydraw_", LogWherePrefix = "iap_luckydraw_", BonusLogWherePrefix = "iap_luckydraw_bingo_",
        PuLogSuffix = "_pu";

    public static class Sound
    {
        const string Folder = "luckydraw/";

        public const string BoardLight = Folder + "board_light", BingoReward = Folder + "bingo_reward";
        public const string BingoComplete = Folder + "bingo_complete", BingoEffect = Folder + "bingo_effect";
        public const string TvOff = Folder + "tv_off", TvOn = Folder + "tv_on";
        /// <summary>
        /// These two carry no folder before their names.
        /// </summary>
        public const string BadgeArrive = "bonusbubble_add", ChestOpen = "clear_gift";
    }

    public static class Haptic
    {
        public const HapticType TileLight = HapticType.Light, Default = HapticType.Medium;
    }

    /// <summary>The first draw is free.</summary>
    public static IEnumerable<int> PaidSteps => Enumerable.Range(2, LuckyDrawSeason.StepCount - 1);

    /// <summary>
    /// The normal ids come first, from luckyDraw2 on, and then the Pu ones, from luckydraw2_pu on.
    /// The first step has no product.
    /// </summary>
    public static IEnumerable<string> ProductIds =>
        from table in Enum.GetValues<LuckyDrawTable>() from step in PaidSteps select ProductIdOf(table, step);

    /// <returns>Null for a step that isn't paid for.</returns>
    public static string? ProductIdOf(LuckyDrawTable table, int step) =>
        !PaidSteps.Contains(step) ? null : table == LuckyDrawTable.Pu ? $"luckydraw{step}_pu" : $"luckyDraw{step}";

    /// <returns>0 for another product.</returns>
    public static int StepOf(string? productId) => PaidSteps.FirstOrDefault(step => ProductIdOf(TableOf(productId), step) == productId);

    /// <summary>
    /// Compares whole ids, so luckydraw3_pu gives Pu only as long as 3 is a paid step. Null and
    /// foreign ids give Normal as well; StepOf tells those apart by its 0.
    /// </summary>
    public static LuckyDrawTable TableOf(string? productId) =>
        PaidSteps.Any(step => ProductIdOf(LuckyDrawTable.Pu, step) == productId) ? LuckyDrawTable.Pu : LuckyDrawTable.Normal;

    public static string TableNameOf(LuckyDrawTable table) => table == LuckyDrawTable.Pu ? PuTableName : NormalTableName;

    /// <summary>
    /// On false the table is still set, to Normal, so the result has to be checked before the table
    /// is used. Case counts, and null gives false.
    /// </summary>
    public static bool TryParseTable(string? name, out LuckyDrawTable table)
    {
        table = name == PuTableName ? LuckyDrawTable.Pu : LuckyDrawTable.Normal;
        return name is PuTableName or NormalTableName;
    }

    public static string PopupNameOf(string theme) => PopupPrefix + theme;

    public static string BannerIconNameOf(string theme) => BannerIconPrefix + theme;

    /// <summary>
    /// An ItemNo of 7 gives luckydraw_7, or luckydraw_7_pu from the Pu table.
    /// </summary>
    public static string LogTileIdOf(LuckyDrawTile tile) => LogTileIdPrefix + tile.ItemNo + SuffixOf(tile.Table);

    /// <summary>
    /// The same number under another prefix, as in iap_luckydraw_7_pu. Commit grants the prize
    /// under this name, while LogTileIdOf names the tile in the analytics event.
    /// </summary>
    public static string LogWhereOf(LuckyDrawTile tile) => LogWherePrefix + tile.ItemNo + SuffixOf(tile.Table);

    public static string BonusLogWhereOf(LuckyDrawBonus bonus) => BonusLogWherePrefix + bonus.BonusNo + SuffixOf(bonus.Table);

    /// <returns>Whether the key is one of the short names that the data may use; any other is its own id.</returns>
    public static bool TryResolveItemId(string key, out string itemId)
    {
        // The coin's key is already its item id, so it comes back unchanged and still counts as
        // known.
        var known = key switch
        {
            Common.ITEM_COIN => key,
            "ticket" => ModuleContextHelper.doubleTicketItemId,
            "PremiumPack" => CollectionPackItem.ItemIdOf(CollectionPackGrade.Premium),
            "DeluxePack" => CollectionPackItem.ItemIdOf(CollectionPackGrade.Deluxe),
            "UltimatePack" => CollectionPackItem.ItemIdOf(CollectionPackGrade.Ultimate),
            _ => null,
        };
        // Other keys pass through as they are; the false result tells the caller that the id was
        // not recognised here.
        itemId = known ?? key;
        return known is not null;
    }

    static string SuffixOf(LuckyDrawTable table) => table == LuckyDrawTable.Pu ? PuLogSuffix : "";
}

/// <summary>Keys of the texts.</summary>
public static class LuckyDrawTexts
{
    public const string Bingo = "Bingo", Free = "Free", Play = "Play", Claim = "Claim", Open = "Open";
    public const string FreeGuide = "Try your 1st play for free!";
    public const string BonusGuide = "Get Bingos to win bonus rewards!";
    public const string BottomGuide = "Play for rewards & bingo bonuses!";
    public const string BingoCountOne = "{0} Bingo!", BingoCountMany = "{0} Bingos!";
    public const string ProbabilityTitle = "Probability Disclosure";
    public const string ProbabilityGuide = "The probability of winning each prize\nincreases after each play.";
    public const string RewardTitle = "Congratulations!";
    /// <summary>
    /// BodyOf puts the season's title, already translated, in place of {0}.
    /// </summary>
    public const string RewardBody = "Here’s your reward\nfrom the {0} BINGO!";
    public const string RewardClaimGuide = "Claim your rewards";
    public const string UnclaimedBody = "Here are your unclaimed rewards!";

    /// <summary>What stands above rewards, in the player's language.</summary>
    /// <param name="bodyKey">Empty for the sentence that names the season.</param>
    public static string? BodyOf(string? bodyKey, string seasonTitleKey) => string.IsNullOrEmpty(bodyKey)
        ? LocalizedStringFormatter.Format(RewardBody, LocalizationHelper.GetString(seasonTitleKey))
        : LocalizationHelper.GetString(bodyKey);
}

/// <summary>Its one event of the analytics.</summary>
public static class LuckyDrawLogger
{
    const int Exposed = 0, Confirmed = 1;

    public static void Exposure(string? seasonKey, int step) => Send(seasonKey, "", step, Exposed, "");

    public static void PurchaseFailed(string? seasonKey, int step) => Send(seasonKey, "", step, Exposed, "");

    /// <summary>
    /// A free draw has a price of 0 and sends "0", whereas events without a result send an empty
    /// price. The invariant culture keeps the point in 1.99 on devices that write a comma.
    /// </summary>
    public static void Result(string? seasonKey, LuckyDrawTile? tile, int step, decimal priceUsd) => Send(
        seasonKey, tile is null ? "" : LuckyDrawConfig.LogTileIdOf(tile), step, Confirmed,
        priceUsd.ToString(System.Globalization.CultureInfo.InvariantCulture));

    /// <summary>
    /// A missing season goes out as an empty text. The values are passed by position, so their
    /// order is part of the event.
    /// </summary>
    static void Send(string? seasonKey, string tileId, int step, int confirmed, string price) =>
        LogHelper.AnalyticsLog(
            LuckyDrawConfig.AnalyticsEvent, seasonKey ?? "", tileId, step, confirmed, price, PlayerInfo.HighestClearedLevelNumber);
}
