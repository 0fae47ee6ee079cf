/*
 * Brings points from the slot data to the screen and claims the steps they reach.
 * PlayPendingStepsAsync dashes the partner's gain into the counter, starts the count and fills the
 * bar and the gem together through FillProgressAsync. ResolveClaimableStepsAsync then claims one
 * step after the other and passes the last to PlaySlotCompleteAsync. A new fill may start over a
 * running one: fillGeneration and isFillRunning are shared for that, and an overtaken fill returns
 * false so that its caller doesn't claim.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;
using static AncientPulseMotion;

// How points reach a slot: they dash into a counter, the bar and the gem fill, and the steps that were reached are claimed.
public sealed partial class AncientPulsePopup
{
    const float TokenArrivePunchStrength = .22f, TokenArrivePunchDuration = .4f, TokenArrivePunchElasticity = .5f;
    const int TokenArrivePunchVibrato = 6;

    [Bound] internal AncientPulseProgressBar zoomInProgress = null!;
    [Bound] internal Image zoomInRune = null!;
    [Bound] internal ProfileCard myProfile = null!, partnerProfile = null!;
    [Bound] internal Label myNameText = null!, myEPText = null!, partnerNameText = null!, partnerEPText = null!;
    [Bound] internal Label gainedEPFloatText = null!;

    Tween myEPCountTween, partnerEPCountTween;
    /// <summary>
    /// The number now on the player's counter, kept so that a new count can go on from it.
    /// </summary>
    int myEPShown;

    /// <summary>Counts fills; only the newest leads on to the claims.</summary>
    int fillGeneration;
    bool isFillRunning;

    static int GetFillStartEP(SlotData slot, int tier) => slot.GetLastSeenCombinedEP(tier);

    static float GetWorldHeight(RectTransform rect) => rect.Size.Y * Math.Abs(rect.WorldScale.Y);

    static void ReplayEffect(GameObject effect) => Replay(effect);

    static Tween CountUp(Label text, int from, int to, Action<int>? onValue = null)
    {
        SoundWrapper.PlayLooping(Sound.ContributionCountUp);
        HapticHelper.TryPlayHaptic(Haptic.ContributionGain);
        text.Text = $"{from}";
        // The loop is stopped in OnKill, so a count killed halfway falls silent too.
        return Tween.Count(from, to, ContributionCountUpDuration, Show).Ease(ContributionCountUpEase).LinkTo(text).OnKill(StopCountUpSound);

        void Show(int value)
        {
            text.Text = $"{value}";
            onValue?.Invoke(value);
        }
    }

    static void StopCountUpSound() => SoundWrapper.StopLooping(Sound.ContributionCountUp);

    /// <summary>"+N" pops up below a counter, draws back and dashes into it.</summary>
    async Task PlayGainedEPDashAsync(Label target, int gainedEP)
    {
        if (gainedEP < 1)
            return;
        SoundWrapper.Play(Sound.GainedEP);
        var text = gainedEPFloatText;
        var rect = gainedEPFloatText.Rect;
        Tweens.Kill(rect);
        text.Alpha = 1;
        text.Text = $"+{gainedEP}";
        text.Scaled(1).gameObject.SetActive(true);

        var goal = target.transform.Position;
        // One text height in world units, the distance by which the text starts below its goal.
        var row = Vector3.UnitY * GetWorldHeight(rect);
        // The clamp keeps the fade inside the dash, and both end together: a dash of .4 s with a
        // ratio of .75 starts fading at .3 and takes .1.
        var fadeStart = ShotGainedTextDashDuration * Math.Clamp(ShotGainedTextFadeStartRatio, 0, 1);
        rect.Position = goal - row;
        await Tween.Scale(rect, 0, 1, ShotGainedTextPopDuration).Ease(ShotGainedTextPopEase).Await(Alive);
        await Pause(ShotGainedTextHoldDuration, Alive);
        await Tween.Move(rect, rect.Position - row * ShotGainedTextPullBack, ShotGainedTextPullDuration)
            .Ease(ShotGainedTextPullEase).Await(Alive);
        await Tween.Sequence().Id(rect).LinkTo(text)
            .Append(Tween.Move(rect, goal, ShotGainedTextDashDuration).Ease(ShotGainedTextDashEase))
            .Insert(fadeStart, Tween.Alpha(text, 0, ShotGainedTextDashDuration - fadeStart).Ease(ShotGainedTextFadeEase))
            .Await(Alive);
        text.Off().Alpha = 1;
    }

    void AnimateMyContribution(SlotData? slot, int gainedEP)
    {
        if (slot is not null && gainedEP > 0)
            AnimateMyContributionFrom(slot, slot.MyEP - gainedEP);
    }

    void AnimateMyContributionFrom(SlotData slot, int fromEP)
    {
        // Killed before CountUp starts the sound anew; the other way round, the old count's OnKill
        // would stop the new loop.
        myEPCountTween.Kill();
        // Kept between 0 and the real total, so the count never runs downwards: with 300 points,
        // 350 starts at 300 and -20 at 0.
        myEPShown = Math.Max(0, Math.Min(fromEP, slot.MyEP));
        myEPCountTween = CountUp(myEPText, myEPShown, slot.MyEP, value => myEPShown = value);
    }

    void AnimatePartnerContribution(SlotData slot, int gainedEP)
    {
        if (gainedEP < 1)
            return;
        var to = slot.PartnerSlotData.ContributionPoint;
        partnerEPCountTween.Kill();
        // A gain larger than the total starts the count at 0.
        partnerEPCountTween = CountUp(partnerEPText, Math.Max(0, to - gainedEP), to);
    }

    /// <param name="skipMyEP">The player's points are counting up.</param>
    void RefreshContribution(int slotIndex, bool skipMyEP)
    {
        if (Manager.GetSlot(slotIndex) is not { } slot)
            return;
        myProfile.SetMyData();
        RtlTextHelper.SetText(myNameText, ProfileManager.Instance.ShownName);
        if (!skipMyEP)
            myEPText.Text = $"{slot.MyEP}";
        partnerProfile.Show(partnerNameText, Manager.GetSlotProfile(slotIndex));
        partnerEPText.Text = $"{slot.PartnerSlotData.ContributionPoint}";
    }

    void SetProgressFillStartForEnter(int slotIndex)
    {
        // Uses the same start as PlayPendingStepsAsync, so the bar and the gem don't jump when the
        // fill begins after entering.
        if (Manager.GetSlot(slotIndex) is { } slot)
            SetProgressFillStart(slot, Tier, GetFillStartEP(slot, Tier));
    }

    void SetProgressFillStart(SlotData slot, int tier, int fromEP)
    {
        zoomInProgress.SetFillStart(slot, tier, fromEP);
        // The cast keeps the fraction: 30 of 120 points is a ratio of .25.
        CurrentGuardian.Live()?.SetGemRatio((float)fromEP / slot.GetGoal(tier));
    }

    /// <returns>Whether it ended as the newest fill.</returns>
    async Task<bool> FillProgressAsync(SlotData slot, int tier, int fromEP)
    {
        isFillRunning = true;
        // If a second fill starts during the wait below, the number goes from 1 to 2. The first
        // then finds 1 != 2, returns false and leaves isFillRunning set for the second.
        var generation = ++fillGeneration;
        try
        {
            // Null when the guardian is gone; the bar is then awaited alone.
            var gem =
                CurrentGuardian.Live()?.FillGemAsync((float)fromEP / slot.GetGoal(tier), slot.GetProgressRatio(tier), StepFillDuration);
            await Wait.All(zoomInProgress.FillToAsync(slot, tier, fromEP), gem ?? Task.CompletedTask);
            if (generation != fillGeneration)
                return false;
            slotItems.ElementAtOrDefault(currentSlotIndex).Live()?.SyncProgress();
            return true;
        }
        finally
        {
            if (generation == fillGeneration)
                isFillRunning = false;
        }
    }

    /// <summary>Plays what the partner has gained since the player last looked.</summary>
    [SkipExecTimeCheck]
    async Task PlayPendingStepsAsync(int slotIndex)
    {
        if (Manager.GetSlot(slotIndex) is not { } slot)
            return;
        bool isFilled;
        using (LockInput())
        {
            var partnerGain = slot.GetPendingVisibleEP(Tier);
            await PlayGainedEPDashAsync(partnerEPText, partnerGain);
            AnimatePartnerContribution(slot, partnerGain);
            // The start is read from the last seen points before the slot is marked as seen and
            // saved. Marking doesn't depend on isFilled; only the claims do.
            isFilled = await FillProgressAsync(slot, Tier, GetFillStartEP(slot, Tier));
            slot.MarkDummySeen();
            Manager.UserData.Save(dataSync: true);
        }
        // Outside the lock above, since each ordinary claim takes its own and the last step opens
        // a popup.
        if (isFilled)
            await ResolveClaimableStepsAsync(slotIndex);
    }

    /// <summary>One step after the other; the last one is claimed from its chest.</summary>
    [SkipExecTimeCheck]
    async Task ResolveClaimableStepsAsync(int slotIndex)
    {
        if (Manager.GetSlot(slotIndex) is not { } slot)
            return;
        // A negative step means that none is left. The slot is asked again after each claim: with
        // steps 0 and 1 reached, 0 is claimed, then 1, and then the loop ends.
        while (slot.GetFirstClaimableStep(Tier) is >= 0 and var step)
        {
            if (step == LastStep)
            {
                await PlaySlotCompleteAsync(slotIndex);
                return;
            }
            await ClaimStepAsync(slot, step);

            // One that can't be paid now would come round without end.
            if (!slot.IsStepClaimed(step))
                return;
        }
    }

    [NonTryCatchable]
    async Task ClaimStepAsync(SlotData slot, int step)
    {
        Manager.ReportStepReached(slot.Index, step);
        using var _ = LockInput();
        // The stage is read before the claim, so the claim can't shift the base of the + 1: from
        // stage 1 the guardian grows to 2.
        var stageUp = slotItems[slot.Index].Guardian.PlayStageUpAsync(AncientPulseSlotItem.GetAppearanceStage(slot) + 1);
        Manager.ClaimStepReward(slot.Index, step);
        // Growth and float run side by side, and the bar and counters are redrawn when both are
        // done.
        await Wait.All(stageUp, PlayStepRewardFloatAsync(step));
        zoomInProgress.SetValue(slot, Tier);
        RefreshTokenCount(allowFree: true);
        RefreshSpendButtons();
    }

    async Task PlayStepRewardFloatAsync(int stepIndex)
    {
        var flyTarget = GetStepRewardFlyTarget(stepIndex);
        await zoomInProgress.PlayStepClaimAsync(stepIndex, flyTarget);
        // No target means that the step doesn't pay balls first or that their counter is hidden,
        // so there is nothing to count or punch.
        if (flyTarget == null)
            return;
        RefreshTokenCount(allowFree: true);
        // An unfinished punch is completed first, so that repeated claims don't start from a
        // distorted scale.
        Tweens.Complete(zoomInTokenCountText);
        _ = Tween.PunchScale(
            zoomInTokenCountText, TokenArrivePunchStrength, TokenArrivePunchDuration, TokenArrivePunchVibrato, TokenArrivePunchElasticity);
    }

    /// <summary>Balls fly to their counter, when it shows.</summary>
    Transform? GetStepRewardFlyTarget(int stepIndex) =>
        btnZoomInTokenCount.gameObject.ActiveInHierarchy && GetStepRewards(stepIndex) is [{ ItemId: TokenItemId }, ..]
            ? btnZoomInTokenCount.transform
            : null;

    void OnClickStepReward(int stepIndex)
    {
        if (CurrentSlot is not { } slot || slot.IsStepClaimed(stepIndex))
            return;
        // The message is already localized and filled in here, which is why the plain bubble gets
        // needLocalize: false.
        var message = LocalizedStringFormatter.Format("Charge {0} more Energy with {1} to win this reward!",
            slot.GetRemainingToStep(Tier, stepIndex), Manager.GetSlotProfile(currentSlotIndex).Nickname);
        // Falls back to the popup's own transform when the step has no live anchor.
        var target = zoomInProgress.GetStepRewardAnchor(stepIndex).Live() ?? transform;
        const TextBubble.TailDirection tail = TextBubble.TailDirection.Up;
        if (stepIndex == LastStep)
            bubblePresenter.ShowTextWithRewards(
                message, GetStepRewards(LastStep), target, tail, null, ChestStepBubble, false, ChestStepBubbleLayout);
        else
            bubblePresenter.ShowText(message, target, tail: tail, placement: StepRewardBubble, needLocalize: false);
    }

    void OnSlotProgress(int slotIndex)
    {
        if (isBusy || State != ViewState.ZoomOut || Manager.GetSlot(slotIndex) is not { } slot)
            return;
        // The stage follows the points last seen, not the current total, so the bubble doesn't run
        // ahead of a gain that is still to be played.
        if (GetStepRewards(GetStageIndex(Tier, slot.GetLastSeenCombinedEP(Tier))) is { Length: > 0 } rewards)
            bubblePresenter.ShowRewards(rewards, slotItems[slotIndex].ProgressAnchor, null, VerticalPosition.Above, SlotProgressBubble);
    }

    /// <summary>Entering the slot claims what waits in it.</summary>
    void OnSlotClaim(int slotIndex) => OnSlotEnter(slotIndex);
}
