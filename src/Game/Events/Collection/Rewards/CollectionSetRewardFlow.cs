/*
 * Claims the reward for one completed set. It marks the set, saves the album, then pays, so a
 * refused claim or a failed save ends before the wallet is touched. After a failed payment
 * TryClaim clears the mark, saves again and returns false, whereas Claim keeps the mark and
 * returns true.
 */
namespace Orbolo;

/// <summary>Marks, saves and pays a completed set, in one step.</summary>
public static class CollectionSetRewardFlow
{
    public const string LogWhere = "event_collection", WalletWhere = "collectionSetReward";
    public const string TitleKey = "Set Completed!", RewardKey = "Your reward!";

    public static List<int> Pending(CollectionUserData? data) => CollectionRewardClaim.PendingSetRewards(data);

    public static bool Claim(int setIndex) => Claim(setIndex, keepPendingOnGrantFailure: false);

    /// <summary>A reward that can't be paid stays due.</summary>
    public static bool TryClaim(int setIndex) => Claim(setIndex, keepPendingOnGrantFailure: true);

    static bool Claim(int setIndex, bool keepPendingOnGrantFailure)
    {
        using var _ = Preferences.Together();
        var data = CollectionManager.Data;
        if (!CollectionRewardClaim.TryClaimSetReward(data, setIndex) || !CollectionManager.SaveOrReload())
            return false;
        // Without a reward for the set there is nothing to pay, and the claim still counts as
        // done.
        if (CollectionRewardTable.SetReward(setIndex) is { } reward
            && !RewardManager.TryGiveRewards(TillowStatus.EARN, LogWhere, WalletWhere, reward) && keepPendingOnGrantFailure)
        {
            data.SetSetRewardClaimed(setIndex, false);
            if (!CollectionManager.SaveOrReload())
                DebugWrapper.LogError($"CollectionSetRewardFlow::지급 실패를 되돌리지 못했다 set={setIndex}");
            return false;
        }
        // Runs only once the claim stands, so the mark is worked out from the final state.
        CollectionBadgeMark.SyncRewardMark(data);
        return true;
    }
}
