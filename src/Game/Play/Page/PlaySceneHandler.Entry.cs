/*
 * Brings the page from its entry parameters to a running level, and ties it to the events of the
 * board. OnWillEnter sets the camera and calls OnEnterScene, which runs Enter and turns the
 * exceptions that Boundary stops into a report and a Failure. Enter reads the options, subscribes,
 * prepares a restore and then calls Init with the level. Subscribe and Unsubscribe are a pair: a
 * handler added to one belongs in the other too.
 */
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

    /// <param name="param">A map from texts to values, of which only "level" has to be there.</param>
    public ZelqResult OnEnterScene(object? param)
    {
        try
        {
            // The cast lets null through, which then fails at the first read; another type fails
            // right here. Both end in the catch if Boundary stops them.
            Enter((Dictionary<string, object>)param!);
            return ZelqResult.Success;
        }
        catch (Exception exception) when (Boundary.Stops(exception))
        {
            DebugWrapper.TrySendCritical("play", nameof(PlaySceneHandler), nameof(OnEnterScene), exception.ToString());
            return ZelqResult.Failure;
        }
    }

    [NonTryCatchable]
    void Enter(Dictionary<string, object> entry)
    {
        // Read first, because the unlock check, the recycler setting and the ready boosters below
        // depend on it.
        isEdit = Read(entry, "isEdit", false);
        if (isEdit)
            CheckUnlockItem();
        puzzleCtrl.isRecyclerByLevelNumber = isEdit;
        solverAddMoveCount = Read(entry, "addMoveCount", 0);
        var isFreeBooster = Read(entry, "freeBooster", false);
        gameMode = Read(entry, "gameMode", GameMode.Normal);
        _isInstant = Read(entry, "instant", false);
        // In edit mode the field keeps what it held. Otherwise an entry without boosters gets an
        // array of one default element, not an empty one.
        if (!isEdit)
            readyBoosters = Read<ReadyBooster[]>(entry, "readyBoosters", [new()]);

        SetupWallBounds();
        // Handlers are in place before Init, so events raised while the level is being set up
        // reach the page.
        Subscribe();
        isSuperBooster = false;
        superBoosterType = SuperBoosterManager.SuperBoosterType.None;
        // The flag belongs to the type and outlives a page, so it is set on each entry, to false
        // as well. ShowContinuePopup skips the offer while it is true.
        PuzzleCtrl.isSolverRunning = SolverManager.Instance.IsActive || Read(entry, "runSolver", false);

        if (!entry.TryGetValue("level", out var level))
            throw new InvalidOperationException("The page was entered without a level.");
        // Has to come before Init; without a "restore" entry it gets null.
        PrepareRestore(entry.GetValueOrDefault("restore"));
        Init(isFreeBooster, (Data.Level)level);
        overlayHandler.Init(puzzleCtrl);
        if (PuzzleCtrl.isSolverRunning)
            puzzleCtrl.InitAddMove(solverAddMoveCount);
    }

    /// <summary>
    /// The default stands in for a missing key, not for a bad value. Unboxing needs the exact type,
    /// so a boxed long read as int throws, and a stored null throws for a value type but is
    /// returned as null for a reference type.
    /// </summary>
    [NonTryCatchable]
    static T Read<T>(Dictionary<string, object> entry, string key, T whenAbsent) => entry.TryGetValue(key, out var value)
        ? (T)value
        : whenAbsent;

    /// <summary>
    /// Not to be called twice without Unsubscribe between, since += would attach each handler a
    /// second time and run it twice per event.
    /// </summary>
    [NonTryCatchable]
    void Subscribe()
    {
        puzzleCtrl.onPuzzleClear += OnClear;
        puzzleCtrl.onPuzzleFail += OnFail;
        puzzleCtrl.onRemainCount += OnRemainCount;
        puzzleCtrl.onMoveLeft += OnMoveLeft;
        puzzleCtrl.onClearRemainCount += OnClearRemainCount;
        puzzleCtrl.onPuzzleReady += OnPuzzleReady;
        puzzleCtrl.onGenerateShooter += OnGenerateShooter;
        puzzleCtrl.onButterflyArrivedAtNest += OnButterflyArrivedAtNest;
        puzzleCtrl.onRemainCountChanged += OnRemainCountChanged;
        puzzleCtrl.onUseItem += OnUseItem;
        puzzleCtrl.onReadyBoosterApplied += OnReadyBoosterApplied;
        puzzleCtrl.onItemReset += SetItemActive;
        puzzleCtrl.onBoosterFire += OnBoosterFire;
        puzzleCtrl.onBoosterBeam += OnBoosterBeam;
        puzzleCtrl.onRecyclerUse += OnRecyclerUse;
        puzzleCtrl.onRecyclerInserted += OnRecyclerInserted;
        puzzleCtrl.onClearAnimation += OnClearAnimation;
        puzzleCtrl.onPopBubble += OnPopBubble;
        puzzleCtrl.onFirstShot += OnFirstShot;
        puzzleCtrl.onParkBubble += OnParkBubble;
        puzzleCtrl.onWillChargeBomb += OnWillChargeBomb;
        puzzleCtrl.isNeedToSkipTutorial += IsNeedToSkipTutorial;
        puzzleCtrl.onSessionCheckpoint += OnSessionCheckpoint;
        Wallet.itemChangedCallback += OnChangedItem;
    }

    [NonTryCatchable]
    void Unsubscribe()
    {
        puzzleCtrl.onPuzzleClear -= OnClear;
        puzzleCtrl.onPuzzleFail -= OnFail;
        puzzleCtrl.onRemainCount -= OnRemainCount;
        puzzleCtrl.onMoveLeft -= OnMoveLeft;
        puzzleCtrl.onClearRemainCount -= OnClearRemainCount;
        puzzleCtrl.onPuzzleReady -= OnPuzzleReady;
        puzzleCtrl.onGenerateShooter -= OnGenerateShooter;
        puzzleCtrl.onButterflyArrivedAtNest -= OnButterflyArrivedAtNest;
        puzzleCtrl.onRemainCountChanged -= OnRemainCountChanged;
        puzzleCtrl.onUseItem -= OnUseItem;
        puzzleCtrl.onReadyBoosterApplied -= OnReadyBoosterApplied;
        puzzleCtrl.onItemReset -= SetItemActive;
        puzzleCtrl.onBoosterFire -= OnBoosterFire;
        puzzleCtrl.onBoosterBeam -= OnBoosterBeam;
        puzzleCtrl.onRecyclerUse -= OnRecyclerUse;
        puzzleCtrl.onRecyclerInserted -= OnRecyclerInserted;
        puzzleCtrl.onClearAnimation -= OnClearAnimation;
        puzzleCtrl.onPopBubble -= OnPopBubble;
        puzzleCtrl.onFirstShot -= OnFirstShot;
        puzzleCtrl.onParkBubble -= OnParkBubble;
        puzzleCtrl.onWillChargeBomb -= OnWillChargeBomb;
        puzzleCtrl.isNeedToSkipTutorial -= IsNeedToSkipTutorial;
        puzzleCtrl.onSessionCheckpoint -= OnSessionCheckpoint;
        Wallet.itemChangedCallback -= OnChangedItem;
        // The tutorial triggers are attached elsewhere than in Subscribe, but let go here with the
        // rest.
        UnsubscribeEventTriggerTutorials();
    }
}
