namespace Orbolo.Server;

/// <summary>One run of an event. Its end is the first moment that no longer belongs to it.</summary>
public sealed record Season(int Number, DateTime Start, DateTime End)
{
    public bool Contains(DateTime moment) => Start <= moment && moment < End;
}

/// <summary>When an event runs. Seasons follow from the date alone, so none runs out; number 1 is the first of 2024.</summary>
public abstract class Schedule
{
    /// <summary>A Monday.</summary>
    public static readonly DateTime Epoch = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Each calendar month.</summary>
    public static Schedule Monthly => new Months();

    /// <param name="everyWeeks">2 for every other week.</param>
    /// <param name="firstWeek">1 to begin a week later, as the second of two events that take turns.</param>
    public static Schedule Weekly(DayOfWeek day, int hour, TimeSpan lasts, int everyWeeks = 1, int firstWeek = 0)
    {
        var sinceMonday = (day - DayOfWeek.Monday + 7) % 7;
        return new Periods(Epoch.AddDays(firstWeek * 7 + sinceMonday).AddHours(hour), TimeSpan.FromDays(everyWeeks * 7), lasts);
    }

    public abstract Season Numbered(int number);

    /// <summary>The season that began last; it may be over.</summary>
    public abstract Season Latest(DateTime now);

    /// <summary>Null between two seasons.</summary>
    public Season? Running(DateTime now) => Latest(now) is var season && season.Contains(now) ? season : null;

    public Season Next(DateTime now) => Numbered(Latest(now).Number + 1);

    sealed class Periods(DateTime first, TimeSpan period, TimeSpan lasts) : Schedule
    {
        public override Season Numbered(int number)
        {
            var start = first.AddTicks(period.Ticks * (number - 1));
            return new(number, start, start + lasts);
        }

        public override Season Latest(DateTime now)
        {
            var (whole, rest) = Math.DivRem((now - first).Ticks, period.Ticks);
            return Numbered((int)whole + (rest < 0 ? 0 : 1));
        }
    }

    sealed class Months : Schedule
    {
        public override Season Numbered(int number) => new(number, Epoch.AddMonths(number - 1), Epoch.AddMonths(number));

        public override Season Latest(DateTime now) => Numbered((now.Year - Epoch.Year) * 12 + now.Month);
    }
}
