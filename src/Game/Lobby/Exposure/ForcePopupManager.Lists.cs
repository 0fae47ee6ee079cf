/*
 * Lists the lobby's older popup methods in four fields, from which BuildLegacyRegistry makes its
 * rows. It reads the forced list first, then the always-first list, the queues and the always-last
 * list, and skips a row whose key it has already seen. The key is looked up in LegacyLaneTable by
 * the method's name and whether the list counts as a first opening. A method without a lane there
 * is logged as an error and gets no row, so a new or renamed method needs its entry in that table
 * too.
 */
using static Orbolo.PhasedPopup;

namespace Orbolo;

// The lists of the older popup methods. Their order is that of the registry, and their names are keys in saved ledgers.
public partial class ForcePopupManager
{
    /// <summary>
    /// Only makes delegates bound to the given lobby; no popup opens here. It has to run before
    /// BuildLegacyRegistry, which takes a list that is still null for an empty one and would return
    /// no rows without complaint. Another call replaces all four lists, and rows built earlier keep
    /// the delegates of the earlier lobby.
    /// </summary>
    void FillLegacyLists(LevelSceneHandler lobby)
    {
        // The only list that is registered with isFirstOpen false. The queues are read one after
        // the other, so their order and the order within them both count, while the grouping
        // itself shows only in the debug listing, as Queue[0] to Queue[3]. ShowToTheMoonStartPopup
        // stands in the third and the fourth queue; the second mention has the same key and adds
        // no row.
        popupQueueList =
        [
            [
                Phase2(lobby.ShowBlastMineResultPopup, serverBacked: true),
                Phase2(lobby.ShowMoonlitHarvestStartPopup, serverBacked: true),
            ],
            [
                Phase1(lobby.ShowAncientPulseSeasonResult),
                Phase1(lobby.ShowMergeLastChancePopup),
                Phase1(lobby.ShowVantrelRaceEndPopup, serverBacked: true),
                Phase1(lobby.ShowStarRaceEndPopup, serverBacked: true),
                Phase1(lobby.ShowDailyPopup),
                Phase1(lobby.QueueSeasonPassPopup),
                Phase2(lobby.ShowVantrelRaceStartPopup, serverBacked: true),
                Phase2(lobby.ShowStarRaceStartPopup, serverBacked: true),
                Phase1(lobby.ShowSeasonalRushEndPopup, serverBacked: true),
                Phase1(lobby.ShowDailyQuestRewardOrFirstPopup),
                Phase2(lobby.ShowSeasonalRushStartPopup, serverBacked: true),
                Phase2(lobby.ShowShowdownLiveStartPopup, serverBacked: true),
                Phase2(lobby.ShowBlastMineStartPopup, serverBacked: true),
            ],
            [
                Phase2(lobby.ShowAncientPulseStartPopup),
                Phase2(lobby.ShowTidyMartStartPopup),
                Phase2(lobby.ShowMergeStartPopup),
                Phase2(lobby.ShowWipeUpStartPopup),
                Phase2(lobby.ShowToTheMoonStartPopup),
                Phase2(lobby.ShowCarnivalMidwayStartPopup),
                Phase2(lobby.ShowBandChestStartPopup, serverBacked: true),
            ],
            [
                Phase2(lobby.ShowToTheMoonStartPopup),
                Phase1(lobby.ShowLuckyBoxPopup),
                Phase2(lobby.ShowCarnivalMidwayStartPopup),
            ],
        ];
        // Read first, so its rows lead the registry, and for a method that the always-first list
        // repeats, the place and the serverBacked flag given here are the ones that count.
        // ShowSeasonPassTutorial, for one, keeps its place here.
        popupsForcedFromPlayScene =
        [
            Phase1(lobby.ShowTeamBattleMilestonePopup, serverBacked: true),
            Phase1(lobby.ShowLuckyBoxPopup),
            Phase1(lobby.ShowDailyPopupForce),
            Phase1(lobby.ShowSeasonPassTutorial),
            PostGain(lobby.ShowBandChestRewardPopup, serverBacked: true),
            Phase2(lobby.ShowToTheMoonStartPopup),
            Phase2(lobby.ShowCarnivalMidwayStartPopup),
            Phase2(lobby.ShowVantrelRaceStartPopup, serverBacked: true),
            Phase2(lobby.ShowStarRaceStartPopup, serverBacked: true),
            Phase2(lobby.ShowBandChestStartPopup, serverBacked: true),
            PostGain(lobby.ShowSeasonPassPopup),
            PostGain(lobby.ShowCollectionSetRewardPopup),
            PostGain(lobby.ShowCollectionRoundRewardPopup),
            PostGain(lobby.ShowCollectionPendingPacks),
            PostGain(lobby.ShowWipeUpAchievedStepPopup),
            Phase1(lobby.ShowDailyQuestRewardOrFirstPopup),
            Phase2(lobby.ShowSeasonalRushStartPopup, serverBacked: true),
            Phase2(lobby.ShowGemDigStartPopup),
            Phase2(lobby.ShowShowdownLiveStartPopup, serverBacked: true),
            Phase2(lobby.ShowMoonlitHarvestStartPopup, serverBacked: true),
            Phase2(lobby.ShowTeamBattleStartPopup, serverBacked: true),
        ];
        // Adds only what the forced list hasn't brought. Its first entry,
        // ShowTeamBattleMilestonePopup, is such a repeat, so ShowWelcomebackPopup is the first
        // that can add a row.
        popupsToAlwaysOpenAtFirst =
        [
            Phase1(lobby.ShowTeamBattleMilestonePopup, serverBacked: true),
            Phase1(lobby.ShowWelcomebackPopup),
            Phase1(lobby.ShowNoticePopup),
            Phase1(lobby.ShowUpdatePopup),
            Phase1(lobby.ShowSeasonPassEndPopups),
            Phase1(lobby.ShowCoinDashUnclaimedPopup),
            Phase1(lobby.ShowCoinDashLastChancePopup),
            Phase1(lobby.ShowDailyQuestUnclaimedPopup),
            Phase1(lobby.ShowAncientPulseUnclaimedPopup),
            Phase1(lobby.ShowLuckyDrawClaimOnlyPopup),
            Phase1(lobby.ShowMergeAbandonedUnclaimedPopup),
            Phase1(lobby.ShowToTheMoonUpdatePopup),
            PostGain(lobby.ShowSeasonalDashRewardPopup),
            PostGain(lobby.ShowSeasonPassPopup),
            PostGain(lobby.ShowCoinDashAchievedStepPopup),
            Phase2(lobby.ShowCollectEventFirstPopup),
            PostGain(lobby.ShowCollectEventEndPopup),
            Phase1(lobby.ShowSeasonPassTutorial),
            Phase2(lobby.ShowVantrelRaceStartPopup, serverBacked: true),
            Phase2(lobby.ShowStarRaceStartPopup, serverBacked: true),
            Phase1(lobby.ShowGemDigUnusedPickaxesPopup),
            Phase2(lobby.ShowGemDigStartPopup),
            Phase1(lobby.ShowTidyMartUnusedTokensPopup),
            Phase1(lobby.ShowWipeUpClosedClaimPopup),
            Phase2(lobby.ShowBandChestStartPopup, serverBacked: true),
            Phase2(lobby.ShowToTheMoonStartPopup),
            Phase2(lobby.ShowCarnivalMidwayStartPopup),
            Phase2(lobby.ShowPiggyBankPopupUnLockLevel),
            Phase2(lobby.ShowSeasonalRushStartPopup, serverBacked: true),
            Phase1(lobby.ShowCollectionEndPopup),
            Phase1(lobby.ShowCollectionReceivePopup),
            PostGain(lobby.ShowCollectionSetRewardPopup),
            PostGain(lobby.ShowCollectionRoundRewardPopup),
            PostGain(lobby.ShowCollectionRebornPopup),
            PostGain(lobby.ShowCollectionPendingPacks),
            Phase2(lobby.ShowCollectionStartPopup),
        ];
        // Read after the queues, yet registered as first openings like the two lists above.
        // OnlyOnEntry is unwrapped when the row is made: ShowCommunityPopup is looked up under its
        // plain name, and the 3 becomes a condition on the context's Ordinal. Wrapping a method
        // therefore leaves its key as it was.
        popupsToAlwaysOpenAtLast =
        [
            Phase1(lobby.ShowSeasonalDashEndPopup),
            Phase2(lobby.ShowSeasonalDashStartPopup),
            Phase1(lobby.ShowOfferPopup),
            Phase1(lobby.ShowLeagueEndPopup, serverBacked: true),
            Phase2(lobby.ShowLeagueStartPopup, serverBacked: true),
            Phase1(lobby.ShowBandChestEndPopup, serverBacked: true),
            Phase1(lobby.ShowTeamBattleResultPopup, serverBacked: true),
            Phase2(OnlyOnEntry(2, lobby.ShowTeamBattleStartPopup), serverBacked: true),
            Phase1(lobby.ShowCoinDashIntroPopup),
            Phase1(lobby.ShowSeasonPassSalePopup),
            Phase1(OnlyOnEntry(3, lobby.ShowCommunityPopup)),
        ];
    }
}
