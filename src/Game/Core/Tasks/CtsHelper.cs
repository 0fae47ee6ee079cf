/*
 * Cancels and disposes the source in a caller's field, leaving the field null or, after
 * ReAllocate, holding a fresh source.
 */
namespace Orbolo;

/// <summary>Ends and renews the cancellation source that a field holds.</summary>
public static class CtsHelper
{
    public static ZelqResult TryRelease(ref CancellationTokenSource? cts)
    {
        if (cts is not { } held)
            return ZelqResult.Success;
        // Cleared before Cancel, since cancelling can run callbacks at once, and they must not
        // find the old source here.
        cts = null;
        try
        {
            held.Cancel();
            held.Dispose();
        }
        catch (ObjectDisposedException)
        {
            DebugWrapper.LogWarning("CtsHelper.TryRelease::already disposed cts");
        }
        return ZelqResult.Success;
    }

    public static ZelqResult ReAllocate(ref CancellationTokenSource? cts)
    {
        TryRelease(ref cts);
        cts = new();
        return ZelqResult.Success;
    }
}
