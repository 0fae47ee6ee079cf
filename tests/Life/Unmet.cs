/*
 * Holds the reasons why a template may stay unseen, and matches template names against them.
 * SeenTemplates groups the unseen names by the reason that ReasonOf returns, so the reason texts
 * are also the headings of its report. The two tables differ in what a sighting means: a template
 * under Never that was shown is reported as a fault, while one under Seldom is merely explained
 * when it is missing. An entry in either table that covers no existing template is reported as
 * well, so entries have to follow when templates are renamed or removed.
 */
namespace Orbolo.Life;

/// <summary>The templates that a player's months needn't show, and why. "*" stands for the rest of a name.</summary>
static class Unmet
{
    /// <summary>Whoever sees one of these has found a fault.</summary>
    internal static readonly (string Reason, string[] Names)[] Never =
    [
        ("for a developer",
        [
            "*CheatElement", "*CheatView", "Cheat*", "ConsoleLogDrawer", "FloatingCheatPopup", "Guide", "HotKeyView",
            "Localization/TextReporter", "PlayRecordView", "RandomAssists", "Scenes/EditScene", "SolverView",
        ]),
        ("no screen opens it",
        [
            "AncientPulseRewardPopup", "AncientPulseSlotRewardPopup", "AncientPulseUnclaimedPopup", "Badges/RedDot_Small",
            "BandChestRewardBox",
            "BandChestRewardHolder", "BandChestTeamMemberListItem", "BuyPremiumRewardPopup", "CarnivalMidwayRewardPopup", "CircleFlare",
            "CollectionEventProgressView", "CollectionSendBadgeItemView", "CollectionSendBadgePopup", "ComingSoonPopup",
            "CommonGridRewardPopup",
            "FreeBoosterAnimationPopup", "FreeCoinBanner", "FreeCoinsRewardPopup", "GameScene", "HavingFunPopup", "LeaderboardFriendItem",
            "LuckyDrawRewardPopup", "MergeRewardPopup", "MilestoneList_cookoff", "NewRewardChest", "ProfileRewardPopup",
            "RewardChestHandler",
            "RewardChestPopup", "RewardWithoutChest", "SeasonPassRewardPopup", "SeasonalDashRewardPopup",
            "SeasonalRewardChest", "TeamBattleMemberListItem_Plain", "TeamBattleMilestoneRewardPopup", "TeamBattleRewardPopup",
            "TidyMartRewardPopup", "TidyMartUpdateNoticePopup", "ToTheMoonStreakRewardPopup", "TreasureChest", "VantrelRaceChest",
            "WinStreakTextBubble", "WipeUpRewardPopup",
        ]),
        ("no rule of the board plays it",
        [
            "BurningMini", "ColorSplashHit", "IronCrash", "LeafEffect", "MissionIcon", "PaintMatchEffect", "ReadyBombReinforce",
        ]),
        ("no level holds the bubble", ["ChainCracker"]),
        ("for a failure, another country or a second device",
        [
            "AccountDeletion/*", "AgeRestrictedPopup", "AlertDummyRewardPopup", "ConsentEU_*", "ConsentKR_*", "ConsentTargetingAds",
            "ConsentWorld", "ServiceRestrictionPopup", "SessionExpired/*", "SyncInProgressConfirmPopup", "SyncInProgressPopup",
            "EventSystem",
        ]),
        ("for a date or a version that has passed",
        [
            "BubbleRecyclerUpdateTutorial", "NoticePopup", "PrivacyPolicyPopup", "SNSOpenPopup", "StoreUpdatePopup",
            "StoreUpdateRewardPopup", "TutorialUpdatePopup", "UpdatePopup", "UserSurveyBanner", "UserSurveyPopup",
        ]),
    ];

    /// <summary>These may come all the same.</summary>
    internal static readonly (string Reason, string[] Names)[] Seldom =
    [
        ("for a player whose server is down", ["DataSyncFailPopup"]),
        ("from whoever runs the server", ["YulmarNoticePopup", "YulmarPopup"]),
        ("for a player who waits idly", ["LuckyDrawFinger"]),
        ("for a player who does all that an event asks, such as 22 wins in a day",
        [
            "AncientPulseChestLight", "CarnivalMidwayEndPopup", "CollectionRebornPopup", "DailyQuestTitle", "GemDigTitle", "LuckyDrawLight",
            "TidyMartTitle", "TreasureChest_front", "WipeUpTitle",
        ]),
        ("for a player who leaves something behind when an event ends",
        [
            "CarnivalMidwayMinigameExitPopup", "CoinDashUnclaimedPopup", "EndlessBonusTwoButtonPopup",
        ]),
        ("for a player whose page stands open past the end of its season", ["SeasonPassInfoPopup"]),
        ("for a player who buys in the store what holds no coins", ["CommonOneButtonPopup"]),
        ("for a player who never bought anything and runs out of moves", ["MoreBubblesPopup"]),
        ("for a player who feeds the recycler until it is full",
            ["GuideAreaShockMini", "MiniLightningBurst", "ReadyShockMini", "TailLightningMini"]),
        ("for the leader of a closed team, or who leaves one in a battle", ["Band_ChatJoinRequest", "LeaveTeamWarningPopup"]),
        ("behind the settings and the profile", ["DeviceNotiSettingPopup", "EditAvatar", "EditFrame"]),
        ("for the other half of a trial, or a season without a newer look", ["DontGiveUpBanner", "HolidayBundlePopup"]),
        ("for another season of the year",
        [
            "BlackFridaySalePopup", "FrameDeco*", "M_BannerDeco_*", "M_TitleFront_*", "NameDecoView",
        ]),
    ];

    /// <summary>
    /// Never stands before Seldom, and the first match wins, so a name covered by both gets its
    /// reason from Never. Entries without a star don't spill over: TreasureChest is found under "no
    /// screen opens it", but TreasureChest_front only in Seldom, under the player who does all that
    /// an event asks.
    /// </summary>
    internal static string? ReasonOf(string template) => ReasonIn([.. Never, .. Seldom], template);

    /// <summary>
    /// Returns the reason of the first group with a name that covers the template. Without a match
    /// Array.Find returns the default tuple, whose Reason is null, so null means "not listed" and
    /// callers test for that.
    /// </summary>
    internal static string? ReasonIn((string Reason, string[] Names)[] groups, string template) =>
        Array.Find(groups, group => group.Names.Any(name => Covers(name, template))).Reason;

    internal static bool Covers(string name, string template) =>
        name.StartsWith('*') ? template.EndsWith(name[1..], StringComparison.Ordinal)
        : name.EndsWith('*') ? template.StartsWith(name[..^1], StringComparison.Ordinal)
        : template == name;
}
