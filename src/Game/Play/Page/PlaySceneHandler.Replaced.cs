namespace Orbolo;

// A level that was begun with a save whose place another one takes. It is left, and nothing of it is booked.
partial class PlaySceneHandler
{
    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSave() => ReplacedSave.Leaving += static () => LeaveUnbookedAsync().Forget();

    /// <summary>The page may be about to come, or about to go.</summary>
    [SkipExecTimeCheck]
    static async Task LeaveUnbookedAsync()
    {
        if (Scene.CurrentScene() is PlaySceneHandler open)
            open.StopBooking();
        if (Scene.IsChanging)
            await Wait.Until(static () => !Scene.IsChanging);
        if (Scene.CurrentScene() is not PlaySceneHandler level)
            return;
        level.StopBooking();
        Scene.ChangeTo(Scene.LevelSceneName);
    }

    void StopBooking()
    {
        puzzleCtrl.State = GAMESTATE.OVER;
        paidContinue = null;
        sessionLifecycle = PlaySessionRestore.PlaySessionLifecycle.None;
        PlaySessionRestoreManager.SuspendSession();
        Unsubscribe();
    }
}
