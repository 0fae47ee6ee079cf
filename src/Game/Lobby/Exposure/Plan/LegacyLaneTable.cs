/*
 * Maps the name of an older popup method to the lane rule that governs on which entries of the day
 * it may show. The dictionary is filled once by the static initializer, and TryGet only reads it
 * after that. A lookup tries the name with its role suffix first and then the bare name, so a
 * method listed without a suffix gets the same rule in both roles.
 */
namespace Orbolo.PopupExposure;

/// <summary>The lane of each of the lobby's older popup methods. Five of them have two rows, one for each role.</summary>
public static class LegacyLaneTable
{
    /// <summary>
    /// The table below spells these suffixes out inside its keys, so a changed value must be
    /// changed there too, or the rows with a role are no longer found.
    /// </summary>
    public const string FirstRole = "@first", QueueRole = "@queue";

    static readonly Dictionary<string, LaneRule> Rules = Table(
        (PopupKind.Mandatory,
        [
            "ShowToTheMoonUpdatePopup", "ShowNoticePopup", "ShowWelcomebackPopup", "ShowUpdatePopup", "ShowDailyPopup",
            "ShowLeagueEndPopup",
        ]),
        (PopupKind.Reward,
        [
            "ShowSeasonPassEndPopups", "ShowCoinDashUnclaimedPopup", "ShowCoinDashLastChancePopup", "ShowDailyQuestUnclaimedPopup",
            "ShowAncientPulseUnclaimedPopup", "ShowCollectionReceivePopup", "ShowCollectionSetRewardPopup",
            "ShowCollectionRoundRewardPopup",
            "ShowCollectionRebornPopup", "ShowCollectionPendingPacks", "ShowCollectionStartPopup", "ShowGemDigUnusedPickaxesPopup",
            "ShowTidyMartUnusedTokensPopup", "ShowMergeLastChancePopup", "ShowMergeAbandonedUnclaimedPopup", "ShowWipeUpClosedClaimPopup",
            "ShowSeasonalRushEndPopup", "ShowBandChestEndPopup", "ShowTeamBattleResultPopup", "ShowBlastMineResultPopup",
            "ShowVantrelRaceEndPopup", "ShowStarRaceEndPopup", "ShowAncientPulseSeasonResult", "ShowLuckyDrawClaimOnlyPopup",
        ]),
        (PopupKind.Unlock,
        [
            "ShowSeasonPassTutorial", "ShowDailyPopupForce", "ShowPiggyBankPopupUnLockLevel", "ShowCoinDashIntroPopup",
            "ShowLuckyBoxPopup@first", "ShowBandChestStartPopup@first", "ShowToTheMoonStartPopup@first",
            "ShowVantrelRaceStartPopup@first", "ShowStarRaceStartPopup@first",
        ]),
        (PopupKind.Progress,
        [
            "ShowTeamBattleMilestonePopup", "ShowSeasonPassPopup", "ShowCoinDashAchievedStepPopup", "ShowWipeUpAchievedStepPopup",
            "ShowBandChestRewardPopup", "ShowSeasonalDashRewardPopup", "ShowCollectEventEndPopup",
        ]),
        (new(PopupKind.Progress, HoldIfEarly: true), ["ShowCollectionEndPopup"]),
        (PopupKind.Result, ["ShowSeasonalDashEndPopup"]),
        (PopupKind.Product, ["ShowOfferPopup", "ShowSeasonPassSalePopup", "ShowCommunityPopup"]),
        (new(PopupKind.Product, MinOrdinal: 4), ["ShowLuckyBoxPopup@queue"]),
        (PopupKind.Start,
        [
            "ShowSeasonalRushStartPopup", "ShowCarnivalMidwayStartPopup", "ShowToTheMoonStartPopup@queue", "ShowBandChestStartPopup@queue",
            "ShowTeamBattleStartPopup", "ShowAncientPulseStartPopup", "ShowShowdownLiveStartPopup", "ShowMoonlitHarvestStartPopup",
            "ShowBlastMineStartPopup", "ShowWipeUpStartPopup", "ShowVantrelRaceStartPopup@queue", "ShowStarRaceStartPopup@queue",
            "ShowTidyMartStartPopup", "ShowGemDigStartPopup", "ShowMergeStartPopup", "ShowCollectEventFirstPopup",
            "ShowDailyQuestRewardOrFirstPopup", "ShowSeasonalDashStartPopup", "QueueSeasonPassPopup",
        ]),
        (new(PopupKind.Start, Exempt: true), ["ShowLeagueStartPopup"]));

    /// <param name="key">The row's key: the name with its role where the table knows that, else the name alone.</param>
    public static bool TryGet(string functionName, bool isFirstOpen, out LaneRule rule, out string key)
    {
        key = functionName + (isFirstOpen ? FirstRole : QueueRole);
        if (Rules.TryGetValue(key, out rule))
            return true;
        // ShowNoticePopup has no row with a role, so it is found here under its bare name.
        key = functionName;
        // On a miss the rule is the default, whose Kind reads as Mandatory, so only the return
        // value tells that the name is unknown.
        return Rules.TryGetValue(key, out rule);
    }

    static Dictionary<string, LaneRule> Table(params (LaneRule Rule, string[] Keys)[] lanes)
    {
        var rules = new Dictionary<string, LaneRule>();
        // Add throws on a repeated key, so a method listed in two lanes fails the type's
        // initialization instead of silently taking the later rule.
        foreach (var (rule, keys) in lanes)
            foreach (var key in keys)
                rules.Add(key, rule);
        return rules;
    }
}
