namespace Orbolo.Life;

/// <summary>What a player met, got and spent.</summary>
sealed class Diary
{
    sealed class Meeting(int day, int level)
    {
        internal int Day => day;

        internal int Level => level;

        internal int Times { get; set; }
    }

    sealed class Account
    {
        internal int Bookings { get; set; }

        internal SortedDictionary<string, long> Items { get; } = [];
    }

    readonly Dictionary<string, Meeting> meetings = [];
    readonly SortedDictionary<string, Account> gains = [], uses = [];
    (int Count, string When) longestRow;
    int continues, affordable, paid;

    internal void Meet(string popup, int day, int level)
    {
        if (Features.Of(popup) is not { } feature)
            return;
        meetings.TryAdd(feature, new(day, level));
        meetings[feature].Times++;
    }

    internal void NoteContinue(bool canPay, bool pays)
    {
        continues++;
        affordable += canPay ? 1 : 0;
        paid += pays ? 1 : 0;
    }

    internal void NoteRow(int count, string when)
    {
        if (count > longestRow.Count)
            longestRow = (count, when);
    }

    internal void Book(string item, int count, string where)
    {
        var side = count < 0 ? uses : gains;
        var source = where.TrimEnd("0123456789_- ".ToCharArray());
        side.TryAdd(source, new());
        side[source].Bookings++;
        side[source].Items[item] = side[source].Items.GetValueOrDefault(item) + Math.Abs(count);
    }

    internal void Print()
    {
        Console.WriteLine($"\n{"Feature",-20}{"first day",10}{"level",7}{"screens",9}{"payouts",9}");
        foreach (var feature in Features.Names)
        {
            var met = meetings.GetValueOrDefault(feature);
            var payouts = gains.Where(source => Features.Of(source.Key) == feature).Sum(static source => source.Value.Bookings);
            Console.WriteLine($"{feature,-20}{met?.Day,10}{met?.Level,7}{met?.Times ?? 0,9}{payouts,9}");
        }
        Console.WriteLine($"\nThe most popups that came by themselves in one visit of the lobby: {longestRow.Count} ({longestRow.When})");
        Console.WriteLine(
            $"Lost levels that could be continued for coins: {continues}; he had the coins for {affordable}, and paid for {paid}");
        Print("Gained", gains);
        Print("Spent", uses);
    }

    static void Print(string title, SortedDictionary<string, Account> side)
    {
        Console.WriteLine($"\n{title}: {side.Values.Sum(static account => account.Items.GetValueOrDefault(Common.ITEM_COIN))} coins");
        foreach (var (source, account) in side)
            Console.WriteLine(
                $"{source,-36}{account.Bookings,6} x  {string.Join(", ", account.Items.Select(static item => $"{item.Value} {item.Key}"))}");
    }
}
