using System.Globalization;

namespace Orbolo;

// From one cycle to the next. The stored state is "act_TIER_CYCLE" in an active period, "break_CYCLE" after it.
public static partial class CoinDashManager
{
    const string Active = "act", Break = "break", DateFormat = "yyyyMMdd";

    const int LongestWaitDays = 28;

    /// <summary>A purchase that arrived when no cycle was there to take it. The next cycle begins as bought.</summary>
    const string OwedPurchaseKey = "COINDASH_OWED_PURCHASE";

    public static string CurrentSeasonId => Preferences.GetText(KEY_SEASON);

    /// <summary>The day on which the present cycle began; empty before the first.</summary>
    public static string CurrentSeasonNumber => CurrentIndex is >= 0 and var index ? SeasonNumberOf(index) : "";

    public static string PurchasedSeasonNumber =>
        Preferences.GetText(KEY_PURCHASED_SEASON) is { Length: > 0 } season ? season : CurrentSeasonNumber;

    static int CurrentIndex => CoinDashData.GetSeasonIndex(DateTimeWrapper.Now);

    static bool IsEpochCurrent => Preferences.GetInt(KEY_TIER_EPOCH) == CoinDashData.TierEpoch;

    /// <summary>
    /// The clock was put back to before the stored cycle, which then waits for it. One that was far ahead is given up instead, and so is
    /// one that holds nothing.
    /// </summary>
    static bool IsClockBehind => HasProgress && TryParseSeason(Preferences.GetText(KEY_EVENTINFO_SEASON), out var start)
        && IsEpochCurrent && (CoinDashData.ToLocal(start) - DateTimeWrapper.Now).TotalDays is > 0 and <= LongestWaitDays;

    public static string GetSeasonStateId(int tier, int seasonIndex, bool isActive) =>
        seasonIndex < 0
            ? ""
            : FormattableString.Invariant(isActive ? $"{Active}_{tier}_{seasonIndex}" : (FormattableString)$"{Break}_{seasonIndex}");

    /// <summary>Local; the smallest date before the first cycle.</summary>
    public static DateTime GetCurrentSeasonEnd() =>
        CurrentIndex is >= 0 and var index ? CoinDashData.ToLocal(CoinDashData.GetSeasonEnd(index)) : DateTime.MinValue;

    /// <summary>Looks at the clock, and ends the cycle that is over.</summary>
    public static ZelqResult Initialize()
    {
        if (IsClockBehind)
            return ZelqResult.Success;

        var settings = CoinDashConfig.Current;
        var isSameEpoch = IsEpochCurrent;
        var roundVersion = EventInfoRoundVersion;
        var season = SavedEventInfoSeason ?? (isSameEpoch && !HasPendingReset ? EventInfoSeasonFromState(CurrentSeasonId) : null);
        var isHeldByEpoch = !isSameEpoch && ResetTierEpoch();
        var index = CurrentIndex;
        var isActive = CoinDashData.IsActivePeriod(DateTimeWrapper.Now);
        if (isSameEpoch && isActive)
            TakeBackEnd(index);

        if (isSameEpoch && GetSeasonStateId(GetCurrentTier(), index, isActive) == CurrentSeasonId)
        {
            if (!HasPendingReset)
                SetEventInfoSeason(CurrentSeasonNumber, 1);
            if (isActive && !HasPendingReset && !LocalTimerManager.IsRunning(TimerKeys.CoinDash))
                SetTimer(index);
            TakeOwedPurchase();
            return ZelqResult.Success;
        }

        using (Preferences.Together())
        {
            PlayerPrefsHelper.SetBool(KEY_PENDING_RESET, isSameEpoch ? EndCycle() : isHeldByEpoch);
            Preferences.SetText(KEY_SEASON, GetSeasonStateId(GetCurrentTier(), index, isActive));
            Preferences.SetInt(KEY_POPUP_SHOWN, 0);
            if (HasPendingReset)
                SetEventInfoSeason(season ?? "", roundVersion);
            else
                BeginAnew();
        }

        // The change has let in a configuration that was waiting for it.
        if (!HasPendingReset && !ReferenceEquals(CoinDashConfig.Current, settings))
            return Initialize();

        Upload();
        if (!HasPendingReset && isActive)
            SetTimer(index);
        else if (!HasPendingReset)
            LocalTimerManager.RemoveTimer(TimerKeys.CoinDash);
        TakeOwedPurchase();
        return ZelqResult.Success;
    }

