/*
 * Opens, refreshes and closes the event's page, and turns taps on tiles into digs. OnWillEnter
 * notes the resting positions and draws the page from the record; OnDidEnter then logs the visit
 * and starts the lesson if it is still due. A tap goes through OnTileTapped, which has the manager
 * change the record first, then updates the counter, logs, and starts the animation without
 * waiting for it. The record is therefore ahead of what the screen shows, and isStageClearing and
 * tutorialStep hold back input that would come between.
 */
namespace Orbolo;

/// <summary>
/// The page of Gem Dig: the cases, the suitcase and the board. Its parameter
/// is the way in, or true when the lobby opens it.
/// </summary>
public partial class GemDigPopup : TokenBoardPopup
{
    [Bound] internal BoardLessonArea tutorialArea = null!;
    [Bound] internal RectTransform suitcaseRt = null!, mineralSlotRoot = null!, boardArea = null!, mineralLayer = null!;
    [Bound] internal Animator suitcaseAnimator = null!;
    [Bound] internal ClipBox suitcaseMask = null!;
    [Bound] internal Image blackoutCurtain = null!;
    [Bound] internal GridLayout tileGrid = null!;
    [Bound] internal GemDigTileView tileTemplate = null!;
    [Bound] internal GemDigMineralView mineralViewTemplate = null!;
    [Bound] internal GameObject congratsRoot = null!;

    /// <summary>
    /// Gems in flight. Raised and lowered in PlayMineralFoundAsync.
    /// </summary>
    int animatingCount;
    bool isStageClearing;
    /// <summary>
    /// Resting places, read on entry; animations reckon from them and not from wherever a part
    /// happens to be.
    /// </summary>
    float pickaxeOriginalY, boardOriginalX, suitcaseOrigY;

    /// <summary>
    /// Holds back closing and the idle hint. Digging asks isStageClearing alone, so a player can
    /// dig on while a gem flies.
    /// </summary>
    public bool isAnimating => animatingCount > 0 || isStageClearing;

    public override bool HandleEscapeKey => tutorialStep == 0;

    protected override TokenRoundManager Game => Manager;

    protected override string TokenId => GemDigUserData.PickaxeId;

    protected override Vector3 TokenBubblePlace => btnTokenRoot.Position + Vector3.UnitY;

    static GemDigManager Manager => GemDigManager.Instance;

