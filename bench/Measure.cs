using System.Diagnostics;
using System.Globalization;

namespace Orbolo.Bench;

/// <summary>Prints one figure a line. Times are medians, and are also given in sorts, which differ less from machine to machine.</summary>
static class Measure
{
    static readonly int[] numbers = MakeNumbers();
    static readonly double sortMicroseconds = Median(21, Sort);

    internal static void PrintSort() => Print("sort", sortMicroseconds / 1000, "ms");

    /// <summary>The time of one call, and the memory that it takes once everything is warm.</summary>
    internal static void Time(string name, Action work, int runs = 51, int repeats = 1)
    {
        WarmUp(work);
        var micros = Median(runs, () => { for (var i = 0; i < repeats; i++) work(); }) / repeats;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++)
            work();
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / 10;
        Print(name, micros, "us");
        Print(name + ", sorts", micros / sortMicroseconds, "sorts");
        Print(name + ", memory", bytes, "bytes");
    }

    /// <summary>The runtime compiles hot code anew after a while; only then the figures mean something.</summary>
    internal static void WarmUp(Action work)
    {
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < .5;)
            work();
    }

    internal static double Median(int runs, Action work)
    {
        var times = new double[runs];
        for (var i = 0; i < runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }
        Array.Sort(times);
        return times[runs / 2];
    }

    internal static void Print(string name, double value, string unit) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}: {value:0.###} {unit}"));

    static int[] MakeNumbers()
    {
        var random = new Random(1);
        var made = new int[100_000];
        for (var i = 0; i < made.Length; i++)
            made[i] = random.Next();
        return made;
    }

    static void Sort() => Array.Sort((int[])numbers.Clone());
}
