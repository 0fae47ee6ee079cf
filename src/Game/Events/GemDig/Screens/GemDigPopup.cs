namespace Orbolo;

/// <summary>The page of Gem Dig: the cases, the suitcase and the board. Its parameter is the way in, or true when the lobby opens it.</summary>
public partial class GemDigPopup : BasePopupHandler
{
    [Bound] internal GemDigTutorialArea tutorialArea = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal RectTransform suitcaseRt = null!, mineralSlotRoot = null!, progressArea = null!, boardArea = null!, mineralLayer = null!;
    [Bound] internal RectTransform effectRoot = null!, pickaxeCountArea = null!;
    [Bound] internal Animator suitcaseAnimator = null!;
    [Bound] internal ClipBox suitcaseMask = null!;
    [Bound] internal ScrollView progressScroll = null!;
    [Bound] internal GemDigCaseItem[] caseItems = null!;
    [Bound] internal GemDigCaseItem grandPrizeItem = null!;
    [Bound] internal Image blackoutCurtain = null!;
    [Bound] internal Label txtPickaxeCount = null!;
    [Bound] internal GridLayout tileGrid = null!;
    [Bound] internal GemDigTileView tileTemplate = null!;
    [Bound] internal GemDigMineralView mineralViewTemplate = null!;
    [Bound] internal GameObject congratsRoot = null!;

    int animatingCount;
    bool isStageClearing;
    float pickaxeOriginalY, boardOriginalX, suitcaseOrigY;
    TextBubble? pickaxeTextBubble;

    public bool isAnimating => animatingCount > 0 || isStageClearing;

    public override bool HandleEscapeKey => tutorialStep == 0;

    static GemDigManager Manager => GemDigManager.Instance;

    static GemDigUserData Record => Manager.UserData;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        pickaxeOriginalY = pickaxeCountArea.AnchoredPosition.Y;
        boardOriginalX = boardArea.AnchoredPosition.X;
        suitcaseOrigY = suitcaseRt.AnchoredPosition.Y;
        suitcaseMask.Enabled = false;
        RefreshBoard();
        InitCaseRewards();
        RefreshProgressBar(animated: false);
        RefreshPickaxeCount(0);
        if (Manager.HasLeftoverRound)
            timer.SetTimerFinished();
        else
            timer.SetTimer(TimerKeys.GemDig);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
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
        ReleasePickaxeTextBubble();
        return ZelqResult.Success;
    }

    public override void OnClickEscape()
    {
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (HandleEscapeKey && CanEscape())
            OnClickClose();
    }

    public override void OnClickClose()
    {
        if (isAnimating || tutorialStep > 0)
            return;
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
        isStageClearing = result.StageCleared;
        if (isStageClearing)
            PlayStageClearAsync(result.ClearedStageCase, result.IsFinalStage).Forget();
    }

    static void OnExitAnswered(object? quits)
    {
        if (quits is not true)
            return;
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

    void InitCaseRewards()
    {
        foreach (var (i, item) in caseItems.Append(grandPrizeItem).Index())
            item.SetupReward(i + 1);
    }

    void RefreshProgressBar(bool animated)
    {
        foreach (var (i, item) in caseItems.Append(grandPrizeItem).Index())
            item.Refresh(i + 1, Record.currentStageCase == i + 1, Record.IsClaimed(i + 1));
        ScrollToCurrentCase(Record.currentStageCase, animated);
    }

    /// <summary>The case before it comes to the left edge.</summary>
    void ScrollToCurrentCase(int currentCase, bool animated)
    {
        if (currentCase < 1 || currentCase > caseItems.Length)
            return;
        var content = progressScroll.Content!;
        var x = -Math.Clamp((currentCase - 2) * CasePitch, 0, content.Size.X - progressScroll.Window.Size.X);
        if (animated)
            Tween.MoveAnchoredX(content, x, .6f).Ease(Ease.OutBack);
        else
            content.AnchoredPosition = content.AnchoredPosition with { X = x };
    }

    /// <param name="pendingReward">Held back until it has flown in.</param>
    void RefreshPickaxeCount(int pendingReward) => RtlTextHelper.SetText(txtPickaxeCount,
        pendingReward == 0 && Manager.IsMaxPickaxe ? LocalizationHelper.GetString("MAX") : $"{Record.pickaxes - pendingReward}");

    void ShowPickaxeTextBubble(string? overrideMessage)
    {
        pickaxeTextBubble = pickaxeTextBubble.Live() ?? Templates.Get("CommonTextBubble")!.Create(pickaxeCountArea).GetInChildren<TextBubble>(true)!;
        pickaxeTextBubble.gameObject.SetActive(true);
        pickaxeTextBubble.transform.Position = pickaxeCountArea.Position + Vector3.UnitY;
        var message = overrideMessage ?? (Manager.IsMaxPickaxe ? "You have enough pickaxes to reveal all!" : "Clear levels to get pickaxes!");
        pickaxeTextBubble.Show(LocalizationHelper.GetString(message)!, 2);
    }

    void ReleasePickaxeTextBubble()
    {
        pickaxeTextBubble.Live()?.KillAll();
        pickaxeTextBubble = null;
    }

    void OnTileTapped(int row, int col)
    {
        if (isStageClearing || tutorialStep > 0 && !allowTutorialTileBreak)
            return;
        idleTimer = 0;
        RemoveEngageHint();
        if (Record.pickaxes < 1)
        {
            SayNoPickaxes();
            return;
        }
        var caseData = Manager.CurrentCase;
        var index = row * caseData.BoardCols + col;
        if (Record.tileRevealed?.ElementAtOrDefault(index) == true || !GemDigConfig.Current.StateAllowsActive)
            return;

        var result = Manager.OnTileTap(row, col);
        RefreshPickaxeCount(result.ClearedStagePickaxeReward);
        LogTap(result);
        if (!mineralViewsReady)
            PlaceMineralViewsOnBoard(caseData);
        PlayMiningSequenceAsync(tileViews[index], result, caseData).Forget();
    }

    static void LogTap(TileTapResult result)
    {
        var left = result.StageTotalMineralCount - result.StageDiscoveredMineralCount;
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
        var isRunning = !Manager.HasLeftoverRound && Manager.IsTimerRunning;
        var message = isRunning
            ? LocalizationHelper.GetString("No More Pickaxes!")
            : LocalizedStringFormatter.Format("{0} is finished!", LocalizationHelper.GetString(Look.Title)!);
        ToastPopup2.Instance.Live()?.Show(message!, needLocalize: false, CanvasPoint.ToScreen(boardArea, Vector2.Zero));
        if (isRunning)
            ShowPickaxeTextBubble(null);
    }
}
