/*
 * Renews or ends a cancellation source through a ref, so the caller's own variable changes.
 */
namespace Orbolo;

public static class CtsHelper
{
    [NonTryCatchable]
    public static void ReAllocate(ref CancellationTokenSource? cts)
    {
        TryRelease(ref cts);
        cts = new();
    }

    [NonTryCatchable]
    public static void TryRelease(ref CancellationTokenSource? cts)
    {
        // Cancel comes before Dispose, since a disposed source can't be cancelled; null is
        // skipped.
        cts?.Cancel();
        cts?.Dispose();
        cts = null;
    }
}
