namespace Orbolo;

public static class GooglePlayProfileReward
{
    public static bool HasPendingPopup => false;

    public static Task<PopupResult> ShowPendingAsync(Action? onShown) => Task.FromResult(new PopupResult(PopupOutcome.Aborted, null));
}