    static GemDigUserData Record => Manager.UserData;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Read before the board is drawn and before any animation of this visit has moved these
        // parts.
        pickaxeOriginalY = btnTokenRoot.AnchoredPosition.Y;
        boardOriginalX = boardArea.AnchoredPosition.X;
        suitcaseOrigY = suitcaseRt.AnchoredPosition.Y;
        suitcaseMask.Enabled = false;
        RefreshBoard();
        InitStageRewards();
        RefreshProgressBar(animated: false);
        RefreshPickaxeCount(0);
        timer.SetTimer(Manager.HasLeftoverRound ? GemDigManager.LeftoverTimerKey : TimerKeys.GemDig);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        // The parameter is either true or a text, so one of the two arguments is false or null. A
        // leftover round isn't logged as joined.
        if (!Manager.HasLeftoverRound)
            GemDigLogHelper.SendJoinLog(param is true, Record.pickaxes, Record.currentStageCase, param as string);
        if (Manager.HasExpiredPickaxes)
        {
            GemDigLogHelper.SendLastChanceLog(Record.currentStageCase, Record.pickaxes);
            ShowPickaxeTextBubble("Last chance to use your pickaxes!");
        }
        if (!Record.tutorialCompleted)
            PlayTutorialSequenceAsync().Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        ClearBoard();
        ReleaseTokenTextBubble();
        return ZelqResult.Success;
    }

    public override void OnClickClose()
    {
        // Closing in the middle would tear down views that running animations and the lesson still
        // use.
        if (isAnimating || tutorialStep > 0)
            return;
        // Pickaxes left from an ended round are lost on quitting, so the player is asked, and
        // OnExitAnswered does the closing.
        if (Manager.HasExpiredPickaxes)
            Scene.ShowPopup(nameof(GemDigExitConfirmPopup), null, OnExitAnswered);
        else
            Scene.CloseByNamePopup(nameof(GemDigPopup));
    }

    public void CheatRefresh()
    {
        RefreshBoard();
        RefreshProgressBar(animated: false);
        RefreshPickaxeCount(0);
    }

    public void CheatTriggerStageClear()
    {
        if (isStageClearing)
            return;
        var result = Manager.CheatClearStage(grantRewards: true);
        RefreshPickaxeCount(0);
        // Set here because this path skips PlayMiningSequenceAsync, which sets it for a real tap;
        // PlayStageClearAsync clears it at the end.
        isStageClearing = result.StageCleared;
        if (!isStageClearing)
            return;
        GemDigDebugGUI.Instance.Live()?.SetVisibility(false);
        PlayStageClearAsync(result.ClearedStageCase, result.IsFinalStage).Forget();
    }

    static void OnExitAnswered(object? quits)
    {
        // Anything but a plain true, null included, means the player stays.
        if (quits is not true)
            return;
        // Logged before QuitEvent, while the record still has the figures of the round.
        GemDigLogHelper.SendQuitLog(Record.currentStageCase, Record.pickaxes);
        Manager.QuitEvent();
        Scene.CloseByNamePopup(nameof(GemDigPopup));
    }

    void OnClickInfo()
    {
        if (tutorialStep == 0 && Record.tutorialCompleted)
            Scene.ShowPopup(nameof(GemDigTutorialPopup));
    }

    void OnClickPickaxeArea() => ShowPickaxeTextBubble(null);

    /// <param name="pendingReward">Held back until it has flown in.</param>
    void RefreshPickaxeCount(int pendingReward) => RtlTextHelper.SetText(txtTokenCount,
        pendingReward == 0 && Manager.IsMaxPickaxe ? LocalizationHelper.GetString("MAX") : $"{Record.pickaxes - pendingReward}");

    void ShowPickaxeTextBubble(string? overrideMessage) => ShowTokenTextBubble(
        overrideMessage ?? (Manager.IsMaxPickaxe ? "You have enough pickaxes to reveal all!" : "Clear levels to get pickaxes!"));

    void OnTileTapped(int row, int col)
    {
        // A stage being cleared refuses the tap outright; the lesson refuses it unless the click
        // is its own.
        if (isStageClearing || tutorialStep > 0 && !allowTutorialTileBreak)
            return;
        idleTimer = 0;
        RemoveEngageHint();
        if (Record.pickaxes < 1)
        {
            SayNoPickaxes();
            return;
        }
        // Read before OnTileTap, which can clear the stage; the animation needs the case this tile
        // belonged to.
        var caseData = Manager.CurrentCase;
        // Tiles are numbered row by row: row 2, column 3 on a board of 5 columns is 13.
        var index = row * caseData.BoardCols + col;
        // Without a list, or past its end, the tile counts as still covered. The record is asked
        // and not the view, since the view turns later, after the strike.
        if (Record.tileRevealed?.ElementAtOrDefault(index) == true || !GemDigConfig.Current.StateAllowsActive)
            return;

        var result = Manager.OnTileTap(row, col);
        // The record already includes the reward for clearing. With 7 in it and a reward of 3, the
        // counter shows 4 until the reward has flown in.
        RefreshPickaxeCount(result.ClearedStagePickaxeReward);
        LogTap(result);
        // The gems have no views until the first dig, so they are placed here, before the
        // animation looks one up.
        if (!mineralViewsReady)
            PlaceMineralViewsOnBoard(caseData);
        PlayMiningSequenceAsync(tileViews[index], result, caseData).Forget();
    }

    static void LogTap(TileTapResult result)
    {
        var left = result.StageTotalMineralCount - result.StageDiscoveredMineralCount;
        // After a clear the find is logged under the case just cleared, not under the record's
        // current one.
        if (result.FoundMineral != null)
            GemDigLogHelper.SendFindLog(result.StageCleared ? result.ClearedStageCase : Record.currentStageCase, left);
        if (result.StageCleared)
            GemDigLogHelper.SendClaimLog(result.ClearedStageCase, result.StagePickaxesUsed);
        if (result.IsFinalStage && !Manager.HasLeftoverRound)
            GemDigLogHelper.SendEndLog(result.ClearedStageCase, Record.pickaxes);
    }

    void SayNoPickaxes()
    {
        SoundWrapper.Play("wrong");
        // An ended round and a running one without pickaxes get different messages; the bubble
        // about earning more appears just for the running one.
        var isRunning = !Manager.HasLeftoverRound && Manager.IsTimerRunning;
        var message = isRunning
            ? LocalizationHelper.GetString("No More Pickaxes!")
            : LocalizedStringFormatter.Format("{0} is finished!", LocalizationHelper.GetString(Look.Title)!);
        ToastPopup2.Instance.Live()?.Show(message!, needLocalize: false, CanvasPoint.ToScreen(boardArea, Vector2.Zero));
        if (isRunning)
            ShowPickaxeTextBubble(null);
    }
}
