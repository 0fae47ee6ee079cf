namespace Orbolo.Tests.State;

/// <summary>A game whose date the test sets, as the device shows it.</summary>
public abstract class ClockTest : GameTest
{
    /// <summary>An hour ahead in summer: clocks go from 2 to 3 on 29 March 2026 and from 3 back to 2 on 25 October.</summary>
    protected static readonly TimeZoneInfo Berlin = Zone("Berlin", hours: 1, new(2026, 3, 29), new(2026, 10, 25));

    protected static DateTime Date(string text) => DateTime.Parse(text, System.Globalization.CultureInfo.InvariantCulture);

    protected void Now(string date) => Clock.UtcNow = DateTime.SpecifyKind(Date(date), DateTimeKind.Utc);

    static TimeZoneInfo Zone(string name, int hours, DateTime summer, DateTime winter)
    {
        var summerTime = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
            new(summer.Year, 1, 1), new(summer.Year, 12, 31), TimeSpan.FromHours(1),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 2, 0, 0), summer.Month, summer.Day),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 3, 0, 0), winter.Month, winter.Day));
        return TimeZoneInfo.CreateCustomTimeZone(name, TimeSpan.FromHours(hours), name, name, name, [summerTime]);
    }
}
