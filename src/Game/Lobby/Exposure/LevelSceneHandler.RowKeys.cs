/*
 * Gathers the texts by which rows are found, queued and remembered, together with some levels,
 * ordinals and preference keys. Builders use a key to place a row, the unlock rules use it to
 * queue a feature's first popup, and the ledger keeps marks under it. One constant for all of
 * these keeps them in step. The values are compile-time constants, so assemblies that use them
 * must be rebuilt after a change.
 */
namespace Orbolo;

// The keys of the rows, which stand in saved ledgers and never change, and the figures that the rows go by.
public partial class LevelSceneHandler
{
    // Ancient Pulse
    public const string PulseResultRewardKey = "AncientPulse.ResultReward";
    /// <summary>
    /// Paired with the ResultReward key above: ResultRows makes one row for each and tells them
    /// apart by a flag, so that an ended season brings up one and not both.
    /// </summary>
    public const string PulseResultKey = "AncientPulse.Result";
    /// <summary>
    /// An unlock key must also stand in BuildExposureUnlockRules. UnlockRow asks its test only
    /// while the key is queued, so a key without a rule would leave the popup silent.
    /// </summary>
    public const string PulseUnlockKey = "AncientPulse.Unlock";
    /// <summary>
    /// A start key is looked up in the ledger together with a season key, so one key serves all
    /// seasons and each season has its own mark.
    /// </summary>
    public const string PulseStartKey = "AncientPulse.Start";

    // Blast Mine
    public const string BlastMineResultRewardKey = "BlastMine.ResultReward";
    public const string BlastMineResultKey = "BlastMine.Result";
    public const string BlastMineStartKey = "BlastMine.Start";
    public const string BlastMineUnlockKey = "BlastMine.Unlock";

    // Dart Fair
    public const string CarnivalUnlockKey = "CarnivalMidway.Unlock";
    public const string CarnivalStartKey = "CarnivalMidway.Start";
    public const string CarnivalMoonStartGroup = "CarnivalOrMoon";

    // Collect event
    public const string CollectEventUnlockKey = "CollectEvent.Unlock";
    public const int CollectEventCompletionPoint = 1;

    // Badge collection
    public const string CollectionReceiveKey = "Collection.Receive";
    public const string CollectionSetRewardKey = "Collection.SetReward";
    public const string CollectionRoundRewardKey = "Collection.RoundReward";
    public const string CollectionRebornKey = "Collection.Reborn";
    public const string CollectionPacksKey = "Collection.Packs";
    public const string CollectionStartKey = "Collection.Start";
    public const string CollectionCompletionKey = "Collection.Completion";
    public const string CollectionSeasonEndKey = "Collection.SeasonEnd";
    public const int CollectionCompletionPoint = 1;
    /// <summary>
    /// As a constant it settles its branches at compile time: code under a plain test for true
    /// can't run while this is false.
    /// </summary>
    public const bool CollectionCompletionNotice = false;

    // Gem Dig and Tidy Mart
    public const string DigLastChanceKey = "GemDig.LastChance";
    public const string MartLastChanceKey = "TidyMart.LastChance";
    public const string DigUnlockKey = "GemDig.Unlock";
    public const string MartUnlockKey = "TidyMart.Unlock";
    public const string DigStartKey = "GemDig.Start";
    public const string MartStartKey = "TidyMart.Start";

    // Daily quest
    public const string QuestFirstAchievementKey = "Quest.FirstAchievement";

    // League
    public const string LeagueTutorialKey = "LeagueTutorial";
    public const string LeagueEndRecoveryKey = "LeagueEndRecovery";
    public const float LeagueSceneMoveDuration = 2;

    // Merge
    public const string MergeUnlockKey = "Merge.Unlock";
    /// <summary>
    /// The matching unlock rule is the one with a third argument, a test that asks whether the
    /// merge tutorial is completed.
    /// </summary>
    public const string MergeStartKey = "Merge.Start";

    // Products
    public const string ProductOfferKey = "Product.Offer";
    public const string ProductPiggyBankFirstFullKey = "Product.PiggyBankFirstFull";
    public const string ProductLuckyBoxDailyKey = "Product.LuckyBoxDaily";
    public const string ProductSnsKey = "Product.Sns";
    /// <summary>
    /// Taken from ForcePopupManager and not written out again, so that HasShownProductOfferToday
    /// looks under the prefix which that manager uses. With "luckyDraw" behind it, it gives that
    /// product's own key.
    /// </summary>
    public const string ProductOfferShownKeyPrefix = ForcePopupManager.OfferShownKeyPrefix;
    /// <summary>
    /// A preference key and not a row key. The first and the daily lucky box row both read it, so
    /// one mark holds back both for the day.
    /// </summary>
    public const string ProductLuckyBoxShownKey = "LUCKY_BOX_POPUP_SHOW_CHECK_KEY";
    public const string ProductExposureWhere = "levelscene_exposure";
    /// <summary>
    /// A lower bound, given to the lane rule as MinOrdinal.
    /// </summary>
    public const int ProductLuckyBoxMinOrdinal = 4;
    /// <summary>
    /// An exact match, tested in the row itself: if ordinal 3 passes without this popup, a later
    /// ordinal doesn't make up for it.
    /// </summary>
    public const int ProductSnsOrdinal = 3;

