namespace Orbolo;

// What happens on every entry: the plan's popups, around the lobby's own animations.
public partial class LevelSceneHandler
{
    PopupPlanRunner? exposureRunner;
    PlayButtonGate? exposureGate;
    IReadOnlyList<PopupRegistration>? exposureRegistry;
    internal bool isLeagueJoinOfferedThisEntry;

    /// <summary>The plan of the latest entry, also when it is over.</summary>
    public PopupPlanRunner? LastExposureRunner { get; set; }

    public bool HasExposureSession => exposureSession is not null;

    public bool IsExposureInputLimited => exposureGate is { State: not GateState.Closed };

    /// <summary>An opener locks the screen while it waits for the server only where the player can't skip its popup anyway.</summary>
    public bool ShouldLockWhileServerWait => exposureSession?.IsBlockingPopupShowing ?? true;

    /// <summary>The day of the running plan, as "20270310".</summary>
    public string? ExposureDayKey => exposureRunner?.Context.DayKey.ToString(System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>The player hasn't gone on to a level while an opener waited.</summary>
    public bool CanOpenAfterServerWait() => exposureSession?.CanAutoOpen(true) ?? true;

    public EntryKind CurrentEntryKind() => SceneParam switch
    {
        { From: Scene.PlaySceneName, DidWin: true } => EntryKind.ReturnWin,
        { From: Scene.PlaySceneName } => EntryKind.ReturnLose,
        _ => EntryKind.Normal,
    };

    /// <summary>
    /// When no session can begin the animations still play. Faults and cancellation go to the caller, after the clean-up.
    /// </summary>
    [NonTryCatchable]
    public async Task RunExposureFlowAsync(CancellationToken ct)
    {
        var isForcedFromPlayScene = IsOnWayFromLevel;
        var forceReadyPopup = isForcedFromPlayScene && SceneParam!.DidWin;
        var entryToken = forcePopupCts!.Token;
        using var flowCts = CancellationTokenSource.CreateLinkedTokenSource(ct, entryToken);
        var flowToken = flowCts.Token;
        isClearLobbyFlowActive = true;

        if (forcePopupManager != null)
            PrepareExposureRegistry();
        var sessionBegan = forcePopupManager != null && await forcePopupManager.BeginSessionAsync(entryToken, isForcedFromPlayScene);
        if (sessionBegan)
            BeginExposureSession(CurrentEntryKind());
        var plan = sessionBegan ? CurrentPlan : default;
        using var closeOnCancel = flowToken.Register(plan.Close);
        try
        {
            plan.Runner?.ConsumeEarlyProgress();
            RefreshLobbyUiLockForFlow();
            await PlayEntryAsync(plan, flowToken);
        }
        finally
        {
            isClearLobbyFlowActive = false;
            await FinishPlanAsync(plan, sessionBegan, forceReadyPopup, settleBeforeReadyPopup: true);
        }
    }

    /// <summary>Not in the frame that makes the plan. A fault in an event's rows comes again there, and costs the entry its popups.</summary>
    void PrepareExposureRegistry() => exposureRegistry ??= BuildExposureRegistry();

    [NonTryCatchable]
    async Task PlayEntryAsync(Plan plan, CancellationToken flowToken)
    {
        var runner = plan.Runner;
        await Wait.NextFrame(flowToken); // making the plan has filled this one
        await WaitWhileClearFlowPausedAsync(flowToken);
        using (new ScreenMultiLock())
            await PlayClearedNodeCelebrationAsync();
        if (runner is not null)
            await runner.RunBlockingAsync(settleBeforeFirstPopup: true);
        flowToken.ThrowIfCancellationRequested();

        runner?.PlanProgress();
        await WaitWhileClearFlowPausedAsync(flowToken);
        await MoveNavigatorToNextAsync();
        LevelNavigatorController.Instance.WillPlayClearedCelebration = false;
        await PlayGainSequenceAsync(flowToken);
        if (runner is not null)
            await runner.RunProgressAsync();
        flowToken.ThrowIfCancellationRequested();

        plan.Gate?.OpenSkip();
        if (runner is not null)
            await runner.RunSkippableAsync(settleBeforeFirstPopup: true);
        flowToken.ThrowIfCancellationRequested();
    }

    /// <summary>The popups alone, after a login has replaced the device's data. On a day that has had an entry it counts as none.</summary>
    [NonTryCatchable]
    public async Task RunOverwriteExposureFlowAsync()
    {
        if (forcePopupCts is null || forcePopupManager == null)
            return;
        try
        {
            var token = forcePopupCts.Token;
            await Wait.Until(() => forcePopupManager == null || !forcePopupManager.IsEnding, token);
            if (!await forcePopupManager.BeginSessionAsync(token, isForcedFromPlayScene: false))
                return;
            BeginExposureSession(EntryKind.ServerOverwrite);
            var plan = CurrentPlan;
            using var closeOnCancel = token.Register(plan.Close);
            using var closeWithPage = Alive.Register(plan.Close);
            await PlayOverwriteAsync(plan);

            if (forcePopupCts is not { IsCancellationRequested: false } || !NeedToMoveToLeagueScene || !Scene.IsInLevelScene
                || Scene.IsChanging)
                return;
            NeedToMoveToLeagueScene = false;
            MoveToLeagueScene(LeagueSceneMoveDuration, true).Forget();
        }
        catch (OperationCanceledException)
        {
            // The player has gone on to a level.
        }
        catch (Exception error)
        {
            DebugWrapper.LogError($"LevelSceneHandler::RunOverwriteExposureFlowAsync/{error}");
        }
    }

    [NonTryCatchable]
    async Task PlayOverwriteAsync(Plan plan)
    {
        try
        {
            plan.Runner?.ConsumeEarlyProgress();
            RefreshLobbyUiLockForFlow();
            if (plan.Runner is not { } runner || !await runner.RunBlockingAsync(settleBeforeFirstPopup: false))
                return;
            runner.PlanProgress();
            if (!await runner.RunProgressAsync())
                return;
            plan.Gate?.OpenSkip();
            await runner.RunSkippableAsync(settleBeforeFirstPopup: false);
        }
        finally
        {
            await FinishPlanAsync(plan, sessionBegan: true, forceReadyPopup: false, settleBeforeReadyPopup: false);
        }
    }

    [NonTryCatchable]
    async Task FinishPlanAsync(Plan plan, bool sessionBegan, bool forceReadyPopup, bool settleBeforeReadyPopup)
    {
        if (plan.Runner is { IsProgressPlanned: false } runner)
            runner.ConsumeEarlyProgress();
        plan.Gate?.Block();
        var playerWentOn = plan.Session is { IsCut: true } or { IsPaused: true };
        plan.Close();
        if (sessionBegan)
            await forcePopupManager!.FinishSessionAsync(forceReadyPopup && !playerWentOn, settleBeforeReadyPopup);
        EndExposureSession(plan.Session);
        RefreshEventStatesForNextSession();
    }

    /// <summary>Counts the entry, brings the events up to date and makes the plan. After an error the entry goes on without one.</summary>
    public void BeginExposureSession(EntryKind kind)
    {
        using var _ = UnsentChanges.IgnoreStart();
        try
        {
            PopupUtility.ResetForcedFlow();
            var ledger = ExposureLedgerStore.Load();
            var today = ExposureLedgerStore.TodayKey;
            var level = PlayerInfo.HighestClearedLevelNumber;
            var isOverwrite = kind == EntryKind.ServerOverwrite;
            var ordinal = isOverwrite && ledger.Day == today && ledger.Entry > 0 ? ledger.Entry : EntryRecorder.RecordEntry(ledger, today);
            if (isOverwrite)
            {
                ledger.ReseedUnlocks(level);
                ExposureLedgerStore.Save(ledger);
            }

            var context = new EntryContext(today, ordinal, kind, TimeHelper.NowUtc.Ticks);
            exposureSession = new();
            if (new AutoJoinService(BuildExposureEntrySteps(), BuildExposureUnlockRules()).Run(context, ledger, level))
                ExposureLedgerStore.Save(ledger);
            exposureRegistry ??= BuildExposureRegistry();
            isLeagueJoinOfferedThisEntry = false;
            exposureGate = new();
            LastExposureRunner = exposureRunner = new(exposureRegistry, ledger, exposureSession, forcePopupManager!, context);
        }
        catch (Exception error)
        {
            DebugWrapper.LogError($"LevelSceneHandler::BeginExposureSession/{error}");
            EndExposureSession(exposureSession);
        }
    }

    /// <summary>A flow that comes late ends its own session, and leaves a newer one alone.</summary>
    public void EndExposureSession(ExposureSession? owner)
    {
        owner?.Close();
        if (owner != exposureSession)
            return;
        exposureGate?.Close();
        exposureSession = null;
        exposureRunner = null;
        exposureGate = null;
        PopupUtility.ResetForcedFlow();
        if (this != null)
            RefreshLobbyUiLockForFlow();
    }

    Plan CurrentPlan => new(exposureSession, exposureRunner, exposureGate);

    /// <summary>What a flow holds on to, whatever becomes of the page's fields. All are absent when no session began.</summary>
    readonly record struct Plan(ExposureSession? Session, PopupPlanRunner? Runner, PlayButtonGate? Gate)
    {
        public void Close() => Session?.Close();
    }
}
