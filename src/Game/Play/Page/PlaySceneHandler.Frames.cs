/*
 * Ties the page to the engine's callbacks for layout, input and the solver. A layout change is
 * marked as pending in OnEnable and carried out in OnLateUpdate, but not before OnStart has set
 * screenLayoutStarted. The solver is connected at the start and let go on destruction.
 */
namespace Orbolo;

// The page as an object of the engine.
partial class PlaySceneHandler
{
    protected override void OnStart()
    {
        screenLayoutStarted = true;
        FitBoardToForm();
        OnScreenLayoutChanged(Screen.Width, Screen.Height, Screen.SafeArea);
        if (SolverManager.Instance.IsActive)
            ConnectSolver();
    }

    protected override void OnEnable()
    {
        // Removing first keeps a single subscription, even if the handler was still attached.
        ScreenLayoutWatcher.LayoutChanged -= OnScreenLayoutChanged;
        ScreenLayoutWatcher.LayoutChanged += OnScreenLayoutChanged;
        screenLayoutPending = true;
        playCanvas.Camera = overlayCanvas.Camera = CameraController.MainCamera;
        if (screenLayoutStarted)
            overlayHandler.Live()?.SetTopUI();
    }

    protected override void OnDisable() => ScreenLayoutWatcher.LayoutChanged -= OnScreenLayoutChanged;

    protected override void OnDestroy() => DisconnectSolver();

    protected override void OnUpdate()
    {
        UpdateGamepad();
        if (Keyboard.Up(KeyCode.Escape))
            HandleEscapeKey();
    }

    protected override void OnLateUpdate()
    {
        if (screenLayoutPending && screenLayoutStarted)
            RefreshPendingScreenLayout();
    }
}
