/*
 * Gives the daily quests their storage keys, mission texts, icons and popup pictures. What depends
 * on the season lies in dictionaries built by BySeason, one entry for Journey and one for Rush,
 * and what depends on the mission lies in GetMissionKey and QuestIconDic. Callers pass a season or
 * mission type and get names back; nothing here loads a picture or fills in a number. The tables
 * are set up once and only read by the methods here.
 */
namespace Orbolo;

/// <summary>
/// All members are strings in a fixed order, so two swapped arguments still compile and show up
/// only as a wrong picture.
/// </summary>
public readonly record struct DailyQuestMainPopupUI(
    string popupTitle, string popupTimer, string popupBG, string popupIllust, string popupInnerBg,
    string countBg, string slotBg, string tabOn, string tabOff);

/// <summary>
/// The first four pictures are the same as in the main popup of that season; only the inner
/// background differs.
/// </summary>
public readonly record struct DailyQuestUnclaimedPopupUI(
    string popupTitle, string popupTimer, string popupBG, string popupIllust, string popupInnerBg);

/// <summary>The keys, texts and pictures of the daily quests.</summary>
public static class DailyQuestConstants
{
    /// <summary>
    /// The scale and offset belong to the single picture, so a new icon name usually needs new
    /// values for both.
    /// </summary>
    public readonly record struct QuestIconInfo(string iconName, float iconScale, Vector2 offsetPos, bool isEnableArrow = false);

    /// <summary>
    /// Whatever is stored under one of these names is found only by the same text, so a changed
    /// value loses touch with existing data.
    /// </summary>
    public const string SAVE_KEY = "QuestSaveData", PENDING_SETTLE_KEY = "QuestPendingSettle", SETTLED_NOTICE_KEY = "QuestSettledNotice";
    public const string JOIN_LOG_SEASON_KEY = "QuestJoinLogSeason", END_LOG_SEASON_KEY = "QuestEndLogSeason";
    public const string SORVANIC_KEY = "daily_quest";
    public const string MIGRATION_FLAG_KEY = "QUEST_MIGRATED_V1", MIGRATION_TARGET_VERSION = "2614.1.0";
    public const string SEASON_SCHEDULE_VERSION = "v1";
    /// <summary>
    /// Kept as three numbers because a DateTime can't be a constant in C#.
    /// </summary>
    public const int SEASON_EPOCH_YEAR = 2025, SEASON_EPOCH_MONTH = 1, SEASON_EPOCH_DAY = 1;
    public const string SEASON_SO_JOURNEY = "DailyQuestSeasonSO_Journey", SEASON_SO_RUSH = "DailyQuestSeasonSO_Rush";
    /// <summary>
    /// The reward path extends the root path by one step, so a change to the root must be made in
    /// both.
    /// </summary>
    public const string ROOT_BADGE_PATH = "EventTab/DailyQuest", REWARD_BADGE_PATH = "EventTab/DailyQuest/Reward";

    /// <summary>
    /// These sentences are themselves the keys that GetMissionKey returns, so a changed word is a
    /// changed key. The {0} takes the number: with 20, the first reads "Pop 20 Bubbles". Four
    /// missions share "Complete Stage {0}" by pointing at one constant, so editing
    /// MISSION_COLLECTION_ORANGE changes all four; a mission that needs its own text must get its
    /// own literal.
    /// </summary>
    public const string
        MISSION_POP_BUBBLE = "Pop {0} Bubbles",
        MISSION_DROP_BUBBLE = "Drop {0} Bubbles",
        MISSION_CLEAR_HARD_LEVEL = "Clear {0} Hard levels",
        MISSION_CLEAR_FIRST_TRY = "Win {0} levels on 1st try",
        MISSION_COLLECTION_ORANGE = "Complete Stage {0}",
        MISSION_COLLECTION_SPARK = MISSION_COLLECTION_ORANGE,
        MISSION_SUBEVENT_GEMDIG = MISSION_COLLECTION_ORANGE,
        MISSION_SUBEVENT_TIDYMART = MISSION_COLLECTION_ORANGE,
        MISSION_EARN_COIN = "Earn {0} coins",
        MISSION_USE_BOOSTER = "Use {0} Boosters",
        TITLE_QUEST_JOURNEY = "Quest Journey",
        TITLE_QUEST_RUSH = "Quest Rush",
        TOKEN_COMPASS = "Compasses",
        TOKEN_FUEL = "Fuels",
        TUTORIAL_DESC_1 = "{0} unlocked!\nComplete quests to claim rewards!",
        TUTORIAL_DESC_2 = "Collect {0} and claim bonus rewards!";

