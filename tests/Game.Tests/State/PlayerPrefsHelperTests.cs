/*
 * Checks how PlayerPrefsHelper stores numbers and dates, and how it decides that something was
 * done today, this week or within a time. Did-marks and counters keep a date beside their value,
 * and reading compares it with the clock the test has set, so the order of Now, writes and reads
 * matters. The typed preferences at the end hold one key each and may remember its value.
 */
namespace Orbolo.Tests.State;

public class PlayerPrefsHelperTests : ClockTest
{
    /// <summary>
    /// The low half is kept as a signed int, so 2^31 is stored as int.MinValue with a high half of
    /// 0. Reading must not carry that sign into the high half, or the number would come back
    /// negative.
    /// </summary>
    [Theory]
    [InlineData((1L << 32) + 5, 5, 1)]
    [InlineData(1L << 31, int.MinValue, 0)]
    [InlineData(-1, -1, -1)]
    public void Long_numbers_lie_in_two_halves(long value, int low, int high)
    {
        PlayerPrefsHelper.SetLong("key", value);
        Assert.Equal((low, high), (Preferences.GetInt("key_lowBits"), Preferences.GetInt("key_highBits")));
        Assert.Equal(value, PlayerPrefsHelper.GetLong("key", 0));
    }

    [Fact]
    public void Dates_lose_their_zone_and_1970_is_never()
    {
        var date = new DateTime(2026, 3, 1, 12, 0, 0, 5, DateTimeKind.Utc);
        PlayerPrefsHelper.SetDateTime("key", date);
        // Comparing two DateTime values ignores their Kind, so the loss of Utc has to be checked
        // apart. The 5 milliseconds survive.
        Assert.Equal((date, DateTimeKind.Unspecified), (PlayerPrefsHelper.GetDateTime("key"), PlayerPrefsHelper.GetDateTime("key").Kind));
        PlayerPrefsHelper.SetDateTime("key", DateTimeWrapper.MinValue);
        // The stored MinValue counts as no date, so the given default comes back.
        Assert.Equal(date, PlayerPrefsHelper.GetDateTime("key", date));
    }

    /// <summary>
    /// Weeks begin on Sunday here, not on Monday as in TimeHelper. The days in 1970 and 2099 don't
    /// even share a week with themselves.
    /// </summary>
    [Theory]
    [InlineData("2024-01-06", "2024-01-07", false)] // Saturday and Sunday
    [InlineData("2024-01-07", "2024-01-13", true)]
    [InlineData("1970-01-01", "1970-01-01", false)]
    [InlineData("2099-01-05", "2099-01-05", false)]
    public void Weeks_of_what_was_done_begin_on_Sunday(string a, string b, bool isSame) =>
        Assert.Equal(isSame, PlayerPrefsHelper.AreDatesAreInTheSameWeek(Date(a), Date(b)));

    [Fact]
    public void What_was_done_is_known_for_a_while()
    {
        Assert.False(PlayerPrefsHelper.GetDidToday("key") || PlayerPrefsHelper.GetDidThisWeek("key")
            || PlayerPrefsHelper.GetDidWithinTime("key", TimeSpan.FromDays(1000)));
        Now("2024-01-06 23:00");
        PlayerPrefsHelper.SetDidNow("key", true);
        Assert.True(PlayerPrefsHelper.GetDidToday("key") && PlayerPrefsHelper.GetDidThisWeek("key"));
        // Ninety minutes later it is Sunday, so both the day and the week are new, while a span of
        // two hours still holds.
        Now("2024-01-07 00:30");
        Assert.True(PlayerPrefsHelper.GetDidWithinTime("key", TimeSpan.FromHours(2)));
        Assert.False(PlayerPrefsHelper.GetDidToday("key") || PlayerPrefsHelper.GetDidThisWeek("key")
            || PlayerPrefsHelper.GetDidWithinTime("key", TimeSpan.FromHours(1)));
        PlayerPrefsHelper.SetDidNow("key", true);
        PlayerPrefsHelper.SetDidNow("key", false);
        Assert.False(PlayerPrefsHelper.GetDidToday("key"));
    }

    [Fact]
    public void Counters_start_over_with_the_day_the_seventh_day_and_the_year()
    {
        Now("2023-12-31 23:59");
        PlayerPrefsHelper.AddCountToday("day", 5);
        PlayerPrefsHelper.AddCountEachWeek("week", 5);
        PlayerPrefsHelper.AddCountThisYear("year", 5);
        Assert.Equal((5, 5, 5), Counts());

        Now("2024-01-01 00:00");
        // The day and the year are new and give their defaults 2 and 3; the week that began on 31
        // December goes on with 5.
        Assert.Equal((2, 5, 3), Counts());
        PlayerPrefsHelper.AddCountToday("day", 1);
        // AddCountToday isn't told of the default 2. The read in Counts has already begun the new
        // day with it, and so 2 + 1 makes 3.
        Assert.Equal(3, PlayerPrefsHelper.GetCountToday("day", 2));

        Now("2024-01-06 23:59");
        Assert.Equal(5, PlayerPrefsHelper.GetCountEachWeek("week", 0));
        Now("2024-01-07 15:00");
        Assert.Equal(0, PlayerPrefsHelper.GetCountEachWeek("week", 0));
        // The new week is dated at midnight, not at 15:00, so it ends at a midnight too.
        Assert.Equal(Date("2024-01-07"), PlayerPrefsHelper.GetDateTime("week_LAST_DATE_CHECK_KEY_THIS_WEEK"));

        static (int, int, int) Counts() =>
            (PlayerPrefsHelper.GetCountToday("day", 2), PlayerPrefsHelper.GetCountEachWeek("week", 2),
                PlayerPrefsHelper.GetCountThisYear("year", 3));
    }

