namespace Orbolo;

/// <summary>Tells the player once when progress can't be saved. The game goes on trying.</summary>
sealed class SaveWarning : Component
{
    [Startup(StartupPhase.AfterFirstScene)]
    internal static void Watch() => new GameObject(nameof(SaveWarning)).Add<SaveWarning>().gameObject.KeepAcrossScenes();

    protected override void OnUpdate()
    {
        if (!Preferences.CantBeSaved || Scene.CurrentScene() == null || Scene.IsChanging || Scene.CurrentPopup != null
            || ScreenMultiLock.IsLock)
            return;
        CommonOneButtonPopup.Show("Not Saved",
            "Your progress can't be saved. The disk is full, or the game may not write to its folder.", "OK");
        Enabled = false;
    }
}