    /// <summary>A purchase that was finished in a later run belongs to the cycle in which it was made, if that is still there.</summary>
    public static void OnPendingPurchaseRecovered(RewardData reward) => TakePurchase();

    /// <summary>For the cycle that is held or runs; otherwise the next one begins as bought.</summary>
    public static void TakePurchase()
    {
        Initialize();
        var result = HasPendingReset && !StoredPurchased
            ? OnLastSeasonPurchaseSuccess()
            : HasPurchased ? ZelqResult.Failure : OnPurchaseSuccess();
        if (!result.HasError())
            return;
        PlayerPrefsHelper.SetBool(OwedPurchaseKey, true);
        Upload();
    }

    /// <returns>Whether the cycle that ends with the old ladders is held.</returns>
    public static bool ResetTierEpoch()
    {
        var tier = GetLastSeasonTierBeforeEpochReset();
        var isHeld = HasUnclaimedAchievedSteps(GetTierConfig(tier));
        SetOrDelete(KEY_LAST_SEASON_TIER, isHeld ? tier : 0);
        Preferences.SetInt(KEY_TIER_EPOCH, CoinDashData.TierEpoch);
        MaxTierPurchased = 0;
        return isHeld;
    }

    public static int GetLastSeasonTierBeforeEpochReset() => TryGetTierFromSeasonId(CurrentSeasonId, out var tier)
        ? Math.Clamp(tier, 1, CoinDashData.Tiers.Length)
        : CalculateLastSeasonTier(MaxTierPurchased, StoredPurchased);

    public static int CalculateLastSeasonTier(int maxTierPurchased, bool wasPurchased) =>
        Math.Min(Math.Max(wasPurchased ? maxTierPurchased : maxTierPurchased + 1, 1), CoinDashData.Tiers.Length);

    public static bool TryGetTierFromSeasonId(string? seasonId, out int tier)
    {
        tier = 0;
        return seasonId?.Split('_') is [var first, var second, ..] && TryParse(first == Active ? second : first, out tier);
    }

    /// <summary>By the stored wins and claims, whether they are held or not.</summary>
    public static bool HasUnclaimedAchievedSteps(CoinDashTierConfig? config) => Unclaimed(config).Any();

    /// <returns>Whether it is held.</returns>
    [NonTryCatchable]
    static bool EndCycle()
    {
        // What is held already was ended before. Ending it again would count its purchase for the next tier too.
        if (HasPendingReset)
            return HasUnclaimedAchievedSteps(GetLastSeasonTierConfig());

        var ended = GetTierConfig(GetCurrentTier());
        if (ended is not null && StoredPurchased && MaxTierPurchased < ended.tier)
            MaxTierPurchased = ended.tier;
        return HasUnclaimedAchievedSteps(ended);
    }

    [NonTryCatchable]
    static void BeginAnew()
    {
        KeepEnded();
        SetEventInfoSeason(CurrentSeasonNumber, 1);
        ResetProgress();
        Preferences.Delete(KEY_PURCHASED_SEASON);
        Preferences.Delete(KEY_LAST_SEASON_TIER);
    }

    static void ResetProgress()
    {
        PlayerPrefsHelper.SetBool(KEY_PENDING_RESET, false);
        Preferences.SetInt(KEY_CLEARED, 0);
        Preferences.SetInt(KEY_CLAIMED, 0);
        Preferences.SetInt(KEY_PURCHASED, 0);
    }

    static void TakeOwedPurchase()
    {
        if (!PlayerPrefsHelper.GetBool(OwedPurchaseKey) || HasPendingReset || HasPurchased || GetCurrentTierConfig() is null)
            return;
        Preferences.Delete(OwedPurchaseKey);
        OnPurchaseSuccess();
    }

    static void SetTimer(int index) => LocalTimerManager.SetTimer(
        TimerKeys.CoinDash, CoinDashData.ToLocal(CoinDashData.GetSeasonStart(index)),
        CoinDashData.ToLocal(CoinDashData.GetSeasonEnd(index)));

    static string SeasonNumberOf(int index) => CoinDashData.GetSeasonStart(index).ToString(DateFormat, CultureInfo.InvariantCulture);

    static bool TryParse(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    static void SetOrDelete(string key, int value)
    {
        if (value >= 1)
            Preferences.SetInt(key, value);
        else
            Preferences.Delete(key);
    }
}
