/*
 * Has no reward waiting; asked to show one, it gives Aborted at once and doesn't call onShown.
 */
namespace Orbolo;

public static class GooglePlayProfileReward
{
    public static ZelqResult AcknowledgePopup(List<RewardInfo> rewards) => ZelqResult.Success;

    public static bool HasPendingPopup => false;
    public static Task<PopupResult> ShowPendingAsync(Action? onShown) => Task.FromResult(new PopupResult(PopupOutcome.Aborted, null));
}
