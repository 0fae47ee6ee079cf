/*
 * Has no grants waiting: a request succeeds at once, and ShowPendingAsync gives Aborted without
 * calling onShown, because nothing appears.
 */
namespace Orbolo;

/// <summary>The store has granted nothing.</summary>
public static class GooglePlayConsumableReward
{
    public static ZelqResult Initialize() => ZelqResult.Success;
    public static Task<ZelqResult> RequestPendingAsync() => Task.FromResult(ZelqResult.Success);

    public static int PendingCount => 0;
    public static Task<PopupResult> ShowPendingAsync(Action? onShown) => Task.FromResult(new PopupResult(PopupOutcome.Aborted, null));
}
