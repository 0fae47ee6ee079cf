namespace Orbolo.Merge;

// A clock that was wrong for a while has led to another round. With the true date the game goes on from the record that it left.
public sealed partial class MergeManager
{
    readonly LeftRounds<LeftRound> leftRounds = new(LiveOpsEventId);

    sealed record LeftRound(MergeCompactData Record, int Seeds, int Passes);

    /// <summary>What its end pays is claimed before.</summary>
    void LeaveRound()
    {
        using var _ = Preferences.Together();
        leftRounds.Keep(
            UserData.seasonKey!, new(MergeCompactData.FromUserData(UserData), UserData.seed, Wallet.GetItemCount(MergeConfig.PassItemId)));
        ResetEvent(dataSync: true);
    }

    void FollowClock()
    {
        if (!TryGetWindow(out var start, out var end) || TimerEndUtc >= start && TimerEndUtc <= TimeHelper.NowUtc)
            return;
        if (IsSameRound(UserData.seasonKey, start))
        {
            if (UserData.endLogged)
                GoOnUntil(end);
            return;
        }
        if (leftRounds.TakeBack(RoundKeyOf(start)) is not { } left)
            return;
        using var _ = Preferences.Together();
        if (HasEnded)
            ClaimAllUnclaimed();
        if (UserData.HasData)
            LeaveRound();
        UserData = left.Record.ToUserData();
        ValidateUserData();
        UserData.seed += left.Seeds;
        Wallet.Gain(MergeConfig.PassItemId, left.Passes, "merge_pass_returned");
        GoOnUntil(end);
    }

    void GoOnUntil(DateTime end)
    {
        UserData.endLogged = UserData.lastChanceShown = false;
        ArmTimer(end);
        SaveWithWallet();
    }
}
