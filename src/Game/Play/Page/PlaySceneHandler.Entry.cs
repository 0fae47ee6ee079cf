namespace Orbolo;

// Coming to the page.
partial class PlaySceneHandler
{
    public void OnWillEnter(object? param)
    {
        CameraController.SubCamera = subCamera;
        OnEnterScene(param);
    }

    public void OnDidEnter(object? param) => ZelqLogger.Log("PlaySceneHandler.OnDidEnter");

    public ZelqResult OnEnterScene(object? param)
    {
        var entry = (Dictionary<string, object>)param!;
        isEdit = Read(entry, "isEdit", false);
        if (isEdit)
            CheckUnlockItem();
        puzzleCtrl.isRecyclerByLevelNumber = isEdit;
        solverAddMoveCount = Read(entry, "addMoveCount", 0);
        var isFreeBooster = Read(entry, "freeBooster", false);
        gameMode = Read(entry, "gameMode", GameMode.Normal);
        _isInstant = Read(entry, "instant", false);
        if (!isEdit)
            readyBoosters = Read<ReadyBooster[]>(entry, "readyBoosters", [new()]);
        SetupWallBounds();
        Subscribe();
        PuzzleCtrl.isSolverRunning = SolverManager.Instance.IsActive || Read(entry, "runSolver", false);

        Init(isFreeBooster, (Data.Level)entry["level"]);
        overlayHandler.Init(puzzleCtrl);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static T Read<T>(Dictionary<string, object> entry, string key, T whenAbsent) => entry.TryGetValue(key, out var value) ? (T)value : whenAbsent;

    void Subscribe()
    {
        puzzleCtrl.onPuzzleClear = OnClear;
        puzzleCtrl.onPuzzleFail = OnFail;
        puzzleCtrl.onRemainCount = OnRemainCount;
        puzzleCtrl.onMoveLeft = OnMoveLeft;
        puzzleCtrl.onClearRemainCount = OnClearRemainCount;
        puzzleCtrl.onPuzzleReady = OnPuzzleReady;
        puzzleCtrl.onItemReset = SetItemActive;
        puzzleCtrl.onClearAnimation = OnClearAnimation;
    }
}
