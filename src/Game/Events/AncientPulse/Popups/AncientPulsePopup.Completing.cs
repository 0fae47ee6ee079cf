/*
 * Runs the end of a slot, from reaching the last step to the rune's flight and, after the last
 * slot, the grand prize. PlaySlotCompleteAsync zooms in on the guardian and shows the chest popup;
 * if that isn't answered with true, the slot stays entered and nothing more follows. Otherwise the
 * step is claimed, the slot is left and the rune is thrown. PlayGrandPrizeAsync then plays the
 * resonance and can hand the chest over to the reward popup. ResolvePendingGrandPrizeAsync shows
 * the same prize without resonance or hand-off.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;
using static AncientPulseMotion;

// A slot is completed: the guardian wakes, its chest opens, its rune flies to the treasure. The fourth one opens that.
public sealed partial class AncientPulsePopup
{
    [SkipExecTimeCheck]
    async Task PlaySlotCompleteAsync(int slotIndex)
    {
        Manager.ReportStepReached(slotIndex, LastStep);
        await WhileBusy(() => PlayCompleteZoomAsync(slotIndex));
        await OpenSlotRewardPopupAsync(slotIndex);
    }

    async Task PlayCompleteZoomAsync(int slotIndex)
    {
        // The lower panel has to slide out by a screen height before the guardian takes its place;
        // when it is hidden already, the pose starts at once.
        if (zoomInBottomRoot.gameObject.ActiveSelf)
        {
            await Tween.MoveLocalY(zoomInBottomRoot, -ScreenHeight.Y, ZoomInDuration).Ease(TransitionOutEase).Await(Alive);
            zoomInBottomRoot.Off();
        }
        var item = slotItems[slotIndex];
        var pose = Tween.Sequence().LinkTo(this);
        JoinCompletePose(pose, slotIndex, item.ZoomRoot);
        await pose.Ease(TransitionEase).Await(Alive);
        await item.Guardian.PlayCompleteTransformAsync();
        await Pause(CompleteRestDelay, Alive);
    }

    /// <summary>Without the gauge the guardian stands lower and larger.</summary>
    void JoinCompletePose(Tween sequence, int slotIndex, Transform stage)
    {
        // MoveLocal works in the parent's space, so the anchor's world position is converted
        // first; the offset is added in that local space.
        var place = stage.Parent!.ToLocal(guardianZoomAnchor.Position) + new Vector3(0, CompleteZoomOffsetY, 0);
        sequence.Join(Tween.MoveLocal(stage, place, ZoomInDuration));
        // Scaled from the recorded size, not the current one, so the zoom already applied isn't
        // multiplied in again.
        sequence.Join(Tween.Scale(stage, slotOriginalScales[slotIndex] * CompleteZoomScale, ZoomInDuration));
    }

    [SkipExecTimeCheck]
    async Task OpenSlotRewardPopupAsync(int slotIndex)
    {
        zoomInProgress.SetChestVisible(false);
        var rewards = CollectionRewardGate.Resolve(GetStepRewards(LastStep));
        var chest = AncientPulseRewardParams.BuildStep(slotIndex, rewards, () => Manager.ClaimStepReward(slotIndex, LastStep));
        // Closing without true, null included, leaves the step to be claimed later: its chest
        // shows again and the slot isn't left.
        if (rewards.Count > 0 && await ShowChestAsync(chest) is not true)
        {
            zoomInProgress.SetChestVisible(true);
            return;
        }

        // With no rewards to show, the popup and its claim callback are skipped, and the step is
        // claimed here.
        Manager.ClaimStepReward(slotIndex, LastStep);
        runeChest.HoldForThrow(slotIndex);
        zoomInProgress.SetValue(Manager.GetSlot(slotIndex)!, Tier);
        RefreshTokenCount(allowFree: true);
        await ExitSlotAsync();

        // Settled before the throw because it sets how long the landed rune is held:
        // RuneLandHoldBeforeResonanceRatio when the resonance comes next, the full 1 otherwise.
        var resonanceFollows = Manager.UserData is { IsAllSlotCompleted: true, isGrandPrizeClaimed: false };
        await WhileBusy(() => ThrowRuneAsync(slotIndex, resonanceFollows ? RuneLandHoldBeforeResonanceRatio : 1));
        if (resonanceFollows)
            await PlayGrandPrizeAsync();
    }

    [NonTryCatchable]
    async Task ThrowRuneAsync(int slotIndex, float landHoldRatio)
    {
        // A completed slot has done this before it was left, but the developers' preview comes
        // straight here.
        runeChest.HoldForThrow(slotIndex);
        await PlayRuneTransferAsync(slotIndex, landHoldRatio);
        RedrawAll();
    }

    Task PlayRuneTransferAsync(int slotIndex, float landHoldRatio)
    {
        // If the slot index is out of range or the guardian's anchor is gone, the rune starts from
        // the popup's own transform, so the throw can still play.
        var from = slotItems.ElementAtOrDefault(slotIndex).Live()?.Guardian.GemAnchor;
        return runeChest.PlayRuneThrowAsync(slotIndex, from.Live() ?? transform, landHoldRatio);
    }

    [SkipExecTimeCheck]
    async Task PlayGrandPrizeAsync()
    {
        isBusy = true;
        RewardChestNewPopup.ChestHandoff? handoff = null;
        try
        {
            // Asked once, before the resonance. The same answer turns off the resonance's own
            // effect and decides on the hand-off, so the two can't disagree.
            var handsOff = runeChest.CanHandOffChest;
            using (LockInput())
                await runeChest.PlayResonanceAsync(playEffect: !handsOff);
            handoff = handsOff ? BeginHandOff() : null;
            await ShowChestAsync(AncientPulseRewardParams.BuildGrand(handoff));
        }
        finally
        {
            // Also reached when the resonance or the popup throws. BeginHandOff may have lifted
            // the chest and created a light by then, so both are undone here.
            Destroy(handoff?.lightTemplate);
            runeChest.Live()?.RestoreChest();
            isBusy = false;
        }
        if (State == ViewState.ZoomOut && Manager.UserData.isFinished)
            CloseAsUser();
    }

    [NonTryCatchable]
    RewardChestNewPopup.ChestHandoff BeginHandOff()
    {
        // The chest is lifted before its light placement and corners are read, so they describe it
        // as lifted. Without a found placement, position and scale are passed as null.
        runeChest.LiftChest(Canvas);
        var isLightFound = runeChest.TryGetResonancePlacement(out var lightPosition, out var lightScale);
        return new()
        {
            onSortingOrder = order => runeChest.SetLiftOrder(order + 1),
            waitSource = runeChest.WaitChestPresentationAsync,
            releaseSource = runeChest.HandOffChest,
            sourceBodyCorners = runeChest.GetChestBodyCorners(),
            lightTemplate = GrandChestLightTemplate?.Create(transform, active: false),
            lightPosition = isLightFound ? lightPosition : null,
            lightScale = isLightFound ? lightScale : null,
            lightSeconds = GrandChestLightSeconds,
            lightSound = Sound.RewardChestLight,
            curtainSeconds = GrandCurtainSeconds,
            moveStartSeconds = GrandChestMoveStartSeconds,
            arriveRatio = GrandChestCenterArriveRatio,
            moveEase = TransitionEase,
        };
    }

    /// <summary>A grand prize or a frame that is still owed when the popup opens.</summary>
    [SkipExecTimeCheck]
    async Task ResolvePendingGrandPrizeAsync()
    {
        // Missing user data fails the pattern as well, so nothing is shown then.
        if (Manager.UserData is not { IsAllSlotCompleted: true, isFinished: false })
            return;
        await ShowChestAsync(AncientPulseRewardParams.BuildGrand(null));
        // The popup can be closed while the chest is shown; closing or redrawing it after that has
        // no point.
        if (!isOpen)
            return;
        if (Manager.UserData.isFinished)
            CloseAsUser();
        else
            RedrawAll();
    }

    [NonTryCatchable]
    Task<object?> ShowChestAsync(RewardChestNewPopup.Param chest) => Scene.ShowAsync(nameof(RewardChestNewPopup), chest).Until(Alive);
}
