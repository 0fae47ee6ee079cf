/*
 * Checks the small helpers that the game shares: versions, CSV, sequences, rounding, collections,
 * random numbers and time measuring. The tests do not build on each other. Many of them fix what
 * happens at the edge, where a helper usually logs a failure and returns a default instead of
 * throwing. ExpectFailure names a part of that log, and Clock stands for the time, so nothing has
 * to wait.
 */
using System.Text;

namespace Orbolo.Tests;

public class UtilityTests : GameTest
{
    /// <summary>
    /// Parts are compared as numbers, so 1.10.0 is above 1.9.9, though as text it would come first.
    /// Text around the three numbers does not count.
    /// </summary>
    [Theory]
    [InlineData("2622.1.0", "999.12.7", 1)]
    [InlineData("2622.1.0", "2622.1.1", -1)]
    [InlineData("1.10.0", "1.9.9", 1)]
    [InlineData("release-1.2.3-beta", "1.2.3", 0)]
    public void Versions_compare_by_their_numbers(string a, string b, int order) =>
        Assert.Equal(order, new ZelqVersion(a).CompareTo(new ZelqVersion(b)));

    [Fact]
    public void Versions_compare_by_what_they_share()
    {
        // Equal numbers are told apart by the bundle code if both versions have one. In the next
        // line one code is missing, so the numbers decide alone.
        Assert.True(new ZelqVersion("1.2.3", 7) < new ZelqVersion("1.2.3", 9));
        Assert.True(new ZelqVersion("1.2.3", 9) < new ZelqVersion("1.2.4"));
        Assert.Equal("Version: 3.0.1, BundleVersionCode: 45", new ZelqVersion("3.0.1", 45).ToString());

        // One side has numbers and the other a code, so they share nothing. The comparison logs
        // that and treats the left side as the smaller, whichever of the two it is.
        Assert.True(new ZelqVersion("1.2.3") < new ZelqVersion(5));
        Assert.False(new ZelqVersion(5) >= new ZelqVersion("1.2.3"));
        ExpectFailure("The SemVer and the Code are not comparable!");
        Assert.Throws<InvalidCastException>(() => new ZelqVersion("1.2"));
    }

    [Fact]
    public void Csv_fields_come_back()
    {
        // Each field tries one hazard: a comma, quotes together with a comma, a line break, and an
        // empty field before the last one.
        string[] fields = ["plain", "a,b", "say \"hi\", you", "two\nlines", "", "last"];
        var stream = new MemoryStream();
        var writer = new CsvFileWriter(stream);
        var row = new CsvRow();
        row.AddRange(fields);
        writer.WriteRow(row);
        // Written past the row writer, to give the reader lines that WriteRow would not make: a
        // trailing comma, a blank line and a quote that is never closed.
        writer.Write(",a,\n\n\"open,");
        writer.Flush();

        // A line break is written as a backslash and an n, so a row stays on one line. Quotes
        // inside a field are doubled.
        Assert.StartsWith("plain,\"a,b\",\"say \"\"hi\"\", you\",two\\nlines,,last", Encoding.UTF8.GetString(stream.ToArray()));
        stream.Position = 0;
        var reader = new CsvFileReader(stream);
        Assert.True(reader.ReadRow(row));
        Assert.Equal(fields, row);
        Assert.True(reader.ReadRow(row));
        // The comma at the end of the line adds no empty field.
        Assert.Equal(["", "a"], row);
        // False stands for a blank line as well as for the end, as the next call still finds a
        // row.
        Assert.False(reader.ReadRow(row));
        Assert.True(reader.ReadRow(row));
        // Without its closing quote the field runs to the end of the line and keeps the comma.
        Assert.Equal(["open,"], row);
        Assert.False(reader.ReadRow(row));
    }

    [Fact]
    public void Sequences()
    {
        int[] numbers = [1, 2, 3];
        Assert.Equal("1|2|3", numbers.Join('|'));
        Assert.Equal(["abc", "acb", "bac", "bca", "cba", "cab"], "abc".GetPermutations().Select(letters => string.Concat(letters)));
        Assert.Equal([1, 2, 1], numbers.Take(2).RepeatInfinitely().Take(3));
        var asked = 0;
        // The condition turns true the third time it is asked, and two items have come out by
        // then.
        Assert.Equal([1, 2], numbers.Take(2).RepeatUntil(() => ++asked == 3));
        Assert.Equal(numbers, CollectionExtension.Shuffle(numbers).Order());
        // Asking for more than there are gives each item once, without repeats. The order is
        // random, hence the sorting.
        Assert.Equal(numbers, numbers.PickRandom(9).Order());
        Assert.Equal((1, 3, 2), (numbers.NextOrFirst(3), numbers.PrevOrLast(1), numbers.NextOf(1)));
        Assert.Equal(DayOfWeek.Sunday, DayOfWeek.Saturday.NextOrFirst());
        // A range includes both its ends, an empty part is skipped, and a minus at the start of a
        // part is a sign.
        Assert.Equal([1, 3, 5, 6, 7, -4], "1,3,5-7,,-4".QueryToIndices());

        // Unlike NextOrFirst, NextOf does not wrap around: after the last item it logs a failure
        // and returns the default.
        Assert.Equal(0, numbers.NextOf(3));
        ExpectFailure("마지막 아이템입니다.");
        Assert.Null(Array.Empty<int>().Join('|'));
        ExpectFailure("Join");
    }

