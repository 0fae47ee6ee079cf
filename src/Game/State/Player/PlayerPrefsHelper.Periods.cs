namespace Orbolo;

// What was done today, this week or this year, and how often.
public static partial class PlayerPrefsHelper
{
    const string DayStamp = "_LAST_DATE_CHECK_KEY";
    const string WeekStamp = "_LAST_DATE_CHECK_KEY_THIS_WEEK";
    const string YearStamp = "_LAST_DATE_CHECK_KEY_THIS_YEAR";

    public static bool GetDidToday(string key) => GetDateTime(key).Date == DateTimeWrapper.Today;

    public static bool GetDidThisWeek(string key) => AreDatesAreInTheSameWeek(DateTimeWrapper.Now, GetDateTime(key));

    public static bool GetDidWithinTime(string key, TimeSpan span) => GetStamp(key, DateTimeWrapper.Now) + span > DateTimeWrapper.Now;

    public static ZelqResult SetDidNow(string key, bool didNow) =>
        SetDateTime(key, didNow ? DateTimeWrapper.Now : DateTimeWrapper.MinValue);

    /// <summary>These weeks begin on Sunday. A date that was never set is in no week.</summary>
    public static bool AreDatesAreInTheSameWeek(DateTime a, DateTime b)
    {
        return IsSet(a) && IsSet(b) && Sunday(a) == Sunday(b);

        static bool IsSet(DateTime date) => date.Year is > 2000 and < 2099;
        static DateTime Sunday(DateTime date) => date.Date.AddDays(-(int)date.DayOfWeek);
    }

    /// <summary>Back to its default with the first look after each midnight.</summary>
    [FailureValue(0)]
    public static int GetCountToday(string key, int defaultValue)
    {
        if (GetStamp(key + DayStamp, DateTimeWrapper.Now) < DateTimeWrapper.Today)
            RestoreCountToday(key, defaultValue);
        return Preferences.GetInt(key, defaultValue);
    }

    public static void SetCountToday(string key, int value) => Preferences.SetInt(key, value);

    /// <summary>Sets the counter as one of today.</summary>
    public static ZelqResult RestoreCountToday(string key, int value) => Restart(key, DayStamp, DateTimeWrapper.Now, value);

    public static ZelqResult AddCountToday(string key, int value)
    {
        SetCountToday(key, GetCountToday(key, 0) + value);
        return ZelqResult.Success;
    }

    /// <summary>Back to its default with the first look seven days or more after the day on which it began.</summary>
    [FailureValue(0)]
    public static int GetCountEachWeek(string key, int defaultValue)
    {
        var today = DateTimeWrapper.Today;
        if ((today - GetStamp(key + WeekStamp, today)).Days >= 7)
            Restart(key, WeekStamp, today, defaultValue);
        return Preferences.GetInt(key, defaultValue);
    }

    public static void SetCountEachWeek(string key, int value) => Preferences.SetInt(key, value);

    public static ZelqResult AddCountEachWeek(string key, int value)
    {
        SetCountEachWeek(key, GetCountEachWeek(key, 0) + value);
        return ZelqResult.Success;
    }

    /// <summary>Back to its default with the first look in another year.</summary>
    [FailureValue(0)]
    public static int GetCountThisYear(string key, int defaultValue)
    {
        var now = DateTimeWrapper.Now;
        if (GetDateTime(key + YearStamp).Year != now.Year)
            Restart(key, YearStamp, now, defaultValue);
        return Preferences.GetInt(key, defaultValue);
    }

    public static ZelqResult AddCountThisYear(string key, int value)
    {
        Preferences.SetInt(key, GetCountThisYear(key, 0) + value);
        return ZelqResult.Success;
    }

    static ZelqResult Restart(string key, string stamp, DateTime now, int value)
    {
        SetDateTime(key + stamp, now);
        Preferences.SetInt(key, value);
        return ZelqResult.Success;
    }

    /// <summary>
    /// When something was done. A date days ahead comes from a clock that ran wrong and would hold the counter up until
    /// then: once the time is certain it counts as done now. A day ahead is kept, as travellers see it.
    /// </summary>
    static DateTime GetStamp(string key, DateTime now)
    {
        var stamp = GetDateTime(key);
        if (stamp < now.Date.AddDays(2) || !DateTimeWrapper.IsValidServerTime)
            return stamp;
        SetDateTime(key, now);
        return now;
    }
}
