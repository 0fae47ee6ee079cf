/*
 * Lets the developers' panel play single shows of the popup out of their usual order. Most go
 * through RunCheatPreviewAsync, which checks the view and then the preview's own reason, logs a
 * refusal, and otherwise runs the show inside WhileBusy. Entering, leaving and completing a slot
 * call the regular methods and bring their own checks. Many previews redraw or reset the display
 * from the stored data at the end. CheatPlayEPGainAsync differs: its fill can lead on to real
 * claims.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;
using static AncientPulseMotion;
using static Define;

// For the developers' panel: each show on demand, without what would lead to it.
public sealed partial class AncientPulsePopup
{
    const int CheatDefaultSlotIndex = 0, CheatShotPreviewEP = 100;
    const float CheatEffectHoldSeconds = 1;
    const string NoFirstStatue = "1번 슬롯에 매칭된 석상이 없다", NoStatue = "매칭된 석상이 없다", NoRuneChest = "룬 상자가 없다";

    int cheatBubbleCursor;

    /// <summary>What a preview needs on the screen.</summary>
    public enum CheatView { ZoomOut = 0, ZoomIn = 1, ZoomInIdle = 2, Any = 3 }

    /// <summary>
    /// The entered slot, or the first one in the outer view.
    /// </summary>
    int CheatPreviewSlotIndex => State == ViewState.ZoomIn ? currentSlotIndex : CheatDefaultSlotIndex;

    /// <summary>
    /// Null as well when the slot is matched but its guardian isn't active on the screen. Previews
    /// turn that null into their reason to refuse.
    /// </summary>
    AncientPulseSlotItem? CheatPreviewSlotItem =>
        Manager.GetSlot(CheatPreviewSlotIndex) is { IsMatched: true } && IsGuardianShown(CheatPreviewSlotIndex)
            ? slotItems[CheatPreviewSlotIndex]
            : null;

    /// <summary>Null when it can play.</summary>
    public string? GetCheatBlockReason(CheatView need) => need switch
    {
        _ when !isOpen => "고대의 숨결 화면이 닫혀 있다",
        _ when isBusy => "다른 연출·전환이 재생 중이다",
        _ when isTutorialRunning => "튜토리얼 진행 중이다",
        CheatView.ZoomOut when State != ViewState.ZoomOut => "ZoomOut 화면에서만 재생된다",
        CheatView.ZoomIn or CheatView.ZoomInIdle when State != ViewState.ZoomIn || minigame is null => "ZoomIn 화면에서만 재생된다",
        CheatView.ZoomInIdle when minigame.State != ShooterState.Idle => "Start 를 누르기 전(대기) 상태에서만 재생된다",
        CheatView.ZoomInIdle when ActiveGauge.IsSwinging => "게이지 스윙을 먼저 끈다",
        _ => null,
    };

    /// <summary>
    /// The arms of GetCheatBlockReason are tried from the top, so a closed popup, a running show or
    /// the tutorial is reported before a wrong view, and Any is held to those three alone. The
    /// ZoomInIdle arms can read the minigame because the arm above them has ruled out null.
    /// </summary>
    public bool CanPlayCheat(CheatView need, string label) => Passes(label, GetCheatBlockReason(need));

    /// <summary>
    /// The order matters: the index is checked against slotItems before GetSocket and
    /// IsGuardianShown use it, and the latter reads the array with no check of its own.
    /// </summary>
    public string? GetRuneThrowBlockReason(int slotIndex) =>
        runeChest == null ? NoRuneChest
        : slotIndex < 0 || slotIndex >= slotItems.Length ? "없는 슬롯이다"
        : runeChest.GetSocket(slotIndex) == null ? "이 슬롯의 룬 홈이 없다"
        : Manager.GetSlot(slotIndex) is not { IsMatched: true } ? NoStatue
        : !IsGuardianShown(slotIndex) ? "석상이 화면에 보이지 않는다"
        : null;

    /// <summary>
    /// The reason in the last argument is worked out before the show starts, so the item is known
    /// to exist when the lambda reads it.
    /// </summary>
    public Task CheatPlaySummonAsync() => RunCheatPreviewAsync(CheatView.ZoomOut, "소환", async () =>
    {
        var item = CheatPreviewSlotItem!;
        await item.PlaySummonAsync();
        item.Redraw();
    }, CheatPreviewSlotItem == null ? NoFirstStatue : null);

    public void CheatShowChangedArrow()
    {
        if (Passes("변동 화살표", GetCheatBlockReason(CheatView.ZoomOut) ?? (CheatPreviewSlotItem == null ? NoFirstStatue : null)))
            CheatPreviewSlotItem!.CheatShowChangedArrow();
    }

    public Task CheatPlayRuneThrowAsync(int slotIndex) =>
        RunCheatPreviewAsync(
            CheatView.ZoomOut, $"룬 던지기 (슬롯 {slotIndex + 1})", () => ThrowRuneAsync(slotIndex, 1), GetRuneThrowBlockReason(slotIndex));

    public Task CheatPlayResonanceAsync() => RunCheatPreviewAsync(CheatView.ZoomOut, "4룬 공명", async () =>
    {
        // Plays with its own effect, since no chest popup takes over here as it may in
        // PlayGrandPrizeAsync. The pause leaves it visible before the redraw.
        await runeChest.PlayResonanceAsync(playEffect: true);
        await Pause(CheatEffectHoldSeconds, Alive);
        RedrawAll();
    }, runeChest == null ? NoRuneChest : null);

    public Task CheatEnterSlotAsync()
    {
        // FindIndex gives -1 when no slot is matched, which becomes the reason to refuse.
        var index = Array.FindIndex(Manager.UserData.Season.SlotData, static slot => slot.IsMatched);
        return Passes("ZoomIn 진입", GetCheatBlockReason(CheatView.ZoomOut) ?? (index < 0 ? NoStatue : null))
            ? EnterSlotAsync(index)
            : Task.CompletedTask;
    }

    public Task CheatExitSlotAsync() => CanPlayCheat(CheatView.ZoomIn, "ZoomOut 복귀") ? ExitSlotAsync() : Task.CompletedTask;

    public Task CheatPlayStageUpAsync() => RunCheatPreviewAsync(CheatView.Any, "진화", async () =>
    {
        var guardian = CheatPreviewSlotItem!.Guardian;
        var stage = AncientPulseSlotItem.GetAppearanceStage(Manager.GetSlot(CheatPreviewSlotIndex));
        // Steps back one stage, plays the growth and returns to the real stage: at stage 2 it
        // shows 1, grows to 2 and stays. At stage 0 the growth to 1 is still played, and the
        // guardian is then set back to 0.
        guardian.SetStage(stage - 1);
        await guardian.PlayStageUpAsync(Math.Max(stage, 1));
        guardian.SetStage(stage);
    }, CheatPreviewSlotItem == null ? "대상 슬롯에 매칭된 석상이 없거나 화면에 보이지 않는다" : null);

    public Task CheatPlayShotAsync() => RunCheatPreviewAsync(CheatView.ZoomInIdle, "에너지 발사", async () =>
    {
        var gauge = ActiveGauge;
        var slot = CurrentSlot!;
        var segment = Rng.Range(0, gauge.SegmentCount);
        gauge.Highlight(segment);
        await PlayShotFeedbackAsync(new(true, segment, 1, 0, CheatShotPreviewEP, false, false), gauge);
        // The preview points aren't added to the slot. The counter starts 100 lower and climbs to
        // the stored value: 250 runs from 150 to 250, and 40 runs from 0 to 40.
        AnimateMyContribution(slot, CheatShotPreviewEP);
        await FillProgressAsync(slot, Tier, slot.GetCombinedEPBefore(Tier, CheatShotPreviewEP));
        gauge.Highlight(AncientPulseGaugeArrow.NoSegment);
        btnShootGray.Off();
    });

    public Task CheatPlayMegaBonusAsync() => RunCheatPreviewAsync(CheatView.ZoomInIdle, "메가 보너스", PlayMegaBonusAsync);

    public Task CheatPlaySegmentValueChangeAsync() => RunCheatPreviewAsync(CheatView.ZoomInIdle, "칸 숫자 변경", async () =>
    {
        // Shows the values for the spend after the selected one, without changing the selection;
        // the second refresh brings back those that belong to it.
        ActiveGauge.RefreshSegmentValues((int)NextSpend(minigame!.SelectedSpend));
        await Pause(CheatEffectHoldSeconds, Alive);
        RefreshSegmentValues();
    });

    /// <summary>A swing that loads no ball and fires nothing.</summary>
    public void CheatToggleGaugeSwing()
    {
        var gauge = ActiveGauge;
        // A gauge at rest, or a shooter that isn't idle, goes to the start branch, where
        // CanPlayCheat may still refuse and log why. A swing running while something else is busy
        // is just ended, and otherwise it stops with its segment lit for a moment.
        if (!gauge.IsSwinging || minigame is not { State: ShooterState.Idle })
        {
            if (CanPlayCheat(CheatView.ZoomInIdle, "게이지 스윙"))
                StartSwing();
        }
        else if (isBusy)
        {
            gauge.EndSwing();
            gauge.Highlight(AncientPulseGaugeArrow.NoSegment);
        }
        else
        {
            StopCheatSwingAsync(gauge).Forget();
        }
    }

    public Task CheatPlayStepRewardFloatAsync()
    {
        // Gathered before the view is checked, so CurrentSlot may be null here; null == false
        // doesn't hold, and the list is then empty.
        int[] open = [.. Enumerable.Range(0, LastStep).Where(step => CurrentSlot?.IsStepClaimed(step) == false)];
        return RunCheatPreviewAsync(CheatView.ZoomIn, "단계 보상 떠오름", async () =>
        {
            foreach (var step in open)
                await PlayStepRewardFloatAsync(step);
            // The floats have changed the bar, so it is set back to what the slot holds.
            zoomInProgress.SetValue(CurrentSlot!, Tier);
        }, open.Length == 0 ? "1·2단계 보상을 이미 모두 받았다" : null);
    }

    /// <summary>Nothing is granted or marked.</summary>
    [SkipExecTimeCheck]
    public async Task CheatPlaySlotCompleteAsync()
    {
        if (!CanPlayCheat(CheatView.ZoomInIdle, "완충 연출"))
            return;
        // Kept in a local, since the throw needs it after the slot has been left.
        var slotIndex = currentSlotIndex;
        await WhileBusy(() => PlayCompleteZoomAsync(slotIndex));
        // The popup can be closed during each wait, so isOpen is asked again before the next part.
        // The throw also needs the outer view, in case leaving the slot didn't get there.
        if (isOpen)
            await CheatOpenStepRewardPopupAsync(LastStep, slotIndex);
        if (isOpen)
            await ExitSlotAsync();
        if (isOpen && State == ViewState.ZoomOut)
            await WhileBusy(() => ThrowRuneAsync(slotIndex, 1));
    }

    public void CheatShowNextBubble()
    {
        if (!Passes("말풍선", GetCheatBlockReason(CheatView.Any) ?? (bubblePresenter == null ? "말풍선 프레젠터가 없다" : null)))
            return;
        var bubbles = State == ViewState.ZoomIn ? CollectZoomInBubbles() : CollectZoomOutBubbles();
        // The cursor runs on across both views and is wrapped by the current list: in the outer
        // view with its five bubbles, 7 gives 7 % 5 = 2, the season frame.
        bubbles[cheatBubbleCursor++ % bubbles.Count]();
    }

    /// <param name="slotIndex">Negative for the entered one.</param>
    [SkipExecTimeCheck]
    public async Task CheatOpenStepRewardPopupAsync(int stepIndex, int slotIndex = NoSlot)
    {
        if (CollectionRewardGate.Resolve(GetStepRewards(stepIndex), packUsable: false) is not { Count: > 0 } rewards)
            return;
        // Remembered before the popup opens, so the chest comes back if and only if it was hidden
        // here.
        var isZoomedIn = State == ViewState.ZoomIn;
        if (isZoomedIn)
            zoomInProgress.SetChestVisible(false);
        // Null in place of a claim callback means that the popup claims nothing. A negative
        // slotIndex gives way to the entered slot, and 0 is the floor: -1 with slot 2 entered
        // gives 2, and with none entered 0.
        await ShowChestAsync(AncientPulseRewardParams.BuildStep(Math.Max(slotIndex < 0 ? currentSlotIndex : slotIndex, 0), rewards, null));
        if (isZoomedIn)
            zoomInProgress.SetChestVisible(true);
    }

    /// <summary>Shows points that the panel has added already. It may take over from a fill that runs.</summary>
    /// <param name="slotIndex">Negative for the entered one.</param>
    [SkipExecTimeCheck]
    public async Task CheatPlayEPGainAsync(int slotIndex, int gainedEP)
    {
        // && binds before ||, so a negative slotIndex passes for the entered slot. Points for
        // another slot, or none at all, need no fill, only a redraw.
        if (State != ViewState.ZoomIn || slotIndex >= 0 && slotIndex != currentSlotIndex || CurrentSlot is not { } slot || gainedEP < 1)
        {
            RedrawAll();
            return;
        }
        // A running fill is the one show that may be taken over.
        if (isBusy && !isFillRunning)
            return;

        // A takeover goes on from the points now visible, so the bar doesn't jump back. Otherwise
        // it starts from the total before the gain.
        var fillFrom = isFillRunning ? zoomInProgress.VisibleEP : slot.GetCombinedEPBefore(Tier, gainedEP);
        // With 300 points after a gain of 50 the count starts at 250; if a running count shows
        // 230, it goes on from there.
        var countFrom = myEPCountTween.IsActive ? myEPShown : slot.MyEP - gainedEP;
        if (isFillRunning)
            CurrentGuardian.Live()?.KillTweens();
        bool isFilled;
        using (LockInput())
        {
            // Both counters share one looping sound, and killing a count stops it. Killed later,
            // this one would silence the count started next.
            partnerEPCountTween.Kill();
            AnimateMyContributionFrom(slot, countFrom);
            RefreshContribution(slot.Index, skipMyEP: true);
            isFilled = await FillProgressAsync(slot, Tier, fillFrom);
        }
        // A fill that was itself overtaken returns false and leaves the claims to the newer one.
        // These claims are the real ones.
        if (isFilled)
            await ResolveClaimableStepsAsync(slot.Index);
    }

    static void LogCheatSkip(string label, string reason) => DebugWrapper.LogWarning($"[AncientPulse 치트] {label} — {reason}");

    static bool Passes(string label, string? blockReason)
    {
        if (blockReason is not null)
            LogCheatSkip(label, blockReason);
        return blockReason is null;
    }

    /// <param name="skipReason">The preview's own reason not to play; that of the view comes first.</param>
    async Task RunCheatPreviewAsync(CheatView need, string label, Func<Task> play, string? skipReason = null)
    {
        if (CanPlayCheat(need, label) && Passes(label, skipReason))
            await WhileBusy(play);
    }

    Task StopCheatSwingAsync(AncientPulseGaugeArrow gauge) => WhileBusy(async () =>
    {
        gauge.Highlight(gauge.StopSwing().SegmentIndex);
        await Pause(CheatEffectHoldSeconds, Alive);
        gauge.Highlight(AncientPulseGaugeArrow.NoSegment);
    });

    bool IsGuardianShown(int slotIndex) => slotItems[slotIndex].Guardian.gameObject.ActiveInHierarchy;

    List<Action> CollectZoomOutBubbles() =>
        [OnClickTokenCount, OnClickGrandPrizePreview, OnClickSeasonFrame, OnClickChest, () => OnSlotProgress(CheatDefaultSlotIndex)];

    /// <summary>
    /// A claimed step is left out because OnClickStepReward would show nothing for it. The five
    /// fixed entries keep the list from being empty, which the modulo in CheatShowNextBubble relies
    /// on.
    /// </summary>
    List<Action> CollectZoomInBubbles() =>
    [
        .. Enumerable.Range(0, StepCount).Where(step => CurrentSlot?.IsStepClaimed(step) == false)
            .Select(step => (Action)(() => OnClickStepReward(step))),
        OnClickTokenCount,
        () => ShowSpendBlockedBubble(SpendBlockedBonusMessage),
        () => ShowSpendBlockedBubble(SpendBlockedMovingMessage),
        () => ShowSpendBlockedBubble(SpendTooHighMessage),
        () => ShowTokenCountBubble(NoTokensMessage),
    ];
}
