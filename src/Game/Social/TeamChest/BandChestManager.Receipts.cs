namespace ZelqPlatform.BandChest;

// The server hands a reward out once. So a claim is noted on the device before it is sent, and the note is what pays: when the answer
// comes or, if that is lost, when the chest next shows the reward as taken.
partial class BandChestManager
{
    public const string TeamChestRewardPlace = "event_teamchest_achievement", ContributionPlace = "event_teamchest_contribution";

    const string WalletPlace = "event_teamchest";

    /// <summary>Stands for the rank's reward where goals are counted from 1.</summary>
    const int RankRewardNumber = 0;

    /// <summary>Their answers are on the way, and may be refusals.</summary>
    readonly HashSet<string> awaitedReceipts = [];

    public static void Grant(string place, List<RewardInfo> rewards)
    {
        RewardManager.GiveRewardsEarn(place, WalletPlace, [.. rewards]);
        Wallet.Save();
    }

    public List<RewardInfo> GetRewardInfo(int chestIndex) =>
        [.. LiveopsPackOverlay.Apply(LiveopsPackSource.TeamChest, chestIndex + 1, Progress.PublicRewards![chestIndex].ToRewards())];

    /// <summary>For a claim that stands. It pays once.</summary>
    public void PayGoal(int chestIndex, List<RewardInfo> rewards) => Pay(chestIndex + 1, TeamChestRewardPlace, rewards);

    /// <inheritdoc cref="PayGoal"/>
    public void PayRank(List<RewardInfo> rewards) => Pay(RankRewardNumber, ContributionPlace, rewards);

    string ReceiptOf(int rewardNumber) => $"TEAMCHEST_CLAIM_{TrovaneHelper.UserId}_{Progress.EventId}_{rewardNumber}";

    bool IsUnanswered(int rewardNumber) => Preferences.Has(ReceiptOf(rewardNumber)) && !awaitedReceipts.Contains(ReceiptOf(rewardNumber));

    void Pay(int rewardNumber, string place, List<RewardInfo> rewards)
    {
        if (!Preferences.Has(ReceiptOf(rewardNumber)))
            return;
        using var _ = Preferences.Together();
        Preferences.Delete(ReceiptOf(rewardNumber));
        Grant(place, rewards);
        Preferences.Save();
    }

    /// <summary>No error also when the answer was lost, and the chest shows that the claim has arrived.</summary>
    [NonTryCatchable]
    async Task<Server.DBErrorCode> SendNotedClaim(int rewardNumber, Func<Task<Server.DBResult>> send)
    {
        var receipt = ReceiptOf(rewardNumber);
        var isFirstTry = !Preferences.Has(receipt);
        Preferences.SetInt(receipt, 1);
        Preferences.Save();

        awaitedReceipts.Add(receipt);
        var error = (await send()).error;
        awaitedReceipts.Remove(receipt);
        if (error == Server.DBErrorCode.None)
            return error;

        // A first try is refused for a reward that another device has taken; a later one also for what the first has taken.
        if (isFirstTry && error != Server.DBErrorCode.UnknownError)
        {
            Preferences.Delete(receipt);
            Preferences.Save();
            return error;
        }
        await SetTeamChestProgress(Progress.EventId);
        return Preferences.Has(receipt) ? error : Server.DBErrorCode.None;
    }

    void PayUnansweredClaims()
    {
        foreach (var (i, goal) in (Progress.PublicRewards ?? []).Index())
            if (goal.DidClaim && IsUnanswered(i + 1))
                PayGoal(i, GetRewardInfo(i));
        if (Progress.MyPrivateReward is { DidClaim: true } mine && IsUnanswered(RankRewardNumber))
            PayRank(mine.ToRewards());
    }
}
