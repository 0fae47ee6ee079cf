/*
 * Moves the popup between the board of slots and the view of one slot. EnterSlotAsync clears the
 * board, zooms the background and the slot's stage in, then slides the minigame's bands into
 * place. ExitSlotAsync takes those bands away first, then zooms out while the board's own bands
 * return beside it. Both keep isBusy set until they end, and OnSlotEnter drops taps meanwhile.
 * Bands and stages are placed relative to noted home positions, so a home must be read before its
 * band is first displaced.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;
using static AncientPulseMotion;

// Into a slot and out again. Each view has a band above and one below, which slide in and out.
public sealed partial class AncientPulsePopup
{
    [Bound] internal RectTransform zoomOutTopRoot = null!, zoomOutBottomRoot = null!, zoomInTopRoot = null!, zoomInBottomRoot = null!;
    [Bound] internal GameObject zoomOutBottomUI = null!;

    /// <summary>Where the guardian of an entered slot stands.</summary>
    [Bound] internal RectTransform guardianZoomAnchor = null!;

    /// <summary>
    /// Local resting places of the four bands. A band that is out of view stands one ScreenHeight
    /// above or below its home.
    /// </summary>
    Vector3 zoomOutTopHome, zoomOutBottomHome, zoomInTopHomePosition, zoomInBottomHomePosition;

    /// <summary>Of each slot's stage within its slot, which holds for a window of any size.</summary>
    Vector3[] slotOriginalPositions = [], slotOriginalScales = [];
    /// <summary>
    /// Set at the first reading. A later one could catch a band in the middle of a slide and take
    /// that place for its home.
    /// </summary>
    bool isZoomInHomeCached;

    /// <summary>The part of the way out at which the other slots come back, so that all arrive together.</summary>
    static float OthersJoinRevealProgress =>
        ZoomOutDuration > 0 ? Math.Clamp((ZoomOutDuration - OthersJoinDuration) / ZoomOutDuration, 0, 1) : 0;

    /// <summary>In units of the layout.</summary>
    Vector3 ScreenHeight => new(0, zoomOutTopRoot.Size.Y, 0);

    /// <summary>
    /// Does nothing unless the slot exists and is matched. The finally clears isBusy even when a
    /// step throws, as the page would otherwise ignore taps from then on. The tutorial trigger is
    /// reached only when everything before it went through.
    /// </summary>
    [SkipExecTimeCheck]
    public async Task EnterSlotAsync(int slotIndex)
    {
        if (Manager.GetSlot(slotIndex) is not { IsMatched: true } slot)
            return;
        isBusy = true;
        try
        {
            using (LockInput())
            {
                ClearBoardFor(slotIndex);
                await ZoomInAsync(slot);
                State = ViewState.ZoomIn;
                await ShowMinigameUIAsync(slotIndex);
            }
            // The input lock is already released here, but isBusy still holds, so closing and
            // entering another slot stay refused while these steps play.
            await PlayPendingStepsAsync(slotIndex);
        }
        finally
        {
            isBusy = false;
        }
        NotifyTutorialStep(TutorialTrigger.SlotEntered);
    }

    public async Task ExitSlotAsync()
    {
        if (State != ViewState.ZoomIn)
            return;
        await WhileBusy(async () =>
        {
            bubblePresenter.HideAll();
            await HideMinigameUIAsync();
            slotItems[currentSlotIndex].Redraw();
            // The bands are put out of view before they are switched on, or they would show at
            // their old place first.
            PrepareZoomOutEnter();
            zoomOutTopRoot.gameObject.SetActive(true);
            zoomOutBottomRoot.gameObject.SetActive(true);
            await Wait.All(ZoomOutAsync(currentSlotIndex), PlayZoomOutEnterAsync());
            State = ViewState.ZoomOut;
            // From here on CurrentGuardian is null, as no slot item has the index -1.
            currentSlotIndex = NoSlot;
            RedrawAll();
        });
    }

    /// <summary>
    /// EnterSlotAsync sets isBusy before its first await, so a second tap right after the first is
    /// already refused here.
    /// </summary>
    void OnSlotEnter(int slotIndex)
    {
        if (!isBusy && State == ViewState.ZoomOut)
            EnterSlotAsync(slotIndex).Forget();
    }

    [NonTryCatchable]
    void ClearBoardFor(int slotIndex)
    {
        bubblePresenter.HideAll();
        // Set before the zoom, while State still says ZoomOut; State follows once the zoom has
        // ended.
        currentSlotIndex = slotIndex;
        foreach (var other in slotItems.Where(item => item.Index != slotIndex))
            other.Off();
        zoomOutTopRoot.Off();
        zoomOutBottomRoot.Off();

        var entered = slotItems[slotIndex];
        // A slide begun by RevealSlots could otherwise go on moving the slot while its stage
        // zooms.
        entered.StopJoin();
        entered.SetProfileVisible(false);
        entered.HideChangedArrow();
        SetProgressFillStartForEnter(slotIndex);
        HideTutorialGuideForTransition();
        // Stays blocked until RevealSlots or ResetZoomOutEnterState lifts it.
        entered.SetInputBlocked(true);
    }

    /// <summary>
    /// A completed slot gets its pose from JoinCompletePose. Any other stage travels to the
    /// anchor's world position, and its scale is reckoned from the noted original, so repeated
    /// zooms don't add up.
    /// </summary>
    [NonTryCatchable]
    Task ZoomInAsync(SlotData slot)
    {
        SoundWrapper.Play(Sound.ZoomIn);
        var stage = slotItems[slot.Index].ZoomRoot;
        var zoom = Tween.Sequence().LinkTo(this).Append(Tween.Scale(background, ZoomInScale, ZoomInDuration));
        if (slot.IsCompleted(Tier))
        {
            JoinCompletePose(zoom, slot.Index, stage);
        }
        else
        {
            zoom.Join(Tween.Move(stage, guardianZoomAnchor.Position, ZoomInDuration));
            zoom.Join(Tween.Scale(stage, slotOriginalScales[slot.Index] * ZoomInScale, ZoomInDuration));
        }
        return zoom.Ease(TransitionEase).Await(Alive);
    }

    /// <summary>
    /// Returns the stage to its place within the slot, and resets the guardian's scale too, so that
    /// nothing of the zoomed pose is left.
    /// </summary>
    [NonTryCatchable]
    async Task ZoomOutAsync(int slotIndex)
    {
        var item = slotItems[slotIndex];
        var zoom = Tween.Sequence().LinkTo(this)
            .Append(Tween.MoveLocal(item.ZoomRoot, slotOriginalPositions[slotIndex], ZoomOutDuration))
            .Join(Tween.Scale(item.ZoomRoot, slotOriginalScales[slotIndex], ZoomOutDuration))
            .Join(Tween.Scale(item.Guardian.ScaleRoot, 1, ZoomOutDuration))
            .Join(Tween.Scale(background, ZoomOutScale, ZoomOutDuration))
            .Ease(TransitionEase)
            .Await(Alive);
        // The zoom is already running during this pause. With a zoom of 0.5 s and a join of 0.3 s
        // the progress is 0.4, so the pause takes 0.2 s and the last 0.3 s remain for the join. If
        // the join is longer than the zoom, the slots come back at once.
        await Pause(ZoomOutDuration * OthersJoinRevealProgress, Alive);
        RevealSlots(slotIndex);
        await zoom;
    }

    /// <summary>The slots of the other column slide in from their side.</summary>
    void RevealSlots(int focusIndex)
    {
        // An index outside the array gives null here, and the sides are then judged from x = 0.
        var focus = slotItems.ElementAtOrDefault(focusIndex);
        focus.Live()?.SetProfileVisible(true);
        focus.Live()?.SetInputBlocked(false);
        var focusX = focus.Live()?.transform.Position.X ?? 0;
        foreach (var other in slotItems.Where(item => item.Index != focusIndex))
        {
            other.gameObject.SetActive(true);
            // With the focus at x = -2 and another slot at x = 2 the distance is 4, its sign is
            // +1, and the offset is positive. A slot in the same column has a distance near 0 and
            // just appears without a slide.
            var distance = other.transform.Position.X - focusX;
            if (!distance.Approximately(0))
                other.PlayJoin(MathF.CopySign(1, distance) * OthersJoinOffsetX, OthersJoinDuration, OthersJoinEase, OthersJoinOvershoot);
        }
    }

    async Task ShowMinigameUIAsync(int slotIndex)
    {
        if (Manager.GetSlot(slotIndex) is not { } slot)
            return;
        minigame = new(slot, Tier, static () => Manager.IsTimerRunning);
        noTokenHintCount = 0;
        energyShotBodyEffect.SetActive(false);
        bonusAbsorbEffect.SetActive(false);
        gaugeSwapEffect.SetActive(false);
        btnShootGray.Off();

        CacheZoomInHomePositions();
        zoomInTopRoot.gameObject.SetActive(true);
        zoomInTopRoot.LocalPosition = zoomInTopHomePosition + ScreenHeight;
        // A slot that is full at this tier gets no bottom band.
        zoomInBottomRoot.gameObject.SetActive(!slot.IsFull(Tier));
        zoomInBottomRoot.LocalPosition = zoomInBottomHomePosition - ScreenHeight;
        // The bands have only just been switched on, so the layout is brought up to date before
        // the step rewards are placed by it.
        Canvas.UpdateAll();
        zoomInProgress.LayoutStepRewards();
        zoomInRune.Sprite = GetSlotRuneSprite(slotIndex);

        SetProgressFillStart(slot, Tier, GetFillStartEP(slot, Tier));
        RefreshContribution(slotIndex, skipMyEP: false);
        // Partner points that are still to be shown are held back: a contribution of 120 with 20
        // pending reads 100, and never less than 0.
        if (slot.GetPendingVisibleEP(Tier) is > 0 and var pending)
            partnerEPText.Text = $"{Math.Max(0, slot.PartnerSlotData.ContributionPoint - pending)}";
        RefreshSpendButtons();
        RefreshShootButton();
        RefreshTokenCount(allowFree: true);
        await SlideBands(zoomInTopRoot, zoomInTopHomePosition, zoomInBottomRoot, zoomInBottomHomePosition, ZoomInDuration, TransitionEase);
    }

    async Task HideMinigameUIAsync()
    {
        // Counting and swinging are ended first, so that they don't run on while the bands leave.
        myEPCountTween.Kill();
        partnerEPCountTween.Kill();
        minigame?.Reset();
        gaugeNormal.EndSwing();
        gaugeBonus.EndSwing();
        RestoreGaugeHomeScales();

        await SlideBands(zoomInTopRoot, zoomInTopHomePosition + ScreenHeight, zoomInBottomRoot, zoomInBottomHomePosition - ScreenHeight,
            ZoomOutDuration * ZoomInUiExitDurationRatio, TransitionOutEase);
        // Switched off first, then put home, so the jump back isn't seen.
        zoomInTopRoot.Off().LocalPosition = zoomInTopHomePosition;
        zoomInBottomRoot.Off().LocalPosition = zoomInBottomHomePosition;
    }

    void CacheZoomInHomePositions()
    {
        if (isZoomInHomeCached)
            return;
        isZoomInHomeCached = true;
        zoomInTopHomePosition = zoomInTopRoot.LocalPosition;
        zoomInBottomHomePosition = zoomInBottomRoot.LocalPosition;
    }

    /// <summary>
    /// Called at each opening. The tweens are killed before the positions are set, or a slide left
    /// over from earlier would move the bands away again.
    /// </summary>
    void ResetZoomOutEnterState()
    {
        zoomOutBottomUI.SetActive(true);
        foreach (var item in slotItems)
            item.SetInputBlocked(false);
        Tweens.Kill(zoomOutTopRoot);
        Tweens.Kill(zoomOutBottomRoot);
        zoomOutTopRoot.LocalPosition = zoomOutTopHome;
        zoomOutBottomRoot.LocalPosition = zoomOutBottomHome;
    }

    void PrepareZoomOutEnter()
    {
        zoomOutBottomUI.SetActive(true);
        zoomOutTopRoot.LocalPosition = zoomOutTopHome + ScreenHeight;
        zoomOutBottomRoot.LocalPosition = zoomOutBottomHome - ScreenHeight;
    }

    /// <summary>
    /// Expects PrepareZoomOutEnter to have put the bands out of view, since the slide starts from
    /// wherever they stand.
    /// </summary>
    Task PlayZoomOutEnterAsync() =>
        SlideBands(zoomOutTopRoot, zoomOutTopHome, zoomOutBottomRoot, zoomOutBottomHome, ZoomOutDuration, TransitionEase);

    /// <summary>
    /// Only the height is animated; the X and Z of the end positions are ignored.
    /// </summary>
    Task SlideBands(Transform top, Vector3 topEnd, Transform bottom, Vector3 bottomEnd, float seconds, Ease ease) =>
        Tween.Sequence().LinkTo(this)
            .Append(Tween.MoveLocalY(top, topEnd.Y, seconds))
            .Join(Tween.MoveLocalY(bottom, bottomEnd.Y, seconds))
            .Ease(ease)
            .Await(Alive);
}
