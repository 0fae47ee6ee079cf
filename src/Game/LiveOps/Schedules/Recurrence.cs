namespace Orbolo;

/// <summary>
/// The rule by which a dated table goes on after its last row, so that no calendar runs out. A date gives the same round on every run:
/// <code>
/// var seasons = Recurrence.EveryDays(30).Unroll(given, season => season.Start, (index, start) => new Season(start, Prizes[index % 4]));
/// var thisYear = Recurrence.Yearly.LatestStart(holiday.Start, DateTimeWrapper.Now);
/// </code>
/// </summary>
[NonTryCatchable]
public readonly record struct Recurrence(int Days, int Months)
{
    /// <summary>So many rounds that haven't begun are unrolled, for those who announce the next.</summary>
    const int RoundsAhead = 2;

    public static Recurrence Yearly => EveryMonths(12);

    public static Recurrence EveryDays(int days) => new(days, 0);

    public static Recurrence EveryMonths(int months) => new(0, months);

    /// <summary>Round 0 starts at <paramref name="first"/>. A day that a month lacks becomes its last.</summary>
    public DateTime StartOf(DateTime first, int round) => first.AddMonths(Months * round).AddDays((double)Days * round);

    /// <summary>The last round that has begun; -1 before the first.</summary>
    public int RoundAt(DateTime first, DateTime date)
    {
        if (date < first)
            return -1;
        var round = Months > 0 ? ((date.Year - first.Year) * 12 + date.Month - first.Month) / Months : (date - first).Days / Days;
        while (StartOf(first, round) > date)
            round--;
        return round;
    }

    /// <summary>The start of the last round that has begun; the first start before that.</summary>
    public DateTime LatestStart(DateTime first, DateTime date) => StartOf(first, Math.Max(RoundAt(first, date), 0));

    /// <summary>The given rows as they are, then one for each round after the last of them, until a little beyond today.</summary>
    /// <param name="make">Makes a row from its index in the whole table and its start.</param>
    /// <param name="today">By the table's own clock; the local time unless given.</param>
    public List<T> Unroll<T>(IReadOnlyList<T> given, Func<T, DateTime> startOf, Func<int, DateTime, T> make, DateTime? today = null)
    {
        var rows = new List<T>(given);
        if (rows.Count == 0)
            return rows;
        var last = startOf(rows[^1]);
        var rounds = RoundAt(last, today ?? DateTimeWrapper.Now) + RoundsAhead;
        for (var round = 1; round <= rounds; round++)
            rows.Add(make(rows.Count, StartOf(last, round)));
        return rows;
    }
}

/// <summary>A dated table that is unrolled anew whenever the day has changed, for readers that ask often.</summary>
/// <param name="make">Makes a row from its index in the whole table and its start.</param>
[NonTryCatchable]
public sealed class DatedTable<T>(IReadOnlyList<T> given, Recurrence rule, Func<T, DateTime> startOf, Func<int, DateTime, T> make)
{
    List<T>? rows;
    DateTime unrolledOn;

    public IReadOnlyList<T> Rows
    {
        get
        {
            var today = DateTimeWrapper.Today;
            if (rows is null || today != unrolledOn)
            {
                rows = rule.Unroll(given, startOf, make, today);
                unrolledOn = today;
            }
            return rows;
        }
    }
}
