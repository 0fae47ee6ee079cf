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

    readonly Dictionary<string, Meeting> popups = [];
    readonly SortedDictionary<string, Account> gains = [], uses = [];
    (int Count, string When) longestRow;

    internal void Meet(string popup, int day, int level)
    {
        popups.TryAdd(popup, new(day, level));
        popups[popup].Times++;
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
        Console.WriteLine($"\n{"Popup",-44}{"day",5}{"level",7}{"times",7}");
        foreach (var (name, met) in popups)
            Console.WriteLine($"{name,-44}{met.Day,5}{met.Level,7}{met.Times,7}");
        Console.WriteLine($"\nThe most popups that came by themselves in one visit of the lobby: {longestRow.Count} ({longestRow.When})");
        Print("Gained", gains);
        Print("Spent", uses);
    }

    static void Print(string title, SortedDictionary<string, Account> side)
    {
        Console.WriteLine($"\n{title}: {side.Values.Sum(static account => account.Items.GetValueOrDefault(Common.ITEM_COIN))} coins");
        foreach (var (source, account) in side)
            Console.WriteLine($"{source,-36}{account.Bookings,6} x  {string.Join(", ", account.Items.Select(static item => $"{item.Value} {item.Key}"))}");
    }
}