    public const string ATLAS_JOURNEY = "QuestJourneyAtlas", ATLAS_RUSH = "QuestRushAtlas";
    public const string SLOT_BG_COMPLETE = "bg_inner_green";

    /// <summary>
    /// None of these equals a key declared above, so deleting them leaves the present save data
    /// alone. That must stay true when a key is added to either side.
    /// </summary>
    public static readonly string[] LegacyDeleteKeys =
        [
            "DailyQuestData", "SHOW_FIRST_DAILY_QUEST", "SHOW_DAILY_QUEST_TUTORIAL", "DAILY_QUEST_SHOW_CHECK_KEY",
            "DAILY_QUEST_CAN_GET_REWARD_KEY",
        ];

    /// <summary>
    /// The first argument is for Journey and the second for Rush, here and in the tables below.
    /// </summary>
    public static readonly Dictionary<DailyQuestSeasonType, string>
        QuestIconTemplate = BySeason("QuestBanner_Journey", "QuestBanner_Rush"),
        QuestTokenIcon = BySeason("icon_dailyjourney", "icon_dailyrush");

    /// <summary>
    /// The order is that of the record: title, timer, popup, illustration, inner background, count,
    /// slot, selected tab, other tab. The seventh, such as "bg_inner_beige_quest", is what
    /// GetSlotBG returns.
    /// </summary>
    static readonly Dictionary<DailyQuestSeasonType, DailyQuestMainPopupUI> mainPopupUIKey = BySeason<DailyQuestMainPopupUI>(
        new("bg_title_dailyjourney", "bg_timer_yellow", "bg_popup_dailyjourney", "img_dailyjourney", "bg_list_dailyjourney",
            "bg_count_brown", "bg_inner_beige_quest", "bg_tab_sel_dailyjourney", "bg_tab_dailyjourney"),
        new("bg_title_dailyrush", "bg_timer_blue", "bg_popup_dailyrush", "img_dailyrush", "bg_list_dailyrush",
            "bg_count_navy", "bg_inner_blue_quest", "bg_tab_sel_dailyrush", "bg_tab_dailyrush"));

    static readonly Dictionary<DailyQuestSeasonType, DailyQuestUnclaimedPopupUI> unclaimedPopupUIKey = BySeason<DailyQuestUnclaimedPopupUI>(
        new("bg_title_dailyjourney", "bg_timer_yellow", "bg_popup_dailyjourney", "img_dailyjourney", "bg_inner_brown"),
        new("bg_title_dailyrush", "bg_timer_blue", "bg_popup_dailyrush", "img_dailyrush", "bg_inner_navy"));

    /// <summary>
    /// Popping and dropping share one picture, scale and offset; only the arrow tells them apart. A
    /// mission type without an entry gets the empty icon from GetIconInfo.
    /// </summary>
    static readonly Dictionary<DailyQuestType, QuestIconInfo> QuestIconDic = new()
    {
        [DailyQuestType.PopBubble] = new("icon_bubblecount_L", .55f, new(7, 4)),
        [DailyQuestType.DropBubble] = new("icon_bubblecount_L", .55f, new(7, 4), isEnableArrow: true),
        [DailyQuestType.ClearHardLevel] = new("icon_hardlevel_l", .9f, new(7, 1)),
        [DailyQuestType.ClearFirstTry] = new("badge_firsttry", .32f, new(7, 0)),
        [DailyQuestType.CollectOrangeBubble] = new("icon_bbl_orange", .55f, new(7, 0)),
        [DailyQuestType.CollectSpark] = new("icon_spark_l", .55f, new(7, 0)),
        [DailyQuestType.GemDigStage] = new("icon_pickaxe", .5f, new(7, 3)),
        [DailyQuestType.TidyMartStage] = new("icon_glove", .5f, new(7, 2)),
        [DailyQuestType.EarnCoin] = new("img_coin_l", .55f, new(9.5f, 3)),
        [DailyQuestType.UseBooster] = new("icon_boosters_l", .5f, new(7, 3)),
    };

