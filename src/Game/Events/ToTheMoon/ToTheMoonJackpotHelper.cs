/*
 * Decides at the start of a run whether it gets a jackpot, and uses that jackpot up when the run
 * is claimed. TrySetJackpot tries the beginning, purchase and weekly kinds in that order, and
 * HasRoom blocks them while one is active or was used this week. NoteClaim closes the circle: it
 * stamps the week and stores the tier and survivors that the weekly kind reads next time. Claim
 * history lives in Preferences, the jackpot flags in the user's record.
 */
namespace Orbolo;

/// <summary>A jackpot lets fewer rivals survive a run, so that the player's shares are larger. At most one is used up in a week.</summary>
public static class ToTheMoonJackpotHelper
{
    const string ClearCountKey = "TOTHEMOONCC", JackpotKey = "TOTHEMOONLCT", RemainingPlayersKey = "TOTHEMOONRPOC",
        ThisWeekKey = "TOTHEMOONAAJTW";
    const int LeastLevel = 50;

    /// <summary>Runs that were won and claimed, ever.</summary>
    public static int ClearCount { get => Preferences.GetInt(ClearCountKey); set => Preferences.SetInt(ClearCountKey, value); }

    /// <summary>
    /// -1 stands for no claim yet. It must differ from 0, a real tier that earns a weekly jackpot.
    /// </summary>
    public static int LastClearedTier { get => Preferences.GetInt(JackpotKey, -1); set => Preferences.SetInt(JackpotKey, value); }

    public static int RemainingPlayersOnLastClear
    {
        get => Preferences.GetInt(RemainingPlayersKey, -1);
        set => Preferences.SetInt(RemainingPlayersKey, value);
    }

    static bool HasLeastLevel => PlayerInfo.HighestClearedLevelNumber >= LeastLevel;

    /// <summary>
    /// Both moments are moved into the schedule's time before they are compared, so the week is
    /// judged on the schedule's clock.
    /// </summary>
    public static bool WasJackpotAppliedThisWeek(ToTheMoonUserData userData)
    {
        var schedule = ToTheMoonConfig.Current.Schedule;
        var used = DateTimeWrapper.ToUtc(
            BitUtility.GetDateTimeByBits(userData.jackpotAppliedDateLowBits, userData.jackpotAppliedDateHighBits), latest: false);
        return PlayerPrefsHelper.AreDatesAreInTheSameWeek(
            LiveOpsContentSchedule.InScheduleTime(schedule, used), LiveOpsContentSchedule.InScheduleTime(schedule, DateTimeWrapper.NowUtc));
    }

    /// <summary>
    /// Fills the date in userData without saving the record. After NoteClaim, ResetAfterClaim does
    /// the saving.
    /// </summary>
    public static ZelqResult SetJackpotAppliedThisWeek(ToTheMoonUserData userData)
    {
        PlayerPrefsHelper.SetDateTime(ThisWeekKey, DateTimeWrapper.Now);
        return BitUtility.GetBitsByDateTime(
            DateTimeWrapper.Now, out userData.jackpotAppliedDateLowBits, out userData.jackpotAppliedDateHighBits);
    }

    /// <summary>At the start of a run. Answers whether one of the two jackpots that come only once was given.</summary>
    public static bool TrySetJackpot(ToTheMoonUserData userData, bool dataSync)
    {
        // The first kind that succeeds stops the search, so one run gets one jackpot at most. A
        // weekly one is set too, but the answer stays false for it.
        var isOneOff = TrySetBeginningJackpot(userData) || TrySetPurchaseJackpot(userData);
        if (!isOneOff)
            TrySetWeeklyJackpot(userData);
        userData.Save(dataSync);
        return isOneOff;
    }

    public static bool TrySetBeginningJackpot(ToTheMoonUserData userData)
    {
        if (!HasLeastLevel || userData.WasBeginningJackpotReceived || userData.WasBeginningJackpotApplied || !HasRoom(userData))
            return false;
        // After one claimed run it is certain, after none it is an even chance, and from two on it
        // is over. A lost draw marks nothing, so the next start may draw again.
        if (ClearCount >= 2 || ClearCount == 0 && Rng.Range(0, 2) != 0)
            return false;
        return userData.IsJackpotActive = userData.WasBeginningJackpotApplied = true;
    }

    /// <summary>
    /// Unlike the other two kinds this one has no level requirement.
    /// </summary>
    public static bool TrySetPurchaseJackpot(ToTheMoonUserData userData)
    {
        if (userData is not
            {
                NeedToApplyFirstPurchaseJackpot: true,
                WasFirstPurchaseJackpotApplied: false,
                WasFirstPurchaseJackpotReceived: false,
            })
            return false;
        if (!HasRoom(userData))
            return false;
        return userData.IsJackpotActive = userData.WasFirstPurchaseJackpotApplied = true;
    }

    /// <summary>Makes up for a run whose pot was shared among many.</summary>
    public static bool TrySetWeeklyJackpot(ToTheMoonUserData userData)
    {
        // Tier 0 counts whatever the survivors; tiers 1 and 2 need at least their limit. Higher
        // tiers and the unset -1 never match. A run claimed at 20 wins with an active jackpot has
        // tier 4 or more, so it doesn't earn another this way.
        var wasCrowded = (LastClearedTier, RemainingPlayersOnLastClear)
            is (0, _) or (1, >= ToTheMoonManager.Tier2MaxAlivePlayers) or (2, >= ToTheMoonManager.Tier3MaxAlivePlayers);
        if (!HasLeastLevel || !wasCrowded || !HasRoom(userData))
            return false;
        return userData.IsJackpotActive = true;
    }

    /// <summary>Notes a claimed run, and uses its jackpot up.</summary>
    public static void NoteClaim(ToTheMoonUserData userData, int tier)
    {
        ClearCount++;
        LastClearedTier = tier;
        // leftPlayers includes the player.
        RemainingPlayersOnLastClear = userData.leftPlayers;
        if (!userData.IsJackpotActive)
            return;
        // The week is used up here, at the claim, and not when the jackpot was given.
        userData.IsJackpotActive = false;
        SetJackpotAppliedThisWeek(userData);
        // The |= keeps an earlier true when this run's jackpot was of another kind.
        userData.WasBeginningJackpotReceived |= userData.WasBeginningJackpotApplied;
        userData.WasFirstPurchaseJackpotReceived |= userData.WasFirstPurchaseJackpotApplied;
    }

    static bool HasRoom(ToTheMoonUserData userData) => !userData.IsJackpotActive && !WasJackpotAppliedThisWeek(userData);
}
