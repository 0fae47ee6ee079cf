namespace Orbolo;

// A clock that was wrong for a while has ended a season that still runs. With the true date it goes on from the record that it left.
public partial class SeasonPassManager
{
    const string LastEndedKey = "SEASONPASS_LAST_ENDED";

    /// <param name="Passes">What the player had bought for it.</param>
    sealed record EndedSeason(SeasonPassUserData Record, int Passes);

    /// <summary>The season of this date, if it was the last to end.</summary>
    static EndedSeason? FindEndedByWrongClock() =>
        EventRecords.Find<EndedSeason>(LastEndedKey) is { } ended && ended.Record.seasonNumber == GetCurrentSeasonNumber()
            ? ended
            : null;

    /// <summary>
    /// What it owes is kept apart, so its record counts as claimed. One in which nothing was earned or bought leaves the one before it.
    /// </summary>
    void KeepEnded()
    {
        if (!HasSeason || UserData.progress == 0 && !IsPremium)
            return;
        foreach (var tier in Table!.rewards)
        {
            if (IsOwed(tier, isPremium: false))
                UserData.SetFreeReward(tier.Index, true);
            if (IsOwed(tier, isPremium: true))
                UserData.SetPremiumReward(tier.Index, true);
        }
        if (IsPremium && UserData.endlessBonusKeys >= LeastKeptKeys)
            UserData.endlessBonusKeys = 0;
        Preferences.SetText(LastEndedKey, JsonWrapper.Serialize(new EndedSeason(UserData, Wallet.GetItemCount(PremiumItem))));
    }

    /// <summary>The season begins anew, where a reset alone would bring back what the last one ended.</summary>
    public void CheatReset()
    {
        Preferences.Delete(LastEndedKey);
        ResetEvent(dataSync: true);
    }

    void GoOnWith(EndedSeason ended)
    {
        UserData = ended.Record;
        Table = LoadSeasonPassTable(UserData.tableName!);
        if (ended.Passes > 0)
            Wallet.Gain(PremiumItem, ended.Passes, "premium_pass_returned");
        Wallet.Save();
    }
}
