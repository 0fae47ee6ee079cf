/*
 * Runs the race page from opening to closing. OnWillEnter checks the bound fields, binds the
 * board, the gauge and the list of steps to the manager, then lays everything out for either a
 * running or a finished season. If a check fails, Refuse closes the popup and the opening reports
 * failure. The list of steps is a view of its own, created from a template and kept under the
 * page's main canvas so that it can be sorted above it. Leaving closes that list and clears the
 * board, and the lobby's banner is redrawn afterwards.
 */
namespace Orbolo;

/// <summary>
/// The page of a race: the board, the gauge of its steps and, after the end, the result. Closing it then claims the result.
/// </summary>
public abstract partial class RivalRaceMainPopup(RivalRaceManager manager, RivalRaceLook look) : RivalBoardPopup
{
    [Bound] internal TimerHolder timerHolder = null!;
    [Bound] internal RectTransform bottomArea = null!, leaderboardArea = null!;
    [Bound] internal CustomButton continueBtn = null!;
    [Bound] internal Transform progressPopupRoot = null!;
    [Bound] internal LocalDummyEventProgressView progressView = null!;
    [Bound] internal LocalDummyEventTableView tableView = null!;

    /// <summary>What stands on the stage while the round runs, where the result will.</summary>
    [Bound] internal RectTransform topDecoObj = null!;

    // The result's.
    [Bound] internal GameObject finalRewardGroup = null!, rewardBoxRoot = null!, outOfRankObj = null!, noRank = null!;
    [Bound] internal Label finalRankText = null!, finalRewardDescText = null!;
    [Bound] internal Image rewardBoxBottomImg = null!, rewardBoxUpperImg = null!;
    [Bound] internal RewardDrawer rewardDrawer = null!;
    [Bound] internal RectTransform finalRankGroup = null!, finalRewardRow = null!;

    /// <summary>
    /// Both are filled on first need, by EnsureCollectPopupView and FindMainCanvas, and then
    /// reused.
    /// </summary>
    LocalDummyEventCollectPopup? collectPopupView;
    Canvas? mainCanvas;

    protected override string PageName => manager.MainPopupName;

    protected override bool HasEnded => manager.IsSeasonFinished;

    protected override IRivalRound Round => manager;

    protected override LocalDummyEventTableView Board => tableView;

    protected RivalRaceManager Manager => manager;

    protected RivalRaceLook Look => look;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Comes first, so that a page with a missing part is refused before the binds below touch
        // it.
        if (DebugWrapper.CheckAssert(
            Validator.ValidateSerializeFields(this), () => $"{manager.MainPopupName}.OnWillEnter::invalid parameter"))
            return Refuse();

        base.OnWillEnter(param);
        tableView.Bind(manager);
        progressView.Bind(manager);
        // The list is created here already, though inactive, so a missing template refuses the
        // page at once and not at the first tap on the gauge.
        if (!EnsureCollectPopupView())
            return Refuse();
        collectPopupView!.Bind(manager);

        timerHolder.SetTimer(manager.TimerKey);
        isConnected = manager.IsOnline;
        // Read once, so that the steps below agree on one state even if the round ends while they
        // run.
        var isFinished = manager.IsSeasonFinished;
        PlayOpenSequence(isFinished);
        // Changes the height of the list, so it precedes drawing the rows and scrolling to the
        // player's.
        ApplyBottomAreaLayout(isFinished);
        DrawBoard(isFinished);
        if (isConnected && isFinished)
            tableView.ScrollToMe(0);
        progressView.RefreshImmediate();
        finalRewardGroup.SetActive(isFinished);
        if (isFinished)
            SetFinalReward();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        collectPopupView.Live()?.CloseImmediate();
        return tableView.Clear();
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        // Without a lobby page or its overlay there is no banner to redraw, and leaving still
        // succeeds.
        if ((RewardLobby.Page.Live()?.overlayHandler).Live() is { } overlay)
            RedrawBanner(overlay);
        return ZelqResult.Success;
    }

    public void OnClickProgress() => OpenSteps(playTutorialScroll: false);

    public void ShowTutorialPopup() => Scene.ShowPopup(manager.TutorialPopupName);

    /// <summary>Puts the list of steps above all that has joined the page since.</summary>
    public void PrepareCollectPopupViewSorting() => AttachCollectPopupViewToMainCanvas();

    public virtual ZelqResult CheatRefresh()
    {
        // Offline there is nothing to refresh, which counts as success.
        if (!isConnected)
            return ZelqResult.Success;
        tableView.Refresh(true);
        return progressView.RefreshImmediate();
    }

    protected abstract void RedrawBanner(LevelSceneOverlayHandler overlay);

    protected virtual ZelqResult PlayOpenSequence(bool isFinished)
    {
        // The decoration gives way to the result, which OnWillEnter activates on the same stage
        // when the season is finished.
        topDecoObj.gameObject.SetActive(!isFinished);
        return ZelqResult.Success;
    }

    ZelqResult Refuse()
    {
        Scene.CloseByNamePopup(manager.MainPopupName);
        return ZelqResult.Failure;
    }

    ZelqResult ApplyBottomAreaLayout(bool isFinished)
    {
        bottomArea.gameObject.SetActive(isFinished);
        // Lifts the list's lower edge to the top of the bar. If the bar's OffsetMax.Y is 180, the
        // list ends 180 higher; a negative value counts as 0. While the race runs the bar is
        // hidden and the list reaches down to 0.
        leaderboardArea.OffsetMin = leaderboardArea.OffsetMin with { Y = isFinished ? Math.Max(0, bottomArea.OffsetMax.Y) : 0 };
        return ZelqResult.Success;
    }

    bool OpenSteps(bool playTutorialScroll)
    {
        if (!EnsureCollectPopupView())
            return false;
        // Repeated before each opening, so that the list's order is taken anew from the canvas.
        PrepareCollectPopupViewSorting();
        return !collectPopupView!.Open(progressPopupRoot, playTutorialScroll).HasError();
    }

    bool EnsureCollectPopupView()
    {
        if (collectPopupView != null)
            return true;
        if (Templates.Get(manager.Name + "CollectPopup") is not { } template)
        {
            DebugWrapper.LogError($"{manager.MainPopupName}.EnsureCollectPopupView::prefab not found");
            return false;
        }

        // Falls back to the page's own transform if it has no canvas. Inactive until Open is
        // called.
        collectPopupView = template.Create<LocalDummyEventCollectPopup>(
            FindMainCanvas().Live() is { } canvas ? canvas.transform : transform, active: false);
        AttachCollectPopupViewToMainCanvas();
        return true;
    }

    Canvas? FindMainCanvas()
    {
        if (mainCanvas != null)
            return mainCanvas;
        var own = AllInChildren<Canvas>(includeInactive: true);
        // Leaves out canvases inside the list of steps, since the list could otherwise be chosen
        // as its own parent.
        own.RemoveAll(canvas => collectPopupView != null && canvas.transform.IsInside(collectPopupView.transform));
        // Prefers a canvas directly under the page, then takes the first one found. If there is
        // none, null is stored and the next call searches again.
        return mainCanvas = own.Find(canvas => canvas.transform.Parent == transform).Live() ?? own.FirstOrDefault();
    }

    void AttachCollectPopupViewToMainCanvas()
    {
        if (collectPopupView == null || FindMainCanvas().Live() is not { } canvas)
            return;
        // Keeps the local values, so the list takes on the canvas's position and scale.
        collectPopupView.transform.SetParent(canvas.transform, keepWorld: false);
        collectPopupView.SetSortingAbove(canvas);
    }
}