    /// <summary>
    /// An unknown type gives an empty text and no exception. A new mission type therefore needs an
    /// entry both here and in QuestIconDic, or it shows without text or icon and nothing reports
    /// it.
    /// </summary>
    public static string GetMissionKey(DailyQuestType type) => type switch
    {
        DailyQuestType.PopBubble => MISSION_POP_BUBBLE,
        DailyQuestType.DropBubble => MISSION_DROP_BUBBLE,
        DailyQuestType.ClearHardLevel => MISSION_CLEAR_HARD_LEVEL,
        DailyQuestType.ClearFirstTry => MISSION_CLEAR_FIRST_TRY,
        DailyQuestType.CollectOrangeBubble => MISSION_COLLECTION_ORANGE,
        DailyQuestType.CollectSpark => MISSION_COLLECTION_SPARK,
        DailyQuestType.GemDigStage => MISSION_SUBEVENT_GEMDIG,
        DailyQuestType.TidyMartStage => MISSION_SUBEVENT_TIDYMART,
        DailyQuestType.EarnCoin => MISSION_EARN_COIN,
        DailyQuestType.UseBooster => MISSION_USE_BOOSTER,
        _ => "",
    };

    /// <summary>
    /// Anything that isn't Rush is treated as Journey, so this can't fail, unlike the popup lookups
    /// below, which throw for a season without an entry.
    /// </summary>
    public static string GetTitleKey(DailyQuestSeasonType seasonType) =>
        seasonType == DailyQuestSeasonType.Rush ? TITLE_QUEST_RUSH : TITLE_QUEST_JOURNEY;

    public static string GetTokenNameKey(DailyQuestSeasonType seasonType) =>
        seasonType == DailyQuestSeasonType.Rush ? TOKEN_FUEL : TOKEN_COMPASS;

    /// <param name="index">From 1.</param>
    public static string GetQuestJourneyMilestoneIcon(int index, bool isClaimed) =>
        MilestoneIcon("icon_chest_dailyjourney", index, isClaimed ? "_open" : "");

    /// <summary>
    /// Rush boxes have no opened picture by name, so there is no claimed flag to pass.
    /// </summary>
    public static string GetQuestRushMilestoneIcon(int index) => MilestoneIcon("icon_rewardbox_dailyrush", index, "");

    /// <summary>
    /// The fallback is written out because a default struct would have a null name and a scale of
    /// 0.
    /// </summary>
    public static QuestIconInfo GetIconInfo(DailyQuestType type) => QuestIconDic.GetValueOrDefault(type, new("", 1, Vector2.Zero));

    public static DailyQuestMainPopupUI GetMainPopupUIData(DailyQuestSeasonType seasonType) => mainPopupUIKey[seasonType];

    public static DailyQuestUnclaimedPopupUI GetUnclaimedPopupUIData(DailyQuestSeasonType seasonType) => unclaimedPopupUIKey[seasonType];

    public static string GetSlotBG(DailyQuestSeasonType seasonType) => mainPopupUIKey[seasonType].slotBg;

    static string MilestoneIcon(string prefix, int index, string suffix)
    {
        // Index 2 of a claimed Journey chest gives "icon_chest_dailyjourney2_open". An index of 0
        // is logged and gives an empty name, so callers that count from 0 must add 1.
        if (index >= 1)
            return $"{prefix}{index}{suffix}";
        DebugWrapper.LogError("Index is not smaller than 1!");
        return "";
    }

    /// <summary>
    /// A third season type would need a parameter here, which makes the compiler point at each
    /// table that lacks its value.
    /// </summary>
    static Dictionary<DailyQuestSeasonType, T> BySeason<T>(T journey, T rush) =>
        new() { [DailyQuestSeasonType.Journey] = journey, [DailyQuestSeasonType.Rush] = rush };
}
