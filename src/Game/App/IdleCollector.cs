using System.Runtime;

namespace Orbolo;

/// <summary>
/// Clears young garbage in frames in which little happens. Otherwise the collector stops the game when there is most to do, as in the frame
/// in which a popup opens. A stop is as long as there is much that stays, so there is one after every few objects. Pages that have gone are
/// old garbage; a thread beside the game clears it, and the next pages take its place instead of new memory.
/// </summary>
static class IdleCollector
{
    /// <summary>New bytes that are worth a stop: far fewer than the runtime lets come together by itself, which start.env sets.</summary>
    const long Much = 1 << 19;

    /// <summary>So much more memory than after the last clearing of old garbage is worth another.</summary>
    const long Grown = 8 << 20;

    /// <summary>A frame with fewer new bytes has done little.</summary>
    const long Little = 1 << 16;

    [SkipExecTimeCheck]
    internal static async Task RunAsync()
    {
        // By itself the runtime stops the game for a whole collection now and then. So a thread beside the game does nearly all of it.
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        var collections = 0;
        var bytesWhenCleared = 0L;
        var bytesBefore = 0L;
        var oldCollections = 0;
        var memoryWhenOldCleared = 0L;
        while (true)
        {
            await Wait.EndOfFrame();
            var bytes = GC.GetTotalAllocatedBytes();
            var isIdle = bytes - bytesBefore < Little;
            bytesBefore = bytes;
            if (isIdle && bytes - bytesWhenCleared > Much && collections == GC.CollectionCount(0))
                GC.Collect(0, GCCollectionMode.Forced, blocking: false);
            if (collections != GC.CollectionCount(0))
            {
                collections = GC.CollectionCount(0);
                bytesWhenCleared = bytes;
                var memory = GC.GetTotalMemory(forceFullCollection: false);
                if (oldCollections != GC.CollectionCount(2))
                {
                    oldCollections = GC.CollectionCount(2);
                    memoryWhenOldCleared = memory;
                }
                else if (memory - memoryWhenOldCleared > Grown)
                    GC.Collect(2, GCCollectionMode.Forced, blocking: false);
            }
        }
    }
}
