namespace Orbolo;

// A clock that was wrong for a while has ended a cycle that still runs. With the true date it goes on where it stood.
public static partial class CoinDashManager
{
    const string LastEndedKey = "COINDASH_LAST_ENDED";

    sealed record EndedCycle(string Season, int Cleared, int Claims, bool IsPurchased, int MaxTier);

    static bool HasProgress => StoredCleared > 0 || StoredPurchased;

    /// <summary>Before its progress is forgotten.</summary>
    static void KeepEnded()
    {
        if (!HasProgress)
            return;
        var ended = new EndedCycle(SavedEventInfoSeason ?? "", StoredCleared, StoredClaims, StoredPurchased, MaxTierPurchased);
        Preferences.SetText(LastEndedKey, JsonWrapper.Serialize(ended));
    }

    /// <param name="index">The cycle that runs by the clock.</param>
    static void TakeBackEnd(int index)
    {
        var isRunning = CurrentSeasonId.StartsWith(Active, StringComparison.Ordinal)
            && EventInfoSeasonFromState(CurrentSeasonId) == CurrentSeasonNumber;
        if (isRunning || !(HasPendingReset ? IsHeldTooEarly() : RestoreEnded()))
            return;
        using var step = Preferences.Together();
        PlayerPrefsHelper.SetBool(KEY_PENDING_RESET, false);
        if (StoredPurchased)
            MaxTierPurchased = Math.Max(MaxTierPurchased - 1, 0); // its end has counted the purchase
        Preferences.SetText(KEY_SEASON, GetSeasonStateId(GetCurrentTier(), index, isActive: true));
        Upload();
    }

    /// <summary>One that is held because of new ladders has rightly ended.</summary>
    static bool IsHeldTooEarly() => SavedEventInfoSeason == CurrentSeasonNumber && !Preferences.Has(KEY_LAST_SEASON_TIER);

    static bool RestoreEnded()
    {
        if (EventRecords.Find<EndedCycle>(LastEndedKey) is not { } ended || ended.Season != CurrentSeasonNumber)
            return false;
        Preferences.SetInt(KEY_CLEARED, ended.Cleared);
        Preferences.SetInt(KEY_CLAIMED, ended.Claims);
        Preferences.SetInt(KEY_PURCHASED, ended.IsPurchased ? 1 : 0);
        MaxTierPurchased = ended.MaxTier;
        return true;
    }
}
