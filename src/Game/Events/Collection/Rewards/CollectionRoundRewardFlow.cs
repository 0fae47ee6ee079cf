/*
 * Claims the reward for a full album. The round is marked as claimed and the album saved before
 * the wallet is paid, so a failed save pays nothing. Claim and TryClaim share one private method
 * and differ only in what follows a failed payment: TryClaim puts the marks back and saves again,
 * while Claim leaves them.
 */
namespace Orbolo;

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
        // Read before the claim call, because the rollback needs the count as it stood.
        var roundsBefore = profile.completedRounds;
        if (!CollectionRewardClaim.TryClaimRoundReward(data, profile, out _) || !CollectionManager.SaveOrReload())
            return false;
        // Reached only when the claim was accepted and the album saved.
        profile.Save();
        // Payment is tried in both modes; the flag only decides whether a failure is undone.
        if (!RewardManager.TryGiveRewards(TillowStatus.EARN, LogWhere, WalletWhere, [.. GrantRewards(data.round)])
            && keepPendingOnGrantFailure)
        {
            data.roundRewardClaimed = false;
            profile.completedRounds = roundsBefore;
            // If this save fails too, that is only logged, and the caller still gets false.
            if (!CollectionManager.SaveOrReload())
                DebugWrapper.LogError($"CollectionRoundRewardFlow::지급 실패를 되돌리지 못했다 round={data.round}");
            return false;
        }
        CollectionBadgeMark.SyncRewardMark(data);
        return true;
    }
}
