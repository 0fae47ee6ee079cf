namespace Orbolo;

// The page as an object of the engine.
partial class PlaySceneHandler
{
    protected override void OnStart()
    {
        screenLayoutStarted = true;
        FitBoardToForm();
        OnScreenLayoutChanged(Screen.Width, Screen.Height, Screen.SafeArea);
    }

    protected override void OnEnable()
    {
        ScreenLayoutWatcher.LayoutChanged -= OnScreenLayoutChanged;
        ScreenLayoutWatcher.LayoutChanged += OnScreenLayoutChanged;
        screenLayoutPending = true;
        playCanvas.Camera = overlayCanvas.Camera = CameraController.MainCamera;
        if (screenLayoutStarted)
            overlayHandler.Live()?.SetTopUI();
    }

    protected override void OnDisable() => ScreenLayoutWatcher.LayoutChanged -= OnScreenLayoutChanged;

    public bool GamepadUsesCursor => false;
    public bool GamepadReady => puzzleCtrl.GamepadReady;
    public bool GamepadHasItem => puzzleCtrl.GamepadHasItem;

    public void CheatClear() { }
    public Task<ZelqResult> CheatFail() => Task.FromResult(ZelqResult.Success);
    public void CheatBombCharge() { }
    public void CheatBeamCharge() { }
}
