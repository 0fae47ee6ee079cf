/*
 * Animates a slot when its stage is claimed, unlocked or tapped while locked. ProcessClaim pays
 * through DailyQuestManager, runs the reward and token flights side by side, shows the check mark
 * and then tells the popup through onClaimedCallback. AnimateUnlockAsync is driven by the popup's
 * opening sequence. The motions leave the slot fit for another use, because the popup shows
 * different stages with the same objects.
 */
using static Orbolo.DailyQuestManager;

namespace Orbolo;

// A stage is claimed, or unlocked.
public partial class DailyQuestTabItem
{
    Tween shake;

    /// <summary>Pays first. Then the reward floats off, the tokens fly to the bar, and the check mark grows.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ProcessClaim()
    {
        // A second tap, a stage that cannot be claimed or a chest animation in progress ends here,
        // before anything is paid.
        if (isAnimating || !isCanGetReward || DailyQuestMainPopup.IsMilestoneClaimPlaying)
            return ZelqResult.Success;
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        var ct = Alive;
        var reward = CollectionRewardGate.ResolveOne(GetStageReward(questSlotIdx, curGroupIndex));
        // Lets the pack presentation started in SimplifyAnimGain know when the slot's own motion
        // is over.
        TaskCompletionSource slotAnimationDone = new();
        isAnimating = true;
        try
        {
            // Paid ahead of the first wait, so closing the popup during the animation does not
            // cost the player the reward.
            ClaimSlotReward(questSlotIdx, curGroupIndex);
            await Wait.All(SimplifyAnimGain(reward, slotAnimationDone.Task, ct), AnimatePointGain(ct));
            ct.ThrowIfCancellationRequested();
            progressGroupParent.SetActive(false);
            SetBgBySeason();
            SoundWrapper.Play("common_getitem", playHaptic: true);
            ShowAddItemEffect();
            rewardGroup.SetActive(false);
            completeGroup.SetActive(true);
            completeIcon.transform.LocalScale = Vector3.Zero;
            await Tween.Sequence().LinkTo(this).Wait(.2f).Append(Tween.Scale(completeIcon.transform, 1, .3f).Ease(Ease.OutBack)).Await(ct);
            slotAnimationDone.SetResult();
            // The callback refreshes the popup, so a slot that was hidden meanwhile does not call
            // it.
            if (gameObject.ActiveInHierarchy)
                onClaimedCallback?.Invoke();
        }
        catch (OperationCanceledException)
        {
            // The popup has gone, and the stage is paid.
        }
        finally
        {
            // Does nothing after a normal finish. After a cancellation it releases whoever waits
            // on the task, who would otherwise wait forever.
            slotAnimationDone.TrySetResult();
            isAnimating = false;
        }
        return ZelqResult.Success;
    }

    /// <summary>The lock falls off, and the reward grows in its place.</summary>
    [SkipExecTimeCheck]
    public async Task AnimateUnlockAsync(CancellationToken ct = default)
    {
        var falling = unlockObj.transform;
        var face = unlockObj.Get<Image>()!;
        // The fall moves, turns and fades the open lock, so its resting place is kept to be
        // restored below.
        var home = falling.LocalPosition;
        lockObj.SetActive(false);
        unlockObj.SetActive(true);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        SoundWrapper.Play("sfx/00.common/common_unlocked", playHaptic: true);
        await Tween.Sequence().LinkTo(this)
            .Append(Tween.MoveLocalY(falling, home.Y - 150, .5f).Ease(Ease.InBack))
            .Join(Tween.Spin(falling, -60, .5f).Ease(Ease.InBack))
            .Join(Tween.Alpha(face, 0, .5f).Ease(Ease.InBack))
            .Await(ct);
        // The popup calls this without a token, so the object may be gone when the fall ends.
        if (this == null)
            return;
        unlockObj.SetActive(false);
        falling.LocalPosition = home;
        falling.LocalAngle = 0;
        face.Alpha = 1;
        lockGroup.SetActive(false);
        completeGroup.SetActive(false);
        rewardGroup.SetActive(true);
        ShowAddItemEffect();
        await Tween.Scale(rewardGroup.transform, 0, 1, .3f).Ease(Ease.OutBack).Await(ct);
    }

    [SkipExecTimeCheck]
    async Task SimplifyAnimGain(RewardInfo? reward, Task slotAnimationDone, CancellationToken ct)
    {
        if (reward is null)
            return;
        // Started without waiting, so the slot's motion runs on while the pack follows its own
        // course.
        if (CollectionPackItem.IsPack(reward.ItemId))
            CollectionPackInbox.PresentFloatingRewardAsync(reward.ItemId, null, default, false, slotAnimationDone).Forget();
        questReward.DrawNewReward(reward);
        await Wait.Seconds(.1f, ct);

        // Flying in the popup's layer keeps the copy independent of the slot. Without a layer, the
        // slot itself holds it.
        var pivot = (flyLayer.Live() ?? transform).Rect("RewardFloatPivot");
        pivot.Position = questReward.VisualPosition;
        var copy = pivot.RewardCell();
        copy.DrawNewReward(reward);
        copy.transform.Position = questReward.transform.Position;
        // The two parents may be scaled differently, so the copy's local scale is worked out to
        // match the cell's size in the world.
        copy.transform.LocalScale = IconFlyAnimator.LocalScaleFor(pivot, questReward.transform.WorldScale);
        await pivot.DoFloatAndFadeOut(1, 50, false).Await(ct);
        Destroy(pivot.Live()?.gameObject);
    }

    [SkipExecTimeCheck]
    async Task AnimatePointGain(CancellationToken ct)
    {
        // The tokens leave .3 seconds into the claim, after the reward has begun to move.
        await Wait.Seconds(.3f, ct);
        if (tokenFlyTargetTr == null)
            return;
        questPointText.gameObject.SetActive(false);
        await IconFlyAnimator.PlayAsync(questPoinIcon.transform, tokenFlyTargetTr, flyLayer, onArrived: onTokenArrived, ct: ct);
    }

    void ShakeLock()
    {
        if (!lockObj.ActiveSelf)
            return;
        // Completing the old shake brings the lock back to angle 0, the last step, so quick taps
        // do not leave it tilted.
        shake.Kill(complete: true);
        shake = Tween.Sequence().LinkTo(lockObj);
        foreach (var angle in (float[])[15, -15, 15, -15, 0])
            shake.Append(Tween.Rotate(lockObj.transform, angle, .08f));
    }
}