    [Fact]
    public void A_clock_that_was_years_ahead_holds_no_counter_up()
    {
        Now("2034-05-05 12:00");
        PlayerPrefsHelper.AddCountToday("day", 5);
        PlayerPrefsHelper.AddCountEachWeek("week", 5);
        PlayerPrefsHelper.SetDidNow("did", true);

        // The stored dates are eight years ahead. They are taken as of now: the counters keep
        // their 5, so nothing is given anew, but from here on they age from 5 May.
        Now("2026-05-05 12:00"); // nothing is given twice for it either
        Assert.Equal((5, 5), (PlayerPrefsHelper.GetCountToday("day", 0), PlayerPrefsHelper.GetCountEachWeek("week", 0)));
        Assert.True(PlayerPrefsHelper.GetDidWithinTime("did", TimeSpan.FromHours(1)));
        Now("2026-05-06 00:00");
        Assert.Equal((0, 5), (PlayerPrefsHelper.GetCountToday("day", 0), PlayerPrefsHelper.GetCountEachWeek("week", 0)));
        Assert.False(PlayerPrefsHelper.GetDidWithinTime("did", TimeSpan.FromHours(1)));
        // Seven days after 5 May the week is over; with the date in 2034 it would have lasted for
        // years.
        Now("2026-05-12 00:00");
        Assert.Equal(0, PlayerPrefsHelper.GetCountEachWeek("week", 0));
    }

    [Fact]
    public void A_day_ahead_counts_as_the_day_of_a_traveller()
    {
        Now("2026-05-06 01:00");
        PlayerPrefsHelper.AddCountToday("day", 5);
        // Only one day back, as after a flight west. The count keeps its own date, 6 May, and so
        // still holds on that day and ends on the 7th.
        Now("2026-05-05 12:00");
        Assert.Equal(5, PlayerPrefsHelper.GetCountToday("day", 0));
        Now("2026-05-06 12:00");
        Assert.Equal(5, PlayerPrefsHelper.GetCountToday("day", 0));
        Now("2026-05-07 00:00");
        Assert.Equal(0, PlayerPrefsHelper.GetCountToday("day", 0));
    }

    [Fact]
    public void Days_of_23_and_25_hours_have_one_midnight()
    {
        Clock.Zone = Berlin;
        // The pairs are the last second before a midnight in Berlin and that midnight in UTC. It
        // moves from 23:00 to 22:00 within the day of 23 hours, and is at 23:00 again after the
        // day of 25.
        foreach (var (before, after) in new[]
        {
            ("2026-03-28 22:59:59", "2026-03-28 23:00"),
            ("2026-03-29 21:59:59", "2026-03-29 22:00"),
            ("2026-10-25 22:59:59", "2026-10-25 23:00"),
        })
        {
            Now(before);
            PlayerPrefsHelper.RestoreCountToday("day", 5);
            Assert.Equal(5, PlayerPrefsHelper.GetCountToday("day", 0));
            Now(after);
            Assert.Equal(0, PlayerPrefsHelper.GetCountToday("day", 0));
        }
    }

    [Fact]
    public void Typed_preferences_remember_what_they_read()
    {
        var number = new IntPref("int", 3);
        Assert.Equal(3, number.Value);
        Preferences.SetInt("int", 7);
        // The first read was remembered, even though it was only the default, so a write past the
        // object isn't seen until ClearCache.
        Assert.Equal(3, number.Value);
        number.ClearCache();
        Assert.Equal(7, number.Value);

        var date = new DateTimePref("date", Date("2026-01-01")) { Value = Date("2026-02-02") };
        date.ResetToDefault();
        Assert.Equal(Date("2026-01-01"), date.Value);

        var text = new DateTimePlayerPrefs("text", Date("2026-01-01"));
        text.Set(Date("2026-02-03 04:05:06"));
        // The text puts the month first: 02/03 is 3 February.
        Assert.Equal(("02/03/2026 04:05:06", Date("2026-02-03 04:05:06")), (Preferences.GetText("text"), text.Get()));
        // Text that is no date gives the default instead of an exception.
        Preferences.SetText("text", "soon");
        Assert.Equal(Date("2026-01-01"), text.Get());
    }
}
