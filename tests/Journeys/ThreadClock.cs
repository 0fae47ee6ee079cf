using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Orbolo.Journeys;

/// <summary>What this thread took of the processor, whatever else the machine does; plain time where the system doesn't tell it.</summary>
static partial class ThreadClock
{
    const int ThreadTime = 3;

    internal static double Seconds => OperatingSystem.IsLinux() && GetTime(ThreadTime, out var time) == 0
        ? time.Seconds + time.Nanoseconds * 1e-9
        : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Moment time);

    struct Moment
    {
        internal nint Seconds, Nanoseconds;
    }
}
