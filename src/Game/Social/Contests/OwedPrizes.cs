namespace Orbolo;

/// <summary>
/// The service forgets a prize when its receipt arrives. So the prize is noted on the device first: if the answer gets lost, or the game
/// ends before it has paid, the note pays once the service no longer lists that group.
/// </summary>
static class OwedPrizes
{
    const char Separator = '\n';

    /// <summary>Before the receipt is sent.</summary>
    /// <param name="place">Where the wallet's log says that it came from.</param>
    public static void Note(string contest, string? groupId, string place, List<RewardInfo> rewards)
    {
        if (string.IsNullOrEmpty(groupId) || IsPaid(contest, groupId))
            return;
        Preferences.SetText(OwedKey(contest), string.Join(Separator, groupId, place, WeeklyDerbyScoreCache.SerializeRewards(rewards)));
        Preferences.Save();
    }

    /// <summary>Pays a group's prize, unless that was done before.</summary>
    public static void Pay(string contest, string? groupId, string place, List<RewardInfo> rewards)
    {
        using var _ = Preferences.Together();
        if (Settle(contest, groupId) && rewards.Count > 0)
            RewardManager.GiveRewardsEarn(place, place, [.. rewards]);
    }

    /// <summary>For a caller who pays by himself, in the same save. False when the prize is paid already.</summary>
    public static bool Settle(string contest, string? groupId)
    {
        if (IsPaid(contest, groupId))
            return false;
        Preferences.Delete(OwedKey(contest));
        Preferences.SetText(PaidKey(contest), groupId ?? "");
        Preferences.Save();
        return true;
    }

    /// <param name="openGroupIds">The groups that the service still holds for the player.</param>
    public static void Recover(string contest, IEnumerable<string?> openGroupIds)
    {
        if (Preferences.GetText(OwedKey(contest)).Split(Separator) is [var groupId, var place, var rewards]
            && !openGroupIds.Contains(groupId))
            SorvanicHelper.AfterSync(() => Pay(contest, groupId, place, WeeklyDerbyScoreCache.ParseRewards(rewards))).Forget();
    }

    /// <summary>A group that runs again came back with a backup. What he wins there now is another prize.</summary>
    public static void ForgetPaid(string contest, IEnumerable<string?> runningGroupIds)
    {
        if (runningGroupIds.Contains(Preferences.GetText(PaidKey(contest))))
            Preferences.Delete(PaidKey(contest));
    }

    static bool IsPaid(string contest, string? groupId) =>
        !string.IsNullOrEmpty(groupId) && Preferences.GetText(PaidKey(contest)) == groupId;

    static string OwedKey(string contest) => $"OwedPrize_{contest}_{TrovaneHelper.UserId}";

    static string PaidKey(string contest) => $"PaidPrize_{contest}_{TrovaneHelper.UserId}";
}
