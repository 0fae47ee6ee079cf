namespace Orbolo;

/// <summary>Cuts time into the cycles of the Coin Fountain. Each has an active period, and a break after it.</summary>
public static class CoinDashData
{
    public static int UnlockLevel => CoinDashConfig.Current.UnlockLevel;
    public static DateTime AnchorDate => CoinDashConfig.Current.AnchorDate;
    public static int CycleDays => CoinDashConfig.Current.CycleDays;
    public static int ActiveDays => CoinDashConfig.Current.ActiveDays;
    public static int TierEpoch => CoinDashConfig.Current.TierEpoch;
    public static CoinDashTierConfig[] Tiers => CoinDashConfig.Current.Tiers;
    public static bool StateAllowsActive => CoinDashConfig.Current.StateAllowsActive;

    /// <param name="now">Local.</param>
    /// <returns>-1 before the first cycle.</returns>
    public static int GetSeasonIndex(DateTime now)
    {
        var days = (InScheduleTime(now) - AnchorDate).TotalDays;
        return days < 0 ? -1 : (int)(days / CycleDays);
    }

    /// <summary>In the time of the schedule.</summary>
    public static DateTime GetSeasonStart(int seasonIndex) => AnchorDate.AddDays((double)seasonIndex * CycleDays);

    /// <summary>The last second of the active period, in the time of the schedule.</summary>
    public static DateTime GetSeasonEnd(int seasonIndex)
    {
        var settings = CoinDashConfig.Current;
        var start = GetSeasonStart(seasonIndex);
        var end = settings.ActiveMinutes >= 1 ? start.AddMinutes(settings.ActiveMinutes) : start.AddDays(settings.ActiveDays);
        return (end < settings.End ? end : settings.End).AddSeconds(-1);
    }

    public static bool IsActivePeriod(DateTime now) =>
        GetSeasonIndex(now) is >= 0 and var index && InScheduleTime(now) <= GetSeasonEnd(index);

    internal static DateTime ToLocal(DateTime scheduleTime) =>
        DateTimeWrapper.ToLocal(LiveOpsContentSchedule.ToUtc(CoinDashConfig.Current.TimeMode, scheduleTime));

    static DateTime InScheduleTime(DateTime local) =>
        LiveOpsContentSchedule.InScheduleTime(CoinDashConfig.Current.TimeMode, DateTimeWrapper.ToUtc(local, latest: false));
}
