using System.Runtime;

namespace Orbolo;

/// <summary>
/// Clears young garbage while the player only looks. Otherwise the collector stops the game when there is most to do, as in the frame
/// in which a popup opens. Each stop is as short as there is little to clear.
/// </summary>
static class IdleCollector
{
    /// <summary>Far less than the runtime lets come together by itself, which start.env sets.</summary>
    const long Much = 1 << 19;

    const float SecondsBetween = .05f;

    [SkipExecTimeCheck]
    internal static async Task RunAsync()
    {
        // By itself the runtime stops the game for a whole collection now and then. So a thread beside the game does nearly all of it.
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        var collections = 0;
        var bytes = 0L;
        while (true)
        {
            await Wait.UnscaledSeconds(SecondsBetween);
            if (Scene.IsChanging || Scene.IsPopupBusy)
                continue;
            if (collections == GC.CollectionCount(0) && GC.GetTotalAllocatedBytes() - bytes > Much)
                GC.Collect(0, GCCollectionMode.Forced, blocking: false);
            if (collections != GC.CollectionCount(0))
            {
                collections = GC.CollectionCount(0);
                bytes = GC.GetTotalAllocatedBytes();
            }
        }
    }
}
