/*
 * Moves the event's preferences to and from the cloud save. LoadForSync packs them, SaveFromSync
 * writes them back, and ClearForSync wipes the progress and the timer. The raw stored values are
 * used, since ClearedCount and HasPurchased read as 0 and false while a cycle is held.
 */
namespace Orbolo;

// The record "coin_dash" of the cloud save.
public static partial class CoinDashManager
{
    [FailureValue(Neutral.Empty)]
    public static Dictionary<string, object> LoadForSync() => new()
    {
        ["max_tier"] = MaxTierPurchased,
        ["purchased"] = Preferences.GetInt(KEY_PURCHASED),
        ["cleared"] = StoredCleared,
        ["claimed"] = StoredClaims,
        ["pending_reset"] = HasPendingReset ? 1 : 0,
        ["last_season_tier"] = Preferences.GetInt(KEY_LAST_SEASON_TIER),
        ["tier_epoch"] = Preferences.GetInt(KEY_TIER_EPOCH),
        ["eventinfo_season"] = SavedEventInfoSeason ?? "",
        ["eventinfo_round_version"] = EventInfoRoundVersion,
        ["kept_unclaimed"] = Preferences.GetInt(KEY_KEPT_UNCLAIMED),
        ["owed_purchase"] = Preferences.GetInt(OwedPurchaseKey),
    };

    public static void ClearForSync()
    {
        ForgetAll();
        Preferences.Delete(KEY_POPUP_SHOWN);
        LocalTimerManager.RemoveTimer(TimerKeys.CoinDash);
        Preferences.Save();
    }

    /// <summary>The progress belongs to the season that comes with it; without one, to the running cycle.</summary>
    public static void SaveFromSync(
        int maxTier, int purchased, int cleared, int claimed, bool pendingReset, int lastSeasonTier, int tierEpoch, string? eventInfoSeason,
        int keptUnclaimed, int eventInfoRoundVersion, int? owedPurchase)
    {
        SetOrDelete(KEY_KEPT_UNCLAIMED, keptUnclaimed);
        SetEventInfoSeason(eventInfoSeason ?? "", eventInfoRoundVersion);
        Preferences.SetInt(KEY_MAX_TIER_PURCHASED, maxTier);
        Preferences.SetInt(KEY_PURCHASED, purchased);
        Preferences.SetInt(KEY_CLEARED, cleared);
        Preferences.SetInt(KEY_CLAIMED, claimed);
        // A 0 must delete the key, not store it: IsHeldTooEarly asks only whether it exists.
        SetOrDelete(KEY_LAST_SEASON_TIER, lastSeasonTier);
        Preferences.SetInt(KEY_TIER_EPOCH, tierEpoch);
        PlayerPrefsHelper.SetBool(KEY_PENDING_RESET, pendingReset);
        if (owedPurchase is { } owed) // older versions leave it on the computer
            SetOrDelete(OwedPurchaseKey, owed);
        // Comes after the highest tier is written, since the current tier is worked out from it.
        // If the season that came is over, its id differs from the clock's, say act_1_3 against
        // act_1_5, and Initialize can tell that the cycle has ended.
        if (GetCurrentTierConfig() is { } config)
            Preferences.SetText(KEY_SEASON, GetSeasonStateId(config.tier, IndexOf(eventInfoSeason) ?? CurrentIndex, isActive: true));
        Preferences.Save();
    }

    /// <summary>
    /// GetSeasonIndex wants local time, so the schedule's date is converted first. A date before
    /// the anchor gives -1, not null, and so an empty state id.
    /// </summary>
    static int? IndexOf(string? season) =>
        TryParseSeason(season ?? "", out var start) ? CoinDashData.GetSeasonIndex(CoinDashData.ToLocal(start)) : null;

    /// <summary>
    /// LastEndedKey goes too, or RestoreEnded could bring the progress back. An owed purchase
    /// stays.
    /// </summary>
    static void ForgetAll()
    {
        string[] keys =
        [
            KEY_SEASON, KEY_EVENTINFO_SEASON, KEY_EVENTINFO_ROUND_VERSION, KEY_MAX_TIER_PURCHASED, KEY_LAST_SEASON_TIER, KEY_TIER_EPOCH,
            KEY_KEPT_UNCLAIMED, LastEndedKey,
        ];
        Array.ForEach(keys, Preferences.Delete);
        ResetProgress();
    }
}
