namespace Orbolo;

/// <summary>Days and weeks of the game's calendar. Weeks begin on Monday.</summary>
public static class TimeHelper
{
    public static DateTime NowUtc => ClientTime.GetClientTime();
    public static DateTime Now => DateTimeWrapper.ToLocal(NowUtc);

    /// <summary>Monday's midnight of the date's week.</summary>
    public static DateTime FirstDayOfWeek(DateTime date) => date.AddDays(-DayOfWeekIndex(date.DayOfWeek)).Date;

    public static DateTime GetThisMonday() => FirstDayOfWeek(DateTimeWrapper.Now);
    public static DateTime GetNextMonday() => FirstDayOfWeek(DateTimeWrapper.Now.AddDays(7));
    public static DateTime GetThisMondayUtc() => FirstDayOfWeek(DateTimeWrapper.NowUtc);
    public static DateTime GetNextMondayUtc() => FirstDayOfWeek(DateTimeWrapper.NowUtc.AddDays(7));

    public static bool IsSameWeek(DateTime a, DateTime b) => FirstDayOfWeek(a) == FirstDayOfWeek(b);

    /// <summary>Today, or the last Saturday before.</summary>
    public static DateTime GetThisSaturday()
    {
        var today = DateTimeWrapper.Today;
        return today.AddDays(-(((int)today.DayOfWeek + 1) % 7));
    }

    /// <summary>A day of this week at a time of the day, in local time.</summary>
    public static DateTime GetCurrentWeekDateTime(DayOfWeek weekday, int hours, int minutes, int seconds)
    {
        var today = DateTimeWrapper.Today;
        return today.AddDays(DayOfWeekIndex(weekday) - DayOfWeekIndex(today.DayOfWeek)).AddHours(hours).AddMinutes(minutes)
            .AddSeconds(seconds);
    }

    /// <summary>From 0 for Monday to 6 for Sunday.</summary>
    public static int DayOfWeekIndex(DayOfWeek weekday) => weekday == DayOfWeek.Sunday ? 6 : (int)weekday - 1;

    /// <summary>The real time left, also on the days of 23 and 25 hours.</summary>
    public static TimeSpan GetSpanUntilTomorrow() =>
        DateTimeWrapper.ToUtc(DateTimeWrapper.Tomorrow, latest: false) - DateTimeWrapper.NowUtc;

    public static bool IsWeekend() => DateTimeWrapper.Today.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;
}