    // Ranked races
    public const string RaceVantrelUnlockKey = "VantrelRace.Unlock";
    /// <summary>
    /// Passed into the race's set, while its other row keys are built there from the name. The part
    /// before the dot has to be written like that name by hand.
    /// </summary>
    public const string RaceStarUnlockKey = "StarRace.Unlock";
    public const float RaceInitWaitSec = 10;

    // Season pass
    public const string PassUnclaimedRewardsKey = "Pass.UnclaimedRewards";
    public const string PassUnclaimedEndlessKeysKey = "Pass.UnclaimedEndlessKeys";
    public const string PassSaleKey = "Pass.Sale";
    public const int PassTierMilestone = 5;
    public const int PassEndlessKeysMilestone = 20;

    // Seasonal dash
    public const string SeasonDashUnclaimedKey = "SeasonalDash.Unclaimed";

    // Seasonal rush
    public const string RushResultRewardKey = "SeasonalRush.ResultReward";
    public const string RushResultKey = "SeasonalRush.Result";
    /// <summary>
    /// The rule for this key takes its level from VantrelRushHelper, though the key says
    /// SeasonalRush.
    /// </summary>
    public const string RushUnlockKey = "SeasonalRush.Unlock";
    public const string RushStartKey = "SeasonalRush.Start";

    // Showdown Live
    public const string ShowdownResultRewardKey = "ShowdownLive.ResultReward";
    public const string ShowdownResultKey = "ShowdownLive.Result";
    public const string ShowdownProgressKey = "ShowdownLive.Progress";
    public const string ShowdownUnlockKey = "ShowdownLive.Unlock";
    public const string ShowdownStartKey = "ShowdownLive.Start";

    // Moonlit Harvest
    public const string MoonlitResultRewardKey = "MoonlitHarvest.ResultReward";
    public const string MoonlitResultKey = "MoonlitHarvest.Result";
    public const string MoonlitProgressKey = "MoonlitHarvest.Progress";
    public const string MoonlitUnlockKey = "MoonlitHarvest.Unlock";
    public const string MoonlitStartKey = "MoonlitHarvest.Start";
    public const int ShowdownMoonlitAllStepsPoint = 1;

    // Team chest
    public const string TeamChestResultRewardKey = "TeamChest.ResultReward";
    public const string TeamChestResultKey = "TeamChest.Result";
    public const string TeamChestStartKey = "TeamChest.Start";
    /// <summary>
    /// Its level comes from BandChestManager, while the battle's comes from TeamBattleHelper, so
    /// the two team features can unlock at different levels.
    /// </summary>
    public const string TeamChestUnlockKey = "TeamChest.Unlock";
    public const string FirstBandChestShownKey = "SHOW_FIRST_BANDCHEST";

    // Team battle
    public const string TeamBattleResultRewardKey = "TeamBattle.ResultReward";
    public const string TeamBattleResultKey = "TeamBattle.Result";
    public const string TeamBattleStartKey = "TeamBattle.Start";
    public const string TeamBattleUnlockKey = "TeamBattle.Unlock";
    public const string TeamBattleMilestoneKey = "TeamBattle.Milestone";
    public const string TeamStartGroup = "Team";

    // Cloud Climb
    public const string MoonUnclaimedKey = "ToTheMoon.UnclaimedReward";
    /// <summary>
    /// Goes with ToTheMoonManager in the unlock rules. The stored text says ToTheMoon, so look for
    /// that name in a ledger.
    /// </summary>
    public const string MoonUnlockKey = "ToTheMoon.Unlock";
    public const string MoonStartKey = "ToTheMoon.Start";

    // Wipe Up
    public const string WipeUpUnclaimedKey = "WipeUp.Unclaimed";
    public const string WipeUpStepKey = "WipeUp.Step";
    public const string WipeUpUnlockKey = "WipeUp.Unlock";
    public const string WipeUpStartKey = "WipeUp.Start";

    // Application rows
    public const string YulmarKey = "YulmarMailbox";
    /// <summary>
    /// Also the anchor for the Google Play coin reward, which is inserted right behind this row.
    /// </summary>
    public const string StoreUpdateRewardKey = "StoreUpdateReward";
    public const string GooglePlayRewardKey = "GooglePlay.CoinReward";
    /// <summary>
    /// The survey's row is inserted behind this one, so removing the profile reward means giving
    /// the survey another anchor.
    /// </summary>
    public const string GooglePlayProfileRewardKey = "GooglePlay.ProfileReward";
    public const string USER_SURVEY_REWARD_KEY = "UserSurveyReward";
    /// <summary>
    /// Used in two ways: as a version against the player's first install, and as text against the
    /// version saved as seen.
    /// </summary>
    public const string UpdateNoticeTargetVersion = "2619.1.0";
    public const int UpdateNoticeMinClearedLevel = 9999;
    /// <summary>
    /// The zeros count. The seen mark is compared as text, so the same version written as
    /// "26.305.0" would differ from a saved "26.0305.00" and make the notice due again.
    /// </summary>
    public const string NoticeTargetVersion = "26.0305.00";

    // Lobby
    public const int WeekendBundleExposureLevel = 90;
    public const int HolidayBundleExposureLevel = 110;
}
