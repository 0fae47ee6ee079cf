namespace Orbolo.Merge;

// A clock that was wrong for a while has ended a round that still runs. With the true date it goes on from the record that it left.
public sealed partial class MergeManager
{
    const string LastEndedKey = "MERGE_LAST_ENDED", LastPassesKey = "MERGE_LAST_PASSES";

    /// <summary>Only a round in which nothing is left to do is cleared away at its end. Any other waits for the player.</summary>
    static void KeepEnded()
    {
        Preferences.SetText(LastEndedKey, Preferences.GetText(MergeUserData.PlayerPrefsKey));
        Preferences.SetInt(LastPassesKey, Wallet.GetItemCount(MergeConfig.PassItemId));
    }

    void TakeBackEnd()
    {
        if (!TryGetWindow(out var start, out var end))
            return;
        if (IsSameRound(UserData.seasonKey, start))
        {
            if (UserData.endLogged && TimerEndUtc == null)
                GoOnUntil(end);
            return;
        }
        if (EventRecords.Find(LastEndedKey, MergeUserData.FromJson) is not { } ended || !IsSameRound(ended.seasonKey, start))
            return;
        using var _ = Preferences.Together();
        UseUpPass("merge_pass_expired");
        UserData = ended;
        UserData.seed = 0;
        if (Preferences.GetInt(LastPassesKey) is > 0 and var passes)
            Wallet.Gain(MergeConfig.PassItemId, passes, "merge_pass_returned");
        GoOnUntil(end);
    }

    void GoOnUntil(DateTime end)
    {
        UserData.endLogged = false;
        ArmTimer(end);
        SaveWithWallet();
    }
}