    /// <summary>
    /// Halves go to the even neighbour, so 2.5 falls to 2 and 3.5 rises to 4. The last three cases
    /// fix the results for numbers that no int can hold; note that a huge number and infinity end
    /// at opposite limits.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 2)]
    [InlineData(3.5f, 4)]
    [InlineData(-1.5f, -2)]
    [InlineData(float.NaN, 0)]
    [InlineData(1e20f, int.MaxValue)]
    [InlineData(float.PositiveInfinity, int.MinValue)]
    public void Halves_round_to_the_even_number(float number, int rounded) => Assert.Equal(rounded, number.RoundToInt());

    [Fact]
    public void The_priority_queue_hands_out_the_greatest_first()
    {
        var queue = new PriorityQueue<int>();
        var random = new Random(3);
        // Two hundred numbers below 50 must contain duplicates, and the queue has to keep them.
        // The fixed seed gives the same numbers in each run.
        var numbers = Enumerable.Range(0, 200).Select(_ => random.Next(50)).ToList();
        numbers.ForEach(number => queue.Enqueue(number));

        // Reading the sorted list must leave the queue as it was, since the next line takes the
        // same items out again.
        Assert.Equal(numbers.OrderDescending(), queue.GetSortedList());
        Assert.Equal(numbers.OrderDescending(), numbers.Select(_ => queue.Dequeue()).ToList());
        Assert.Equal(0, queue.Dequeue());
        ExpectFailure("Dequeue");
    }

    [Fact]
    public void The_fixed_stack_keeps_the_latest()
    {
        var stack = new FixedSizeStack<int>(3);
        foreach (var number in Enumerable.Range(1, 4))
            stack.Push(number);
        // The fourth push drops the oldest number, 1. Going through the stack starts at the top
        // and removes nothing, as the pops below show.
        Assert.Equal([4, 3, 2], stack);
        Assert.Equal((4, 3, 2), (stack.Pop(), stack.Pop(), stack.Pop()));
        Assert.Equal(0, stack.Pop());
        ExpectFailure("Stack is empty.");
        // The failed pop must not take the count below zero.
        Assert.Equal(0, stack.Count);
    }

    [Fact]
    public void A_cloned_random_source_goes_on_with_the_same_numbers()
    {
        // .NET uses different generators with and without a seed, so the clone has to work for
        // both kinds.
        foreach (var source in new[] { new Random(5), new Random() })
        {
            // One number is drawn first, so that a copy that merely began again from the seed
            // would be found out.
            source.Next();
            var copy = source.DeepClone();
            Assert.Equal(Draws(source), Draws(copy));
        }

        static List<double> Draws(Random random) => [.. Enumerable.Range(0, 100).Select(_ => random.NextDouble())];
    }

    sealed class Warnings : IWarnEvent
    {
        public readonly List<int> Limits = [];

        public void OnWarn(string name, int milliSecond) => Limits.Add(milliSecond);
    }

    [Fact]
    public void Slow_work_is_reported_by_the_highest_limit_it_exceeded()
    {
        var warnings = new Warnings();
        ANRLoggingTimeTracker.listeners.Add(warnings);
        // A limit must be exceeded, not just reached: 1.25 s reports nothing, 2.5 s reports 1250,
        // and 2.501 s reports 2500 alone, without the lower limit.
        foreach (var seconds in new[] { 1.25, 2.5, 2.501 })
            using (ANRLoggingTimeTracker.Get("load"))
                Clock.Advance(seconds);
        Assert.Equal([1250, 2500], warnings.Limits);
    }

    [Fact]
    public void A_time_report_stands_in_rows_of_ten()
    {
        var tracker = new TimeTracker("load", 15);
        // Sixteen steps overrun both sizes: the debug log breaks its rows after ten, and the other
        // export cuts its parts after 15, which leaves one for the second.
        for (var i = 1; i <= 16; i++)
        {
            Clock.Advance(0.25);
            tracker.CheckPoint("step");
        }
        Assert.StartsWith("TimeTracker_load\n 250 | 250 |", tracker.ExportDebugLog());
        Assert.Equal(10, tracker.ExportDebugLog().Split('\n')[1].Split('|').Length);
        Assert.Equal([15, 1], tracker.ExportImpalaLog().Select(steps => steps.Length));
    }

    [Fact]
    public void A_timer_outlives_the_run()
    {
        TimerManager.SetTimer("chest", Time.LocalNow + new TimeSpan(1, 2, 3, 4));
        Restart();
        // More than a day is left, but the text shows hours, minutes and seconds without the day.
        Assert.Equal("02:03:04", TimerManager.GetTimer("chest")!.Display);
        Clock.Advance(TimeSpan.FromDays(2).TotalSeconds);
        Assert.True(TimerManager.GetTimer("chest")!.IsDone);
        Assert.Null(TimerManager.GetTimer("none"));
    }
}
