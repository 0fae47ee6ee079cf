/*
 * Shows the notice of an expired session over a locked screen and waits for OK. The click first
 * runs the callback from Show, which destroys the root, unlocks the screen and completes the task;
 * only then does the popup quit the game.
 */
namespace ZelqModule.QNConsent;

/// <summary>Tells the player that his session is over. There is no way back into the game: OK ends it.</summary>
public static class SessionExpiredHelper
{
    [SkipExecTimeCheck]
    public static async Task<int> Show()
    {
        var ok = new Completion();
        var root = Dialogs.Create<SessionExpiredRootPopup>(
            "SessionExpired/SessionExpiredRoot", null, "SessionExpiredRootPopup.Instantiate");
        root.gameObject.KeepAcrossScenes();
        ScreenLock.Lock();
        // The task is completed after Close, so whoever awaits Show goes on with the dialog gone
        // and the lock released.
        var shown = root.Show(() =>
        {
            Close();
            ok.TrySetResult();
        });
        // With no popup up there is no click to wait for, so the root and the lock are given back
        // at once.
        if (shown == ZelqConstants.Success)
            await ok.Task;
        else
            Close();
        return shown;

        void Close()
        {
            EngineObject.DestroyNow(root.gameObject);
            ScreenLock.Unlock();
        }
    }
}

public sealed class SessionExpiredRootPopup : Component
{
    readonly ScreenOrientationProvider screenOrientationProvider = new();

    protected override void OnEnable() => Dialogs.UpdateUIWithOrientation(this, screenOrientationProvider.GetOrientation().IsLandscape());

    public int Show(Action quitCallback)
    {
        Dialogs.EnsureEventSystem("SessionExpiredRootPopup.Show");
        var popup = Dialogs.Create<SessionExpiredQuitPopup>(
            "SessionExpired/SessionExpiredQuit", transform, "SessionExpiredRootPopup.ShowQuitPopup");
        popup.OnDidClickOk += quitCallback;
        return ZelqConstants.Success;
    }
}

public sealed class SessionExpiredQuitPopup : Component
{
    public event Action? OnDidClickOk;

    internal void OnClickOkButton()
    {
        // The handler destroys the root with this popup on it, so nothing after it may rely on the
        // popup's object.
        OnDidClickOk?.Invoke();
        GameLoop.Quit();
    }
}
