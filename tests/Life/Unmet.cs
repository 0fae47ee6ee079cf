namespace Orbolo.Life;

/// <summary>The templates that a player's months rightly don't show, and why. "*" stands for the rest of a name.</summary>
static class Unmet
{
    internal static readonly (string Reason, string[] Names)[] All =
    [
        ("for a developer",
        [
            "*CheatElement", "*CheatView", "Cheat*", "ConsoleLogDrawer", "FloatingCheatPopup", "Guide", "HotKeyView", "Localization/TextReporter",
            "PlayRecordView", "Scenes/EditScene", "SolverView",
        ]),
        ("no screen opens it",
        [
            "BandChestRewardBox", "BandChestRewardHolder", "BandChestTeamMemberListItem", "BuyPremiumRewardPopup", "CollectionSendBadgeItemView",
            "CollectionSendBadgePopup", "ComingSoonPopup", "CommonGridRewardPopup", "FreeCoinBanner", "FreeCoinsRewardPopup", "HavingFunPopup",
            "LeaderboardFriendItem", "LeafEffect", "PaintMatchEffect", "ProfileRewardPopup", "RewardChestHandler", "RewardChestPopup",
            "SeasonPassRewardPopup", "SeasonalDashRewardPopup", "SeasonalRewardChest", "TeamBattleMemberListItem_Plain", "TidyMartUpdateNoticePopup",
        ]),
        ("for a failure, another country or a second device",
        [
            "AccountDeletion/*", "AgeRestrictedPopup", "AlertDummyRewardPopup", "ConsentEU_*", "ConsentKR_*", "ConsentTargetingAds", "ConsentWorld",
            "ServiceRestrictionPopup", "SessionExpired/*", "SyncInProgressConfirmPopup", "SyncInProgressPopup",
        ]),
        ("for a date or a version that has passed",
        [
            "BubbleRecyclerUpdateTutorial", "NoticePopup", "SNSOpenPopup", "StoreUpdatePopup", "StoreUpdateRewardPopup", "UpdatePopup",
            "UserSurveyBanner", "UserSurveyPopup",
        ]),
    ];

    internal static string? ReasonOf(string template) => Array.Find(All, group => group.Names.Any(name => Covers(name, template))).Reason;

    internal static bool Covers(string name, string template) =>
        name.StartsWith('*') ? template.EndsWith(name[1..], StringComparison.Ordinal)
        : name.EndsWith('*') ? template.StartsWith(name[..^1], StringComparison.Ordinal)
        : template == name;
}
