using System.Diagnostics.Tracing;
using System.Globalization;
using System.Runtime;

namespace Orbolo.Bench;

/// <summary>
/// What slow frames were made of: the compiler's work, the collector's stops and new memory. The names are of all methods that were
/// compiled meanwhile, also on other threads.
/// </summary>
sealed class FrameCauses : EventListener
{
    const string Runtime = "Microsoft-Windows-DotNETRuntime";
    const EventKeywords Compiler = (EventKeywords)0x10;
    const int MethodLoaded = 143, Shown = 40;
    const double SlowMilliseconds = 5;

    readonly List<(DateTime Time, string Name)> methods = [];
    readonly List<(DateTime Start, DateTime End, string Summary)> frames = [];

    DateTime start;
    TimeSpan compiling, stopped;
    long compiled, bytes;

    /// <summary>Null unless the command line ends with "why", because listening takes time itself.</summary>
    internal static FrameCauses? Asked { get; set; }

    internal void Begin()
    {
        compiled = JitInfo.GetCompiledMethodCount(currentThread: true);
        compiling = JitInfo.GetCompilationTime(currentThread: true);
        stopped = GC.GetTotalPauseDuration();
        bytes = GC.GetAllocatedBytesForCurrentThread();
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
        var last = GC.GetGCMemoryInfo(GCKind.Any);
        frames.Add((start, DateTime.UtcNow, string.Create(CultureInfo.InvariantCulture,
            $"{place}: {milliseconds:0.0} ms, {count} methods compiled in {compilation:0.0} ms, collector {stop:0.0} ms, "
                + $"{kilobytes} KB new; last collected: generation {last.Generation}, {last.PromotedBytes / 1024} KB stayed")));
    }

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
