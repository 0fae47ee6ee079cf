/*
 * Reports what happens in running and held cycles to two channels: LogHelper.AnalyticsLog and,
 * through SendEventInfo, EventInfoLog. A season is named by its start date as yyyyMMdd. For
 * EventInfoLog a running cycle takes that name from the clock, and a held one from
 * SavedEventInfoSeason, because the clock may have moved on.
 */
using System.Globalization;

namespace Orbolo;

// What the analytics hear. A step is counted from 1 here.
public static partial class CoinDashManager
{
    const int RunningCycle = 1, HeldCycle = 0;

    /// <summary>0 for a cycle that began before the logs named seasons as they do now.</summary>
    public static int EventInfoRoundVersion =>
        Preferences.GetInt(KEY_EVENTINFO_ROUND_VERSION, Preferences.Has(KEY_SEASON) || HasPendingReset ? 0 : 1);

    /// <summary>The season that the logs name for the stored progress.</summary>
    public static string? SavedEventInfoSeason
    {
        get
        {
            if (Preferences.GetText(KEY_EVENTINFO_SEASON) is var saved && TryParseSeason(saved, out _))
                return saved;
            // A held cycle can't be derived, as Initialize has already rewritten KEY_SEASON by
            // then. A name that is derived gets stored, so this getter can write.
            if (HasPendingReset || !IsEpochCurrent || EventInfoSeasonFromState(CurrentSeasonId) is not { } derived)
                return null;
            Preferences.SetText(KEY_EVENTINFO_SEASON, derived);
            return derived;
        }
    }

    static int PurchasedFlag => HasPurchased ? 1 : 0;

    /// <summary>
    /// The cycle index is the last part: with 7-day cycles, act_2_5 gives the date 35 days after
    /// the anchor. The upper bound keeps that date within the range of DateTime, beyond which
    /// AddDays throws.
    /// </summary>
    public static string? EventInfoSeasonFromState(string? stateId) =>
        stateId?.Split('_') is ([Active, _, _] or [Break, _]) and [.., var last]
        && TryParse(last, out var index)
        && index >= 0
        && index <= (DateTime.MaxValue - CoinDashData.AnchorDate).Days / CoinDashData.CycleDays
            ? SeasonNumberOf(index)
            : null;

    public static void LogImpression(int tier, int step, bool isLastChance)
    {
        LogHelper.AnalyticsLog("GoldenChallengeImpression", CurrentSeasonNumber, tier, step, PurchasedFlag);
        // Once all steps are reached, the progress step is one past the ladder: 6 on a ladder of 5
        // is sent as 5.
        SendEventInfo(isLastChance, "open", Math.Min(step, GetTierConfig(tier)?.steps.Length ?? 0));
    }

    public static void LogPurchase(int tier, int step, int seasonStatus) =>
        LogHelper.AnalyticsLog("GoldenChallengePurchase", CurrentSeasonNumber, tier, step, seasonStatus);

    public static void LogQuestComplete(int tier, int step)
    {
        LogHelper.AnalyticsLog("GoldenChallengeQuestComplete", CurrentSeasonNumber, tier, step, PurchasedFlag);
        // OnLevelCleared passes the step that comes next, so reaching the first step arrives as 2
        // and is sent as stage 1.
        SendEventInfo(isHeld: false, "complete", Math.Max(0, step - 1));
    }

    public static void LogClaim(int tier, int step, int purchaseType, int coins)
    {
        LogHelper.AnalyticsLog("GoldenChallengeClaim", CurrentSeasonNumber, tier, step, purchaseType, coins);
        SendEventInfo(purchaseType == HeldCycle, "claim", step);
    }

    public static void LogUnclaimedReward(int tier, int step, int coins)
    {
        LogHelper.AnalyticsLog("GoldenChallengeUnClaimedReward", PurchasedSeasonNumber, tier, step, coins);
        SendEventInfo(isHeld: true, "claim", 0);
    }

    static void SendEventInfo(bool isHeld, string action, int stage)
    {
        var season = isHeld ? SavedEventInfoSeason : CurrentSeasonNumber;
        if (EventInfoSeasonHelper.ShouldSend(season, isHeld && EventInfoRoundVersion == 0))
            EventInfoLog.Send(CoinDashConfig.EventId, season, action, "auto", stage, TillowStage.StageName);
    }

    /// <summary>
    /// Initialize reads the old version before it writes KEY_SEASON: with no version stored, that
    /// key alone turns EventInfoRoundVersion from 1 to 0.
    /// </summary>
    static void SetEventInfoSeason(string season, int roundVersion)
    {
        Preferences.SetText(KEY_EVENTINFO_SEASON, season);
        Preferences.SetInt(KEY_EVENTINFO_ROUND_VERSION, roundVersion);
    }

    static bool TryParseSeason(string text, out DateTime start) =>
        DateTime.TryParseExact(text, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out start);
}
