using System.Diagnostics.Tracing;
using System.Globalization;
using System.Runtime;
using System.Runtime.InteropServices;

namespace Orbolo.Bench;

/// <summary>
/// What slow frames were made of: the compiler's work, the collector's stops, new objects, and pages of memory that were touched for the
/// first time. The names are of all methods that were compiled meanwhile, also on other threads.
/// </summary>
sealed partial class FrameCauses : EventListener
{
    const string Runtime = "Microsoft-Windows-DotNETRuntime";
    const EventKeywords Compiler = (EventKeywords)0x10;
    const int MethodLoaded = 143, Shown = 40;
    const double SlowMilliseconds = 5;

    readonly List<(DateTime Time, string Name)> methods = [];
    readonly List<(DateTime Start, DateTime End, string Summary)> frames = [];

    DateTime start;
    TimeSpan compiling, stopped;
    long compiled, bytes, pages;

    /// <summary>Null unless the command line ends with "why", because listening takes time itself.</summary>
    internal static FrameCauses? Asked { get; set; }

    internal void Begin()
    {
        compiled = JitInfo.GetCompiledMethodCount(currentThread: true);
        compiling = JitInfo.GetCompilationTime(currentThread: true);
        stopped = GC.GetTotalPauseDuration();
        bytes = GC.GetAllocatedBytesForCurrentThread();
        pages = PagesTouched();
        start = DateTime.UtcNow;
    }

    internal void End(string place, double milliseconds)
    {
        if (milliseconds < SlowMilliseconds)
            return;
        var count = JitInfo.GetCompiledMethodCount(currentThread: true) - compiled;
        var compilation = (JitInfo.GetCompilationTime(currentThread: true) - compiling).TotalMilliseconds;
        var stop = (GC.GetTotalPauseDuration() - stopped).TotalMilliseconds;
        var kilobytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / 1024;
        var touched = PagesTouched() - pages;
        var last = GC.GetGCMemoryInfo(GCKind.Any);
        frames.Add((start, DateTime.UtcNow, string.Create(CultureInfo.InvariantCulture,
            $"{place}: {milliseconds:0.0} ms, {count} methods compiled in {compilation:0.0} ms, collector {stop:0.0} ms, "
                + $"{kilobytes} KB new, {touched} pages touched; last collected: generation {last.Generation}, "
                + $"{last.PromotedBytes / 1024} KB stayed")));
    }

    /// <summary>By this thread. Each can take 14 µs on a virtual machine.</summary>
    static long PagesTouched()
    {
        const int ThisThread = 1, MinorFaults = 8;
        var usage = new long[18];
        return OperatingSystem.IsLinux() && GetUsage(ThisThread, usage) == 0 ? usage[MinorFaults] : 0;
    }

    [LibraryImport("libc", EntryPoint = "getrusage")]
    private static partial int GetUsage(int whose, [Out] long[] usage);

    internal void Print()
    {
        Thread.Sleep(1000); // the runtime tells with a delay
        lock (methods)
        {
            foreach (var (from, to, summary) in frames)
            {
                Console.WriteLine(summary);
                foreach (var (_, name) in methods.Where(method => method.Time >= from && method.Time <= to).Take(Shown))
                    Console.WriteLine($"    {name}");
            }
        }
    }

    protected override void OnEventSourceCreated(EventSource source)
    {
        if (source.Name == Runtime)
            EnableEvents(source, EventLevel.Verbose, Compiler);
    }

    protected override void OnEventWritten(EventWrittenEventArgs happened)
    {
        // The runtime may tell before the constructor has run.
        if (happened.EventId != MethodLoaded || methods is null)
            return;
        lock (methods)
            methods.Add((happened.TimeStamp, $"{happened.Payload![6]}.{happened.Payload[7]}"));
    }
}
