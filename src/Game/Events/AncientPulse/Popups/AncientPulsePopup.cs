namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>
/// The event's page. Zoomed out it shows the four slots and the treasure, zoomed in one guardian with the gauge and the shooter.
/// It closes with true when the player wants to play a level.
/// </summary>
public sealed partial class AncientPulsePopup : BasePopupHandler
{
    const int NoSlot = -1;

    [Bound] internal RectTransform background = null!;
    [Bound] internal CustomButton btnClose = null!, btnInfo = null!;
    [Bound] internal AncientPulseBubblePresenter bubblePresenter = null!;
    [Bound] internal AncientPulseSlotItem[] slotItems = null!;
    [Bound] internal AncientPulseRuneChest runeChest = null!;

    /// <summary>A transition or a show runs, and taps are ignored.</summary>
    bool isBusy;
    bool isOpen, mainInitialized;

    /// <summary>This opening shows the result of an ended season.</summary>
    bool isSeasonEndSession;
    int currentSlotIndex = NoSlot;

    /// <summary>The rules of the slot that was entered last.</summary>
    MiniGameController? minigame;

    public enum ViewState { ZoomOut = 0, ZoomIn = 1 }

    public ViewState State { get; set; }

    public override bool HandleClickOutside => false;

    internal bool IsBusy => isBusy;

    static AncientPulseManager Manager => AncientPulseManager.Instance;

    static int Tier => Manager.Tier;

    SlotData? CurrentSlot => Manager.GetSlot(currentSlotIndex);

    AncientPulseGuardian? CurrentGuardian => slotItems.ElementAtOrDefault(currentSlotIndex).Live()?.Guardian;

    /// <param name="param">True when the lobby has invited the player.</param>
    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        SoundWrapper.CrossFadeBGM(Sound.Bgm, BgmFadeOutDuration, BgmFadeInDuration);
        Manager.LoadSeasonData();
        Manager.MarkStartPopupShown();
        Manager.MarkJoined(viaForcePopup: param is true);

        isSeasonEndSession = Manager.IsSeasonResultPending;
        if (isSeasonEndSession)
        {
            Manager.IsResultViewOpen = true;
            Manager.MarkResultSeen();
        }

        State = ViewState.ZoomOut;
        currentSlotIndex = NoSlot;
        isBusy = isInviteVisitedThisEntry = false;
        isOpen = true;
        InitMain();
        InitMinigame();
        HideBeamTrails();
        ResetZoomOutEnterState();
        RedrawAll();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        OnDidEnterAsync().Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        isOpen = false;
        bubblePresenter.HideAll();
        minigame?.Reset();
        StopTutorial();
        if (isSeasonEndSession)
        {
            Manager.IsResultViewOpen = isSeasonEndSession = false;
            AncientPulseUnclaimedFlow.SettleSeason();
        }
        Director.BGMSetting(BgmFadeOutDuration, BgmFadeInDuration);
        return base.OnWillLeave();
    }

    public override bool CanEscape() => base.CanEscape() && !isBusy && !isTutorialRunning && !IsBonusPending;

    public override void OnClickEscape()
    {
        if (!CanEscape())
            return;
        if (State == ViewState.ZoomIn)
            ExitSlotAsync().Forget();
        else
            CloseBy(base.OnClickEscape);
    }

    public override void OnClickClose()
    {
        if (isBusy || IsBonusPending)
            return;
        if (State == ViewState.ZoomIn)
            ExitSlotAsync().Forget();
        else
            CloseAsUser();
    }

    public void RedrawAll()
    {
        foreach (var item in slotItems)
            item.Redraw();
        runeChest.Redraw();
        RefreshSeasonFrame();
        RefreshTokenCount(allowFree: true);
        RefreshInviteRedDots(!isInviteVisitedThisEntry);
    }

    protected override void OnDestroy()
    {
        Tweens.Kill(background);
        foreach (var item in slotItems)
            item.Live()?.StopJoin();

        // The page may change under an open popup.
        if (isSeasonEndSession)
            Manager.IsResultViewOpen = false;
        if (isTutorialRunning)
            IsTutorialGuiding = false;
        base.OnDestroy();
    }

    [SkipExecTimeCheck]
    async Task OnDidEnterAsync()
    {
        RunDummyTickAsync().Forget();
        if (TryStartTutorial())
            return;
        await ResolvePendingGrandPrizeAsync();
        ShowSeasonFinishedTooltip();
    }

    /// <summary>The partners play on while the player looks at the board.</summary>
    [SkipExecTimeCheck]
    async Task RunDummyTickAsync()
    {
        while (isOpen)
        {
            await Wait.Seconds(DummyTickInterval, Alive);
            if (!isOpen || isBusy || isTutorialRunning || State != ViewState.ZoomOut || !Manager.IsTimerRunning)
                continue;
            Manager.RefreshDummies(applyUpdate: true);
            RedrawAll();
        }
    }

    bool NeedPayOutBeforeClose() => isSeasonEndSession && Manager.HasPendingReward;

    void CloseAsUser() => CloseBy(base.OnClickClose);

    /// <summary>Who leaves an ended season gets what he hasn't taken.</summary>
    void CloseBy(Action close)
    {
        if (!isOpen)
            return;
        var paysOut = NeedPayOutBeforeClose();
        var payout = paysOut ? AncientPulseUnclaimedFlow.GrantAll() : null;
        close();
        if (paysOut)
            AncientPulseUnclaimedFlow.ShowAsync(payout).Forget();
    }

    /// <summary>The popup is busy, and all input is held back, while a show plays.</summary>
    [NonTryCatchable]
    async Task WhileBusy(Func<Task> show)
    {
        isBusy = true;
        try
        {
            using var _ = AncientPulseMotion.LockInput();
            await show();
        }
        finally
        {
            isBusy = false;
        }
    }
}
