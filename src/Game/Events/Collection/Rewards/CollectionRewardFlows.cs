/*
 * Decides what completed sets and rounds pay, and carries out the claims. CollectionRewardTable
 * holds the usual rewards and lets the live configuration replace them. The set and round flows
 * share one pattern: mark the claim, save it, then pay, and on request take the mark back if
 * paying fails. Once the round is paid, CollectionRebornFlow can start the next one. The flows
 * work on the current CollectionManager.Data and report failure by returning false.
 */
using static Orbolo.RewardInfo;

namespace Orbolo;

/// <summary>What sets and rounds pay.</summary>
public static class CollectionRewardTable
{
    /// <summary>
    /// Indexed by set, so the order is part of the rule: set 0 pays 30 coins, set 14 pays 100.
    /// </summary>
    static readonly RewardInfo[] SetRewards =
    [
        Coin(30), TripleSwap(), WaterBalloon(), MagicBomb(), Coin(50),
        Fire(), Rainbow(), Beam(), Lightning(), Coin(70),
        Fire(2), Rainbow(2), Beam(2), Lightning(2), Coin(100),
    ];

    static readonly (int Coins, int Boosters)[] RoundFinals = [(1000, 3), (1500, 5), (1500, 5)];

    public static RewardInfo? DefaultSetReward(int setIndex) => CollectionUserData.IsSet(setIndex) ? new(SetRewards[setIndex]) : null;

    /// <summary>
    /// Configuration names count from 1, so set 0 is read as "set_1". Only the first configured
    /// reward is used, and an empty list means that the set pays nothing.
    /// </summary>
    public static RewardInfo? SetReward(int setIndex) =>
        DefaultSetReward(setIndex) is { } usual && CollectionLiveOps.Rewards($"set_{setIndex + 1}", [usual]) is [var first, ..]
            ? new(first)
            : null;

    /// <summary>
    /// Rounds outside the table use its nearest end: round 0 gives slot 0, round 7 gives slot 2.
    /// </summary>
    public static int RoundSlot(int round) => Math.Clamp(round, 1, RoundFinals.Length) - 1;

    public static List<RewardInfo> DefaultRoundRewards(int round)
    {
        var (coins, each) = RoundFinals[RoundSlot(round)];
        return [Coin(coins), Fire(each), Beam(each), Rainbow(each), Lightning(each)];
    }

    /// <summary>Later rounds pay like the second unless they have a slot of their own.</summary>
    public static List<RewardInfo> RoundRewards(int round)
    {
        IReadOnlyList<RewardInfo> rewards = DefaultRoundRewards(round);
        // For round 5 the rewards found under "round_2" become the base that is handed to
        // "round_3" below. Rounds 1 and 2 read only their own name.
        if (round > 2)
            rewards = CollectionLiveOps.Rewards("round_2", rewards);
        return [.. CollectionLiveOps.Rewards($"round_{RoundSlot(round) + 1}", rewards)];
    }

    public static int RoundCoins(int round) => RoundRewards(round).Find(static reward => reward.ItemId == Common.ITEM_COIN)?.Count ?? 0;

    /// <summary>
    /// The count of the first booster found, not a sum: the usual rewards of round 1 give 3, though
    /// four kinds are paid.
    /// </summary>
    public static int RoundBoosterCount(int round) => RoundRewards(round).Find(static reward => reward.IsPlayBooster)?.Count ?? 0;
}

/// <summary>Marks, saves and pays a completed set, in one step.</summary>
public static class CollectionSetRewardFlow
{
    public const string LogWhere = "event_collection", WalletWhere = "collectionSetReward";
    public const string TitleKey = "Set Completed!", RewardKey = "Your reward!";

    public static List<int> Pending(CollectionUserData? data) => CollectionRewardClaim.PendingSetRewards(data);

    /// <summary>
    /// Counts as claimed, and returns true, even when the reward couldn't be paid; TryClaim is the
    /// one that keeps it due.
    /// </summary>
    public static bool Claim(int setIndex) => Claim(setIndex, keepPendingOnGrantFailure: false);

    /// <summary>A reward that can't be paid stays due.</summary>
    public static bool TryClaim(int setIndex) => Claim(setIndex, keepPendingOnGrantFailure: true);

