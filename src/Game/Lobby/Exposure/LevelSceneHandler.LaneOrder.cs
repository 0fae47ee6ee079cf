/*
 * Holds the wanted order of popup keys for six kinds of popup and rearranges a registry in place
 * to match. OrderExposureLanes calls OrderLane once per kind, and each call moves rows only among
 * the positions that its kind already holds. Rows of other kinds therefore keep their index, and
 * the calls don't depend on one another. The arrays only rank: naming a key registers nothing, and
 * a key without a row has no effect.
 */
namespace Orbolo;

// The order within each lane. The mandatory lane keeps the order in which it was put together.
public partial class LevelSceneHandler
{
    /// <summary>
    /// Keys are compared whole and by case. A misspelt one raises no error: its row just counts as
    /// unlisted and takes the rank of the listed row before it.
    /// </summary>
    static readonly string[] RewardLaneOrder =
    [
        PassUnclaimedRewardsKey, PassUnclaimedEndlessKeysKey, "ShowCoinDashUnclaimedPopup", "ShowDailyQuestUnclaimedPopup",
        SeasonDashUnclaimedKey, CollectionReceiveKey, CollectionSetRewardKey, RushResultRewardKey, DigLastChanceKey, MartLastChanceKey,
        "ShowMergeLastChancePopup", "ShowMergeAbandonedUnclaimedPopup", WipeUpUnclaimedKey, TeamChestResultRewardKey,
        TeamBattleResultRewardKey, BlastMineResultRewardKey, "VantrelRace.ResultReward", "StarRace.ResultReward",
        ShowdownResultRewardKey, MoonlitResultRewardKey, PulseResultRewardKey, MoonUnclaimedKey, "ShowLuckyDrawClaimOnlyPopup",
        CollectionRoundRewardKey, CollectionRebornKey, CollectionPacksKey, CollectionStartKey,
    ];

    static readonly string[] UnlockLaneOrder =
    [
        "ShowSeasonPassTutorial", "ShowDailyPopupForce", "ShowLuckyBoxPopup@first", "ShowPiggyBankPopupUnLockLevel",
        "ShowCoinDashIntroPopup", TeamChestUnlockKey, TeamBattleUnlockKey, RushUnlockKey, CarnivalUnlockKey, MoonUnlockKey,
        PulseUnlockKey, ShowdownUnlockKey, MoonlitUnlockKey, BlastMineUnlockKey, WipeUpUnlockKey, DigUnlockKey, MartUnlockKey,
        MergeUnlockKey, CollectEventUnlockKey, "ShowDailyQuestRewardOrFirstPopup", RaceVantrelUnlockKey, RaceStarUnlockKey,
    ];

    static readonly string[] ProgressLaneOrder =
    [
        "ShowSeasonPassPopup", "ShowCoinDashAchievedStepPopup", WipeUpStepKey, TeamBattleMilestoneKey, "ShowBandChestRewardPopup",
        "ShowSeasonalDashRewardPopup", ShowdownProgressKey, MoonlitProgressKey, QuestFirstAchievementKey, "ShowCollectEventEndPopup",
        CollectionCompletionKey, "VantrelRace.Complete", "StarRace.Complete", "ShowSeasonalRushResultPopup", "ShowLeagueResultPopup",
    ];

    static readonly string[] ResultLaneOrder =
    [
        RushResultKey, TeamChestResultKey, TeamBattleResultKey, BlastMineResultKey, "VantrelRace.Result", "StarRace.Result",
        ShowdownResultKey, MoonlitResultKey, PulseResultKey, "ShowSeasonalDashEndPopup", CollectionSeasonEndKey,
    ];

    static readonly string[] ProductLaneOrder =
    [
        ProductOfferKey, PassSaleKey, ProductPiggyBankFirstFullKey, ProductLuckyBoxDailyKey, ProductSnsKey,
    ];

    static readonly string[] StartLaneOrder =
    [
        RushStartKey, CarnivalStartKey, MoonStartKey, TeamChestStartKey, TeamBattleStartKey, PulseStartKey, ShowdownStartKey,
        MoonlitStartKey, BlastMineStartKey, WipeUpStartKey, "ShowLeagueStartPopup",
    ];

    [NonTryCatchable]
    static void OrderExposureLanes(List<PopupRegistration> registry)
    {
        OrderLane(registry, PopupKind.Reward, RewardLaneOrder);
        OrderLane(registry, PopupKind.Unlock, UnlockLaneOrder);
        OrderLane(registry, PopupKind.Progress, ProgressLaneOrder);
        OrderLane(registry, PopupKind.Result, ResultLaneOrder);
        OrderLane(registry, PopupKind.Product, ProductLaneOrder);
        OrderLane(registry, PopupKind.Start, StartLaneOrder);
    }

    /// <summary>
    /// Sorts a lane's rows among the places that it has. A row that the order doesn't name stays behind the one it followed.
    /// </summary>
    [NonTryCatchable]
    internal static void OrderLane(List<PopupRegistration> registry, PopupKind kind, string[] order)
    {
        // Example: the order is A, B and the lane holds X, B, Y, A at 1, 4, 5, 8. The ranks become
        // -1, 1, 1, 0, so X, A, B, Y go back to 1, 4, 5, 8.
        var places = new List<int>();
        var rows = new List<Ranked>();
        // Unlisted rows ahead of the first listed one keep -1 and so stay at the front of the
        // lane.
        var rank = -1;
        for (var i = 0; i < registry.Count; i++)
        {
            if (registry[i].Rule.Kind != kind)
                continue;
            // Only a listed key changes the rank. An unlisted row inherits the last one, which
            // ties it to the row it followed.
            if (Array.IndexOf(order, registry[i].Key) is >= 0 and var listed)
                rank = listed;
            places.Add(i);
            rows.Add(new(registry[i], rank, i));
        }
        // List.Sort isn't stable, so equal ranks are settled by the old index. Without that,
        // followers could land ahead of their leader. The values are small indexes or -1, so the
        // subtractions can't overflow.
        rows.Sort(static (a, b) => a.Rank != b.Rank ? a.Rank - b.Rank : a.Place - b.Place);
        for (var i = 0; i < places.Count; i++)
            registry[places[i]] = rows[i].Row;
    }

    /// <summary>
    /// Place is the index in the whole registry, not within the lane.
    /// </summary>
    sealed record Ranked(PopupRegistration Row, int Rank, int Place);
}
