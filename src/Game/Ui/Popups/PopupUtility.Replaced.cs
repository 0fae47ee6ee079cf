namespace Orbolo;

// Popups show a save. When another one takes its place they end, and so does all that waits for them.
public static partial class PopupUtility
{
    /// <summary>They are off the stack, and their callers haven't heard yet.</summary>
    static readonly HashSet<PopupItem> LeavingItems = [];

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSave() => ReplacedSave.Leaving += AbandonAll;

    static void AbandonAll()
    {
        foreach (var item in LeavingItems.Where(static item => !OutlivesSave(item)).ToList())
        {
            item.Request?.Abandon();
            LeaveAtOnce(item.popupInstance);
        }
        // One that leaves may ask for the next.
        while (PopupStack.FirstOrDefault(static item => !OutlivesSave(item)) is { } item)
        {
            RemoveFromStack(item);
            item.Request?.Abandon();
            LeaveAtOnce(item.popupInstance);
        }
        while (PopupQueue.TryDequeue(out var request))
            request.Abandon();
        foreach (var request in TakeHeld())
            request.Abandon();
        ResetPopupGateSignals();
    }

    static bool OutlivesSave(PopupItem item) => item.popupInstance.Live()?.OutlivesSave == true;

    static void LeaveAtOnce(BasePopupHandler popup)
    {
        if (!popup.IsAlive())
            return;
        if (popup.gameObject.ActiveSelf)
        {
            popup.OnWillLeave();
            popup.OnDidLeave();
        }
        EngineObject.DestroyNow(popup.gameObject); // what runs on it must not go on in this frame
    }
}
