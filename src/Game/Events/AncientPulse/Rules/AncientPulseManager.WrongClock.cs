using static Orbolo.AncientPulse.AncientPulseConfig;
using static Orbolo.AncientPulse.AncientPulseLiveOps;

namespace Orbolo.AncientPulse;

// A clock that was wrong for a while has led to another season. With the true date the event goes on from the record that it left.
public sealed partial class AncientPulseManager
{
    readonly LeftRounds<LeftSeason> leftSeasons = new(LiveOpsEventId);

    /// <param name="PartnersCounted">As under <see cref="PartnersCountedKey"/>.</param>
    sealed record LeftSeason(AncientPulseUserData Record, int Tokens, long PartnersCounted);

    static string KeyOf(DateTime startUtc) => $"{startUtc:yyyyMMdd}";

    /// <summary>Its rewards have been taken.</summary>
    void LeaveSeason(int nextTier)
    {
        using var _ = Preferences.Together();
        if (Season.HasValidStart)
        {
            leftSeasons.Keep(
                KeyOf(Season.StartTime), new(UserData, UserData.TokenCount, PlayerPrefsHelper.GetLong(PartnersCountedKey, 0)));
        }
        ResetEvent(nextTier, dataSync: true);
    }

    bool TryGoOnWith(SeasonEntry season)
    {
        if (leftSeasons.TakeBack(KeyOf(ToUtc(season.StartLocal))) is not { } left)
            return false;
        using var _ = Preferences.Together();
        Adopt(left.Record);
        UserData.isResultSeen = false;
        UserData.TokenCount = left.Tokens;
        PlayerPrefsHelper.SetLong(PartnersCountedKey, left.PartnersCounted);
        LocalTimerManager.SetTimer(TimerKeys.AncientPulse, ToLocal(Season.EndTime));
        Wallet.Save();
        Save();
        return true;
    }
}