    static bool Claim(int setIndex, bool keepPendingOnGrantFailure)
    {
        using var _ = Preferences.Together();
        var data = CollectionManager.Data;
        // Marked and saved before paying, so that nothing is paid on a claim that wasn't stored.
        if (!CollectionRewardClaim.TryClaimSetReward(data, setIndex) || !CollectionManager.SaveOrReload())
            return false;
        // Payment is tried in both modes; the flag, tested last, only decides what a failure leads
        // to. A set without a reward is claimed with nothing paid.
        if (CollectionRewardTable.SetReward(setIndex) is { } reward
            && !RewardManager.TryGiveRewards(TillowStatus.EARN, LogWhere, WalletWhere, reward) && keepPendingOnGrantFailure)
        {
            data.SetSetRewardClaimed(setIndex, false);
            if (!CollectionManager.SaveOrReload())
                DebugWrapper.LogError($"CollectionSetRewardFlow::지급 실패를 되돌리지 못했다 set={setIndex}");
            return false;
        }
        CollectionBadgeMark.SyncRewardMark(data);
        return true;
    }
}

/// <summary>Marks, saves and pays a full album, in one step.</summary>
public static class CollectionRoundRewardFlow
{
    public const string LogWhere = "event_collection", WalletWhere = "collectionRoundReward", TitleKey = "Collection Completed!";

    public static bool IsPending(CollectionUserData? data) => CollectionRewardClaim.HasPendingRoundReward(data);

    /// <summary>With the emblem, which goes to the profile and not to the wallet.</summary>
    public static List<RewardInfo> DisplayRewards(int round) =>
        CollectionEmblemItem.Reward(CollectionEmblem.ForRound(round)) is { } emblem
            ? [emblem, .. GrantRewards(round)]
            : GrantRewards(round);

    public static List<RewardInfo> GrantRewards(int round) => CollectionRewardTable.RoundRewards(round);

    public static bool Claim() => Claim(keepPendingOnGrantFailure: false);

    /// <summary>A reward that can't be paid stays due.</summary>
    public static bool TryClaim() => Claim(keepPendingOnGrantFailure: true);

    static bool Claim(bool keepPendingOnGrantFailure)
    {
        using var step = Preferences.Together();
        var data = CollectionManager.Data;
        var profile = CollectionManager.Profile;
        // Kept because the claim changes the profile as well as the album, and a failed payment
        // has to undo both.
        var roundsBefore = profile.completedRounds;
        if (!CollectionRewardClaim.TryClaimRoundReward(data, profile, out _) || !CollectionManager.SaveOrReload())
            return false;
        profile.Save();
        // Pays GrantRewards and not DisplayRewards, which would send the emblem to the wallet. The
        // round is still the completed one, since only the rebirth moves it on.
        if (!RewardManager.TryGiveRewards(TillowStatus.EARN, LogWhere, WalletWhere, [.. GrantRewards(data.round)])
            && keepPendingOnGrantFailure)
        {
            data.roundRewardClaimed = false;
            profile.completedRounds = roundsBefore;
            if (!CollectionManager.SaveOrReload())
                DebugWrapper.LogError($"CollectionRoundRewardFlow::지급 실패를 되돌리지 못했다 round={data.round}");
            return false;
        }
        CollectionBadgeMark.SyncRewardMark(data);
        return true;
    }
}

/// <summary>Begins the album anew after its grand prize.</summary>
public static class CollectionRebornFlow
{
    public const string TitleKey = "Your duplicate badge stars carry over!";
    public const int LargestStack = 3;

    /// <summary>
    /// Both must hold: the season counts as completed and the progress allows a rebirth.
    /// CanClaimNow asks in addition that packs be usable.
    /// </summary>
    public static bool IsPending(CollectionUserData? data) => CollectionSeason.IsCompleted(data) && CollectionProgress.CanReborn(data);

    public static bool CanClaimNow(CollectionUserData? data) => IsPending(data) && CollectionRewardGate.IsPackUsable();

    [FailureValue(0)]
    public static int PreviewStars(CollectionUserData? data) => CollectionProgress.CountRebornStars(data, CollectionManager.Table);

    public static bool Claim(out int convertedStars)
    {
        // Set first, so that every early return reports no stars.
        convertedStars = 0;
        var data = CollectionManager.Data;
        if (!CanClaimNow(data) || !CollectionProgress.TryReborn(data, CollectionManager.Table, out var stars)
            || !CollectionManager.SaveOrReload())
            return false;
        // The old round's badge marks go only after the new state is saved; the reward mark is
        // then worked out from the new data.
        CollectionBadgeMark.ClearAll();
        CollectionBadgeMark.SyncRewardMark(data);
        convertedStars = stars;
        return true;
    }

    /// <summary>The badges of which he has most.</summary>
    public static List<int> StackBadges(CollectionUserData? data, int max) => data is null ? [] :
    [
        .. Enumerable.Range(0, CollectionUserData.TotalBadges).Where(index => data.GetOwned(index) > 1)
            .OrderByDescending(data.GetOwned).Take(Math.Min(max, LargestStack)),
    ];
}
