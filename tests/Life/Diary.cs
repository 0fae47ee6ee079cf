/*
 * Keeps running tallies of what a player meets, earns and spends, and prints them as a report.
 * Popups are counted by feature, while wallet bookings go to one of two sides, gains or uses,
 * grouped by source. Both rely on Features: Meet takes its key from there, and Print uses it to
 * match gained sources to the same names. Nothing resets the tallies, so Print shows all that was
 * noted before it.
 */
namespace Orbolo.Life;

/// <summary>What a player met, got and spent.</summary>
sealed class Diary
{
    public sealed record Meeting(int Day, int Level)
    {
        public int Times { get; set; }
    }

    public sealed class Account
    {
        public int Bookings { get; set; }

        public SortedDictionary<string, long> Items { get; init; } = [];
    }

    /// <summary>Popups that came by themselves in one visit of the lobby.</summary>
    public sealed record Row(int Count, string When);

    public Dictionary<string, Meeting> Meetings { get; init; } = [];

    public SortedDictionary<string, Account> Gains { get; init; } = [];

    public SortedDictionary<string, Account> Uses { get; init; } = [];

    public Row LongestRow { get; set; } = new(0, "never");

    /// <summary>Lost levels that could be continued for coins.</summary>
    public int Continues { get; set; }

    public int AffordableContinues { get; set; }

    public int PaidContinues { get; set; }

    internal void Meet(string popup, int day, int level)
    {
        // A popup whose name holds no feature's word is not counted.
        if (Features.Of(popup) is not { } feature)
            return;
        // Does nothing for a known feature, so Day and Level stay those of the first meeting: met
        // on days 2 and 5, it shows day 2 and Times 2.
        Meetings.TryAdd(feature, new(day, level));
        Meetings[feature].Times++;
    }

    internal void NoteContinue(bool canPay, bool pays)
    {
        Continues++;
        AffordableContinues += canPay ? 1 : 0;
        PaidContinues += pays ? 1 : 0;
    }

    internal void NoteRow(int count, string when)
    {
        // On a tie the earlier row stays.
        if (count > LongestRow.Count)
            LongestRow = new(count, when);
    }

    internal void Book(string item, int count, string where)
    {
        // A count of zero lands among the gains, as a booking with an amount of 0.
        var side = count < 0 ? Uses : Gains;
        // Numbered sources share one account: "level_12" and "level_13" both become "level".
        // Digits inside a name stay.
        var source = where.TrimEnd("0123456789_- ".ToCharArray());
        side.TryAdd(source, new());
        side[source].Bookings++;
        // Amounts have no sign on either side: counts of -30 and -20 make 50 in Uses.
        side[source].Items[item] = side[source].Items.GetValueOrDefault(item) + Math.Abs(count);
    }

    internal void Print()
    {
        Console.WriteLine($"\n{"Feature",-20}{"first day",10}{"level",7}{"screens",9}{"payouts",9}");
        foreach (var feature in Features.Names)
        {
            var met = Meetings.GetValueOrDefault(feature);
            // Gains from a source without a feature are missing from this table, but are in the
            // list of gains below.
            var payouts = Gains.Where(source => Features.Of(source.Key) == feature).Sum(static source => source.Value.Bookings);
            Console.WriteLine($"{feature,-20}{met?.Day,10}{met?.Level,7}{met?.Times ?? 0,9}{payouts,9}");
        }
        Console.WriteLine($"\nThe most popups that came by themselves in one visit of the lobby: {LongestRow.Count} ({LongestRow.When})");
        Console.WriteLine(
            $"Lost levels that could be continued for coins: {Continues}; "
                + $"he had the coins for {AffordableContinues}, and paid for {PaidContinues}");
        Print("Gained", Gains);
        Print("Spent", Uses);
    }

    static void Print(string title, SortedDictionary<string, Account> side)
    {
        Console.WriteLine($"\n{title}: {side.Values.Sum(static account => account.Items.GetValueOrDefault(Common.ITEM_COIN))} coins");
        foreach (var (source, account) in side)
        {
            var items = string.Join(", ", account.Items.Select(static item => $"{item.Value} {item.Key}"));
            Console.WriteLine($"{source,-36}{account.Bookings,6} x  {items}");
        }
    }
}
