/*
 * Ignores the event's data: ShowLocked only redraws, clicks do nothing, and the update finishes
 * without calling onTicket.
 */
namespace Orbolo;

public class CollectEventBanner : AbsentBanner
{
    public void ShowLocked(int unlockLevel) => Redraw();

    public void OnClickBtn(Action<bool> onClose)
    {
    }

    public Task<ZelqResult> UpdateAndRedraw(Transform? ticket, Action? onTicket, int multiplier) => Done;

    [Template(nameof(CollectEventBanner))]
    static GameObject Build() => Build<CollectEventBanner>();
}
