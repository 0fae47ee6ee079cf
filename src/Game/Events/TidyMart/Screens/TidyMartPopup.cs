/*
 * Opens and closes the page and runs what lasts for the whole visit: the busy count, the glove
 * counter and the idle hint. OnWillEnter draws everything from the record and starts at most one
 * of the final reward, the intro or a lesson. OnDidEnter follows and rescues a stuck board only if
 * none of these is playing. OnUpdate counts idle time and plays a hint, which a drag or the next
 * stage resets. OnWillLeave ends a running lesson, a held drag and the hints.
 */
namespace Orbolo.TidyMart;

/// <summary>
/// The page of Tidy Mart: the stages, the shelves and the gloves. It closes with true when the player wants to earn more.
/// </summary>
public partial class TidyMartPopup : TokenBoardPopup
{
    const float HintIdleDelay = 3;
    const string EarnGlovesText = "Clear levels to earn gloves!";

    [Bound] internal CustomButton btnClose = null!, btnInfo = null!, btnToken = null!;
    [Bound] internal RectTransform dragLayer = null!;

    readonly List<TidyMartObjectView> hintingObjects = [];

    /// <summary>
    /// Raised and lowered by Busy alone in the sequences here; above 0 it blocks drags, drops,
    /// hints and closing.
    /// </summary>
    int busyCount;
    bool lastChanceTipPending, hintDisabled;
    float hintIdleTimer;

    /// <summary>In the wallet already, but not yet flown into the counter.</summary>
    int pendingGloveReward;

    internal bool isBusy => busyCount > 0;

    protected override TokenRoundManager Game => Manager;

    protected override string TokenId => TidyMartUserData.GloveId;

    static TidyMartManager Manager => TidyMartManager.Instance;

    static TidyMartUserData Record => Manager.UserData;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        SetDragLayerTutorialSorting(raise: false);
        // A leftover round runs on a timer of its own, not on the event's.
        timer.SetTimer(Manager.HasLeftoverRound ? TidyMartManager.LeftoverTimerKey : TimerKeys.TidyMart);
        InitStageRewards();
        RefreshProgressBar(animated: false);
        RebuildBoard();
        RefreshTokenUI();
        if (Manager.HasExpiredTokens)
            TidyMartLogHelper.SendLastChanceLog(Record.currentStage, Record.tokens);

        var closed = ShouldPlayStageOneIntro();
        SetupStageIntroShutter(closed);
        // A pending final reward comes first, since the page closes after it. The intro starts the
        // lesson itself once the shutter is open.
        if (Manager.IsFinalRewardPending)
            PlayFinalRewardAsync().Forget();
        else if (closed)
            PlayStageIntroAsync().Forget();
        else if (Record.tutorialCompleted)
            StartStage3Tutorial();
        else
            StartTutorial();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        TidyMartLogHelper.SendEnterLog(Record.currentStage, !Manager.IsBoardRoundOver);
        // Reads the shutter itself and not the intro's condition, so the tip is put off only if
        // the shutter still covers the board at this moment.
        lastChanceTipPending = Manager.HasExpiredTokens && shutterRoot.ActiveSelf;
        if (Manager.HasExpiredTokens && !lastChanceTipPending)
            ShowLastChanceTip();
        // OnWillEnter's sequences set the busy count or tutorialActive before their first await,
        // so these checks already see them.
        if (!Manager.IsFinalRewardPending && !isBusy && !tutorialActive)
            RescueStuckIfNeededAsync().Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        if (tutorialActive)
            CompleteTutorial();
        DraggedGood.Live()?.CancelDrag();
        ReleaseTokenTextBubble();
        StopAllHints();
        return ZelqResult.Success;
    }

    /// <summary>
    /// A lesson blocks escape but not the close button, which checks only isBusy.
    /// </summary>
    public override bool CanEscape() => base.CanEscape() && !isBusy && !tutorialActive;

    /// <summary>Not while the last goods vanish: that would close a last chance with its final reward unclaimed.</summary>
    public override void OnClickClose()
    {
        if (isBusy)
            return;
        // Gloves are left although the round is over, so the player is asked before QuitEvent ends
        // it.
        if (Manager.IsBoardRoundOver && Record.tokens > 0)
            Scene.ShowPopup(nameof(TidyMartQuitConfirmPopup), null, OnQuitAnswered);
        else
            Close();
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (hintDisabled)
            return;
        // Any moment in which a hint may not show puts the timer back to 0, so the three seconds
        // must be idle without a break.
        hintIdleTimer = CanShowHint() ? hintIdleTimer + Time.Delta : 0;
        if (hintIdleTimer < HintIdleDelay)
            return;
        // Set even if TryPlayHint finds nothing, so there is one attempt until ChangeStageAsync
        // allows the next.
        hintDisabled = true;
        TryPlayHint();
    }

    static void Close(object? result = null) => Scene.CloseByNamePopup(nameof(TidyMartPopup), result);

    static void OnQuitAnswered(object? quits)
    {
        if (quits is not true)
            return;
        Manager.QuitEvent();
        Close();
    }

    void OnClickInfo() => Scene.ShowPopup(nameof(TidyMartTutorialPopup));

    void OnClickTokenArea() => ShowTokenTextBubble(EarnGlovesText);

    void ShowLastChanceTip() => ShowTokenTextBubble("Last chance to use your gloves!");

    /// <summary>
    /// Gloves still to fly are left out: 7 in the record with 2 pending shows 5. The result is kept
    /// from going below 0.
    /// </summary>
    void RefreshTokenUI() => txtTokenCount.Text = $"{Math.Max(0, Record.tokens - pendingGloveReward)}";

    [NonTryCatchable]
    bool CanShowHint() => !isBusy && !tutorialActive && !shutterRoot.ActiveSelf && IsOnTop;

    /// <summary>Three front goods of one kind pulse.</summary>
    void TryPlayHint()
    {
        const int needed = TidyMartStageConfig.SlotsPerCell;
        StopAllHints();
        // OfType drops the slots without a good. The goods of one kind may stand on different
        // shelves.
        var goods = cellViews.SelectMany(cell => cell.Slots).Select(slot => slot.Good).OfType<TidyMartObjectView>();
        var kinds = goods.GroupBy(good => good.ObjectId).Where(kind => kind.Count() >= needed).ToList();
        if (kinds.Count == 0)
            return;
        hintingObjects.AddRange(kinds[Rng.Range(0, kinds.Count)].Take(needed));
        hintingObjects.ForEach(good => good.PlayHint());
    }

    void StopAllHints()
    {
        // A redraw may have destroyed a good since its hint began, so only live ones are told to
        // stop.
        hintingObjects.ForEach(good => good.Live()?.StopHint());
        hintingObjects.Clear();
    }
}
