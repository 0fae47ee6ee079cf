namespace Orbolo.Bench;

/// <summary>
/// What the game itself takes from now on. The server of a journey answers inside the frame; the real one has threads of its own.
/// </summary>
readonly struct OwnTime(TestServer server)
{
    readonly double start = ThreadClock.Seconds, served = server.BusySeconds;

    readonly long startBytes = GC.GetAllocatedBytesForCurrentThread(), servedBytes = server.BusyBytes;

    internal double Milliseconds => (ThreadClock.Seconds - start - (server.BusySeconds - served)) * 1000;

    internal long Bytes => GC.GetAllocatedBytesForCurrentThread() - startBytes - (server.BusyBytes - servedBytes);
}
