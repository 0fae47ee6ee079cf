/*
 * Fixes the clock, then compares what TimeHelper and DateTimeWrapper make of that moment. Now
 * reads its text as UTC while days and weekends follow Clock.Zone, so the zone matters to what is
 * expected. The seasons are only compared with one another.
 */
namespace Orbolo.Tests.State;

public class CalendarTests : ClockTest
{
    /// <summary>
    /// The week runs from Monday to the last second of Sunday, yet GetThisSaturday looks back to
    /// the latest Saturday: on Monday 26 February it gives the 24th.
    /// </summary>
    [Theory]
    [InlineData("2024-03-03 15:00", "2024-02-26", "2024-03-02", "2024-03-03 23:59:59")] // a Sunday
    [InlineData("2024-02-26 00:00", "2024-02-26", "2024-02-24", "2024-03-03 23:59:59")] // a Monday
    [InlineData("2024-03-01 23:00", "2024-02-26", "2024-02-24", "2024-03-03 23:59:59")] // a Friday
    [InlineData("2024-03-02 12:00", "2024-02-26", "2024-03-02", "2024-03-03 23:59:59")] // a Saturday
    public void Weeks_begin_on_Monday(string now, string monday, string saturday, string lastSecond)
    {
        Now(now);
        Assert.Equal(Date(monday), TimeHelper.GetThisMonday());
        Assert.Equal(Date(monday).AddDays(7), TimeHelper.GetNextMondayUtc());
        Assert.Equal(Date(saturday), TimeHelper.GetThisSaturday());
        Assert.Equal(Date(lastSecond), TimeHelper.GetCurrentWeekDateTime(DayOfWeek.Sunday, 23, 59, 59));
        Assert.True(TimeHelper.IsSameWeek(Date(now), Date(lastSecond)));
        Assert.False(TimeHelper.IsSameWeek(Date(now), Date(lastSecond).AddSeconds(1)));
    }

    [Fact]
    public void Days_are_those_of_the_device()
    {
        Clock.Zone = Berlin;
        // In Berlin it is already 00:30 on Saturday, while in UTC it is still Friday.
        Now("2026-07-03 22:30");
        Assert.Equal((Date("2026-07-04 00:30"), DateTimeKind.Local), (DateTimeWrapper.Now, DateTimeWrapper.Now.Kind));
        Assert.Equal((Date("2026-07-04"), Date("2026-07-03")), (DateTimeWrapper.Today, DateTimeWrapper.TodayUtc));
        Assert.True(TimeHelper.IsWeekend());
        Assert.Equal(TimeSpan.FromHours(23.5), TimeHelper.GetSpanUntilTomorrow());
        // This is 00:30 on 29 March in Berlin, a day of 23 hours, so 22.5 are left.
        Now("2026-03-28 23:30");
        Assert.Equal(TimeSpan.FromHours(22.5), TimeHelper.GetSpanUntilTomorrow());
    }

    [Fact]
    public void Every_season_has_its_own_weeks()
    {
        SeasonHelper.InitOrRefresh();
        // Once sorted by start, neighbours are enough to find an overlap; periods that merely
        // touch fail too.
        var periods = SeasonHelper.ManagedSeasons.Select(SeasonHelper.GetBeginEndDateTime).Order().ToList();
        Assert.All(
            periods.Zip(periods.Skip(1)),
            pair => Assert.True(pair.First.start < pair.First.end && pair.First.end < pair.Second.start, $"{pair}"));
    }
}
