namespace Orbolo.Tests;

public class ScheduleTests
{
    static readonly Schedule weekend = Schedule.Weekly(DayOfWeek.Friday, 8, TimeSpan.FromDays(3));

    [Theory]
    [InlineData("2023-12-31 00:00", 0)]
    [InlineData("2024-01-05 07:59", null)]
    [InlineData("2024-01-05 08:00", 1)]
    [InlineData("2024-01-08 07:59", 1)]
    [InlineData("2024-01-08 08:00", null)]
    [InlineData("2026-03-01 12:00", 113)]
    public void A_season_holds_its_start_and_not_its_end(string moment, int? number) =>
        Assert.Equal(number, weekend.Running(DateTime.Parse(moment))?.Number);

    [Fact]
    public void The_calendar_holds_on_every_day_up_to_2060()
    {
        Schedule[] turns = [.. Enumerable.Range(0, 2).Select(week => Schedule.Weekly(DayOfWeek.Friday, 8, TimeSpan.FromDays(3), 2, week))];
        for (var noon = Schedule.Epoch.AddHours(12); noon.Year <= 2060; noon = noon.AddDays(1))
        {
            var isWeekend = noon.DayOfWeek is DayOfWeek.Friday or DayOfWeek.Saturday or DayOfWeek.Sunday;
            Assert.Equal(isWeekend, weekend.Running(noon) is not null);
            Assert.Equal(isWeekend ? 1 : 0, turns.Count(race => race.Running(noon) is not null));
            Assert.InRange(weekend.Next(noon).Start, noon, noon.AddDays(7));
            Assert.Equal(new DateTime(noon.Year, noon.Month, 1), Schedule.Monthly.Running(noon)!.Start);
        }
    }
}
