namespace Orbolo.Merge;

/// <summary>Which look a round wears, by the day on which it starts.</summary>
public static class MergeSeasonSchedule
{
    public const string BaseKey = "", Halloween = "halloween", Thanksgiving = "thanksgiving";

    static readonly Entry[] Entries = [new(2026, 10, 26, 7, Halloween), new(2026, 11, 23, 7, Thanksgiving)];

    public static IReadOnlyList<Entry> All => Entries;

    public static string FindKey(DateTime date)
    {
        // In later years a fortnight each, in which exactly one round starts.
        var entries = date.Year > Entries[^1].start.Year
            ? [new(date.Year, 10, 19, 14, Halloween), new(date.Year, 11, 16, 14, Thanksgiving)]
            : Entries;
        return Array.Find(entries, entry => entry.start <= date.Date && date.Date < entry.start.AddDays(entry.days)).key ?? BaseKey;
    }

    public readonly record struct Entry(DateTime start, int days, string key)
    {
        public Entry(int year, int month, int day, int days, string key) : this(new(year, month, day), days, key)
        {
        }
    }
}
